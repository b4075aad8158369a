// Three layers of five stages. Defeated stages can be swept while the player has stamina.
#include <set>

#include "game/model/capital_type.h"
#include "game/net/message/fightsoulmystery.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace FightsoulmysteryCGMessage;
using namespace FightsoulmysteryGCMessage;

// Full stamina pays for ten fights or sweeps. RESET is six hours in seconds.
constexpr i32 LAYERS = 3, STAGES = 5, STAMINA = 60, COST = 6, STAMINA_GOLD = 20, RESET = 6 * 3600;
constexpr const char* NAMES[LAYERS] = {"Sunken Forest | 幽林秘境", "Frozen Vault | 寒冰秘境",
                                       "Ember Throne | 炎狱秘境"};
constexpr i32 PLACES[STAGES][2] = {{210, 560}, {400, 370}, {570, 570}, {740, 350}, {920, 540}};

// Stages are beaten strictly in order, so one total describes the progress. The starting values
// show a new player two beaten stages, with the chest of the second still to be taken.
struct Mystery {
  i32 passed = 2;  // total over all layers
  i32 layer = 1;   // the layer on screen
  i32 stamina = STAMINA;
  std::set<i32> claimed{1};
  Wait reset = {};
  bool hasBegun = false;
};

Mystery& mysteryOf(Session& player) { return kept<Mystery>(player, "mystery"); }
// Numbers the stages from 1 to 15 across the layers: layer 2, stage 3 is number 8.
i32 numberOf(i32 layer, i32 stage) { return (layer - 1) * STAGES + stage; }
// Five stages passed open layer 2. After all 15 the division gives 4, which is limited to the last
// layer.
i32 layerInPlay(Session& player) { return std::min(mysteryOf(player).passed / STAGES + 1, LAYERS); }
bool isStage(i32 layer, i32 stage) { return layer >= 1 && layer <= LAYERS && stage >= 1 && stage <= STAGES; }

List<BonusInfoData> firstReward(i32 number) {
  return {{CapitalType::GOLD, 10 + 2 * number},
          itemBonus(ItemId::REFINING_STONE, 3),
          {CapitalType::FIGHT_SOUL_TOKEN, 10}};
}
List<BonusInfoData> sweepReward(i32 number) {
  return {{CapitalType::SILVER, 2000 + 500 * number}, {CapitalType::FIGHT_SOUL_TOKEN, 5}};
}
List<BonusInfoData> luckyReward() { return {itemBonus(ItemId::REFINING_STONE, 1)}; }

void sendPanel(Session& player, i32 layer) {
  Mystery& mystery = mysteryOf(player);
  // The reset has no timer of its own; it is carried out when the panel is next sent. While
  // hasBegun is false, the starting values are kept. Later resets return progress and stamina to
  // their initial state but carry claimed over, so each first reward is paid once in total.
  if (mystery.reset.isOver(player)) {
    if (mystery.hasBegun) mystery = {.passed = 0, .claimed = mystery.claimed};
    mystery.hasBegun = true;
    // Must follow the assignment above, which also replaces the wait.
    mystery.reset.set(player, RESET);
  }
  // A layer out of range stands for the one in play. A layer that is still locked gets a message,
  // and the layer on screen stays as it was.
  if (layer < 1 || layer > LAYERS) layer = layerInPlay(player);
  if (layer > layerInPlay(player))
    return tell(player, "Clear the layers before it first. | 请先通关前面的层。");
  mystery.layer = layer;
  List<LayerMsgInfoData> layers;
  for (i32 each = 1; each <= LAYERS; ++each)
    layers.push_back(
        {.layer = each, .layerName = say(player, NAMES[each - 1]), .pass = mystery.passed >= each * STAGES});
  List<CustomsPassMsgInfoData> stages;
  for (i32 stage = 1; stage <= STAGES; ++stage) {
    const i32 number = numberOf(layer, stage);
    // After a reset, a stage that is beaten again shows no reward if its number is already in
    // claimed.
    const bool isPassed = number <= mystery.passed;
    stages.push_back({.customsPassId = stage,
                      .customsPassName = say(player, "Guard {0} | 第{0}关守卫", stage),
                      .x = std::to_string(PLACES[stage - 1][0]),
                      .y = std::to_string(PLACES[stage - 1][1]),
                      .customsPassICon = 10110 + stage,
                      .customsPassState = isPassed,
                      .customsPassRewardState = isPassed && !mystery.claimed.contains(number),
                      .firstBonusInfos = firstReward(number),
                      .mopUpBonusInfos = sweepReward(number),
                      .mopUpRandomBonusInfos = luckyReward()});
  }
  player.send(GC_FIGHT_SOUL_MYSTERY_PANEL, {.layer = layer,
                                            .open = 1,
                                            .resetTime = mystery.reset.left(player),
                                            .nowStamina = mystery.stamina,
                                            .maxStamina = STAMINA,
                                            .layerMsgInfoList = layers,
                                            .customsPassList = stages});
}

void challenge(Session& player, i32 layer, i32 stage) {
  const i32 number = numberOf(layer, stage);
  // Both checks are needed, because the number alone is ambiguous: layer 0 with stage 6 also gives
  // 1 and would index NAMES out of range.
  if (!isStage(layer, stage) || number != mysteryOf(player).passed + 1)
    return tell(player, "Beat the guards before it first. | 请先击败前面的守卫。");
  if (mysteryOf(player).stamina < COST) return tell(player, "You have no stamina left. | 体力不足。");
  // Stages 1 to 15 use the roster entries 5 to 19, each together with the following one, so the
  // roster needs at least 21 entries.
  const auto guard = static_cast<std::size_t>(number + 4);
  offerBattle(player, {.type = BattleType::BATTLE_TYPE_FIGHTSOUL_MYSTERY,
                       .name = say(player, NAMES[layer - 1]),
                       .enemies = troop(player, {roster()[guard].heroID, roster()[guard + 1].heroID},
                                        22 + 3 * number),
                       .extra = Value::table({{"useTili", COST}}),
                       .onEnd = [number](Session& lord, const Outcome& outcome) {
                         // A defeat costs no stamina. The number is captured by value because this
                         // runs after challenge has returned.
                         if (!outcome.isVictory) return;
                         mysteryOf(lord).stamina -= COST;
                         mysteryOf(lord).passed = number;
                       }});
}

// Sweeps a stage several times, with a separate reply for each sweep.
void sweep(GameServer& server, Session& player, i32 layer, i32 stage, i32 num, i32 times) {
  Mystery& mystery = mysteryOf(player);
  // Stamina is checked anew for each sweep. With 14 points and five sweeps requested, two succeed,
  // and the third reply reports the failure and ends the series.
  const bool isPossible = mystery.stamina >= COST;
  List<BonusInfoData> rewards;
  if (isPossible) {
    mystery.stamina -= COST;
    rewards = sweepReward(numberOf(layer, stage));
    // Every second sweep adds the lucky reward, so a series of five brings it twice.
    if (num % 2 == 0) rewards.push_back(luckyReward().front());
    give(player, rewards);
  }
  const bool isLast = num == times || !isPossible;
  player.send(
      GC_FIGHT_SOUL_MYSTERY_MOP_UP,
      {.layer = layer,
       .customsPassId = stage,
       .times = times,
       .num = num,
       .result = isPossible,
       .resultFailDetail = isPossible ? Text() : say(player, "You have no stamina left. | 体力不足。"),
       .canEnd = isLast,
       .bonusInfos = rewards});
  // The panel follows the last reply and shows the stamina that is left.
  if (isLast) return sendPanel(player, layer);
  // The session may have ended before the timer fires, so it is looked up again through the role
  // instead of being captured. If there is none, the remaining sweeps are dropped without cost.
  // The role must outlive the timer.
  setTimeout(&server, 700, [=, &server, &role = player.role()] {
    if (Session* lord = server.sessionOf(role)) sweep(server, *lord, layer, stage, num + 1, times);
  });
}

}  // namespace

ANSWERS {
  server.on(CG_FIGHT_SOUL_MYSTERY_PANEL, sendPanel);
  server.on(CG_FIGHT_SOUL_MYSTERY_BATTLE_INFO, challenge);
  server.on(CG_FIGHT_SOUL_MYSTERY_GET_REWARD, [](Session& player, i32 layer, i32 stage) {
    const i32 number = numberOf(layer, stage);
    if (!isStage(layer, stage) || number > mysteryOf(player).passed) return;
    // insert reports whether the number is new, so a second request pays nothing and just
    // refreshes the panel.
    if (mysteryOf(player).claimed.insert(number).second) reward(player, firstReward(number));
    sendPanel(player, layer);
  });
  server.on(CG_FIGHT_SOUL_MYSTERY_MOP_UP, [&server](Session& player, i32 layer, i32 stage, i32 times) {
    // Only beaten stages can be swept, and the client's count is limited to between one and five.
    if (isStage(layer, stage) && numberOf(layer, stage) <= mysteryOf(player).passed)
      sweep(server, player, layer, stage, 1, std::clamp(times, 1, 5));
  });
  server.sells(
      ConsumeType::FIGHTSOUL_MYSTERY_TILI,
      [](Session& player) {
        // The first function names the price or refuses the purchase; the second carries it out.
        if (mysteryOf(player).stamina < STAMINA) return STAMINA_GOLD;
        return refuse(player, "Your stamina is full. | 体力已满。");
      },
      [](Session& player) {
        // Adds 30 points up to the maximum: 50 becomes 60, not 80.
        mysteryOf(player).stamina = std::min(mysteryOf(player).stamina + 30, STAMINA);
        sendPanel(player, mysteryOf(player).layer);
      });
  server.helps[138] = {
      "Beat the guards of a layer one after another; the last opens the next layer. | "
      "依次击败守卫，通关后进入下一层。",
      "Take the chest above each beaten guard once. A sweep earns rewards again without a fight. | "
      "每关可领取一次通关宝箱，并可反复扫荡。"};
}

}  // namespace realm
