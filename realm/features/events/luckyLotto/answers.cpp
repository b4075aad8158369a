/*
 * Runs a lottery in which a draw costs tickets and picks a slot that has not been won, and a
 * separate claim pays its prize. The Lotto record kept for each player links the two steps: post
 * holds the drawn slot until the claim, and won remembers the slots already drawn. Claiming the
 * last slot also awards the hero. Each request ends by sending the whole panel again.
 */
#include <set>

#include "engine/codec/json.h"
#include "game/model/capital_type.h"
#include "game/net/message/intention_lottery.h"
#include "realm/features/events/draws.h"
#include "realm/server/heroes.h"

namespace realm {
// A lottery with ten slots, each of which can be won once. The player who has won all slots receives the
// hero.
namespace {
using namespace IntentionGCMessage;

constexpr i32 TYPE = 2800, SLOTS = 10, COST = 3, HERO = Roster::ZHOU_YU;

// A post of -1 means that no prize waits. A slot enters won when it is drawn, not when it is
// claimed. Sixty tickets pay for twenty draws, twice what the ten slots need.
struct Lotto {
  i32 tickets = 60, post = -1;
  std::set<i32> won;
};
Lotto& lottoOf(Session& player) { return kept<Lotto>(player, "lotto"); }

void sendLotto(Session& player) {
  const Lotto& lotto = lottoOf(player);
  // HERO must be a figure that findFigure knows, since the result is dereferenced at once.
  const Figure& figure = *findFigure(HERO);
  MilitaryHeroInfoData hero;
  hero.heroID = hero.headIconID = hero.modelID = HERO;
  hero.name = say(player, figure.name);
  hero.quality = figure.quality;
  hero.govern = figure.govern;
  hero.brave = figure.brave;
  hero.soldierName = say(player, "Archers | 弓兵");
  hero.skillName = say(player, "Red Cliffs | 火烧赤壁");
  hero.terrainTalentName = say(player, "Rivers | 水战");
  hero.heroTalent = say(player, "On the water, nobody withstands his fire. | 水战之中，火攻无敌。");
  Of<GC_LUCKY_LOTTERY_PANEL> panel{
      .intentionId = Activity::INSTANCE,
      .leftTime = Activity::secondsLeft(player),
      .intentionState = 1,
      .state = static_cast<i8>(lotto.post < 0 ? DrawPhase::STATE_BEGIN : DrawPhase::STATE_RECEIVE_ANIMATE),
      .lotteryCost = COST,
      .playerLottery = lotto.tickets,
      .post = static_cast<i8>(lotto.post),
      .preciousReward = {.rewardIconId = HERO,
                         .rewardName = hero.name,
                         .rewardType = PreciousReward::HERO,
                         .heroDetail = {hero}},
      .extraInfo = writeJson(Value::table(
          {{"replaceInfo",
            say(player, "If you already have him, you get {0} gold instead. | 已拥有该武将则改得{0}金币。",
                GOLD_FOR_A_KNOWN_HERO)}}))};
  // The slot number is also the prize index, here and in the claim, so the panel shows what will
  // be paid.
  for (i32 slot = 0; slot < SLOTS; ++slot) {
    const PlainPrize prize = plainPrizeAt(slot);
    panel.rewardList.push_back({.prizeType = prize.prizeType,
                                .iconId = prize.iconId,
                                .itemName = prize.name,
                                .amount = prize.amount,
                                .alreadyHave = lotto.won.contains(slot)});
  }
  player.send(GC_LUCKY_LOTTERY_PANEL, panel);
}

const RunningActivity lotto{{.type = TYPE,
                             .name = "Lucky Lotto | 幸运乐透",
                             .desc = "Ten slots, and none is drawn twice. | 十格好礼，抽中不重复。",
                             .enter = sendLotto}};

}  // namespace

ANSWERS {
  server.on(IntentionCGMessage::CG_LUCKY_LOTTERY, [](Session& player, i32, i8 option) {
    Lotto& lotto = lottoOf(player);
    if (option == DrawOption::CLAIM && lotto.post >= 0) {
      // The exchange reads the slot and clears it in one step, so a repeated claim finds -1 and
      // pays nothing.
      reward(player, {prizeAt(std::exchange(lotto.post, -1))});
      // The set is full from the tenth draw on, but this runs only in a claim. As no draw can
      // follow, the hero is awarded once.
      if (std::ssize(lotto.won) == SLOTS) awardHero(player, HERO);
    } else if (option == DrawOption::DRAW && lotto.post < 0 && std::ssize(lotto.won) == SLOTS) {
      // This case must come before the draw: with all slots won, the search for a free one would
      // never end.
      tell(player, "You have won all ten slots. | 十格奖励已全部抽完。");
    } else if (option == DrawOption::DRAW && lotto.post < 0 && lotto.tickets < COST) {
      tell(player, "Not enough tickets. | 彩票不足。");
    } else if (option == DrawOption::DRAW && lotto.post < 0) {
      lotto.tickets -= COST;
      // A slot that is already won passes the draw on to the next one, wrapping at the end: if 8
      // and 9 are won, a random 8 becomes 0.
      lotto.post = randomBelow(SLOTS);
      while (!lotto.won.insert(lotto.post).second) lotto.post = (lotto.post + 1) % SLOTS;
    }
    sendLotto(player);
  });
  server.helps[117] = {"Each draw costs tickets and empties a slot. | 每次抽取消耗彩票，并清空一格。"};
}

}  // namespace realm
