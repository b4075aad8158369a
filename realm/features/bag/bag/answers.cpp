// Items in the bag: use, open, lock, sell and buy back.
#include "engine/core/random.h"
#include "game/model/capital_type.h"
#include "game/net/message/item.h"
#include "realm/features/social/passwordProtect/lock.h"
#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/heroes.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace ItemCGMessage;
using namespace ItemGCMessage;
using namespace ItemId;
using namespace RoleProperties;

constexpr i32 MORE_PLACES = 6, LARGEST_BAG = 3000, BUY_BACK_SECONDS = 3600, MOST_AT_ONCE = 20;
constexpr i32 CRIMSON = 5;  // a rarity

void enlargeBag(Session& player) {
  // The last step may be smaller than six: from 2998 places the bag grows to 3000 and then stays
  // there.
  const i32 capacity = std::min(player.number(ROLEBASE_BAG_SIZE) + MORE_PLACES, LARGEST_BAG);
  player.set(ROLEBASE_BAG_SIZE, capacity);
  player.send(GC_RESET_CAPACITY, {.bagId = BagKind::BAG, .capacity = static_cast<i16>(capacity)});
}

void tellGain(Session& player, const List<BonusInfoData>& rewards) {
  const std::map<i32, const char*> NAMES = {{CapitalType::SILVER, "Silver | 银币"},
                                            {CapitalType::WOOD, "Wood | 木材"},
                                            {CapitalType::STEEL, "Steel | 镔铁"},
                                            {CapitalType::FOOD, "Food | 粮食"},
                                            {CapitalType::JADE, "Jade | 玉石"}};
  // Currencies are named from the table above. Any other bonus has to bring its name in extraInfo.
  tell(player, framework::StringUtil::join(rewards, say(player, ",  | 、"), [&](const BonusInfoData& reward) {
         const Text name = NAMES.contains(reward.bonusType) ? say(player, NAMES.at(reward.bonusType))
                                                            : reward.extraInfo["name"].toText();
         return name + " +" + std::to_string(reward.bonusValue);
       }));
}

void giveAndTell(Session& player, const List<BonusInfoData>& rewards) {
  give(player, rewards);
  tellGain(player, rewards);
}

// Each kind of item has its own branch. An experience book without a hero matches none of them and
// is left untouched.
void use(Session& player, i16 bagId, i16 index, Long heroUUID, i32 times) {
  CommonItem* item = itemAt(player, bagId, index);
  if (!item || times < 1) return;
  // Caps the request at the stack: 10 asked of a stack of 6 become 6. This has to come before any
  // effect, since all effects are multiplied by times.
  times = std::min<i32>(times, item->count);
  Hero* hero = findHero(player.role(), heroUUID);
  if (item->itemType == PlainItemType::EXP_BOOK && hero) {
    if (!canLearn(player, *hero)) return;
    // Lowers the number to what this hero can use, so that experience, books used up and the
    // reported deed all count the same lessons.
    times = usefulLessons(player, *hero, expOf(item->templateId), times);
    giveHeroExp(player, *hero, expOf(item->templateId) * times);
    useUp(player, *item, times);
    return reportDeed(player, Deed::TrainHero, times);
  } else if (item->itemType == ItemType::CAPACITY) {
    for (i32 i = 0; i < times; ++i) enlargeBag(player);
  } else if (item->itemType == ItemType::USABLE) {
    giveAndTell(player, {{CapitalType::SILVER, 10'000 * times}});
  } else {
    return;
  }
  // Only the capacity and usable branches get here: books have been used up above, and unknown
  // kinds have returned without being consumed.
  useUp(player, *item, times);
}

void lock(Session& player, i16 bagId, i16 index, i8 operation) {
  CommonItem* item = itemAt(player, bagId, index);
  if (!item) return;
  const bool isLocked = operation == LockOperation::LOCK_ITEM;
  // The flag has one of two names, depending on the item's type, which is why sell tests both. Any
  // operation other than LOCK_ITEM unlocks.
  setExtra(*item, item->itemType == ItemType::LOCKABLE ? "isLock" : "equipLock", isLocked);
  player.send(ItemGCMessage::GC_EQUIP_LOCK_STATUS, {.bagId = bagId, .index = index, .status = isLocked});
}

void openChest(Session& player, i16 bagId, i16 index) {
  CommonItem* chest = itemAt(player, bagId, index);
  if (!chest || chest->position != 0) return;
  useUp(player, *chest);
  List<BonusInfoData> content{{CapitalType::SILVER, 5000}};
  // Half of the chests, by chance, hold three refining stones besides the silver.
  if (randomBelow(2) == 0) content.push_back(itemBonus(REFINING_STONE, 3));
  giveAndTell(player, content);
}

// Lists what a chest offers. Boxes are numbered from 1 in the order offered, and takeChoice relies
// on this: it reads choices[boxId - 1], and for a MASTER_CHEST it takes boxId as the equipment
// position. A new order here must keep both in step.
List<OptionalBoxInfoData> choicesOf(const CommonItem* chest) {
  List<OptionalBoxInfoData> choices;
  auto offer = [&](List<BonusInfoData> bonuses) {
    choices.push_back(
        {.boxId = static_cast<i16>(choices.size() + 1), .canReceive = 1, .bonuses = std::move(bonuses)});
  };
  // A missing chest gives an empty list, so the requests that only show the boxes need no test of
  // their own.
  if (!chest) return choices;
  if (chest->itemType == ItemType::BATCH_CHEST) {
    for (i32 supply : {CapitalType::SILVER, CapitalType::WOOD, CapitalType::FOOD, CapitalType::STEEL})
      offer({{static_cast<i16>(supply), 10'000}});
    offer({itemBonus(REFINING_STONE, 5), {CapitalType::JADE, 20}});
  } else {
    for (i32 position = 1; position <= ItemPosition::LAST_EQUIP; ++position)
      offer({itemBonus(equipment(position, chest->templateId == MASTER_CHEST ? 6 : 5))});
  }
  return choices;
}

void takeChoice(Session& player, i16 bagId, i16 index, i16 boxId, i32 count) {
  // The Ref keeps the chest readable after useUp, which may take the last one out of the bag.
  Ref<CommonItem> chest = itemAt(player, bagId, index);
  const auto choices = choicesOf(chest.get());
  // With no chest there are no choices, so any boxId fails one of the first two tests and
  // chest->count is not reached.
  if (boxId < 1 || boxId > std::ssize(choices) || count < 1 || count > chest->count) return;
  useUp(player, *chest, count);
  if (chest->templateId == MASTER_CHEST) {
    auto piece = newItem(player, equipment(boxId, 6));
    // The piece gets the same skill four times. It is built by hand because a plain bonus would
    // carry only the template.
    piece->specAttrs.assign(4, equipmentSkill(player, boxId, 5));
    addItem(player, piece);
    return tellGain(player, {itemBonus(piece->templateId)});
  }
  List<BonusInfoData> content = choices[boxId - 1].bonuses;
  // Opening 3 chests with a choice of 10,000 silver gives 30,000 at once.
  for (BonusInfoData& bonus : content) bonus.bonusValue *= count;
  giveAndTell(player, content);
}

// When the item can no longer be bought back, in seconds of the player's clock.
i64 deadlineOf(Session& player, const CommonItem& sold) {
  // Deadlines are kept by the item's uuid, in seconds, while timeOf counts milliseconds; hence the
  // divisions by 1000.
  Value& deadlines = player.role().features["buyBack"];
  if (!deadlines.has(sold.uuid))  // a new role starts with some sold items, which have no deadline yet
    deadlines.set(sold.uuid, timeOf(player) / 1000 + BUY_BACK_SECONDS / 2);
  return deadlines[sold.uuid].toInt64();
}

// Drops the deadline together with the item, so that the table does not keep entries for things
// that are gone.
void forgetSale(Session& player, CommonItem& sold) {
  player.role().features["buyBack"].erase(sold.uuid);
  removeItem(player, sold);
}

void forgetOldSales(Session& player) {
  for (const auto& sold : itemsIn(player, BagKind::REPERCHASE))
    if (deadlineOf(player, *sold) <= timeOf(player) / 1000) forgetSale(player, *sold);
}

void showSold(Session& player) {
  // Has to come first: what remains then has a deadline in the future, and the seconds computed
  // below are at least 1. A deadline of 5000 at second 4400 shows as 600.
  forgetOldSales(player);
  for (const auto& sold : itemsIn(player, BagKind::REPERCHASE))
    sold->expire = static_cast<i32>(deadlineOf(player, *sold) - timeOf(player) / 1000);
  tellBag(player, BagKind::REPERCHASE);
}

// Sells one item of a stack.
void sell(Session& player, i16 bagId, i16 index) {
  CommonItem* item = itemAt(player, bagId, index);
  // Only the bag can be sold from, so worn equipment has to be taken off first. Either of the two
  // lock flags prevents a sale.
  if (!item || bagId != BagKind::BAG || !item->canSell || item->extraInfo["equipLock"] ||
      item->extraInfo["isLock"])
    return;
  // Equipment of high rarity is also guarded by the player's lock. When it asks, nothing has been
  // changed yet.
  if (item->position != 0 && item->rarity >= CRIMSON && asksForLock(player)) return;
  const Items before = itemsIn(player, BagKind::REPERCHASE);
  // When the buy-back bag is full, its first item is given up for good to make room.
  if (std::ssize(before) >= bagCapacity(player, BagKind::REPERCHASE)) forgetSale(player, *before.front());
  // A single item is cloned with all its attributes, so that it can be bought back as it was. From
  // a stack, one new item of the same template is made, and the rest remain.
  auto sold = item->count > 1 ? newItem(player, item->templateId) : item->clone();
  useUp(player, *item);
  giveCurrency(player, sold->currency, sold->price);
  sold->bagId = BagKind::REPERCHASE;
  sold->expire = BUY_BACK_SECONDS;
  // The deadline is stored under the uuid of the item that addItem returns, since that is the one
  // deadlineOf will look up.
  player.role().features["buyBack"].set(addItem(player, sold).uuid, timeOf(player) / 1000 + BUY_BACK_SECONDS);
}

void buyBack(Session& player, i16, i16 index) {
  Ref<CommonItem> sold = itemAt(player, BagKind::REPERCHASE, index);
  if (!sold || !takeCurrency(player, sold->currency, sold->price)) return;
  // Runs while the item still belongs to the buy-back bag, before its bagId changes. The Ref keeps
  // it alive after the removal.
  forgetSale(player, *sold);
  // Plain items are given anew by template. Equipment goes back as the same object, which
  // preserves its refinements.
  if (sold->position == 0) return giveItem(player, sold->templateId);
  sold->bagId = BagKind::BAG;
  sold->expire = 0;
  addItem(player, sold);
}

}  // namespace

// Most requests go straight to a function above. The single forms of using an item and of taking a
// choice are the batch forms with a count of 1, and watch clears old sales as the player's
// requests are answered.
ANSWERS {
  server.on(CG_REQ_BAGINFO, [](Session& player, i16 bagId, Long wearer) {
    bagId == BagKind::REPERCHASE ? showSold(player) : tellBag(player, bagId, wearer);
  });
  watch(server, forgetOldSales);
  server.on(CG_SELL_ITEM, sell);
  server.on(CG_BUY_BACK_ITEM, buyBack);
  server.on(CG_USE_ITEM,
            [](Session& player, i16 bagId, i16 index, Long hero) { use(player, bagId, index, hero, 1); });
  server.on(CG_USE_ITEM_TIMES, use);
  server.on(CG_USE_CAPACITY_PROP, [](Session& player, i16 bagId, i16 index) {
    // This only asks the question. The places are added by the purchase of BAG_RESET_CAPACITY
    // below, or by use().
    player.send(GC_EXTAND_CAPATITY_RETURN_INFO,
                {.bagId = bagId,
                 .index = index,
                 .info = say(player, "Add {0} slots to your bag? | 为背包增加{0}格？", MORE_PLACES)});
  });
  server.sells(ConsumeType::BAG_RESET_CAPACITY, 20, enlargeBag);
  for (const auto& request : {CG_EQUIP_LOCK_OPERATE, CG_ADORN_LOCK_OPERATE, CG_CIMELIA_LOCK_OPERATE})
    server.on(request, lock);

  server.on(CG_OPEN_TERASURE_BOX, openChest);
  server.on(CG_OPEN_OPTIONAL_BOX, [](Session& player, i16 bagId, i16 index) {
    player.send(GC_OPEN_OPTIONAL_BOX_DETAIL, {.boxes = choicesOf(itemAt(player, bagId, index))});
  });
  server.on(CG_OPEN_OPTIONAL_BOX_BATCH, [](Session& player, i16 bagId, i16 index) {
    player.send(GC_OPEN_OPTIONAL_BOX_DETAIL_BATCH,
                {.maxCount = MOST_AT_ONCE, .boxes = choicesOf(itemAt(player, bagId, index))});
  });
  server.on(CG_GET_OPTIONAL_BOX, [](Session& player, i16 bagId, i16 index, i16 boxId) {
    takeChoice(player, bagId, index, boxId, 1);
  });
  server.on(CG_GET_OPTIONAL_BOX_BATCH, takeChoice);
  server.helps[24] = {"A locked item cannot be sold. | 锁定的物品无法出售。",
                      "Nor is it used up when a set is crafted. | 合成套装时也不会被消耗。"};
}

}  // namespace realm
