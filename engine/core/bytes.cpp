/*
 * The writers here end in writeBytes() or write(), which get their space from room() and leave the
 * position behind the last byte written.
 */
#include "engine/core/bytes.h"

#include <stdexcept>

namespace engine {

void ByteBuffer::setLength(std::size_t length) {
  bytes_.resize(length);
  // Otherwise the next write would fill the gap up to the old position with zeros.
  position_ = std::min(position_, length);
}

void ByteBuffer::writeBytes(ByteView bytes) {
  if (bytes.empty()) return;
  // Remembered as an offset, which stays valid when room() reallocates.
  bool own = bytes.data() >= bytes_.data() && bytes.data() < bytes_.data() + bytes_.size();
  std::size_t from = own ? static_cast<std::size_t>(bytes.data() - bytes_.data()) : 0;
  u8* to = room(bytes.size());  // reallocation may move the source, which can lie in this buffer
  std::memmove(to, own ? bytes_.data() + from : bytes.data(), bytes.size());
}

void ByteBuffer::writeRaw(std::string_view text) { writeBytes(bytesOf(text)); }

void ByteBuffer::writeText(std::string_view text) {
  // Checked before anything is written, so a throw leaves the buffer unchanged.
  if (text.size() > 0xffff)
    throw std::length_error("A text of more than 65535 bytes has no length in 16 bits.");
  writeI16(static_cast<i32>(text.size()));
  writeRaw(text);
}

}  // namespace engine
