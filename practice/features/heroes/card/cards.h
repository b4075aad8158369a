#pragma once
#include "game/net/message/cardhero.h"
#include "practice/server/game_server.h"

namespace practice {

// Gives the next card of the lord's luck and tells the client; announcing the draw is the caller's.
CardHeroGetResultData drawCard(Session& player);
i32& cardTokens(Session& player);
List<KeyValuePairIntData> cardValuesOf(Session& player, Long wearer);
void swapCards(Session& player, Long hero, Long otherHero);

}  // namespace practice
