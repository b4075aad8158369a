/*
 * Visits one event window in two states: as it opens, and at the end of the event, which a panel
 * message from the session brings about.
 */
#include "game/net/message/putiantongqing.h"
#include "game/model/capital_type.h"
#include "realm/server/game_server.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("PuTianTongQingWindow") { player.open(); }
VISIT("PuTianTongQingWindow.over") {
  player.open();
  player.wait(500);
  // Goes out after the open and the wait, so that these values come last: no time left, a schedule
  // of 100 and a score of 40.
  player.session().send(game::PutiantongqingGCMessage::GC_PTTQ_PANEL,
                        {.leftTime = 0,
                         .rewardleftTime = 7200,
                         .shopOpen = 1,
                         .currSchedule = 100,
                         .selectedBonus = {{CapitalType::GOLD, 100}},
                         .scheduleInfos = List<game::PTTQScheduleInfoMsgData>(3),
                         .scheduleRewardInfos = List<game::PTTQScheduleRewardInfoMsgData>(5),
                         .percent = 100,
                         .score = 40});
}

}  // namespace realm
