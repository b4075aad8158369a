#pragma once
#include "realm/server/game_server.h"
#include "realm/server/item_catalogue.h"
#include "realm/server/words.h"

// Changes to the player's items and currencies. Each function also sends the messages that update the client.
//   if (!take(player, {{CapitalType::SILVER, 500}, itemBonus(ItemId::REFINING_STONE, 2)})) return;
//   give(player, rewards);
namespace realm {

// Rewards and costs are currencies, given by capital type, or items made by itemBonus(). Entries that the
// realm does not store, such as buffs, have no effect.
void give(Session& player, const List<BonusInfoData>& rewards);
bool canAfford(Session& player, const List<BonusInfoData>& costs);
// Takes all costs, or nothing; then the player sees a message with the reason.
bool take(Session& player, const List<BonusInfoData>& costs);
void showMessage(Session& player, const Text& message);  // for a moment, as it stands
// Shows a short message in the player's language: tell(player, "Jade +{0} | 玉石+{0}", jade).
template <class... More>
void tell(Session& player, std::string_view englishAndChinese, const More&... more) {
  showMessage(player, say(player, englishAndChinese, more...));
}
// Shows the reason and returns the value that means "not for sale now" in price functions.
template <class... More>
i32 refuse(Session& player, std::string_view englishAndChinese, const More&... more) {
  tell(player, englishAndChinese, more...);
  return -1;
}
void reward(Session& player, const List<BonusInfoData>& rewards);  // gives the rewards and shows them
void tellRewards(Session& player, const List<BonusInfoData>& rewards);
Text plainNameOf(Session& player, const BonusInfoData& reward);
Text nameOf(Session& player, const BonusInfoData& reward);  // includes the amount

i32 experienceFor(i32 level);  // experience that a player of this level needs for the next level

i64 currencyOf(Session& player, i32 capitalType);
void giveCurrency(Session& player, i32 capitalType, i32 amount);
bool takeCurrency(Session& player, i32 capitalType, i32 amount);

i32 itemCount(Session& player, i32 templateId);  // in the bag of the item's template
// Fills existing stacks first; the bag may exceed its capacity.
void giveItem(Session& player, i32 templateId, i32 count = 1);
bool takeItem(Session& player, i32 templateId, i32 count = 1);

// Single items. The wearer is used only for BagKind::WORN.
Items itemsIn(Session& player, i32 bag, Long wearer = {});
CommonItem* itemAt(Session& player, i32 bag, i32 index, Long wearer = {});  // null for an empty position
CommonItem& addItem(Session& player, Ref<CommonItem> item);  // adds it at a free position of its bagId
void tellItem(Session& player, CommonItem& item);            // call after changing the item's fields
void useUp(Session& player, CommonItem& stack, i32 count = 1);
void removeItem(Session& player, CommonItem& item);
// Moves an item to the first free position of a bag or onto a hero. An item that the hero already wears there
// is moved to the bag.
void moveItem(Session& player, CommonItem& item, i32 bag, Long wearer = {});
// Swaps the items that two heroes wear at the positions from first to last.
void swapWorn(Session& player, Long hero, Long otherHero, i32 firstPosition, i32 lastPosition);
// Returns the sum of each attribute over the items worn at these positions.
std::map<i32, i32> sumsOfWorn(Session& player, Long wearer, i32 firstPosition = 0, i32 lastPosition = 99);
// Updates the hero's values; moveItem() and tellItem() call it, too.
void countWorn(Session& player, Long wearer);

i32 bagCapacity(Session& player, i32 bag);
void tellBag(Session& player, i32 bag, Long wearer = {});

}  // namespace realm
