#include <unistd.h>

#include <cstdio>
#include <random>
#include <set>

#include "engine/core/census.h"
#include "engine/core/errors.h"
#include "framework/net/socket/tcp_service.h"
#include "game/component/managers/stage_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/component/menu.h"
#include "game/component/window.h"
#include "tests/memory/heap.h"
#include "tests/support/views.h"
#include "tests/tour/haste.h"
#include "tests/tour/scene.h"
#include "tests/tour/view_visitor.h"

using namespace game;

namespace {

constexpr i64 MINUTE = 60'000, CALM = 5000, OUTING = 15'000, STEP = 50;  // milliseconds
constexpr int MOST_TRIES = 400;                   // before something else must have opened
constexpr unsigned PATIENCE = 2 * HANGS.count();  // real seconds for one deed
constexpr i64 CLIENT = 10'000'000, VIEW = 185'000, MOST_TIMERS = 40;  // what may stay; bytes

// A player who acts at random: taps, drags, types and goes back, and sometimes loses the connection, puts the
// client into the background or turns the device. The realm is far away, and he does not wait for its answers. The
// same seed plays the same game.
class Monkey : public ViewVisitor {
 public:
  explicit Monkey(unsigned seed) : random_(seed) {
    planOutings();
    moveAway(seed);
    goOut();
  }

  void play(i64 ms) {
    for (const i64 end = Clock::now() + ms; Clock::now() < end;) {
      ::alarm(PATIENCE);
      expectNews();
      if (Clock::now() < nextOuting_)
        act();
      else
        isHome() ? goOut() : headHome();
      pass(STEP * below(24), STEP);
      if (const Text fault = watch_.takeFault(); !fault.empty()) throw std::runtime_error(fault);
      if (!MessageManager::instance().isReady()) comeBack();
      noticeTrap();
    }
  }
  // Checks that the client has no leak. Each view that was opened may keep some memory, but the total must
  // not grow with the playing time.
  void checkMemory() {
    doing("rest");
    leave();
    pass(MINUTE + CALM, 1000);  // closed views release their resources after a minute
    const i64 bytes = Heap::objectBytes(), timers = Census::timers();
    if (bytes > CLIENT + VIEW * std::ssize(seen_) || timers > MOST_TIMERS)
      throw std::runtime_error("the client holds " + std::to_string(bytes) + " bytes and " +
                               std::to_string(timers) + " timers after " + std::to_string(seen_.size()) +
                               " views");
  }
  int deeds() const { return deeds_; }
  const Text& last() const { return last_; }
  std::size_t views() const { return seen_.size(); }

 private:
  int below(int limit) { return static_cast<int>(random_() % static_cast<unsigned>(limit)); }
  Point somewhere() {
    const Rect glass = Application::viewPort();
    return {glass.width * static_cast<float>(below(1000)) / 1000,
            glass.height * static_cast<float>(below(1000)) / 1000};
  }
  void doing(Text what) { last_ = std::move(what), ++deeds_; }
  // His finger stays for a moment, in which answers may come; now and then he taps twice.
  void press(Point pixel) {
    for (int times = below(8) == 0 ? 2 : 1; times > 0; --times)
      RealmRun::press(pixel, STEP * (1 + below(3)), STEP);
  }

  // Orders the views so that every feature is visited within an hour, with another of its views each time.
  void planOutings() {
    List<Visit> visits = everyVisit();
    // Some of these views end the client.
    std::erase_if(visits, [](const Visit& visit) { return visit.area == "login"; });
    std::ranges::shuffle(visits, random_);
    std::map<Text, std::size_t> count;
    for (const Visit& visit : visits) outings_.emplace_back(count[visit.feature]++, visit);
    std::ranges::stable_sort(outings_, {}, [](const auto& outing) { return outing.first; });
  }
  static bool isHome() {
    return ScreenManager::isOpen(ScreenType::GAMEWORLD_SCREEN) && WindowManager::currentWindow() == -1;
  }
  // Mostly taps buttons that look like a way out, and sometimes anything else.
  void headHome() {
    if (++steps_ > MOST_TRIES) throw std::runtime_error("there is no way home from " + whatIsOpen());
    const Scene scene({StageManager::gpuRoot});
    List<Button*> ways = scene.buttons();
    std::erase_if(ways, [](const Button* button) { return !Scene::leadsOut(*button); });
    if (ways.empty() || below(4) == 0) return act();
    const Button& way = *ways[static_cast<std::size_t>(below(static_cast<int>(ways.size())))];
    doing("leave by " + Scene::describe(way));
    press(*scene.reach(way));
  }
  void leaveSoon() {
    pass(STEP * below(3), STEP);
    const Scene scene({StageManager::gpuRoot});
    List<Button*> ways = scene.buttons();
    std::erase_if(ways, [](const Button* button) { return !Scene::leadsOut(*button); });
    if (ways.empty()) return;
    doing("leave at once by " + Scene::describe(*ways.back()));
    press(*scene.reach(*ways.back()));
  }
  void goHome() {
    ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
    passUntil([] { return ScreenManager::isOpen(ScreenType::GAMEWORLD_SCREEN); }, "he does not get home");
  }
  void goOut() {
    steps_ = 0;
    const Visit& visit = outings_[outing_++ % outings_.size()].second;
    doing("go to " + visit.name);
    try {
      leave();
      goHome();
      enter(visit);
      const auto isTrap = [](const Text& fault) { return fault.find("cannot be left") != Text::npos; };
      // The player cannot reach this view in normal play.
      if (std::ranges::any_of(tolerated(), isTrap)) leave(), goHome();
    } catch (const InVain&) {  // earlier actions may prevent the view from opening
    }
    realm.server.speaksUnasked = true;
    seedRandom(random_());
    nextOuting_ = Clock::now() + OUTING;
  }

  void act() {
    const int chance = below(1000);
    if (TextInput::isActive() && chance < 300) return type();
    if (chance < 100) return tapMenu();
    if (chance < 720) {
      tapButton();
      if (below(4) == 0) leaveSoon();
      return;
    }
    if (chance < 840) return doing("tap"), press(somewhere());
    if (chance < 930) return drag();
    if (chance < 960)
      return doing("wheel"), Application::wheel(somewhere(), {0, static_cast<float>(below(9) - 4)});
    if (chance < 985) return back();
    if (chance < 994) return resize();
    if (chance < 997) return rest();
    loseLine();
  }
  // Taps an entry of the home screen's menus. These entries are not found as buttons, because their tooltips
  // cover their pictures.
  void tapMenu() {
    const List<Menu*> menus = all<Menu>();
    if (menus.empty()) return tapButton();
    const Menu& menu = *menus[static_cast<std::size_t>(below(static_cast<int>(menus.size())))];
    const Rect place = Application::toDevice(menu.bounds(menu.stage()));
    doing("tap on the entry " + menu.name());
    press(Point{place.x + place.width / 2, place.y + place.height / 2});
  }
  void tapButton() {
    const Scene scene({StageManager::gpuRoot});
    const List<Button*> buttons = scene.buttons();
    if (buttons.empty()) return doing("tap"), press(somewhere());
    const Button* chosen = nullptr;  // the least used of a few random buttons
    for (int tries = 0; tries < 4; ++tries) {
      const Button* other = buttons[static_cast<std::size_t>(below(static_cast<int>(buttons.size())))];
      if (!chosen || known_[Scene::describe(*other)] < known_[Scene::describe(*chosen)]) chosen = other;
    }
    const Text name = Scene::describe(*chosen);
    ++known_[name];
    doing("tap on " + name);
    press(*scene.reach(*chosen));
  }
  void drag() {
    const Point from = somewhere(), to = somewhere();
    doing("drag");
    Application::touch(1, TouchPhase::Began, from);
    for (float way : {0.2f, 0.5f, 1.f}) {
      pass(50, 50);
      Application::touch(1, TouchPhase::Moved,
                         {from.x + (to.x - from.x) * way, from.y + (to.y - from.y) * way});
    }
    Application::touch(1, TouchPhase::Ended, to);
  }
  void type() {
    constexpr const char* WORDS[] = {"0",   "7", "999999999999", "-1", "Zhao Yun", "赵云", "<b>",
                                     "{0}", " ", "\n",           "'"};
    doing("type");
    TextInput::entered()(WORDS[below(std::size(WORDS))]);
  }
  // Goes back. Two presses within five seconds would end the client.
  void back() {
    if (Clock::now() < lastBack_ + 2 * CALM) return;
    lastBack_ = Clock::now();
    doing("back");
    for (Name type : {Name(KEY_DOWN), Name(KEY_UP)}) {
      KeyEvent key(type, Key::Back);
      Application::key(key);
    }
  }
  void resize() {
    constexpr std::pair<int, int> SIZES[] = {{1280, 720}, {960, 640}, {2340, 1080}, {1024, 768}};
    const auto [width, height] = SIZES[below(std::size(SIZES))];
    doing("resize to " + std::to_string(width));
    Application::resize(width, height);
  }
  void rest() {
    doing("background");
    Application::setActive(false);
    pass(MINUTE * below(5), 1000);
    Application::setActive(true);
  }
  void loseLine() {
    doing("lose the line");
    framework::TCPService::setNetwork(false);
    pass(CALM);
    framework::TCPService::setNetwork(true);
  }

  // Returns to the game from the login screen, by random taps.
  void comeBack() {
    const Text before = last_;
    last_ += ", coming back";
    Application::resize(1280, 720);
    passUntil(
        [this] {
          if (ScreenManager::currentScreen() >= ScreenType::GAMEWORLD_SCREEN &&
              MessageManager::instance().isReady())
            return true;
          for (const char* way : {"btn_login_terms", "btn_login_enter"})
            if (find(way)) RealmRun::tap(way);
          below(8) == 0 ? press(somewhere()) : tapButton();  // some windows only close by a tap outside
          return false;
        },
        "he does not get back into the game");
    last_ = before;
  }

  // Throws when many taps have not changed the set of open views.
  void noticeTrap() {
    std::set<Text> open;
    for (Window* view : all<Window>())
      if (view->isOpen()) open.insert(typeName(typeid(*view)));
    seen_.insert(open.begin(), open.end());
    if (open != open_) tries_ = 0;
    open_ = std::move(open);
    if (++tries_ > MOST_TRIES) throw std::runtime_error("there is no way out of " + whatIsOpen());
  }
  Text whatIsOpen() const {
    Text names;
    for (const Text& name : open_) names += (names.empty() ? "" : ", ") + name;
    return names;
  }

  HasteWatch watch_{realm.server};
  std::mt19937 random_;
  List<std::pair<std::size_t, Visit>> outings_;
  std::size_t outing_ = 0;
  i64 nextOuting_ = 0;
  std::set<Text> open_, seen_;
  std::map<Text, int> known_;  // number of taps on each button
  Text last_;
  int tries_ = 0, steps_ = 0, deeds_ = 0;
  i64 lastBack_ = -2 * CALM;
};

}  // namespace

// monkey MINUTES [SEED]: plays for this time on the client's clock. When the client fails, it prints a
// description and returns status 1.
int main(int count, char** arguments) {
  const int minutes = count > 1 ? std::atoi(arguments[1]) : 10;
  const unsigned seed = count > 2 ? static_cast<unsigned>(std::atoi(arguments[2])) : 1;
  Monkey monkey(seed);
  try {
    monkey.play(minutes * MINUTE);
    monkey.checkMemory();
  } catch (const std::exception& error) {
    std::printf("seed %u, deed %d, %s: %s\n", seed, monkey.deeds(), monkey.last().c_str(), error.what());
    return 1;
  }
  std::printf("%d deeds in %zu views\n", monkey.deeds(), monkey.views());
  return 0;
}
