/*
 * Leads the player from an offered grace through a blessed period into the next kill goal. The
 * current phase decides the numbers on the panel, and both requests end by sending that panel.
 */
#include "game/net/message/oblige.h"
#include "realm/features/country/country/duties.h"

namespace realm {
namespace {

using namespace ApplicationCMD;
enum GracePhase { OFFERED, BLESSED, NEW_GOAL };
constexpr i32 GOAL = 3'000'000, GOAL_TIME = 600, USES = 50'000;

struct Grace {
  Phases phases{{86'400, 300, GOAL_TIME}};
};
const Phased<Grace> graceOf{"grace"};

void showGrace(Session& player) {
  Phases& phases = graceOf(player).phases;
  const i32 phase = phases.now(player), left = phase == OFFERED ? 0 : phases.left(player);
  // The count is derived from the time left, not from real kills. With 600 left it is 3,000,000 -
  // 4285 * 600 = 429,000, and it reaches the full goal at 0.
  const i32 kills = phase == NEW_GOAL ? GOAL - GOAL / (GOAL_TIME + 100) * left : GOAL;
  player.send(GC_OBLIGE_PANEL, {.stage = phase == NEW_GOAL ? 2 : 1,
                                .countDown = left,
                                .killGoalNum = Long::of(GOAL),
                                .killFinishedNum = Long::fromNumber(kills),
                                .buffNumCount = Long::of(phase == OFFERED ? 0 : USES),
                                .buffUsedCount = Long::of(phase == NEW_GOAL ? USES / 2 : 0),
                                .isObliged = phase != OFFERED});
}

}  // namespace

ANSWERS {
  server.helps[88] = {
      "Once the kingdom has met its goal of kills, everybody can claim grace. | "
      "全国杀敌达到目标后，即可施恩天下。"};
  server.on(ObligeCGMessage::CG_OBLIGE_PANEL, showGrace);
  server.on(ObligeCGMessage::CG_REQUEST_OBLIGE, [](Session& player) {
    // A claim outside OFFERED changes nothing, so a repeated request cannot restart the blessing.
    if (graceOf(player).phases.now(player) == OFFERED) graceOf(player).phases.enter(player, BLESSED);
    showGrace(player);
  });
}

}  // namespace realm
