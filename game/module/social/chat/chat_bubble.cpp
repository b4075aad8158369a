/*
 * Shows incoming chat lines one at a time in a box that rises from the bottom edge and sinks
 * again. add() queues a line, showNext() takes the oldest, rise() shows it and starts a timer,
 * sink() hides it, and onSunk() calls showNext() again. isShowing_ stays true over this whole
 * round, so a line that arrives meanwhile waits. On a screen where the bubble may not show, lines
 * are used up unseen.
 */
#include "game/module/social/chat/chat_bubble.h"

#include "engine/tween/tween.h"
#include "game/base/game_config.h"
#include "game/component/g_image.h"
#include "game/component/g_label.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/stage_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/shell_events.h"
#include "game/model/login_model_locator.h"
#include "game/module/social/chat/chat_utils.h"
#include "game/service/ui_face_manager.h"

namespace game {
namespace {

constexpr float WIDTH = 450, MARGIN = 10, ABOVE_BOTTOM = 80;
constexpr float LEFT = 8, BESIDE_MENU = 100;  // where the menu on the left stands, nothing covers it
constexpr float ARROW = 323, ARROW_IN_BATTLE = 34;
constexpr double MOVE = 0.2;
constexpr std::size_t MOST_WAITING = 20;  // the oldest give way

bool isInBattle() { return ScreenManager::currentScreen() == ScreenType::BATTLE_SCREEN; }
bool mayShow() { return isInBattle() || UIFaceManager::showFaceByScreen(); }

// Creates the bubble when the chat begins; its constructor then registers for the messages.
const AlwaysHears chatBegun{ShellEvents::CHAT_BEGUN, [] { SingletonFactory<ChatBubble>(); }};

}  // namespace

ChatBubble::ChatBubble() {
  setTouchable(false);
  setVisible(false);
  NResponder::add(ApplicationCMD::GC_CHAT_MSG, this, &ChatBubble::add);
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, this, &ChatBubble::forget);
  NResponder::add(ShellEvents::CHAT_TIP_CLOSED, this, &ChatBubble::leaveScreen);
}

// The queue is emptied first, because onSunk() goes on to showNext(), which then finds nothing and
// takes the bubble off its layer. Before build() there is no timer or tween to stop.
void ChatBubble::forget() {
  waiting_.clear();
  if (!background_) return;
  clearTimer(timer_);
  killTweensOf(this);
  text_->setText({});
  onSunk();
}

void ChatBubble::build() {
  background_ = addImage({0, 0, WIDTH}, "greyBgWithAlpha", {.grid = Rect{12, 12, 16, 16}});
  background_->setAlpha(0.8f);
  text_ = addLabel({MARGIN, MARGIN, WIDTH - 2 * MARGIN}, {}, {.html = true});
  ChatUtils::indentWrapped(text_);
  arrow_ = addImage({}, "upArrow");
  arrow_->setScaleY(-1);
  arrow_->setAlpha(0.7f);
}

void ChatBubble::add(const ChatLine& line) {
  if (!login().showChatBubble || ChatModelLocator::instance().isShowingOldMsg || !GameConfig::isOnDevice() ||
      line.kingstr <= 0)
    return;
  if (!background_) build();
  if (!parent()) LayerManager::addToLayer(this, LayerManager::LAYER_NAME_UI);
  setX(isInBattle() ? LEFT : BESIDE_MENU);
  // The arrow keeps its place on the screen, so the bubble's own x is taken off: 323 - 100 = 223
  // beside the menu, 34 - 8 = 26 in battle. x must be set before this.
  arrow_->setX((isInBattle() ? ARROW_IN_BATTLE : ARROW) - x());
  ChatLine untitled = line;
  untitled.titlestr.clear();
  waiting_.push_back(ChatUtils::formatMessage(untitled).value_or(Text{}));
  if (waiting_.size() > MOST_WAITING) waiting_.pop_front();
  showNext();
}

void ChatBubble::showNext() {
  if (isShowing_) return;
  if (waiting_.empty()) return void(removeFromParent());
  isShowing_ = true;
  text_->setText(std::move(waiting_.front()));
  waiting_.pop_front();
  // Where the bubble may not show, it stays invisible and drops the line after a second.
  timer_ = mayShow() ? setTimeout(this, 50, &ChatBubble::rise) : setTimeout(this, 1000, &ChatBubble::sink);
}

void ChatBubble::rise() {
  const float height = text_->Aheight() + 25;
  const float bottom = StageManager::height();
  background_->setHeight(height);
  arrow_->setY(height + arrow_->height());  // upside down, it reaches up from there
  setY(bottom);
  setVisible(true);
  tween(this, MOVE).ease(ease::backOut).y(bottom - ABOVE_BOTTOM - height).alphaFrom(0).alpha(1);
  // The more lines wait, the shorter each stays: none gives 10'000, cut to 5000 ms; three give
  // 2500; from nine on it is 1000.
  const i64 time = 10'000 / (static_cast<i64>(waiting_.size()) + 1);
  timer_ = setTimeout(this, std::clamp<i64>(time, 1000, 5000), &ChatBubble::sink);
}

void ChatBubble::sink() {
  // leaveScreen() can come here before the timer has run out; left alone, it would sink the bubble
  // a second time.
  clearTimer(timer_);
  tween(this, MOVE).ease(ease::backOut).y(StageManager::height()).alpha(0).onComplete(&ChatBubble::onSunk);
}

void ChatBubble::onSunk() {
  isShowing_ = false;
  setVisible(false);
  showNext();
}

void ChatBubble::leaveScreen() {
  if (!mayShow() && (isShowing_ || !waiting_.empty())) sink();
}

}  // namespace game
