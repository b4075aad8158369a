#include <benchmark/benchmark.h>

#include "bench/engine/allocations.h"
#include "engine/display/stage.h"
#include "engine/text/glyph_cache.h"
#include "engine/text/text_field.h"
#include "tests/support/quad_painter.h"

using namespace engine;

namespace {

// A thousand labels of mixed Latin and Chinese text that all change with every frame. Once each glyph was
// seen, a frame renders none and allocates nothing.
void ChangingLabels(benchmark::State& state) {
  Stage stage;
  List<TextField*> labels;
  for (int i = 0; i < 1000; ++i) {
    labels.push_back(stage.add<TextField>("", TextFormat{.size = 18}));
    labels.back()->setPosition(static_cast<float>(i % 10 * 120), static_cast<float>(i / 10 * 7));
  }
  QuadPainter painter;
  int frame = 0;
  auto drawNext = [&] {
    ++frame;
    for (std::size_t i = 0; i < labels.size(); ++i) {
      char text[16];  // short enough to need no memory of its own
      std::snprintf(text, sizeof text, "Lv%d 兵%d", static_cast<int>(i + frame) % 100, frame * 37 % 1000);
      labels[i]->setText(text);
    }
    painter.clear();
    stage.drawFrame(painter);
  };
  for (int i = 0; i < 1000; ++i) drawNext();
  u64 rendered = GlyphCache::instance().rendered();
  long allocated = allocations();
  for (auto _ : state) drawNext();
  if (GlyphCache::instance().rendered() != rendered) state.SkipWithError("a glyph was rendered twice");
  if (allocations() != allocated) state.SkipWithError("a steady frame allocated memory");
}
BENCHMARK(ChangingLabels)->Unit(benchmark::kMillisecond);

// What stands still is only written to the painter again.
void StillLabels(benchmark::State& state) {
  Stage stage;
  for (int i = 0; i < 1000; ++i) stage.add<TextField>("曹操 Lv.20 兵力", TextFormat{.size = 18});
  QuadPainter painter;
  for (auto _ : state) {
    painter.clear();
    stage.drawFrame(painter);
  }
}
BENCHMARK(StillLabels)->Unit(benchmark::kMillisecond);

// A contract or a long chat: some 6000 characters with markup, wrapped.
void LongText(benchmark::State& state) {
  Text text;
  for (int i = 0; i < 400; ++i) text += "第一条：玩家应当遵守<b>规则</b>。<br/>";
  TextField field(text, {.size = 18});
  field.setHtml(true);
  field.setWordWrap(true);
  float width = 500;
  for (auto _ : state) {
    field.setMaxWidth(width = 1094 - width);
    benchmark::DoNotOptimize(field.measure());
  }
}
BENCHMARK(LongText)->Unit(benchmark::kMillisecond);

}  // namespace
