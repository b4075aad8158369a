// The home map of another server, where the player's far army fights. The war's state belongs to the
// expedition feature.
#include "realm/features/world/map/maps.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

void begin(Session&, Map& map) {
  using namespace BattleType;
  using namespace Cities;
  settleCamps(map, {{YE, COUNTRY_WEI}, {CHENGDU, COUNTRY_SHU}, {JIANYE, COUNTRY_WU}});
  for (const CityData& city : map.files->cityList)
    map.cities[city.id].country = map.cities[city.id].initCountry = static_cast<i8>(city.areaId);
}

Text describe(Session& player, const Map&, i32) {
  return say(
      player,
      "A city of the other server. It lies on the way to its capitals. | 敌服城池，通往其都城的要道。");
}

}  // namespace

ANSWERS { addCrossMap(MapKind::FarArmy, {"world", begin, describe}); }

}  // namespace realm
