/*
 * Hands received newbie steps, and the news that a step was accepted, to the QuestManager.
 */
#include "game/net/message/newbie.h"

#include "game/service/quest_manager.h"

namespace game {

RECEIVE(NewbieGCMessage)
    .after(GC_NEWBIE_STEP, [](const auto& reply) { QuestManager::instance().takeSteps(reply.steps); })
    .after(GC_NEXT_NEWBIE_STEP, [](const auto&) { QuestManager::instance().onStepAccepted(); });

}  // namespace game
