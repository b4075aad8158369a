// Tests views with a server that stops answering after a view has opened. No tap may leave the view waiting
// forever.
#include "realm/server/silence.h"

#include "game/component/g_alert.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/stage_manager.h"
#include "game/component/managers/window_manager.h"
#include "tests/support/views.h"
#include "tests/tour/view_checker.h"

namespace game {
namespace {

constexpr i64 SILENCE = 17'000, LONG_STEP = 500;  // milliseconds; a map gives up after 15 seconds
constexpr const char* WHILE_SILENT = "while the server is silent";
constexpr int MOST_TRIES = 60;  // attempts to leave a view that a tap has opened
constexpr int MOST_IDLE = 15;   // attempts without an untried button

// Returns the open views, without announcements that scroll over all screens.
std::set<const Window*> openViews() {
  std::set<const Window*> open;
  for (const Window* view : all<Window>())
    if (view->windowID != 0) open.insert(view);
  return open;
}

Text namesOf(const std::set<const Window*>& views) {
  std::set<Text> names;
  for (const Window* view : views) names.insert(typeName(typeid(*view)));
  Text text;
  for (const Text& name : names) text += (text.empty() ? "" : ", ") + name.substr(name.rfind(':') + 1);
  return text;
}

}  // namespace

void ViewChecker::checkSilence() {
  doing("opening it before the server falls silent");
  try {
    const bool isOpen = eachButton([this](const Button&, const Text& key) {
      if (!tapInSilence(key, false)) return;
      if (!isInFront()) comeBack();
      tapInSilence(key, true);  // the server answers questions about prices, but not the purchase
    });
    if (!isOpen || batch_.canBeLeft) return;
    doing("leaving it while the server is silent");
    tab_.clear();
    comeBack();
    const realm::Silence silence;
    expectWayOut(SILENCE, WHILE_SILENT);
  } catch (const std::exception&) {
    noticeEnd();
  }
}

// Taps each button of a new view before the server has answered what the view has asked for itself.
void ViewChecker::checkEarly() {
  doing("opening it before the first answer");
  WindowManager::forgetWindows();  // earlier visits may have filled it
  ScreenManager::forgetScreens();
  bool acts = false;
  const realm::Silence silence(realm::Silence::Choice([&](i32) { return !acts && view(); }));
  try {
    eachButton([&](const Button&, const Text& key) {
      doing("tap on " + key + " before the first answer");
      const Scene now = scene();
      const List<Button*> buttons = now.buttons();
      const auto found = std::ranges::find(buttons, key, [](const Button* button) { return keyOf(*button); });
      if (found == buttons.end()) return;
      hasTapped_ = true;
      acts = true;
      tap(*now.reach(**found));
      pass(REACTION);
      agree();
      pass(REACTION);
      acts = false;
    });
  } catch (const std::exception&) {
    noticeEnd();
  }
}

// Taps the button while the server is silent. Returns true when the client has requested a price.
bool ViewChecker::tapInSilence(const Text& key, bool namesPrices) {
  doing("tap on " + key + " while the server " + (namesPrices ? "does not deliver" : "is silent"));
  const Scene now = scene();
  List<Ref<Button>> buttons;
  for (Button* button : now.buttons()) buttons.emplace_back(button);
  const auto found = std::ranges::find_if(
      buttons, [&](const auto& button) { return !button->isSelected() && keyOf(*button) == key; });
  if (found == buttons.end()) return false;
  hasTapped_ = true;
  const int sent = requests();
  const realm::Silence silence(namesPrices);
  tap(*now.reach(**found));
  pass(REACTION);
  agree();
  pass(SILENCE, LONG_STEP);
  if (ScreenManager::loadingState()) report("the wheel turns for ever");
  if (!isInFront()) {
    const bool isAtLogin = ScreenManager::currentScreen() == ScreenType::QUICK_LOGIN_SCREEN;
    // The tap has left the game.
    if (isAtLogin || !MessageManager::instance().isReady()) throw CheckAborted();
    expectWayOut(SILENCE, WHILE_SILENT);
    return silence.wasAskedForPrice;
  }
  for (const auto& button : buttons)
    if (requests() != sent && button->stage() && button->visible() && !button->isEnabled())
      report(keyOf(*button) + " stays locked");
  return silence.wasAskedForPrice;
}

void ViewChecker::agree() {
  const List<GAlert*> alerts = all<GAlert>();
  if (alerts.empty()) return;
  const Scene alert({alerts.back()});
  for (Button* button : alert.buttons())
    if (!button->isToggle) return tap(*alert.reach(*button));
}

// Checks that the player can close one of the open windows, or leave the open screen.
bool ViewChecker::expectWayOut(i64 patience, const Text& when) {
  const std::set<const Window*> open = openViews();
  const auto isScreen = [](const Window* view) { return dynamic_cast<const Screen*>(view) != nullptr; };
  const bool areScreens = std::ranges::all_of(open, isScreen);
  if (!left_.insert(namesOf(open)).second) return true;
  const auto isOut = [&] {
    const std::set<const Window*> now = openViews();
    return areScreens ? now != open : !std::ranges::includes(now, open);
  };
  const Rect glass = Application::viewPort();
  const Point beside[] = {{2, glass.height / 2}, {glass.width / 2, glass.height / 2}};
  std::set<Text> tried;
  for (int tries = 0, idle = 0; tries < MOST_TRIES && idle < MOST_IDLE; ++tries) {
    const Scene stage({StageManager::gpuRoot});
    List<Button*> buttons = stage.buttons();
    std::erase_if(buttons, [&](Button* button) { return tried.contains(keyOf(*button)); });
    const std::set<const Window*> before = openViews();
    if (buttons.empty()) {  // without buttons, a tap beside the window may close it or continue a dialogue
      for (const Point at : beside)
        if (openViews() == before) tap(at), pass(REACTION);
      if (openViews() == before) tried.clear(), ++idle;  // the same button may work the second time
    } else {
      std::ranges::stable_partition(buttons, [](Button* button) { return Scene::leadsOut(*button); });
      const Text key = keyOf(*buttons[0]);
      const bool leadsOut = Scene::leadsOut(*buttons[0]);
      tap(*stage.reach(*buttons[0]));
      pass(REACTION);
      agree();
      pass(patience, LONG_STEP);
      // A button that closes one dialog may also close the next one.
      if (!leadsOut || openViews() == before) tried.insert(key);
    }
    if (isOut()) return true;
  }
  report("it cannot be left " + when + ": " + namesOf(open) + " stays open");
  return false;
}

}  // namespace game
