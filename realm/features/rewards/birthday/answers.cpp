/*
 * Lets a player enter a birthday once and then claim a single gift for it. The birthday is kept
 * per player, and its month doubles as the flag that it has been entered: the gift's condition,
 * the countdown and the check against a second entry all read it. The info request only reports,
 * the other two requests change state.
 */
#include <chrono>

#include "engine/core/clock.h"
#include "game/module/rewards/birthday/birthday_rules.h"
#include "game/net/message/vipbirthdaygift.h"
#include "realm/features/rewards/common/ladders.h"

namespace realm {
namespace {

using namespace VipbirthdaygiftCGMessage;
using namespace VipbirthdaygiftGCMessage;

// Month 0 means that no birthday has been entered yet.
struct Birthday {
  i8 month = 0, day = 0;
};
Birthday& birthdayOf(Session& player) { return kept<Birthday>(player, "birthday"); }

// The first gift is available as soon as the birthday has been entered, so that it can be tested without
// waiting.
const Ladder gift{{"birthday", 1, [](Session& player, i32) { return birthdayOf(player).month != 0; },
                   [](i32) {
                     return List<BonusInfoData>{{CapitalType::GOLD, 188}, richPrize(2), richPrize(4)};
                   }}};

// Needs an entered birthday, since month 0 is no date. A birthday that falls today counts as past
// and gives the days to next year's. 29 February becomes 1 March in years without that day.
i16 daysUntil(const Birthday& birthday) {
  using namespace std::chrono;
  const Clock::Date now = Clock::localDate();
  // The clock counts months from 0, chrono from 1.
  const sys_days today = year(now.year) / (now.month + 1) / now.day;
  sys_days next = year(now.year) / birthday.month / birthday.day;
  if (next <= today) next = year(now.year + 1) / birthday.month / birthday.day;
  return static_cast<i16>((next - today).count());
}

}  // namespace

ANSWERS {
  server.on(CG_VIP_BIRTHDAY_INFO, [](Session& player) {
    const Birthday& birthday = birthdayOf(player);
    player.send(GC_VIP_BIRTHDAY_INFO, {.month = birthday.month,
                                       .day = birthday.day,
                                       .canReceive = gift.state(player, 1) == 1,
                                       .leftDay = birthday.month ? daysUntil(birthday) : i16{},
                                       .rewardDetails = gift.rules.rewards(1)});
  });
  server.on(CG_SET_VIP_BIRTHDAY, [](Session& player, i8 month, i8 day) {
    // The first valid entry is final, because any later one finds a month other than 0 and is
    // answered with false.
    const bool isAccepted = birthdayOf(player).month == 0 && isBirthday(month, day);
    if (isAccepted) birthdayOf(player) = {month, day};
    player.send(GC_SET_VIP_BIRTHDAY, {.result = isAccepted});
  });
  server.on(CG_GET_VIP_BIRTHDAY_REWARD, [](Session& player) {
    player.send(GC_GET_VIP_BIRTHDAY_REWARD, {.result = gift.claim(player, 1)});
  });
}

}  // namespace realm
