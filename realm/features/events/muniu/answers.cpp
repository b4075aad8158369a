// The wooden oxen event. The player's battle exploits are simulated: each time the event is opened, half of
// the required exploits are added.
#include "game/constant/consume_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/intention_challenges.h"
#include "realm/features/events/draws.h"
#include "realm/features/events/excitingActivity/activities.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/server/belongings.h"
#include "realm/server/kept.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace IntentionCGMessage;
using namespace IntentionGCMessage;
using namespace MuNiuState;

constexpr i32 DAYS = 5, DAY_LENGTH = 12 * HOUR, ROUNDS = 3, WAGONS = 3, ONE_KEY = 100, PAID_DRAW = 20,
              GOAL = 60'000;  // exploits
constexpr i32 PAUSE = 600;    // seconds between two rounds

// Progress within one event day. A round goes from gathering through opening the wagons and the
// free draw to the paid draws, then to a pause or, after the last round, the end of the day. The
// defaults describe the start of a day, and both resets rely on them by naming just the fields to
// keep.
struct Oxen {
  i32 day = 2;
  Wait rest = {};  // of the day
  i32 round = 1, phase = GATHERING, draws = 0;
  i32 exploits = 0;
  std::array<bool, WAGONS> isOpened{};
  Wait pause = {};
};
// Access to the state must go through here, because the change of day happens on access. An
// expired day is replaced by the next one with all other progress dropped; day 5 is followed by 5
// % 5 + 1 = 1.
Oxen& oxenOf(Session& player) {
  Oxen& oxen = kept<Oxen>(player, "oxen");
  if (oxen.rest.isSet() && oxen.rest.isOver(player)) oxen = {.day = oxen.day % DAYS + 1};
  // Covers a new player and a day that has just been replaced, as both have no wait set.
  if (!oxen.rest.isSet()) oxen.rest.set(player, DAY_LENGTH);
  return oxen;
}

// The load is computed from round and position, so the panel shows what opening the wagon will
// give. In round 2 the wagons hold plainPrize(2), (3) and (4), and the middle one counts double.
MuNiuPrizeInfoData wagonOf(const Oxen& oxen, i32 position) {
  const bool isOpened = oxen.isOpened[position];
  return {.muNiuPosition = position,
          .openState = isOpened ? MuNiuOpenState::OPENED : MuNiuOpenState::CLOSED,
          .bonus = {plainPrize(oxen.round + position)},
          .multiple = position == 1 ? 2 : 1};
}

// The results of a round's draws, in order.
List<BonusInfoData> drawsOf(i32 round) { return {richPrize(round), plainPrize(round), richPrize(3)}; }

void sendPanel(Session& player) {
  const Oxen& oxen = oxenOf(player);
  List<MuNiuPrizeInfoData> wagons;
  // The wagons stay hidden while exploits are gathered. The comparison needs GATHERING to be the
  // lowest phase value.
  for (i32 position = 0; position < WAGONS && oxen.phase > GATHERING; ++position)
    wagons.push_back(wagonOf(oxen, position));
  player.send(GC_MUNIU_PANEL, {.intentionId = Activity::INSTANCE,
                               .curDay = oxen.day,
                               .allDays = DAYS,
                               .curExploit = Long::fromNumber(oxen.exploits),
                               .exploitGoal = Long::fromNumber(GOAL),
                               .curRound = oxen.round,
                               .allRounds = ROUNDS,
                               .intentionState = oxen.phase,
                               .fullExploitNeedMount = ONE_KEY,
                               .prizeStateLeftTime = oxen.phase == GATHERING     ? 0
                                                     : oxen.phase == ROUNDS_OVER ? oxen.pause.left(player)
                                                                                 : oxen.rest.left(player),
                               .muNiuInfos = wagons,
                               .freeOrGoldBonus = drawsOf(oxen.round),
                               .freeTimes = 1,
                               .needGold = PAID_DRAW});
}

// Gives the next draw of the round and moves the phase on. Callers must have checked for one of
// the two reward phases; in these, draws is still below the size of the list.
void drawReward(Session& player, i32 multiple) {
  Oxen& oxen = oxenOf(player);
  const List<BonusInfoData> draws = drawsOf(oxen.round);
  BonusInfoData drawn = draws[oxen.draws++];
  drawn.bonusValue *= multiple;
  reward(player, {drawn});
  player.send(GC_MUNIU_ROUND_PRIZE_SUCCESS, {.multiple = multiple});
  // The free draw raises draws to 1 and the first paid one to 2, both leading to PAID_REWARD. The
  // second paid one makes 3, which ends the round, or the day if it was round 3.
  oxen.phase = oxen.draws < std::ssize(draws) ? PAID_REWARD : oxen.round < ROUNDS ? ROUNDS_OVER : DAY_OVER;
  if (oxen.phase == ROUNDS_OVER) oxen.pause.set(player, PAUSE);
  sendPanel(player);
}

const RunningActivity woodenOxen{{.type = 20032,
                                  .name = "Wooden Ox | 木牛流马",
                                  .desc = "Earn exploits, and three wooden oxen bring supplies. | "
                                          "积攒功勋，迎接满载物资的木牛流马。",
                                  .enter = [](Session& player) {
                                    Oxen& oxen = oxenOf(player);
                                    // The next round begins when the event is opened after the
                                    // pause, not at the moment the pause ends.
                                    if (oxen.phase == ROUNDS_OVER && oxen.pause.left(player) == 0)
                                      oxen = {.day = oxen.day, .rest = oxen.rest, .round = oxen.round + 1};
                                    // The addition is done only while gathering. A round just
                                    // begun above passes through here too, so it starts with
                                    // 30,000 exploits and the next opening completes it.
                                    if (oxen.phase == GATHERING && (oxen.exploits += GOAL / 2) >= GOAL) {
                                      oxen.exploits = GOAL;
                                      oxen.phase = OPENING;
                                    }
                                    sendPanel(player);
                                  }}};

}  // namespace

ANSWERS {
  server.on(CG_DRAW_MUNIU_PRIZE, [](Session& player, i32, i32 position) {
    Oxen& oxen = oxenOf(player);
    if (oxen.phase != OPENING || position < 0 || position >= WAGONS) return;
    // A reference into the state, so setting it below marks the wagon itself.
    bool& isOpened = oxen.isOpened[position];
    if (isOpened) return;
    // Must come before wagonOf, so that the reply shows the wagon as opened.
    isOpened = true;
    const MuNiuPrizeInfoData wagon = wagonOf(oxen, position);
    BonusInfoData load = wagon.bonus.front();
    // The bonus in the message stays single next to its multiple; what is given is the product.
    load.bonusValue *= wagon.multiple;
    give(player, {load});
    player.send(GC_MUNIU_PRIZE_SUCCESS, {Activity::INSTANCE, wagon});
    // The phase moves on with the last wagon. Until then the reply for the single wagon is enough
    // and no panel is sent.
    if (std::ranges::count(oxen.isOpened, false) > 0) return;
    oxen.phase = FREE_REWARD;
    sendPanel(player);
  });
  server.on(CG_DRAW_MUNIU_FREE_PRIZE, [](Session& player) {
    // The free draw counts four times, the paid ones twice. The phase check makes it available
    // once a round, since drawReward leaves FREE_REWARD.
    if (oxenOf(player).phase == FREE_REWARD) drawReward(player, 4);
  });
  server.sells(
      ConsumeType::MUNIU_GOLD_REWARD,
      [](Session& player) {
        return oxenOf(player).phase == PAID_REWARD
                   ? PAID_DRAW
                   : refuse(player, "There is nothing to claim now. | 现在没有可领取的奖励。");
      },
      [](Session& player) { drawReward(player, 2); });
  server.sells(ConsumeType::MUNIU_ONE_KEY, ONE_KEY, [](Session& player) {
    Oxen& oxen = oxenOf(player);
    oxen.exploits = GOAL;
    oxen.phase = OPENING;
    sendPanel(player);
  });
  server.helps[53] = {
      "Exploits of any battle count. Gold completes them at once. | "
      "任何战斗的功勋均可累计，也可花费金币一键完成。",
      "The first reward of a round is free. | 每轮首次领奖免费。"};
}

}  // namespace realm
