#pragma once
#include <map>

#include "engine/controls/observable_list.h"
#include "engine/core/clock.h"
#include "game/component/window.h"

namespace game {

// The interface of the loading indicator.
class IGLoading : public Window {
 public:
  virtual void onLoading(double /*progress*/, const Text& /*message*/ = {}) {}
  virtual void onLoad() {}
};

using Placement = std::optional<ResizeDescriptor>;

// The registration of a view.
struct ViewData : Object {
  ViewData(i32 viewID, ViewFactory create, const Placement& placement);
  const Value& data() const { return vars.data; }
  void setData(Value data) { vars.data = std::move(data); }

  i32 viewID;
  ViewFactory create;
  Ref<Window> view;  // null until it is needed
  ShowVars vars;
  bool hideCurrent = true;      // opening it closes the current view
  bool hideCurrentAble = true;  // closes when another view opens
  // Remained open after the end of its session, and is recreated after it has closed.
  bool isOutdated = false;

  // ---- used by the window manager
  bool hasModal = false;
  bool modalAutoHide = false;  // a touch outside closes the window; views may change it
  bool singleShow = false;
  bool isDarkMask = false;
  Text style;
  List<i32> fullList;  // members of a tab group; empty for other windows
  Ref<ObservableList> openList;
  List<Text> texturePath;
  Text textureID;
};

// Opens views by their numbers in a container: creates them when needed, loads their textures while an
// indicator is visible, waits until they are prepared, and closes the previous view.
class ViewNavigator : public Object {
 public:
  explicit ViewNavigator(Container* container, Ref<IGLoading> loadingView = {});
  ~ViewNavigator() override;

  Container* container() const { return container_.get(); }
  void setContainer(Container* container) { container_ = container; }
  const std::map<i32, Ref<ViewData>>& map() const { return map_; }
  double contentScaleFactor = 1;  // the maximum scale of views

  // A second registration of the same number is ignored.
  void registView(i32 viewID, ViewFactory create, const Placement& placement = {});
  void registView(i32 viewID, Ref<Window> view, const Placement& placement = {});
  template <class V>
  void registView(i32 viewID, const Placement& placement = {}) {
    registView(viewID, ViewFactory([] { return make<V>(); }), placement);
  }
  void unRegisterView(i32 viewID) { map_.erase(viewID); }
  bool hasView(i32 viewID) const { return map_.contains(viewID); }
  virtual Window* getView(i32 viewID);
  ViewData* getViewData(i32 viewID) const;

  // The view that was requested last, even if it is still loading; -1: none. Setting -1 closes the open view.
  i32 currentView() const { return stack_.empty() ? -1 : stack_.back().viewID; }
  virtual void setCurrentView(i32 viewID);
  i32 currentOpen() const;
  i32 previousView() const;
  List<i32> activeViews(bool withAwaited = true) const;  // includes views that are still loading or waiting

  // The argument is the Boxed<T> of an Opening<T>. A view that is already open only receives the argument.
  void showView(i32 viewID, Shown shown = Shown::Instead, Ref<Object> argument = {});
  void openOnReplies(i32 viewID, std::string_view className);  // the replies that the class has registered
  void hideView(i32 viewID);
  void hideAllView();
  void toggleView(i32 viewID);
  bool isOpen(i32 viewID) const;
  bool isActiving(i32 viewID) const;  // true while it is opening or open
  void resetActiving(i32 viewID);     // cancels its opening
  void cancelOpenings();              // cancels all openings that are not complete
  // Each as soon as it is closed, unless it outlives the session; it is made anew when needed.
  void forgetViews();

  bool loadingState() const { return loadingState_; }
  void setLoadingState(bool loading);  // an indicator for requests disappears after some seconds
  void hideLoading();

 protected:
  virtual bool admits(i32 /*viewID*/) { return true; }
  virtual void onViewOpen(Window*) {}
  virtual void onViewClose(Window*) {}
  virtual void onOpeningGivenUp() {}

 private:
  enum class Stage : u8 { Loading, Preparing, Prepared, Open };
  struct Activer {
    i32 viewID;
    u32 request;  // identifies the opening, so that callbacks of earlier ones are ignored
    Stage stage = Stage::Loading;
    u32 session = 0;  // the session in which the preparation began; 0: none
    i64 patientUntil = 0;
  };
  void open(ViewData& record, Shown shown);
  void onLongWait();
  Activer* findRequest(u32 request);
  bool isAnyAt(Stage stage) const;
  template <class F>
  void attempt(u32 request, F open);
  void forget(u32 request);
  void prepare(Window* view, u32 request);
  void onPrepared(Window* view, u32 request);
  void watchPreparation();
  void checkPreparation();
  void endLoading();
  void hideCurrentFor(i32 viewID);
  void onOpened(Window* view);
  void onClosed(Window* view);
  void forgetView(ViewData& record);

  Weak<Container> container_;
  Ref<IGLoading> loadingView_;
  std::map<i32, Ref<ViewData>> map_;
  List<Activer> stack_;  // the newest last
  i32 previousView_ = -1;
  u32 requests_ = 0;
  TimerId watchdog_ = 0, longWait_ = 0;
  bool loadingState_ = false, isLoadingTexture_ = false;
};

}  // namespace game
