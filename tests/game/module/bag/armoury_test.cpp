/*
 * Drives the windows for weapons, god equipment, the wagon and treasures against a realm that runs
 * inside the test. A test usually opens a window, sends it messages or taps a button, lets time
 * pass and then looks for texts, named parts or counted requests. The item model is a singleton
 * shared by the windows and the test, so it can be read or prepared directly. The first test needs
 * neither windows nor realm and checks a plain calculation on a record.
 */
#include <gtest/gtest.h>

#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/bag/superiorWeapon/superior_weapon_model_locator.h"
#include "game/module/bag/treasureFactury/openings.h"
#include "game/net/message/cimelia.h"
#include "game/net/message/godsuit.h"
#include "game/net/message/hero_data.h"
#include "game/net/message/item.h"
#include "game/net/message/wagon.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {
using namespace ApplicationCMD;
using namespace WindowType;

struct ArmouryWindows : testing::Test, RealmRun {
  ItemModelLocator& items = ItemModelLocator::instance();
};

// Below the maximum of 3 stars the step is 1 whatever the stage. With full stars, stages 0 to 3
// give stage + 2, so stage 2 gives 4, while stages 4 and -1 give 0.
TEST(SuperiorWeapon, AStarComesBeforeTheNextStage) {
  const struct {
    i32 stars;
    i8 stage;
    i32 step;
  } CASES[] = {{2, 0, 1}, {2, 4, 1}, {3, 0, 2}, {3, 1, 3}, {3, 2, 4}, {3, 3, 5}, {3, 4, 0}, {3, -1, 0}};
  for (const auto& [stars, stage, step] : CASES) {
    const SuperiorWeaponUserData weapon{
        {.curStarLevel = stars, .maxStarLevel = 3, .suWeaponIsWeaked = stage}};
    EXPECT_EQ(weapon.nextStep(), step) << stars << " stars at stage " << int{stage};
  }
}

TEST_F(ArmouryWindows, AHallowedHeroGetsTheHallowedEffect) {
  open(WINDOW_SUPERIORWEAPON_BAG);
  const SuperiorWeaponUserData weapon{{.suWeaponItemID = 41001, .relationHeroAddDscUnWeaked = "plain"}};
  // A reference into the player model: the weapon stays const, and its text changes only because
  // it reads the flags of this hero at each call.
  UserHeroData& hero = *PlayerModelLocator::instance().getUserHeroDataByHeroID(realm::Roster::GUAN_YU);
  hero.waked = hero.broke = hero.recd = hero.hald = false;
  EXPECT_EQ(weapon.specialEffect(), "plain");
  hero.hald = true;
  EXPECT_EQ(weapon.specialEffect(), "Attack +18%");
}

TEST_F(ArmouryWindows, ATableWithoutTimeLeftDoesNotAskAgain) {
  int asked = 0;
  // The answer carries no time left. A window that took the missing value for a countdown just run
  // out would ask again during the 5000 ms below. The price is 98 × 75 / 100 = 73.5, shown as 73.
  realm.server.on(SuweaponspecCGMessage::CG_REQ_WEAPON_SPECTRUM_PANEL, [&](realm::Session& player) {
    ++asked;
    player.send(GC_WEAPON_SPECTRUM_PANEL, {.oneBuyPriceOfGold = 98, .hasDiscount = 1, .discountValue = 75});
  });
  open(WINDOW_SUPERIORWEAPON_TABLE);
  pass(5000);
  EXPECT_EQ(asked, 1);
  EXPECT_TRUE(sees("73(30% off)"));
}

TEST_F(ArmouryWindows, TheFreeDrawComesAfterTheLastFractionOfASecond) {
  open(WINDOW_SUPERIORWEAPON_TABLE);
  // The reference follows the running counter, so the value compared at the end includes what was
  // sent during the pass.
  const int& asked = count(SuweaponspecCGMessage::CG_REQ_WEAPON_SPECTRUM_PANEL);
  tell(GC_WEAPON_SPECTRUM_PANEL, {.freeCount = 1});
  // 600 is less than a whole second, so a countdown kept in whole seconds would have nothing to
  // count. Exactly one request must still follow.
  tell(GC_WEAPON_SPECTRUM_PANEL, {.leftTimesToFree = Long(0, 600)});
  pass(3000);
  EXPECT_EQ(asked, 1);
}

TEST_F(ArmouryWindows, ASuitIsDescribedByItsPieceButNeverUsedUp) {
  const Ref<CommonItem> suit = items.getTheFewestItem(realm::ItemId::suit(3))->clone();
  suit->specAttrs.resize(4);
  tell(ItemGCMessage::GC_BAG_UPDATE, {.bagId = BagKind::BAG, .capacity = 72, .items = {suit}});
  // The suit has just arrived in the bag, yet it must not appear among the pieces that can be
  // spent.
  EXPECT_TRUE(items.getGodEquipItemList().empty());

  open(WINDOW_GOD_EQUIP);
  // Must be set before the next window is shown, which describes the piece at this position; the
  // expectation asks for the same position 2.
  items.curPosition = 2;
  WindowManager::showWindow(WINDOW_CHANGING_GOD_EQUIP, Shown::OnTop);
  awaitOpen(WINDOW_CHANGING_GOD_EQUIP);
  EXPECT_TRUE(sees(ItemModelLocator::getSuitSkillString(*items.getSuitHiddenItemByPosition(suit.get(), 2))));
}

TEST_F(ArmouryWindows, NoDrawIsSentWhileCardsFly) {
  const int& draws = count(SuweaponspecCGMessage::CG_REQ_FRAGMENT_EXTRACT_AUTO_SELL);
  open(WINDOW_SUPERIORWEAPON_TABLE);
  tell(GC_FRAGMENT_EXTRACT_RESULT,
       {.results = List<SuWeaponFragmentItemsData>(10, {.fragmentIcon = "10001"})});
  // The ten cards have only just been dealt, so this tap must send nothing. After 2000 ms the
  // first of the two taps sends the draw and the second adds none.
  tap("Use charms");
  EXPECT_EQ(draws, 0);
  pass(2000);
  tap("Use charms");
  tap("Use charms");
  EXPECT_EQ(draws, 1);
}

TEST_F(ArmouryWindows, TheWagonsProgressIsRoundedAndNeedsNoMaximum) {
  open(WINDOW_WAGON);
  // 2/3 is 66.7 and becomes 67%, 1/8 is 12.5 and becomes 13%, and a maximum of 0 must give 0%
  // instead of a division by zero.
  for (auto [step, steps, text] : {std::tuple{2, 3, "67%"}, {1, 8, "13%"}, {4, 0, "0%"}}) {
    tell(GC_WAGON_PANEL, {.wagonState = 1,
                          .wagonIcon = "1",
                          .maxStep = steps,
                          .curStep = step,
                          .wagonSkillInfoes = {{.skillIcon = "skill_1"}}});
    EXPECT_TRUE(sees(text)) << text;
  }
}

TEST_F(ArmouryWindows, ASecondPieceReplacesTheFirstAndAResultFindsItsRow) {
  open(WINDOW_GOD_EQUIP);
  // The clone keeps the position of the first piece and differs only in its uuid, so wearing it
  // must replace the first and leave one entry.
  const Ref<CommonItem> first = items.getByPositionBags(1).front(), second = first->clone();
  second->uuid = "second";
  items.updateEquipWithSkillOnWear(true, first);
  items.updateEquipWithSkillOnWear(true, second);
  tell(GC_COMPOSE_SUIT_RESULT,
       {.suit = {.listIndex = 2, .icon = 90053, .suitName = "Renewed", .panelState = 2}});
  EXPECT_TRUE(sees("Renewed"));
  ASSERT_EQ(items.getEquipWithSkillOnWear().size(), 1u);
  EXPECT_EQ(items.getEquipWithSkillOnWear().front()->uuid, "second");
}

TEST_F(ArmouryWindows, AnExchangeStaysWithItsOwnTreasure) {
  const Ref<CommonItem> treasure = items.getTheFewestItem(realm::ItemId::treasure(1));
  WindowManager::showWindow(SKILLS_OF_TREASURE, treasure);
  awaitOpen(WINDOW_SKILL_EXCHANGE);
  // The twin matches the treasure except for uuid and level. If the window took it for its own
  // treasure, the text below would say Lv25 instead of Lv10, and the button would not wait for the
  // panel message.
  const Ref<CommonItem> twin = treasure->clone();
  twin->uuid = "twin";
  twin->level = 25;
  NResponder::dispatch(ApplicationCMD::GC_ITEM_UPDATE, twin.get());
  EXPECT_TRUE(find("btn_treasureSkill_7"));
  tell(GC_CIMELIA_CHANGE_SKILL_PANEL, {.skillInfos = {{.skilltype = 1, .propAType = 301, .propBType = 302}}});
  EXPECT_TRUE(sees("Lv10 Art of War"));
  EXPECT_FALSE(find("btn_treasureSkill_7"));
}

TEST_F(ArmouryWindows, AnUpdateMovesNoChoice) {
  open(WINDOW_TREASURE_FACTORY);
  tap("rdr_bagItem_1");
  // The update concerns another treasure than the tapped one, so the skill of the chosen row must
  // stay in view.
  tell(ItemGCMessage::GC_ITEM_UPDATE, {.item = items.getTheFewestItem(realm::ItemId::treasure(3))->clone()});
  EXPECT_TRUE(sees("Art of War"));
}

}  // namespace
}  // namespace game
