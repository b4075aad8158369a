// Every lord of this realm has recharged on the two days before today, the last of the run that counts.
#include "engine/codec/json.h"
#include "game/constant/window_type.h"
#include "game/net/message/continuevery.h"
#include "practice/features/rewards/common/ladders.h"
#include "practice/features/shops/very/charges.h"
#include "practice/server/heroes.h"

namespace practice {
namespace {

using namespace ContinueveryGCMessage;

// WHOLE_RUN lies outside the days 1 to 7, so it cannot be mistaken for one of them.
constexpr i8 DAYS = 7, TODAY = 3, WHOLE_RUN = 100;

// Days 1 and 2 count as earned for everyone, day 3 once the player has charged any gold, and days
// 4 to 7 not yet. Each day holds exactly one prize.
const Ladder days{
    {"rechargeRun", DAYS,
     [](Session& player, i32 day) { return day < TODAY || (day == TODAY && chargedGold(player) > 0); },
     [](i32 day) { return List<BonusInfoData>{richPrize(day)}; }, "Daily recharge | 连续充值",
     WindowType::WINDOW_KEEPVERY}};

}  // namespace

ANSWERS {
  server.on(ContinueveryCGMessage::CG_OPEN_CR_BONUS_PANEL, [](Session& player) {
    // Both lists are drawn from the ladder, so they keep the same order of days. Taking front() is
    // sound because a day's list has one prize, and the state is sent one higher than the ladder
    // counts it. The time left is 7 - 3 = 4 days.
    player.send(
        GC_CR_BONUS_INFOS,
        {.dayIndex = TODAY,
         .leftTime = (DAYS - TODAY) * DAY,
         .bonuses = days.rows<BonusInfoData>(player, [](i32, i32, auto rewards) { return rewards.front(); }),
         .states = days.rows<i8>(player, [](i32, i32 state, auto) { return static_cast<i8>(state + 1); }),
         .extraInfo = writeJson(Value::table(
             {{"icon", Roster::MA_CHAO}, {"name", say(player, "Ma Chao | 马超")}, {"cumulateState", 1}}))});
  });
  server.on(ContinueveryCGMessage::CG_RECEIVE_CR_BONUS, [](Session& player, i8 day) {
    // WHOLE_RUN is turned away before claim() is asked, so the ladder never sees a day it does not
    // have. A refused claim ends here with a message and no prize.
    if (day == WHOLE_RUN || !days.claim(player, day))
      return tell(player, "That reward does not wait for you. | 该奖励尚不可领取。");
    // Names the claimed day alone, without sending the whole panel again.
    player.send(GC_CR_BONUS_INFO, {.state = 3, .bonus = richPrize(day), .dayIndex = day});
  });
  server.helps[39] = {
      "Recharge any amount on a day to earn that day's reward. | 每日充值任意金额，即可领取当日奖励。",
      "All seven days bring you the hero. | 连续七日即可获得名将。"};
}

}  // namespace practice
