#include <chrono>
#include <cstdio>

#include "benches/support/goal.h"

namespace {

// Measures the time until the login screen, including the start of the realm and the exit of both programs.
double untilLoginScreen() {
  constexpr const char* PLAY = "'" REALM "' '" SOURCES "/tests/journeys/play' '" CLIENT "' '" SOURCES
                               "/benches/game/start.txt' >/dev/null";
  std::array<double, 5> times;
  for (double& time : times) {
    const auto start = std::chrono::steady_clock::now();
    if (std::system(PLAY) != 0) return NAN;
    time = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
  }
  std::ranges::sort(times);
  return times[times.size() / 2];
}

struct Greatest {
  double figure = NAN;
  std::string of;
};

// Returns the slowest first opening of a "window" and of a "screen" in milliseconds, and by how much the
// client's "memory" has grown after opening all of them. Each opening is measured in three runs and counts
// with its median, because a busy machine delays single openings. The program runs with the same allocator
// settings as a client that the realm starts.
std::map<std::string, Greatest> measureOpenings() {
  std::map<std::pair<std::string, std::string>, std::vector<double>> figures;
  for (int walk = 0; walk < 3; ++walk) {
    std::FILE* output = ::popen("GLIBC_TUNABLES=glibc.malloc.hugetlb=1 '" TIME_OPENINGS "'", "r");
    for (char line[400], kind[10], of[200]; output && std::fgets(line, sizeof line, output);)
      if (double figure; std::sscanf(line, "%lf %9s %199s", &figure, kind, of) == 3)
        figures[{kind, of}].push_back(figure);
    if (!output || ::pclose(output) != 0) return {};
  }
  std::map<std::string, Greatest> greatest;
  for (auto& [opening, times] : figures) {
    std::ranges::sort(times);
    const auto& [kind, of] = opening;
    const double median = times[times.size() / 2];
    if (!(median <= greatest[kind].figure)) greatest[kind] = {median, of};
  }
  return greatest;
}

double greatest(const char* kind) {
  static auto openings = measureOpenings();
  std::printf("  %s: %s\n", kind, openings[kind].of.c_str());
  return openings[kind].figure;
}

const Goal LOGIN{"opening: milliseconds from the start to the login screen", 1000, untilLoginScreen};
const Goal WINDOW{"opening: milliseconds until any window is painted", 100,
                  [] { return greatest("window"); }};
const Goal SCREEN{"opening: milliseconds until any screen is painted", 500,
                  [] { return greatest("screen"); }};
const Goal MEMORY{"opening: memory in the city after a walk through every view, against before", 1.25,
                  [] { return greatest("memory"); }};

}  // namespace
