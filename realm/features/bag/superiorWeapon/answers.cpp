// Superior weapons: their bags, the collection, and the draw of weapon fragments.
#include <set>

#include "engine/core/clock.h"
#include "engine/core/random.h"
#include "game/model/capital_type.h"
#include "game/net/message/superiorweapon.h"
#include "game/net/message/suweaponspec.h"
#include "realm/features/social/passwordProtect/lock.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace SuperiorweaponCGMessage;
using namespace SuperiorweaponGCMessage;
using namespace SuweaponbagGCMessage;
using namespace SuweaponspecCGMessage;
using namespace SuweaponspecGCMessage;

constexpr i16 WEAPON_BAG = 1, FRAGMENT_BAG = 2;
// Numbers from the client's weapon table.
constexpr i32 FIRST_WEAPON = 41001, FIRST_FRAGMENT = 44001, FIRST_ICON = 10001;
// A weapon gains its STARS stars first and then rises through the stages up to LAST_STAGE. PLACES
// is the number of stands, and PER_WEAPON the fragments for one weapon.
constexpr i32 STARS = 3, LAST_STAGE = 4, PLACES = 8, PER_WEAPON = 2, COMPOSE_COST = 100, PLACE_COST = 200;
constexpr i32 CHARM_PRICE = 100, ONE_PRICE = 50, TEN_PRICE = 450, DISCOUNT = 80, PURPLE_EVERY = 10,
              PURPLE = 6;
// Eight hours in milliseconds, the unit that timeOf must share.
constexpr i64 FREE_EVERY = 8 * 3'600'000;

// The index in KINDS is the kind used throughout: it is added to FIRST_WEAPON, FIRST_FRAGMENT and
// FIRST_ICON and is the key of the fragments. Keep the order, with qualities 4, 5 and 6 in each
// group of three, because draw picks a group and then a quality within it.
constexpr struct Kind {
  const char* name = nullptr;
  i32 quality, heroID;
} KINDS[] = {
    {"Green Dragon | 青龙偃月刀", 4, Roster::GUAN_YU}, {"Serpent Spear | 丈八蛇矛", 5, Roster::ZHANG_FEI},
    {"Sky Piercer | 方天画戟", 6, Roster::LU_BU},      {"Dragon Heart | 龙胆亮银枪", 4, Roster::ZHAO_YUN},
    {"Feather Fan | 羽扇", 5, Roster::ZHUGE_LIANG},    {"Sword of Heaven | 倚天剑", 6, Roster::CAO_CAO}};

struct Weapon {
  // Place 0 means the bag; stands count from 1.
  i32 kind = 0, stage = 0, stars = 0, place = 0;

  // False only for a weapon with all its stars at the last stage.
  bool grows() const { return stars < STARS || stage < LAST_STAGE; }
  // Adds a star while one is missing, and after that a stage. The stars stay at 3 when the stage
  // rises, so there are seven steps from a new weapon to a finished one. For a finished weapon the
  // result equals the weapon itself.
  Weapon next() const {
    return stars < STARS ? Weapon{kind, stage, stars + 1, place}
                         : Weapon{kind, std::min(stage + 1, LAST_STAGE), stars, place};
  }
  // The price of the step that next takes. The second star costs 80, and with all stars the step
  // from stage 1 to 2 costs 300.
  List<BonusInfoData> costs() const {
    return {{CapitalType::WEAPON_SOUL, stars < STARS ? 40 * (stars + 1) : 150 * (stage + 1)}};
  }
  // A weapon of quality 6 with 3 stars at stage 2 sells for 20 * (6 + 3 + 6) = 300.
  i32 price() const { return 20 * (KINDS[kind].quality + stars + 3 * stage); }
  // A stage counts as much as three stars. A finished weapon has power 10 + 3 + 12 = 25, which is
  // 750 attack, 500 defence and 2250 troops. The quality plays no part.
  Hero::Bonus gain() const {
    const i32 power = 10 + stars + 3 * stage;
    return {.atk = 30 * power, .defence = 20 * power, .troops = 90 * power};
  }
  List<SuWeaponBaseEffectModelData> effects() const {
    using namespace RoleProperties;
    return {{HERO_ATK, static_cast<float>(gain().atk)},
            {HERO_DEFENCE, static_cast<float>(gain().defence)},
            {HERO_MATRIX_SOLIDER, static_cast<float>(gain().troops)}};
  }
};

struct Arsenal {
  // By index in the bag, not by kind, so a player can own several weapons of one kind. A weapon
  // keeps its index while it is on a stand.
  std::map<i32, Weapon> weapons;
  std::map<i32, i32> fragments;  // by kind, which is also their index
  // untilPurple counts the draws that may still pass without a purple fragment. At 0 the next draw
  // brings one.
  i32 openPlaces = 3, untilPurple = PURPLE_EVERY - 1;
  // The time of the next free draw. With 0 the first one is available at once.
  i64 freeAt = 0;
};
// Two of the weapons begin on stands, on places 1 and 2, which lie within the three open ones.
const Arsenal BEGUN{.weapons = {{0, {.kind = 3, .stars = 1}},
                                {1, {.kind = 1, .stage = 1, .stars = STARS, .place = 2}},
                                {2, {.kind = 4, .stage = 2, .stars = STARS}},
                                {3, {.kind = 2, .stage = 3, .stars = STARS}},
                                {4, {.kind = 0, .stage = 4, .stars = STARS, .place = 1}},
                                {5, {.kind = 5, .stars = STARS}}},
                    .fragments = {{0, 2}, {2, 1}}};

Arsenal& arsenalOf(Session& player) { return keptFrom(player, "superiorWeapons", BEGUN); }
Text heroOf(Session& player, i32 kind) { return say(player, findFigure(KINDS[kind].heroID)->name); }
// Null for an unknown index. The pointer leads into the map, so it stays good when other weapons
// are added but not after this one is erased.
Weapon* weaponAt(Session& player, i32 index) {
  auto weapon = arsenalOf(player).weapons.find(index);
  return weapon == arsenalOf(player).weapons.end() ? nullptr : &weapon->second;
}

// The weapon is passed in, not looked up, so that forms the player has not reached can be shown
// under the same index. Both cost fields hold the same value, because costs already chooses
// between a star and a stage.
SuWeaponItemData itemOf(Session& player, i32 index, const Weapon& weapon) {
  return {.suWeaponItemID = FIRST_WEAPON + weapon.kind,
          .bagID = WEAPON_BAG,
          .index = index,
          .hasWeared = weapon.place != 0,
          .curStarLevel = weapon.stars,
          .maxStarLevel = STARS,
          .canSell = weapon.place == 0,
          .sellType = CapitalType::WEAPON_SOUL,
          .sellValue = weapon.price(),
          .suWeaponIsWeaked = static_cast<i8>(weapon.stage),
          .upStarCostBonus = weapon.costs(),
          .wakeCostBonus = weapon.costs(),
          .relationHeroAddDscUnWeaked = say(player, "Attack +6% | 攻击+6%"),
          .relationHeroAddDscWeaked = say(player, "Attack +9% | 攻击+9%"),
          .baseEffectList = weapon.effects()};
}

// The index must exist, since the pointer is used without a test. The callers have just found or
// added the weapon.
void tellWeapon(Session& player, i32 index) {
  player.send(GC_SUPERIOR_WEPON_ITEM_UPDATE, {.weapon = itemOf(player, index, *weaponAt(player, index))});
}

// Meant for kinds that have an entry: reading the count with [] would add an empty one for others.
SuWeaponFrgmentItemData stackOf(Session& player, i32 kind) {
  return {.frgmentItemID = FIRST_FRAGMENT + kind,
          .bagID = FRAGMENT_BAG,
          .index = kind,
          .frgmentIcon = FIRST_ICON + kind,
          .count = arsenalOf(player).fragments[kind],
          .name = say(player, "{0} Fragment | {0}碎片", say(player, KINDS[kind].name)),
          .relationHeroName = heroOf(player, kind),
          .dsc = say(player, "Two of them make the weapon whole. | 集齐两枚即可合成神兵。"),
          .quality = KINDS[kind].quality};
}

// A negative count takes fragments away. An entry that falls to 0 is erased and the client is told
// to remove it, so no empty stacks remain: 2 fragments less 2 end in the removal message.
void addFragments(Session& player, i32 kind, i32 count) {
  auto& fragments = arsenalOf(player).fragments;
  if ((fragments[kind] += count) > 0)
    return player.send(GC_SUPERIOR_WEPON_FRGMENT_ITEM_UPDATE, {.fragment = stackOf(player, kind)});
  fragments.erase(kind);
  player.send(GC_REMOVE_SUPERIOR_WEPON_ITEM, {.bagID = FRAGMENT_BAG, .index = static_cast<i16>(kind)});
}

void tellBags(Session& player) {
  Of<GC_SUPERIOR_WEPON_BAG_UPDATE> weapons;
  Of<GC_SUPERIOR_WEPON_FRGMENT_BAG_UPDATE> fragments;
  // The weapons and the fragments go out as two separate messages, each with the whole bag.
  for (const auto& [index, weapon] : arsenalOf(player).weapons)
    weapons.weapons.push_back(itemOf(player, index, weapon));
  for (const auto& [kind, count] : arsenalOf(player).fragments)
    fragments.fragments.push_back(stackOf(player, kind));
  player.send(GC_SUPERIOR_WEPON_BAG_UPDATE, weapons);
  player.send(GC_SUPERIOR_WEPON_FRGMENT_BAG_UPDATE, fragments);
}

// Other features put weapon shards into the normal bag. They are moved to the fragment bag when the player
// opens this feature.
void fetchShards(Session& player) {
  constexpr i32 SKY_PIERCER = 2;
  const i32 shards = itemCount(player, ItemId::WEAPON_FRAGMENT);
  // The fragments are added only if the shards were really taken, so none can appear twice.
  if (shards > 0 && takeItem(player, ItemId::WEAPON_FRAGMENT, shards))
    addFragments(player, SKY_PIERCER, shards);
}

// A weapon on a stand helps all heroes, and its own one by some percent of his attack.
void countCollection(Session& player) {
  // The key for the bonus of a hero's own weapon, separate from the bonus that all heroes share.
  constexpr char OWN[] = "ownSuperiorWeapon";
  Hero::Bonus sum;
  // A set, so a hero with two of his weapons on stands gets the percentage once.
  std::set<i32> owners;
  for (const auto& [index, weapon] : arsenalOf(player).weapons) {
    if (!weapon.place) continue;
    const Hero::Bonus gain = weapon.gain();
    sum.atk += gain.atk;
    sum.defence += gain.defence;
    sum.troops += gain.troops;
    owners.insert(KINDS[weapon.kind].heroID);
  }
  // Sets the total of all stands. Since it is summed afresh on each call, weapons that were taken
  // down drop out.
  setBonusOfAll(player, "superiorWeapons", sum);
  for (Hero& hero : player.role().heroes) {
    // The old bonus is cleared before dataOf is asked for the attack. Otherwise the percentage
    // could be taken from an attack that already contains it, and would grow with each recount.
    const Hero::Bonus before = std::exchange(hero.bonuses[OWN], {});
    // A hero at growth 0 gets 6% and at growth 1 gets 9%. Heroes without their weapon on a stand
    // get 0, which also removes an earlier bonus.
    const i32 percent = owners.contains(hero.heroID) ? 6 + 3 * growthOf(hero) : 0;
    // Whole numbers: 6% of 1055 is 63.
    hero.bonuses[OWN].atk = dataOf(player, hero)->atk * percent / 100;
    // Only heroes whose bonus has changed are sent.
    if (hero.bonuses[OWN] != before) tellHero(player, hero);
  }
}

void showCollection(Session& player) {
  // The shards come first, then the bonus is counted, and only then is the panel built from the
  // result.
  fetchShards(player);
  countCollection(player);
  const Arsenal& arsenal = arsenalOf(player);
  Of<GC_SU_WEAPON_PANEL> panel{.openNum = arsenal.openPlaces, .allNum = PLACES};
  // Stands up to openPlaces get OPEN. The next one gets the value just below it, and those after
  // it go down until they reach LOCKED: with three open, stand 4 is OPEN - 1.
  for (i32 id = 1; id <= PLACES; ++id)
    panel.suWeapons.push_back({.id = id,
                               .name = say(player, "Stand {0} | 兵器架{0}", id),
                               .status = std::clamp(arsenal.openPlaces + WeaponPlace::OPEN - id,
                                                    WeaponPlace::LOCKED, WeaponPlace::OPEN),
                               .unlockCurrency = CapitalType::WEAPON_SOUL,
                               .unlockValue = PLACE_COST});
  for (const auto& [index, weapon] : arsenal.weapons) {
    if (!weapon.place) continue;
    // The place is at least 1 here, because weapons in the bag were skipped. place lets none go
    // beyond the open stands.
    SuWeaponModelData& place = panel.suWeapons[weapon.place - 1];
    place.equipStatus = 1;
    place.weaponName = say(player, KINDS[weapon.kind].name);
    place.icon = std::to_string(FIRST_ICON + weapon.kind);
    place.rarity = KINDS[weapon.kind].quality;
    place.stars = weapon.stars;
    place.heroName = heroOf(player, weapon.kind);
    // Depends on whether the player has the weapon's own hero.
    place.specialEffect = findHero(player.role(), KINDS[weapon.kind].heroID) != nullptr;
    place.waked = weapon.stage > 0;
    const auto effects = weapon.effects();
    // Makes room at the first weapon and changes nothing for later ones, so the sums stay. Adding
    // by position works because effects lists the same keys in the same order for every weapon.
    panel.effects.resize(effects.size());
    for (std::size_t i = 0; i < effects.size(); ++i)
      panel.effects[i] = {effects[i].key, panel.effects[i].value + effects[i].value};
  }
  player.send(GC_SU_WEAPON_PANEL, panel);
}

void showConditions(Session& player) {
  List<SuWeaponConditionInfoData> conditions;
  // Starts at 2, since the first stand has none before it. With three stands open the condition of
  // stand 4 is met and that of stand 5 is not.
  for (i32 id = 2; id <= PLACES; ++id)
    conditions.push_back(
        {.index = id,
         .desc = say(player, "Stand {0}: open stand {1} first | 兵器架{0}：需先开启兵器架{1}", id, id - 1),
         .status = id <= arsenalOf(player).openPlaces + 1});
  player.send(GC_SU_WEAPON_CONDITION_LIST, {.conditions = conditions});
}

// Puts a weapon at a place. Place 0 is the bag.
void place(Session& player, i32 index, i32 id) {
  // The upper limit keeps weapons off stands that are not open.
  if (!weaponAt(player, index) || id < 0 || id > arsenalOf(player).openPlaces) return;
  // Handles the weapon itself and the one it pushes off the stand, which goes back to the bag.
  // With id 0 only the weapon itself matches, so others in the bag are left alone.
  for (auto& [other, weapon] : arsenalOf(player).weapons)
    if (other == index || (id && weapon.place == id)) {
      weapon.place = other == index ? id : 0;
      tellWeapon(player, other);
    }
  // Also recounts the bonus, so it must follow the changes above.
  showCollection(player);
}

void compose(Session& player, i32 weaponId) {
  Arsenal& arsenal = arsenalOf(player);
  const i32 kind = weaponId - FIRST_WEAPON;
  // contains comes first, so an unknown id neither creates an entry with [] nor reaches KINDS. The
  // payment comes last and is made only when there are enough fragments.
  if (!arsenal.fragments.contains(kind) || arsenal.fragments[kind] < PER_WEAPON ||
      !takeCurrency(player, CapitalType::WEAPON_SOUL, COMPOSE_COST))
    return;
  // Finds the lowest free index: with 0 to 5 taken it is 6, and after weapon 2 is sold it is 2
  // again.
  i32 index = 0;
  while (arsenal.weapons.contains(index)) ++index;
  // Stage, stars and place stay 0, so the new weapon lies in the bag.
  arsenal.weapons[index] = {kind};
  addFragments(player, kind, -PER_WEAPON);
  tellWeapon(player, index);
  tell(player, "{0} is whole again. | {0}合成成功。", say(player, KINDS[kind].name));
}

// Serves all five requests for growth. The state of the weapon decides between a star and a stage,
// not the request that arrived.
void enhance(Session& player, i32 index) {
  Weapon* weapon = weaponAt(player, index);
  // A finished weapon is turned down before take, so it costs nothing.
  if (!weapon || !weapon->grows() || !take(player, weapon->costs())) return;
  *weapon = weapon->next();
  tellWeapon(player, index);
  // The weapon may be on a stand, where its higher gain counts for the heroes.
  countCollection(player);
}

void sell(Session& player, i32, i32 index) {
  const Weapon* weapon = weaponAt(player, index);
  // A weapon on a stand has to be taken down first. The lock is asked about last, so requests that
  // fail anyway do not raise it.
  if (!weapon || weapon->place || asksForLock(player)) return;
  giveCurrency(player, CapitalType::WEAPON_SOUL, weapon->price());
  tell(player, "Sold for {0} blade spirits. | 出售成功，获得{0}兵魄。", weapon->price());
  // Comes after both uses of the price, because the pointer leads into this entry.
  arsenalOf(player).weapons.erase(index);
  player.send(GC_REMOVE_SUPERIOR_WEPON_ITEM, {.bagID = WEAPON_BAG, .index = static_cast<i16>(index)});
}

void preview(Session& player, i32 index) {
  const Weapon* weapon = weaponAt(player, index);
  if (!weapon) return;
  // Starts from the bare weapon, whatever its present form. The loop below adds the form after
  // each step until nothing can grow, which makes eight.
  Weapon form{weapon->kind};
  List<SuWeaponItemData> forms{itemOf(player, index, form)};
  while (form.grows()) forms.push_back(itemOf(player, index, form = form.next()));
  // The sum is the place of the present form in the list, because stages begin only after the
  // third star: 3 stars at stage 2 is index 5.
  player.send(GC_SU_WEAPON_PREVIEW_PANEL, {.currentIndex = weapon->stars + weapon->stage, .notice = forms});
}

void showTable(Session& player) {
  const Arsenal& arsenal = arsenalOf(player);
  // Never below 0, so a time that has passed counts as a free draw.
  const i64 wait = std::max<i64>(arsenal.freeAt - timeOf(player), 0);
  player.send(GC_WEAPON_SPECTRUM_PANEL,
              {.weaponCharmLeft = static_cast<i32>(currencyOf(player, CapitalType::WEAPON_CHARM)),
               .priceOfItem = CHARM_PRICE,
               .oneBuyPriceOfGold = ONE_PRICE,
               .tenBuyPriceOfGold = TEN_PRICE,
               .hasDiscount = 1,
               .discountValue = DISCOUNT,
               .freeCount = wait == 0,
               .leftTimesToFree = Long::of(static_cast<u64>(wait)),
               .willArisePurpleCount = arsenal.untilPurple});
}

// Draws fragments. autoSell sells fragments up to quality 3 + autoSell at once.
void draw(Session& player, i32 count, i32 autoSell) {
  constexpr i32 FRAGMENT_PRICE = 15;
  // A reference, so the count goes on across separate draws and is kept with the arsenal.
  i32& untilPurple = arsenalOf(player).untilPurple;
  List<SuWeaponFragmentItemsData> results;
  for (i32 n = 0; n < count; ++n) {
    // The first part picks one of the two groups of three in KINDS, the second the weapon in it.
    // Index 2 of a group is the purple one, and it comes up only when untilPurple is 0. The other
    // draws give quality 4 or 5.
    const i32 kind = static_cast<i32>(3 * randomBelow(2) + (untilPurple == 0 ? 2 : randomBelow(2)));
    const i32 quality = KINDS[kind].quality;
    // Starts again at 9, so nine draws count down to 0 and the tenth is purple.
    untilPurple = quality == PURPLE ? PURPLE_EVERY - 1 : untilPurple - 1;
    // With autoSell 1, quality 4 is sold and 5 is kept. With 0 nothing is sold, since 4 is the
    // lowest quality here. Sold fragments still appear in the results.
    quality <= 3 + autoSell ? giveCurrency(player, CapitalType::WEAPON_SOUL, FRAGMENT_PRICE)
                            : addFragments(player, kind, 1);
    results.push_back({.fragmentName = say(player, KINDS[kind].name),
                       .fragmentIcon = std::to_string(FIRST_ICON + kind),
                       .relationshipHero = heroOf(player, kind),
                       .rarityId = quality});
  }
  player.send(GC_FRAGMENT_EXTRACT_RESULT, {.results = results});
  showTable(player);
}

void drawWithoutGold(Session& player, i32 type, i32 autoSell) {
  i64& freeAt = arsenalOf(player).freeAt;
  // A free draw needs its time to have come, and any other type is paid with charms. If that
  // fails, the client gets the current table and no draw.
  if (type == FragmentDraw::FREE ? freeAt > timeOf(player)
                                 : !takeCurrency(player, CapitalType::WEAPON_CHARM, CHARM_PRICE))
    return showTable(player);
  // Counted from now, so free draws do not pile up while the player is away.
  if (type == FragmentDraw::FREE) freeAt = timeOf(player) + FREE_EVERY;
  draw(player, 1, autoSell);
}

}  // namespace

ANSWERS {
  server.entered.add(&server, [](Session& player) {
    tellBags(player);
    countCollection(player);
  });
  server.on(CG_SU_WEAPON_PANEL, showCollection);
  server.on(CG_SU_WEAPON_CONDITION_LIST, showConditions);
  server.on(CG_SU_WEAPON_OPEN, [](Session& player) {
    i32& open = arsenalOf(player).openPlaces;
    // With all stands open the first test fails and nothing is paid. Both panels are sent in
    // either case.
    if (open < PLACES && takeCurrency(player, CapitalType::WEAPON_SOUL, PLACE_COST)) ++open;
    showCollection(player);
    showConditions(player);
  });
  server.on(CG_SU_WEAPON_EQUIP, place);
  server.on(CG_SU_WEAPON_UNEQUIP, [](Session& player, i32 index) { place(player, index, 0); });
  server.on(CG_SU_WEAPON_COMPOSE, compose);
  for (const auto& step : {CG_SU_WEAPON_UPSTAR, CG_SU_WEAPON_WAKEUP, CG_SU_WEAPON_BROKEN,
                           CG_SU_WEAPON_REINCARNATE, CG_SU_WEAPON_HALLOWED})
    server.on(step, enhance);
  server.on(CG_SU_WEAPON_ENHANCE_NOTICE, [](Session& player, i32 type, i32 index) {
    // Shows the weapon as it would be after the next step. A finished weapon is shown unchanged.
    if (const Weapon* weapon = weaponAt(player, index))
      player.send(GC_SU_WEAPON_ENHANCE_NOTICE,
                  {.enhanceType = type, .bagIndex = index, .notice = itemOf(player, index, weapon->next())});
  });
  server.on(CG_REQ_SELL_SUWEAPON, sell);
  server.on(CG_SU_WEAPON_PREVIEW, preview);
  server.on(CG_REQ_WEAPON_SPECTRUM_PANEL, showTable);
  server.on(CG_REQ_FRAGMENT_EXTRACT_AUTO_SELL, drawWithoutGold);
  server.sells(
      ConsumeType::SUPERIORWEAPON_TABLE,
      [](Session&, const List<i32>& order) {
        // Also copes with an empty order, which gets the price of a single draw: 50 * 80 / 100 =
        // 40.
        return !order.empty() && order[0] == FragmentDraw::TEN_FOR_GOLD ? TEN_PRICE
                                                                        : ONE_PRICE * DISCOUNT / 100;
      },
      [](Session& player, const List<i32>& order) {
        // The first entry chooses between ten draws and one, and the second is passed on as
        // autoSell.
        if (order.size() == 2) draw(player, order[0] == FragmentDraw::TEN_FOR_GOLD ? 10 : 1, order[1]);
      });
  server.helps[35] = {
      "A weapon on a stand strengthens all your heroes. | 放入兵器架的神兵可为全体武将提供加成。",
      "Its special effect works while its own hero serves you. | 拥有对应武将时，神兵特效生效。"};
  server.helps[37] = {
      "Two fragments and some blade spirits make a weapon. | 两枚碎片加上兵魄可合成神兵。",
      "With all its stars, a weapon can rise to its next stage. | 神兵满星后可进入下一阶段。"};
  server.helps[166] = {"Every eight hours, one draw is free. | 每八小时可免费抽取一次。",
                       "Every tenth draw brings a purple fragment. | 每十次必得紫色碎片。"};
}

}  // namespace realm
