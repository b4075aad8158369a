// Timed programmes for new players. Every player of the realm has the same progress.
#include "game/constant/game_func_type.h"
#include "game/constant/window_type.h"
#include "game/net/message/engage.h"
#include "game/net/message/logiccontrol.h"
#include "realm/features/events/excitingActivity/activities.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

// A step needs step * APART points. With a fixed progress of 12, steps 1 and 2 (5 and 10) are
// reached, while step 3 would need 15.
constexpr i32 STEPS = 8, APART = 5, PROGRESS = 12;

bool isReached(Session&, i32 step) { return step * APART <= PROGRESS; }
// Odd steps give a plain prize and even ones a rich prize. The list must hold at least one reward,
// because sendPanel shows its first entry without checking for an empty list.
List<BonusInfoData> rewardsOf(i32 step) { return {step % 2 ? plainPrize(step) : richPrize(step)}; }

const Ladder weapons{
    {"noviceWeapons", STEPS, isReached, rewardsOf, "Arms Race | 兵器冲级", WindowType::WINDOW_WEAPON_LEVEL}};
const Ladder floors{{"noviceFloors", STEPS, isReached, rewardsOf, "Tower Race | 试炼挑战",
                     WindowType::WINDOW_CHALLENGE_LEVEL}};
const Ladder fogs{
    {"noviceFogs", STEPS, isReached, rewardsOf, "Fog Tasks | 迷雾任务", WindowType::WINDOW_MIWU_TASK}};
const Ladder camps{
    {"noviceCamps", STEPS, isReached, rewardsOf, "Camp Tasks | 兵营任务", WindowType::WINDOW_BINGYING_TASK}};

// Returns the rewards of a panel. Claim requests contain the panel's id as their reason.
const Ladder* ladderOf(i32 panelId) {
  // The position in this array is the panel's id, starting at 1: weapons is 1 and camps is 4.
  // Reordering it would attach the client's requests to other ladders. An id outside the range
  // gives null, which both callers check.
  const Ladder* ladders[] = {&weapons, &floors, &fogs, &camps};
  return panelId >= 1 && panelId <= std::ssize(ladders) ? ladders[panelId - 1] : nullptr;
}

void sendPanel(Session& player, i32 panelId) {
  const Ladder* ladder = ladderOf(panelId);
  // An unknown panel id gets no answer at all.
  if (!ladder) return;
  const auto id = static_cast<i16>(panelId);
  const auto describe = [=](i32 step, i32 state, const List<BonusInfoData>& rewards) {
    const BonusInfoData& reward = rewards.front();
    // An item is recognised by its icon. A reward without one is a currency and is described by
    // its currency number.
    const Text icon = reward.extraInfo["icon"].toText();
    const RewardBriefData brief =
        icon.empty()
            ? RewardBriefData{.rewardType = PrizeType::TYPE_MATERIAL,
                              .currencyType = static_cast<i8>(reward.bonusType),
                              .value = reward.bonusValue}
            : RewardBriefData{.rewardType = PrizeType::TYPE_ITEM, .iconId = icon, .value = reward.bonusValue};
    // The client counts states from 1, the ladder from 0. The panel's id travels as the reward's
    // reason and comes back in the claim, where ladderOf finds the ladder again.
    return ChallengeRewardInfoData{.state = static_cast<i8>(state + 1),
                                   .rewardReason = id,
                                   .index = step,
                                   .name = std::to_string(step * APART),
                                   .briefs = {brief}};
  };
  // The title carries the progress as a number, and the floors ladder adds a second part to it,
  // giving "12|3".
  player.send(EngageGCMessage::GC_CHALLENGE_REWARD_PANEL,
              {.panelId = id,
               .leftTime = Activity::secondsLeft(player),
               .title = std::to_string(PROGRESS) + (ladder == &floors ? "|3" : ""),
               .rewards = ladder->rows<ChallengeRewardInfoData>(player, describe)});
}

// Adds up the claimable rewards behind one entry of the home screen. It picks ladders by window
// from all named ones, so a ladder defined elsewhere counts too if it uses one of these windows.
const Waiting novice{GameFuncType::OPEN_NEW_HAND, [](Session& player) {
                       constexpr i32 PAGES[] = {WindowType::WINDOW_WEAPON_LEVEL,
                                                WindowType::WINDOW_CHALLENGE_LEVEL, WindowType::WINDOW_REWARD,
                                                WindowType::WINDOW_MIWU_TASK,
                                                WindowType::WINDOW_BINGYING_TASK};
                       i32 ready = 0;
                       // The list is read when the count is asked for, not when this constant is
                       // built, because ladders in other source files may be constructed later.
                       for (const Ladder* ladder : Ladder::named())
                         if (std::ranges::count(PAGES, ladder->rules.window) > 0)
                           ready += static_cast<i32>(ladder->waiting(player).size());
                       return ready;
                     }};

}  // namespace

ANSWERS {
  server.on(LogiccontrolCGMessage::CG_COMMON_REQUEST_PANEL, sendPanel);
  server.on(LogiccontrolCGMessage::CG_TAKE_REWARD_WITH_INDEX, [](Session& player, i16 reason, i32 index) {
    // The reason holds the panel's id. The ladder checks the index itself, and the panel is sent
    // again whether or not the claim succeeded.
    if (const Ladder* ladder = ladderOf(reason)) ladder->claim(player, index);
    sendPanel(player, reason);
  });
}

}  // namespace realm
