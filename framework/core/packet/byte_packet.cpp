/*
 * Joins content and its configuration into one block of bytes and finds both again. The layout is
 * data, configuration, configuration length, trailer, so reading starts at the end.
 */
#include "framework/core/packet/byte_packet.h"

#include "framework/logger/log.h"

namespace framework {
namespace {
constexpr std::string_view kTrailer = "PKT-velkorand";
constexpr std::size_t kTailLength = 4 + kTrailer.size();
}  // namespace

bool BytePacket::isPacketBytes(ByteView bytes) {
  Log::log(nullptr, "isPacketBytes:", bytes.size());
  return textOf(bytes).ends_with(kTrailer);
}

void BytePacket::compressBytes(ByteView dataBytes, ByteView configBytes) {
  // The length is stored as an i32 and would not survive the cast beyond this limit.
  if (configBytes.size() > INT32_MAX) throw PacketError("The configuration is too long for a packet.");
  ByteBuffer packed;
  packed.writeBytes(dataBytes);
  packed.writeBytes(configBytes);
  packed.writeI32(static_cast<i32>(configBytes.size()));
  packed.writeRaw(kTrailer);
  configStart_ = dataBytes.size();
  configLength_ = configBytes.size();
  content_.assign(packed.view().begin(), packed.view().end());
}

void BytePacket::unCompressBytes(Bytes bytes) {
  // The size test keeps the subtraction below from wrapping around.
  if (!isPacketBytes(bytes) || bytes.size() < kTailLength) throw PacketError("包解析错误!");
  std::size_t room = bytes.size() - kTailLength;
  i32 length = ByteReader(ByteView(bytes).subspan(room)).readI32();
  if (length < 0 || static_cast<std::size_t>(length) > room) throw PacketError("包解析错误!");
  content_ = std::move(bytes);
  configLength_ = static_cast<std::size_t>(length);
  // With 120 bytes before the tail and a length of 20, the configuration starts at 100.
  configStart_ = room - configLength_;
}

void BytePacket::disposeBytes() {
  content_ = {};
  configStart_ = configLength_ = 0;
}

}  // namespace framework
