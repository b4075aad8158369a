/*
 * Leads battles from the line-up through the battlefield to the result and back to the other
 * screens. Battles are mostly made up from bare messages: a field with one hero on each side,
 * rounds that lower the soldiers, and a final reward. The helpers of the fixture send these and
 * wait for screens and windows, since loading and animation take simulated time. Requests are
 * overheard, ignored or answered by handlers set in the test, which shows what the client asks for
 * and how it copes with silence. Models and switches are singletons, so a test that changes a
 * lasting setting puts it back.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/base/sound_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/battle_codes.h"
#include "game/constant/sound_type.h"
#include "game/constant/window_type.h"
#include "game/model/alert_model_locator.h"
#include "game/model/battle_model_locator.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/battle/battle/float_texts.h"
#include "game/module/battle/lineup/line_up_rules.h"
#include "game/net/message/armyraid.h"
#include "game/net/message/conquercity.h"
#include "game/net/message/countrybuilding.h"
#include "game/net/message/crossarenaclient.h"
#include "game/net/message/crosssupremeclient.h"
#include "game/net/message/crosstraining.h"
#include "game/net/message/dialogue.h"
#include "game/net/message/expedition.h"
#include "game/net/message/herostar.h"
#include "game/net/message_name.h"
#include "game/service/battle_type_manager.h"
#include "realm/server/battles.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace BattleType;
using namespace ScreenType;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr i32 RESULT = WindowType::WINDOW_BATTLE_END;
// The only heroes on the made-up fields, FRIEND attacking and FOE defending. Neither is taken from
// the player's own heroes, which matters for buttons that depend on owning one.
const Long FRIEND(7, 1), FOE(7, 2);

struct Battles : testing::Test, RealmRun {
  BattleModelLocator& battle = BattleModelLocator::instance();
  // at throws if nobody is connected, so the realm must already have its session when this is
  // called.
  realm::Session& player() { return *realm.server.sessions().at(0); }
  void await(i32 screen) {
    // The frame lets a requested change of screen begin. Without it the former screen could still
    // be open and the wait would end at once.
    pass(FRAME);
    passUntil([] { return ScreenManager::isOpen(ScreenManager::currentScreen()); }, "no screen opens");
    EXPECT_EQ(ScreenManager::currentScreen(), screen);
  }
  void awaitResult() {
    passUntil([] { return WindowManager::isOpen(RESULT); }, "no result");
    // Gives the window time to settle after it counts as open, before a test taps its buttons.
    pass(400);
  }

  static bool playsBattleMusic() {
    auto& sounds = SoundManager::getInstance();
    // Either of the two pieces will do, because the type of battle decides which is played.
    return !sounds.isSoundPaused(SoundType::MUSIC_RAIDBATTLE) ||
           !sounds.isSoundPaused(SoundType::MUSIC_COUNTRYBATTLE);
  }

  // Sends a battle between two unknown players, each with one rank of a thousand soldiers.
  void tellField(i32 type) {
    auto hero = [](Long uuid) {
      return HeroBattleInfoData{.heroUUID = uuid,
                                .heroHairIcon = 20006,
                                .soldierIcon = 1,
                                .hpMax = 1000,
                                .hp = 1000,
                                .skillName = "Dragon heart"};
    };
    player().send(
        GC_ENTER_BATTLEFIELD,
        {.battleType = type, .mapID = 1, .attackHeros = {hero(FRIEND)}, .defenseHeros = {hero(FOE)}});
    // The field only names the heroes. These two messages put the thousand soldiers of each side
    // on it, at location 0 for the attacker and 1 for the defender.
    player().send(GC_ON_BATTLE, {.location = 0, .soldiers = {{FRIEND, 1000, 1000}}});
    player().send(GC_ON_BATTLE, {.location = 1, .soldiers = {{FOE, 1000, 1000}}});
  }
  void enterField(i32 type) {
    tellField(type);
    expectNews();
    await(BATTLE_SCREEN);
  }
  // Sends rounds in which the defender loses one soldier each.
  void tellRounds(i32 count) {
    // Every round goes into one message, so their pace is left to the client. Round 3 carries
    // curHp 1000 - 3 = 997.
    List<BattleResultData> rounds;
    for (i32 round = 1; round <= count; ++round)
      rounds.push_back(
          {.defenseHeros = {
               {.heroId = FOE, .hp = 1, .curHp = 1000 - round, .result = ACTION_HIT, .location = 1}}});
    tell(GC_BATTLE_RESULT, {.rounds = rounds});
  }
};

TEST_F(Battles, EveryTypeHasItsLineUpAndItsWaysBack) {
  constexpr i32 FROM = RACETRACK_SCREEN, HOME = GAMEWORLD_SCREEN;
  // Empty screens take the place of the real ones, so only the choice of the destination is tested
  // and not what those screens load.
  for (i32 screen : {FROM, 6, 7, 13, 21, 27, 41}) {
    ScreenManager::unRegisterScene(screen);
    ScreenManager::registScreen<Screen>(screen);
  }
  auto& functions = GameFuncModelLocator::instance();
  // Closed functions keep the ways back to the plain ones listed below.
  functions.crossBattle = functions.crossTeam = functions.crossAllianceOpen = false;
  overhear(HerostarCGMessage::CG_TOUGHEN, ExpeditionCGMessage::CG_EXPEDITION_PERMIT,
           CrossarenaclientCGMessage::CG_CROSS_ARENA, ArmyraidCGMessage::CG_ARMY_RAID_PANEL,
           CrossteambattleCGMessage::CG_TEAM_BATTLE_REQ_TODAY_BATTLE_PANEL,
           CrosssupremeclientCGMessage::CG_CROSS_SUPREME_SCHEDULE,
           CrosssupremeclientCGMessage::CG_CROSS_SUPREME_PORTAL,
           CrosstrainingCGMessage::CG_CROSS_TRAINING_PANEL);
  const struct {
    // The line-up window of the type, then the screens reached by cancelling it, by leaving the
    // running battle and by confirming a victory. For type 2 these are 41, HOME and FROM.
    i32 type, lineUp, cancelled, left, confirmed;
    const char* thenAsks = nullptr;
    i32 thenOpens = 0;  // the requests of the window that opens next are ignored
  } routes[] = {{0, 1807, FROM, HOME, 6},
                {1, 1807, FROM, HOME, FROM},
                {2, 1800, 41, HOME, FROM},
                {3, 1800, FROM, 7, FROM},
                {4, 1800, FROM, 7, 7},
                {5, 1800, FROM, 7, FROM},
                {6, 1800, FROM, HOME, FROM},
                {7, 1800, FROM, 7, FROM},
                {8, 3702, FROM, HOME, FROM},
                {9, 5002, FROM, HOME, HOME, "CG_TOUGHEN"},
                {10, 1800, FROM, HOME, HOME},
                {11, 5400, FROM, HOME, FROM, "CG_CROSS_ARENA 0"},
                {12, 1800, FROM, FROM, HOME, "CG_EXPEDITION_PERMIT"},
                {13, 7370, FROM, HOME, FROM, "CG_CROSS_SUPREME_PORTAL 0 0"},
                {14, 7702, FROM, 7, FROM},
                {15, 1800, FROM, HOME, HOME, nullptr, 5003},
                {16, 1800, FROM, HOME, FROM},
                {17, 1800, FROM, 7, FROM},
                {18, 1800, 13, HOME, 13},
                {20, 9606, FROM, HOME, FROM},
                {21, 9606, FROM, HOME, FROM},
                {22, 9706, FROM, HOME, FROM, "CG_TEAM_BATTLE_REQ_TODAY_BATTLE_PANEL 1"},
                {23, 5506, FROM, FROM, FROM, nullptr, 5503},
                {24, 9806, FROM, HOME, FROM, "CG_CROSS_TRAINING_PANEL 0"},
                {25, 1800, FROM, 7, FROM},
                {26, 1800, FROM, 21, FROM},
                {27, 5509, FROM, FROM, FROM, nullptr, 5508},
                {28, 20108, FROM, 7, FROM},
                {29, 5526, FROM, FROM, FROM, nullptr, 5520},
                {30, 1800, FROM, FROM, FROM, "CG_ARMY_RAID_PANEL 0"},
                {32, 1800, FROM, 7, 7},
                {33, 1809, 27, HOME, 27},
                {34, 1800, FROM, HOME, FROM},
                {35, 1800, FROM, HOME, FROM, nullptr, 23451},
                {36, 1810, FROM, HOME, FROM, nullptr, 23470}};
  // Brings each of the three ways back to the same start. Openings are cancelled first, since a
  // window that is still loading would otherwise appear after the others were hidden.
  auto setOut = [&] {
    WindowManager::cancelOpenings();
    WindowManager::hideAllWindow();
    ScreenManager::setCurrentScreen(FROM);
    await(FROM);
  };
  for (const auto& route : routes) {
    SCOPED_TRACE(route.type);
    setOut();
    // battleType is an i8 here, and an initialiser in braces does not accept an i32 variable
    // without the cast.
    tell(GC_BATTLE_INFO, {.battleID = 1, .mapID = 1, .battleType = static_cast<i8>(route.type)});
    passUntil([&] { return WindowManager::isOpen(route.lineUp); }, "no line-up");
    BattleTypeManager::battleBegionCancleClick();
    await(route.cancelled);
    EXPECT_FALSE(WindowManager::isOpen(route.lineUp));

    setOut();
    enterField(route.type);
    EXPECT_TRUE(playsBattleMusic());
    tap("battle_leave");
    await(route.left);
    EXPECT_FALSE(playsBattleMusic());

    setOut();
    enterField(route.type);
    tell(GC_BATTLE_FINISH_REWARD, {.win = LOCATION_ATTRACK});
    awaitResult();
    // The music must already stop at the result and not only when the player confirms it.
    EXPECT_FALSE(playsBattleMusic());
    // Empties the list of overheard requests, so that the comparison below sees only what the
    // confirmation causes.
    asked();
    tap(tr("common.confirm"));
    await(route.confirmed);
    // A route is checked either by the window it opens or by its requests. An empty list is a
    // demand too: such a type must ask for nothing.
    if (route.thenOpens != 0)
      passUntil([&] { return WindowManager::isOpen(route.thenOpens); },
                "no window after type " + std::to_string(route.type));
    else
      EXPECT_EQ(asked(), route.thenAsks ? List<Text>{route.thenAsks} : List<Text>{});
  }
}

TEST_F(Battles, ALineUpStaysUntilTheNextOneOrTheBattlefieldTakesItsPlace) {
  constexpr i32 ARENA = WindowType::WINDOW_BATTLE_BEGIN_ARENA, USUAL = WindowType::WINDOW_BATTLE_BEGIN,
                ORDER = WindowType::WINDOW_BATTLE_TEAM_SAVE;
  auto announce = [&](i32 type, const char* name) {
    tell(GC_BATTLE_INFO, {.battleID = 1, .mapID = 1, .battleType = static_cast<i8>(type), .raidName = name});
    // Time for the line-up to load and open.
    pass(2000);
  };
  announce(BATTLE_TYPE_ARENA, "Zhao Yun");
  // Another window on top must not close the line-up, neither when it opens nor when it goes.
  WindowManager::showWindow(ORDER);
  passUntil([] { return WindowManager::isOpen(ORDER); }, "the other window does not open");
  EXPECT_TRUE(WindowManager::isOpen(ARENA));
  WindowManager::hideWindow(ORDER);
  EXPECT_TRUE(WindowManager::isOpen(ARENA));
  announce(BATTLE_TYPE_FOG, "First fog");
  EXPECT_FALSE(WindowManager::isOpen(ARENA));
  EXPECT_TRUE(find("First fog"));
  // The same type uses the window that is already open, which therefore has to be filled anew and
  // not merely shown.
  announce(BATTLE_TYPE_FOG, "Second fog");
  EXPECT_TRUE(find("Second fog"));
  enterField(BATTLE_TYPE_FOG);
  EXPECT_FALSE(WindowManager::isOpen(USUAL));
}

TEST_F(Battles, ALineUpHasBothSidesAgainAfterItsRest) {
  constexpr i32 USUAL = WindowType::WINDOW_BATTLE_BEGIN;
  // The first round opens the line-up fresh, the second after it has been hidden for 70'000 ms,
  // which pass in steps of 1000.
  for (const i64 pause : {0, 70'000}) {
    SCOPED_TRACE(pause);
    pass(pause, 1000);
    tell(GC_BATTLE_INFO,
         {.npcs = {{.name = "Hua Xiong"}}, .battleID = 1, .mapID = 1, .battleType = BATTLE_TYPE_FOG});
    pass(2000);
    ASSERT_TRUE(WindowManager::isOpen(USUAL));
    Window& lineUp = *WindowManager::getWindow(USUAL);
    // The search is limited to this window, so that the same name elsewhere on the screen cannot
    // satisfy it. The window is fetched anew in each round, as it need not be the same object
    // after the pause.
    EXPECT_TRUE(find("Hua Xiong", lineUp));
    EXPECT_TRUE(find(Fill::allowedReadyFirst().front()->name, lineUp));
    WindowManager::hideAllWindow();
  }
}

TEST_F(Battles, TheScreenCanBeLeftWithoutItsWindows) {
  const auto announce = [&](i32 id) {
    tell(GC_BATTLE_INFO, {.battleID = id, .mapID = 1, .battleType = BATTLE_TYPE_SIMPLE});
  };
  // Three ways to stand on the battle screen with no window in front: a battle without a line-up,
  // a line-up that was hidden and a result that was hidden. The button to leave must then be the
  // way out.
  const std::function<void()> ways[] = {[&] { announce(0); },  // has no line-up
                                        [&] {
                                          announce(1);
                                          pass(2000);
                                          WindowManager::hideAllWindow();
                                        },
                                        [&] {
                                          enterField(BATTLE_TYPE_SIMPLE);
                                          tell(GC_BATTLE_FINISH_REWARD, {});
                                          awaitResult();
                                          WindowManager::hideAllWindow();
                                        }};
  for (const auto& lead : ways) {
    // lead refers into the array, so the difference of the addresses is the index of the way and
    // names it in a failure.
    SCOPED_TRACE(&lead - ways);
    lead();
    await(BATTLE_SCREEN);
    pass(2000);
    tap("battle_leave");
    await(GAMEWORLD_SCREEN);
  }
}

TEST_F(Battles, RoundsPlayInTheirOrderAndTheResultWaitsForTheLast) {
  enterField(BATTLE_TYPE_ARENA);
  tellRounds(4);
  // The reward arrives together with the rounds, long before they have been played.
  tell(GC_BATTLE_FINISH_REWARD, {});
  List<i32> shown;
  passUntil(
      [&] {
        // Looks at each step for one of the four possible labels and notes it only when it differs
        // from the last, as a label stays for many frames. Had the result opened too early, 996
        // would be missing from the list.
        for (i32 troops = 996; troops < 1000; ++troops)
          if (find(std::to_string(troops) + "/1000") && (shown.empty() || shown.back() != troops))
            shown.push_back(troops);
        return WindowManager::isOpen(RESULT);
      },
      "no result");
  EXPECT_THAT(shown, ElementsAre(999, 998, 997, 996));
}

TEST_F(Battles, ASkillIsAnnouncedUnlessThePlayerHasSwitchedItOff) {
  auto& switches = AlertModelLocator::instance();
  enterField(BATTLE_TYPE_ARENA);
  for (bool isOn : {true, false}) {
    switches.changeState(AlertModelLocator::BATTLE_SKILLS, isOn);
    // Different totals for the two runs: with the same number the second wait would be over at
    // once, on the label left by the first.
    const i32 left = isOn ? 900 : 800;
    tell(GC_BATTLE_RESULT,
         {.rounds = {{.attackHero = {{.heroId = FRIEND, .actionType = ACTION_TYPE_SKILL, .curHp = 1000}},
                      .defenseHeros = {{.heroId = FOE, .hp = 100, .curHp = left, .location = 1}}}}});
    bool isAnnounced = false;
    passUntil(
        [&] {
          // Gathered over all the steps, because the announcement may be gone again by the time
          // the blow changes the soldiers.
          isAnnounced |= find("Dragon heart") != nullptr;
          return find(std::to_string(left) + "/1000") != nullptr;
        },
        "the skill hits nobody");
    EXPECT_EQ(isAnnounced, isOn);
  }
  // The switch lives in a singleton, where a later test could still find it off.
  switches.changeState(AlertModelLocator::BATTLE_SKILLS, true);
}

TEST_F(Battles, WhatWasMissedInTheBackgroundIsCaughtUp) {
  enterField(BATTLE_TYPE_COUNTRY);
  // Played one after another, 200 rounds would have only 25 ms each in the 5000 ms below. Reaching
  // 1000 - 200 = 800 in that time takes catching up after the activation.
  tellRounds(200);
  NResponder::dispatch(ON_GAME_ACTIVATE);
  pass(5000);
  EXPECT_TRUE(find("800/1000"));
}

TEST_F(Battles, AConquestIsOfferedAndItsMaskOutlastsTheTapThatMadeIt) {
  constexpr i32 MASK = WindowType::WINDOW_CONQUER_BATTLE_MASK;
  // Answers the request of the button, so the prize shown below proves that the tap really reached
  // the server.
  realm.server.on(ConquercityCGMessage::CG_CONQUER_ON_BATTLE, [](realm::Session& lord) {
    lord.send(GC_CONQUER_SUCCESS, {.isConquer = 1, .prizeInfo = "Booty"});
  });
  enterField(BATTLE_TYPE_COUNTRY);
  EXPECT_FALSE(find("battle_conquer"));
  tell(GC_SHOW_CONQUER_BUTTON, {});
  tap("battle_conquer");
  EXPECT_TRUE(find("Booty"));
  EXPECT_FALSE(find("battle_conquer"));
  // No time has passed since the mask appeared, so this tap is treated as part of the one that
  // made it and must not close it. A second later the same tap does.
  tap(Point{640, 200});
  EXPECT_TRUE(WindowManager::isOpen(MASK));
  pass(1000);
  tap(Point{640, 200});
  EXPECT_FALSE(WindowManager::isOpen(MASK));
}

TEST_F(Battles, ABlastOfferedWhileTheScreenLoadsHoldsForThatFieldAlone) {
  overhear(CountrybuildingCGMessage::CG_COUNTRY_BUILDING_EXPLODE);
  // Only sends the field and does not wait, so the offer that follows meets a screen that is not
  // there yet and has to be kept until it is.
  tellField(BATTLE_TYPE_COUNTRY);
  tell(GC_SHOW_EXPLODE_BUTTON, {});
  await(BATTLE_SCREEN);
  pass(400);  // the hero moves to its place in the row
  tap("battle_blast");
  EXPECT_THAT(asked(), ElementsAre("CG_COUNTRY_BUILDING_EXPLODE"));
  EXPECT_FALSE(find("battle_blast"));
  tell(GC_SHOW_EXPLODE_BUTTON, {});
  EXPECT_TRUE(find("battle_blast"));
  // The second offer was left unused. It belongs to the country battle, so a new field must start
  // without it, even though the battle screen is already open.
  enterField(BATTLE_TYPE_SINGLE);
  EXPECT_FALSE(find("battle_blast"));
}

TEST_F(Battles, AMightyPhantomReplacesThePlainOneAtItsOwnPriceForOneField) {
  auto enterSiege = [&] {
    // Unlike in tellField, the attacker is one of the player's own heroes.
    const HeroBattleInfoData own{.heroUUID = PlayerModelLocator::instance().heros[0]->heroUUID,
                                 .heroHairIcon = 20006,
                                 .soldierIcon = 1,
                                 .hpMax = 1000,
                                 .hp = 1000};
    tell(GC_ENTER_BATTLEFIELD, {.battleType = BATTLE_TYPE_COUNTRY, .mapID = 1, .attackHeros = {own}});
    await(BATTLE_SCREEN);
  };
  enterSiege();
  EXPECT_FALSE(find("battle_mighty_phantom"));
  tell(GC_SHOW_POWERFUL_CALL_PHANTOM_BUTTON, {.cost = 35});
  EXPECT_FALSE(find("battle_phantom"));
  tap("battle_mighty_phantom");
  EXPECT_TRUE(find(tr("Battle.phantomCosts", "", 35)));
  // The question about the price was still open. The end of the battle has to take it away, since
  // confirming it would be pointless.
  NResponder::dispatch(ApplicationCMD::BATTLE_END_SHOW);
  EXPECT_FALSE(find(tr("Battle.phantomCosts", "", 35))) << "nobody is left to fight";
  // A new siege without a new offer must fall back to the plain phantom.
  enterSiege();
  EXPECT_FALSE(find("battle_mighty_phantom"));
  EXPECT_TRUE(find("battle_phantom"));
}

TEST_F(Battles, OnlyAHeroOfThePlayerChangesHisRattanArmour) {
  constexpr i32 MENG_HUO = 20002;
  auto fightWith = [&](Long hero) {
    // Meng Huo stands among the enemies in both fights. The button must therefore depend on the
    // player's own hero: it is missing in the first fight and there once the player fields a Meng
    // Huo himself.
    realm::startBattle(player(), {.enemies = realm::troop(player(), {MENG_HUO}, 1)}, {hero});
    expectNews();
    await(BATTLE_SCREEN);
  };
  fightWith(PlayerModelLocator::instance().heros[0]->heroUUID);
  EXPECT_FALSE(find("battle_rattan"));
  fightWith(realm::giveHero(player(), MENG_HUO)->uuid);
  // The armour starts on, so the first tap takes it off and the second puts it back.
  tap("battle_rattan");
  EXPECT_TRUE(find("The rattan armour is off"));
  tap("battle_rattan");
  EXPECT_TRUE(find("Rattan armour on: blows hurt less, tactics more"));
}

TEST_F(Battles, ADialogueThatNeverComesLocksNothingForLong) {
  overhear(DialogueCGMessage::CG_REQUEST_BATTLEFAIL_DIALOGUE);
  ScreenManager::unRegisterScene(MISSION_SCREEN);
  auto campaign = make<Screen>();
  int touches = 0;
  // A surface over the whole screen that counts the touches reaching it, which shows whether input
  // is locked.
  campaign->add<Quad>(1280, 720, 0)->addEventListener(TOUCH, this, [&](TouchEvent&) { ++touches; });
  ScreenManager::registScreen(MISSION_SCREEN, [=] { return campaign; });
  enterField(BATTLE_TYPE_SIMPLE);
  // A victory of the defender is a defeat for the player, which makes the client ask for a
  // dialogue that is never sent here.
  tell(GC_BATTLE_FINISH_REWARD, {.win = LOCATION_DEFANCE});
  awaitResult();
  tap(tr("common.confirm"));
  await(MISSION_SCREEN);
  EXPECT_THAT(asked(), ElementsAre("CG_REQUEST_BATTLEFAIL_DIALOGUE"));
  tap(Point{640, 360});
  // While the dialogue is awaited the touch is swallowed. After 5000 ms the lock must have ended
  // by itself, or the player would be stuck.
  EXPECT_EQ(touches, 0);
  pass(5000);
  tap(Point{640, 360});
  // Only more than none is required, as one tap can raise several touch events.
  EXPECT_GT(touches, 0);
}

TEST_F(Battles, TheHeroesGoInTheOrderOfDraggingAndTheWearyStayBehind) {
  // A copy of the order before the drag, compared at the end: dragging arranges this one troop and
  // must not reorder the heroes in the model.
  const Heroes all = PlayerModelLocator::instance().heros;
  const Heroes team = Fill::allReadyFirst();
  ASSERT_EQ(team.size(), 5u);
  realm::Hero* weary = realm::findHero(player().role(), team[1]->heroUUID);
  // Losses equal to the maximum leave the hero no soldiers, so he must be missing from what is
  // sent.
  weary->losses = team[1]->hpMax;
  realm::tellHero(player(), *weary);
  List<Long> sent;
  realm.server.on(BattleCGMessage::CG_START_BATTLE,
                  [&](realm::Session&, i32, i8, const List<Long>& heroes) { sent = heroes; });
  tell(GC_BATTLE_INFO, {.battleID = 1, .mapID = 1, .battleType = BATTLE_TYPE_FOG});
  pass(3000);

  // Drags from the first of the waiting heroes past all of them.
  Application::touch(1, TouchPhase::Began, {200, 150});
  pass(FRAME);
  Application::touch(1, TouchPhase::Moved, {200, 640});
  pass(FRAME);
  Application::touch(1, TouchPhase::Ended, {200, 640});
  pass(FRAME);
  tap("battile_button");
  EXPECT_THAT(sent, ElementsAre(team[2]->heroUUID, team[3]->heroUUID, team[4]->heroUUID, team[0]->heroUUID));
  EXPECT_EQ(PlayerModelLocator::instance().heros, all);
}

TEST_F(Battles, WhoIsHeldBackSinksBelowTheOthersAndIsNotSent) {
  const Heroes team = Fill::allReadyFirst();
  List<Long> sent;
  realm.server.on(BattleCGMessage::CG_START_BATTLE,
                  [&](realm::Session&, i32, i8, const List<Long>& heroes) { sent = heroes; });
  tell(GC_BATTLE_INFO, {.battleID = 1, .mapID = 1, .battleType = BATTLE_TYPE_FOG});
  pass(3000);
  // The middle of the first and of the last toggle in the column. They lie 444 apart, which is
  // four steps of 111 for five heroes.
  constexpr Point FIRST_TOGGLE{384, 140}, LAST_TOGGLE{384, 584};
  tap(FIRST_TOGGLE);
  // Hero 0 has sunk to the end, so the same spot now belongs to hero 1. Both are held back, with 0
  // lowest, and the last toggle frees 0 again. That leaves 2, 3, 4, 0 to be sent.
  tap(FIRST_TOGGLE);
  tap(LAST_TOGGLE);  // the first one returns above the second
  tap("battile_button");
  EXPECT_THAT(sent, ElementsAre(team[2]->heroUUID, team[3]->heroUUID, team[4]->heroUUID, team[0]->heroUUID));
}

TEST_F(Battles, CountersFloatOnTheirLinesAndTheFirstOfAChainSilencesTheRest) {
  List<Text> said;
  // The prefix records on which of the two lines a text floats.
  NResponder::add(BATTLE_CALL_TEXT, this, [&](bool, const Text& text) { said.push_back("1 " + text); });
  NResponder::add(BATTLE_CALL_TEXT2, this, [&](bool, const Text& text) { said.push_back("2 " + text); });
  auto raise = [&](const char* counters) {
    raiseFloatTexts(Extra(counters), true);
    // Returns what was said and empties the list in one go, so each call yields only its own
    // texts. This relies on the listeners being called before raiseFloatTexts returns.
    return std::exchange(said, {});
  };
  // conquerCount and curse2 belong to one chain, where the first one found speaks and the other
  // stays silent. ywYj uses the second line and is not affected.
  EXPECT_THAT(raise(R"({"conquerCount": 2, "curse2": 5, "ywYj": 3})"),
              ElementsAre("1 Dominion+2", "2 Valour+3"));
  // The count is written out up to 98 and becomes MAX at 99.
  EXPECT_THAT(raise(R"({"ld_t": 98})"), ElementsAre("1 Dragon heart*98"));
  EXPECT_THAT(raise(R"({"ld_t": 99})"), ElementsAre("1 Dragon heart*MAX"));
  // A zero is not treated alike everywhere: this counter still raises an empty text, while ywYj
  // with 0 raises none.
  EXPECT_THAT(raise(R"({"llqwsc1": 0})"), ElementsAre("1 "));
  EXPECT_THAT(raise(R"({"ywYj": 0})"), IsEmpty());
}

TEST_F(Battles, WhoIsBusyElsewhereIsNotOffered) {
  const auto errand = make<Object>();
  // Registers a callback under the errand, which adds Zhao Yun to the set of absent heroes
  // whenever the realm asks who is away.
  realm::heroesAway().add(errand.get(),
                          [](realm::Session&, std::set<i32>& away) { away.insert(realm::Roster::ZHAO_YUN); });
  realm::offerBattle(player(), {.name = "Changban", .enemies = realm::anyTroop(player(), 2, 5)});
  expectNews();
  await(BATTLE_SCREEN);
  // That Guan Yu is present shows the list has been filled; an empty one would also pass the check
  // for the missing Zhao Yun. The ids are kept as text, hence the conversion.
  EXPECT_THAT(battle.onbattleHeroIds, testing::Contains(std::to_string(realm::Roster::GUAN_YU)));
  EXPECT_THAT(battle.onbattleHeroIds,
              testing::Not(testing::Contains(std::to_string(realm::Roster::ZHAO_YUN))));
}

}  // namespace
}  // namespace game
