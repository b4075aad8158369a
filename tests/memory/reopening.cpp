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
// A leak grows in every round. What only comes and goes, such as the texts of a battle, may do so a few
// times.
constexpr int ROUNDS = 6;
// Pictures load one after the other. Mostly the player leaves while they do; now and then he sees them all.
constexpr int LONG_LOOK_EVERY = 20;
constexpr i64 LOOK = 400, LONG_LOOK = 5000, PICTURE = 50, REST = 6000;          // milliseconds
constexpr i64 GLYPH = sizeof(void*) + sizeof(std::pair<const u64, GlyphQuad>);  // a node of the cache's map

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
    pumpUntil([] { return !mixer::isBusy(); });  // its own thread gives back the sounds that have ended
    Log::initialize(&Application::nativeStage(), false, {});  // forgets its last lines
    // A countdown shows a new digit now and then for hours, and a text that flies in is drawn in many sizes:
    // each glyph is one entry of their cache.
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
    openings = done += openings;  // twice as many in all: a list that grows has to move once more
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
