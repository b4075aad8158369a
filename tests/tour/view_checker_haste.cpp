// The realm is far away, and the player does not wait for its answers: he taps a button and leaves at once,
// or taps it twice.
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/stage_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/model/consume_manager.h"
#include "game/net/message/chat.h"
#include "tests/tour/haste.h"
#include "tests/tour/view_checker.h"

namespace game {
namespace {

constexpr std::size_t FEW = 2;                      // buttons of each view, in an ordinary tour
constexpr i64 TAP = 50, PAUSE = 50, LATEST = 3000;  // milliseconds

}  // namespace

void ViewChecker::checkHaste() {
  doing("opening it from far away");
  if (!realm.server.latency) moveAway(batch_.seed);
  tab_.clear();
  arrive();
  List<Text> keys;
  for (const Scene now = scene(); const Button* button : ownButtons(now))
    if (const Text key = keyOf(*button); !Scene::leadsOut(*button) && !std::ranges::count(keys, key))
      keys.push_back(key);
  std::mt19937 random(batch_.seed + static_cast<unsigned>(std::hash<Text>()(visit_->name)));
  std::ranges::shuffle(keys, random);
  const bool triesAll = options_.haste > 0;
  if (!triesAll && keys.size() > FEW) keys.resize(FEW);
  HasteWatch watch(realm.server);
  ConsumeManager::setSelect(0, false);  // he does not want to be asked about prices
  for (std::size_t i = 0; i < keys.size(); ++i)
    for (const bool leaves : {true, false}) {
      const Text deed = "tap on " + keys[i] + (leaves ? " and leave" : " twice");
      if ((!triesAll && leaves != (i % 2 == 0)) || !batch_.tapped.insert(deed).second) continue;
      if (!isInFront()) comeBack();
      tell(News::Tapping, deed);
      doing(deed);
      // Somebody chats meanwhile, which is an answer to nothing.
      RealmRun::session().send(ChatGCMessage::GC_CHAT_MSG, {.content = "Hail!", .fromRoleName = "Cao"});
      tapInHaste(keys[i], leaves);
      if (const Text fault = watch.takeFault(); !fault.empty()) report(fault);
    }
}

void ViewChecker::tapInHaste(const Text& key, bool leaves) {
  const Scene now = scene();
  const List<Button*> buttons = now.buttons();
  const auto found = std::ranges::find(buttons, key, [](const Button* button) { return keyOf(*button); });
  if (found == buttons.end()) return;
  const Point at = *now.reach(**found);
  hasTapped_ = true;
  try {
    press(at, TAP);
    if (!leaves) pass(PAUSE, PAUSE), press(at, TAP);
    if (leaves) leaveInHaste();
    pass(LATEST, PAUSE);
  } catch (const std::exception&) {
    noticeEnd();
  }
}

// What he has left does not open again, unless leaving it has asked for something.
void ViewChecker::leaveInHaste() {
  const Scene now({StageManager::gpuRoot});
  List<Button*> ways = now.buttons();
  std::erase_if(ways, [](const Button* button) { return !Scene::leadsOut(*button); });
  if (ways.empty()) return;
  List<i32> closed = WindowManager::windowNavigator()->activeViews();
  std::erase_if(closed, [](i32 window) { return !WindowManager::isOpen(window); });
  const i64 asked = askedByUser();
  press(*now.reach(*ways.back()), TAP);
  std::erase_if(closed, &WindowManager::isOpen);
  if (askedByUser() != asked) return;
  pass(LATEST, PAUSE);
  for (const i32 window : closed)
    if (WindowManager::isOpen(window)) report("a late answer calls back to window " + std::to_string(window));
}

}  // namespace game
