#pragma once
#include "engine/core/bytes.h"
#include "framework/core/model/fields.h"
#include "framework/core/model/long.h"

namespace framework {

// The type of a text field determines whether its markup is interpreted. A Text shows markup literally; it is
// used for names and other input of players. A Markup is formatted by the server and may contain colours and
// links.
struct Markup : Text {
  using Text::Text;
  Markup(Text text = {}) : Text(std::move(text)) {}
};
// A text written by players, such as a chat line. Only the colours and links that players may use are
// interpreted.
struct PlayerMarkup : Text {
  using Text::Text;
  PlayerMarkup(Text text = {}) : Text(std::move(text)) {}
};

// Reads and writes the values of the game protocol according to their C++ types: i8, i16, i32, float, Long, a
// bool as one byte, a Text after its length in 16 bits, a List after its count in an i16, and records field
// by field. Values beyond the end of the message are read as 0 or empty, and the reader is marked as failed.
namespace wire {

// A function that changes each text before it is written to a message; null: texts are sent unchanged. The
// practice realm uses it to modify the texts of its replies.
using TextChange = Text (*)(const Text& text);
TextChange& textChange();

// The minimum size of a value in bytes. A list's count is invalid when the remaining bytes cannot hold so
// many elements.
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

// Small values are read inline, because lists of records can be long. The other functions are compiled only
// once.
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
      // Reads each element right after creating it, while it is in the processor's cache.
      read(in, value.emplace_back());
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

// The operations for a value of which only the address is known.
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
// The types of a message's fields, ending with null. A message needs no generated code beyond this list.
using Fields = const Kind* const*;
constexpr std::size_t MOST_FIELDS = 32;  // for requests
template <class... Types>
inline constexpr const Kind* FIELD_KINDS[] = {&KindOf<Types>::kind..., nullptr};
void write(ByteBuffer& out, Fields fields, const void* const* values);

// Reads and writes a plain struct that has exactly these members, in this order.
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

// The decoded values of one message, in a buffer of fixed size.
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
  std::unique_ptr<std::byte[]> more_;  // used when the values do not fit the fixed buffer
  alignas(std::max_align_t) std::byte room_[ROOM];
};

}  // namespace wire
}  // namespace framework
