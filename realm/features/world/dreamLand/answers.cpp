// The dream land: twelve cities in the south-west, which are conquered one after the other.
#include "engine/core/clock.h"
#include "game/model/capital_type.h"
#include "game/net/message/dreamland.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/leaps.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace DreamlandCGMessage;
using namespace DreamlandGCMessage;

// TIERS counts the cities held, including the start, which is held from the beginning. The first
// tier of 2 is therefore reached with one conquest.
constexpr i32 GRADE = 1, START = 1, ATTACKS = 20, REST = 3600, TIERS[] = {2, 5, 8, 12};

constexpr struct Guard {
  i32 head;
  const char* name = nullptr;
} GUARDS[] = {{100001, "The Sleepwalker | 梦游人"},
              {100002, "The Grey General | 灰袍将军"},
              {100003, "The Ferryman | 摆渡人"},
              {100004, "The Butterfly | 蝶仙"}};

// The progress of one player. The army's city changes only when a march ends or a battle is won,
// so during a march it is still the city of departure.
struct Dream {
  Ref<RoadManager> files;
  Text language;  // of the names in the files
  // A conquered city is added to both held and boxes. It leaves boxes when its treasure is taken
  // but stays in held.
  List<i32> held = {START}, boxes, claimedTiers;
  i32 army = START, attacksLeft = ATTACKS;
  Wait rest = {};  // until all attacks are available again
  bool isPassTold = false;
  CityPath road;  // the army's current path
  // A point in time in milliseconds, not a duration, so the march can be shortened by moving it
  // back.
  i64 arrival = 0;
  Ref<Object> march;

  bool holds(i32 cityId) const { return std::ranges::count(held, cityId) > 0; }
  bool hasBox(i32 cityId) const { return std::ranges::count(boxes, cityId) > 0; }
  // The claimed tiers are checked first, since a claimed tier would otherwise still count as
  // claimable.
  i32 stateOfTier(i32 cities) const {
    if (std::ranges::count(claimedTiers, cities) > 0) return RewardState::CLAIMED;
    return std::ssize(held) >= cities ? RewardState::CLAIMABLE : RewardState::AHEAD;
  }
  // A city can be attacked when all its neighbours with lower numbers have been conquered.
  List<PreCityInfoData> before(i32 cityId) const {
    List<PreCityInfoData> cities;
    for (i32 near : files->neighbours(cityId))
      if (near < cityId)
        cities.push_back({.cityId = near, .cityName = files->city(near)->name, .alreadyHave = holds(near)});
    return cities;
  }
};

// The way to the progress for the requests of the client. It creates the progress at first use,
// reads the map again when the language has changed, and refills the attacks once the rest is
// over. Conquests and boxes survive a change of language, because they hold only city ids.
Dream& dreamOf(Session& player) {
  Value& kept = player.role().features["dreamLand"];
  if (!kept.as<Dream>()) kept = Value::box(Dream());
  Dream& dream = *kept.as<Dream>();
  if (const Text& language = player.account->language; !dream.files || dream.language != language) {
    dream.files = readMap(player, "dreamland");
    dream.language = language;
  }
  if (dream.rest.isOver(player)) dream.attacksLeft = ATTACKS;
  return dream;
}

// The guards repeat every four cities: city 4 has the first guard, city 5 the second, and city 8
// the first again.
const Guard& guardOf(i32 cityId) { return GUARDS[static_cast<std::size_t>(cityId) % std::size(GUARDS)]; }
i32 terrainOf(const CityData& city) {
  return city.terrain <= BattleType::TERRAIN_FOREST ? city.terrain : BattleType::TERRAIN_CITY;
}
Text limitOf(Session& player) { return say(player, "Any hero may fight here. | 所有武将均可出战"); }
// Grows with the city id: city 4 gives 8000 silver, 6000 food and 2 stones. The stones go up by
// one at every fourth city.
List<BonusInfoData> treasureOf(i32 cityId) {
  return {{CapitalType::SILVER, 2000 * cityId},
          {CapitalType::FOOD, 1500 * cityId},
          itemBonus(ItemId::REFINING_STONE, 1 + cityId / 4)};
}
// The tier of 5 gives 50 gold and 2 chests, the tier of 12 gives 120 gold and 3 chests.
List<BonusInfoData> rewardOf(i32 cities) {
  return {{CapitalType::GOLD, 10 * cities}, itemBonus(ItemId::CHEST, 1 + cities / 5)};
}

void tellBoxes(Session& player) {
  player.send(GC_ENTER_DREAM_TREASURE, {.grade = GRADE, .treasureIds = dreamOf(player).boxes});
}

void enter(Session& player) {
  Dream& dream = dreamOf(player);
  const auto own = static_cast<i8>(player.role().info.country);
  Of<GC_ENTER_DREAM_LAND_MAP> map{.grade = GRADE,
                                  .currentCityID = dream.army,
                                  .initCityId = START,
                                  .gradeName = say(player, "The First Dream | 第一重梦境"),
                                  .leftNum = dream.attacksLeft,
                                  .maxNum = ATTACKS,
                                  .haveCityNum = static_cast<i32>(dream.held.size()),
                                  .progressReward = std::ranges::any_of(TIERS, [&](i32 tier) {
                                    return dream.stateOfTier(tier) == RewardState::CLAIMABLE;
                                  })};
  for (const CityData& city : dream.files->cityList) {
    const i8 country = dream.holds(city.id) ? own : i8{BattleType::COUNTRY_YI};
    map.cities.push_back(
        {.cityID = static_cast<i16>(city.id), .initCountry = country, .country = country, .unlocked = 1});
    // The start has no guard, so it gets no head on the map.
    if (city.id != START) map.heads.push_back({static_cast<i16>(city.id), guardOf(city.id).head});
  }
  player.send(GC_ENTER_DREAM_SYNC_CHARACTER,
              {.grade = GRADE, .charId = player.role().info.roleUUID, .cityId = dream.army, .country = own});
  player.send(GC_ENTER_DREAM_LAND_MAP, map);
  tellBoxes(player);
  // The exchange runs only when the first test holds, so the flag isn't used up before all cities
  // are taken, and the message is sent just once. Comparing the sizes works only as long as held
  // has no duplicates.
  if (dream.held.size() == map.cities.size() && !std::exchange(dream.isPassTold, true))
    player.send(GC_ENTER_DREAM_PASS, {.grade = GRADE, .isPassed = 1});
}

void attack(Session& player, const CityData& city) {
  Dream& dream = dreamOf(player);
  // For a city 5 next to 3, 4 and 7, both 3 and 4 must be held, while 7 does not matter. The
  // player is told the first one that is missing.
  for (const PreCityInfoData& before : dream.before(city.id))
    if (!before.alreadyHave) return tell(player, "Take {0} first. | 请先占领{0}", before.cityName);
  if (dream.attacksLeft <= 0)
    return tell(player,
                "You have no attacks left. They are back within an hour. | 进攻次数已用完，一小时内恢复");
  // Offering the battle costs nothing yet; the attack is counted in onEnd. The numbers for the
  // enemy troops grow with the city id: city 8 passes 3 and 40.
  offerBattle(player, {.type = BattleType::BATTLE_TYPE_DREAMLAND,
                       .name = city.name,
                       .terrain = terrainOf(city),
                       .enemies = anyTroop(player, 1 + city.id / 4, 24 + 2 * city.id,
                                           say(player, guardOf(city.id).name), BattleType::COUNTRY_YI),
                       .extra = Value::table({{"limitDecs", limitOf(player)},
                                              {"currentAttackTime", ATTACKS - dream.attacksLeft},
                                              {"maxAttackTime", ATTACKS}}),
                       .onEnd = [cityId = city.id](Session& lord, const Outcome& outcome) {
                         // The battle ends later, so the progress is looked up again and only the
                         // city id is captured. This call may also refill the attacks if the rest
                         // ran out during the battle.
                         Dream& dream = dreamOf(lord);
                         // A defeat costs an attack too. Only the step from 20 to 19 starts the
                         // rest of an hour; further attacks do not extend it, and all 20 come back
                         // together.
                         if (dream.attacksLeft-- == ATTACKS) dream.rest.set(lord, REST);
                         if (!outcome.isVictory) return;
                         // The army moves into the city in the same step as the city becomes held.
                         dream.held.push_back(dream.army = cityId);
                         dream.boxes.push_back(cityId);
                       }});
}

// The army stops in the last conquered city on its path.
void arrive(Session& player) {
  Dream& dream = dreamOf(player);
  // Emptying the stored path marks the march as finished, which the handler for leaps in time
  // relies on.
  const CityPath road = std::exchange(dream.road, {});
  // On the path 1, 2, 3, 4 with 1 and 2 held, the army stops in 2 and attacks 3; the rest of the
  // path is dropped. If all cities are held, foreign is the end of the path and the army stops in
  // the last one. The test against begin() keeps foreign[-1] inside the path.
  const auto foreign = std::ranges::find_if_not(road, [&](i32 cityId) { return dream.holds(cityId); });
  if (foreign != road.begin()) dream.army = foreign[-1];
  // Sent before the attack, so the client knows where the army stands even if the attack is
  // refused.
  player.send(GC_DREAM_LAND_STOP_MOVE,
              {.grade = GRADE, .charId = player.role().info.roleUUID, .cityId = dream.army});
  if (foreign != road.end()) attack(player, *dream.files->city(*foreign));
}

void awaitArrival(Session& player, Dream& dream) {
  // The timeout is bound to this object. Each call replaces it, so the dream no longer holds the
  // object of an earlier timeout.
  dream.march = make<Object>();
  // The arrival can already be past after a leap in time, hence the lower limit of 0. The weak
  // reference covers a player who is gone when the time is up.
  setTimeout(dream.march.get(), std::max<i64>(0, dream.arrival - Clock::millis()), [lord = Weak(&player)] {
    if (lord) arrive(*lord.get());
  });
}

void move(Session& player, i32, i16, const List<i16>& cities) {
  Dream& dream = dreamOf(player);
  const CityPath road(cities.begin(), cities.end());
  const WalkPath legs = dream.files->getWalkPath(road);
  // A path of three cities needs two legs; fewer mean that two of its cities are not connected. An
  // empty path fails the first test, so front() is not reached for it. A refused march sends the
  // army's real position back to the client.
  if (legs.size() + 1 != road.size() || road.front() != dream.army)
    return player.send(GC_DREAM_LAND_STOP_MOVE, {.grade = GRADE, .cityId = dream.army});
  dream.road = road;
  dream.arrival = Clock::millis();
  for (const Leg& leg : legs) dream.arrival += timeFor(leg);
  awaitArrival(player, dream);
}

void describe(Session& player, i32, i32 cityId) {
  const Dream& dream = dreamOf(player);
  const CityData* city = dream.files->city(cityId);
  if (!city) return;
  // The start has neither a guard nor a treasure, so those fields stay empty for it.
  const bool isGuarded = cityId != START;
  player.send(
      GC_DREAM_LAND_CITY_INFO,
      {.grade = GRADE,
       .country = dream.holds(cityId) ? player.role().info.name : say(player, "The Nightmare Host | 梦魇军"),
       .heroHeadId = isGuarded ? guardOf(cityId).head : 0,
       .heroName = isGuarded ? say(player, guardOf(cityId).name) : Text(),
       .preCityInfo = dream.before(cityId),
       .bonuses = isGuarded ? treasureOf(cityId) : List<BonusInfoData>(),
       .haveCity = dream.holds(cityId),
       .terrain = terrainOf(*city),
       .cityName = city->name});
}

// A city without a box is either not conquered yet or already emptied; cityState tells the two
// apart.
void preview(Session& player) {
  const Dream& dream = dreamOf(player);
  List<CityPreviewData> rows;
  for (const CityData& city : dream.files->cityList)
    if (city.id != START)
      rows.push_back({.cityId = city.id,
                      .cityName = city.name,
                      .heroName = say(player, guardOf(city.id).name),
                      .cityState = dream.holds(city.id),
                      .treasureRewardState = dream.hasBox(city.id)});
  player.send(GC_DREAM_LAND_CITY_PREVIEW, {.grade = GRADE, .previews = rows});
}

// The treasure of a city can be viewed before its conquest; canReceive is then false.
void showBox(Session& player, i32, i32 cityId) {
  const Dream& dream = dreamOf(player);
  if (const CityData* city = dream.files->city(cityId))
    player.send(GC_DREAM_LAND_CLICK_TREASURE, {.grade = GRADE,
                                               .canReceive = dream.hasBox(cityId),
                                               .cityId = cityId,
                                               .cityName = city->name,
                                               .bonuses = treasureOf(cityId)});
}

void openBox(Session& player, i32, i32 cityId) {
  // The box is removed before the reward is given, and only a removed box pays, so a repeated
  // request gives nothing.
  if (std::erase(dreamOf(player).boxes, cityId) > 0) reward(player, treasureOf(cityId));
  tellBoxes(player);
}

void tellTiers(Session& player) {
  List<ProgressRewardData> tiers;
  for (i32 cities : TIERS)
    tiers.push_back({.cityNum = cities,
                     .rewardState = dreamOf(player).stateOfTier(cities),
                     .bonusInfos = rewardOf(cities)});
  player.send(GC_DREAM_LAND_PROGRESS_REWARD, {.grade = GRADE, .progressReward = tiers});
}

void claimTier(Session& player, i32, i32 cities) {
  Dream& dream = dreamOf(player);
  // The number comes from the client and must be one of TIERS. Otherwise a player with 4 cities
  // could claim for 3, which stateOfTier alone would allow. The claim is recorded by emplace_back,
  // whose result is then used for the reward.
  if (std::ranges::count(TIERS, cities) > 0 && dream.stateOfTier(cities) == RewardState::CLAIMABLE)
    reward(player, rewardOf(dream.claimedTiers.emplace_back(cities)));
  tellTiers(player);
}

}  // namespace

ANSWERS {
  server.on(CG_ENTER_DREAM_LAND_MAP, enter);
  server.on(CG_DREAM_LAND_MOVE, move);
  server.on(CG_DREAM_LAND_CITY_RETREAT, [](Session& player) {
    // The army does not move here; the client just gets its city again.
    player.send(GC_DREAM_LAND_STOP_MOVE, {.grade = GRADE, .cityId = dreamOf(player).army});
  });
  server.on(CG_DREAM_LAND_CITY_INFO, describe);
  server.on(CG_DREAM_LAND_CITY_PREVIEW, preview);
  server.on(CG_DREAM_LAND_CLICK_TREASURE, showBox);
  server.on(CG_DREAM_LAND_RECEIVE_TREASURE, openBox);
  server.on(CG_DREAM_LAND_PROGRESS_REWARD, tellTiers);
  server.on(CG_DREAM_LAND_RECEIVE_PROGRESS_REWARD, claimTier);
  clientLeapt().add(&server, [](Session& player, i64 gained) {
    // Read directly and not through dreamOf, which would create the progress for a player who has
    // never entered.
    Dream* dream = player.role().features["dreamLand"].as<Dream>();
    if (!dream || dream->road.empty()) return;
    // With 60000 milliseconds to go and 20000 gained, 40000 remain. The timeout was set for the
    // old arrival, so it has to be started anew.
    dream->arrival -= gained;
    awaitArrival(player, *dream);
  });
}

}  // namespace realm
