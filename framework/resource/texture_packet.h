#pragma once
#include "engine/display/texture_atlas.h"
#include "framework/resource/byte_packet.h"
#include "framework/resource/packet_data.h"
#include "framework/util/loader_util.h"

namespace framework {

// A packet whose pictures are on the GPU: one texture, the atlas that divides it into regions, and bitmap
// fonts, which are registered for all texts under their face names. The packet stays alive at least until
// loading has finished.
//   make<TexturePacket>()->unCompressByURL(this, url, [](TexturePacket* packet) { ... });
class TexturePacket : public BytePacket {
 public:
  explicit TexturePacket(bool autoDisposeRawData = true) : autoDisposeRawData_(autoDisposeRawData) {}

  // onComplete is always called exactly once. The packet has no texture when nothing could be read.
  template <class O, class F>
  void unCompressByURL(O* owner, const Text& url, F onComplete, LoaderUtil::OnProgress onProgress = {}) {
    completed_.add(owner, std::move(onComplete));
    startLoading(url, std::move(onProgress));
  }
  // Throws PacketError when the bytes are not a packet.
  template <class O, class F>
  void unCompress(O* owner, Bytes bytes, F onComplete) {
    unpack(std::move(bytes));
    completed_.add(owner, std::move(onComplete));
    buildWhenActive();
  }
  TexturePacket& compress(const PacketData& data);

  const Text& id() const { return id_; }  // the name of the picture from which the packet was created
  double scaleFactor() const { return scaleFactor_; }
  bool isAtf() const { return isAtf_; }
  bool isFont() const { return isFont_; }
  const Xml& configXML() const { return configXML_; }
  // The whole picture, or the region when there is only one.
  const Ref<Texture>& texture() const { return texture_; }
  const Ref<TextureAtlas>& textureAtlas() const { return atlas_; }
  int textureCount() const { return atlas_ ? atlas_->count() : 0; }
  const Xml& animationXML() const { return animationXML_; }  // of animation packets
  bool partMode() const { return partMode_; }                // frames are composed of parts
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
  Ref<TexturePacket> loading_;  // a reference to this packet until loading has finished
  Signal<TexturePacket*> completed_;
  Xml configXML_;
  Text address_;  // empty when the packet was created from bytes in memory
  Text id_;
  double scaleFactor_ = 1;
  bool isAtf_ = false, isFont_ = false;
  Ref<Texture> texture_;
  Ref<TextureAtlas> atlas_;
};

// A packet whose configuration also describes animations for the animation players.
class AnimationPacket : public TexturePacket {
 public:
  AnimationPacket() : TexturePacket(false) {}
  void dispose() override;

 protected:
  void onBuilt() override;
};

}  // namespace framework
