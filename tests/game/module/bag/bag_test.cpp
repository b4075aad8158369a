/*
 * Plays through the tabs of the equipment group: bag, shop, refining and the carving of
 * adornments. The tests change items through messages, as the server would, and then compare
 * buttons, prices and the chosen row with what a player should see. Several requests are left
 * unanswered on purpose to check that windows recover by themselves. The last test runs without
 * realm or windows and feeds item records straight to the helper for adornment skills.
 */
#include <gtest/gtest.h>

#include "game/component/g_list.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/window_type.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/bag/adorn/openings.h"
#include "game/module/bag/adorn/utils_adorn.h"
#include "game/module/bag/shop/shop_utils.h"
#include "game/net/message/adorn.h"
#include "game/net/message/intention_shops.h"
#include "game/net/message/item.h"
#include "realm/server/belongings.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {
using namespace WindowType;
using namespace ItemGCMessage;
namespace ItemId = realm::ItemId;

struct BagWindows : testing::Test, RealmRun {
  ItemModelLocator& items = ItemModelLocator::instance();

  // Edits a clone and sends that, so the model learns of the change only through the message and
  // the item passed in is not touched here.
  void change(const CommonItem& item, const std::function<void(CommonItem&)>& how) {
    auto changed = item.clone();
    how(*changed);
    tell(GC_ITEM_UPDATE, {.item = changed});
  }
};

TEST_F(BagWindows, TheFormerBackgroundStaysUntilTheNextIsThere) {
  open(WINDOW_BAG);
  // A reference to the live list of children, so that its size can be watched while backgrounds
  // come and go.
  const auto& parts = WindowManager::getWindow(GROUP_EQUIPMENT)->children();
  const auto count = parts.size();
  auto covers = [&] {
    return std::ranges::any_of(parts, [](const auto& part) {
      const auto* picture = dynamic_cast<const GIcon*>(part.get());
      // The width tells a background from the other icons of the window, and isLoaded leaves out
      // one whose picture is still on its way.
      return picture && picture->isLoaded() && picture->width() > 1280;
    });
  };
  for (const char* next : {"marketBg", "warBg"}) {
    NResponder::dispatch(ApplicationCMD::GC_SET_BACKGROUND, next);
    EXPECT_TRUE(covers());
  }
  // A second background adds a child while the change is going on. The old count returning means
  // that one has gone, and the check after it makes sure that the remaining one still covers the
  // window.
  passUntil([&] { return parts.size() == count; }, "the former background does not go");
  EXPECT_TRUE(covers());
}

TEST_F(BagWindows, TheBagOffersWhatAnItemAllows) {
  // Neighbouring rows differ in little, to show what decides: type 11 gets a lock with four skills
  // but not with three, type 16 with rarity 4 but not with 3. For type 72 equipLock changes
  // nothing, while isLock leaves only Unlock.
  const struct {
    i16 itemType, rarity, skills;
    i8 canSell;
    const char *extra = nullptr, *buttons = nullptr;
  } cases[] = {
      {11, 6, 3, 0, "", "Sell "},
      {11, 6, 4, 0, "", "Sell Lock "},
      {11, 6, 4, 1, R"({"equipLock":true})", "Unlock "},
      {16, 3, 0, 1, "", "Sell "},
      {16, 4, 0, 1, "", "Sell Lock "},
      {18, 5, 0, 1, R"({"CimeliaState":true})", "Lock "},
      {17, 6, 0, 1, R"({"canDecompose":true})", "Sell Take apart "},
      {17, 6, 0, 0, "", ""},
      {51, 1, 0, 0, "", ""},
      {72, 1, 0, 1, R"({"equipLock":true})", "Sell Lock "},
      {72, 1, 0, 1, R"({"isLock":true})", "Unlock "},
      {80, 1, 0, 1, "", "Use Sell "},
      {103, 1, 0, 1, "", "Use "},
      {108, 1, 0, 1, "", "Open "},
  };
  open(WINDOW_BAG);
  for (const auto& each : cases) {
    // The same first item is rewritten for each case without a tap, so the buttons must follow the
    // update alone. All the fields that a case names are set each time, and nothing remains from
    // the case before.
    change(*items.bags.front(), [&](CommonItem& item) {
      std::tie(item.itemType, item.rarity, item.canSell) = std::tie(each.itemType, each.rarity, each.canSell);
      item.specAttrs.resize(static_cast<std::size_t>(each.skills));
      item.extraInfo = each.extra;
    });
    Text shown;
    // The order of this list fixes the order of the words in the expected texts, each followed by
    // a space.
    for (const char* button : {"Use", "Open", "Sell", "Take apart", "Lock", "Unlock"})
      if (find(button)) shown += Text(button) + " ";
    EXPECT_EQ(shown, each.buttons) << each.itemType << each.extra;
  }
}

TEST_F(BagWindows, TheChoiceKeepsItsPlaceWhileItemsComeAndGo) {
  open(WINDOW_BAG);
  auto* grid = dynamic_cast<GList*>(find("rdr_bagItem"));
  ASSERT_TRUE(grid);
  // Starts from the lowest scroll position: if the shorter list of the next tab kept that offset,
  // its first cells could not be tapped.
  grid->scrollToPosition(0, grid->maxVerticalScrollPosition());
  tap("Chests");
  tap("rdr_bagItem_2");  // and not the empty cells at the end
  tap("rdr_bagItem_5");
  EXPECT_FALSE(find("Open"));
  // A change to an item outside the chosen row must not move the choice.
  change(*items.gems.front(), [](CommonItem& gem) { ++gem.count; });
  EXPECT_EQ(grid->selectedIndex(), 2);
  // The message names the place in the bag, which is not the row in the grid. With the last row
  // gone, the choice moves from 2 to 1.
  tell(GC_REMOVE_ITEM, {.bagId = BagKind::BAG, .index = grid->chosen<CommonItem>()->index});
  EXPECT_EQ(grid->selectedIndex(), 1);

  tell(GC_RESET_CAPACITY, {.bagId = BagKind::BAG, .capacity = 1});
  // The capacity of 1 is below what the bag holds, and the counter shows 2/2 rather than 2/1. The
  // bag counts as full, so opening a chest is refused with a notice.
  EXPECT_TRUE(find("2/2"));
  tap("Open");
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_OPTIONAL_BOX));
  EXPECT_TRUE(find("Your bag is full."));
}

TEST_F(BagWindows, TabsOpenThoughTheirAnswerIsLost) {
  ignore(ShopCGMessage::CG_SHOP_UPDATE);
  ignore(ItemCGMessage::CG_REQ_BAGINFO);
  ignore(ItemCGMessage::CG_WASH_UPDATE);
  for (i32 tab : {WINDOW_SHOP, WINDOW_REPERCHASE, WINDOW_WASH}) {
    WindowManager::showWindow(tab);
    pass(3000);
    // After 3000 ms the tab still waits for its answer; 4000 ms later it must have given up
    // waiting and opened with what it has.
    EXPECT_FALSE(WindowManager::getWindow(tab)->isOpen()) << tab;
    pass(4000);
    EXPECT_TRUE(WindowManager::getWindow(tab)->isOpen()) << tab;
  }
  tap(Text("btn_windowClose_") + std::to_string(GROUP_EQUIPMENT));
  pass(1000);
  EXPECT_FALSE(WindowManager::isOpen(GROUP_EQUIPMENT));  // no window covers the button any more
}

TEST_F(BagWindows, TheShopWarnsOfGoodOffersAndStopsAtItsCeiling) {
  open(WINDOW_SHOP);
  const ShopUtils& shop = ShopUtils::instance();
  EXPECT_FALSE(shop.needRefresh());
  // Together with the existing ones, there is one for each hero in the line-up.
  realm::giveItem(session(), ItemId::equipment(5, 6), 3);
  // The cooldown starts 2 above the ceiling, which blocks the button until enough of it has run
  // off; the 4000 ms below are ample for that.
  tell(ShopGCMessage::GC_UPDATE_CD, {.curCd = shop.maxCd() + 2});
  EXPECT_TRUE(shop.needRefresh());
  EXPECT_FALSE(isEnabled("btn_shopRefresh"));
  pass(4000);
  EXPECT_TRUE(isEnabled("btn_shopRefresh"));

  // The reference to the singleton outlives the logout, so this shows that its shop data is
  // dropped and not kept for the next player.
  NResponder::dispatch(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME);
  EXPECT_FALSE(shop.info);
}

TEST_F(BagWindows, APurchaseMovesTheChoiceOnlyFromWhatWasBought) {
  open(WINDOW_SHOP);
  auto* offers = dynamic_cast<GList*>(find("rdr_shopItem"));
  ASSERT_TRUE(offers);
  // Marks a copy as sold, since changing the shared offer directly would alter the model before
  // the message arrives.
  auto sell = [&](std::size_t at) {
    auto sold = make<ShopItem>(*items.shops.at(at));
    sold->state = ShopItemState::SOLD;
    tell(ShopGCMessage::GC_SHOPITEM_UPDATE, {.item = sold});
  };
  tap("rdr_shopItem_3");
  sell(0);
  EXPECT_EQ(offers->selectedIndex(), 3);
  sell(3);
  // Offer 0 is already sold and 3 has just been, so the first one still for sale is 1.
  EXPECT_EQ(offers->selectedIndex(), 1);
  tap("rdr_shopItem_0");
  sell(1);
  EXPECT_EQ(offers->selectedIndex(), 0);

  // He buys, looks into the bag and comes back before the answer is there.
  tap("rdr_shopItem_2");
  open(WINDOW_BAG);
  ignore(ShopCGMessage::CG_SHOP_UPDATE);
  WindowManager::showWindow(WINDOW_SHOP);
  // The shop is waiting for its full list, which never comes here. The news of a single sale must
  // not be taken for that list and open the window.
  sell(2);
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_SHOP));
}

TEST_F(BagWindows, AutoRefiningGivesTheStageBack) {
  ignore(ItemCGMessage::CG_AUTO_WASH);
  open(WINDOW_WASH);
  tap("Auto refine");
  pass(1000);
  // Probes by use: only if the choice of 50 is accepted does 20/50 appear. It then goes back to
  // 10, so that a later probe does not find the text of an earlier one.
  auto isStageFree = [&] {
    tap("50 times");
    const bool hasAnswered = find("20/50");
    tap("10 times");
    return hasAnswered;
  };
  tap("Start");
  EXPECT_FALSE(isStageFree());
  // The start was never answered, so the choices must come back once the wait has run out.
  pass(11'000);
  EXPECT_TRUE(isStageFree());

  tap("Start");
  tell(GC_AUTO_WASH_RESULT, {.num = 100});
  WindowManager::hideWindow(WINDOW_AUTO_WASH);
  pass(1000);
  // Closing the window must stop its clock as well; otherwise the reopened window would still be
  // locked by the earlier run.
  EXPECT_FALSE(TimerManager::getClock(ClockType::CLOCK_AUTOWASH_TIME));
  tap("Auto refine");
  pass(1000);
  EXPECT_TRUE(isStageFree());
}

TEST_F(BagWindows, GiftsWithoutAGoalCannotBeReset) {
  // Without a progressGoal the progress of 0 equals the goal of 0. That must not count as reached,
  // unlike the 30 of 30 below.
  tell(IntentionGCMessage::GC_WASH_GiVE_PANEL, {.firstThreshold = 10});
  pass(2000);
  ASSERT_TRUE(find("New round"));
  EXPECT_FALSE(isEnabled("New round"));
  EXPECT_FALSE(find("10×"));
  tell(IntentionGCMessage::GC_WASH_GiVE_PANEL,
       {.firstThreshold = 10, .thirdThreshold = 30, .progress = 30, .progressGoal = 30});
  EXPECT_TRUE(isEnabled("New round"));
  EXPECT_TRUE(find("10×"));
}

TEST_F(BagWindows, LocksRaiseThePriceAndANewMaximumPausesTheCarving) {
  Ref<CommonItem> disc = items.getTheFewestItem(ItemId::adornment(4));
  WindowManager::showWindow(CARVING_OF_ADORN, {disc, 0});
  pass(1000);
  tell(AdornGCMessage::GC_CAVE_COSTS, {.baseGoldCost = 7, .baseJadeCost = 11});
  tap("btn_adornLock_0");
  tap("btn_adornLock_2");
  // Two locks triple both base prices: 7 × 3 = 21 and 11 × 3 = 33. The remaining row then offers
  // no lock.
  EXPECT_TRUE(find("21") && find("33"));
  EXPECT_FALSE(find("btn_adornLock_1"));

  // Puts a clone in the place of the disc that the window was opened with. The following updates
  // reach the window only if it recognises the item by its identity and not by its address.
  tell(GC_BAG_UPDATE, {.bagId = BagKind::BAG, .capacity = 72, .items = {disc->clone()}});
  change(*disc, [](CommonItem& item) {
    item.extraInfo = R"({"AdornMaxPropNum":3,"AdornProperty":[[301,"1",1,0],[302,"9",6,1],[303,"1",1,0]]})";
  });
  EXPECT_FALSE(isEnabled("Use gold"));
  // The new maximum blocks carving for a moment. Once this pause is over the button works again,
  // until an update without properties leaves nothing to carve.
  pass(2200);
  EXPECT_TRUE(isEnabled("Use gold"));
  change(*disc, [](CommonItem& item) { item.extraInfo = R"({"AdornMaxPropNum":3})"; });
  EXPECT_FALSE(isEnabled("Use gold"));
}

TEST(AdornSkills, ShowOnlyOnceTheyAreOpenAndAwake) {
  const Text named = R"("AdornSkillName":"a","AdornShowDesc":"b")";
  // The first two rows differ only in the entry 99, which decides whether conversion is allowed.
  // Without a skill name it stays refused even with 99 open, and the number of lines is 1 at
  // rarity 5 and 2 at rarity 8.
  const struct {
    const char* open = nullptr;
    i16 rarity;
    Text extra;
    std::size_t lines;
    bool canConvert;
  } cases[] = {{"1,2,9", 5, named, 1, false},
               {"1,99", 5, named, 1, true},
               {"99", 8, named + R"(,"adornSkills":[{},{}])", 2, true},
               {"99", 5, R"("AdornMaxPropNum":4)", 1, false},
               {"99", 8, R"("AdornMaxPropNum":4)", 2, false}};
  for (const auto& each : cases) {
    PlayerModelLocator::instance().adornFunc = each.open;
    CommonItem item;
    item.rarity = each.rarity;
    // Each extra is a piece of JSON without braces and is completed here, so it must neither begin
    // nor end with a comma.
    item.extraInfo = R"({"AdornHasSkill":true,)" + each.extra + "}";
    const auto skills = UtilsAdorn::skillsOf(item);
    EXPECT_EQ(skills.lines.size(), each.lines) << item.extraInfo;
    EXPECT_EQ(skills.canConvert, each.canConvert) << item.extraInfo;
  }
}

}  // namespace
}  // namespace game
