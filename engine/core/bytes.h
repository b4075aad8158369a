#pragma once
#include <bit>
#include <cstring>
#include <string_view>

#include "engine/core/types.h"

namespace engine {

namespace detail {
template <std::size_t Size>
using Unsigned =
    std::conditional_t<Size == 1, u8,
                       std::conditional_t<Size == 2, u16, std::conditional_t<Size == 4, u32, u64>>>;

template <class T>
T swapped(T number) {
  if constexpr (sizeof(T) == 1 || std::endian::native == std::endian::big) return number;
  if constexpr (sizeof(T) == 2) return static_cast<T>(__builtin_bswap16(number));
  if constexpr (sizeof(T) == 4) return __builtin_bswap32(number);
  if constexpr (sizeof(T) == 8) return __builtin_bswap64(number);
}
}  // namespace detail

// Reads the big-endian values of a message without copying it. After a read beyond the end, this and all later
// reads return 0 or an empty text; check failed() once after the last field.
class ByteReader {
 public:
  explicit ByteReader(ByteView bytes) : at_(bytes.data()), end_(at_ + bytes.size()) {}
  std::size_t bytesAvailable() const { return static_cast<std::size_t>(end_ - at_); }
  bool failed() const { return failed_; }
  void fail() {  // for callers that find invalid content
    failed_ = true;
    at_ = end_;
  }

  i8 readI8() { return read<i8>(); }
  i16 readI16() { return read<i16>(); }
  u16 readU16() { return read<u16>(); }
  i32 readI32() { return read<i32>(); }
  u32 readU32() { return read<u32>(); }
  u64 readU64() { return read<u64>(); }
  float readF32() { return read<float>(); }
  ByteView readBytes(std::size_t count) {
    const u8* from = take(count);
    return from ? ByteView(from, count) : ByteView();
  }
  // UTF-8 without validation; points into the message.
  std::string_view readRaw(std::size_t count) {
    ByteView bytes = readBytes(count);
    return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
  }
  Text readText() { return Text(readRaw(readU16())); }  // preceded by its length in 16 bits

 private:
  const u8* take(std::size_t count) {
    if (count > bytesAvailable() || failed_) [[unlikely]] {
      fail();
      return nullptr;
    }
    const u8* from = at_;
    at_ += count;
    return from;
  }
  template <class T>
  T read() {
    const u8* from = take(sizeof(T));
    if (!from) [[unlikely]]
      return {};
    detail::Unsigned<sizeof(T)> number;
    std::memcpy(&number, from, sizeof number);
    return std::bit_cast<T>(detail::swapped(number));
  }
  const u8* at_ = nullptr;
  const u8* end_ = nullptr;
  bool failed_ = false;
};

// A growing buffer to which big-endian values are written: over the bytes at its position, and beyond its end.
class ByteBuffer {
 public:
  std::size_t length() const { return bytes_.size(); }
  void setLength(std::size_t length);                               // truncates, or appends zeros
  void setPosition(std::size_t position) { position_ = position; }  // may lie beyond the end
  void clear() { setLength(0); }                                    // keeps the allocated memory
  ByteView view() const { return bytes_; }
  operator ByteView() const { return bytes_; }
  u8 operator[](std::size_t index) const { return bytes_[index]; }

  void writeI8(i32 value) { write(static_cast<u8>(value)); }
  void writeI16(i32 value) { write(static_cast<u16>(value)); }
  void writeI32(i32 value) { write(static_cast<u32>(value)); }
  void writeU64(u64 value) { write(value); }
  void writeF32(float value) { write(std::bit_cast<u32>(value)); }
  void writeBytes(ByteView bytes);  // may point into this buffer
  void writeRaw(std::string_view text);
  // Writes its length in 16 bits first; throws std::length_error if it does not fit.
  void writeText(std::string_view text);

 private:
  u8* room(std::size_t count) {
    if (position_ + count > bytes_.size()) bytes_.resize(position_ + count);
    position_ += count;
    return bytes_.data() + position_ - count;
  }
  template <class T>
  void write(T number) {
    number = detail::swapped(number);
    std::memcpy(room(sizeof number), &number, sizeof number);
  }
  Bytes bytes_;
  std::size_t position_ = 0;
};

inline ByteView bytesOf(std::string_view text) {
  return {reinterpret_cast<const u8*>(text.data()), text.size()};
}
inline std::string_view textOf(ByteView bytes) {
  return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
}

}  // namespace engine
