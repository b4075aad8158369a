/*
 * Draws a texture with a grid that defaults to the whole texture, and reports picture names that
 * cannot be shown. Sizes set from outside win over those of later textures, separately for width
 * and height. The two name sets live as long as the program and limit each name to one log entry
 * per kind.
 */
#include "game/component/g_image.h"

#include "framework/logger/log.h"

namespace game {
namespace {

Rect wholeOf(const Ref<Texture>& texture) {
  return texture ? Rect{0, 0, texture->width(), texture->height()} : Rect{};
}

}  // namespace

GImage::GImage(Ref<Texture> texture, std::optional<Rect> grid)
    : Scale9Image(texture, grid.value_or(wholeOf(texture))) {}

void GImage::setTexture(Ref<Texture> texture, std::optional<Rect> grid) {
  // Calls the base class so that hasWidth_ stays false and the next texture can set the size
  // again. If only the width was set to 40, a texture of 100 by 60 is shown at 40 by 60.
  if (texture && !hasWidth_) Scale9Image::setWidth(texture->width());
  if (texture && !hasHeight_) Scale9Image::setHeight(texture->height());
  Scale9Image::setTexture(texture, grid.value_or(wholeOf(texture)));
}

std::set<Text, std::less<>>& GImage::missingNames() {
  static auto* names = new std::set<Text, std::less<>>;
  return *names;
}
std::set<Text, std::less<>>& GImage::undrawnNames() {
  static auto* names = new std::set<Text, std::less<>>;
  return *names;
}
void GImage::missing(std::string_view name, std::string_view says) {
  if (missingNames().contains(name)) return;
  missingNames().emplace(name);
  framework::Log::fatal(nullptr, Text(says).append(name));
}
void GImage::undrawn(std::string_view name) {
  if (undrawnNames().contains(name)) return;
  undrawnNames().emplace(name);
  framework::Log::fatal(nullptr, Text("undrawn picture: ").append(name));
}

void GImage::render(Painter& painter, const DrawState& state) {
  if (texture()) return Scale9Image::render(painter, state);
  if (!framework::Log::showLog()) return;  // the frame is only useful for developers who read the log
  // An image without a size still gets a visible frame: 0 by 40 is drawn as 24 by 40.
  float right = std::max(width(), 24.f), bottom = std::max(height(), 24.f);
  for (const Rect& edge : {Rect{0, 0, right, 1}, Rect{0, bottom - 1, right, 1}, Rect{0, 0, 1, bottom},
                           Rect{right - 1, 0, 1, bottom}})
    painter.rect(edge, state.matrix, packColor(0xFF00FF, state.alpha));
}

}  // namespace game
