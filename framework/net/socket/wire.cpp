/*
 * Converts message bodies to typed values and back, guided by lists of Kind that end with null.
 * Values makes the fields of a message and then reads them in order; write() and writeMembers() go
 * the other way. Incoming plain texts are repaired and their markup is quoted, and outgoing texts
 * are unquoted again.
 */
#include "framework/net/socket/wire.h"

#include "engine/core/utf8.h"
#include "engine/text/markup.h"

namespace framework::wire {

TextChange& textChange() {
  static TextChange change = nullptr;
  return change;
}

// The signs that a text may contain markup or invalid characters. Every text of every message is checked, and
// most have none, so sixteen bytes are compared at a time.
class Signs {
 public:
  // Looks at blocks of sixteen bytes that may overlap: a text of 40 bytes is covered from 0, 24
  // and 16. A shorter text is read together with the bytes that follow it in the message; a sign
  // found there merely causes a closer check. If there are too few bytes for one block, all bits
  // are set, so that the text counts as suspicious.
  Signs(std::string_view text, std::size_t following) {
    if (text.size() + following < WIDTH) {
      markup_ = ~markup_;
      return;
    }
    look(text.data());
    if (text.size() <= WIDTH) return;
    look(text.data() + text.size() - WIDTH);
    for (std::size_t at = WIDTH; at + WIDTH < text.size(); at += WIDTH) look(text.data() + at);
  }
  bool any() const { return hasHighBit(markup_ | wide_); }
  bool ofMarkup() const { return hasHighBit(markup_); }

 private:
  using Bytes [[gnu::vector_size(16)]] = u8;
  static constexpr std::size_t WIDTH = sizeof(Bytes);

  void look(const char* text) {
    Bytes bytes;
    std::memcpy(&bytes, text, WIDTH);
    // A matching comparison yields 0xFF, so the same test of the high bits finds markup in one
    // mask and bytes outside ASCII in the other.
    markup_ |= static_cast<Bytes>((bytes == '<') | (bytes == '&') | (bytes == '\\'));
    wide_ |= bytes;
  }
  static bool hasHighBit(const Bytes& bytes) {
    u64 halves[2];
    std::memcpy(halves, &bytes, WIDTH);
    return ((halves[0] | halves[1]) & 0x8080808080808080) != 0;
  }
  Bytes markup_{}, wide_{};
};

// A fast check that covers names and most words: they are valid without closer inspection.
static bool isPlainChinese(std::string_view text) {
  if (text.size() % 3 != 0) return false;
  for (std::size_t at = 0; at < text.size(); at += 3) {
    const auto first = static_cast<u8>(text[at]);
    // Lead bytes 0xE1 to 0xEC start three-byte characters without the special cases of 0xE0 and
    // 0xED. Both following bytes must have the form 10xxxxxx: for E4 B8 AD, AND gives A8 with bit
    // 0x80, and OR gives BD without bit 0x40.
    if (first <= 0xE0 || first >= 0xED) return false;
    if (((text[at + 1] & text[at + 2]) & 0x80) == 0 || ((text[at + 1] | text[at + 2]) & 0x40) != 0)
      return false;
  }
  return true;
}

// A separate function, so that the common case needs few instructions.
[[gnu::noinline]] static void mend(Text& value, bool mayHaveMarkup) {
  value = madeWhole(std::move(value));
  if (mayHaveMarkup) value = quotedMarkup(std::move(value));
}

void readValue(ByteReader& in, Text& value) {
  const std::string_view text = in.readRaw(in.readU16());
  value = Text(text);  // faster than assigning to the old text, which checks its capacity
  const Signs signs(text, in.bytesAvailable());
  if (signs.any() && !isPlainChinese(text)) [[unlikely]]
    mend(value, signs.ofMarkup());
}
void readValue(ByteReader& in, Markup& value) { value.assign(madeWhole(in.readText())); }
void readValue(ByteReader& in, PlayerMarkup& value) { value = foreignMarkup(madeWhole(in.readText())); }

std::size_t readCount(ByteReader& in, std::size_t leastItemSize) {
  // A negative count becomes 0. With 100 bytes left, 500 items of at least 4 bytes would need
  // 2000, so the reader fails and the caller reserves nothing.
  auto count = static_cast<std::size_t>(std::max<i16>(in.readI16(), 0));
  if (count * leastItemSize <= in.bytesAvailable()) return count;
  in.fail();
  return 0;
}

namespace {
// Makes the body larger than a frame can be, so that the socket rejects the message.
void refuse(ByteBuffer& out) { out.setLength(0x10000); }
}  // namespace

void writeValue(ByteBuffer& out, i8 value) { out.writeI8(value); }
void writeValue(ByteBuffer& out, bool value) { out.writeI8(value); }
void writeValue(ByteBuffer& out, i16 value) { out.writeI16(value); }
void writeValue(ByteBuffer& out, i32 value) { out.writeI32(value); }
void writeValue(ByteBuffer& out, float value) { out.writeF32(value); }
void writeValue(ByteBuffer& out, Long value) { out.writeU64(value.value); }
void writeValue(ByteBuffer& out, const Text& value) {
  const Text original = unquotedMarkup(textChange() ? textChange()(value) : value);
  original.size() > UINT16_MAX ? refuse(out) : out.writeText(original);
}
void writeCount(ByteBuffer& out, std::size_t count) {
  count > INT16_MAX ? refuse(out) : out.writeI16(static_cast<i32>(count));
}

void write(ByteBuffer& out, Fields fields, const void* const* values) {
  for (; *fields; ++fields, ++values) (*fields)->write(out, *values);
}

void readMembers(ByteReader& in, Fields members, void* record) {
  for (std::size_t at = 0; *members; at += (*members++)->size) {
    // Repeats the compiler's layout: members i8, i32 and i16 are found at offsets 0, 4 and 8.
    at = alignedTo((*members)->alignment, at);
    (*members)->read(in, static_cast<std::byte*>(record) + at);
  }
}

void writeMembers(ByteBuffer& out, Fields members, const void* record) {
  for (std::size_t at = 0; *members; at += (*members++)->size) {
    at = alignedTo((*members)->alignment, at);
    (*members)->write(out, static_cast<const std::byte*>(record) + at);
  }
}

Values::Values(Fields fields, ByteReader& body) : fields_(fields) {
  // Rounding each size up keeps the next value aligned: with an alignment of 16, sizes 4 and 24
  // take 16 and 32 bytes. There may be at most MOST_FIELDS fields, as values_ has no more places.
  auto roomOf = [](const Kind& kind) { return alignedTo(alignof(std::max_align_t), kind.size); };
  std::size_t room = 0;
  for (Fields field = fields; *field; ++field) room += roomOf(**field);
  if (room > ROOM) more_ = std::make_unique<std::byte[]>(room);
  std::byte* at = more_ ? more_.get() : room_;
  void** value = values_;
  for (Fields field = fields; *field; at += roomOf(**field++)) (*field)->make(*value++ = at);
  for (std::size_t i = 0; fields[i]; ++i) fields[i]->read(body, values_[i]);
}

Values::~Values() {
  for (std::size_t i = 0; fields_[i]; ++i) fields_[i]->end(values_[i]);
}

}  // namespace framework::wire
