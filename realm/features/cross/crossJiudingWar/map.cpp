// The map with the nine provinces, and the war's events on it.
#include "game/model/capital_type.h"
#include "game/net/message/crossjdre.h"
#include "game/net/message/crossjiuding.h"
#include "realm/features/cross/crossJiudingWar/war.h"
#include "realm/features/social/mail/letters.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/belongings.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace BattleType;
using namespace CrossjiudingCGMessage;
using namespace CrossjiudingGCMessage;

// Runs a player's war on the map of the nine provinces. Entering the map renews a war whose time
// is over, and the entry event sends the capitals, the menu and the open events. Assaults and
// conquests change the JiudingWar record behind warOf, which the methods here share, and report
// the change to the client. The watcher goOn restarts an expired war that is on screen and pays
// silver for the provinces held.
constexpr i32 JING = 8006, YU = 8007, YE = 8010, CHENGDU = 8011, JIANYE = 8012;
// Waits are set in seconds, so a war lasts 90 minutes. A hero takes 2,500 off a capital, so 40
// such blows use up its 100,000.
constexpr i32 FIGHT_TIME = 5400, ENDURANCE = 100'000, BLOW = 2500;

void begin(Session&, Map& map) {
  settleCamps(map, {{YE, COUNTRY_WEI}, {CHENGDU, COUNTRY_SHU}, {JIANYE, COUNTRY_WU}});
}

// A province without an entry in cities is reported as cityAt's default: level 1 with a yield of
// 3,000 silver.
Value tellCity(Session& player, i32 cityId) {
  const JiudingCity city = warOf(player).cityAt(cityId);
  return Value::table({{"level", city.level},
                       {"construct", 1},
                       {"outputType", city.yield().bonusType},
                       {"outputValue", city.yield().bonusValue},
                       {"outputTime", JiudingCity::PERIOD}});
}

// Endurance is not stored but derived from the damage: 10,000 damage leaves 90,000, and at 0 the
// capital counts as beaten. The change is negative for a blow and stays 0 when the whole list is
// sent.
JiuDingCountryModelData countryOf(Session& player, i32 capital, i32 change = 0) {
  const i32 left = ENDURANCE - warOf(player).damage[capital];
  return {.countryType = mapOf(player, MapKind::Jiuding).cities.at(capital).initCountry,
          .countryState = left > 0 ? JiuDingCountryState::AT_WAR : JiuDingCountryState::BEATEN,
          .captialCityId = capital,
          .endurance = left,
          .maxEndurance = ENDURANCE,
          .changeEndurance = change};
}

void tellWar(Session& player, const Map& map) {
  JiudingWar& war = warOf(player);
  player.send(GC_CROSS_JIUDING_MAP_TITLE, {.leftTime = war.fight.left(player)});
  Of<GC_CROSS_JIUDING_COUNTRY_INFOS> countries;
  for (i32 capital : map.capitals) countries.countrys.push_back(countryOf(player, capital));
  player.send(GC_CROSS_JIUDING_COUNTRY_INFOS, countries);
  Of<GC_CROSS_JIUDING_UPDATE_FUNC_LIST> menu;
  for (i32 index = 1; index <= JiuDingFunc::SUPPLY; ++index)
    menu.funcs.push_back({.index = index,
                          .funcState = 1,
                          .funcShineState = (index == JiuDingFunc::TASKS && war.duties.empty()) ||
                                            (index == JiuDingFunc::SUPPLY && war.supplies.isOver(player))});
  player.send(GC_CROSS_JIUDING_UPDATE_FUNC_LIST, menu);
  // Lists only what is still open: the army in JING until it is beaten, and the donations for YU
  // until there are 12.
  Of<CrossjdreGCMessage::GC_CROSS_JDRE_MENUS> events;
  if (!war.hasBeatenHost)
    events.menus.push_back({.cityId = JING, .eventType = JdReType::BATTLE, .state = JdReState::GOES_ON});
  if (war.gifts < JiudingWar::NEEDED_GIFTS)
    events.menus.push_back({.cityId = YU, .eventType = 1, .state = 1});
  player.send(CrossjdreGCMessage::GC_CROSS_JDRE_MENUS, events);
}

void assault(Session& player, const List<Long>& heroes, i32 cityId) {
  const Map& map = mapOf(player, MapKind::Jiuding);
  i32& damage = warOf(player).damage[cityId];
  if (std::ranges::count(map.capitals, cityId) == 0 || damage >= ENDURANCE || heroes.empty()) return;
  if (damage == 0)
    player.send(
        GC_CROSS_JIUDING_CAPTAIL_BATTLE_NOTICE,
        {.notice = say(player, "Our armies stand before {0}! | 我军兵临{0}城下！", map.nameOf(cityId))});
  ++warOf(player).done(JiudingDeed::Assault);
  // The last blow is cut to what is left, so damage ends exactly at ENDURANCE and the letter below
  // goes out once a war. At 95,000 damage, five heroes take off 5,000 instead of 12,500.
  const i32 blow = std::min(BLOW * static_cast<i32>(heroes.size()), ENDURANCE - damage);
  damage += blow;
  player.send(GC_CROSS_JIUDING_UPDATE_COUNTRY_INFO, {.countrys = {countryOf(player, cityId, -blow)}});
  tell(player, "Your heroes shook {0}: {1} | 猛攻{0}，耐久-{1}", map.nameOf(cityId), blow);
  if (damage == ENDURANCE)
    sendLetter(player, "A capital has fallen | 敌国都城陷落",
               "You were there. This is your share. | 您参与了攻城，这是您应得的奖励。",
               prizeWorth(FALLEN_CAPITAL));
}

// A conquered province gives material for the enemies killed. If an enemy army hides in the city, it is
// defeated as well.
void takeProvince(Session& player, i32 cityId) {
  constexpr i32 MATERIAL = 12;
  JiudingWar& war = warOf(player);
  ++war.done(JiudingDeed::TakeCity);
  war.material += MATERIAL;
  tell(player, "Building material: +{0} | 获得建材：{0}", MATERIAL);
  // The exchange runs only for JING, so another province leaves the flag alone, and taking JING
  // again in the same war sends no second update.
  if (cityId == JING && !std::exchange(war.hasBeatenHost, true))
    player.send(CrossjdreGCMessage::GC_CROSS_JDRE_MENU_UPDATE,
                {.menus = {{.cityId = JING, .eventType = 2, .state = 0}}});
}

// Resets the map for a new war.
void beginWar(Session& player) {
  // The timer, the damage, the hidden army and the map start afresh. Material, developed cities,
  // deeds and claimed rewards are not touched here.
  JiudingWar& war = warOf(player);
  war.fight.set(player, FIGHT_TIME);
  war.damage.clear();
  war.hasBeatenHost = false;
  renewCrossMap(player, MapKind::Jiuding);
}

// Updates the war for players who have entered it at least once, on whichever screen they are.
void goOn(Session& player) {
  if (!player.role().features["jiudingWar"].as<JiudingWar>()) return;
  JiudingWar& war = warOf(player);
  // An expired war restarts here only while its map is in view; otherwise enterJiudingMap does it
  // at the next entry.
  if (mapInView(player) == MapKind::Jiuding && war.fight.isOver(player)) beginWar(player);
  if (!war.harvest.isOver(player)) return;
  // One run pays one yield, however long ago the wait ended. Provinces at levels 2, 1 and 1 give
  // 6,000 + 3,000 + 3,000 = 12,000 silver.
  war.harvest.set(player, JiudingCity::PERIOD * 60);
  i32 silver = 0;
  for (i32 cityId : provincesOf(player)) silver += war.cityAt(cityId).yield().bonusValue;
  giveCurrency(player, CapitalType::SILVER, silver);
  tell(player, "Your cities of the Nine Urns yield {0} silver. | 九鼎城池产出银币{0}", silver);
}

}  // namespace

List<i32> provincesOf(Session& player) {
  const Map& map = mapOf(player, MapKind::Jiuding);
  return citiesOf(map, sideOf(player, map));
}

void enterJiudingMap(Session& player) {
  // The renewal comes first, so the client does not open a map whose war is already over.
  if (warOf(player).fight.isOver(player)) beginWar(player);
  player.send(GC_CROSS_JIUDING_OPEN_MAP, {});
  enterCrossMap(player, MapKind::Jiuding);
}

// The map events pass the map they happened on, so each handler checks its kind before it touches
// the war.
ANSWERS {
  addCrossMap(MapKind::Jiuding, {.folder = "crossJiuDing", .begin = begin, .extras = tellCity});
  mapEntered().add(&server, [](Session& player, const Map& map) {
    if (map.kind == MapKind::Jiuding) tellWar(player, map);
  });
  watch(server, goOn);
  heroArrived().add(&server, [](Session& player, const Map& map, Hero&, i32) {
    if (map.kind == MapKind::Jiuding) ++warOf(player).done(JiudingDeed::March);
  });
  cityTaken().add(&server, [](Session& player, const Map& map, i32 cityId) {
    if (map.kind == MapKind::Jiuding) takeProvince(player, cityId);
  });
  server.on(CG_CROSS_JIUDING_ASSAULT_CAPTAIL, assault);
}

}  // namespace realm
