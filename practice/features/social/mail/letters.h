#pragma once
#include "practice/server/game_server.h"

namespace practice {

// What a feature pays out by mail. The texts are in the language of the player.
void sendLetter(Session& player, const Text& title, const Text& body, List<BonusInfoData> attachments);

}  // namespace practice
