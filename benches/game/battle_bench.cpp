/*
 * Measures frames of a running battle against the home screen, and with long queues against short
 * ones. watch() builds the battle from server messages, and keepFighting(), called for every
 * measured frame, keeps blows coming so that the armies stay in motion. Both goals divide costs
 * taken from the same watcher.
 */
#include "benches/game/watcher.h"
#include "benches/support/goal.h"
#include "game/model/battle_model_locator.h"
#include "realm/server/battles.h"

using namespace game;
using namespace BattleGCMessage;

namespace {

struct Battlefield : Watcher {
  // Shows a battle that never ends, with this number of heroes in each army.
  void watch(i32 heroes) {
    player().send(GC_ENTER_BATTLEFIELD, {.battleType = BattleType::BATTLE_TYPE_COUNTRY, .mapID = 1});
    for (i8 side : {0, 1}) {
      const List<realm::Fighter> queue = realm::anyTroop(player(), heroes, 40);
      for (const realm::Fighter& fighter : queue)
        player().send(GC_JOIN_WAITQUEUE, {.location = side, .heros = {fighter.info}});
      // Kept so that the queue goal can take this hero out and send him in again.
      last[side] = queue.back().info;
      tell(GC_ON_BATTLE,
           {.location = side, .soldiers = List<HeroSoldierData>(4, {queue[0].info.heroUUID, 1000, 1000})});
    }
    pass(4000);
  }
  void keepFighting() {
    const BattleActionResultData blow{.attackId = 1, .hp = 120, .curHp = 900, .result = 1};
    auto& script = BattleModelLocator::instance().script;
    // Adds at most one result per call and holds the script at two, so it neither runs dry nor
    // grows without end.
    if (script.size() < 2) script.push_back(BattleResultData{{blow}, {blow}});
  }
  HeroBattleInfoData last[2];
};

const Goal FRAME{"battle: a frame with both armies in motion, against one of the home screen in motion", 2,
                 [] {
                   Battlefield watcher;
                   watcher.pass(3000);
                   // Has to be taken before watch(), which leaves the home screen for the battle.
                   const double home = watcher.dragCost();
                   watcher.watch(20);
                   return watcher.frameCost([&](int) { watcher.keepFighting(); }) / home;
                 }};

// Measures with the queue panel open. In every frame the last hero leaves the queue and returns.
const Goal QUEUES{"battle: queues of 1,000 heroes, against those of 20", 1.15, [] {
                    Battlefield watcher;
                    auto costOf = [&](i32 heroes) {
                      watcher.watch(heroes);
                      watcher.tap("zd-sx");
                      return watcher.frameCost([&](int) {
                        watcher.keepFighting();
                        watcher.player().send(GC_REMOVE_WAITQUEUE, {.heroUUID = watcher.last[0].heroUUID});
                        watcher.player().send(GC_JOIN_WAITQUEUE, {.heros = {watcher.last[0]}});
                      });
                    };
                    // The short queues are measured before and after the long ones, and the lower
                    // cost is the divisor. A single slow run of them thus cannot make the ratio
                    // look better: 4.4 against 4.0 and 3.8 gives 1.16.
                    const double before = costOf(20), many = costOf(1000);
                    return many / std::min(before, costOf(20));
                  }};

}  // namespace
