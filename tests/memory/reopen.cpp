#include <cstdio>

#include "tests/memory/reopening.h"

using namespace game;

// reopen OPENINGS [AREA|FEATURE|VIEW]... [SHARE/SHARES]: opens and closes each view repeatedly. It prints a
// line for each view with the growth of all FIGURES and the view's name. The exit status is 1 when a view
// leaks, and 2 when one cannot be measured.
int main(int count, char** arguments) {
  Text doing;
  try {
    if (count < 2) throw std::invalid_argument("reopen OPENINGS [AREA|FEATURE|VIEW]... [SHARE/SHARES]");
    const int openings = std::stoi(arguments[1]);
    std::size_t share = 0, shares = 1;
    if (count > 2 && std::strchr(arguments[count - 1], '/'))
      std::sscanf(arguments[--count], "%zu/%zu", &share, &shares);
    Reopening player;
    const auto subjects = player.subjects({arguments + 2, arguments + count});
    bool leaks = false;
    for (std::size_t i = share; i < subjects.size(); i += shares) {
      doing = subjects[i].name;
      const Holdings left = player.leftBy(subjects[i], openings);
      for (const Figure& figure : FIGURES) std::printf("%8ld ", left.*figure.field);
      std::printf("%s\n", doing.c_str());
      std::fflush(stdout);
      for (const Figure& figure : FIGURES) {
        if (left.*figure.field <= figure.noise) continue;
        std::fprintf(stderr, "%s leaks %ld %s\n", doing.c_str(), left.*figure.field, figure.name);
        leaks = true;
      }
    }
    return leaks;
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s: %s\n", doing.c_str(), error.what());
    return 2;
  }
}
