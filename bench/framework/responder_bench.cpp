/*
 * Compares sending an event through NResponder with calling the same bound methods from a plain
 * vector, for 1, 4 and 16 listeners. Both benchmarks pass the same name and an id that counts up,
 * so what differs between their times is the way to the listeners.
 */
#include <benchmark/benchmark.h>

#include "framework/core/responder/n_responder.h"

using namespace framework;

namespace {

constexpr Action<i32, Text> ON_RENAMED{"onRenamed"};

struct Listener : Object {
  void onRenamed(i32 id, const Text& name) { sum += id + static_cast<i32>(name.size()); }
  i64 sum = 0;
};

// The floor: the same listeners in a plain list.
void PlainLoop(benchmark::State& state) {
  std::vector<Listener> listeners(static_cast<std::size_t>(state.range(0)));
  std::vector<std::function<void(i32, const Text&)>> functions;
  for (auto& listener : listeners) functions.emplace_back(bindMethod(&listener, &Listener::onRenamed));
  Text name = "Cao";
  i32 id = 0;
  for (auto _ : state) {
    ++id;
    for (auto& function : functions) function(id, name);
    benchmark::DoNotOptimize(listeners.data());
  }
}
BENCHMARK(PlainLoop)->Arg(1)->Arg(4)->Arg(16);

void Dispatch(benchmark::State& state) {
  std::vector<Listener> listeners(static_cast<std::size_t>(state.range(0)));
  // The vector has its full size before pointers to its elements are handed out. Growing it later
  // could move the listeners and leave those pointers dangling.
  for (auto& listener : listeners) NResponder::add(ON_RENAMED, &listener, &Listener::onRenamed);
  Text name = "Cao";
  i32 id = 0;
  for (auto _ : state) {
    NResponder::dispatch(ON_RENAMED, ++id, name);
    benchmark::DoNotOptimize(listeners.data());
  }
}
BENCHMARK(Dispatch)->Arg(1)->Arg(4)->Arg(16);

}  // namespace
