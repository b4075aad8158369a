#pragma once
#include "game/net/message/cardhero.h"
#include "realm/server/game_server.h"

namespace realm {

// Draws a random card and sends it to the client. The caller announces the result.
CardHeroGetResultData drawCard(Session& player);
i32& cardTokens(Session& player);
List<KeyValuePairIntData> cardValuesOf(Session& player, Long wearer);
void swapCards(Session& player, Long hero, Long otherHero);

}  // namespace realm
