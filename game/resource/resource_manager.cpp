/*
 * Keeps named texture sets, textures, atlases and bitmaps in one registry and finds textures
 * across them. A name is shared by all four maps: put() asks hasResource() before it inserts.
 * Lookups by exact name read a single map, while searches by texture name go through the contents
 * of atlases and sets.
 */
#include "game/resource/resource_manager.h"

namespace game {
namespace {

struct Registry {
  std::map<Text, Ref<TextureResource>> resources;
  std::map<Text, Ref<Texture>> textures;
  std::map<Text, Ref<TextureAtlas>> atlases;
  std::map<Text, Pixels> bitmaps;
  PacketManager packets;
};
// Created at the first use and never destroyed, so no texture is released by static destructors at
// exit.
Registry& registry() {
  static auto* all = new Registry;
  return *all;
}

template <class T>
T* find(std::map<Text, T>& items, const Text& name) {
  auto at = items.find(name);
  return at == items.end() ? nullptr : &at->second;
}

template <class T>
void put(std::map<Text, T>& items, const ResourceId& name, T item) {
  if (!ResourceManager::hasResource(name)) items.emplace(name, std::move(item));
}

// Bitmaps are held by value and the rest by reference; these overloads let remove() and
// disposeAll() serve both.
void disposeOf(Pixels& pixels) { pixels.dispose(); }
template <class T>
void disposeOf(const Ref<T>& item) {
  item->dispose();
}
template <class T>
void remove(std::map<Text, T>& items, const Text& name, bool dispose) {
  // Removed from the map first, because disposing it may start a search for it.
  auto item = items.extract(name);
  // The extracted node is empty for an unknown name. Without dispose the entry only leaves the
  // map, and other holders of the reference can go on using the item.
  if (item && dispose) disposeOf(item.mapped());
}
template <class T>
void disposeAll(std::map<Text, T>& items) {
  // Runs over the live map, so disposing an item must not remove its own entry.
  for (auto& [name, item] : items) disposeOf(item);
}

}  // namespace

PacketManager& ResourceManager::packets() { return registry().packets; }

TextureResource* ResourceManager::findResource(const ResourceId& name) {
  auto* found = find(registry().resources, name);
  return found ? found->get() : nullptr;
}
// Only this lookup knows the alias; hasResource() and the removals take "4" literally.
TextureResource* ResourceManager::getTextureResource(const ResourceId& name) {
  return findResource(name == "4" ? "global" : name);
}
TextureResource* ResourceManager::searchTextureResource(const Text& textureName) {
  // The map is sorted, so among several sets with the texture the first by name is chosen, not the
  // first loaded.
  for (auto& [name, resource] : registry().resources)
    if (!resource->textureDisposed() && resource->getTexture(textureName)) return resource.get();
  return nullptr;
}

bool ResourceManager::hasResource(const ResourceId& name) {
  auto& all = registry();
  return all.resources.contains(name) || all.textures.contains(name) || all.atlases.contains(name) ||
         all.bitmaps.contains(name);
}

void ResourceManager::addTextureResource(const ResourceId& name, Ref<TextureResource> resource) {
  put(registry().resources, name, std::move(resource));
}
void ResourceManager::addTexture(const ResourceId& name, Ref<Texture> texture) {
  put(registry().textures, name, std::move(texture));
}
void ResourceManager::addTextureAtlas(const ResourceId& name, Ref<TextureAtlas> atlas) {
  put(registry().atlases, name, std::move(atlas));
}
void ResourceManager::addBitmapData(const ResourceId& name, Pixels pixels) {
  put(registry().bitmaps, name, std::move(pixels));
}

// A single texture hides a region of the same name in an atlas, and that hides one in a set. Null
// when none has it.
Ref<Texture> ResourceManager::getTexture(const Text& name) {
  if (auto* loose = find(registry().textures, name)) return *loose;
  for (auto& [key, atlas] : registry().atlases)
    if (auto region = atlas->getTexture(name)) return region;
  TextureResource* resource = searchTextureResource(name);
  return resource ? resource->getTexture(name) : nullptr;
}

// The first atlas or set with any match supplies the whole list, so frames from different sources
// are never mixed. Single textures are not searched.
List<Ref<Texture>> ResourceManager::getTextures(std::string_view prefix) {
  for (auto& [key, atlas] : registry().atlases)
    if (auto found = atlas->getTextures(prefix); !found.empty()) return found;
  for (auto& [key, resource] : registry().resources)
    if (auto found = resource->getTextures(prefix); !found.empty()) return found;
  return {};
}

Ref<TextureAtlas> ResourceManager::getTextureAtlas(const ResourceId& name) {
  auto* atlas = find(registry().atlases, name);
  return atlas ? *atlas : nullptr;
}

void ResourceManager::removeTextureResource(const ResourceId& name, bool dispose) {
  remove(registry().resources, name, dispose);
}
void ResourceManager::removeTexture(const ResourceId& name, bool dispose) {
  remove(registry().textures, name, dispose);
}
void ResourceManager::removeTextureAtlas(const ResourceId& name, bool dispose) {
  remove(registry().atlases, name, dispose);
}
void ResourceManager::removeBitmapData(const ResourceId& name, bool dispose) {
  remove(registry().bitmaps, name, dispose);
}

Ref<MovieClip> ResourceManager::createFrameAnimation(const List<Ref<Texture>>& textures, float frameRate,
                                                     float x, float y) {
  if (textures.empty()) return nullptr;
  auto clip = make<MovieClip>(textures, frameRate);
  clip->setPosition(x, y);
  // The clip starts at rest because it is not on the stage yet. The two listeners then start and
  // stop it, so it does not run on while it is out of sight.
  clip->stop();
  clip->addEventListener(ADDED_TO_STAGE, clip.get(), &MovieClip::play);
  clip->addEventListener(REMOVED_FROM_STAGE, clip.get(), &MovieClip::stop);
  return clip;
}

// Covers the four maps, but not the packets.
void ResourceManager::dispose() {
  disposeAll(registry().textures);
  disposeAll(registry().atlases);
  disposeAll(registry().resources);
  disposeAll(registry().bitmaps);
}

}  // namespace game
