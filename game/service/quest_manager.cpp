/*
 * Runs the tutorial steps of the current quest one at a time and claims the rewards of finished
 * quests. runNextStep() takes the first step off the quest's list and shows it; completeStep()
 * reports it to the server and locks the stage until the tutorial goes on or a timer expires. New
 * steps enter through takeSteps(), and onStepAccepted() starts the next one. executeTutorial()
 * lets waiting windows go before the tutorial. Finished quests pass through QuestBonusQueue, which
 * claimWaiting() empties outside battles.
 */
#include "game/service/quest_manager.h"

#include "framework/core/responder/n_responder.h"
#include "framework/logger/log.h"
#include "game/base/application_manager.h"
#include "game/base/words.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/sound_type.h"
#include "game/constant/window_type.h"
#include "game/model/battle_model_locator.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/login_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/quest_bonus_queue.h"
#include "game/model/sound_model_locator.h"
#include "game/net/message/character.h"
#include "game/service/message_manager.h"
#include "game/service/new_hero.h"
#include "game/service/news.h"
#include "game/service/openings.h"
#include "game/service/talker.h"
#include "game/service/tutorial_modal.h"

namespace game {
namespace {

bool isActivityNew() { return functions().hasNewActivity && player().newActivity_LevelEbale != 0; }

// True while the player is in his city with no window open.
bool isIdle() {
  return WindowManager::currentWindow() == -1 && ScreenManager::isOpen(ScreenType::GAMEWORLD_SCREEN);
}

}  // namespace

void QuestManager::initialize() {
  NResponder::add(ApplicationCMD::GC_QUEST_LIST, this, &QuestManager::onQuestList);
  NResponder::add(ApplicationCMD::GC_DIALOGUE_CONTENT, this, &QuestManager::onDialogue);
  // New activities counted at the login open their window whenever the count arrives; later ones wait until
  // the player is in his city.
  NResponder::add(CharacterGCMessage::GC_CONDITION_CHAR_FUNC_STATES, this, [this] {
    // The flag is set only when there is a new activity, so earlier messages do not use up the
    // offer.
    if (isActivityNew() && !std::exchange(hasOfferedActivities_, true)) popUpSoon();
  });
}

// Shows the dialogue even if no step is waiting for it.
void QuestManager::onDialogue(const Of<DialogueGCMessage::GC_DIALOGUE_CONTENT>& dialogue) {
  if (!NResponder::has(ApplicationCMD::GC_DIALOGUE_LIST)) Talker::play(dialogue.lines);
}

void QuestManager::requestQuestes() { QuestCGMessage::CG_REQUEST_QUEST_LIST(QuestType::MAIN_QUESTS); }

void QuestManager::reset() {
  TutorialModal::instance().hide();

  currentTutorialQuest.reset();
  dropStep();
  TalkStep::hideTalker();
  // Clears the windows that were waiting, because they belong to the session that ends.
  login().dataEventtip = login().dataAdvertisement = {};
  player().outActivity_OpenEbale = false;
}

void QuestManager::onQuestList(const Of<QuestGCMessage::GC_QUEST_LIST>& reply) {
  if (reply.questType == QuestType::MAIN_QUESTS) set(mainQuests, reply.quests);
  // A reply of any quest type unlocks the stage, not just one with the main quests.
  unlockStage();
}

void QuestManager::startTutorial(const QuestInfoData& questInfo) {
  if (currentTutorialQuest && currentTutorialQuest->questID == questInfo.questID) return;
  Log::log(this, "开始任务引导 ID:", questInfo.questID, "|新手ID:", questInfo.newbieID);
  // A quest that has just ended must not start again, even if a list still names it.
  if (questInfo.questID == currentCompleteID) return;
  currentTutorialQuest = questInfo;
  dropStep();
  executeTutorial();
}

// Opens at most one thing per call, in fixed order: with a notice and an advert waiting, the
// notice opens and the advert is left for a later call.
void QuestManager::executeTutorial() {
  if (player().outActivity_OpenEbale) return WindowManager::setCurrentWindow(WindowType::WINDOW_ACTIVITY);
  if (!login().dataEventtip.isNone()) return WindowManager::showWindow(NOTICES_IN_TURN, true);
  if (login().dataAdvertisement.size() > 0) return WindowManager::showWindow(ADVERTS_IN_TURN, true);
  if (isActivityNew()) {
    if (isIdle()) return ScreenManager::setCurrentScreen(ScreenType::ACTIVITY_SCREEN);
    // Away from the city the activity screen is put off, but the tutorial below still goes on.
    popUpSoon();
  }
  if (isNewHeroShown()) return;
  hideTutorial();
  if (currentTutorialQuest && !currentTutorialQuest->newbieSteps.empty()) return runNextStep();
  if (currentTutorialQuest && !isTeaching()) return;
  showCurStep();  // a hidden last step would never end its quest
}

// Opens waiting windows. The quest list of a login opens them in order of arrival; later ones open at once
// unless the player is busy.
void QuestManager::popUpSoon() {
  constexpr i64 QUESTS_COME = 1500;
  // Each call restarts the wait, so calls at 0 and 1000 ms lead to a single check at 2500 ms.
  clearTimer(popUp_);
  popUp_ = setTimeout(whileLoggedIn(), QUESTS_COME, [this] {
    const bool isWaiting = player().outActivity_OpenEbale || !login().dataEventtip.isNone() ||
                           login().dataAdvertisement.size() > 0 || isActivityNew();
    // Judged when the timer fires, because the player may have opened a window or begun a step
    // meanwhile.
    if (isWaiting && !isTeaching() && isIdle()) executeTutorial();
  });
}

// Returns whether the tutorial can continue; hides it otherwise.
bool QuestManager::mayRun() {
  if (currentTutorialQuest && currentTutorialQuest->questID == currentCompleteID) {
    hideTutorial();
    return false;
  }
  if (ScreenManager::currentScreen() == ScreenType::BATTLE_SCREEN && !battle().isBattling) {
    hideTutorial();
    // Remembers the interruption for restartTutorial(), which runs the next step later.
    needrestartTutorial = true;
    return false;
  }
  return true;
}

void QuestManager::runNextStep() {
  unlockStage();
  if (!currentTutorialQuest) return;
  QuestInfoData& quest = *currentTutorialQuest;
  // Checked before a step is taken off the list, so a step that may not run yet stays first for
  // the restart.
  if (!mayRun() || quest.newbieSteps.empty()) return Log::log(this, "任务完成:", quest.questID);
  // A copy, because the erase below would leave a reference pointing at the following step or past
  // the end.
  const NewbieStepInfoData step = quest.newbieSteps.front();
  quest.newbieSteps.erase(quest.newbieSteps.begin());
  dropStep();
  currentStep_ = TutorialStep::create(step);
  // Set even for a step of unknown kind, since completeStep() ignores calls while no step is
  // running.
  isStepRunning_ = true;
  currentStepID_ = step.stepID;
  player().tackid = step.stepID;
  reportStep("1");
  Log::log(this, "引导下一步:", step.stepID);
  if (!currentStep_) {
    Log::fatal(this, "tutorial step of an unknown kind:", step.stepID, step.newbieType);
    // The captured IDs let completeStep() discard this timer if another step has become current by
    // then.
    setTimeout(this, TutorialStep::PAUSE,
               [this, questID = quest.questID, stepID = step.stepID] { completeStep(questID, stepID); });
    return;
  }
  currentStep_->questID = quest.questID;
  showCurStep();
}

void QuestManager::onStepAccepted() {
  if (isStepRunning_) return;
  // the pop-up of a new hero continues the tutorial when it closes
  isNewHeroShown() ? unlockStage() : runNextStep();
}

void QuestManager::takeSteps(const List<NewbieStepInfoData>& steps) {
  if (!currentTutorialQuest) return;
  currentTutorialQuest->newbieSteps = steps;
  // Has to come before onStepAccepted(), which does nothing while a step is running.
  dropStep();
  hideTutorial();
  onStepAccepted();
}

void QuestManager::dropStep() {
  // The member is already null when dispose() runs, so code called from there finds no current
  // step.
  if (currentStep_) std::exchange(currentStep_, nullptr)->dispose();
  isStepRunning_ = false;
}

void QuestManager::unlockStage() {
  clearTimer(stepTimeout_);
  TutorialModal::instance().unlockStage();
}

// Needs a current quest. The two numbers are joined as text: quest 12 with step 3 reports "123".
void QuestManager::reportStep(std::string_view stage) const {
  ApplicationManager::webLoadingReport(
      std::to_string(currentTutorialQuest->questID) + std::to_string(currentStepID_), stage);
}

void QuestManager::restartTutorial() {
  // The mark is used up even while the hero pop-up is open, because closing that pop-up continues
  // the tutorial.
  if (std::exchange(needrestartTutorial, false) && !isNewHeroShown()) runNextStep();
}

void QuestManager::showCurStep() {
  if (currentStep_) currentStep_->execute();
}

void QuestManager::completeStep(i32 questID, i32 stepID) {
  if (!currentTutorialQuest || !isStepRunning_) return;
  const QuestInfoData& quest = *currentTutorialQuest;
  Log::log(this, "试图提交步骤 currentQuestID:", quest.questID, "currentStepID:", currentStepID_, "|",
           questID, ",", stepID);
  if (questID != quest.questID || stepID != currentStepID_) return;
  // Dropping the step first makes a second completion of it return at the check above;
  // currentStepID_ stays valid for the report.
  dropStep();
  reportStep("2");
  Log::log(this, "提交步骤 questID:", questID, "stepID:", stepID);
  NewbieCGMessage::CG_FINISH_NEWBIE_STEP(quest.newbieID, stepID);
  clearTimer(stepTimeout_);
  // Frees the player after STEP_PATIENCE if no answer arrives; unlockStage() cancels this timer
  // when one does.
  stepTimeout_ = setTimeout(this, STEP_PATIENCE, &QuestManager::unlockStage);
  TutorialModal::instance().lockStage();
}

void QuestManager::endQuest(i32 questID, const Text& title, const List<BonusInfoData>& bonuses) {
  Log::log(this, "任务奖励 ID:", questID);
  // Set before mayRun() below, which hides the tutorial if it belongs to this quest.
  currentCompleteID = questID;
  QuestBonusQueue::instance().add({questID, title, bonuses});
  // A reward that cannot be claimed at once, in a battle or without a connection, gets another
  // attempt when a screen is entered.
  NResponder::add(ApplicationCMD::SCREEN_ENTER_START, this, &QuestManager::claimWaiting);
  claimWaiting(ScreenManager::currentScreen());
  mayRun();
}

// Rewards are shown after the battle.
void QuestManager::claimWaiting(i32 screenID) {
  if (screenID == ScreenType::BATTLE_SCREEN) return;
  while (const QuestBonusData* waiting = QuestBonusQueue::instance().catchBonusData()) {
    // Copied because claim() removes the entry from the queue, while its title and bonuses are
    // still needed afterwards.
    const QuestBonusData quest = *waiting;
    // A failed claim leaves the entry queued, so going on would loop over the same quest forever.
    if (!claim(quest.questID)) return;
    tellQuest(quest.questID, quest.title, quest.bonuses);
    SoundModelLocator::instance().playSound(SoundType::SOUND_TASKCOMPLETE);
  }
}

bool QuestManager::claim(i32 questID) {
  if (!MessageManager::instance().isReady()) return false;
  QuestCGMessage::CG_RECEIVE_QUEST_BONUS(questID);
  // Removed before the dispatch, because a waiting hero is not shown while the queue still holds a
  // reward.
  QuestBonusQueue::instance().remove(questID);
  NResponder::dispatch(ApplicationCMD::SCREEN_ENTER_START_NEW_HERO, ScreenManager::currentScreen());
  return true;
}

void QuestManager::hideTutorial() {
  TalkStep::hideTalker();
  TutorialModal::instance().hide();
}

}  // namespace game
