/*
 * Drives tutorials, raids, the expedition, the arena and legion copies with scripted server
 * answers and simulated touches, then checks what the player sees and what the client sends. A
 * handler set with realm.server.on answers a request, while count takes it and tallies it, which
 * also serves to leave a request without an answer. The tutorial tests share a server that records
 * a finished step and at once releases the next one. Time moves when a test calls pass, so
 * handlers have to be in place before the action that triggers them.
 */
#include <gmock/gmock.h>

#include "engine/controls/scroller.h"
#include "game/component/kit.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/managers/stage_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/ui_name_type.h"
#include "game/constant/window_type.h"
#include "game/model/player_model_locator.h"
#include "game/model/ui_model_locator.h"
#include "game/module/campaigns/mission/next_raid.h"
#include "game/net/message/arena.h"
#include "game/net/message/armyraid.h"
#include "game/net/message/cocos.h"
#include "game/net/message/expedition.h"
#include "game/net/message/hero.h"
#include "game/net/message/hero_data.h"
#include "game/net/message/intention_challenges.h"
#include "game/service/jump_manager.h"
#include "game/service/quest_manager.h"
#include "game/service/tutorial_modal.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {

using namespace ArmyraidCGMessage;
using namespace ArmyraidGCMessage;
using realm::Session;
using testing::ElementsAre;

struct Campaigns : testing::Test, RealmRun {
  // Gives the centre in device coordinates, which is what Application::touch takes. The result of
  // find is used directly, so the object has to be on the stage already.
  static Point middleOf(std::string_view what) {
    const Rect place = Application::toDevice(find(what)->bounds(&Application::stage()));
    return {place.x + place.width / 2, place.y + place.height / 2};
  }
  // Time passes after each phase, so a press and its release never fall on the same instant. A
  // full tap made of two calls takes 40 ms.
  void touch(TouchPhase phase, Point at) {
    Application::touch(1, phase, at);
    pass(20, 20);
  }
};

struct Tutorial : Campaigns {
  // The handler is set before the tutorial starts, because a step that cannot run may be reported
  // without any tap. Its immediate answer lets a whole list of steps run through without further
  // help from the test.
  void start(const List<NewbieStepInfoData>& steps) {
    realm.server.on(NewbieCGMessage::CG_FINISH_NEWBIE_STEP, [this](Session& lord, i32, i32 step) {
      finished.push_back(step);
      lord.send(NewbieGCMessage::GC_NEXT_NEWBIE_STEP, {});
    });
    pass(1000);
    QuestManager::instance().startTutorial({.questID = 77, .isNewbie = 1, .newbieSteps = steps});
  }
  // Tells whether the tip layer, which holds the mask and the hint, would take a tap at this
  // point. The point is in the coordinates of that layer, not of the device.
  static bool isCovered(Point at) {
    return LayerManager::getLayer(LayerManager::LAYER_NAME_TIP)->hitTest(at);
  }

  // Step ids in the order in which the client reported them. An empty list therefore proves that a
  // tap was not taken for the awaited one.
  List<i32> finished;
};

TEST_F(Tutorial, StepsThatCannotRunAreReportedAndLeaveTheStageFree) {
  // The battle request is taken but never answered, so step 4 has to get by without a battle.
  count(NewbieCGMessage::CG_REQUEST_NEWBIE_BATTLE);
  start(
      {{.stepID = 1, .newbieType = 7},
       {.stepID = 2, .newbieType = NewbieType::POINT, .newbieParameters = {"btn_nowhere", "", "1", "0", "1"}},
       {.stepID = 3, .newbieType = NewbieType::JUMP, .newbieParameters = {"987654"}},
       {.stepID = 4, .newbieType = NewbieType::BATTLE},
       {.stepID = 5, .autoJumpTime = 3, .newbieType = NewbieType::TALK}});
  // One second before the patience runs out, step 1 has been reported and step 2 is still waiting
  // for a button that does not exist. The following 12 seconds have to be enough for the rest,
  // including the 3 seconds of autoJumpTime in step 5.
  pass(TutorialStep::PATIENCE - 1000);
  EXPECT_THAT(finished, ElementsAre(1));
  pass(12'000);
  EXPECT_THAT(finished, ElementsAre(1, 2, 3, 4, 5));
  EXPECT_FALSE(isCovered({640, 360}));
}

TEST_F(Tutorial, APointingStepBringsABuildingIntoViewAndTakesOnlyTheTapOnIt) {
  DisplayObject* stable = UIModelLocator::instance().getUI("are_horse");
  Container* city = stable->parent();
  while (!dynamic_cast<Scroller*>(city)) city = city->parent();
  // The city starts from its origin, so the position checked below is the work of the step and not
  // a leftover of earlier scrolling.
  static_cast<Scroller*>(city)->scrollToPosition(0, 0);
  start({TutorialStep::getTestStep("are_horse")});
  pass(1000);
  ASSERT_LT(middleOf("are_horse").x, 1280);

  // This tap lands beside the building. The mask has to swallow it, so no step may be reported.
  tap(Point{300, 300});
  EXPECT_THAT(finished, ElementsAre());
  tap("are_horse");
  pass(1000);
  // 1111111 is the id under which a step made by getTestStep is reported.
  EXPECT_THAT(finished, ElementsAre(1111111));
  EXPECT_TRUE(WindowManager::isOpen(WindowType::GROUP_HORSE));
}

TEST_F(Tutorial, ASecondTapOnWhatHasOpenedADialogueSkipsNoSentence) {
  start({TutorialStep::getTestStep("btn_general"),
         {.stepID = 2, .newbieType = NewbieType::TALK, .newbieParameters = {"0", "First.\nSecond.", "1"}}});
  pass(1000);
  const auto* heroes = UIModelLocator::instance().getUI("btn_general");
  const Rect button = Application::toDevice(heroes->bounds(&Application::stage()));
  // The place is worked out once, while the button is still uncovered. Later taps go to the same
  // spot whatever lies there by then, as those of an impatient player would.
  const Point place{button.x + button.width / 2, button.y + button.height / 2};
  const auto tapQuickly = [&] { touch(TouchPhase::Began, place), touch(TouchPhase::Ended, place); };
  tapQuickly();
  passUntil([] { return find("talker"); }, "nobody speaks");
  // This tap comes as soon as the speaker is there and has to be ignored, or the first sentence
  // would be lost. Half a second later a tap at the same place counts.
  tapQuickly();
  EXPECT_TRUE(find("First."));
  pass(500);
  tapQuickly();
  EXPECT_TRUE(find("Second."));
  // No pause is made between this tap and the one before it. The protection holds for the opening
  // of the dialogue, not for the change from one sentence to the next.
  tapQuickly();
  pass(500);
  EXPECT_THAT(finished, ElementsAre(1111111, 2)) << "sentences can be read quickly";
}

TEST_F(Tutorial, TheNextStepWaitsUntilTheWindowOfANewHeroHasClosed) {
  const auto talk = [](i32 step, const char* words) {
    return NewbieStepInfoData{
        .stepID = step, .newbieType = NewbieType::TALK, .newbieParameters = {"0", words, "1"}};
  };
  start({talk(1, "Recruit him."), talk(2, "Rebels!"), talk(3, "More of them!")});
  // This replaces the handler that start has just set, so it has to come after it, and finished
  // stays empty in this test. The new hero is sent ahead of the next step in the same answer,
  // which makes the two compete for the stage.
  realm.server.on(NewbieCGMessage::CG_FINISH_NEWBIE_STEP, [](Session& lord, i32, i32) {
    lord.send(HeroGCMessage::GC_HERO_ADD_POP, {.heroName = "Recruit", .heroType = 1});
    lord.send(NewbieGCMessage::GC_NEXT_NEWBIE_STEP, {});
  });
  pass(1000);
  // Checks the order in two halves: the words are missing while the hero's window is open, and
  // they appear after a tap on the hero's name has closed it.
  const auto expectHeroBefore = [this](std::string_view words) {
    passUntil([] { return WindowManager::isOpen(WindowType::WINDOW_HAVE_HERO); }, "no hero is announced");
    pass(1000);
    EXPECT_FALSE(find(words));
    tap("Recruit");
    pass(1000);
    EXPECT_TRUE(find(words));
  };
  tap("Recruit him.");
  expectHeroBefore("Rebels!");

  // After a battle, the hero and the lesson have both waited for its end.
  ScreenManager::setCurrentScreen(ScreenType::BATTLE_SCREEN);
  pass(1000);
  tap("Rebels!");
  pass(1000);
  // The hero has already been sent by now, but its window must not open over a battle.
  EXPECT_FALSE(WindowManager::isOpen(WindowType::WINDOW_HAVE_HERO));
  ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
  expectHeroBefore("More of them!");
}

TEST_F(Tutorial, TheGuideWaitsASecondForItsTargetAndLeavesWithIt) {
  TutorialModal& guide = TutorialModal::instance();
  Container* layer = LayerManager::getLayer(LayerManager::LAYER_NAME_TOP);
  auto target = make<Quad>(100, 50, 0xFFFFFF);
  target->setPosition(400, 300);
  // The target is not on the stage yet. The guide waits for it, gives up during the second that
  // passes, and must not come back when the target is added afterwards.
  guide.pointTarget(target.get(), {.offset = {10, -20}, .hasModal = true});
  pass(1000);
  layer->addChild(target);
  pass(1000);
  EXPECT_FALSE(guide.isMask);

  guide.pointTarget(target.get(), {.offset = {10, -20}, .hasModal = true});
  // The target spans 400 to 500 by 300 to 350, and the offset of 10, -20 moves the hole to 410 to
  // 510 by 280 to 330. So 412, 282 is free although it lies above the target, and 405, 340 is
  // covered although it lies on it.
  EXPECT_FALSE(isCovered({412, 282}));
  EXPECT_TRUE(isCovered({405, 340}));
  target->removeFromParent();
  // No time passes after the removal, so the mask has to go at once and not at some later check.
  EXPECT_FALSE(isCovered({405, 340}));
}

TEST_F(Tutorial, AHintIsHiddenWhileAWindowCoversItsTarget) {
  start({{.stepID = 1,
          .newbieType = NewbieType::POINT,
          .newbieParameters = {"are_palace", "Your palace", "1", "0", "1"}}});
  pass(1000);
  EXPECT_TRUE(find("Your palace"));
  WindowManager::showWindow(WindowType::WINDOW_HERO);
  pass(2000);
  EXPECT_FALSE(find("Your palace"));
  // The window has to be usable while the hint is hidden, so the mask must not stay behind.
  EXPECT_FALSE(isCovered({10, 10}));
  // A tap into the window is no answer to the lesson. The empty list at the end confirms that the
  // step is still open, and the hint returns when the window closes.
  tap(Point{640, 360});
  WindowManager::hideAllWindow();
  pass(1000);
  EXPECT_TRUE(find("Your palace"));
  EXPECT_THAT(finished, ElementsAre());
}

TEST_F(Tutorial, WhatIsLitCanOnlyBeTapped) {
  open(WindowType::WINDOW_PUB);
  start({TutorialStep::getTestStep("rdr_pubHero_1"),
         {.stepID = 2, .newbieType = NewbieType::POINT, .newbieParameters = {"rdr_pubHero_1", "Him", "1"}}});
  pass(1000);
  auto* row = dynamic_cast<ListItemRenderer*>(find("rdr_pubHero_1"));
  ASSERT_TRUE(row);
  // The list needs more than 300 to scroll, or the drags below would prove nothing by leaving it
  // where it is.
  ASSERT_GT(row->owner()->maxVerticalScrollPosition(), 300);
  const Point middle = middleOf("rdr_pubHero_1");
  for (int pointer : {0, 1}) {  // mouse and finger
    Application::touch(pointer, TouchPhase::Began, middle), pass(20, 20);
    // Fifteen moves of 20 make up the drag of 300. In small steps it resembles a real swipe, which
    // the list would follow if the mask let it through.
    for (float up = 20; up <= 300; up += 20)
      Application::touch(pointer, TouchPhase::Moved, {middle.x, middle.y - up}), pass(20, 20);
    Application::touch(pointer, TouchPhase::Ended, {middle.x, middle.y - 300}), pass(1000);
  }
  Application::wheel(middle, {0, 3});
  pass(1000);
  // Neither the two drags nor the wheel may scroll the list, and a drag that began on the lit row
  // must not count as a tap on it either.
  EXPECT_EQ(row->owner()->verticalScrollPosition(), 0);
  EXPECT_THAT(finished, ElementsAre());
  tap("rdr_pubHero_1");
  pass(1000);
  EXPECT_THAT(finished, ElementsAre(1111111));

  // A lesson without the mask lets him scroll. Its hint never points at the next item of a reused row.
  EXPECT_TRUE(find("Him"));
  Application::wheel(middle, {0, 8});
  pass(1000);
  // The same row object now shows another item, which is why the hint has to vanish and not stay
  // with the object it was given.
  EXPECT_GT(row->owner()->verticalScrollPosition(), 300);
  EXPECT_FALSE(find("Him"));
}

TEST_F(Tutorial, ALessonPointsAtTheFirstCardSlotWhichHasAnotherNameOfItsOwn) {
  open(WindowType::WINDOW_CARD_MAJOR);
  // The step names the slot by the constant, and the slot has to be found by it even though its
  // own name is a different one.
  start({{.stepID = 1,
          .newbieType = NewbieType::POINT,
          .newbieParameters = {UINameType::FJ_CARDHEROHEADITEMLEFT_0, "A card goes here", "1"}}});
  pass(1000);
  EXPECT_TRUE(find("A card goes here"));
}

TEST_F(Tutorial, TheTipNeverTakesTheTapsOfItsTarget) {
  TutorialModal& guide = TutorialModal::instance();
  Container* layer = LayerManager::getLayer(LayerManager::LAYER_NAME_TOP);
  const Container* tips = LayerManager::getLayer(LayerManager::LAYER_NAME_TIP);
  // These are screens of 4:3, 16:9 and 20:9. The stage size is read again after each resize,
  // because the places below are worked out from it.
  for (Point screen : {Point{1280, 960}, Point{1280, 720}, Point{1600, 720}}) {
    Application::resize(static_cast<int>(screen.x), static_cast<int>(screen.y));
    pass(1000);
    const float width = StageManager::width(), height = StageManager::height();
    // The four corners leave room for the tip on two sides, the wide band on hardly any but above
    // and below, and the last two fill or exceed the stage, so that the tip has to lie over its
    // own target.
    for (const Rect& place : {Rect{0, 0, 90, 60}, Rect{width - 90, 0, 90, 60}, Rect{0, height - 60, 90, 60},
                              Rect{width - 90, height - 60, 90, 60}, Rect{100, 300, width - 200, 60},
                              Rect{0, 0, width, height}, Rect{-300, -200, width + 600, height + 400}}) {
      auto target = make<Quad>(place.width, place.height, 0xFFFFFF);
      target->setPosition(place.x, place.y);
      layer->addChild(target);
      for (i32 side : {1, 2, 3, 4, 9}) {
        guide.pointTarget(target.get(),
                          {.tip = "A rather long hint in two lines", .direction = side, .hasModal = true});
        // Only the visible part can be tapped. For the largest place, which starts at -300, -200,
        // this is exactly the stage.
        const Rect seen = place.intersected({0, 0, width, height});
        int covered = 0;
        // Nine points are tried, close to the edges and in the middle. On a target 90 wide they
        // lie at 1.8, 45 and 88.2.
        for (float x : {0.02f, 0.5f, 0.98f})
          for (float y : {0.02f, 0.5f, 0.98f})
            covered += isCovered({seen.x + x * seen.width, seen.y + y * seen.height});
        EXPECT_EQ(covered, 0) << side << " at " << place.x << ", " << place.y << " of " << width;
        const Rect words = find("A rather long hint in two lines")->bounds(tips);
        // A rectangle that equals its own intersection with the stage lies wholly inside it, so no
        // part of the hint is cut off.
        EXPECT_EQ(words.intersected({0, 0, width, height}), words);
      }
      target->removeFromParent();
    }
  }
  auto unseen = make<Quad>(90, 60, 0xFFFFFF);
  // The target ends at x = -210, outside the stage. A mask would have no visible hole here, so
  // none may be shown even though hasModal asks for it.
  unseen->setPosition(-300, 0);
  layer->addChild(unseen);
  guide.pointTarget(unseen.get(), {.hasModal = true});
  EXPECT_FALSE(isCovered({640, 360})) << "the player could not do anything any more";
  unseen->removeFromParent();
}

TEST_F(Tutorial, TheHoleFollowsItsControlWhenTheStageIsResized) {
  start({TutorialStep::getTestStep("btn_general")});
  pass(1000);
  const DisplayObject* control = UIModelLocator::instance().getUI("btn_general");
  ASSERT_TRUE(control);
  // Measures the button in the coordinates of the tip layer, as isCovered needs them. The tap
  // further down needs device coordinates and works them out separately.
  auto onLayer = [control] {
    const Rect place = control->bounds(LayerManager::getLayer(LayerManager::LAYER_NAME_TIP));
    return Point{place.x + place.width / 2, place.y + place.height / 2};
  };
  const Point before = onLayer();
  Application::resize(1280, 960);
  pass(1000);
  // The old place has to be covered again, which shows that the hole has moved and not merely
  // grown.
  EXPECT_TRUE(isCovered(before));
  // The lower left corner lies at the new height of the stage, so the mask has to be laid out
  // again as well.
  EXPECT_TRUE(isCovered({5, StageManager::height() - 5}));
  EXPECT_FALSE(isCovered(onLayer()));
  const Rect place = Application::toDevice(control->bounds(&Application::stage()));
  tap(Point{place.x + place.width / 2, place.y + place.height / 2});
  pass(1000);
  EXPECT_THAT(finished, ElementsAre(1111111));
}

TEST_F(Campaigns, AQuestTapsItsRaidWhileOtherGuidesOnlyPointAtIt) {
  const int& entered = count(CocosCGMessage::CG_RESOURCE_RAID_PANEL);
  realm.server.on(SceneCGMessage::CG_REQUEST_RAID_CHAPTER_INFO, [](Session& lord) {
    lord.send(SceneGCMessage::GC_RAID_CHAPTER_INFO,
              {.chapterInfo = {.raids = {{.raidID = 7, .unlocked = 1, .raidIcon = 1, .raidType = 3}}}});
  });
  // The jump given as a list of texts enters raid 7 by itself. The one given as a type and an id
  // leaves the tap to the player, so the count stays at 1 below.
  JumpManager::jump(List<Text>{"3", "7"});
  pass(3000);
  EXPECT_EQ(entered, 1);
  JumpManager::jump(JumpManager::RAID, 7);
  pass(3000);
  EXPECT_EQ(entered, 1);
}

TEST_F(Campaigns, TheExpeditionScrollsToTheStageThatIsNext) {
  WindowManager::showWindow(WindowType::WINDOW_EXPEDITION);
  pass(1000);
  // At x = 1390 the stage lies beyond a view 1280 wide, so the tap can reach it only after the map
  // has scrolled.
  tell(ExpeditionGCMessage::GC_EXPEDITION_MAP_PANEL,
       {.stages = {{.id = 9, .barType = 2, .positionX = 1390, .positionY = 200, .passState = 1}}});
  const int& opened = count(ExpeditionCGMessage::CG_OPEN_CHESTS);
  pass(1000);
  tap("expedition_9");
  EXPECT_EQ(opened, 1);
  // An attempt that the server refused for lack of challenges is repeated when some are available.
  tell(ExpeditionGCMessage::GC_EXPEDITION_CHALLGE_INFO_PANEL, {.remainChallengeCount = 77});
  tap("expedition_9");
  EXPECT_EQ(opened, 2);
}

TEST_F(Campaigns, ADefenceTeamThatIsOnlyLookedAtLeavesTheBattleOrder) {
  const auto orders = [] {
    List<i32> orders;
    for (const auto& hero : PlayerModelLocator::instance().heros) orders.push_back(hero->order);
    return orders;
  };
  // Counting down from 40 gives the heroes orders that differ from each other and from a plain
  // numbering, so a window that renumbers them is noticed.
  for (i8 order = 40; const auto& hero : PlayerModelLocator::instance().heros) hero->order = order--;
  const List<i32> before = orders();
  ASSERT_GT(before.size(), 1u);
  tell(ArenaGCMessage::GC_ARENA_BATTLE_FORMATION, {});
  pass(1000);
  EXPECT_TRUE(WindowManager::isOpen(WindowType::WINDOW_BATTLE_TEAM_SAVE));
  EXPECT_EQ(orders(), before);
}

TEST_F(Campaigns, AnArenaWithoutAnswerIsLeftAndItsWheelStops) {
  // The request is swallowed, so the arena never gets its data. The wheel still turns after 3
  // seconds and has to be gone after 6, together with the arena itself.
  count(ArenaCGMessage::CG_ARENA);
  ScreenManager::setCurrentScreen(ScreenType::ARENA_SCREEN);
  pass(3000);
  EXPECT_TRUE(ScreenManager::loadingState());
  pass(3000);
  EXPECT_TRUE(ScreenManager::isOpen(ScreenType::GAMEWORLD_SCREEN));
  EXPECT_FALSE(ScreenManager::loadingState());
}

TEST(NextRaid, FollowsTheLastMainRaidThatIsCleared) {
  RaidChapterInfoData chapter{
      .raids = {{.raidID = 1, .finished = 1, .unlocked = 1, .raidType = 1},
                {.raidID = 2, .previousRaidID = 1, .finished = 1, .unlocked = 1, .raidType = 3},
                {.raidID = 3, .previousRaidID = 2, .unlocked = 1, .raidType = 1},
                {.raidID = 4, .previousRaidID = 1, .raidType = 1},
                {.raidID = 5, .previousRaidID = 1, .unlocked = 1, .raidType = 1}}};
  // Raid 1 at index 0 is the last finished one of type 1, since raid 2 is of type 3 and does not
  // count. Raid 3 follows raid 2, raid 4 is locked, and so raid 5 at index 4 is next.
  EXPECT_EQ(wayToNextRaid(chapter), (std::pair<std::size_t, std::size_t>(0, 4)));
  // A finished chapter leads nowhere, even though raid 5 is still open in the list.
  chapter.finished = 1;
  EXPECT_FALSE(wayToNextRaid(chapter));
}

TEST_F(Campaigns, HeldBlowsStopWhenTheWindowCloses) {
  const int& blows = count(IntentionCGMessage::CG_CHOP_NPC);
  tell(IntentionGCMessage::GC_ANGER_CHOP_INTENTION,
       {.chopBriefs = {{.chopType = 2, .npcId = 7, .iconId = "20001", .totalChopCount = 5}}});
  pass(1000);
  touch(TouchPhase::Began, middleOf("Strike"));
  pass(1200, 100);
  // Two of the five blows have been struck and the finger is never lifted. Three are left, so a
  // count that stands still afterwards is due to the closed window and not to a lack of blows.
  EXPECT_EQ(blows, 2);
  WindowManager::hideWindow(WindowType::GROUP_BAIZHAN);
  pass(2000, 100);
  EXPECT_EQ(blows, 2);
}

TEST_F(Campaigns, ALegionPanelWithoutTimeIsAskedForOnceASecondWhileItShows) {
  int asked = 0;
  // The answer carries no time, so it gives the panel a reason to ask again. Asking on each answer
  // at once would send the count far above the upper limit below.
  realm.server.on(CG_ARMY_RAID_PANEL, [&](Session& lord) {
    ++asked;
    lord.send(GC_ARMY_RAID_PANEL, {});
  });
  WindowManager::showWindow(WindowType::WINDOW_LEGION_COPY);
  pass(4000);
  // About four requests are due in 4 seconds. One more or less is allowed for the moment at which
  // the window opens.
  EXPECT_THAT(asked, testing::AllOf(testing::Ge(3), testing::Le(5)));
  WindowManager::hideAllWindow();
  const int before = asked;
  pass(4000);
  EXPECT_EQ(asked, before);
}

TEST_F(Campaigns, TwoHeroesOfOneNameBothKeepTheirPlaces) {
  List<Long> order;
  realm.server.on(CG_ARMY_RAID_CHANGE_HEROS_ORDER,
                  [&](Session&, const Text&, const List<Long>& heroes) { order = heroes; });
  // The two heroes share all their data and differ only in the ids sent beside them. An order
  // built by looking up names could not tell them apart.
  const BattleRoleInfoData twin{.name = "Twin", .currentHp = 1, .headIconID = 20001};
  tell(GC_ARMY_RAID_NEW_TEAM_MEMBER_HEROS, {.charId = PlayerModelLocator::instance().roleUUID,
                                            .roles = {twin, twin},
                                            .heroUUIDs = {Long::of(1), Long::of(2)}});
  pass(1000);
  const Point lower = middleOf("Twin");
  touch(TouchPhase::Began, lower);
  // The drag goes up in steps to carry the lower hero over the upper one, which should turn the
  // order 1, 2 into 2, 1.
  for (float up : {40, 80, 111}) touch(TouchPhase::Moved, {lower.x, lower.y - up});
  touch(TouchPhase::Ended, {lower.x, lower.y - 111});
  tap("Save");
  EXPECT_THAT(order, ElementsAre(Long::of(2), Long::of(1)));
}

TEST_F(Campaigns, NoTeamIsCreatedWithoutACopy) {
  const int& created = count(CG_ARMY_RAID_CREATE_TEAM);
  tell(GC_ARMY_RAIDS_INFOS, {.menus = {{1, "One"}}});
  pass(1000);
  tap("Create");
  tell(GC_ARMY_RAIDS_INFOS, {});
  tap("Create");
  // The one request belongs to the first tap, when a copy was listed. It shows that the button
  // works, so the silence after the empty list is a refusal.
  EXPECT_EQ(created, 1);
}

TEST_F(Campaigns, AnArenaChallengeGoesOutOnlyWhenItIsFree) {
  const int& challenges = count(ArenaCGMessage::CG_SELECT_ARENA_TARGET);
  ScreenManager::setCurrentScreen(ScreenType::ARENA_SCREEN);
  pass(1000);
  auto tapWith = [&](i8 isFree, i32 left) {
    TipManager::onStageModalTouch();
    pass(1000);
    tell(ArenaGCMessage::GC_ARENA_PANEL, {.freeChallenge = isFree,
                                          .challengeLeft = left,
                                          .targets = {{.name = "Rival", .hairImg = 100001, .country = 1}}});
    tap("Rival");
    pass(1000);
  };
  // Being free is not enough when none is left, and having three left is not enough when it is not
  // free. The request goes out when both hold, as in the last call.
  tapWith(1, 0);
  EXPECT_TRUE(find("You have no challenges left today."));
  tapWith(0, 3);
  EXPECT_EQ(challenges, 0);
  tapWith(1, 3);
  EXPECT_EQ(challenges, 1);
}

}  // namespace
}  // namespace game
