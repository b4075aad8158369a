#pragma once
#include "engine/core/clock.h"
#include "framework/core/responder/n_responder.h"
#include "game/component/fade_effect.h"
#include "game/component/managers/resize_manager.h"
#include "game/component/parts.h"
#include "game/component/view_class.h"

namespace game {

// Told about a view; a callback that does not care takes no parameter.
struct ViewCallback : std::function<void(Window*)> {
  ViewCallback(std::nullptr_t = nullptr) {}
  template <class F>
  requires(callableArity<F, Window*> >= 0) ViewCallback(F function)
      : std::function<void(Window*)>(adaptCallable<void, Window*>(std::move(function))) {}
};

// The base of every view: windows, dialogs, panels, screens, tips. Managers open views by number and keep
// them, so a view builds itself once, in initialize(), and fills itself whenever it opens:
//   made -> prepareOpen -> initialize (once) -> setData -> on the stage -> onOpen ... onClose -> onDispose
// An open view that is asked for again gets the new data and, when it is shown again, onOpen.
class Window : public Container, public Parts {
 public:
  Window();
  ~Window() override;

  // The variables hold "data" and where to stand: "position" (a Point) or "resizeObject" (a
  // ResizeDescriptor), both boxed. Everything else is the view's own affair.
  virtual void show(Container* container, Value vars = {}, ViewCallback onOpen = {},
                    ViewCallback onClose = {});
  virtual void hide(bool dispose = false);

  // Called before the view is shown, with the data that it will get. A view that needs an answer of the
  // server first runs checkInitialize(), asks, and calls onPrepared once when the answer is there.
  virtual void prepareOpen(std::function<void()> onPrepared = {}, const Value& data = {});

  virtual const Value& data() const { return data_; }
  virtual void setData(Value data) { data_ = std::move(data); }

  virtual void setBackGround(PictureSource picture);  // below everything else
  GIcon* backGroundContent() const { return backGround_.get(); }

  // Keeps the view at its place on the stage, whatever the stage's size.
  virtual void setResizeObject(ResizeDescriptor placement);
  const std::optional<ResizeDescriptor>& resizeObject() const { return resizeObject_; }

  Ref<IEffect> effect;
  i32 windowID = 0;
  bool isOpen() const { return isOpen_; }
  DisplayObject* hitTest(Point local) override {  // while it fades away, what lies beneath is touched
    return isLeaving_ ? nullptr : Container::hitTest(local);
  }
  bool isInitialized() const { return isInitialized_; }

  // Brings the controls up to date and the view to its place.
  virtual void validate();

 protected:
  virtual void initialize() {}   // builds the view, once
  virtual void onOpen() {}       // at the end of every show
  virtual void onClose() {}      // has left the stage
  virtual void onResize() {}     // has been placed
  virtual void onDispose() {}    // after onClose
  virtual void onValidated() {}  // the last step of validate(), which it may call without coming here again

  // For a window that shows what the server keeps. It asks whenever the window opens, and hands every answer
  // to the method. Held back, the window appears with the answer, or without one after some seconds.
  //   asks(GranaryCGMessage::CG_GRANARY_PANEL, ApplicationCMD::GC_GRANARY_PANEL, &LiangCangWindow::fill);
  enum class Opens : u8 { AtOnce, WithAnswer };
  template <class Ask, class... Args, class V, class... P>
  void asks(Ask request, const Action<Args...>& answer, void (V::*fill)(P...), Opens opens = Opens::AtOnce) {
    request_ = std::move(request);
    opens_ = opens;
    NResponder::add(answer, static_cast<V*>(this), fill);
    if (opens == Opens::WithAnswer) NResponder::add(answer, this, &Window::onAnswer, {.order = 1});
  }

  void checkInitialize();
  void finishClosing();  // before the view opens again while it is still being closed
  Container& partsHome() override { return *this; }
  void closeView() override { hide(); }
  const Value& vars() const { return vars_; }

 private:
  void onShown();
  void onHidden(bool dispose);
  void onAnswer();

  Value vars_ = Value::table(), data_;
  std::optional<ResizeDescriptor> resizeObject_;
  ViewCallback onOpenCallback_, onCloseCallback_;
  Ref<GIcon> backGround_;
  std::function<void()> request_;     // asks the server
  std::function<void()> onPrepared_;  // while the window is held back
  TimerId patience_ = 0;
  Opens opens_ = Opens::AtOnce;
  bool isOpen_ = false, isInitialized_ = false, isLeaving_ = false, isClosing_ = false, isValidating_ = false;
};

// What the language file calls a window, in title bars and on tabs.
Text windowTitle(i32 windowID);

}  // namespace game
