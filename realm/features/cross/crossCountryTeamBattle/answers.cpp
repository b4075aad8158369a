// The battle of the country teams: sign-up, preparation, the battle on its map, and the rewards.
#include "game/model/capital_type.h"
#include "game/net/message/crossregimentwar.h"
#include "realm/features/country/country/duties.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/sides.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace BattleType;
using namespace CrossregimentwarCGMessage;
using namespace CrossregimentwarGCMessage;

// Runs a repeating contest between three country teams on its own cross map, with a separate
// Contest for each player. The clock in Contest::phases sets the pace: tellPhase copies its phase
// into told and does the work that belongs to entering that phase, such as renewing the map or
// handing out fresh rewards. The panel methods mostly read the Contest and the map and send one
// message, while the claiming methods change the Contest first and then send the panel again.
// Scores are not stored: scoreOf works them out from the cities held at that moment. The ANSWERS
// block at the end ties requests and server events to these methods.
constexpr i32 NORTH_CAMP = 9001, WEST_CAMP = 9002, EAST_CAMP = 9003, OLD_CAPITAL = 9004;
constexpr i32 LEAST_LEVEL = 40, PRICE = 20, CLAIM_TIME = 3600;

// The values serve as places in the list of durations in Contest::phases, so both must keep the
// same order. The client gets them raised by one, as 1 to 4.
enum Phase { SIGN_UP, READY, MAP, RESULT };
// These two have names because showToday adds them to the time left. With the 1800 and 600 seconds
// of the other phases a full round lasts 3600 seconds, as long as CLAIM_TIME.
constexpr i32 SIGN_UP_TIME = 600, READY_TIME = 600;
struct Contest {
  Phases phases{{SIGN_UP_TIME, READY_TIME, 1800, 600}};
  i32 told = SIGN_UP;  // the last phase sent to the player
  // Both prizes start out as claimable, so a player can take them before a first battle has ended.
  bool isSigned = false, hasTeamPrize = true, hasKillPrize = true;
  // receipts counts down: at 2 the next reward is free, at 1 it costs PRICE gold, at 0 nothing is
  // left.
  i32 receipts = 2, taken = 0;  // taken: cities conquered by the player
  i32 fought = 2;               // total number of battles
  Wait claims;                  // until the reward expires
};
// Looks up the Contest of a player. It hands out a reference, so what the methods change through
// it stays changed.
const Phased<Contest> contestOf{"crossTeam"};

// Forces the country into the range from COUNTRY_WEI to COUNTRY_WU, since the result is used for
// picking a team name and must match one of the three teams.
i32 ownCountry(const Session& player) {
  return std::clamp<i32>(player.role().info.country, COUNTRY_WEI, COUNTRY_WU);
}
// The country must be 1, 2 or 3, because it picks the name at country - 1 without a check.
Text teamName(const Session& player, i32 country) {
  static constexpr const char* NAMES[] = {"Black Tortoise | 玄武军", "Azure Dragon | 青龙军",
                                          "Vermilion Bird | 朱雀军"};
  return say(player, NAMES[country - 1]);
}

// Handed to addCrossMap as the starting set-up of the map. It gives each of the three countries
// its camp.
void begin(Session&, Map& map) {
  settleCamps(map, {{NORTH_CAMP, COUNTRY_WEI}, {WEST_CAMP, COUNTRY_SHU}, {EAST_CAMP, COUNTRY_WU}});
}

Text describe(Session& player, const Map& map, i32 cityId) {
  // Camps are looked for first, so a camp never gets one of the texts about points.
  if (std::ranges::count(map.capitals, cityId) > 0)
    return say(player, "The camp of a team. It cannot be attacked. | 战队大营，不可被进攻。");
  return cityId == OLD_CAPITAL ? say(player, "Worth 50 points a minute. | 占领后每分钟获得50积分。")
                               : say(player, "Worth 10 points a minute. | 占领后每分钟获得10积分。");
}

i32 countCities(Session& player, i32 country) {
  return static_cast<i32>(citiesOf(mapOf(player, MapKind::CrossTeam), country).size());
}
// Builds the score from a fixed base, a share for the country's number and 50 for each city.
// Country 2 with 4 cities has 900 + 240 + 200 = 1340. As it is worked out on each call, it changes
// as soon as a city changes hands.
i32 scoreOf(Session& player, i32 country) { return 900 + 120 * country + 50 * countCities(player, country); }
List<RWOccupyCityNumModelData> heldBy(Session& player, i32 country) {
  // Used below as a number too, 1 or 0. Subtracting it keeps the old capital out of the second
  // row: a country with 4 cities including the old capital gets the rows 1 and 3.
  const bool holdsCapital = mapOf(player, MapKind::CrossTeam).cities.at(OLD_CAPITAL).country == country;
  return {{say(player, "Old Capital | 旧都"), holdsCapital},
          {say(player, "Cities | 城池"), countCities(player, country) - holdsCapital}};
}

void tellPhase(Session& player) {
  Contest& contest = contestOf(player);
  if (std::exchange(contest.told, contest.phases.now(player)) == contest.told) return;
  player.send(GC_CROSS_RW_STATE_CHANGE, {.state = contest.told + 1});
  // A new round needs a new sign-up, so the one from the round before is dropped.
  if (contest.told == SIGN_UP) contest.isSigned = false;
  if (contest.told == MAP) {
    // Cities are counted for one battle only. The count stays through RESULT and the next sign-up,
    // so showDetail can still report it until the next battle opens.
    contest.taken = 0;
    renewCrossMap(player, MapKind::CrossTeam);
  }
  // Comes after the map has been renewed, so those who signed up are called to the new map and not
  // to the old one. Others get only the change of phase.
  if (contest.told == MAP && contest.isSigned) player.send(GC_CROSS_RW_OPEN_MAP, {});
  // What follows closes a battle and must happen only on reaching RESULT.
  if (contest.told != RESULT) return;
  ++contest.fought;
  // Set to 2, not raised by 2, so rewards left from an earlier battle do not pile up.
  contest.receipts = 2;
  contest.hasTeamPrize = contest.hasKillPrize = true;
  contest.claims.set(player, CLAIM_TIME);
  if (mapInView(player) == MapKind::CrossTeam)
    tell(player,
         "The battle is over. Your reward waits with its results. | "
         "对战已结束，请前往战果领取奖励");
}

void goOn(Session& player) {
  // Leaves alone a player whose phases have not begun. During a watched battle the change waits
  // for a later call, so the map is not renewed and no message arrives in the middle of it.
  if (contestOf(player).phases.hasBegun() && !isWatchingBattle(player)) tellPhase(player);
}

void showSignUp(Session& player) {
  Contest& contest = contestOf(player);
  List<Text> users{lordName(player, 1), lordName(player, 4), lordName(player, 6)};
  // The player's own name follows the three others only after signing up, so the list grows by one
  // when CG_CROSS_RW_SIGNUP sends this panel again.
  if (contest.isSigned) users.push_back(player.role().info.name);
  player.send(GC_CROSS_RW_SIGNUP_PANEL, {.minLv = LEAST_LEVEL,
                                         .leftTime = Long::of(static_cast<u64>(contest.phases.left(player))),
                                         .signUpState = contest.isSigned,
                                         .users = users});
}

void showTeams(Session& player) {
  List<RWCountryDetailModelData> teams;
  // The player's own country asks for server 0 and the others for the server with their country's
  // number, so the three teams are shown as coming from different servers.
  for (i32 country : {COUNTRY_WEI, COUNTRY_SHU, COUNTRY_WU})
    teams.push_back({.serverName = serverName(player, country == ownCountry(player) ? 0 : country),
                     .country = country,
                     .king = kingOf(player, country).name,
                     .memNum = 30,
                     .shortName = teamName(player, country)});
  player.send(GC_CROSS_RW_TEAM_DETAIL, {.countryList = teams});
}

void showToday(Session& player) {
  // Brings told up to date first, since the sum below depends on told and on the clock being in
  // the same phase.
  tellPhase(player);
  Contest& contest = contestOf(player);
  List<RWTeamVsInfoData> teams;
  for (i32 country : {COUNTRY_WU, COUNTRY_WEI, COUNTRY_SHU})
    teams.push_back({.teamName = teamName(player, country),
                     .country = country,
                     .score = scoreOf(player, country),
                     .isSelf = country == ownCountry(player)});
  // Seconds until the next battle, including the sign-up and the preparation before it.
  i32 left = contest.told == MAP ? 0 : contest.phases.left(player);
  // With 100 seconds of RESULT left the sum is 100 + 600 + 600 = 1300. In SIGN_UP only the
  // preparation is added, and in READY the time left is already the answer.
  if (contest.told == RESULT) left += SIGN_UP_TIME;
  if (contest.told == RESULT || contest.told == SIGN_UP) left += READY_TIME;
  // fought counts finished battles, so fought + 1 is the running or the coming one. It goes up on
  // reaching RESULT, and from then on this panel speaks of the next round.
  player.send(GC_CROSS_RW_VS_DETAIL,
              {.round = contest.fought + 1, .leftTime = Long::of(static_cast<u64>(left)), .vsList = teams});
}

void showResult(Session& player) {
  Contest& contest = contestOf(player);
  // A wait that has run out is started again, so the panel shows a full hour and not zero. The
  // number of receipts is not touched.
  if (contest.claims.isOver(player)) contest.claims.set(player, CLAIM_TIME);
  List<RWTeamOccupyCityInfoData> teams;
  for (i32 country : {COUNTRY_WEI, COUNTRY_SHU, COUNTRY_WU})
    teams.push_back({.teamName = teamName(player, country),
                     .country = country,
                     .score = scoreOf(player, country),
                     .isSelf = country == ownCountry(player),
                     .cityNumModels = heldBy(player, country)});
  // golds: the first reward is free, the second one costs gold.
  player.send(GC_CROSS_RW_ROUND_RESULT,
              {.round = contest.fought,
               .cityNum = countCities(player, ownCountry(player)),
               .vsList = teams,
               .killRank = 12,
               .rewardList = {{.bonuses = {{CapitalType::SILVER, 12'000}, itemBonus(ItemId::CHEST, 3)}}},
               .killTitle = 3,
               .golds = contest.receipts == 2 ? 0 : PRICE,
               .rewardTimes = contest.receipts,
               .leftTime = Long::of(static_cast<u64>(contest.claims.left(player)))});
}

void claimResult(Session& player) {
  i32& receipts = contestOf(player).receipts;
  // With 2 receipts the test ends before takeCurrency, so the first reward takes no gold. With 1
  // receipt PRICE gold must be taken first, and if that fails neither the count nor the reward
  // changes.
  if (receipts > 0 && (receipts == 2 || takeCurrency(player, CapitalType::GOLD, PRICE))) {
    --receipts;
    // Must stay equal to the rewardList in showResult, which is what the player was promised.
    reward(player, {{CapitalType::SILVER, 12'000}, itemBonus(ItemId::CHEST, 3)});
  }
  showResult(player);
}

void showDetail(Session& player) {
  // Only reports and pays nothing. The totals are the single rates multiplied: a score of 1340
  // gives 13,400 silver at 10 a point, and 3 conquered cities give 6000 at 2000 each. The figures
  // for single fights and kills are fixed.
  const i32 own = ownCountry(player), score = scoreOf(player, own), taken = contestOf(player).taken;
  const auto silver = [](i32 amount) { return List<BonusInfoData>{{CapitalType::SILVER, amount}}; };
  player.send(GC_CROSS_RW_ROUND_RESULT_DETAIL, {.citys = heldBy(player, own),
                                                .score = score,
                                                .totalScoreBonuses = silver(10 * score),
                                                .scoreBonuses = silver(10),
                                                .cityNum = taken,
                                                .totalCityBonuses = silver(2000 * taken),
                                                .cityBonuses = silver(2000),
                                                .singleNum = 2,
                                                .totalSingleBonuses = silver(3000),
                                                .singleBonuses = silver(1500),
                                                .kill = Long::of(18'400),
                                                .killRank = 12,
                                                .totalKillBonuses = silver(9200)});
}

void rankTeams(Session& player) {
  List<RWTeamRankModelData> ranks;
  const i32 own = ownCountry(player);
  // The name formula puts the player's own team first, in line with selfRank 1, and then goes
  // round the three teams: for country 2 the places 1, 2, 3 get the teams 2, 3, 1. Scores fall
  // from 4860 to 2140. Nine is the last place that still earns a chest, as 10 - place would be 0
  // at the tenth.
  for (i32 place = 1; place <= 9; ++place)
    ranks.push_back(
        {.index = place,
         .name = serverName(player, place - 1) + " " + teamName(player, (place + own - 2) % 3 + 1),
         .score = 5200 - 340 * place,
         .bonuses = {{CapitalType::GOLD, 200 / place}, itemBonus(ItemId::CHEST, 10 - place)}});
  player.send(GC_CROSS_RW_TEAM_RANK,
              {.ranks = ranks, .selfRank = 1, .rewardState = contestOf(player).hasTeamPrize ? 1 : 2});
}

void rankPlayers(Session& player) {
  // The player's own place lies behind the ten rows listed, so the row is sent apart in selfRank.
  // Keep it equal to the killRank in showResult and showDetail.
  constexpr i32 OWN = 12;
  List<RWKillRankModelData> ranks;
  // Everything is divided by the place, which therefore must not be 0, and fractions are dropped:
  // place 12 gets 8 gold and 3333 silver.
  auto row = [](i32 place, const Text& name) {
    return RWKillRankModelData{
        .index = place,
        .name = name,
        .kill = Long::of(static_cast<u64>(620'000 / place)),
        .bonuses = {{CapitalType::GOLD, 100 / place}, {CapitalType::SILVER, 40'000 / place}}};
  };
  for (i32 place = 1; place <= 10; ++place) ranks.push_back(row(place, lordName(player, place)));
  player.send(GC_CROSS_RW_KILL_RANK, {.ranks = ranks,
                                      .selfRankIndex = OWN,
                                      .selfRank = {row(OWN, player.role().info.name)},
                                      .rewardState = contestOf(player).hasKillPrize ? 1 : 2});
}

// Gives the prize once and sends the ranking again, which shows that it has been claimed.
template <bool Contest::*prize, void (*show)(Session&)>
void claimPrize(Session& player) {
  // The flag is cleared in the same step that reads it, so a second request finds false and pays
  // nothing. It becomes true again when tellPhase reaches RESULT.
  if (std::exchange(contestOf(player).*prize, false)) reward(player, {{CapitalType::GOLD, 100}});
  show(player);
}

void tellScores(Session& player) {
  List<RwBattleScoreModelData> scores;
  // score leaves out the base of 900 while hisScore keeps it: country 1 with 2 cities sends 220
  // and 1120.
  for (i32 country : {COUNTRY_WEI, COUNTRY_SHU, COUNTRY_WU})
    scores.push_back({.camp = country,
                      .teamName = teamName(player, country),
                      .score = scoreOf(player, country) - 900,
                      .citys = countCities(player, country),
                      .hisScore = scoreOf(player, country),
                      .self = country == ownCountry(player)});
  player.send(GC_CROSS_RW_BATTLE_SCORE_INFO, {.scores = scores});
}

void tellCityScores(Session& player) {
  // The rates are plain text here and again in describe, so a change has to be made in both.
  player.send(GC_CROSS_RW_CITY_SCORE_INFO,
              {.citys = {{.cityType = 1,
                          .typeName = say(player, "Old Capital | 旧都"),
                          .desc = say(player, "50 points a minute | 每分钟50积分")},
                         {.cityType = 2,
                          .typeName = say(player, "Other cities | 其他城池"),
                          .desc = say(player, "10 points a minute | 每分钟10积分")}}});
}

}  // namespace

// Registers the map and the handlers. The two prize requests share claimPrize and differ only in
// the flag they clear and the ranking they send afterwards.
ANSWERS {
  addCrossMap(MapKind::CrossTeam, {"crossCountryTeam", begin, describe});
  server.on(CG_CROSS_RW_ENTER, [](Session& player) {
    // The phase is brought up to date before it decides between sign-up panel and map. In each
    // phase but SIGN_UP the player goes to the map.
    tellPhase(player);
    if (contestOf(player).told == SIGN_UP) return showSignUp(player);
    enterCrossMap(player, MapKind::CrossTeam);
    player.send(GC_CROSS_RW_MAP_TITLE, {.leftTime = contestOf(player).phases.left(player)});
  });
  cityTaken().add(&server, [](Session& player, const Map& map, i32) {
    // The event reports cities of other maps too, so the kind has to be checked before counting.
    if (map.kind == MapKind::CrossTeam) ++contestOf(player).taken;
  });
  server.on(CG_CROSS_RW_SIGNUP, [](Session& player) {
    contestOf(player).isSigned = true;
    showSignUp(player);
  });
  server.on(CG_CROSS_RW_BATTLE_SCORE_INFO, tellScores);
  server.on(CG_CROSS_RW_CITY_SCORE_INFO, tellCityScores);
  server.on(CG_CROSS_RW_TEAM_DETAIL, showTeams);
  server.on(CG_CROSS_RW_VS_DETAIL, showToday);
  server.on(CG_CROSS_RW_ROUND_RESULT, showResult);
  server.on(CG_CROSS_RW_ROUND_REWARD, claimResult);
  server.on(CG_CROSS_RW_ROUND_RESULT_DETAIL, showDetail);
  server.on(CG_CROSS_RW_TEAM_RANK, rankTeams);
  server.on(CG_CROSS_RW_KILL_RANK, rankPlayers);
  server.on(CG_CROSS_RW_TEAM_RANK_REWARD, claimPrize<&Contest::hasTeamPrize, rankTeams>);
  server.on(CG_CROSS_RW_KILL_RANK_REWARD, claimPrize<&Contest::hasKillPrize, rankPlayers>);
  server.helps[70] = {
      "Each kingdom sends a team of its best lords. | 每个国家派出最强的玩家组成战队。",
      "Whoever signs up is called to the map when the battle begins. | 报名者将在开战时进入战场。"};
  server.helps[71] = {"The team with the most points at the end wins the day. | 结束时积分最高的战队获胜。"};
  watch(server, goOn);
  server.entered.add(&server, [](Session& player) {
    const Contest& contest = contestOf(player);
    // Tells an entering player the stored phase even though it has not changed, so the client does
    // not have to wait for the next change.
    if (contest.phases.hasBegun()) player.send(GC_CROSS_RW_STATE_CHANGE, {.state = contest.told + 1});
  });
}

}  // namespace realm
