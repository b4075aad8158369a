/*
 * Runs a 28-day sign-in calendar with two ladders on top, one for days signed in a row and one for
 * days signed in all. Both ladders read the same set of signed days, so signing today and making
 * up a missed day advance them alike. A new day moves the calendar on before the panel is sent,
 * and after the last day the signed days and the claims of both ladders are cleared together.
 */
#include <set>

#include "game/constant/game_func_type.h"
#include "game/constant/window_type.h"
#include "game/net/message/newsign.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/features/rewards/common/refusal.h"
#include "realm/server/phases.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

using namespace NewsignCGMessage;
using namespace NewsignGCMessage;

constexpr i32 DAYS = 28, MAKE_UP_PRICE = 20;
// Entry n - 1 is the number of days that step n needs. The ladders take their number of steps from
// the length of these arrays.
constexpr i32 IN_A_ROW[] = {2, 5, 7, 10, 14, 21, 28}, IN_ALL[] = {3, 5, 10, 20, 28};
const BonusInfoData FOR_VIPS{CapitalType::GOLD, 10};

// The defaults describe a calendar already under way on day 5, which leaves a missed day to make
// up. Players at level 1 get an empty one instead.
struct Calendar {
  i32 today = 5, begun = 0;           // begun: day of the player on which the calendar started
  std::set<i32> signedDays{1, 2, 4};  // day 3 was missed

  bool isSigned() const { return signedDays.contains(today); }
  // Counts back from today, or from yesterday while today is unsigned, so that a run does not drop
  // to 0 each morning. The default calendar gives 1 (day 4 alone). Making up day 3 joins the
  // pieces and gives 4.
  i32 inARow() const {
    const i32 last = isSigned() ? today : today - 1;
    i32 days = 0;
    while (signedDays.contains(last - days)) ++days;
    return days;
  }
};
Calendar& calendarOf(Session& player) {
  // The calendar is created on first access, so the level at that moment decides which of the two
  // starting states a player gets.
  Value& kept = player.role().features["signIn"];
  if (!kept.as<Calendar>())
    kept = Value::box(player.role().info.level == 1 ? Calendar{.today = 1, .signedDays = {}} : Calendar{});
  return *kept.as<Calendar>();
}

List<BonusInfoData> twoPrizes(i32 step) { return {richPrize(step), plainPrize(step)}; }

const Ladder boxes{{"signBox", std::ssize(IN_A_ROW),
                    [](Session& player, i32 box) { return calendarOf(player).inARow() >= IN_A_ROW[box - 1]; },
                    twoPrizes, "Sign-in chests | 连续签到", WindowType::WINDOW_DAILY_SIGN}};
const Ladder totals{
    {"signTotal", std::ssize(IN_ALL),
     [](Session& player, i32 step) { return std::ssize(calendarOf(player).signedDays) >= IN_ALL[step - 1]; },
     twoPrizes, "Sign-in total | 累计签到", WindowType::WINDOW_DAILY_SIGN}};

void sendPanel(Session& player) {
  const Calendar& calendar = calendarOf(player);
  List<NewSignDayInfoMsgData> days;
  for (i32 day = 1; day <= DAYS; ++day)
    days.push_back({.dayId = day,
                    .state = calendar.signedDays.contains(day) ? SignState::SIGNED
                             : day == calendar.today           ? SignState::CAN_SIGN
                                                               : 0,
                    .dayReward = {day % 7 ? plainPrize(day) : richPrize(day)}});
  const auto describe = [&](i32 box, i32 state, auto rewards) {
    // Progress runs from the previous chest's requirement to this one's. Chest 3 goes from 5 to 7
    // days, so a run of 6 shows 50. The clamp holds chests further ahead at 0 and passed ones at
    // 100.
    const i32 from = box == 1 ? 0 : IN_A_ROW[box - 2], to = IN_A_ROW[box - 1];
    return NewSignContinuousInfoMsgData{box, to, state + 1, rewards,
                                        std::clamp(100 * (calendar.inARow() - from) / (to - from), 0, 100)};
  };
  // The refresh time is in days and includes today: on day 5 it is 24.
  player.send(GC_NEW_SIGN_PANEL,
              {.nextRefreshTime = DAYS - calendar.today + 1,
               .vipReward = FOR_VIPS,
               .currDayId = calendar.today,
               .currDayCanSign = !calendar.isSigned(),
               .continuousDayCount = calendar.inARow(),
               .dayInfos = days,
               .continuousInfos = boxes.rows<NewSignContinuousInfoMsgData>(player, describe),
               .extraInfo = totals.waiting(player).empty() ? "" : R"({"accumulate":true})"});
}

void sendTotals(Session& player) {
  player.send(
      GC_NEW_SIGN_ACCUMULATE_PANEL,
      {.dayCount = static_cast<i32>(calendarOf(player).signedDays.size()),
       .taskInfos = totals.rows<NewSignAccumulateInfoMsgData>(player, [&](i32 step, i32 state, auto rewards) {
         return NewSignAccumulateInfoMsgData{
             step, say(player, "Sign in on {0} days | 累计签到{0}天", IN_ALL[step - 1]), state + 1, rewards};
       })});
}

void beginDay(Session& player) {
  Calendar& calendar = calendarOf(player);
  const i32 day = today(player);
  // Stores the new day and leaves if it was already stored, so repeated calls on one day do
  // nothing. A change moves the calendar by one day, however many have passed.
  if (std::exchange(calendar.begun, day) == day) return;
  if (++calendar.today > DAYS) {
    calendar.today = 1;
    calendar.signedDays.clear();
    // The claims must go along with the signed days, or the chests claimed in the last round could
    // not be claimed in the new one.
    for (const Ladder* ladder : {&boxes, &totals})
      forgetClaims(player, ladder->rules.kind, 1, ladder->rules.steps);
  }
  sendPanel(player);
}

void sign(Session& player, i32 day) {
  // The insertion tells whether the day was new, which keeps a repeated request from paying twice.
  // Today's sign-in and a made-up day both pass through here and earn the same.
  if (calendarOf(player).signedDays.insert(day).second) {
    reward(player, {day % 7 ? plainPrize(day) : richPrize(day), FOR_VIPS});
    reportDeed(player, Deed::SignIn);
  }
  sendPanel(player);
}

// Only days before today that are still unsigned qualify. The empty list is tested first, as the
// other tests read its first element.
bool wasMissed(Session& player, const List<i32>& day) {
  return !day.empty() && day[0] >= 1 && day[0] < calendarOf(player).today &&
         !calendarOf(player).signedDays.contains(day[0]);
}

// The drum and the chests count separately for the same entry: this one gives 1 until today is
// signed, the next the claimable steps.
const Waiting drum{GameFuncType::QUICK_DAILY,
                   [](Session& player) { return i32{!calendarOf(player).isSigned()}; }};
const Waiting prizes{GameFuncType::QUICK_DAILY, readyIn({&boxes, &totals})};

}  // namespace

ANSWERS {
  watch(server, beginDay);
  server.on(CG_NEW_SIGN_PANEL, sendPanel);
  server.on(CG_NEW_SIGN_ACCUMULATE_PANEL, sendTotals);
  server.on(CG_NEW_SIGN_SIGNIN, [](Session& player) { sign(player, calendarOf(player).today); });
  server.sells(
      ConsumeType::QIANDAO_BUQIAN,
      [](Session& player, const List<i32>& day) {
        // Besides setting the price, this is the only check of the requested day. The delivery
        // below reads day[0] and signs it without testing again.
        return wasMissed(player, day) ? MAKE_UP_PRICE
                                      : refuse(player, "That day has not come yet. | 该日期尚未到来。");
      },
      [](Session& player, const List<i32>& day) { sign(player, day[0]); });
  server.on(CG_NEW_SIGN_CONTINUOUS_REWARD, [](Session& player, i32 box) {
    boxes.claim(player, box);
    sendPanel(player);
  });
  server.on(CG_NEW_SIGN_ACCUMULATE_REWARD, [](Session& player, i32 step) {
    // A failed claim is reported here, whereas the handler above just sends the panel again. Both
    // panels follow, because the main one carries the hint that a total is waiting.
    if (!totals.claim(player, step)) refuseClaim(player);
    sendTotals(player);
    sendPanel(player);
  });
  server.helps[155] = {"Strike the drum once a day for that day's reward. | 每日击鼓签到，即可领取当日奖励。",
                       "Choose a missed day and strike the drum to make up for it with gold. | "
                       "选中漏签的日期再击鼓，可花费金币补签。"};
}

}  // namespace realm
