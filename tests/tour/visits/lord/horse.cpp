/*
 * Visits two horse dialogs by sending the client requests behind them.
 */
#include "game/net/message/horse.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("HorseUpdateStarDialog") { HorseCGMessage::CG_HORSE_STARUP(1, 0); }
VISIT("HorsePropDialog") { HorseCGMessage::CG_HORSE_SHOW(1, 1); }

}  // namespace realm
