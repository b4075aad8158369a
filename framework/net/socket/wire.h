#pragma once
#include "engine/core/bytes.h"
#include "framework/core/model/fields.h"
#include "framework/net/socket/long.h"

namespace framework {

// What a text from the other end may do is said where its message is declared. In a Text, markup shows as it
// was written: names, and whatever else others have typed. In Markup, the server sets colours and links.
struct Markup : Text {
  using Text::Text;
  Markup(Text text = {}) : Text(std::move(text)) {}
};
// Written by players with the colours and links that they may use, and no others: chat lines.
struct PlayerMarkup : Text {
  using Text::Text;
  PlayerMarkup(Text text = {}) : Text(std::move(text)) {}
};

// Every value of the game protocol by its C++ type, both ways: i8, i16, i32, float, Long, a bool in one byte,
// a Text behind its length in 16 bits, a List behind its count in an i16, and records field by field. The
// reader knows the end of its message: what would lie behind it is 0 or empty, and marks the message as
// failed.
namespace wire {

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
  else if constexpr (std::is_arithmetic_v<T> || std::is_same_v<T, Long>)
    return sizeof(T);
  else
    return 2;
}

// What takes a few instructions is read in place: lists of records are long. The rest is written once for the
// whole program.
inline void readValue(ByteReader& in, i8& value) { value = in.readI8(); }
inline void readValue(ByteReader& in, bool& value) { value = in.readI8() != 0; }
inline void readValue(ByteReader& in, i16& value) { value = in.readI16(); }
inline void readValue(ByteReader& in, i32& value) { value = in.readI32(); }
inline void readValue(ByteReader& in, float& value) { value = in.readF32(); }
inline void readValue(ByteReader& in, Long& value) { value = Long::of(in.readU64()); }
void readValue(ByteReader& in, Text& value);
void readValue(ByteReader& in, Markup& value);
void readValue(ByteReader& in, PlayerMarkup& value);
std::size_t readCount(ByteReader& in, std::size_t leastItemSize);

void writeValue(ByteBuffer& out, i8 value);
void writeValue(ByteBuffer& out, bool value);
void writeValue(ByteBuffer& out, i16 value);
void writeValue(ByteBuffer& out, i32 value);
void writeValue(ByteBuffer& out, float value);
void writeValue(ByteBuffer& out, Long value);
void writeValue(ByteBuffer& out, const Text& value);
void writeCount(ByteBuffer& out, std::size_t count);

template <class T>
void read(ByteReader& in, T& value) {
  if constexpr (ListField<T>) {
    using Item = typename T::value_type;
    static_assert(!std::is_same_v<Item, bool>, "a list of flags is a List<i8>");
    std::size_t count = readCount(in, leastSize<Item>());
    value.clear();
    value.reserve(count);
    while (count-- > 0)
      read(in, value.emplace_back());  // each while it is at hand, not after all have been made
  } else if constexpr (RecordRef<T>) {
    value = make<Pointee<T>>();
    read(in, *value);
  } else if constexpr (Record<T>) {
    value.withFields([&](auto&... fields) { (read(in, fields), ...); });
  } else {
    readValue(in, value);
  }
}

template <class T>
void write(ByteBuffer& out, const T& value) {
  if constexpr (ListField<T>) {
    writeCount(out, value.size());
    for (const auto& item : value) write(out, item);
  } else if constexpr (RecordRef<T>) {
    write(out, *value);
  } else if constexpr (Record<T>) {
    value.withFields([&](const auto&... fields) { (write(out, fields), ...); });
  } else {
    writeValue(out, value);
  }
}

// What it takes to handle a value of which only the address is known.
struct Kind {
  std::size_t size, alignment;
  void (*make)(void* room);
  void (*end)(void* value);
  void (*read)(ByteReader& in, void* value);
  void (*write)(ByteBuffer& out, const void* value);
};
template <class T>
struct KindOf {
  static void make(void* room) { new (room) T{}; }
  static void end(void* value) { static_cast<T*>(value)->~T(); }
  static void read(ByteReader& in, void* value) { wire::read(in, *static_cast<T*>(value)); }
  static void write(ByteBuffer& out, const void* value) { wire::write(out, *static_cast<const T*>(value)); }
  static constexpr Kind kind{sizeof(T), alignof(T), make, end, read, write};
};
// A message needs no code of its own, only the list of its fields; a null ends it.
using Fields = const Kind* const*;
constexpr std::size_t MOST_FIELDS = 32;  // of a request
template <class... Types>
inline constexpr const Kind* FIELD_KINDS[] = {&KindOf<Types>::kind..., nullptr};
void write(ByteBuffer& out, Fields fields, const void* const* values);

// A plain struct that has these members, in this order, and no others.
void readMembers(ByteReader& in, Fields members, void* record);
void writeMembers(ByteBuffer& out, Fields members, const void* record);
constexpr std::size_t alignedTo(std::size_t alignment, std::size_t offset) {
  return (offset + alignment - 1) / alignment * alignment;
}
template <class T>
requires std::is_function_v<typename T::WireTypes>
struct KindOf<T> {
  template <class... Members>
  static constexpr Fields membersOf(void (*)(Members...)) {
    static_assert(sizeof(T) == sizeof(char) || sizeof(T) == [] {
      std::size_t end = 0;
      ((end = alignedTo(alignof(Members), end) + sizeof(Members)), ...);
      return alignedTo(alignof(T), end);
    }());
    return FIELD_KINDS<Members...>;
  }
  static constexpr Fields members = membersOf(static_cast<typename T::WireTypes*>(nullptr));
  static void make(void* room) { new (room) T{}; }
  static void end(void* value) { static_cast<T*>(value)->~T(); }
  static void read(ByteReader& in, void* value) { readMembers(in, members, value); }
  static void write(ByteBuffer& out, const void* value) { writeMembers(out, members, value); }
  static constexpr Kind kind{sizeof(T), alignof(T), make, end, read, write};
};

// The values of one message while it is handled.
class Values {
 public:
  Values(Fields fields, ByteReader& body);
  ~Values();
  Values(const Values&) = delete;
  const void* const* addresses() const { return values_; }

 private:
  static constexpr std::size_t ROOM = 1024;
  Fields fields_;
  void* values_[MOST_FIELDS];
  std::unique_ptr<std::byte[]> more_;  // for the rare message that needs it
  alignas(std::max_align_t) std::byte room_[ROOM];
};

}  // namespace wire
}  // namespace framework
