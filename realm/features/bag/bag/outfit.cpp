// The items of a new role, and the equipment of its heroes.
#include "game/net/message/item.h"
#include "realm/features/bag/taozhuang/suits.h"
#include "realm/features/heroes/card/cards.h"
#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/hero_events.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"

namespace realm {
namespace {
using namespace ItemId;
using namespace RoleProperties;

// Writes items straight into the role without telling the client, and numbers the places of each
// bag itself. One Outfit has to serve the whole furnishing, since a second would start again at
// place 0 and put two items in one place.
class Outfit {
 public:
  explicit Outfit(Session& player) : player_(player) {}

  CommonItem& add(i32 templateId, i32 count = 1, i16 bag = 0) {
    auto item = newItem(player_, templateId, count);
    // Bag 0 means the bag that the template names. This has to be settled before the next line,
    // which counts places by bag.
    if (bag) item->bagId = bag;
    item->index = places_[item->bagId]++;
    // The reference is to the item that the role now holds, so callers can go on changing it.
    return *player_.role().items.emplace_back(item);
  }
  void wear(i32 templateId, const Hero& hero) {
    CommonItem& item = add(templateId, 1, BagKind::WORN);
    // A worn item lies at the place of its position, counted from 0, instead of the running number
    // that add gave it: position 1 is at index 0.
    item.index = static_cast<i16>(item.position - 1);
    item.wearerId = hero.uuid;
  }
  CommonItem& addRefined(i32 position, i32 skills, i32 level) {
    CommonItem& piece = add(equipment(position, 6));
    // All the skill slots hold the same skill, repeated as often as skills says.
    piece.specAttrs.assign(static_cast<std::size_t>(skills), equipmentSkill(player_, position, level));
    return piece;
  }

 private:
  Session& player_;
  std::map<i16, i16> places_;
};

void fillTheBag(const Session& player, Outfit& outfit) {
  for (i32 position = 1; position <= ItemPosition::LAST_EQUIP; ++position) {
    // Rarity rises with the position: the first piece has rarity 1, the second rarity 2, and so
    // on.
    outfit.add(equipment(position, position));
    outfit.addRefined(position, 4, 5);
  }
  outfit.add(equipment(1, 6));
  outfit.addRefined(2, 3, 5);
  for (i32 rarity = 1; rarity <= 4; ++rarity) outfit.add(baseAdornment(rarity));
  outfit.add(adornment(4));
  outfit.add(EXP_BOOK, 120);
  outfit.add(GREAT_EXP_BOOK, 6);
  outfit.add(treasure(1));
  setExtra(outfit.add(treasure(3)), "CimeliaState", true);
  for (i32 id :
       {suitDrawing(1), suitDrawing(2), BAG_EXTENSION, HERO_TOKEN, HERO_CARD, WORKSHOP_PLAN, MASTER_CHEST})
    outfit.add(id);
  for (i32 id : {CARVING_KNIFE, SILVER_POUCH, PETITION, WEAPON_FRAGMENT, CHEST, CHOICE_CHEST})
    outfit.add(id, 3);
  outfit.add(SUPPLY_CHEST, 7);
  outfit.add(REFINING_STONE, 60);
  outfit.add(MASTER_REFINING_STONE, 12);

  // The parts lie in a bag of their own and are collected here, because describeSuit needs them to
  // describe the finished suit.
  Items parts;
  for (i32 position = 1; position <= ItemPosition::LAST_EQUIP; ++position) {
    CommonItem& part = outfit.add(equipment(position, 6), 1, BagKind::SUIT_PARTS);
    part.specAttrs.assign(4, equipmentSkill(player, position, 5));
    parts.push_back(&part);
  }
  describeSuit(outfit.add(suit(3)), parts);
}

void fillTheOtherBags(Outfit& outfit) {
  // The higher the level, the fewer gems: 12 of level 1, 10 of level 2, down to 2 of level 6.
  for (i32 level = 1; level <= 6; ++level) outfit.add(gem(level), 14 - 2 * level);
  outfit.add(REFINED_GEM);
  // Eight stones of level 1 and four of level 2 for each of the five elements.
  for (i32 element = 0; element < 5; ++element)
    for (i32 level = 1; level <= 2; ++level) outfit.add(elementStone(element, level), 8 / level);
  for (i32 rarity : {1, 1, 2, 2, 3, 4, 4}) outfit.add(baseAdornment(rarity), 1, BagKind::ADORN);
  outfit.add(treasure(2), 1, BagKind::TREASURES);
  // This sale has no deadline yet. It gets half of the usual time when the buy-back code first
  // looks at it.
  outfit.add(equipment(3, 2), 1, BagKind::REPERCHASE);
}

// A new player's first hero wears plain equipment, and one other hero can have the better pieces in the bag.
// Better ones remain to be bought, found and won: with the best, one hero would win all battles alone.
void furnishNewcomer(Outfit& outfit, const Role& role) {
  constexpr i32 PLAIN = 1, FINE = 2;
  for (i32 position = 1; position <= ItemPosition::LAST_EQUIP; ++position) {
    // front() requires that the role already has a hero when it is furnished.
    outfit.wear(equipment(position, PLAIN), role.heroes.front());
    outfit.add(equipment(position, FINE));
  }
  outfit.add(EXP_BOOK, 20);
  outfit.add(SUPPLY_CHEST, 3);
  outfit.add(CHEST);
  outfit.add(REFINING_STONE, 20);
}

// Equips the first three heroes, each with a lower rarity than the one before.
void dress(Outfit& outfit, const Role& role) {
  i32 rarity = 6;
  for (const auto& hero : role.heroes) {
    // The rarity also limits the positions: the first hero wears six pieces of rarity 6, the
    // second five of rarity 5, the third four of rarity 4. Then the rarity falls to 3 and the loop
    // ends.
    for (i32 position = 1; position <= rarity; ++position) outfit.wear(equipment(position, rarity), hero);
    if (rarity == 6) {
      outfit.wear(adornment(5), hero);
      outfit.wear(treasure(2), hero);
    }
    if (--rarity < 4) break;
  }
}

void furnish(Session& player) {
  Outfit outfit(player);
  if (isNewcomer(player)) {
    furnishNewcomer(outfit, player.role());
  } else {
    fillTheBag(player, outfit);
    fillTheOtherBags(outfit);
    dress(outfit, player.role());
  }
  // Counts what each hero wears, so it has to follow the dressing above.
  for (const Hero& hero : player.role().heroes) countWorn(player, hero.uuid);
  // Also marks the role as furnished, since tellBelongings looks for a bag size of 0.
  player.set(ROLEBASE_BAG_SIZE, 72);
  player.set(ROLEBASE_ADORN_FUNC, "1,2,3,4,5,6,99");
  // Only currencies that stand at zero are filled up, so amounts given elsewhere are kept.
  for (i32 currency :
       {6, 9, 11, 13, 15, 16, 17, 26, 28, 30, 35, 36, 38, 41, 42, 45, 46, 47, 49, 50, 51, 52, 107, 108})
    if (currencyOf(player, currency) == 0) giveCurrency(player, currency, 2000);
}

void tellBelongings(Session& player) {
  using namespace BagKind;
  // A bag size of 0 means a role that has not been furnished. This happens before the bags are
  // sent, so the client sees the new items at once, and not again at later entries.
  if (player.number(ROLEBASE_BAG_SIZE) == 0) furnish(player);
  for (i16 bag : {BAG, GEMS, SUIT_PARTS, ADORN, ELEMENTS, TREASURES}) tellBag(player, bag);
  // Worn items are sent hero by hero, because the bag WORN is shared by all and divided by wearer.
  for (const auto& hero : player.role().heroes) tellBag(player, WORN, hero.uuid);
}

void onMove(Session& player, i16 fromBag, i16 fromIndex, i16 toBag, i16, Long heroUUID) {
  CommonItem* item = itemAt(player, fromBag, fromIndex, heroUUID);
  // Items without a position cannot be worn, so they are not moved.
  if (!item || item->position == 0) return;
  // Only moves between the bag and a hero have an effect, and only putting something on counts as
  // a deed. The target index from the client is ignored.
  if (fromBag == BagKind::BAG && toBag == BagKind::WORN && heroUUID) {
    moveItem(player, *item, toBag, heroUUID);
    reportDeed(player, Deed::WearEquipment);
  }
  if (fromBag == BagKind::WORN && toBag == BagKind::BAG) moveItem(player, *item, toBag);
}

// The mask is a sum of bits, one for each group to swap: 7 = 1 + 2 + 4 swaps equipment, adornments
// and cards, and 512 swaps treasures.
void onSwap(Session& player, Long hero, Long otherHero, i32 mask) {
  using namespace ItemPosition;
  constexpr i32 EQUIPMENT_BIT = 1, ADORNMENTS_BIT = 2, CARDS_BIT = 4, TREASURES_BIT = 512;
  if (mask & EQUIPMENT_BIT) {
    swapWorn(player, hero, otherHero, 1, LAST_EQUIP);
    // A suit goes along with the equipment, though its position lies outside the range above.
    swapWorn(player, hero, otherHero, SUIT, SUIT);
  }
  if (mask & ADORNMENTS_BIT) swapWorn(player, hero, otherHero, ADORN, ADORN);
  if (mask & CARDS_BIT) swapCards(player, hero, otherHero);
  if (mask & TREASURES_BIT) swapWorn(player, hero, otherHero, TREASURE, TREASURE);
  const Hero *one = findHero(player.role(), hero), *other = findHero(player.role(), otherHero);
  // Listeners get the heroes' heroID instead of the uuid from the request, so both heroes have to
  // be found first.
  if (one && other) outfitsSwapped()(player, {one->heroID, other->heroID, mask});
}

}  // namespace

// The belongings are sent whenever a player enters, which is also when a new role gets its first
// items.
ANSWERS {
  server.entered.add(&server, [](Session& player) { tellBelongings(player); });
  server.on(ItemCGMessage::CG_MOVE_ITEM, onMove);
  server.on(ItemCGMessage::CG_QUICK_BATCH_SWAP_ITEMS_NEW, onSwap);
}

}  // namespace realm
