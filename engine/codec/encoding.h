#pragma once
#include <optional>
#include <string_view>

#include "engine/core/types.h"

namespace engine {

Text toBase64(ByteView bytes);
std::optional<Bytes> fromBase64(std::string_view text);  // blanks and line breaks are passed over
Text md5(ByteView bytes);                                // in small hexadecimal digits

Text urlEncode(std::string_view text, std::string_view keep = {});  // keeps letters, digits and -._~ as well
Text urlDecode(std::string_view text);
bool isWebAddress(std::string_view address);  // http or https

Text lowerCase(std::string_view text);  // Latin letters alone
// Bytes that the text takes in GB2312. A character that it lacks counts as a wide one.
std::size_t gb2312Length(std::string_view text);

// Whether the regular expression matches anywhere in the text. Patterns may come from outside: a broken one,
// or one that takes too long, matches nothing and leaves a line in the log.
bool matches(std::string_view text, std::string_view pattern, bool ignoreCase = false);

}  // namespace engine
