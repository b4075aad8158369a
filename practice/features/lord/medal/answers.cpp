// Medals: earned by the day's deeds, they fill a store of boxes and a ranking.
#include <set>

#include "game/model/capital_type.h"
#include "game/net/message/achievement.h"
#include "practice/features/quests/quest/deeds.h"
#include "practice/server/belongings.h"
#include "practice/server/kept.h"
#include "practice/server/realm.h"
#include "practice/server/words.h"

namespace practice {
namespace {
using namespace AchievementCGMessage;
using namespace AchievementGCMessage;

constexpr i32 MOST_BOXES = 20, READY = 1, TAKEN = 2, UNTIL_REWARD = 6 * 3600;
// Medals needed, then boxes added at that level. The boxes add up: reaching 400 gives 1 + 2 + 3 =
// 6.
const List<AchievementAimLevelData> LEVELS = {{100, 1}, {200, 2}, {400, 3}, {800, 4}, {1500, 5}};

// Keeps only what was claimed. The medals themselves are not stored but worked out from the deeds.
struct Medals {
  i32 opened = 0, rankReward = READY;
  std::set<i32> extrasTaken;
};
Medals& medalsOf(Session& player) { return kept<Medals>(player, "medals"); }
List<BonusInfoData> rankReward() { return {{CapitalType::SILVER, 8000}, {CapitalType::STEEL, 2000}}; }

// The last number is the medals of a path. The fixed parts give 250 before any deed, and one won
// battle makes it 270.
List<AchievementPathData> pathsOf(Session& player) {
  return {{1, 1, 180 + 20 * deedsOf(player, Deed::WinBattle)},
          {2, 1, 70 + 50 * deedsOf(player, Deed::TakeCity)},
          {3, 1, 10 * deedsOf(player, Deed::FightInArena)},
          {4, 0, 0}};
}

i32 earned(Session& player) {
  i32 medals = 0;
  for (const auto& path : pathsOf(player)) medals += path.count;
  return medals;
}

// Boxes waiting are those of the reached levels less those opened, hence the negative start. With
// 250 medals and one opened, -1 + 1 + 2 leaves 2.
Of<GC_ACHIEVEMENT_PANEL_UPDATE> stateOf(Session& player) {
  const Medals& medals = medalsOf(player);
  Of<GC_ACHIEVEMENT_PANEL_UPDATE> state{
      .boxNum = -medals.opened, .rankBonusStat = medals.rankReward, .nextRewardTime = UNTIL_REWARD};
  for (const auto& level : LEVELS)
    if (earned(player) >= level.achievement) state.boxNum += level.box;
  // The extras sit at 200 and 800 medals. The comparison yields 0 or 1, and 1 is also READY, so
  // that constant must stay 1.
  for (i32 threshold : {LEVELS[1].achievement, LEVELS[3].achievement})
    state.extraBoxStat.push_back(
        {threshold, medals.extrasTaken.contains(threshold) ? TAKEN : earned(player) >= threshold});
  return state;
}

void sendPanel(Session& player) {
  const RoleInfoData& own = player.role().info;
  List<AchievementRankData> ranks{{own.roleUUID, own.name, own.level, earned(player)}};
  // The list is evaluated from left to right, so the level uses the count before it drops: the
  // first rival has level 60 + 1260 / 50 = 85 but 1100 medals. The last has 140.
  for (i32 medals = 1260;
       const char* name : {"Mengde | 孟德", "Zhongmou | 仲谋", "Benchu | 本初", "Gongjin | 公瑾",
                           "Fengxian | 奉先", "Boyan | 伯言", "Jingsheng | 景升"})
    ranks.push_back({Long{}, say(player, name), 60 + medals / 50, medals -= 160});
  // The player was added first and the sort is stable, so a tie ranks the player above the rival.
  std::ranges::stable_sort(ranks, std::greater(), &AchievementRankData::achievement);
  // The player's own entry is in the list, so the search finds it. With 250 medals the place is
  // seventh, and achievement2Up is 300 - 250 + 1 = 51. First place sends 0, because no entry
  // stands before it to read.
  const auto place = std::ranges::find(ranks, own.roleUUID, &AchievementRankData::charId);
  const auto state = stateOf(player);
  player.send(GC_ACHIEVEMENT_PANEL,
              {.ranks = ranks,
               .achievement = earned(player),
               .paths = pathsOf(player),
               .levels = LEVELS,
               .boxNum = state.boxNum,
               .extraBoxStat = state.extraBoxStat,
               .todayRank = static_cast<i32>(place - ranks.begin()) + 1,
               .achievement2Up = place == ranks.begin() ? 0 : place[-1].achievement - place->achievement + 1,
               .yestodayRank = 12,
               .rankBonus = rankReward(),
               .rankBonusStat = state.rankBonusStat,
               .boxMaxNum = MOST_BOXES,
               .nextRewardTime = UNTIL_REWARD,
               .todayRankBonus = {{CapitalType::SILVER, 12'000}}});
}

}  // namespace

ANSWERS {
  server.helps[133] = {
      "Battles, cities and duels earn medals; each threshold gives boxes. | "
      "战斗、攻城与竞技可获得勋章，达到档位即得宝箱。",
      "The day's rank is rewarded on the next. | 每日排名奖励于次日领取。"};
  server.on(CG_ACHIEVEMENT_PANEL, sendPanel);
  server.on(CG_ACHIEVEMENT_BOX_RANDOM, [](Session& player) {
    // The count is worked out afresh, so a request with no box waiting gives nothing.
    if (stateOf(player).boxNum > 0) {
      // Must come before the update below, which subtracts the opened boxes.
      ++medalsOf(player).opened;
      give(player, {{CapitalType::STEEL, 500}});
      player.send(GC_ACHIEVEMENT_BOX_STRING, {.tipStr = say(player, "Steel +500 | 镔铁+500")});
    }
    player.send(GC_ACHIEVEMENT_PANEL_UPDATE, stateOf(player));
  });
  server.on(CG_ACHIEVEMENT_RANK_REWARDS, [](Session& player) {
    // Marks the reward as taken and tests the old status in one step, so a repeated request pays
    // nothing.
    if (std::exchange(medalsOf(player).rankReward, TAKEN) == READY) give(player, rankReward());
    player.send(GC_ACHIEVEMENT_PANEL_UPDATE, stateOf(player));
  });
  // No request picks one of them, so the lord gets them all.
  server.on(CG_ACHIEVEMENT_EXTRA_BOX_SHOW, [](Session& player) {
    // One list serves both as the gift and as what the reply shows.
    const List<AchievementExtraBoxData> boxes = {
        {1, say(player, "Box of silver | 银币宝箱"), 2, {{CapitalType::SILVER, 5000}}},
        {2,
         say(player, "Box of supplies | 军资宝箱"),
         3,
         {{CapitalType::FOOD, 5000}, {CapitalType::WOOD, 5000}}},
        {3, say(player, "Box of steel | 镔铁宝箱"), 4, {{CapitalType::STEEL, 3000}}}};
    // Runs over a snapshot of the state, so marking an extra as taken inside the loop does not
    // disturb it.
    for (const auto& extra : stateOf(player).extraBoxStat) {
      if (extra.status != READY) continue;
      medalsOf(player).extrasTaken.insert(extra.achievement);
      // The boxes are given once for each ready threshold: at 800 medals with neither taken, the
      // lord gets the set twice.
      for (const auto& box : boxes) give(player, box.bonusInfos);
    }
    player.send(GC_ACHIEVEMENT_PANEL_UPDATE, stateOf(player));
    player.send(GC_ACHIEVEMENT_EXTRA_BOX_SHOW, {.boxes = boxes});
  });
}

}  // namespace practice
