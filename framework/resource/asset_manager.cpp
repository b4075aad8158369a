/*
 * Loads queued files one after another and stores what they contain as named assets. loadQueue()
 * starts a run; resume() then either sets a timer for processNext() or, once the queue is empty,
 * builds the deferred atlases and fonts and reports 1. The extension, content type or leading
 * bytes of a file choose its handler, and that handler must end in exactly one resume(), or the
 * run stops. Pending callbacks belong to run_, so purgeQueue() drops them by replacing that
 * object. The rest looks assets up, reloads lost textures and tracks who uses the atlases.
 */
#include "framework/resource/asset_manager.h"

#include "engine/app/application.h"
#include "engine/codec/encoding.h"
#include "engine/codec/image.h"
#include "engine/codec/json.h"
#include "engine/core/clock.h"
#include "engine/core/errors.h"
#include "engine/text/bitmap_font.h"
#include "framework/logger/log.h"
#include "framework/managers/system_manager.h"
#include "framework/resource/picture_at.h"
#include "framework/resource/unreadable_file.h"
#include "framework/util/file_util.h"
#include "framework/util/string_util.h"

namespace framework {
namespace {

// The name and extension of an address: "texture/c.d.png?v=2" gives "c.d" and "png".
struct FileName {
  explicit FileName(std::string_view address) {
    address = address.substr(0, address.find('?'));
    base = address.substr(address.find_last_of("/\\") + 1);
    std::size_t dot = base.rfind('.');
    // Without a usable dot the whole name stays in base and the extension is empty, as for ".png",
    // "logo" and "logo.".
    if (dot == 0 || dot == base.npos || dot + 1 == base.size()) return;
    std::string_view tail = base.substr(dot + 1);
    // A tail with other characters belongs to the name: "v1.2 final" is kept whole, because "2
    // final" contains a space.
    if (!std::all_of(tail.begin(), tail.end(), [](u8 c) { return std::isalnum(c) || c == '_' || c == '-'; }))
      return;
    extension = lowerCase(tail);
    base = base.substr(0, dot);
  }
  // Points into the address that was passed in, so that string must outlive this view.
  std::string_view base;
  Text extension;
};

// Returns the first byte after byte order marks and white space. It tells the formats of text files apart.
u8 firstMeaningful(ByteView bytes) {
  // The four-byte marks come first, since FF FE is also the beginning of FF FE 00 00.
  for (std::string_view mark :
       {std::string_view("\0\0\xFE\xFF", 4), std::string_view("\xFF\xFE\0\0", 4),
        std::string_view("\xEF\xBB\xBF"), std::string_view("\xFE\xFF"), std::string_view("\xFF\xFE")})
    if (textOf(bytes).starts_with(mark)) {
      bytes = bytes.subspan(mark.size());
      break;
    }
  // Skipping zero bytes makes wide encodings work too: 00 3C in UTF-16 gives '<', just as 3C does
  // in UTF-8.
  for (u8 byte : bytes)
    if (byte != 0 && byte != '\n' && byte != '\r' && byte != ' ') return byte;
  return 0;
}

bool comesBefore(const Text& a, const Text& b) { return lowerCase(a) < lowerCase(b); }

}  // namespace

List<Text> AssetManager::sorted(List<Text> names) {
  std::stable_sort(names.begin(), names.end(), comesBefore);
  return names;
}

Ref<Texture> AssetManager::getTexture(const Text& name) const {
  // A single texture wins over an atlas region of the same name. Among atlases, the first in the
  // order of their names wins.
  if (auto texture = get(textures_, name)) return texture;
  for (const auto& [key, atlas] : atlases_.items)
    if (auto region = atlas->getTexture(name)) return region;
  return nullptr;
}

List<Text> AssetManager::getTextureNames(std::string_view prefix) const {
  List<Text> names;
  collect(textures_, prefix, names);
  // A name found in several places is listed once for each, and getTextures() then returns the
  // same preferred texture for each of them.
  for (const auto& [key, atlas] : atlases_.items)
    for (const Text& name : atlas->getNames(prefix)) names.push_back(name);
  return sorted(std::move(names));
}

List<Ref<Texture>> AssetManager::getTextures(std::string_view prefix) const {
  List<Ref<Texture>> textures;
  for (const Text& name : getTextureNames(prefix)) textures.push_back(getTexture(name));
  return textures;
}

Ref<SoundChannel> AssetManager::playSound(const Text& name, double startTime, int loops,
                                          double volume) const {
  auto sound = getSound(name);
  // The default of 0 loops is passed on as 1. An unknown name gives null.
  return sound ? sound->play(startTime, std::max(loops, 1), volume) : nullptr;
}

// Turns "ui/big%20logo.png" into "big logo". An address that ends in a slash has no name and
// throws.
Text AssetManager::getName(std::string_view address) const {
  std::string_view name = FileName(address).base;
  if (name.empty()) throw std::invalid_argument("Could not extract name from String '" + Text(address) + "'");
  return StringUtil::replace(name, "%20", " ");
}

void AssetManager::log(const Text& message) const {
  if (verbose) note("[AssetManager] " + message);
}

void AssetManager::add(const File& file) {
  if (!file.exists()) return log("File or directory not found: '" + file.url() + "'");
  if (file.isHidden()) return;
  if (!file.isDirectory()) {
    enqueueWithName(file.url(), getName(file.path()));
  } else {
    for (const File& inside : FileUtil::scanDictionary(file)) add(inside);
  }
}

Text AssetManager::enqueueWithName(const Text& url, Text name, std::optional<Options> options) {
  if (name.empty()) name = getName(url);
  log("Enqueuing '" + name + "'");
  queue_.push_back({name, url, options});
  return name;
}

// A call during a run changes nothing, but files enqueued meanwhile are still loaded, because
// resume() looks at the queue itself.
void AssetManager::loadQueue() {
  if (std::exchange(isLoading_, true)) return;
  total_ = queue_.size();
  resume();
}

void AssetManager::resume() {
  ratio_ = 1;
  if (queue_.empty()) {
    // Runs before the report of 1, so that listeners already find the atlases and fonts.
    buildDeferredXmls();
  } else {
    // With 3 of 4 files left this gives 0.25. Files added during the run can make the queue longer
    // than total_, and the result would then be negative.
    ratio_ = std::max(0.0, 1 - static_cast<double>(queue_.size()) / static_cast<double>(total_));
    // Set before the report below, so that a listener that calls purgeQueue() also discards this
    // timer. processNext() relies on a queue that is not empty.
    setTimeout(run_.get(), 1, [this] { processNext(); });
  }
  report(ratio_);
}

// A listener may start the next loading run or release the last reference to this manager.
void AssetManager::report(double ratio) {
  Ref<AssetManager> self(this);
  if (ratio >= 1) {
    // Cleared before the signal, otherwise a listener's loadQueue() would return without effect.
    isLoading_ = false;
    isLoaded_ = true;
  }
  progress_(ratio);
  if (ratio >= 1) progress_.clear();
}

void AssetManager::processNext() {
  Entry entry = std::move(queue_.front());
  queue_.pop_front();
  load(
      run_.get(), {.url = entry.url}, [this, entry](Answer& answer) { onLoaded(entry, answer); },
      [this](i64 loaded, i64 total) {
        if (total <= 0) return;
        double share = std::min(1.0, static_cast<double>(loaded) / static_cast<double>(total));
        // The factor keeps the sum below 1, which report() would take as the end of the run. The
        // last of 4 files, fully loaded, gives 0.75 + 0.2475 = 0.9975.
        report(ratio_ + share * 0.99 / static_cast<double>(total_));
      });
}

void AssetManager::onLoaded(const Entry& entry, Answer& answer) {
  // A failed file is logged and skipped, so the run still reaches 1.
  if (!answer) {
    log("IO error: " + answer.problem);
    log("IO error: " + entry.url);
    return resume();
  }
  Text kind = FileName(entry.url).extension;
  std::string_view type = answer.header("content-type");
  // The content type counts only for addresses without an extension: "audio/mpeg" then gives
  // "mpeg".
  if (kind.empty() && (type.starts_with("audio/") || type.starts_with("image/")))
    kind = lowerCase(type.substr(type.rfind('/') + 1));
  Bytes bytes = std::move(answer.body);
  if (transformData) bytes = transformData(std::move(bytes), entry.url);

  if (kind == "mp3" || kind == "mpeg") {
    addSound(entry.name, Sound::fromBytes(std::move(bytes)));
    resume();
  } else if (kind == "png" || kind == "jpg" || kind == "jpeg" || kind == "gif") {
    // Must come before the bytes are moved into the decoder. onImage() resumes the run in this
    // branch.
    auto source = sourceAt(entry.url, bytes);
    decodeImage(run_.get(), std::move(bytes), [this, entry, source = std::move(source)](Pixels& pixels) {
      onImage(entry, pixels, source);
    });
  } else if (SystemManager::isPC()) {
    onBytes(entry, std::move(bytes));
  } else {  // phones release the GPU while the client is in the background
    Application::runWhenActive(run_.get(),
                               [this, entry, bytes = std::move(bytes)] { onBytes(entry, bytes); });
  }
}

void AssetManager::onImage(const Entry& entry, Pixels& pixels, const TextureRoot::Source& source) {
  if (!pixels.isEmpty()) {
    Options options = optionsOf(entry.options);
    auto texture = Texture::fromPixels(std::move(pixels), static_cast<float>(options.scale), options.mipMaps);
    texture->root()->setSource(source);
    addTexture(entry.name, texture);
  } else {
    unreadableFile()(entry.url);
  }
  resume();
}

void AssetManager::onBytes(const Entry& entry, Bytes bytes) {
  // Before other formats: a packet may begin with a JPEG.
  if (textOf(bytes).starts_with("ATF") || BytePacket::isPacketBytes(bytes)) {
    // The upload may finish after a purge. By then run_ has been replaced and the weak reference
    // is empty, so the late completion leaves the new run alone.
    auto next = [this, run = Weak(run_)] {
      if (run) resume();
    };
    takeAtf(entry, std::move(bytes), next);
    return;
  }
  if (entry.url.ends_with(".atf")) unreadableFile()(entry.url);
  u8 first = firstMeaningful(bytes);
  // Text that cannot be parsed adds no asset, but the run continues.
  if (first == '{' || first == '[') {
    if (auto object = parseJson(textOf(bytes))) addObject(entry.name, *object);
  } else if (first == '<') {
    if (Xml xml = Xml::parse(textOf(bytes))) onXml(entry, xml);
  } else {
    addByteArray(entry.name, std::move(bytes));
  }
  resume();
}

void AssetManager::onXml(const Entry& entry, const Xml& xml) {
  // Their textures may still be in the queue. The entry's name is dropped here;
  // buildDeferredXmls() names them after their picture.
  if (xml.name() == "TextureAtlas" || xml.name() == "font")
    deferred_.push_back(xml);
  else
    addXml(entry.name, xml);
}

// Atlases first, since the page of a font may be a region of an atlas.
void AssetManager::buildDeferredXmls() {
  auto descriptions = std::exchange(deferred_, {});
  std::stable_partition(descriptions.begin(), descriptions.end(),
                        [](const Xml& xml) { return xml.name() == "TextureAtlas"; });
  for (const Xml& xml : descriptions) {
    bool isAtlas = xml.name() == "TextureAtlas";
    // An imagePath of "ui/main.png" gives "main", which must be the name under which the picture
    // was added.
    Text name(FileName(isAtlas ? xml["imagePath"] : xml.first("pages").first("page")["file"]).base);
    auto texture = getTexture(name);
    if (!texture) {
      log(Text("Cannot create ") + (isAtlas ? "atlas" : "bitmap font") + ": texture '" + name +
          "' is missing.");
      continue;
    }
    if (isAtlas) {
      addTextureAtlas(name, make<TextureAtlas>(texture, xml));
    } else {
      log("Adding bitmap font '" + name + "'");
      // The font is registered with BitmapFont and not in a store of this manager.
      if (auto font = BitmapFont::read(xml, texture)) BitmapFont::add(name, font);
    }
    if (isAtlas ? keepAtlasXmls : keepFontXmls) addXml(name, xml);
  }
}

AssetManager::Options AssetManager::optionsOf(const std::optional<Options>& given) const {
  // Given options replace both defaults: a file queued with only a scale gets no mipmaps, even
  // when useMipMaps is set.
  return given.value_or(Options{scaleFactor, useMipMaps});
}

// Adds a packet or a plain ATF texture and calls onComplete, which may be empty, on failure too,
// because the queue waits for it. Options matter only for plain ATF, and there only the scale.
Ref<Texture> AssetManager::takeAtf(const Entry& entry, Bytes bytes, std::function<void()> onComplete) {
  auto done = [onComplete = std::move(onComplete)] {
    if (onComplete) onComplete();
  };
  auto source = sourceAt(entry.url, bytes);
  if (BytePacket::isPacketBytes(bytes)) {
    Log::log(this, "addAtfBytes:" + entry.name);
    auto packet = make<TexturePacket>();
    auto onBuilt = [this, entry, source, done](TexturePacket* packet) {
      if (packet->texture())
        packet->texture()->root()->setSource(source);
      else
        unreadableFile()(entry.url);
      // An atlas is stored as an atlas only, and the texture of a font is not stored under the
      // entry's name.
      if (packet->textureAtlas())
        addTextureAtlas(entry.name, packet->textureAtlas());
      else if (packet->texture() && !packet->isFont())
        addTexture(entry.name, packet->texture());
      done();
    };
    try {
      packet->unCompress(run_.get(), std::move(bytes), onBuilt);
    } catch (const PacketError& error) {
      log("Damaged packet '" + entry.name + "': " + error.what());
      unreadableFile()(entry.url);
      // The exception bypasses onBuilt, so completion has to be signalled here.
      done();
    }
    return packet->texture();
  }
  auto texture = Texture::fromAtf(bytes, static_cast<float>(optionsOf(entry.options).scale), done);
  if (!texture) {
    unreadableFile()(entry.url);
    done();
    return nullptr;
  }
  texture->root()->setSource(std::move(source));
  addTexture(entry.name, texture);
  return texture;
}

// Returns how to load a texture's picture again. Pictures that came from memory cannot be reloaded.
TextureRoot::Source AssetManager::sourceAt(const Text& url, ByteView picture) {
  if (url.empty()) return {};
  std::function<Bytes(Bytes)> change;
  // Reloaded bytes need the same transformation as the first time. The function is copied, so that
  // reloading does not depend on this manager.
  if (transformData)
    change = [transform = transformData, url](Bytes bytes) { return transform(std::move(bytes), url); };
  TextureRoot::Source source = pictureAt(url, picture, std::move(change));
  // Runs the original handler first. The signal then follows only when no other texture is still
  // coming, so several textures lost together lead to one signal after the last.
  source.onRead = [manager = Weak(this), tell = std::move(source.onRead)](bool isBack) {
    tell(isBack);
    if (manager && !manager->isRestoring()) manager->texturesRestored();
  };
  return source;
}

// Entries are dereferenced without a check, so null textures and atlases must not be stored.
bool AssetManager::isRestoring() const {
  const auto isComing = [](const Texture& texture) { return texture.root()->isComing(); };
  return std::ranges::any_of(textures_.items, [&](const auto& item) { return isComing(*item.second); }) ||
         std::ranges::any_of(atlases_.items,
                             [&](const auto& item) { return isComing(*item.second->texture()); });
}

void AssetManager::purgeQueue() {
  isLoading_ = false;
  queue_.clear();
  // Replaced before the signal, so that a listener of cancelled can start a new run at once.
  run_ = make<Object>();
  cancelled();
}

// Releases contents but keeps the names in the stores; purge() also removes the entries.
void AssetManager::dispose() {
  for (auto& [name, texture] : textures_.items) texture->dispose();
  for (auto& [name, atlas] : atlases_.items) atlas->dispose();
  for (auto& [name, xml] : xmls_.items) xml = {};
  for (auto& [name, bytes] : byteArrays_.items) bytes = Bytes();
}

void AssetManager::purge() {
  log("Purging all assets, emptying queue");
  // Comes first, so that no pending result adds an asset after the stores are cleared.
  purgeQueue();
  dispose();
  textures_.items.clear();
  atlases_.items.clear();
  sounds_.items.clear();
  xmls_.items.clear();
  objects_.items.clear();
  byteArrays_.items.clear();
}

bool AssetManager::hasAtlasUser() const {
  // Users that have ended no longer count, even if they never left.
  return std::any_of(atlasUsers_.begin(), atlasUsers_.end(),
                     [](const Weak<Object>& user) { return bool(user); });
}

void AssetManager::useTextureAtlases(Object* owner) {
  // Prevents a second registration of the same owner.
  leaveTextureAtlases(owner);
  atlasUsers_.emplace_back(owner);
  // Reloads atlases that were unloaded, because the owner is about to draw them.
  for (auto& [name, atlas] : atlases_.items) atlas->reload();
}

// With users A and B, the call for A returns false and keeps the atlases loaded; the call for B
// then unloads them.
bool AssetManager::unLoadTextureAtlases(Object* owner) {
  leaveTextureAtlases(owner);
  if (hasAtlasUser()) return false;
  for (auto& [name, atlas] : atlases_.items) atlas->unload();
  return atlasesUnloaded_ = true;
}

void AssetManager::leaveTextureAtlases(Object* owner) {
  std::erase_if(atlasUsers_, [&](const Weak<Object>& user) { return !user || user.get() == owner; });
}

void AssetManager::reloadAtlases(Owner& owner, std::function<void()> onReLoad) {
  // The extra 1 stands for the loop itself. If the first atlas reports at once, the count goes 1,
  // 2, 1 and does not end the wait early.
  auto open = std::make_shared<std::size_t>(1);
  auto onReported = [self = Weak(this), open, ticket = openTicket(owner), onReLoad = std::move(onReLoad)] {
    if (--*open > 0) return;
    if (self) self->atlasesUnloaded_ = false;
    if (redeemTicket(ticket)) onReLoad();
  };
  // Iterates over a copy, because a callback may change atlases_ during the loop.
  for (auto& [name, atlas] : std::map(atlases_.items)) {
    ++*open;
    atlas->reload(onReported);
  }
  // Gives up the extra count. Without atlases this completes immediately.
  onReported();
}

}  // namespace framework
