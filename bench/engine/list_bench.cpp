/*
 * Times a single scroll step of a 300 by 600 list, once with 100 entries and once with 10,000.
 * Each step moves the scroll position by 13 and then calls player.look(). A thousand steps run
 * untimed first; after them the allocation counter is read, and a different count after the timed
 * loop turns the run into an error.
 */
#include <benchmark/benchmark.h>

#include <numeric>

#include "bench/engine/allocations.h"
#include "engine/controls/label.h"
#include "engine/controls/list_view.h"
#include "engine/display/image.h"
#include "tests/support/player.h"

using namespace engine;

namespace {

struct Row : ListItemRenderer {
  Row() { setSkin(Look::Default, make<Quad>(300, 40, 0x332920)); }
  void setData(Value data) override {
    ListItemRenderer::setData(data);
    char text[16];
    std::snprintf(text, sizeof text, "Hero %d", data.toInt() % 1000);
    name->setText(text);
  }
  Label* name = add<Label>();
};

// A list rolls through its items, frame by frame: thousands cost no more than a hundred.
void ScrollingList(benchmark::State& state) {
  Player player;
  auto* list = player.stage->add<ListView>();
  list->setItemRenderer<Row>();
  list->setSize(300, 600);
  std::vector<i64> numbers(static_cast<std::size_t>(state.range(0)));
  std::iota(numbers.begin(), numbers.end(), 0);
  list->setDataProvider(make<ObservableList>(numbers));
  float at = 0;
  auto scroll = [&] {
    // Starts again at 0 before the end would be passed: with a maximum of 3,400, the position
    // after 3,393 is 0, as 3,406 is too far.
    at = at + 13 > list->maxVerticalScrollPosition() ? 0 : at + 13;
    list->setVerticalScrollPosition(at);
    player.look();
  };
  for (int i = 0; i < 1000; ++i) scroll();
  long allocated = allocations();
  for (auto _ : state) scroll();
  if (allocations() != allocated) state.SkipWithError("a steady frame allocated memory");
}
BENCHMARK(ScrollingList)->Arg(100)->Arg(10'000);

}  // namespace
