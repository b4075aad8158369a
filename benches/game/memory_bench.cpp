#include <sys/wait.h>

#include <cstdio>
#include <set>
#include <thread>

#include "benches/support/goal.h"
#include "tests/memory/holdings.h"

using namespace engine;
using namespace game;

namespace {

// Returns the measured memory by the name of the view, or nothing when a view could not be measured. The
// views are divided among the cores, with a separate client for each.
std::map<Text, Holdings> measure() {
  const unsigned shares = std::max(1u, std::thread::hardware_concurrency());
  List<std::FILE*> clients;
  for (unsigned share = 0; share < shares; ++share) {
    const Text command = "'" REOPEN "' 200 " + std::to_string(share) + "/" + std::to_string(shares);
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
    const int status = client ? ::pclose(client) : -1;
    // Status 1 means a leak, which the output describes.
    hasFailed |= !WIFEXITED(status) || WEXITSTATUS(status) > 1;
  }
  if (hasFailed) views.clear();
  return views;
}

const Goal VIEWS{"memory: views that hold more after 200 openings", 0, [] {
                   const std::map<Text, Holdings> views = measure();
                   if (views.empty()) return double{NAN};
                   std::set<Text> leaking;
                   for (const Figure& figure : FIGURES) {
                     i64 most = 0;
                     for (const auto& [name, left] : views) {
                       const i64 more = left.*figure.field;
                       most = std::max(most, more);
                       if (more > figure.noise) leaking.insert(name);
                     }
                     std::printf("  the most of %zu views: %ld %s, where %ld are noise\n", views.size(), most,
                                 figure.name, figure.noise);
                   }
                   return static_cast<double>(leaking.size());
                 }};

}  // namespace
