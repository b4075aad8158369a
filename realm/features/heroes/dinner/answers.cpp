// Banquets restore the heroes' troops.
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"

namespace realm {
namespace {

using namespace HeroGCMessage;

// Up to five banquets recover one at a time, and one timestamp, when the stock is full again,
// yields both the number left and the wait for the next. A banquet moves that time back, clears
// the losses of fighting heroes outside battle and then sends the new count.
constexpr i16 BANQUETS = 5;
constexpr i64 RECOVERY = 30 * 60 * 1000;

struct Kitchen {
  i64 fullAt = 0;  // when all banquets are available again
};
i64& fullAt(Session& player) { return kept<Kitchen>(player, "kitchen").fullAt; }
i64 untilFull(Session& player) { return std::max<i64>(0, fullAt(player) - timeOf(player)); }
i16 banquetsLeft(Session& player) {
  // Rounds up to whole recovery periods: 40 minutes until full count as two, so 3 banquets are
  // left.
  return static_cast<i16>(BANQUETS - (untilFull(player) + RECOVERY - 1) / RECOVERY);
}

void sendInfo(Session& player) {
  player.send(GC_BANQUET_INFO,
              {.leftTimes = banquetsLeft(player),
               .maxTimes = BANQUETS,
               .banquetRecoveryLeftTime =
                   untilFull(player) ? static_cast<i32>((untilFull(player) - 1) % RECOVERY / 1000 + 1) : 0});
}

}  // namespace

ANSWERS {
  server.on(HeroCGMessage::CG_REQUEST_BANQUET_INFO, sendInfo);
  server.on(HeroCGMessage::CG_START_BANQUET, [](Session& player) {
    if (banquetsLeft(player) <= 0) return;
    // With a full stock untilFull is 0, so recovery starts now and not at a long past fullAt.
    fullAt(player) = timeOf(player) + untilFull(player) + RECOVERY;
    List<HeroHPChangeInfoData> gains;
    for (Hero* hero : fightingHeroes(player.role())) {
      if (hero->losses == 0 || hero->state & BattleType::SOLDIER_STATE_BATTLE) continue;
      gains.push_back({hero->heroID, std::exchange(hero->losses, 0)});
      tellHero(player, *hero);
    }
    player.send(GC_BANQUET_RESULT, {gains});
    sendInfo(player);
  });
}

}  // namespace realm
