#include "game/net/message/quest.h"

#include "game/service/quest_manager.h"

namespace game {
namespace {

void onQuests(i16 questType, const List<QuestInfoData>& quests, const Extra& extraInfo) {
  NResponder::dispatch(QuestGCMessage::GC_QUEST_LIST, questType, quests, extraInfo);
  QuestManager& manager = QuestManager::instance();
  for (const QuestInfoData& quest : quests)
    if (quest.isNewbie) return manager.startTutorial(quest);
  if (manager.canShowAutoWindow()) manager.executeTutorial();  // what waits since the login shows anyway
}

}  // namespace

RECEIVE(QuestGCMessage)
    .on(GC_QUEST_LIST, onQuests)
    .on(GC_QUEST_FINISH, [](i32 questID, const Text& title, const List<BonusInfoData>& bonuses) {
      QuestManager::instance().endQuest(questID, title, bonuses);
    });

}  // namespace game
