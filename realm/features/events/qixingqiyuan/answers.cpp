/*
 * Takes wishes paid with a sigil or gold, each of which adds points and fate and lights one of
 * seven stars. Points that cross a level bring new sigils, a full set of stars can be traded for a
 * reward, and fate is spent on the offers. All handlers share one Sky record per player and answer
 * with its new state.
 */
#include "game/constant/window_type.h"
#include "game/net/message/sevenstarswish.h"
#include "realm/features/events/draws.h"

namespace realm {
// Wishes that light seven stars, and the shop for the fate points that they earn.
namespace {
using namespace SevenstarswishCGMessage;
using namespace SevenstarswishGCMessage;

constexpr i32 STARS = 7, COST = 10, POINTS = 50;
// The place in this list is also the prize: the first level gives 1 sigil, the fifth gives 5.
constexpr i32 LEVELS[] = {100, 200, 400, 700, 1000};
constexpr PointOffer OFFERS[] = {{1, 2},      {2, 6, 10},  {4, 10, 5}, {9, 8},
                                 {12, 60, 1}, {13, 5, 20}, {14, 20},   {15, 80, 2}};

// Stars are numbered from 1, with 0 in last for none, while exchanged uses the offers' ids from 0.
struct Sky {
  i32 points = 120, sigils = 3, fate = 24, last = 0;
  std::array<bool, STARS> lit{};
  std::array<i32, std::size(OFFERS)> exchanged{};
  bool isComplete() const { return std::ranges::count(lit, true) == STARS; }
};
Sky& skyOf(Session& player) { return kept<Sky>(player, "sevenStars"); }
i32 priceOf(const Sky& sky) { return sky.sigils > 0 ? 0 : COST; }  // a sigil replaces the price

void sendSky(Session& player) {
  const Sky& sky = skyOf(player);
  Of<GC_SEVEN_STARS_WISH_PANEL> panel{
      .intentionId = Activity::INSTANCE,
      .consumeGold = priceOf(sky),
      .wishSpot = sky.points,
      .wishSigil = sky.sigils,
      .fate = sky.fate,
      .countDown = Activity::secondsLeft(player),
      .lastStarId = sky.last,
      .prompt = say(player,
                    "A sigil pays for a wish. Light all seven candles to open the chest. | "
                    "祈愿符可抵一次祈愿，点亮七盏星灯即可开启宝箱。"),
      .rewardState = sky.isComplete()};
  for (i32 id = 1; id <= STARS; ++id) panel.sevenStars.push_back({id, sky.lit[id - 1]});
  for (i32 sigils = 1; i32 points : LEVELS) panel.wishSpotLevels.push_back({sigils++, points});
  player.send(GC_SEVEN_STARS_WISH_PANEL, panel);
}

SevenStarsItemData offerOf(Session& player, i32 id) {
  return wareOf<SevenStarsItemData>(player, OFFERS[id], id, skyOf(player).exchanged[id]);
}

const RunningActivity sevenStars{{.type = WindowType::GROUP_QI_XING_QI_YUAN,
                                  .name = "Seven Stars | 七星祈愿",
                                  .desc = "Wish upon the seven stars. | 对七星许下心愿。",
                                  .enter = sendSky}};

}  // namespace

ANSWERS {
  server.on(CG_SEVEN_STARS_WISH_PANEL, sendSky);
  server.on(CG_SEVEN_STARS_WISH, [](Session& player) {
    // A sigil is used up before any gold. If the payment fails, the handler leaves before points,
    // fate or stars change.
    Sky& sky = skyOf(player);
    if (sky.sigils > 0)
      --sky.sigils;
    else if (!payForDraw(player, COST))
      return sendSky(player);
    // The old total is needed to see which levels this wish crosses. Going from 170 to 220 passes
    // 200 and gives 2 sigils. As points only grow, a level pays once.
    const i32 before = sky.points;
    sky.points += POINTS;
    for (i32 sigils = 1; i32 level : LEVELS) {
      if (before < level && sky.points >= level) sky.sigils += sigils;
      ++sigils;
    }
    sendSky(player);  // updates the points; the stars and candles are updated by the result
    sky.fate += 3;
    sky.last = 1 + randomBelow(STARS);
    // From a lit star the search moves on to the next, and from 7 back to 1. Without this check
    // the loop would not end once all seven are lit; a further wish then just lands on a star
    // already lit.
    if (!sky.isComplete())  // every wish lights a new candle, until all are lit
      while (sky.lit[sky.last - 1]) sky.last = sky.last % STARS + 1;
    sky.lit[sky.last - 1] = true;
    player.send(
        GC_SEVEN_STARS_WISH_RESULT,
        {.starId = sky.last, .rewardState = sky.isComplete(), .wishSigil = sky.sigils, .fate = sky.fate});
  });
  server.on(CG_SEVEN_STARS_WISH_REWARD, [](Session& player) {
    if (Sky& sky = skyOf(player); sky.isComplete()) {
      // The stars go out before the reward is paid, so a second request finds the set incomplete
      // and gets just the panel.
      sky.lit = {};
      sky.last = 0;
      reward(player, {prizeAt(0), prizeAt(15)});
    }
    sendSky(player);
  });
  server.on(CG_SEVEN_STARS_WISH_EXCHANGE_PANEL, [](Session& player) {
    const Sky& sky = skyOf(player);
    Of<GC_SEVEN_STARS_WISH_EXCHANGE_PANEL> panel{
        .intentionId = Activity::INSTANCE, .wishSigil = sky.sigils, .fate = sky.fate};
    for (i32 id = 0; id < std::ssize(OFFERS); ++id) panel.items.push_back(offerOf(player, id));
    player.send(GC_SEVEN_STARS_WISH_EXCHANGE_PANEL, panel);
  });
  server.on(CG_SEVEN_STARS_EXCHAGE, [](Session& player, i32 isTen, i32 id) {
    // Offer ids start at 0 here, so 0 is valid and the size of the list is not.
    if (id < 0 || id >= std::ssize(OFFERS)) return;
    Sky& sky = skyOf(player);
    // A nonzero isTen asks for ten at once. The result is sent only if the exchange succeeds.
    if (exchangePoints(player, OFFERS[id], isTen ? 10 : 1, sky.fate, sky.exchanged[id]))
      player.send(GC_SEVEN_STARS_EXCHANGE_RESULT, {sky.fate, offerOf(player, id)});
  });
  server.helps[60] = {"Each wish lights a star and its candle. | 每次祈愿点亮一颗星及其星灯。",
                      "Fate points buy rewards in the shop. | 气运可在祈愿店兑换奖励。"};
}

}  // namespace realm
