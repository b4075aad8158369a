/*
 * Runs three dealings with tribes: a timed expedition, a trial with rising levels, and diplomacy
 * that turns a tribe against the kingdom it served. The first two share the fighting flag of the
 * homeland tribe's camp, so each has to respect the other when setting it. Watchers compare the
 * current phase, round or progress with what the player was last told, and send a panel only when
 * it has moved on. Diplomacy collects gifts until a tribe is won, and sending it out uses up that
 * progress.
 */
#include "game/constant/activity_type.h"
#include "game/net/message/barbarian_trial.h"
#include "realm/features/country/country/duties.h"

namespace realm {
namespace {

using namespace ApplicationCMD;
using namespace ActivityCGMessage;

constexpr i32 GIFT = 5000, GIFT_EXP = 300, GIFT_COOLDOWN = 1500, STEP = 20, DAILY_STARTS = 3;

enum TrialPhase { READY, RUNNING, RESTING };
constexpr i32 TRIAL_TIME = 600;
struct Trial {
  Phases phases{{86'400, TRIAL_TIME, 120}};
  // What the last panel showed. The watcher and the reward in showTrial both rely on these, so
  // they must change only when a panel is sent.
  i32 toldPhase = READY, toldPercent = 0;
};
const Phased<Trial> trialOf{"tribeTrial"};

constexpr i32 EXPEDITION_TIME = 5400;
struct Expedition {
  Phases phases{{EXPEDITION_TIME}};
  // The round last shown. A difference from the current round means that an expedition has ended
  // and its reward is due.
  i32 toldRound = 0;
};
const Phased<Expedition> expeditionOf{"expedition"};

struct Talks {
  // A new tribe starts at 20, so four gifts win it. After it has ridden out it starts at 0 and
  // needs five.
  i32 percent = STEP;
  Wait cooldown;
};
using Diplomacy = std::map<i32, Talks>;  // by the country that the tribe supports
Diplomacy& diplomacyOf(Session& player) { return kept<Diplomacy>(player, "diplomacy"); }
i32& startsOf(Session& player, i32 tribe) {
  // Looking up a tribe creates its counter at 0, so the first request of a day needs no
  // preparation.
  return keptToday<std::map<i32, i32>>(player, "tribesSentOut")[tribe];
}

ActivityDetailInfoData fightAgainstTribe(Session& player, i32 leftTime) {
  return {.activityID = 21,
          .activityType = ActivityType::EXPEDITION,
          .activityName =
              say(player, "The Chieftain of {0} | {0}首领", mapOf(player).nameOf(homelandOf(player).tribe)),
          .leftTime = leftTime,
          .activityDesc =
              say(player, "Break his riders until he bows to the kingdom. | 击溃其骑兵，令其俯首称臣。")};
}

i32 percentOf(Session& player) {
  // Measures progress only while the trial is RUNNING, the phase that lasts TRIAL_TIME. With 450
  // of 600 left it gives 150 * 100 / 600 = 25.
  return (TRIAL_TIME - trialOf(player).phases.left(player)) * 100 / TRIAL_TIME;
}

// While the tribe is at war, its camp can be attacked.
void setAtWar(Session& player, bool isAtWar) {
  Map& map = mapOf(player);
  WorldCityInfoData& camp = map.cities.at(homelandOf(player).tribe);
  // Without this return, every refresh of a panel would send the city again although nothing had
  // changed.
  if (camp.fighting == i32{isAtWar}) return;
  camp.fighting = isAtWar;
  tellCity(player, map, camp.cityID);
}

void showExpedition(Session& player) {
  setAtWar(player, true);
  Expedition& expedition = expeditionOf(player);
  const i32 left = expedition.phases.left(player);
  // The exchange stores the new round and returns the old one, so the reward is given once per
  // change. Since toldRound starts at 0, opening the panel in round 0 gives nothing.
  if (std::exchange(expedition.toldRound, expedition.phases.round) != expedition.phases.round)
    reward(player, rankRewards());
  player.send(GC_SHOW_EXPEDITION_BARBARIAN, {.cityID = homelandOf(player).tribe,
                                             .cityName = mapOf(player).nameOf(homelandOf(player).tribe),
                                             .percent = 100 - 100 * left / EXPEDITION_TIME,
                                             .detail = fightAgainstTribe(player, left),
                                             .rank = standingOf(true, false)});
}

void showTrial(Session& player) {
  Trial& trial = trialOf(player);
  Phases& phases = trial.phases;
  const i32 phase = phases.now(player), level = phases.round + 1;
  // Pays when a trial last seen RUNNING is now RESTING. The exchange overwrites the old phase, so
  // showing the panel again during the rest does not pay twice.
  if (std::exchange(trial.toldPhase, phase) == RUNNING && phase == RESTING) reward(player, rankRewards());
  trial.toldPercent = percentOf(player);
  // A trial that is not running must not end the war while an expedition is under way.
  setAtWar(player, phase == RUNNING || expeditionOf(player).phases.hasBegun());
  if (phase == RUNNING)
    return player.send(GC_SHOW_BARBARIAN_TRIALL,
                       {.lvl = level,
                        .cityID = homelandOf(player).tribe,
                        .cityName = mapOf(player).nameOf(homelandOf(player).tribe),
                        .percent = trial.toldPercent,
                        .detail = fightAgainstTribe(player, phases.left(player)),
                        .rank = standingOf(true, false),
                        .countryRank = {.country = player.role().info.country, .amount = 48'200}});
  player.send(GC_SHOW_PRE_BARBARIAN_TRIALL,
              {.lvl = level,
               .triallDesc = say(
                   player,
                   "The tribe follows only the strong. Beat its warriors in their own camp, and they will "
                   "ride with you. | 蛮族只服强者。在其营地击败勇士，他们便会随您征战。"),
               .CD = phase == RESTING ? phases.left(player) : 0});
}

// The map marks the tribes in this list and removes the marks of all others.
void tellWonTribes(Session& player) {
  List<DiplomacyCountryData> tribes;
  // Lists tribes not yet won as well, with a false flag. An entry exists once the player has
  // looked at the tribe's talks.
  for (const auto& [tribe, talks] : diplomacyOf(player)) tribes.push_back({tribe, talks.percent == 100});
  player.send(GC_DIPLOMACY_EXP_IS_MAX, {.countries = tribes});
}

void showTalks(Session& player, i32 tribe) {
  // The lookup creates the talks on first sight, which is why a tribe shows 20 percent before any
  // gift.
  const Talks& talks = diplomacyOf(player)[tribe];
  player.send(GC_SHOW_DIPLOMACY_PANEL,
              {.percent = talks.percent,
               .desc = say(player,
                           "Gifts turn a chieftain's heart. Once he is won, he rides against the kingdom "
                           "that he served. | 厚礼可动首领之心。收买完成后，他将攻打旧主。"),
               .cd = talks.cooldown.left(player),
               .mountPurchaseCost = GIFT,
               .mountPurchaseExp2Player = GIFT_EXP,
               .infoPurchaseExp2Player = 2 * GIFT_EXP,
               .curCallBarbarianNpcTimes = startsOf(player, tribe),
               .callBarbarianNpcTimes = DAILY_STARTS});
  tellWonTribes(player);
}

}  // namespace

ANSWERS {
  mapEntered().add(&server, [](Session& player, Map& map) {
    if (map.kind == MapKind::Home && !diplomacyOf(player).empty()) tellWonTribes(player);
  });
  server.on(CG_SHOW_EXPEDITION_PANEL, showExpedition);
  watch(server, [](Session& player) {
    Phases& phases = expeditionOf(player).phases;
    // now is called first so that round is up to date when it is compared. An expedition that has
    // not begun is left alone.
    if (phases.hasBegun() && (phases.now(player), phases.round != expeditionOf(player).toldRound))
      showExpedition(player);
  });
  server.on(CG_SHOW_BARBARIAN_TRIALL_PANEL, showTrial);
  watch(server, [](Session& player) {
    // Hides the gift step of 20 within this watcher. The panel is renewed after each 5 percent,
    // which is 30 of the trial's 600.
    constexpr i32 STEP = 5;
    Trial& trial = trialOf(player);
    if (!trial.phases.hasBegun()) return;
    const i32 phase = trial.phases.now(player);
    if (phase != trial.toldPhase || (phase == RUNNING && percentOf(player) >= trial.toldPercent + STEP))
      showTrial(player);
  });
  server.on(CG_START_BARBARIAN_TRIALL, [](Session& player) {
    // Pressing start again during a trial or its rest only shows the panel, so the running time is
    // not reset.
    if (trialOf(player).phases.now(player) == READY) trialOf(player).phases.enter(player, RUNNING);
    showTrial(player);
  });
  server.on(CG_SHOW_DIPLOMACY_PANEL, showTalks);
  server.on(CG_DIPLOMACY_PURCHASE, [](Session& player, i32 tribe) {
    // The percentage is tested before payment, so a tribe already won takes no more silver.
    if (Talks& talks = diplomacyOf(player)[tribe];
        talks.percent < 100 && take(player, {{CapitalType::SILVER, GIFT}})) {
      talks.percent += STEP;
      talks.cooldown.add(player, GIFT_COOLDOWN);
      reward(player, {{CapitalType::EXP, GIFT_EXP}});
    }
    showTalks(player, tribe);
  });
  server.sells(PaidAction{"TRIBE_REFRESH_CD"}, RESET_GOLD, [](Session& player, const List<i32>& of) {
    diplomacyOf(player)[of.at(0)].cooldown = {};
    showTalks(player, of.at(0));
  });
  server.on(CG_START_BARBARIAN_DIPLOMACY, [](Session& player, i32 tribe) {
    i32& starts = startsOf(player, tribe);
    // Stored before the talks are reset, because the messages below still need the answer once
    // percent is 0.
    const bool rides = diplomacyOf(player)[tribe].percent == 100 && starts < DAILY_STARTS;
    if (rides) {
      // Drops the cooldown along with the percentage, so the new talks begin without a wait.
      diplomacyOf(player)[tribe] = {.percent = 0};
      ++starts;
    }
    const Text target = rides ? attackOn(player, tribe) : Text();
    tell(player, !rides ? say(player, "The tribe will not ride again today. | 蛮族今日不再出兵")
                 : target.empty() ? say(player, "The tribe rides out. | 蛮族已经出兵")
                                  : say(player, "The tribe falls upon {0}. | 蛮族正在攻打{0}", target));
    showTalks(player, tribe);
  });
}

}  // namespace realm
