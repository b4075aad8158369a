#pragma once
#include "engine/core/clock.h"
#include "game/model/session_model.h"
#include "game/net/message/dialogue.h"
#include "game/net/message/quest.h"
#include "game/service/tutorialGuide/tutorial_step.h"

namespace game {

// Manages the main quests and the tutorial. Before a step of the tutorial, it opens the windows that are
// waiting since the login, one after another; each calls executeTutorial() when it closes.
class QuestManager final : public SessionModel<QuestManager> {
 public:
  // Milliseconds for which the stage is locked while waiting for the server.
  static constexpr i64 STEP_PATIENCE = 8000;

  List<QuestInfoData> mainQuests;
  std::optional<QuestInfoData> currentTutorialQuest;  // contains the remaining steps
  i32 currentCompleteID = -1;                         // the quest that was completed last
  bool needrestartTutorial = false;                   // a step continues on the next screen

  void initialize();
  void requestQuestes();
  void reset();  // called when the connection is lost

  void startTutorial(const QuestInfoData& questInfo);
  void executeTutorial();
  void popUpSoon();  // called when a new window is waiting
  void runNextStep();
  void restartTutorial();
  void showCurStep();
  void completeStep(i32 questID, i32 stepID);
  void onStepAccepted();
  void takeSteps(const List<NewbieStepInfoData>& steps);  // replaces the remaining steps
  void endQuest(i32 questID, const Text& title, const List<BonusInfoData>& bonuses);
  bool claim(i32 questID);  // returns false without a connection; the reward stays available
  void hideTutorial();
  bool canShowAutoWindow() const { return !currentTutorialQuest; }
  // A completed quest stays current, but it does not delay other windows.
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
  void reportStep(std::string_view stage) const;  // "1" when it begins, "2" when it is completed
  Ref<TutorialStep> currentStep_;
  bool isStepRunning_ = false;  // a step has begun and was not reported as completed
  bool hasOfferedActivities_ = false;
  i32 currentStepID_ = 0;
  TimerId stepTimeout_ = 0, popUp_ = 0;
};

}  // namespace game
