// Two towers of ten floors, with ten barriers per floor. Defeated barriers can be swept.
#include "engine/codec/json.h"
#include "game/model/capital_type.h"
#include "game/net/message/herostar.h"
#include "game/net/message/tower.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace TowerCGMessage;
using namespace TowerGCMessage;

// Runs the climb through a common and an elite tower with the same code for both. towersOf keeps
// the pair for each player, and towerOf picks the active one by isElite and refills its power
// after a rest. enter selects a tower, choose and the floor request move the screen, and challenge
// and sweep act on the barrier shown there. Progress is made in the callback at the end of a
// battle.
constexpr i32 FLOORS = 10, BARRIERS = 10, MOST_POWER = 60, POWER = 5, REST = 1800, FRESH_START_GOLD = 30;
constexpr i8 BATCH = 1;

// floor is the one being climbed, and beaten counts its defeated barriers from the first upwards.
// beaten reaches 10 for good only on the last floor. shownFloor runs from 1 to 10 in both towers.
struct Tower {
  i32 floor = 1, beaten = 0;       // the player's progress
  i32 shownFloor = 1, chosen = 1;  // the floor and barrier on screen
  i32 power = MOST_POWER, resets = 2;
  Wait rest = {};  // until the power is full again
};
struct Towers {
  Tower common, elite;
  bool isElite = false;
};

// The common tower starts under way: six barriers of floor 3 are beaten, so 7 is chosen. The elite
// tower starts from the defaults.
const Towers BEGUN{.common = {.floor = 3, .beaten = 6, .shownFloor = 3, .chosen = 7}};

Towers& towersOf(Session& player) { return keptFrom(player, "tower", BEGUN); }
Tower& towerOf(Session& player) {
  Towers& towers = towersOf(player);
  Tower& tower = towers.isElite ? towers.elite : towers.common;
  // Power is refilled on access and not by a timer, so it has to be read through towerOf.
  if (tower.rest.isOver(player)) tower.power = MOST_POWER;
  return tower;
}
// Elite floors follow the common ones, so elite floor 3 becomes 13.
i8 floorNumber(Session& player) {
  return static_cast<i8>(towerOf(player).shownFloor + (towersOf(player).isElite ? FLOORS : 0));
}
// Floors below the climbed one are beaten as a whole. Barrier 0 counts as beaten on the climbed
// floor, which lets challenge accept barrier 1.
bool isBeaten(const Tower& tower, i32 barrier) {
  return tower.shownFloor < tower.floor || (tower.shownFloor == tower.floor && barrier <= tower.beaten);
}
const Figure& defenderOf(Session& player) {
  const Tower& tower = towerOf(player);
  // Depends on the place alone, so the defender on screen is the one in the battle. Floor 3 and
  // barrier 7 give 3 * 3 + 7 = 16, which the remainder wraps around the roster.
  return roster()[static_cast<std::size_t>(floorNumber(player) * 3 + tower.chosen) % roster().size()];
}
// Floor 3 and barrier 7 are worth 3700: a sweep pays that, a challenge twice as much.
i32 silverOf(Session& player) { return 1000 * floorNumber(player) + 100 * towerOf(player).chosen; }

List<SimpleBonusInfoData> described(Session& player, i32 silver, i32 stones) {
  List<SimpleBonusInfoData> rewards{{CapitalType::SILVER, say(player, "{0} silver | 银币{0}", silver)}};
  if (stones > 0)
    rewards.push_back({CapitalType::GOLD, say(player, "{0} refining stones | 洗炼石{0}", stones)});
  return rewards;
}

void spendPower(Session& player, Tower& tower) {
  // The rest starts with the first spending from full power, and later ones do not prolong it.
  // After the subtraction this test would fail.
  if (tower.power == MOST_POWER) tower.rest.set(player, REST);
  tower.power -= POWER;
}

void sendBarrier(Session& player) {
  const Tower& tower = towerOf(player);
  // The prizes shown repeat the amounts that challenge and sweep pay, so change them together.
  player.send(GC_TOWER_BARRIER, {.floor = floorNumber(player),
                                 .barrier = static_cast<i8>(tower.chosen),
                                 .enemy = say(player, defenderOf(player).name),
                                 .powerMax = MOST_POWER,
                                 .power = static_cast<i16>(tower.power),
                                 .canSweep = isBeaten(tower, tower.chosen) && tower.power >= POWER,
                                 .challengePrize = described(player, 2 * silverOf(player), 2),
                                 .sweepPrize = described(player, silverOf(player), 0),
                                 .sweepBatch = BATCH,
                                 .powerCost = POWER});
}

void sendTower(Session& player) {
  const Tower& tower = towerOf(player);
  List<i8> states;
  for (i32 barrier = 1; barrier <= BARRIERS; ++barrier) states.push_back(isBeaten(tower, barrier) ? 2 : 0);
  const bool isElite = towersOf(player).isElite;
  player.send(GC_TOWER,
              {.topFloor = static_cast<i8>(tower.floor),
               .curFloor = floorNumber(player),
               .curBarrier = static_cast<i8>(tower.shownFloor == tower.floor ? tower.beaten + 1 : 0),
               .barrierState = states,
               .extraInfo = writeJson(
                   Value::table({{"TowerType", isElite ? "elite" : "common"}, {"resetNum", tower.resets}}))});
  sendBarrier(player);
}

void enter(Session& player, bool isElite) {
  // Must be set first, because towerOf picks the tower by it.
  towersOf(player).isElite = isElite;
  Tower& tower = towerOf(player);
  tower.shownFloor = tower.floor;
  // With all ten barriers of the last floor beaten, the sum would be 11.
  tower.chosen = std::min(tower.beaten + 1, BARRIERS);
  sendTower(player);
}

void choose(Session& player, i8 barrier) {
  if (barrier < 1 || barrier > BARRIERS) return;
  towerOf(player).chosen = barrier;
  sendBarrier(player);
}

void challenge(Session& player) {
  const Tower& tower = towerOf(player);
  // With six barriers beaten, 7 is allowed because 6 is beaten, and 8 is not. Beaten ones can be
  // fought again.
  if (!isBeaten(tower, tower.chosen - 1) || tower.shownFloor > tower.floor)
    return tell(player, "Clear the stages below it first. | 请先通过前面的关卡。");
  if (tower.power < POWER)
    return tell(player,
                "You have no power left. It returns within half an hour. | 试炼点不足，半小时内恢复。");
  const Figure& defender = defenderOf(player);
  const i32 strength = withinReach(player, 20 + 4 * floorNumber(player));
  offerBattle(player,
              {.type = BattleType::BATTLE_TYPE_TOWER,
               .name = say(player, "Trial tower | 试炼塔"),
               .enemies = troop(player, {defender.heroID, roster()[3].heroID}, strength),
               .rewards = {{CapitalType::SILVER, 2 * silverOf(player)}, itemBonus(ItemId::REFINING_STONE, 2)},
               .extra = Value::table({{"towerFloor", std::to_string(floorNumber(player))},
                                      {"towerBarrier", std::to_string(tower.chosen)}}),
               .onEnd = [](Session& lord, const Outcome& outcome) {
                 Tower& climbed = towerOf(lord);
                 // Power is spent when the battle ends, whether it is won or lost.
                 spendPower(lord, climbed);
                 if (!outcome.isVictory || isBeaten(climbed, climbed.chosen)) return;
                 // On the last floor beaten stays at 10, which marks the whole tower as beaten.
                 // Below it the climb moves on, while the screen stays on the old floor.
                 if (++climbed.beaten < BARRIERS || climbed.floor == FLOORS) return;
                 ++climbed.floor;
                 climbed.beaten = 0;
               }});
}

void sweep(Session& player) {
  Tower& tower = towerOf(player);
  if (!isBeaten(tower, tower.chosen) || tower.power < POWER) return;
  spendPower(player, tower);
  give(player, {{CapitalType::SILVER, silverOf(player)}});
  player.send(GC_SWEEP_TOWER_BARRIER, {.floor = floorNumber(player),
                                       .barrier = static_cast<i8>(tower.chosen),
                                       .enemy = say(player, defenderOf(player).name),
                                       .powerMax = MOST_POWER,
                                       .power = static_cast<i16>(tower.power),
                                       .rewards = described(player, silverOf(player), 0),
                                       .sweepBatch = BATCH,
                                       .powerCost = POWER});
  // Updates the barrier, because there is not enough power for another sweep.
  if (tower.power < POWER) sendBarrier(player);
}

}  // namespace

ANSWERS {
  auto letIn = [](Session& player) { player.send(GC_TOWER_PERMIT, {}); };
  server.on(CG_TOWER_PERMIT, letIn);
  server.on(HerostarCGMessage::CG_TOUGHEN, letIn);
  server.on(CG_TOWER, [](Session& player) { enter(player, false); });
  server.on(CG_ELITE_TOWER, [](Session& player) { enter(player, true); });
  server.on(CG_ALTER_TOWER_FLOOR, [](Session& player, i8 floor) {
    Tower& tower = towerOf(player);
    // Undoes the shift of floorNumber: 13 becomes 3 and 20 becomes 10.
    const i32 asked = (floor - 1) % FLOORS + 1;
    // Floor 0 needs its own test, since the line above turns it into 0, which is not above
    // tower.floor.
    if (floor < 1 || asked > tower.floor)
      return tell(player, "You have not reached this floor yet. | 尚未到达该层。");
    tower.shownFloor = asked;
    tower.chosen = asked == tower.floor ? std::min(tower.beaten + 1, BARRIERS) : 1;
    sendTower(player);
  });
  server.on(CG_ALTER_TOWER_BARRIER, choose);
  server.on(CG_ALTER_ELITE_TOWER_BARRIER, choose);
  server.on(CG_CHALLENGE_TOWER_BARRIER, challenge);
  server.on(CG_CHALLENGE_ELITE_TOWER_BARRIER, challenge);
  server.on(CG_SWEEP_TOWER_BARRIER, sweep);
  server.on(CG_SWEEP_ELITE_TOWER_BARRIER, sweep);
  server.sells(
      ConsumeType::TOWER_RESET,
      [](Session& player) {
        if (towersOf(player).common.resets > 0) return FRESH_START_GOLD;
        return refuse(player, "You have no resets left. | 重置次数已用完。");
      },
      [](Session& player) {
        Tower& tower = towersOf(player).common;
        // The fields not named here return to their defaults: floor 1, no barrier beaten, full
        // power. resets is read from the old tower before the assignment replaces it.
        tower = {.resets = tower.resets - 1};
        enter(player, false);
      });
}

}  // namespace realm
