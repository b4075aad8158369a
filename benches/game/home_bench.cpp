#include <chrono>

#include "benches/support/goal.h"
#include "engine/core/clock.h"
#include "game/common/model/game_func_model_locator.h"
#include "tests/support/client_run.h"

using namespace game;

namespace {

// Everything moves: a finger drags the city, all entries are there, and the guard is on its rounds.
const Goal kFrame{"home screen frame: milliseconds, at 1280 x 720", 16.7, [] {
                    constexpr int kFrames = 240;
                    ClientRun client({.headless = true});
                    if (!client.open(ScreenType::GAMEWORLD_SCREEN)) return 1000.;
                    List<i32> functions;
                    for (i32 id = 1; id < 520; ++id) functions.push_back(id);
                    GameFuncModelLocator::instance().setOpenlist(functions);
                    Application::setFrameRate(1000);
                    auto finger = [](TouchPhase phase, int step) {
                      Application::touch(1, phase, {static_cast<float>(500 + step % 120 * 2), 330});
                    };
                    finger(TouchPhase::Began, 0);
                    int frames = 0;
                    auto counter = make<Object>();
                    frameSignal().add(counter.get(), [&] { ++frames; });
                    auto draw = [&](int count) {  // a turn of the loop may come too early for a frame
                      for (int i = 0, first = frames; i < count; i = frames - first)
                        finger(TouchPhase::Moved, i), Application::turn();
                    };
                    draw(30);
                    Application::screenshot();  // the driver draws later than it is told
                    auto begin = std::chrono::steady_clock::now();
                    draw(kFrames);
                    Application::screenshot();
                    std::chrono::duration<double, std::milli> passed =
                        std::chrono::steady_clock::now() - begin;
                    finger(TouchPhase::Ended, 0);
                    return passed.count() / kFrames;
                  }};

}  // namespace
