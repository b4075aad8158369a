/*
 * Sends the result of a draw of five directly, with prizes from the shared helper and no draw
 * request.
 */
#include "game/net/message/shengdianhaoli.h"
#include "practice/features/events/draws.h"
#include "practice/server/visit.h"

namespace practice {

VISIT("GrandCeremonyBonusInfoDialog") {
  player.session().send(ShengdianhaoliGCMessage::GC_SHENG_DIAN_HAO_LI_DRAW_FIVE_RESULT,
                        {.fiveRewards = prizes(5)});
}

}  // namespace practice
