/*
 * Places pictures about a point, makes signs that can be tapped, and hides pieces that are out of
 * view.
 */
#include "game/module/world/map/map_piece.h"

#include "game/resource/resource_manager.h"

namespace game {

const TextureResource* MapPiece::partsTextures() { return ResourceManager::getTextureResource(TEXTURES); }

GImage* MapPiece::addCentred(Point at, const PictureName& picture) {
  GImage* image = addImage({at.x, at.y}, picture);
  image->alignPivot();
  return image;
}

void MapPiece::replace(GImage* image, const PictureName& picture) {
  // The texture is looked up before the image is touched. Its size may differ, so the pivot must
  // be aligned anew to keep the centre.
  Ref<Texture> wanted = texture(picture);
  image->setTexture(std::move(wanted));
  image->alignPivot();
}

MapPiece* MapPiece::addSign(Point at, const PictureName& picture, std::function<void()> tap) {
  auto* sign = add<MapPiece>();
  sign->setPosition(at.x, at.y);
  sign->setName(picture.name);
  sign->addCentred({}, picture);
  sign->onTap = std::move(tap);
  return sign;
}

void PieceLayer::setView(const Rect& view) {
  // The view is kept because cull() applies it again to pieces added later.
  view_ = view;
  for (const Ref<DisplayObject>& piece : children())
    piece->setVisible(isInView(view, {piece->x(), piece->y()}, reach_));
}

}  // namespace game
