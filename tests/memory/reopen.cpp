#include <cstdio>

#include "tests/memory/reopening.h"

using namespace game;

// reopen OPENINGS [WORD of a view's name [SHARE SHARES]]: a line for each view, with what its openings leave
// behind in the order of FIGURES, and then its name.
int main(int count, char** arguments) try {
  if (count < 2) throw std::invalid_argument("reopen OPENINGS [WORD [SHARE SHARES]]");
  const int openings = std::stoi(arguments[1]);
  const Text word = count > 2 ? arguments[2] : "";
  Reopening player;
  for (const Visit& visit :
       count > 4 ? player.everyView(std::stoi(arguments[3]), std::stoi(arguments[4])) : player.everyView()) {
    if (visit.name.find(word) == Text::npos) continue;
    const Holdings left = player.leftBy(visit, openings);
    for (const Figure& figure : FIGURES) std::printf("%8ld ", left.*figure.field);
    std::printf("%s\n", visit.name.c_str()), std::fflush(stdout);
  }
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
