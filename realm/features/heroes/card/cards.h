#pragma once
#include "game/net/message/cardhero.h"
#include "realm/server/game_server.h"

namespace realm {

// Gives the next card of the lord's luck and tells the client; announcing the draw is the caller's.
CardHeroGetResultData drawCard(Session& player);
i32& cardTokens(Session& player);
List<KeyValuePairIntData> cardValuesOf(Session& player, Long wearer);
void swapCards(Session& player, Long hero, Long otherHero);

}  // namespace realm
