/*
 * Collects silver, wood and food for the guards until they are ready to march, then sends them
 * against a city. Donations fill the three collections, and once all are full the phase changes to
 * READY. An attack puts fresh collections and phases in place but keeps the experience, and each
 * request answers with the panel or a message.
 */
#include "game/net/message/guard.h"
#include "realm/features/country/country/duties.h"

namespace realm {
namespace {

using namespace ApplicationCMD;
using namespace GuardCGMessage;

enum GuardPhase { GATHERING, READY };
constexpr i32 EXP = 100, DAILY = 3;

struct Guards {
  Phases phases{{86'400, 86'400}};
  std::array<Collection, 3> kinds{{{CapitalType::SILVER, 2000, 16'000, 20'000},
                                   {CapitalType::WOOD, 1000, 9000, 10'000},
                                   {CapitalType::FOOD, 3000, 30'000, 30'000}}};
  i32 exp = 0;
};
const Phased<Guards> guardsOf{"guards"};
i32& attacksOf(Session& player) { return keptToday<i32>(player, "guardAttacks"); }

void showGuards(Session& player) {
  Guards& guards = guardsOf(player);
  const bool isReady = guards.phases.now(player) == READY;
  List<GuardResourceModelData> tracks;
  // In READY each track is shown as full, whatever was really given.
  for (const Collection& kind : guards.kinds)
    tracks.push_back({.currencyType = kind.currency,
                      .currencyValue = Long::fromNumber(isReady ? kind.needed : kind.given),
                      .maxValue = Long::fromNumber(kind.needed),
                      .valuePerTime = kind.perTime,
                      .countDown = kind.cooldown.left(player),
                      .cdLimit = Collection::LIMIT});
  player.send(GC_GUARD_PANEL, {.stage = isReady ? 2 : 1,
                               .exp = guards.exp,
                               .resources = tracks,
                               .currAttackTime = attacksOf(player),
                               .maxAttackTime = DAILY});
}

}  // namespace

ANSWERS {
  server.helps[81] = {
      "The guards of the capital march once the kingdom has armed and fed them. | "
      "全国捐齐军资后，禁卫军即可出征。"};
  server.on(CG_GUARD_PANEL, showGuards);
  server.on(CG_GUARD_DONATE, [](Session& player, i32 currency) {
    Guards& guards = guardsOf(player);
    // An unknown currency yields no collection, and a donation that is not received adds no
    // experience. The panel is sent in either case.
    if (Collection* kind = collectionOf(guards.kinds, currency); kind && kind->receive(player, EXP))
      guards.exp += EXP;
    if (std::ranges::all_of(guards.kinds, &Collection::isFull)) guards.phases.enter(player, READY);
    showGuards(player);
  });
  server.sells(PaidAction{"COUNTRY_GUARD_CLEARCD"}, RESET_GOLD, [](Session& player, const List<i32>& of) {
    // Clears the waiting time of the paid currency only; the other two keep theirs.
    if (Collection* kind = collectionOf(guardsOf(player).kinds, of.at(0))) kind->cooldown = {};
    showGuards(player);
  });
  server.on(CG_GUARD_ATTACK, [](Session& player) {
    // The counter belongs to the day and not to Guards, so the reset below does not give back
    // attacks.
    if (attacksOf(player) == DAILY)
      return tell(player, "The guards cannot march again today. | 今日出征次数已用完");
    ++attacksOf(player);
    // Replaces everything but the experience, so the next collection starts from the initial
    // amounts.
    guardsOf(player) = {.exp = guardsOf(player).exp};
    const Text target = attackOn(player, attackerOf(player.role().info.country));
    tell(player,
         target.empty()
             ? say(player, "The guards march out of the capital. | 禁卫军已自都城出征")
             : say(player,
                   "The guards march out of the capital and attack {0}. | 禁卫军已自都城出征，正在攻打{0}",
                   target));
  });
}

}  // namespace realm
