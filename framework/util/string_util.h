#pragma once
#include <array>
#include <span>

#include "framework/core/model/convert.h"

namespace framework {

class StringUtil {
 public:
  // Replaces the placeholders of a text: {0} {1} by the arguments, or by the items of a list given as the
  // first argument; {name} by the fields of a record or table, ignoring case. Unknown placeholders stay
  // unchanged.
  template <class... A>
  static Text substitute(std::string_view text, const A&... arguments) {
    return fill(text, std::array<Value, sizeof...(A)>{toValue(arguments)...});
  }

  static List<Text> split(std::string_view text, char separator);  // the empty text gives an empty list
  // Joins items with a separator. A member or function returns the text of each item:
  //   join(city.before, ", ", &PreCity::name)
  template <class Items, class TextOf = std::identity>
  static Text join(Items&& items, std::string_view separator, const TextOf& textOf = {}) {
    Text all;
    for (bool isFirst = true; const auto& item : items) {
      if (!std::exchange(isFirst, false)) all += separator;
      all += std::invoke(textOf, item);
    }
    return all;
  }

  static Text trim(std::string_view text);  // removes white space at both ends

  static int getStringLen(std::string_view text);  // a Chinese character counts 2, an emoji 4
  // Returns the longest start of the text that fits the width, followed by the suffix. A text that fits is
  // returned unchanged.
  static Text getCutString(std::string_view text, int width, std::string_view suffix = "...");

  // Creates markup for rich texts. The colour is written "#ff6600" or "0xff6600".
  static Text createHtmlText(std::string_view text, std::string_view color = "#ff6600", int size = 12,
                             std::string_view font = "Arial");
  static Text createTextLink(std::string_view text, std::string_view linkName);

  static bool isNumber(std::string_view text);  // only digits; true for the empty text
  // Pattern is a regular expression.
  static bool existString(std::string_view text, std::string_view pattern);
  static Text replace(std::string_view text, std::string_view search, std::string_view replacement);
  static Text removeDuplicates(std::string_view text);  // sorted, each character once: "banana" gives "abn"
  static Text stripWhitespace(std::string_view text, bool stripTabs = true, bool stripReturns = true,
                              bool stripNewLines = true, bool compressSpaces = true);
  // Replaces forbidden words. Without a replacement, returns an error message if the text contains any.
  static Text strFilter(std::string_view text, std::optional<std::string_view> replacement = {});
  static int getANSILength(std::string_view text);  // size in GB2312 bytes

 private:
  static Text fill(std::string_view text, std::span<const Value> arguments);
};

}  // namespace framework
