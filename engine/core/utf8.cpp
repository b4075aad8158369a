/*
 * Decodes, checks, repairs and measures UTF-8 text. The loops step through it with nextChar(),
 * which moves the offset by at least one byte, so they end on damaged input too. wholeLength()
 * finds where damage starts, and madeWhole() decodes and rewrites just the rest.
 */
#include "engine/core/utf8.h"

namespace engine {

constexpr char32_t DAMAGED = 0xFFFD;

char32_t nextChar(std::string_view text, std::size_t& offset) {
  u8 first = static_cast<u8>(text[offset++]);
  if (first < 0x80) return first;
  int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
  // A failure here or below leaves the offset behind the first byte, so the next call resumes at
  // the byte after it.
  if (first < 0xC2 || first > 0xF4 || offset + static_cast<std::size_t>(more) > text.size()) return DAMAGED;
  char32_t character = first & (0x3Fu >> more);
  for (int i = 0; i < more; ++i) {
    u8 byte = static_cast<u8>(text[offset + static_cast<std::size_t>(i)]);
    if ((byte & 0xC0) != 0x80) return DAMAGED;
    character = character << 6 | (byte & 0x3F);
  }
  // A character must use its shortest form: E0 80 80 would decode to 0, which is below 0x800.
  bool isLonger = character < (more == 3 ? 0x10000u : more == 2 ? 0x800u : 0x80u);
  if (isLonger || character > 0x10FFFF || (character >= 0xD800 && character < 0xE000)) return DAMAGED;
  offset += static_cast<std::size_t>(more);
  return (character & 0xFFFE) == 0xFFFE ? DAMAGED : character;
}

void appendChar(Text& text, char32_t character) {
  auto tail = [&](int shift) { text += static_cast<char>(0x80 | (character >> shift & 0x3F)); };
  if (character < 0x80) {
    text += static_cast<char>(character);
  } else if (character < 0x800) {
    text += static_cast<char>(0xC0 | character >> 6), tail(0);
  } else if (character < 0x10000) {
    text += static_cast<char>(0xE0 | character >> 12), tail(6), tail(0);
  } else {
    text += static_cast<char>(0xF0 | character >> 18), tail(12), tail(6), tail(0);
  }
}

// The length of the valid part at the start.
static std::size_t wholeLength(std::string_view text) {
  // A U+FFFD really written in the text is valid. nextChar() returns the same value for damage, so
  // the bytes it read decide.
  constexpr std::string_view WRITTEN = "\uFFFD";
  for (std::size_t at = 0; at < text.size();) {
    const std::size_t begin = at;
    const auto byte = [&](std::size_t next) { return static_cast<u8>(text[at + next]); };
    // The three-byte shortcut leaves out E0, ED and EF, which can start overlong forms, surrogates
    // and noncharacters.
    if (byte(0) < 0x80)
      ++at;
    else if (byte(0) > 0xE0 && byte(0) < 0xED && at + 2 < text.size() && byte(1) >> 6 == 2 &&
             byte(2) >> 6 == 2)
      at += 3;  // most Chinese characters have three bytes
    else if (nextChar(text, at) == DAMAGED && text.substr(begin, at - begin) != WRITTEN)
      return begin;
  }
  return text.size();
}

bool isWhole(std::string_view text) { return wholeLength(text) == text.size(); }

Text madeWhole(Text text) {
  std::size_t at = wholeLength(text);
  if (at == text.size()) return text;
  Text whole = text.substr(0, at);
  while (at < text.size()) appendChar(whole, nextChar(text, at));
  return whole;
}

static int placesOf(char32_t character, bool wideAsTwo) {
  // Above FFFF there are two UTF-16 units, each counted twice, hence 4.
  return !wideAsTwo || character <= 0xFF ? 1 : character > 0xFFFF ? 4 : 2;
}

int countedLength(std::string_view text, bool wideAsTwo) {
  int length = 0;
  for (std::size_t at = 0; at < text.size();) length += placesOf(nextChar(text, at), wideAsTwo);
  return length;
}

std::string_view cutToLength(std::string_view text, int limit, bool wideAsTwo) {
  for (std::size_t at = 0; at < text.size();) {
    std::size_t begin = at;
    limit -= placesOf(nextChar(text, at), wideAsTwo);
    if (limit < 0) return text.substr(0, begin);
  }
  return text;
}

}  // namespace engine
