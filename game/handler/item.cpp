#include "game/net/message/item.h"

#include "game/model/item_model_locator.h"

namespace game {
namespace {

ItemModelLocator& items() { return ItemModelLocator::instance(); }

void fillBag(Long wearerId, i16 bagId, i16 capacity, const Items& content) {
  items().setItems(bagId, content, wearerId);
  items().resetCapacity(bagId, capacity);
}

}  // namespace

RECEIVE(ItemGCMessage)
    .on(ItemGCMessage::GC_BAG_UPDATE, fillBag)
    .on(GC_BAG_UPDATE_EXT, fillBag)
    .on(GC_BAG_UPDATE_V2, [](Long wearerId, i16 bagId, i16 capacity, i32, i32,
                             const Items& content) { fillBag(wearerId, bagId, capacity, content); })
    .on(GC_ITEM_UPDATE,
        [](const Ref<CommonItem>& item) { items().updateItem(item->bagId, item, item->wearerId); })
    .on(GC_RESET_CAPACITY, [](i16 bagId, i16 capacity) { items().resetCapacity(bagId, capacity); })
    .on(GC_REMOVE_ITEM,
        [](Long wearerId, i16 bagId, i16 index) { items().removeItem(bagId, index, wearerId); })
    .on(GC_SWAP_ITEM,
        [](Long wearerId, i16 fromBag, i16 fromIndex, i16 toBag, i16 toIndex) {
          items().swapItem(wearerId, fromBag, fromIndex, wearerId, toBag, toIndex);
        })
    .on(GC_SWAP_ITEM_EXT,
        [](Long fromWearId, i16 fromBag, i16 fromIndex, Long toWearId, i16 toBag, i16 toIndex) {
          items().swapItem(fromWearId, fromBag, fromIndex, toWearId, toBag, toIndex);
        })
    .on(GC_MOVE_ITEMS,
        [](const List<MoveItemData>& moves) {
          for (const MoveItemData& move : moves)
            items().moveItem(move.fromBag, move.fromIndex, move.toBag, move.toIndex, move.fromWearId);
        })
    .on(GC_MOVE_ITEMS_EXT, [](const List<MoveItemExtData>& moves) {
      for (const MoveItemExtData& move : moves)
        items().swapItem(move.fromWearId, move.fromBag, move.fromIndex, move.toWearId, move.toBag,
                         move.toIndex);
    });

}  // namespace game
