// The cross-server ranking by initiative. Likes are counted at once.
#include <set>

#include "engine/codec/json.h"
#include "game/model/capital_type.h"
#include "game/net/message/priororder.h"
#include "realm/features/campaigns/arena/rivals.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/initiative.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace PriororderCGMessage;
using namespace PriororderGCMessage;

// Shows a ranking of 30 lords built around the player, who always stands at place 17, along with
// rewards for reaching certain levels of initiative and likes for the first five. No ranking is
// stored: each row is computed from its place and the player's own initiative, so a rise of the
// player lifts the others too. Only the likes and the claimed goals are kept, in Hall. The
// handlers for likes and goals change Hall and then send the matching screen again, with a sign
// that tells whether a reward waits.
constexpr i32 LORDS = 30, ON_PODIUM = 5, OWN_RANK = 17, LIKES_A_DAY = 3, GOALS = 6;
// One portrait for each place on the podium, so this list must be at least ON_PODIUM long.
constexpr i32 PORTRAITS[] = {Roster::LU_BU, Roster::GUAN_YU, Roster::DIAOCHAN, Roster::ZHOU_YU,
                             Roster::MA_CHAO};

struct Hall {
  i32 likesLeft = LIKES_A_DAY;
  std::map<i32, i32> likes;  // the player's likes, by place
  std::set<i32> claimed;
};
Hall& hallOf(Session& player) { return kept<Hall>(player, "priorOrder"); }

i32 priorAt(Session& player, i32 rank) {
  const i32 own = initiativeOf(player);
  // The step between places is a fiftieth of the player's initiative, and the 1 added keeps places
  // apart when the division gives 0. With 1000 the step is 21: place 1 has 1336, place 17 exactly
  // 1000 and place 30 has 727.
  return own + (OWN_RANK - rank) * (own / 50 + 1);
}
// These ids are matched again when a client asks for a line-up or sends a like, so the same place
// must always give the same id.
Text idAt(i32 rank) { return std::to_string(920'000 + rank); }

RankInfoData lordAt(Session& player, i32 rank) {
  if (rank == OWN_RANK) {
    const RoleInfoData& lord = player.role().info;
    return {.rank = static_cast<i16>(rank),
            .headIcon = lord.hairImg,
            .country = lord.country,
            .charId = lord.roleUUID.toString(),
            .playerName = lord.name,
            .level = static_cast<i16>(lord.level),
            .priorValue = priorAt(player, rank)};
  }
  // A rival is made from the place alone, so the line-up request can build the same one again from
  // the rank.
  const Rival rival{rank};
  return {.rank = static_cast<i16>(rank),
          .headIcon = rival.portrait(),
          .country = rival.country(),
          .charId = idAt(rank),
          .playerName = rival.name(player),
          .level = rival.level(),
          .priorValue = priorAt(player, rank)};
}

constexpr i32 NEEDED[GOALS] = {2'500, 10'000, 30'000, 60'000, 120'000, 240'000};
// Goals are counted from 1, and the caller must keep them within 1 and GOALS because the table is
// indexed without a check.
bool isReached(Session& player, i32 goal) { return initiativeOf(player) >= NEEDED[goal - 1]; }
Text signOf(Session& player) {
  // One goal that is reached but not claimed is enough to set the sign.
  bool waits = false;
  for (i32 goal = 1; goal <= GOALS; ++goal)
    waits |= isReached(player, goal) && !hallOf(player).claimed.contains(goal);
  return writeJson(Value::table({{"priorsign", waits}}));
}

void sendPodium(Session& player) {
  Hall& hall = hallOf(player);
  List<FivePlayerPriorInfoData> podium;
  for (i32 rank = 1; rank <= ON_PODIUM; ++rank) {
    const RankInfoData lord = lordAt(player, rank);
    // The likes shown are a fixed base, 300, 150, 100, 75 and 60 from first to fifth, plus those
    // this player gave.
    podium.push_back({.charId = lord.charId,
                      .rank = rank,
                      .name = lord.playerName,
                      .achievement = 40 - rank,
                      .historyPrior = lord.priorValue,
                      .image = PORTRAITS[rank - 1],
                      .likeNum = 300 / rank + hall.likes[rank]});
  }
  player.send(GC_PRIOR_ORDER,
              {.leftLikeNum = hall.likesLeft, .fivePlayerPriorInfo = podium, .extraInfo = signOf(player)});
}

// Used both for the list of goals and for the payment, so what is shown is what is paid. Goal 3
// brings 15000 silver, 15 coupons and 3 stones.
List<BonusInfoData> rewardOf(i32 goal) {
  return {{CapitalType::SILVER, 5000 * goal},
          {CapitalType::COUPON, 5 * goal},
          itemBonus(ItemId::REFINING_STONE, goal)};
}

void sendGoals(Session& player) {
  List<AchievementData> goals;
  // Claimed is tested before reached, so a claimed goal stays claimed even if the player's
  // initiative falls below it later.
  for (i32 goal = 1; goal <= GOALS; ++goal)
    goals.push_back({.achievementId = goal,
                     .bonusTarget = say(player, "Initiative {0} | 先攻值达到{0}", NEEDED[goal - 1]),
                     .bonuses = rewardOf(goal),
                     .state = static_cast<i16>(hallOf(player).claimed.contains(goal) ? RewardState::CLAIMED
                                               : isReached(player, goal)             ? RewardState::CLAIMABLE
                                                                                     : 0)});
  player.send(GC_PRIOR_ACHIEVEMENT, {.achievements = goals, .extraInfo = signOf(player)});
}

}  // namespace

ANSWERS {
  server.on(CG_PRIOR_ORDER, sendPodium);
  server.on(CG_PRIOR_ALL_RANK, [](Session& player) {
    List<RankInfoData> ranks;
    for (i32 rank = 1; rank <= LORDS; ++rank) ranks.push_back(lordAt(player, rank));
    player.send(GC_PRIOR_ALL_RANK, {.curPlayer = lordAt(player, OWN_RANK), .ranks = ranks});
  });
  server.on(CG_PRIOR_HERO_INFO, [](Session& player, const Text& charId) {
    // The list stays empty for an id that is neither the player's nor in the ranking, and the
    // answer is still sent.
    List<BattleRoleInfoData> heroes;
    if (charId == player.role().info.roleUUID.toString())
      for (const Hero* hero : fightingHeroes(player.role()))
        heroes.push_back(roleOf(fighterOf(player, *hero, {}, 0)));
    else
      for (i32 rank = 1; rank <= LORDS; ++rank)
        if (charId == idAt(rank))
          for (const Fighter& fighter : anyTroop(player, 5, Rival{rank}.level(), {}, Rival{rank}.country()))
            heroes.push_back(roleOf(fighter));
    player.send(GC_PRIOR_HERO_INFO, {.heros = heroes});
  });
  server.on(CG_PRIOR_ACHIEVEMENT, sendGoals);
  server.on(CG_PRIOR_GET_ACHIEVEMENT, [](Session& player, i32 goal) {
    // The order of the tests matters. The range protects the table in isReached, and insert comes
    // last because it records the claim: its result is false for a goal claimed before, so nothing
    // is paid twice.
    if (goal >= 1 && goal <= GOALS && isReached(player, goal) && hallOf(player).claimed.insert(goal).second)
      reward(player, rewardOf(goal));
    sendGoals(player);
  });
  server.on(CG_PRIOR_LIKE, [](Session& player, const Text& charId) {
    Hall& hall = hallOf(player);
    if (hall.likesLeft < 1)
      return tell(player, "You cannot praise anyone else today. | 今日点赞次数已用完。");
    // A like is spent only when the id belongs to the podium. Several likes may go to the same
    // lord.
    for (i32 rank = 1; rank <= ON_PODIUM; ++rank)
      if (charId == idAt(rank)) --hall.likesLeft, ++hall.likes[rank];
    sendPodium(player);
  });
  server.helps[99] = {
      "Whoever has more initiative strikes first in battle. Heroes, gear and titles add to it. | "
      "战斗中先攻值高的一方先出手，武将、装备与称号均可提升先攻值。",
      "The five lords with the highest initiative stand here. | 先攻值最高的五位主公登上名人堂。",
      "Praise them, or study their line-ups. | 可为其点赞或查看阵容。"};
}

}  // namespace realm
