/*
 * Runs an endless round of events from one stored number for each role, the count of events that
 * are over. The id of the current event and its entry in HAPPENINGS both follow from that count.
 * settle answers choices, donations and awards, and fight answers battles; on success both end in
 * finish, which reports the deed. letPass moves on without deed or reward when the time is up.
 * Both ways lead through goOn, so the client hears of the next event at once.
 */
#include "game/net/message/randomevent.h"
#include "realm/features/quests/randomEvent/places.h"
#include "realm/server/battles.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/tasks.h"

// Random events at the capital, one of each kind. The next event follows when the current one has been
// settled or has expired.

namespace realm {
namespace {

using namespace RandomeventCGMessage;
using namespace RandomeventGCMessage;
using namespace EventType;
constexpr i16 GOLD = CapitalType::GOLD, SILVER = CapitalType::SILVER, WOOD = CapitalType::WOOD,
              FOOD = CapitalType::FOOD;

// The time for one event, 30 minutes.
constexpr i32 SECONDS = 1800;

struct Share {
  // The amount in bonus takes the place of {0}.
  const char* text = nullptr;
  BonusInfoData bonus;
};
struct Happening {
  i32 kind;
  i32 icon;
  const char* name = nullptr;
  // The meaning depends on the kind: a choice gives one of the two, a battle or an award gives
  // both, and a donation takes the first and gives the second.
  Share first, second;
};
const Happening HAPPENINGS[] = {{CHOICE,
                                 1003,
                                 "A captured convoy | 截获辎重",
                                 {"{0} silver | {0}银币", {SILVER, 10'000}},
                                 {"{0} food | {0}粮食", {FOOD, 30'000}}},
                                {BATTLE,
                                 1002,
                                 "Bandits | 山贼来袭",
                                 {"{0} silver | {0}银币", {SILVER, 10'000}},
                                 {"{0} gold | {0}金币", {GOLD, 5}}},
                                {DONATION,
                                 1004,
                                 "A bad harvest | 荒年赈灾",
                                 {"{0} food | {0}粮食", {FOOD, 10'000}},
                                 {"{0} gold | {0}金币", {GOLD, 10}}},
                                {AWARD,
                                 1001,
                                 "Buried treasure | 掘地得宝",
                                 {"{0} gold | {0}金币", {GOLD, 5}},
                                 {"{0} wood | {0}木材", {WOOD, 8000}}}};

Value& settled(Session& player) { return player.role().features["settledEvents"]; }
i32 eventId(Session& player) { return settled(player).toInt() + 1; }
const Happening& happening(Session& player) {
  // Goes through the table in order and starts again at the top: event 4 has index 3, event 5 has
  // index 0.
  return HAPPENINGS[static_cast<std::size_t>(eventId(player) - 1) % std::size(HAPPENINGS)];
}
struct Happened {
  Period time{SECONDS};  // of the current event
};
Period& eventTime(Session& player) { return kept<Happened>(player, "eventTime").time; }
i32 cityOfEvent(Session& player) { return capitalOf(player, mapOf(player)); }

void tellEvent(Session& player) {
  const Happening& now = happening(player);
  // The level rises at every fourth id: events 1 to 3 have level 1, events 4 to 7 level 2.
  const EventInfoData event{.eventId = eventId(player),
                            .cityId = cityOfEvent(player),
                            .eventLvl = 1 + eventId(player) / 4,
                            .eventIcon = now.icon,
                            .eventFinishTime = eventTime(player).left(player),
                            .eventName = say(player, now.name),
                            .eventType = now.kind,
                            .bonusAName = say(player, now.first.text),
                            .bonusAParms = {now.first.bonus.bonusValue},
                            .bonusBName = say(player, now.second.text),
                            .bonusBParms = {now.second.bonus.bonusValue}};
  player.send(GC_EVENT_INFOS, {.events = {event}});
}

void goOn(Session& player) {
  // The id is the count plus 1, so storing it raises the count by one, for expired events too.
  settled(player) = eventId(player);
  tellEvent(player);
}

// An event does not expire while the player is fighting for it.
void letPass(Session& player) {
  if (!isWatchingBattle(player) && eventTime(player).isNew(player)) goOn(player);
}

void finish(Session& player) {
  // Must be sent before goOn, after which eventId already gives the next event.
  player.send(GC_EVENT_FINISH, {.eventId = eventId(player), .cityId = cityOfEvent(player)});
  // Gives the next event its full time instead of the rest of this one's.
  eventTime(player) = Period(SECONDS);
  reportDeed(player, Deed::SettleEvent);
  goOn(player);
}

void settle(Session& player, i32 id, i32, i32 option) {
  const Happening& now = happening(player);
  // A late request for an event that is already over has an old id and is ignored. Battles are
  // left to fight.
  if (id != eventId(player) || now.kind == BATTLE) return;
  // If the player cannot pay, the event stays as it is and can still be settled until it expires.
  if (now.kind == DONATION && !take(player, {now.first.bonus})) return;
  // For a choice, option 1 gives the first share and any other number the second. A donation
  // arrives here already paid and gives only the second, while an award gives both.
  const bool givesFirst = now.kind == AWARD || (now.kind == CHOICE && option == 1);
  List<Text> gains;
  auto gain = [&](const Share& share) {
    give(player, {share.bonus});
    gains.push_back(say(player, share.text, share.bonus.bonusValue));
  };
  if (givesFirst) gain(now.first);
  if (!givesFirst || now.kind == AWARD) gain(now.second);
  tell(player, "Gained: {0} | 获得：{0}", framework::StringUtil::join(gains, say(player, ",  | 、")));
  finish(player);
}

void fight(Session& player, i32 id) {
  const Happening& now = happening(player);
  if (id != eventId(player) || now.kind != BATTLE) return;
  offerBattle(player, {.type = BattleType::BATTLE_TYPE_RANDOMEVENT,
                       .name = say(player, now.name),
                       .enemies = troop(player, {Roster::ZHANG_JIAO, Roster::MENG_HUO},
                                        withinReach(player, 15), say(player, now.name)),
                       .rewards = {now.first.bonus, now.second.bonus},
                       .onEnd = [id](Session& lord, const Outcome& outcome) {
                         // The battle ends after fight has returned, so the id is captured by
                         // value and compared again, as the event may be over by then. A defeat
                         // leaves the event open. The rewards are part of the battle offer, and
                         // finish itself gives none.
                         if (outcome.isVictory && id == eventId(lord)) finish(lord);
                       }});
}

}  // namespace

ANSWERS {
  watch(server, letPass);
  server.on(CG_DO_EVENT, settle);
  server.on(CG_BATTLE_EVENT, fight);
  server.entered.add(&server, tellEvent);
  mapEntered().add(&server, [&server](Session& player, Map& map) {
    if (map.kind == MapKind::Home && server.sessionOf(player.role()) == &player) tellEvent(player);
  });
}

}  // namespace realm
