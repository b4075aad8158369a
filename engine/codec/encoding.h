#pragma once
#include <optional>
#include <string_view>

#include "engine/core/types.h"

namespace engine {

Text toBase64(ByteView bytes);
std::optional<Bytes> fromBase64(std::string_view text);  // ignores white space
Text md5(ByteView bytes);                                // in lower-case hexadecimal digits

// Letters, digits and -._~ are never encoded.
Text urlEncode(std::string_view text, std::string_view keep = {});
Text urlDecode(std::string_view text);
bool isWebAddress(std::string_view address);  // http or https

Text lowerCase(std::string_view text);  // ASCII letters only
// The number of bytes that the text has in GB2312. Characters missing there count as two.
std::size_t gb2312Length(std::string_view text);

// True if the regular expression matches anywhere in the text. Patterns may come from outside: an invalid or
// too slow one matches nothing and is logged.
bool matches(std::string_view text, std::string_view pattern, bool ignoreCase = false);

}  // namespace engine
