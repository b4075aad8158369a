// The national treasure event. Three states follow each other, each with chests in two cities. A state ends
// when its time is over or both chests are open. The keys from the chests open the final chest.
#include "game/net/message/countrytreasure.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/phases.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace CountrytreasureCGMessage;
using namespace CountrytreasureGCMessage;

// STATE_TIME and CHEST_TIME are in seconds, while begun and timeOf() are in milliseconds, hence
// the factors of 1000 below.
constexpr i32 STATES = 3, STATE_TIME = 20 * 60, CHEST_TIME = DAY;
// Each of the six chests gives one key, so a player can miss one and still open the final chest
// with keys.
constexpr i32 NEEDED_KEYS = 5, PRICE = 100;
// Near the initial city of the player's heroes.
constexpr i32 CITIES[STATES][2] = {{34, 6}, {29, 34}, {6, 29}};

// Which chests are open is not stored here; the claims under "treasureChests" record that.
struct Treasure {
  i32 state = 1;  // the final chest follows the last state
  // Stays 0 until the cities have been sent for the first time.
  i32 told = 0;   // the state whose chests are on the player's map
  i64 begun = 0;  // start of this state, by timeOf()
  i32 keys = 0;
  bool isClaimed = false;
};

// The tens hold the state and the units the place, so state 2, place 1 is 21. The ids are kept
// with the claims and also select the contents, so changing the formula would mix up opened
// chests.
i32 chestId(i32 state, std::size_t place) { return 10 * state + static_cast<i32>(place); }
List<BonusInfoData> contents(i32 id) { return {plainPrize(id), richPrize(id)}; }
bool isOpen(Session& player, i32 state, std::size_t place) {
  return isClaimed(player, "treasureChests", chestId(state, place));
}

// Brings the state up to date before returning it, so there is no timer to keep. Each caller sees
// the state that fits the present time.
Treasure& treasureOf(Session& player) {
  Treasure& treasure = kept<Treasure>(player, "nationalTreasure");
  const i64 now = timeOf(player);
  if (treasure.begun == 0) treasure.begun = now;
  // A loop, because several states may have passed since the last access. If 50 minutes have gone
  // by since the first began, it steps to state 3, which then has been running for 10 minutes.
  while (treasure.state <= STATES &&
         (now - treasure.begun >= 1000 * STATE_TIME ||
          (isOpen(player, treasure.state, 0) && isOpen(player, treasure.state, 1)))) {
    ++treasure.state;
    // A state that ran out hands over at its planned end, which keeps the schedule. One that ended
    // early because both chests are open hands over now, so the next gets its full time.
    treasure.begun = std::min<i64>(treasure.begun + 1000 * STATE_TIME, now);
  }
  return treasure;
}
// Takes the length of the present state in seconds: STATE_TIME for the three city states,
// CHEST_TIME for the final chest.
i32 leftOf(Session& player, i32 whole) {  // of the present state
  return std::max(whole - static_cast<i32>((timeOf(player) - treasureOf(player).begun) / 1000), 0);
}

void sendCities(Session& player) {
  Treasure& treasure = treasureOf(player);
  // Recording this is what stops the watcher from sending the same state again.
  treasure.told = treasure.state;
  List<i32> cities;
  // After the last state the list stays empty. The test in the loop also prevents reading past the
  // end of CITIES, since state is 4 then.
  for (std::size_t place = 0; place < 2 && treasure.state <= STATES; ++place)
    if (!isOpen(player, treasure.state, place)) cities.push_back(CITIES[treasure.state - 1][place]);
  player.send(GC_COUNTRY_TREASURE_CITIES,
              {.cities = cities, .state = treasure.state, .countDown = leftOf(player, STATE_TIME)});
}

void sendPanel(Session& player) {
  const Treasure& treasure = treasureOf(player);
  // With the three states over, the panel for the final chest replaces the one for the cities.
  if (treasure.state > STATES)
    return player.send(GC_COUNTRY_TREASUER_OPEN_PANEL,
                       {.keys = treasure.keys,
                        .gold = PRICE,
                        .neededKeys = NEEDED_KEYS,
                        .countDown = leftOf(player, CHEST_TIME),
                        .rewards = {richPrize(5), richPrize(6), richPrize(7), plainPrize(8), plainPrize(9)},
                        .rewardState = treasure.isClaimed ? 2 : 1});
  const Map& map = mapOf(player);
  List<CountryTreasureStateRewardData> states;
  for (i32 state = 1; state <= STATES; ++state) {
    // Finished states show no time, the present one what is left, and later ones their full
    // length.
    CountryTreasureStateRewardData told{.state = state,
                                        .countDown = state < treasure.state    ? 0
                                                     : state == treasure.state ? leftOf(player, STATE_TIME)
                                                                               : STATE_TIME,
                                        .cityRewards = {},
                                        .situation = situationOf(player),
                                        .extraInfo = {}};
    for (std::size_t place = 0; place < 2; ++place) {
      const i32 city = CITIES[state - 1][place];
      told.cityRewards.push_back(
          {.cityId = city,
           .cityName = map.nameOf(city),
           .rewards = contents(chestId(state, place)),
           .rewardState = isOpen(player, state, place) ? RewardState::CLAIMED : RewardState::CLAIMABLE});
    }
    states.push_back(told);
  }
  player.send(GC_COUNTRY_TREASURE_PANEL,
              {.state = treasure.state, .keys = treasure.keys, .stateRewards = states});
}

void openLast(Session& player) {
  // Set first, so that the panel sent below shows the chest as claimed. The keys are taken by the
  // caller, because buying the chest comes through here as well and takes none.
  treasureOf(player).isClaimed = true;
  claimOnce(player, "nationalTreasure", 1,
            {richPrize(5), richPrize(6), richPrize(7), plainPrize(8), plainPrize(9)});
  sendPanel(player);
}

}  // namespace

ANSWERS {
  homeMapOpened().add(&server, sendCities);
  watch(server, [](Session& player) {
    const Treasure& treasure = treasureOf(player);
    // Nothing is pushed to players who have not yet been sent the cities. For the others
    // sendCities updates told, so each change of state is sent once.
    if (treasure.told != 0 && treasure.told != treasure.state) sendCities(player);
  });
  server.on(CG_REQ_COUNTRY_TREASURE_PANEL, sendPanel);
  server.on(CG_COUNTRY_TREASURE_OPEN_BOX, [](Session& player, i32 city, i32 state) {
    Treasure& treasure = treasureOf(player);
    // The state from the client must be the present one, which is at least 1, so the index state -
    // 1 below is valid.
    if (state != treasure.state || state > STATES) return;
    for (std::size_t place = 0; place < 2; ++place) {
      // A city without a chest in this state, or with one already open, gives no key; the cities
      // are still sent.
      if (CITIES[state - 1][place] != city || isOpen(player, state, place)) continue;
      claimOnce(player, "treasureChests", chestId(state, place), contents(chestId(state, place)));
      ++treasure.keys;
    }
    // If this was the second chest, the access in sendCities moves on to the next state, and the
    // reply already shows its cities.
    sendCities(player);
  });
  server.on(CG_COUNTRY_TREASURE_REWARD, [](Session& player) {
    Treasure& treasure = treasureOf(player);
    if (treasure.state <= STATES || treasure.isClaimed || treasure.keys < NEEDED_KEYS) return;
    treasure.keys -= NEEDED_KEYS;
    openLast(player);
  });
  server.sells(
      ConsumeType::NATIONAL_TREASURE,
      [](Session& player) {
        // Gold opens the chest whatever the number of keys, but not before the three states are
        // over and not twice.
        return treasureOf(player).state > STATES && !treasureOf(player).isClaimed
                   ? PRICE
                   : refuse(player, "There is nothing to claim now. | 现在没有可领取的奖励。");
      },
      openLast);
  server.helps[56] = {
      "Open the chests in the marked cities of the map for rewards and keys. | "
      "在世界地图的标记城池开启宝箱，可获得奖励与钥匙。",
      "The keys open the mystery chest at the end. | 最后可用钥匙开启神秘宝箱。"};
}

}  // namespace realm
