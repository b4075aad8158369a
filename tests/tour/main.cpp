/*
 * Turns the command line into visits and options, runs the tour and prints one line for each
 * fault, followed by the totals. The exit code is 0 without faults, 1 with faults, and 2 after a
 * wrong option or an exception, so that scripts can tell a bad view from a tour that could not
 * run.
 */
#include <cstdio>

#include "tests/tour/tour.h"

using namespace game;

constexpr char USAGE[] =
    R"(./tour [AREA|FEATURE|VIEW]... [--shots DIR | --paint | --noise TIMES | --haste SEED]
Opens the views, or all of them, against the practice realm, and names what a player would mind.
  --shots DIR   writes a screenshot of each view and tab in both languages, and contact sheets
  --paint       only looks, in English, but decodes and draws every picture
  --noise TIMES only lets the server go mad, in so many ways, and looks for a way out afterwards
  --haste SEED  only taps every button without waiting for the answers of a distant server
)";

int main(int count, char** arguments) try {
  TourOptions options;
  List<Text> names;
  for (int i = 1; i < count; ++i) {
    const Text word = arguments[i];
    if (word == "--shots" && i + 1 < count) {
      options.shots = arguments[++i];
    } else if (word == "--noise" && i + 1 < count) {
      // Words that are not numbers become 0 in atoi, and the maximum raises these and negative
      // numbers to 1 before the conversion to unsigned.
      options.noise = static_cast<unsigned>(std::max(1, std::atoi(arguments[++i])));
    } else if (word == "--paint") {
      options.paints = true;
    } else if (word == "--haste" && i + 1 < count) {
      options.haste = static_cast<unsigned>(std::max(1, std::atoi(arguments[++i])));
    } else if (word.starts_with('-')) {
      // An option that lacks its value because it is the last word also ends here, with exit code
      // 2.
      std::fputs(USAGE, stdout);
      return word == "--help" || word == "-h" ? 0 : 2;
    } else {
      names.push_back(word);
    }
  }
  const List<Visit> visits = visitsNamed(names);
  const List<Fault> faults = tour(visits, options);
  for (const Fault& fault : faults) {
    // Only the first occasion is printed in full: three of them give the first and " and 2 more".
    const Text more = fault.when.size() > 1 ? " and " + std::to_string(fault.when.size() - 1) + " more" : "";
    std::printf("%s: %s [%s%s]\n", fault.view.c_str(), fault.what.c_str(), fault.when[0].c_str(),
                more.c_str());
  }
  std::printf("%zu views, %zu faults\n", visits.size(), faults.size());
  return faults.empty() ? 0 : 1;
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 2;
}
