#include "realm/server/words.h"

#include <unordered_map>

namespace realm {

// The build converts every Chinese text in the realm's code as it converts the client's texts. Features
// already ask for texts while they register themselves.
static const std::unordered_map<std::string_view, std::string_view>& traditionalTexts() {
  static const std::unordered_map<std::string_view, std::string_view> all{
#include "traditional.inc"
  };
  return all;
}

Text say(const Session& player, std::string_view englishAndChinese) {
  return inLanguage(player.account ? player.account->language : "", englishAndChinese);
}

Text inLanguage(std::string_view language, std::string_view englishAndChinese) {
  constexpr std::string_view BAR = " | ";
  const std::size_t bar = englishAndChinese.find(BAR);
  if (!language.starts_with("zh") || bar == std::string_view::npos)
    return Text(englishAndChinese.substr(0, bar));
  const std::string_view chinese = englishAndChinese.substr(bar + BAR.size());
  const std::size_t second = chinese.find(BAR);  // behind it stands the traditional text of inAllLanguages()
  if (language != "zh_TW") return Text(chinese.substr(0, second));
  if (second != std::string_view::npos) return Text(chinese.substr(second + BAR.size()));
  const auto traditional = traditionalTexts().find(chinese);
  return Text(traditional != traditionalTexts().end() ? traditional->second : chinese);
}

Text lordName(const Session& player, i32 n) {
  static constexpr const char* NAMES[] = {"Old Huang | 老黄",   "Swift Lin | 林如风", "Shen Yue | 沈月",
                                          "Iron Tang | 唐铁衣", "Mo Qing | 莫青",     "Song Rui | 宋睿",
                                          "Jiang Lan | 江兰",   "Xu Feng | 徐峰"};
  return say(player, NAMES[static_cast<std::size_t>(n) % std::size(NAMES)]);
}

// Private characters, which no language uses and JSON does not escape. Each version of a text stands between
// two of them.
constexpr std::string_view MARKS[] = {"\uE000", "\uE001", "\uE002", "\uE003"};

Text sayWhenSent(std::string_view englishAndChinese) {
  Text text;
  for (std::size_t version = 0; const char* language : {"en_US", "zh_CN", "zh_TW"})
    (text += MARKS[version++]) += inLanguage(language, englishAndChinese);
  return text += MARKS[3];
}

Text asSentTo(const Session& player, Text text) {
  const Text language = player.account ? player.account->language : "";
  const std::size_t version = !language.starts_with("zh") ? 0 : language != "zh_TW" ? 1 : 2;
  while (true) {
    std::size_t at[std::size(MARKS)], from = 0;
    for (std::size_t i = 0; i < std::size(MARKS); ++i)
      if ((from = at[i] = text.find(MARKS[i], from)) == Text::npos) return text;
    const std::size_t begin = at[version] + MARKS[version].size();
    text.replace(at[0], at[3] + MARKS[3].size() - at[0], text.substr(begin, at[version + 1] - begin));
  }
}

}  // namespace realm
