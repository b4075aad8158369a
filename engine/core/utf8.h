#pragma once
#include <string_view>

#include "engine/core/types.h"

namespace engine {

// Decodes the character at the offset and moves behind it. Invalid bytes, surrogates and noncharacters are
// returned as U+FFFD.
char32_t nextChar(std::string_view text, std::size_t& offset);
void appendChar(Text& text, char32_t character);

// True if the text is valid UTF-8.
bool isWhole(std::string_view text);
Text madeWhole(Text text);

// The length for input limits: the number of characters, or with wideAsTwo the number of UTF-16 units with
// those above 255 counted twice. A Chinese character then counts as two.
int countedLength(std::string_view text, bool wideAsTwo);
// The longest prefix within the limit.
std::string_view cutToLength(std::string_view text, int limit, bool wideAsTwo);

}  // namespace engine
