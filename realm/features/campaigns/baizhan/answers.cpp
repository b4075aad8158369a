// Three opponents. Each one needs a higher level of anger, which grows with every battle.
#include "engine/codec/json.h"
#include "game/constant/game_func_type.h"
#include "game/model/capital_type.h"
#include "game/model/material_type.h"
#include "game/net/message/intention_challenges.h"
#include "realm/features/events/excitingActivity/activities.h"
#include "realm/features/home/area/learning.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/waiting.h"
#include "realm/server/words.h"

namespace realm {
namespace {

// Full anger is FOES * ANGER_A_LEVEL, 1200, which is level 3 and opens all three foes.
constexpr i32 FOES = 3, ANGER_A_LEVEL = 400, LEVEL_GOLD = 20, WAIT_GOLD = 10, WAIT = 600,
              ANGER_OF_A_BATTLE = 60, SILVER = 20'000, BUFF_TIME = 3600;
constexpr i8 BLOWS = 5;

// The state of one round. blows and isClaimed are indexed by slot, the position of a foe within
// the round.
struct Fury {
  // 920 anger is level 2, so a new player can face two foes at once.
  i32 anger = 920, round = 0;
  i8 blows[FOES] = {};
  bool isClaimed[FOES] = {};
  Wait nextRound;

  // A round ends when all rewards are claimed, not when the last foe falls.
  bool isOver() const { return std::ranges::count(isClaimed, true) == FOES; }
};

Fury& furyOf(Session& player) { return kept<Fury>(player, "baizhan"); }
// Drops the round from the id: 1, 4 and 7 all give slot 0. Ids below 1 are raised to 1, so the
// result is always a valid index.
i32 slotOf(i32 npcId) { return (std::max(npcId, 1) - 1) % FOES; }
// The middle foe gives faster learning, the other two give silver.
bool givesBuff(i32 slot) { return slot == 1; }

void sendPanel(Session& player) {
  Fury& fury = furyOf(player);
  // The next round begins here, when the panel is sent after the wait. Only anger and the round
  // number carry over, while blows, claims and the wait return to their defaults. A fresh wait
  // also counts as over, so isOver of the round must be checked too.
  if (fury.isOver() && fury.nextRound.isOver(player)) fury = {.anger = fury.anger, .round = fury.round + 1};
  const i32 level = fury.anger / ANGER_A_LEVEL;
  List<ChopBriefInfoData> foes;
  for (i32 slot = 0; slot < FOES; ++slot) {
    // Ids go on from round to round: 1 to 3 in round 0, 4 to 6 in round 1. The remainder below
    // keeps the index inside the roster.
    const i32 npcId = fury.round * FOES + slot + 1;
    const Figure& figure = roster()[static_cast<std::size_t>(npcId + 7) % roster().size()];
    const bool isFallen = fury.blows[slot] == BLOWS;
    // chopType is 3 for a fallen foe, 2 for one within reach and 1 for one who needs more anger.
    // rewardState is 2 before the claim and 3 after it, or 4 while a claimed buff is still at
    // work.
    foes.push_back({.chopType = static_cast<i8>(isFallen       ? 3
                                                : slot < level ? 2
                                                               : 1),
                    .npcId = npcId,
                    .iconId = std::to_string(isFallen ? MaterialType::SILVER : figure.heroID),
                    .npcName = say(player, figure.name),
                    .rewardType = static_cast<i8>(givesBuff(slot) ? 3 : 1),
                    .rewardState = static_cast<i8>(!fury.isClaimed[slot]                           ? 2
                                                   : givesBuff(slot) && learningRate(player) > 100 ? 4
                                                                                                   : 3),
                    .rewardValue = givesBuff(slot) ? 20 : SILVER,
                    .chopLevel = static_cast<i8>(slot + 1),
                    .totalChopCount = BLOWS,
                    .curChopCount = fury.blows[slot]});
  }
  player.send(
      IntentionGCMessage::GC_ANGER_CHOP_INTENTION,
      {.intentionId = Activity::INSTANCE,
       .leftTime = Activity::secondsLeft(player),
       .totalAnger = FOES * ANGER_A_LEVEL,
       .curAnger = fury.anger,
       .upLevelGold = LEVEL_GOLD,
       .angerLevel = static_cast<i8>(level),
       .challengeLeftTime = fury.nextRound.left(player),
       .challengeGold = WAIT_GOLD,
       .chopBriefs = foes,
       .extraInfo = writeJson(Value::table(
           {{"desc1", say(player,
                          "Each level of anger lets you face another foe. Hold the button to keep striking. "
                          "| 怒气每升一级可多挑战一名敌将。长按按钮可连续斩杀。")}}))});
}

// Opening the activity runs sendPanel, so that alone can begin the next round.
const RunningActivity hundredBattles{
    {.type = 20022,
     .name = "100 Wars | 百战沙场",
     .desc = "Gather anger, defeat famous foes and take their spoils. | 积攒怒气，斩杀名将，夺取战利品。",
     .enter = sendPanel}};

}  // namespace

ANSWERS {
  battleEnded().add(&server, [](Session& player, const Outcome& outcome, Value& shown) {
    i32& anger = furyOf(player).anger;
    // Anger stops at 1200: with 1170 a battle adds only 30. At the limit nothing is gained, and
    // the result screen gets no entry.
    const i32 gained = std::min(ANGER_OF_A_BATTLE, FOES * ANGER_A_LEVEL - anger);
    const bool isInvited = isOpen(player.role(), GameFuncType::QUICK_BAIJIANG);
    if (!isInvited || !outcome.isWatched || gained <= 0) return;
    anger += gained;
    shown.set("baizhanAnger", gained);
  });
  server.on(IntentionCGMessage::CG_CHOP_NPC, [](Session& player, i32 npcId) {
    Fury& fury = furyOf(player);
    const i32 slot = slotOf(npcId);
    // A strike needs enough anger and a foe who still stands. It spends no anger, and further
    // strikes on a fallen foe change nothing.
    if (slot < fury.anger / ANGER_A_LEVEL && fury.blows[slot] < BLOWS) ++fury.blows[slot];
    sendPanel(player);
  });
  server.on(IntentionCGMessage::CG_ANGER_CHOP_DRAW_REWARD, [](Session& player, i32 npcId) {
    Fury& fury = furyOf(player);
    const i32 slot = slotOf(npcId);
    // The exchange runs only for a fallen foe, so asking too early does not use up the claim, and
    // asking twice pays once.
    if (fury.blows[slot] == BLOWS && !std::exchange(fury.isClaimed[slot], true)) {
      if (givesBuff(slot))
        learnFaster(player, BUFF_TIME);
      else
        reward(player, {{CapitalType::SILVER, SILVER}});
      // The last claim starts the wait, so the panel sent below still shows the finished round.
      if (fury.isOver()) fury.nextRound.set(player, WAIT);
    }
    sendPanel(player);
  });
  server.sells(ConsumeType::BAIZHAN_SPEEDUP_LEVEL, LEVEL_GOLD, [](Session& player) {
    // Raises anger to the start of the next level and not by a full level: 450 becomes 800, 920
    // becomes 1200. The minimum keeps it from passing 1200.
    furyOf(player).anger = std::min(furyOf(player).anger / ANGER_A_LEVEL + 1, FOES) * ANGER_A_LEVEL;
    sendPanel(player);
  });
  server.sells(ConsumeType::BAIZHAN_NEXTNPC_CD, WAIT_GOLD, [](Session& player) {
    // With the wait gone, sendPanel begins the next round at once if the current one is finished.
    furyOf(player).nextRound = {};
    sendPanel(player);
  });
}

}  // namespace realm
