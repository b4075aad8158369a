// Element stones: fusing stones, and inserting them into suits or removing them.
#include "game/net/message/elements.h"
#include "realm/server/belongings.h"
#include "realm/server/item_catalogue.h"
#include "realm/server/realm.h"

namespace realm {
namespace {
using namespace ElementsCGMessage;

// Merges stones and moves them between the player's items and the slots of a suit. Four requests,
// for suits in the bag or worn, go through setStone, where NO_STONE means removal. It keeps three
// things in step: the player's stones, the slot data and the suit's attributes, which count
// adjusts.
constexpr i32 NO_STONE = 0;

// Adds a stone's attributes to a suit, or subtracts them when sign is -1.
void count(CommonItem& suit, i32 stoneId, i32 sign) {
  for (const AttrDescBaseData& gain : itemTemplate(stoneId).baseAttrs) {
    auto sum = std::ranges::find(suit.baseAttrs, gain.key, &AttrDescBaseData::key);
    // A missing attribute starts at "0", so the sum below works for it too. One that comes back to
    // zero is erased: a stone with 5 turns "12" into "17", and its removal gives "12" again.
    if (sum == suit.baseAttrs.end()) sum = suit.baseAttrs.insert(sum, {gain.key, "0"});
    sum->mainValue =
        std::to_string(std::atoi(sum->mainValue.c_str()) + sign * std::atoi(gain.mainValue.c_str()));
    if (sum->mainValue == "0") suit.baseAttrs.erase(sum);
  }
}

void setStone(Session& player, i32 bag, i32 suitId, i32 stoneId, i32 slot) {
  const Items& items = player.role().items;
  const auto suit = std::ranges::find_if(
      items, [&](const auto& item) { return item->bagId == bag && item->templateId == suitId; });
  if (suit == items.end()) return;
  // Holds the item itself, as takeItem and giveItem may change the list that the iterator points
  // into.
  const Ref<CommonItem> held = *suit;
  Value::ListItems slots = held->extraInfo["suitSlots"].items();
  // Slots count from 1. The stone is taken last, so a wrong slot does not cost one.
  if (slot < 1 || slot > std::ssize(slots) || (stoneId != NO_STONE && !takeItem(player, stoneId))) return;
  Value& place = slots[slot - 1];
  // The old stone goes back to the player and its attributes are subtracted before the new ones
  // are added.
  if (const i32 before = place["stone"].toInt()) {
    giveItem(player, before);
    count(*held, before, -1);
  } else if (stoneId == NO_STONE) {
    return tell(player, "No stone is set here. | 此孔未镶嵌灵石");
  }
  if (stoneId != NO_STONE) count(*held, stoneId, 1);
  place = stoneId == NO_STONE ? Value::table()
                              : Value::table({{"stone", stoneId}, {"icon", itemTemplate(stoneId).icon}});
  // slots was edited apart from the item, so it must be written back before tellItem sends the
  // suit.
  setExtra(*held, "suitSlots", Value::list(slots));
  tellItem(player, *held);
  tell(player, stoneId == NO_STONE ? "The stone has been taken out. | 已卸下灵石"
                                   : "The stone has been set. | 镶嵌成功");
}

}  // namespace

ANSWERS {
  server.helps[75] = {"Three stones merge into one of the next level. | 三颗灵石可合成一颗更高级的灵石。",
                      "Tap a slot of a set in the bag to place a stone. | 在背包中点击套装的孔位即可镶嵌。"};
  server.on(CG_FIVE_ELEMENT_COMPOUND, [](Session& player, i32 stoneId) {
    constexpr i32 HIGHEST_LEVEL = 3;
    // The count is tested first, so the template is looked up just for a stone the player has.
    if (itemCount(player, stoneId) == 0 || itemTemplate(stoneId).level == HIGHEST_LEVEL)
      return tell(player, "There is no finer stone. | 已是最高等级");
    // Relies on the next level having the next id. With fewer than three stones nothing is given.
    if (take(player, {itemBonus(stoneId, 3)})) giveItem(player, stoneId + 1);
  });
  server.on(CG_FIVE_ELEMENT_INLAY, [](Session& player, i32 suit, i32 stone, i32 slot) {
    setStone(player, BagKind::BAG, suit, stone, slot);
  });
  server.on(CG_FIVE_ELEMENT_TEARDOWN, [](Session& player, i32 suit, i32 slot) {
    setStone(player, BagKind::BAG, suit, NO_STONE, slot);
  });
  server.on(CG_FIVE_ELEMENT_INLAY_TO_HERO, [](Session& player, Long, i32 suit, i32 stone, i32 slot) {
    // The Long is ignored; the suit is found by its template id among the worn items.
    setStone(player, BagKind::WORN, suit, stone, slot);
  });
  server.on(CG_FIVE_ELEMENT_TEARDOWN_FROM_HERO, [](Session& player, Long, i32 suit, i32 slot) {
    setStone(player, BagKind::WORN, suit, NO_STONE, slot);
  });
}

}  // namespace realm
