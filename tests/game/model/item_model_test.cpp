/*
 * Runs the bag, shop and gem models without a server or a window and compares their contents,
 * order and announcements after each change. Tests describe items as Sample rows, item() turns
 * these into CommonItem objects, and fill() hands them to the model as the server's full list
 * would arrive. Announcements are collected as words in heard, so one string shows both their
 * number and their order. The item model is made anew for each test, while heroes, clocks and
 * command listeners are reached through shared managers.
 */
#include <gtest/gtest.h>

#include "game/base/timer_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/gem_data_model_locator.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/hero_data.h"

namespace game {
namespace {
using namespace BagKind;

constexpr Long HERO{0, 7};

// Many rows below are written by position, so the order of these fields is part of their meaning:
// {10, 8, 1, 5, 1, 1, {1}} is index 10, template 8, count 1, rarity 5, place 1, item type 1 and
// one skill of level 1.
struct Sample {
  i16 index = 0;
  i32 templateId = 0;
  i16 count = 1, rarity = 1, position = 0, itemType = 1;
  List<i16> skills;
  i32 expire = 0;
  const char* extra = "";
};

Ref<CommonItem> item(const Sample& sample) {
  auto made = make<CommonItem>();
  made->index = sample.index;
  made->uuid = "u" + std::to_string(sample.index);
  made->templateId = sample.templateId;
  made->count = sample.count;
  made->rarity = sample.rarity;
  made->position = sample.position;
  made->itemType = sample.itemType;
  // Each skill level becomes one attribute entry, so the length of the list is the number of
  // skills.
  for (i16 level : sample.skills) made->specAttrs.push_back({.level = level});
  made->expire = sample.expire;
  made->extraInfo = sample.extra;
  return made;
}

// Keeps the order of the list, so a comparison with its result checks the sorting as well as the
// contents.
List<i32> indexes(const Items& items) {
  List<i32> all;
  for (const auto& each : items) all.push_back(each->index);
  return all;
}

struct ItemModelTest : testing::Test {
  Ref<ItemModelLocator> model = make<ItemModelLocator>();
  Ref<Object> listener = make<Object>();
  Text heard;

  void SetUp() override {
    model->bind(model->bags, listener.get(), [this] { heard += "bag "; });
    NResponder::add(ApplicationCMD::GC_ITEM_ADD, listener.get(), [this] { heard += "add "; });
    NResponder::add(ApplicationCMD::GC_ITEM_UPDATE, listener.get(), [this] { heard += "update "; });
    NResponder::add(ApplicationCMD::GC_SHOP_BUY_ITEM, listener.get(), [this] { heard += "sold "; });
  }
  // The heroes live in the shared locator and not in the model of this test, so they have to be
  // taken out by hand.
  void TearDown() override { PlayerModelLocator::instance().setHeros({}); }
  void fill(i32 kind, std::initializer_list<Sample> samples) {
    Items items;
    for (const Sample& sample : samples) items.push_back(item(sample));
    model->setItems(kind, items, HERO);
    // Drops what the filling itself announced, so that a test hears only its own changes.
    heard.clear();
  }
};

TEST_F(ItemModelTest, KeepsTheBagInOrderAndTellsEachChangeOnce) {
  fill(BAG,
       {{0, 20, 5}, {1, 10, 1}, {3, 10, 9}, {.index = 4, .templateId = 30, .itemType = ItemType::TREASURE}});
  // Items 3 and 1 share template 10 and the larger count, 9, goes first; template 20 follows, and
  // the treasure with template 30 is last.
  EXPECT_EQ(indexes(model->bags), (List<i32>{3, 1, 0, 4}));
  CommonItem* held = model->getItem(BAG, 1);
  // The count of 50 exceeds the 9 of item 3, so item 1 moves to the front. It must remain the same
  // object, because others may hold a pointer to it.
  model->updateItem(BAG, item({1, 10, 50}));
  EXPECT_EQ(model->bags.front().get(), held);
  EXPECT_EQ(held->count, 50);
  model->updateItem(BAG, item({1, 10, 2}));
  model->updateItem(BAG, item({5, 15}));
  model->removeItem(BAG, 0);
  model->removeItem(BAG, 4);
  model->removeItem(BAG, 9);
  model->updateItem(8, item({}));
  EXPECT_EQ(heard, "update update bag add bag update bag ");
  // With a count of 2, item 1 is behind item 3 again, and the new template 15 follows template 10.
  EXPECT_EQ(indexes(model->bags), (List<i32>{3, 1, 5}));

  // Without capacity there is no free index, hence -1. With five places, indexes 1, 3 and 5 are
  // taken and 0 is the first free one.
  for (auto [capacity, free] : {std::pair{0, -1}, {5, 0}}) {
    model->resetCapacity(BAG, capacity);
    EXPECT_EQ(model->getSpaceBagIndex(), free);
    EXPECT_EQ(model->baghasEmpty(), free >= 0);
  }
}

TEST_F(ItemModelTest, WhatIsWornKnowsItsWearer) {
  fill(BAG, {{.index = 3, .templateId = 11, .position = 1}, {.index = 4, .templateId = 12, .position = 1}});
  model->moveItem(BAG, 3, WORN, 0, HERO);
  EXPECT_EQ(model->getItem(WORN, 0, HERO)->wearerId, HERO);
  // The places trade their contents: template 12 is now worn, and template 11 lies in the bag
  // without a wearer.
  model->swapItem(HERO, BAG, 4, HERO, WORN, 0);
  EXPECT_EQ(model->getItem(WORN, 0, HERO)->templateId, 12);
  EXPECT_EQ(model->getItem(BAG, 4)->templateId, 11);
  EXPECT_FALSE(model->getItem(BAG, 4)->wearerId);
  model->moveItem(BAG, 4, 8, 0, HERO);  // the bag does not exist; the item must not be lost
  // One piece lies in the bag and one is worn, so the sum is 2 only if both places are counted and
  // the failed move kept its item.
  EXPECT_EQ(model->getHeroEquipNumber(11) + model->getHeroEquipNumber(12), 2);

  // No method of the model is called here; the command alone has to empty it.
  NResponder::dispatch(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME);
  EXPECT_TRUE(model->bags.empty() && model->equipMap.empty());
}

TEST_F(ItemModelTest, WhatWasSoldIsOrderedByWorthAndCountsDown) {
  // The indexes run against the expected order, so the sorting has to do all the work: rarity 6
  // precedes 4 and 1, four skills precede three and none, and of the two items of rarity 1 the one
  // with 30 left precedes the one with 90.
  fill(REPERCHASE, {{.index = 0, .expire = 90},
                    {.index = 1, .expire = 30},
                    {.index = 2, .rarity = 4, .position = 7},
                    {.index = 3, .rarity = 6, .position = 7},
                    {.index = 4, .rarity = 6, .skills = {1, 1, 1}, .extra = R"({"hideSkill":0})"},
                    {.index = 5, .rarity = 6, .position = 7, .skills = {1, 1, 1, 1}}});
  EXPECT_EQ(indexes(model->reperchases), (List<i32>{5, 4, 3, 2, 1, 0}));
  const ClockKey clock{ClockType::CLOCK_REPERCHASE_BASE, 1};
  // A new expiry of 600 exceeds 90, which sends item 1 to the end, and its clock has to be set to
  // 600 seconds, given in milliseconds.
  model->updateItem(REPERCHASE, item({.index = 1, .expire = 600}));
  EXPECT_EQ(model->reperchases.back()->index, 1);
  EXPECT_EQ(TimerManager::getClock(clock)->totalTime(), 600'000);
  // An emptied list must take its clocks along.
  fill(REPERCHASE, {});
  EXPECT_FALSE(TimerManager::getClock(clock));
}

TEST_F(ItemModelTest, AnOfferThatTurnsSoldIsToldOnce) {
  auto offer = [](i8 state) {
    auto made = make<ShopItem>();
    made->shopId = 9;
    made->state = state;
    return made;
  };
  model->setOffers({offer(0)});
  heard.clear();
  // Each update is told, but "sold" is heard only at the step from 0 to 1 and not when 1 arrives
  // again.
  for (i8 state : {0, 1, 1}) model->updateOffer(offer(state));
  EXPECT_EQ(heard, "update update sold update ");
}

TEST_F(ItemModelTest, TheBestEquipmentBeatsWhatIsWorn) {
  auto hero = make<UserHeroData>();
  hero->heroUUID = HERO;
  hero->adornState = true;
  PlayerModelLocator::instance().setHeros({hero});
  fill(WORN,
       {{0, 5, 1, 4, 1, 1, {2, 2}}, {1, 5, 1, 4, 2, 11, {2}}, {2, 5, 1, 4, 3, 12, {2}}, {6, 5, 1, 4, 7, 16}});
  fill(BAG, {{10, 8, 1, 5, 1, 1, {1}},   // rarer
             {11, 3, 1, 4, 2, 11, {2}},  // the same
             {12, 4, 1, 4, 3, 12, {3}},  // a higher skill
             {13, 6, 1, 1, 4, 13},       // the place is empty
             {14, 7, 1, 4, 7, 59},       // a higher kind of adornment
             {15, 9, 1, 3, 1, 1, {5, 5, 5}}});
  // Item 10 wins by rarity 5 over 4 although its skill is weaker, while 15 loses by rarity 3 in
  // spite of three strong skills. Item 11 only equals what is worn, so it is left out.
  EXPECT_EQ(indexes(model->getOptimalEquip(HERO)), (List<i32>{10, 12, 13, 14}));
  EXPECT_EQ(indexes(model->getEquipByPositionWithBags(HERO, 1)), (List<i32>{0, 15, 10}));
  // While something is worn in the suit's place, only the adornment is still proposed.
  model->updateItem(WORN, item({.index = 7, .position = ItemPosition::SUIT}), HERO);
  EXPECT_EQ(indexes(model->getOptimalEquip(HERO)), (List<i32>{14}));
  EXPECT_TRUE(model->getOptimalEquip(Long(0, 8)).empty());
}

TEST_F(ItemModelTest, GodEquipmentIsChosenFromUnlockedPiecesWithFourSkills) {
  const List<i16> four{1, 1, 1, 1};
  fill(BAG, {{.index = 0, .templateId = 1, .position = 1, .skills = four, .extra = R"({"equipLock":true})"},
             {.index = 1, .templateId = 3, .position = 1, .skills = four},
             {.index = 2, .templateId = 2, .position = 1, .skills = four},
             {.index = 3, .templateId = 1, .position = 2, .skills = {1, 1, 1}}});
  // Piece 0 is locked and piece 3 has only three skills. Of the two that remain for place 1,
  // template 2 is chosen over template 3.
  EXPECT_EQ(indexes(model->getGodEquipItemList()), List<i32>{2});
  // Joining both slots accepts the piece in either one but requires the other to be empty.
  EXPECT_EQ(model->selectArr()[0].uid + model->selectArr()[1].uid, "u2");
}

TEST_F(ItemModelTest, TheSkillsOfATreasureNeedLevels) {
  // In each row the first number is the level needed and the last one the skill. The outer braces
  // are missing, so that a case can append further keys; the loop adds them.
  const Text rows = R"("CimeliaSkillInfo":[[5,0,0,0,0,1,11],[20,0,0,0,0,1,12]])";
  const struct {
    i16 level;
    Text extra;
    List<i32> active;
  } cases[] = {{4, rows, {}},
               {10, rows, {11}},
               {20, rows, {11, 12}},
               {20, rows + R"(,"CimeliaFloorLevel":2)", {}},
               {20, rows + R"(,"CimeliaState":true)", {}},
               {20, "", {}}};
  for (const auto& each : cases) {
    CommonItem treasure;
    treasure.level = each.level;
    treasure.extraInfo = "{" + each.extra + "}";
    EXPECT_EQ(model->getBaoWuActiveSkill(treasure), each.active) << each.extra;
    EXPECT_EQ(model->getBaoWuActiveSkillNum(treasure), std::ssize(each.active));
  }
}

TEST(GemModel, AGemThatIsTakenBackReturnsToItsPlace) {
  auto gems = make<GemDataModelLocator>();
  gems->gemsShow = {item({0, 3, 2}), item({1, 2, 1}), item({2, 1, 1})};
  // A copy is needed, because taking away the only gem of this kind removes its entry from the
  // list.
  const Ref<CommonItem> fed = gems->gemsShow[1]->clone();
  gems->minisCommonItem(*fed);
  EXPECT_EQ(indexes(gems->gemsShow), (List<i32>{0, 2}));
  gems->plusCommonItem(*fed);
  // The gem has to return between its neighbours and not at the end.
  EXPECT_EQ(indexes(gems->gemsShow), (List<i32>{0, 1, 2}));
  EXPECT_EQ(gems->gemsShow[1]->count, 1);
}

}  // namespace
}  // namespace game
