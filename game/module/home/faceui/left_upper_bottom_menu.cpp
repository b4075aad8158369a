/*
 * Shows the secretary's button and, beside it, a bubble that goes through four hints. checkBubble
 * starts or stops the cycle according to the login model and the quickSecretary function; a server
 * message can do so directly. While it runs, one clock hides the bubble after a while and at its
 * end moves to the next hint and calls checkBubble again.
 */
#include "game/module/home/faceui/left_upper_bottom_menu.h"

#include "engine/app/application.h"
#include "framework/core/responder/n_responder.h"
#include "game/base/timer_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/window_type.h"
#include "game/model/login_model_locator.h"
#include "game/model/ui_model_locator.h"
#include "game/module/home/faceui/face_menu.h"

namespace game {
namespace {

constexpr double CYCLE = 20;     // seconds between two hints
constexpr i32 HINT_TIME = 5000;  // milliseconds for which a hint is visible
constexpr i32 HINTS = 4;
constexpr float BUBBLE_SCALE = 0.72f;  // keeps the bubble clear of the city's buildings

}  // namespace

LeftUpperBottomMenu::LeftUpperBottomMenu()
    : group_(add<MenuGroup>(90, Direction::Horizontal, [this] { ResizeManager::refresh(this); })) {
  // A fixed size keeps the alignment steady when the bubble appears or disappears.
  viewPort = Rect{0, 0, FaceMenu::ENTRY, FaceMenu::ENTRY};  // independent of the bubble
  auto entry = faceMenu({.name = UINameType::BUTTON_SECRETARY});
  entry->setShineArgs();
  // The entry has no `opens`, so faceMenu adds no listener and the button gets its own here.
  entry->displayButton()->addEventListener(TRIGGERED, this, &LeftUpperBottomMenu::openSecretary);
  UIModelLocator::instance().addUI(UINameType::BUTTON_SECRETARY, entry->displayButton());
  group_->addMenu(1, entry);

  bubble_ = addGroup({FaceMenu::ENTRY - 6, 8}, {.hidden = true});
  bubble_->setScale(BUBBLE_SCALE);
  bubble_->setTouchable(false);
  bubble_->addImage({0, 0}, "secretaryTipBg");
  hint_ = bubble_->addLabel({23, 0, 250, 75}, {}, {.style = Looks::VALUE, .align = Align::Center});

  functions().bind(functions().quickSecretary, entry.get());
  functions().bind(functions().quickSecretary, this, &LeftUpperBottomMenu::checkBubble);
  NResponder::add(ApplicationCMD::GC_SECRETARY_TIP, this,
                  [this](bool isShow) { isShow ? startBubble() : stopBubble(); });
}

i32 LeftUpperBottomMenu::getVisibleMenuCount() const {
  return static_cast<i32>(std::ranges::count_if(group_->getIndexMenus(), &Menu::visible));
}

void LeftUpperBottomMenu::checkBubble() {
  if (login().showSecretaryBubble && functions().quickSecretary)
    startBubble();
  else
    stopBubble();
}

void LeftUpperBottomMenu::startBubble() {
  bubble_->setVisible(true);
  hint_->setText(chosenText("Secretary.tipBubble", tipNum, {}));
  // Each round takes 20 seconds, of which the hint is visible for the first 5.
  TimerManager::addClock(ClockType::CLOCK_SECRETARY, CYCLE, HINT_TIME)
      ->registCallBack(this, &LeftUpperBottomMenu::onBubbleEnd, &LeftUpperBottomMenu::onBubbleTime);
}

void LeftUpperBottomMenu::onBubbleTime(double progress) {
  // A call with progress 0 belongs to the start of the round and must leave the bubble visible.
  if (progress > 0) bubble_->setVisible(false);
}

void LeftUpperBottomMenu::onBubbleEnd() {
  // Goes from 1 to 2, 3 and 4, then back to 1, since 4 % 4 + 1 = 1.
  tipNum = tipNum % HINTS + 1;
  TimerManager::removeClock(ClockType::CLOCK_SECRETARY);
  // The next round waits until the application is active, and the conditions are checked again by
  // then.
  Application::runWhenActive(this, &LeftUpperBottomMenu::checkBubble);
}

// Also resets the hint, so the next start begins with the first one.
void LeftUpperBottomMenu::stopBubble() {
  bubble_->setVisible(false);
  hint_->setText({});
  TimerManager::removeClock(ClockType::CLOCK_SECRETARY);
  tipNum = 1;
}

// Only hides the current hint. The clock goes on, so the next hint still appears after this round.
void LeftUpperBottomMenu::openSecretary() {
  bubble_->setVisible(false);
  hint_->setText({});
  WindowManager::showWindow(WindowType::WINDOW_LITTLE_SECRETARY);
}

}  // namespace game
