/*
 * Receives the FightsoulmysteryGCMessage family without attaching handlers to its messages.
 */
#include "game/net/message/fightsoulmystery.h"

namespace game {

RECEIVE(FightsoulmysteryGCMessage);

}  // namespace game
