/*
 * Keeps one Assistant record per player, while the marked cities lie in two lists among the role's
 * features. Online, the work goes back and forth with the client: orderNext() names a city, the
 * client answers with heroes, and attack() repeats on a timer until the city is taken and
 * orderNext() is due again. A second timer trades silver or wood for food. Offline, nothing runs:
 * leaving stores the time, and report() settles the result in one step after the player returns.
 * Hiring, expiry and a lack of targets all act through the same record, so its flags decide
 * whether a timer goes on.
 */
#include <deque>
#include "game/model/capital_type.h"
#include "game/net/message/autoassist.h"
#include "game/net/message/autooffline.h"
#include "game/net/message/world.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

// The two assistants. One sends the selected heroes against the marked cities while the player is online. The
// other conquers a city while the player is offline.

namespace realm {
namespace {
using namespace AutoassistCGMessage;
using namespace AutoassistGCMessage;
using namespace AutoofflineCGMessage;
using namespace AutoofflineGCMessage;

// Times are in milliseconds: a round lasts 5 seconds, an exchange comes once a minute.
constexpr i64 DAY = 86'400'000, ROUND = 5000, EXCHANGE_EVERY = 60'000;
constexpr i32 OFFLINE_HOURS = 8, FOOD_FOR_A_CITY = 5000;
// Keys of the two lists of marks, which are independent of each other.
constexpr char TARGETS[] = "assistTargets", OFFLINE_TARGETS[] = "offlineTargets";

constexpr struct Offer {
  i32 days, price, food;
} OFFERS[] = {{1, 30, 10'000}, {7, 180, 80'000}, {30, 600, 400'000}};

struct Assistant {
  // In milliseconds on the clock of timeOf(). It is 0 before the first hire and again once the
  // expiry has been announced.
  i64 endTime = 0;
  bool attacks = false, exchanges = false;
  // 2 pays for the exchange with wood, any other value with silver.
  i16 costType = 1;
  TimerId round = 0, exchange = 0;

  bool attacksOffline = false;
  // Already taken from the player's own stock; emptyBag() gives them back.
  i32 food = 0, tokens = 0;  // supplies for the offline attack
  i64 leftAt = 0;

  bool isHired(Session& player) const { return endTime > timeOf(player); }
  // An expired time is sent as 0 even before endWhenDue() has cleared it.
  Long end(Session& player) const { return Long::of(isHired(player) ? static_cast<u64>(endTime) : 0); }
};
Assistant& assistantOf(Session& player) { return kept<Assistant>(player, "assistant"); }

bool checkHired(Session& player) {
  if (!assistantOf(player).isHired(player)) tell(player, "Hire the assistant first. | 请先购买助手。");
  return assistantOf(player).isHired(player);
}

// ---- the map

// Whether a city can be conquered. Capitals, tribes and cities in the fog cannot.
bool canFall(Session& player, i32 cityId) {
  const Map& map = mapOf(player);
  const auto city = map.cities.find(cityId);
  // The test against end() must come first, because the others read the city. An unknown id is
  // simply not conquerable.
  return city != map.cities.end() && city->second.unlocked && !isOwn(player, map, cityId) &&
         city->second.country != BattleType::COUNTRY_MAN && std::ranges::count(map.capitals, cityId) == 0;
}

// Returns the shortest path to the nearest matching city. The path leads through the country's own cities. If
// there is none, it ends at the first city that has to be conquered on the way.
CityPath wayFrom(Session& player, i32 start, const std::function<bool(i32)>& fits) {
  const Map& map = mapOf(player);
  // The first pass walks only through own cities. The second also passes through cities that can
  // fall, and runs only if the first finds nothing.
  for (bool fights : {false, true}) {
    // Holds the path to each city reached and also serves as the visited set. The search goes
    // breadth first, so the first match has the fewest steps.
    std::map<i32, CityPath> ways{{start, {start}}};
    for (std::deque<i32> open{start}; !open.empty(); open.pop_front()) {
      const i32 city = open.front();
      // Tested before the check for passage, so a foreign city can be the goal even in the first
      // pass. If the start itself matches, the path is just the start.
      if (fits(city)) {
        CityPath way = ways[city];
        const auto front =
            std::find_if(way.begin() + 1, way.end(), [&](i32 stage) { return !isOwn(player, map, stage); });
        // With A and B own and C and D foreign, the path A, B, C, D is cut to A, B, C. The search
        // for the front skips the start, which may be foreign itself.
        if (front != way.end()) way.erase(front + 1, way.end());
        return way;
      }
      if (city != start && !isOwn(player, map, city) && !(fights && canFall(player, city))) continue;
      for (i32 next : map.files->neighbours(city)) {
        // try_emplace() fails for a city already reached, which keeps its shorter path and ends
        // cycles. A new city gets a copy of the path so far, to which the next line adds the city.
        if (!map.cities.contains(next) || !ways.try_emplace(next, ways[city]).second) continue;
        ways[next].push_back(next);
        open.push_back(next);
      }
    }
  }
  return {};
}

// Returns the marked cities that have not been conquered yet.
List<AutoAttackCityData> targetsOf(Session& player, const char* kind) {
  List<AutoAttackCityData> targets;
  // Conquered cities are left out but keep their marks, so a city that is lost later becomes a
  // target again.
  for (const auto& [id, isMarked] : player.role().features[kind].entries())
    if (const i32 city = Value(id).toInt(); !isOwn(player, mapOf(player), city))
      targets.push_back({city, mapOf(player).nameOf(city)});
  return targets;
}

i8 mark(Session& player, const char* kind, i32 cityId, bool isWanted) {
  Value& marks = player.role().features[kind];
  // The result is the mark as it now stands, not as requested. A refused request also erases an
  // older mark of that city.
  const bool isMarked = isWanted && canFall(player, cityId);
  if (isWanted && !isMarked) tell(player, "This city cannot be taken. | 此城无法攻占。");
  if (isMarked)
    marks.set(std::to_string(cityId), true);
  else
    marks.erase(std::to_string(cityId));
  return isMarked;
}

// Marks the nearest foreign city when the assistant has just been hired.
void propose(Session& player) {
  const CityPath way =
      wayFrom(player, capitalOf(player, mapOf(player)), [&](i32 city) { return canFall(player, city); });
  // A list that still has targets is left as it is, so renewing the hire does not change the
  // player's choice. The last city of the path is the one that can be conquered.
  for (const char* kind : {TARGETS, OFFLINE_TARGETS})
    if (!way.empty() && targetsOf(player, kind).empty()) mark(player, kind, way.back(), true);
}

// ---- while the player is online

void showPanel(Session& player) {
  const Assistant& assistant = assistantOf(player);
  player.send(GC_AUTO_ASSIST_FUNC_PANEL, {.attackCities = targetsOf(player, TARGETS),
                                          .autoAttack = assistant.attacks,
                                          .autoBlackMarket = assistant.exchanges,
                                          .costType = assistant.costType,
                                          .endTime = assistant.end(player)});
}

void showOffers(Session& player) {
  List<AutoAssistData> offers;
  // The size is read before the offer is added, so the ids are 1, 2 and 3, just as offerOf()
  // expects them.
  for (const Offer& offer : OFFERS)
    offers.push_back(
        {.assistId = static_cast<i32>(offers.size() + 1),
         .effectTime = offer.days,
         .price = offer.price,
         .gifts = {{CapitalType::FOOD, offer.food}, {CapitalType::SPECIAL_TOKEN, offer.days * 2}}});
  player.send(GC_AUTO_ASSIST_BUY_PANEL, {.assists = offers, .endTime = assistantOf(player).end(player)});
}

const Offer& offerOf(const List<i32>& parameters) {
  // No parameter means the first offer, and ids out of range move to the nearest one: 0 becomes 1
  // and 9 becomes 3. Price and delivery both use this, so they agree on the offer.
  return OFFERS[std::clamp(parameters.empty() ? 1 : parameters[0], 1, 3) - 1];
}

void stop(Session& player) {
  Assistant& assistant = assistantOf(player);
  clearTimer(assistant.round);
  // Clearing the flag through exchange() sends the message only if an attack was really on. Heroes
  // already marching are not called back here.
  if (std::exchange(assistant.attacks, false))
    player.send(WorldGCMessage::GC_HANGUP_STATE, {.state = HangupState::ASSISTANT_STOPPED});
}

void end(Session& player) {
  stop(player);
  // The timer of the exchange may still fire once, but exchange() then sees the flag and does not
  // set another.
  assistantOf(player).exchanges = false;
  player.send(GC_AUTO_ASSIST_END, {});
}

void endWhenDue(Session& player) {
  Assistant& assistant = assistantOf(player);
  if (assistant.endTime == 0 || assistant.isHired(player)) return;
  // Cleared before end(), so that an expiry is announced once however often this is called.
  assistant.endTime = 0;
  end(player);
}

void orderNext(Session& player) {
  const List<AutoAttackCityData> targets = targetsOf(player, TARGETS);
  // Only names the city. The fight begins when the client answers with CG_START_AUTO_ASSIST_HANGUP
  // and its heroes.
  if (!targets.empty())
    return player.send(AutoassistGCMessage::GC_AUTO_ATTACK_CITY, {.cityId = targets.front().cityId});
  end(player);
  tell(player, "The assistant has no city left to take. | 助手已没有可进攻的城池。");
}

// Sends all idle heroes to the city, repeatedly, until it is conquered. The client refills the troops with
// each order, so a hero without troops waits for the next one.
void attack(Session& player, i32 cityId, const List<i32>& heroIDs) {
  using namespace BattleType;
  constexpr i32 BUSY = SOLDIER_STATE_MOVE | SOLDIER_STATE_BATTLE | SOLDIER_STATE_RECRUIT;
  Assistant& assistant = assistantOf(player);
  // A new request replaces the round that is pending; otherwise two loops would run side by side.
  clearTimer(assistant.round);
  if (isOwn(player, mapOf(player), cityId)) return orderNext(player);
  Map& map = mapOf(player);
  for (i32 id : heroIDs) {
    Hero* hero = findHero(player.role(), id);
    // Heroes that are unknown or still moving, fighting or recruiting sit this round out and are
    // looked at again in the next.
    if (!hero || hero->state & BUSY) continue;
    // No timer is set on this way out. The loop goes on only when the client answers the new
    // order.
    if (dataOf(player, *hero)->hp == 0) return orderNext(player);
    // The path ends at the first city to be conquered, so a distant target is reached over several
    // rounds, each with a fresh path from where the hero stands.
    march(player, map, *hero, wayFrom(player, cityOf(map, *hero), [=](i32 city) { return city == cityId; }));
  }
  assistant.round =
      setTimeout(&player, ROUND, [&player, cityId, heroIDs] { attack(player, cityId, heroIDs); });
}

void exchange(Session& player) {
  Assistant& assistant = assistantOf(player);
  clearTimer(assistant.exchange);
  // Switching the exchange off also comes through here: the timer is cleared above and none is
  // set.
  if (!assistant.exchanges || !assistant.isHired(player)) return;
  // If the player cannot pay, this minute brings nothing, but the timer is set anyway and trading
  // resumes once he can.
  if (takeCurrency(player, assistant.costType == 2 ? CapitalType::WOOD : CapitalType::SILVER, 1000))
    giveCurrency(player, CapitalType::FOOD, 1500);
  assistant.exchange = setTimeout(&player, EXCHANGE_EVERY, [&player] { exchange(player); });
}

// ---- while the player is offline

void showOfflinePanel(Session& player) {
  const Assistant& assistant = assistantOf(player);
  player.send(GC_AUTO_OFFLINE_PANEL, {.attackCities = targetsOf(player, OFFLINE_TARGETS),
                                      .offOn = assistant.attacksOffline,
                                      .food = std::to_string(assistant.food),
                                      .specialToken = assistant.tokens,
                                      .endTime = assistant.end(player),
                                      .time = OFFLINE_HOURS});
}

void emptyBag(Session& player) {
  // The fields are set to 0 as their values are read, so a second call gives nothing more.
  reward(player, {{CapitalType::FOOD, std::exchange(assistantOf(player).food, 0)},
                  {CapitalType::SPECIAL_TOKEN, std::exchange(assistantOf(player).tokens, 0)}});
}

bool fillBag(Session& player, i32 food, i32 tokens) {
  if (!take(player, {{CapitalType::FOOD, food}, {CapitalType::SPECIAL_TOKEN, tokens}})) return false;
  // Overwrites instead of adding, so the bag has to be emptied first or its contents would be
  // lost.
  assistantOf(player).food = food;
  assistantOf(player).tokens = tokens;
  return true;
}

void report(Session& player) {
  Assistant& assistant = assistantOf(player);
  const List<AutoAttackCityData> targets = targetsOf(player, OFFLINE_TARGETS);
  // The comparison gives 0 or 1, so one absence takes at most one city, however much food is in
  // the bag.
  const i32 cities = !targets.empty() && assistant.food >= FOOD_FOR_A_CITY;
  // A token is used if there is one, but the city falls without it too.
  const i32 tokens = std::min(assistant.tokens, cities);
  if (cities > 0) {
    Map& map = mapOf(player);
    // Ownership changes only now, after the return, and before tellCity() so that it works with
    // the new country.
    map.cities.at(targets.front().cityId).country =
        static_cast<decltype(WorldCityInfoData::country)>(player.role().info.country);
    tellCity(player, map, targets.front().cityId);
    giveCurrency(player, CapitalType::EXP, 800);
  }
  // With 12000 food and 3 tokens, one city leaves 7000 food and 2 tokens. Without a conquest both
  // stay as they are.
  assistant.food -= cities * FOOD_FOR_A_CITY;
  assistant.tokens -= tokens;
  // The offline attack has to be switched on again for the next absence.
  assistant.attacksOffline = false;
  // The time is in seconds and stops at eight hours: 2 hours away give 7200, 10 hours give 28800.
  // Kills and experience are fixed amounts per city.
  player.send(GC_AUTO_OFFLINE_REPORT, {.time = static_cast<i32>(std::min<i64>(
                                           (timeOf(player) - assistant.leftAt) / 1000, OFFLINE_HOURS * 3600)),
                                       .kill = std::to_string(cities * 12'400),
                                       .exp = std::to_string(cities * 800),
                                       .costFood = std::to_string(cities * FOOD_FOR_A_CITY),
                                       .food = std::to_string(assistant.food),
                                       .costSpecialToken = tokens,
                                       .specialToken = assistant.tokens});
}

}  // namespace

ANSWERS {
  server.helps[67] = {
      "Mark the cities to be taken on the world map, then start the assistant and choose its heroes. | "
      "在世界地图上标记目标城池，然后开启助手并选择武将。",
      "It attacks one city after the other until all are taken. | 助手将依次进攻，直到全部攻克。"};
  server.helps[76] = {
      "While you are away the assistant attacks the cities that you have marked for it. | "
      "离线期间，助手将进攻您标记的城池。",
      "It pays out of its own bag, and stops when that is empty. | 消耗从离线背包中扣除，用尽即停。"};
  server.on(CG_AUTO_ASSIST, showPanel);
  server.on(CG_AUTO_ASSIST_BUY_PANEL, showOffers);
  server.sells(
      ConsumeType::AUTO_ASSIST,
      [](Session&, const List<i32>& parameters) { return offerOf(parameters).price; },
      [](Session& player, const List<i32>& parameters) {
        const Offer& offer = offerOf(parameters);
        Assistant& assistant = assistantOf(player);
        // A running hire is prolonged from its end, an expired one from now: 2 days left plus 7
        // give 9. DAY is 64 bits wide, which the 2,592,000,000 milliseconds of 30 days need.
        assistant.endTime = std::max(assistant.endTime, timeOf(player)) + offer.days * DAY;
        give(player, {{CapitalType::FOOD, offer.food}, {CapitalType::SPECIAL_TOKEN, offer.days * 2}});
        // Comes before the panel, so that the proposed city is already listed.
        propose(player);
        showPanel(player);
      });
  const auto markTarget = [](Session& player, i32 cityId, i8 isWanted) {
    player.send(GC_AUTO_ATTACK_CITY_RESULT,
                {.cityId = cityId, .goalCity = mark(player, TARGETS, cityId, isWanted)});
  };
  server.on(CG_AUTO_ATTACK_CITY, markTarget);
  server.on(CG_AUTO_ATTACK_CITY_NEW,
            [=](Session& player, i32 cityId, i32, i8 isWanted) { markTarget(player, cityId, isWanted); });
  server.on(CG_AUTO_ASSIST_ATTACK, [](Session& player, i8 on) {
    // Stopping needs no hire, so it also works after the time has run out.
    if (!on) return stop(player);
    if (!checkHired(player)) return;
    // Set before orderNext(), which clears it again through end() if no city is left.
    assistantOf(player).attacks = true;
    orderNext(player);
  });
  server.on(CG_START_AUTO_ASSIST_HANGUP, [](Session& player, i32 cityId, const List<i32>& heroIDs) {
    // Drops an answer that arrives after the attack was stopped, and cities that the player's map
    // does not have.
    if (!assistantOf(player).attacks || !mapOf(player).cities.contains(cityId)) return;
    player.send(WorldGCMessage::GC_HANGUP_STATE, {.state = HangupState::ASSISTANT_RUNNING});
    attack(player, cityId, heroIDs);
  });
  server.on(CG_AUTO_ASSIST_BLACK_MARKET, [](Session& player, i8 on, i16 costType) {
    if (!checkHired(player)) return;
    assistantOf(player).exchanges = on;
    assistantOf(player).costType = costType;
    // Trades at once if switched on, so the flag and the currency must be set before.
    exchange(player);
  });

  watch(server, endWhenDue);

  server.on(CG_AUTO_OFFLINE_PANEL, showOfflinePanel);
  server.on(CG_AUTO_OFFLINE_ATTACK_CITY, [](Session& player, i32 cityId, i8 isWanted) {
    player.send(GC_AUTO_OFFLINE_ATTACK_CITY_RESULT,
                {.cityId = cityId, .flag = mark(player, OFFLINE_TARGETS, cityId, isWanted)});
  });
  server.on(CG_AUTO_OFFLINE_ATTACK, [](Session& player, i8 on) {
    // The hire is checked only when switching on, so switching off brings no message about hiring.
    assistantOf(player).attacksOffline = on && checkHired(player);
    showOfflinePanel(player);
  });
  server.on(CG_AUTO_OFFLINE_RESOURCE_SET, [](Session& player, const Text& typed, i32 tokens) {
    // Text that is no number counts as 0. The limit is applied while the value is still a double,
    // because converting one beyond the range of i32 is undefined; 3000000000 becomes 2147483647.
    const auto food = static_cast<i32>(std::clamp<double>(textToNumber(typed).value_or(0), 0, INT32_MAX));
    const i32 formerFood = assistantOf(player).food, formerTokens = assistantOf(player).tokens;
    // The old supplies go back first, so they can help to pay for the new ones: 3000 in the bag
    // and 2000 in stock allow 5000. If that fails, the former amounts are taken again.
    emptyBag(player);
    if (!fillBag(player, food, tokens)) fillBag(player, formerFood, formerTokens);
    showOfflinePanel(player);
  });
  server.on(CG_AUTO_OFFLINE_RESOURCE_RESTORE, [](Session& player) {
    emptyBag(player);
    showOfflinePanel(player);
  });

  server.left.add(&server, [](Session& player) {
    if (!player.isInGame()) return;
    Assistant& assistant = assistantOf(player);
    // attacksOffline stays as it is, since it decides about the report at the next entry. The
    // exchange timer ends by itself once it sees its flag cleared.
    assistant.attacks = assistant.exchanges = false;
    assistant.leftAt = timeOf(player);
  });
  server.entered.add(&server, [](Session& player) {
    if (assistantOf(player).attacksOffline) setTimeout(&player, 2000, [&player] { report(player); });
  });
}

}  // namespace realm
