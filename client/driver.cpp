#include "client/driver.h"

#include <charconv>
#include <fstream>
#include <iostream>
#include <thread>

#include "engine/app/application.h"
#include "engine/codec/image.h"
#include "engine/core/loop.h"
#include "engine/store/file.h"
#include "engine/text/text_field.h"
#include "framework/net/socket/tcp_service.h"
#include "game/common/managers/screen_manager.h"
#include "game/common/managers/stage_manager.h"
#include "game/common/managers/window_manager.h"
#include "game/net/message_name.h"

using namespace engine;
using framework::TCPService;
using game::ScreenManager;
using game::WindowManager;

namespace {

constexpr i64 kPatience = 10'000, kTapTime = 60, kDragTime = 300, kFrame = 16;
constexpr int kLastWindow = 32'767;

Text nameOf(i32 message) {
  std::string_view name = game::messageName(message);
  return name.empty() ? std::to_string(message) : Text(name);
}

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

// What it shows; empty for all but texts.
Text textOf(const DisplayObject& object) {
  auto* renderer = dynamic_cast<const TextRenderer*>(&object);
  auto* field = dynamic_cast<const TextField*>(renderer);
  return field && field->isHtml() ? stripMarkup(field->text()) : renderer ? renderer->text() : Text();
}

Rect pixelsOf(const DisplayObject& object) {
  Rect bounds = object.bounds(object.stage());
  for (const DisplayObject* at = &object; at; at = at->parent())
    if (at->clip()) bounds = bounds.intersected(at->matrixTo(nullptr).bounds(*at->clip()));
  if (object.stage() == &Application::stage()) bounds = Application::toDevice(bounds);
  const Stage& native = Application::nativeStage();
  return bounds.intersected({0, 0, native.stageWidth(), native.stageHeight()});
}

// Where a finger reaches the object, unless something covers it.
std::optional<Point> reach(const DisplayObject& object) {
  Rect place = pixelsOf(object);
  if (place.isEmpty()) return {};
  Point pixel{place.x + place.width / 2, place.y + place.height / 2};
  // A text on a button lies beside the button's picture: what hears the touches counts.
  const DisplayObject* listener = &object;
  while (listener->parent() && !listener->hasEventListener(TOUCH)) listener = listener->parent();
  if (!listener->parent()) listener = &object;
  DisplayObject* hit = Application::objectAt(pixel);
  return hit && hit->isInside(listener) ? std::optional(pixel) : std::nullopt;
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
    {"wait", 3, &Driver::wait},   {"tap", 2, &Driver::tap},   {"drag", 3, &Driver::drag},
    {"hold", 3, &Driver::hold},   {"type", 2, &Driver::type}, {"back", 1, &Driver::back},
    {"clock", 2, &Driver::clock}, {"shot", 2, &Driver::shot}, {"background", 2, &Driver::background},
    {"show", 2, &Driver::show},   {"quit", 1, &Driver::quit}, {"network", 2, &Driver::network},
};

Driver::Driver(const Text& script) {
  setInterval(this, 5, &Driver::step);
  TCPService::agentOutput = [this](std::string_view what, i32 id) {
    if (id != 0) traffic_.push_back({what == "Send", id});
  };
  if (script == "-") {  // the main loop must not wait for whoever writes; it lives as long as the driver
    std::thread([this] {
      for (Text line; std::getline(std::cin, line);) runOnMain([this, line] { lines_.push_back(line); });
    }).detach();
  } else if (std::ifstream file{script}) {
    for (Text line; std::getline(file, line);) lines_.push_back(line);
  } else {
    setTimeout(this, 0, [this, script] { end("no script " + script); });
  }
}

Driver::~Driver() { TCPService::agentOutput = nullptr; }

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

void Driver::step() {
  if (std::exchange(isBusy_, true)) return;  // a command moves the clock
  while (!hasFailed_ && !lines_.empty()) {
    Words words = split(lines_.front());
    Result result = words.empty() ? Result("") : run(words);
    if (!result) break;  // it goes on
    lines_.pop_front();
    begin_ = -1;
    if (!words.empty()) end(*result);
  }
  isBusy_ = false;
}

void Driver::end(const Text& problem) {
  std::printf("%s%s\n", problem.empty() ? "ok" : "failed: ", problem.c_str());
  std::fflush(stdout);
  if (problem.empty()) return;
  hasFailed_ = true;
  Application::exit();
}

Driver::Result Driver::run(const Words& words) {
  if (isTouching_) {
    // The last touch is heard before the command is over.
    if (finger_.empty()) return isTouching_ = false, "";
    while (!finger_.empty() && finger_.front().at <= Clock::millis()) {
      Application::touch(1, finger_.front().phase, finger_.front().pixel);
      finger_.pop_front();
    }
    return {};
  }
  if (begin_ < 0) {
    begin_ = Clock::millis();
    heard_ = std::exchange(listening_, traffic_.size());
  }
  for (const Command& command : COMMANDS)
    if (command.name == words[0].text)
      return words.size() < command.words ? "words are missing" : (this->*command.run)(words);
  return "unknown command " + words[0].text;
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

Driver::Result Driver::wait(const Words& words) {
  const Text &kind = words[1].text, &what = words[2].text;
  auto id = number<i32>(what);
  bool isThere = false;
  if (kind == "text" || kind == "control")
    eachVisible([&](DisplayObject& object) {
      isThere |= kind == "text" ? textOf(object).find(what) != Text::npos && !pixelsOf(object).isEmpty()
                                : object.name() == what && reach(object);
    });
  else if (kind == "message")
    isThere = std::any_of(traffic_.begin() + static_cast<std::ptrdiff_t>(heard_), traffic_.end(),
                          [&](const Package& one) { return !one.isSent && nameOf(one.id) == what; });
  else if (!id)
    return "a number is missing";
  else if (kind == "screen")
    isThere = ScreenManager::isOpen(*id);
  else if (kind == "window" || kind == "closed")
    isThere = WindowManager::isOpen(*id) == (kind == "window");
  else
    return "cannot wait for " + kind;
  if (isThere) return "";
  i64 patience = words.size() > 3 ? number<i64>(words[3].text).value_or(kPatience) : kPatience;
  return sinceBegin() > patience ? Result("not within " + std::to_string(patience) + " ms") : Result();
}

// Where a finger touches what the word names: a point, a text or a control. Else the reason.
Driver::Result Driver::find(const Word& word, Point& found) {
  const auto& [what, isText] = word;
  std::optional<Point> place = isText ? std::nullopt : pointOf(what);
  bool isThere = false, isExact = false;
  if (!place)
    eachVisible([&](DisplayObject& object) {
      Text text = isText ? textOf(object) : Text();
      bool same = (isText ? text : object.name()) == what;
      if (isExact || !(same || (isText && !place && text.find(what) != Text::npos))) return;
      isThere = true;
      if (auto reached = reach(object)) place = reached, isExact = same;
    });
  if (!place) return (isThere ? "covered: " : "not there: ") + what;
  found = *place;
  return {};
}

Driver::Result Driver::tap(const Words& words) {
  Point place;
  if (Result problem = find(words[1], place)) return problem;
  move(place, place, kTapTime);
  return {};
}

Driver::Result Driver::drag(const Words& words) {
  Point from, to;
  for (auto [word, place] : {std::pair(1, &from), {2, &to}})
    if (Result problem = find(words[static_cast<std::size_t>(word)], *place)) return problem;
  move(from, to, words.size() > 3 ? number<i64>(words[3].text).value_or(kDragTime) : kDragTime);
  return {};
}

Driver::Result Driver::hold(const Words& words) {
  Point place;
  auto ms = number<i64>(words[2].text);
  if (!ms) return "no time";
  if (Result problem = find(words[1], place)) return problem;
  move(place, place, *ms);
  return {};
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

Driver::Result Driver::background(const Words& words) {
  auto ms = number<i64>(words[1].text);
  if (!ms) return "no time";
  Application::setActive(false);
  Clock::advance(*ms);
  Application::setActive(true);
  return "";
}

Driver::Result Driver::clock(const Words& words) {
  auto ms = number<i64>(words[1].text);
  if (!ms) return "no time";
  Clock::advance(*ms);
  return "";
}

Driver::Result Driver::shot(const Words& words) {
  Pixels picture = Application::screenshot();
  if (picture.isEmpty()) return "nothing is drawn";
  File(words[1].text).writeAll(encodePng(picture));
  return "";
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
      if (Text text = textOf(object); !text.empty()) print(object, '"' + text + '"');
    });
  } else if (what == "controls") {
    eachVisible([](DisplayObject& object) {
      if (!object.name().empty() && reach(object)) print(object, object.name());
    });
  } else if (what == "messages") {
    for (; shown_ < traffic_.size(); ++shown_)
      std::printf("  %s %s\n", traffic_[shown_].isSent ? "sent" : "came",
                  nameOf(traffic_[shown_].id).c_str());
  } else {
    return "cannot show " + what;
  }
  return "";
}

Driver::Result Driver::network(const Words& words) {
  const Text& state = words[1].text;
  if (state != "on" && state != "off") return "neither on nor off";
  TCPService::setNetwork(state == "on");
  return "";
}

Driver::Result Driver::quit(const Words&) {
  Application::exit();
  return "";
}
