#pragma once
#include <deque>

#include "engine/core/value.h"
#include "engine/media/sound.h"
#include "engine/net/load.h"
#include "engine/store/file.h"
#include "framework/core/packet/texture_packet.h"

namespace framework {

// A set of named assets and the queue that loads them: each file becomes what it is, and packets become
// atlases.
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
  double scaleFactor;  // these two also hold for what waits in the queue without options of its own
  bool useMipMaps;
  bool keepAtlasXmls = false;  // descriptions stay in the XML store
  bool keepFontXmls = false;
  bool verbose = false;

  bool IsLoaded() const { return isLoaded_; }  // a first run has ended
  int numQueuedAssets() const { return static_cast<int>(queue_.size()); }

  void addTexture(const Text& name, Ref<Texture> texture) { put(textures_, name, std::move(texture)); }
  void addTextureAtlas(const Text& name, Ref<TextureAtlas> atlas) { put(atlases_, name, std::move(atlas)); }
  void addPacket(const Text& name, Ref<TexturePacket> packet) { put(packets_, name, std::move(packet)); }
  void addSound(const Text& name, Ref<Sound> sound) { put(sounds_, name, std::move(sound)); }
  void addXml(const Text& name, Xml xml) { put(xmls_, name, std::move(xml)); }
  void addObject(const Text& name, Value object) { put(objects_, name, std::move(object)); }
  void addByteArray(const Text& name, Bytes bytes) { put(byteArrays_, name, std::move(bytes)); }

  Ref<Texture> getTexture(const Text& name) const;  // a loose one, or a region of any atlas
  List<Ref<Texture>> getTextures(std::string_view prefix = {}) const;
  Ref<TextureAtlas> getTextureAtlas(const Text& name) const { return get(atlases_, name); }
  Ref<Sound> getSound(const Text& name) const { return get(sounds_, name); }
  Xml getXml(const Text& name) const { return get(xmls_, name); }
  Value getObject(const Text& name) const { return get(objects_, name); }
  Bytes getByteArray(const Text& name) const { return get(byteArrays_, name); }
  Ref<SoundChannel> playSound(const Text& name, double startTime = 0, int loops = 0, double volume = 1) const;

  // Sorted, whatever the case.
  List<Text> getTextureNames(std::string_view prefix = {}) const;
  List<Text> getSoundNames(std::string_view prefix = {}) const { return names(sounds_, prefix); }
  List<Text> getXmlNames(std::string_view prefix = {}) const { return names(xmls_, prefix); }
  List<Text> getObjectNames(std::string_view prefix = {}) const { return names(objects_, prefix); }
  List<Text> getByteArrayNames(std::string_view prefix = {}) const { return names(byteArrays_, prefix); }

  // Without dispose an asset is only forgotten.
  void removeTexture(const Text& name, bool dispose = true) { remove(textures_, name, dispose); }
  void removeTextureAtlas(const Text& name, bool dispose = true) { remove(atlases_, name, dispose); }
  void removeSound(const Text& name) { remove(sounds_, name, false); }
  void removeXml(const Text& name) { remove(xmls_, name, false); }
  void removeObject(const Text& name) { remove(objects_, name, false); }
  void removeByteArray(const Text& name) { remove(byteArrays_, name, false); }

  // Addresses, lists of them, and files or folders.
  template <class... A>
  void enqueue(const A&... assets) {
    (add(assets), ...);
  }
  Text enqueueWithName(const Text& url, Text name = {}, std::optional<Options> options = {});

  // onProgress(ratio) goes from 0 to 1, and 1 means done; at once when everything was loaded before.
  template <class O, class F>
  void loadQueue(O* owner, F onProgress) {
    if (isLoaded_)
      ownedCallable<void, double>(owner, std::move(onProgress))(1);
    else
      progress_.add(owner, std::move(onProgress));
    loadQueue();
  }
  void loadQueue();

  // Takes a packet or a plain texture from memory. The texture's upload is still under way when this returns.
  Ref<Texture> addAtfBytes(const Text& name, Bytes bytes, std::optional<Options> options = {},
                           std::function<void()> onComplete = {}) {
    return takeAtf({name, {}, options}, std::move(bytes), std::move(onComplete));
  }

  void purgeQueue();  // what is being loaded is ignored when it arrives
  void purge();
  void dispose() override;
  Signal<> cancelled;
  Signal<> texturesRestored;  // all whose memory was lost or given back, and which somebody needs again

  // While none of its users needs the atlases, they give their GPU memory back; their regions stay valid.
  void useTextureAtlases(Object* owner);
  bool unLoadTextureAtlases(Object* owner);  // true when it was the last user
  void leaveTextureAtlases(Object* owner);   // they go by themselves when nobody draws them any more
  bool atlasesUnloaded() const { return atlasesUnloaded_; }
  template <class O, class F>
  void reLoadTextureAtlases(O* owner, F onReLoad) {
    reloadAtlases(*owner, ownedCallable<void>(owner, std::move(onReLoad)));
  }
  bool textureDisposed() const { return isLoaded_ && !hasAtlasUser(); }

 protected:
  virtual Text getName(std::string_view address) const;
  // Changes loaded bytes before they are recognised. Called on any thread.
  std::function<Bytes(Bytes bytes, const Text& url)> transformData;
  virtual void log(const Text& message) const;  // when verbose

 private:
  template <class T>
  struct Store {
    const char* kind;  // in log lines
    const char* replacedKind;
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
  Ref<Object> run_ = make<Object>();  // owns all that the present run waits for
  Signal<double> progress_;
  std::vector<Xml> deferred_;  // atlases and fonts, until all textures are there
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
