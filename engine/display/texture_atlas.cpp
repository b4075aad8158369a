/*
 * Cuts one image into named regions when it is constructed and then finds them by exact name or by
 * prefix. The regions share the image's root, so unload(), reload() and dispose() affect every one
 * of them at once.
 */
#include "engine/display/texture_atlas.h"

#include <strings.h>

namespace engine {

TextureAtlas::TextureAtlas(Ref<Texture> texture, const Xml& description) : texture_(std::move(texture)) {
  for (const Xml& part : description.children("SubTexture")) {
    // The description is in pixels.
    auto rect = [&](const char* x, const char* y, const char* width, const char* height) {
      // region() multiplies by the scale again: pixel 100 at scale 2 becomes 50 points and then
      // pixel 100.
      auto at = [&](const char* name) { return static_cast<float>(part.real(name)) / texture_->scale(); };
      return Rect{at(x), at(y), at(width), at(height)};
    };
    // If a name occurs twice, the later element replaces the earlier one.
    regions_[Text(part["name"])] =
        texture_->region(rect("x", "y", "width", "height"),
                         rect("frameX", "frameY", "frameWidth", "frameHeight"), part["rotated"] == "true");
  }
}

Ref<Texture> TextureAtlas::getTexture(std::string_view name) const {
  auto at = regions_.find(name);
  return at == regions_.end() ? Ref<Texture>() : at->second;
}

List<Text> TextureAtlas::getNames(std::string_view prefix) const {
  List<Text> names;
  // In the sorted map, names with a common prefix are neighbours, so the loop ends at the first
  // other name. An empty prefix matches all.
  for (auto at = regions_.lower_bound(prefix); at != regions_.end() && at->first.starts_with(prefix); ++at)
    names.push_back(at->first);
  // Names that differ only in case keep the map's order.
  std::stable_sort(names.begin(), names.end(),
                   [](const Text& a, const Text& b) { return strcasecmp(a.c_str(), b.c_str()) < 0; });
  return names;
}

List<Ref<Texture>> TextureAtlas::getTextures(std::string_view prefix) const {
  List<Ref<Texture>> textures;
  for (const Text& name : getNames(prefix)) textures.push_back(getTexture(name));
  return textures;
}

void TextureAtlas::unload() { texture_->root()->unload(); }
void TextureAtlas::dispose() { texture_->root()->dispose(); }
void TextureAtlas::reload(std::function<void()> done) { texture_->root()->comeBack(std::move(done)); }

}  // namespace engine
