#pragma once
#include <chrono>

#include "tests/support/realm_run.h"

namespace game {

// A player in the practice realm whose client really draws.
struct Watcher : RealmRun {
  Watcher() : RealmRun({.isWatched = true}) {}
  realm::Session& player() { return *realm.server.sessions().at(0); }

  // The time for a frame in milliseconds: the minimum of three runs.
  double frameCost(const std::function<void(int)>& before) {
    constexpr int FRAMES = 120;
    Application::switches().fillsPixels = true;
    Application::setFrameRate(1000);
    double least = INFINITY;
    for (int run = 0; run < 3; ++run) {
      Application::screenshot();  // waits until the driver has drawn the frame
      const auto begin = std::chrono::steady_clock::now();
      for (int frame = 0; frame < FRAMES; ++frame) {
        before(frame);
        Clock::advance(16);
        Application::turn();
      }
      Application::screenshot();
      const std::chrono::duration<double, std::milli> passed = std::chrono::steady_clock::now() - begin;
      least = std::min(least, passed.count() / FRAMES);
    }
    Application::switches().fillsPixels = false;
    std::printf("  %.2f ms a frame\n", least);
    return least;
  }

  // The time for a frame while the content is dragged back and forth.
  double dragCost() {
    Application::touch(1, TouchPhase::Began, {500, 380});
    const double cost = frameCost([](int frame) {
      Application::touch(1, TouchPhase::Moved, {static_cast<float>(500 + 2 * frame), 380});
    });
    Application::touch(1, TouchPhase::Cancelled, {500, 380});
    return cost;
  }
};

}  // namespace game
