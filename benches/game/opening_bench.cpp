#include <chrono>
#include <cstdio>

#include "benches/support/goal.h"

namespace {

// The realm's start and the end of both programs count too.
double untilLoginScreen() {
  constexpr const char* kPlay = "'" REALM "' '" SOURCES "/tests/journeys/play' '" CLIENT "' '" SOURCES
                                "/benches/game/start.txt' >/dev/null";
  std::array<double, 5> times;
  for (double& time : times) {
    const auto start = std::chrono::steady_clock::now();
    if (std::system(kPlay) != 0) return NAN;
    time = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
  }
  std::ranges::sort(times);
  return times[times.size() / 2];
}

struct Slowest {
  double milliseconds = NAN;
  std::string view;
};

// The memory is as the realm gives it to the client. The slowest first opening of a "window" and of a
// "screen".
std::map<std::string, Slowest> slowestOpenings() {
  std::map<std::string, Slowest> slowest;
  std::FILE* output = ::popen("GLIBC_TUNABLES=glibc.malloc.hugetlb=1 '" TIME_OPENINGS "'", "r");
  for (char line[400], kind[10], view[200]; output && std::fgets(line, sizeof line, output);)
    if (double time; std::sscanf(line, "%lf %9s %199s", &time, kind, view) == 3)
      if (!(time <= slowest[kind].milliseconds)) slowest[kind] = {time, view};
  if (!output || ::pclose(output) != 0) slowest.clear();
  return slowest;
}

double slowest(const char* kind) {
  static auto openings = slowestOpenings();
  std::printf("  the slowest %s: %s\n", kind, openings[kind].view.c_str());
  return openings[kind].milliseconds;
}

const Goal kLogin{"opening: milliseconds from the start to the login screen", 1000, untilLoginScreen};
const Goal kWindow{"opening: milliseconds until any window is painted", 100,
                   [] { return slowest("window"); }};
const Goal kScreen{"opening: milliseconds until any screen is painted", 500,
                   [] { return slowest("screen"); }};

}  // namespace
