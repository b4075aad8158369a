// The summoning of god heroes. Each summoning fills a gauge; when it is full, the round's hero joins the
// player.
#include "engine/codec/json.h"
#include "game/constant/consume_type.h"
#include "game/constant/window_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/herosummon.h"
#include "realm/features/events/excitingActivity/activities.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace HerosummonCGMessage;
using namespace HerosummonGCMessage;

// GODS is indexed by round, so it needs at least ROUNDS entries. FULL is the number of summonings
// that fills one round's gauge.
constexpr i32 GODS[] = {Roster::LU_BU, Roster::CAO_CAO, Roster::MA_CHAO}, ROUNDS = 3, FULL = 10, PRICE = 20,
              SPIRIT = 500, SPIRIT_ICON = 1040101;

// calls holds the summonings already settled, over all rounds together; unclaimed holds those
// bought whose results are still to be given. claim moves the second into the first.
struct Altar {
  i32 calls = 0, unclaimed = 0;
  Wait free = {};  // until the next free summoning
};
Altar& altarOf(Session& player) { return kept<Altar>(player, "altar"); }
// Mode {2} buys ten summonings at once; every other mode counts as one.
i32 timesOf(const List<i32>& mode) { return mode == List<i32>{2} ? 10 : 1; }
bool isFree(Session& player, const List<i32>& mode) {
  // Mode {0} is free only once the wait is over. Before that it is priced like a single summoning,
  // at 20.
  return mode == List<i32>{0} && altarOf(player).free.isOver(player);
}

// Gives the results of the last summoning. They are given at the next request, even if the player has left
// the view in between.
void claim(Session& player) {
  Altar& altar = altarOf(player);
  giveCurrency(player, CapitalType::SPIRIT, SPIRIT * altar.unclaimed);
  // The round must be taken before calls grows, as the loop below gives the heroes of the rounds
  // completed in between.
  i32 round = altar.calls / FULL;
  // Adds the waiting summonings and resets them in one step, so a second claim gives nothing.
  altar.calls += std::exchange(altar.unclaimed, 0);
  // Several gauges may fill at once: going from 8 calls to 28 gives the heroes of rounds 0 and 1.
  // The cap at ROUNDS ends the heroes after the third, while later summonings still bring spirit.
  for (; round < std::min(altar.calls / FULL, ROUNDS); ++round)
    giveHero(player, GODS[round], godLevel(player));
}

// Claiming first makes the panel show the settled gauge and the heroes just received. It serves
// both as the entry to the activity and as the answer to the reward request.
void sendPanel(Session& player) {
  claim(player);
  const Altar& altar = altarOf(player);
  Of<GC_HERO_SUMMON_PANEL> panel{.intentionId = Activity::INSTANCE,
                                 .countDown = Activity::secondsLeft(player),
                                 .currRound = std::min(altar.calls / FULL + 1, ROUNDS),
                                 .totalRound = ROUNDS,
                                 .freeSummon = isFree(player, {0}),
                                 .goldConsume = PRICE};
  // The clamp cuts each round's share out of the common total: 13 calls show as 10, 3 and 0. A
  // full round counts as claimed at once, since claim has already handed over its hero.
  for (i32 round = 0; round < ROUNDS; ++round)
    panel.summonDetails.push_back(
        {.round = round + 1,
         .summonMax = FULL,
         .summonValue = std::clamp(altar.calls - round * FULL, 0, FULL),
         .icon = GODS[round],
         .heroName = say(player, findFigure(GODS[round])->name),
         .hasHero = findHero(player.role(), GODS[round]) != nullptr,
         .rewardState = altar.calls / FULL > round ? RewardState::CLAIMED : RewardState::AHEAD,
         .bonusInfos = {{CapitalType::SPIRIT, SPIRIT * FULL}}});
  player.send(GC_HERO_SUMMON_PANEL, panel);
}

const RunningActivity summons{{.type = WindowType::WINDOW_CALL_GODHERO,
                               .name = "Summon a God Hero | 召唤神将",
                               .desc = "Call until a god hero answers. | 召唤值满后神将降临。",
                               .enter = sendPanel}};

}  // namespace

ANSWERS {
  server.helps[65] = {
      "Every summons fills the gauge. When it is full, the hero comes. | "
      "每次召唤增加召唤值，召唤值满后获得神将。"};
  server.sells(
      ConsumeType::HERO_SUMMON,
      [](Session& player, const List<i32>& mode) { return isFree(player, mode) ? 0 : PRICE * timesOf(mode); },
      [](Session& player, const List<i32>& mode) {
        Altar& altar = altarOf(player);
        // Using the free summoning starts a wait of 24 hours, given in seconds. A paid one leaves
        // the wait alone.
        if (isFree(player, mode)) altar.free.set(player, 24 * 3600);
        // Only noted here; the spirit and any hero are given by claim, when the panel or the
        // reward is next requested.
        altar.unclaimed += timesOf(mode);
        const i32 round = altar.calls / FULL;
        // From 5 calls, ten more reach 15, and 15 / 10 = 1 is past round 0, so the hero comes; one
        // more reaches 6 and does not. The test against ROUNDS also keeps GODS[round] within the
        // array.
        const bool comes = round < ROUNDS && (altar.calls + timesOf(mode)) / FULL > round;
        const Text name = comes ? say(player, findFigure(GODS[round])->name)
                                : say(player, "{0} hero spirit | {0}将魂", SPIRIT * timesOf(mode));
        // This only announces the result. When a hero comes, the message names the hero alone,
        // although claim gives the spirit for the same summonings as well.
        player.send(GC_HERO_SUMMON_RESULT, {.intentionId = Activity::INSTANCE,
                                            .round = round + 1,
                                            .summonValue = timesOf(mode),
                                            .rewardType = comes ? SummonReward::HERO : SummonReward::HERO + 1,
                                            .icon = comes ? GODS[round] : SPIRIT_ICON,
                                            .extraInfo = writeJson(Value::table({{"name", name}}))});
      });
  server.on(CG_HERO_SUMMON_REWARD, sendPanel);
  server.on(CG_HERO_SUMMON_RANDOM_REWARD, [](Session& player) {
    // The answer is fixed: the spirit that a single summoning brings.
    player.send(GC_HERO_SUMMON_RANDOM_REWARD, {.bonuses = {{CapitalType::SPIRIT, SPIRIT}}});
  });
}

}  // namespace realm
