// The cross-server battle: the player's country fights a country of another server for the land between their
// camps.
#include "engine/codec/json.h"
#include "engine/core/clock.h"
#include "game/constant/battle_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/cross.h"
#include "realm/features/social/mail/letters.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/leaps.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/sides.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace BattleType;
using namespace CrossCGMessage;
using namespace CrossGCMessage;

// City ids on the cross-server map. Taking the terrace opens the mines early, and the camps are
// where the two armies start.
constexpr i32 TERRACE = 1, WEST_CAMP = 4, EAST_CAMP = 5;
// Added to Clock::now(), so it has to be in the same unit.
constexpr i64 MINES_OPEN_AFTER = 600'000;

// In the order of the three lengths given to Contest::phases. The values are compared with what
// phases.now() returns, so the two lists must be changed together.
enum Phase { FIGHT, REST, OVER };
// One player's view of the contest. Nothing here changes when a phase ends; tellPhase notices the
// change by comparing told with the current phase, then resets the round and sends what is due.
// Code that depends on told should have tellPhase run first, as showSchedule does.
struct Contest {
  static constexpr i32 CALLS = 2;
  Phases phases{{1800, 300, 600}};
  i32 told = -1;                      // the last phase sent to the player
  // The rounds whose reward and celebration gift were last collected. Storing the round instead of
  // a flag makes both available again in the next one without a reset.
  i32 claimed = -1, celebrated = -1;  // rounds
  i32 calls = CALLS;                  // calls of the far army left in this round
  i32 taken = 0;                      // cities conquered in this round
  // The reward can be collected from the end of the fight until the next one starts, once a round.
  // It goes by the phase last sent, not by the current one.
  bool hasReward() { return phases.hasBegun() && told != FIGHT && claimed != phases.round; }
};
const Phased<Contest> contestOf{"crossBattle"};

// The map, the rankings and the messages all take the opposing country from here, so they agree on
// who it is.
i32 foeOf(Session& player) { return attackerOf(player.role().info.country); }

// Sets up a new map: gives each side its camp, locks the cities that have a precondition and notes
// when they open. Nothing here waits for that time; the watch at the end of the file compares
// opensAt with the clock.
void begin(Session& player, Map& map) {
  settleCamps(map, {{WEST_CAMP, player.role().info.country}, {EAST_CAMP, foeOf(player)}});
  for (const CityData& city : map.files->cityList)
    if (city.precondition) map.cities[city.id].unlocked = 0;
  map.opensAt = Clock::now() + MINES_OPEN_AFTER;
}

void openMines(Session& player, Map& map) {
  // The watch calls this again and again once the time has come. With nothing locked it stops
  // here, so the client is told only once.
  if (std::ranges::none_of(map.cities, [](const auto& city) { return city.second.unlocked == 0; })) return;
  for (auto& [id, city] : map.cities) city.unlocked = 1;
  tellCrossCities(player, map);
}

// The text for a city on the map. The camps are checked first, then the locked cities, and all
// others get the general text.
Text describe(Session& player, const Map& map, i32 cityId) {
  if (std::ranges::count(map.capitals, cityId) > 0)
    return say(player, "The armies of a server set out from here. | 参战大军由此出发，不可被进攻。");
  if (map.files->city(cityId)->precondition && map.cities.at(cityId).unlocked == 0)
    return say(player,
               "Opens in {0}, or once the Bronze Sparrow is taken. | {0}后开放，占领铜雀台可提前开放。");
  return say(player, "It counts for your kingdom at the end of the round. | 回合结束时计入我国占领城池。");
}

// Counts on the player's map as it is now, so the result changes with each conquest and starts
// afresh when the map is renewed.
i32 countCities(Session& player, i32 country) {
  return static_cast<i32>(citiesOf(mapOf(player, MapKind::CrossWorld), country).size());
}

Text nameOfPhase(Session& player) {
  Contest& contest = contestOf(player);
  switch (contest.phases.now(player)) {
    // Shown one higher than it is stored, so round 0 reads as the first.
    case FIGHT: return say(player, "Round {0} | 第{0}回合", contest.phases.round + 1);
    case REST: return say(player, "The round is over | 回合已结束");
    default: return say(player, "Next round | 距下一回合");
  }
}

// The bar above the map. The player's country is always on the left, and the time is what remains
// of the current phase.
void tellRound(Session& player) {
  Contest& contest = contestOf(player);
  auto count = [&](i32 country) { return std::to_string(countCities(player, country)); };
  const i32 own = player.role().info.country, foe = foeOf(player);
  player.send(GC_CROSS_MAP_TOP_INFO, {.leftName = serverName(player, 0),
                                      .leftCities = count(own),
                                      .rightName = serverName(player, 1),
                                      .rightCities = count(foe),
                                      .leftCountry = static_cast<i8>(own),
                                      .rightCountry = static_cast<i8>(foe),
                                      .roundName = nameOfPhase(player),
                                      .leftTime = contest.phases.left(player)});
}

constexpr i32 OWN_PLACE = 3;  // the player's place among the fighters
// Place 1 brings 120 gold and a chest bonus of 6, place 3 brings 40 and 4. The place must be from
// 1 to 6: 0 would divide by zero, and from 7 on the chest count is no longer positive.
List<BonusInfoData> fightersReward(i32 place) {
  return {{CapitalType::GOLD, 120 / place}, itemBonus(ItemId::CHEST, 7 - place)};
}

// Sends the phase when it has changed, or when the client has requested it.
void tellPhase(Session& player, bool isAsked) {
  Contest& contest = contestOf(player);
  const i32 now = contest.phases.now(player);
  // Stores the phase and compares it with the former one in one step, so each change is handled
  // once. As told starts at -1, the first call counts as a change.
  const bool isNew = std::exchange(contest.told, now) != now;
  // A request within the same phase only sends the status again. The resets and the letter below
  // depend on isNew, so asking often can't repeat them.
  if (!isNew && !isAsked) return;
  // The counters last through the rest and the end of the round, where the reward and the letter
  // need them, and are cleared only when the next fight begins.
  if (isNew && now == FIGHT) {
    contest.taken = 0;
    contest.calls = Contest::CALLS;
    renewCrossMap(player, MapKind::CrossWorld);
  }
  // Only players who took at least one city in the round get the letter. The gold and chests are
  // those for OWN_PLACE, the place that rankFighters shows.
  if (isNew && now == OVER && contest.taken > 0)
    sendLetter(player, "The best fighters | 战神榜奖励",
               "The contest between the servers is over. This is for your place among its fighters. | "
               "本次跨服战已结束，这是您的战神榜名次奖励。",
               fightersReward(OWN_PLACE));
  player.send(GC_CROSS_ACTIVITY_STATUS, {.activityOpen = now != OVER, .roundOpen = now == FIGHT});
  // Comes last so that the counts are those of the renewed map.
  if (isNew && mapInView(player) == MapKind::CrossWorld) tellRound(player);
}

void showSchedule(Session& player) {
  Contest& contest = contestOf(player);
  // Brings told up to date first, since the flags and the start time below are read from it.
  tellPhase(player, false);
  Value extra = Value::table();
  // The keys are set only when they apply; otherwise they are left out instead of being sent as
  // false.
  if (contest.hasReward()) extra.set("bonus", true);
  if (contest.told == OVER) extra.set("close", true);
  const auto own = static_cast<i16>(player.role().info.country), foe = static_cast<i16>(foeOf(player));
  // The start time is 0 during the fight and otherwise what is left of the current phase. The
  // first pair is the player's own, the other two are fixed.
  player.send(GC_CROSS_DATA, {.groupName = say(player, "Realm War, Group of the Tiger | 跨服战 虎组"),
                              .roundName = say(player, "Round {0} | 第{0}回合", contest.phases.round + 1),
                              .roundTime = say(player, "Every day, 20:00 to 20:30 | 每日20:00至20:30"),
                              .startTime = contest.told == FIGHT ? 0 : contest.phases.left(player),
                              .countryVsIndex = 0,
                              .crossVSData = {{.serverName1 = serverName(player, 0),
                                               .countryType1 = own,
                                               .serverName2 = serverName(player, 1),
                                               .countryType2 = foe},
                                              {.serverName1 = serverName(player, 2),
                                               .countryType1 = COUNTRY_WEI,
                                               .serverName2 = serverName(player, 3),
                                               .countryType2 = COUNTRY_WU},
                                              {.serverName1 = serverName(player, 4),
                                               .countryType1 = COUNTRY_SHU,
                                               .serverName2 = serverName(player, 5),
                                               .countryType2 = COUNTRY_WEI}},
                              .extraInfo = writeJson(extra)});
}

// Type 0 gives the figures of one round, every other type those of four. Only the city counts of
// the player's country and its foe come from the map; the rest are fixed.
void rankCountries(Session& player, i8 type) {
  const i32 own = player.role().info.country, foe = foeOf(player), rounds = type == 0 ? 1 : 4;
  List<CrossCountryRankData> ranks{{.rank = 0,
                                    .getCity = countCities(player, own),
                                    .loseCity = 1,
                                    .killCount = 1240,
                                    .serverName = serverName(player, 0),
                                    .countryName = countryName(player, own)},
                                   {.rank = 0,
                                    .getCity = countCities(player, foe),
                                    .loseCity = 2,
                                    .killCount = 1105,
                                    .serverName = serverName(player, 1),
                                    .countryName = countryName(player, foe)},
                                   {.rank = 0,
                                    .getCity = 3,
                                    .loseCity = 3,
                                    .killCount = 870,
                                    .serverName = serverName(player, 2),
                                    .countryName = countryName(player, COUNTRY_WEI)},
                                   {.rank = 0,
                                    .getCity = 2,
                                    .loseCity = 4,
                                    .killCount = 645,
                                    .serverName = serverName(player, 3),
                                    .countryName = countryName(player, COUNTRY_WU)}};
  // Being stable, the sort keeps the order above for equal counts, so the player's country stands
  // before the foe in a tie. The ranks can only be given afterwards.
  std::ranges::stable_sort(ranks, std::greater(), &CrossCountryRankData::getCity);
  for (i32 place = 0; CrossCountryRankData & row : ranks) {
    row.rank = ++place;
    // Every row is multiplied by the same number, so the order stays right. With 5 cities and 1240
    // kills, the view over four rounds shows 20 and 4960.
    for (i32* number : {&row.getCity, &row.loseCity, &row.killCount}) *number *= rounds;
  }
  player.send(GC_CROSS_RANK_COUNTRY,
              {.rankType = type, .title = say(player, "Cities Taken | 占城排名"), .ranks = ranks});
}

// Odd places belong to the player's server and even ones to the foe's, so OWN_PLACE has to stay
// odd for the player to appear under the right country. Kills fall with the place: the third has
// 400 / 3 = 133, or 533 in the longer view.
void rankFighters(Session& player, i8 type) {
  List<CrossStarRankData> ranks;
  const i32 own = player.role().info.country;
  for (i32 place = 1; place <= 8; ++place)
    ranks.push_back({.rank = place,
                     .group = 1,
                     .killCount = (type == 0 ? 400 : 1600) / place,
                     .serverName = place % 2 ? serverName(player, 0) : serverName(player, 1),
                     .countryName = countryName(player, place % 2 ? own : foeOf(player)),
                     .firstPerson = place == OWN_PLACE ? player.role().info.name : lordName(player, place)});
  player.send(GC_CROSS_RANK_STAR,
              {.rankType = type, .title = say(player, "The Best Fighters | 战神排名"), .ranks = ranks});
}

// The coupons for cities held, for the player's title and for the player's actions, doubled. Claiming them
// costs gold.
constexpr i32 PRICE = 20, FOR_A_CITY = 5, FOR_A_DEED = 10, TIMES = 2, GUARDS = 2;
// With 4 cities held and 2 taken: 5 * 4 for the cities, 10 for the title and 10 * 2 * 3 for the
// conquests, as each counts once for the city and twice for its guards. That is 90, doubled 180.
i32 couponsOf(Session& player) {
  const i32 held = countCities(player, player.role().info.country), taken = contestOf(player).taken;
  return (FOR_A_CITY * held + FOR_A_DEED * (1 + taken * (1 + GUARDS))) * TIMES;
}

void showReward(Session& player) {
  Contest& contest = contestOf(player);
  // Without a reward, during the fight or after it was claimed, the client gets a different, empty
  // message.
  if (!contest.hasReward()) return player.send(GC_NON_CROSS_BATTLE_BONUS, {});
  const i32 held = countCities(player, player.role().info.country);
  // The single amounts must add up to the final one before doubling, so a change in couponsOf has
  // to be made here too. For 4 held and 2 taken they are 20, 10, 40 and 20, together 90. The rate
  // is multiplied before it is divided, so that whole numbers don't cut it to 0.
  player.send(GC_CROSS_BATTLE_BONUS, {.cityRate = std::to_string(held * 100 / 14) + "%",
                                      .countryBonusCount = FOR_A_CITY * held,
                                      .title = say(player, "Slayer of Hundreds | 百人斩"),
                                      .titleBonusCount = FOR_A_DEED,
                                      .singleCount = GUARDS * contest.taken,
                                      .singleBonusCount = GUARDS * contest.taken * FOR_A_DEED,
                                      .occupyCount = contest.taken,
                                      .occupyBonusCount = contest.taken * FOR_A_DEED,
                                      .finalBonusCount = couponsOf(player),
                                      .bonusMulti = std::to_string(TIMES),
                                      .leftBonusCount = 1,
                                      .consumeGold = PRICE,
                                      .bonusLimitTime = contest.phases.left(player)});
}

void claimReward(Session& player) {
  Contest& contest = contestOf(player);
  // The order matters: gold is taken only if there is a reward to claim. If the payment fails, the
  // round stays unclaimed and the offer is shown again.
  if (contest.hasReward() && takeCurrency(player, CapitalType::GOLD, PRICE)) {
    // From here on hasReward is false for this round, so a second claim costs nothing and brings
    // nothing, and showReward below sends the empty message.
    contest.claimed = contest.phases.round;
    reward(player, {{CapitalType::COUPON, couponsOf(player)}});
  }
  showReward(player);
}

// The state is 2 once the gift of this round has been taken and 1 before. The amounts shown are
// written out again in the handler that pays them, so both must be changed together.
void celebrate(Session& player) {
  const Contest& contest = contestOf(player);
  player.send(GC_CROSS_COUNTRY_BONUS,
              {.title = say(player, "The Realm War Is Won | 跨服战告捷"),
               .countryName = countryName(player, player.role().info.country),
               .desc = say(player, "Every lord of the kingdom shares in the victory. | 举国同庆，人人有赏。"),
               .country = static_cast<i8>(player.role().info.country),
               .rank = 1,
               .rewardState = static_cast<i8>(contest.celebrated == contest.phases.round ? 2 : 1),
               .bonusTypes = {CapitalType::SILVER, CapitalType::FOOD},
               .bonusValues = {8000, 8000}});
}

void rewardFighters(Session& player) {
  List<CrossStarRewardBonusData> tiers;
  // Stops at six, the last place for which fightersReward still gives a chest.
  for (i32 place = 1; place <= 6; ++place) tiers.push_back({place, fightersReward(place)});
  player.send(GC_CROSS_STAR_REWARD, {.rankList = tiers});
}

// Sends a troop to help the player's country in a battle that is already being fought at the city.
// A refusal is answered with a hint and uses up no call.
void callFarArmy(Session& player, i32 cityId) {
  Contest& contest = contestOf(player);
  constexpr i32 HEROES = 10, LEVEL = 40;
  auto refuse = [&](const char* why) { player.send(GC_CROSS_EXPEDITION_HINT, {.hint = say(player, why)}); };
  if (contest.calls == 0) return refuse("No calls are left. | 召唤次数已用完");
  // Also fails when the player has chosen no suitable city, so the call is counted only below.
  if (!reinforceBattleAt(player, MapKind::CrossWorld, cityId,
                         anyTroop(player, HEROES, withinReach(player, LEVEL),
                                  say(player, "Far army | 远征军"), player.role().info.country)))
    return refuse("Choose a city on the map that is fought over. | 请先在地图上选择交战中的城池");
  // Lowers the count first and sends the new one: the first call of a round reports 1.
  player.send(GC_CROSS_EXPEDITION_TOKENS, {.farArmyCount = --contest.calls});
  player.send(GC_CROSS_EXPEDITION_SUCCESS, {.isSuccess = 1});
}

}  // namespace

ANSWERS {
  addCrossMap(MapKind::CrossWorld, {"crossWorld", begin, describe});
  mapEntered().add(&server, [](Session& player, const Map& map) {
    // The event comes for the other maps as well.
    if (map.kind != MapKind::CrossWorld) return;
    // Passed as asked for, so a player who enters in the middle of a phase still gets the status.
    tellPhase(player, true);
    tellRound(player);
  });
  server.on(CG_CROSS_ENTER, showSchedule);
  server.on(CG_CROSS_RANK_COUNTRY, rankCountries);
  server.on(CG_CROSS_RANK_STAR, rankFighters);
  server.on(CG_CROSS_BATTLE_BONUS, showReward);
  server.on(CG_CROSS_BATTLE_BONUS_RECEIVE, claimReward);
  server.on(CG_CROSS_COUNTRY_BONUS, celebrate);
  server.on(CG_CROSS_COUNTRY_BONUS_RECIEVE, [](Session& player) {
    Contest& contest = contestOf(player);
    // Stores the round and compares the former value in one step, so the gift is paid once a
    // round. A repeated request only gets the current state.
    if (std::exchange(contest.celebrated, contest.phases.round) != contest.phases.round)
      reward(player, {{CapitalType::SILVER, 8000}, {CapitalType::FOOD, 8000}});
    celebrate(player);
  });
  server.on(CG_CROSS_STAR_REWARD, rewardFighters);
  server.on(CG_CROSS_REQUEST_PERIOD, [](Session& player) {
    player.send(GC_CROSS_EXPEDITION_TOKENS, {.farArmyCount = contestOf(player).calls});
    player.send(GC_CROSS_REQUEST_PERIOD, {.Period = 3});
  });
  server.on(CG_CROSS_OPEN_EXPEDITION_TOKENS, callFarArmy);
  server.helps[6] = {
      "The far army fights for your kingdom in one battle of the map. | 远征军将为我国参与一场城池战斗。",
      "It comes with ten heroes and leaves when the city has fallen. | 远征军共十名武将，城破即返。"};

  server.entered.add(&server, [&server](Session& player) {
    if (server.speaksUnasked) tellPhase(player, true);
  });
  // Updates the round on every screen. Mines open only on the map that the player sees.
  watch(server, [](Session& player) {
    if (isWatchingBattle(player)) return;  // the reward window would end the battle view
    // This is what moves a player on to the next phase without any request, with the resets and
    // the letter that go with it.
    tellPhase(player, false);
    if (mapInView(player) != MapKind::CrossWorld) return;
    // Comes after tellPhase, which may have renewed the map.
    if (Map& map = mapOf(player, MapKind::CrossWorld); map.opensAt <= Clock::now()) openMines(player, map);
  });
  cityTaken().add(&server, [](Session& player, Map& map, i32 cityId) {
    if (map.kind != MapKind::CrossWorld) return;
    // Counts towards the coupons and decides whether the letter is sent at the end, so it must go
    // up only for the cross-server map, as checked above.
    ++contestOf(player).taken;
    // Opens the mines before their time. When the time comes later, openMines finds nothing locked
    // and stays silent.
    if (cityId == TERRACE) openMines(player, map);
    tellRound(player);
  });
}

}  // namespace realm
