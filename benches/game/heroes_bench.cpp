/*
 * Checks that the hero window opens and scrolls about as fast with 200 heroes as with 10.
 * manyAgainstFew() switches between the two numbers, runs an untimed preparation and then the
 * timed work, and divides the shortest times. Each timed run begins and ends with a screenshot, so
 * the drawing belongs to the run that caused it.
 */
#include <chrono>

#include "benches/support/goal.h"
#include "game/component/g_list.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "realm/server/heroes.h"
#include "tests/support/realm_run.h"

using namespace game;

namespace {

struct Lord : RealmRun {
  Lord() : RealmRun({.isWatched = true}) {}

  void own(std::size_t count) {
    List<Ref<HeroData>> waiting;
    // Heroes who already fight count towards the total: with 5 of them and a count of 10, five
    // waiting ones are sent, numbered 40,005 to 40,009. If enough fight already, the list is
    // empty.
    for (std::size_t n = realm::fightingHeroes(session().role()).size(); n < count; ++n) {
      const realm::Figure& figure = realm::roster()[n % realm::roster().size()];
      waiting.push_back(realm::dataOf(session(), realm::makeHero(figure.heroID, 20)));
      // The roster repeats when it is shorter than the count, so each hero gets a number of his
      // own.
      waiting.back()->heroID = static_cast<i32>(40'000 + n);
    }
    tell(HeroGCMessage::GC_WAITING_HERO_LIST, {.heros = waiting});
  }
  static void frame() { Clock::advance(16), Application::turn(); }
  static void open() { WindowManager::showWindow(WindowType::WINDOW_HERO), frame(); }
  static void close() { WindowManager::hideWindow(WindowType::GROUP_GENERAL), frame(); }

  // Measures the work alternately with 200 and with 10 heroes. Returns the shortest time of each in
  // milliseconds.
  double manyAgainstFew(const std::function<void()>& prepare, const std::function<void()>& work) {
    // Opens the window once untimed, so that what only the first opening costs is not measured.
    open();
    pass(2000);
    close();
    // Infinity lets the first measured time replace it. Four rounds of six runs give 24 times for
    // each number.
    std::map<std::size_t, double> least{{10, INFINITY}, {200, INFINITY}};
    for (int round = 0; round < 4; ++round)
      for (auto& [count, time] : least) {
        own(count);
        for (int run = 0; run < 6; ++run) {
          prepare();
          Application::screenshot();  // waits until the driver has drawn the frame
          const auto begin = std::chrono::steady_clock::now();
          work();
          // Part of the timed span, so the drawing counts and not just the handing over of
          // commands.
          Application::screenshot();
          time = std::min(
              time,
              std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begin).count());
          close();
        }
      }
    return least[200] / least[10];
  }
};

const Goal OPENING{"heroes: opening the window with 200, against 10", 1.15,
                   [] { return Lord().manyAgainstFew([] {}, Lord::open); }};

// Scrolls by the height of ten heroes.
const Goal SCROLLING{"heroes: scrolling through 200, against 10", 1.15, [] {
                       Lord lord;
                       // Opening and waiting belong to the preparation. Only the 30 steps from 0
                       // to 580, with a frame after each, are timed.
                       return lord.manyAgainstFew([&] { Lord::open(), lord.pass(400); },
                                                  [] {
                                                    auto& strip =
                                                        dynamic_cast<GList&>(*Lord::find("rdr_generalHero"));
                                                    for (float x = 0; x < 600; x += 20)
                                                      strip.scrollToPosition(x, 0), Lord::frame();
                                                  });
                     }};

}  // namespace
