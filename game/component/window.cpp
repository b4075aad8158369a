#include "game/component/window.h"

#include "engine/controls/control.h"
#include "engine/core/user_input.h"
#include "engine/display/stage.h"
#include "framework/logger/log.h"
#include "game/base/locale_manager.h"
#include "game/component/answer_wait.h"
#include "game/component/questions.h"
#include "game/constant/application_cmd.h"

namespace game {
namespace {

i64 askedByViews = 0;  // what views have asked for as the player has opened them, a part of askedByUser()
i64 askedByTaps() { return askedByUser() - askedByViews; }

}  // namespace

Window::Window() = default;
Window::~Window() = default;

void Window::show(Container* container, ShowVars vars, ViewCallback onOpen, ViewCallback onClose) {
  Ref<Window> self(this);  // callbacks may release the window
  finishClosing();
  clearTimer(resting_);
  isLeaving_ = false;
  if (isOpen_) whileOpen_.endAll();
  const bool wasHeld = std::exchange(wasHeld_, false);
  onPrepared_ = {};
  isRepeating_ = false;
  onOpenCallback_ = std::move(onOpen);
  onCloseCallback_ = std::move(onClose);
  if (vars.position)
    setPosition(vars.position->x, vars.position->y);
  else if (vars.resizeObject)
    setResizeObject(std::move(*vars.resizeObject));
  checkInitialize();
  setData(std::move(vars.data));
  if (!isOpen_) {
    container->addChild(this);
    validate();
    isOpen_ = true;
    answered_ = askedByUser();
    updateListeners();
    if (effect)
      effect->show(this, [this] { onShown(); });
    else
      onShown();
  }
  // Whoever hears of it may have closed it again, and so may a request that finds the connection gone.
  if (isOpen_) openFrame();
  if (isOpen_ && (argument_ || !wasHeld)) takeArgument();
  if (isOpen_) this->onOpen();
  const auto replies = std::exchange(replies_, {});
  for (const auto& [reply, fill] : replies)
    if (isOpen_) fill(*this);
  if (!isOpen_ || wasHeld) return;
  // A reply may be the answer to what the view asked before another one took its place. If both asked at
  // once, they would take turns for ever.
  replies.empty() ? ask() : askAgain();
}

void Window::onShown() {
  if (auto call = onOpenCallback_) call(this);
}

void Window::hide(bool dispose) {
  Ref<Window> self(this);
  if (isOpen_) noteLeaving();
  isOpen_ = wasHeld_ = false;
  whileOpen_.endAll();
  isCalledOff_ = true;
  endHold();
  isCalledOff_ = false;
  if (!parent()) return;
  isLeaving_ = true;
  if (stage()) stage()->endPresses(*this);
  if (effect)
    effect->hide(this, [this, dispose] { onHidden(dispose); });
  else
    onHidden(dispose);
}

void Window::onHidden(bool dispose) {
  Ref<Window> self(this);  // the callback may release the window
  removeFromParent(dispose);
  isClosing_ = true;
  if (auto call = onCloseCallback_) call(this);
  finishClosing();
}

void Window::finishClosing() {
  if (!std::exchange(isClosing_, false)) return;
  closeFrame();
  onClose();
  onDispose();
  constexpr i64 SOON_OPEN_AGAIN = 60'000;
  clearTimer(resting_);
  resting_ = setTimeout(&life_, SOON_OPEN_AGAIN, [this] { rest(); });
}

// A tap that closes the view and sends a request is content with any answer, such as the next reward.
void Window::noteLeaving() {
  const UserInput* input = UserInput::current();
  const bool isImpatient = input && !input->hasSent && askedByUser() != answered_;
  left_ = isImpatient ? askedByTaps() : -1;
  leftAt_ = Clock::millis();
}

bool Window::admitsReply() {
  answered_ = askedByUser();
  return left_ != askedByTaps() || Clock::millis() - leftAt_ >= ANSWER_PATIENCE;
}

void Window::dispose() {
  life_.endAll();
  whileOpen_.endAll();
  Container::dispose();
}

void Window::prepareOpen(std::function<void()> onPrepared) {
  checkInitialize();
  if (isAnswered_.empty()) {
    if (onPrepared) onPrepared();
    return;
  }
  whileOpen_.endAll();  // left over from a cancelled opening
  onPrepared_ = std::move(onPrepared);
  wasHeld_ = true;
  isAnswered_.assign(isAnswered_.size(), false);
  updateListeners();
  takeArgument();  // before the requests, which may need it
  ask();
}

std::function<void()> Window::awaitAnswer() {
  isAnswered_.push_back(false);
  return [this, index = isAnswered_.size() - 1] {
    isAnswered_[index] = true;
    if (std::ranges::count(isAnswered_, false) == 0) endHold();
  };
}

void Window::endHold() {
  auto onPrepared = std::exchange(onPrepared_, {});
  updateListeners();
  if (onPrepared) onPrepared();
}

void Window::keepListener(Ref<NResponder> listener) {
  std::erase_if(listeners_, [](const auto& earlier) { return !earlier->owner(); });
  listeners_.push_back(std::move(listener));
  updateListeners();
}

void Window::updateListeners() {
  for (const auto& listener : listeners_) listener->setPaused(!isOpen_ && !onPrepared_);
}

void Window::ask() {
  constexpr i64 LEAST_PAUSE = 1000;
  nextAsk_ = Clock::millis() + LEAST_PAUSE;
  const UserInput input;  // whoever has opened the view asks for what it shows
  const i64 before = askedByUser();
  for (const auto& request : requests_)
    if (isOpen_ || onPrepared_) request();
  askedByViews += askedByUser() - before;
}

void Window::askAgain() {
  if (!isOpen_) return;
  if (!isRepeating_ && Clock::millis() >= nextAsk_) return ask();
  putOffQuestion();
  if (std::exchange(isRepeating_, true)) return;
  setTimeout(&whileOpen_, nextAsk_ - Clock::millis(), [this] {
    isRepeating_ = false;
    ask();
  });
}

void Window::give(Ref<Object> argument) {
  left_ = -1;  // he wants it again
  argument_ = std::move(argument);
  if (!argument_) return;
  if (isOpen_) return takeArgument();
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, this, &Window::forgetOpening);
}

void Window::give(Name reply, ReplyOpening::Fill fill) {
  if (isOpen_) return fill(*this);
  std::erase_if(replies_, [=](const auto& earlier) { return earlier.first == reply; });
  replies_.emplace_back(reply, std::move(fill));
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, this, &Window::forgetOpening);
}

// Clears the arguments and replies for the next opening, which may belong to another player.
void Window::forgetOpening() {
  argument_ = nullptr;
  replies_.clear();
}

void Window::takeArgument() {
  const Ref<Object> argument = std::exchange(argument_, nullptr);
  if (std::ranges::any_of(takers_, [&](const auto& take) { return take(argument.get()); }))
    validate();
  else if (argument)
    Log::error(this, "does not take the argument that it was opened with:", windowID);
}

void Window::refit() {
  fitFrame();
  onResize();
}

void Window::setBackground(PictureSource picture) {
  if (!backGround_) {
    backGround_ = make<GIcon>();
    backGround_->delayCommit = false;
    addChildAt(backGround_, 0);
    backGround_->registLayoutCallBack(this, &Window::validate);
  }
  backGround_->setSource(std::move(picture));
}

void Window::setResizeObject(ResizeDescriptor placement) {
  placement.target = this;
  placement.callBack = [this] { refit(); };
  resizeObject_ = std::move(placement);
  ResizeManager::addQuick(*resizeObject_);
}

void Window::endPlacement() {
  if (std::exchange(resizeObject_, std::nullopt)) ResizeManager::remove(this);
}

void Window::validate() {
  if (std::exchange(isValidating_, true)) return;  // layout and placement may call each other
  struct Pass {
    Ref<Window> window;
    ~Pass() { window->isValidating_ = false; }
  } pass{this};
  Control::validateChildren(*this);
  if (resizeObject_) ResizeManager::refresh(this);
  onValidated();
}

void Window::checkInitialize() {
  if (std::exchange(isInitialized_, true)) return;
  buildFrame();
  initialize();
}

Text windowTitle(i32 windowID) {
  return LocaleManager::getString("TabWindow.title" + std::to_string(windowID) + ".@text");
}

}  // namespace game
