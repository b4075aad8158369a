#pragma once
#include "framework/resource/packet_manager.h"
#include "game/resource/texture_resource.h"

namespace game {

// Manages the textures for all views: texture sets of windows and screens, single textures and atlases,
// pixels, and single packets with reference counts. When a name is registered twice, the first registration
// is kept.
class ResourceManager {
 public:
  // Loads the addresses as a new set, or waits for the existing set with this name. onProgress(ratio) is
  // called with 1 when loading has finished, and immediately when the set is already loaded.
  template <class O, class F, class... A>
  static Ref<TextureResource> loadResource(const ResourceId& name, O* owner, F onProgress,
                                           const A&... assets) {
    Ref<TextureResource> resource = findResource(name);
    if (!resource) {
      resource = make<TextureResource>(name);
      resource->enqueue(assets...);
    }
    resource->loadQueue(owner, std::move(onProgress));
    return resource;
  }
  static TextureResource* getTextureResource(const ResourceId& name);  // "4" is the set "global"
  // Returns the first set that contains the texture and is used by an open view. Other sets may be released
  // at any time.
  static TextureResource* searchTextureResource(const Text& textureName);
  static bool hasResource(const ResourceId& name);

  // Single packets. Loading does not count as a use: call usePacket() to keep a packet.
  template <class O, class F>
  static void loadPacket(const Text& url, O* owner, F onComplete) {
    packets().loadResource(url, owner, std::move(onComplete));
  }
  template <class O, class F>
  static void loadPacket(const List<Text>& urls, O* owner, F onComplete) {
    packets().loadResources(urls, owner, std::move(onComplete));
  }
  static void removePacket(const Text& id, bool forceRemove = false) {
    packets().removePacket(id, forceRemove);
  }
  static TexturePacket* getPacket(const Text& id) { return packets().getPacket(id); }
  static void usePacket(const Text& id) { packets().usePacket(id); }

  static void addTextureResource(const ResourceId& name, Ref<TextureResource> resource);
  static void addTexture(const ResourceId& name, Ref<Texture> texture);
  static void addTextureAtlas(const ResourceId& name, Ref<TextureAtlas> atlas);
  static void addBitmapData(const ResourceId& name, Pixels pixels);

  // Searches single textures, then single atlases, then the texture sets.
  static Ref<Texture> getTexture(const Text& name);
  static List<Ref<Texture>> getTextures(std::string_view prefix);
  static Ref<TextureAtlas> getTextureAtlas(const ResourceId& name);

  static void removeTextureResource(const ResourceId& name, bool dispose = true);
  static void removeTexture(const ResourceId& name, bool dispose = true);
  static void removeTextureAtlas(const ResourceId& name, bool dispose = true);
  static void removeBitmapData(const ResourceId& name, bool dispose = true);

  // Creates an endless animation that plays while it is on the stage. Returns null without textures.
  static Ref<MovieClip> createFrameAnimation(const List<Ref<Texture>>& textures, float frameRate = 24,
                                             float x = 0, float y = 0);
  static void dispose();

 private:
  static TextureResource* findResource(const ResourceId& name);
  static PacketManager& packets();
};

}  // namespace game
