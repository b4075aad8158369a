// Rewards for the enemies killed. The number is calculated from the player's victories.
#include "game/constant/game_func_type.h"
#include "game/constant/window_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/engage.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/features/rewards/common/refusal.h"
#include "realm/server/heroes.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace EngageCGMessage;
using namespace EngageGCMessage;

// Foes needed for steps 1 to 8. FOES runs parallel to this list, and the ladder's count and the
// head lookup rely on the same eight positions, so change them together.
const List<i32> STEPS{10, 20, 40, 80, 120, 160, 200, 300};
// heroIDs from the roster.
constexpr i32 FOES[] = {Roster::LIAO_HUA,  Roster::ZHANG_JIAO, Roster::MENG_HUO, Roster::YUAN_SHAO,
                        Roster::DONG_ZHUO, Roster::XIAHOU_DUN, Roster::DIAN_WEI, Roster::LU_BU};

// Depends on the position of the step, not on its number of foes: step 3 needs 40 foes and pays
// 30.
i32 worthOf(i32 step) { return 10 * step; }

struct Bounty {
  Period round{8 * HOUR};
  i32 formerVictories = 0;
};
Bounty& bountyOf(Session& player) {
  Bounty& bounty = kept<Bounty>(player, "killBounty");
  // A new round takes the current victories as its baseline and forgets the claims on the eight
  // steps. With just one of the two, old claims would block the new round or old victories would
  // fill it.
  if (bounty.round.isNew(player)) {
    bounty.formerVictories = deedsOf(player, Deed::WinBattle);
    forgetClaims(player, "kills", 1, static_cast<i32>(STEPS.size()));
  }
  return bounty;
}
// A victory since the baseline counts as ten foes: 4 victories make 40, which reaches steps 1 to
// 3.
i32 felledBy(Session& player) {
  return 10 * (deedsOf(player, Deed::WinBattle) - bountyOf(player).formerVictories);
}
const Ladder kills{{"kills", 8, [](Session& player, i32 step) { return STEPS[step - 1] <= felledBy(player); },
                    [](i32 step) {
                      return List<BonusInfoData>{{CapitalType::ALL_GOLD, worthOf(step)}};
                    },
                    "War Prizes | 杀敌奖励", WindowType::WINDOW_REWARD}};

void sendPanel(Session& player) {
  player.send(GC_CLEARANCE_PANEL,
              {.leftTime = bountyOf(player).round.left(player),
               .calibers = STEPS,
               .curCaliber = felledBy(player),
               .infoes = kills.rows<ClearanceInfoData>(player, [&](i32 step, i32 state, const auto&) {
                 return ClearanceInfoData{.state = static_cast<i8>(state),
                                          .headId = FOES[step - 1],
                                          .name = say(player, findFigure(FOES[step - 1])->name),
                                          .count = worthOf(step)};
               })});
}

}  // namespace

ANSWERS {
  watch(server, GameFuncType::OPEN_NEW_HAND, bountyOf);
  server.on(CG_CLEARANCE_PANEL, sendPanel);
  server.on(CG_REWARD_CLEARANCE, [](Session& player, i32 headId) {
    // The client names a head, not a step. The position in FOES plus one is the step, so the first
    // head gives 1 and the last gives 8.
    const auto step = static_cast<i32>(std::ranges::find(FOES, headId) - std::begin(FOES)) + 1;
    if (!kills.claim(player, step)) refuseClaim(player);
    sendPanel(player);
  });
}

}  // namespace realm
