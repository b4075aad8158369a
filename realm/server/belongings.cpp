/*
 * Keeps the currencies and the items of a player and tells the client about changes. Rewards come
 * in through give(), which sends each entry to giveItem() or giveCurrency(); costs go out through
 * take(), which first checks the whole list with canAfford(). The items of all bags lie in one
 * list of the role, where bag, index and wearer say where an item is. When worn items are moved or
 * updated, countWorn() adds up their attributes again and passes the result to the hero.
 */
#include "realm/server/belongings.h"

#include <set>

#include "game/component/goods.h"
#include "game/model/capital_type.h"
#include "game/net/message/character.h"
#include "game/net/message/common.h"
#include "game/net/message/item.h"
#include "realm/server/heroes.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace RoleProperties;
using namespace ItemGCMessage;

// The largest stack fits into the i16 to which the counts are cast.
constexpr i32 LARGEST_STACK = 9999, BUY_BACK_PLACES = 36, OTHER_PLACES = 200;
constexpr std::size_t ITEMS_IN_A_FRAME = 100;

// The role property that holds each currency.
const std::map<i32, i32> PURSES = {{1, ROLEBASE_GOLDOFGIFT},
                                   {2, ROLEBASE_GOLDOFGIFT},
                                   {3, ROLEBASE_SILVER},
                                   {4, ROLEBASE_WOOD},
                                   {5, ROLEBASE_STEEL},
                                   {6, ROLEBASE_SPECIALTOKEN},
                                   {7, ROLEBASE_FOOD},
                                   {8, ROLEBASE_COUPON},
                                   {9, ROLEBASE_HERO_SPIRIT},
                                   {11, ROLEBASE_PURIFY_STEEL},
                                   {13, ROLEBASE_JADE},
                                   {15, ROLEBASE_COMMERCE_MOUNT},
                                   {16, ROLEBASE_STAR_LUCK},
                                   {17, ROLEBASE_WAKEN_TOKEN},
                                   {25, ROLEBASE_HEROVISIT_WINE},
                                   {26, ROLEBASE_ORDNANCE},
                                   {28, ROLEBASE_SHOU_HUN},
                                   {30, ROLEBASE_ARMY_TOKEN},
                                   {35, ROLEBASE_JIANG_HUN},
                                   {36, ROLEBASE_GOLD_COUPON},
                                   {38, ROLEBASE_METEOROLITE},
                                   {41, ROLEBASE_LINGYU},
                                   {42, ROLEBASE_COUNTRY_SILVER},
                                   {45, ROLEBASE_DIAMONDS},
                                   {46, ROLEBASE_CIMELIA_STRONG_FOSSIL},
                                   {47, ROLEBASE_SOUL_TOKEN},
                                   {49, ROLEBASE_FIGHT_SOUL_TOKEN},
                                   {50, ROLEBASE_BATTLE_FRONT_FLAG},
                                   {51, ROLEBASE_FIVE_ZHU_QIAN},
                                   {52, ROLEBASE_ZHUO_SHENG_WEN_SHU},
                                   {107, ROLEBASE_WEAPONSOUL},
                                   {108, ROLEBASE_SUWEAPONCHARM}};

// Honour fragments and dispatch coins. They are no role properties; only their shops send the amount.
constexpr i32 UNTOLD[] = {33, 48};
bool isUntold(i32 capitalType) { return std::ranges::count(UNTOLD, capitalType) > 0; }
// Kept among the role's features under the keys "purse33" and "purse48". The reference lets
// giveCurrency() write to the purse directly.
Value& untoldPurse(Session& player, i32 capitalType) {
  return player.role().features["purse" + std::to_string(capitalType)];
}

// Both types mean the same gold, which lies in two role properties, as a gift and as a charge.
// currencyOf() adds the two, and take() pays through player.pay().
bool isGold(i32 capitalType) { return capitalType == 1 || capitalType == 2; }
// Returns 0 for anything that is not an item. The callers take 0 to mean a currency, so no item
// may have the template 0.
i32 templateOf(const BonusInfoData& entry) {
  return entry.bonusType == Goods::ITEM ? entry.extraInfo["templateId"].toInt() : 0;
}
// The wearer matters for worn items alone; in the other bags it is ignored.
bool isIn(const CommonItem& item, i32 bag, Long wearer) {
  return item.bagId == bag && (bag != BagKind::WORN || item.wearerId == wearer);
}

// Returns the lowest index that is not in use: with 0, 1 and 3 taken, it is 2.
i16 freeIndex(Session& player, i32 bag) {
  std::set<i16> used;
  for (const auto& item : itemsIn(player, bag)) used.insert(item->index);
  i16 index = 0;
  while (used.contains(index)) ++index;
  return index;
}

// Excludes locked items and gems that are set into a weapon.
Items stacksOf(Session& player, i32 templateId) {
  // Searches just the bag that the template belongs to. itemCount() and take() both use this list,
  // so what canAfford() counts is what can really be taken. giveItem() uses it too, and so does
  // not add to a locked stack.
  Items stacks = itemsIn(player, itemTemplate(templateId).bag);
  std::erase_if(stacks, [=](const auto& item) {
    return item->templateId != templateId ||
           std::ranges::any_of(std::array{"equipLock", "isLock", "isWeared"},
                               [&](const char* key) { return item->extraInfo[key].toBool(); });
  });
  return stacks;
}

// Swaps the item with the item at the target position, if there is one.
void changePlaces(Session& player, CommonItem& item, i16 bag, i16 index, Long wearer) {
  // Remembered now, because the item's wearer is overwritten before the two counts at the end.
  const Long wornBy = item.wearerId;
  // Sent before anything moves, as the packet names the old place of the item.
  player.send(GC_SWAP_ITEM_EXT, {.fromWearId = item.wearerId,
                                 .fromBag = item.bagId,
                                 .fromIndex = item.index,
                                 .toWearId = wearer,
                                 .toBag = bag,
                                 .toIndex = index});
  // The other item must be looked up and moved first. It takes the place that the item still holds
  // at this point; afterwards that place would be lost.
  if (CommonItem* other = itemAt(player, bag, index, wearer))
    std::tie(other->bagId, other->index, other->wearerId) = std::tie(item.bagId, item.index, item.wearerId);
  std::tie(item.bagId, item.index, item.wearerId) = std::tie(bag, index, wearer);
  // Both sides are counted, since the swap can change what either hero wears. For an id that
  // belongs to no hero, countWorn() returns at once.
  countWorn(player, wornBy);
  countWorn(player, wearer);
}

// A suit and the single pieces up to LAST_EQUIP exclude each other, whichever is put on second.
// SUIT must lie above LAST_EQUIP: moveItem() also compares the new item with itself and would
// otherwise take a suit off again at once.
bool getsInTheWay(const CommonItem& worn, const CommonItem& item) {
  using namespace ItemPosition;
  return (worn.position == SUIT && item.position <= LAST_EQUIP) ||
         (item.position == SUIT && worn.position <= LAST_EQUIP);
}

// Can pass several levels at once. A player of level 1 with 50 points who gets 150 has 200: level
// 1 takes 74 and leaves 126, level 2 takes 116 and leaves 10. That is below the 186 of level 3, so
// he ends at level 3 with 10 points. The client gets one message, with the final level.
void giveExperience(Session& player, i32 amount) {
  const i32 before = player.number(ROLEBASE_LEVEL);
  i32 level = before;
  // Added in 64 bits, so a large reward cannot overflow.
  i64 left = i64{player.number(ROLEBASE_CURRENT_EXP)} + amount;
  while (left >= experienceFor(level)) left -= experienceFor(level++);
  player.set(ROLEBASE_CURRENT_EXP, static_cast<i32>(left));
  if (level == before) return;
  // The level is kept in the role's info and as a property. Both have to change together.
  player.role().info.level = static_cast<i16>(level);
  player.set(ROLEBASE_EXP_MAX, experienceFor(level));
  player.set(ROLEBASE_LEVEL, level);
  player.send(CharacterGCMessage::GC_LEVEL_UP, {.level = static_cast<i16>(level)});
}

// Gold has two types but one name, so tellRewards() adds both up in one entry.
constexpr std::pair<i32, const char*> CURRENCIES[] = {
    {CapitalType::GOLD, "Gold | 金币"},
    {CapitalType::ALL_GOLD, "Gold | 金币"},
    {CapitalType::SILVER, "Silver | 银币"},
    {CapitalType::FOOD, "Food | 粮食"},
    {CapitalType::WOOD, "Wood | 木材"},
    {CapitalType::STEEL, "Steel | 镔铁"},
    {CapitalType::PURIFIED_STEEL, "Refined steel | 精铁"},
    {CapitalType::SPECIAL_TOKEN, "Recruiting tokens | 募兵令"},
    {CapitalType::COUPON, "Coupons | 礼券"},
    {CapitalType::SPIRIT, "Hero spirit | 将魂"},
    {CapitalType::JADE, "Jade | 玉石"},
    {CapitalType::COMMERCE, "Commerce | 商贸"},
    {CapitalType::STAR_LUCK, "Star luck | 星运"},
    {CapitalType::WAKEN_TOKEN, "Awakening tokens | 觉醒令"},
    {CapitalType::EXP, "Experience | 经验"},
    {CapitalType::WINE, "Wine | 美酒"},
    {CapitalType::ORDNANCE, "Ordnance | 军械"},
    {CapitalType::HORSE_SPIRIT, "Horse spirits | 马魂"},
    {CapitalType::MILITARY_ORDER, "Military orders | 军令"},
    {CapitalType::HONOR_POINT, "Honour | 荣誉"},
    {CapitalType::HONOR_FRAGMENT, "Honour fragments | 荣誉碎片"},
    {CapitalType::GENERAL_SOUL, "Hero souls | 武将之魂"},
    {CapitalType::GOLD_COUPON, "Vouchers | 金券"},
    {CapitalType::OFFICIAL_SILVER, "Official silver | 官银"},
    {CapitalType::DIAMOND, "Diamonds | 钻石"},
    {CapitalType::SOUL_CRYSTAL, "Soul crystals | 魂晶"},
    {CapitalType::DISPATCH_COIN, "Dispatch coins | 派遣币"},
    {CapitalType::FIGHT_SOUL_TOKEN, "Soul tokens | 战魂令"},
    {CapitalType::INNER_ENERGY, "Inner energy | 真气"},
    {CapitalType::FIVE_ZHU_COIN, "Five-zhu coins | 五铢钱"},
    {CapitalType::ASCENSION_WRIT, "Ascension writs | 晋升文书"},
    {CapitalType::WEAPON_SOUL, "Blade spirits | 兵魄"},
    {CapitalType::WEAPON_CHARM, "Weapon charms | 神兵符"}};

}  // namespace

void showMessage(Session& player, const Text& message) {
  player.send(CommonGCMessage::GC_SYSTEM_MESSAGE, {.message = message});
}

// Gives without a message about the rewards; reward() adds one. Entries that are not items are
// taken for currencies, and giveCurrency() passes over types it does not know.
void give(Session& player, const List<BonusInfoData>& rewards) {
  for (const BonusInfoData& reward : rewards) {
    if (i32 id = templateOf(reward))
      giveItem(player, id, reward.bonusValue);
    else
      giveCurrency(player, reward.bonusType, reward.bonusValue);
  }
}

void reward(Session& player, const List<BonusInfoData>& rewards) {
  constexpr i64 TOGETHER = 30;  // milliseconds: "Claim all" asks for each reward by itself
  give(player, rewards);
  // The things are given at once and just the message waits. An empty list means that no message
  // is pending, so the test must come before the insert. Rewards that follow within the 30 ms join
  // the same message, and the exchange empties the list so that the next reward sets a new timer.
  if (player.untold.empty())
    setTimeout(&player, TOGETHER, [&player] { tellRewards(player, std::exchange(player.untold, {})); });
  player.untold.insert(player.untold.end(), rewards.begin(), rewards.end());
}

void tellRewards(Session& player, const List<BonusInfoData>& rewards) {
  // Added up by name and in the order of first appearance: 100 and then 50 silver become "Silver
  // ×150". An entry of zero or less does not open a line of its own, but it does count towards a
  // sum that already exists.
  List<std::pair<Text, i32>> sums;  // each thing once
  for (const BonusInfoData& one : rewards) {
    const Text name = plainNameOf(player, one);
    auto sum = std::ranges::find(sums, name, &std::pair<Text, i32>::first);
    if (sum != sums.end())
      sum->second += one.bonusValue;
    else if (one.bonusValue > 0)
      sums.emplace_back(name, one.bonusValue);
  }
  // If nothing was received, the player gets no message at all.
  if (sums.empty()) return;
  tell(player, "Received {0} | 获得{0}",
       framework::StringUtil::join(sums, say(player, ",  | 、"), [](const auto& sum) {
         return sum.first + " ×" + std::to_string(sum.second);
       }));
}

// A name carried by the reward itself comes first, then the table of currencies, and at last the
// general word for goods.
Text plainNameOf(Session& player, const BonusInfoData& reward) {
  if (const Text name = reward.extraInfo["name"].toText(); !name.empty()) return name;
  const auto* row = std::ranges::find(CURRENCIES, i32{reward.bonusType}, &std::pair<i32, const char*>::first);
  return say(player, row != std::end(CURRENCIES) ? row->second : "Goods | 物资");
}
Text nameOf(Session& player, const BonusInfoData& reward) {
  return plainNameOf(player, reward) + " ×" + std::to_string(reward.bonusValue);
}

// Adds up equal entries before it compares. With 100 silver, the costs of 60 and 60 silver fail at
// the second entry, because the sum is then 120.
bool canAfford(Session& player, const List<BonusInfoData>& costs) {
  std::map<std::pair<i32, i32>, i64> needed;
  return std::ranges::all_of(costs, [&](const BonusInfoData& cost) {
    const i32 id = templateOf(cost);
    // A type that has no purse here is passed over and does not prevent the purchase.
    if (!id && !PURSES.contains(cost.bonusType) && !isUntold(cost.bonusType)) return true;
    const i64 sum = needed[{cost.bonusType, id}] += cost.bonusValue;
    // A negative cost is refused, because taking it would give the player something.
    return cost.bonusValue >= 0 && sum <= (id ? itemCount(player, id) : currencyOf(player, cost.bonusType));
  });
}

// Takes everything or nothing: the whole list is checked before the first entry is taken.
bool take(Session& player, const List<BonusInfoData>& costs) {
  if (!canAfford(player, costs)) {
    tell(player, "You do not have enough resources. | 所需资源不足。");
    return false;
  }
  for (const BonusInfoData& cost : costs) {
    if (i32 id = templateOf(cost)) {
      i32 left = cost.bonusValue;
      // Spreads the amount over several stacks. To take 120 from stacks of 50 and 90, the first is
      // used up and the second keeps 20. The loop runs over a list of its own, so useUp() may
      // remove a stack from the role meanwhile.
      for (const auto& stack : stacksOf(player, id)) {
        const i32 taken = std::min<i32>(left, stack->count);
        if (taken > 0) useUp(player, *stack, taken);
        left -= taken;
      }
    } else if (isGold(cost.bonusType)) {
      // Gold needs its own way, as giveCurrency() would change the gift gold alone and leave the
      // charged gold out.
      player.pay(cost.bonusValue);
    } else {
      giveCurrency(player, cost.bonusType, -cost.bonusValue);
    }
  }
  return true;
}

// The result has 64 bits because the two kinds of gold together can exceed an i32. An unknown type
// counts as 0.
i64 currencyOf(Session& player, i32 capitalType) {
  if (isUntold(capitalType)) return untoldPurse(player, capitalType).toInt();
  auto purse = PURSES.find(capitalType);
  if (purse == PURSES.end()) return 0;
  return i64{player.number(purse->second)} + (isGold(capitalType) ? player.number(ROLEBASE_GOLDOFCHARGE) : 0);
}

// The points needed to get from this level to the next: 74 at level 1 and 1460 at level 10.
i32 experienceFor(i32 level) { return 60 + level * level * 14; }

// A negative amount takes away, which take() uses after its check; there is no check here that
// enough is left. Gold given this way becomes gift gold.
void giveCurrency(Session& player, i32 capitalType, i32 amount) {
  if (capitalType == CapitalType::EXP) return giveExperience(player, amount);
  if (isUntold(capitalType)) {
    Value& purse = untoldPurse(player, capitalType);
    purse = purse.toInt() + amount;
    return;
  }
  auto purse = PURSES.find(capitalType);
  if (purse == PURSES.end() || amount == 0) return;
  // Added in 64 bits and capped at INT32_MAX, so a full purse stays full instead of turning
  // negative.
  player.set(purse->second,
             static_cast<i32>(std::min<i64>(i64{player.number(purse->second)} + amount, INT32_MAX)));
}

bool takeCurrency(Session& player, i32 capitalType, i32 amount) {
  return take(player, {{static_cast<i16>(capitalType), amount}});
}

i32 itemCount(Session& player, i32 templateId) {
  i32 count = 0;
  for (const auto& stack : stacksOf(player, templateId)) count += stack->count;
  return count;
}

void giveItem(Session& player, i32 templateId, i32 count) {
  const ItemTemplate& kind = itemTemplate(templateId);
  // Things with a position, which can be worn, and refined gems do not stack: three of them become
  // three items with a count of 1.
  const i32 most = kind.position != 0 || kind.itemType == ItemType::REFINED_GEM ? 1 : LARGEST_STACK;
  // Fills the existing stacks before it opens new ones. With a stack of 9990 and 30 to give, 9 go
  // onto the stack and 21 form a new one. A count of zero or less gives nothing.
  for (const auto& stack : stacksOf(player, templateId)) {
    const i32 added = std::min(count, most - stack->count);
    if (added <= 0) continue;
    stack->count += static_cast<i16>(added);
    count -= added;
    tellItem(player, *stack);
  }
  // Subtracting the full `most` takes count to zero or below after the last stack, which ends the
  // loop.
  for (; count > 0; count -= most) addItem(player, newItem(player, templateId, std::min(count, most)));
}

bool takeItem(Session& player, i32 templateId, i32 count) {
  return take(player, {itemBonus(templateId, count)});
}

// Returns a list of its own that refers to the same items. Callers can therefore move or remove
// items while they loop over it, as take() and moveItem() do.
Items itemsIn(Session& player, i32 bag, Long wearer) {
  Items found = player.role().items;
  std::erase_if(found, [=](const auto& item) { return !isIn(*item, bag, wearer); });
  return found;
}

CommonItem* itemAt(Session& player, i32 bag, i32 index, Long wearer) {
  for (const auto& item : player.role().items)
    if (item->index == index && isIn(*item, bag, wearer)) return item.get();
  return nullptr;
}

// The index is chosen before the item joins the list, otherwise its own old index would count as
// taken.
CommonItem& addItem(Session& player, Ref<CommonItem> item) {
  item->index = freeIndex(player, item->bagId);
  player.role().items.push_back(item);
  tellItem(player, *item);
  return *item;
}

// Call it after the item has been changed. A worn item may have got other attributes, so its
// wearer is counted again.
void tellItem(Session& player, CommonItem& item) {
  player.send(GC_ITEM_UPDATE, {.item = Ref<CommonItem>(&item)});
  if (item.bagId == BagKind::WORN) countWorn(player, item.wearerId);
}

// A count that reaches or exceeds the stack removes it, and the excess is not reported. The caller
// has to limit the count, as take() does, and must not use the stack afterwards unless it holds a
// Ref.
void useUp(Session& player, CommonItem& stack, i32 count) {
  if (count >= stack.count) return removeItem(player, stack);
  stack.count -= static_cast<i16>(count);
  tellItem(player, stack);
}

void removeItem(Session& player, CommonItem& item) {
  // Sent first, while the item still exists and its place can be read. The erase may drop the last
  // Ref, so the caller's reference can be invalid after this call.
  player.send(GC_REMOVE_ITEM, {.wearerId = item.wearerId, .bagId = item.bagId, .index = item.index});
  std::erase(player.role().items, Ref<CommonItem>(&item));
}

void moveItem(Session& player, CommonItem& item, i32 bag, Long wearer) {
  // The target is a free index, so nothing is swapped when an item goes into a bag.
  if (bag != BagKind::WORN)
    return changePlaces(player, item, static_cast<i16>(bag), freeIndex(player, bag), {});
  // Positions count from 1 and the indexes of worn items from 0. The item must therefore have a
  // position; what was worn there before moves to the item's old place.
  const auto index = static_cast<i16>(item.position - 1);
  changePlaces(player, item, BagKind::WORN, index, wearer);
  // Runs after the swap and sends a suit or single pieces that no longer fit into the bag. The
  // inner calls end in the branch for bags above, so the recursion goes one step deep.
  for (const auto& worn : itemsIn(player, BagKind::WORN, wearer))
    if (getsInTheWay(*worn, item)) moveItem(player, *worn, BagKind::BAG);
}

void swapWorn(Session& player, Long hero, Long otherHero, i32 firstPosition, i32 lastPosition) {
  // The positions 1 to 6 are the indexes 0 to 5, so the last position is included.
  for (auto index = static_cast<i16>(firstPosition - 1); index < lastPosition; ++index) {
    // changePlaces() swaps both items if both heroes wear one here. The second case is for an item
    // that only the other hero has. It must remain an else: the item just handed over would
    // otherwise be found there and moved back.
    if (CommonItem* item = itemAt(player, BagKind::WORN, index, hero))
      changePlaces(player, *item, BagKind::WORN, index, otherHero);
    else if (CommonItem* other = itemAt(player, BagKind::WORN, index, otherHero))
      changePlaces(player, *other, BagKind::WORN, index, hero);
  }
}

std::map<i32, i32> sumsOfWorn(Session& player, Long wearer, i32 firstPosition, i32 lastPosition) {
  std::map<i32, i32> sums;
  for (const auto& item : itemsIn(player, BagKind::WORN, wearer)) {
    // Both limits are included, so a caller can add up a part of the equipment.
    if (item->position < firstPosition || item->position > lastPosition) continue;
    // Three sources feed the same sums: the basic attributes, the special ones with the key and
    // the gain in their extra fields, and two lists of pairs of key and amount.
    for (const AttrDescBaseData& attribute : item->baseAttrs)
      sums[attribute.key] += Value(attribute.mainValue).toInt();
    for (const AttrDescSpecData& skill : item->specAttrs)
      sums[skill.extraInfo["attribute"].toInt()] += skill.extraInfo["gain"].toInt();
    for (const char* more : {"AdornProperty", "CimeliaProperty"})
      for (const Value& pair : item->extraInfo[more].items()) sums[pair.at(0).toInt()] += pair.at(1).toInt();
  }
  return sums;
}

void countWorn(Session& player, Long wearer) {
  Hero* hero = findHero(player.role(), wearer);
  if (!hero) return;
  // Counts everything anew instead of adding a difference. Repeated calls give the same result,
  // and an attribute that no item has any more falls to 0, because sums[] creates missing keys
  // with 0.
  std::map<i32, i32> sums = sumsOfWorn(player, wearer);
  for (i32 key : {HERO_SKILL_ATK, HERO_SKILL_DEFENCE})
    if (hero->numbers[key] != sums[key]) setHeroNumber(player, *hero, key, sums[key]);
  Hero::Bonus& bonus = hero->bonuses["equipment"];
  const auto worn = std::tuple(sums[HERO_ATK], sums[HERO_DEFENCE], sums[HERO_MATRIX_SOLIDER],
                               sums[HERO_BRAVE], sums[HERO_GOVERN]);
  // References to the fields of the bonus, in the same order as the sums above. The comparison
  // reads the old values through them and the assignment below writes the new ones, so both lists
  // must keep the same order.
  auto counted = std::tie(bonus.atk, bonus.defence, bonus.troops, bonus.brave, bonus.govern);
  // If nothing has changed, the hero is not sent again. Calls that do not affect the worn items
  // thus cause no message.
  if (counted == worn) return;
  counted = worn;
  tellHero(player, *hero);
}

i32 bagCapacity(Session& player, i32 bag) {
  // The size of the main bag is a property of the role, so it can differ between players; the
  // other bags have fixed sizes.
  if (bag == BagKind::BAG) return player.number(ROLEBASE_BAG_SIZE);
  return bag == BagKind::REPERCHASE ? BUY_BACK_PLACES : OTHER_PLACES;
}

// Items that do not fit into the first message follow one by one.
void tellBag(Session& player, i32 bag, Long wearer) {
  const Items all = itemsIn(player, bag, wearer);
  // With 250 items, the first message carries 100 and the other 150 follow through tellItem().
  // With fewer than 100, `rest` is the end and the loop does nothing.
  const auto rest = all.begin() + static_cast<std::ptrdiff_t>(std::min(all.size(), ITEMS_IN_A_FRAME));
  player.send(GC_BAG_UPDATE, {.wearerId = wearer,
                              .bagId = static_cast<i16>(bag),
                              .capacity = static_cast<i16>(bagCapacity(player, bag)),
                              .items = Items(all.begin(), rest)});
  for (auto item = rest; item != all.end(); ++item) tellItem(player, **item);
}

}  // namespace realm
