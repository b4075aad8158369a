#include "tests/memory/reopening.h"

#include "engine/core/census.h"
#include "engine/media/mixer.h"
#include "engine/text/glyph_cache.h"
#include "framework/logger/log.h"
#include "game/component/managers/tip_manager.h"
#include "tests/memory/heap.h"

namespace game {
namespace {

constexpr int WARM_UP = 2;
// The maximum number of measurements. A leak grows in every round; other memory, such as the texts of a
// battle, grows only in some.
constexpr int ROUNDS = 6;
// Pictures load one after another. Most visits end while they are loading; each twentieth waits for all of
// them.
constexpr int LONG_LOOK_EVERY = 20;
constexpr i64 LOOK = 400, LONG_LOOK = 5000, PICTURE = 50, REST = 6000;  // milliseconds
// Size of a node in the glyph cache's map.
constexpr i64 GLYPH = sizeof(void*) + sizeof(std::pair<const u64, GlyphQuad>);

}  // namespace

List<Reopening::Subject> Reopening::subjects(const List<Text>& names) {
  List<Subject> subjects;
  for (const Visit& visit : visitsNamed(names))
    subjects.push_back({visit.name, [this, visit] { enter(visit); }});
  if (!names.empty() && !std::ranges::count(names, "kit")) return subjects;
  subjects.push_back({"alert", [] { TipManager::alert(-1, "Really?"); }});
  subjects.push_back({"bubble", [this] {
                        auto isGone = std::make_shared<bool>();
                        TipManager::bubble("Done.", nullptr, {}, [=] { *isGone = true; });
                        passUntil([=] { return *isGone; }, "it does not vanish");
                      }});
  return subjects;
}

Holdings Reopening::leftBy(const Subject& subject, int openings) {
  const auto after = [&](int times) {
    for (int i = 0; i < times; ++i) openAndClose(subject, i % LONG_LOOK_EVERY == 0);
    pass(REST, 1000);
    pumpUntil([] { return !mixer::isBusy(); });  // the mixer's thread releases sounds that have ended
    Log::initialize(&Application::nativeStage(), false, {});  // clears the stored log lines
    // The glyph cache is excluded, because it grows with every new digit of a countdown and every size of an
    // animated text.
    const i64 glyphs = static_cast<i64>(GlyphCache::instance().rendered);
    return Holdings{.objects = Heap::objects() - glyphs,
                    .bytes = Heap::objectBytes() - glyphs * GLYPH,
                    .libraryBytes = Heap::libraryBytes(),
                    .listeners = Census::registrations() - Census::timers(),
                    .timers = Census::timers(),
                    .textures = Census::textures()};
  };
  int done = std::max(WARM_UP, openings / 10);
  Holdings before = after(done), least;
  for (int round = 0; round < ROUNDS; ++round) {
    const Holdings now = after(openings);
    bool grows = false;
    for (const Figure& figure : FIGURES) {
      const i64 more = now.*figure.field - before.*figure.field;
      least.*figure.field = round == 0 ? more : std::min(least.*figure.field, more);
      grows |= least.*figure.field > figure.noise;
    }
    if (!grows) break;
    before = now;
    openings = done += openings;  // the number is doubled, so that a growing list must reallocate again
  }
  return least;
}

void Reopening::openAndClose(const Subject& subject, bool isLongLook) {
  subject.open();
  isLongLook ? pass(LONG_LOOK, PICTURE) : pass(LOOK);
  leave();
  pass(FRAME);
}

}  // namespace game
