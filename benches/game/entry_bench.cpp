#include <algorithm>
#include <array>
#include <cmath>
#include <cstdio>
#include <vector>

#include "benches/support/goal.h"

namespace {

// Measures the start of the client, which needs a new process: this program plays entry.1.txt and entry.2.txt
// in a practice realm. Returns the median time of each script, or NaN when one failed.
std::array<double, 2> measure() {
  constexpr std::size_t RUNS = 5;
  constexpr const char* PLAY =
      "'" REALM "' '" SOURCES "/tests/journeys/play' '" CLIENT "' '" SOURCES "'/benches/game/entry.?.txt";
  std::vector<double> times[2];
  for (std::size_t run = 0; run < RUNS; ++run) {
    std::FILE* output = ::popen(PLAY, "r");
    std::size_t script = 0;
    for (char line[200]; output && std::fgets(line, sizeof line, output);)
      if (double time; script < 2 && std::sscanf(line, "%lf ms", &time) == 1) times[script++].push_back(time);
    if (!output || ::pclose(output) != 0 || script != 2) return {NAN, NAN};
  }
  for (auto& each : times) std::ranges::sort(each);
  return {times[0][RUNS / 2], times[1][RUNS / 2]};
}

const Goal NEW{"entry: milliseconds from a new lord's last tap to his city", 500,
               [] { return measure()[0]; }};
const Goal KNOWN{"entry: milliseconds from a returning player's tap to his city", 500,
                 [] { return measure()[1]; }};

}  // namespace
