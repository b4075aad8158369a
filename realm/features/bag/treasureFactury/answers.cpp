// The treasure workshop.
#include <set>

#include "game/model/capital_type.h"
#include "game/net/message/cimelia.h"
#include "realm/features/bag/weapon/smithy.h"
#include "realm/server/heroes.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace CimeliaCGMessage;
using namespace CimeliaGCMessage;
using namespace RoleProperties;

// Strengthens treasures, rerolls their deputy attributes, exchanges their skills and raises the
// level of the player's workshop. Requests name a treasure by index and wearer, and treasureAt
// looks it up in the bag or among the worn items of that hero. Progress, deputies and skills are
// stored in the treasure's extraInfo, and tellItem follows their changes. The Factory kept for
// each player holds the workshop level and the wait for a free skill exchange, which decides both
// the price and what the panels show.
constexpr i32 TOP_FACTORY = 4, TOP_LEVEL = 30, STROKES = 5, SKILLS = 8;
// SILVER and STEEL_COST are charged per stroke, the others once per purchase.
constexpr i32 SILVER = 300, STEEL_COST = 10, UPGRADE_COST = 100, ATTRIBUTE_COST = 40, SKILL_COST = 60;
// The order matters: exchangeDeputies pairs each entry with the one two places further on,
// wrapping around at the end.
constexpr std::pair<i32, i32> DEPUTIES[] = {{HERO_ATK, 120},  // each with its maximum
                                            {HERO_DEFENCE, 90},
                                            {HERO_MATRIX_SOLIDER, 480},
                                            {HERO_SKILL_ATK, 12},
                                            {HERO_SKILL_DEFENCE, 12}};

struct Factory {
  i32 level = 1;
  Wait free = {};  // until the next free skill exchange
};

// The state is kept under this key and returned by reference, so changes made through it last.
Factory& factoryOf(Session& player) { return kept<Factory>(player, "treasureFactory"); }
// The result is 1 once the wait is over and 0 before, so free exchanges do not add up.
i32 freeExchanges(Session& player) { return factoryOf(player).free.isOver(player); }

// An empty wearer means the bag, otherwise the items worn by that hero. Items of other types count
// as not found.
CommonItem* treasureAt(Session& player, i32 index, Long wearer) {
  CommonItem* item = itemAt(player, wearer == Long() ? BagKind::BAG : BagKind::WORN, index, wearer);
  return item && item->itemType == ItemType::TREASURE ? item : nullptr;
}

// Finds the treasure of a request. The parameters start with the bag and the index, and end with the wearer.
CommonItem* treasureOf(Session& player, const List<i32>& order) {
  // At least three values are needed for the bag, the index and the wearer to be separate. The bag
  // value itself is not read: if no hero matches the last value, the treasure is looked up in the
  // bag.
  if (order.size() < 3) return nullptr;
  const Hero* wearer = findHero(player.role(), order.back());
  return treasureAt(player, order[1], wearer ? wearer->uuid : Long());
}

void showFactory(Session& player) {
  player.send(GC_REQUEST_CIMELIA_FACTORY, {.curLevel = factoryOf(player).level,
                                           .maxFactoryLvl = TOP_FACTORY,
                                           .freeConvertTimes = freeExchanges(player)});
}

// These are the costs of a single stroke; intensify multiplies them by the number of strokes.
void showCosts(Session& player, i32 index) {
  player.send(
      GC_CIMELIA_INTENSIFY_PANEL,
      {.bagIndex = index,
       .costs = {
           {.type = CapitalType::SILVER, .id = 0, .name = say(player, "Silver | 银币"), .amount = SILVER},
           {.type = CapitalType::PURIFIED_STEEL,
            .id = 0,
            .name = say(player, "Refined steel | 精铁"),
            .amount = STEEL_COST}}});
}

// Five strokes make a level, and each level adds 15 to every base attribute. Ten strokes on a
// treasure at level 10 with 3 strokes done give 13: two levels, 30 more on each attribute, and 3
// strokes kept towards level 13.
void intensify(Session& player, i32 index, i8 tenTimes, Long wearer) {
  CommonItem* treasure = treasureAt(player, index, wearer);
  if (!treasure || treasure->level >= TOP_LEVEL) return;
  // The progress is stored as text such as "3:5", of which atoi reads the 3; empty text counts as
  // 0. The strokes are limited to those left before the top level, so at level 29 with 3 done, a
  // request for ten makes and charges just 2.
  const i32 before = std::atoi(treasure->extraInfo["CimeliaIntensify"].toText().c_str()),
            times = std::min(tenTimes ? 10 : 1, STROKES * (TOP_LEVEL - treasure->level) - before);
  // Payment comes before any change, so the treasure stays as it was if the player cannot pay.
  if (!take(player,
            {{CapitalType::SILVER, SILVER * times}, {CapitalType::PURIFIED_STEEL, STEEL_COST * times}}))
    return;
  const i32 strokes = before + times, levels = strokes / STROKES;
  treasure->level = static_cast<i16>(treasure->level + levels);
  for (AttrDescBaseData& attribute : treasure->baseAttrs)
    attribute.mainValue = std::to_string(std::atoi(attribute.mainValue.c_str()) + 15 * levels);
  // Only the strokes beyond the last full level are kept, which keeps the stored count below
  // STROKES.
  setExtra(*treasure, "CimeliaIntensify", std::to_string(strokes % STROKES) + ":" + std::to_string(STROKES));
  setExtra(*treasure, "isMaxLevel", treasure->level == TOP_LEVEL ? 1 : 0);
  tellItem(player, *treasure);
  player.send(GC_CIMELIA_INTENSIFY_LEVEL_UP_NOTICE,
              {.lvupInfo = levels ? say(player, "Now at level {0} | 升至{0}级", treasure->level) : "",
               .stepInfo = "+" + std::to_string(times)});
}

// The empty wearer restricts this to treasures in the bag.
void deblock(Session& player, i32 index) {
  CommonItem* treasure = treasureAt(player, index, {});
  if (!treasure) return;
  setExtra(*treasure, "CimeliaState", false);
  tellItem(player, *treasure);
  player.send(GC_CIMELIA_DEBLOCK_NOTICE, {});
}

// Scales a maximum by rarity in sixths: 120 becomes 80 at rarity 4 and stays 120 at rarity 6.
// Multiplying first matters, since rarity / 6 alone would be 0 for anything below 6.
i32 valueAt(const CommonItem& treasure, i32 maximum) { return maximum * treasure.rarity / 6; }

// The panel is sent even if no treasure is found, then with the cost but no attributes.
void showDeputies(Session& player, i32 index, Long wearer) {
  Of<GC_CIMELIA_CHANGE_DEPUTY_PROP_PANEL> panel{.cost = ATTRIBUTE_COST};
  if (const CommonItem* treasure = treasureAt(player, index, wearer))
    for (auto [type, maximum] : DEPUTIES)
      panel.propInfos.push_back({.type = type,
                                 .value = valueAt(*treasure, maximum),
                                 .max = valueAt(*treasure, maximum) == maximum,
                                 .maxValue = maximum});
  player.send(GC_CIMELIA_CHANGE_DEPUTY_PROP_PANEL, panel);
}

// The new deputies always differ from the current ones.
void exchangeDeputies(Session& player, const List<i32>& order) {
  CommonItem* treasure = treasureOf(player, order);
  if (!treasure) return;
  // Only the type of the first deputy is compared. That suffices for a different pair, because no
  // two starting points give the same two entries, but a single type can return: entries 0 and 2
  // may become 2 and 4.
  const i32 former = treasure->extraInfo["CimeliaProperty"].at(0).at(0).toInt();
  std::size_t first = randomBelow(std::size(DEPUTIES));
  // Moving on by one place avoids the former type without drawing again.
  if (DEPUTIES[first].first == former) first = (first + 1) % std::size(DEPUTIES);
  Value deputies = Value::list();
  for (auto [type, maximum] : {DEPUTIES[first], DEPUTIES[(first + 2) % std::size(DEPUTIES)]})
    deputies.append(Value::list({type, valueAt(*treasure, maximum)}));
  setExtra(*treasure, "CimeliaProperty", deputies);
  tellItem(player, *treasure);
}

// The result depends on the type alone, so the panel and the exchange agree. Types 1 and 2 have
// fixed values and the rest are calculated: type 3 gets position 1, HERO_ATK with 90 and the
// attribute after HERO_SKILL_ATK with 3.
CimeliaSkillModelData skillOf(i32 type) {
  if (type == 1)
    return {.skilltype = type,
            .pos = 1,
            .propAType = HERO_ATK,
            .propAValue = "80",
            .propBType = HERO_DEFENCE,
            .propBValue = "40"};
  if (type == 2)
    return {.skilltype = type,
            .pos = 0,
            .propAType = HERO_DEFENCE,
            .propAValue = "90",
            .propBType = HERO_MATRIX_SOLIDER,
            .propBValue = "300"};
  return {.skilltype = type,
          .pos = type % 2,
          .propAType = HERO_ATK + type % 3,
          .propAValue = std::to_string(60 + 10 * type),
          .propBType = HERO_SKILL_ATK + type % 2,
          .propBValue = std::to_string(type)};
}

void showSkills(Session& player) {
  Of<GC_CIMELIA_CHANGE_SKILL_PANEL> panel{
      .free = static_cast<i8>(freeExchanges(player)), .cost = SKILL_COST, .skillCount = SKILLS};
  for (i32 type = 1; type <= SKILLS; ++type) panel.skillInfos.push_back(skillOf(type));
  player.send(GC_CIMELIA_CHANGE_SKILL_PANEL, panel);
}

// Skills that the treasure already has are free of charge.
i32 priceOfSkills(Session& player, const List<i32>& order) {
  // Six values are expected, with the skills wanted for the two slots at 3 and 4 and the wearer
  // last.
  const CommonItem* treasure = order.size() == 6 ? treasureOf(player, order) : nullptr;
  // The 0 stands for a slot that is to stay as it is, so it does not count as a new skill.
  std::set<i32> own{0};
  if (treasure)
    for (const Value& slot : treasure->extraInfo["CimeliaSkillInfo"].items()) own.insert(slot.at(6).toInt());
  // At least one choice must be new, otherwise the request is refused. The price is the same for
  // one new skill as for two.
  if (!treasure || (own.contains(order[3]) && own.contains(order[4])))
    return refuse(player, "Choose a new skill first. | 请先选择新的技能。");
  return freeExchanges(player) ? 0 : SKILL_COST;
}

void exchangeSkills(Session& player, const List<i32>& order) {
  CommonItem* treasure = order.size() == 6 ? treasureOf(player, order) : nullptr;
  if (!treasure) return;
  // The slots are edited in a clone and stored together by setExtra below.
  Value slots = treasure->extraInfo["CimeliaSkillInfo"].clone();
  for (std::size_t slot = 0; slot < 2; ++slot) {
    // A choice outside 1 to SKILLS, such as 0, leaves its slot unchanged.
    if (order[3 + slot] < 1 || order[3 + slot] > SKILLS) continue;
    const CimeliaSkillModelData skill = skillOf(order[3 + slot]);
    // The first value of the slot is carried over. The skill type must stay last, at position 6,
    // where priceOfSkills looks for it.
    slots.setAt(slot, Value::list({slots.at(slot).at(0), skill.propAType, skill.propAValue, skill.propBType,
                                   skill.propBValue, skill.pos, skill.skilltype}));
  }
  setExtra(*treasure, "CimeliaSkillInfo", slots);
  tellItem(player, *treasure);
  // The 24 hours start only when the free exchange was available; a paid one does not prolong the
  // wait. This must precede showSkills, so that the panel no longer offers a free exchange.
  if (freeExchanges(player)) factoryOf(player).free.set(player, 24 * 3600);
  player.send(GC_CONVERT_FREE_TIMES, {});
  showSkills(player);
}

}  // namespace

// Purchases have either a fixed price or a function that works it out and may refuse, as
// priceOfSkills does.
ANSWERS {
  server.on(CG_REQUEST_CIMELIA_FACTORY, showFactory);
  server.on(CG_CIMELIA_INTENSIFY_PANEL, showCosts);
  server.on(CG_CIMELIA_INTENSIFY, intensify);
  server.on(CG_CIMELIA_DEBLOCKING, deblock);
  server.on(CG_CIMELIA_CHANGE_DEPUTY_PROP_PANEL, showDeputies);
  server.on(CG_CIMELIA_CHANGE_SKILL_PANEL, showSkills);
  server.sells(ConsumeType::BAOWU_UPDATE, UPGRADE_COST, [](Session& player) {
    // The level stays at TOP_FACTORY once it is reached.
    factoryOf(player).level = std::min(factoryOf(player).level + 1, TOP_FACTORY);
    showFactory(player);
  });
  server.sells(ConsumeType::BAOWU_ATRRIBUTE, ATTRIBUTE_COST, exchangeDeputies);
  server.sells(ConsumeType::BAOWU_SKILL, priceOfSkills, exchangeSkills);
}

}  // namespace realm
