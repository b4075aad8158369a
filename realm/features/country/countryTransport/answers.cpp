/*
 * Runs a country's supply convoy for a player, from the donations that fill it to the journey and
 * its payout. Donations raise the load, and the start request moves the phases from LOADING to
 * UNDER_WAY. From then on the position is derived from the time left, and followCarriage() passes
 * on each change it notices. tellCarriage() also settles the arrival, with toldPlace telling a
 * finished journey from one that never began. Beside this, a rival's carriage waits at a border
 * city and pays out when that city is taken.
 */
#include "game/net/message/bagtrans.h"
#include "realm/features/country/country/duties.h"
#include "realm/features/social/mail/letters.h"

namespace realm {
namespace {

using namespace ApplicationCMD;
using namespace BagtransCGMessage;
using namespace CarriageState;

// The values index the durations in Transport::phases, so both must keep the same order.
enum TransportPhase { LOADING, UNDER_WAY };
constexpr i32 LEG = 60, PER_LEVEL = 100, HIGHEST = 5, GOLD = 20;
// The index is the donation id the client sends, and also the place in Transport::cooldowns. Id 2
// adds 60 to the load and gives 300 experience.
constexpr std::pair<i16, i32> COSTS[] = {
    {CapitalType::FOOD, 2000}, {CapitalType::SILVER, 5000}, {CapitalType::GOLD, GOLD}};
constexpr i32 JOURNEY = 3 * LEG, AT_HOME = -1;

struct Transport {
  Phases phases{{86'400, JOURNEY}};
  std::array<Wait, std::size(COSTS)> cooldowns;
  // A load of 180 is level 1 with 80 points, so one donation of 20 reaches the 200 needed to set
  // out.
  i32 load = 180, given = 0, robbed = 0;
  i32 rivalAt = 0;          // the city at which the next country's carriage stops
  i32 toldPlace = AT_HOME;  // the last position sent; an index in the route
};
const Phased<Transport> transportOf{"transport"};

// Returns the carriage's position on its route, and the seconds until the next city.
std::pair<std::size_t, i32> placeOf(Session& player, const List<i32>& route) {
  // The route needs at least two cities, since legs is a divisor. With four cities a leg takes 60
  // seconds; if 70 of the 180 are left, 110 have passed, which gives index 1 and 10 seconds to go.
  const i32 legs = static_cast<i32>(route.size()) - 1, perLeg = JOURNEY / legs,
            passed = JOURNEY - transportOf(player).phases.left(player);
  // Seven legs take 25 seconds each, so after 175 seconds the quotient is already 7. Callers read
  // route[at + 1], hence the cap at legs - 1.
  return {std::min(passed / perLeg, legs - 1), perLeg - passed % perLeg};
}

// The rankings list seven others, which leaves place 8 to the player. It lies in the row 4-10, the
// third tier, so both values have to change together.
constexpr i32 OWN_RANK = 8, OWN_TIER = 3;
List<BonusInfoData> prizeOf(i32 tier) {
  return {{CapitalType::GOLD, 240 / tier}, {CapitalType::FOOD, 36'000 / tier}};
}

void tellRival(Session& player) {
  const i32 rival = attackerOf(player.role().info.country);
  i32& at = transportOf(player).rivalAt;
  // The stored city is kept while it belongs to the rival, so that the carriage does not jump at
  // each map entry. 0 means none, and then nothing is sent.
  if (at == 0 || mapOf(player).cities.at(at).country != rival) at = borderCityOf(player, rival);
  if (at != 0)
    player.send(GC_BAG_TRANS_CARRIAGE, {.curCityId = at,
                                        .carriageState = STANDING,
                                        .targetCityId = 0,
                                        .leftTimeOnWay = 0,
                                        .leftTimeOnCity = 3600,
                                        .country = rival});
}

void robRival(Session& player, i32 cityId) {
  constexpr i32 GRAIN = 5000, POINTS = 50;
  Transport& transport = transportOf(player);
  if (transport.rivalAt != cityId) return;
  // Clearing the city makes the robbery pay once; the next tellRival() looks for another.
  transport.rivalAt = 0;
  transport.robbed += POINTS;
  reward(player, {{CapitalType::FOOD, GRAIN}});
  player.send(GC_BAG_TRANS_CARRIAGE, {.curCityId = cityId,
                                      .carriageState = FINISHED,
                                      .targetCityId = 0,
                                      .leftTimeOnWay = 0,
                                      .leftTimeOnCity = 0,
                                      .country = attackerOf(player.role().info.country)});
}

void tellCarriage(Session& player) {
  Transport& transport = transportOf(player);
  const i32 country = player.role().info.country;
  const List<i32>& route = homelandOf(player).convoy;
  const bool isUnderWay = transport.phases.hasBegun() && transport.phases.now(player) == UNDER_WAY;
  if (!isUnderWay) {
    // AT_HOME means that no journey was told, so there is nothing to settle. Otherwise the
    // exchange marks the arrival as settled, and a second call returns here.
    if (std::exchange(transport.toldPlace, AT_HOME) == AT_HOME) return;
    // The whole load counts, even beyond level 5: 240 yields 24,000 food. The next convoy starts
    // empty.
    reward(player, {{CapitalType::FOOD, 100 * std::exchange(transport.load, 0)}});
    if (std::exchange(transport.given, 0) > 0)
      sendLetter(player, "The convoy has arrived | 辎重已抵达",
                 "This is for your rank among the donors. | 这是您的捐献排名奖励。", prizeOf(OWN_TIER));
    return player.send(GC_BAG_TRANS_CARRIAGE, {.curCityId = route.back(),
                                               .carriageState = FINISHED,
                                               .targetCityId = 0,
                                               .leftTimeOnWay = 0,
                                               .leftTimeOnCity = 0,
                                               .country = country});
  }
  const auto [at, left] = placeOf(player, route);
  // followCarriage() compares with this to notice the next city, and tellCarriage() needs it to
  // settle the arrival.
  transport.toldPlace = static_cast<i32>(at);
  player.send(GC_BAG_TRANS_CARRIAGE, {.curCityId = route[at],
                                      .carriageState = TRAVELLING,
                                      .targetCityId = route[at + 1],
                                      .leftTimeOnWay = left,
                                      .leftTimeOnCity = 0,
                                      .country = country});
}

void showTransport(Session& player) {
  Transport& transport = transportOf(player);
  // From 500 on the level stays at 5 and the bar is shown full, though the load itself can keep
  // growing.
  const i32 level = std::min(transport.load / PER_LEVEL, HIGHEST);
  Of<GC_BAG_TRANS_PANEL> panel{.bagTransState = 1,
                               .progLevel = level,
                               .progMax = PER_LEVEL,
                               .progCur = level == HIGHEST ? PER_LEVEL : transport.load % PER_LEVEL,
                               .progLevelTop = level == HIGHEST,
                               .transStartAvailable = level >= 2};
  for (i32 id = 0; const auto& [currency, amount] : COSTS) {
    const i32 left = transport.cooldowns[id].left(player);
    panel.donateList.push_back({.id = id,
                                .costBonus = {{currency, amount}},
                                .progAdd = 20 * (id + 1),
                                .expAdd = 100 * (id + 1),
                                .onCd = left > 0,
                                .leftTime = left});
    ++id;
  }
  if (transport.phases.now(player) == UNDER_WAY) {
    panel.bagTransState = 2;
    panel.transPath = homelandOf(player).convoy;
    const std::size_t at = placeOf(player, panel.transPath).first;
    // The current city, the next one and the goal get the types 0, 1 and 2. On the last leg the
    // goal is also the next city and is listed twice.
    for (i32 type = 0; i32 city : {panel.transPath[at], panel.transPath[at + 1], panel.transPath.back()})
      panel.keyCities.push_back({.cityId = city, .cityName = mapOf(player).nameOf(city), .cityType = type++});
    panel.transLeftTime = transport.phases.left(player);
    panel.curCityOrder = static_cast<i32>(at);
    panel.situation = situationOf(player);
  }
  player.send(GC_BAG_TRANS_PANEL, panel);
}

void followCarriage(Session& player) {
  Transport& transport = transportOf(player);
  if (transport.toldPlace == AT_HOME) return;
  const bool isUnderWay = transport.phases.now(player) == UNDER_WAY;
  // Within the same leg there is nothing new to send. A new leg or the end of the journey goes on
  // to tellCarriage().
  if (isUnderWay && static_cast<i32>(placeOf(player, homelandOf(player).convoy).first) == transport.toldPlace)
    return;
  tellCarriage(player);
  showTransport(player);
}

void load(Session& player, i32 id) {
  Transport& transport = transportOf(player);
  // at() throws for an id outside the list before any points are added. No cost is taken here;
  // that is up to the caller.
  transport.cooldowns.at(id).set(player, Collection::COOLDOWN);
  transport.load += 20 * (id + 1);
  transport.given += 20 * (id + 1);
  reward(player, {{CapitalType::EXP, 100 * (id + 1)}});
  showTransport(player);
}

// Builds the handler of one ranking. reply is captured by reference and must outlive the handler.
// The others get best / rank points: 2401 gives 1200 at rank 2 and 343 at rank 7. The player's own
// row is left out if points is null or the value is 0.
template <class Reply>
auto ranking(const Reply& reply, i32 best, i32 Transport::*points) {
  return [&reply, best, points](Session& player) {
    List<BagTransRankInfoData> ranks, self;
    for (i32 rank = 1; rank <= 7; ++rank)
      ranks.push_back(
          {.rank = rank, .roleName = lordName(player, rank + best), .pt = Long::fromNumber(best / rank)});
    if (const i32 own = points ? transportOf(player).*points : 0; own > 0)
      self.push_back({.rank = OWN_RANK, .roleName = player.role().info.name, .pt = Long::fromNumber(own)});
    player.send(reply, {.ranks = ranks, .self = self});
  };
}

}  // namespace

ANSWERS {
  server.helps[174] = {
      "Load the convoy together, then escort it to its goal. The higher its level, the richer the prizes. "
      "| 全国合力装载辎重，再护送至终点。等级越高，奖励越丰厚。"};
  mapEntered().add(&server, [](Session& player, Map& map) {
    if (map.kind != MapKind::Home) return;
    tellCarriage(player);
    tellRival(player);
  });
  cityTaken().add(&server, [](Session& player, const Map& map, i32 cityId) {
    if (map.kind == MapKind::Home) robRival(player, cityId);
  });
  watch(server, followCarriage);
  server.on(CG_BAG_TRANS_PANEL, showTransport);
  server.on(CG_BAG_TRANS_DONATE, [](Session& player, i32 id) {
    // The cooldown comes first so that nothing is taken while it runs, and its at() stops a bad id
    // before COSTS is indexed.
    if (transportOf(player).cooldowns.at(id).isOver(player) &&
        take(player, {{COSTS[id].first, COSTS[id].second}}))
      load(player, id);
  });
  server.sells(PaidAction{"BAGTRANS_DONATE_GOLD_COST"}, GOLD,
               [](Session& player, const List<i32>& of) { load(player, of.at(0)); });
  server.sells(PaidAction{"BAGTRANS_DONATE_CD_COST"}, RESET_GOLD, [](Session& player, const List<i32>& of) {
    transportOf(player).cooldowns.at(of.at(0)) = {};
    showTransport(player);
  });
  server.on(CG_BAG_TRANS_START, [](Session& player) {
    if (transportOf(player).load < 2 * PER_LEVEL)
      return tell(player, "The convoy can set out from Lv.2. | 辎重达到2级方可出发");
    // The phase has to change before tellCarriage(), which then records the first position and so
    // lets followCarriage() take over.
    transportOf(player).phases.enter(player, UNDER_WAY);
    tellCarriage(player);
    showTransport(player);
  });
  server.on(CG_BAG_TRANS_DONATE_RANK, ranking(GC_BAG_TRANS_DONATE_RANK, 2401, &Transport::given));
  server.on(CG_BAG_TRANS_KILL_RANK, ranking(GC_BAG_TRANS_KILL_RANK, 180'002, nullptr));
  server.on(CG_BAG_TRANS_SYNTH_RANK, ranking(GC_BAG_TRANS_SYNTH_RANK, 9603, &Transport::given));
  server.on(CG_BAG_TRANS_ROB_RANK, ranking(GC_BAG_TRANS_ROB_RANK, 5204, &Transport::robbed));
  server.on(CG_BAG_TRANS_DONATE_REC, [](Session& player) {
    List<Text> records;
    for (i32 n = 1; n <= 5; ++n)
      records.push_back(say(player, "{0} gave {1} food. | {0}捐献了{1}粮食", lordName(player, n), 2000));
    player.send(GC_BAG_TRANS_DONATE_REC, {records});
  });
  server.on(CG_BAG_TRANS_PRIZE, [](Session& player) {
    List<BonusListData> prizes;
    // The rows use prizeOf(1) to prizeOf(4), which is 240, 120, 80 and 60 gold.
    for (i32 tier = 1; const char* ranks : {"1", "2-3", "4-10", "11-50"})
      prizes.push_back({say(player, "Rank {0} | 第{0}名", ranks), prizeOf(tier++)});
    player.send(GC_BAG_TRANS_PRIZE, {prizes});
  });
}

}  // namespace realm
