// Formations: four of them, the factory that raises them all, and the heroes who get their skill.
#include <set>

#include "game/model/capital_type.h"
#include "game/net/message/battlefront.h"
#include "practice/server/belongings.h"
#include "practice/server/heroes.h"
#include "practice/server/kept.h"
#include "practice/server/realm.h"
#include "practice/server/words.h"

namespace practice {
namespace {
using namespace BattlefrontCGMessage;
using namespace BattlefrontGCMessage;

constexpr i32 FLAGS = 50, HIGHEST_LEVEL = 30, SKILL_LEVELS = 3, LEVELS_OF_A_SKILL = 10, SLOTS = 9;
// The price of one strengthening step. The intensify handler takes it anew for each step, so four
// steps cost 8000 silver and 20 flags.
const List<BonusInfoData> INTENSIFY_COSTS = {{CapitalType::SILVER, 2000}, {FLAGS, 5}};

// Each counters the next.
struct Pattern {
  // Both texts hold English and Chinese in one string, which say() resolves for the player.
  const char *name, *skill;
  // One-based places out of SLOTS, five for each pattern.
  List<i32> slots;
};
// The IDs must run from 1 to 4 without a gap, because formationsOf finds the neighbours in the
// counter ring by arithmetic on them.
const std::map<i32, Pattern> PATTERNS = {{1, {"Arrowhead | 锋矢阵", "Piercing Rush | 破阵", {2, 4, 5, 6, 8}}},
                                         {2, {"Crane Wing | 鹤翼阵", "Encirclement | 合围", {1, 3, 4, 6, 8}}},
                                         {3, {"Fish Scale | 鱼鳞阵", "Iron Wall | 铁壁", {2, 4, 6, 7, 9}}},
                                         {4, {"Crescent | 偃月阵", "Moon Slash | 月斩", {1, 3, 5, 7, 9}}}};

// One player's progress. The level and its experience are shared by all formations, while line-ups
// are kept for each one.
struct Army {
  i32 level = 9, exp = 40, inUse = 1;
  std::set<i32> active{1, 2};
  // Holds nine entries by formation ID: -1 is a closed place, 0 an open one without a hero,
  // anything else a hero ID.
  std::map<i32, List<i32>> lineUps;
  List<i32> skilled;
  // Integer division gives 1 at level 9, 2 at 10 and 3 at 20. The cap matters at level 30, which
  // would otherwise give 4.
  i32 skillLevel() const { return std::min(level / LEVELS_OF_A_SKILL + 1, SKILL_LEVELS); }
};
Army& armyOf(Session& player) { return kept<Army>(player, "formations"); }

// Builds a line-up when first asked for and afterwards returns the stored one, so a saved order
// survives. The ID must be a key of PATTERNS, or at() throws.
List<i32>& lineUpOf(Session& player, i32 id) {
  List<i32>& slots = armyOf(player).lineUps[id];
  if (!slots.empty()) return slots;
  slots.assign(SLOTS, -1);
  const List<Hero*> heroes = fightingHeroes(player.role());
  auto next = heroes.begin();
  // Heroes fill the pattern's places in order. Three heroes in pattern 1 take places 2, 4 and 5,
  // leaving 0 in 6 and 8; heroes beyond the fifth are left out.
  for (i32 slot : PATTERNS.at(id).slots)
    slots[static_cast<std::size_t>(slot - 1)] = next == heroes.end() ? 0 : (*next++)->heroID;
  return slots;
}

Text skillText(Session& player, i32 level) {
  return say(player, "{0}% chance of a second strike. | {0}%几率追加一次攻击。", 5 * level);
}

List<BattleFrontMsgModelData> formationsOf(Session& player) {
  const Army& army = armyOf(player);
  // Bonuses grow with the shared level: a step of 21 at level 9 reads +189.
  auto gain = [&](const char* name, i32 step) {
    return List<AttributeInfoMsgData>{{say(player, name), " +" + std::to_string(step * army.level)}};
  };
  List<BattleFrontMsgModelData> formations;
  for (const auto& [id, pattern] : PATTERNS) {
    const bool isActive = army.active.contains(id);
    // An inactive formation shows its bare place numbers instead of a line-up. State is -1 when
    // inactive, 1 when in use and 0 when merely active. The ring wraps around: for ID 1, id % 4 +
    // 1 gives 2, which it counters, and (id + 2) % 4 + 1 gives 4, which counters it.
    formations.push_back(
        {.battleFrontId = id,
         .name = say(player, pattern.name),
         .heros = isActive ? lineUpOf(player, id) : pattern.slots,
         .attrs = gain("Troops | 兵力", 20 + id),
         .frontRowAttrs = gain("Defence | 防御", 6),
         .middleRowAttrs = gain("Troops | 兵力", 15),
         .backRowAttrs = gain("Attack | 攻击", 8),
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
  List<BonusInfoData> costs = INTENSIFY_COSTS;
  // Works on a copy, since the amount owned differs by player and the shared costs are constant.
  for (BonusInfoData& cost : costs)
    cost.extraInfo = R"({"have":)" + std::to_string(currencyOf(player, cost.bonusType)) + "}";
  // The third value is the experience needed for the next level, 90 at level 9. It must match the
  // threshold in the intensify handler.
  return {army.level, army.exp, 10 * army.level, costs, army.level == HIGHEST_LEVEL};
}

Text skillOf(Session& player) {
  const Army& army = armyOf(player);
  const i32 level = army.skillLevel();
  Text ids;
  for (i32 id : army.skilled) ids += (ids.empty() ? "" : ",") + std::to_string(id);
  // The outer braces stay outside the template, where braces mark placeholders. At skill level 1
  // the next one opens at 10; at level 3 there is none, so -1 is sent.
  return "{" +
         framework::StringUtil::substitute(
             R"("currLevel":{0},"heroMaxCount":{0},"nextOpenLevel":{1},"nextSkillNum":{2},"heroCount":{3},"heroIds":"{4}")",
             level, level < SKILL_LEVELS ? level * LEVELS_OF_A_SKILL : -1, std::min(level + 1, SKILL_LEVELS),
             std::ssize(army.skilled), ids) +
         "}";
}

// Sends the whole state, so a handler need not work out what changed. The factory is not included;
// the intensify handler sends that itself.
void sendUpdate(Session& player) {
  player.send(GC_UPDATE_BATTLEFRONT_INFO, {formationsOf(player), skillOf(player)});
}

}  // namespace

ANSWERS {
  server.helps[146] = {
      "Drag a hero of the formation in use to another place, then save. | "
      "拖动使用中阵法的武将可调整站位，调整后请保存。",
      "Strengthening raises all formations. | 强化可提升所有阵法。"};
  server.on(CG_BATTLEFRONT_PANEL, [](Session& player) {
    player.send(GC_BATTLEFRONT_PANEL_MENU, {formationsOf(player), factoryOf(player), skillOf(player)});
  });
  server.on(CG_BATTLEFRONT_INTENSIFY, [](Session& player, i32 times) {
    Army& army = armyOf(player);
    Of<GC_BATTLEFRONT_INTENSIFY> reply;
    // Payment comes last in the condition, so nothing is taken once the count or the highest level
    // is reached. Running out of means ends the loop but keeps the steps already paid for.
    for (i32 time = 1; time <= times && army.level < HIGHEST_LEVEL && take(player, INTENSIFY_COSTS); ++time) {
      // The fourth, eighth and so on step of one request gives double; the count starts again with
      // the next request.
      const i32 gain = time % 4 == 0 ? 20 : 10;
      (gain == 20 ? reply.exp_2 : reply.exp_1) += gain;
      // The old level sets the amount subtracted, then the level rises. From level 9 with 40,
      // gains of 10, 10, 10 and 20 reach 90, leaving level 10 with 0. One check is enough, as a
      // gain of 20 cannot cross two thresholds.
      if ((army.exp += gain) >= 10 * army.level) army.exp -= 10 * army.level++;
    }
    reply.factoryInfo = factoryOf(player);
    player.send(GC_BATTLEFRONT_INTENSIFY, reply);
    sendUpdate(player);
  });
  server.on(CG_ACTIVATE_BATTLEFRONT, [](Session& player, i32 id) {
    // The ID is checked before the payment, so an unknown one costs nothing. The price repeats
    // activateRes in formationsOf; change both together.
    if (PATTERNS.contains(id) && take(player, {{CapitalType::GOLD, 50 * id}}))
      armyOf(player).active.insert(id);
    // Sent after a refusal too, so the client gets the state that really holds.
    sendUpdate(player);
  });
  server.on(CG_USE_BATTLEFRONT, [](Session& player, i32 id) {
    if (armyOf(player).active.contains(id)) armyOf(player).inUse = id;
    sendUpdate(player);
  });
  server.on(CG_SAVE_HEROSITE, [](Session& player, i32 id, const List<i32>& heroes) {
    // A permutation has the same entries, so saving can reorder heroes but not add, drop or double
    // one. The ID check must come first to keep at() from throwing.
    if (PATTERNS.contains(id) && std::ranges::is_permutation(heroes, lineUpOf(player, id)))
      lineUpOf(player, id) = heroes;
    sendUpdate(player);
  });
  server.on(CG_BATTLE_FRONT_CONFIG, [](Session& player, i32 first, i32 second, i32 third) {
    // -1 marks an unused choice: 5, -1, 7 is stored as 5, 7.
    std::erase(armyOf(player).skilled = {first, second, third}, -1);
    sendUpdate(player);
  });
  server.on(CG_MAGNIFIER_PANEL, [](Session& player, i32 id) {
    List<BattleFrontSkillInfoMsgData> levels;
    // An unknown ID yields an empty list. The opening levels come out as 1, 10 and 20, in step
    // with Army::skillLevel.
    for (i32 level = 1; PATTERNS.contains(id) && level <= SKILL_LEVELS; ++level)
      levels.push_back({id, say(player, PATTERNS.at(id).skill), level, SKILL_LEVELS,
                        say(player, "Damage +{0}% | 伤害+{0}%", 2 * level), skillText(player, level),
                        std::max((level - 1) * LEVELS_OF_A_SKILL, 1), level});
    player.send(GC_MAGNIFIER_PANEL, {levels, armyOf(player).skillLevel()});
  });
}

}  // namespace practice
