// An experienced lord has recharged on the two days before his first here.
#include "engine/codec/json.h"
#include "game/component/goods.h"
#include "game/constant/window_type.h"
#include "game/net/message/continuevery.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/features/rewards/common/refusal.h"
#include "realm/features/shops/very/charges.h"
#include "realm/server/heroes.h"

namespace realm {
namespace {

using namespace ContinueveryGCMessage;

// WHOLE_RUN is the day number by which the client asks for the hero. It must stay outside 1 to
// DAYS, or it would hide an ordinary day, and must fit an i8.
constexpr i8 DAYS = 7, LAST_CLAIMS = 10, WHOLE_RUN = 100;
constexpr i32 HERO = Roster::MA_CHAO;

// The place in the seven-day run that falls on the player's day 0. It links run days, counted from
// 1, to the days that chargedOn knows.
i32 firstDay(Session& player) { return loginDays(player) - today(player); }
// Run days before the first one here count as paid. With a firstDay of 3, days 1 and 2 are given,
// day 3 looks up charges of day 0 and day 7 those of day 4.
bool isPaid(Session& player, i32 day) {
  return day < firstDay(player) || chargedOn(player, day - firstDay(player)) > 0;
}
// Each day must have exactly one reward, because the panel takes just the front of each list.
const Ladder days{{"rechargeRun", DAYS, isPaid, [](i32 day) { return List<BonusInfoData>{richPrize(day)}; },
                   "Top-up Streak | 连续充值", WindowType::WINDOW_KEEPVERY}};
Text general(Session& player) {
  return writeJson(Value::table({{"icon", HERO}, {"name", say(player, "Ma Chao | 马超")}}));
}
// A ladder with a single rung, used to record the hero claim. It asks that all seven days are
// paid, not that their rewards are claimed. Its reward list is empty because the claim handler
// grants the hero itself.
const Ladder wholeRun{{"rechargeWholeRun", 1,
                       [](Session& player, i32) {
                         for (i32 day = 1; day <= DAYS; ++day)
                           if (!isPaid(player, day)) return false;
                         return true;
                       },
                       [](i32) { return List<BonusInfoData>{}; }}};

}  // namespace

ANSWERS {
  server.on(ContinueveryCGMessage::CG_OPEN_CR_BONUS_PANEL, [](Session& player) {
    // The day index stops at 8, one past the last day, to show that the run is over. States are
    // sent one higher than the ladder holds them, since the client's values start from 1.
    player.send(
        GC_CR_BONUS_INFOS,
        {.dayIndex = static_cast<i8>(std::min(loginDays(player), DAYS + 1)),
         .leftTime = secondsUntil(player, LAST_CLAIMS - firstDay(player)),
         .bonuses = days.rows<BonusInfoData>(player, [](i32, i32, auto rewards) { return rewards.front(); }),
         .states = days.rows<i8>(player, [](i32, i32 state, auto) { return static_cast<i8>(state + 1); }),
         .extraInfo =
             writeJson(Value::table({{"cumulateState", wholeRun.state(player, 1) + 1},
                                     {"cumulateBonus", Value::table({{"bonusType", game::Goods::HERO},
                                                                     {"bonusValue", 1},
                                                                     {"extraInfo", general(player)}})}}))});
  });
  server.on(ContinueveryCGMessage::CG_RECEIVE_CR_BONUS, [](Session& player, i8 day) {
    const bool isWhole = day == WHOLE_RUN;
    // The claim comes first, so a refused or repeated request returns before any hero is awarded.
    if (!(isWhole ? wholeRun.claim(player, 1) : days.claim(player, day))) return refuseClaim(player);
    if (isWhole) awardHero(player, HERO);
    player.send(GC_CR_BONUS_INFO,
                {.state = RewardStateFrom1::CLAIMED,
                 .bonus = isWhole ? BonusInfoData{game::Goods::HERO, 1, general(player)} : richPrize(day),
                 .dayIndex = day});
  });
  server.helps[39] = {
      "Top up any amount on a day to earn that day's reward. | 每日充值任意金额，即可领取当日奖励。",
      "All seven days bring you the hero. | 连续七日即可获得名将。"};
}

}  // namespace realm
