/*
 * Plays on the world map with the automatic driver, its reports, the city offers, the march out of
 * a battle and the windows for tokens, provisions and limits. The fixture opens the map first and
 * holds references to the shared models and to the player's first hero. Tests put heroes and
 * cities into the state they need, let the driver or a window act, and compare the requests that a
 * replaced handler has recorded. Reports and windows are driven by messages told to the client.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/window_type.h"
#include "game/model/battle_model_locator.h"
#include "game/model/kill_dz_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/world/cityInfo/city_rules.h"
#include "game/module/world/march/march_rules.h"
#include "game/module/world/march/openings.h"
#include "game/module/world/notices/openings.h"
#include "game/net/message/autooffline.h"
#include "game/net/message/hero.h"
#include "game/service/world/hangup_mediator.h"
#include "game/service/world/world_mediator.h"
#include "realm/server/heroes.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace BattleType;
using namespace WindowType;
using testing::ElementsAre;
using testing::IsEmpty;

// The player belongs to Shu.
constexpr i32 LUOYANG = 1, CHENGDU = 5, XIANGYANG = 13, WAN = 29, SHANGYONG = 34, WUXIAN = 37, JIANGZHOU = 38;

// The references are bound before the constructor's body opens the map, so they name the objects
// that the map then works with.
struct MapPlay : testing::Test, RealmRun {
  MapPlay() {
    ScreenManager::setCurrentScreen(ScreenType::WORLD_SCREEN);
    passUntil([] { return ScreenManager::isOpen(ScreenType::WORLD_SCREEN); }, "the map does not open");
    pass(1000);
  }
  // Edits a copy of the city and hands it to updateCity, so the change passes through the model as
  // an update would. It also makes the city the current one; an empty edit just selects it.
  template <class Change>
  void change(i32 cityId, Change edit) {
    WorldCityInfoData city = *map.cityState(cityId);
    edit(city);
    map.updateCity(city);
    map.setCurrentCity(cityId);
  }
  // Replaces the whole state, so flags from an earlier call do not remain.
  void place(UserHeroData& who, i32 cityId, i32 state) {
    who.setCityID(cityId);
    who.heroState = state;
  }

  WorldModel& map = WorldModelLocator::getInstance();
  WorldMediator& mediator = WorldMediator::home();
  HangupMediator& driver = HangupMediator::current();
  PlayerModelLocator& player = PlayerModelLocator::instance();
  BattleModelLocator& battle = BattleModelLocator::instance();
  UserHeroData& hero = *player.heros.front();
};

TEST_F(MapPlay, TheDriverPacesEachKindOfRequest) {
  List<i32> ticks;
  i32 tick = 0;
  auto note = [&](realm::Session&) { ticks.push_back(tick); };
  realm.server.on(BattleCGMessage::CG_SINGLE_BATTLE, note);
  realm.server.on(HeroCGMessage::CG_SPEED_RECRUIT, note);
  realm.server.on(WorldCGMessage::CG_STOP_MOVE, note);
  player.specialToken = 1;
  // Returns the numbers of the ticks in which a request left. The hero is placed before the first
  // start, and the driver is stopped at the end so that the next run begins anew.
  auto ticksWithRequests = [&](i32 state, i32 count) {
    ticks.clear();
    place(hero, CHENGDU, state);
    // Each start causes one tick.
    for (tick = 0; tick < count; ++tick) driver.doStartHangup(600, true), pass(0);
    driver.doStopHangup();
    return ticks;
  };
  constexpr i32 DRIVEN = SOLDIER_STATE_AUTO_ATK;
  // A battle is asked for in the first tick and then in each eleventh: 0, 11, 22. Recruiting
  // follows the same way with four: 0, 4, 8.
  EXPECT_THAT(ticksWithRequests(DRIVEN | SOLDIER_STATE_BATTLE, 24), ElementsAre(0, 11, 22));
  EXPECT_THAT(ticksWithRequests(DRIVEN | SOLDIER_STATE_RECRUIT, 9), ElementsAre(0, 4, 8));
  // Asking in tick 0 again shows that the pace of the earlier run was forgotten when it stopped.
  EXPECT_THAT(ticksWithRequests(DRIVEN | SOLDIER_STATE_BATTLE, 2), ElementsAre(0));
  // A hero who fights and moves waits 51 ticks before the first request too, so tick 0 is missing
  // here.
  EXPECT_THAT(ticksWithRequests(DRIVEN | SOLDIER_STATE_BATTLE | SOLDIER_STATE_MOVE, 103),
              ElementsAre(51, 102));
  EXPECT_THAT(ticksWithRequests(SOLDIER_STATE_AUTO_DEF | SOLDIER_STATE_BATTLE, 2), IsEmpty());
}

TEST_F(MapPlay, TheDriverMarchesToTheFirstFightAndStopsWhenItsTimeIsOver) {
  List<i32> goals;
  // The move is recorded but not carried out, so the hero stays in Jiangzhou and a repeated
  // request would show as a second goal.
  realm.server.on(WorldCGMessage::CG_REQUEST_MOVE,
                  [&](realm::Session&, i32, i16 goal) { goals.push_back(goal); });
  const int& stops = count(WorldCGMessage::CG_STOP_AUTO_HANGUP);
  place(hero, JIANGZHOU, SOLDIER_STATE_AUTO_ATK);
  // The target and the running state have to be in place before the start, which gives the driver
  // 3 s.
  driver.targetCityId = LUOYANG;
  driver.applyState(HangupState::RUNNING);
  driver.doStartHangup(3, true);
  pass(2000);
  // Asserted, since the next lines read the first goal. It has to be a foreign city on the way and
  // not the target itself.
  ASSERT_EQ(goals.size(), 1u);
  EXPECT_NE(goals[0], LUOYANG);
  EXPECT_NE(map.cityState(goals[0])->country, player.country);
  // Two of the three seconds are over, so the driver still runs. After five more it must have
  // stopped, and told the server once.
  EXPECT_EQ(stops, 0);
  pass(5000);
  EXPECT_EQ(stops, 1);
  EXPECT_FALSE(map.isInHangup);
}

TEST_F(MapPlay, ReportsOfTheAutomaticBattleShowOneAfterTheOther) {
  // Both reports arrive together; the first is shown and the second waits until it is closed.
  session().send(GC_AUTO_HANGUP_PANEL_INFO, {.goalCityId = WAN, .hangUptype = 1});
  tell(GC_AUTO_HANGUP_PANEL_INFO, {.isAutoAssist = 1, .extraInfo = Text(R"({"assistTime":3725})")});
  pass(1000);
  EXPECT_TRUE(find("Attack"));
  EXPECT_FALSE(find("Stop"));
  tap("Close");
  pass(1000);
  // 3725 s are 3600 + 120 + 5, and the 5 s are left out of the text.
  EXPECT_TRUE(find("The assistant has fought for 1 h\u00a02 min"));
  tap("Close");
  pass(1000);
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_HANGUP));
}

TEST_F(MapPlay, NoReportOfTheAutomaticBattleShowsOverABattle) {
  const auto enter = [&](i32 screen) {
    ScreenManager::setCurrentScreen(screen);
    passUntil([=] { return ScreenManager::isOpen(screen); }, "the screen does not open");
    pass(1000);
  };
  const auto report = [&] { tell(GC_AUTO_HANGUP_PANEL_INFO, {.goalCityId = WAN, .hangUptype = 1}); };
  report();
  // The first report is open and this one waits behind it. Entering the battle closes the window,
  // and the report told there has to wait as well.
  report();
  EXPECT_TRUE(WindowManager::isOpen(WINDOW_HANGUP));
  enter(ScreenType::BATTLE_SCREEN);
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_HANGUP));
  report();
  pass(1000);
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_HANGUP));
  enter(ScreenType::GAMEWORLD_SCREEN);
  // Three reports were told, but the one that was open when the battle began does not return, so
  // two are left to close.
  for (int waiting : {2, 1}) {
    EXPECT_TRUE(WindowManager::isOpen(WINDOW_HANGUP)) << waiting;
    tap("Close");
    pass(1000);
  }
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_HANGUP));
}

TEST_F(MapPlay, WhatACityOffersAndWhoStandsInIt) {
  // Selects the city without changing it: at peace it offers nothing, and with fighting set it
  // offers defence.
  change(SHANGYONG, [](auto&) {});
  EXPECT_EQ(checkHangup(map), HangupOffer::None);
  change(SHANGYONG, [](auto& city) { city.fighting = 1; });
  EXPECT_EQ(checkHangup(map), HangupOffer::Defence);
  change(WAN, [](auto& city) { city.country = COUNTRY_DONGZHUO; });
  // For a city of COUNTRY_DONGZHUO the view state decides: 1 offers nothing and 2 offers an
  // attack.
  for (auto [viewState, offer] : {std::pair(1, HangupOffer::None), {2, HangupOffer::Attack}}) {
    KillDZModelLocator::instance().updateCities({{WAN, 1, viewState, 60}});
    EXPECT_EQ(checkHangup(map), offer);
  }
  // Ruins take the offer away although the view state is still 2.
  map.setRuins({{.cityId = WAN, .leftTime = 60}}, {});
  EXPECT_EQ(checkHangup(map), HangupOffer::None);

  map.attackers = {{COUNTRY_WEI, 4}};
  map.defencers = {{COUNTRY_DONGZHUO, 0}, {COUNTRY_SHU, 0}};
  // This country takes the place of the listed attackers, so Wei's four disappear. Of the two
  // empty defenders only the city's owner is kept.
  map.dzAttackCountry = COUNTRY_WU;
  auto of = [](i16 country) { return testing::Field(&BattleCityTroopInfoData::country, country); };
  EXPECT_THAT(troopsOfCity(map).attackers, ElementsAre(of(COUNTRY_WU)));
  EXPECT_THAT(troopsOfCity(map).defenders, ElementsAre(of(COUNTRY_DONGZHUO)));
  // A value for which no attacker is shown leaves the list empty; Wei does not come back.
  map.dzAttackCountry = 20;
  EXPECT_THAT(troopsOfCity(map).attackers, IsEmpty());
}

TEST_F(MapPlay, WithoutACapitalAnOfflineTargetIsSentWithoutAWay) {
  List<std::pair<i32, std::size_t>> sent;
  realm.server.on(
      AutoofflineCGMessage::CG_AUTO_OFFLINE_ATTACK_CITY,
      [&](realm::Session&, i32, i8 flag, const List<i32>& path) { sent.emplace_back(flag, path.size()); });
  // Gives the capital to Wei, so there is no starting point for a way and each path must be sent
  // empty.
  change(CHENGDU, [](auto& city) { city.country = COUNTRY_WEI; });
  map.setCurrentCity(WAN);
  // The target arrives as already selected, so the three taps send 0, 1 and 0: off, on and off
  // again.
  tell(GC_WORLD_CITY_EXTRA_INFO,
       {.cityID = WAN, .extraInfo = Text(R"({"isShowOfflineAim":true,"isOfflineAimSelect":true})")});
  pass(1000);
  for (int taps = 0; taps < 3; ++taps) tap("Offline target");
  EXPECT_THAT(sent, ElementsAre(testing::Pair(0, 0u), testing::Pair(1, 0u), testing::Pair(0, 0u)));
}

TEST_F(MapPlay, AMarchFollowsTheCitiesAndKeepsTheHeroesWhoWereChosen) {
  battle.battleType = BATTLE_TYPE_COUNTRY;
  battle.countryBattleCityID = SHANGYONG;
  List<List<Long>> sent;
  realm.server.on(BattleCGMessage::CG_AFFIRM_RETREAT_BATTLE_V2,
                  [&](realm::Session&, i32, const List<Long>& heroes, i32) { sent.push_back(heroes); });
  const List<Ref<UserHeroData>> three(player.heros.begin(), player.heros.begin() + 3);
  // The three heroes stand and fight in the city of the battle, which makes them the ones who can
  // march out.
  for (const auto& fighter : three) {
    place(*fighter, SHANGYONG, SOLDIER_STATE_BATTLE);
    battle.battleHeros[fighter->heroUUID] = BATTLE_TYPE_COUNTRY;
  }
  map.setRuins({}, {});
  WindowManager::showWindow(MARCH_FROM_BATTLE, {SHANGYONG, three});
  pass(1000);
  EXPECT_EQ(mediator.marchStateOf(WAN), WorldMediator::RUSH);
  EXPECT_EQ(mediator.marchStateOf(WUXIAN), WorldMediator::BACK);

  // Takes the first two heroes out of the choice, so the third is the one left to be sent.
  tap(three[0]->name);
  tap(three[1]->name);
  // The ruins close the way to Wan, and the arrival removes the first hero from the city. Wuxian
  // stays open for the retreat.
  map.setRuins({{.cityId = WAN, .leftTime = 60, .country = COUNTRY_WEI}}, {});
  mediator.arrive(three[0]->heroID, WUXIAN);
  EXPECT_EQ(mediator.marchStateOf(WAN), WorldMediator::NO_MARCH);
  EXPECT_EQ(mediator.marchStateOf(WUXIAN), WorldMediator::BACK);

  NResponder::dispatch(FORBATTLE_BACK, WorldMediator::BACK, WUXIAN);
  pass(1000);
  // The second hero was still in the city but not chosen. That he is not sent shows that neither
  // update has put him back into the choice.
  EXPECT_THAT(sent, ElementsAre(ElementsAre(three[2]->heroUUID)));

  mediator.arrive(three[2]->heroID, WUXIAN);
  EXPECT_TRUE(WindowManager::isOpen(WINDOW_MARCH_BATTLE)) << "one more can leave";
  // The last of the three leaves, so nobody remains to march: the window closes, and the march
  // state and source city are cleared.
  mediator.arrive(three[1]->heroID, WUXIAN);
  pass(1000);
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_MARCH_BATTLE));
  EXPECT_EQ(mediator.marchStateOf(WUXIAN), WorldMediator::NO_MARCH);
  EXPECT_EQ(mediator.marchSourceCityId, -1);

  // The same city has no places to retreat to when the battle is of the simple kind.
  battle.battleType = BATTLE_TYPE_SIMPLE;
  EXPECT_THAT(retreatTargets(map, SHANGYONG), IsEmpty());
}

TEST_F(MapPlay, ExpiredTokensSendNothingAndNamesStayText) {
  // Neither token is given any time, so both count as expired. The name contains markup, which has
  // to show as the text that was written.
  battle.personalTokens = {
      {{.tokenID = 1, .publisherPlayerName = quotedMarkup("<b>Lin"), .cityName = "Wan"}}};
  battle.officalTokens = {{{.tokenID = 2}}};
  const int before = requests();
  WindowManager::showWindow(WINDOW_PERSONTOKEN);
  pass(1000);
  EXPECT_TRUE(find("<font color='#00ff00'>" + quotedMarkup("<b>Lin") +
                   "</font>\u00a0is fighting at\u00a0<font "
                   "color='#00ff00'>Wan</font>, and asks for your help!"));
  tap("Fight");
  pass(1000);
  WindowManager::showWindow(WINDOW_OFFICALTOKEN);
  pass(1000);
  tap("Fight");
  pass(1000);
  EXPECT_EQ(requests(), before);
  // The tap removes the expired personal token, while the official one stays in its list; neither
  // sends a request.
  EXPECT_THAT(battle.personalTokens, IsEmpty());
  EXPECT_EQ(battle.officalTokens.size(), 1u);
}

TEST_F(MapPlay, ProvisionsAreAskedForAgainOnlyWhileNoneAreLeft) {
  const int& asked = count(WorldCGMessage::CG_REQUEST_PROVISION);
  WindowManager::showWindow(WINDOW_JUN_ZI);
  pass(2000);
  // Opening the window asked once. With no provisions left, the end of the 3 s makes it ask a
  // second time.
  tell(GC_PROVISION_INFO, {.provision = {.leftGetBonusTime = 3}});
  pass(5000);
  EXPECT_EQ(asked, 2);
  tell(GC_PROVISION_INFO, {.provision = {.leftGetBonusTime = 3}});
  // The later message brings provisions, so the countdown of the one before it must not lead to a
  // third request.
  tell(GC_PROVISION_INFO, {.provision = {.leftProvisions = 2}});
  pass(5000);
  EXPECT_EQ(asked, 2);
  EXPECT_TRUE(find("2/24"));
}

TEST_F(MapPlay, TheLimitsOfAnotherCityAreIgnored) {
  WindowManager::showWindow(LIMITS_OF_CITY, LUOYANG);
  pass(1000);
  // The list is addressed to Xiangyang while the window shows Luoyang, so Luoyang's limits have to
  // stay on show.
  tell(GC_CITY_BUFF_LIST, {.targetId = XIANGYANG, .listData = {{.name = "Flood", .icon = 1}}});
  EXPECT_TRUE(find("High Walls"));
  EXPECT_FALSE(find("Flood"));
}

}  // namespace
}  // namespace game
