// A season has two stages, each with some matches and a reward. The next season begins when the player
// returns after its end.
#include "engine/core/clock.h"
#include "game/model/capital_type.h"
#include "game/net/message/crossrank.h"
#include "realm/features/campaigns/arena/rivals.h"
#include "realm/features/social/mail/letters.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/initiative.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/sides.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace CrossrankCGMessage;
using namespace CrossrankGCMessage;
using namespace RankSeason;

// Runs a ranked season for one player against computed rivals, with all state in the Race that
// raceOf returns. A request for a random opponent stores a rival, the next enter starts the
// battle, and settle books the result when it ends. After three matches claim pays the stage's
// reward, and the following enter moves on to the next stage or ends the season. Rivals have fixed
// scores by number, so the player's place, the ranking and the choice of opponent all follow from
// the player's score.
constexpr i32 MATCHES = 3, LISTED = 20, TEAM = 5, WON = 30, LOST = 15;
// The lowest score of each grade, in rising order as the search in gradeOf requires. A new grade
// also needs a name in gradeName.
constexpr i32 GRADE_FROM[] = {0, 1100, 1250, 1400, 1600}, HIGHEST = 2000;

struct Race {
  // Fought counts the matches of the current stage, while total and wins run over the season.
  i32 season = 3, stage = REGULAR, fought = 0, score = 1240, total = 11, wins = 6;
  bool isClaimed = false;
  std::optional<Rival> opponent;  // found, but not fought yet
  // Teams are read through teamOf, which repairs them. The list before holds the team that was
  // replaced by the last save, for recovery.
  List<Long> teams[2], before[2];
  List<CrossRankRecordModelData> records;
};

Race& raceOf(Session& player) { return kept<Race>(player, "rankRace"); }
// Counts the floors that the score has reached, which gives grades from 1. A score of 1240 passes
// 0 and 1100 and is grade 2; 1250 is already grade 3.
i32 gradeOf(i32 score) { return static_cast<i32>(std::ranges::upper_bound(GRADE_FROM, score) - GRADE_FROM); }
// Falls by 35 with each number: rival 0 has 1780 and rival 16 has 1220. The search in placeOf ends
// because this never stops falling.
i32 scoreOf(Rival rival) { return 1780 - 35 * rival.number; }
Text gradeName(Session& player, i32 grade) {
  constexpr const char* NAMES[] = {"Bronze | 青铜", "Silver | 白银", "Jade | 翡翠", "Gold | 黄金",
                                   "Amethyst | 紫晶"};
  return say(player, NAMES[grade - 1]);
}
// The common unit of rewards here: stages, grades and places differ only in the number of shares.
List<BonusInfoData> share(i32 size) {
  return {{CapitalType::COUPON, 20 * size}, {CapitalType::SILVER, 10'000 * size}};
}

i32 gradeShares(i32 grade) { return 2 * grade; }

// The season's reward by place. Each band ends at its last place.
constexpr struct Band { i32 last, shares; } BANDS[] = {{1, 21}, {2, 18}, {3, 15}, {10, 12}, {20, 9}, {50, 6}};

List<Long> presentTeam(Session& player) {
  List<Long> heroes;
  for (const Hero* hero : fightingHeroes(player.role()))
    if (heroes.size() < TEAM) heroes.push_back(hero->uuid);
  return heroes;
}

// Returns the stored team itself, so callers can assign to it. The number is folded to one of two
// teams, whatever the client sends.
List<Long>& teamOf(Session& player, i32 number) {
  List<Long>& team = raceOf(player).teams[number != 0];
  // Heroes the player no longer has are dropped on each access. This lets rolesOf and sendTeams
  // use the result of findHero without testing it.
  std::erase_if(team, [&](Long hero) { return !findHero(player.role(), hero); });
  if (team.empty()) team = presentTeam(player);
  return team;
}

i32 placeOf(const Race& race) {
  // Counts the rivals with a higher score, so a tie goes to the player. With 1240, rivals 0 to 15
  // are ahead and the place is 17.
  i32 place = 1;
  while (scoreOf(Rival{place - 1}) > race.score) ++place;
  return place;
}

void sendPanel(Session& player) {
  const Race& race = raceOf(player);
  // Indexed by the distance from REGULAR, so there must be one text for each stage up to and
  // including END.
  constexpr const char* PERIODS[] = {"1st to 20th | 1日至20日", "21st to 28th | 21日至28日",
                                     "The next season begins on the 1st | 新赛季将于1日开始"};
  player.send(GC_CROSS_RANK_PANEL, {.stage = race.stage,
                                    .persistTime = say(player, PERIODS[race.stage - REGULAR]),
                                    .levelId = gradeOf(race.score),
                                    .score = race.score,
                                    .taskBonus = share(race.stage),
                                    .taskBonusStatus = race.isClaimed           ? RankTaskBonus::RECEIVED
                                                       : race.fought >= MATCHES ? RankTaskBonus::RECEIVABLE
                                                                                : 0,
                                    .totalBattle = race.total,
                                    .winRate = race.total == 0 ? 0 : 100 * race.wins / race.total,
                                    .currRank = placeOf(race),
                                    .battltTimes = race.fought,
                                    .totalQuestTimes = MATCHES,
                                    .topRankOffon = 1});
}

List<BattleRoleInfoData> rolesOf(Session& player, const List<Long>& team) {
  List<BattleRoleInfoData> roles;
  for (Long hero : team) roles.push_back(roleOf(fighterOf(player, *findHero(player.role(), hero), {}, 0)));
  return roles;
}

void settle(Session& player, Rival rival, bool hasWon) {
  Race& race = raceOf(player);
  const RoleInfoData& lord = player.role().info;
  // What the player gains the rival loses, and the other way round. The rival's change appears
  // only in the record, since scoreOf is fixed.
  const i32 change = hasWon ? WON : -LOST;
  // The initializers run in the order written. The score is changed in the middle of them, so the
  // grade after it is that of the new score. The id 1 stands for the rival, both as winner and as
  // the second lord.
  CrossRankRecordModelData record{.battleTime = Long::of(static_cast<u64>(Clock::now())),
                                  .creater = lord.roleUUID,
                                  .winner = hasWon ? lord.roleUUID : Long::of(1),
                                  .serverName_0 = serverName(player, 0),
                                  .charId_0 = lord.roleUUID,
                                  .roleName_0 = lord.name,
                                  .level_0 = lord.level,
                                  .priorValue_0 = initiativeOf(player),
                                  .score_0 = race.score += change,
                                  .rankLevel_0 = gradeName(player, gradeOf(race.score)),
                                  .scoreAlter_0 = change,
                                  .serverName_1 = serverName(player, rival.number),
                                  .charId_1 = Long::of(1),
                                  .roleName_1 = rival.name(player),
                                  .level_1 = rival.level(),
                                  .priorValue_1 = initiativeAt(player, rival.level()),
                                  .score_1 = scoreOf(rival) - change,
                                  .rankLevel_1 = gradeName(player, gradeOf(scoreOf(rival) - change)),
                                  .scoreAlter_1 = -change};
  // The record keeps copies of ids and levels, so it still shows the line-up of that day after
  // heroes have changed.
  for (Long uuid : teamOf(player, 0))
    if (const Hero* hero = findHero(player.role(), uuid))
      record.heroInfos_0.push_back({hero->heroID, hero->level});
  for (const Fighter& fighter : anyTroop(player, TEAM, rival.level()))
    record.heroInfos_1.push_back({fighter.heroID, rival.level()});
  // The newest record comes first.
  race.records.insert(race.records.begin(), record);
  ++race.fought;
  ++race.total;
  race.wins += hasWon;
}

// The message shows the rival's own level, but the troops are no stronger than the player's level:
// a rival of level 60 fields level 50 against a player of level 50. The result is booked by the
// callback, which holds its own copy of the rival because it is called after this method has
// returned.
void meet(Session& player, Rival rival) {
  const Race& race = raceOf(player);
  const i32 level = player.role().info.level;
  const auto battle = prepareBattle(
      player,
      {.type = BattleType::BATTLE_TYPE_CROSS_RANK,
       .name = rival.name(player),
       .enemies =
           anyTroop(player, TEAM, std::min<i32>(rival.level(), level), rival.name(player), rival.country()),
       .rewards = {{CapitalType::COUPON, 10}},
       .onEnd = [=](Session& lord, const Outcome& outcome) { settle(lord, rival, outcome.isVictory); }});
  player.send(
      GC_CROSS_RANK_BATTLE_INFO_EXT,
      {.rankAttackList = rolesOf(player, presentTeam(player)),
       .rankAttackList2 = rolesOf(player, teamOf(player, 0)),
       .defenceList = battle.npcs,
       .battleType = battle.battleType,
       .enemyCountry = rival.country(),
       .battleId = battle.battleID,
       .terrain = battle.terrain,
       .attackerPrioVal0 = initiativeOf(player),
       .attackerPrioVal1 = initiativeOf(player),
       .defencePrioVal = initiativeAt(player, rival.level()),
       .attackScore = race.score,
       .defenceScore = scoreOf(rival),
       .enemyHeroIcon = rival.portrait(),
       .enemyName = battle.raidName,
       .enemyLevel = rival.level(),
       .rankRaceCountdown = 60,
       .curRankRaceScore = say(
           player, "A victory brings {0} points, a defeat costs {1}. | 胜+{0}积分，负-{1}积分", WON, LOST)});
}

void endSeason(Session& player) {
  const Race& race = raceOf(player);
  // Finds the first band whose last place is not before the player's. Place 17 falls into the band
  // that ends at 20 and brings 9 shares; with 4 shares for grade 2 that makes 13, or 260 coupons
  // and 130000 silver. Beyond place 50 only the grade counts.
  const auto* band = std::ranges::lower_bound(BANDS, placeOf(race), {}, &Band::last);
  sendLetter(player, "The season is over | 赛季结束",
             "This is what your grade and your place in the ranking have brought you. | "
             "这是您本赛季的段位与排名奖励。",
             share(gradeShares(gradeOf(race.score)) + (band == std::end(BANDS) ? 0 : band->shares)));
}

void enter(Session& player) {
  Race& race = raceOf(player);
  // A waiting opponent comes before anything else. It is taken out as the battle begins, so
  // entering again shows the panel instead of repeating the fight.
  if (race.opponent) return meet(player, *std::exchange(race.opponent, std::nullopt));
  // Score and records pass into the new season. Fields not named return to their defaults, so the
  // stage is REGULAR again, no match is fought and the teams are empty until teamOf fills them.
  if (race.stage == END)
    race = {.season = race.season + 1, .score = race.score, .total = 0, .wins = 0, .records = race.records};
  else if (std::exchange(race.isClaimed, false)) {
    // The count is cleared only here, not in claim. Until the player enters again, the old count
    // keeps further matches of the finished stage closed and the panel shows the reward as
    // received.
    race.fought = 0;
    // The letter is written while the final score is still in place. The season then rests at END
    // until the next entry starts a new one.
    if (++race.stage == END) endSeason(player);
  }
  sendPanel(player);
}

void claim(Session& player) {
  Race& race = raceOf(player);
  // The count is tested first, so a claim made too early does not set the flag. The exchange sets
  // it and also tells whether it was set before, which stops a second payment.
  if (race.fought < MATCHES || std::exchange(race.isClaimed, true)) return;
  reward(player, share(race.stage));
  sendPanel(player);
}

void sendTeams(Session& player) {
  List<CrossRankFormationModelData> teams;
  for (i32 number : {0, 1}) {
    teams.push_back({.formationType = number, .priorValue = initiativeOf(player), .canRecover = 1});
    for (Long uuid : teamOf(player, number)) {
      const Hero* hero = findHero(player.role(), uuid);
      teams.back().heros.push_back({.heroId = uuid, .icon = hero->heroID, .level = hero->level});
    }
  }
  player.send(GC_CROSS_RANK_FORMATION, {.formations = teams});
}

void sendRanking(Session& player, i32 season) {
  const Race& race = raceOf(player);
  if (season <= 0) season = race.season;
  const bool isPresent = season == race.season;
  // Place 0 matches no row, so the player is left out of past seasons.
  const i32 own = isPresent ? placeOf(race) : 0;
  List<CrossRankInfoData> rows;
  for (i32 rank = 1; rank <= LISTED; ++rank) {
    // Below the player the rivals move down by one row, since the player takes one: at place 17,
    // row 16 shows rival 15 and row 18 shows rival 16. Each past season starts one rival further
    // on, which makes its list differ from the present one.
    const Rival rival{(own > 0 && rank > own ? rank - 2 : rank - 1) + (race.season - season)};
    const RoleInfoData& lord = player.role().info;
    if (rank == own)
      rows.push_back({.rank = rank,
                      .serverName = serverName(player, 0),
                      .countryType = lord.country,
                      .levelId = gradeOf(race.score),
                      .charId = lord.roleUUID,
                      .name = lord.name,
                      .icon = lord.hairImg,
                      .level = lord.level,
                      .score = race.score});
    else
      rows.push_back({.rank = rank,
                      .serverName = serverName(player, rival.number),
                      .countryType = rival.country(),
                      .levelId = gradeOf(scoreOf(rival)),
                      .charId = Long::of(900'000 + static_cast<u64>(rival.number)),
                      .name = rival.name(player),
                      .icon = rival.portrait(),
                      .level = rival.level(),
                      .score = scoreOf(rival)});
  }
  player.send(GC_CROSS_RANK_TOP_LIST, {.round = season,
                                       .ranks = rows,
                                       .myRank = own,
                                       .myScore = isPresent ? race.score : 0,
                                       .preRound = season - 1,
                                       .nextRound = isPresent ? 0 : season + 1});
}

void sendGradeRewards(Session& player) {
  List<CrossRankLevelRewardModelData> grades;
  // A grade ends one point below the next floor, so grade 2 covers 1100 to 1249. The highest has
  // no next floor and takes its end from HIGHEST.
  for (i32 grade = 1; grade <= std::ssize(GRADE_FROM); ++grade)
    grades.push_back({.levelId = grade,
                      .title = gradeName(player, grade),
                      .scoreFloor = GRADE_FROM[grade - 1],
                      .scoreCeil = grade == std::ssize(GRADE_FROM) ? HIGHEST + 1 : GRADE_FROM[grade] - 1,
                      .rewards = share(gradeShares(grade))});
  player.send(GC_CROSS_RANK_LEVEL_REWARD_LIST, {.rewardList = grades, .scoreMin = 0, .scoreMax = HIGHEST});
}

void sendPlaceRewards(Session& player) {
  List<CrossRankRankRewardModelData> bands;
  // Only last places are stored, so each first place is carried over from the band before: 1, 2,
  // 3, 4 to 10, 11 to 20, 21 to 50.
  for (i32 first = 1; const Band& band : BANDS) {
    bands.push_back({.rankFloor = first, .rankCeil = band.last, .rewards = share(band.shares)});
    first = band.last + 1;
  }
  player.send(GC_CROSS_RANK_RANK_REWARD_LIST, {.rewardList = bands});
}

}  // namespace

ANSWERS {
  server.on(CG_ENTER_CROSS_RANK, enter);
  server.on(CG_CROSS_RANK_RANDOM, [](Session& player) {
    Race& race = raceOf(player);
    // With the stage's matches fought or the season over, the answer is empty and no opponent is
    // stored.
    if (race.stage == END || race.fought >= MATCHES) return player.send(GC_CROSS_RANK_RANDOM, {});
    // The rival is the one just below the player or up to six further down. At place 17 after 11
    // matches the offset is 33 % 7 = 5, so rival 22. Asking again before the match is settled
    // finds the same rival, because neither the place nor the total has changed.
    const Rival rival = race.opponent.emplace(Rival{placeOf(race) + 3 * race.total % 7});
    player.send(GC_CROSS_RANK_RANDOM, {.randomEnemy = {{.serverName = serverName(player, rival.number),
                                                        .charName = rival.name(player),
                                                        .levelId = gradeOf(scoreOf(rival)),
                                                        .icon = rival.portrait(),
                                                        .charLevel = rival.level(),
                                                        .score = scoreOf(rival),
                                                        .priorValue = initiativeAt(player, rival.level())}}});
  });
  server.on(CG_CROSS_RANK_NORMAL_REWARD, claim);
  server.on(CG_CROSS_RANK_SPRINT_REWARD, claim);
  server.on(CG_CROSS_RANK_FORMATION, sendTeams);
  server.on(CG_CROSS_RANK_SAVE_FORMATION, [](Session& player, i32 number) {
    // The present line-up becomes the team and the one it replaces is kept, so that a single save
    // can be undone.
    raceOf(player).before[number != 0] = std::exchange(teamOf(player, number), presentTeam(player));
    sendTeams(player);
  });
  server.on(CG_CROSS_RANK_RECOVER_FORMATION, [](Session& player, i32 number) {
    // The saved copy stays, so recovering twice gives the same team. It may name heroes that are
    // gone by now; sendTeams goes through teamOf, which drops them.
    if (const List<Long>& before = raceOf(player).before[number != 0]; !before.empty())
      teamOf(player, number) = before;
    sendTeams(player);
  });
  server.on(CG_CROSS_RANK_SAVE_FORMATION_ORDERS, [](Session& player, i32 number, const List<Long>& heroes) {
    List<Long>& team = teamOf(player, number);
    // Only a new order of the same heroes is accepted, so a client cannot add, leave out or repeat
    // a hero.
    if (std::ranges::is_permutation(team, heroes)) team = heroes;
  });
  server.on(CG_CROSS_RANK_RECORDS,
            [](Session& player) { player.send(GC_CROSS_RANK_RECORDS, {.records = raceOf(player).records}); });
  server.on(CG_CROSS_RANK_TOP_LIST, sendRanking);
  server.on(CG_CROSS_RANK_LEVEL_REWARD_LIST, sendGradeRewards);
  server.on(CG_CROSS_RANK_RANK_REWARD_LIST, sendPlaceRewards);
  server.helps[79] = {
      "Fight lords of your strength from every server. | 与各区实力相近的主公匹配对战。",
      "Victories raise your score, and the score your grade. | 获胜提升积分，积分决定段位。",
      "A stage's reward waits once you have fought all of its matches. | 完成阶段场次即可领取阶段奖励。"};
}

}  // namespace realm
