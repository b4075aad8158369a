/*
 * Works out a chain of missions from the cities around the player's capital and pays each player
 * once for a mission. goalsOf picks the cities, stateOf compares their present owners with the
 * player's country, and the panel, the reward request and the waiting count all rely on stateOf.
 * Only the claims are stored, so an unclaimed mission can fall back when a city is lost.
 */
#include "game/constant/game_func_type.h"
#include "game/net/message/worldmission.h"
#include "realm/features/quests/randomEvent/places.h"
#include "realm/server/realm.h"
#include "realm/server/tasks.h"
#include "realm/server/waiting.h"

// Country missions. The first one requires cities that the country already holds; each later one requires
// more cities.

namespace realm {
namespace {

using namespace WorldmissionCGMessage;
using namespace WorldMissionState;

const char* const NAMES[] = {"A firm seat | 固守根基", "Across the border | 初露锋芒",
                             "The heartland | 逐鹿中原", "All under heaven | 问鼎天下"};
constexpr i32 MISSIONS = std::size(NAMES);

List<WmGoalCityMsgModelData> goalsOf(Session& player, i32 mission) {
  const Map& map = mapOf(player);
  const i32 country = player.role().info.country;
  List<i32> cities = citiesFromCapital(player);
  // Later missions ask for conquests, so cities that belonged to the country at the start are
  // dropped. This works on a copy, and the cached list stays whole.
  if (mission > 1)
    std::erase_if(cities, [&](i32 city) { return map.cities.at(city).initCountry == country; });
  // Each later mission starts where the one before it stopped: mission 2 takes index 0, mission 3
  // takes 1 and 2, and mission 4 takes 3 to 5. Mission 1 takes the capital and the next city.
  const auto first = static_cast<std::size_t>(mission == 1 ? 0 : (mission - 2) * (mission - 1) / 2);
  const auto count = static_cast<std::size_t>(mission == 1 ? 2 : mission - 1);
  List<WmGoalCityMsgModelData> goals;
  // The upper bound keeps the index within the list when fewer cities are left.
  for (std::size_t i = first; i < std::min(first + count, cities.size()); ++i)
    goals.push_back({.cityId = cities[i],
                     .name = map.nameOf(cities[i]),
                     .icon = 1,
                     .state = map.cities.at(cities[i]).country == country});
  return goals;
}

i32 stateOf(Session& player, i32 mission) {
  // Comes first, so that a claimed mission stays claimed even if its cities are lost later.
  if (isClaimed(player, "worldMission", mission)) return CLAIMED;
  // Looks back through the chain to mission 1. The one before needs only to be claimable, not
  // claimed. The comparison relies on CLAIMED being ordered above CLAIMABLE.
  if (mission > 1 && stateOf(player, mission - 1) < CLAIMABLE) return LOCKED;
  return std::ranges::count(goalsOf(player, mission), GoalCityState::NOT_HELD,
                            &WmGoalCityMsgModelData::state) == 0
             ? CLAIMABLE
             : IN_PROGRESS;
}

List<BonusInfoData> rewardsOf(i32 mission) {
  // Mission 3 gives 150 gold and 150,000 silver.
  return {{CapitalType::GOLD, 50 * mission},
          {CapitalType::SILVER, 50'000 * mission},
          itemBonus(ItemId::CHEST, mission)};
}

void sendPanel(Session& player, i32 mission) {
  List<WmMenuMsgModelData> menu;
  for (i32 id = 1; id <= MISSIONS; ++id)
    menu.push_back({.id = id, .name = say(player, NAMES[id - 1]), .icon = id, .state = stateOf(player, id)});
  // A number outside the range asks for the mission of the moment: the first that is not claimed,
  // or the last when all are. From here on the number is valid as an index into NAMES.
  if (mission < 1 || mission > MISSIONS)
    for (mission = 1; mission < MISSIONS && stateOf(player, mission) == CLAIMED;) ++mission;
  player.send(WorldmissionGCMessage::GC_WORLD_MISSION_PANEL,
              {.missionId = mission,
               .state = stateOf(player, mission),
               .menu = menu,
               .name = say(player, NAMES[mission - 1]),
               .desc = say(player, "For every lord of the kingdom | 全体国民可获得"),
               .citys = goalsOf(player, mission),
               .rewards = rewardsOf(mission),
               .rewardDesc = say(player, "Hold these cities at the same time. | 同时占领以上城池。")});
}

const Waiting won{GameFuncType::OPEN_WORLD_TASK, [](Session& player) {
                    i32 ready = 0;
                    for (i32 mission = 1; mission <= MISSIONS; ++mission)
                      ready += stateOf(player, mission) == CLAIMABLE;
                    return ready;
                  }};

}  // namespace

ANSWERS {
  server.on(CG_WORLD_MISSION_PANEL, sendPanel);
  server.on(CG_WORLD_MISSION_REWARD, [](Session& player, i32 mission) {
    // The range is tested before stateOf, which expects a real mission. The state is worked out
    // anew, since a city may have changed hands after the panel was sent.
    if (mission >= 1 && mission <= MISSIONS && stateOf(player, mission) == CLAIMABLE)
      claimOnce(player, "worldMission", mission, rewardsOf(mission));
    sendPanel(player, mission);
  });
  server.helps[96] = {"Each task names cities that your kingdom must hold. | 每项任务需要本国占领指定城池。",
                      "A task opens when the one before it is done. | 完成前一项任务后开启下一项。",
                      "Tap a city to see it on the map. | 点击城池可在地图上查看。"};
}

}  // namespace realm
