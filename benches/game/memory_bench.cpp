#include <cstdio>
#include <thread>

#include "benches/support/goal.h"
#include "tests/memory/holdings.h"

using namespace engine;
using namespace game;

namespace {

// By the name of the view; nothing when one could not be measured. Each core takes a share of the views, in a
// client of its own.
std::map<Text, Holdings> measure() {
  const unsigned shares = std::max(1u, std::thread::hardware_concurrency());
  List<std::FILE*> clients;
  for (unsigned share = 0; share < shares; ++share) {
    const Text command = "'" REOPEN "' 200 '' " + std::to_string(share) + " " + std::to_string(shares);
    clients.push_back(::popen(command.c_str(), "r"));
  }
  std::map<Text, Holdings> views;
  bool hasFailed = false;
  for (std::FILE* client : clients) {
    for (char line[400]; client && std::fgets(line, sizeof line, client);) {
      Holdings left;
      char* at = line;
      for (const Figure& figure : FIGURES) left.*figure.field = std::strtol(at, &at, 10);
      views[Text(at, std::strcspn(at, "\n"))] = left;
    }
    hasFailed |= !client || ::pclose(client) != 0;
  }
  if (hasFailed) views.clear();
  return views;
}

// The most that any view leaves behind. Those that leave too much are named.
double worst(const Figure& figure) {
  static const std::map<Text, Holdings> views = measure();
  double most = views.empty() ? NAN : 0;
  for (const auto& [name, left] : views) {
    const i64 more = left.*figure.field;
    if (more > figure.noise) std::printf(" %s: %ld %s\n", name.c_str(), more, figure.name);
    most = std::max(most, static_cast<double>(more));
  }
  return most;
}

template <std::size_t index>
Goal goalOf() {
  static const Text name = "memory: " + Text(FIGURES[index].name) + " left by 200 openings of any view";
  return {name.c_str(), FIGURES[index].noise, [] { return worst(FIGURES[index]); }};
}
const Goal kGoals[std::size(FIGURES)] = {goalOf<0>(), goalOf<1>(), goalOf<2>(),
                                         goalOf<3>(), goalOf<4>(), goalOf<5>()};

}  // namespace
