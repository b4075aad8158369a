/*
 * Shows the wagon activity in each of its later phases. The first view uses a client request,
 * while showPhase sends the same panel for the others with another state.
 */
#include "game/net/message/intention.h"
#include "game/net/message/intention_challenges.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/server/game_server.h"
#include "tests/tour/visit.h"

namespace realm {
namespace {

using namespace game;

// The exploit equals its goal, so the goal is reached in every phase shown. 6e9 doesn't fit into
// 32 bits, which is why both values are made as Long.
void showPhase(Visitor& player, i32 phase) {
  List<MuNiuPrizeInfoData> wagons;
  // Places 0 and 1 are opened and place 2 stays closed, so both looks are seen in one view. The
  // multiples are 0, 2 and 4, and the prizes come from plainPrize(1) to plainPrize(3).
  for (i32 place = 0; place < 3; ++place)
    wagons.push_back({.muNiuPosition = place,
                      .openState = place == 2 ? MuNiuOpenState::CLOSED : MuNiuOpenState::OPENED,
                      .bonus = {plainPrize(place + 1)},
                      .multiple = 2 * place});
  player.session().send(IntentionGCMessage::GC_MUNIU_PANEL,
                        {.intentionId = 1,
                         .curDay = 2,
                         .allDays = 5,
                         .curExploit = Long::fromNumber(6e9),
                         .exploitGoal = Long::fromNumber(6e9),
                         .curRound = 1,
                         .allRounds = 3,
                         .intentionState = phase,
                         .prizeStateLeftTime = DAY,
                         .muNiuInfos = wagons,
                         .freeOrGoldBonus = {richPrize(1), plainPrize(2), richPrize(3)},
                         .freeTimes = 1,
                         .needGold = 20});
}

}  // namespace

VISIT("MuniuWindow") { IntentionCGMessage::CG_INTENTIONB_IN(20032, 1); }
VISIT("MuniuWindow.wagons") { showPhase(player, MuNiuState::OPENING); }
VISIT("MuniuWindow.freeReward") { showPhase(player, MuNiuState::FREE_REWARD); }
VISIT("MuniuWindow.reward") { showPhase(player, MuNiuState::PAID_REWARD); }
VISIT("MuniuWindow.roundsOver") { showPhase(player, MuNiuState::ROUNDS_OVER); }
VISIT("MuniuWindow.over") { showPhase(player, MuNiuState::OVER); }

}  // namespace realm
