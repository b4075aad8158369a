/*
 * Keeps one navigator for the whole program and forwards the static window calls to it. The
 * navigator is created by the first call that registers, shows or changes something; until then,
 * queries answer null, false or -1 and requests to hide do nothing. A request for a member of a
 * group goes to the group's window, with the member's number as its data, after a missing tab has
 * been added. Opening and closing then move a shared mask below the topmost modal window and send
 * events. Tab changes also arrive as shell events.
 */
#include "game/component/managers/window_manager.h"

#include <algorithm>

#include "framework/core/responder/n_responder.h"
#include "framework/logger/log.h"
#include "game/base/game_config.h"
#include "game/base/words.h"
#include "game/component/leaving.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/managers/stage_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/window_flat_group.h"
#include "game/component/window_loader.h"
#include "game/constant/others_type.h"
#include "game/constant/shell_events.h"
#include "game/constant/window_type.h"
#include "game/model/game_func_table.h"
#include "game/model/service_manager.h"

namespace game {
namespace {

bool holds(const List<i32>& ids, i32 id) { return std::find(ids.begin(), ids.end(), id) != ids.end(); }

// The operator can disable recharging.
bool isRefused(i32 windowID) {
  // Only these two windows can be refused. A refusal also shows a bubble, so call this once per
  // attempt and not as a mere query.
  if (windowID != OthersType::GROUP_VERY && windowID != OthersType::WINDOW_VERY) return false;
  if (!ServiceManager::checkValueForApp("hCzAnNiu")) return false;
  TipManager::bubble(tr("system.notSupported"));
  return true;
}

// The navigator for windows. It manages tab groups and modal masks.
class WindowNavigator final : public ViewNavigator {
 public:
  WindowNavigator() : ViewNavigator(nullptr, make<WindowLoader>()) {
    contentScaleFactor = GameConfig::isOnDevice() ? 1 : 0.8;
  }

  void registWindow(i32 windowID, ViewFactory create, const WindowOptions& options);
  void registWindow(i32 windowID, const List<i32>& members, const WindowOptions& options);
  void setWindowOpenList(const List<i32>& funcTypeList, bool update);
  void setWindowOpen(i32 windowID, bool open, int index);
  void closeOpenWindow(i32 windowID);

  Window* getView(i32 windowID) override {
    return hasView(windowID) ? ViewNavigator::getView(windowID) : nullptr;
  }
  using ViewNavigator::currentView;
  void setCurrentView(i32 windowID) override;

 protected:
  bool admits(i32 windowID) override { return !isRefused(windowID); }
  bool leave(Window& window);
  void onViewOpen(Window* window) override;
  void onViewClose(Window* window) override;
  void onOpeningGivenUp() override { placeMaskAnew(); }

 private:
  i32 getRealWindowID(i32 windowID) const;  // the group of a member, otherwise the window itself
  bool isWindowGroup(i32 windowID) const;
  static void openTabs(const ViewData& group, i32 windowID);
  void placeMask();
  void placeMaskAnew();
  void onStageModalTouch();

  // Copies the list first, because listeners may register or remove windows.
  template <class F>
  void eachGroup(F visit) {
    // The check is repeated for each number, because an earlier visit may have removed a group.
    // The Ref keeps the record alive while it is visited.
    for (i32 id : List<i32>(groups_))
      if (isWindowGroup(id)) visit(*Ref<ViewData>(getViewData(id)));
  }

  // Nothing here removes a number when its window is unregistered, so users of the list must check
  // isWindowGroup().
  List<i32> groups_;
  std::map<i32, i32> groupOf_;  // group by member
  Ref<Container> modalBlocker_, modalBlockerDark_;
  // The window for which the mask was last placed. It keeps its value when the mask is removed.
  i32 modalID_ = -1;
};

void WindowNavigator::registWindow(i32 windowID, ViewFactory create, const WindowOptions& options) {
  registView(windowID, std::move(create), ResizeDescriptor{.align = options.align});
  ViewData& record = *getViewData(windowID);
  record.hasModal = options.hasModal;
  record.modalAutoHide = options.modalAutoHide;
  record.singleShow = options.singleShow;
  record.hideCurrentAble = options.hideCurrentAble;
  record.isDarkMask = options.isDark;
  record.style = options.style;
}

// Registers the group like a single window and then adds what makes it a group. The factory runs
// when the window is created and reads the record only then, so it sees the tabs and textures of
// that moment.
void WindowNavigator::registWindow(i32 windowID, const List<i32>& members, const WindowOptions& options) {
  auto create = [this, windowID]() -> Ref<Window> {
    const ViewData& group = *getViewData(windowID);
    auto withTabs = [&](auto window) -> Ref<Window> {
      // Passes on the record's own list, the one that setWindowOpen() and setWindowOpenList()
      // change.
      return window->setDataProvider(group.openList), window;
    };
    ViewOptions options{
        .textures = group.texturePath, .textureID = group.textureID, .releasesTextures = true};
    if (group.style == "flat") return withTabs(make<WindowFlatGroup>(options));
    if (group.style == "flatNew") return withTabs(make<WindowFlatGroupNew>(options));
    options.releasesTextures = !group.texturePath.empty();
    return withTabs(make<WindowGroup>(options));
  };
  registWindow(windowID, create, options);
  ViewData& record = *getViewData(windowID);
  record.fullList = members;
  // A group starts without tabs, also when it is registered again. Tabs set before that are lost.
  record.openList = make<ObservableList>();
  record.texturePath = options.textureSource;
  record.textureID = options.textureID;
  if (!holds(groups_, windowID)) groups_.push_back(windowID);
  // Removes the entries of an earlier registration, so that a member which is no longer listed
  // does not lead here. emplace() keeps an existing entry: a member of two groups opens in the one
  // registered first.
  std::erase_if(groupOf_, [=](const auto& entry) { return entry.second == windowID; });
  for (i32 member : members) groupOf_.emplace(member, windowID);
}

// A group without members counts as a single window.
bool WindowNavigator::isWindowGroup(i32 windowID) const {
  ViewData* record = getViewData(windowID);
  return record && !record->fullList.empty();
}

// If the group has been unregistered, its former member stands for itself again.
i32 WindowNavigator::getRealWindowID(i32 windowID) const {
  auto at = groupOf_.find(windowID);
  return at != groupOf_.end() && isWindowGroup(at->second) ? at->second : windowID;
}

// A server may open a function without listing its tabs. A tab that is opened by code is therefore added, and
// a group always has at least one.
void WindowNavigator::openTabs(const ViewData& group, i32 windowID) {
  const List<i32> closed = closedFunctions();
  const auto offer = [&](i32 member) {
    if (holds(closed, member)) return;  // disabled by the operator
    functions().openclientSystemList(member);
    WindowManager::setWindowOpen(member, true);
  };
  // With members {5, 7, 9} and no tabs, a request for 7 adds only 7; a request for the group
  // itself adds all three except those disabled. A single window has no openList, but its fullList
  // is empty, so the first condition fails before the list is used.
  if (holds(group.fullList, windowID) && !group.openList->contains(windowID))
    offer(windowID);
  else if (group.openList && group.openList->length() == 0)
    for (const List<i32> payments = closedPayments(); i32 member : group.fullList)
      if (!holds(payments, member)) offer(member);
}

void WindowNavigator::setCurrentView(i32 windowID) {
  i32 real = getRealWindowID(windowID);
  Log::log(this, "打开窗口 ID:", windowID, "|RealID:", real);
  if (ViewData* record = getViewData(real)) {
    // The tabs come first, so that the requested one exists when the window receives its data.
    openTabs(*record, windowID);
    // The group's data is the number of the requested member. A request for the group itself
    // clears it, otherwise the member of the last request would be passed again.
    if (real != windowID)
      record->setData(windowID);
    else if (isWindowGroup(real))
      record->setData({});
    const bool wasOpen = isOpen(real);
    // A group gets its data even before it opens, which creates its window here if needed. A
    // window that is already open only gets the data and is not opened a second time.
    if (wasOpen || isWindowGroup(real)) getView(real)->setData(record->data());
    if (wasOpen) return;
  }
  ViewData* top = getViewData(currentView());
  // A request for -1, which means no window, closes the others too. An unregistered number must
  // not close anything, since nothing would take their place.
  if (top && top->singleShow && (real == -1 || hasView(real))) hideAllView();
  ViewNavigator::setCurrentView(real);
}

void WindowNavigator::onViewOpen(Window* window) {
  canBeLeft(window, [this, window] { return leave(*window); });
  NResponder::dispatch(ON_WINDOW_OPEN, window->windowID);
  // Placed after the event, so that it takes into account what listeners have opened or closed.
  placeMask();
  Log::log(this, "打开窗口完成 ID:", window->windowID);
}

void WindowNavigator::onViewClose(Window* window) {
  placeMaskAnew();
  NResponder::dispatch(ON_WINDOW_CLOSE, window->windowID);
  Log::log(this, "窗口关闭完成 ID:", window->windowID);
}

// Places the mask below the topmost modal window, or above all windows if that window is on a higher layer.
// Windows that are still waiting for a reply are ignored: they may never open, and the mask would block
// everything.
void WindowNavigator::placeMask() {
  if (!modalBlocker_) {
    auto onTouch = [this] { onStageModalTouch(); };
    modalBlocker_ = StageManager::createStageModalBlocker(onTouch, 0, 0.6f);
    modalBlockerDark_ = StageManager::createStageModalBlocker(onTouch, 0, 0.8f);
  }
  // The mask must be out of the container before the index is read. In {A, mask, B}, B has index
  // 2; without the mask it has 1, and inserting at 1 puts the mask between A and B again.
  modalBlocker_->removeFromParent();
  List<i32> ids = activeViews(false);
  // Searches from the end, where the topmost window is.
  auto top = std::find_if(ids.rbegin(), ids.rend(), [this](i32 id) {
    ViewData* record = getViewData(id);
    return record && record->hasModal;
  });
  if (top == ids.rend() || !container()) return;
  modalID_ = *top;
  const ViewData& record = *getViewData(modalID_);
  Container* mask = record.isDarkMask ? modalBlockerDark_ : modalBlocker_;
  mask->removeFromParent();
  // A window on another layer has no index in this container. The mask then goes to the top of the
  // container, which still leaves it below that layer. For a window without a parent, max() turns
  // a negative index into 0.
  const bool isAbove = record.view->parent() && record.view->parent() != container();
  container()->addChildAt(
      mask, isAbove ? container()->numChildren() : std::max(0, container()->getChildIndex(record.view)));
}

// Also removes the dark mask, which placeMask() takes away only when it is about to use it.
// Without this it would stay on the screen after the last modal window has closed. The masks do
// not exist before the first placement, hence the check.
void WindowNavigator::placeMaskAnew() {
  if (modalBlockerDark_) modalBlockerDark_->removeFromParent();
  placeMask();
}

// Closes a window as the player would: with its button or, for small dialogs, by a touch beside it. Returns
// true for a dialog that requires a decision, so that nothing below it is closed.
bool WindowNavigator::leave(Window& window) {
  if (!window.isOpen()) return false;
  // The window's own way out comes first; if it takes it, nothing else is closed.
  if (takeWayOut(window)) return true;
  const ViewData& record = *getViewData(window.windowID);
  // A window that cannot be touched is closed regardless of its options. Any other needs
  // modalAutoHide and must be in reach. A modal one that stays open still returns true, while one
  // without a mask returns false and lets the next window be asked.
  const bool passesBy = !window.touchable(), closes = passesBy || (record.modalAutoHide && isInReach(window));
  if (closes) hideView(window.windowID);
  return closes || record.hasModal;
}

void WindowNavigator::onStageModalTouch() {
  // The window may have been unregistered since the mask was placed.
  ViewData* record = getViewData(modalID_);
  if (record && record->modalAutoHide) hideView(modalID_);
}

// Builds each list in the order of the group's members, whatever the order of the argument. With
// members {5, 7, 9}, the tab 9 and the argument {5}, the result is {5, 9} with update and {5}
// without.
void WindowNavigator::setWindowOpenList(const List<i32>& funcTypeList, bool update) {
  eachGroup([&](ViewData& group) {
    List<i32> open;
    for (i32 member : group.fullList)
      if (holds(funcTypeList, member) || (update && group.openList->contains(member))) open.push_back(member);
    group.openList->setData(open);
  });
}

// Without an index, a new tab goes to its place among the members, but not beyond the end: with
// members {5, 7, 9} and the tab 5, adding 9 gives min(1, 2) = 1. A tab that is already there is
// not moved.
void WindowNavigator::setWindowOpen(i32 windowID, bool open, int index) {
  eachGroup([=](ViewData& group) {
    auto place = std::find(group.fullList.begin(), group.fullList.end(), windowID);
    if (place == group.fullList.end()) return;
    ObservableList& tabs = *group.openList;
    if (!open)
      tabs.removeItem(windowID);
    else if (!tabs.contains(windowID))
      tabs.addItemAt(windowID,
                     std::min(tabs.length(), index != -1 ? index : int(place - group.fullList.begin())));
  });
}

// A member loses its tab, and its group is hidden only if the member counts as open. A group or a
// singleShow window is hidden; other single windows stay as they are.
void WindowNavigator::closeOpenWindow(i32 windowID) {
  Ref<ViewData> record = getViewData(windowID);
  if (!record) return;
  i32 real = getRealWindowID(windowID);
  if (real != windowID) {
    if (!getViewData(real)->openList->contains(windowID)) return;
    if (isOpen(windowID)) hideView(real);
    setWindowOpen(windowID, false, -1);
  } else if (isWindowGroup(windowID) || record->singleShow) {
    hideView(windowID);
  }
}

// Null until makeWindows() is first called.
Ref<WindowNavigator> navigator;

// The static methods reach the navigator through here, so that after a change of stage it has a
// layer again before it is used.
WindowNavigator* windows() {
  if (navigator && !navigator->container())  // the stage was created anew
    navigator->setContainer(LayerManager::getLayer(LayerManager::LAYER_NAME_WINDOW));
  return navigator.get();
}

WindowNavigator& makeWindows() {
  if (!navigator) navigator = make<WindowNavigator>();
  return *windows();
}

}  // namespace

void WindowManager::registWindow(i32 windowID, ViewFactory create, const WindowOptions& options) {
  makeWindows().registWindow(windowID, std::move(create), options);
}

void WindowManager::registWindow(i32 windowID, const List<i32>& members, const WindowOptions& options) {
  makeWindows().registWindow(windowID, members, options);
}

void WindowManager::unRegisterWindow(i32 windowID) {
  if (auto* all = windows()) all->unRegisterView(windowID);
}

bool WindowManager::hasWindow(i32 windowID) { return windows() && windows()->hasView(windowID); }

Window* WindowManager::getWindow(i32 windowID) { return windows() ? windows()->getView(windowID) : nullptr; }

ViewData* WindowManager::getWindowData(i32 windowID) {
  return windows() ? windows()->getViewData(windowID) : nullptr;
}

void WindowManager::show(i32 windowID, Shown shown, Ref<Object> argument) {
  makeWindows().showView(windowID, shown, std::move(argument));
}

void WindowManager::hideWindow(i32 windowID) {
  if (auto* all = windows()) all->hideView(windowID);
}

void WindowManager::hideAllWindow() {
  if (auto* all = windows()) all->hideAllView();
}

void WindowManager::cancelOpenings() {
  if (auto* all = windows()) all->cancelOpenings();
}

void WindowManager::forgetWindows() {
  if (auto* all = windows()) all->forgetViews();
}

// The window for changing equipment takes all others with it. A current window that is still
// loading is not open yet and is left alone.
void WindowManager::hideCurrentWindow() {
  i32 current = currentWindow();
  if (current == WindowType::WINDOW_CHANGING_EQUIP)
    hideAllWindow();
  else if (isOpen(current))
    hideWindow(current);
}

void WindowManager::toggleWindow(i32 windowID) { makeWindows().toggleView(windowID); }

i32 WindowManager::currentWindow() { return windows() ? windows()->currentView() : -1; }

void WindowManager::setCurrentWindow(i32 windowID) {
  // Checked here because setCurrentView() above does not ask isRefused() itself. A refused request
  // does not create the navigator either.
  if (!isRefused(windowID)) makeWindows().setCurrentView(windowID);
}

bool WindowManager::isOpen(i32 windowID) { return windows() && windows()->isOpen(windowID); }

bool WindowManager::isActiving(i32 windowID) { return windows() && windows()->isActiving(windowID); }

void WindowManager::setLoadingState(bool loading) {
  if (auto* all = windows()) all->setLoadingState(loading);
}

void WindowManager::setWindowOpenList(const List<i32>& funcTypeList, bool update) {
  makeWindows().setWindowOpenList(funcTypeList, update);
}

void WindowManager::setWindowOpen(i32 windowID, bool open, int index) {
  makeWindows().setWindowOpen(windowID, open, index);
}

void WindowManager::closeOpenWindows(const List<i32>& closeIdArr) {
  for (i32 id : closeIdArr) makeWindows().closeOpenWindow(id);
}

ViewNavigator* WindowManager::windowNavigator() { return windows(); }

// These listeners exist from the start of the program. An event that comes before any group is
// registered finds nothing to change.
static const AlwaysHears tabsListed{ShellEvents::TABS_LISTED, &WindowManager::setWindowOpenList};
static const AlwaysHears tabSet{ShellEvents::TAB_SET, &WindowManager::setWindowOpen};
static const AlwaysHears tabsClosed{ShellEvents::TABS_CLOSED, &WindowManager::closeOpenWindows};

}  // namespace game
