#pragma once
#include <stdexcept>

#include "engine/codec/xml.h"
#include "engine/core/bytes.h"

namespace framework {
using namespace engine;

struct PacketError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

// A file that contains an image and the XML that describes it. Layout: the image's bytes, the XML, the XML's
// length (32 bits, big-endian) and the trailer "PKT-velkorand".
class BytePacket : public Object {
 public:
  static bool isPacketBytes(ByteView bytes);
  // The image part of a packet; bytes of any other file are returned unchanged.
  static ByteView dataOf(ByteView bytes);
  static Bytes join(ByteView dataBytes, ByteView configBytes);

  const Bytes& content() const { return content_; }
  ByteView dataBytes() const { return ByteView(content_).first(configStart_); }
  ByteView configBytes() const { return ByteView(content_).subspan(configStart_, configLength_); }
  void disposeBytes();

 protected:
  void compressBytes(ByteView dataBytes, ByteView configBytes);
  void unCompressBytes(Bytes bytes);  // throws PacketError when the bytes are not a packet

 private:
  Bytes content_;
  std::size_t configStart_ = 0;
  std::size_t configLength_ = 0;
};

}  // namespace framework
