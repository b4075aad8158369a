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

static Text& languageOfAnswer() {
  static Text language;
  return language;
}

void beginAnswer(const Session& player) {
  languageOfAnswer() = player.account ? player.account->language : Text();
}
Text sayInAnswer(std::string_view englishAndChinese) {
  return inLanguage(languageOfAnswer(), englishAndChinese);
}

}  // namespace realm
