/*
 * Runs a repeating cycle of farming on the homeland's two fields: labourers are sent, work, and
 * are harvested, then other fields can be raided before a rest. The phase decides what an
 * operation does, while labourers and cooldowns are kept by city. operate() acts and answers
 * through showColony(); tellColonies() sends both fields when the phase has changed, and told
 * remembers which phase the client knows.
 */
#include "game/net/message/colony.h"
#include "realm/features/country/country/duties.h"

namespace realm {
namespace {

using namespace ApplicationCMD;
using namespace ColonyCGMessage;

enum ColonyPhase { DISPATCH, LABOUR, HARVEST, RAID, REST };
constexpr i32 LABOURERS = 5, YIELD = 4000, WAGE = 500, BETWEEN_CYCLES = 5;

struct Colonies {
  // In seconds, in the order of ColonyPhase: a full cycle takes 1,680, or 28 minutes.
  Phases phases{{900, 60, 300, 300, 120}};
  std::map<i32, i32> labourers;
  std::map<i32, Wait> cooldowns;
  i32 told = DISPATCH;
};
const Phased<Colonies> coloniesOf{"colonies"};

ColonyCityMsgInfoData colonyAt(Session& player, i32 cityId) {
  Colonies& all = coloniesOf(player);
  const i32 phase = all.phases.now(player);
  // Clearing comes before the count is read, so a crop not harvested by REST is lost and the
  // labourers are free for the next cycle.
  if (phase == REST) all.labourers.clear();
  const i32 own = all.labourers[cityId];
  List<i32> labourers{7, 21, 12};  // for Wei, Shu and Wu
  // The player's labourers are added to his own country's figure: with country 2 and three sent,
  // 21 becomes 24. The clamp keeps the index within the list for other country values.
  labourers[std::clamp<i32>(player.role().info.country, 1, 3) - 1] += own;
  return {
      .cityId = cityId,
      .cityName = mapOf(player).nameOf(cityId),
      .situation = situationOf(player),
      .icon = "colony_constant",
      .colonyStage = phase == REST ? BETWEEN_CYCLES : phase,
      .stageLeftTime = all.phases.left(player),
      .fieldName = say(player, cityId == homelandOf(player).fields[0] ? "Terraces | 梯田" : "Paddies | 水田"),
      .produceType = CapitalType::FOOD,
      .produceValue = YIELD,
      .dispatchType = CapitalType::SILVER,
      .dispatchValue = WAGE,
      .laborOfCountry = labourers,
      .labors = own,
      .robbedLabors = phase == RAID && own > 0,
      .country = static_cast<i8>(mapOf(player).cities.at(cityId).country),
      .extraInfo = writeJson(Value::table({{"seasonInfo", say(player, "good rains | 风调雨顺")}}))};
}

void tellColonies(Session& player) {
  // Recorded here, so the watch and showColony() do not announce the same phase again.
  coloniesOf(player).told = coloniesOf(player).phases.now(player);
  const auto [first, second] = homelandOf(player).fields;
  player.send(GC_COLONY_CITY, {.colonyCities = {colonyAt(player, first), colonyAt(player, second)}});
}

// The five labourers are shared by both fields: two on one and one on the other leave two.
i32 freeLabourers(const Colonies& all) {
  i32 free = LABOURERS;
  for (const auto& [city, count] : all.labourers) free -= count;
  return free;
}

void showColony(Session& player, i32 asked) {
  Colonies& all = coloniesOf(player);
  const auto [first, second] = homelandOf(player).fields;
  // An id that is not the second field falls back to the first.
  const i32 cityId = asked == second ? second : first, phase = all.phases.now(player);
  if (phase != all.told) tellColonies(player);
  // Must come before freeLabourers() is asked, since colonyAt() may clear the labourers.
  const ColonyCityMsgInfoData city = colonyAt(player, cityId);
  player.send(GC_COLONY_PANEL,
              {.freeLabor = freeLabourers(all),
               .operateType = city.colonyStage,
               .operateState = phase != DISPATCH || freeLabourers(all) > 0,
               .cd = all.cooldowns[cityId].left(player),
               .maxCD = Collection::LIMIT,
               .nextRoundLeftTime = say(player, "{0} min | {0}分钟", city.stageLeftTime / 60 + 1),
               .colonyCity = city,
               .colonyEvents = {
                   say(player, "{0} sent three labourers. | {0}派遣了三名劳工", lordName(player, 1)),
                   say(player, "The rains came in time; the crop stands well. | 雨水及时，庄稼长势喜人")}});
}

// Carries out the action of a phase. Returns false when it is not possible.
bool actIn(i32 phase, Session& player, i32& labourers, i32 victim) {
  // The labourers come by reference, so changes reach the stored count. Silver is taken only if
  // someone is free. In HARVEST three labourers bring 12,000 food, and exchange() sets the count
  // to 0, so a second harvest finds nothing. A raid gives 2,000 and leaves the count alone. LABOUR
  // and REST allow no action.
  switch (phase) {
    case DISPATCH:
      return freeLabourers(coloniesOf(player)) > 0 && take(player, {{CapitalType::SILVER, WAGE}}) &&
             ++labourers;
    case HARVEST:
      if (labourers == 0) return false;
      reward(player, {{CapitalType::FOOD, YIELD * std::exchange(labourers, 0)}});
      return true;
    case RAID:
      if (victim > 0) reward(player, {{CapitalType::FOOD, YIELD / 2}});
      return victim > 0;
    default: return false;
  }
}

void operate(Session& player, i32 cityId, i32 victim) {
  Colonies& all = coloniesOf(player);
  const i32 phase = all.phases.now(player);
  // Checked before actIn(), which may already spend silver. Cooldowns add up with successful
  // actions and block further ones once LIMIT is reached.
  if (all.cooldowns[cityId].left(player) >= Collection::LIMIT) return showColony(player, cityId);
  if (actIn(phase, player, all.labourers[cityId], victim))
    all.cooldowns[cityId].add(player, Collection::COOLDOWN);
  showColony(player, cityId);
}

}  // namespace

ANSWERS {
  server.helps[9] = {
      "Send labourers, let them work, and bring their harvest in before another kingdom takes it. | "
      "派遣劳工耕作，并赶在别国抢收之前收获。"};
  server.on(CG_COLONY_CITY, [&server](Session& player) {
    // Without a loaded map the reply stays empty, because colonyAt() looks the city up with at(),
    // which throws when it is missing.
    server.speaksUnasked && !mapOf(player).cities.empty() ? tellColonies(player)
                                                          : player.send(GC_COLONY_CITY, {});
  });
  watch(server, [](Session& player) {
    Colonies& all = coloniesOf(player);
    if (all.phases.hasBegun() && all.phases.now(player) != all.told) tellColonies(player);
  });
  server.on(CG_COLONY_PANEL, showColony);
  server.on(CG_COLONY_OPERATE, operate);
  server.sells(PaidAction{"CLEAT_COLCNY_CD"}, RESET_GOLD, [](Session& player, const List<i32>& of) {
    // Erasing is enough: the next lookup creates a fresh Wait for the city.
    coloniesOf(player).cooldowns.erase(of.at(0));
    showColony(player, of.at(0));
  });
}

}  // namespace realm
