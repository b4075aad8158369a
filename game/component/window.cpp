#include "game/component/window.h"

#include "engine/controls/control.h"
#include "game/base/locale_manager.h"

namespace game {

Window::Window() = default;
Window::~Window() = default;

void Window::show(Container* container, Value vars, ViewCallback onOpen, ViewCallback onClose) {
  Ref<Window> self(this);  // its callbacks may forget it
  finishClosing();
  isLeaving_ = false;
  vars_ = vars.isTable() ? std::move(vars) : Value::table();
  onOpenCallback_ = std::move(onOpen);
  onCloseCallback_ = std::move(onClose);
  if (auto* position = vars_["position"].as<Point>())
    setPosition(position->x, position->y);
  else if (auto* placement = vars_["resizeObject"].as<ResizeDescriptor>())
    setResizeObject(*placement);
  checkInitialize();
  setData(vars_["data"]);
  if (!isOpen_) {
    container->addChild(this);
    validate();
    isOpen_ = true;
    if (effect)
      effect->show(this, [this] { onShown(); });
    else
      onShown();
  }
  // Whoever hears of it may have closed it again, and so may a request that finds the connection gone.
  if (isOpen_) this->onOpen();
  if (isOpen_ && request_ && opens_ == Opens::AtOnce) request_();
}

void Window::onShown() {
  if (auto call = onOpenCallback_) call(this);
}

void Window::hide(bool dispose) {
  isOpen_ = false;
  if (!parent()) return;
  isLeaving_ = true;
  if (effect)
    effect->hide(this, [this, dispose] { onHidden(dispose); });
  else
    onHidden(dispose);
}

void Window::onHidden(bool dispose) {
  Ref<Window> self(this);  // the callback may forget it
  removeFromParent(dispose);
  isClosing_ = true;
  if (auto call = onCloseCallback_) call(this);
  finishClosing();
}

void Window::finishClosing() {
  if (!std::exchange(isClosing_, false)) return;
  onClose();
  onDispose();
}

void Window::prepareOpen(std::function<void()> onPrepared, const Value& data) {
  checkInitialize();
  if (opens_ == Opens::AtOnce) {
    if (onPrepared) onPrepared();
    return;
  }
  constexpr i64 kPatience = 5000;
  onPrepared_ = std::move(onPrepared);
  data_ = data;  // the request may need it
  clearTimer(patience_);
  patience_ = setTimeout(this, kPatience, &Window::onAnswer);
  request_();
}

void Window::onAnswer() {
  clearTimer(std::exchange(patience_, 0));
  if (auto call = std::exchange(onPrepared_, {})) call();
}

void Window::setBackGround(PictureSource picture) {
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
  placement.callBack = [this] { onResize(); };
  resizeObject_ = std::move(placement);
  ResizeManager::addQuick(*resizeObject_);
}

void Window::validate() {
  if (std::exchange(isValidating_, true)) return;  // layouts and placements may call each other
  struct Pass {
    Ref<Window> window;
    ~Pass() { window->isValidating_ = false; }
  } pass{this};
  Control::validateChildren(*this);
  if (resizeObject_) ResizeManager::refresh(this);
  onValidated();
}

void Window::checkInitialize() {
  if (!std::exchange(isInitialized_, true)) initialize();
}

Text windowTitle(i32 windowID) {
  return LocaleManager::getString("TabWindow.title" + std::to_string(windowID) + ".@text");
}

}  // namespace game
