#pragma once
#include <string_view>

#include "engine/core/types.h"

namespace engine {

// Reads the character at the offset and moves behind it. Each damaged byte reads as U+FFFD, and so does a
// code that will never be a character: libraries use those as marks of their own.
char32_t nextChar(std::string_view text, std::size_t& offset);
void appendChar(Text& text, char32_t character);

// Whoever takes text from outside makes it whole, once: what reads as U+FFFD is then written so, too.
bool isWhole(std::string_view text);
Text madeWhole(Text text);

// What a length limit counts: characters, or with wideAsTwo each 16-bit unit above 255 as 2 and others as 1,
// so that a Chinese character fills two places and one beyond the basic plane four.
int countedLength(std::string_view text, bool wideAsTwo);
// The longest start of the text within the limit.
std::string_view cutToLength(std::string_view text, int limit, bool wideAsTwo);

}  // namespace engine
