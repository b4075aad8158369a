// The data for the dialogs of cities and capitals.
#include "engine/codec/json.h"
#include "game/model/world/world_model.h"
#include "game/net/message/cross.h"
#include "game/net/message/dynasty.h"
#include "game/net/message/guard.h"
#include "game/net/message/worldexpedition.h"
#include "realm/features/world/cityInfo/output.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace BattleType;

constexpr i32 COUNTRY_LEVEL = 3, GUARD_REST = 300;
constexpr i32 GUARD_PERIOD = 1800, EXPEDITION_PERIOD = 7200;  // seconds

// Counts in fixed steps of the player's clock, so no timer has to be stored. With a period of 1800
// and a clock at 4000 seconds, 400 have passed and 1400 are left. Exactly on a step the result is
// the full period, not 0.
i32 untilNext(Session& player, i32 period) {
  return period - static_cast<i32>(timeOf(player) / 1000 % period);
}

// Set by the summoning of the guards and read by describeAtHome for the capital.
Wait& restOfGuards(Session& player) { return kept<Wait>(player, "guardsRest"); }

// Fills the part that the answers for all three map families share: the city, its defenders and
// its attackers. The city must be on the map, which the callers check first.
template <class Answer>
Answer troopsIn(Session& player, const Map& map, i16 cityId) {
  const WorldCityInfoData& city = map.cities.at(cityId);
  const auto own = static_cast<i16>(sideOf(player, map));
  const auto heroes = static_cast<i32>(std::ranges::count_if(
      fightingHeroes(player.role()), [&](const Hero* hero) { return cityOf(map, *hero) == cityId; }));
  const i32 garrison = garrisonOf(player);
  // Heroes of the player strengthen the garrison only in a city of their own side: a garrison of
  // 100 with 2 heroes there gives 102.
  Answer answer{.cityID = cityId,
                .defencers = {{city.country, garrison + (city.country == own ? heroes : 0)}}};
  // Attackers are listed only while the city is being fought for. In a city of the player's side
  // they are the opponent's, with the same number as the garrison.
  if (city.fighting && city.country == own)
    answer.attackers = {{static_cast<i16>(attackerOf(own)), garrison}};
  // The larger number counts, not the sum: 2 heroes and 5 allies give 5. If both are 0, the
  // garrison's number is used below, so that a contested city does not show an empty attacking
  // side.
  const i32 attackers = std::max(heroes, alliesAt(player, map.kind, cityId));
  if (city.fighting && city.country != own) answer.attackers = {{own, attackers > 0 ? attackers : garrison}};
  return answer;
}

// An unknown city gets no answer at all, here and in the two functions for the other map families.
void describeAtHome(Session& player, i16 cityId) {
  const Map& map = mapOf(player);
  if (!map.cities.contains(cityId)) return;
  auto answer = troopsIn<Of<WorldGCMessage::GC_WORLD_CITY_EXTRA_INFO>>(player, map, cityId);
  answer.output = outputOf(*map.files->city(cityId));
  const bool isForeign = map.cities.at(cityId).country != player.role().info.country;
  // The targets are kept in tables whose keys are city ids as text, hence the conversion.
  auto isAmong = [&](const char* targets) {
    return player.role().features[targets].has(std::to_string(cityId));
  };
  // The client gets these values as JSON text. A value of -1 means that the entry does not apply:
  // the permit in a foreign city, and the rest of the guards anywhere but in the player's capital.
  answer.extraInfo = writeJson(Value::table(
      {{"isShowAutoAssistAim", isForeign},
       {"isAutoAssistAim", isAmong("assistTargets")},
       {"isShowOfflineAim", isForeign},
       {"isOfflineAimSelect", isAmong("offlineTargets")},
       {"countryBuildingPermitCity", isForeign ? -1 : player.role().features["nextBuildingCity"].toInt()},
       {"countryBuildingDonatePermitCity", player.role().features["buildingCity"]},
       {"countryGuardCD", cityId == capitalOf(player, map) ? restOfGuards(player).left(player) : -1}}));
  player.send(WorldGCMessage::GC_WORLD_CITY_EXTRA_INFO, answer);
}

void describeInDynasty(Session& player, i16 cityId) {
  const Map& map = mapOf(player, MapFamily::Dynasty);
  if (!map.cities.contains(cityId)) return;
  auto answer = troopsIn<Of<DynastyGCMessage::GC_DYNASTY_WORLD_CITY_EXTRA_INFO>>(player, map, cityId);
  // The capitals of this map are the camps from which the armies start, so they get a fixed text
  // instead of their name and the rule for winning.
  if (std::ranges::count(map.capitals, cityId) > 0) {
    answer.description1 = say(player, "War Camp | 大营");
    answer.description2 = say(player,
                              "The armies of a kingdom set out from here. It cannot be attacked. | "
                              "各国大军由此出发，大营不可被进攻。");
  } else {
    answer.description1 = map.nameOf(cityId);
    answer.description2 = say(player,
                              "Whoever holds the most cities when the time is over wins the throne. | "
                              "时间结束时，占领城池最多的国家夺得帝位。");
  }
  player.send(DynastyGCMessage::GC_DYNASTY_WORLD_CITY_EXTRA_INFO, answer);
}

void describeInCross(Session& player, i16 cityId) {
  const Map& map = mapOf(player, MapFamily::Cross);
  if (!map.cities.contains(cityId)) return;
  auto answer = troopsIn<Of<CrossGCMessage::GC_CROSS_WORLD_CITY_EXTRA_INFO>>(player, map, cityId);
  // Both describe and extras are optional for a kind of map. Without them the matching fields keep
  // their defaults, and the answer with the troops is still sent.
  const CrossMap& war = crossMap(map.kind);
  // In the far army's war the dialogs show description1, on all other maps description2.
  if (war.describe)
    (map.kind == MapKind::FarArmy ? answer.description1 : answer.description2) =
        war.describe(player, map, cityId);
  if (war.extras) answer.extraInfo = writeJson(war.extras(player, cityId));
  player.send(CrossGCMessage::GC_CROSS_WORLD_CITY_EXTRA_INFO, answer);
}

// Only describes the limits that come with the terrain of a city on the home map; nothing here
// applies them to a battle. An unknown city still gets an answer, which carries just its id.
void tellLimits(Session& player, i32 cityId) {
  const Map& map = mapOf(player);
  if (!map.cities.contains(cityId))
    return player.send(BuffGCMessage::GC_CITY_BUFF_LIST, {.targetId = cityId});
  // Stays empty for terrain without a limit. The buffs of the city are sent in any case, in a
  // separate list.
  List<BuffInfoData> limits;
  const i32 terrain = map.files->city(cityId)->terrain;
  if (terrain == TERRAIN_RIVER)
    limits.push_back(
        {.name = say(player, "Wet Walls | 水城"),
         .icon = 1,
         .desc =
             say(player, "Fire does half its harm in a city on the water. | 临水之城，火攻的效果减半。")});
  if (terrain == TERRAIN_HILL || terrain == TERRAIN_CITY)
    limits.push_back(
        {.name = say(player, "High Walls | 坚城"),
         .icon = 2,
         .desc =
             say(player,
                 "Stratagems of attackers last half as long here. | 城高池深，进攻方计策的持续时间减半。")});
  player.send(BuffGCMessage::GC_CITY_BUFF_LIST,
              {.targetId = cityId, .buffs = map.cities.at(cityId).buffs, .listData = limits});
}

}  // namespace

ANSWERS {
  server.on(WorldCGMessage::CG_REQUEST_WORLD_CITY_EXTRA_INFO, describeAtHome);
  server.on(DynastyCGMessage::CG_REQUEST_DYNASTY_WORLD_CITY_EXTRA_INFO, describeInDynasty);
  server.on(CrossCGMessage::CG_REQUEST_CROSS_WORLD_CITY_EXTRA_INFO, describeInCross);
  server.on(BuffCGMessage::CG_CITY_BUFF_LIST, tellLimits);
  server.on(WorldCGMessage::CG_GUARDS_REFRESH_TIME, [](Session& player) {
    player.send(WorldGCMessage::GC_GUARDS_REFRESH_TIME, {.countryLevel = COUNTRY_LEVEL,
                                                         .timeLeft = untilNext(player, GUARD_PERIOD),
                                                         .extraInfo = Text("{}")});
  });
  server.on(WorldexpeditionCGMessage::CG_WORLD_EXPEDITION_NEXT_TIME, [](Session& player) {
    // untilNext counts in seconds, but this message carries milliseconds: 90 seconds become 90000.
    // The refresh time of the guards above is sent in seconds.
    player.send(WorldexpeditionGCMessage::GC_WORLD_EXPEDITION_NEXT_TIME,
                {.timeLeft = Long::of(static_cast<u64>(untilNext(player, EXPEDITION_PERIOD)) * 1000)});
  });
  server.on(GuardCGMessage::CG_GUARD_SUMMON, [](Session& player) {
    // From now on describeAtHome reports the time left, starting at 300 seconds, as countryGuardCD
    // for the capital.
    restOfGuards(player).set(player, GUARD_REST);
    tell(player, "The guards man the walls of the capital. | 禁卫军已进驻都城");
  });
}

}  // namespace realm
