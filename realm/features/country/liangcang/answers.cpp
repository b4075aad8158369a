/*
 * Runs the granary through its seasons: seed is sown in spring, the harvest is stored in autumn,
 * and the king may release the store for players to collect as food. The Granary kept for each
 * player holds both the store and the released share. Sowing, harvesting and releasing end by
 * sending the panel again, and showGranary is also where a new round clears the last one's seed.
 * The released share must be read through releasedFor, which starts its hour and lets it expire.
 */
#include "game/constant/game_func_type.h"
#include "game/net/message/granary.h"
#include "realm/features/country/country/duties.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

using namespace ApplicationCMD;
using namespace GranaryCGMessage;
using namespace GranaryStage;

constexpr i32 CAPACITY = 200'000, ALLOWANCE = 4, YIELD = 20'000, EXP = 80, SEED_PRICE = 1000;

struct Granary {
  Phases phases{{30, 30, 90, 600, 60, 300}, SPRING};
  // Counted in silver at 1,000 a sowing, with 4,000 needed. The first round starts with one sowing
  // already made.
  Collection seed{.perTime = SEED_PRICE, .given = SEED_PRICE, .needed = ALLOWANCE * SEED_PRICE};
  i32 stored = 64'000, released = 6000, round = 0;
  Wait lapse;  // until the grain released by the king expires
  bool isCollected = false, isOffered = false;
  // Turns the silver back into sowings: 3,000 given means 3 sown.
  i32 sown() const { return seed.given / SEED_PRICE; }
};
const Phased<Granary> granaryOf{"granary"};

// Returns a reference, so callers can add to the share or empty it. The first call after an offer
// starts its hour, and a call after that hour sets the share to 0 before it is returned.
i32& releasedFor(Session& player) {
  constexpr i32 LIFE = 3600;
  Granary& granary = granaryOf(player);
  if (!std::exchange(granary.isOffered, true)) granary.lapse.set(player, LIFE);
  if (granary.lapse.isOver(player)) granary.released = 0;
  return granary.released;
}

const Waiting release{GameFuncType::GUO_WANG_FANG_LIANG,
                      [](Session& player) {
                        // The check for the open feature comes first, so that asking here does not
                        // start the hour for a player who cannot reach the granary yet.
                        return isOpen(player.role(), GameFuncType::LIANG_CANG) && releasedFor(player) > 0 ? 1
                                                                                                          : 0;
                      },
                      Waiting::Comes};

void showGranary(Session& player) {
  Granary& granary = granaryOf(player);
  // Must come before the comparison of rounds, as it brings the phases up to date.
  const i32 stage = granary.phases.now(player);
  // The exchange notes the new round at once, so the seed and the harvest mark are cleared one
  // time per round.
  if (std::exchange(granary.round, granary.phases.round) != granary.phases.round) {
    granary.seed.given = 0;
    granary.isCollected = false;
  }
  player.send(GC_GRANARY_PANEL, {.stage = stage,
                                 .countDown = granary.phases.left(player),
                                 .savingFoodNum = granary.stored,
                                 .maxSaveNum = CAPACITY,
                                 .resources = {.currencyValue = granary.sown(),
                                               .maxValue = 20,
                                               .valuePerTime = SEED_PRICE,
                                               .countDown = granary.seed.cooldown.left(player),
                                               .cdLimit = Collection::LIMIT},
                                 .canSowNum = ALLOWANCE,
                                 .granarySeedMax = 2,
                                 .outputCount = granary.sown() * YIELD,
                                 .outputRatio = YIELD,
                                 .isKingOrFirstOfficial = 1,
                                 .isCollected = granary.isCollected,
                                 .exp = EXP});
}

}  // namespace

ANSWERS {
  watch(server, GameFuncType::LIANG_CANG, releasedFor);
  server.helps[87] = {
      "Cities taken in winter bring seed. All sow in spring; in autumn the king brings the harvest in, and "
      "may release it to the kingdom. | 冬季占城获得种子，春季全国播种，秋季由国王收粮入仓，并可开仓放粮。"};
  server.on(CG_GRANARY_PANEL, showGranary);
  server.on(CG_GRANARY_SOW, [](Session& player) {
    // Outside spring nothing is paid or sown, and the panel alone is sent.
    if (granaryOf(player).phases.now(player) == SPRING) granaryOf(player).seed.receive(player, EXP);
    showGranary(player);
  });
  server.sells(PaidAction{"LIANG_CANG_BZ"}, RESET_GOLD, [](Session& player) {
    granaryOf(player).seed.cooldown = {};
    showGranary(player);
  });
  server.on(CG_GRANARY_HARVEST, [](Session& player) {
    Granary& granary = granaryOf(player);
    // The season is tested first, so a request at another time does not use up the harvest. With
    // 64,000 stored and one sowing the store becomes 84,000; anything above 200,000 is lost.
    if (granary.phases.now(player) == AUTUMN && !std::exchange(granary.isCollected, true))
      granary.stored = std::min(granary.stored + granary.sown() * YIELD, CAPACITY);
    showGranary(player);
  });
  server.on(CG_GRANARY_DISTRIBUTE, [](Session& player) {
    // The whole store is emptied and a tenth becomes the share: 84,000 adds 8,400. The right side
    // is evaluated first, then releasedFor drops an expired share before the sum is made.
    releasedFor(player) += std::exchange(granaryOf(player).stored, 0) / 10;
    // Makes the next call of releasedFor start a full hour; otherwise the new grain would expire
    // with the old.
    granaryOf(player).isOffered = false;
    showGranary(player);
  });
  server.on(CG_GRANARY_KING_DISTRIBUTE_PANEL, [](Session& player) {
    Of<GC_GRANARY_KING_DISTRIBUTE_PANEL> list;
    // Asking for the share first also sets lapse, which leftTime reads. Without a share an empty
    // list is sent.
    if (const i32 share = releasedFor(player); share > 0)
      list.rewards.push_back(
          {.rewardId = "share", .num = share, .leftTime = granaryOf(player).lapse.left(player)});
    player.send(GC_GRANARY_KING_DISTRIBUTE_PANEL, list);
  });
  server.on(CG_GRANARY_RECEIVE_FOOD, [](Session& player) {
    // The share is set to 0 as it is read, so a second request finds nothing to pay.
    if (const i32 share = std::exchange(releasedFor(player), 0); share > 0)
      reward(player, {{CapitalType::FOOD, share}});
  });
  server.on(CG_CLOSE_REWARD_PANEL, [] {});  // the entry disappears without a reply
}

}  // namespace realm
