#pragma once
#include "game/net/message/quest.h"
#include "realm/server/game_server.h"

// A newcomer begins at level 1 and is led through a few lessons, each a quest. That is everybody whom
// `realm --newcomers` meets, else who makes his lord on one server of the list.
namespace realm {

// All servers share one port: which one a player comes to shows only in the address that he asked for last.
void noteServerAskedFor(std::string_view path);
const Text& serverAskedFor();
bool comesToNewcomersServer();
void beginAsNewcomer(Role& role);

std::optional<QuestInfoData> lessonOf(Session& player);  // none when there is nothing left to learn
bool rewardLesson(Session& player, i32 questID);         // false for any other quest

}  // namespace realm
