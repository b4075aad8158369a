#include "game/net/message/quest.h"

#include "game/service/quest_manager.h"

namespace game {
namespace {

void onQuests(const Of<QuestGCMessage::GC_QUEST_LIST>& reply) {
  QuestManager& manager = QuestManager::instance();
  for (const QuestInfoData& quest : reply.quests)
    if (quest.isNewbie) return manager.startTutorial(quest);
  // What has been waiting since the login is shown anyway.
  if (!manager.isTeaching()) manager.executeTutorial();
}

}  // namespace

RECEIVE(QuestGCMessage).after(GC_QUEST_LIST, onQuests).on(GC_QUEST_FINISH, [](const auto& quest) {
  QuestManager::instance().endQuest(quest.questID, quest.title, quest.bonuses);
});

}  // namespace game
