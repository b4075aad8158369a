/*
 * Checks that 1,000 labels whose text changes in every frame need no new glyphs and no memory once
 * they have run for a while. The constructor of Labels draws 1,000 frames for this, and the goals
 * take their first reading only after it.
 */
#include "benches/support/allocations.h"
#include "benches/support/goal.h"
#include "engine/display/stage.h"
#include "engine/text/glyph_cache.h"
#include "engine/text/text_field.h"
#include "tests/support/quad_painter.h"

using namespace engine;

namespace {

// A thousand labels with Latin and Chinese text. All change in every frame.
struct Labels {
  Labels() {
    for (int i = 0; i < 1000; ++i) {
      labels.push_back(stage.add<TextField>("", TextFormat{.size = 18}));
      labels.back()->setPosition(static_cast<float>(i % 10 * 120), static_cast<float>(i / 10 * 7));
    }
    for (int i = 0; i < 1000; ++i) next();  // until all glyphs are in the cache
  }
  void next() {
    ++frame;
    for (std::size_t i = 0; i < labels.size(); ++i) {
      char text[16];  // fits the small string optimisation, which avoids allocations
      // The remainders keep the text short: the longest, "Lv99 兵999", has 11 bytes in UTF-8 and
      // its end mark. As 37 and 1,000 share no factor, the second number takes all 1,000 values
      // during the constructor's frames.
      std::snprintf(text, sizeof text, "Lv%d 兵%d", static_cast<int>(i + frame) % 100,
                    static_cast<int>(frame) * 37 % 1000);
      labels[i]->setText(text);
    }
    painter.clear();
    stage.drawFrame(painter);
  }
  Stage stage;
  List<TextField*> labels;
  QuadPainter painter;
  std::size_t frame = 0;
};

const Goal GLYPHS{"text: glyphs rendered in 100 frames of 1,000 changing labels", 0, [] {
                    Labels labels;
                    u64 rendered = GlyphCache::instance().rendered;
                    for (int i = 0; i < 100; ++i) labels.next();
                    return static_cast<double>(GlyphCache::instance().rendered - rendered);
                  }};
const Goal MEMORY{"text: allocations in a frame of 1,000 changing labels", 0, [] {
                    Labels labels;
                    return allocationsOf([&] { labels.next(); });
                  }};

}  // namespace
