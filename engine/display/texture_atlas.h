#pragma once
#include <map>

#include "engine/codec/xml.h"
#include "engine/display/texture.h"

namespace engine {

// The named regions of one image. Its memory may go and come back; atlas and regions stay what they are.
class TextureAtlas : public Object {
 public:
  // The description has a SubTexture element for each region.
  TextureAtlas(Ref<Texture> texture, const Xml& description);
  const Ref<Texture>& texture() const { return texture_; }
  Ref<Texture> getTexture(std::string_view name) const;           // none when there is no such region
  List<Text> getNames(std::string_view prefix = {}) const;        // sorted without regard to case
  List<Ref<Texture>> getTextures(std::string_view prefix) const;  // in the order of their names
  int count() const { return static_cast<int>(regions_.size()); }

  void unload();
  void reload(std::function<void()> done = {});  // it runs once the picture is back, or cannot come back
  void dispose() override;

 private:
  Ref<Texture> texture_;
  std::map<Text, Ref<Texture>, std::less<>> regions_;
};

}  // namespace engine
