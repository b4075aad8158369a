#include "tests/tour/view_visitor.h"

#include "engine/core/user_input.h"
#include "game/component/g_alert.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/managers/window_manager.h"
#include "tests/support/views.h"

namespace game {
namespace {

constexpr i32 EMPTY_SCREEN = 99, SPARE_NUMBERS = 32'000;

std::type_index typeOf(const Window& view) { return typeid(view); }

Window* openView(std::type_index type) {
  for (Window* view : all<Window>())
    if (view->isOpen() && typeOf(*view) == type) return view;
  return nullptr;
}

}  // namespace

ViewVisitor::ViewVisitor(const ClientOptions& options) : RealmRun(options) {
  // Disables random chat messages, which might be attributed to the open view.
  realm.server.speaksUnasked = false;
  // Simulates a device without a guest account, because a dialog that asks for one stays open only there.
  realm.web.on("/client.quickreg.php", [](const realm::WebRequest&) { return "ok:1:77:guest77:secret77"; });
  ScreenManager::registScreen<Screen>(EMPTY_SCREEN);
  settleIn();
}

void ViewVisitor::settleIn() {
  leave();
  pass(60'000, 1000);  // until the welcome messages are over
  leave();
}

void ViewVisitor::beginAnew() {
  loginAgain();
  settleIn();
}

const ViewVisitor::ViewNumber& ViewVisitor::numberOf(const Text& className) {
  if (auto known = numbers_.find(className); known != numbers_.end()) return known->second;
  const Ref<Window> view = ViewClassEntry::create(className);
  ViewNumber number{typeOf(*view), 0, dynamic_cast<Screen*>(view.get()) != nullptr};
  for (i32 id = 0; number.isScreen && !number.number && id < EMPTY_SCREEN; ++id)
    if (ScreenManager::hasScene(id) && typeOf(*ScreenManager::getScene(id)) == number.type)
      number.number = id;
  for (const auto& [id, window] : ViewClassEntry::windows())
    if (!number.number && window.className == className) number.number = id;
  if (!number.number) {  // views of other editions have no id in this one
    number.number = SPARE_NUMBERS + static_cast<i32>(numbers_.size());
    if (number.isScreen)
      ScreenManager::registScreen(number.number, [view] { return view; });
    else
      WindowManager::registWindow(number.number, [className] { return ViewClassEntry::create(className); },
                                  {.modalAutoHide = false});
  }
  return numbers_.emplace(className, number).first->second;
}

void ViewVisitor::enter(const Visit& visit) {
  const realm::Latency::Pause prompt(realm.server.latency.get());  // the steps expect each answer at once
  if (realm.server.latency) pass(0);
  seedRandom(1);  // makes all visits reproducible
  tolerated_.clear();
  type_ = numberOf(visit.className).type;
  go(visit);
}

void ViewVisitor::go(const Visit& visit) {
  const ViewNumber& number = numberOf(visit.className);
  const std::type_index type = number.type;
  if (!number.isScreen)  // a member of a group opens only if its tab is enabled
    WindowManager::setWindowOpen(visit.windowID ? visit.windowID : number.number, true);
  const Visit* outer = std::exchange(going_, &visit);
  lastStep = std::chrono::steady_clock::now();
  {
    const UserInput input;  // he asks for it now, whatever he has asked before
    visit.steps ? visit.steps(*this) : open();
  }
  going_ = outer;
  wait(0);
  passUntil(
      [=] { return openView(type) != nullptr; },
      visit.className + (visit.steps ? " does not open by its VISIT"
                                     : " does not open by its number: give it a VISIT (tests/tour/visit.h)"));
}

void ViewVisitor::open() {
  const ViewNumber& number = numberOf(going_->className);
  lastStep = std::chrono::steady_clock::now();
  if (number.isScreen) return ScreenManager::setCurrentScreen(number.number);
  WindowManager::showWindow(going_->windowID ? going_->windowID : number.number);
}

void ViewVisitor::open(std::string_view otherView) {
  auto other = std::ranges::find(visits_, otherView, &Visit::name);
  if (other == visits_.end()) other = std::ranges::find(visits_, otherView, &Visit::className);
  if (other == visits_.end()) throw std::invalid_argument("there is no view " + Text(otherView));
  if (other->name == going_->name) return open();
  go(*other);
  lastStep = std::chrono::steady_clock::now();
}

void ViewVisitor::tap(std::string_view nameOrTextKey) {
  wait(2 * FRAME);  // new views may still be moving
  Text what(nameOrTextKey);
  const auto shows = [&] {  // a member of a group opens after the group
    if (find(nameOrTextKey)) return true;
    if (nameOrTextKey.find('.') != nameOrTextKey.npos) what = Words::key(nameOrTextKey).text();
    return find(what) != nullptr;
  };
  passUntil(shows, "there is no " + what + " to tap");
  RealmRun::tap(what);
}

void ViewVisitor::wait(i64 ms) {
  if (std::exchange(realm.server.speaksUnasked, false)) expectNews();
  pass(ms);
  if (ms > 0) lastStep = std::chrono::steady_clock::now();
}

realm::Session& ViewVisitor::session() {
  realm.server.speaksUnasked = true;  // until the clock advances again
  return RealmRun::session();
}

Window* ViewVisitor::view() const { return openView(type_); }

void ViewVisitor::leave() {
  const auto closeAll = [this] {
    const bool isAsking = !all<GAlert>().empty();
    if (isAsking) TipManager::onStageModalTouch();
    TipManager::hideTip();
    WindowManager::cancelOpenings();
    WindowManager::hideAllWindow();
    if (ScreenManager::currentScreen() != EMPTY_SCREEN) ScreenManager::setCurrentScreen(EMPTY_SCREEN);
    return !isAsking && ScreenManager::isOpen(EMPTY_SCREEN) && WindowManager::currentWindow() == -1 &&
           !view();
  };
  passUntil(closeAll, "it does not close");
  // Some dialogs reopen their window after a moment, which must not disturb the next visit.
  pass(FRAME);
  passUntil(closeAll, "it does not stay closed");
  GameConfig::language = language_;
  if (!MessageManager::instance().isReady()) throw std::runtime_error("the session has ended");
}

}  // namespace game
