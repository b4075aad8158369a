#include <chrono>

#include "benches/support/goal.h"
#include "game/model/battle_model_locator.h"
#include "practice/server/battles.h"
#include "tests/support/realm_run.h"

using namespace game;
using namespace BattleGCMessage;

namespace {

struct Watcher : RealmRun {
  Watcher() : RealmRun({.isWatched = true}) {}
  practice::Session& player() { return *realm.server.sessions().at(0); }

  // Milliseconds of one that is painted: the least of three runs.
  double frameCost(const std::function<void(int)>& before) {
    constexpr int kFrames = 120;
    Application::switches().fillsPixels = true;
    Application::setFrameRate(1000);
    double least = INFINITY;
    for (int run = 0; run < 3; ++run) {
      Application::screenshot();  // the driver draws later than it is told
      const auto begin = std::chrono::steady_clock::now();
      for (int frame = 0; frame < kFrames; ++frame) {
        before(frame);
        Clock::advance(16);
        Application::turn();
      }
      Application::screenshot();
      const std::chrono::duration<double, std::milli> passed = std::chrono::steady_clock::now() - begin;
      least = std::min(least, passed.count() / kFrames);
    }
    Application::switches().fillsPixels = false;
    std::printf("  %.2f ms a frame\n", least);
    return least;
  }

  // Two armies that never tire, with so many heroes behind each.
  void watch(i32 heroes) {
    player().send(GC_ENTER_BATTLEFIELD, {.battleType = BattleType::BATTLE_TYPE_COUNTRY, .mapID = 1});
    for (i8 side : {0, 1}) {
      const List<practice::Fighter> queue = practice::anyTroop(player(), heroes, 40);
      for (const practice::Fighter& fighter : queue)
        player().send(GC_JOIN_WAITQUEUE, {.location = side, .heros = {fighter.info}});
      last[side] = queue.back().info;
      tell(GC_ON_BATTLE,
           {.location = side, .soldiers = List<HeroSoldierData>(4, {queue[0].info.heroUUID, 1000, 1000})});
    }
    pass(4000);
  }
  void keepFighting() {
    const BattleActionResultData blow{.attackId = 1, .hp = 120, .curHp = 900, .result = 1};
    auto& script = BattleModelLocator::instance().script;
    if (script.size() < 2) script.push_back(BattleResultData{{blow}, {blow}});
  }
  HeroBattleInfoData last[2];
};

const Goal kFrame{"battle: a frame with both armies in motion, against one of the home screen in motion", 2,
                  [] {
                    Watcher watcher;
                    watcher.pass(3000);
                    Application::touch(1, TouchPhase::Began, {500, 380});
                    const double home = watcher.frameCost([](int frame) {
                      Application::touch(1, TouchPhase::Moved, {static_cast<float>(500 + 2 * frame), 380});
                    });
                    Application::touch(1, TouchPhase::Cancelled, {500, 380});
                    watcher.watch(20);
                    return watcher.frameCost([&](int) { watcher.keepFighting(); }) / home;
                  }};

// With a queue on show, whose last hero leaves and comes back in every frame.
const Goal kQueues{"battle: queues of 1,000 heroes, against those of 20", 1.15, [] {
                     Watcher watcher;
                     auto costOf = [&](i32 heroes) {
                       watcher.watch(heroes);
                       watcher.tap("zd-sx");
                       return watcher.frameCost([&](int) {
                         watcher.keepFighting();
                         watcher.player().send(GC_REMOVE_WAITQUEUE, {.heroUUID = watcher.last[0].heroUUID});
                         watcher.player().send(GC_JOIN_WAITQUEUE, {.heros = {watcher.last[0]}});
                       });
                     };
                     const double before = costOf(20), many = costOf(1000);
                     return many / std::min(before, costOf(20));
                   }};

}  // namespace
