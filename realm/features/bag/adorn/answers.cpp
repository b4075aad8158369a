// The adornment workshop.
#include "engine/codec/json.h"
#include "engine/core/random.h"
#include "game/model/capital_type.h"
#include "game/net/message/adorn.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace AdornCGMessage;
using namespace AdornGCMessage;
using namespace ItemId;
using namespace RoleProperties;

// The jade and gold costs are for a carving without locks. Each locked slot adds the same amount
// again, so two locks cost 20 * 3 = 60 jade or 10 * 3 = 30 gold.
constexpr i32 TOP_LEVEL = 5, JADE_COST = 20, GOLD_COST = 10, CONVERSION_COST = 30, TOP_QUALITY = 6, SLOTS = 4;
enum Mode { FREE, FOR_JADE, FOR_GOLD };

// Starting at level 2, a workshop can be enlarged three times before it reaches TOP_LEVEL.
struct Workshop {
  i32 level = 2, freeCarvings = 2;
};

// Puts a default workshop into the role's features on first use and returns a reference to the
// kept one, so callers change it in place and need not store it again.
Workshop& workshopOf(Session& player) {
  Value& kept = player.role().features["adornWorkshop"];
  if (kept.isNone()) kept = Value::box(Workshop{});
  return *kept.as<Workshop>();
}

void showWorkshop(Session& player) {
  const Workshop& workshop = workshopOf(player);
  player.send(GC_REQUEST_ADORN_FACTORY, {.curLevel = workshop.level,
                                         .maxFactoryLvl = TOP_LEVEL,
                                         .canDisassemble = 1,
                                         .hasUpdateItem = itemCount(player, WORKSHOP_PLAN) > 0,
                                         .freeCaveTimes = workshop.freeCarvings});
}

// Raises the workshop's level. Each level adds two free carvings.
void enlarge(Session& player) {
  Workshop& workshop = workshopOf(player);
  // The level is tested first, so no plan is taken from a player whose workshop is already at the
  // top.
  if (workshop.level < TOP_LEVEL && takeItem(player, WORKSHOP_PLAN)) {
    ++workshop.level;
    workshop.freeCarvings += 2;
  }
}

// Finds an adornment worn by the hero, or one in a bag when heroID matches no hero. The result is
// null for an empty place and for an item of another position, so callers need only one test.
CommonItem* adornmentAt(Session& player, i32 bagId, i32 index, i32 heroID = 0) {
  const Hero* wearer = findHero(player.role(), heroID);
  CommonItem* item = itemAt(player, bagId, index, wearer ? wearer->uuid : Long());
  return item && item->position == ItemPosition::ADORN ? item : nullptr;
}

// An adornment that can be carved is composed of a base adornment, a second one of the same kind from the
// store, and jade.
i32 jadeToCompose(const CommonItem& base) { return 30 * base.rarity; }

void showFormula(Session& player, i16 index) {
  const CommonItem* base = adornmentAt(player, BagKind::BAG, index);
  // An empty formula is still sent, so the client gets an answer when the place holds no
  // adornment.
  if (!base) return player.send(GC_COMPILE_ADORN_FORMULA, {});
  // The base stands twice in the list, for itself and for the second one from the store. The third
  // entry is a sample of the result, made for display and put in no bag.
  player.send(GC_COMPILE_ADORN_FORMULA,
              {.items = {make<ShortItem>(*base), make<ShortItem>(*base),
                         make<ShortItem>(*newItem(player, adornment(base->rarity)))},
               .needJadeNum = jadeToCompose(*base)});
}

void compose(Session& player, i16 index) {
  // Held by a Ref because the item is removed below while its rarity is still needed for the new
  // ornament.
  Ref<CommonItem> base = adornmentAt(player, BagKind::BAG, index);
  if (!base || base->itemType != ItemType::BASE_ADORN) return;
  const Items store = itemsIn(player, BagKind::ADORN);
  auto spare = std::ranges::find(store, base->templateId, [](const auto& item) { return item->templateId; });
  if (spare == store.end())
    return tell(player, "You do not have a second ornament of this kind. | 仓库中没有同样的饰品。");
  // Payment is the last condition, so a player who lacks the second ornament or the jade loses
  // nothing. A base of rarity 3 costs 30 * 3 = 90.
  if (!takeCurrency(player, CapitalType::JADE, jadeToCompose(*base))) return;
  removeItem(player, **spare);
  removeItem(player, *base);
  giveItem(player, adornment(base->rarity));
  tell(player, "The new ornament is in storage. | 合成成功，饰品已放入仓库。");
}

// Locked ornaments are passed over and stay with the player. Two unlocked ones of rarity 2 and 4
// yield 15 * 2 + 15 * 4 = 90 jade, paid in one sum after the loop.
void takeApart(Session& player, const Items& adornments) {
  i32 jade = 0;
  for (const auto& item : adornments) {
    if (item->extraInfo["equipLock"]) continue;
    jade += 15 * item->rarity;
    removeItem(player, *item);
  }
  giveCurrency(player, CapitalType::JADE, jade);
  tell(player, jade > 0 ? say(player, "Jade +{0} | 玉石+{0}", jade) : "It is locked. | 该饰品已锁定。");
}

void takeAllApart(Session& player, const List<i32>& rarities) {
  // A copy of the list, because takeApart removes items from the role while it walks through this
  // one.
  Items chosen = player.role().items;
  // What remains are base adornments of the requested rarities that lie in the bag or in the
  // store. Worn ones are never chosen.
  std::erase_if(chosen, [&](const auto& item) {
    return item->itemType != ItemType::BASE_ADORN ||
           (item->bagId != BagKind::BAG && item->bagId != BagKind::ADORN) ||
           std::ranges::count(rarities, item->rarity) == 0;
  });
  takeApart(player, chosen);
}

// Rolls one attribute as a list: key, value as text, quality, and 1 if the quality is the highest.
// The value grows with quality and rarity: attack of quality 3 on an item of rarity 4 is 4 * 3 * 4
// = 48.
Value carvedAttribute(const CommonItem& item, i32 quality) {
  constexpr std::pair<i32, i32> KINDS[] = {{HERO_ATK, 4}, {HERO_DEFENCE, 3}, {HERO_MATRIX_SOLIDER, 12}};
  const auto [key, step] = KINDS[randomBelow(std::size(KINDS))];
  return Value::list(
      {key, std::to_string(step * quality * item.rarity), quality, quality == TOP_QUALITY ? 1 : 0});
}

void giveSkill(Session& player, CommonItem& item) {
  constexpr std::pair<const char*, const char*> SKILLS[] = {
      {"First Blood | 先声夺人",
       "The first attack of a battle deals 10% more damage. | 每场战斗首次攻击伤害提高10%。"},
      {"Last Stand | 背水一战",
       "The last row of troops takes 15% less damage. | 最后一排士兵受到的伤害降低15%。"},
      {"Rally | 重整旗鼓", "After a victory, 5% of the fallen return. | 获胜后恢复5%的兵力。"}};
  std::size_t next = randomBelow(std::size(SKILLS));
  // If the roll hits the skill that the item already shows, the next one is taken, the last
  // wrapping round to the first, so that a conversion does not end with the same skill.
  if (item.extraInfo["AdornSkillName"].toText() == say(player, SKILLS[next].first))
    next = (next + 1) % std::size(SKILLS);
  setExtra(item, "AdornHasSkill", true);
  setExtra(item, "AdornSkillName", say(player, SKILLS[next].first));
  setExtra(item, "AdornShowDesc", say(player, SKILLS[next].second));
}

// Carves an adornment. A precious one gets its skill with the first carving. The previous properties are
// stored, so that they can be restored.
void carve(Session& player, CommonItem& item, const std::function<bool(i32 slot)>& changes,
           std::optional<i32> quality = {}) {
  // A clone, because the calls of setExtra below overwrite the fields from which the backup is
  // then taken. The properties are cloned once more, so that changing single slots leaves the old
  // list whole; slots refused by changes() keep their carving.
  const Value before = item.extraInfo.json().clone();
  Value properties = before["AdornProperty"].clone();
  for (i32 slot = 0; slot < before["AdornMaxPropNum"].toInt(); ++slot)
    if (changes(slot))
      properties.setAt(
          static_cast<std::size_t>(slot),
          carvedAttribute(item, quality.value_or(1 + static_cast<i32>(randomBelow(TOP_QUALITY)))));
  setExtra(item, "AdornProperty", properties);
  setExtra(item, "backAdornProperty", before["AdornProperty"]);
  setExtra(item, "backAdornMaxPropNum", before["AdornMaxPropNum"]);
  setExtra(item, "backAdornHasSkill", before["AdornHasSkill"].toBool());
  setExtra(item, "backAdornSkills",
           Value::list({Value::table(
               {{"adornSkillName", before["AdornSkillName"]}, {"adornShowDesc", before["AdornShowDesc"]}})}));
  // Tests the state before this carving, so an item that already had a skill keeps it.
  if (item.rarity > 3 && !before["AdornHasSkill"]) giveSkill(player, item);
  tellItem(player, item);
}

// The parameters of a carving request.
struct Order {
  // The values are the index, four lock flags, the mode, the bag and the hero, in this order.
  // Resizing to eight fills whatever the client left out with 0, which means no lock, FREE and no
  // hero, and keeps the accessors in range.
  explicit Order(List<i32> parameters) : values(std::move(parameters)) { values.resize(SLOTS + 4); }
  // The flags start at values[1]. Without the bound, slot 4 would take the mode for its lock.
  bool isLocked(i32 slot) const { return slot < SLOTS && values[1 + slot] != 0; }
  i32 mode() const { return values[SLOTS + 1]; }
  // The factor for the price: 1 without locks, up to 5 when all four slots are locked.
  i32 times() const { return 1 + isLocked(0) + isLocked(1) + isLocked(2) + isLocked(3); }
  CommonItem* item(Session& player) const {
    return adornmentAt(player, values[SLOTS + 2], values[0], values[SLOTS + 3]);
  }
  List<i32> values;
};

// The item is looked up before anything is taken. Jade is taken here, whereas the price in gold
// comes from the function registered beside this one, so FOR_GOLD passes straight on to the
// carving.
void carveToOrder(Session& player, const List<i32>& parameters) {
  const Order order(parameters);
  CommonItem* item = order.item(player);
  if (!item ||
      (order.mode() == FOR_JADE && !takeCurrency(player, CapitalType::JADE, JADE_COST * order.times())))
    return;
  // Any mode but jade and gold counts as free. It uses up one free carving, or ends here when none
  // is left.
  if (order.mode() != FOR_JADE && order.mode() != FOR_GOLD) {
    i32& free = workshopOf(player).freeCarvings;
    if (free == 0) return;
    player.send(GC_CAVE_FREE_TIMES, {.freeTimes = --free});
  }
  carve(player, *item, [&](i32 slot) { return !order.isLocked(slot); });
}

void restore(Session& player, i16 bagId, i16 index, i32 heroID) {
  CommonItem* item = adornmentAt(player, bagId, index, heroID);
  if (!item || !item->extraInfo["backAdornHasSkill"]) return;
  // Cloned so that the backup can be read while the item's fields are being replaced.
  const Value before = item->extraInfo.json().clone();
  setExtra(*item, "AdornProperty", before["backAdornProperty"]);
  setExtra(*item, "AdornSkillName", before["backAdornSkills"].at(0)["adornSkillName"]);
  setExtra(*item, "AdornShowDesc", before["backAdornSkills"].at(0)["adornShowDesc"]);
  // With the flag cleared, the test above stops a second restoration until a later carving sets it
  // again.
  setExtra(*item, "backAdornHasSkill", false);
  tellItem(player, *item);
}

// The client shows baseGoldCost beside the jade icon, so the two values are swapped here.
void showCosts(Session& player) {
  player.send(GC_CAVE_COSTS, {.baseGoldCost = JADE_COST,
                              .baseJadeCost = GOLD_COST,
                              .extraInfo = writeJson(Value::table(
                                  {{"godItemName", say(player, itemTemplate(CARVING_KNIFE).name)}}))});
}

}  // namespace

// Actions sold at price 0 either take their own payment, as enlarge does with a plan, or cost
// nothing, as taking apart does.
ANSWERS {
  server.on(CG_REQUEST_ADORN_FACTORY, showWorkshop);
  server.on(CG_GET_COMPILE_ADORN_FORMULA, showFormula);
  server.on(CG_COMPILE_ADORN, compose);
  server.on(CG_GET_CAVE_COSTS, showCosts);
  server.on(CG_GET_CAVE_COSTS_ON_HERO, showCosts);
  server.on(CG_RECOVER_CAVE, restore);
  server.on(CG_GOD_CARVE, [](Session& player, i16 bagId, i16 index, i32 heroID, i32 unlockIndex) {
    // The reverse of carveToOrder: only the slot named by the client changes, and always to the
    // top quality. The knife is taken only when the item exists.
    CommonItem* item = adornmentAt(player, bagId, index, heroID);
    if (item && takeItem(player, CARVING_KNIFE))
      carve(
          player, *item, [=](i32 slot) { return slot == unlockIndex; }, TOP_QUALITY);
  });
  server.sells(ConsumeType::ADORN_FACTORY_UPDATE, 0, enlarge);
  server.sells(ConsumeType::ADORN_MULTI_DISASSEMBLE, 0, takeAllApart);
  server.sells(ConsumeType::ADORN_DISASSEMBLE, 0, [](Session& player, const List<i32>& place) {
    // Here the place is the bag, then the index. The size is tested first because both are read
    // without a check.
    if (CommonItem* item = place.size() == 2 ? adornmentAt(player, place[0], place[1]) : nullptr)
      takeApart(player, {item});
  });
  server.sells(
      ConsumeType::ADORN_CARVE_ATTR,
      [](Session&, const List<i32>& parameters) {
        // Reads the parameters through the same Order as carveToOrder, so the price and the
        // carving agree on mode and locks.
        const Order order(parameters);
        return order.mode() == FOR_GOLD ? GOLD_COST * order.times() : 0;
      },
      carveToOrder);
  server.sells(
      ConsumeType::ADORN_CHANGE_SPEC_SKILL, CONVERSION_COST, [](Session& player, const List<i32>& place) {
        // Unlike the order for taking apart, this one has the index first, then the bag, then the
        // hero.
        CommonItem* item = place.size() == 3 ? adornmentAt(player, place[1], place[0], place[2]) : nullptr;
        if (!item) return;
        giveSkill(player, *item);
        tellItem(player, *item);
      });
  server.helps[131] = {
      "Two pendants of a kind and some jade make a jade disc, which can be carved. | "
      "两枚相同的玉佩加上玉石，可合成能够雕刻的玉璧。",
      "Taking ornaments apart yields jade. | 分解饰品可获得玉石。",
      "Each level of the workshop brings two free carvings. | 工坊每升一级，可获得两次免费雕刻。"};
}

}  // namespace realm
