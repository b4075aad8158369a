#pragma once
#include "realm/server/game_server.h"

namespace realm {

// Sends a system message with rewards, for something that happened while the player was not watching. Title
// and text contain both languages.
void sendLetter(Session& player, const char* title, const char* text, List<BonusInfoData> rewards);

}  // namespace realm
