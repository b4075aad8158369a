/*
 * Registers the soul contract replies without adding any handling here.
 */
#include "game/net/message/soulcontracts.h"

namespace game {

RECEIVE(SoulcontractsGCMessage);

}  // namespace game
