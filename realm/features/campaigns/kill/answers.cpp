// The ranking by enemies killed. The player's kills are calculated from the battles won.
#include "game/net/message/rank.h"
#include "realm/features/campaigns/arena/rivals.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/tasks.h"

namespace realm {
namespace {

using namespace RankCGMessage;
using namespace RankGCMessage;

// Places the player among sixteen rivals by kills and hands out chests for kill steps and a reward
// for the last round's rank. Neither the rivals' kills nor the player's total are stored: the
// first follow from a formula, the second from a kept base and the battles won. Opening a chest
// only raises a count, and the chests still closed are worked out from it each time.
constexpr i32 SECONDS_TO_CLAIM = 5400, MOST_CHESTS = 5;
constexpr char KIND[] = "killRank";
// The kills are totals, not additions. closedChests counts one chest for each step reached and
// does not read the chests field, so the two must agree.
const List<KillChestInfoData> STEPS{{.kills = 1000, .chests = 1},
                                    {.kills = 5000, .chests = 1},
                                    {.kills = 10000, .chests = 1},
                                    {.kills = 20000, .chests = 1},
                                    {.kills = 50000, .chests = 1}};
const List<BonusInfoData> REWARD{{CapitalType::GOLD, 40}, {CapitalType::SILVER, 60000}};

// A lastRank of 0 means that the player was not ranked: there is no reward to show or to claim.
struct Slayer {
  i32 openedChests = 0, formerKills = 0;
  i16 lastRank = 0;
};
// 12400 kills reach the first three steps and one chest is open, so two are waiting before any
// battle is won.
constexpr Slayer BEGUN{.openedChests = 1, .formerKills = 12'400, .lastRank = 9};
Slayer& slayerOf(Session& player) { return keptFrom(player, "killRank", BEGUN); }

i32 killsOf(Session& player) {
  // Three battles won make 12400 + 8400 = 20800 kills, enough for the fourth step.
  return slayerOf(player).formerKills + 2800 * deedsOf(player, Deed::WinBattle);
}

i32 closedChests(Session& player) {
  const auto earned = std::ranges::count_if(
      STEPS, [&](const KillChestInfoData& step) { return killsOf(player) >= step.kills; });
  return static_cast<i32>(earned) - slayerOf(player).openedChests;
}

void sendRanking(Session& player) {
  const RoleInfoData& lord = player.role().info;
  const i32 own = killsOf(player);
  const i16 lastRank = slayerOf(player).lastRank;
  // Falls from 52000 for rival 0 to 5500 for rival 15, so the rivals come in order without
  // sorting.
  auto killsAt = [](i32 rival) { return 52000 - 3100 * rival; };
  List<KillRankData> ranks;
  constexpr i32 RIVALS = 16;
  i32 higher = 0;
  for (i32 rival = 0; rival < RIVALS; ++rival) {
    // The list is as long as the rival's number only until the lord is in it, so he is added once,
    // before the first rival he has overtaken. With 12400 kills that is rival 13 with 11700;
    // higher stays at the 14800 of rival 12. Equal kills count as overtaken.
    if (const bool isOvertaken = killsAt(rival) <= own; isOvertaken && std::ssize(ranks) == rival)
      ranks.push_back({.level = static_cast<i16>(lord.level), .playerName = lord.name});
    else if (!isOvertaken)
      higher = killsAt(rival);
    ranks.push_back({.level = Rival{rival}.level(), .playerName = Rival{rival}.name(player)});
  }
  // The lord must be in the list from here on, as his row is looked up below without a check.
  if (std::ssize(ranks) == RIVALS)  // a new lord has not overtaken anybody yet
    ranks.push_back({.level = static_cast<i16>(lord.level), .playerName = lord.name});
  for (i16 rank = 0; KillRankData & row : ranks) row.rank = ++rank;
  // The time to claim counts down from 5400 to 1 and starts again. A higher of 0 means that the
  // lord is first and needs no more kills.
  player.send(
      GC_KILL_RANK,
      {.ranks = ranks,
       .todayKills = own,
       .leftReceiveBonusTime = SECONDS_TO_CLAIM - static_cast<i32>(timeOf(player) / 1000 % SECONDS_TO_CLAIM),
       .currentRoundBonues = REWARD,
       .currentRoundRank = std::ranges::find(ranks, lord.name, &KillRankData::playerName)->rank,
       .rankupNeedKills = higher ? higher - own + 1 : 0,
       .lastRoundBonues = lastRank > 0 ? REWARD : List<BonusInfoData>(),
       .lastRoundRank = lastRank,
       .lastRoundBonusReceived = isClaimed(player, KIND, 1),
       .killStep = STEPS,
       .chestCount = closedChests(player),
       .maxChestCount = MOST_CHESTS});
}

}  // namespace

ANSWERS {
  server.on(CG_REQUEST_KILL_RANK, sendRanking);
  server.on(CG_RECEIVE_KILL_CHEST_BONUS, [](Session& player) {
    if (closedChests(player) == 0) return;
    // The count is raised first, so the second chest gives 8000 silver and the fifth 20000, and
    // leftCount below no longer includes this one.
    const i32 silver = 4000 * ++slayerOf(player).openedChests;
    give(player, {{CapitalType::SILVER, silver}});
    player.send(GC_RECEIVE_KILL_CHEST_BONUS_SUCCESS,
                {.bonusType = CapitalType::SILVER, .bonusNumber = silver, .leftCount = closedChests(player)});
  });
  server.on(CG_RECEIVE_KILL_RANK_BONUS, [](Session& player) {
    if (slayerOf(player).lastRank == 0) return;
    // The same kind and number are asked about in sendRanking, which is how the panel learns of
    // the claim.
    claimOnce(player, KIND, 1, REWARD);
    player.send(GC_RECEIVE_KILL_RANK_BONUS_SUCCESS, {});
  });
}

}  // namespace realm
