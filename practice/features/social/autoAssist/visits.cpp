/*
 * One visit opens the settings plainly, another confirms a purchase of the assistant, and the last
 * has the server's session send an offline report that nobody asked for.
 */
#include "game/net/message/autoassist.h"
#include "game/net/message/autooffline.h"
#include "game/net/message/common.h"
#include "practice/server/game_server.h"
#include "practice/server/visit.h"

namespace practice {
using namespace game;

VISIT("AutoAssistSetWindow") { player.open(); }
VISIT("AutoAssistSetWindow.hired") {
  // The gold is added before the purchase is confirmed, so the role has something to pay with.
  player.session().add(RoleProperties::ROLEBASE_GOLDOFGIFT, 30);
  CommonCGMessage::CG_CONFIRM_CONSUME(ConsumeType::AUTO_ASSIST, {1});
}
VISIT("OfflineFinishWindow") {
  player.session().send(AutoofflineGCMessage::GC_AUTO_OFFLINE_REPORT, {.time = 3661, .kill = "12400", .exp = "800", .costFood = "5000", .food = "120000", .costSpecialToken = 1, .specialToken = 4});
}

}  // namespace practice
