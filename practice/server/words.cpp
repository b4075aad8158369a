/*
 * Picks one half of a text written as "English | Chinese" by the player's language. beginAnswer
 * has to run before sayInAnswer, which takes no player and uses the language remembered there.
 */
#include "practice/server/words.h"

namespace practice {
namespace {

bool isAnswerChinese = false;

bool readsChinese(const Session& player) { return player.account && player.account->language.starts_with("zh"); }

Text choose(std::string_view englishAndChinese, bool isChinese) {
  constexpr std::string_view BAR = " | ";
  const std::size_t bar = englishAndChinese.find(BAR);
  if (isChinese && bar != std::string_view::npos) return Text(englishAndChinese.substr(bar + BAR.size()));
  // Without a bar, find gives npos and the whole text serves both languages.
  return Text(englishAndChinese.substr(0, bar));
}

}  // namespace

Text say(const Session& player, std::string_view englishAndChinese) { return choose(englishAndChinese, readsChinese(player)); }
Text sayInAnswer(std::string_view englishAndChinese) { return choose(englishAndChinese, isAnswerChinese); }
void beginAnswer(const Session& player) { isAnswerChinese = readsChinese(player); }

}  // namespace practice
