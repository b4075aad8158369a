/*
 * Shows the dialog for five draws by sending five prizes directly, without drawing.
 */
#include "game/net/message/shengdianhaoli.h"
#include "realm/features/events/draws.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("GrandCeremonyBonusInfoDialog") {
  player.session().send(ShengdianhaoliGCMessage::GC_SHENG_DIAN_HAO_LI_DRAW_FIVE_RESULT,
                        {.fiveRewards = prizes(5)});
}

}  // namespace realm
