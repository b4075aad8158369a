/*
 * Offers two ladders of goals, one for days logged in and one for levels, which share the same
 * reward rule and the same conversion to client rows. A panel request sends all rows of one
 * ladder, while a claim sends only the changed aim. Progress is not stored here: it comes from
 * loginDays and levelOf whenever a ladder is asked for a state.
 */
#include "game/constant/game_func_type.h"
#include "game/constant/window_type.h"
#include "game/net/message/aim.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

using namespace AimCGMessage;
using namespace AimGCMessage;

// Scales an aim's number to the level it needs: aim 3 opens at level 30, and the eighth and last
// at level 80.
constexpr i32 LEVELS_APART = 10;

List<BonusInfoData> rewardsOf(i32 aim) {
  return {{CapitalType::GOLD, 20 * aim}, plainPrize(aim), richPrize(2)};
}

const Ladder days{{"aimDays", 7, [](Session& player, i32 day) { return day <= loginDays(player); }, rewardsOf,
                   "Log-in Goals | 登录目标", WindowType::WINDOW_LOGINAIMS_AWARD}};
const Ladder levels{{"aimLevels", 8,
                     [](Session& player, i32 aim) { return aim * LEVELS_APART <= levelOf(player); },
                     rewardsOf, "Level Goals | 等级目标", WindowType::WINDOW_LEVELAIMS_AWARD}};

// The parameter apart turns a step into the target shown to the player, so it has to match the
// ladder's own condition: 1 for days, LEVELS_APART for levels.
List<AimInfoData> aimsOf(Session& player, const Ladder& ladder, i32 apart) {
  return ladder.rows<AimInfoData>(player, [=](i32 id, i32 state, const List<BonusInfoData>& rewards) {
    AimInfoData aim{.id = id, .getPrize = state == RewardState::CLAIMED, .target = id * apart};
    for (const BonusInfoData& reward : rewards) {
      // Only item rewards carry an icon. Without one the reward is a currency, sent as type 1 with
      // its currency number as the icon.
      const Text icon = reward.extraInfo["icon"].toText();
      aim.rewards.push_back({.prizeType = icon.empty() ? 1 : 2,
                             .iconId = icon.empty() ? std::to_string(reward.bonusType) : icon,
                             .amount = reward.bonusValue});
    }
    return aim;
  });
}

const Waiting aims{GameFuncType::OPEN_AIMS, readyIn({&days, &levels})};

}  // namespace

ANSWERS {
  server.on(CG_AIM_SIGN, [](Session& player) {
    player.send(GC_AIM_SIGN,
                {.signTimes = loginDays(player),
                 .desc = say(player,
                             "A realm is not built in a day, my lord. Log in on seven days and claim a "
                             "reward for each. | 基业非一日之功。登录七日，日日有赏。"),
                 .aims = aimsOf(player, days, 1)});
  });
  server.on(CG_AIM_LEVEL, [](Session& player) {
    player.send(GC_AIM_LEVEL, {.aims = aimsOf(player, levels, LEVELS_APART)});
  });
  server.on(CG_AIM_SIGN_REWARD, [](Session& player, i32 id) {
    // The result of the claim is not checked. The state is read again afterwards, so the reply is
    // right for a refused claim and a repeated one too.
    days.claim(player, id);
    player.send(GC_AIM_SIGN_UPDATE, {.aimId = id, .getPrize = days.state(player, id) == 2});
  });
  server.on(CG_AIM_LEVEL_REWARD, [](Session& player, i32 id) {
    levels.claim(player, id);
    player.send(GC_AIM_LEVEL_UPDATE, {.aimId = id, .getPrize = levels.state(player, id) == 2});
  });
}

}  // namespace realm
