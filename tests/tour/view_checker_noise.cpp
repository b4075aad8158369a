// Tests views with a faulty server: after a view has opened, the server sends all existing messages with
// random contents. No view may fail, and all must still close.
#include "tests/support/noise.h"

#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/component/view_class.h"
#include "game/net/message/common.h"
#include "game/net/message_name.h"
#include "game/net/message_type.h"
#include "tests/tour/view_checker.h"

namespace game {
namespace {

// The longest time for which the stage may be locked, in milliseconds.
constexpr i64 LOCK = 17'000, LONG_STEP = 500;

constexpr int MOST_TRIES = 12;  // attempts to open the view
// Number of other views that the random messages may have opened above the visited one.
constexpr int MOST_LIDS = 8;

// Messages that are needed to enter the game, to end the client, and to detect that all messages have been
// processed.
const std::set<i32> NEVER_SAID{MessageType::GC_ROLE_LIST, MessageType::GC_INITROLE_TEMPLATE,
                               MessageType::GC_ENTER_GAME, MessageType::GC_GET_TUO_TUI, MessageType::GC_PING};

using Place = std::pair<i32, i32>;
Place place() { return {ScreenManager::currentScreen(), WindowManager::currentWindow()}; }

// Messages that open another view. They are sent last, because the visited view would otherwise not receive
// the remaining ones. The set is learnt while the first views are tested. It initially contains three
// messages whose windows open with a delay, and two that disable functions and so could remove the way out of
// a screen.
std::set<i32>& distractions() {
  static std::set<i32> ids{MessageType::GC_ALERT_BOX, MessageType::GC_POP_MESSAGE, MessageType::GC_AD_MESSAGE,
                           MessageType::GC_CLOSE_FUNC_LIST, MessageType::GC_OPEN_FUNC_LIST};
  return ids;
}

bool opens(std::string_view className, i32 id) {
  const Text reply = "Reply_" + Text(messageName(id));
  return std::ranges::count(ViewClassEntry::openings(className), Name::lookUp(reply), &ReplyOpening::reply) >
         0;
}

}  // namespace

void ViewChecker::hear(const Text& frames) {
  struct : Owner {
  } ear;
  i32 last = 0;
  Place before = place();
  const auto notice = [&](i32 next) {
    if (const Place now = place(); now != before) before = now, distractions().insert(last);
    last = next;
  };
  Receiver::arriving().add(&ear, notice);
  RealmRun::session().sendBytes(bytesOf(frames));
  expectNews();
  pass(0);
  notice(0);
}

void ViewChecker::checkNoise() {
  const List<Text> frames = Noise(batch_.seed).frames(NEVER_SAID);
  const auto say = [&](bool distracts) {
    Text said;
    for (const Text& frame : frames)
      if (const i32 id = idOf(frame);
          (distractions().contains(id) && !opens(visit_->className, id)) == distracts)
        said += frame;
    hear(said);
    pass(LOCK, LONG_STEP);
    reportLacks();  // whatever a server names, the player sees something
  };
  doing("opening it before the server goes mad");
  arrive();
  doing("hearing noise");
  say(false);
  for (int tries = MOST_TRIES; tries > 0 && !view(); --tries) {
    beginAnew();
    try {
      arrive();
    } catch (const std::exception&) {  // some views open only once
      break;
    }
    say(false);
  }
  // Runs only on request, because it takes as long as all other steps.
  if (options_.noise > 0 && !batch_.canBeLeft) {
    doing("leaving it after the noise");
    try {
      findWayOut();
    } catch (const std::exception&) {
      noticeEnd();
    }
  }
  doing("hearing noise that opens other views");
  say(true);
  doing("beginning a new session after the noise");
  beginAnew();
}

void ViewChecker::findWayOut() {
  for (int lids = MOST_LIDS; lids > 0 && (view() || WindowManager::currentWindow() != -1); --lids) {
    left_.clear();
    if (!expectWayOut(REACTION, "after the noise")) return;
  }
}

}  // namespace game
