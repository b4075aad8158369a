// The five-elements array, with eight stages for each element and difficulty.
#include "game/model/capital_type.h"
#include "game/net/message/fiveelementsbattle.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/item_catalogue.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace FiveelementsbattleCGMessage;
using namespace FiveelementsbattleGCMessage;

// Lets a player spend energy to fight or sweep numbered stages and collect the rewards. The
// requests work on the player's Array, reached through arrayOf, which also refills energy on a new
// day. Stage::of decodes the id that a client sends, and the number of passed stages decides
// whether that stage can be swept. A fight leaves a callback that charges energy and records
// progress, while a sweep charges at once. First-win and sweep rewards wait in unclaimed until the
// player asks for them, and then the last shown panel is sent again.
constexpr i32 STAGES = 8, DIFFICULTIES = 3, MOST_ENERGY = 120, COST = 10, SEVERAL = 5, ENERGY_PRICE = 50;

struct Element {
  const char *name = nullptr, *rgb = nullptr;
};
const std::map<i32, Element> ELEMENTS = {{1, {"Metal | 金", "0xffe377"}},
                                         {2, {"Wood | 木", "0x8fe36a"}},
                                         {3, {"Water | 水", "0x7fd0ff"}},
                                         {4, {"Fire | 火", "0xff8a60"}},
                                         {5, {"Earth | 土", "0xeac99f"}}};

// ELEMENTS.at throws for an unknown element, so callers must check or replace it first.
Text titleOf(const Session& player, i32 element) {
  return say(player, "Array of {0} | {0}之阵", say(player, ELEMENTS.at(element).name));
}

// The id contains the element, the difficulty and the number as digits.
struct Stage {
  i32 element, difficulty, number;
  // Id 213 gives element 2, difficulty 1 and number 3. This works while difficulty and number stay
  // single digits. Nothing is checked here: id 210 gives number 0, so callers must test the parts
  // they rely on.
  static Stage of(i32 id) { return {id / 100, id / 10 % 10, id % 10}; }
  i32 id() const { return element * 100 + difficulty * 10 + number; }
  // Offered with a battle and, multiplied, for sweeps. Stage 213 gives 500 * 3 * 1 = 1500 silver
  // and one stone.
  List<BonusInfoData> rewards() const {
    return {{CapitalType::SILVER, 500 * number * difficulty},
            itemBonus(ItemId::elementStone(element - 1, 1))};
  }
  // Comes on top of rewards() for the first win. The callback in fight takes just the front entry,
  // so a second entry here would be lost.
  List<BonusInfoData> firstRewards() const { return {itemBonus(ItemId::elementStone(element - 1, 2))}; }
};

// A new player starts with two stages of element 2, difficulty 1 already passed.
struct Array {
  i32 energy = 100, day = 0;
  // Number of passed stages, by element and difficulty.
  std::map<std::pair<i32, i32>, i32> passed{{{2, 1}, 2}};
  List<BonusInfoData> unclaimed;
  // Element and difficulty of the last panel sent, so that claiming rewards can return to it.
  std::pair<i32, i32> shown{1, 1};
};
Array& arrayOf(Session& player) {
  Array& array = kept<Array>(player, "array");
  // The exchange stores today and returns the day of the previous access, so the refill happens
  // once, on the first access of a new day. Using max keeps a surplus: 30 becomes 120, but 150
  // stays 150.
  if (std::exchange(array.day, today(player)) != today(player))
    array.energy = std::max(array.energy, MOST_ENERGY);
  return array;
}
// Returns a reference so that a win can be written through it. A pair without an entry is created
// with 0 passed stages.
i32& passedOf(Session& player, i32 element, i32 difficulty) {
  return arrayOf(player).passed[{element, difficulty}];
}
bool isOpen(Session& player, i32 element, i32 difficulty) {
  return difficulty == 1 || passedOf(player, element, difficulty - 1) == STAGES;
}

// Changes and sends the energy in one step. A negative amount charges, and 0 just sends the
// current value. MOST_ENERGY is not a cap here, so bought energy can go above it.
void addEnergy(Session& player, i32 more) {
  player.send(GC_FEB_ENERGY_UPDATE, {arrayOf(player).energy += more, MOST_ENERGY});
}

// Tells the player when energy is short but deducts nothing; the caller charges separately.
bool hasEnergy(Session& player, i32 needed) {
  if (arrayOf(player).energy < needed) tell(player, "Not enough energy. | 体力不足");
  return arrayOf(player).energy >= needed;
}

void sendStages(Session& player, i32 element, i32 asked) {
  if (!ELEMENTS.contains(element)) element = 1;
  // The range is tested before isOpen. A difficulty that is out of range or still closed falls
  // back to 1, and the message below appears just when the player asked for a higher one.
  const i32 difficulty = asked >= 1 && asked <= DIFFICULTIES && isOpen(player, element, asked) ? asked : 1;
  const i32 passed = passedOf(player, element, difficulty);
  arrayOf(player).shown = {element, difficulty};
  if (asked > difficulty) tell(player, "Pass the easier stages first. | 请先通关上一难度");
  Of<GC_FEB_STAGE_PANEL> panel{.energy = arrayOf(player).energy,
                               .maxEnergy = MOST_ENERGY,
                               .elementId = element,
                               .difficulty = difficulty,
                               .currStageIndex = passed,
                               .maxStageCount = STAGES,
                               .title = titleOf(player, element),
                               .titleRgb = ELEMENTS.at(element).rgb,
                               .hasReward = !arrayOf(player).unclaimed.empty()};
  for (i32 id = 1; const char* name : {"Normal | 普通", "Hard | 困难", "Peerless | 炼狱"}) {
    panel.difficultys.push_back({.difficultyId = id,
                                 .name = say(player, name),
                                 .state = isOpen(player, element, id),
                                 .rgb = "0xffe9b8"});
    ++id;
  }
  // With 2 stages passed, stages 1 and 2 get state 2, stage 3 gets 1 and the rest get 0. The
  // terrain formula is the same as in fight, so change both together.
  for (i32 number = 1; number <= STAGES; ++number)
    panel.stages.push_back({.stageId = Stage{element, difficulty, number}.id(),
                            .terrainId = number % 5 + 1,
                            .stageState = number <= passed ? 2 : number == passed + 1,
                            .x = 235 * number - 90,
                            .y = number % 2 == 0 ? 160 : 280});
  player.send(GC_FEB_STAGE_PANEL, panel);
}

void fight(Session& player, Stage stage, const Text& title) {
  if (!hasEnergy(player, COST)) return;
  // Sends the energy without changing it. The cost is charged when the battle ends, whether won or
  // lost.
  addEnergy(player, 0);
  offerBattle(player, {.type = BattleType::BATTLE_TYPE_FIVE_ELEMENTS,
                       .name = title,
                       .terrain = stage.number % 5 + 1,
                       .enemies = anyTroop(player, 2, 10 * stage.difficulty + 3 * stage.number),
                       .rewards = stage.rewards(),
                       .onEnd = [stage](Session& player, const Outcome& outcome) {
                         addEnergy(player, -COST);
                         i32& passed = passedOf(player, stage.element, stage.difficulty);
                         // A repeated win stops here, so progress does not go back and the first
                         // rewards are not given twice.
                         if (!outcome.isVictory || stage.number <= passed) return;
                         passed = stage.number;
                         arrayOf(player).unclaimed.push_back(stage.firstRewards().front());
                       }});
}

}  // namespace

ANSWERS {
  server.helps[73] = {
      "Each stage costs energy and gives stones of its element. | 挑战关卡消耗体力，可获得对应五行的灵石。",
      "Each day begins with full energy. | 每日体力自动恢复至上限。",
      "A stage that you have won can be swept: you get its rewards again without a fight. | "
      "已通关的关卡可以扫荡。"};
  server.on(CG_FEB_MAIN_PANEL, [](Session& player) {
    List<FebElementsMenuModelData> menus;
    for (const auto& [id, element] : ELEMENTS) {
      i32 passed = 0;
      for (i32 difficulty = 1; difficulty <= DIFFICULTIES; ++difficulty)
        passed += passedOf(player, id, difficulty);
      // The buttons show Chinese characters for the elements, so the text contains the translated name.
      const Text progress =
          say(player, "{0} {1}/{2} | 进度{1}/{2}", say(player, element.name), passed, STAGES * DIFFICULTIES);
      menus.push_back({.elementId = id,
                       .icon = id,
                       .desc = progress,
                       .rgb = element.rgb,
                       .pass = passed == STAGES * DIFFICULTIES});
    }
    player.send(GC_FEB_MAIN_PANEL,
                {.energy = arrayOf(player).energy, .maxEnergy = MOST_ENERGY, .menus = menus});
  });
  server.on(CG_FEB_STAGE_PANEL, sendStages);
  server.on(CG_FEB_ADD_ENERGY, [](Session& player, i8 isConfirmed) {
    // An unconfirmed request gets the price question, and a confirmed one pays. The 50 in the text
    // and the 50 passed to addEnergy are the amount of energy and must match; ENERGY_PRICE is the
    // gold.
    if (isConfirmed == 0)
      return player.send(
          GC_FEB_ADD_ENERGY,
          {.addType = 2,
           .desc = say(player, "Buy 50 energy for {0} gold? | 花费{0}金币购买50点体力？", ENERGY_PRICE)});
    if (take(player, {{CapitalType::GOLD, ENERGY_PRICE}})) addEnergy(player, 50);
  });
  server.on(CG_FEB_BATTLE_INFO, [](Session& player, i32 id, i8 isConfirmed) {
    const Stage stage = Stage::of(id);
    // Must come before titleOf, which would throw for an unknown element.
    if (!ELEMENTS.contains(stage.element)) return;
    const Text title = titleOf(player, stage.element) + " " + std::to_string(stage.number);
    if (isConfirmed != 0) return fight(player, stage, title);
    // A passed stage gets the dialog with sweeps, any other the one that also lists the first
    // rewards.
    if (stage.number <= passedOf(player, stage.element, stage.difficulty))
      player.send(GC_FEB_BATTLE_CONFIRMED, {.stateId = id,
                                            .title = title,
                                            .sweepBonuses = stage.rewards(),
                                            .multiSweepCount = SEVERAL,
                                            .energy = COST});
    else
      player.send(GC_FEB_FIRST_BATTLE_CONFIRMED, {.stateId = id,
                                                  .title = title,
                                                  .sweepBonuses = stage.rewards(),
                                                  .extraBonuses = stage.firstRewards(),
                                                  .sweepCount = 1,
                                                  .energy = COST});
  });
  server.on(CG_FEB_BATTLE_SWEEP, [](Session& player, i32 id, i8 isSeveral) {
    const Stage stage = Stage::of(id);
    const i32 times = isSeveral != 0 ? SEVERAL : 1;
    // An unknown element or difficulty has 0 passed stages, so it is refused here as well. Number
    // 0 needs its own test because it is not above any count. Energy is tested last, so its
    // message appears just for a stage that can be swept.
    if (stage.number < 1 || stage.number > passedOf(player, stage.element, stage.difficulty) ||
        !hasEnergy(player, COST * times))
      return;
    List<BonusInfoData> rewards = stage.rewards();
    // Five sweeps of stage 212 turn 1000 silver into 5000 and cost 50 energy.
    for (BonusInfoData& reward : rewards) reward.bonusValue *= times;
    addEnergy(player, -COST * times);
    arrayOf(player).unclaimed.insert(arrayOf(player).unclaimed.end(), rewards.begin(), rewards.end());
    player.send(GC_FEB_REWARD_PANEL,
                {.rewardType = 2, .desc = say(player, "Sweeps: {0} | 扫荡{0}次", times), .bonuses = rewards});
  });
  server.on(CG_FEB_REWARD, [](Session& player) {
    // The list is emptied as it is handed over, so a second request finds nothing to pay.
    reward(player, std::exchange(arrayOf(player).unclaimed, {}));
    sendStages(player, arrayOf(player).shown.first, arrayOf(player).shown.second);
  });
}

}  // namespace realm
