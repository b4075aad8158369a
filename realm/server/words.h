#pragma once
#include "framework/util/string_util.h"
#include "realm/server/game_server.h"

namespace realm {

// The realm's own words, written like the client's texts, in the language with which the player logged in.
//   say(player, "The First Harvest | 初次收获")
//   say(player, "Win {0} battles. | 赢得{0}场战斗。", 5)
Text say(const Session& player, std::string_view englishAndChinese);
Text inLanguage(std::string_view language, std::string_view englishAndChinese);  // for web pages

template <class First, class... More>
Text say(const Session& player, std::string_view englishAndChinese, const First& first, const More&... more) {
  return framework::StringUtil::substitute(say(player, englishAndChinese), first, more...);
}

// The other lords of his country; any number names one, always the same.
Text lordName(const Session& player, i32 n);

// For what is made without a player at hand, such as an item: in the language of whoever is being answered.
Text sayInAnswer(std::string_view englishAndChinese);
void beginAnswer(const Session& player);

}  // namespace realm
