// Every hero has three masteries. The effects of a mastery are activated in order. Only one mastery is in
// use.
#include "game/net/message/mastery.h"

#include "game/model/capital_type.h"
#include "realm/server/belongings.h"
#include "realm/server/hero_events.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace MasteryCGMessage;
using namespace MasteryGCMessage;

// Lets a player unlock the effects of each hero's masteries step by step and choose which mastery
// counts. Progress is kept per player and hero id, apart from the hero himself. The bonus on the
// hero is derived from it and has to be worked out again whenever the choice or the number of
// effects changes, or when a hero joins. Each change is followed by the matching panel.
struct MasteryKind {
  const char *name = nullptr, *about = nullptr, *effect = nullptr;
  Hero::Bonus gain;  // per effect
};
// Each kind sets just one of the three gains. sendEffects relies on this when it shows their sum
// as the gain of an effect.
const std::map<i32, MasteryKind> KINDS = {{1,
                                           {"Assault | 强攻",
                                            "Break the enemy's line. | 破阵摧锋，势不可挡",
                                            "Attack +{0} | 攻击+{0}",
                                            {.atk = 60}}},
                                          {2,
                                           {"Bulwark | 坚守",
                                            "Yield not one step. | 固若金汤，寸步不让",
                                            "Defence +{0} | 防御+{0}",
                                            {.defence = 50}}},
                                          {3,
                                           {"Command | 统御",
                                            "Lead more men to war. | 多多益善，统兵有方",
                                            "Troops +{0} | 兵力+{0}",
                                            {.troops = 240}}}};
constexpr i32 EFFECTS = 4;

struct Masteries {
  std::map<i32, i32> active;  // number of active effects, by mastery
  // 0 means that no mastery has been chosen, as the ids in KINDS start at 1.
  i32 inUse = 0;
};
// Creates an empty record on the first access to a hero id. The reference leads into the kept
// data, so changes made through it last.
Masteries& masteriesOf(Session& player, i32 heroID) {
  return kept<std::map<i32, Masteries>>(player, "masteries")[heroID];
}
// The price rises with each effect: the third costs 60 tokens and, by silverFor, 6,000 silver.
i32 tokensFor(i32 effect) { return 20 * effect; }
i32 silverFor(i32 effect) { return 2'000 * effect; }

void sendPanel(Session& player, i32 heroID) {
  Masteries& his = masteriesOf(player, heroID);
  List<MasteryMsgModelData> masteries;
  for (const auto& [id, kind] : KINDS)
    masteries.push_back({.masteryId = id,
                         .name = say(player, kind.name),
                         .icon = id,
                         .desc = say(player, kind.about),
                         .useState = his.inUse == id,
                         .activiteEffects = his.active[id],
                         .activiteAll = his.active[id] == EFFECTS});
  player.send(GC_MASTERY_PANEL, {.heroId = heroID, .masteries = masteries});
}

void sendEffects(Session& player, i32 heroID, i32 id) {
  if (!KINDS.contains(id)) return;
  const MasteryKind& kind = KINDS.at(id);
  List<MasteryEffectMsgModelData> effects;
  for (i32 effect = 1; effect <= EFFECTS; ++effect) {
    // Effects are unlocked in order, so a count is enough: with 2 active, effects 1 and 2 show as
    // active.
    const bool isActive = effect <= masteriesOf(player, heroID).active[id];
    effects.push_back(
        {.masteryEffectId = effect,
         .name = say(player, "{0}, grade {1} | {0}{1}阶", say(player, kind.name), effect),
         .icon = id,
         .desc = say(player, kind.effect, kind.gain.atk + kind.gain.defence + kind.gain.troops),
         .activeState = isActive,
         .activeDesc = say(player, isActive ? "Active | 已激活" : "Inactive | 未激活"),
         .costModels = {
             {.type = MasteryCost::CURRENCY, .id = CapitalType::WAKEN_TOKEN, .amount = tokensFor(effect)},
             {.type = MasteryCost::CURRENCY, .id = CapitalType::SILVER, .amount = silverFor(effect)}}});
  }
  player.send(GC_MASTERY_EFFECT_PANEL,
              {.heroId = heroID, .masteryId = id, .masteryName = say(player, kind.name), .effects = effects});
}

void count(Session& player, i32 heroID) {
  Hero* hero = findHero(player.role(), heroID);
  Masteries& his = masteriesOf(player, heroID);
  // Without a chosen mastery there is nothing to count, and KINDS.at(0) would throw.
  if (!hero || his.inUse == 0) return;
  const Hero::Bonus& gain = KINDS.at(his.inUse).gain;
  const i32 effects = his.active[his.inUse];
  // Replaces the earlier mastery bonus instead of adding to it, so the function can be called any
  // number of times. Assault with 3 active effects gives 60 * 3 = 180 attack.
  hero->bonuses["mastery"] = {gain.atk * effects, gain.defence * effects, gain.troops * effects};
  tellHero(player, *hero);
}

}  // namespace

// A hero who joins may already have a record under his id, so his bonus is worked out on arrival.
ANSWERS {
  heroJoined().add(&server, [](Session& player, Hero& hero) { count(player, hero.heroID); });
  server.on(CG_MASTERY_PANEL, sendPanel);
  server.on(CG_MASTERY_EFFECT_PANEL, sendEffects);
  server.on(CG_MASTERY_USE, [](Session& player, i32 heroID, i32 id) {
    // An unknown id leaves the previous choice in place, and the panel sent below shows it.
    if (KINDS.contains(id)) masteriesOf(player, heroID).inUse = id;
    count(player, heroID);
    sendPanel(player, heroID);
  });
  server.on(CG_MASTERY_EFFECT_ACTIVE, [](Session& player, i32 heroID, i32 id, i32 effect) {
    i32& active = masteriesOf(player, heroID).active[id];
    // With 2 effects active just the third is accepted. After the fourth, the limit refuses a
    // fifth.
    if (effect != active + 1 || effect > EFFECTS)
      return tell(player, "Activate the effect before it first. | 请先激活前一项效果");
    // The effect is unlocked only after the payment has succeeded, so a failed one changes
    // nothing.
    if (!take(player,
              {{CapitalType::WAKEN_TOKEN, tokensFor(effect)}, {CapitalType::SILVER, silverFor(effect)}}))
      return;
    ++active;
    // Brings the hero's bonus up to date if this mastery is in use. If another one is, the same
    // bonus is simply written again.
    count(player, heroID);
    sendEffects(player, heroID, id);
  });
}

}  // namespace realm
