#pragma once
#include "engine/core/bytes.h"
#include "framework/core/model/fields.h"
#include "framework/net/socket/long.h"

namespace framework {

// Every value of the game protocol by its C++ type, both ways: i8, i16, i32, float, Long, a bool in one byte,
// a Text behind its length in 16 bits, a List behind its count in an i16, and records field by field. The
// reader knows the end of its message: what would lie behind it is 0 or empty, and marks the message as
// failed.
namespace wire {

// A field that travels as another type, which it converts from and to.
template <class T>
concept Disguised = requires {
  typename T::Plain;
};

// The fewest bytes that a value takes: a count that promises more elements than bytes are left is no count.
template <class T>
constexpr std::size_t leastSize() {
  if constexpr (RecordRef<T>)
    return leastSize<Pointee<T>>();
  else if constexpr (Record<T>)
    return decltype(std::declval<const T&>().withFields([](const auto&... fields) {
      return std::integral_constant<std::size_t,
                                    (leastSize<std::remove_cvref_t<decltype(fields)>>() + ... + 0)>{};
    }))::value;
  else if constexpr (Disguised<T>)
    return sizeof(typename T::Plain);
  else if constexpr (std::is_arithmetic_v<T> || std::is_same_v<T, Long>)
    return sizeof(T);
  else
    return 2;
}

template <class T>
void read(ByteReader& in, T& value) {
  if constexpr (std::is_same_v<T, i32>) {
    value = in.readI32();
  } else if constexpr (std::is_same_v<T, i16>) {
    value = in.readI16();
  } else if constexpr (std::is_same_v<T, i8>) {
    value = in.readI8();
  } else if constexpr (std::is_same_v<T, bool>) {
    value = in.readI8() != 0;
  } else if constexpr (std::is_same_v<T, float>) {
    value = in.readF32();
  } else if constexpr (std::is_same_v<T, Long>) {
    value = Long::of(in.readU64());
  } else if constexpr (Disguised<T>) {
    typename T::Plain plain{};
    read(in, plain);
    value = plain;
  } else if constexpr (std::derived_from<T, Text>) {
    value.assign(in.readRaw(in.readU16()));
  } else if constexpr (ListField<T>) {
    using Item = typename T::value_type;
    static_assert(!std::is_same_v<Item, bool>, "a list of flags is a List<i8>");
    std::size_t count = static_cast<std::size_t>(std::max<i16>(in.readI16(), 0));
    if (count * leastSize<Item>() > in.bytesAvailable()) return in.fail();
    value.resize(count);
    for (Item& item : value) read(in, item);
  } else if constexpr (RecordRef<T>) {
    value = make<Pointee<T>>();
    read(in, *value);
  } else {
    static_assert(Record<T>, "the wire knows no such type");
    value.withFields([&](auto&... fields) { (read(in, fields), ...); });
  }
}

// No frame holds a body of this size: the socket refuses it.
inline void refuse(ByteBuffer& out) { out.setLength(0x10000); }

template <class T>
void write(ByteBuffer& out, const T& value) {
  if constexpr (std::is_same_v<T, i32>) {
    out.writeI32(value);
  } else if constexpr (std::is_same_v<T, i16>) {
    out.writeI16(value);
  } else if constexpr (std::is_same_v<T, i8> || std::is_same_v<T, bool>) {
    out.writeI8(value);
  } else if constexpr (std::is_same_v<T, float>) {
    out.writeF32(value);
  } else if constexpr (std::is_same_v<T, Long>) {
    out.writeU64(value.value);
  } else if constexpr (Disguised<T>) {
    write(out, static_cast<typename T::Plain>(value));
  } else if constexpr (std::derived_from<T, Text>) {
    if (value.size() > UINT16_MAX) return refuse(out);
    out.writeText(value);
  } else if constexpr (ListField<T>) {
    if (value.size() > INT16_MAX) return refuse(out);
    out.writeI16(static_cast<i16>(value.size()));
    for (const auto& item : value) write(out, item);
  } else if constexpr (RecordRef<T>) {
    write(out, *value);
  } else {
    static_assert(Record<T>, "the wire knows no such type");
    value.withFields([&](const auto&... fields) { (write(out, fields), ...); });
  }
}

}  // namespace wire
}  // namespace framework
