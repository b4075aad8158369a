/*
 * Declares the receiver for ContinuousbonusGCMessage and attaches no handler to it here.
 */
#include "game/net/message/continuousbonus.h"

namespace game {

RECEIVE(ContinuousbonusGCMessage);

}  // namespace game
