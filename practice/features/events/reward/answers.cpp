// Rewards for felled enemies. A lord of this realm has felled 30 today.
#include "game/net/message/engage.h"
#include "practice/features/rewards/common/ladders.h"
#include "practice/server/words.h"

namespace practice {
namespace {

using namespace EngageCGMessage;
using namespace EngageGCMessage;

// Step n of the ladder belongs to hero 20001 + n - 1, which is the id the client sends back with a
// claim.
constexpr i32 FELLED = 30, FIRST_HERO = 20001;
// One threshold for each step, matching the ladder's 8 and the names in FOES; a change to one
// needs the others changed too.
const List<i32> kSteps{10, 20, 40, 80, 120, 160, 200, 300};
constexpr const char* FOES[] = {"Hua Xiong | 华雄",   "Yan Liang | 颜良", "Wen Chou | 文丑", "Ji Ling | 纪灵",
                                "Zhang Liang | 张梁", "Zhang Bao | 张宝", "Guan Hai | 管亥", "Lü Bu | 吕布"};

// The reward, the row in the panel and the notice all take their amount from here, so they agree:
// step 3 is worth 30.
i32 worthOf(i32 step) { return 10 * step; }
// Steps count from 1 and kSteps from 0. With 30 felled, steps 1 and 2 (10 and 20) are reached, and
// step 3 is not, since it needs 40.
const Ladder kills{{"kills", 8,
                    [](Session&, i32 step) { return kSteps[static_cast<std::size_t>(step - 1)] <= FELLED; },
                    [](i32 step) {
                      return List<BonusInfoData>{{2, worthOf(step)}};
                    }}};

void sendPanel(Session& player) {
  player.send(GC_CLEARANCE_PANEL,
              {.leftTime = 8 * HOUR,
               .calibers = kSteps,
               .curCaliber = FELLED,
               .infoes = kills.rows<ClearanceInfoData>(player, [&](i32 step, i32 state, const auto&) {
                 return ClearanceInfoData{static_cast<i8>(state), FIRST_HERO + step - 1,
                                          say(player, FOES[step - 1]), worthOf(step)};
               })});
}

}  // namespace

ANSWERS {
  server.on(CG_CLEARANCE_PANEL, sendPanel);
  server.on(CG_REWARD_CLEARANCE, [](Session& player, i32 headId) {
    const i32 step = headId - FIRST_HERO + 1;
    // The notice goes out only when the claim succeeds; the panel is sent in either case.
    if (kills.claim(player, step)) player.send(GC_ADD_MOUNT_NOTICE, {.amount = worthOf(step)});
    sendPanel(player);
  });
}

}  // namespace practice
