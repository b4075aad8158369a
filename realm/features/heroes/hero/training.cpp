// Training generates new values for a hero. They take effect when the player saves them.
#include <numeric>

#include "engine/core/random.h"
#include "game/model/capital_type.h"
#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"

namespace realm {
namespace {
using namespace HeroCGMessage;
using namespace HeroGCMessage;
using namespace RoleProperties;

// Requests count modes and batches from 1, so both lists are read at the number minus one. Mode 2
// costs 1500 spirit a training and batch 3 runs 200 trainings.
const List<i32> PRICES{350, 1500, 3000}, BATCHES{50, 100, 200};
// Values for attack, defence and troops.
const List<i32> PROPERTIES{ROLEBASE_EXTRA_ATK, ROLEBASE_EXTRA_DEF, ROLEBASE_EXTRA_HP};
// These lists run parallel to PROPERTIES, so their order must match it. A value's ceiling is
// PER_LEVEL * level + AT_FIRST: at level 10 attack may reach 20 * 10 + 40 = 240 and troops 80 * 10
// + 200 = 1000.
const List<i32> PER_LEVEL{20, 16, 80}, AT_FIRST{40, 40, 200}, STEPS{2, 2, 8};
constexpr i32 SPIRIT_OF_A_POINT = 20, FIRST_SPIRIT = 900'000, FIRST_SPIRIT_OF_NEWCOMERS = 20'000;

// A single training that waits for the player's decision. The values are totals for the hero, not
// gains.
struct Draw {
  Long hero;
  List<i32> values;
};
// There is one pending draw per player, so training another hero replaces it.
Draw& lastDraw(Session& player) { return kept<Draw>(player, "heroTraining"); }

List<i32> valuesOf(Hero& hero) {
  List<i32> values;
  for (i32 property : PROPERTIES) values.push_back(hero.numbers[property]);
  return values;
}
// The sum is unweighted: a point of troops counts as much as a point of attack.
i32 sumOf(const List<i32>& values) { return std::accumulate(values.begin(), values.end(), 0); }

// A more expensive mode makes a gain more likely. A value of 0 always rises.
List<i32> draw(const Hero& hero, List<i32> values, i32 mode) {
  for (std::size_t i = 0; i < values.size(); ++i) {
    // Mode 1 gives -2 to 3 steps, mode 2 gives -1 to 4 and mode 3 gives 0 to 5, so the dearest
    // mode cannot lower a value.
    const i32 steps = values[i] == 0 ? 1 + randomBelow(3) : mode - 3 + randomBelow(6);
    // Defence at level 10 stops at 16 * 10 + 40 = 200: from 198, three steps of 2 would give 204
    // and are cut to 200.
    values[i] = std::clamp(values[i] + steps * STEPS[i], 0, PER_LEVEL[i] * hero.level + AT_FIRST[i]);
  }
  return values;
}

// Overwrites the hero's numbers, so callers pass totals and not differences.
void save(Session& player, Hero& hero, const List<i32>& values) {
  for (std::size_t i = 0; i < values.size(); ++i) setHeroNumber(player, hero, PROPERTIES[i], values[i]);
  tellHero(player, hero);
}

// The mode is checked before it serves as an index. The deed is reported after the payment has
// succeeded; a batch of 100 in mode 2 costs 150,000 spirit at once.
bool pays(Session& player, i32 mode, i32 times) {
  if (mode < 1 || mode > std::ssize(PRICES)) return false;
  if (!takeCurrency(player, CapitalType::SPIRIT, PRICES[mode - 1] * times)) return false;
  reportDeed(player, Deed::TrainHero, times);
  return true;
}

// A batch is saved at once, without a confirmation.
void trainMany(Session& player, Long uuid, i8 mode, i32, i8 batch) {
  Hero* hero = findHero(player.role(), uuid);
  if (!hero || batch < 1 || batch > std::ssize(BATCHES)) return;
  const i32 times = BATCHES[batch - 1];
  if (!pays(player, mode, times)) return;
  List<i32> best = valuesOf(*hero), changes = best;
  // Each draw starts from the best values so far. On equal sums the earlier values stay, so the
  // sum cannot fall, though one value may drop when the others gain more.
  for (i32 n = 0; n < times; ++n) best = std::ranges::max(best, draw(*hero, best, mode), {}, sumOf);
  // Until here changes holds the old values. The client gets the differences for a batch, but
  // totals for a single training.
  std::ranges::transform(best, changes, changes.begin(), std::minus());
  player.send(GC_HERO_ENHANCE_PROP, {.heroUUID = uuid, .props = changes, .extraInfo = R"({"panelType":2})"});
  save(player, *hero, best);
}

}  // namespace

ANSWERS {
  server.helps[57] = {
      "Training raises a hero's attack, defence and troops, and costs spirit. | "
      "培养消耗将魂，可提升武将的攻击、防御和兵力。",
      "Of many trainings in a row, only those that are better on the whole are kept. | "
      "自动培养只保存总体提升的结果。",
      "A hero's level limits the training. | 培养上限随武将等级提升。"};
  server.entered.add(&server, [](Session& player) {
    // lastDraw uses the same key, so writing to it below marks the player as supplied and the
    // first spirit is not given again.
    if (player.role().features.contains("heroTraining")) return;
    lastDraw(player) = {};
    giveCurrency(player, CapitalType::SPIRIT, isNewcomer(player) ? FIRST_SPIRIT_OF_NEWCOMERS : FIRST_SPIRIT);
  });
  server.on(CG_HERO_ENHANCE_PANEL, [](Session& player) {
    player.send(GC_HERO_ENHANCE_PANEL, {.cost = PRICES, .coeff = PER_LEVEL, .addon = AT_FIRST});
  });
  server.on(CG_HERO_ENHANCE_CANCEL, [](Session& player) { lastDraw(player) = {}; });
  server.on(CG_START_HERO_ENHANCE, [](Session& player, Long uuid, i8 mode) {
    Hero* hero = findHero(player.role(), uuid);
    if (!hero || !pays(player, mode, 1)) return;
    // The hero stays as he is until the draw is confirmed.
    lastDraw(player) = {uuid, draw(*hero, valuesOf(*hero), mode)};
    player.send(GC_HERO_ENHANCE_PROP, {.heroUUID = uuid, .props = lastDraw(player).values});
  });
  server.on(CG_HERO_ENHANCE_CONFIRM, [](Session& player, Long uuid) {
    // Taking the draw out means that it can be saved once. A request for a different hero uses it
    // up too and is answered with succes false.
    const Draw drawn = std::exchange(lastDraw(player), {});
    Hero* hero = drawn.hero == uuid ? findHero(player.role(), uuid) : nullptr;
    player.send(GC_HERO_ENHANCE_RESULT, {.heroUUID = uuid, .succes = hero != nullptr});
    if (hero) save(player, *hero, drawn.values);
  });
  server.on(CG_HERO_ENHANCE_BATCH, trainMany);
  server.on(CG_CLEAN_EXTRA_PROP, [](Session& player, Long uuid) {
    if (Hero* hero = findHero(player.role(), uuid))
      player.send(GC_CLEAN_EXTRA_PROP,
                  {.heroUUID = uuid, .heroSpirit = sumOf(valuesOf(*hero)) * SPIRIT_OF_A_POINT});
  });
  server.on(CG_CLEAN_EXTRA_PROP_CONFIRM, [](Session& player, Long uuid) {
    Hero* hero = findHero(player.role(), uuid);
    if (!hero) return;
    // The refund is counted before the values are cleared. Values of 40, 40 and 200 give 280 * 20
    // = 5,600 spirit.
    giveCurrency(player, CapitalType::SPIRIT, sumOf(valuesOf(*hero)) * SPIRIT_OF_A_POINT);
    save(player, *hero, {0, 0, 0});
  });
}

}  // namespace realm
