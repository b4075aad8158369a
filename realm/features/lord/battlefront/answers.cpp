// Four formations, the factory that improves them, and the skill that they give to heroes.
#include <list>
#include <set>

#include "game/model/capital_type.h"
#include "game/net/message/battlefront.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace BattlefrontCGMessage;
using namespace BattlefrontGCMessage;

// Keeps a player's formations, places the fighting heroes in them and turns the formation in use
// into hero bonuses. The requests change the Army returned by armyOf, and most then call
// sendUpdate, which recounts the bonuses before it sends the new state. lineUpOf brings a stored
// line-up into agreement with the heroes who fight now whenever it is read. The factory level
// scales the bonuses of every formation and also sets the skill level.
constexpr i32 HIGHEST_LEVEL = 30, SKILL_LEVELS = 3, LEVELS_OF_A_SKILL = 10, SLOTS = 9;
const List<BonusInfoData> INTENSIFY_COSTS = {{CapitalType::SILVER, 2000}, {CapitalType::INNER_ENERGY, 5}};

// The bonus per level, by the hero's row.
constexpr Hero::Bonus ROWS[] = {{.defence = 6}, {.troops = 15}, {.atk = 8}};
i32 troopsFrom(i32 id) { return 20 + id; }  // bonus for all rows

// Each formation has an advantage over the next one.
struct Pattern {
  const char *name = nullptr, *skill = nullptr;
  List<i32> slots;
};
// The slots are numbered from 1 to 9, three to a row, and mark the five places that heroes can
// take. The ids must run from 1 without gaps, because formationsOf computes neighbours from them.
const std::map<i32, Pattern> PATTERNS = {{1, {"Arrowhead | 锋矢阵", "Piercing Rush | 破阵", {2, 4, 5, 6, 8}}},
                                         {2, {"Crane Wing | 鹤翼阵", "Encirclement | 合围", {1, 3, 4, 6, 8}}},
                                         {3, {"Fish Scale | 鱼鳞阵", "Iron Wall | 铁壁", {2, 4, 6, 7, 9}}},
                                         {4, {"Crescent | 偃月阵", "Moon Slash | 月斩", {1, 3, 5, 7, 9}}}};

// Formation 1 is in use at the start and is also in active. Keep inUse within active, since
// countFormation looks up its pattern.
struct Army {
  i32 level = 9, exp = 40, inUse = 1;
  std::set<i32> active{1, 2};
  std::map<i32, List<i32>> lineUps;
  List<i32> skilled;
  // Levels 1 to 9 give skill level 1, 10 to 19 give 2, and from 20 on the result stays at 3.
  i32 skillLevel() const { return std::min(level / LEVELS_OF_A_SKILL + 1, SKILL_LEVELS); }
};
Army& armyOf(Session& player) { return kept<Army>(player, "formations"); }

// Returns the slots of a formation. Heroes who no longer fight are replaced by new ones.
List<i32>& lineUpOf(Session& player, i32 id) {
  using namespace BattleFrontSlot;
  // A reference into the stored map, so the repairs below are kept and a caller can assign a new
  // line-up.
  List<i32>& slots = armyOf(player).lineUps[id];
  if (slots.empty()) {
    slots.assign(SLOTS, UNUSED);
    for (i32 slot : PATTERNS.at(id).slots) slots[slot - 1] = EMPTY;
  }
  std::list<i32> newcomers;
  for (const Hero* hero : fightingHeroes(player.role())) newcomers.push_back(hero->heroID);
  // remove takes a placed hero off the newcomers and returns how many it found. Zero means that
  // the hero no longer fights or already stood in an earlier slot, so the slot is emptied. This
  // loop must finish before the next one, or a hero with a later slot would be placed twice.
  for (i32& slot : slots)
    if (slot > EMPTY && newcomers.remove(slot) == 0) slot = EMPTY;
  // Heroes left over when the empty slots run out get no place.
  for (i32& slot : slots) {
    if (slot != EMPTY || newcomers.empty()) continue;
    slot = newcomers.front();
    newcomers.pop_front();
  }
  return slots;
}

// Updates the heroes' values with the bonuses of the formation.
void countFormation(Session& player) {
  const Army& army = armyOf(player);
  const List<i32>& slots = lineUpOf(player, army.inUse);
  for (Hero& hero : player.role().heroes) {
    // For a hero without a place this equals slots.size(), so gain stays empty and replaces any
    // earlier formation bonus.
    const auto place = static_cast<std::size_t>(std::ranges::find(slots, hero.heroID) - slots.begin());
    Hero::Bonus gain;
    if (place < slots.size()) {
      // Places 0 to 2 are the first row, 3 to 5 the second and 6 to 8 the third. In formation 1 at
      // level 9, place 4 gives (15 + 21) * 9 = 324 troops.
      gain = ROWS[place / 3];
      gain.troops += troopsFrom(army.inUse);
      for (i32* value : {&gain.atk, &gain.defence, &gain.troops}) *value *= army.level;
    }
    // The exchange stores the new bonus and returns the old one, so the player is told just about
    // heroes whose bonus changed.
    if (std::exchange(hero.bonuses["formation"], gain) != gain) tellHero(player, hero);
  }
}

Text skillText(Session& player, i32 level) {
  return say(player, "{0}% chance of a second strike. | {0}%几率追加一次攻击。", 5 * level);
}

List<BattleFrontMsgModelData> formationsOf(Session& player) {
  const Army& army = armyOf(player);
  auto gain = [&](const char* name, i32 step) {
    return List<AttributeInfoMsgData>{{say(player, name), " +" + std::to_string(step * army.level)}};
  };
  List<BattleFrontMsgModelData> formations;
  // An active formation sends its line-up with hero ids, an inactive one the slot numbers of its
  // pattern. The state is -1 for inactive, 1 for in use and 0 for active but not in use. The
  // advantage wraps around: formation 4 beats 4 % 4 + 1 = 1, and formation 1 is beaten by (1 + 2)
  // % 4 + 1 = 4.
  for (const auto& [id, pattern] : PATTERNS) {
    const bool isActive = army.active.contains(id);
    formations.push_back(
        {.battleFrontId = id,
         .name = say(player, pattern.name),
         .heros = isActive ? lineUpOf(player, id) : pattern.slots,
         .attrs = gain("Troops | 兵力", troopsFrom(id)),
         .frontRowAttrs = gain("Defence | 防御", ROWS[0].defence),
         .middleRowAttrs = gain("Troops | 兵力", ROWS[1].troops),
         .backRowAttrs = gain("Attack | 攻击", ROWS[2].atk),
         .battleFrontState = !isActive ? -1 : id == army.inUse,
         .activateRes = {{CapitalType::GOLD, 50 * id}},
         .restrainInfo = {{say(player, PATTERNS.at(id % 4 + 1).name), gain("Attack | 攻击", 10)}},
         .beRestrainInfo = {{say(player, PATTERNS.at((id + 2) % 4 + 1).name)}},
         .extraInfo = R"({"skillName":")" + say(player, pattern.skill) + R"(","skillDesc":")" +
                      skillText(player, army.skillLevel()) + R"("})"});
  }
  return formations;
}

BattleFrontFactoryMsgModelData factoryOf(Session& player) {
  const Army& army = armyOf(player);
  // A copy, because the amount that the player has is added to each cost.
  List<BonusInfoData> costs = INTENSIFY_COSTS;
  for (BonusInfoData& cost : costs)
    cost.extraInfo = R"({"have":)" + std::to_string(currencyOf(player, cost.bonusType)) + "}";
  return {.factoryLv = army.level,
          .factoryExp = army.exp,
          .maxExp = 10 * army.level,
          .upgradeCosts = costs,
          .fullStatus = army.level == HIGHEST_LEVEL};
}

Text skillOf(Session& player) {
  Army& army = armyOf(player);
  // Removes heroes who are gone or waiting from the stored list itself, so the count and the ids
  // below agree.
  std::erase_if(army.skilled, [&](i32 id) {
    const Hero* hero = findHero(player.role(), id);
    return !hero || hero->isWaiting;
  });
  const i32 level = army.skillLevel();
  const Text ids = framework::StringUtil::join(army.skilled, ",", [](i32 id) { return std::to_string(id); });
  // The outer braces are added separately because braces in the template mark placeholders. The
  // next opening level is 10 at skill level 1, 20 at level 2 and -1 at the highest.
  return "{" +
         framework::StringUtil::substitute(
             R"("currLevel":{0},"heroMaxCount":{0},"nextOpenLevel":{1},"nextSkillNum":{2},"heroCount":{3},"heroIds":"{4}")",
             level, level < SKILL_LEVELS ? level * LEVELS_OF_A_SKILL : -1, std::min(level + 1, SKILL_LEVELS),
             std::ssize(army.skilled), ids) +
         "}";
}

void sendUpdate(Session& player) {
  countFormation(player);
  player.send(GC_UPDATE_BATTLEFRONT_INFO, {formationsOf(player), skillOf(player)});
}

}  // namespace

ANSWERS {
  server.helps[146] = {
      "Drag a hero of the formation in use to another place, then save. | "
      "拖动使用中阵法的武将可调整站位，调整后请保存。",
      "Strengthening improves every formation. | 强化可提升所有阵法。"};
  // So that the bonuses apply even if the player never opens the formations.
  server.entered.add(&server, countFormation);
  server.on(CG_BATTLEFRONT_PANEL, [](Session& player) {
    countFormation(player);
    player.send(GC_BATTLEFRONT_PANEL_MENU, {.battleFrontList = formationsOf(player),
                                            .factoryInfo = factoryOf(player),
                                            .extraInfo = skillOf(player)});
  });
  server.on(CG_BATTLEFRONT_INTENSIFY, [](Session& player, i32 times) {
    Army& army = armyOf(player);
    Of<GC_BATTLEFRONT_INTENSIFY> reply;
    // The payment is tested last, so nothing is taken once the count or the highest level is
    // reached.
    for (i32 time = 1; time <= times && army.level < HIGHEST_LEVEL && take(player, INTENSIFY_COSTS); ++time) {
      // Every fourth round of one request gives 20; the count starts again with the next request.
      const i32 gain = time % 4 == 0 ? 20 : 10;
      (gain == 20 ? reply.exp_2 : reply.exp_1) += gain;
      // The old level sets the threshold and is then raised. From level 9 with 40 points, four
      // rounds add 10, 10, 10 and 20, which reaches 90 and leads to level 10 with 0 points.
      if ((army.exp += gain) >= 10 * army.level) army.exp -= 10 * army.level++;
    }
    reply.factoryInfo = factoryOf(player);
    player.send(GC_BATTLEFRONT_INTENSIFY, reply);
    sendUpdate(player);
  });
  server.on(CG_ACTIVATE_BATTLEFRONT, [](Session& player, i32 id) {
    // Gold is taken last, so an unknown or already active formation costs nothing. Formation 3
    // costs 150, the same formula as activateRes.
    if (PATTERNS.contains(id) && !armyOf(player).active.contains(id) &&
        take(player, {{CapitalType::GOLD, 50 * id}}))
      armyOf(player).active.insert(id);
    sendUpdate(player);
  });
  server.on(CG_USE_BATTLEFRONT, [](Session& player, i32 id) {
    if (armyOf(player).active.contains(id)) armyOf(player).inUse = id;
    sendUpdate(player);
  });
  server.on(CG_SAVE_HEROSITE, [](Session& player, i32 id, const List<i32>& heroes) {
    // The new list must hold exactly the entries of the current line-up in some order, so heroes
    // cannot be added, dropped or doubled. If it does not, the stored line-up is sent back
    // unchanged.
    if (PATTERNS.contains(id) && std::ranges::is_permutation(heroes, lineUpOf(player, id)))
      lineUpOf(player, id) = heroes;
    sendUpdate(player);
  });
  server.on(CG_BATTLE_FRONT_CONFIG, [](Session& player, i32 first, i32 second, i32 third) {
    // -1 stands for a place without a hero. skillOf, called through sendUpdate, then drops heroes
    // who are missing or waiting.
    std::erase(armyOf(player).skilled = {first, second, third}, -1);
    sendUpdate(player);
  });
  server.on(CG_MAGNIFIER_PANEL, [](Session& player, i32 id) {
    List<BattleFrontSkillInfoMsgData> levels;
    // An unknown id gives an empty list, because the loop condition fails before PATTERNS.at could
    // throw. The activation levels 1, 10 and 20 must agree with Army::skillLevel.
    for (i32 level = 1; PATTERNS.contains(id) && level <= SKILL_LEVELS; ++level)
      levels.push_back({.skillId = id,
                        .skillName = say(player, PATTERNS.at(id).skill),
                        .skillLevel = level,
                        .skillMaxLevel = SKILL_LEVELS,
                        .talentDesc = say(player, "Damage +{0}% | 伤害+{0}%", 2 * level),
                        .specialDesc = skillText(player, level),
                        .activationLevel = std::max((level - 1) * LEVELS_OF_A_SKILL, 1),
                        .heroNum = level});
    player.send(GC_MAGNIFIER_PANEL, {levels, armyOf(player).skillLevel()});
  });
}

}  // namespace realm
