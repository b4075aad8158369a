/*
 * Takes views from a request by number to an open window and back. setCurrentView() adds a request
 * to stack_ in stage Loading; prepare() and onPrepared() move it through Preparing and Prepared,
 * and the callbacks passed to Window::show() mark it Open and finally erase it. Textures and
 * replies arrive later, so those two steps find their entry again by its request number and stop
 * if it is gone: erasing an entry cancels an opening. The records in map_ keep the views between
 * openings.
 */
#include "game/component/view_navigator.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/user_input.h"
#include "game/base/game_state.h"
#include "game/component/managers/stage_manager.h"
#include "game/component/texture_window.h"

namespace game {
namespace {

// Patience is tested only at these ticks, so a view with a patience of 5000 may appear about half
// a second after it has run out.
constexpr i64 PREPARATION_CHECK = 500;  // ms
constexpr i64 LONGEST_WAIT = 10'000;

// Shrinks but never enlarges beyond the given scale: with scale 1, a view port twice as wide as
// the layout gives 0.5.
void fit(Window& view, double scale) {
  if (view.viewPort)
    scale = std::min({scale, StageManager::stageLayoutWidth / double(view.viewPort->width),
                      StageManager::stageLayoutHeight / double(view.viewPort->height)});
  view.setScale(static_cast<float>(scale));
}

// Must run after prepareOpen(), which may end whileOpen() and this listener with it. The scale is
// captured by value, so a later change of contentScaleFactor does not reach a view that is already
// open.
void followResizes(ViewData& record, double scale) {
  ResizeManager::addResizeListener(record.view->whileOpen(), [view = record.view.get(), scale] {
    view->validate();  // may change the view port
    fit(*view, scale);
    ResizeManager::refresh(view);
  });
}

}  // namespace

ViewData::ViewData(i32 viewID, ViewFactory create, const Placement& placement)
    : viewID(viewID), create(std::move(create)), vars{.resizeObject = placement} {}

ViewNavigator::ViewNavigator(Container* container, Ref<IGLoading> loadingView)
    : container_(container), loadingView_(std::move(loadingView)) {}

ViewNavigator::~ViewNavigator() = default;

void ViewNavigator::registView(i32 viewID, ViewFactory create, const Placement& placement) {
  if (!hasView(viewID)) map_[viewID] = make<ViewData>(viewID, std::move(create), placement);
}

// The factory stays empty, which marks a view that cannot be made again: getView() keeps returning
// this instance and forgetViews() passes it over.
void ViewNavigator::registView(i32 viewID, Ref<Window> view, const Placement& placement) {
  if (hasView(viewID)) return;
  registView(viewID, ViewFactory(), placement);
  map_[viewID]->view = std::move(view);
}

ViewData* ViewNavigator::getViewData(i32 viewID) const {
  auto at = map_.find(viewID);
  return at == map_.end() ? nullptr : at->second.get();
}

Window* ViewNavigator::getView(i32 viewID) {
  Ref<ViewData> record = getViewData(viewID);
  if (!record) throw std::invalid_argument("ViewNavigator未找到对应的viewID！");
  const bool isGone = !record->view || record->view->isDisposed();
  if (isGone && record->create) {
    record->view = record->create();
    // Only a newly made view is asked; if it leaves closesOutside unset, the value in the record
    // stands.
    if (record->view) record->modalAutoHide = record->view->closesOutside.value_or(record->modalAutoHide);
  }
  if (!record->view) throw std::invalid_argument("no view was made for " + std::to_string(viewID));
  // prepare(), onOpened() and onClosed() find the record or entry through this number.
  record->view->windowID = viewID;
  return record->view;
}

// Skips requests that are not open yet: with 5 and 7 open and 9 still loading it returns 7, while
// currentView() returns 9.
i32 ViewNavigator::currentOpen() const {
  auto top = std::find_if(stack_.rbegin(), stack_.rend(),
                          [](const Activer& entry) { return entry.stage == Stage::Open; });
  return top == stack_.rend() ? -1 : top->viewID;
}

// If 8 opened beside 3, the entry below the top gives 3. If 8 replaced 3, that entry is gone and
// previousView_, set by hideCurrentFor(), gives it.
i32 ViewNavigator::previousView() const {
  if (stack_.size() >= 2 && stack_.end()[-2].stage == Stage::Open) return stack_.end()[-2].viewID;
  return previousView_;
}

List<i32> ViewNavigator::activeViews(bool withAwaited) const {
  List<i32> ids;
  for (const Activer& entry : stack_)
    if (withAwaited || entry.stage >= Stage::Prepared) ids.push_back(entry.viewID);
  return ids;
}

void ViewNavigator::showView(i32 viewID, Shown shown, Ref<Object> argument) {
  if (!admits(viewID)) return;
  Ref<ViewData> record = getViewData(viewID);
  if (!record) throw std::invalid_argument("ViewNavigator未找到对应的viewID！");
  // Read before give(), which runs the view's own code if it is open: a view that closes itself
  // there is not opened again below.
  const bool wasOpen = isOpen(viewID);
  getView(viewID)->give(std::move(argument));
  if (UserInput::current()) ++UserInput::choices;
  if (!wasOpen)
    open(*record, shown);
  else if (!record->fullList.empty())
    record->view->setData({});  // returns to the first tab
}

// The flag has to be set first, because a view that needs no waiting reaches hideCurrentFor()
// within setCurrentView().
void ViewNavigator::open(ViewData& record, Shown shown) {
  record.hideCurrent = shown == Shown::Instead;
  setCurrentView(record.viewID);
}

void ViewNavigator::openOnReplies(i32 viewID, std::string_view className) {
  ViewData* record = getViewData(viewID);
  for (const ReplyOpening& opening : ViewClassEntry::openings(className)) {
    if (opening.viewID != 0 && opening.viewID != viewID) continue;
    opening.listen(*record, [this, record, &opening](bool opens, ReplyOpening::Fill fill) {
      const bool wasOpen = isOpen(record->viewID), isExpected = record->view && record->view->isExpected();
      // Called even if the view is open, because admitsReply() also records how much the user has
      // asked for so far; noteLeaving() compares with that later.
      const bool isAdmitted = !record->view || record->view->admitsReply();
      // A closed view takes an opening reply only if both the view and the navigator admit it, and
      // another reply only while it is expected. An open view takes either kind.
      if (!wasOpen && (opens ? !isAdmitted || !admits(record->viewID) : !isExpected)) return;
      getView(record->viewID)->give(opening.reply, std::move(fill));
      if (opens && !wasOpen) open(*record, opening.shown);
    });
  }
}

void ViewNavigator::hideView(i32 viewID) {
  if (Ref<Window> view = getView(viewID)) view->hide();
}

void ViewNavigator::hideAllView() {
  // Iterates over a copy, since closing a view erases its entry. The hasView() test avoids the
  // exception that getView() throws for a number no longer registered.
  for (const Activer& entry : List<Activer>(stack_))
    if (entry.stage == Stage::Open && hasView(entry.viewID)) hideView(entry.viewID);
}

void ViewNavigator::toggleView(i32 viewID) {
  Window* view = getView(viewID);
  if (view && view->isOpen())
    hideView(viewID);
  else
    showView(viewID);
}

// Follows the window, not the stage of its entry. The two differ during fades: the window counts
// as open before onOpened() is called, and as closed before onClosed() erases the entry.
bool ViewNavigator::isOpen(i32 viewID) const {
  ViewData* record = getViewData(viewID);
  return record && record->view && record->view->isOpen();
}

bool ViewNavigator::isActiving(i32 viewID) const {
  return std::any_of(stack_.begin(), stack_.end(),
                     [=](const Activer& entry) { return entry.viewID == viewID; });
}

void ViewNavigator::resetActiving(i32 viewID) {
  std::erase_if(stack_,
                [=](const Activer& entry) { return entry.viewID == viewID && entry.stage != Stage::Open; });
}

void ViewNavigator::cancelOpenings() {
  std::erase_if(stack_, [this](const Activer& entry) {
    if (entry.stage != Stage::Prepared) return entry.stage < Stage::Prepared;
    // It may wait for the view before it to close, which has led here.
    const ViewData* record = getViewData(entry.viewID);
    // Without a parent the view is not on display, so dropping its entry is enough. One that has a
    // parent keeps its entry and is hidden below.
    return !record || !record->view || !record->view->parent();
  });
  for (const Activer& entry : List<Activer>(stack_))
    if (entry.stage == Stage::Prepared && isOpen(entry.viewID)) hideView(entry.viewID);  // it is fading in
  watchPreparation();
  endLoading();
  onOpeningGivenUp();
}

void ViewNavigator::forgetViews() {
  for (const auto& [viewID, record] : map_) {
    if (!record->view || !record->create || record->view->outlivesSession) continue;
    // An open view is only marked here; onClosed() forgets it once it has closed.
    record->isOutdated = isOpen(viewID);
    if (!record->isOutdated) forgetView(*record);
  }
}

void ViewNavigator::forgetView(ViewData& record) {
  record.isOutdated = false;
  // It may still be fading away, and the next one must not wait for that.
  std::erase_if(stack_, [&](const Activer& entry) { return entry.viewID == record.viewID; });
  // Deleted later, because the button that was pressed may be inside the view.
  setTimeout(this, 0, [closed = std::exchange(record.view, {})] {});
}

// The pointer goes into stack_ and is valid only until entries are added or erased, so look the
// request up again after calling out.
ViewNavigator::Activer* ViewNavigator::findRequest(u32 request) {
  auto at = std::find_if(stack_.begin(), stack_.end(),
                         [=](const Activer& entry) { return entry.request == request; });
  return at == stack_.end() ? nullptr : &*at;
}

bool ViewNavigator::isAnyAt(Stage stage) const {
  return std::ranges::find(stack_, stage, &Activer::stage) != stack_.end();
}

void ViewNavigator::setCurrentView(i32 viewID) {
  if (viewID == -1) return hideCurrentFor(-1);
  if (!hasView(viewID))
    throw std::invalid_argument("ViewNavigator未找到对应的viewID:" + std::to_string(viewID));
  if (isActiving(viewID)) return;

  Ref<Window> view = getView(viewID);
  // Counts openings, not views: if request 4 for a view is cancelled and request 5 asks for it
  // again, a late callback of 4 finds nothing.
  u32 request = ++requests_;
  stack_.push_back({.viewID = viewID, .request = request});
  auto* textured = dynamic_cast<TextureWindow*>(view.get());
  if (!textured) return prepare(view, request);
  if (textured->hasLoadingState) {
    isLoadingTexture_ = true;
    setLoadingState(true);
  }
  textured->loadTexture(
      [self = Weak(this), request](Window* loaded) {
        if (self) self->prepare(loaded, request);
      },
      [loading = Weak(loadingView_)](double progress, const Text& message) {
        if (loading) loading->onLoading(progress, message);
      });
}

// Removes the request if the view fails to open, so that it can be requested again.
template <class F>
void ViewNavigator::attempt(u32 request, F open) {
  try {
    open();
  } catch (...) {
    forget(request);
    endLoading();
    onOpeningGivenUp();
    throw;
  }
}

void ViewNavigator::forget(u32 request) {
  std::erase_if(stack_, [=](const Activer& entry) { return entry.request == request; });
}

void ViewNavigator::prepare(Window* view, u32 request) {
  Activer* entry = findRequest(request);
  ViewData* record = getViewData(view->windowID);
  if (entry && entry->stage != Stage::Loading) return;
  if (!entry || !record) {  // cancelled meanwhile
    forget(request);
    // Another opening may still need the indicator, so it ends only when none is loading or
    // preparing.
    if (isLoadingTexture_ && !isAnyAt(Stage::Loading) && !isAnyAt(Stage::Preparing)) endLoading();
    return;
  }
  entry->stage = Stage::Preparing;
  entry->session = GameState::session();
  entry->patientUntil = Clock::millis() + view->patience;
  // The entry must be complete by now, as prepareOpen() may call onPrepared() at once, which
  // accepts only stage Preparing. That call can also erase the entry, so it is not used
  // afterwards.
  attempt(request, [&] {
    view->prepareOpen([self = Weak(this), view = Weak(view), request] {
      if (self && view) self->onPrepared(view.get(), request);
    });
  });
  watchPreparation();
}

void ViewNavigator::onPrepared(Window* view, u32 request) {
  Activer* entry = findRequest(request);
  if (!entry || entry->stage != Stage::Preparing) return;
  Ref<ViewData> record = getViewData(entry->viewID);
  // Evaluated before forget(), which invalidates entry. A preparation begun without a session (0)
  // is not tied to one and survives a login.
  bool isLate = view->isCalledOff() || (entry->session && entry->session != GameState::session());
  entry->stage = Stage::Prepared;
  if (!record || !container_ || isLate) forget(request);
  watchPreparation();
  endLoading();
  if (!record || !container_ || isLate) return;
  hideCurrentFor(record->viewID);
  if (!findRequest(request)) return;  // what the other one did as it closed has found the connection gone

  fit(*view, contentScaleFactor);
  followResizes(*record, contentScaleFactor);
  // show() takes its variables by value, so the record keeps the placement for the next opening.
  attempt(request, [&] {
    view->show(
        container_.get(), record->vars,
        [self = Weak(this)](Window* opened) {
          if (self) self->onOpened(opened);
        },
        [self = Weak(this)](Window* closed) {
          if (self) self->onClosed(closed);
        });
  });
}

// Cancels openings whose connection was lost, and shows views without the reply after a time-out.
void ViewNavigator::watchPreparation() {
  clearTimer(std::exchange(watchdog_, 0));
  if (isAnyAt(Stage::Preparing))
    watchdog_ = setTimeout(this, PREPARATION_CHECK, &ViewNavigator::checkPreparation);
}

void ViewNavigator::checkPreparation() {
  watchdog_ = 0;
  u32 session = GameState::session();
  // An opening begun in session 3 is dropped if the session is now 0 or 4.
  std::erase_if(stack_, [=](const Activer& entry) {
    return entry.stage == Stage::Preparing && entry.session && entry.session != session;
  });
  // onPrepared() changes stack_, hence the copy; an outdated copy does no harm because the request
  // and its stage are checked again there.
  for (const Activer& entry : List<Activer>(stack_))
    if (entry.stage == Stage::Preparing && Clock::millis() >= entry.patientUntil && hasView(entry.viewID))
      onPrepared(getView(entry.viewID), entry.request);
  watchPreparation();
  if (!session || !isAnyAt(Stage::Preparing)) endLoading();
}

void ViewNavigator::endLoading() {
  // Cleared first, because setLoadingState(false) leaves the indicator visible while this flag is
  // set.
  isLoadingTexture_ = false;
  setLoadingState(false);
}

void ViewNavigator::hideCurrentFor(i32 viewID) {
  ViewData* asking = getViewData(viewID);
  // Setting the current view to -1 has no asking record, so this test does not stop it from
  // closing the open view.
  if (asking && !asking->hideCurrent) return;
  i32 current = currentOpen();
  ViewData* record = getViewData(current);
  if (!record || current == viewID || !record->hideCurrentAble) return;
  // Set before hiding, so that code run by the closing already gets the new previousView().
  previousView_ = current;
  hideView(current);
}

void ViewNavigator::onOpened(Window* view) {
  for (Activer& entry : stack_)
    if (entry.viewID == view->windowID) {
      entry.stage = Stage::Open;
      // Leaves the loop at once, since onViewOpen() may change stack_.
      return onViewOpen(view);
    }
}

void ViewNavigator::onClosed(Window* view) {
  i32 viewID = view->windowID;
  Ref<ViewData> record = getViewData(viewID);
  if (!record || record->view == view) {  // else it was forgotten as it faded away
    if (record) record->setData({});
    std::erase_if(stack_, [=](const Activer& entry) { return entry.viewID == viewID; });
  }
  onViewClose(view);
  // onViewClose() may have opened the view again; then the mark stays until it next closes.
  if (record && record->isOutdated && !isOpen(viewID)) forgetView(*record);
}

void ViewNavigator::setLoadingState(bool loading) {
  loadingState_ = loading;
  clearTimer(longWait_);
  // After this time onLongWait() ends the loading state, or starts another such period while
  // textures load or there is no session.
  longWait_ = loading ? setTimeout(this, LONGEST_WAIT, &ViewNavigator::onLongWait) : 0;
  if (!loadingView_ || (!loading && isLoadingTexture_)) return;
  if (loading)
    loadingView_->show(container_.get());
  else
    loadingView_->hide();
}

// Loading and logging in tell of their own failures; a reply that never comes does not.
void ViewNavigator::onLongWait() { setLoadingState(isLoadingTexture_ || !GameState::session()); }

// Hides only the indicator; loadingState_ and the timer go on.
void ViewNavigator::hideLoading() {
  if (loadingView_) loadingView_->hide();
}

}  // namespace game
