#pragma once
#include <map>

#include "engine/codec/xml.h"
#include "engine/display/texture.h"

namespace engine {

// The named regions of an image. They stay valid while the image's memory is freed and loaded again.
class TextureAtlas : public Object {
 public:
  // Expects a SubTexture element for each region.
  TextureAtlas(Ref<Texture> texture, const Xml& description);
  const Ref<Texture>& texture() const { return texture_; }
  Ref<Texture> getTexture(std::string_view name) const;           // null if there is no such region
  List<Text> getNames(std::string_view prefix = {}) const;        // sorted, ignoring case
  List<Ref<Texture>> getTextures(std::string_view prefix) const;  // sorted by name
  int count() const { return static_cast<int>(regions_.size()); }

  void unload();
  // done is called when the image is loaded or has failed to load.
  void reload(std::function<void()> done = {});
  void dispose() override;

 private:
  Ref<Texture> texture_;
  std::map<Text, Ref<Texture>, std::less<>> regions_;
};

}  // namespace engine
