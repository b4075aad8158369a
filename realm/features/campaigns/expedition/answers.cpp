// A chain of nine stages: two generals, then a chest, and so on.
#include "game/model/capital_type.h"
#include "game/net/message/expedition.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace ExpeditionCGMessage;
using namespace ExpeditionGCMessage;

// Moves a player along a chain of stages in which every third is a chest and the others are
// battles. Progress is one number, next: lower stages are passed, the equal one is current, higher
// ones must wait. A won battle or a drawn chest raises it by one, and a reset sets it back to 1.
// Requests reach the record through expeditionOf, which first renews the daily counts.
constexpr i32 STAGES = 9;
constexpr i16 RESET_GOLD = 50;

constexpr i16 CHALLENGES_A_DAY = 3;

// After the chest of stage 9 is drawn, next is 10, and the panel shows all stages as passed.
struct Expedition {
  Period day;
  i32 next = 1;  // the current stage
  i8 freeResets = 1, goldResets = 2;
  // challenges can be fought now; onSale is how many more can still be bought today.
  i16 challenges = CHALLENGES_A_DAY, onSale = 5;
};

// Stage 1 counts as passed from the start, so a reset is possible at once.
const Expedition BEGUN{.next = 2};

Expedition& expeditionOf(Session& player) {
  Expedition& expedition = keptFrom(player, "chainOfGenerals", BEGUN);
  // A new day puts the resets and onSale back to their defaults, as they are not named here.
  // Challenges are only filled up: 1 left becomes 3, but 5 left, some of them bought, stay 5.
  if (expedition.day.isNew(player))
    expedition = {.day = expedition.day,
                  .next = expedition.next,
                  .challenges = std::max(expedition.challenges, CHALLENGES_A_DAY)};
  return expedition;
}
bool isChest(i32 stage) { return stage % 3 == 0; }
// Takes every second figure of the roster: stage 1 has index 2, stage 9 has index 18, so the
// roster needs at least 19 entries.
i32 generalOf(i32 stage) { return roster()[static_cast<std::size_t>(stage) * 2].heroID; }
// Stage 3 gives 12000 silver, 1500 steel and 1 stone; stage 9 gives three times as much.
List<BonusInfoData> chestOf(i32 stage) {
  return {{CapitalType::SILVER, 4000 * stage},
          {CapitalType::STEEL, 500 * stage},
          itemBonus(ItemId::REFINING_STONE, stage / 3)};
}

void sendPanels(Session& player) {
  const Expedition& expedition = expeditionOf(player);
  List<ExpeditionBarInfoData> stages;
  // The stages zigzag across the map: the first is at 110, 320, the second at 270, 170. The state
  // is 2 for passed, 1 for current (the comparison turned into a number) and 0 for those ahead.
  for (i32 id = 1; id <= STAGES; ++id)
    stages.push_back({.id = id,
                      .barType = static_cast<i8>(isChest(id) ? 2 : 1),
                      .barIcon = generalOf(id),
                      .positionX = 160 * id - 50,
                      .positionY = id % 2 == 0 ? 170 : 320,
                      .passState = static_cast<i8>(id < expedition.next ? 2 : id == expedition.next)});
  player.send(GC_EXPEDITION_MAP_PANEL,
              {.remainFreeResetCount = expedition.freeResets,
               .remainGoldResetCount = expedition.goldResets,
               .resetCost = RESET_GOLD,
               .stages = stages,
               .desc = say(player,
                           "Beat the generals in turn and open the chests behind them. A reset fills the "
                           "chests again. Challenges and resets come back every day. | "
                           "依次击败守将，开启沿途宝箱。重置后宝箱可再次领取。挑战与重置次数每日恢复。")});
  player.send(GC_EXPEDITION_CHALLGE_INFO_PANEL,
              {.remainChallengeCount = expedition.challenges, .canBuyChallengeCount = expedition.onSale});
}

constexpr char PASSED[] = "You have passed this stage. | 此关已通过。";

// Whether the stage is the current one. Otherwise the player sees the reason.
bool isNext(Session& player, i32 stage) {
  const i32 next = expeditionOf(player).next;
  if (stage < next) tell(player, PASSED);
  if (stage > next) tell(player, "Clear the stages before it first. | 请先通过前面的关卡。");
  return stage == next;
}

void challenge(Session& player, i32 stage) {
  // A chest is turned away without a word; for other stages isNext tells the reason.
  if (isChest(stage) || !isNext(player, stage)) return;
  if (expeditionOf(player).challenges == 0)
    return tell(player, "You have no challenges left. | 挑战次数已用完。");
  offerBattle(player, {.type = BattleType::BATTLE_TYPE_EXPEDITION,
                       .name = say(player, "Stage {0} | 第{0}关", stage),
                       .enemies = troop(player, {generalOf(stage + 1), generalOf(stage)},
                                        withinReach(player, 25 + 4 * stage)),
                       .rewards = {{CapitalType::SILVER, 1000 * stage}},
                       .onEnd = [](Session& lord, const Outcome& outcome) {
                         // The challenge is paid for when the battle ends, won or lost. The record
                         // is fetched again because a new day may have begun since the offer.
                         --expeditionOf(lord).challenges;
                         if (outcome.isVictory) ++expeditionOf(lord).next;
                       }});
}

bool isAtItsBeginning(Session& player) { return expeditionOf(player).next == 1; }
constexpr char NOTHING_TO_RESET[] = "The first stage is still before you. | 尚未通过第一关，无需重置。";

// resets refers to a count inside the player's own record, so lowering it here is what uses up the
// free or the bought reset.
void reset(Session& player, i8& resets) {
  if (isAtItsBeginning(player)) return tell(player, NOTHING_TO_RESET);
  if (resets > 0) {
    --resets;
    // Chests depend on next alone, so this is enough to let them be drawn again. Challenges are
    // not given back.
    expeditionOf(player).next = 1;
  }
  sendPanels(player);
}

}  // namespace

ANSWERS {
  server.on(CG_EXPEDITION_PANEL, sendPanels);
  server.on(CG_EXPEDITION_PERMIT, [](Session& player) { player.send(GC_EXPEDITION_PERMIT, {}); });
  server.on(CG_CHALLENGE, challenge);
  server.on(CG_OPEN_CHESTS, [](Session& player, i32 stage) {
    // For a battle stage isNext is called just for the message it may send; its result is thrown
    // away.
    if (!isChest(stage)) return void(isNext(player, stage));
    if (stage < expeditionOf(player).next) return tell(player, PASSED);
    // Looking into a chest changes nothing, so the chest of a later stage can be looked at too.
    player.send(GC_CHESTS_PANEL, {.barId = stage, .bonuses = chestOf(stage)});
  });
  server.on(CG_DRAW_CHESTS_BONUS, [](Session& player, i32 stage) {
    if (isChest(stage) && isNext(player, stage)) {
      // Raised before the reward is given: a second request for the same chest then fails in
      // isNext.
      ++expeditionOf(player).next;
      reward(player, chestOf(stage));
    }
    sendPanels(player);
  });
  server.on(CG_RESET_EXPEDITION, [](Session& player) { reset(player, expeditionOf(player).freeResets); });
  server.sells(
      ConsumeType::EXPEDITION_RESET,
      [](Session& player) {
        // Refused here as well as in reset, so that no price is named for a reset that would do
        // nothing.
        return isAtItsBeginning(player) ? refuse(player, NOTHING_TO_RESET)
               : expeditionOf(player).goldResets > 0
                   ? RESET_GOLD
                   : refuse(player, "You have no resets left. | 重置次数已用完。");
      },
      [](Session& player) { reset(player, expeditionOf(player).goldResets); });
  server.sells(
      ConsumeType::EXPEDITION_CHALLEGE,
      [](Session& player) {
        return expeditionOf(player).onSale > 0
                   ? 10
                   : refuse(player, "You cannot buy more challenges today. | 今日购买次数已用完。");
      },
      [](Session& player) {
        // One challenge moves from the stock on sale to those ready to be fought, which may lift
        // them above the daily 3.
        --expeditionOf(player).onSale;
        ++expeditionOf(player).challenges;
        sendPanels(player);
      });
}

}  // namespace realm
