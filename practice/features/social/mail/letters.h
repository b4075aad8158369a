#pragma once
#include "practice/server/game_server.h"

namespace practice {

// A letter of the heralds: what a lord has earned while he was not looking. Its title and its text are in
// both languages.
void sendLetter(Session& player, const char* title, const char* text, List<BonusInfoData> rewards);

}  // namespace practice
