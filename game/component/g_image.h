#pragma once
#include <set>

#include "engine/display/image.h"

namespace game {
using namespace engine;

// An image from the game's textures, as a nine-slice image if it has a grid. Its default size is that of the
// texture. A missing texture shows nothing; development builds draw a frame instead.
class GImage : public Scale9Image {
 public:
  explicit GImage(Ref<Texture> texture = {}, std::optional<Rect> grid = {});
  void setTexture(Ref<Texture> texture, std::optional<Rect> grid = {});
  void setWidth(float width) override { hasWidth_ = true, Scale9Image::setWidth(width); }
  void setHeight(float height) override { hasHeight_ = true, Scale9Image::setHeight(height); }

  // Logs a missing picture once for each name.
  static void missing(std::string_view name, std::string_view says = "missing picture: ");
  // The same for one whose place another picture has taken.
  static void undrawn(std::string_view name);
  static std::set<Text, std::less<>>&missingNames(), &undrawnNames();

 protected:
  void render(Painter& painter, const DrawState& state) override;

 private:
  bool hasWidth_ = false, hasHeight_ = false;
};

}  // namespace game
