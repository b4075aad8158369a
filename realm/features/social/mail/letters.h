#pragma once
#include "realm/server/game_server.h"

namespace realm {

// A letter of the heralds: what a lord has earned while he was not looking. Its title and its text are in
// both languages.
void sendLetter(Session& player, const char* title, const char* text, List<BonusInfoData> rewards);

}  // namespace realm
