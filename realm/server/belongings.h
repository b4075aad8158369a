#pragma once
#include "realm/server/game_server.h"
#include "realm/server/item_catalogue.h"

// What a lord owns. Each change is one call, and the client hears of it by the real messages.
//   if (!take(player, {{CapitalType::SILVER, 500}, itemBonus(ItemId::REFINING_STONE, 2)})) return;
//   give(player, rewards);
namespace realm {

// Rewards and costs: currencies by their capital type, and what itemBonus() makes. Entries of which the realm
// keeps no account, such as buffs, change nothing.
void give(Session& player, const List<BonusInfoData>& rewards);
bool canAfford(Session& player, const List<BonusInfoData>& costs);
bool take(Session& player, const List<BonusInfoData>& costs);  // all, or nothing and the player is told why
void tell(Session& player, const Text& message);               // in a bubble
i32 refuse(Session& player, const Text& why);  // tells it; the price of what is not to be had now
void reward(Session& player, const List<BonusInfoData>& rewards);  // gives them, and tells what they are
void tellRewards(Session& player, const List<BonusInfoData>& rewards);
Text plainNameOf(Session& player, const BonusInfoData& reward);
Text nameOf(Session& player, const BonusInfoData& reward);  // with its amount

i32 experienceFor(i32 level);  // what a lord of this level needs to rise

i64 currencyOf(Session& player, i32 capitalType);
void giveCurrency(Session& player, i32 capitalType, i32 amount);
bool takeCurrency(Session& player, i32 capitalType, i32 amount);

i32 itemCount(Session& player, i32 templateId);                 // in the bag that its template names
void giveItem(Session& player, i32 templateId, i32 count = 1);  // stacks where it can; a full bag overflows
bool takeItem(Session& player, i32 templateId, i32 count = 1);

// Single items. A wearer matters only for BagKind::WORN.
Items itemsIn(Session& player, i32 bag, Long wearer = {});
CommonItem* itemAt(Session& player, i32 bag, i32 index, Long wearer = {});  // none for an empty place
CommonItem& addItem(Session& player, Ref<CommonItem> item);                 // to a free place of its bagId
void tellItem(Session& player, CommonItem& item);                           // after a change of its fields
void useUp(Session& player, CommonItem& stack, i32 count = 1);
void removeItem(Session& player, CommonItem& item);
// To the first free place of a bag, or onto a hero, who puts what is in the way into the bag.
void moveItem(Session& player, CommonItem& item, i32 bag, Long wearer = {});
// What two heroes wear at the positions from first to last changes hands.
void swapWorn(Session& player, Long hero, Long otherHero, i32 firstPosition, i32 lastPosition);
// By attribute, what is worn at these positions gives.
std::map<i32, i32> sumsOfWorn(Session& player, Long wearer, i32 firstPosition = 0, i32 lastPosition = 99);
void countWorn(Session& player, Long wearer);  // into his values, as moveItem() and tellItem() do

i32 bagCapacity(Session& player, i32 bag);
void tellBag(Session& player, i32 bag, Long wearer = {});

}  // namespace realm
