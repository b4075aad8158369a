/*
 * Receives the LvllimitsaleGCMessage family without attaching handlers to its messages.
 */
#include "game/net/message/lvllimitsale.h"

namespace game {

RECEIVE(LvllimitsaleGCMessage);

}  // namespace game
