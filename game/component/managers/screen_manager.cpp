/*
 * Passes screen requests to one shared navigator and announces when a screen change starts and
 * when the screen has opened. The navigator is made at the first registration and gets its
 * container from the screen layer later, on first use through screens(). Before that registration,
 * queries answer false, null or -1 and most commands do nothing.
 */
#include "game/component/managers/screen_manager.h"

#include "framework/core/responder/n_responder.h"
#include "framework/logger/log.h"
#include "game/component/leaving.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/window_loader.h"
#include "game/constant/application_cmd.h"
#include "game/model/new_hero_model.h"
#include "game/model/quest_bonus_queue.h"

namespace game {
namespace {

class ScreenNavigator final : public ViewNavigator {
 public:
  using ViewNavigator::currentView;
  using ViewNavigator::ViewNavigator;

  // setCurrentScreen arrives here. Stale openings are cancelled first, then the change is made,
  // and the start is announced last.
  void setCurrentView(i32 screenID) override {
    Log::log(this, "开始进入场景:", screenID);
    // A screen that is still loading would open on top of the new one. Requesting the same screen again
    // restarts it.
    if (currentView() != currentOpen()) cancelOpenings();
    ViewNavigator::setCurrentView(screenID);
    // At most one start notification is sent: the quest bonus queue is asked first, and the new
    // hero model counts only if the queue is not catching. If neither is, none is sent.
    if (QuestBonusQueue::instance().catchBonusData())
      NResponder::dispatch(ApplicationCMD::SCREEN_ENTER_START, screenID);
    else if (NewHeroModel::instance().catchBonusData)
      NResponder::dispatch(ApplicationCMD::SCREEN_ENTER_START_NEW_HERO, screenID);
  }

 protected:
  void onViewOpen(Window* screen) override {
    // isOpen is tested first, so takeWayOut is not called for a screen that is already closed.
    canBeLeft(screen, [screen] { return screen->isOpen() && takeWayOut(*screen); });
    // Carries the id of the screen that has opened, while the start notifications carry the
    // requested id.
    NResponder::dispatch(ApplicationCMD::SCREEN_ENTER, screen->windowID);
    Log::log(this, "进入场景完成:", screen->windowID);
  }
};

Ref<ScreenNavigator> navigator;

// Null before the first registration: the error handler may call this during the start.
ScreenNavigator* screens() {
  // Checked on each access, so the navigator and its registrations outlive a stage and are
  // attached to the new screen layer.
  if (navigator && !navigator->container())  // the stage was created anew
    navigator->setContainer(LayerManager::getLayer(LayerManager::LAYER_NAME_SCREEN));
  return navigator.get();
}

}  // namespace

void ScreenManager::registScreen(i32 screenID, ViewFactory create) {
  // Made without a container, so screens can be registered before the layers exist.
  if (!navigator) navigator = make<ScreenNavigator>(nullptr, make<WindowLoader>());
  navigator->registView(screenID, std::move(create));
}

void ScreenManager::openOnReplies(i32 screenID, std::string_view className) {
  // Needs an earlier registScreen, which makes the navigator.
  screens()->openOnReplies(screenID, className);
}

void ScreenManager::unRegisterScene(i32 screenID) {
  if (auto* all = screens()) all->unRegisterView(screenID);
}

bool ScreenManager::hasScene(i32 screenID) { return screens() && screens()->hasView(screenID); }

Screen* ScreenManager::getScene(i32 screenID) {
  // Also null if the registered view is not a Screen.
  return screens() ? dynamic_cast<Screen*>(screens()->getView(screenID)) : nullptr;
}

i32 ScreenManager::currentScreen() { return screens() ? screens()->currentView() : -1; }

void ScreenManager::setCurrentScreen(i32 screenID) {
  if (auto* all = screens()) all->setCurrentView(screenID);
}

i32 ScreenManager::previousScreen() { return screens() ? screens()->previousView() : -1; }

void ScreenManager::show(i32 screenID, Ref<Object> argument) {
  if (auto* all = screens()) all->showView(screenID, Shown::Instead, std::move(argument));
}

void ScreenManager::hideScreen(i32 screenID) {
  if (auto* all = screens()) all->hideView(screenID);
}

void ScreenManager::forgetScreens() {
  if (auto* all = screens()) all->forgetViews();
}

void ScreenManager::cancelOpenings() {
  if (auto* all = screens()) all->cancelOpenings();
}

// The null test comes first, so this can be asked before any screen is registered.
bool ScreenManager::isOpen(i32 screenID) { return screens() && screens()->isOpen(screenID); }

bool ScreenManager::isActiving(i32 screenID) { return screens() && screens()->isActiving(screenID); }

bool ScreenManager::loadingState() { return screens() && screens()->loadingState(); }

void ScreenManager::setLoadingState(bool loading) {
  if (auto* all = screens()) all->setLoadingState(loading);
}

void ScreenManager::hideLoading() {
  if (auto* all = screens()) all->hideLoading();
}

}  // namespace game
