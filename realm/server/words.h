#pragma once
#include "framework/util/string_util.h"
#include "realm/server/game_server.h"

namespace realm {

// Returns a text of the realm in the language with which the player logged in. Placeholders work as in the
// client's texts.
//   say(player, "The First Harvest | 初次收获")
//   say(player, "Win {0} battles. | 赢得{0}场战斗。", 5)
Text say(const Session& player, std::string_view englishAndChinese);
Text inLanguage(std::string_view language, std::string_view englishAndChinese);  // for web pages

template <class First, class... More>
Text say(const Session& player, std::string_view englishAndChinese, const First& first, const More&... more) {
  return framework::StringUtil::substitute(say(player, englishAndChinese), first, more...);
}

// For bilingual texts that are put together in advance: text(language) is called for every language.
//   inAllLanguages([=](auto language) { return inLanguage(language, grade) + inLanguage(language, thing); })
template <class F>
Text inAllLanguages(F text) {
  return text("en_US") + " | " + text("zh_CN") + " | " + text("zh_TW");
}

// Returns the name of another player in the same country. The same number always gives the same name.
Text lordName(const Session& player, i32 n);

// For tables that know no player, such as rewards. The text holds all languages until Session::send() leaves
// each player his own. It may be a part of another text, also in JSON.
Text sayWhenSent(std::string_view englishAndChinese);
Text asSentTo(const Session& player, Text text);

}  // namespace realm
