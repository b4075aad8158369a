#pragma once
#include <array>
#include <span>

#include "framework/core/model/convert.h"

namespace framework {

class StringUtil {
 public:
  // Fills the placeholders of a text: {0} {1} from the arguments, or from the items of a list that comes
  // first; {name} from the fields of a record or table, whatever their case. Others stay as they are.
  template <class... A>
  static Text substitute(std::string_view text, const A&... arguments) {
    return fill(text, std::array<Value, sizeof...(A)>{toValue(arguments)...});
  }

  static List<Text> split(std::string_view text, char separator);  // nothing for the empty text
  // The items one behind the other; a member or any function gives the text of each:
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

  static Text trim(std::string_view text);  // without white space at its ends

  static int getStringLen(std::string_view text);  // a Chinese character counts 2, an emoji 4
  // The longest start that fits the width, with the suffix behind it; a text that fits comes back as it is.
  static Text getCutString(std::string_view text, int width, std::string_view suffix = "...");

  // Markup for rich texts. The colour is written "#ff6600" or "0xff6600".
  static Text createHtmlText(std::string_view text, std::string_view color = "#ff6600", int size = 12,
                             std::string_view font = "Arial");
  static Text createTextLink(std::string_view text, std::string_view linkName);

  static bool isNumber(std::string_view text);  // digits alone; the empty text passes
  static bool existString(std::string_view text, std::string_view pattern);  // a regular expression
  static Text replace(std::string_view text, std::string_view search, std::string_view replacement);
  static Text removeDuplicates(std::string_view text);  // sorted, each character once: "banana" gives "abn"
  static Text stripWhitespace(std::string_view text, bool stripTabs = true, bool stripReturns = true,
                              bool stripNewLines = true, bool compressSpaces = true);
  // Replaces forbidden words or, without a replacement, answers with a message when there are any.
  static Text strFilter(std::string_view text, std::optional<std::string_view> replacement = {});
  static int getANSILength(std::string_view text);  // bytes in GB2312

 private:
  static Text fill(std::string_view text, std::span<const Value> arguments);
};

}  // namespace framework
