/*
 * Carries out the commands of a test script on the running client. Driver::step() calls the
 * handler of the front line once a frame until it returns a value, so each handler looks at the
 * current state again and returns an empty Result to be called once more. Touches are only queued
 * by move(); from then on play() sends them and reports the success. Handlers measure their time
 * from begin_, and those that act once and then wait use hasLeapt_, which step() clears for each
 * command. The helpers at the top find objects on both stages and convert between layout units and
 * device pixels.
 */
#include "client/driver.h"

#include <charconv>

#include "client/scripted_sdk.h"
#include "engine/app/application.h"
#include "engine/codec/image.h"
#include "engine/controls/button.h"
#include "engine/display/gpu.h"
#include "engine/net/load.h"
#include "engine/store/file.h"
#include "engine/text/text_renderer.h"
#include "framework/net/socket/tcp_service.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/stage_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/component/window_loader.h"
#include "game/model/service_model_locator.h"
#include "game/model/ui_model_locator.h"
#include "game/net/message/common.h"
#include "game/net/message_name.h"

using namespace engine;
using game::ScreenManager;
using game::WindowManager;

namespace {

// Milliseconds on the client's clock, not in real time: the default limit of a wait, and how long
// a tap and a drag last.
constexpr i64 PATIENCE = 10'000, TAP_TIME = 60, DRAG_TIME = 300;
constexpr i64 PASSING = 3000;  // time for a control to stop moving, or for a message above it to disappear
constexpr int LAST_WINDOW = 32'767;

// Accepts the text only if all of it is a number: "12" gives 12, but "12a", "+5", an empty text or
// a value too large for T gives none.
template <class T>
std::optional<T> number(std::string_view text) {
  T value{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (error != std::errc{} || end != text.data() + text.size()) return {};
  return value;
}

// Device pixels for each layout unit. Scripts give positions in layout units.
float layoutScale() {
  // A factor that is infinite or not a number would spoil each position computed from it, so 1
  // takes its place.
  auto scale = static_cast<float>(game::StageManager::scaleFactor);
  return std::isfinite(scale) ? scale : 1;
}
std::optional<Point> pointOf(std::string_view text) {
  std::size_t comma = text.find(',');
  if (comma == text.npos) return {};
  // With a view port at 100,0 and a scale of 2, "640,360" becomes the pixel 1380,720. A word
  // without a comma, such as a control's name, gives none, by which tap() tells names from points.
  auto x = number<float>(text.substr(0, comma)), y = number<float>(text.substr(comma + 1));
  if (!x || !y) return {};
  Rect view = Application::viewPort();
  return Point{view.x + *x * layoutScale(), view.y + *y * layoutScale()};
}

// Visits all visible objects, the topmost first.
void eachVisible(DisplayObject& object, const std::function<void(DisplayObject&)>& visit) {
  // Returning before the children are visited leaves out the whole branch, as nothing in a hidden
  // container can be seen.
  if (!object.visible() || object.alpha() <= 0) return;
  // Later children lie above earlier ones, and all of them above their container, hence the
  // descending index and the visit to the container at the end.
  if (auto* container = dynamic_cast<Container*>(&object))
    for (int i = container->numChildren(); i-- > 0;) eachVisible(*container->childAt(i), visit);
  visit(object);
}
void eachVisible(const std::function<void(DisplayObject&)>& visit) {
  eachVisible(Application::nativeStage(), visit);
  eachVisible(Application::stage(), visit);
}

// The pointer leads to the renderer's own text, so use it only during the visit. An empty text
// counts as none, which spares callers a second test.
const Text* textOf(const DisplayObject& object) {
  auto* renderer = dynamic_cast<const TextRenderer*>(&object);
  return renderer && !renderer->text().empty() ? &renderer->text() : nullptr;
}

// A control can be registered under a name that differs from the object's own, so either one
// matches.
bool isNamed(const DisplayObject& object, const Text& name) {
  return object.name() == name || game::UIModelLocator::instance().getUI(name) == &object;
}

// The part of the object within the display, in device pixels. It is empty for an object that lies
// wholly outside, which callers take as not to be seen.
Rect pixelsOf(const DisplayObject& object) {
  Rect bounds = object.bounds(object.stage());
  // Only the game's stage has a scale of its own; bounds on the native stage are device pixels
  // already.
  if (object.stage() == &Application::stage()) bounds = Application::toDevice(bounds);
  const Stage& native = Application::nativeStage();
  return bounds.intersected({0, 0, native.stageWidth(), native.stageHeight()});
}

// Returns a point where a touch reaches the object: its middle, or another point that nothing covers.
std::optional<Point> reach(const DisplayObject& object) {
  Rect place = pixelsOf(object);
  if (place.isEmpty()) return {};
  // The text and the picture of a button are siblings, so the object that listens for touches is compared.
  const DisplayObject* listener = &object;
  const auto hears = [&] { return listener->touchable() && listener->hasEventListener(TOUCH); };
  while (listener->parent() && !hears()) listener = listener->parent();
  // The climb ended at the root. Every object lies inside the root, so any hit would count as a
  // success; the object itself is compared instead.
  if (!listener->parent()) listener = &object;
  // Tries the middle first, then places nearer the edges. For an object at 100,200 of 50x40 pixels
  // the order is 125,220, then 110,220 and 140,220, then the same columns at 208 and at 232.
  for (float down : {0.5f, 0.2f, 0.8f})
    for (float across : {0.5f, 0.2f, 0.8f}) {
      Point pixel{place.x + place.width * across, place.y + place.height * down};
      DisplayObject* hit = Application::objectAt(pixel);
      if (hit && hit->isInside(listener)) return pixel;
    }
  return {};
}

void print(const DisplayObject& object, const Text& what) {
  Rect place = pixelsOf(object), view = Application::viewPort();
  if (place.isEmpty()) return;
  // The inverse of pointOf(), so that a printed position can be used in a script: with the view
  // port at 100,0 and a scale of 2, pixel 1380 is printed as 640.
  auto units = [](float pixels) { return static_cast<int>(std::lround(pixels / layoutScale())); };
  std::printf("  %d,%d %dx%d %s\n", units(place.x - view.x), units(place.y - view.y), units(place.width),
              units(place.height), what.c_str());
}

}  // namespace

// Ends a command with an error when its time is over. The default time limit passes in little more than two
// real seconds, in which a busy machine may not have run the server. The clock then stops for a while, and
// the command can still succeed if a late reply arrives.
Driver::Result Driver::patience(const Words& words) {
  // Only the fourth word sets a limit. If it is not a number, the default applies.
  i64 ms = words.size() > 3 ? number<i64>(words[3].text).value_or(PATIENCE) : PATIENCE;
  if (Clock::millis() - begin_ <= ms) return {};
  // A limit given in the script is final. With the default one, isOverdue_ makes isOthersTurn()
  // stop the clock until STALL has passed in real time, counted from the start of the command and
  // not from this moment.
  isOverdue_ = words.size() <= 3 && std::chrono::steady_clock::now() - begun_ < STALL;
  if (isOverdue_) return {};
  return "not within " + std::to_string(ms) + " ms";
}

Driver::Result Driver::waitMessage(const Words& words) {
  const i32 id = game::messageId(words[2].text);
  if (id == 0) return "there is no message " + words[2].text;
  // The search begins at the previous command's start, because the reply to a tap may arrive
  // before the wait for it begins. On a match now_ moves behind that message, and step() makes it
  // the next command's before_. After a match at index 2 the next wait searches from 3, so two
  // waits for the same message need two messages.
  for (std::size_t i = before_; i < messages_.size(); ++i)
    if (messages_[i].id == id) return now_ = i + 1, "";
  return patience(words);
}

Driver::Result Driver::wait(const Words& words) {
  const Text &kind = words[1].text, &what = words[2].text;
  // Parsed for every kind, but missed only further down, after the kinds that take a text or a
  // name have been handled.
  auto id = number<i32>(what);
  bool isThere = false;
  if (kind == "text" || kind == "control")
    eachVisible([&](DisplayObject& object) {
      const Text* text = textOf(object);
      // A text has only to contain the words and lie on the display, even if something covers it.
      // A control must be within reach of a touch.
      isThere |= kind == "text" ? text && text->find(what) != Text::npos && !pixelsOf(object).isEmpty()
                                : isNamed(object, what) && reach(object);
    });
  else if (kind == "ticked" || kind == "unticked")
    eachVisible([&](DisplayObject& object) {
      const auto* box = dynamic_cast<CheckBox*>(&object);
      isThere |= box && box->label() == what && box->isSelected() == (kind == "ticked");
    });
  else if (kind == "message")
    return waitMessage(words);
  else if (!id)
    return "a number is missing";
  else if (kind == "screen")
    isThere = ScreenManager::isOpen(*id);
  else if (kind == "window" || kind == "closed")
    isThere = WindowManager::isOpen(*id) == (kind == "window");
  else
    return "cannot wait for " + kind;
  // Tested before the time limit, so that a condition fulfilled in the last frame still counts.
  if (isThere) return "";
  return patience(words);
}

Driver::Result Driver::tap(const Words& words) {
  const auto& [what, isText] = words[1];
  // Quotes decide: "640,360" in quotes is looked up as a text, without quotes it is a point. An
  // unquoted word that is no point is a name.
  const std::optional<Point> point = isText ? std::nullopt : pointOf(what);
  std::optional<Point> place = point;
  bool isThere = false, isExact = false;
  if (!place)
    eachVisible([&](DisplayObject& object) {
      const Text* text = textOf(object);
      bool same = isText ? text && *text == what : isNamed(object, what);
      // The first exact match within reach wins and ends the search. Until then the first
      // reachable text that contains the words is kept: for "Enter", a label "Enter game" is taken
      // only if no reachable text is exactly "Enter".
      if (isExact || !(same || (isText && text && !place && text->find(what) != Text::npos))) return;
      // Set before the test for reach, so that the message can tell a covered control from a
      // missing one.
      isThere = true;
      if (auto reached = reach(object)) {
        place = reached;
        isExact = same;
      }
    });
  if (!place && Clock::millis() - begin_ <= PASSING) return {};
  if (!place) return isThere ? "something covers it" : "it is not there";
  if (!point && !Application::acceptsTap(*place)) return {};  // a player looks first
  // Sets isTouching_, so step() calls play() from now on and not this method again. The empty
  // Result therefore does not repeat the tap.
  move(*place, *place, TAP_TIME);
  return {};
}

Driver::Result Driver::drag(const Words& words) {
  auto from = pointOf(words[1].text), to = pointOf(words[2].text);
  if (!from || !to) return "no points";
  // With the default of 300 ms, move() queues steps at 17, 34 and so on up to 289 ms, then the end
  // point at 300 ms.
  move(*from, *to, words.size() > 3 ? number<i64>(words[3].text).value_or(DRAG_TIME) : DRAG_TIME);
  return {};
}

Driver::Result Driver::hold(const Words& words) {
  auto place = pointOf(words[1].text);
  auto ms = number<i64>(words[2].text);
  if (!place || !ms) return "no point or time";
  // Equal points make move() leave out the steps between, so the touch begins now and ends after
  // the given time.
  move(*place, *place, *ms);
  return {};
}

Driver::Result Driver::mouse(const Words& words) {
  auto place = pointOf(words[1].text);
  if (!place) return "no point";
  // No command sets this back to the finger. From here on move() also adds a hover before and
  // after each touch.
  pointer_ = MOUSE;
  Application::touch(MOUSE, TouchPhase::Hover, *place);
  return "";
}

Driver::Result Driver::wheel(const Words& words) {
  auto place = pointOf(words[1].text);
  auto steps = number<i32>(words[2].text);
  if (!place || !steps) return "no point or steps";
  if (words.size() > 3) {
    // Counted from the later of the last turn and the command's start, since turned_ may stem from
    // an earlier search.
    constexpr i64 TURN = 700;  // until the list has stopped scrolling
    // The list may still be moving to its first page.
    if (Clock::millis() - std::max(turned_, begin_) < TURN) return {};
    bool isThere = false;
    eachVisible([&](DisplayObject& object) {
      const Text* text = textOf(object);
      isThere |= text && *text == words[3].text && reach(object);
    });
    if (isThere) return "";
    const i64 searched = Clock::millis() - begin_;
    if (searched > 2 * PATIENCE) return "it is not in the list";
    // The words are parsed anew in each call, so the sign is not flipped back and forth. With 1
    // step the list turns by 1 for the first 10 seconds, by -1 for the next 10, and then the
    // search fails.
    if (searched > PATIENCE) steps = -*steps;  // reverses the direction
    turned_ = Clock::millis();
  }
  Application::touch(MOUSE, TouchPhase::Hover, *place);  // where the mouse is when its wheel turns
  Application::wheel(*place, {0, static_cast<float>(*steps)});
  // A search goes on in the next frame, where it looks for the row again before turning further.
  return words.size() > 3 ? Result() : "";
}

Driver::Result Driver::type(const Words& words) {
  // Does not wait for the focus; an earlier command must have given it to an input.
  if (!TextInput::isActive()) return "no input has the focus";
  TextInput::entered()(words[1].text);
  return "";
}

Driver::Result Driver::back(const Words&) {
  // Waits at most PASSING for the loader to get out of the way, then sends the key regardless.
  if (game::WindowLoader::isInTheWay() && Clock::millis() - begin_ <= PASSING) return {};
  for (Name type : {Name(KEY_DOWN), Name(KEY_UP)}) {
    KeyEvent key(type, Key::Back);
    Application::key(key);
  }
  return "";
}

// Advances the clock, then waits in real time until everything has loaded.
Driver::Result Driver::leap(const Words& words) {
  auto ms = number<i64>(words[1].text);
  if (!ms) return "no time";
  // Only the first call gets past this line, so the clock jumps once however many frames follow.
  // Later calls return success after isQuiet() has counted five frames in a row without activity.
  if (std::exchange(hasLeapt_, true)) return isQuiet() ? "" : Result();
  Clock::advance(*ms);
  arrivals_.expectNews();  // the ping transmits the new time to the practice realm
  return {};
}

Driver::Result Driver::background(const Words& words) {
  // The application was deactivated in the first call; the later ones only wait for the loading to
  // end.
  if (hasLeapt_) return leap(words);
  Application::setActive(false);
  // The jump happens while the application is inactive, so it finds the time gone when it becomes
  // active again. An error from leap() is returned only after that.
  Result result = leap(words);
  Application::setActive(true);
  return result;
}

Driver::Result Driver::clock(const Words& words) { return leap(words); }

Driver::Result Driver::resize(const Words& words) {
  const auto width = number<i32>(words[1].text), height = number<i32>(words[2].text);
  if (!width || !height) return "no size";
  Application::resize(*width, *height);
  return "";
}

Driver::Result Driver::network(const Words& words) {
  const bool isWeb = words[0].text == "web";
  const auto delay = isWeb ? std::nullopt : number<i64>(words[1].text);
  // A delay implies that the network is on. "network on" and "network off" both set the delay back
  // to 0, while "web 1200" is refused, as delay is left empty for it.
  const bool isOn = delay || words[1].text == "on";
  if (!isOn && words[1].text != "off") return "on or off?";
  if (isWeb) return setWebReachable(isOn), "";
  arrivals_.setDelay(delay.value_or(0));
  framework::TCPService::setNetwork(isOn);
  return "";
}

Driver::Result Driver::service(const Words& words) {
  Value& entry = game::ServiceModelLocator::getInstance().appData;
  if (entry.isNone()) return "the service list has no entry of this application";
  entry.set(words[1].text, words[2].text);
  return "";
}

Driver::Result Driver::sdk(const Words& words) {
  ScriptedSdk::say(words[1].text, words.size() > 2 ? words[2].text : "");
  return "";
}

Driver::Result Driver::shot(const Words& words) {
  // True in one call at most, so the context is lost once and not in each frame of the wait.
  if (std::exchange(Gpu::usesStandIns, false)) {  // creates a new graphics context, which loads all pictures
    const bool restores = std::exchange(Application::switches().restoresContext, true);
    Application::loseContext();
    Application::switches().restoresContext = restores;
    // Makes the following calls wait until the pictures have loaded. A later shot finds the flag
    // cleared by step() and is taken at once.
    hasLeapt_ = true;
  }
  if (hasLeapt_ && !isQuiet()) return {};
  Pixels picture = Application::screenshot();
  if (picture.isEmpty()) return "nothing is drawn";
  File(words[1].text).writeAll(encodePng(picture));
  return "";
}

Driver::Result Driver::open(const Words& words) {
  auto id = number<i32>(words[2].text);
  if (id && words[1].text == "battle") {
    // A missing or unreadable word counts as 1: "open battle 9" joins with 9, 1 and 1.
    auto given = [&](std::size_t at) {
      return at < words.size() ? number<i32>(words[at].text).value_or(1) : 1;
    };
    game::CommonCGMessage::CG_JOIN_BATTLE(*id, given(3), given(4));
    return "";
  }
  const bool isScreen = words[1].text == "screen";
  if (!id || (!isScreen && words[1].text != "window")) return "which window or screen?";
  if (!(isScreen ? ScreenManager::hasScene(*id) : WindowManager::hasWindow(*id))) return "there is none";
  isScreen ? ScreenManager::setCurrentScreen(*id) : WindowManager::showWindow(*id);
  return "";
}

Driver::Result Driver::close(const Words& words) {
  // Asked in the first call only. After the windows have been hidden there is no current one
  // either, and a second look would replace the screen as well.
  if (!hasLeapt_ && WindowManager::currentWindow() == -1) {
    if (ScreenManager::currentScreen() == game::ScreenType::GAMEWORLD_SCREEN) return "nothing is open";
    ScreenManager::setCurrentScreen(game::ScreenType::GAMEWORLD_SCREEN);
  }
  hasLeapt_ = true;
  // Repeated in each frame until the command ends, so that a window which opens in the meantime is
  // closed too.
  game::TipManager::onStageModalTouch();
  WindowManager::cancelOpenings();
  WindowManager::hideAllWindow();
  const bool isDone =
      WindowManager::currentWindow() == -1 && ScreenManager::isOpen(ScreenManager::currentScreen());
  return isDone && isQuiet() ? "" : patience(words);
}

Driver::Result Driver::show(const Words& words) {
  const Text& what = words[1].text;
  if (what == "screen") {
    std::printf("  %d\n", ScreenManager::currentScreen());
  } else if (what == "windows") {
    for (int id = 0; id <= LAST_WINDOW; ++id)
      if (WindowManager::isOpen(id)) std::printf("  %d\n", id);
  } else if (what == "texts") {
    eachVisible([](DisplayObject& object) {
      if (const Text* text = textOf(object)) print(object, '"' + *text + '"');
    });
  } else if (what == "controls") {
    eachVisible([](DisplayObject& object) {
      // The same two ways to be known as in isNamed(). With the test for reach, this lists what a
      // tap by name can hit.
      const bool isControl =
          object.hasEventListener(TOUCH) || game::UIModelLocator::instance().getUI(object.name()) == &object;
      if (!object.name().empty() && isControl && reach(object)) print(object, object.name());
    });
  } else if (what == "buttons") {
    eachVisible([](DisplayObject& object) {
      const auto* button = dynamic_cast<const Button*>(&object);
      if (!button || !button->isEnabled()) return;
      Text says = object.name();
      // Joins the button's name and its texts, the topmost first, as in "NAME | 3 | Enter". The
      // separator is left out while there is nothing before it.
      eachVisible(object, [&](DisplayObject& part) {
        if (const Text* text = textOf(part)) says += (says.empty() ? "" : " | ") + *text;
      });
      if (!says.empty()) print(object, says);
    });
  } else if (what == "messages") {
    // shown_ keeps its value between commands, so each message is printed once: after 5 printed
    // and 3 new ones, only those 3 follow.
    for (; shown_ < messages_.size(); ++shown_)
      std::printf("  %s %s\n", messages_[shown_].isSent ? "sent" : "received",
                  Text(game::messageName(messages_[shown_].id)).c_str());
  } else if (what == "sdk") {
    std::printf("%s", ScriptedSdk::takeCalls().c_str());
  } else if (what == "time") {
    Application::screenshot();  // waits until the GPU has finished painting
    const std::chrono::duration<double, std::milli> passed = std::chrono::steady_clock::now() - touched_;
    std::printf("  %.0f ms, %ld ms of work\n", passed.count(),
                (std::clock() - workAtTouch_) * 1000 / CLOCKS_PER_SEC);
  } else {
    return "cannot show " + what;
  }
  return "";
}

Driver::Result Driver::quit(const Words&) {
  // Drops the rest of the script but keeps this line, which step() removes afterwards. If lines
  // were left, Driver::run() would report that the client was closed.
  lines_.resize(1);
  Application::exit();
  return "";
}
