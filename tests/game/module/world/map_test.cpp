/*
 * Opens the home and dynasty maps on a test realm and checks the view, the marches, the pictures
 * on the cities, the sieges and what remains after a logout. The fixture's enter() waits for a map
 * to open and returns its scene; shows() then moves that scene to a city and looks for a picture
 * in its marker. Changes come in as messages told to the client, as edits of the realm's data
 * followed by news, or directly through the model. Tests about failing maps silence the server's
 * handlers and let the waiting time run out. Home, cross and dynasty maps keep separate models,
 * and several tests check that they do not mix.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/base/country_names.h"
#include "game/component/countdown.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/window_type.h"
#include "game/model/activity_manager.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/cross_models.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/world/map/city_layer.h"
#include "game/module/world/map/world_base.h"
#include "game/net/message/bagtrans.h"
#include "game/net/message/buff.h"
#include "game/net/message/deadcorps.h"
#include "game/net/message/dynasty.h"
#include "game/service/message_manager.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/battles.h"
#include "realm/server/heroes.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr i32 LUOYANG = 1, CHENGDU = 5, TONGGUAN = 25;

struct OnTheMap : testing::Test, RealmRun {
  // Waits for the screen of this kind to open, and then a second more for it to settle. The cast
  // relies on the scene of such a screen being a WorldBase.
  WorldBase& enter(MapKind kind) {
    const i32 screen = traitsOf(kind).screen;
    ScreenManager::setCurrentScreen(screen);
    passUntil([=] { return ScreenManager::isOpen(screen); }, "the map does not open");
    pass(1000);
    return static_cast<WorldBase&>(*ScreenManager::getScene(screen));
  }
  // Moves the map to the city and draws a frame before it searches, so the marker has taken in the
  // latest change. Only the city's own marker is searched, so the same picture elsewhere does not
  // count.
  bool shows(WorldBase& map, i32 cityId, std::string_view picture) {
    mediator.resetMapPlaceByID(cityId);
    pass(FRAME);
    return find(picture, *map.cityLayer()->getCityItem(cityId));
  }
  UserHeroData& hero() { return *PlayerModelLocator::instance().heros.front(); }

  WorldModel& model = WorldModelLocator::getInstance();
  WorldMediator& mediator = WorldMediator::home();
};

TEST_F(OnTheMap, TheViewNeverLeavesTheLandAndZoomsAboutThePointer) {
  WorldBase& map = enter(MapKind::Home);
  const Point pointer{400, 450};
  // Turns the pointer's place on the 1280 wide stage into one on the map. With a view 640 wide,
  // 400 on the stage lies 200 to the right of the view's left edge.
  auto underPointer = [&] { return map.view().x + pointer.x * map.view().width / 1280; };
  const float before = underPointer();
  Application::wheel(pointer, {0, -100});
  // A single turn of the wheel goes all the way to the limit, so the zoom can be compared with it
  // directly.
  EXPECT_NEAR(1280 / map.view().width, WorldBase::MOST_ZOOM, 1e-3);
  EXPECT_NEAR(underPointer(), before, 1);
  Application::wheel(pointer, {0, 100});
  EXPECT_NEAR(1280 / map.view().width, map.leastZoom(), 1e-3);

  // Repeats a long stroke six times, with a pause for the map to run on, so that the view is
  // pushed against the edge. Dragging down to the right leads to the corner at 0, and the other
  // way to the one at 4096.
  auto fling = [&](Point from, Point to) {
    for (int stroke = 0; stroke < 6; ++stroke) {
      Application::touch(1, TouchPhase::Began, from);
      pass(20, 20);
      Application::touch(1, TouchPhase::Moved, to);
      pass(20, 20);
      Application::touch(1, TouchPhase::Ended, to);
      pass(400, 20);
    }
  };
  fling({300, 200}, {1000, 600});
  EXPECT_EQ((Point{map.view().x, map.view().y}), Point());
  fling({1000, 600}, {300, 200});
  EXPECT_NEAR(map.view().x + map.view().width, 4096, 1);
  EXPECT_NEAR(map.view().y + map.view().height, 4096, 1);
  EXPECT_THAT(mediator.marches, IsEmpty());  // the drag was not counted as a tap
}

TEST_F(OnTheMap, WhatIsInTheMiddleStaysThereInAWindowOfAnotherSize) {
  WorldBase& map = enter(MapKind::Home);
  mediator.resetMapPlaceByID(LUOYANG);
  const auto middle = [&] {
    const Rect view = map.view();
    return Point{view.x + view.width / 2, view.y + view.height / 2};
  };
  // The point of the map in the middle is compared, not the view's corner, because the view's size
  // changes with the window.
  const Point before = middle();
  Application::resize(2520, 1080);
  pass(FRAME);
  EXPECT_NEAR(middle().x, before.x, 2);
  EXPECT_NEAR(middle().y, before.y, 2);
}

TEST_F(OnTheMap, AFlungMapRunsOutAndComesToRest) {
  WorldBase& map = enter(MapKind::Home);
  Application::touch(1, TouchPhase::Began, {800, 500});
  pass(20, 20);
  // Four moves of 30 every 20 ms, from 770 to 680, leave the finger with a steady speed when it
  // lifts.
  for (float x = 770; x >= 680; x -= 30) {
    Application::touch(1, TouchPhase::Moved, {x, 500});
    pass(20, 20);
  }
  Application::touch(1, TouchPhase::Ended, {680, 500});
  pass(0);
  // Taken right after the finger lifts, so what follows is the map's own run. It has to go more
  // than 100 further, and then stand exactly still.
  const float letGo = map.view().x;
  pass(3000, 20);
  const float rests = map.view().x;
  EXPECT_GT(rests, letGo + 100);
  pass(1000, 20);
  EXPECT_EQ(map.view().x, rests);
}

TEST_F(OnTheMap, MarchesArriveWithEachOfTheThreeMasks) {
  enter(MapKind::Home);
  realm::Hero& marcher = *realm::findHero(session().role(), hero().heroID);
  // Moves the hero in the realm; the news and the frame after it bring the client to the same
  // state before ways are measured.
  realm::placeHero(session(), realm::mapOf(session()), marcher, CHENGDU);
  expectNews();
  pass(FRAME);
  List<i32> far;
  // Collects own cities whose way from Chengdu has more than two entries. The loop below takes the
  // first three, and at() throws if there are fewer.
  for (const CityData& city : model.cityList())
    if (model.cityState(city.id)->country == model.ownCountry() &&
        model.roadManager().getPathByAStar(model, CHENGDU, city.id).size() > 2)
      far.push_back(city.id);
  for (i32 mode = 0; mode < 3; ++mode) {
    // The mode is not set here: it has to move on by itself from 0 to 1 to 2 as the marches are
    // made.
    EXPECT_EQ(mediator.moveMaskMode, mode);
    const i32 goal = far.at(static_cast<std::size_t>(mode));
    // Each march begins where the last one ended. Afterwards the realm and the client must agree
    // on the place, and no march may be left.
    mediator.gotoCityByID(hero().cityID, goal, hero().heroID);
    EXPECT_TRUE(mediator.isMoving(hero().heroID));
    pass(90'000, 1000);
    EXPECT_EQ(marcher.cityId, goal);
    EXPECT_EQ(hero().cityID, goal);
    EXPECT_THAT(mediator.marches, IsEmpty());
  }
}

TEST_F(OnTheMap, OverlaysGiveWayAndComeBackAndEndWithTheirClocks) {
  WorldBase& map = enter(MapKind::Home);
  // The event lasts 60 s in the background, while stronger pictures cover it.
  model.updateRandomEventData({{.cityId = TONGGUAN, .eventIcon = 1001, .eventFinishTime = 60}});
  EXPECT_TRUE(shows(map, TONGGUAN, "random_event_award"));

  auto& country = ActivityManager::instance();
  ActivityInfoData fight{.activityType = ActivityType::CITY_ATK_DEF,
                         .status = ActivityStatus::IN_PROGRESS,
                         .parameters = {std::to_string(TONGGUAN)}};
  country.set(country.activities, {fight});
  EXPECT_TRUE(shows(map, TONGGUAN, "rush"));
  EXPECT_FALSE(shows(map, TONGGUAN, "random_event_award"));
  // Once the fight is decided its picture goes, and the event below shows again.
  fight.status = ActivityStatus::DECIDED;
  country.set(country.activities, {fight});
  EXPECT_FALSE(shows(map, TONGGUAN, "rush"));
  EXPECT_TRUE(shows(map, TONGGUAN, "random_event_award"));

  tell(GC_PEOPLE_SENTIMENT_CITY_STATE, {.events = {{.eventType = 2, .cityId = TONGGUAN, .countDown = 10}}});
  EXPECT_TRUE(shows(map, TONGGUAN, "mq_peopublic"));
  EXPECT_FALSE(shows(map, TONGGUAN, "random_event_award"));
  // Ends the 10 s of the sentiment, so the event returns. The 50 s after that make more than 60 in
  // all and end the event too.
  pass(11'000);
  EXPECT_FALSE(shows(map, TONGGUAN, "mq_peopublic"));
  EXPECT_TRUE(shows(map, TONGGUAN, "random_event_award"));
  pass(50'000, 1000);
  EXPECT_FALSE(shows(map, TONGGUAN, "random_event_award"));
}

TEST_F(OnTheMap, RuinsOfTwoMapsDoNotMixAndExpireEachByItself) {
  WorldBase& map = enter(MapKind::Home);
  WorldModel& cross = CrossWorldModelLocator::getInstance();
  model.setRuins({{.cityId = LUOYANG, .leftTime = 5}}, {});
  // The cross map has a longer ruin at the same city and one at Tongguan. Neither may show on the
  // home map or be ended by its clock.
  cross.setRuins({{.cityId = LUOYANG, .leftTime = 60}, {.cityId = TONGGUAN, .leftTime = 60}}, {});
  EXPECT_TRUE(shows(map, LUOYANG, "terrain4_0"));
  EXPECT_FALSE(shows(map, TONGGUAN, "terrain4_0"));
  pass(6000);
  EXPECT_FALSE(shows(map, LUOYANG, "terrain4_0"));
  EXPECT_TRUE(cross.getRainStateById(LUOYANG));
  // Logging out clears the ruin of the cross map long before its 60 s are over.
  MessageManager::instance().logout();
  pass(1000);
  EXPECT_FALSE(cross.getRainStateById(LUOYANG));
}

TEST_F(OnTheMap, EachCapitalOfTheFarArmysWarIsRebuiltByItsOwnClock) {
  WorldBase& map = enter(MapKind::Home);
  tell(GC_CROSS_EXPEDITION_STATE, {.state = FarArmyState::BATTLE});
  // The two capitals have clocks of 100 s and 5 s. After 6 s Chengdu must still burn, while
  // Luoyang is rebuilt.
  tell(GC_CROSS_EXPEDITION_CITY_UPDATE,
       {.capital = {.cityId = CHENGDU, .state = 1, .cd = 100, .cdTotalTime = 100}});
  tell(GC_CROSS_EXPEDITION_CITY_UPDATE,
       {.capital = {.cityId = LUOYANG, .state = 1, .cd = 5, .cdTotalTime = 100}});
  tell(GC_CROSS_EXPEDITION_CAMP, {.attackCountry = 1, .attackServer = "East", .defenceServer = "West"});
  EXPECT_TRUE(find("East Wei marches on West"));
  pass(6000);
  auto burns = [&](i32 cityId) { return shows(map, cityId, "fire"); };
  EXPECT_TRUE(shows(map, CHENGDU, "countrydie"));
  EXPECT_TRUE(burns(CHENGDU));
  EXPECT_FALSE(burns(LUOYANG));
}

TEST_F(OnTheMap, TheWarsCountdownStandsInTheMiddleOfEveryWindow) {
  // Told before the map opens, so the map has to build its countdown from a state that it finds.
  tell(GC_CROSS_EXPEDITION_STATE, {.state = FarArmyState::COUNTDOWN});
  WorldBase& map = enter(MapKind::Home);
  tell(GC_CROSS_EXPEDITION_CAMP, {.countdown = 100});
  // Searches the tree for a clock with more than 90 s left, which picks the one of 100 s. The
  // lambda gets itself as an argument in order to recurse, and so needs its result type written
  // out.
  const auto clockIn = [](const auto& self, DisplayObject* object) -> Countdown* {
    if (auto* clock = dynamic_cast<Countdown*>(object); clock && clock->secondsLeft() > 90) return clock;
    Countdown* found = nullptr;
    if (auto* container = dynamic_cast<Container*>(object))
      for (int i = 0; i < container->numChildren() && !found; ++i) found = self(self, container->childAt(i));
    return found;
  };
  Countdown* clock = clockIn(clockIn, &map);
  ASSERT_TRUE(clock);
  // The clock found once is used for all sizes, so it has to be moved by the map rather than
  // replaced. Its place is compared in device pixels, because the stage is scaled.
  for (auto [width, height] : {std::pair{1024, 768}, {2400, 1080}, {900, 1200}}) {
    Application::resize(width, height);
    pass(FRAME);
    const Rect place = Application::toDevice(clock->bounds(&Application::stage()));
    EXPECT_NEAR(place.x + place.width / 2, width / 2, 2) << width;
    EXPECT_NEAR(place.y + place.height / 2, height / 2, 5) << width;
  }
}

TEST_F(OnTheMap, EachWhoWaitsForTheFilesGetsHisOwnOverview) {
  List<Text> names;
  auto gone = make<Object>();
  auto note = [&](const Text& name, i32, const Ref<Texture>&) { names.push_back(name); };
  // The map files must not be loaded yet, or the requests below would be answered at once instead
  // of waiting.
  ASSERT_FALSE(model.isLoaded());
  const Text situation = realm::situationOf(session());
  mediator.getWorldTexture(this, {.situation = situation, .cityId = LUOYANG}, note);
  mediator.getWorldTexture(gone.get(), {.situation = situation, .cityId = TONGGUAN}, note);
  mediator.getWorldTexture(this, {.situation = situation, .cityId = CHENGDU}, note);
  // The second request's owner goes while it waits, so its callback must be dropped and the other
  // two kept in order.
  gone = nullptr;
  pass(FRAME);
  EXPECT_THAT(names, ElementsAre("Luoyang", "Chengdu"));

  Container* squares = Application::stage().add<Container>();
  i32 tapped = 0;
  // 999 is no city and gets no square, so two children are expected from three ids.
  mediator.drawCityiesToContainer(squares, {LUOYANG, 999, CHENGDU}, {}, [&](i32 cityId) { tapped = cityId; });
  EXPECT_EQ(squares->numChildren(), 2);
  tap(std::to_string(CHENGDU));
  EXPECT_EQ(tapped, CHENGDU);
}

TEST_F(OnTheMap, AnotherFolderBuildsTheMapAnewAndOneWithoutFilesLeadsBack) {
  const PlayerModelLocator& player = PlayerModelLocator::instance();
  WorldBase& dynasty = enter(MapKind::Dynasty);
  EXPECT_TRUE(player.inWangchao);
  EXPECT_TRUE(dynasty.cityLayer()->getCityItem(1001));
  enter(MapKind::Home);
  EXPECT_FALSE(player.inWangchao);

  // No files exist for this map, so the client says so and ends on the home map.
  tell(GC_DYNASTY_ATTACK_MAP_MODEL_ID, {.mapId = 77});
  pass(1000);
  EXPECT_TRUE(find("This map is not available in this version of the game."));
  EXPECT_TRUE(ScreenManager::isOpen(ScreenType::WORLD_SCREEN));
}

TEST_F(OnTheMap, AStratagemStandsAtItsCityOfTheDynastyMap) {
  constexpr i32 DRUMS = 3, HONGNONG = 1008;
  enter(MapKind::Dynasty);
  // The stratagem is used while the dynasty map is open; it has to be stored with the city of that
  // map, which is the current mediator's model.
  BuffCGMessage::CG_USE_BUFF(DRUMS, HONGNONG, 0);
  pass(1000);
  EXPECT_EQ(WorldMediator::current().model.cityState(HONGNONG)->buffs.size(), 1u);
}

TEST_F(OnTheMap, AMapThatTheServerRefusesLeavesTheNextScreenAlone) {
  // Both maps stay without an answer. After 4 s the second is still loading, and the wait for the
  // first must not have ended it or left the player marked as being in the dynasty.
  realm.server.on(DynastyCGMessage::CG_ENTER_DYNASTY_MAP, [] {});
  realm.server.on(WorldCGMessage::CG_ENTER_WORLD, [] {});
  ScreenManager::setCurrentScreen(ScreenType::WANGCHAO_SCREEN);
  pass(2000);
  ScreenManager::setCurrentScreen(ScreenType::WORLD_SCREEN);
  pass(2000);
  EXPECT_TRUE(ScreenManager::loadingState());
  EXPECT_FALSE(PlayerModelLocator::instance().inWangchao);
}

TEST_F(OnTheMap, AMapWhoseCitiesNeverComeIsGivenUpAndThePlayerStaysWhereHeWas) {
  const PlayerModelLocator& player = PlayerModelLocator::instance();
  realm.server.on(WorldCGMessage::CG_ENTER_WORLD, [] {});
  realm.server.on(DreamlandCGMessage::CG_ENTER_DREAM_LAND_MAP, [] {});
  // Entered while its handler still answers, so there is a map to return to when the others fail.
  enter(MapKind::Dynasty);
  for (i32 refused : {ScreenType::WORLD_SCREEN, ScreenType::DREAMLAND_SCREEN}) {
    ScreenManager::setCurrentScreen(refused);
    // After 14 s the client still waits; 1.4 s later it has given up, shows the message and is
    // back on the dynasty map.
    pass(14'000);
    EXPECT_EQ(ScreenManager::currentScreen(), refused);
    pass(1400);
    EXPECT_TRUE(find("The map cannot be entered now."));
    EXPECT_EQ(ScreenManager::currentScreen(), ScreenType::WANGCHAO_SCREEN);
    EXPECT_FALSE(ScreenManager::loadingState());
    EXPECT_TRUE(player.inWangchao);
    EXPECT_FALSE(player.inDreamLand);
  }

  // The player can also cancel it himself.
  ScreenManager::setCurrentScreen(ScreenType::DREAMLAND_SCREEN);
  // Returns after 4 s, well before the client would give up, so this is the player's cancelling
  // and not the end of the wait.
  pass(4000);
  ScreenManager::setCurrentScreen(ScreenType::WANGCHAO_SCREEN);
  pass(1000);
  EXPECT_TRUE(player.inWangchao);
  EXPECT_FALSE(player.inDreamLand);
}

TEST_F(OnTheMap, ATribeHasOneBadgeHoweverOftenItIsToldAndNoneOnceItIsTaken) {
  constexpr i32 WUHUAN = 56, QIANG = 58;  // Wei and Shu are their overlords
  ASSERT_EQ(PlayerModelLocator::instance().country, BattleType::COUNTRY_SHU);
  WorldBase& map = enter(MapKind::Home);
  auto& open = GameFuncModelLocator::instance();
  open.set(open.countryTribeTrain, true);
  open.set(open.countryTribeDiplomat, true);
  EXPECT_TRUE(shows(map, WUHUAN, "tribe-diplomat"));
  EXPECT_TRUE(shows(map, QIANG, "tribe-train"));

  const WorldCityItem& marker = *map.cityLayer()->getCityItem(QIANG);
  const int parts = marker.numChildren();
  WorldCityInfoData tribe = *model.cityState(QIANG);
  // Each update could add a badge to the marker, so an unchanged number of children shows that the
  // old one is reused.
  for (int again = 0; again < 3; ++again) tell(GC_WORLD_CITY_UPDATE, {.cityInfo = tribe});
  EXPECT_EQ(marker.numChildren(), parts);

  // While the player selects a city, the badge is a child of the city.
  mediator.updateMarchState(QIANG, WorldMediator::RUSH);
  tap("tribe-train");
  EXPECT_EQ(WindowManager::currentWindow(), -1);

  tribe.country = BattleType::COUNTRY_WU;
  tell(GC_WORLD_CITY_UPDATE, {.cityInfo = tribe});
  // Switching the function off and on makes the badges be worked out again; the tribe now belongs
  // to Wu and must not get its badge back.
  open.set(open.countryTribeTrain, false);
  open.set(open.countryTribeTrain, true);
  EXPECT_FALSE(shows(map, QIANG, "tribe-train"));
  open.set(open.countryTribeDiplomat, false);
  EXPECT_FALSE(shows(map, WUHUAN, "tribe-diplomat"));
}

TEST_F(OnTheMap, AHeroKeepsHisPlaceOnBothMapsThroughASiegeOnTheDynastyMap) {
  enter(MapKind::Home);
  const i32 atHome = hero().cityID;
  WorldBase& map = enter(MapKind::Dynasty);
  WorldMediator& dynasty = WorldMediator::current();
  // Looks for a city of COUNTRY_YI that can be reached from the hero's place, since a march there
  // is what begins the siege.
  const auto foreign = std::ranges::find_if(dynasty.model.cityInfos(), [&](const WorldCityInfoData& city) {
    return city.country == BattleType::COUNTRY_YI &&
           !dynasty.model.roadManager().getPathByAStar(dynasty.model, hero().cityID, city.cityID).empty();
  });
  const i32 besieged = foreign->cityID;
  dynasty.gotoCityByID(hero().cityID, besieged, hero().heroID);
  passUntil([&] { return dynasty.model.cityState(besieged)->fighting > 0; }, "no siege begins");

  // Sends the hero again from the realm and checks both places. It runs on each of the two maps,
  // because the message must not write one map's city into the other.
  auto tellOfHim = [&] {
    realm::tellHero(session(), *realm::findHero(session().role(), hero().heroID));
    expectNews();
    pass(FRAME);
    EXPECT_EQ(dynasty.model.cityOf(hero()), besieged);
    EXPECT_EQ(model.cityOf(hero()), atHome);
  };
  tellOfHim();
  dynasty.resetMapPlaceByID(besieged);
  EXPECT_TRUE(find("army" + std::to_string(besieged), map));
  enter(MapKind::Home);
  tellOfHim();
}

TEST_F(OnTheMap, AnArrivalChangesNoSideThatHoldsCities) {
  constexpr i16 OWN = 1001, FOREIGN = 1002;
  constexpr i8 NORTH = 5, SOUTH = 6;
  WorldModel& dynasty = WangchaoWorldModelLocator::getInstance();
  // Puts all heroes into one city of the dynasty map without any march, and then lets the model
  // work out the player's side.
  const auto standAt = [&](i16 city) {
    for (const Ref<UserHeroData>& each : PlayerModelLocator::instance().heros) {
      each->cityID.at(MapFamily::Dynasty) = city;
      each->heroState.at(MapFamily::Dynasty) = 0;
    }
    dynasty.findOwnSide();
    return dynasty.ownCountry();
  };
  // Gives the model a new set of cities, which is how a war begins and which forgets the side that
  // was found before.
  const auto enterWar = [&] {
    dynasty.setCityInfos({{.cityID = OWN, .initCountry = NORTH, .country = NORTH},
                          {.cityID = FOREIGN, .initCountry = SOUTH, .country = SOUTH}});
  };
  enterWar();
  EXPECT_EQ(standAt(OWN), NORTH);
  // The north still holds a city, so standing in one of the south does not change the player's
  // side. After the next enterWar() the same place decides for the south.
  EXPECT_EQ(standAt(FOREIGN), NORTH);
  enterWar();  // in the next war he belongs to the other side
  EXPECT_EQ(standAt(FOREIGN), SOUTH);
}

TEST_F(OnTheMap, ACityWithoutNewsKeepsItsTowerAndGarrison) {
  // Updates the city and returns whether a tower model is known and whether the garrison stands.
  // It hides the fixture's tell() within this test.
  const auto tell = [&](const char* extra) {
    model.updateCity({.cityID = LUOYANG, .extraInfo = Text(extra)});
    const Extra& known = model.cityState(LUOYANG)->extraInfo;
    return std::pair(known.json().has("towerModel"), known["crossExpeditionNPC"].toBool());
  };
  EXPECT_EQ(tell(R"({"towerModel": 1, "crossExpeditionNPC": true})"), std::pair(true, true));
  EXPECT_EQ(tell(""), std::pair(true, true));
  // An empty text keeps both facts. A text without them drops the tower but keeps the garrison,
  // which ends only when it is told as false.
  EXPECT_EQ(tell(R"({"other": 1})"), std::pair(false, true));
  // Even a whole new set of cities does not remove the garrison.
  model.setCityInfos({{.cityID = LUOYANG}});
  EXPECT_EQ(tell(""), std::pair(false, true));
  EXPECT_EQ(tell(R"({"crossExpeditionNPC": false})"), std::pair(false, false));
}

TEST_F(OnTheMap, TheLordHearsHowASiegeEndedThatHeDidNotWatch) {
  constexpr i32 WAN = 29;
  enter(MapKind::Home);
  realm::Hero& sent = *realm::findHero(session().role(), hero().heroID);
  // Marches to Wan, waits until the fight has begun and then ends it in the realm at once, so the
  // player learns the result from the news alone.
  auto besiege = [&] {
    mediator.gotoCityByID(hero().cityID, WAN, hero().heroID);
    passUntil([&] { return model.cityState(WAN)->fighting > 0; }, "no siege begins");
    realm::endBattles(session());
    expectNews();
    pass(FRAME);
  };
  // Leaves the hero with a strength of 1 so that he loses, and keeps his former losses. They are
  // put back below so that the second siege is won.
  const int unhurt = std::exchange(sent.losses, hero().hpMax - 1);
  besiege();
  EXPECT_TRUE(find("Your heroes were beaten at Wan and are back in Shangyong."));
  pass(5000);
  sent.losses = unhurt;
  besiege();
  EXPECT_TRUE(find("Your heroes have taken Wan."));
}

TEST_F(OnTheMap, WhoTakesTooMuchFindsTheOthersAllied) {
  // Enters the map, notes whether the window of the alliance has opened, and leaves again. The
  // flag makes the next entry load the world anew, without which the changed cities would not be
  // noticed.
  const auto hears = [&] {
    enter(MapKind::Home);
    const bool isOpen = WindowManager::isOpen(WindowType::WINDOW_CROSSALLIANCE_WORLD_SITUATION);
    WindowManager::hideAllWindow();
    ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
    pass(1000);
    model.needRefreshWorld = true;
    return isOpen;
  };
  EXPECT_FALSE(hears());
  // Hands over three cities that were Wu's at the start. The counter rises for these cities alone,
  // because the first condition is checked before it.
  for (int taken = 0; auto& [id, city] : realm::mapOf(session()).cities)
    if (city.initCountry == BattleType::COUNTRY_WU && ++taken <= 3) city.country = BattleType::COUNTRY_SHU;
  EXPECT_TRUE(hears());
  // The news is shown once, although the cities are still taken.
  EXPECT_FALSE(hears());
}

TEST_F(OnTheMap, AnOfferToConquerWaitsForTheBattleScreenButNotPastTheLogout) {
  int offers = 0;
  // Counts the offers that reach a listener. The first is told outside a battle and has to wait
  // until the battle screen opens.
  NResponder::add(CONQUEST_OFFERED, this, [&] { ++offers; });
  auto visitBattle = [&] {
    ScreenManager::setCurrentScreen(ScreenType::BATTLE_SCREEN);
    passUntil([] { return ScreenManager::isOpen(ScreenType::BATTLE_SCREEN); }, "no battle screen");
    pass(1000);
  };
  tell(GC_SHOW_CONQUER_BUTTON, {});
  EXPECT_EQ(offers, 0);
  visitBattle();
  EXPECT_EQ(offers, 1);

  enter(MapKind::Home);
  tell(GC_SHOW_CONQUER_BUTTON, {});
  // The second offer is still waiting at the logout, which drops it; the next battle screen must
  // not raise the count.
  MessageManager::instance().logout();
  pass(1000);
  visitBattle();
  EXPECT_EQ(offers, 1);
}

TEST_F(OnTheMap, TheServersArmiesLeaveTheMapAtLogout) {
  WorldBase& map = enter(MapKind::Home);
  tell(GC_DEADCORPS_SHOW_LIST,
       {.teamShowInfo = {{.teamId = "1", .name = "Death Corps", .countryIndex = 1, .cityId = CHENGDU}}});
  tell(GC_BAG_TRANS_CARRIAGE, {.curCityId = CHENGDU, .country = BattleType::COUNTRY_SHU});
  mediator.resetMapPlaceByID(CHENGDU);
  pass(FRAME);
  const Text carriage = tr("World.carriage", BattleType::getCountryName(BattleType::COUNTRY_SHU));
  EXPECT_TRUE(find("Death Corps", map));
  EXPECT_TRUE(find(carriage, map));
  // No time passes between the logout and the checks, so the army and the carriage have to leave
  // the map at once.
  MessageManager::instance().logout();
  EXPECT_FALSE(find("Death Corps", map));
  EXPECT_FALSE(find(carriage, map));
}

}  // namespace
}  // namespace game
