// Medals. The player earns them with daily actions. They give boxes and determine a ranking.
#include <set>

#include "game/model/capital_type.h"
#include "game/net/message/achievement.h"
#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace AchievementCGMessage;
using namespace AchievementGCMessage;

// Counts a player's medals for the day, turns milestones into boxes and ranks the player among
// seven simulated rivals. The total is not increased step by step: medalsOf recomputes it from the
// day's deeds on every call, starts a new day when needed and credits the boxes of newly reached
// levels. The handlers therefore read the state through medalsOf or stateOf, pay out, and send the
// updated state. Rivals gain medals evenly over the day, so the ranking shifts with time as well.
constexpr i32 MOST_BOXES = 20;
// Must stay in ascending order, because medalsOf goes through it with a running index. The entries
// for 200 and 800 also serve as thresholds of the extra chests.
const List<AchievementAimLevelData> LEVELS = {{.achievement = 100, .box = 1},
                                              {.achievement = 200, .box = 2},
                                              {.achievement = 400, .box = 3},
                                              {.achievement = 800, .box = 4},
                                              {.achievement = 1500, .box = 5}};

struct Rival {
  const char* name = nullptr;
  i32 medals;  // at the end of a day
  // Grows in proportion to the time, rounded down: 1100 medals at the end of the day are 550 at
  // noon. Multiplying first matters, since dividing the seconds first would give 0 until the day
  // is over.
  i32 medalsAfter(i32 seconds) const { return medals * seconds / Period::DAY; }
};
// Must stay in descending order: sendPanel uses the player's rank as a position in this list.
constexpr Rival RIVALS[] = {{"Mengde | 孟德", 1100},  {"Zhongmou | 仲谋", 940}, {"Benchu | 本初", 780},
                            {"Gongjin | 公瑾", 620},  {"Fengxian | 奉先", 460}, {"Boyan | 伯言", 300},
                            {"Jingsheng | 景升", 140}};

struct Medals {
  i32 day = 0, earned = 0, boxes = 0;  // boxes: not opened yet
  std::size_t reached = 0;             // number of levels reached
  // These defaults also apply after each change of day, except for the rank, which is then
  // computed. So a new day makes the rank reward claimable again.
  i32 rankYesterday = 12, rankReward = RewardState::CLAIMABLE;
  std::set<i32> extrasTaken;

  // A tie goes to the rival, so the player must have at least one medal more to pass. With 700 at
  // the end of the day three rivals are ahead, which gives rank 4. Without an argument it uses the
  // final standings.
  i32 rank(i32 seconds = Period::DAY) const {
    return 1 + static_cast<i32>(std::ranges::count_if(
                   RIVALS, [&](auto& lord) { return lord.medalsAfter(seconds) >= earned; }));
  }
};

List<BonusInfoData> rewardOf(i32 rank) {
  // Rank 1 earns 19,000 silver, rank 8 earns 12,000, and the initial rank of 12 earns 8,000.
  return {{CapitalType::SILVER, 1000 * (20 - rank)}, {CapitalType::STEEL, 2000}};
}

// Returns the seconds of this day in which the rivals have earned medals. The first day counts as a whole one,
// because some progress is already given to the player, too.
i32 secondsOfToday(Session& player) {
  return today(player) == 0 ? Period::DAY : Period::DAY - secondsUntil(player, today(player) + 1);
}

// On the first day some progress is already given.
List<AchievementPathData> pathsOf(Session& player) {
  // Used as 0 or 1 in the products below. The first day thus starts with 180 + 70 = 250 medals,
  // enough for two levels and 1 + 2 = 3 boxes.
  const bool isFirstDay = today(player) == 0;
  return {{.icon = 1, .opened = 1, .count = 180 * isFirstDay + 20 * deedsToday(player, Deed::WinBattle)},
          {.icon = 2, .opened = 1, .count = 70 * isFirstDay + 50 * deedsToday(player, Deed::TakeCity)},
          {.icon = 3, .opened = 1, .count = 10 * deedsToday(player, Deed::FightInArena)},
          {.icon = 4, .opened = 0, .count = 0}};
}

Medals& medalsOf(Session& player) {
  Medals& medals = kept<Medals>(player, "medals");
  // The right side is built before the assignment, so boxes and rank() still come from the old
  // day. Members not named return to their defaults, which clears the levels reached and the
  // chests taken.
  if (const i32 day = today(player); medals.day != day)
    medals = {.day = day, .boxes = medals.boxes, .rankYesterday = medals.rank()};
  // Counted anew each time, so calling this often does not add medals twice.
  medals.earned = 0;
  for (const auto& path : pathsOf(player)) medals.earned += path.count;
  // The index reached is kept for the day, so each level gives its boxes once, even when several
  // are passed together. Boxes beyond 20 are lost: 18 + 5 becomes 20.
  while (medals.reached < LEVELS.size() && medals.earned >= LEVELS[medals.reached].achievement)
    medals.boxes = std::min(medals.boxes + LEVELS[medals.reached++].box, MOST_BOXES);
  return medals;
}

Of<GC_ACHIEVEMENT_PANEL_UPDATE> stateOf(Session& player) {
  const Medals& medals = medalsOf(player);
  Of<GC_ACHIEVEMENT_PANEL_UPDATE> state{.boxNum = medals.boxes,
                                        .rankBonusStat = medals.rankReward,
                                        .nextRewardTime = secondsUntil(player, medals.day + 1)};
  // For a chest not yet taken, the comparison itself becomes the status, 1 or 0, so this depends
  // on the numbers behind RewardState.
  for (i32 threshold : {LEVELS[1].achievement, LEVELS[3].achievement})
    state.extraBoxStat.push_back({threshold, medals.extrasTaken.contains(threshold)
                                                 ? RewardState::CLAIMED
                                                 : medals.earned >= threshold});
  return state;
}

void sendPanel(Session& player) {
  const RoleInfoData& own = player.role().info;
  const auto state = stateOf(player);
  const Medals& medals = medalsOf(player);
  // Read once, so that the rivals' medals, the rank and the gap to the next lord all refer to the
  // same moment.
  const i32 seconds = secondsOfToday(player);
  List<AchievementRankData> ranks;
  for (const Rival& rival : RIVALS)
    ranks.push_back({.charId = Long{},
                     .charName = say(player, rival.name),
                     .charLevel = 60 + rival.medals / 50,
                     .achievement = rival.medalsAfter(seconds)});
  const i32 rank = medals.rank(seconds);
  // The rivals are in descending order and rank 1 is the front, so this position keeps the list
  // sorted.
  ranks.insert(
      ranks.begin() + rank - 1,
      {.charId = own.roleUUID, .charName = own.name, .charLevel = own.level, .achievement = medals.earned});
  // The gap to the next lord has + 1 because a tie does not pass him. With 700 medals at the end
  // of the day, rank 4 needs 780 - 700 + 1 = 81. Rank 1 is handled separately, as nobody is ahead
  // and the index would be -1.
  player.send(GC_ACHIEVEMENT_PANEL,
              {.ranks = ranks,
               .achievement = medals.earned,
               .paths = pathsOf(player),
               .levels = LEVELS,
               .boxNum = state.boxNum,
               .extraBoxStat = state.extraBoxStat,
               .todayRank = rank,
               .achievement2Up = rank == 1 ? 0 : RIVALS[rank - 2].medalsAfter(seconds) - medals.earned + 1,
               .yestodayRank = medals.rankYesterday,
               .rankBonus = rewardOf(medals.rankYesterday),
               .rankBonusStat = state.rankBonusStat,
               .boxMaxNum = MOST_BOXES,
               .nextRewardTime = state.nextRewardTime,
               .todayRankBonus = rewardOf(rank)});
}

// Updates the panel when the day changes.
void turnDay(Session& player) {
  // Reads the stored day directly, because medalsOf would move it to today and hide the change.
  // sendPanel does move it, so the panel is sent once per change.
  if (kept<Medals>(player, "medals").day != today(player)) sendPanel(player);
}

}  // namespace

ANSWERS {
  server.helps[133] = {
      "Battles, cities and duels earn medals; each milestone earns chests. | "
      "战斗、攻城与竞技可获得勋章，达到档位即得宝箱。",
      "The day's rank is rewarded on the next. | 每日排名奖励于次日领取。"};
  server.on(CG_ACHIEVEMENT_PANEL, sendPanel);
  watch(server, turnDay);
  // Records the medals after each action, so that the day's total is known when the day ends.
  deedReported().add(&server, [](Session& player) { medalsOf(player); });
  server.on(CG_ACHIEVEMENT_BOX_RANDOM, [](Session& player) {
    if (medalsOf(player).boxes > 0) {
      --medalsOf(player).boxes;
      give(player, {{CapitalType::STEEL, 500}});
      player.send(GC_ACHIEVEMENT_BOX_STRING, {.tipStr = say(player, "Steel +500 | 镔铁+500")});
    }
    player.send(GC_ACHIEVEMENT_PANEL_UPDATE, stateOf(player));
  });
  server.on(CG_ACHIEVEMENT_RANK_REWARDS, [](Session& player) {
    Medals& medals = medalsOf(player);
    // Marks the reward as claimed and tests the old state in one step, so a repeated request pays
    // nothing.
    if (std::exchange(medals.rankReward, RewardState::CLAIMED) == RewardState::CLAIMABLE)
      reward(player, rewardOf(medals.rankYesterday));
    player.send(GC_ACHIEVEMENT_PANEL_UPDATE, stateOf(player));
  });
  // No request selects a single box, so the player receives all of them.
  server.on(CG_ACHIEVEMENT_EXTRA_BOX_SHOW, [](Session& player) {
    const List<AchievementExtraBoxData> boxes = {
        {.templateId = 1,
         .name = say(player, "Chest of silver | 银币宝箱"),
         .rarity = 2,
         .bonusInfos = {{CapitalType::SILVER, 5000}}},
        {.templateId = 2,
         .name = say(player, "Chest of supplies | 军资宝箱"),
         .rarity = 3,
         .bonusInfos = {{CapitalType::FOOD, 5000}, {CapitalType::WOOD, 5000}}},
        {.templateId = 3,
         .name = say(player, "Chest of steel | 镔铁宝箱"),
         .rarity = 4,
         .bonusInfos = {{CapitalType::STEEL, 3000}}}};
    // Works on a snapshot of the state, so marking a chest as taken inside the loop does not
    // disturb it. With both thresholds reached, the player gets the three boxes twice.
    for (const auto& extra : stateOf(player).extraBoxStat) {
      if (extra.status != RewardState::CLAIMABLE) continue;
      medalsOf(player).extrasTaken.insert(extra.achievement);
      for (const auto& box : boxes) give(player, box.bonusInfos);
    }
    // Built anew after the loop, so it shows the chests just taken as claimed.
    player.send(GC_ACHIEVEMENT_PANEL_UPDATE, stateOf(player));
    player.send(GC_ACHIEVEMENT_EXTRA_BOX_SHOW, {.boxes = boxes});
  });
}

}  // namespace realm
