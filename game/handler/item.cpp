/*
 * Applies bag, item and lock messages to the item model, and wash counters to the player model.
 * The bag messages share one template and the swaps between two wearers another, so their types
 * must offer the same field names. A slot is addressed by bag and index, with a wearer where the
 * message names one.
 */
#include "game/net/message/item.h"

#include "engine/codec/json.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"

namespace game {
namespace {

template <class Bag>
void fillBag(const Bag& bag) {
  items().setItems(bag.bagId, bag.items, bag.wearerId);
  items().resetCapacity(bag.bagId, bag.capacity);
}

template <class Swap>
void swapBetweenWearers(const Swap& swap) {
  items().swapItem(swap.fromWearId, swap.fromBag, swap.fromIndex, swap.toWearId, swap.toBag, swap.toIndex);
}

void countWashes(const Of<ItemGCMessage::GC_WASH_UPDATE>& counters) {
  player().timeFreeNum = counters.timeFreeNum;
  player().washItemnum = counters.extraInfo["goldWashItemNum"].toInt();
  player().finalItemnum = counters.extraInfo["superWashItemCount"].toInt();
}

void showLock(const Of<ItemGCMessage::GC_EQUIP_LOCK_STATUS>& told) {
  CommonItem* item = items().getItem(told.bagId, told.index);
  // A message about an empty slot is dropped, without a dispatch.
  if (!item) return;
  // The key depends on the item type, so code that reads the lock must make the same choice.
  const char* key = item->itemType == ItemType::LOCKABLE ? "isLock" : "equipLock";
  // The flag is set on a clone and the text is then replaced as a whole, which keeps the other
  // entries. A status of 2 is stored as true, just like 1.
  item->extraInfo = writeJson(item->extraInfo.json().clone().set(key, told.status != 0));
  NResponder::dispatch(ApplicationCMD::GC_ITEM_UPDATE, item);
}

}  // namespace

RECEIVE(ItemGCMessage)
    .on(ItemGCMessage::GC_BAG_UPDATE, fillBag)
    .on(GC_BAG_UPDATE_EXT, fillBag)
    .on(GC_BAG_UPDATE_V2, fillBag)
    .on(GC_ITEM_UPDATE,
        [](const auto& told) { items().updateItem(told.item->bagId, told.item, told.item->wearerId); })
    .on(GC_EQUIP_LOCK_STATUS, showLock)
    .on(GC_WASH_UPDATE, countWashes)
    .on(GC_RESET_CAPACITY, [](const auto& bag) { items().resetCapacity(bag.bagId, bag.capacity); })
    .on(GC_REMOVE_ITEM, [](const auto& gone) { items().removeItem(gone.bagId, gone.index, gone.wearerId); })
    .on(GC_SWAP_ITEM,
        [](const auto& swap) {
          // This message names one wearer, who is passed for both sides of the swap.
          items().swapItem(swap.wearerId, swap.fromBag, swap.fromIndex, swap.wearerId, swap.toBag,
                           swap.toIndex);
        })
    .on(GC_SWAP_ITEM_EXT, swapBetweenWearers)
    .on(GC_MOVE_ITEMS,
        [](const auto& told) {
          // Runs in the order received, because a later move may use a slot that an earlier one
          // has changed.
          for (const MoveItemData& move : told.moves)
            items().moveItem(move.fromBag, move.fromIndex, move.toBag, move.toIndex, move.fromWearId);
        })
    .on(GC_MOVE_ITEMS_EXT, [](const auto& told) {
      // Unlike GC_MOVE_ITEMS, each entry is carried out as a swap, with a wearer for either side.
      for (const MoveItemExtData& move : told.moves) swapBetweenWearers(move);
    });

}  // namespace game
