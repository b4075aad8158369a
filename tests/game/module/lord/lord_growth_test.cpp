/*
 * Checks how a lord's growth is shown and ordered: souls, titles, stipends, techs, medals,
 * formation skills and element stones. The first two tests call the rules for souls directly. The
 * others run the client against a simulated realm, where open shows a window, tell delivers a
 * server message, and taps and passing time do the rest. What is then visible, open, saved or
 * owned is compared with the expected result.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/constant/window_type.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/lord/battlefront/openings.h"
#include "game/module/lord/zhanhun/soul_parts.h"
#include "game/net/message/achievement.h"
#include "game/net/message/battlefront.h"
#include "game/net/message/fiveelementsbattle.h"
#include "game/net/message/honorarytitle.h"
#include "game/net/message/majesty.h"
#include "game/net/message/technology.h"
#include "game/service/message_manager.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "tests/support/realm_run.h"
#include "tests/support/views.h"

namespace game {
namespace {

using namespace WindowType;
using namespace realm::Roster;
using testing::ElementsAre;

TEST(FightSouls, PagesAreJoinedUntilTheLastAndAFirstOneBeginsAnew) {
  struct Page {
    i16 currPage, maxPages;
    List<int> notEquippedSoulList;
  };
  JoinedPages<int> pages;
  EXPECT_FALSE(pages.add(Page{1, 3, {9}}));
  // A second page 1 drops what was collected before, so the 9 is missing from the result. Page 2
  // of 2 then completes the list.
  EXPECT_FALSE(pages.add(Page{1, 2, {1, 2}}));
  EXPECT_TRUE(pages.add(Page{2, 2, {3}}));
  EXPECT_THAT(pages.all, ElementsAre(1, 2, 3));
  // A first page that reports zero pages does not count as the last one.
  EXPECT_FALSE(pages.add(Page{1, 0, {}}));
}

TEST(FightSouls, TheWornComeFirstAndIdsDescendAsTexts) {
  // Tab 0 holds type 1, which leaves out soul 5. The worn soul 2 leads in spite of its low
  // quality, then comes soul 1 with quality 3. Souls 9 and 10 are equal in quality, and as a text
  // "9" is greater than "10".
  const List<StoredSoul> souls{{"10", 1, 2},
                               {"9", 1, 2},
                               {"1", 1, 3},
                               {"5", 2, 3},
                               {.id = "2", .fightSoulType = 1, .quality = 1, .equipment = 1}};
  List<Text> ids;
  for (const auto& soul : soulsOfTab(souls, 0, [](const StoredSoul&) { return true; }))
    ids.push_back(soul.id);
  EXPECT_THAT(ids, ElementsAre("2", "1", "9", "10"));
}

struct LordGrowth : testing::Test, RealmRun {
  // The text must be on the stage, because the result of find is used unchecked. A smaller value
  // is higher up.
  static float topOf(std::string_view what) { return find(what)->bounds(&Application::stage()).y; }
};

TEST_F(LordGrowth, ALevelOfTheSheetShowsAsItsTitle) {
  tell(MajestyGCMessage::GC_MAJESTY_PANEL, {.iconId = 100001, .level = 240});
  pass(1000);
  EXPECT_TRUE(sees("240"));
  // 240 is the last level shown as a number here; one more turns it into a title.
  tell(MajestyGCMessage::GC_MAJESTY_PANEL, {.iconId = 100001, .level = 241});
  EXPECT_TRUE(sees("Low Knight 1"));
  EXPECT_FALSE(sees("241"));
}

TEST_F(LordGrowth, OneAttributeStaysFreeAndTheLocksServeTheNextSoul) {
  open(REFINING_OF_SOUL, StoredSoul{.id = "1"});
  // The fourth tap has no effect, because one attribute has to remain open to refining.
  for (const char* lock : {"soul_lock0", "soul_lock1", "soul_lock2", "soul_lock3"}) tap(lock);
  EXPECT_THAT(all<AttrGroup>().at(0)->locked(), ElementsAre(0, 1, 2));
  tap("zh_refine");
  pass(1000);
  tap("Refine it");
  pass(1000);
  tap("Keep old");
  pass(1000);
  EXPECT_THAT(all<AttrGroup>().at(0)->locked(), ElementsAre(0, 1, 2));

  // The second soul is opened in a new window, so the locks must have been kept outside the first
  // one.
  WindowManager::hideAllWindow();
  open(REFINING_OF_SOUL, StoredSoul{.id = "2"});  // with the same attributes
  EXPECT_THAT(all<AttrGroup>().at(0)->locked(), ElementsAre(0, 1, 2));
}

TEST_F(LordGrowth, TheRewardOfTheArrayLeadsBackToItUnlessTheGameIsLeft) {
  auto showReward = [&] {
    tell(FiveelementsbattleGCMessage::GC_FEB_REWARD_PANEL, {});
    pass(1000);
    ASSERT_TRUE(WindowManager::isOpen(WINDOW_FIVE_ELEMENTS_REWARD));
  };
  showReward();
  WindowManager::hideWindow(WINDOW_FIVE_ELEMENTS_REWARD);
  pass(2000);
  EXPECT_TRUE(sees("array_stage1"));

  showReward();
  // The reward window is open again, but this time it goes away because of the logout, which must
  // not open the array afterwards.
  MessageManager::instance().logout();
  pass(2000);
  EXPECT_FALSE(sees("array_charge"));
}

TEST_F(LordGrowth, TheStipendCannotBeClaimedBeforeTheServerOffersIt) {
  // Keeps the realm from answering this request, so that the stipend is offered by the message
  // below and not before.
  ignore(HonorarytitleCGMessage::CG_KNIGHTLY_FOOD_TOWN);
  open(WINDOW_JUEWEI_REWARD);
  const Text claim = tr("MailWindow.receiveRewards");
  tap(claim);
  EXPECT_TRUE(WindowManager::isOpen(WINDOW_JUEWEI_REWARD));
  tell(HonorarytitleGCMessage::GC_KNIGHTLY_FOOD_TOWN, {.rewardState = 1});
  tap(claim);
  pass(1000);
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_JUEWEI_REWARD));
}

TEST_F(LordGrowth, TechsAreOrderedByTheirTimesAsTexts) {
  open(WINDOW_TECH);
  tell(TechnologyGCMessage::GC_TECHNOLOGY_LIST,
       {.technologies = {{.name = "done", .icon = 1, .researched = 1, .leftResearchTime = 99},
                         {.name = "long", .icon = 1, .leftResearchTime = 1000},
                         {.name = "short", .icon = 1, .leftResearchTime = 900}}});
  // Compared as texts, "900" is greater than "1000", and the greater one stands higher.
  EXPECT_LT(topOf("short"), topOf("long"));
  // A researched tech goes to the end whatever its time: 99 is the smallest number here and also
  // the greatest text.
  EXPECT_LT(topOf("long"), topOf("done"));
}

TEST_F(LordGrowth, EachMedalThresholdIsAFifthOfTheBar) {
  open(WINDOW_MEDAL);
  // Five thresholds give each step 0.2 of the bar, filled evenly within the step. 50 is half of
  // the first step, so 0.1. 300 lies halfway between 200 and 400, so 0.4 + 0.1 = 0.5. 5000 exceeds
  // the last threshold and stops at 1.
  for (auto [medals, share] :
       {std::pair(50, 0.1), std::pair(100, 0.2), std::pair(300, 0.5), std::pair(5000, 1.)}) {
    tell(AchievementGCMessage::GC_ACHIEVEMENT_PANEL,
         {.achievement = medals, .levels = {{100}, {200}, {400}, {800}, {1600}}});
    const auto* bar = all<GProgressBar>(*WindowManager::getWindow(WINDOW_MEDAL)).at(0);
    EXPECT_NEAR(bar->value() / bar->maximum(), share, 0.001) << medals;
  }
}

TEST_F(LordGrowth, MidnightBringsTheRewardOfTheRankAndNewMedals) {
  open(WINDOW_MEDAL);
  EXPECT_TRUE(sees("Rank today: 7"));
  tap("Claim");
  pass(7'200'000, 600'000);
  EXPECT_TRUE(sees("Rank today: 8"));
  // Read after the first claim, so that the difference holds the second reward alone.
  const double silver = PlayerModelLocator::instance().silver;
  tap("Claim");
  pass(1000);
  EXPECT_EQ(PlayerModelLocator::instance().silver - silver, 13'000);
}

TEST_F(LordGrowth, ASkillHeroTooManyDropsTheOldestPick) {
  List<i32> saved;
  realm.server.on(BattlefrontCGMessage::CG_BATTLE_FRONT_CONFIG, [&](realm::Session&, i32 a, i32 b, i32 c) {
    saved = {a, b, c};
  });
  open(HEROES_OF_FORMATION_SKILL, SkillHeroes{2, {std::to_string(ZHANG_FEI), std::to_string(ZHAO_YUN)}});
  tap("Guan Yu");
  tap("Save");
  // Guan Yu takes the place of Zhang Fei, who was first in the list, and Zhao Yun moves up. The
  // unused third number is sent as -1.
  EXPECT_THAT(saved, ElementsAre(ZHAO_YUN, GUAN_YU, -1));
}

TEST_F(LordGrowth, TheStoneBeforeIsChosenWhenTheLastIsUsedUp) {
  open(WINDOW_ELEMENTS);
  const Items stones = ItemModelLocator::instance().getElementItemByType(75);
  // The order of the list is not relied on, so the two stones are told apart by their level.
  const Text fine = (stones[0]->level == 2 ? stones[0] : stones[1])->name;
  // The reference keeps the item usable after the realm has taken the whole stack away.
  const Ref<CommonItem> plain = stones[0]->level == 2 ? stones[1] : stones[0];
  tap("rdr_bagItem_1");
  EXPECT_TRUE(sees(plain->name));
  realm::takeItem(session(), plain->templateId, plain->count);
  expectNews();
  pass(1000);
  EXPECT_TRUE(sees(fine));
}

}  // namespace
}  // namespace game
