#include <cstdio>

#include "tests/tour/traveller.h"

using namespace game;

// time_openings [AREA|FEATURE|VIEW]...: opens each view once, with real pictures. A line for each: the
// milliseconds from the player's last step until it is painted, "window" or "screen", and its name.
int main(int count, char** arguments) try {
  Traveller player({.isWatched = true});
  for (const Visit& visit : visitsNamed({arguments + 1, arguments + count})) {
    player.enter(visit);
    Application::screenshot();
    const std::chrono::duration<double, std::milli> time = std::chrono::steady_clock::now() - player.lastStep;
    const char* kind = dynamic_cast<Screen*>(player.view()) ? "screen" : "window";
    std::printf("%.0f %s %s\n", time.count(), kind, visit.name.c_str());
    player.leave();
  }
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 2;
}
