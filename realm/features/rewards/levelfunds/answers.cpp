/*
 * Sells a one-time fund for diamonds that pays gold back at every tenth level. The purchase sets a
 * kept flag, which the ladder gears tests together with the player's level, so the flag decides
 * both the panel's state and what can be claimed. Buying and claiming each end with a new panel.
 */
#include "game/constant/game_func_type.h"
#include "game/constant/window_type.h"
#include "game/net/message/gradefund.h"
#include "realm/features/events/excitingActivity/activities.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

constexpr i32 PRICE = 500, LEVELS_APART = 10;

struct Fund {
  bool isBought = false;
};
// A reference into the kept Fund, so the purchase handler can set it by assignment.
bool& isBought(Session& player) { return kept<Fund>(player, "levelFund").isBought; }

// Gear n opens at level 10n and pays 300n gold; the eight gears add up to 300 * 36 = 10,800, the
// sum named in the panel text. Buying at level 35 opens gears 1 to 3 at once, worth 1,800.
const Ladder gears{
    {"levelFund", 8,
     [](Session& player, i32 gear) { return isBought(player) && gear * LEVELS_APART <= levelOf(player); },
     [](i32 gear) {
       return List<BonusInfoData>{{CapitalType::GOLD, 300 * gear}};
     },
     "Level Fund | 成长基金", WindowType::WINDOW_LEVEL_FUNDS}};

void sendPanel(Session& player) {
  player.send(
      GradefundGCMessage::GC_GET_GRADE_FUND_PANEL,
      {.state = isBought(player) ? FundState::BOUGHT : FundState::ON_SALE,
       .diamonds = static_cast<i32>(currencyOf(player, PREMIUM_DIAMOND)),
       .leftTime = isBought(player) ? 0 : Activity::secondsLeft(player),
       .level = levelOf(player),
       .detail = say(player,
                     "Buy the fund once, and it pays gold every ten levels: 10,800 in all. | "
                     "一次购买，每升十级返还金币，共计10800金币。"),
       .fundPrice = PRICE,
       .gears = gears.rows<GradeFundGearInfoMsgData>(player, [](i32 gear, i32 state, auto rewards) {
         // The client row has room for a single amount, so each gear must keep its gold as the
         // first reward.
         return GradeFundGearInfoMsgData{gear, gear * LEVELS_APART, rewards.front().bonusValue, state};
       })});
}

const Waiting fund{GameFuncType::LEVEL_FUNDS, readyIn({&gears})};

}  // namespace

ANSWERS {
  server.on(GradefundCGMessage::CG_GET_GRADE_FUND_PANEL, sendPanel);
  server.sells(ConsumeType::GRADE_FUNDS_BUY, 0, [](Session& player) {  // costs diamonds instead of gold
    // An owner is not charged again. A failed payment stores false, and the panel that follows
    // still offers the fund.
    if (!isBought(player)) isBought(player) = takeCurrency(player, PREMIUM_DIAMOND, PRICE);
    sendPanel(player);
  });
  server.on(GradefundCGMessage::CG_GET_GRADE_FUND_REWARD, [](Session& player, i32 gear) {
    // The result can be ignored, because the panel sent next shows the gear's state whether or not
    // the claim succeeded.
    gears.claim(player, gear);
    sendPanel(player);
  });
  server.helps[110] = {
      "The fund is bought with diamonds while it is on sale. | 基金仅在发售期间使用钻石购买。",
      "Levels you have already reached pay out as well. | 购买前已达到的等级同样可以领取。"};
}

}  // namespace realm
