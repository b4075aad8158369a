/*
 * Builds a ranking of twelve rows around the player's own initiative and pays the reward for the
 * player's fixed place. The kept Ranking holds the phases and the last claim; the rows are
 * computed anew for each panel. A claim changes that state first and then sends the whole panel
 * again, so the client sees the new reward state.
 */
#include "game/model/capital_type.h"
#include "game/net/message/priorarena.h"
#include "realm/server/belongings.h"
#include "realm/server/initiative.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

// The ranking by prior value. It starts at the end of a period, with the player in third place.

namespace realm {
namespace {

using namespace PriorArenaPeriod;
using namespace PriorArenaReward;

constexpr i32 OWN_RANK = 3;

// Phase 0 is the time for claiming and phase 1 the running period. In round 0 claims is 0, so
// nothing is claimed yet; a claim sets it to 1, and in round 1 the test 1 > 1 fails, which opens
// the next reward.
struct Ranking {
  Phases phases{{5 * 3600, 6 * Period::DAY}};  // the time to claim the rewards, then the next period
  Period refresh{1800};
  i32 claims = 0;  // one per round
  bool isRewarding(Session& player) { return phases.now(player) == 0; }
  bool hasClaimed() const { return claims > phases.round; }
};
const Phased<Ranking> rankingOf{"priorArena"};
constexpr const char* RIVALS[] = {"Old Huang | 老黄",   "Lady Zhen | 甄夫人",     "",
                                  "Master Lu | 鲁大师", "Sun the Quick | 孙快手", "Iron Meng | 铁蒙",
                                  "Little Qiao | 小乔", "Lin Hao | 林浩",         "Shen Rui | 沈睿",
                                  "Xu Bo | 徐博",       "Tang Feng | 唐峰",       "Young Ma | 小马"};

// Works for ranks 1 to 3 only: they give 600, 300 and 200 gold with 3, 2 and 1 chests. Rank 4
// would give no chest, and rank 0 would divide by zero.
List<BonusInfoData> rewardOf(i32 rank) {
  return {{CapitalType::GOLD, 600 / rank}, itemBonus(ItemId::CHEST, 4 - rank)};
}

void showRanking(Session& player) {
  const RoleInfoData& own = player.role().info;
  Ranking& ranking = rankingOf(player);
  const bool isRewarding = ranking.isRewarding(player);
  const i32 initiative = initiativeOf(player);
  Of<PriorarenaGCMessage::GC_PRIOR_ARENA_PANEL> panel{.country = own.country,
                                                      .selfOrder = OWN_RANK,
                                                      .rewardCountDown = ranking.phases.left(player),
                                                      .refreshCountDown = ranking.refresh.left(player),
                                                      .status = isRewarding ? REWARDING : RUNNING};
  // The third entry of RIVALS just holds the place of the player, whose own name is used in that
  // row.
  for (i32 rank = 1; const char* rival : RIVALS) {
    const bool isOwn = rank == OWN_RANK;
    // Each place is worth a 25th of the player's initiative. With 1000, the first row shows 1080,
    // the third 1000 and the twelfth 640. The reference stays valid because nothing more is added
    // to orderList in this pass.
    const auto& row = panel.orderList.emplace_back(
        PriorAreanMemberModelData{.order = rank,
                                  .name = isOwn ? own.name : say(player, rival),
                                  .prior = initiative + (OWN_RANK - rank) * initiative / 25});
    if (isOwn) panel.selfPrior = row.prior;
    // The first three rows also appear with their rewards. Only the player's own row can be
    // claimable or claimed, and only in the reward phase.
    if (rank <= 3)
      panel.rewardList.push_back({.order = rank,
                                  .icon = isOwn       ? own.hairImg
                                          : rank == 1 ? 100003
                                                      : 100004,
                                  .name = row.name,
                                  .prior = row.prior,
                                  .rewardState = !isOwn || !isRewarding ? 0
                                                 : ranking.hasClaimed() ? CLAIMED
                                                                        : CLAIMABLE,
                                  .bonuses = rewardOf(rank)});
    ++rank;
  }
  player.send(PriorarenaGCMessage::GC_PRIOR_ARENA_PANEL, panel);
}

}  // namespace

ANSWERS {
  server.helps[149] = {
      "The twelve lords with the highest initiative are ranked. | 先攻值最高的十二位主公上榜。",
      "When a period ends, the first three claim their rewards here. | 每期结束后，前三名可在此领取奖励。"};
  server.on(PriorarenaCGMessage::CG_PRIOR_ARENA_PANEL, showRanking);
  server.on(PriorarenaCGMessage::CG_PRIOR_ARENA_REWARD, [](Session& player) {
    Ranking& ranking = rankingOf(player);
    if (ranking.isRewarding(player) && !ranking.hasClaimed()) {
      // Taken from the round and not counted up, so skipped rounds leave no claims open: after a
      // claim in round 0 and the next in round 5, claims goes from 1 to 6.
      ranking.claims = ranking.phases.round + 1;
      reward(player, rewardOf(OWN_RANK));
    }
    showRanking(player);
  });
}

}  // namespace realm
