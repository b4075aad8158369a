#include "framework/resource/byte_packet.h"

#include "framework/logger/log.h"

namespace framework {
namespace {
constexpr std::string_view TRAILER = "PKT-velkorand";
constexpr std::size_t TAIL_LENGTH = 4 + TRAILER.size();

// Returns the offset of the configuration, or none when the bytes are no packet, or their stored lengths do
// not fit. Pictures are read in the background, so that this writes nothing into the log.
std::optional<std::size_t> findConfig(ByteView packet) {
  if (packet.size() < TAIL_LENGTH || !textOf(packet).ends_with(TRAILER)) return {};
  std::size_t end = packet.size() - TAIL_LENGTH;
  u32 length = ByteReader(packet.subspan(end)).readU32();
  if (length > end) return {};
  return end - length;
}
}  // namespace

bool BytePacket::isPacketBytes(ByteView bytes) {
  Log::log(nullptr, "isPacketBytes:" + std::to_string(bytes.size()));
  return textOf(bytes).ends_with(TRAILER);
}

ByteView BytePacket::dataOf(ByteView bytes) {
  const auto config = findConfig(bytes);
  return config ? bytes.first(*config) : bytes;
}

Bytes BytePacket::join(ByteView dataBytes, ByteView configBytes) {
  if (configBytes.size() > INT32_MAX) throw PacketError("The configuration is too long for a packet.");
  ByteBuffer length;
  length.writeI32(static_cast<i32>(configBytes.size()));
  Bytes packet;
  packet.reserve(dataBytes.size() + configBytes.size() + TAIL_LENGTH);
  for (ByteView part : {dataBytes, configBytes, length.view(), bytesOf(TRAILER)})
    packet.insert(packet.end(), part.begin(), part.end());
  return packet;
}

void BytePacket::compressBytes(ByteView dataBytes, ByteView configBytes) {
  content_ = join(dataBytes, configBytes);
  configStart_ = dataBytes.size();
  configLength_ = configBytes.size();
}

void BytePacket::unCompressBytes(Bytes bytes) {
  auto config = isPacketBytes(bytes) ? findConfig(bytes) : std::nullopt;
  if (!config) throw PacketError("包解析错误!");
  content_ = std::move(bytes);
  configStart_ = *config;
  configLength_ = content_.size() - TAIL_LENGTH - *config;
}

void BytePacket::disposeBytes() {
  content_ = Bytes();  // unlike clear(), this releases the memory
  configStart_ = configLength_ = 0;
}

}  // namespace framework
