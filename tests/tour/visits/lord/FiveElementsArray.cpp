/*
 * Visits the five elements arrays: the main window, its stages, and the windows for a challenge, a
 * sweep and a reward.
 */
#include "game/model/battle_model_locator.h"
#include "game/model/capital_type.h"
#include "game/net/message/fiveelementsbattle.h"
#include "realm/server/game_server.h"
#include "realm/server/words.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace FiveelementsbattleCGMessage;

VISIT("FiveElementsArrayWindow") {
  // Set on the shared locator before the window opens, so that it opens with the flag in place.
  BattleModelLocator::instance().isWuxingMain = true;
  player.open();
}
VISIT("FiveElementsArrayWindow.stages") {
  player.open("FiveElementsArrayWindow");
  player.tap("array_mu");
}
VISIT("ElementChallengeWindow") { CG_FEB_BATTLE_INFO(213, 0); }
// The same request as above; the stage, 211 in place of 213, leads to the sweep window.
VISIT("ElementSweepWindow") { CG_FEB_BATTLE_INFO(211, 0); }
VISIT("ElementArrayReward") {
  player.session().send(FiveelementsbattleGCMessage::GC_FEB_REWARD_PANEL,
                        {.rewardType = 2,
                         .desc = say(player.session(), "Array of Wood 1 | 木之阵 1"),
                         .extraReward = 1,
                         .bonuses = {{CapitalType::SILVER, 500}}});
}

}  // namespace realm
