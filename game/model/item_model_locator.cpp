/*
 * Keeps the player's item lists in step with the server and answers queries about them. A change
 * to a bag gets its list from find(), edits it and then informs the views, through refresh() when
 * items come or go and through GC_ITEM_UPDATE when a record changes in place. Moves and swaps are
 * built from removeItem() and put(), so sorting, clocks and notifications follow the same path.
 * Items in the buy-back list also have a clock, which is tracked in runningClocks_ and has to stop
 * when they leave.
 */
#include "game/model/item_model_locator.h"

#include "framework/logger/log.h"
#include "game/base/timer_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/hero_data.h"

namespace game {
namespace {

struct Bag {
  i32 kind;
  Items ItemModelLocator::*items;
};
// BagKind::WORN is absent because its lists are stored by wearer in equipMap; find() handles it
// before it searches this table.
constexpr Bag BAGS[] = {{BagKind::BAG, &ItemModelLocator::bags},
                        {BagKind::REPERCHASE, &ItemModelLocator::reperchases},
                        {BagKind::GEMS, &ItemModelLocator::gems},
                        {BagKind::SUIT_PARTS, &ItemModelLocator::suits},
                        {BagKind::ADORN, &ItemModelLocator::adorn},
                        {BagKind::ELEMENTS, &ItemModelLocator::elements},
                        {BagKind::TREASURES, &ItemModelLocator::treasuresData}};

using Rank = std::pair<i64, i64>;
using Ranking = Rank (*)(const Ref<CommonItem>&);

// The most valuable sold items come first.
Rank buyBackRank(const Ref<CommonItem>& item) {
  // Ranks compare by group first and then by the second number, the lower one first. An item of
  // rarity 6 with three skills but no hideSkill falls through to the later groups.
  const std::size_t skills = item->specAttrs.size();
  if (item->rarity == 6 && skills == 4) return {1, 0};
  if (item->rarity == 6 && skills == 3 && item->extraInfo.json().has("hideSkill")) return {2, 0};
  // The negative sign puts the higher rarity first: {3, -6} comes before {3, -4}. In the last
  // group the smallest expire leads.
  if (item->position == ItemPosition::ADORN && item->rarity >= 4 && item->rarity <= 6)
    return {3, -item->rarity};
  return {4, item->expire};
}

// Null for bags that keep the order of arrival.
Ranking rankingOf(i32 kind) {
  switch (kind) {
    case BagKind::BAG:
      // Stacks of 5 and 20 of template 7 rank as {7, -5} and {7, -20}, so the stack of 20 comes
      // first.
      return [](const Ref<CommonItem>& item) { return Rank{item->templateId, -item->count}; };
    // The id is widened before it is negated, so the negation cannot overflow.
    case BagKind::GEMS: return [](const Ref<CommonItem>& item) { return Rank{-i64{item->templateId}, 0}; };
    case BagKind::REPERCHASE: return buyBackRank;
    default: return nullptr;
  }
}

// Moves one item to its place in an otherwise sorted list; equal items keep their order.
void settle(Items& items, Items::iterator item, Ranking ranking) {
  if (!ranking) return;
  const Rank rank = ranking(*item);
  // The part before the item is searched first. For ranks 1, 3, 5, 2 with the 2 to be placed, the
  // bound is the 3 and the rotation gives 1, 2, 3, 5. If nothing before it ranks higher, the item
  // can only stay or move right, so the rest of the list is searched: 9, 3, 5 becomes 3, 5, 9.
  if (auto to = std::ranges::upper_bound(items.begin(), item, rank, {}, ranking); to != item)
    std::rotate(to, item, item + 1);
  else
    std::rotate(item, item + 1, std::ranges::lower_bound(item + 1, items.end(), rank, {}, ranking));
}

template <class List>
auto atIndex(List& items, i32 index) {
  // The index is a field of the item and not its offset in the list, which changes with sorting.
  return std::ranges::find(items, index, [](const Ref<CommonItem>& item) -> i32 { return item->index; });
}

bool fits(const CommonItem& item, i32 slot) {
  using namespace ItemPosition;
  if (slot >= 0 && slot <= LAST_EQUIP) return item.position == slot || item.position == SUIT;
  // Outside the equipment slots only an exact position counts, and a slot that is none of these
  // three accepts nothing.
  return (slot == ADORN || slot == SUIT || slot == TREASURE) && item.position == slot;
}

Items bestFirst(const Items& bag, i32 slot) {
  Items fitting = itemsWith(bag, [=](const CommonItem& item) { return fits(item, slot); });
  // Higher templates come first, then more skills: (30, 2), (30, 1), (20, 4). Ties keep the order
  // of the bag.
  std::ranges::stable_sort(fitting, std::greater{}, [](const Ref<CommonItem>& item) {
    return std::pair(item->templateId, item->specAttrs.size());
  });
  return fitting;
}

// Updates items that already exist in place, because views refer to them.
void keepRecords(const Items& held, Items& items) {
  // The keys are views of the uuid texts in the held items, so the items must outlive their
  // entries; the Refs in the map see to that.
  std::map<std::string_view, Ref<CommonItem>> known;
  for (const auto& item : held)
    if (!item->uuid.empty()) known.emplace(item->uuid, item);
  for (auto& item : items) {
    const auto at = known.find(item->uuid);
    if (at == known.end() || at->second == item) continue;
    const Ref<CommonItem> record = at->second;
    // The entry goes before inject() can touch the text that its key views. It also means that a
    // record is used once, even if the new list repeats a uuid.
    known.erase(at);
    record->inject(*item);
    item = record;
  }
}

void append(Items& items, const Items& more) { items.insert(items.end(), more.begin(), more.end()); }

ClockKey clockOf(i32 index) { return {ClockType::CLOCK_REPERCHASE_BASE, index}; }

}  // namespace

ItemModelLocator::ItemModelLocator() {
  // clearSel() also numbers the slots of the god equipment, which upDateDatabyPos() needs to find
  // a slot.
  isPersistant = true;
  clearSel();
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, this, &ItemModelLocator::onLogout);
}

void ItemModelLocator::onLogout() {
  NResponder::dispatch(ApplicationCMD::CLEAR_HERO_ITEM);
  stopClocks();
}

Items* ItemModelLocator::find(i32 kind, Long wearId) {
  // An unknown wearer gets an empty list here. Queries that must not add one have to check
  // equipMap first, as getItems() does.
  if (kind == BagKind::WORN) return &equipMap[wearId];
  auto bag = std::ranges::find(BAGS, kind, &Bag::kind);
  if (bag != std::end(BAGS)) return &(this->*bag->items);
  Log::error(this, "getItems Function can not find the bag type: ", kind);
  return nullptr;
}

void ItemModelLocator::refresh(i32 kind, const Items& items) {
  kind == BagKind::WORN ? update(equipMap) : update(items);
}

void ItemModelLocator::startClock(const CommonItem& sold) {
  // A negative expire counts as 0. The index has to be noted as well, because stopClock() ignores
  // clocks that are not in runningClocks_.
  TimerManager::addClock(clockOf(sold.index), std::max(sold.expire, 0));
  runningClocks_.insert(sold.index);
}

void ItemModelLocator::stopClock(i32 index) {
  if (runningClocks_.erase(index)) TimerManager::removeClock(clockOf(index));
}

// stopClock() erases the entry it is given, so the loop takes the first one afresh each time
// instead of iterating over a set that shrinks.
void ItemModelLocator::stopClocks() {
  while (!runningClocks_.empty()) stopClock(*runningClocks_.begin());
}

void ItemModelLocator::setItems(i32 kind, Items items, Long wearId) {
  Items* held = find(kind, wearId);
  if (!held) return;
  // Sorting uses the new values. keepRecords() later puts known records at the same places with
  // the same values, so the order still holds.
  if (Ranking ranking = rankingOf(kind)) std::ranges::stable_sort(items, {}, ranking);
  if (kind == BagKind::REPERCHASE) {
    // The new list may lack indexes of the old one, whose clocks would otherwise run on.
    stopClocks();
    for (const auto& item : items) startClock(*item);
  }
  // This needs the old list, so it has to come before the assignment that replaces it.
  keepRecords(*held, items);
  *held = std::move(items);
  refresh(kind, *held);
}

void ItemModelLocator::updateItem(i32 kind, Ref<CommonItem> item, Long wearId) {
  Items* held = find(kind, wearId);
  if (!held) return;
  if (kind == BagKind::REPERCHASE) startClock(*item);
  if (auto at = atIndex(*held, item->index); at != held->end()) {
    Ref<CommonItem> known = *at;
    *at = item;  // moves the item to its new position before listeners are called
    settle(*held, at, rankingOf(kind));
    *atIndex(*held, item->index) = known;
    known->inject(*item);
    return NResponder::dispatch(ApplicationCMD::GC_ITEM_UPDATE, known.get());
  }
  held->push_back(item);
  // The list before the new item is already sorted, which is what settle() requires.
  settle(*held, held->end() - 1, rankingOf(kind));
  refresh(kind, *held);
  NResponder::dispatch(ApplicationCMD::GC_ITEM_ADD, item.get());
}

void ItemModelLocator::removeItem(i32 kind, i32 index, Long wearId) {
  Items* held = find(kind, wearId);
  if (!held) return;
  if (kind == BagKind::REPERCHASE) stopClock(index);
  auto at = atIndex(*held, index);
  if (at == held->end()) return;
  // This reference keeps the item alive after the erase, since listeners receive a plain pointer.
  Ref<CommonItem> item = *at;
  held->erase(at);
  refresh(kind, *held);
  // The removal of a treasure is announced by refresh() alone.
  if (getItemType(*item) != ItemKind::TYPE_TREASURE)
    NResponder::dispatch(ApplicationCMD::GC_ITEM_UPDATE, item.get());
}

void ItemModelLocator::put(Ref<CommonItem> item, i32 kind, i32 index, Long wearId) {
  // The fields are set before updateItem(), which searches the target list by the item's index.
  // Both numbers must fit into 16 bits. Outside BagKind::WORN the wearer is cleared.
  item->bagId = static_cast<i16>(kind);
  item->index = static_cast<i16>(index);
  item->wearerId = kind == BagKind::WORN ? wearId : Long();
  updateItem(kind, std::move(item), wearId);
}

void ItemModelLocator::moveItem(i32 fromKind, i32 fromIndex, i32 toKind, i32 toIndex, Long wearId) {
  Ref<CommonItem> item = getItem(fromKind, fromIndex, wearId);
  if (!item) return Log::error(this, "moveItem Function can not find the source of CommonItem!");
  // The target is checked before the removal, so that an unknown kind does not cost the player's
  // list an item.
  if (!find(toKind, wearId)) return;
  removeItem(fromKind, fromIndex, wearId);
  put(item, toKind, toIndex, wearId);
}

void ItemModelLocator::swapItem(Long fromWearer, i32 fromKind, i32 fromIndex, Long toWearer, i32 toKind,
                                i32 toIndex) {
  if (!find(fromKind, fromWearer) || !find(toKind, toWearer)) return;
  Ref<CommonItem> going = getItem(fromKind, fromIndex, fromWearer);
  Ref<CommonItem> coming = getItem(toKind, toIndex, toWearer);
  // This covers both the same item on each side and two empty places, where both pointers are
  // null.
  if (going == coming) return;
  // Both items leave before either is put back. Otherwise updateItem() would find the item that
  // still occupies the target index and inject the other one's values into it. If one place is
  // empty, the swap is a plain move.
  if (going) removeItem(fromKind, fromIndex, fromWearer);
  if (coming) removeItem(toKind, toIndex, toWearer);
  if (going) put(going, toKind, toIndex, toWearer);
  if (coming) put(coming, fromKind, fromIndex, fromWearer);
}

void ItemModelLocator::resetCapacity(i32 kind, i32 capacity) {
  if (kind == BagKind::BAG) set(bagSize, capacity);
  if (kind == BagKind::REPERCHASE) set(reperchaseSize, capacity);
}

void ItemModelLocator::setOffers(List<Ref<ShopItem>> offers) {
  std::ranges::stable_sort(offers, {}, [](const Ref<ShopItem>& offer) { return offer->position; });
  set(shops, std::move(offers), true);
}

void ItemModelLocator::updateOffer(Ref<ShopItem> offer) {
  auto at = std::ranges::find(shops, offer->shopId, [](const Ref<ShopItem>& each) { return each->shopId; });
  if (at == shops.end()) {
    shops.push_back(offer);
    update(shops);
    return NResponder::dispatch(ApplicationCMD::GC_ITEM_ADD, offer.get());
  }
  Ref<ShopItem> known = *at;
  // This must be worked out before the state is overwritten. Only the change to SOLD raises
  // GC_SHOP_BUY_ITEM, so a repeated message about a sold offer does not.
  const bool turnsSold = known->state != ShopItemState::SOLD && offer->state == ShopItemState::SOLD;
  known->state = offer->state;
  known->inject(*offer);
  NResponder::dispatch(ApplicationCMD::GC_ITEM_UPDATE, known.get());
  if (turnsSold) NResponder::dispatch(ApplicationCMD::GC_SHOP_BUY_ITEM);
}

const Items& ItemModelLocator::getItems(i32 kind, Long wearId) const {
  static const Items none;
  // find() would add an empty list for an unknown wearer, and a query must not change equipMap.
  if (kind == BagKind::WORN && !equipMap.contains(wearId)) return none;
  const Items* held = const_cast<ItemModelLocator*>(this)->find(kind, wearId);
  return held ? *held : none;
}

CommonItem* ItemModelLocator::getItem(i32 kind, i32 index, Long wearId) const {
  const Items& held = getItems(kind, wearId);
  auto at = atIndex(held, index);
  return at == held.end() ? nullptr : at->get();
}

Items ItemModelLocator::getItemsByIndexGroup(const List<i32>& indexes, i32 kind, Long wearId) const {
  return itemsWith(getItems(kind, wearId),
                   [&](const CommonItem& item) { return std::ranges::count(indexes, item.index) > 0; });
}

CommonItem* ItemModelLocator::getCommonItemByUuidFromHero(std::string_view uuid) const {
  for (const auto& [wearer, worn] : equipMap)
    for (const auto& item : worn)
      if (item->uuid == uuid) return item.get();
  return nullptr;
}

i32 ItemModelLocator::getSpaceBagIndex() const {
  std::vector<bool> used(bags.size() + 1);  // the first unused position is at most bags.size()
  for (const auto& item : bags)
    if (item->index >= 0 && item->index < std::ssize(used)) used[item->index] = true;
  // Items at 0, 1 and 3 give position 2. Items at 0, 1 and 2 give 3, or -1 if bagSize is 3.
  const auto free = static_cast<i32>(std::find(used.begin(), used.end(), false) - used.begin());
  return free < bagSize ? free : -1;
}

Items ItemModelLocator::getItemsByTemplateIdAndBagId(i32 templateId, i32 kind) const {
  auto isIt = [=](const CommonItem& item) { return item.templateId == templateId; };
  // Kinds that are not handled below give an empty list.
  Items found;
  if (kind == BagKind::WORN) {
    for (const auto& [wearer, worn] : equipMap) append(found, itemsWith(worn, isIt));
  } else if (kind == BagKind::BAG || kind == BagKind::GEMS || kind == BagKind::SUIT_PARTS) {
    found = itemsWith(getItems(kind), isIt);
  }
  return found;
}

i32 ItemModelLocator::getItemNumberByTemplateIdAndBagId(i32 templateId, i32 kind) const {
  i32 count = 0;
  // The adornments are taken whole, because the function above does not cover their kind; this is
  // why the template is tested again in the loop.
  for (const auto& item : kind == BagKind::ADORN ? adorn : getItemsByTemplateIdAndBagId(templateId, kind))
    if (item->templateId == templateId) count += item->count;
  return count;
}

i32 ItemModelLocator::getHeroEquipNumber(i32 templateId) const {
  return getItemNumberByTemplateIdAndBagId(templateId, BagKind::WORN) +
         getItemNumberByTemplateIdAndBagId(templateId);
}

CommonItem* ItemModelLocator::getTheFewestItem(i32 templateId) const {
  Items stacks = getItemsByTemplateIdAndBagId(templateId);
  // The first match is the largest stack because the bag is sorted by template and then by falling
  // count.
  return stacks.empty() ? nullptr : stacks.front().get();
}

Items ItemModelLocator::getCommonItemsByItemType(i32 itemType, std::optional<i32> itemType2) const {
  // An empty optional equals no number, so leaving out itemType2 adds no matches.
  return itemsWith(
      bags, [=](const CommonItem& item) { return item.itemType == itemType || item.itemType == itemType2; });
}

Items ItemModelLocator::getElementItemByType(i32 itemType) const {
  return itemsWith(elements, [=](const CommonItem& stone) { return stone.itemType == itemType; });
}

Items ItemModelLocator::getFilterGemArr() const {
  // Gems without any extra information are left out too.
  return itemsWith(
      gems, [](const CommonItem& gem) { return !gem.extraInfo.empty() && !gem.extraInfo["isWeared"]; });
}

CommonItem* ItemModelLocator::getSuitHiddenItemByPosition(const CommonItem* suitItem, i32 position) const {
  if (!suitItem) return nullptr;
  // These are indexes into the list of suit parts, where the components of a composed suit are
  // kept.
  const auto indexes = fromValue<List<i32>>(suitItem->extraInfo["componentsIndex"]);
  for (const auto& part : getItemsByIndexGroup(indexes, BagKind::SUIT_PARTS))
    if (part->position == position) return part.get();
  return nullptr;
}

Items ItemModelLocator::getEquipByPosition(Long heroUuid, i32 slot) const {
  Items worn =
      itemsWith(getItems(BagKind::WORN, heroUuid), [=](const CommonItem& item) { return fits(item, slot); });
  // Templates 5, 7, 5 of items A, B, C are reversed to C, B, A and then sorted to B, C, A.
  std::ranges::reverse(worn);  // of equal items, the later one comes first
  std::ranges::stable_sort(worn, std::greater{},
                           [](const Ref<CommonItem>& item) { return item->templateId; });
  return worn;
}

Items ItemModelLocator::getEquipByPositionWithBags(Long heroUuid, i32 slot) const {
  Items fitting = getEquipByPosition(heroUuid, slot);
  append(fitting, bestFirst(bags, slot));
  return fitting;
}

Items ItemModelLocator::getByPositionBags(i32 slot, bool isTestLock) const {
  return itemsWith(bags, [=](const CommonItem& item) {
    return fits(item, slot) && item.specAttrs.size() == 4 && !(isTestLock && item.extraInfo["equipLock"]);
  });
}

Items ItemModelLocator::getAllHeroEquipByPosition(i32 position) const {
  Items found;
  // The result follows the order of herosAll. The position must match exactly, so a suit is not
  // found under an equipment slot.
  for (const auto& hero : player().herosAll)
    append(found, itemsWith(getItems(BagKind::WORN, hero->heroUUID),
                            [=](const CommonItem& item) { return item.position == position; }));
  return found;
}

}  // namespace game
