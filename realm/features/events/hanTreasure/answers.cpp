// The treasure event: each map leads to one of several cities, where the treasure stays for half an hour.
#include "game/constant/game_func_type.h"
#include "game/net/message/hanstorehouse.h"
#include "realm/features/events/excitingActivity/activities.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

using namespace HanstorehouseCGMessage;
using namespace HanstorehouseGCMessage;

// 1800 seconds are the half hour that the help text promises, so the two must change together.
constexpr i32 NO_CITY = -1, FIRST_MAPS = 5, WINS_FOR_MAP = 3, TREASURE_LIES = 1800;
constexpr i32 CITIES[] = {34, 29, 6, 13};  // near the centre of the map

struct Storehouse {
  // used only rises, so it selects the next city and measures progress on the ladder as well.
  i32 used = 0, city = NO_CITY;
  Wait stay;  // of the treasure in the city
};
// Expiry has no timer of its own: the city is cleared at the first access after the stay is over.
// Code that read the kept record directly could still see a treasure that has run out.
Storehouse& houseOf(Session& player) {
  auto& house = kept<Storehouse>(player, "hanStorehouse");
  if (house.stay.isOver(player)) house.city = NO_CITY;
  return house;
}
// Whole groups of three wins count: after 7 wins and 4 opened maps, 5 + 7 / 3 - 4 leaves 3 maps.
i32 mapsOf(Session& player) {
  return FIRST_MAPS + deedsOf(player, Deed::WinBattle) / WINS_FOR_MAP - houseOf(player).used;
}
// The wait may still be running after the treasure was taken or abandoned, so the city decides
// first.
i32 treasureLeft(Session& player) {
  const Storehouse& house = houseOf(player);
  return house.city == NO_CITY ? 0 : house.stay.left(player);
}

constexpr i32 GOALS[] = {1, 3, 5};  // number of opened maps
// Steps count from 1, hence GOALS[step - 1]. Step 2 is reached at 3 opened maps and gives
// richPrize(2) and plainPrize(3).
const Ladder openings{
    {.kind = "hanStorehouse",
     .steps = static_cast<i32>(std::size(GOALS)),
     .isReached = [](Session& player, i32 step) { return houseOf(player).used >= GOALS[step - 1]; },
     .rewards = [](i32 step) -> List<BonusInfoData> {
       return {richPrize(step), plainPrize(step + 1)};
     }}};

void sendPanel(Session& player) {
  const Storehouse& house = houseOf(player);
  player.send(
      GC_HAN_STOREHOUSE_PANEL,
      {.activityCountDown = Activity::secondsLeft(player),
       .mapNum = mapsOf(player),
       .usedMapNum = house.used,
       .treasureCityName = house.city == NO_CITY ? Text() : mapOf(player, MapKind::Home).nameOf(house.city),
       .cityId = house.city,
       .treasureCountDown = treasureLeft(player),
       .openTimesRewards = openings.rows<HanOpenMapTimesRewardData>(
           player,
           [](i32 step, i32 state, const List<BonusInfoData>& rewards) {
             return HanOpenMapTimesRewardData{.rewardId = step,
                                              .needOpenTimes = GOALS[step - 1],
                                              .rewards = rewards,
                                              .rewardState = state};
           }),
       .situation = situationOf(player)});
}
// Without a treasure this sends NO_CITY and a countdown of 0, which is how the client learns that
// it is gone.
void tellTreasure(Session& player) {
  const Storehouse& house = houseOf(player);
  player.send(WorldGCMessage::GC_HAN_STOREHOUSE_CITY_STATE,
              {.cityId = house.city, .countDown = treasureLeft(player)});
}

const Waiting found{GameFuncType::HANHOUSE_TREASURE, readyIn({&openings})};

}  // namespace

ANSWERS {
  server.on(CG_HAN_STOREHOUSE_PANEL, sendPanel);
  server.on(CG_HAN_STOREHOUSE_OPEN_MAP, [](Session& player) {
    Storehouse& house = houseOf(player);
    // With a treasure still lying in a city, both branches are passed over: no map is spent and
    // only the panel is sent.
    if (house.city == NO_CITY && mapsOf(player) == 0)
      tell(player, "You have no treasure map left. | 藏宝图已用完。");
    else if (house.city == NO_CITY) {
      // The old value of used selects the city, so the first map leads to 34 and the fifth to 34
      // again.
      house.city = CITIES[house.used++ % std::ssize(CITIES)];
      house.stay.set(player, TREASURE_LIES);
      tellTreasure(player);
    }
    sendPanel(player);
  });
  server.on(CG_HAN_STOREHOUSE_ABANDON_TREASURE, [](Session& player) {
    // used stays as it is, so the map is spent and still counts for the ladder.
    houseOf(player).city = NO_CITY;
    tellTreasure(player);
    sendPanel(player);
  });
  server.on(CG_HAN_STOREHOUSE_RECEIVE_ACTIVITY_REWARD, [](Session& player, i32 rewardId) {
    openings.claim(player, rewardId);
    sendPanel(player);
  });
  server.on(CG_HAN_STOREHOUSE_RECEIVE_TREASURE_REWARD, [](Session& player, i32 cityId) {
    Storehouse& house = houseOf(player);
    // houseOf has already cleared an expired treasure, so a late claim ends here, as does one for
    // another city.
    if (house.city == NO_CITY || house.city != cityId) return;
    // Cleared before the reward is given, so a second request is turned away by the check above.
    house.city = NO_CITY;
    // The prizes depend on the number of opened maps: the second map gives richPrize(2),
    // plainPrize(2) and richPrize(4).
    const List<BonusInfoData> treasure{richPrize(house.used), plainPrize(house.used),
                                       richPrize(house.used + 2)};
    give(player, treasure);
    tellTreasure(player);
    player.send(GC_HAN_STOREHOUSE_TREASURE_PANEL, {.bonuses = treasure});
  });
  server.entered.add(&server, [](Session& player) {
    // The countdown is sent again on entry, but only while a treasure lies in a city.
    if (houseOf(player).city != NO_CITY) tellTreasure(player);
  });
  server.helps[90] = {
      "Open a map, go to the city that it names and take the treasure there. | "
      "开启藏宝图，前往所示城池领取宝藏。",
      "A treasure is gone after half an hour. | 宝藏仅保留半小时。"};
}

}  // namespace realm
