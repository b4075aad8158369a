// The army of phantoms gathers in the lord's capital and marches on another country's.
#include "game/net/message/deadcorps.h"
#include "practice/features/campaigns/arena/rivals.h"
#include "practice/features/world/map/maps.h"
#include "practice/server/belongings.h"
#include "practice/server/heroes.h"
#include "practice/server/kept.h"
#include "practice/server/realm.h"

namespace practice {
namespace {

using namespace DeadcorpsCGMessage;
using namespace DeadcorpsGCMessage;

constexpr i32 LAUNCHES = 3, MOST_PHANTOMS = 200, MOST_DONATIONS = 30, GOLD = 20, TALLY = 30002;
// MARCH serves both the panel's disCountDown and the timer that removes the army, so the two must
// stay one value.
constexpr i32 GATHERING = 1800, MARCH = 120, COOLDOWN = 300;  // seconds

// The target decides the phase: without one the lord is still choosing, with one the army gathers
// phantoms. A launch clears the target, records and donations, which leads back to choosing.
struct DeathArmy {
  std::optional<DeadCorpsAtkTargetInfoData> target;
  List<DeadCorpsDonateRecordsData> records;
  i32 launches = 0, donations = 0;
  // Milliseconds, unlike the constants above; secondsLeft divides the difference by 1000.
  i64 launchedAt = 0;
  // Outlives a launch, so that the free tallies are not given again for the next army.
  bool hasTallies = false;
};

DeathArmy& armyOf(Session& player) { return kept<DeathArmy>(player, "deathArmy"); }

// Counts down from the last launch and stops at 0. After 100 seconds, COOLDOWN (300) has 200 left
// and MARCH (120) has 20.
i32 secondsLeft(Session& player, i32 sinceLaunch) {
  return static_cast<i32>(std::max<i64>(sinceLaunch - (Clock::now() - armyOf(player).launchedAt) / 1000, 0));
}

// Offers two cities for each foreign capital: the capital itself and the first of its neighbours.
// Countries outside 1 to 3 are passed over, which also keeps the index into COUNTRIES within its
// three names.
List<DeadCorpsAtkTargetInfoData> targetsOf(Session& player) {
  constexpr const char* COUNTRIES[] = {"Wei | 魏", "Shu | 蜀", "Wu | 吴"};
  const Map& map = mapOf(player);
  List<DeadCorpsAtkTargetInfoData> targets;
  for (i32 capital : map.capitals)
    if (const i32 country = map.cities.at(capital).country;
        capital != capitalOf(player, map) && country >= 1 && country <= 3)
      for (i32 city : {capital, map.files->neighbours(capital).front()})
        targets.push_back({country, city, say(player, COUNTRIES[country - 1]), map.nameOf(city)});
  return targets;
}

// Every step of the feature ends here, and the kept state alone picks the panel: choosing a
// target, or gathering phantoms for the one chosen.
void sendPanel(Session& player) {
  const DeathArmy& army = armyOf(player);
  if (!army.target)
    return player.send(GC_DEADCORPS_ATTACKTARGET_PANEL, {.launchesCount = army.launches,
                                                         .launchesCountMax = LAUNCHES,
                                                         .countDown = secondsLeft(player, COOLDOWN),
                                                         .disCountDown = secondsLeft(player, MARCH),
                                                         .targetCityInfos = targetsOf(player)});
  // The countdown is the full GATHERING time whenever this panel is sent, not the rest of a
  // running clock.
  player.send(GC_DEADCORPS_PANEL, {.launchesCount = army.launches,
                                   .launchesCountMax = LAUNCHES,
                                   .countDown = GATHERING,
                                   .records = army.records,
                                   .phantomCount = static_cast<i32>(army.records.size()),
                                   .phantomCountMax = MOST_PHANTOMS,
                                   .donateCount = army.donations,
                                   .donateCountMax = MOST_DONATIONS,
                                   .donateGoldCost = GOLD,
                                   .countryName = army.target->countryName,
                                   .cityName = army.target->cityName});
}

// The city sent by the client counts only if targetsOf offers it; otherwise the earlier target, or
// none, stays. The unnamed parameter is not used.
void chooseTarget(Session& player, i32, i32 city) {
  DeathArmy& army = armyOf(player);
  if (army.launches == LAUNCHES)
    return tell(player, "The army marches no more today. | 今日发动次数已用完。");
  for (const auto& target : targetsOf(player))
    if (target.cityId == city) army.target = target;
  // The exchange sets the flag and returns its old value, so the 8 tallies are given just once.
  if (!std::exchange(army.hasTallies, true)) giveItem(player, TALLY, 8);
  sendPanel(player);
}

// Adds one record for each phantom and stops at MOST_DONATIONS: with 28 donated, a gift of 5 adds
// only 2. A hero without a figure adds nothing, but the panel is still sent.
void donate(Session& player, i32 heroID, i32 count) {
  DeathArmy& army = armyOf(player);
  if (const Figure* figure = findFigure(heroID))
    for (; count > 0 && army.donations < MOST_DONATIONS; --count, ++army.donations)
      army.records.push_back({player.role().info.name, say(player, figure->name)});
  sendPanel(player);
}

// Up to the gates of the target, by the fewest cities.
CityPath wayTo(const Map& map, i32 from, i32 target) {
  // Searches breadth first from the target outwards, noting for each city the next one towards the
  // target. The target points to itself, so the search never enters it again.
  std::map<i32, i32> next{{target, target}};
  // emplace succeeds only for a city not seen before. The first way to reach a city is thus kept,
  // and in this order it is also a shortest one.
  for (List<i32> reached{target}; !reached.empty(); reached.erase(reached.begin()))
    for (i32 city : map.files->neighbours(reached.front()))
      if (next.emplace(city, reached.front()).second) reached.push_back(city);
  CityPath path;
  // Follows the notes from the start and stops before the target: a way from A over B to the
  // target gives A, B. The path is empty if the start is the target or has no way to it.
  for (i32 city = from; city != target && next.contains(city); city = next[city]) path.push_back(city);
  return path;
}

// Shows the army, sends it on its way and resets the state for the next one. The messages need the
// old target and launch count, so they must come before the reset.
void launch(GameServer& server, Session& player) {
  DeathArmy& army = armyOf(player);
  if (!army.target || army.records.empty())
    return tell(player, "The army has no phantoms yet. | 死士军中尚无幻影。");
  const Map& map = mapOf(player);
  // The id is the number of launches before this one, so a first army is "0" and a second is "1".
  const DeadCorpsTeamShowInfoData team{.teamId = std::to_string(army.launches),
                                       .name = say(player, "Death Army | 死士军"),
                                       .countryIndex = player.role().info.country,
                                       .cityId = capitalOf(player, map),
                                       .soldierType = 1};
  player.send(GC_DEADCORPS_SHOW_LIST, {.teamShowInfo = {team}});
  player.send(GC_DEADCORPS_MOVE,
              {.speeds = 100, .citys = wayTo(map, team.cityId, army.target->cityId), .teamShowInfo = team});
  // The lord may be gone or have a new session when the march ends, so his session is looked up by
  // role then. The team is copied, as the local one no longer exists by that time.
  setTimeout(&server, MARCH * 1000, [&server, &role = player.role(), team] {
    if (Session* lord = server.sessionOf(role)) lord->send(GC_DEADCORPS_REMOVE, {.teamShowInfo = team});
  });
  // Members not named here fall back to their defaults, which empties the target, the records and
  // the donations.
  army = {.launches = army.launches + 1, .launchedAt = Clock::now(), .hasTallies = true};
  sendPanel(player);
}

}  // namespace

ANSWERS {
  defineItem({.id = TALLY,
              .name = "Levy Tally | 借兵令",
              .icon = itemTemplate(ItemId::HERO_TOKEN).icon,
              .rarity = 3,
              .desc = "Lends a hero's phantom to the death army. | 可向死士军捐献一个武将幻影。"});
  server.on(CG_REQUEST_DEADCORPS_ATTACKTARGET_PANEL, sendPanel);
  server.on(CG_SET_DEADCORPS_ATTACKTARGET, chooseTarget);
  server.on(CG_DEADCORPS_ATTACK, [&server](Session& player) { launch(server, player); });
  server.on(CG_DONATE_PHANTOM, [](Session& player, i32 heroID, i32 mode) {
    // Mode 0 gives one phantom and any other mode five, at one tally each.
    const i32 count = mode == 0 ? 1 : 5;
    // The tallies are taken first, and nothing is donated if the lord has too few.
    if (take(player, {itemBonus(TALLY, count)})) donate(player, heroID, count);
  });
  auto countOf = [](const List<i32>& order) { return order.size() > 1 ? 5 : 1; };
  server.sells(
      ConsumeType::GOLD_JUANXIAN, [=](Session&, const List<i32>& order) { return GOLD * countOf(order); },
      [=](Session& player, const List<i32>& order) {
        // The first entry is the hero, and a second one makes it a gift of five. The price uses
        // the same countOf, so one phantom costs 20 gold and five cost 100.
        donate(player, order.empty() ? 0 : order.front(), countOf(order));
      });
  server.helps[120] = {
      "Choose a target, then fill the army with phantoms of your heroes. | "
      "选定目标后，捐献武将幻影组成死士军。",
      "Once launched, it marches by itself. | 发动后死士军将自行进军。"};
}

}  // namespace practice
