/*
 * Collects the unclaimed rewards of the named ladders in one panel, and claims them together on a
 * single request.
 */
#include "game/net/message/assistant.h"
#include "realm/features/rewards/common/ladders.h"

namespace realm {
namespace {

void sendPanel(Session& player) {
  List<RewardAssistantMsgInfoData> waiting;
  // A ladder with nothing waiting gives a count of 0 and is left out of the list.
  for (const Ladder* ladder : Ladder::named())
    if (const auto count = static_cast<i32>(ladder->waiting(player).size()))
      waiting.push_back({.activityName = say(player, ladder->rules.name),
                         .interfaceId = std::to_string(ladder->rules.window),
                         .rewardCount = count});
  player.send(AssistantGCMessage::GC_REWARD_ASSISTANT_FACTORY,
              {.rewardInfoList = waiting,
               .tagInfoList = {
                   {.tagName = say(player, "Rewards | 福利奖励"), .tagId = 1, .isShow = !waiting.empty()}}});
}

}  // namespace

ANSWERS {
  server.on(AssistantCGMessage::CG_REQUEST_REWARD_ASSISTANT_FACTORY, sendPanel);
  server.on(AssistantCGMessage::CG_HOTKEY_REWARD, [](Session& player) {
    // Claiming comes first so that the panel shows what is left.
    for (const Ladder* ladder : Ladder::named()) ladder->claimAll(player);
    sendPanel(player);
  });
}

}  // namespace realm
