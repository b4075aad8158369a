#pragma once
#include "engine/core/clock.h"
#include "game/model/session_model.h"
#include "game/net/message/dialogue.h"
#include "game/net/message/quest.h"
#include "game/service/tutorialGuide/tutorial_step.h"

namespace game {

// Keeps the main quests and leads new players through the tutorial, step by step. Before a step it shows what
// waits for the player after the login, one window after the other; each calls executeTutorial() when it
// closes.
class QuestManager final : public SessionModel<QuestManager> {
 public:
  static constexpr i64 STEP_PATIENCE = 8000;  // milliseconds that the stage stays locked for the server

  List<QuestInfoData> mainQuests;
  std::optional<QuestInfoData> currentTutorialQuest;  // with the steps that are still to come
  i32 currentCompleteID = -1;                         // the quest that was finished last
  bool needrestartTutorial = false;                   // a step waits for the next screen

  void initialize();
  void requestQuestes();
  void reset();  // the connection is lost

  void startTutorial(const QuestInfoData& questInfo);
  void executeTutorial();
  void popUpSoon();  // something new waits for the player
  void runNextStep();
  void restartTutorial();
  void showCurStep();
  void completeStep(i32 questID, i32 stepID);
  void onStepAccepted();
  void takeSteps(const List<NewbieStepInfoData>& steps);  // in place of those still to come
  void endQuest(i32 questID, const Text& title, const List<BonusInfoData>& bonuses);
  bool claim(i32 questID);  // false without a connection: the reward keeps waiting
  void hideTutorial();
  bool canShowAutoWindow() const { return !currentTutorialQuest; }
  // One that was reported finished stays current, but nothing needs to wait for it.
  bool isTeaching() const {
    return currentTutorialQuest && currentTutorialQuest->questID != currentCompleteID;
  }

 private:
  void onQuestList(const Of<QuestGCMessage::GC_QUEST_LIST>& reply);
  void onDialogue(const Of<DialogueGCMessage::GC_DIALOGUE_CONTENT>& dialogue);
  void claimWaiting(i32 screenID);
  bool mayRun();
  void dropStep();
  void unlockStage();
  void reportStep(std::string_view stage) const;  // "1" when it begins, "2" when it is done
  Ref<TutorialStep> currentStep_;
  bool isStepRunning_ = false;  // it has not been reported yet
  bool hasOfferedActivities_ = false;
  i32 currentStepID_ = 0;
  TimerId stepTimeout_ = 0, popUp_ = 0;
};

}  // namespace game
