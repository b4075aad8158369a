#include "client/driver.h"

#include <fcntl.h>
#include <unistd.h>

#include <chrono>
#include <cstdio>
#include <deque>
#include <thread>

#include "client/sight.h"
#include "engine/app/application.h"
#include "engine/codec/image.h"
#include "engine/core/clock.h"
#include "engine/core/loop.h"
#include "engine/store/file.h"
#include "framework/managers/system_manager.h"
#include "framework/net/socket/tcp_service.h"
#include "game/common/managers/screen_manager.h"
#include "game/common/managers/window_manager.h"

using namespace engine;
using framework::TCPService;
using game::ScreenManager;
using game::WindowManager;

namespace {

struct Failure : std::runtime_error {
  using std::runtime_error::runtime_error;
};

constexpr struct {
  std::string_view name;
  i32 id;
} kMessages[] = {
#include "message_names.inc"
};

// A line's words; a text in double quotes is one.
class Words {
 public:
  explicit Words(std::string_view line) : rest_(line) { skipBlanks(); }
  bool isEmpty() const { return rest_.empty() || rest_.front() == '#'; }
  bool isQuoted() const { return rest_.starts_with('"'); }
  Text next(const char* what) {
    if (isEmpty()) throw Failure(Text("missing: ") + what);
    bool quoted = isQuoted();
    if (quoted) rest_.remove_prefix(1);
    std::size_t end = rest_.find_first_of(quoted ? "\"" : " \t");
    if (quoted && end == rest_.npos) throw Failure("a quote that does not end");
    Text word(rest_.substr(0, end));
    rest_.remove_prefix(std::min(rest_.size(), end == rest_.npos ? end : end + 1));
    skipBlanks();
    return word;
  }
  int number(const char* what) {
    Text word = next(what);
    auto number = textToNumber(word);
    if (!number) throw Failure("no number: " + word);
    return static_cast<int>(*number);
  }
  int number(const char* what, int otherwise) { return isEmpty() ? otherwise : number(what); }

 private:
  void skipBlanks() { rest_.remove_prefix(std::min(rest_.find_first_not_of(" \t\r"), rest_.size())); }
  std::string_view rest_;
};

// Turns the main loop until something holds or the time is over.
template <class Condition>
bool turnUntil(Condition&& holds, int milliseconds) {
  using namespace std::chrono;
  auto end = steady_clock::now() + std::chrono::milliseconds(milliseconds);
  while (!holds()) {
    if (Application::isEnding()) throw Failure("the client has ended");
    if (steady_clock::now() >= end) return false;
    Application::turn(5);
  }
  return true;
}
void turnFor(int milliseconds) {
  turnUntil([] { return false; }, milliseconds);
}

Point toLayout(Point pixel) {
  Rect view = Application::toDevice({0, 0, 1, 1});
  return {std::round((pixel.x - view.x) / view.width), std::round((pixel.y - view.y) / view.height)};
}

std::optional<Point> readPoint(const Text& word) {
  float x = 0, y = 0;
  char more = 0;
  if (std::sscanf(word.c_str(), "%f,%f%c", &x, &y, &more) != 2) return {};
  Rect place = Application::toDevice({x, y, 0, 0});
  return Point{place.x, place.y};
}

// The text itself before one that only contains it, and one that a finger reaches before one that is covered.
std::optional<Sight> findText(const Text& wanted) {
  std::optional<Sight> best;
  int most = 0;
  for (Sight& sight : visibleTexts()) {
    if (sight.text.find(wanted) == Text::npos) continue;
    int worth = 1 + 2 * isReached(sight.object, sight.middle()) + (sight.text == wanted);
    if (worth >= most) most = worth, best = std::move(sight);
  }
  return best;
}

// Where a finger touches what the next word names: a text, a control or a point.
Point readTarget(Words& words) {
  bool isText = words.isQuoted();
  Text word = words.next("what to touch");
  if (!isText)
    if (auto point = readPoint(word)) return *point;
  std::optional<Sight> sight = isText ? findText(word) : findControl(word);
  if (!sight) throw Failure("not to be seen: " + word);
  if (!isReached(sight->object, sight->middle())) throw Failure("covered: " + word);
  return sight->middle();
}

void touch(TouchPhase phase, Point pixel, int milliseconds) {
  Application::touch(1, phase, pixel);
  turnFor(milliseconds);
}

class Driver {
 public:
  explicit Driver(const Text& file) {
    int fd = file == "-" ? STDIN_FILENO : ::open(file.c_str(), O_RDONLY | O_CLOEXEC);
    if (fd < 0) throw Failure("no such file: " + file);
    std::thread([this, fd] { readLines(fd); }).detach();
    TCPService::agentOutput = [this](std::string_view what, i32 id) {
      if (id != 0) traffic_.push_back({what == "Send", id});
    };
  }

  void run() {
    while (!quits_) {
      while (lines_.empty() && !isOver_) turnFor(5);
      if (lines_.empty()) return;
      Text line = std::move(lines_.front());
      lines_.pop_front();
      Words words(line);
      if (words.isEmpty()) continue;
      Text name = words.next("a command");
      auto command = std::find_if(std::begin(kCommands), std::end(kCommands),
                                  [&](const Command& one) { return one.name == name; });
      if (command == std::end(kCommands)) throw Failure("no such command: " + name);
      std::size_t begin = traffic_.size();
      (this->*command->run)(words);
      if (!words.isEmpty()) throw Failure("too much: " + words.next(""));
      sinceLast_ = begin;
      std::puts("ok");
      std::fflush(stdout);
    }
  }

 private:
  struct Command {
    std::string_view name;
    void (Driver::*run)(Words&);
  };
  struct Package {
    bool sent;
    i32 id;
  };

  void readLines(int fd) {
    Text line;
    char part[4096];
    for (ssize_t count; (count = ::read(fd, part, sizeof part)) > 0;)
      for (char c : std::string_view(part, static_cast<std::size_t>(count)))
        if (c != '\n')
          line += c;
        else
          runOnMain([this, line = std::exchange(line, {})] { lines_.push_back(line); });
    runOnMain([this, line] {
      if (!line.empty()) lines_.push_back(line);
      isOver_ = true;
    });
  }

  void wait(Words& words) {
    constexpr int kPatience = 10'000;
    Text what = words.next("what to wait for"), name = words.next("which one");
    auto id = static_cast<i32>(textToNumber(name).value_or(0));
    std::function<bool()> holds;
    if (what == "screen")
      holds = [=] { return ScreenManager::isOpen(id); };
    else if (what == "window")
      holds = [=] { return WindowManager::isOpen(id); };
    else if (what == "closed")
      holds = [=] { return !WindowManager::isActiving(id); };
    else if (what == "text")
      holds = [=] { return findText(name).has_value(); };
    else if (what == "control")
      holds = [=] {
        auto control = findControl(name);
        return control && isReached(control->object, control->middle());
      };
    else if (what == "message")
      holds = [=, this] { return hasCome(name); };
    else
      throw Failure("nothing to wait for: " + what);
    if (!turnUntil(holds, words.number("milliseconds", kPatience))) throw Failure("not yet: " + name);
  }
  bool hasCome(const Text& name) const {
    return std::any_of(traffic_.begin() + static_cast<std::ptrdiff_t>(sinceLast_), traffic_.end(),
                       [&](const Package& package) { return !package.sent && nameOf(package.id) == name; });
  }
  static Text nameOf(i32 id) {
    for (const auto& message : kMessages)
      if (message.id == id) return Text(message.name);
    return std::to_string(id);
  }

  void tap(Words& words) {
    Point at = readTarget(words);
    touch(TouchPhase::Began, at, 60);
    touch(TouchPhase::Ended, at, 30);
  }
  void hold(Words& words) {
    Point at = readTarget(words);
    touch(TouchPhase::Began, at, words.number("milliseconds"));
    touch(TouchPhase::Ended, at, 30);
  }
  void drag(Words& words) {
    constexpr int kStep = 16;
    Point from = readTarget(words), to = readTarget(words);
    int steps = std::max(1, words.number("milliseconds", 300) / kStep);
    touch(TouchPhase::Began, from, kStep);
    for (int i = 1; i <= steps; ++i) {
      float share = static_cast<float>(i) / static_cast<float>(steps);
      touch(TouchPhase::Moved, {from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share}, kStep);
    }
    touch(TouchPhase::Ended, to, 30);
  }
  void type(Words& words) {
    Text text = words.next("a text");
    if (!TextInput::isActive()) throw Failure("no input has the focus");
    TextInput::entered()(text);
  }
  void back(Words&) {
    KeyEvent key(KEY_DOWN, Key::Back);
    Application::key(key);
  }

  void background(Words& words) {
    Application::setActive(false);
    Clock::advance(words.number("milliseconds"));
    Application::setActive(true);
  }
  void clock(Words& words) { Clock::advance(words.number("milliseconds")); }
  void network(Words& words) {
    Text state = words.next("on or off");
    if (state != "on" && state != "off") throw Failure("neither on nor off: " + state);
    TCPService::setNetwork(state == "on");
  }

  void shot(Words& words) { File(words.next("a file")).writeAll(encodePng(Application::screenshot())); }
  void show(Words& words) {
    Text what = words.next("what to show");
    if (what == "screen") {
      std::printf("%d\n", ScreenManager::currentScreen());
    } else if (what == "windows") {
      if (auto* navigator = WindowManager::windowNavigator())
        for (i32 id : navigator->activeViews()) std::printf("%d\n", id);
    } else if (what == "texts") {
      for (const Sight& text : visibleTexts()) print(text);
    } else if (what == "controls") {
      for (const Sight& control : visibleControls()) print(control);
    } else if (what == "messages") {
      for (; shown_ < traffic_.size(); ++shown_)
        std::printf("%s %s\n", traffic_[shown_].sent ? "sent" : "came", nameOf(traffic_[shown_].id).c_str());
    } else {
      throw Failure("nothing to show: " + what);
    }
  }
  static void print(const Sight& sight) {
    Point at = toLayout({sight.place.x, sight.place.y}),
          end = toLayout({sight.place.right(), sight.place.bottom()});
    std::printf("%g,%g %gx%g %s \"%s\"\n", at.x, at.y, end.x - at.x, end.y - at.y,
                sight.name.empty() ? "-" : sight.name.c_str(), sight.text.c_str());
  }

  void quit(Words&) {
    quits_ = true;
    framework::SystemManager::exit();
  }

  static constexpr Command kCommands[] = {
      {"wait", &Driver::wait},   {"tap", &Driver::tap},         {"hold", &Driver::hold},
      {"drag", &Driver::drag},   {"type", &Driver::type},       {"back", &Driver::back},
      {"shot", &Driver::shot},   {"show", &Driver::show},       {"background", &Driver::background},
      {"clock", &Driver::clock}, {"network", &Driver::network}, {"quit", &Driver::quit}};

  std::deque<Text> lines_;
  std::vector<Package> traffic_;
  std::size_t sinceLast_ = 0, shown_ = 0;  // in the traffic: where the last command began, what was shown
  bool isOver_ = false, quits_ = false;
};

}  // namespace

int drive(const Text& file) {
  try {
    static auto* driver = new Driver(file);  // its reader may still wait for a line at the end
    driver->run();
    return 0;
  } catch (const std::exception& failure) {
    std::printf("failed: %s\n", failure.what());
    return 1;
  }
}
