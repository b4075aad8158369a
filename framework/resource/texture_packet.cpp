/*
 * Turns the bytes of a packet into a texture, an optional atlas and registered fonts. Loading from
 * an address and unpacking from memory meet in buildWhenActive(); from there build() uploads the
 * picture, parseTextureAtlas() reads the description afterwards, and complete() reports the end.
 * Failed loads skip ahead to complete(), so callbacks must check for a texture. loading_ keeps the
 * packet alive between these steps.
 */
#include "framework/resource/texture_packet.h"

#include "engine/app/application.h"
#include "engine/text/bitmap_font.h"
#include "framework/logger/log.h"
#include "framework/resource/picture_at.h"
#include "framework/resource/pictures_ahead.h"
#include "framework/resource/unreadable_file.h"

namespace framework {

TexturePacket& TexturePacket::compress(const PacketData& data) {
  compressBytes(data.contentBytes(), bytesOf(data.configBytes()));
  return *this;
}

void TexturePacket::startLoading(const Text& url, LoaderUtil::OnProgress onProgress) {
  loading_ = this;
  address_ = url;
  auto onBytes = [this, url](std::optional<Bytes>& bytes) {
    if (bytes) {
      Log::log(this, "unCompressByURL:" + url);
      try {
        unpack(std::move(*bytes));
        return buildWhenActive();
      } catch (const PacketError& error) {
        Log::error(this, error.what(), url);
        unreadableFile()(url);
      }
    }
    // Reached when nothing was loaded or unpack() threw; a good packet has returned above.
    Application::runWhenActive(this, &TexturePacket::complete);
  };
  LoaderUtil::loadBinary(this, url, std::move(onBytes), std::move(onProgress));
}

void TexturePacket::unpack(Bytes bytes) {
  unCompressBytes(std::move(bytes));
  configXML_ = Xml::parse(textOf(configBytes()));
  // An empty configuration passes and leaves a packet with a picture but no atlas.
  if (!configXML_ && !configBytes().empty()) throw PacketError("The configuration is no XML.");
}

void TexturePacket::buildWhenActive() {
  Log::log(this, "unCompress start");
  loading_ = this;
  Application::runWhenActive(this, &TexturePacket::build);
}

void TexturePacket::build() {
  if (atlas_ || texture_) return complete();
  id_ = configXML_["imagePath"];
  scaleFactor_ = configXML_.real("scaleFactor", 1);
  // Written as a negation so that NaN is replaced by 1 as well.
  if (!(scaleFactor_ > 0)) scaleFactor_ = 1;
  isAtf_ = textOf(dataBytes()).starts_with("ATF");
  Log::log(this, "[" + id_ + "]uploadTexture  start");
  if (isAtf_) {
    auto root = make<TextureRoot>();
    // The callback has to come after texture_ is set below, because parseTextureAtlas() takes a
    // missing texture for a failure.
    if (!root->uploadAtf(dataBytes(), [self = Ref(this)] { self->parseTextureAtlas(); })) return complete();
    texture_ = make<Texture>(root, static_cast<float>(scaleFactor_));
    texture_->id = id_;
    texture_->ownsRoot = true;
    keepSource();
  } else {
    PicturesAhead::decode(this, dataBytes(), [this](Pixels& pixels) {
      bool isFont =
          configXML_.name().starts_with("Font") || configXML_.first("Font") || configXML_.first("Fonts");
      if (!pixels.isEmpty()) {  // mipmaps, because letters are drawn at many sizes
        texture_ = Texture::fromPixels(std::move(pixels), static_cast<float>(scaleFactor_), isFont);
        keepSource();
      }
      parseTextureAtlas();
    });
  }
}

void TexturePacket::keepSource() {
  // Has to run before complete() releases the raw bytes, since a picture from the web is copied
  // from them.
  if (!address_.empty()) texture_->root()->setSource(pictureAt(address_, dataBytes()));
}

// The root element is either a sheet that contains all descriptions, or a single description.
void TexturePacket::parseTextureAtlas() {
  if (!texture_) return complete();  // there is no picture, or the packet was disposed while loading
  std::string_view root = configXML_.name();
  bool isSheet = root == "SheetPacket" || root == "SheetData";
  Xml atlas = isSheet ? configXML_.first("TextureAtlas") : root == "TextureAtlas" ? configXML_ : Xml();
  isFont_ = isSheet ? !atlas : root == "Font" || root == "Fonts";
  if (atlas) {
    atlas_ = make<TextureAtlas>(texture_, atlas);
    // A lone region replaces the whole picture, so the fonts added below are read against that
    // region.
    if (atlas_->count() == 1) {
      texture_ = atlas_->getTexture(atlas_->getNames().front());
      texture_->ownsRoot = true;
    }
  }
  // A sheet may list its fonts inside a Fonts element or directly under the root.
  if (isSheet) addFonts(configXML_.first("Fonts"));
  if (isSheet || root == "Fonts") addFonts(configXML_);
  if (root == "Font") addFont(configXML_);
  complete();
}

void TexturePacket::addFonts(const Xml& parent) {
  for (const Xml& font : parent.children("Font")) addFont(font);
}
void TexturePacket::addFont(const Xml& description) {
  if (auto font = BitmapFont::read(description, texture_)) BitmapFont::add(font->face(), font);
}

void TexturePacket::complete() {
  // The order matters: onBuilt() still reads the configuration that disposeRawData() drops, and
  // the local reference keeps the packet alive if a callback releases the last outside one.
  onBuilt();
  if (autoDisposeRawData_) disposeRawData();
  Ref<TexturePacket> self = std::move(loading_);
  completed_(this);
  completed_.clear();
}

void TexturePacket::disposeRawData() {
  disposeBytes();
  configXML_ = {};
}

// Leaves loading_ in place, so a step still under way finds a living packet.
void TexturePacket::dispose() {
  disposeRawData();
  if (texture_) texture_->dispose();
  if (atlas_) atlas_->dispose();
  texture_ = nullptr;
  atlas_ = nullptr;
}

// Keeps the animation description and releases the packet's bytes, which are not needed any more.
void AnimationPacket::onBuilt() {
  disposeBytes();
  animationXML_ = configXML().first("AnimationQuene");
  if (!animationXML_) return;
  // Falls back to the packet's id, which build() took from imagePath.
  if (!animationXML_.has("id")) animationXML_.set("id", id());
  partMode_ = animationXML_.number("partMode") == 1;
}

void AnimationPacket::dispose() {
  TexturePacket::dispose();
  animationXML_ = {};
}

}  // namespace framework
