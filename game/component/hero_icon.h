#pragma once
#include "game/component/parts.h"

namespace game {

// The fields of a hero that his portrait needs; all records of heroes have them.
struct HeroFace {
  HeroFace() = default;
  template <class Hero>
  requires requires(const Hero& hero) { hero.heroID, hero.quality, hero.headIconID; }
  HeroFace(const Hero& hero)
      : heroID(hero.heroID), quality(static_cast<i32>(hero.quality)), headIconID(hero.headIconID) {
    if constexpr (requires { hero.soulFlash; }) soulFlash = hero.soulFlash;
    if constexpr (requires { hero.soulQueueIcon; }) soulQueueIcon = hero.soulQueueIcon;
  }
  i32 heroID = 0, quality = 1, headIconID = 0;
  bool soulFlash = false;
  Text soulQueueIcon;
};

// The square portrait of a hero in the colour of his quality, with a caption, a soul contract badge and an
// animated highlight. It also displays the special entries between heroes: a free slot (0), a locked slot (-3
// to -5) and the player's bag.
class HeroIcon : public Container, public Parts {
 public:
  static constexpr i32 PLAYER_BAG_HEROID = -300;
  explicit HeroIcon(float width = 82, float height = 82);

  const std::optional<HeroFace>& dataHero() const { return dataHero_; }
  void setDataHero(std::optional<HeroFace> hero);
  const Text& text() const { return text_; }
  void setText(Text caption);
  void setSoulIconSource(const Text& icon);
  void setSoulborder(bool flashes);

 protected:
  Container& partsHome() override { return *this; }

 private:
  void showFrame(const PictureName& picture, const Rect& grid);
  void showHead(PictureSource head);

  std::optional<HeroFace> dataHero_;
  Text text_;
  const float width_, height_;
  GIcon* icon_ = nullptr;
  GImage *bgKuang_ = nullptr, *bgText_ = nullptr;
  GLabel* labelText_ = nullptr;
  GIcon* soulIcon_ = nullptr;
  MovieClip* headflash_ = nullptr;
  bool soulborder_ = false;
};

}  // namespace game
