// The phantom army. It gathers in the capital of the player's country and attacks a city of another country,
// at the latest when the gathering time is over. Each phantom increases the loot.
#include "game/model/capital_type.h"
#include "game/net/message/deadcorps.h"
#include "realm/features/campaigns/arena/rivals.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"

namespace realm {
namespace {

using namespace DeadcorpsCGMessage;
using namespace DeadcorpsGCMessage;

// The size of an army is limited by its donations, at most 30. MOST_PHANTOMS is only shown in the
// panel.
constexpr i32 LAUNCHES = 3, MOST_PHANTOMS = 200, MOST_DONATIONS = 30, GOLD = 20, TALLY = 30002;
constexpr i32 GATHERING = 1800, MARCH = 120, COOLDOWN = 300;  // seconds
constexpr i32 BOOTY = 3000;                                   // silver per phantom

// An army passes through two stages. While target is set it gathers phantoms, and while team is
// set it marches. launch moves it from the first to the second, and goOn ends the march.
struct DeathArmy {
  std::optional<DeadCorpsAtkTargetInfoData> target;
  // One entry per phantom, so the size is the strength of the army and decides the loot.
  List<DeadCorpsDonateRecordsData> records;
  // launches counts per day, donations per army.
  i32 launches = 0, donations = 0;
  Period day;
  // gathers is the deadline for the launch, marches the time until arrival and rests the time
  // until the next target can be chosen.
  Wait gathers, marches, rests;
  std::optional<DeadCorpsTeamShowInfoData> team;  // the army on the march
  i32 booty = 0;                                  // the loot of the army on the march
  // Set once the free tallies have been given. It has to survive every launch, or they would be
  // given again.
  bool hasTallies = false;
};

DeathArmy& armyOf(Session& player) { return kept<DeathArmy>(player, "deathArmy"); }

List<DeadCorpsAtkTargetInfoData> targetsOf(Session& player) {
  constexpr const char* COUNTRIES[] = {"Wei | 魏", "Shu | 蜀", "Wu | 吴"};
  const Map& map = mapOf(player);
  List<DeadCorpsAtkTargetInfoData> targets;
  // Each foreign capital offers two targets, itself and its first neighbour. Countries outside 1
  // to 3 are left out because they have no entry in COUNTRIES.
  for (i32 capital : map.capitals)
    if (const i32 country = map.cities.at(capital).country;
        capital != capitalOf(player, map) && country >= 1 && country <= 3)
      for (i32 city : {capital, map.files->neighbours(capital).front()})
        targets.push_back({.countryId = country,
                           .cityId = city,
                           .countryName = say(player, COUNTRIES[country - 1]),
                           .cityName = map.nameOf(city)});
  return targets;
}

void sendPanel(Session& player) {
  const DeathArmy& army = armyOf(player);
  // Without a target the player gets the panel for choosing one, otherwise the panel of the
  // gathering army.
  if (!army.target)
    return player.send(GC_DEADCORPS_ATTACKTARGET_PANEL, {.launchesCount = army.launches,
                                                         .launchesCountMax = LAUNCHES,
                                                         .countDown = army.rests.left(player),
                                                         .disCountDown = army.marches.left(player),
                                                         .targetCityInfos = targetsOf(player)});
  player.send(GC_DEADCORPS_PANEL, {.launchesCount = army.launches,
                                   .launchesCountMax = LAUNCHES,
                                   .countDown = army.gathers.left(player),
                                   .records = army.records,
                                   .phantomCount = static_cast<i32>(army.records.size()),
                                   .phantomCountMax = MOST_PHANTOMS,
                                   .donateCount = army.donations,
                                   .donateCountMax = MOST_DONATIONS,
                                   .donateGoldCost = GOLD,
                                   .countryName = army.target->countryName,
                                   .cityName = army.target->cityName});
}

// The second argument is ignored. The country comes from the matching entry of targetsOf, so only
// cities offered there can be chosen.
void chooseTarget(Session& player, i32, i32 city) {
  DeathArmy& army = armyOf(player);
  if (army.launches == LAUNCHES)
    return tell(player, "The army cannot march again today. | 今日发动次数已用完。");
  if (!army.rests.isOver(player)) return tell(player, "The army is not ready yet. | 死士军尚在冷却中。");
  // A target that is already set stays, so a second choice neither changes it nor restarts the
  // gathering time.
  for (const auto& target : targetsOf(player))
    if (target.cityId == city && !army.target) {
      army.target = target;
      army.gathers.set(player, GATHERING);
    }
  // The exchange gives the eight tallies only once per player.
  if (!std::exchange(army.hasTallies, true)) giveItem(player, TALLY, 8);
  sendPanel(player);
}

// Both ways to donate ask this before anything is paid. With 28 donations one more is accepted,
// but five would make 33 and are refused.
bool canDonate(Session& player, i32 count) {
  const DeathArmy& army = armyOf(player);
  if (army.target && army.donations + count <= MOST_DONATIONS) return true;
  tell(player, "You cannot donate that many more phantoms. | 您的捐献次数不足。");
  return false;
}

// Relies on the caller to have checked canDonate and taken the payment.
void donate(Session& player, i32 heroID, i32 count) {
  DeathArmy& army = armyOf(player);
  army.donations += count;
  if (const Figure* figure = findFigure(heroID))
    for (; count > 0; --count) army.records.push_back({player.role().info.name, say(player, figure->name)});
  sendPanel(player);
}

// Returns the shortest path to the target city.
CityPath wayTo(const Map& map, i32 from, i32 target) {
  // The search runs breadth first from the target outwards, so next gives for each city the
  // neighbour one step closer to the target. The path can then be read from the start without
  // turning it round.
  std::map<i32, i32> next{{target, target}};
  for (List<i32> reached{target}; !reached.empty(); reached.erase(reached.begin()))
    for (i32 city : map.files->neighbours(reached.front()))
      if (next.emplace(city, reached.front()).second) reached.push_back(city);
  CityPath path;
  // The path begins with from and leaves out the target. It is empty if from is the target or has
  // no connection to it.
  for (i32 city = from; city != target && next.contains(city); city = next[city]) path.push_back(city);
  return path;
}

// Runs on the player's request and also from goOn when the gathering time is over.
void launch(Session& player) {
  DeathArmy& army = armyOf(player);
  if (!army.target || army.records.empty())
    return tell(player, "The army has no phantoms yet. | 死士军中尚无幻影。");
  const Map& map = mapOf(player);
  const DeadCorpsTeamShowInfoData team{.teamId = std::to_string(army.launches),
                                       .name = say(player, "Death Army | 死士军"),
                                       .countryIndex = player.role().info.country,
                                       .cityId = capitalOf(player, map),
                                       .soldierType = 1};
  player.send(GC_DEADCORPS_SHOW_LIST, {.teamShowInfo = {team}});
  player.send(GC_DEADCORPS_MOVE,
              {.speeds = 100, .citys = wayTo(map, team.cityId, army.target->cityId), .teamShowInfo = team});
  // Replaces the whole state, which clears the target, the records, the donations and the waits.
  // What should outlive a launch must be named here. The new value is built before the assignment,
  // so records still has its old size: 12 phantoms bring 36000 silver.
  army = {.launches = army.launches + 1,
          .day = army.day,
          .team = team,
          .booty = BOOTY * static_cast<i32>(army.records.size()),
          .hasTallies = true};
  // Both waits must be set after the assignment above, which would reset them. They start
  // together, so the army arrives 180 seconds before the next target can be chosen.
  army.marches.set(player, MARCH);
  army.rests.set(player, COOLDOWN);
  sendPanel(player);
}

void goOn(Session& player) {
  DeathArmy& army = armyOf(player);
  if (army.day.isNew(player)) army.launches = 0;
  // At the deadline an army with phantoms marches by itself. An empty one is dissolved and does
  // not count as a launch.
  if (army.target && army.gathers.isOver(player)) {
    if (!army.records.empty()) return launch(player);
    army.target.reset();
  }
  if (!army.team || !army.marches.isOver(player)) return;
  // The exchange empties team before the loot is paid, so the next call stops at the check above
  // and nothing is paid twice.
  player.send(GC_DEADCORPS_REMOVE, {.teamShowInfo = *std::exchange(army.team, {})});
  giveCurrency(player, CapitalType::SILVER, army.booty);
  tell(player, "The death army has stormed its target. Spoils: {0} silver. | 死士军已攻破目标，缴获{0}银币。",
       army.booty);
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
  watch(server, goOn);
  server.on(CG_DEADCORPS_ATTACK, launch);
  server.on(CG_DONATE_PHANTOM, [](Session& player, i32 heroID, i32 mode) {
    // Mode 0 gives one phantom for one tally, any other mode five for five.
    const i32 count = mode == 0 ? 1 : 5;
    // The order matters: no tallies are taken when the donation is not allowed, and nothing is
    // donated when the tallies cannot be taken.
    if (canDonate(player, count) && take(player, {itemBonus(TALLY, count)})) donate(player, heroID, count);
  });
  auto countOf = [](const List<i32>& order) { return order.size() > 1 ? 5 : 1; };
  server.sells(
      ConsumeType::GOLD_JUANXIAN,
      [=](Session& player, const List<i32>& order) {
        // The price is 20 gold for one phantom or 100 for five. -1 stands for no sale, and
        // canDonate has already told the player why.
        return canDonate(player, countOf(order)) ? GOLD * countOf(order) : -1;
      },
      [=](Session& player, const List<i32>& order) {
        // The first entry of the order is the hero. countOf sets both the price and the number
        // delivered, so the two agree.
        donate(player, order.empty() ? 0 : order.front(), countOf(order));
      });
  server.helps[120] = {
      "Choose a target, then fill the army with phantoms of your heroes. | "
      "选定目标后，捐献武将幻影组成死士军。",
      "It marches when it is launched or when its time to gather is over, and brings home silver for each "
      "phantom. | 发动后或集结时间结束时自行进军，每个幻影都会带回银币。"};
}

}  // namespace realm
