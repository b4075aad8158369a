// Visits to the dialogs of the maps, with the data that each one needs.
#include "game/component/managers/window_manager.h"
#include "game/model/battle_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/world/march/openings.h"
#include "game/module/world/notices/openings.h"
#include "game/service/world/hangup_mediator.h"
#include "realm/features/world/map/maps.h"
#include "realm/features/world/notices/alliance.h"
#include "realm/server/battles.h"
#include "realm/server/words.h"
#include "tests/tour/visit.h"

namespace realm {
namespace {

using namespace Cities;

WorldModel& home() { return WorldModelLocator::getInstance(); }

// Brings the client's world model up to date, and the helpers and visits below write their own
// values only afterwards. Battles end first; the request to enter the world is sent from the
// callback of loadConfigs(), and the wait leaves time for the answer.
void learnMap(Visitor& player) {
  endBattles(player.session());
  home().loadConfigs(&home(), [] { WorldCGMessage::CG_ENTER_WORLD(); });
  player.wait(200);
}

// The dialog opens only over its map.
void inspect(Visitor& player, i32 cityId) {
  // Unlike describe(), this never opens the dialog itself: it selects the city and requests its
  // extra information.
  player.open("World");
  learnMap(player);
  home().setCurrentCity(cityId);
  WorldCGMessage::CG_REQUEST_WORLD_CITY_EXTRA_INFO(static_cast<i16>(cityId));
}

// Opens a dialog of another map with the data of a city on the home map.
void describe(Visitor& player, i32 cityId) {
  learnMap(player);
  home().setCurrentCity(cityId);
  // The defender's country is read from the current city's data, so setCurrentCity() has to come
  // first.
  home().defencers = {{.country = home().currentCityInfoData.country, .heros = 3}};
  home().description1 = say(player.session(), "The Throne | 帝都");
  home().description2 = say(player.session(), "Whoever holds it at the end has won. | 最终占领此城者获胜。");
  player.open();
}

// Adds a ruin if there is none, because the initial ruins disappear after an hour.
void haveRuins(Visitor& player) {
  // A new ruin combines the player's own country with the attacker that attackerOf() derives from
  // it. Existing ruins are left alone, so callers can't assume that the ruin is in JIANGXIA.
  const i32 country = player.session().role().info.country;
  if (auto& ruins = ruinsOf(player.session()); ruins.empty())
    ruins.push_back(newRuin(JIANGXIA, country, attackerOf(country)));
}

// Both token lists are emptied before learnMap(), so tokens left by an earlier visit don't remain.
// Clearing them after it would also drop whatever entering the world had brought in.
void callToArms(Visitor& player) {
  player.session().role().features["calls"] = {};  // the day's calls come again
  BattleModelLocator::instance().officalTokens.clear();
  BattleModelLocator::instance().personalTokens.clear();
  learnMap(player);
  player.open();
}

// The list parameter is the message to send, so one helper serves events whose messages accept the
// same token fields.
void callToEvent(Visitor& player, const auto& list) {
  player.session().send(list,
                        {.tokens = {{LUOYANG, 600, 800, LUOYANG, mapOf(player.session()).nameOf(LUOYANG)}}});
  learnMap(player);
  player.open();
}

}  // namespace

VISIT("CityInfoDialog") { inspect(player, JIANGXIA); }
// Spells out the steps of inspect() because the city is known only after the map has been learned.
// The ruin must exist before that, so that entering the world can report it.
VISIT("CityInfoDialog.ruins") {
  haveRuins(player);
  player.open("World");
  learnMap(player);
  // Takes the city from the client's list, as an existing ruin may be somewhere other than
  // JIANGXIA. front() needs at least one entry.
  const i32 cityId = home().conquerCityList.front().cityId;
  home().addBuff(cityId, {.buffTmplId = 3,
                          .name = say(player.session(), "War Drums | 擂鼓"),
                          .icon = 3,
                          .leftTime = 600,
                          .visible = 1});
  home().setCurrentCity(cityId);
  WorldCGMessage::CG_REQUEST_WORLD_CITY_EXTRA_INFO(static_cast<i16>(cityId));
}
VISIT("CapitalCityInfoDialog") { inspect(player, capitalOf(player.session(), mapOf(player.session()))); }
VISIT("TribeCityInfoDialog") {
  constexpr i32 WUXI = 61;
  inspect(player, WUXI);
}
// These five visits share describe(), which passes no window name to open(); they differ only in
// the city, LUOYANG or CHENGDU.
VISIT("DynastyCityInfoDialog") { describe(player, LUOYANG); }
VISIT("DynastyTargetCityInfo") { describe(player, LUOYANG); }
VISIT("CrossTeamBattleCityInfoDialog") { describe(player, LUOYANG); }
VISIT("DynastyCapitalInfoDialog") { describe(player, CHENGDU); }
VISIT("CrossTeamBattleCapitalInfoDialog") { describe(player, CHENGDU); }

VISIT("HangupBeginDialog") {
  learnMap(player);
  home().setCurrentCity(LUOYANG);
  HangupMediator::current().openHangupBeginPanel(true);
}
VISIT("HangupDialog") {
  learnMap(player);
  const List<Ref<UserHeroData>>& heroes = PlayerModelLocator::instance().heros;
  // Only the first hero is sent. Without heroes there is no request, and the visit ends after
  // learning the map.
  if (!heroes.empty()) WorldCGMessage::CG_START_AUTO_HANGUP(LUOYANG, {heroes.front()->heroID}, 0);
}

VISIT("CollectPanel") {
  learnMap(player);
  // Set after learnMap(), which ends the session's battles, and before the panel opens.
  BattleModelLocator::instance().countryBattleCityID = LUOYANG;
  player.open();
}
VISIT("MarchPicOnWorld") {
  player.open("World");
  const List<Ref<UserHeroData>>& heroes = PlayerModelLocator::instance().heros;
  // front() below needs a hero, so a player without any gets just the world map.
  if (heroes.empty()) return;
  BattleModelLocator& battle = BattleModelLocator::instance();
  battle.battleType = BattleType::BATTLE_TYPE_COUNTRY;
  // The battle is placed in the first hero's city, and every hero is then entered in it under the
  // country battle type, whichever city that hero is in.
  battle.countryBattleCityID = heroes.front()->cityID;
  for (const Ref<UserHeroData>& hero : heroes) battle.battleHeros[hero->heroUUID] = battle.battleType;
  WindowManager::showWindow(MARCH_FROM_BATTLE, {battle.countryBattleCityID, heroes});
}

VISIT("OfficalTokenDialog") { callToArms(player); }
VISIT("PersonalTokenDialog") { callToArms(player); }
VISIT("BarBarianKingTokenDialog") { callToEvent(player, ActivityGCMessage::GC_BARBARIAN_KING_TOKEN_LIST); }
VISIT("TaoFaTokenDialog") { callToEvent(player, ActivityGCMessage::GC_HUANGJIN_INSURRECTION_TOKEN_LIST); }

VISIT("InterSectionDialog") {
  learnMap(player);
  const Map& map = mapOf(player.session());
  // The first group holds two cities, LUOYANG and JIANGXIA; CHENGDU is passed separately after it.
  // The names are looked up in the session's map, so they match its ids.
  WindowManager::showWindow(
      WAY_TO_CITY,
      {{{{LUOYANG, map.nameOf(LUOYANG)}, {JIANGXIA, map.nameOf(JIANGXIA)}}}, {CHENGDU, map.nameOf(CHENGDU)}});
}
VISIT("StrategyLimitDialog") { WindowManager::showWindow(LIMITS_OF_CITY, LUOYANG); }
VISIT("FogFinishWindow") {
  learnMap(player);
  // Written between learning the map and opening the window, so the value is in place when the
  // window appears.
  home().finishedFogID = 1;
  player.open();
}
VISIT("ZhengbaSituationPanel") { announceAlliance(player.session()); }

// The ruin is needed only on the session's side here, so the map isn't learned before the request.
VISIT("BootyDialog") {
  haveRuins(player);
  ConquercityCGMessage::CG_CONQUER_BOOTY();
}
VISIT("ConquerHeroDialog") {
  haveRuins(player);
  ConquercityCGMessage::CG_BROWSE_RUIN();
}

VISIT("DreamLandCityInfoDetail") {
  player.open("DreamLandScreen");
  // The detail dialog is opened over its screen before its data is requested. The three visits
  // below open only the screen and then send their request.
  player.open();
  DreamlandCGMessage::CG_DREAM_LAND_CITY_INFO(1, 6);
}
VISIT("DreamLandAllCityDialog") {
  player.open("DreamLandScreen");
  DreamlandCGMessage::CG_DREAM_LAND_CITY_PREVIEW(1);
}
VISIT("DreamLandBoxInfoDialog") {
  player.open("DreamLandScreen");
  DreamlandCGMessage::CG_DREAM_LAND_PROGRESS_REWARD(1);
}
VISIT("DreamLandBoxDialog") {
  player.open("DreamLandScreen");
  DreamlandCGMessage::CG_DREAM_LAND_CLICK_TREASURE(1, 2);
}

}  // namespace realm
