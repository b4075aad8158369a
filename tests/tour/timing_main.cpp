#include <malloc.h>

#include <cstdio>

#include "tests/tour/view_visitor.h"

using namespace game;

// Returns the memory that the client uses in the home city. Textures are in main memory when there is no GPU.
// The software renderer releases the textures of earlier frames only with its context.
static double heldInCity(ViewVisitor& player) {
  ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
  player.passUntil([] { return ScreenManager::isOpen(ScreenType::GAMEWORLD_SCREEN); }, "the city is closed");
  player.pass(60'000, 1000);
  Application::loseContext();
  player.pass(2000);
  Application::screenshot();
  const struct mallinfo2 heap = mallinfo2();
  player.leave();
  return static_cast<double>(heap.uordblks + heap.hblkhd);
}

// time_openings [AREA|FEATURE|VIEW]...: opens each view once, with real pictures. It prints a line for each:
// the milliseconds from the last input until the view is painted, "window" or "screen", and the view's name.
// The last line is the ratio of the memory used in the home city afterwards and before.
int main(int count, char** arguments) try {
  ViewVisitor player({.isWatched = true});
  const double before = heldInCity(player);
  for (const Visit& visit : visitsNamed({arguments + 1, arguments + count})) {
    player.enter(visit);
    Application::screenshot();
    const std::chrono::duration<double, std::milli> time = std::chrono::steady_clock::now() - player.lastStep;
    const char* kind = dynamic_cast<Screen*>(player.view()) ? "screen" : "window";
    std::printf("%.0f %s %s\n", time.count(), kind, visit.name.c_str());
    player.leave();
  }
  const double after = heldInCity(player);
  std::printf("%.3f memory %.0f->%.0fMiB\n", after / before, before / 1048576, after / 1048576);
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 2;
}
