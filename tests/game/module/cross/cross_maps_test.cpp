/*
 * Runs the client together with a realm and checks the maps of the cross wars, with their battles,
 * rankings and reward windows, from both ends. A test puts a war into a stage through
 * realm::phaseSetters() or scripts an answer with realm.server.on(), then opens a screen or
 * window, or hands the client a message with tell(). Where an effect needs time, pass() or
 * passUntil() comes before the expectation. The team map and the cross world keep their cities in
 * one CrossWorldModelLocator, so what one map leaves behind can show up in the next.
 */
#include <gmock/gmock.h>

#include "game/component/g_button.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/screen_type.h"
#include "game/constant/window_type.h"
#include "game/model/battle_model_locator.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/cross_models.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/world/map/city_layer.h"
#include "game/module/world/map/world_base.h"
#include "game/net/message/buff.h"
#include "game/net/message/cross.h"
#include "game/net/message/crossleague.h"
#include "game/net/message/crossquest.h"
#include "game/net/message/crossregimentwar.h"
#include "game/net/message/hero_data.h"
#include "game/service/battle_type_manager.h"
#include "game/service/message_manager.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/battles.h"
#include "realm/server/phases.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace ScreenType;
using namespace WindowType;
using realm::Session;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr i32 TERRACE = 1;

struct CrossMaps : testing::Test, RealmRun {
  // The realm has to know which map to expect before the screen is switched. After the screen has
  // opened, another second passes so that the map can fill before a test looks at it. The cast is
  // unchecked: kind must belong to a screen whose scene is a WorldBase.
  WorldBase& enter(MapKind kind) {
    const i32 screen = traitsOf(kind).screen;
    realm::expectCrossMap(session(), kind);
    ScreenManager::setCurrentScreen(screen);
    passUntil([=] { return ScreenManager::isOpen(screen); }, "the map does not open");
    pass(1000);
    return static_cast<WorldBase&>(*ScreenManager::getScene(screen));
  }

  CrossWorldModelLocator& model = CrossWorldModelLocator::getInstance();
  CrossCountryModelLocator& quest = CrossCountryModelLocator::instance();
};

TEST_F(CrossMaps, EachShowsItsOwnLandInWhicheverOrderTheyAreEntered) {
  // The numbers tell the maps apart: city 9001 is on the team map but not in the cross world,
  // TERRACE is in the cross world but not on the team map, and the far army's map has a city 62.
  constexpr i32 NORTH_CAMP = 9001, LAST_OF_HOME = 62, ON_THE_MAP = 2;
  realm::phaseSetters().at("crossTeam")(session(), ON_THE_MAP);
  WorldBase& teams = enter(MapKind::CrossTeam);
  EXPECT_TRUE(teams.cityLayer()->getCityItem(NORTH_CAMP));
  WorldMediator& mediator = WorldMediator::of(model);
  const i32 heroId = PlayerModelLocator::instance().heros.front()->heroID;
  const i32 from = mediator.currentCityID;
  const i32 next = model.roadManager().neighbours(from).front();
  // A march is left under way on purpose. The mediator belongs to the shared model, so its list of
  // marches has to be empty once the next map is entered.
  mediator.gotoCityByID(from, next, heroId);
  EXPECT_TRUE(mediator.isMoving(heroId));

  WorldBase& battle = enter(MapKind::CrossWorld);
  EXPECT_THAT(mediator.marches, IsEmpty());
  EXPECT_EQ(model.getCityDataByID(TERRACE)->name, "Bronze Sparrow");
  EXPECT_FALSE(battle.cityLayer()->getCityItem(NORTH_CAMP));
  EXPECT_EQ(model.cityInfos().size(), 14u);

  WorldBase& farArmy = enter(MapKind::FarArmy);
  EXPECT_TRUE(farArmy.cityLayer()->getCityItem(LAST_OF_HOME));
  // Going back to the first map shows that the model is filled again and not merely added to: 9001
  // has returned and TERRACE of the cross world is gone.
  enter(MapKind::CrossTeam);
  EXPECT_TRUE(model.cityState(NORTH_CAMP));
  EXPECT_FALSE(model.cityState(TERRACE));
}

TEST_F(CrossMaps, ABattleLeadsBackToItsOwnMapThoughOtherWarsAreOpen) {
  auto& functions = GameFuncModelLocator::instance();
  ASSERT_TRUE(functions.crossBattle);
  // Stands in for a whole battle: the map is entered, the battle type is set, and the home screen
  // replaces the map before battleReturn() picks the way back. The type is the same for the three
  // maps, so it can't be what tells their screens apart.
  auto leave = [&](MapKind kind) {
    enter(kind);
    BattleModelLocator::instance().battleType = BattleType::BATTLE_TYPE_CROSS;
    ScreenManager::setCurrentScreen(GAMEWORLD_SCREEN);
    pass(1000);
    BattleTypeManager::battleReturn();
    return ScreenManager::currentScreen();
  };
  constexpr i32 ON_THE_MAP = 2;
  realm::phaseSetters().at("crossTeam")(session(), ON_THE_MAP);
  EXPECT_EQ(leave(MapKind::CrossTeam), CROSSTEAM_SCREEN);
  EXPECT_EQ(leave(MapKind::CrossWorld), CROSS_WORLD_SCREEN);
  CrossWorldFarArmyModelLocator::instance().state = FarArmyState::BATTLE;
  EXPECT_EQ(leave(MapKind::FarArmy), CROSS_WORLD_FAR_ARMY_SCREEN);
}

TEST_F(CrossMaps, ABattleThatOutlastsTheWarOfTheLeaguesLeadsHome) {
  constexpr i32 AT_WAR = 4, IS_OVER = 5, UNHEARD_OF = 77;
  const auto& begin = realm::phaseSetters().at("league");
  // Enters the war, lets the stage change while the battle screen is up, and returns the screen
  // the player ends on. The stage at the end of the battle decides, not the one in which he
  // entered.
  const auto wayBack = [&](i32 stage) {
    begin(session(), AT_WAR);
    CrossleagueCGMessage::CG_CROSS_LG_ENTER();  // the same request as from the home city
    passUntil([&] { return ScreenManager::isOpen(CROSSALLIANCE_SCREEN); }, "the war is not entered");
    BattleModelLocator::instance().battleType = BattleType::BATTLE_TYPE_CROSS;
    ScreenManager::setCurrentScreen(BATTLE_SCREEN);
    begin(session(), stage);
    // A state the client doesn't know follows the real one. It must not replace it: after AT_WAR
    // the way still leads to the war, after IS_OVER still home.
    tell(CrossleagueGCMessage::GC_CROSS_LG_STATE_CHANGE, {.state = UNHEARD_OF});
    pass(1000);
    BattleTypeManager::battleReturn();
    // The screen is read three seconds after the return, so a switch that follows later is noticed
    // too.
    pass(3000);
    return ScreenManager::currentScreen();
  };
  EXPECT_EQ(wayBack(AT_WAR), CROSSALLIANCE_SCREEN);
  EXPECT_EQ(wayBack(IS_OVER), GAMEWORLD_SCREEN);
  // The third round shows that the end of the previous war doesn't stick to the client.
  EXPECT_EQ(wayBack(AT_WAR), CROSSALLIANCE_SCREEN) << "the next war";
}

TEST_F(CrossMaps, TheQuestIsDecidedWithoutAnybodyAsking) {
  constexpr i32 BATTLE = 2;
  constexpr i64 STEP = 10'000;
  realm::phaseSetters().at("crossQuest")(session(), BATTLE);
  CrossquestCGMessage::CG_OPEN_CROSS_QUEST_PANEL();
  passUntil([&] { return quest.isInBattle; }, "the battle is not told");
  // Half an hour passes in 180 steps of ten seconds, and the test sends no further request. The
  // client can learn of the end only from what the realm sends by itself.
  pass(1'800'000, STEP);
  EXPECT_FALSE(quest.isInBattle);
}

TEST_F(CrossMaps, NobodyIsCalledAwayBeforeHeHasSeenHowHisBattleEnded) {
  bool isOver = false;
  realm::startBattle(session(),
                     {.enemies = realm::anyTroop(session(), 1, 1),
                      .allies = realm::anyTroop(session(), 3, 60),
                      .onEnd = [&](Session&, const realm::Outcome&) { isOver = true; }},
                     {});
  passUntil([&] { return isOver; }, "the battle does not end");
  // The battle has been decided on the realm, but the session still counts as watching, which
  // leaves the client time to play it to its end. Sixteen seconds later the realm must have let go
  // of it.
  EXPECT_TRUE(realm::isWatchingBattle(session()));
  pass(16'000);
  EXPECT_FALSE(realm::isWatchingBattle(session()));
}

TEST_F(CrossMaps, CitiesOfOneNumberHaveTheirOwnBattles) {
  constexpr i32 CITY = 3;
  realm::startBattle(session(),
                     {.enemies = realm::anyTroop(session(), 9, 60),
                      .allies = realm::anyTroop(session(), 2, 60),
                      .cityId = CITY,
                      .map = MapKind::CrossWorld},
                     {}, false);
  // City 3 exists on several maps, so a battle is found by map and number together. The two allies
  // stand in the cross world, while the same number at home has none and on the far army's map
  // offers nothing to watch.
  EXPECT_EQ(realm::alliesAt(session(), MapKind::CrossWorld, CITY), 2);
  EXPECT_EQ(realm::alliesAt(session(), MapKind::Home, CITY), 0);
  EXPECT_FALSE(realm::watchBattleAt(session(), MapKind::FarArmy, CITY));
}

TEST_F(CrossMaps, AStratagemLastsItsTimeUnlessItsMapBeginsAnew) {
  constexpr i32 FIRE = 1;
  constexpr i64 REST = 125'000, LIFE = 601'000, STEP = 1000;
  enter(MapKind::CrossWorld);
  // Counts on the realm's own map, not in the client's model.
  const auto count = [&] {
    return realm::mapOf(session(), MapKind::CrossWorld).cities.at(TERRACE).buffs.size();
  };
  const auto use = [&] {
    BuffCGMessage::CG_USE_BUFF(FIRE, TERRACE, 0);
    pass(1000);
  };
  use();
  pass(REST, STEP);
  use();
  // With the second that use() takes, the first use is now 1 + 125 + 1 + 476 = 603 seconds old,
  // beyond LIFE, and the second 477. One buff remains, so a repeated use prolongs the effect and
  // doesn't add another. After a further 125 seconds the second use is 602 seconds old and the
  // city has no buff left.
  pass(LIFE - REST, STEP);
  EXPECT_EQ(count(), 1u);  // the second use still has effect when the first would have ended
  pass(REST, STEP);
  EXPECT_EQ(count(), 0u);

  use();
  EXPECT_EQ(count(), 1u);
  realm::renewCrossMap(session(), MapKind::CrossWorld);
  EXPECT_EQ(count(), 0u);
  // Time runs on past the moment at which the removed buff would have ended, so anything still
  // scheduled for it comes due within the test.
  pass(LIFE, STEP);
}

TEST_F(CrossMaps, WhoeverComesBackLooksAtNoWarYet) {
  enter(MapKind::CrossWorld);
  EXPECT_EQ(realm::mapInView(session()), MapKind::CrossWorld);
  // The map in view belongs to the visit, not to the lord: after a new login the realm must not go
  // on treating him as a viewer of the cross world.
  loginAgain();
  EXPECT_EQ(realm::mapInView(session()), MapKind::Home);
}

TEST_F(CrossMaps, TheRewardOfARoundTakesAllTouchesAndGoesWhenNobodyAnswers) {
  // A reference to a running counter, so later expectations see new requests without asking again.
  const int& asked = count(CrossCGMessage::CG_CROSS_BATTLE_BONUS);
  for (int opening = 1; opening <= 2; ++opening) {
    WindowManager::showWindow(WINDOW_CROSS_REWARD);
    pass(1000);
    EXPECT_EQ(asked, opening);
    // While it waits for the answer the window is open but not visible. It has to close by itself,
    // as the player sees nothing that he could close. The second opening shows that the request is
    // sent anew.
    EXPECT_TRUE(WindowManager::isOpen(WINDOW_CROSS_REWARD));
    EXPECT_FALSE(WindowManager::getWindow(WINDOW_CROSS_REWARD)->visible());
    pass(10'000, 100);
    EXPECT_FALSE(WindowManager::isOpen(WINDOW_CROSS_REWARD));
  }
}

TEST_F(CrossMaps, ARewardThatClosesWithTheLineLeavesTheLoginScreenAlone) {
  constexpr i32 REST = 1;
  realm::phaseSetters().at("crossBattle")(session(), REST);
  WindowManager::showWindow(WINDOW_CROSS_REWARD);
  pass(1000);
  EXPECT_TRUE(find("The Round Is Over"));
  // The line is cut while the window is still open. Closing it must not lead to another screen,
  // and three seconds are allowed for such a switch to show.
  MessageManager::instance().logout();
  pass(3000);
  EXPECT_EQ(ScreenManager::currentScreen(), QUICK_LOGIN_SCREEN);
}

TEST_F(CrossMaps, TheRoundOfOneLordDoesNotEndForTheNext) {
  enter(MapKind::CrossWorld);
  tell(GC_CROSS_ACTIVITY_STATUS, {.activityOpen = 1, .roundOpen = 1});
  MessageManager::instance().logout();
  pass(1000);
  // For the first lord the round was open. If that survived the logout, setting roundOpen to false
  // would look like the end of a round and open the reward window for the next lord.
  model.set(model.activityOpen, true);
  model.set(model.roundOpen, false);
  pass(500);
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_CROSS_REWARD));
}

TEST_F(CrossMaps, TheRewardIsClaimedForGoldThatThePlayerHas) {
  const int& claimed = count(CrossCGMessage::CG_CROSS_BATTLE_BONUS_RECEIVE);
  auto offer = [&](i32 gold) {
    // The handler stays registered after offer() has returned, so it captures the price by value.
    realm.server.on(CrossCGMessage::CG_CROSS_BATTLE_BONUS, [=](Session& lord) {
      lord.send(GC_CROSS_BATTLE_BONUS, {.cityRate = "5%", .consumeGold = gold, .bonusLimitTime = 90});
    });
    WindowManager::showWindow(WINDOW_CROSS_REWARD);
    pass(1000);
    tap("Claim reward");
    pass(500);
  };
  offer(0);
  EXPECT_EQ(claimed, 1);
  WindowManager::hideAllWindow();
  pass(1000);
  // A free reward is claimed by the first tap. This price first asks for confirmation, and since
  // the player can't pay it, confirming sends no request either: the counter stays at 1.
  offer(1'000'000);
  EXPECT_EQ(claimed, 1);
  tap("Confirm");
  pass(500);
  EXPECT_EQ(claimed, 1);
}

TEST_F(CrossMaps, TheBoardsFollowWhatTheScheduleSays) {
  const struct {
    const char* extra = nullptr;
    bool hasReward, isOver;
  } cases[] = {{"", false, false}, {R"({"bonus":0})", true, false}, {R"({"close":1,"bonus":1})", true, true}};
  for (const auto& [extra, hasReward, isOver] : cases) {
    realm.server.on(CrossCGMessage::CG_CROSS_ENTER, [=, told = Text(extra)](Session& lord) {
      lord.send(GC_CROSS_DATA, {.groupName = "Tigers", .extraInfo = told});
    });
    WindowManager::showWindow(GROUP_CROSS_RANK);
    pass(1500);
    EXPECT_EQ(isEnabled("Claim reward"), hasReward) << extra;
    EXPECT_EQ(find("Victory") != nullptr, isOver) << extra;
    EXPECT_EQ(find("Tigers") != nullptr, !isOver) << extra;
    EXPECT_EQ(find("Cities Taken") != nullptr, isOver) << extra;
    WindowManager::hideAllWindow();
    pass(1000);
  }
}

TEST_F(CrossMaps, TheQuestFlagsItsOpenCitiesAndEndsAtHome) {
  const int& asked = count(CrossquestCGMessage::CG_OPEN_CROSS_QUEST_PANEL);
  constexpr i32 BATTLE = 2;
  // The end of a quest is told while the list of cities is still empty. The client has to bear
  // this without asking for the panel, which the count of 0 below confirms.
  tell(GC_CROSS_QUEST_START, {.start = 0});  // before the client has received the cities
  realm::phaseSetters().at("crossQuest")(session(), BATTLE);
  enter(MapKind::CrossCountry);
  tell(GC_CROSS_QUEST_INFO, {.questCityIds = {13, 29, 1}, .questCityStatus = {0, 1, 0}, .leftTime = 60});
  List<Text> flags;
  for (const ActivityInfoData& flag : quest.activities) flags.push_back(flag.parameters.front());
  // Cities of status 0 are open and get a flag. Of 13, 29 and 1 the middle one has status 1 and is
  // left out, and the order of the message is kept.
  EXPECT_THAT(flags, ElementsAre("13", "1"));
  EXPECT_EQ(asked, 0);

  // With a quest on view the same message ends it: the client goes home, sets the status of the
  // three cities to 1 and asks for the panel once.
  tell(GC_CROSS_QUEST_START, {.start = 0});
  pass(1000);
  EXPECT_EQ(ScreenManager::currentScreen(), GAMEWORLD_SCREEN);
  EXPECT_THAT(quest.questCityStatus, ElementsAre(1, 1, 1));
  EXPECT_EQ(asked, 1);
}

TEST_F(CrossMaps, TheCampOfTheQuestFollowsFromThePlaceInTheList) {
  using namespace BattleType;
  // No screen is opened here, so the kind of map and a city for each camp are put into the model
  // by hand before the messages arrive.
  model.setKind(MapKind::CrossCountry);
  List<WorldCityInfoData> cities;
  for (i8 camp : {COUNTRY_HEBEI, COUNTRY_SHUDI, COUNTRY_JIANGDONG})
    cities.push_back({.cityID = camp, .initCountry = camp, .country = camp});
  model.setCityInfos(cities);
  for (auto [own, camp] : {std::pair(1, COUNTRY_JIANGDONG), {2, COUNTRY_SHUDI}, {3, COUNTRY_HEBEI}}) {
    tell(GC_MATCH_PANEL_INFO,
         {.matchCountryInfos = {{.newCountryIndex = 1}, {.newCountryIndex = 2}, {.newCountryIndex = 3}},
          .selfNewCountryIndex = static_cast<i8>(own)});
    EXPECT_EQ(model.ownCountry(), camp);
  }
}

TEST_F(CrossMaps, TheArrowsOfTheQuestReachEachOfItsCities) {
  overhear(CrossquestCGMessage::CG_CROSS_QUEST_PANEL);
  auto show = [&](i32 cityId) {
    // The arrows follow the order of cityIds, not the numbers: 13 is the first and has no left
    // arrow, 1 is the last and has no right one. A tap merely sends a request, and the page
    // changes with the next call of show().
    tell(GC_CROSS_QUEST_ONE_DETAILINFOS, {.questDesc = "Hold it", .cityId = cityId, .cityIds = {13, 29, 1}});
    pass(1000);
  };
  show(13);
  EXPECT_FALSE(find("quest_city_left"));
  tap("quest_city_right");
  show(29);
  tap("quest_city_right");
  show(1);
  EXPECT_FALSE(find("quest_city_right"));
  tap("quest_city_left");
  EXPECT_THAT(asked(),
              ElementsAre("CG_CROSS_QUEST_PANEL 29", "CG_CROSS_QUEST_PANEL 1", "CG_CROSS_QUEST_PANEL 29"));
}

TEST_F(CrossMaps, TeamsAreRankedByNumberAndAnUnrankedOneIsShownAsSuch) {
  const struct {
    i32 selfRank, rewardState;
    const char* own = nullptr;
    bool mayClaim;
  } cases[] = {{2, 1, "Second", true}, {0, 0, "Not ranked", false}, {9, 0, "Not ranked", false}};
  for (const auto& [selfRank, rewardState, own, mayClaim] : cases) {
    realm.server.on(CrossregimentwarCGMessage::CG_CROSS_RW_TEAM_RANK, [=](Session& lord) {
      lord.send(GC_CROSS_RW_TEAM_RANK, {.ranks = {{10, "Tenth"}, {2, "Second"}, {1, "First"}},
                                        .selfRank = selfRank,
                                        .rewardState = rewardState});
    });
    WindowManager::showWindow(WINDOW_CROSS_CTB_COUNTRY_RANK);
    pass(1500);
    EXPECT_TRUE(find(own)) << selfRank;
    EXPECT_EQ(isEnabled("Claim"), mayClaim) << selfRank;
    // The tenth team is sent first and still has to stand below the first. Global positions are
    // compared because y within a parent says nothing across different parents.
    EXPECT_LT(find("First")->localToGlobal({}).y, find("Tenth")->localToGlobal({}).y);
    WindowManager::hideAllWindow();
    pass(1000);
  }
}

TEST_F(CrossMaps, OnlyTheFirstHundredFightersClaimAReward) {
  // The reward state stays 1, so the rank alone decides: 100 is the last that may claim, 101 is
  // refused, and 0 is let through. The score of 5'000'000'000 doesn't fit into 32 bits and has to
  // appear unshortened.
  for (const auto& [rank, mayClaim] : {std::pair{100, true}, {101, false}, {0, true}}) {
    realm.server.on(CrossregimentwarCGMessage::CG_CROSS_RW_KILL_RANK, [=, rank = rank](Session& lord) {
      lord.send(GC_CROSS_RW_KILL_RANK, {.ranks = {{1, "First", Long::of(9)}},
                                        .selfRankIndex = rank,
                                        .selfRank = {{0, "Me", Long::of(5'000'000'000)}},
                                        .rewardState = 1});
    });
    WindowManager::showWindow(WINDOW_CROSS_CTB_PLAYER_RANK);
    pass(1500);
    EXPECT_EQ(isEnabled("Claim"), mayClaim) << rank;
    EXPECT_TRUE(find("5000000000"));
    WindowManager::hideAllWindow();
    pass(1000);
  }
}

}  // namespace
}  // namespace game
