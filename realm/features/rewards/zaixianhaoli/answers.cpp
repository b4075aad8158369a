/*
 * Hands out three gifts a day after growing waits online, the second of which also unlocks an
 * extra reward. The OnlineGift kept for the day counts the gifts taken and holds the current wait,
 * and giftOf starts the first wait on first use, so all code reaches it that way. A claim pays the
 * current gift, advances the count and starts the next wait. Where the server speaks unasked, tick
 * sends the remaining time until that wait is over.
 */
#include "game/constant/game_func_type.h"
#include "game/net/message/olgift.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/server/phases.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

using namespace OlgiftCGMessage;
using namespace OlgiftGCMessage;

// The number of entries also sets the number of gifts, so a fourth wait would add a fourth gift.
constexpr i32 WAITS[] = {60, 300, 900};  // seconds before each gift
// WITH_EXTRA is compared with the number of gifts already taken, so 1 means the second gift.
constexpr i32 GIFTS = std::ssize(WAITS), WITH_EXTRA = 1;

struct OnlineGift {
  i32 taken = 0;
  Wait next;
  bool isExtraOffered = false;
  TimerId ticker = {};
};
OnlineGift& giftOf(Session& player) {
  OnlineGift& gift = keptToday<OnlineGift>(player, "onlineGift");
  // Sets the first wait once. Later calls find it set and leave the countdown running, which makes
  // giftOf harmless to call anywhere.
  if (!gift.next.isSet()) gift.next.set(player, WAITS[0]);
  return gift;
}

// The argument counts from 0: the first gift is prizes 1, 3 and 5, the second 2, 4 and 6. After
// the last gift the panel still asks for index 3, so that must stay valid.
List<BonusInfoData> rewardsOf(i32 gift) {
  return {plainPrize(gift + 1), plainPrize(gift + 3), plainPrize(gift + 5)};
}
List<BonusInfoData> extraRewards() { return {richPrize(1), richPrize(2)}; }

// Sends the remaining time every second, because the client has no countdown of its own.
void tick(Session& player) {
  OnlineGift& gift = giftOf(player);
  // Opening the panel again calls tick while a timer may be pending. Clearing it keeps a single
  // chain, where two would send the countdown twice a second.
  clearTimer(gift.ticker);
  if (gift.next.isOver(player)) return;
  gift.ticker = setTimeout(&player, 1000, [&player, role = &player.role()] {
    // A second later the player may have left or switched roles. The stored role pointer is just
    // compared, and a mismatch ends the chain.
    if (!player.isInGame() || &player.role() != role) return;
    // The gift is fetched anew, because the day may have changed since the timer was set.
    player.send(GC_OLGIFT_COUNTDOWN, {.countDown = giftOf(player).next.left(player)});
    tick(player);
  });
}

void sendPanel(Session& player) {
  const OnlineGift& gift = giftOf(player);
  player.send(GC_OLGIFT_PANEL,
              {.desc = say(player, "Gifts left today: {0} | 今日还可领取{0}次", GIFTS - gift.taken),
               .bonuses = rewardsOf(gift.taken),
               .extraReward = extraRewards(),
               .countDown = gift.next.left(player),
               .state = gift.taken == GIFTS ? OnlineGiftState::FINISHED : 1,
               .extraRewardState = gift.taken == WITH_EXTRA});
}

const Waiting ready{GameFuncType::OPEN_ONLINE_GIFT, [](Session& player) {
                      const OnlineGift& gift = giftOf(player);
                      // The count is tested as well, since the last wait stays over after the
                      // third gift and would keep the hint lit.
                      return i32{gift.taken < GIFTS && gift.next.isOver(player)};
                    }};

}  // namespace

ANSWERS {
  watch(server, GameFuncType::OPEN_ONLINE_GIFT, giftOf);
  server.on(CG_OLGIFT_PANEL, [&server](Session& player) {
    sendPanel(player);
    if (server.speaksUnasked) tick(player);
  });
  server.on(CG_OLGIFT_BASE_REWARD, [&server](Session& player) {
    OnlineGift& gift = giftOf(player);
    // Both tests come before any payment: a finished day has no gift left, and an early claim must
    // wait.
    if (gift.taken == GIFTS || !gift.next.isOver(player))
      return tell(player, "It is not ready yet. | 领取时间未到。");
    reward(player, rewardsOf(gift.taken));
    // The comparison uses the count before the increment: 0 gives false, 1 gives true and 2 gives
    // false. The reward above must be paid first, as it needs the old count too.
    gift.isExtraOffered = gift.taken++ == WITH_EXTRA;
    // Returning here also keeps WAITS from being read at index 3, past its end.
    if (gift.taken == GIFTS) {
      player.send(GC_OLGIFT_LAST_CLOSE_PANEL, {.state = OnlineGiftState::FINISHED});
      return closeForToday(player, GameFuncType::OPEN_ONLINE_GIFT);
    }
    gift.next.set(player, WAITS[gift.taken]);
    sendPanel(player);
    if (server.speaksUnasked) tick(player);
    if (gift.isExtraOffered)
      player.send(GC_OLGIFT_EXTRA_REWARD_PANEL,
                  {.desc = say(player, "Your patience has earned you more. | 久候多时，另有厚礼。"),
                   .bonuses = extraRewards()});
  });
  server.on(CG_OLGIFT_EXTRA_REWARD, [](Session& player) {
    // Reads and clears the offer in one step, so the extra reward is paid once and a repeated
    // request gets the message.
    if (!std::exchange(giftOf(player).isExtraOffered, false))
      return tell(player, "There is no extra reward. | 暂无额外奖励。");
    reward(player, extraRewards());
  });
  server.entered.add(&server, [](Session& player) { giftOf(player); });  // starts the first countdown
  server.helps[78] = {
      "Stay online, and a gift is ready after each wait. | 保持在线，倒计时结束即可领取好礼。",
      "A star marks the gift that brings the extra reward. | 带星标的一次还会附赠额外奖励。"};
}

}  // namespace realm
