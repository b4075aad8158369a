// The quest of three countries: announcement, matching, the battle on the home map, and the result.
#include "game/net/message/crossquest.h"
#include "realm/features/country/country/duties.h"
#include "realm/server/battles.h"
#include "realm/server/sides.h"

namespace realm {
namespace {

using namespace BattleType;
using namespace Cities;
using namespace CrossquestCGMessage;
using namespace CrossquestGCMessage;

// Keeps one quest per player, whose phases advance with time, and a cross map on which the cities
// change hands. Quest holds the phase last told; tellPhase compares it with the current one, and
// on a change it pays rewards, renews the map or informs the client. The quest panels and the
// entry to the map call it before they read the phase. Conquests raise the kill count, which
// decides whether rank rewards are due.
constexpr i32 OWN_SCORE = 1450;
constexpr i32 QUEST_CITIES[] = {WAN, XIANGYANG, LUOYANG};

// The order must match the durations in Quest::phases: BATTLE is the third phase and lasts 1800.
// showQuest also relies on it when it tests for >= BATTLE.
enum Phase { PREVIEW, MATCH, BATTLE, DECIDED };
// told starts at -1, which is no value of Phase, so the first tellPhase sees a change. kills and
// isPaid last beyond the battle for the result panel and are reset in tellPhase at PREVIEW.
struct Quest {
  Phases phases{{600, 600, 1800, 600}};
  i32 told = -1;
  i32 kills = 0;
  bool isPaid = false;
};
const Phased<Quest> questOf{"crossQuest"};

// Shifts a country to the camp at the same distance from COUNTRY_HEBEI. serverOf and showMatch
// reverse this with camp - COUNTRY_HEBEI + 1, so the camps must stay in step with the countries.
i32 campOf(i32 country) { return COUNTRY_HEBEI + country - COUNTRY_WEI; }
// The clamp puts a player with country 0 into country 1, so that a camp can be derived for
// everyone.
i32 ownCountry(const Session& player) { return std::clamp<i32>(player.role().info.country, 1, 3); }
i32 ownCamp(const Session& player) { return campOf(ownCountry(player)); }
Text serverOf(const Session& player, i32 camp) {
  return serverName(player, camp == ownCamp(player) ? 0 : camp - COUNTRY_HEBEI + 1);
}

void begin(Session& player, Map& map) {
  settleCamps(map, {{YE, COUNTRY_HEBEI}, {CHENGDU, COUNTRY_SHUDI}, {JIANYE, COUNTRY_JIANGDONG}});
  map.side = ownCamp(player);
  for (const CityData& city : map.files->cityList)
    map.cities[city.id].country = map.cities[city.id].initCountry = static_cast<i8>(campOf(city.areaId));
  // Must follow the loop, which would otherwise give these cities to a camp. Only country changes
  // here; initCountry keeps the value from the loop.
  for (i32 city : QUEST_CITIES) map.cities[city].country = COUNTRY_YI;
}

Text describe(Session& player, const Map& map, i32 cityId) {
  if (std::ranges::count(map.capitals, cityId) > 0)
    return say(player, "A camp of the quest. It cannot be attacked. | 阵营大本营，不可被进攻。");
  if (std::ranges::count(QUEST_CITIES, cityId) > 0)
    return say(player,
               "A city of the quest: whoever holds it at the end wins it. | 任务城池，结束时占领者获胜。");
  return say(player, "It lies on the way to the cities of the quest. | 通往任务城池的要道。");
}

List<i32> cityIds() { return {std::begin(QUEST_CITIES), std::end(QUEST_CITIES)}; }
i32 holderOf(Session& player, i32 cityId) {
  return mapOf(player, MapKind::CrossCountry).cities.at(cityId).country;
}

List<BonusInfoData> prizeOfWinners() {
  return {{CapitalType::GOLD, 50}, {CapitalType::SILVER, 20'000}, itemBonus(ItemId::CHEST, 5)};
}

// Pays the rewards for the cities that the player's country holds and for the player's rank.
void payLord(Session& player) {
  Quest& quest = questOf(player);
  const i32 own = ownCamp(player);
  // One of the three cities is enough, and holding more does not raise the prize.
  if (std::ranges::any_of(QUEST_CITIES, [&](i32 city) { return holderOf(player, city) == own; }))
    reward(player, prizeOfWinners());
  // Without kills there is no rank reward, and isPaid stays false even if the prize for a city was
  // paid.
  if (quest.kills == 0) return;
  quest.isPaid = true;
  const CharacterRankInfoData standing = standingOf(true, true);
  reward(player, standing.rankBonuses);
  reward(player, standing.extraRankBonuses);
}

void tellQuest(Session& player) {
  Quest& quest = questOf(player);
  player.send(GC_CROSS_QUEST_INFO,
              {.questName = say(player, "Hold the three cities | 夺取三城"),
               .questCityIds = cityIds(),
               .questCityStatus = List<i8>(std::size(QUEST_CITIES), quest.told != BATTLE),
               .leftTime = quest.phases.left(player)});
}

// Sends the start or the end of the battle when the phase has changed. At the end, only players who have
// fought return to the home map.
void tellPhase(Session& player) {
  Quest& quest = questOf(player);
  // Stores the current phase and yields the former one, so a repeated call in the same phase ends
  // at the next line and pays nothing twice.
  const i32 before = std::exchange(quest.told, quest.phases.now(player));
  if (before == quest.told) return;
  // Must come before the PREVIEW branch: the rewards depend on the holders on the map and on
  // kills, and that branch renews the map and clears the kills. One call can do both if none was
  // made during DECIDED.
  if (before == BATTLE) payLord(player);
  if (before == BATTLE && mapInView(player) == MapKind::CrossCountry)
    return player.send(GC_CROSS_QUEST_OVER, {});
  if (quest.told == PREVIEW) {
    quest.kills = 0;
    quest.isPaid = false;
    renewCrossMap(player, MapKind::CrossCountry);
  }
  player.send(GC_CROSS_QUEST_START, {.start = quest.told == BATTLE});
  if (quest.told == BATTLE) tellQuest(player);
}

void showCity(Session& player, i32 cityId) {
  tellPhase(player);
  Quest& quest = questOf(player);
  const i32 holder = holderOf(player, cityId), own = ownCamp(player);
  // COUNTRY_YI means that no camp has taken the city. The panel names a winner among the camps, so
  // % 3 picks one of the three; win still tests the real holder and is false here.
  const i32 winner = holder == COUNTRY_YI ? own % 3 + COUNTRY_HEBEI : holder;
  // Also true in PREVIEW and MATCH, so the panel that names a winner is sent in every phase except
  // BATTLE.
  const bool isDecided = quest.told != BATTLE;
  Of<GC_CROSS_QUEST_TWO_DETAILINFOS> city{
      .questDesc = say(player, "Hold {0} | 占领{0}", mapOf(player).nameOf(cityId)),
      .questExtDesc =
          say(player,
              "Three kingdoms fight for this city. It goes to the camp that holds it when the time is "
              "over. | 三国争夺此城，时间结束时占领此城的阵营获胜。"),
      .cityId = cityId,
      .characterRankInfo = standingOf(quest.kills > 0, quest.isPaid),
      .killCount = quest.kills,
      .win = holder == own,
      .leftTime = isDecided ? 0 : quest.phases.left(player),
      .selfCountryTypeId = own,
      .winCountryTypeId = winner,
      .winCountryFullName = serverOf(player, winner),
      .cityIds = cityIds()};
  if (isDecided) return player.send(GC_CROSS_QUEST_TWO_DETAILINFOS, city);
  player.send(GC_CROSS_QUEST_ONE_DETAILINFOS, {.questDesc = city.questDesc,
                                               .questExtDesc = city.questExtDesc,
                                               .cityId = cityId,
                                               .characterRankInfo = city.characterRankInfo,
                                               .killCount = city.killCount,
                                               .win = city.win,
                                               .cityIds = city.cityIds});
}

void showMatch(Session& player) {
  List<CrossQuestMatchCountryModelData> sides;
  for (i32 camp : {COUNTRY_JIANGDONG, COUNTRY_SHUDI, COUNTRY_HEBEI}) {
    // Besides the name, the country sets the score of the other camps: 1330, 1460 or 1590 for
    // countries 1, 2 and 3, against the fixed 1450 of the player's camp.
    const i32 country = camp - COUNTRY_HEBEI + 1;
    sides.push_back({.oldName = serverOf(player, camp) + " " + countryName(player, country),
                     .newCountryIndex = static_cast<i8>(camp),
                     .score = camp == ownCamp(player) ? OWN_SCORE : 1200 + 130 * country});
  }
  const Text goals = framework::StringUtil::join(QUEST_CITIES, say(player, ",  | 、"),
                                                 [&](i32 city) { return mapOf(player).nameOf(city); });
  player.send(GC_MATCH_PANEL_INFO, {.matchCountryInfos = sides,
                                    .situations = situationOf(player, MapKind::CrossCountry),
                                    .goalCitys = goals,
                                    .selfNewCountryIndex = static_cast<i8>(ownCamp(player)),
                                    .cityIds = cityIds(),
                                    .leftTime = questOf(player).phases.left(player)});
}

void showQuest(Session& player) {
  tellPhase(player);
  expectCrossMap(player, MapKind::CrossCountry);
  const i32 phase = questOf(player).told;
  // Includes DECIDED, so after the battle the same request shows the result of the first city.
  if (phase >= BATTLE) return showCity(player, QUEST_CITIES[0]);
  if (phase == MATCH) return showMatch(player);
  player.send(GC_TRAILER_PANEL_INFO, {.showBonus = prizeOfWinners(),
                                      .totalScore = OWN_SCORE,
                                      .leftStartTime = questOf(player).phases.left(player),
                                      .serverName = serverName(player, 0)});
}

void rankCountries(Session& player) {
  List<CrossQuestScoreRankMessageModelData> ranks;
  constexpr i32 OWN_PLACE = 6;  // the place at which the player's country appears in both name lists
  // Scores fall by 90 per place around the player's own: 1900 at place 1, 1450 at place 6 and 1180
  // at place 9.
  for (i32 place = 1; place <= 9; ++place)
    ranks.push_back({.rank = place,
                     .countryName = countryName(player, ownCountry(player) + place),
                     .level = static_cast<i8>(12 - place),
                     .serverName = serverName(player, place),
                     .score = OWN_SCORE + 90 * (OWN_PLACE - place)});
  player.send(GC_CROSS_SCROCE_RANK_PANEL, {.models = ranks});
}

}  // namespace

// The watcher at the end skips tellPhase while the player watches a battle. told then keeps its
// old value, so the next call still notices the change and pays the rewards.
ANSWERS {
  addCrossMap(MapKind::CrossCountry, {"world", begin, describe});
  mapEntered().add(&server, [](Session& player, const Map& map) {
    if (map.kind != MapKind::CrossCountry) return;
    tellPhase(player);
    tellQuest(player);
  });
  cityTaken().add(&server, [](Session& player, const Map& map, i32) {
    // Each conquest adds a flat 120. This makes kills positive and so opens the rank rewards in
    // payLord.
    if (map.kind == MapKind::CrossCountry) questOf(player).kills += 120;
  });
  server.on(CG_OPEN_CROSS_QUEST_PANEL, showQuest);
  server.on(CG_CROSS_QUEST_PANEL, [](Session& player, i32 cityId) {
    expectCrossMap(player, MapKind::CrossCountry);
    // Ids that are not cities of the quest get no answer. The test also matters for holderOf,
    // whose at() throws for a city that the map lacks.
    if (std::ranges::count(QUEST_CITIES, cityId) > 0) showCity(player, cityId);
  });
  server.on(CG_GET_HELP_DESC, [](Session& player, i16 id) {
    player.send(GC_GET_HELP_DESC,
                {.id = id,
                 .descs = {say(player,
                               "Three kingdoms from different servers meet on one map. | "
                               "不同服务器的三个国家在同一地图交战。"),
                           say(player,
                               "Each camp counts the cities of the quest that it holds at the end. | "
                               "结束时按占领的任务城池计算胜负。")}});
  });
  server.on(CG_CROSS_SCROCE_RANK_PANEL, rankCountries);
  server.helps[7] = {"The scores decide who meets whom in the next quest. | 积分决定下一次任务的对手。"};
  watch(server, [](Session& player) {
    // The end of the quest returns the player to the home map, but does not interrupt a battle.
    if (questOf(player).phases.hasBegun() && !isWatchingBattle(player)) tellPhase(player);
  });
}

}  // namespace realm
