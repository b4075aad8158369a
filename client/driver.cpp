#include "client/driver.h"

#include <charconv>
#include <fstream>
#include <iostream>
#include <thread>

#include "engine/app/application.h"
#include "engine/codec/image.h"
#include "engine/controls/button.h"
#include "engine/core/background.h"
#include "engine/core/loop.h"
#include "engine/display/gpu.h"
#include "engine/net/http.h"
#include "engine/store/file.h"
#include "engine/text/text_renderer.h"
#include "framework/net/socket/tcp_service.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/stage_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/model/service_model_locator.h"
#include "game/model/ui_model_locator.h"
#include "game/net/message/common.h"
#include "game/net/message_name.h"
#include "game/service/message_manager.h"

using namespace engine;
using game::ScreenManager;
using game::WindowManager;

namespace {

constexpr i64 kPatience = 10'000, kTapTime = 60, kDragTime = 300, kFrame = 16;
constexpr int kQuiet = 5;  // turns without anything on its way: one file may lead to the next
constexpr int kLastWindow = 32'767;
// The longest that time stands still for a connection and for an answer.
constexpr i64 kPassing = 3000;  // a control may be on its way, or under a message that goes by itself
constexpr std::chrono::milliseconds kConnecting{5000}, kServersTurn{1000}, kStall{10'000};

template <class T>
std::optional<T> number(std::string_view text) {
  T value{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (error != std::errc{} || end != text.data() + text.size()) return {};
  return value;
}

// Scripts count in the units that views are laid out in.
float layoutScale() {
  auto scale = static_cast<float>(game::StageManager::scaleFactor);
  return std::isfinite(scale) ? scale : 1;
}
std::optional<Point> pointOf(std::string_view text) {
  std::size_t comma = text.find(',');
  if (comma == text.npos) return {};
  auto x = number<float>(text.substr(0, comma)), y = number<float>(text.substr(comma + 1));
  if (!x || !y) return {};
  Rect view = Application::viewPort();
  return Point{view.x + *x * layoutScale(), view.y + *y * layoutScale()};
}

// Everything that shows, the topmost first.
void eachVisible(DisplayObject& object, const std::function<void(DisplayObject&)>& visit) {
  if (!object.visible() || object.alpha() <= 0) return;
  if (auto* container = dynamic_cast<Container*>(&object))
    for (int i = container->numChildren(); i-- > 0;) eachVisible(*container->childAt(i), visit);
  visit(object);
}
void eachVisible(const std::function<void(DisplayObject&)>& visit) {
  eachVisible(Application::nativeStage(), visit);
  eachVisible(Application::stage(), visit);
}

const Text* textOf(const DisplayObject& object) {
  auto* renderer = dynamic_cast<const TextRenderer*>(&object);
  return renderer && !renderer->text().empty() ? &renderer->text() : nullptr;
}

bool isNamed(const DisplayObject& object, const Text& name) {
  return object.name() == name || game::UIModelLocator::instance().getUI(name) == &object;
}

Rect pixelsOf(const DisplayObject& object) {
  Rect bounds = object.bounds(object.stage());
  if (object.stage() == &Application::stage()) bounds = Application::toDevice(bounds);
  const Stage& native = Application::nativeStage();
  return bounds.intersected({0, 0, native.stageWidth(), native.stageHeight()});
}

// Where a finger reaches the object: in its middle, or else where nothing covers it.
std::optional<Point> reach(const DisplayObject& object) {
  Rect place = pixelsOf(object);
  if (place.isEmpty()) return {};
  // A text on a button lies beside the button's picture: what hears the touches counts.
  const DisplayObject* listener = &object;
  const auto hears = [&] { return listener->touchable() && listener->hasEventListener(TOUCH); };
  while (listener->parent() && !hears()) listener = listener->parent();
  if (!listener->parent()) listener = &object;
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
  auto units = [](float pixels) { return static_cast<int>(std::lround(pixels / layoutScale())); };
  std::printf("  %d,%d %dx%d %s\n", units(place.x - view.x), units(place.y - view.y), units(place.width),
              units(place.height), what.c_str());
}

}  // namespace

struct Driver::Command {
  std::string_view name;
  std::size_t words;  // the least, its own name included
  Result (Driver::*run)(const Words&);
};
const Driver::Command Driver::COMMANDS[] = {
    {"wait", 3, &Driver::wait},   {"tap", 2, &Driver::tap},     {"drag", 3, &Driver::drag},
    {"hold", 3, &Driver::hold},   {"type", 2, &Driver::type},   {"back", 1, &Driver::back},
    {"clock", 2, &Driver::clock}, {"shot", 2, &Driver::shot},   {"background", 2, &Driver::background},
    {"show", 2, &Driver::show},   {"quit", 1, &Driver::quit},   {"network", 2, &Driver::network},
    {"open", 3, &Driver::open},   {"web", 2, &Driver::network}, {"service", 3, &Driver::service},
    {"close", 1, &Driver::close}, {"wheel", 3, &Driver::wheel},
};

Driver::Driver(const Text& script, bool isWatched) : isWatched_(isWatched) {
  framework::GameSocket::agentOutput = [this](std::string_view what, i32 id) {
    if (id == 0) return;
    const bool isSent = what == "Send";
    asked_ = isSent ? std::optional(std::chrono::steady_clock::now()) : std::nullopt;
    bool isOwn = false;
    if (id == game::CommonCGMessage::CG_PING.id) {
      isOwn = isPinging_;
      pings_.push_back({std::chrono::steady_clock::now(), isOwn});
    } else if (id == game::CommonGCMessage::GC_PING.id && !pings_.empty()) {
      isOwn = pings_.front().isOwn;
      pings_.pop_front();
    } else if (isSent) {
      needsPing_ = true;
    }
    if (!isOwn) messages_.push_back({id, isSent});
  };
  if (script == "-") {  // the main loop must not wait for whoever writes; it lives as long as the driver
    std::thread([this] {
      for (Text line; std::getline(std::cin, line);) runOnMain([this, line] { lines_.push_back(line); });
      runOnMain([this] { isComplete_ = true; });
    }).detach();
    return;
  }
  std::ifstream file{script};
  if (!file) end("no script " + script);
  for (Text line; std::getline(file, line);) lines_.push_back(line);
  isComplete_ = true;
}
Driver::~Driver() { framework::GameSocket::agentOutput = {}; }

void Driver::run() {
  if (!isWatched_) {
    Clock::useManual(Clock::now());
    Application::switches().fillsPixels = false;
    Gpu::usesStandIns = true;  // until the first shot
  }
  while (!Application::isExiting() && !hasFailed_) {
    if (!step()) {
      if (isComplete_ && !isWatched_) return;
      Application::turn(-1);
    } else if (isWatched_ || isOthersTurn()) {
      Application::turn(5);
    } else {
      Clock::advance(kFrame);
      Application::turn(0);
    }
  }
  if (!hasFailed_ && !lines_.empty()) end("the client was closed");
}

// A server answers in order, so a ping that has come back has all earlier answers before it. Without that, a
// late answer on a busy machine rebuilds the control under the finger, or reopens a window that was closed.
bool Driver::awaitsAnswers() {
  if (isWatched_ || !game::MessageManager::instance().isReady()) {
    pings_.clear();
    return needsPing_ = false;
  }
  if (std::exchange(needsPing_, false)) {
    isPinging_ = true;
    game::CommonCGMessage::CG_PING(static_cast<i32>(Clock::millis()));
    isPinging_ = false;
  }
  return !pings_.empty() && std::chrono::steady_clock::now() - pings_.front().sent < kStall;
}

// Time must not run away from files that are being read, nor from a server that is about to answer or that
// speaks when it likes to: who waits for long gets at most four seconds for one.
bool Driver::isOthersTurn() {
  const auto now = std::chrono::steady_clock::now();
  if (isOverdue_ || awaitsAnswers()) return true;
  if (begin_ >= 0 && !hasLeapt_ &&
      std::chrono::milliseconds(Clock::millis() - begin_ - 1000) > 4 * (now - begun_))
    return true;
  const bool isConnecting = framework::TCPService::isConnecting();
  if (!isConnecting) notConnecting_ = now;
  return isLoading() || isBusyInBackground() || (isConnecting && now - notConnecting_ < kConnecting) ||
         (asked_ && now - *asked_ < kServersTurn);
}

bool Driver::isQuiet() {
  quiet_ = isOthersTurn() ? 0 : quiet_ + 1;
  return quiet_ >= kQuiet;
}

Driver::Words Driver::split(const Text& line) {
  Words words;
  for (std::size_t at = 0; (at = line.find_first_not_of(" \t\r", at)) != line.npos && line[at] != '#';) {
    bool isQuoted = line[at] == '"';
    std::size_t begin = at + isQuoted,
                end = std::min(line.find_first_of(isQuoted ? "\"" : " \t\r", begin), line.size());
    words.push_back({line.substr(begin, end - begin), isQuoted});
    at = end + isQuoted;
    if (at >= line.size()) break;
  }
  return words;
}

bool Driver::step() {
  while (!lines_.empty() && split(lines_.front()).empty()) lines_.pop_front();
  if (lines_.empty()) return false;
  if (begin_ < 0) {
    if (awaitsAnswers()) return true;
    begin_ = Clock::millis();
    begun_ = std::chrono::steady_clock::now();
    hasLeapt_ = false;
    quiet_ = 0;
    before_ = std::exchange(now_, messages_.size());
  }
  if (Result result = isTouching_ ? play() : run(split(lines_.front()))) {
    begin_ = -1;
    isOverdue_ = false;
    lines_.pop_front();
    end(*result);
  }
  return true;  // the client sees what was done before the next command
}

void Driver::end(const Text& problem) {
  std::printf("%s%s\n", problem.empty() ? "ok" : "failed: ", problem.c_str());
  std::fflush(stdout);
  hasFailed_ |= !problem.empty();
}

Driver::Result Driver::run(const Words& words) {
  for (const Command& command : COMMANDS)
    if (command.name == words[0].text)
      return words.size() < command.words ? "words are missing" : (this->*command.run)(words);
  return "unknown command " + words[0].text;
}

Driver::Result Driver::play() {
  if (finger_.empty()) return isTouching_ = false, "";  // the last touch has been heard by now
  while (!finger_.empty() && finger_.front().at <= Clock::millis()) {
    touched_ = std::chrono::steady_clock::now();
    workAtTouch_ = std::clock();
    Application::touch(1, finger_.front().phase, finger_.front().pixel);
    finger_.pop_front();
  }
  return {};
}

void Driver::move(Point from, Point to, i64 ms) {
  i64 now = Clock::millis();
  isTouching_ = true;
  finger_.push_back({now, TouchPhase::Began, from});
  for (i64 time = kFrame; time < ms && from != to; time += kFrame) {
    float share = static_cast<float>(time) / static_cast<float>(ms);
    finger_.push_back({now + time,
                       TouchPhase::Moved,
                       {from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share}});
  }
  if (from != to) finger_.push_back({now + ms, TouchPhase::Moved, to});
  finger_.push_back({now + ms, TouchPhase::Ended, to});
}

// The usual patience passes in little more than two real seconds, for which a busy machine can keep the
// server from running. So time then stands still for a while, and only a late answer can end the wait.
Driver::Result Driver::patience(const Words& words) {
  i64 ms = words.size() > 3 ? number<i64>(words[3].text).value_or(kPatience) : kPatience;
  if (Clock::millis() - begin_ <= ms) return {};
  isOverdue_ = words.size() <= 3 && std::chrono::steady_clock::now() - begun_ < kStall;
  if (isOverdue_) return {};
  return "not within " + std::to_string(ms) + " ms";
}

Driver::Result Driver::waitMessage(const Words& words) {
  const i32 id = game::messageId(words[2].text);
  if (id == 0) return "there is no message " + words[2].text;
  for (std::size_t i = before_; i < messages_.size(); ++i)
    if (messages_[i].id == id) return now_ = i + 1, "";
  return patience(words);
}

Driver::Result Driver::wait(const Words& words) {
  const Text &kind = words[1].text, &what = words[2].text;
  auto id = number<i32>(what);
  bool isThere = false;
  if (kind == "text" || kind == "control")
    eachVisible([&](DisplayObject& object) {
      const Text* text = textOf(object);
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
  if (isThere) return "";
  return patience(words);
}

Driver::Result Driver::tap(const Words& words) {
  const auto& [what, isText] = words[1];
  std::optional<Point> place = isText ? std::nullopt : pointOf(what);
  bool isThere = false, isExact = false;
  if (!place)
    eachVisible([&](DisplayObject& object) {
      const Text* text = textOf(object);
      bool same = isText ? text && *text == what : isNamed(object, what);
      if (isExact || !(same || (isText && text && !place && text->find(what) != Text::npos))) return;
      isThere = true;
      if (auto reached = reach(object)) {
        place = reached;
        isExact = same;
      }
    });
  if (!place && Clock::millis() - begin_ <= kPassing) return {};
  if (!place) return isThere ? "something covers it" : "it is not there";
  move(*place, *place, kTapTime);
  return {};
}

Driver::Result Driver::drag(const Words& words) {
  auto from = pointOf(words[1].text), to = pointOf(words[2].text);
  if (!from || !to) return "no points";
  move(*from, *to, words.size() > 3 ? number<i64>(words[3].text).value_or(kDragTime) : kDragTime);
  return {};
}

Driver::Result Driver::hold(const Words& words) {
  auto place = pointOf(words[1].text);
  auto ms = number<i64>(words[2].text);
  if (!place || !ms) return "no point or time";
  move(*place, *place, *ms);
  return {};
}

Driver::Result Driver::wheel(const Words& words) {
  auto place = pointOf(words[1].text);
  auto steps = number<i32>(words[2].text);
  if (!place || !steps) return "no point or steps";
  if (words.size() > 3) {
    constexpr i64 kTurn = 700;  // until the list stands still again
    if (Clock::millis() - turned_ < kTurn) return {};
    bool isThere = false;
    eachVisible([&](DisplayObject& object) {
      const Text* text = textOf(object);
      isThere |= text && *text == words[3].text && reach(object);
    });
    if (isThere) return "";
    const i64 searched = Clock::millis() - begin_;
    if (searched > 2 * kPatience) return "it is not in the list";
    if (searched > kPatience) steps = -*steps;  // and back again
    turned_ = Clock::millis();
  }
  Application::wheel(*place, {0, static_cast<float>(*steps)});
  return words.size() > 3 ? Result() : "";
}

Driver::Result Driver::type(const Words& words) {
  if (!TextInput::isActive()) return "no input has the focus";
  TextInput::entered()(words[1].text);
  return "";
}

Driver::Result Driver::back(const Words&) {
  for (Name type : {Name(KEY_DOWN), Name(KEY_UP)}) {
    KeyEvent key(type, Key::Back);
    Application::key(key);
  }
  return "";
}

// Once so much time has passed, what now loads gets the real time that it needs.
Driver::Result Driver::leap(const Words& words) {
  auto ms = number<i64>(words[1].text);
  if (!ms) return "no time";
  if (std::exchange(hasLeapt_, true)) return isQuiet() ? "" : Result();
  Clock::advance(*ms);
  return {};
}

Driver::Result Driver::background(const Words& words) {
  if (hasLeapt_) return leap(words);
  Application::setActive(false);
  Result result = leap(words);
  Application::setActive(true);
  return result;
}

Driver::Result Driver::clock(const Words& words) { return leap(words); }

Driver::Result Driver::network(const Words& words) {
  const bool isOn = words[1].text == "on";
  if (!isOn && words[1].text != "off") return "on or off?";
  words[0].text == "web" ? setWebReachable(isOn) : framework::TCPService::setNetwork(isOn);
  return "";
}

Driver::Result Driver::service(const Words& words) {
  Value& entry = game::ServiceModelLocator::getInstance().appData;
  if (entry.isNone()) return "the service list has no entry of this application";
  entry.set(words[1].text, words[2].text);
  return "";
}

Driver::Result Driver::shot(const Words& words) {
  if (std::exchange(Gpu::usesStandIns, false)) {  // a new context loads every picture anew
    const bool restores = std::exchange(Application::switches().restoresContext, true);
    Application::loseContext();
    Application::switches().restoresContext = restores;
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
  if (!hasLeapt_ && WindowManager::currentWindow() == -1) {
    if (ScreenManager::currentScreen() == game::ScreenType::GAMEWORLD_SCREEN) return "nothing is open";
    ScreenManager::setCurrentScreen(game::ScreenType::GAMEWORLD_SCREEN);
  }
  hasLeapt_ = true;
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
    for (int id = 0; id <= kLastWindow; ++id)
      if (WindowManager::isOpen(id)) std::printf("  %d\n", id);
  } else if (what == "texts") {
    eachVisible([](DisplayObject& object) {
      if (const Text* text = textOf(object)) print(object, '"' + *text + '"');
    });
  } else if (what == "controls") {
    eachVisible([](DisplayObject& object) {
      const bool isControl =
          object.hasEventListener(TOUCH) || game::UIModelLocator::instance().getUI(object.name()) == &object;
      if (!object.name().empty() && isControl && reach(object)) print(object, object.name());
    });
  } else if (what == "messages") {
    for (; shown_ < messages_.size(); ++shown_)
      std::printf("  %s %s\n", messages_[shown_].isSent ? "sent" : "received",
                  Text(game::messageName(messages_[shown_].id)).c_str());
  } else if (what == "time") {
    Application::screenshot();  // the GPU paints later than it is told
    const std::chrono::duration<double, std::milli> passed = std::chrono::steady_clock::now() - touched_;
    std::printf("  %.0f ms, %ld ms of work\n", passed.count(),
                (std::clock() - workAtTouch_) * 1000 / CLOCKS_PER_SEC);
  } else {
    return "cannot show " + what;
  }
  return "";
}

Driver::Result Driver::quit(const Words&) {
  lines_.resize(1);
  Application::exit();
  return "";
}
