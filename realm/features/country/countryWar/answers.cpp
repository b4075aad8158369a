/*
 * Plays a war in three timed phases: the generals of the vanguard, the warlord, then peace. State
 * is read through warOf(), which notices a new phase or round, sends the unclaimed chests of the
 * phase before by letter and clears the progress for a new round. Battles add kills and progress
 * in endBattle(), which can also end a phase early. Chests are claimed in the window or come by
 * letter, and both ways record them in War::claimed so that none is paid twice in a round. The
 * watch callback sends the rank reward once there is peace.
 */
#include "game/constant/window_type.h"
#include "game/net/message/countrywar.h"
#include "realm/features/country/country/duties.h"
#include "realm/features/social/mail/letters.h"
#include "realm/server/battles.h"
#include "realm/server/heroes.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

using namespace ApplicationCMD;
using namespace CountrywarCGMessage;

enum WarPhase { VANGUARD, WARLORD, PEACE };
constexpr i32 ATTEMPTS = 10, RECOVERY_MINUTES = 5, RECOVERY = RECOVERY_MINUTES * 60, FINAL = 3, OWN_RANK = 4;

struct Boss {
  i32 heroID;
  const char* shout = nullptr;
  // stages is the number of chests, spread evenly over the progress; perVictory is in percent.
  // LU_BU thus takes two victories, the second one cut from 120 to 100.
  i32 stages, perVictory;
};
constexpr Boss BOSSES[] = {
    {Roster::MA_CHAO, "The riders of the west know no retreat! | 西凉铁骑，有进无退！", 2, 100},
    {Roster::HUANG_ZHONG, "Old, am I? Come within bowshot. | 说我老？且近前一箭之地！", 2, 100},
    {Roster::ZHANG_FEI, "Who dares to fight me to the death? | 谁敢与我决一死战！", 2, 100},
    {Roster::LU_BU, "", 5, 60}};

struct War {
  Phases phases{{1800, 1800, 120}};
  // In percent, one entry for each boss in the order of BOSSES. warOf() sets them to zero when the
  // round changes.
  std::array<i32, std::size(BOSSES)> progress{100, 100, 40, 0};
  std::set<i32> claimed;
  i32 round = 0, kills = 18'400;
  bool hasFought = false;  // and has not claimed the rank reward yet
  i32 settled = -1;        // the phase whose boxes can still be claimed in the window; -1: none yet
  Wait rest = {};          // until all attempts are available again
};
const Phased<War> keptWar{"countryWar"};

void sendBoxes(Session& player, War& war, i32 phase);

// Brings the war up to date before it is read. The chests have to go out before progress and
// claimed are cleared, since sendBoxes() works them out from these two.
War& warOf(Session& player) {
  War& war = keptWar(player);
  const i32 phase = war.phases.now(player);
  if (const i32 before = std::exchange(war.settled, phase); before != phase && before >= 0)
    sendBoxes(player, war, before);
  if (std::exchange(war.round, war.phases.round) != war.phases.round) {
    war.progress = {};
    war.claimed = {};
  }
  return war;
}

i32 attemptsOf(Session& player) {
  // rest grows by 300 seconds for each battle, and the division rounds up. With 301 seconds left
  // two attempts are still missing, so 8 remain; with 0 there are all 10.
  return ATTEMPTS - (warOf(player).rest.left(player) + RECOVERY - 1) / RECOVERY;
}

Text nameOf(Session& player, const Boss& boss) { return say(player, findFigure(boss.heroID)->name); }

// Takes the war as an argument because sendBoxes() runs inside warOf(). Calling warOf() again from
// there could clear the old round before its chests are counted.
List<CountryWarProgressBonusesMsgData> stagesOf(Session& player, const War& war, i32 bossId) {
  List<CountryWarProgressBonusesMsgData> stages;
  for (i32 n = 1; n <= BOSSES[bossId].stages; ++n) {
    // Ids stay unique while a boss has fewer than ten stages. Stage 2 of boss 3 has the id 32 and
    // its goal at 40%.
    const i32 id = bossId * 10 + n, goal = 100 * n / BOSSES[bossId].stages;
    // rewardState is 2 once claimed, otherwise 1 if the goal is reached and 0 if not.
    stages.push_back({.bonusId = id,
                      .stageGoal = say(player, "Defeat {0}% of his army | 歼敌{0}%", goal),
                      .rewardState = war.claimed.contains(id) ? 2 : war.progress.at(bossId) >= goal,
                      .bonusInfos = {{CapitalType::SILVER, 3000 * n}, {CapitalType::FOOD, 2000 * n}}});
  }
  return stages;
}
List<CountryWarProgressBonusesMsgData> stagesOf(Session& player, i32 bossId) {
  return stagesOf(player, warOf(player), bossId);
}

// The window shows the boxes of its phase alone: those that were earned and not claimed follow by letter.
void sendBoxes(Session& player, War& war, i32 phase) {
  // Both currencies are entered beforehand, since the search below relies on finding each one. A
  // currency added to stagesOf() needs an entry here, too.
  List<BonusInfoData> sum{{CapitalType::SILVER, 0}, {CapitalType::FOOD, 0}};
  // The vanguard covers the bosses 0 to 2, any other phase only boss 3. Chests that are sent are
  // marked as claimed, so a later call skips them.
  for (i32 bossId = phase == VANGUARD ? 0 : FINAL; bossId < (phase == VANGUARD ? FINAL : FINAL + 1); ++bossId)
    for (const auto& stage : stagesOf(player, war, bossId))
      if (stage.rewardState == RewardState::CLAIMABLE && war.claimed.insert(stage.bonusId).second)
        for (const BonusInfoData& bonus : stage.bonusInfos)
          std::ranges::find(sum, bonus.bonusType, &BonusInfoData::bonusType)->bonusValue += bonus.bonusValue;
  // Each chest holds at least 3000 silver, so the silver alone tells whether there was one.
  if (sum.front().bonusValue > 0)
    sendLetter(
        player, "Chests of the kingdom war | 国战宝箱",
        "You earned these chests and did not claim them in time. | 您有尚未领取的国战宝箱，现随信奉上。",
        sum);
}

void showWar(Session& player) {
  War& war = warOf(player);
  // recovery is the wait for the next attempt alone: of 301 seconds it is 1, of 300 it is 300, and
  // 0 stays 0.
  const i32 phase = war.phases.now(player), left = war.phases.left(player), rest = war.rest.left(player),
            recovery = rest > 0 ? (rest - 1) % RECOVERY + 1 : 0, attempts = attemptsOf(player);
  if (phase == PEACE)
    return player.send(
        GC_COUNTRY_WAR_PANEL_END,
        {.nextTime = left,
         .boosIcon = Roster::LU_BU,
         .detail = say(player,
                       "The war is over. The warlord has fled beyond the passes, but he will be back. | "
                       "敌酋败走关外，他日必将卷土重来。")});
  if (phase == WARLORD)
    return player.send(GC_COUNTRY_WAR_PANEL_TWO,
                       {.leftTime = left,
                        .leftRecoveryTime = recovery,
                        .recoveryTime = RECOVERY_MINUTES,
                        .leftBattleNum = attempts,
                        .maxBattleNum = ATTEMPTS,
                        .endBossInfo = {.bossId = FINAL,
                                        .bossIcon = Roster::LU_BU,
                                        .bossName = nameOf(player, BOSSES[FINAL]),
                                        .state = 1,
                                        .killProgress = war.progress[FINAL],
                                        .progressBonuses = stagesOf(player, FINAL)}});
  List<CountryWarBossInfosMsgData> bosses;
  // Finds the first general below 100%, or stops at the last one if all are beaten, which keeps
  // the index below FINAL. He alone is sent with state 1.
  i32 next = 0;
  while (next < FINAL - 1 && war.progress.at(next) == 100) ++next;
  for (i32 id = 0; id < FINAL; ++id)
    bosses.push_back({.bossId = id,
                      .bossIcon = BOSSES[id].heroID,
                      .bossName = nameOf(player, BOSSES[id]),
                      .state = id == next,
                      .bossShout = say(player, BOSSES[id].shout),
                      .killProgress = war.progress.at(bosses.size()),
                      .progressBonuses = stagesOf(player, id)});
  player.send(GC_COUNTRY_WAR_PANEL, {.leftTime = left,
                                     .leftRecoveryTime = recovery,
                                     .recoveryTime = RECOVERY_MINUTES,
                                     .leftBattleNum = attempts,
                                     .maxBattleNum = ATTEMPTS,
                                     .bossShout = say(player, BOSSES[next].shout),
                                     .bossIcon = BOSSES[next].heroID,
                                     .bossName = nameOf(player, BOSSES[next]),
                                     .bossInfos = bosses});
}

void endBattle(Session& player, i32 bossId, const Outcome& outcome) {
  War& war = warOf(player);
  // A lost battle also costs an attempt and counts its kills; only the progress needs a victory.
  war.rest.add(player, RECOVERY);
  war.kills += outcome.kills;
  war.hasFought = true;
  i32& progress = war.progress.at(bossId);
  if (outcome.isVictory) progress = std::min(progress + BOSSES[bossId].perVictory, 100);
  // Beating the last general or the warlord ends the phase before its time is up. Chests left
  // unclaimed follow by letter at the next warOf().
  if (progress == 100 && bossId >= FINAL - 1) war.phases.enter(player, bossId == FINAL ? PEACE : WARLORD);
}

// Ranks count from 1, as the rank is a divisor. OWN_RANK gives 150 gold and 15,000 silver.
List<BonusInfoData> rankReward(i32 rank) {
  return {{CapitalType::GOLD, 600 / rank}, {CapitalType::SILVER, 60'000 / rank}};
}

void rewardAtTheEnd(Session& player) {
  if (!player.role().features[keptWar.name].as<War>()) return;
  // The exchange runs only in PEACE, so hasFought outlasts the phases before it. Clearing it
  // limits the reward to one letter.
  if (War& war = warOf(player); war.phases.now(player) == PEACE && std::exchange(war.hasFought, false))
    sendLetter(
        player, "The war is over | 国战结束",
        "This is for your rank among those who have fought for the kingdom. | 这是您本次国战的排名奖励。",
        rankReward(OWN_RANK));
}

// The list of open functions only opens the ranking's tab. The war's window closes it again unless this state
// was sent, too.
constexpr i32 RANKING = WindowType::WINDOW_COUNTRY_WAR_RANK;
const Waiting ranking{RANKING, [](Session& player) { return i32{isOpen(player.role(), RANKING)}; },
                      Waiting::Comes};

}  // namespace

ANSWERS {
  watch(server, rewardAtTheEnd);
  server.helps[123] = {
      "Beat the three generals of the vanguard, then the warlord himself. | 先击败三位先锋，再迎战敌酋。",
      "Each chest on the way is yours once the kingdom has come that far. | 全国进度达到宝箱位置即可领取。"};
  server.on(CG_COUNTRY_WAR_PANEL, showWar);
  server.on(CG_COUNTRY_WAR_BATTLE, [](Session& player, i32 bossId) {
    if (bossId < 0 || bossId > FINAL) return;
    // The attempt is only checked here; endBattle() spends it.
    if (attemptsOf(player) <= 0) return tell(player, "You have no attempts left. | 挑战次数不足");
    // onEnd holds its own copy of bossId, as it may run after this handler has returned.
    offerBattle(player,
                {.type = BattleType::BATTLE_TYPE_COUNTRYWAR,
                 .name = nameOf(player, BOSSES[bossId]),
                 .enemies = troop(player, {BOSSES[bossId].heroID}, 25),
                 .rewards = {{CapitalType::SILVER, 2000}},
                 .onEnd = [=](Session& lord, const Outcome& outcome) { endBattle(lord, bossId, outcome); }});
  });
  server.on(CG_COUNTRY_WAR_PROGRESS_REWARD, [](Session& player, i32 bossId, i32 bonusId) {
    if (bossId < 0 || bossId > FINAL) return;
    // A bonusId of another boss matches no stage and pays nothing. Only the insert() that really
    // adds the id leads to the reward.
    for (const auto& stage : stagesOf(player, bossId))
      if (stage.bonusId == bonusId && stage.rewardState == RewardState::CLAIMABLE &&
          warOf(player).claimed.insert(bonusId).second)
        reward(player, stage.bonusInfos);
    showWar(player);
  });
  server.on(CG_COUNTRY_WAR_RANK, [](Session& player) {
    War& war = warOf(player);
    List<CountryWarRankInfoMsgData> ranks;
    // The others' kills are scaled from the player's own, which stay at rank 4: with 18,400, rank
    // 1 shows 73,600 and rank 8 shows 9200.
    for (i32 rank = 1; rank <= 8; ++rank)
      ranks.push_back({.rank = rank,
                       .level = rank == OWN_RANK ? player.role().info.level : 68 - rank,
                       .name = rank == OWN_RANK ? player.role().info.name : lordName(player, rank),
                       .killNum = std::to_string(war.kills * OWN_RANK / rank)});
    player.send(GC_COUNTRY_WAR_RANK, {.state = war.phases.now(player) == PEACE,
                                      .leftTime = war.phases.left(player),
                                      .myRank = OWN_RANK,
                                      .myKillNum = std::to_string(war.kills),
                                      .playerRanks = ranks});
  });
  server.on(CG_COUNTRY_WAR_RANK_REWARD, [](Session& player) {
    List<CountryWarRankBonusesMsgData> tiers;
    // Each tier pays what its first rank earns, so 11-50 gets 54 gold and 5454 silver.
    for (auto [first, last] : {std::pair{1, 1}, {2, 2}, {3, 3}, {OWN_RANK, 10}, {11, 50}})
      tiers.push_back({.start = first, .end = last, .bonusInfos = rankReward(first)});
    player.send(GC_COUNTRY_WAR_RANK_REWARD, {tiers});
  });
}

}  // namespace realm
