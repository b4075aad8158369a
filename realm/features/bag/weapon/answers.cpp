// Weapons: crafting, levels and grades, and gems set into weapons.
#include "engine/codec/json.h"
#include "game/model/capital_type.h"
#include "game/net/message/gem.h"
#include "game/net/message/weapon.h"
#include "realm/features/bag/weapon/smithy.h"
#include "realm/features/campaigns/mission/raids.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace WeaponCGMessage;
using namespace WeaponGCMessage;

constexpr i32 BLUEPRINT_PRICE = 30, STEPS = 3, TOP_GRADE = 5;
constexpr i32 HIDDEN = 6, HIDING_RAID = 201;  // the last weapon, and the raid that unlocks it
constexpr i32 MAKE_SILVER = 2000, MAKE_STEEL = 100;
constexpr const char* NAMES[] = {"Ring-Pommel Sabre | 环首刀", "Iron Spear | 点钢枪",
                                 "Horn Bow | 宝雕弓",          "Crescent Glaive | 偃月刀",
                                 "War Halberd | 画杆戟",       "Dragon Spring | 龙泉剑"};

// Level 0 means that the weapon has not been made yet. step counts the work towards the next level
// and does not affect the bonus.
struct Weapon {
  i32 id = 0, level = 0, step = 0, grade = 0;
  Ref<CommonItem> gem = {};  // remains in the gem bag

  // Each grade adds a tenth of the base value, and the gem adds a fixed amount that neither level
  // nor grade changes. Weapon 1 at level 24 and grade 2 gives 12 * 24 * 12 / 10 = 345, as the
  // division drops the fraction. Level and grade are parameters so that infoOf can also show the
  // next values.
  i32 bonus(i32 atLevel, i32 atGrade) const {
    const i32 ofGem = gem ? std::atoi(gem->baseAttrs.front().mainValue.c_str()) : 0;
    return (10 + 2 * id) * atLevel * (10 + atGrade) / 10 + ofGem;
  }
  i32 moldCost() const { return 20 + 2 * level; }
  // This is the price in purified steel; gradeUp takes twice as much steel besides. From grade 2
  // to 3 that is 150 and 300.
  i32 gradeCost() const { return 50 * (grade + 1); }
};
struct Rack {
  List<Weapon> weapons{{.id = 1}, {.id = 2}, {.id = 3}, {.id = 4}, {.id = 5}, {.id = 6}};
};
const Rack BEGUN{.weapons = {{.id = 1, .level = 24, .step = 1, .grade = 2},
                             {.id = 2, .level = 16, .grade = 1},
                             {.id = 3, .level = 9},
                             {.id = 4},
                             {.id = 5},
                             {.id = 6}}};

List<Weapon>& weaponsOf(Session& player) { return keptFrom(player, "weapons", BEGUN).weapons; }

enum Property : i32 { ATTACK = 1, DEFENCE, TROOPS };
// The properties repeat every three weapons: 1 and 4 raise attack, 2 and 5 defence, 3 and 6
// troops.
i32 propertyOf(const Weapon& weapon) { return ATTACK + (weapon.id - 1) % TROOPS; }

// All heroes carry the lord's weapons.
void countWeapons(Session& player) {
  Hero::Bonus sum;
  for (const Weapon& weapon : weaponsOf(player)) {
    // A weapon of level 0 adds only the value of its gem, if it has one.
    const i32 property = propertyOf(weapon);
    (property == ATTACK    ? sum.atk
     : property == DEFENCE ? sum.defence
                           : sum.troops) += weapon.bonus(weapon.level, weapon.grade);
  }
  setBonusOfAll(player, "weapons", sum);
}

bool isUnlocked(Session& player, i32 id) { return id != HIDDEN || isRaidCleared(player, HIDING_RAID); }

// The next level is shown at the present grade, and the next grade at the present level. At the
// top grade the next value is therefore the same as the current one.
WeaponInfoData infoOf(Session& player, const Weapon& weapon) {
  return {
      .weaponID = weapon.id,
      .name = say(player, NAMES[weapon.id - 1]),
      .level = static_cast<i16>(weapon.level),
      .icon = weapon.id,
      .unlocked = isUnlocked(player, weapon.id),
      .unlockRaidName = nameOfRaid(player, HIDING_RAID),
      .effectPropertyType = propertyOf(weapon),
      .effectPropertyValue = weapon.bonus(weapon.level, weapon.grade),
      .nextLevelPropertyValue = weapon.bonus(weapon.level + 1, weapon.grade),
      .blueprintItemID = WEAPON_BLUEPRINT,
      .blueprintItemGoldCost = BLUEPRINT_PRICE,
      .blueprintCount = 1,
      .blueprintDropRaidID = BLUEPRINT_RAID,
      .blueprintDropRaidName = nameOfRaid(player, BLUEPRINT_RAID),
      .makeSilverCost = MAKE_SILVER,
      .makeSteelCost = MAKE_STEEL,
      .moldStep = weapon.step,
      .moldCost = weapon.moldCost(),
      .extraInfo = writeJson(Value::table(
          {{"starNum", weapon.grade},
           {"effectPropertyValues", weapon.bonus(weapon.level, weapon.grade)},
           {"nextEffectPropertyValues", weapon.bonus(weapon.level, std::min(weapon.grade + 1, TOP_GRADE))},
           {"updateSteelCost", 2 * weapon.gradeCost()},
           {"updatePurifySteelCost", weapon.gradeCost()}}))};
}

// Changes a weapon and sends the result. how returns the multiplier of the change, or 0 when the weapon has
// not changed.
void change(Session& player, i32 id, const std::function<i32(Weapon&)>& how) {
  auto weapon = std::ranges::find(weaponsOf(player), id, &Weapon::id);
  // The id comes from the client. An unknown or still locked weapon ends the request here, before
  // how can take any payment.
  if (weapon == weaponsOf(player).end() || !isUnlocked(player, id)) return;
  const i32 multiple = how(*weapon);
  // On 0 neither the update nor the recount takes place, so how must return another value whenever
  // the bonus may have changed.
  if (multiple == 0) return;
  player.send(GC_WEAPON_INFO_UPDATE,
              {.weapon = infoOf(player, *weapon), .multiple = static_cast<i16>(multiple)});
  countWeapons(player);
}

void makeWeapon(Session& player, i32 id) {
  change(player, id, [&](Weapon& weapon) {
    const List<BonusInfoData> costs{
        itemBonus(WEAPON_BLUEPRINT), {CapitalType::SILVER, MAKE_SILVER}, {CapitalType::STEEL, MAKE_STEEL}};
    // The level is tested before take, so a weapon that already exists costs nothing. The
    // increment yields 1, which also serves as the multiplier.
    return weapon.level == 0 && take(player, costs) ? ++weapon.level : 0;
  });
}

void mold(Session& player, i32 id) {
  change(player, id, [&](Weapon& weapon) {
    if (weapon.level == 0 || !takeCurrency(player, CapitalType::STEEL, weapon.moldCost())) return 0;
    // A stroke can be 3, which would fill a whole level by itself, so it is capped at 2.
    const i32 multiple = std::min(luckyStroke(), STEPS - 1);
    weapon.step += multiple;
    // An ordinary stroke that does not finish a level needs only the short message, because the
    // bonus stays the same. A double stroke sends the full update even if it only moves the step
    // from 0 to 2.
    if (multiple == 1 && weapon.step < STEPS) {
      player.send(GC_MOLD_STEP_CHANGE, {.weaponID = id, .moldStep = weapon.step});
      return 0;
    }
    // From step 2, a double stroke makes 4, which gives one level and leaves step 1. The division
    // must come before the remainder.
    weapon.level += weapon.step / STEPS;
    weapon.step %= STEPS;
    return multiple;
  });
}

void gradeUp(Session& player, i32 id) {
  change(player, id, [&](Weapon& weapon) {
    const List<BonusInfoData> costs{{CapitalType::STEEL, 2 * weapon.gradeCost()},
                                    {CapitalType::PURIFIED_STEEL, weapon.gradeCost()}};
    // The top grade is tested first, so nothing is taken for a weapon that cannot rise further.
    if (weapon.grade == TOP_GRADE || !take(player, costs)) return 0;
    ++weapon.grade;
    return 1;
  });
}

void inlay(Session& player, i32 id, i16 index) {
  change(player, id, [&](Weapon& weapon) {
    CommonItem* gem = itemAt(player, BagKind::GEMS, index);
    // A set gem stays in the bag, so its mark is what prevents it from being set into a second
    // weapon.
    if (!gem || gem->extraInfo["isWeared"]) return 0;
    if (weapon.gem) return refuse(player, "Take its gem out first. | 请先取下原有宝石。");
    Ref<CommonItem> single = gem;
    // The mark applies to a whole bag entry. One gem is therefore split off a stack as its own
    // entry, or the rest of the stack would be marked as well.
    if (gem->count > 1) {
      useUp(player, *gem);
      single = gem->clone();
      single->count = 1;
      addItem(player, single);
    }
    setExtra(*single, "isWeared", true);
    tellItem(player, *single);
    weapon.gem = single;
    return 1;
  });
}

void tearDown(Session& player, i32 id) {
  change(player, id, [&](Weapon& weapon) {
    // The weapon lets go of its gem first. The local Ref still holds the item, whose templateId is
    // read after it has been removed from the bag.
    const Ref<CommonItem> gem = std::exchange(weapon.gem, {});
    if (!gem) return refuse(player, "There is no gem in this weapon. | 这件兵器上没有宝石。");
    setExtra(*gem, "isWeared", false);
    // A refined gem remains the same item and only loses its mark. Any other gem is removed and
    // given again by its template id.
    if (gem->itemType == ItemType::REFINED_GEM) {
      tellItem(player, *gem);
    } else {
      removeItem(player, *gem);
      giveItem(player, gem->templateId);
    }
    return 1;
  });
}

}  // namespace

// The weapon souls unlock by this sum. The starting rack has grades 2 and 1, which make 3 and open
// the souls that need 0, 1 and 3 stars.
i32 weaponStars(Session& player) {
  i32 stars = 0;
  for (const Weapon& weapon : weaponsOf(player)) stars += weapon.grade;
  return stars;
}

ANSWERS {
  defineItem({.id = WEAPON_BLUEPRINT,
              .name = "Weapon Blueprint | 兵器图纸",
              .icon = "scroll_2",
              .rarity = 2,
              .desc = "The smith needs it to make a weapon. | 打造兵器所需的图纸。"});
  server.entered.add(&server, [](Session& player) { countWeapons(player); });
  server.on(CG_REQUEST_WEAPON_LIST, [](Session& player) {
    List<WeaponInfoData> weapons;
    // Locked weapons are listed too, and infoOf marks them as such.
    for (const Weapon& weapon : weaponsOf(player)) weapons.push_back(infoOf(player, weapon));
    player.send(GC_WEAPON_LIST, {.weapons = weapons});
  });
  server.on(CG_BUY_WEAPON_BLUEPRINT, [](Session& player) {
    if (takeCurrency(player, CapitalType::GOLD, BLUEPRINT_PRICE)) giveItem(player, WEAPON_BLUEPRINT);
  });
  server.on(CG_START_MAKE_WEAPON, makeWeapon);
  server.on(CG_START_MOLD, mold);
  server.on(CG_WEAPON_INTENSIFY_UPDATE, gradeUp);
  server.on(GemCGMessage::CG_GEM_INLAY_EXT, inlay);
  server.on(GemCGMessage::CG_GEM_TEARDOWN, tearDown);
}

}  // namespace realm
