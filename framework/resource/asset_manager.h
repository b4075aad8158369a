#pragma once
#include <deque>

#include "engine/core/value.h"
#include "engine/media/sound.h"
#include "engine/net/load.h"
#include "engine/store/file.h"
#include "framework/resource/texture_packet.h"

namespace framework {

// A set of named assets and the queue that loads them. Each file is turned into an asset of its type; packets
// become atlases.
//   assets->enqueue("texture/global/global1.atf", "texture/global/font.atf");
//   assets->loadQueue(this, [this](double ratio) { if (ratio == 1) show(assets->getTexture("logo")); });
class AssetManager : public Object {
 public:
  explicit AssetManager(double scaleFactor = 1, bool useMipMaps = false)
      : scaleFactor(scaleFactor), useMipMaps(useMipMaps) {}

  struct Options {
    double scale = 1;
    bool mipMaps = false;
  };
  double scaleFactor;  // this and useMipMaps also apply to queued files without options of their own
  bool useMipMaps;
  bool keepAtlasXmls = false;  // keeps the XML of atlases among the XML assets
  bool keepFontXmls = false;
  bool verbose = false;

  bool IsLoaded() const { return isLoaded_; }  // the first loading run has finished
  int numQueuedAssets() const { return static_cast<int>(queue_.size()); }

  void addTexture(const Text& name, Ref<Texture> texture) { put(textures_, name, std::move(texture)); }
  void addTextureAtlas(const Text& name, Ref<TextureAtlas> atlas) { put(atlases_, name, std::move(atlas)); }
  void addPacket(const Text& name, Ref<TexturePacket> packet) { put(packets_, name, std::move(packet)); }
  void addSound(const Text& name, Ref<Sound> sound) { put(sounds_, name, std::move(sound)); }
  void addXml(const Text& name, Xml xml) { put(xmls_, name, std::move(xml)); }
  void addObject(const Text& name, Value object) { put(objects_, name, std::move(object)); }
  void addByteArray(const Text& name, Bytes bytes) { put(byteArrays_, name, std::move(bytes)); }

  Ref<Texture> getTexture(const Text& name) const;  // a single texture, or a region of any atlas
  List<Ref<Texture>> getTextures(std::string_view prefix = {}) const;
  Ref<TextureAtlas> getTextureAtlas(const Text& name) const { return get(atlases_, name); }
  Ref<Sound> getSound(const Text& name) const { return get(sounds_, name); }
  Xml getXml(const Text& name) const { return get(xmls_, name); }
  Value getObject(const Text& name) const { return get(objects_, name); }
  Bytes getByteArray(const Text& name) const { return get(byteArrays_, name); }
  Ref<SoundChannel> playSound(const Text& name, double startTime = 0, int loops = 0, double volume = 1) const;

  // Sorted, ignoring case.
  List<Text> getTextureNames(std::string_view prefix = {}) const;
  List<Text> getSoundNames(std::string_view prefix = {}) const { return names(sounds_, prefix); }
  List<Text> getXmlNames(std::string_view prefix = {}) const { return names(xmls_, prefix); }
  List<Text> getObjectNames(std::string_view prefix = {}) const { return names(objects_, prefix); }
  List<Text> getByteArrayNames(std::string_view prefix = {}) const { return names(byteArrays_, prefix); }

  // With dispose = false the asset is removed from the set, but not released.
  void removeTexture(const Text& name, bool dispose = true) { remove(textures_, name, dispose); }
  void removeTextureAtlas(const Text& name, bool dispose = true) { remove(atlases_, name, dispose); }
  void removeSound(const Text& name) { remove(sounds_, name, false); }
  void removeXml(const Text& name) { remove(xmls_, name, false); }
  void removeObject(const Text& name) { remove(objects_, name, false); }
  void removeByteArray(const Text& name) { remove(byteArrays_, name, false); }

  // Accepts addresses, lists of addresses, files and folders.
  template <class... A>
  void enqueue(const A&... assets) {
    (add(assets), ...);
  }
  Text enqueueWithName(const Text& url, Text name = {}, std::optional<Options> options = {});

  // onProgress(ratio) is called with values from 0 to 1; 1 means finished. When there is nothing to load, it
  // is called immediately.
  template <class O, class F>
  void loadQueue(O* owner, F onProgress) {
    if (isLoaded_)
      ownedCallable<void, double>(owner, std::move(onProgress))(1);
    else
      progress_.add(owner, std::move(onProgress));
    loadQueue();
  }
  void loadQueue();

  // Adds a packet or a plain texture from memory. The upload to the GPU may continue after the call returns.
  Ref<Texture> addAtfBytes(const Text& name, Bytes bytes, std::optional<Options> options = {},
                           std::function<void()> onComplete = {}) {
    return takeAtf({name, {}, options}, std::move(bytes), std::move(onComplete));
  }

  void purgeQueue();  // results of files that are still loading are discarded
  void purge();
  void dispose() override;
  Signal<> cancelled;
  // Raised when all lost or released textures that are in use have been loaded again.
  Signal<> texturesRestored;

  // Registers a user of the atlases. Without users, the atlases release their GPU memory; their regions stay
  // valid.
  void useTextureAtlases(Object* owner);
  bool unLoadTextureAtlases(Object* owner);  // returns true when it was the last user
  void leaveTextureAtlases(Object* owner);   // the atlases are released automatically once nothing draws them
  bool atlasesUnloaded() const { return atlasesUnloaded_; }
  template <class O, class F>
  void reLoadTextureAtlases(O* owner, F onReLoad) {
    reloadAtlases(*owner, ownedCallable<void>(owner, std::move(onReLoad)));
  }
  bool textureDisposed() const { return isLoaded_ && !hasAtlasUser(); }

 protected:
  virtual Text getName(std::string_view address) const;
  // Transforms loaded bytes before their format is detected. May be called on any thread.
  std::function<Bytes(Bytes bytes, const Text& url)> transformData;
  virtual void log(const Text& message) const;  // prints only when verbose is set

 private:
  template <class T>
  struct Store {
    const char* kind = nullptr;  // for log messages
    const char* replacedKind = nullptr;
    std::map<Text, T> items;
  };
  struct Entry {
    Text name, url;
    std::optional<Options> options;
  };
  template <class T>
  void put(Store<T>& store, const Text& name, T asset);
  template <class T>
  void remove(Store<T>& store, const Text& name, bool dispose);
  template <class T>
  static T get(const Store<T>& store, const Text& name) {
    auto at = store.items.find(name);
    return at == store.items.end() ? T() : at->second;
  }
  template <class T>
  static void collect(const Store<T>& store, std::string_view prefix, List<Text>& names) {
    for (const auto& [name, asset] : store.items)
      if (name.starts_with(prefix)) names.push_back(name);
  }
  template <class T>
  static List<Text> names(const Store<T>& store, std::string_view prefix) {
    List<Text> names;
    collect(store, prefix, names);
    return sorted(std::move(names));
  }
  static List<Text> sorted(List<Text> names);
  template <class T>
  static void disposeOf(T& asset) {
    if constexpr (requires { asset->dispose(); }) asset->dispose();
  }

  void add(std::string_view url) { enqueueWithName(Text(url)); }
  void add(const File& file);
  template <class T>
  void add(const List<T>& assets) {
    for (const T& asset : assets) add(asset);
  }

  void resume();
  void processNext();
  void onLoaded(const Entry& entry, Answer& answer);
  void onImage(const Entry& entry, Pixels& pixels, const TextureRoot::Source& source);
  void onBytes(const Entry& entry, Bytes bytes);
  Ref<Texture> takeAtf(const Entry& entry, Bytes bytes, std::function<void()> onComplete);
  void onXml(const Entry& entry, const Xml& xml);
  void buildDeferredXmls();
  void report(double ratio);
  Options optionsOf(const std::optional<Options>& given) const;
  TextureRoot::Source sourceAt(const Text& url, ByteView picture);
  bool isRestoring() const;
  bool hasAtlasUser() const;
  void reloadAtlases(Owner& owner, std::function<void()> onReLoad);

  Store<Ref<Texture>> textures_{"texture", "texture", {}};
  Store<Ref<TextureAtlas>> atlases_{"texture atlas", "atlas", {}};
  Store<Ref<TexturePacket>> packets_{"TexturePacket", "Packet", {}};
  Store<Ref<Sound>> sounds_{"sound", "sound", {}};
  Store<Xml> xmls_{"XML", "XML", {}};
  Store<Value> objects_{"object", "object", {}};
  Store<Bytes> byteArrays_{"byte array", "byte array", {}};

  std::deque<Entry> queue_;
  std::size_t total_ = 0;
  double ratio_ = 0;
  bool isLoading_ = false, isLoaded_ = false;
  Ref<Object> run_ = make<Object>();  // owns the callbacks of the current loading run
  Signal<double> progress_;
  std::vector<Xml> deferred_;  // atlases and fonts, which are built after all textures have loaded
  std::vector<Weak<Object>> atlasUsers_;
  bool atlasesUnloaded_ = false;
};

template <class T>
void AssetManager::put(Store<T>& store, const Text& name, T asset) {
  log(Text("Adding ") + store.kind + " '" + name + "'");
  if (auto at = store.items.find(name); at != store.items.end()) {
    log(Text("Warning: name was already in use; the previous ") + store.replacedKind + " will be replaced.");
    disposeOf(at->second);
  }
  store.items[name] = std::move(asset);
}

template <class T>
void AssetManager::remove(Store<T>& store, const Text& name, bool dispose) {
  log(Text("Removing ") + store.kind + " '" + name + "'");
  auto at = store.items.find(name);
  if (at == store.items.end()) return;
  if (dispose) disposeOf(at->second);
  store.items.erase(at);
}

}  // namespace framework
