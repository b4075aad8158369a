#pragma once
#include "engine/display/texture_atlas.h"
#include "framework/core/packet/byte_packet.h"
#include "framework/core/packet/packet_data.h"
#include "framework/util/loader_util.h"

namespace framework {

// A packet as pictures on the GPU: one texture, the atlas that cuts it up, and bitmap fonts, which every text
// then knows by their face names. It lives at least until it is built.
//   make<TexturePacket>()->unCompressByURL(this, url, [](TexturePacket* packet) { ... });
class TexturePacket : public BytePacket {
 public:
  explicit TexturePacket(bool autoDisposeRawData = true) : autoDisposeRawData_(autoDisposeRawData) {}

  // onComplete always comes, once; the packet has no texture when there was nothing to read.
  template <class O, class F>
  void unCompressByURL(O* owner, const Text& url, F onComplete, LoaderUtil::OnProgress onProgress = {}) {
    completed_.add(owner, std::move(onComplete));
    startLoading(url, std::move(onProgress));
  }
  // Throws PacketError for what is no packet.
  template <class O, class F>
  void unCompress(O* owner, Bytes bytes, F onComplete) {
    unpack(std::move(bytes));
    completed_.add(owner, std::move(onComplete));
    buildWhenActive();
  }
  TexturePacket& compress(const PacketData& data);

  const Text& id() const { return id_; }  // the name of the picture that it was made from
  double scaleFactor() const { return scaleFactor_; }
  bool isAtf() const { return isAtf_; }
  bool isFont() const { return isFont_; }
  const Xml& configXML() const { return configXML_; }
  const Ref<Texture>& texture() const { return texture_; }  // the whole picture, or the only region
  const Ref<TextureAtlas>& textureAtlas() const { return atlas_; }
  int textureCount() const { return atlas_ ? atlas_->count() : 0; }
  const Xml& animationXML() const { return animationXML_; }  // of animation packets
  bool partMode() const { return partMode_; }                // it is put together from parts
  void dispose() override;

 protected:
  virtual void onBuilt() {}
  Xml animationXML_;
  bool partMode_ = false;

 private:
  void startLoading(const Text& url, LoaderUtil::OnProgress onProgress);
  void unpack(Bytes bytes);
  void buildWhenActive();
  void build();
  void keepSource();
  void parseTextureAtlas();
  void addFonts(const Xml& parent);
  void addFont(const Xml& description);
  void complete();
  void disposeRawData();

  const bool autoDisposeRawData_;
  Ref<TexturePacket> loading_;  // itself, until it is built
  Signal<TexturePacket*> completed_;
  Xml configXML_;
  Text address_;  // none when its bytes were handed over
  Text id_;
  double scaleFactor_ = 1;
  bool isAtf_ = false, isFont_ = false;
  Ref<Texture> texture_;
  Ref<TextureAtlas> atlas_;
};

// Its configuration also describes animations, which the animation players read.
class AnimationPacket : public TexturePacket {
 public:
  AnimationPacket() : TexturePacket(false) {}
  void dispose() override;

 protected:
  void onBuilt() override;
};

}  // namespace framework
