/*
 * Visits the windows for daily, online, recharge, birthday and VIP rewards. Some are asked for by
 * a client request, some are filled by a message from the session, and others are shown directly
 * with their data. In this way a state such as a holiday or a birthday can be seen without waiting
 * for its day.
 */
#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/rewards/dailySign/daily_sign.h"
#include "game/module/rewards/doubleReward/openings.h"
#include "game/module/rewards/zhanling/openings.h"
#include "game/net/message/bonus.h"
#include "game/net/message/intention.h"
#include "game/net/message/lvllimitsale.h"
#include "game/net/message/olgift.h"
#include "game/net/message/vipbirthdaygift.h"
#include "realm/features/rewards/common/activity_types.h"
#include "realm/server/game_server.h"
#include "realm/server/heroes.h"
#include "realm/server/words.h"
#include "tests/tour/visit.h"

namespace realm {
namespace {

// Shared by the sign box, the extra reward and the birthday gift, so a change here shows in all
// three.
const List<BonusInfoData> SOME{
    {CapitalType::GOLD, 50}, {CapitalType::SILVER, 20'000}, {CapitalType::FOOD, 8000}};

// The level is set on the shared locator before the open, because the open passes no level itself.
void openAtVipLevel(Visitor& player, i32 level) {
  PlayerModelLocator::instance().vipSelectedIndex = level;
  player.open();
}

}  // namespace

VISIT("ZhanlingCharacterPanel") {
  WindowManager::showWindow(LOOK_OF_SPECIAL, {.name = say(player.session(), "Zhao Yun | 赵云"),
                                              .effect = say(player.session(), "Attack +120 | 攻击+120"),
                                              .iconId = Roster::ZHAO_YUN,
                                              .rewardLevel = 30});
}
VISIT("DailyrewardWindow") { BonusCGMessage::CG_DAILY_BONUS_PANEL(); }
VISIT("DailyrewardWindow.holiday") {
  // This message carries the holiday's type and dates itself, where the visit above leaves the
  // panel to the answer to its request.
  player.session().send(BonusGCMessage::GC_DAILY_BONUS_PANEL, {.dailyType = 1, .content = "10/1 - 10/7"});
}
VISIT("DailySignBoxRewardPanel") {
  WindowManager::showWindow(
      PREVIEW_OF_SIGN_BOX,
      {.rewardId = 1, .continuousDayTarget = 2, .state = 2, .rewards = SOME, .percent = 100});
}
VISIT("DoubleRewardWindow") {
  // Serves both buttons, so confirming buys nothing and just closes the window. It captures
  // nothing, so the window can call it after the visit's body has returned.
  const auto close = [] { WindowManager::hideWindow(WindowType::WINDOW_DOUBLE_REWARD); };
  WindowManager::showWindow(DOUBLE_REWARD_OFFERED, {.maxPrice = "648",
                                                    .maxName = say(player.session(), "6480 gold | 6480金币"),
                                                    .valBtnConfirmHandler = close,
                                                    .valBtnCancelHandler = close});
}
VISIT("ZaixianhaoliWindow") { OlgiftCGMessage::CG_OLGIFT_PANEL(); }
VISIT("EwaijiangliWindow") {
  player.session().send(
      OlgiftGCMessage::GC_OLGIFT_EXTRA_REWARD_PANEL,
      {.desc = say(player.session(), "Fortune smiles on you. | 鸿运当头。"), .bonuses = SOME});
}
VISIT("LvGiftRewardWindow") { LvllimitsaleCGMessage::CG_GET_LIMIT_SALE_BAG_DELTAIL(1); }
VISIT("ChargeGiftWindow") { IntentionCGMessage::CG_INTENTIONB_IN(GOLD_BOX_ACTIVITY, 1); }
VISIT("AccumulateVeryWindow") { IntentionCGMessage::CG_INTENTIONB_IN(ACCUMULATED_RECHARGE_ACTIVITY, 1); }
// Empty on purpose: with no month or day in it, the message leads to the window for setting the
// birthday.
VISIT("BirthdaySetWin") { player.session().send(VipbirthdaygiftGCMessage::GC_VIP_BIRTHDAY_INFO, {}); }
VISIT("BirthdayGiftWin") {
  // The same message with a birthday and canReceive set leads to the gift instead. The date is 29
  // February, which exists in leap years alone.
  player.session().send(VipbirthdaygiftGCMessage::GC_VIP_BIRTHDAY_INFO,
                        {.month = 2, .day = 29, .canReceive = 1, .rewardDetails = SOME});
}
VISIT("ZsWjWindow") { openAtVipLevel(player, 3); }
// Differs from the visit above in the level alone, 6 in place of 3.
VISIT("ZsWjWindow.skin") { openAtVipLevel(player, 6); }
VISIT("ZsWjXiangxiWindow") { openAtVipLevel(player, 3); }

}  // namespace realm
