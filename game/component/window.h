#pragma once
#include "engine/core/clock.h"
#include "framework/core/responder/n_responder.h"
#include "game/component/fade_effect.h"
#include "game/component/managers/resize_manager.h"
#include "game/component/parts.h"
#include "game/component/view_class.h"

namespace game {

// A callback that takes the view or nothing.
struct ViewCallback : std::function<void(Window*)> {
  ViewCallback(std::nullptr_t = nullptr) {}
  template <class F>
  requires(callableArity<F, Window*> >= 0) ViewCallback(F function)
      : std::function<void(Window*)>(adaptCallable<void, Window*>(std::move(function))) {}
};

// What a view is shown with, and where: at a position or placed in the stage. With neither it stays in its
// place.
struct ShowVars {
  Value data = {};
  std::optional<Point> position = {};
  std::optional<ResizeDescriptor> resizeObject = {};
};

// Base class of all views: windows, dialogs, panels, screens, tips. Managers open views by number and keep
// them for the session, so a view is built once in initialize() and filled each time it opens:
//   made -> initialize (once) -> on the stage -> its argument -> onOpen -> the replies that opened it
//   -> its requests ... onClose -> onDispose
// Views need not call the steps of their base classes, which have already run.
class Window : public Container, public Parts {
 public:
  Window();
  ~Window() override;

  virtual void show(Container* container, ShowVars vars = {}, ViewCallback onOpen = {},
                    ViewCallback onClose = {});
  virtual void hide(bool dispose = false);

  void close() { hide(); }
  void dispose() override;

  // Called before the view is shown. Override it for views that must wait for something other than the
  // replies to asks(): call checkInitialize() and onPrepared when it has arrived. After `patience` the view
  // is shown without it.
  virtual void prepareOpen(std::function<void()> onPrepared = {});
  i64 patience = 5000;                               // in milliseconds
  bool isCalledOff() const { return isCalledOff_; }  // it was closed before it was shown
  // For the manager, at each reply that can open the view: whether it may. A player who has closed the view
  // without waiting for an answer is not called back by it, unless he has asked for something else since.
  bool admitsReply();

  // For the managers: passes data to the view now if it is open, otherwise when it opens.
  void give(Ref<Object> argument);  // a Boxed<T>; null: opened without an argument
  void give(Name reply, ReplyOpening::Fill fill);
  bool isExpected() const { return onPrepared_ || argument_ || !replies_.empty(); }

  // The owner for timers, listeners, bindings and purchases that end when the view closes.
  //   setTimeout(whileOpen(), 5000, &Banner::close);
  Lifetime* whileOpen() { return &whileOpen_; }
  // Sends the requests of asks() again, but only while the view is open and at most once a second.
  void askAgain();

  // The data that a tip or tab group displays.
  virtual const Value& data() const { return data_; }
  virtual void setData(Value data) { data_ = std::move(data); }

  virtual void setBackground(PictureSource picture);  // below everything else
  GIcon* backGroundContent() const { return backGround_.get(); }

  // Positions the view relative to the stage, also after the stage was resized.
  virtual void setResizeObject(ResizeDescriptor placement);
  void endPlacement();  // keeps the current position from now on
  const std::optional<ResizeDescriptor>& resizeObject() const { return resizeObject_; }

  Ref<IEffect> effect;
  i32 windowID = 0;
  std::optional<bool> closesOutside;  // a touch beside it closes it; unset: for small dialogs only
  bool outlivesSession = false;       // other views are recreated for each session
  bool isOpen() const { return isOpen_; }
  DisplayObject* hitTest(Point local) override {  // touches pass through while it fades out
    return isLeaving_ ? nullptr : Container::hitTest(local);
  }
  bool isInitialized() const { return isInitialized_; }

  // Updates the controls and the view's position.
  virtual void validate();

 protected:
  virtual void initialize() {}   // builds the view, once
  virtual void onOpen() {}       // called each time it was shown
  virtual void onClose() {}      // called after it has left the stage
  virtual void onResize() {}     // called after it was positioned
  virtual void onDispose() {}    // after onClose
  virtual void onValidated() {}  // called at the end of validate(); may call it without recursion

  // The same steps for base classes, called before those above. Overrides call their base class.
  virtual void buildFrame() {}
  virtual void openFrame() {}
  virtual void closeFrame() {}
  virtual void fitFrame() {}
  void refit();  // fitFrame() and onResize()

  // In initialize(), a view says once what it is given, what it hears and what it asks. Each takes one of its
  // methods or a lambda.

  // The argument of an opening, before onOpen() and whenever another comes. Opened without one, the view's
  // first opening gets an empty T.
  template <class T, class F>
  void takes(const Opening<T>&, F take) {
    static_assert(TakesExactly<F, T>, "the method takes a number in another type than the opening's");
    takers_.push_back([call = ownedCallable<void, const T&>(&life_, take)](Object* argument) {
      auto* boxed = dynamic_cast<Boxed<T>*>(argument);
      if (argument && !boxed) return false;
      boxed ? call(boxed->value) : call(T{});
      return true;
    });
  }
  // A reply or another event, while the view is open or held back.
  template <class... Args, class F>
  void hears(const Action<Args...>& action, F listener) {
    keepListener(NResponder::add(action, &life_, std::move(listener)));
  }
  // A request that goes out at every opening, in the order of these lines, and the answer that it hears. Held
  // back, the view appears when all such answers are there.
  //   asks(GranaryCGMessage::CG_GRANARY_PANEL, ApplicationCMD::GC_GRANARY_PANEL, &LiangCangWindow::fill);
  enum class Opens : u8 { AtOnce, WithAnswer };
  template <class Ask>
  void asks(Ask request) {
    requests_.push_back(ownedCallable<void>(&life_, std::move(request)));
  }
  template <class Ask, class... Args, class F>
  void asks(Ask request, const Action<Args...>& answer, F fill, Opens opens = Opens::AtOnce) {
    asks(std::move(request));
    hears(answer, std::move(fill));
    if (opens == Opens::WithAnswer) hears(answer, awaitAnswer());
  }

  void checkInitialize();
  void finishClosing();  // before the view opens again while it is still being closed
  Container& partsHome() override { return *this; }
  void closeView() override { hide(); }

 private:
  void onShown();
  void onHidden(bool dispose);
  void keepListener(Ref<NResponder> listener);
  void updateListeners();
  std::function<void()> awaitAnswer();
  void endHold();
  void noteLeaving();
  void ask();
  void takeArgument();
  void forgetOpening();

  Value data_;
  std::optional<ResizeDescriptor> resizeObject_;
  ViewCallback onOpenCallback_, onCloseCallback_;
  Ref<GIcon> backGround_;
  Lifetime life_{*this}, whileOpen_{*this};
  List<Ref<NResponder>> listeners_;
  List<std::function<void()>> requests_;
  List<std::function<bool(Object*)>> takers_;
  Ref<Object> argument_;                               // for the next opening
  List<std::pair<Name, ReplyOpening::Fill>> replies_;  // likewise, the latest of each kind
  std::function<void()> onPrepared_;                   // while the view is held back
  List<bool> isAnswered_;                              // for each answer that holds it back
  i64 nextAsk_ = 0;                                    // the earliest time for a repetition
  i64 answered_ = 0;                                   // askedByUser() when such a reply came last
  i64 left_ = -1;                                      // and when he closed the view without waiting for one
  i64 leftAt_ = 0;                                     // in milliseconds
  TimerId resting_ = 0;                                // while it is closed
  bool isRepeating_ = false, wasHeld_ = false, isCalledOff_ = false;
  bool isOpen_ = false, isInitialized_ = false, isLeaving_ = false, isClosing_ = false, isValidating_ = false;
};

// What the language file calls a window, in title bars and on tabs.
Text windowTitle(i32 windowID);

}  // namespace game
