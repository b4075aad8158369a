/*
 * Reaches two horse dialogs by sending requests with fixed arguments, not by showing windows.
 */
#include "game/net/message/horse.h"
#include "practice/server/visit.h"

namespace practice {

VISIT("HorseUpdateStarDialog") { HorseCGMessage::CG_HORSE_STARUP(1, 0); }
VISIT("HorsePropDialog") { HorseCGMessage::CG_HORSE_SHOW(1, 1); }

}  // namespace practice
