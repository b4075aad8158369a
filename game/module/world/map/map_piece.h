#pragma once
#include "game/component/free_place.h"
#include "game/component/g_image.h"
#include "game/component/parts.h"

namespace game {

// Anything that is drawn with the maps' textures. A finger on the map may be the beginning of a drag, so what
// stands there is no button: the screen calls onTap of the innermost piece that has one.
class MapPiece : public Container, public Parts, public TappedPart {
 public:
  static constexpr i32 TEXTURES = 7;
  std::function<void()> onTap;
  bool isTapped() const override { return onTap != nullptr; }

  // A picture about a point, and another one in its place.
  GImage* addCentred(Point at, const PictureName& picture);
  void replace(GImage* image, const PictureName& picture);
  // A picture about a point that can be tapped, under its own name.
  MapPiece* addSign(Point at, const PictureName& picture, std::function<void()> tap = {});

 protected:
  Container& partsHome() override { return *this; }
  const TextureResource* partsTextures() override;
};

// The sign of what a stratagem does to a city.
inline Ref<Texture> effectSign(Parts& view, i32 icon) {
  return view.texture(PictureFamily{"sj_zt_", "sj_zt_5"}[icon]);
}

// Whether something that reaches so far from its place can be seen in a part of the map.
inline bool isInView(const Rect& view, Point at, float reach) {
  return at.x > view.x - reach && at.x < view.x + view.width + reach && at.y > view.y - reach &&
         at.y < view.y + view.height + reach;
}

// Pieces that stand still on the map. Those out of view are hidden.
class PieceLayer : public MapPiece {
 public:
  explicit PieceLayer(float reach) : reach_(reach) {}
  void setView(const Rect& view);

 protected:
  void cull() { setView(view_); }  // after new ones were added

 private:
  const float reach_;
  Rect view_;
};

}  // namespace game
