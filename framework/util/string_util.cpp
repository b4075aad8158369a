/*
 * Fills, cuts, splits, replaces and filters UTF-8 texts and wraps them in markup. The functions
 * keep no state between calls. Those that measure, cut or reorder characters decode them with
 * nextChar, while most others search the bytes directly, which works because an ASCII byte never
 * occurs inside a longer UTF-8 character. The substitute template in the header turns its
 * arguments into values and passes them to fill, which looks up each placeholder through
 * findArgument.
 */
#include "framework/util/string_util.h"

#include "engine/codec/encoding.h"
#include "engine/core/utf8.h"

namespace framework {
namespace {

// Changes ASCII letters only, so it can be used on decoded characters as well as on single UTF-8
// bytes.
char32_t lower(char32_t c) { return c >= 'A' && c <= 'Z' ? c + 32 : c; }

bool equalsIgnoringCase(std::string_view a, std::string_view b) {
  // The form of std::equal with both ends gives false for different lengths. Taking the bytes as
  // u8 keeps those above 127 from becoming negative.
  return std::equal(a.begin(), a.end(), b.begin(), b.end(), [](u8 x, u8 y) { return lower(x) == lower(y); });
}

// Returns a pointer into the arguments, or null when nothing has the name. A table as the first
// argument is searched by field name only, without falling back to positions.
const Value* findArgument(std::string_view name, std::span<const Value> arguments) {
  if (!arguments.empty() && arguments[0].isTable()) {
    for (const auto& [key, value] : arguments[0].entries())
      if (equalsIgnoringCase(key, name)) return &value;
    return nullptr;
  }
  for (std::size_t i = 0; i < arguments.size(); ++i)
    if (std::to_string(i) == name) return &arguments[i];
  return nullptr;
}

// The width that a character counts when names are measured or texts are cut. Later Hangul syllables and
// characters beyond the basic multilingual plane count far more than they take on the screen.
int widthOf(char32_t character) {
  if (character > 0xFFFF) return 20;
  // "A" counts 1 and "魏" 2, while "한" (54620) falls in the range that counts 10.
  return character <= 255 ? 1 : character > 50000 && character < 60000 ? 10 : 2;
}

constexpr std::string_view FORBIDDEN_WORDS[] = {"fuck",    "操",   "cao", "傻逼", "屄", "sb",  "日",
                                                "ri",      "骚",   "sao", "激情", "脱", "tuo", "贱",
                                                "jianren", "妈的", "騷",  "脫",   "賤", "媽的"};

// Returns the length of the forbidden word at the start of the text, or 0.
std::size_t forbiddenStart(std::string_view text) {
  for (std::string_view word : FORBIDDEN_WORDS)
    if (equalsIgnoringCase(text.substr(0, word.size()), word)) return word.size();
  return 0;
}

}  // namespace

// Copies the text in pieces: copied is the end of the part already written. For "{x}{0}" with the
// argument 5, {x} is unknown and copied stays 0; at {0} the text "{x}" is written, then "5".
// Inserted values are not searched for placeholders.
Text StringUtil::fill(std::string_view text, std::span<const Value> arguments) {
  if (!arguments.empty() && arguments[0].isList()) arguments = arguments[0].items();
  Text filled;
  std::size_t copied = 0;
  for (std::size_t open = text.find('{'); open != text.npos; open = text.find('{', open + 1)) {
    std::size_t close = text.find_first_of("{}", open + 1);
    // With no brace left, no placeholder can be complete, and the rest is copied after the loop.
    if (close == text.npos) break;
    // A second opening brace comes before the closing one, so the search starts again from the
    // inner brace: "{a{0}" still fills {0}.
    if (text[close] == '{') continue;
    const Value* value = findArgument(text.substr(open + 1, close - open - 1), arguments);
    if (!value) continue;
    filled.append(text, copied, open - copied).append(value->toText());
    copied = close + 1;
  }
  return filled.append(text, copied);
}

Text StringUtil::trim(std::string_view text) {
  constexpr std::string_view BLANKS = " \t\r\n";
  std::size_t begin = text.find_first_not_of(BLANKS);
  // A text of blanks only has no begin and gives the empty text. Otherwise the second search must
  // succeed: "  ab " has begin 2 and last 3, so the length is 2.
  return begin == text.npos ? Text() : Text(text.substr(begin, text.find_last_not_of(BLANKS) + 1 - begin));
}

List<Text> StringUtil::split(std::string_view text, char separator) {
  List<Text> parts;
  // Empty parts are kept: "a,,b" gives three parts and "a," gives two. After the last part end is
  // npos, which stops the loop before the wrapped value of at is used.
  for (std::size_t at = 0, end = 0; !text.empty() && end != text.npos; at = end + 1) {
    end = text.find(separator, at);
    parts.emplace_back(text.substr(at, end == text.npos ? end : end - at));
  }
  return parts;
}

// This does not use widthOf, so the result is not the width that getCutString takes from its
// budget.
int StringUtil::getStringLen(std::string_view text) { return countedLength(text, true); }

// Width is the budget that is left. With "abcdef" and 4, "d" brings it to 0 and "e" to -1, which
// gives "abcd...". The suffix is not counted in the width.
Text StringUtil::getCutString(std::string_view text, int width, std::string_view suffix) {
  for (std::size_t at = 0; at < text.size();) {
    std::size_t begin = at;
    width -= widthOf(nextChar(text, at));
    // begin is the first byte of the character that no longer fits, so the cut never splits a
    // character.
    if (width < 0) return Text(text.substr(0, begin)).append(suffix);
  }
  return Text(text);
}

Text StringUtil::createHtmlText(std::string_view text, std::string_view color, int size,
                                std::string_view font) {
  // Without a "#" the first two characters are dropped unseen, so the colour must carry a prefix
  // such as "0x". The minimum keeps remove_prefix within a shorter text.
  if (!color.starts_with('#')) color.remove_prefix(std::min<std::size_t>(2, color.size()));
  Text markup = "<font color='";
  if (!color.starts_with('#')) markup += '#';
  markup.append(color).append("' size='").append(std::to_string(size)).append("' font='").append(font);
  return markup.append("' >").append(text).append("</font>");
}

Text StringUtil::createTextLink(std::string_view text, std::string_view linkName) {
  return Text("<a href='event:").append(linkName).append("'><u>").append(text).append("</u></a>");
}

// Signs and decimal points are not digits, so "-5" and "1.5" give false.
bool StringUtil::isNumber(std::string_view text) { return text.find_first_not_of("0123456789") == text.npos; }

bool StringUtil::existString(std::string_view text, std::string_view pattern) {
  return matches(text, pattern, true);
}

Text StringUtil::replace(std::string_view text, std::string_view search, std::string_view replacement) {
  Text replaced;
  // An empty search puts the replacement between the characters: "abc" with "-" gives "a-b-c". The
  // loop below would never end for it, because copied would not advance.
  if (search.empty()) {
    for (std::size_t at = 0; at < text.size();) {
      std::size_t begin = at;
      nextChar(text, at);
      if (begin > 0) replaced.append(replacement);
      replaced.append(text, begin, at - begin);
    }
    return replaced;
  }
  std::size_t copied = 0;
  // The search goes on behind each match, so replacements are not searched again, and "aaa" with
  // "aa" replaced by "b" gives "ba".
  for (std::size_t at; (at = text.find(search, copied)) != text.npos; copied = at + search.size())
    replaced.append(text, copied, at - copied).append(replacement);
  return replaced.append(text, copied);
}

Text StringUtil::removeDuplicates(std::string_view text) {
  std::u32string characters;
  for (std::size_t at = 0; at < text.size();) characters += nextChar(text, at);
  // std::unique compares neighbours only, so equal characters must first be brought together:
  // "banana" becomes "aaabnn". Line feeds and carriage returns are exempt and stay as often as
  // they occur.
  std::sort(characters.begin(), characters.end());
  auto isRepeated = [](char32_t a, char32_t b) { return lower(a) == lower(b) && a != '\n' && a != '\r'; };
  characters.erase(std::unique(characters.begin(), characters.end(), isRepeated), characters.end());
  Text sorted;
  for (char32_t character : characters) appendChar(sorted, character);
  return sorted;
}

Text StringUtil::stripWhitespace(std::string_view text, bool stripTabs, bool stripReturns, bool stripNewLines,
                                 bool compressSpaces) {
  Text stripped;
  for (char c : text) {
    // The chosen characters become spaces rather than vanish, so words stay apart: "a\tb" gives "a
    // b".
    if ((c == '\t' && stripTabs) || (c == '\r' && stripReturns) || (c == '\n' && stripNewLines)) c = ' ';
    if (compressSpaces && c == ' ' && (stripped.empty() || stripped.back() == ' ')) continue;
    stripped += c;
  }
  // Runs are already reduced to one space, so at most one is left at the end.
  if (compressSpaces && stripped.ends_with(' ')) stripped.pop_back();
  return stripped;
}

// Without a replacement the first match ends the search. An empty replacement is not the same as
// none: it removes the words.
Text StringUtil::strFilter(std::string_view text, std::optional<std::string_view> replacement) {
  Text filtered;
  for (std::size_t at = 0; at < text.size();) {
    std::size_t length = forbiddenStart(text.substr(at));
    if (length > 0 && !replacement) return "包含非法字符!";
    if (length > 0)
      filtered.append(*replacement);
    else
      filtered += text[at];
    // Skips the whole matched word, or one byte when nothing matched: "asbc" with "*" gives "a*c".
    at += std::max<std::size_t>(length, 1);
  }
  return filtered;
}

int StringUtil::getANSILength(std::string_view text) { return static_cast<int>(gb2312Length(text)); }

}  // namespace framework
