#include "benches/game/home_bench.h"

#include <chrono>

#include "benches/support/goal.h"
#include "engine/core/watching.h"
#include "framework/core/responder/n_responder.h"
#include "game/component/menu.h"
#include "game/constant/application_cmd.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/ui_model_locator.h"
#include "game/module/home/faceui/face_entries.h"
#include "tests/support/client_run.h"

using namespace game;

namespace {

constexpr double FAILED = 1000;

// The home screen of a player for whom all functions are open and all menu entries are highlighted.
struct Home : ClientRun {
  Home() : ClientRun({.headless = true}, {.isWatched = true}), isOpen(open(ScreenType::GAMEWORLD_SCREEN)) {
    List<i32> functions;
    for (i32 id = 1; id < 520; ++id) functions.push_back(id);
    GameFuncModelLocator::instance().setOpenlist(functions);
    if (!isOpen) return;
    for (auto entries : {MAIN_ENTRIES, TOP_ENTRIES, RIGHT_BOTTOM_ENTRIES, LEFT_BOTTOM_ENTRIES})
      for (const FaceEntry& entry : entries)
        static_cast<Menu*>(UIModelLocator::instance().getUI(entry.name))->setShowShine(true);
  }
  const bool isOpen;
};

const Goal FRAME{"home screen in motion: milliseconds a frame, at 1280 x 720", 16.7, homeFrame};

// Measures the idle home screen after a minute without touches. Only the secretary speaks once in this time.
const Goal REST{"home screen at rest: share of one core, in percent", 2, [] {
                  Home home;
                  if (!home.isOpen) return FAILED;
                  coreShare(1);
                  Clock::advance(WATCHED_FOR);
                  coreShare(2);
                  return coreShare(20);
                }};

}  // namespace

// Measures frames with maximum animation: the city is being dragged and an announcement scrolls.
double homeFrame() {
  constexpr int FRAMES = 240;
  Home home;
  if (!home.isOpen) return FAILED;
  NResponder::dispatch(ApplicationCMD::ADD_ANNOUNCE_MARQUEE,
                       "Luoyang has fallen after a siege of three days!");
  Application::setFrameRate(1000);
  auto finger = [](TouchPhase phase, int step) {
    Application::touch(1, phase, {static_cast<float>(500 + step % 120 * 2), 380});
  };
  finger(TouchPhase::Began, 0);
  int frames = 0;
  auto counter = make<Object>();
  frameSignal().add(counter.get(), [&] { ++frames; });
  auto draw = [&](int count) {  // the main loop may run without drawing a frame
    for (int i = 0, first = frames; i < count; i = frames - first)
      finger(TouchPhase::Moved, i), Application::turn();
  };
  draw(30);
  Clock::advance(600);  // the announcement's band is fully visible
  draw(30);
  Application::screenshot();  // waits until the driver has drawn the frame
  auto begin = std::chrono::steady_clock::now();
  draw(FRAMES);
  Application::screenshot();
  std::chrono::duration<double, std::milli> passed = std::chrono::steady_clock::now() - begin;
  finger(TouchPhase::Ended, 0);
  return passed.count() / FRAMES;
}
