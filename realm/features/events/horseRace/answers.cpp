// A horse race every fifteen minutes: ten minutes for bets, then the race, then time to claim the winnings.
#include <numeric>

#include "game/constant/consume_type.h"
#include "realm/features/cross/raceTrack/race.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/server/belongings.h"
#include "realm/server/kept.h"
#include "realm/server/leaps.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace HorseraceCGMessage;
using namespace HorseraceGCMessage;

// Times are in seconds. What is left of the 900 after the 600 for bets is shared by the race and
// the time for claims.
constexpr i32 PERIOD = 900, BETTING = 600, BETS = 3, PRICE = 20;
// Indexed together with RACERS, so the lines need the same order and one line for each racer.
constexpr const char* ABOUT[] = {
    "He needs no whip, only an open road. | 日行千里，疾如烈火。",
    "So fast that his shadow falls behind. | 奔跑如飞，影不能及。",
    "Saves his strength for the last bend. | 后程发力，常于终点反超。",
    "The crowd frightens him, the start does not. | 起步如惊雷，却易受惊。",
    "Runs well on every ground. | 无论何地，步伐稳健。",
};

// The race and its second are computed from begun and the clock. Nothing has to run between
// requests.
struct Races {
  i64 begun = 0;  // start of the betting for the first race
  i32 number = 0;
  std::array<i32, std::size(RACERS)> bets{};  // the player's bets on the current race
  bool isClaimed = false;
};
i32 betsOf(const Races& races) { return std::accumulate(races.bets.begin(), races.bets.end(), 0); }

// Starts the player's schedule at the first use and moves it on at each later one. 2,000 seconds
// after begun, the number is 2 and secondOf gives 200. A new number replaces the whole record
// except begun, so bets and winnings that were not claimed in time are dropped.
Races& racesOf(Session& player) {
  auto& races = kept<Races>(player, "horseRace");
  if (races.begun == 0) races.begun = Clock::now();
  // The clock and begun are in milliseconds, hence the division by 1000.
  const auto number = static_cast<i32>((Clock::now() - races.begun) / 1000 / PERIOD);
  if (races.number != number) races = {.begun = races.begun, .number = number};
  return races;
}
i32 secondOf(Session& player) {  // seconds since the current race began
  return static_cast<i32>((Clock::now() - racesOf(player).begun) / 1000 % PERIOD);
}

List<RaceHorseDataData> horsesFor(Session& player) {
  const Races& races = racesOf(player);
  List<RaceHorseDataData> horses;
  for (i32 i = 0; i < std::ssize(RACERS); ++i) {
    // Each horse starts with an invented record that fits its ranking. For ranking 3 that is 12 -
    // 6 = 6 wins and 19 + 3 - 6 = 16 losses.
    i32 wins = 12 - 2 * RACERS[i].ranking;
    // Past places are computed anew instead of stored, so placeIn must give the same answer for
    // the same race and horse each time. The current race is left out of the wins.
    for (i32 race = 0; race < races.number; ++race) wins += placeIn(race, i) == 1;
    horses.push_back({.horseId = 1 + i,
                      .name = say(player, RACERS[i].name),
                      .icon = RACERS[i].looks,
                      .desc = say(player, ABOUT[i]),
                      .wins = wins,
                      .loss = 19 + RACERS[i].ranking + races.number - wins,
                      .betOnTimes = 160 - 21 * RACERS[i].ranking + races.bets[i],
                      .ranking = placeIn(races.number, i)});
  }
  return horses;
}

// The price shown is that of the next bet: 0 for the first one and 20 for the second and third.
void sendBets(Session& player) {
  const i32 placed = betsOf(racesOf(player));
  player.send(GC_HORSE_RACE_BET_ON_PANNEL,
              {.horseData = horsesFor(player),
               .rewardInfos = {say(player, "If your horse wins: double reward | 所押马匹夺冠：双倍奖励"),
                               say(player, "If it loses: normal reward | 其他名次：一份奖励"),
                               say(player, "The first bet is free. | 首次下注免费。"),
                               say(player, "Each further bet costs gold. | 之后每次下注需花费金币。")},
               .bonusInfo = richPrize(3),
               .price = placed == 0 ? 0 : PRICE,
               .leftBetOn = BETS - placed});
}
bool takesBets(Session& player) {
  if (secondOf(player) < BETTING && betsOf(racesOf(player)) < BETS) return true;
  tell(player, "No more bets are taken on this race. | 本场比赛已不能下注。");
  return false;
}
// horseId counts from 1. The time and the number of bets are not checked here, so callers ask
// takesBets first.
void bet(Session& player, i32 horseId) {
  if (horseId < 1 || horseId > std::ssize(RACERS)) return;
  ++racesOf(player).bets[horseId - 1];
  sendBets(player);
}

// Each bet is worth one share, or two if its horse came first. One bet on the winner and two on
// others make 2 + 2 = 4 shares of richPrize(3).
BonusInfoData rewardOf(const Races& races) {
  BonusInfoData reward = richPrize(3);
  i32 shares = 0;
  for (i32 i = 0; i32 bets : races.bets) shares += bets * (placeIn(races.number, i++) == 1 ? 2 : 1);
  // Without a bet there are 0 shares, and the maximum keeps the displayed reward at a single
  // share.
  reward.bonusValue *= std::max(shares, 1);
  return reward;
}
// Returns a text with the player's bets and their result.
Text tellBets(Session& player) {
  const Races& races = racesOf(player);
  Text backed;
  bool hasWon = false;
  for (i32 i = 0; i < std::ssize(RACERS); ++i) {
    if (races.bets[i] == 0) continue;
    const i32 place = placeIn(races.number, i);
    hasWon |= place == 1;
    // The separator goes before each horse but the first, so the list needs no trimming at the
    // end.
    backed += (backed.empty() ? "" : say(player, ", | 、")) +
              say(player, "{0} (No. {1}) | {0}（第{1}名）", say(player, RACERS[i].name), place);
  }
  if (backed.empty()) return say(player, "You placed no bet on this race. | 本场未下注。");
  return say(player, "You backed {0}. | 您押了{0}。", backed) + "\n" +
         (hasWon ? say(player, "The winner doubles your reward! | 押中冠军，奖励翻倍！")
                 : say(player, "Not the winner, but you have earned a reward. | 未押中冠军，仍可获得奖励。"));
}
void sendResult(Session& player) {
  const Races& races = racesOf(player);
  // Races are numbered from 0 inside and from 1 for the player.
  player.send(GC_HORSE_RACE_RESULT,
              {.stageInfo = say(player, "Race {0} is over | 第{0}场比赛结束", races.number + 1),
               .horseData = horsesFor(player),
               .rewardInfos = tellBets(player),
               .bonusInfo = rewardOf(races),
               .rewardState = betsOf(races) == 0 ? RaceRewardState::NO_STAKE
                              : races.isClaimed  ? RaceRewardState::CLAIMED
                                                 : RaceRewardState::CLAIMABLE});
}

// Picks the screen from the second of the period. At second 250 the countdown shows 350. At 610
// the race is shown from its tenth second, so a late visitor joins it midway.
void sendStage(Session& player) {
  const i32 second = secondOf(player);
  if (second < BETTING)
    player.send(GC_HORSE_RACE_INTERFACE, {.countDown = BETTING - second});
  else if (second < BETTING + RACE_SECONDS)
    showRace(player, second - BETTING, racesOf(player).number);
  else
    sendResult(player);
}

}  // namespace

ANSWERS {
  server.on(CG_HORSE_RACE_INTERFACE, sendStage);
  server.on(CG_RACE_HORSE_DATA,
            [](Session& player) { player.send(GC_RACE_HORSE_DATA, {.horseData = horsesFor(player)}); });
  server.on(CG_HORSE_RACE_BET_ON_PANNEL, sendBets);
  server.on(CG_HORSE_RACE_BET_ON, [](Session& player, i32 horseId) {
    // Only the first bet is free. Later ones go through the sale below, so this request ignores
    // them without a message.
    if (betsOf(racesOf(player)) == 0 && takesBets(player)) bet(player, horseId);
  });
  server.sells(
      ConsumeType::HORSE_GOLD_STAKE, [](Session& player) { return takesBets(player) ? PRICE : -1; },
      [](Session& player, const List<i32>& parameters) {
        if (!parameters.empty()) bet(player, parameters.front());
      });
  server.on(CG_HORSE_RACE_REPLAY, [](Session& player) { showRace(player, 0, racesOf(player).number); });
  server.on(CG_HORSE_RACE_REWARD, [](Session& player) {
    Races& races = racesOf(player);
    // Claims wait until the race has been shown in full, and a player without bets has nothing to
    // claim.
    if (secondOf(player) < BETTING + RACE_SECONDS || betsOf(races) == 0) return;
    // The flag is set before the reward goes out, so a second request only shows the result again.
    if (!std::exchange(races.isClaimed, true))
      claimOnce(player, "horseRace", races.number, {rewardOf(races)});
    sendResult(player);
  });
  // A client that runs a script has a faster clock, so it may request the race before the server's clock has
  // reached it.
  clientLeapt().add(&server, [](Session& player, i64 gained) {
    // Looks for a stored record first, because racesOf would create one and start the schedule of
    // a player who has never opened the race.
    if (!player.role().features["horseRace"].as<Races>()) return;
    // Read before begun moves, since the comparison below needs the state before the leap.
    const bool wasOpen = secondOf(player) < BETTING;
    // An earlier start makes the race older by the time gained. At second 590, a gain of 15,000
    // milliseconds leads to second 605 and closes the betting.
    kept<Races>(player, "horseRace").begun -= gained;
    // Only a leap over the end of the betting needs a new screen.
    if (wasOpen && secondOf(player) >= BETTING) sendStage(player);
  });
}

}  // namespace realm
