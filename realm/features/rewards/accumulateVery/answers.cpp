/*
 * Turns daily top-ups into a seven-step ladder. A day counts once its charges reach TARGET, and
 * step n opens after n counted days, which need not be consecutive. Both the panel and the ladder
 * take their number from daysOf, which works it out again on each call, so no counter is stored
 * here. A claim goes through the ladder and is answered with a fresh panel.
 */
#include "game/net/message/intention_gold.h"
#include "realm/features/events/excitingActivity/activities.h"
#include "realm/features/rewards/common/activity_types.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/features/shops/very/charges.h"

namespace realm {
namespace {

constexpr i32 TARGET = 60;

bool isDone(Session& player, i32 day) { return chargedOn(player, day) >= TARGET; }
i32 daysOf(Session& player) {
  // loginDays is today plus 1 for a newcomer and today plus 3 otherwise, so the count starts at 0
  // or 2. The loop then adds one for each day from 0 up to and including today that met the
  // target.
  i32 days = loginDays(player) - today(player) - 1;  // an experienced lord has recharged before he came
  for (i32 day = 0; day <= today(player); ++day) days += isDone(player, day);
  return days;
}

const Ladder tiers{
    {"rechargeDays", 7, [](Session& player, i32 day) { return day <= daysOf(player); },
     [](i32 day) {
       return List<BonusInfoData>{richPrize(day), richPrize(day + 1), plainPrize(day), plainPrize(day + 2)};
     }}};

void sendPanel(Session& player) {
  const bool isDoneForToday = isDone(player, today(player));
  player.send(IntentionGCMessage::GC_ACCUMULATE_RECHARGE_PANEL,
              {.intentionId = Activity::INSTANCE,
               .leftTime = Activity::secondsLeft(player),
               .rechargedDays = daysOf(player),
               .dailyRechargeTarget = TARGET,
               .rewardInfos = tiers.rows<AccumulateRechargeRewardInfoMsgData>(
                   player, [=](i32 day, i32 state, auto rewards) {
                     // The client's states are one higher than the ladder's. Once today's target
                     // is met, each step still ahead shows DONE_FOR_TODAY instead, because further
                     // charges today cannot add another day.
                     return AccumulateRechargeRewardInfoMsgData{day,
                                                                {},
                                                                rewards,
                                                                state == RewardState::AHEAD && isDoneForToday
                                                                    ? RechargeRewardState::DONE_FOR_TODAY
                                                                    : state + 1};
                   })});
}

const RunningActivity accumulated{
    {.type = ACCUMULATED_RECHARGE_ACTIVITY,
     .name = "Days of Plenty | 累天充值",
     .desc = "Each day you top up enough unlocks a reward. | 每日充值达标，即可解锁一档奖励。",
     .enter = sendPanel}};

}  // namespace

ANSWERS {
  server.on(IntentionCGMessage::CG_ACCUMULATE_RECHARGE_REWARD, [](Session& player, i32, i32 day) {
    tiers.claim(player, day);
    sendPanel(player);
  });
}

}  // namespace realm
