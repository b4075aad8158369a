/*
 * Presents ten kinds of national missions that share one clock per player. KINDS describes them,
 * activitiesOf() holds the phase and the last status told to the client, and showPanel() turns an
 * activity's id into the message of its own panel. When the watch or showPanel() finds that the
 * phase differs from told, tellPhase() sends the new list or, once the mission is decided, pays
 * the reward. Scores are calculated from the id, while the territory figures are counted on the
 * map.
 */
#include <numeric>

#include "game/constant/activity_type.h"
#include "game/constant/battle_type.h"
#include "game/net/message/activitykilldz.h"
#include "game/net/message/world.h"
#include "realm/features/country/country/duties.h"

namespace realm {
namespace {

using namespace ApplicationCMD;
using namespace ActivityCGMessage;
using namespace ActivityStatus;
using namespace ActivityType;
using namespace Cities;

// A cityId of 0 means that the mission has no particular city. Code that needs a city's name must
// test for that first.
struct Kind {
  i32 type;  // also the id of the activity
  const char *name = nullptr, *description = nullptr;
  i32 cityId = 0;
};
// A kind added here also needs a case in showPanel(), or opening it sends no panel. The "{0}" in a
// name is filled with the city by nameFor().
constexpr Kind KINDS[] = {
    {CITY_ATK_DEF, "Take {0} | 攻取{0}",
     "The city must be ours before the drums fall silent. | 鼓声停歇之前，务必拿下此城。", WAN},
    {KILL_COMPETITION, "Count of Heads | 斩将夺旗",
     "The kingdom with the most kills wins. | 杀敌最多的国家获胜。"},
    {BARBARIAN_INVADE, "Riders at the Border | 蛮骑犯境",
     "Drive the raiders out of the border towns. | 将来犯之敌逐出边城。"},
    {EXPAND_TERRITORY, "Twenty Cities | 坐拥廿城",
     "Hold twenty cities when the time is up. | 任务结束时占有二十座城池。"},
    {INVESTMENT, "Dykes on the River | 筑堤防汛",
     "Give silver for the dykes, on the tab Invest. | 在“投资”页为修筑堤坝捐出银币。"},
    {CLEANBAR, "Sweep the Hills | 扫荡群山", "Clear the tribes' camps, round by round. | 逐轮清剿蛮族营寨。"},
    {GUARDING_FRONTIER, "Hold the Passes | 固守雄关",
     "Not one of the named cities may fall. | 指定的城池一座也不能失守。"},
    {HUANGJIN_FIGHT, "The Yellow Sky | 苍天已死",
     "Put down the rising wherever it flares. | 平定各地的黄巾之乱。"},
    {KILL_DZ, "The Tyrant of Luoyang | 洛阳国贼",
     "March on Luoyang and bring Dong Zhuo down. | 进军洛阳，讨伐董卓。", LUOYANG},
    {XIANGYANG_ZHAN, "Xiangyang | 襄阳",
     "The kingdom that holds Xiangyang longest wins. | 占领襄阳最久的国家获胜。", XIANGYANG}};

// In seconds, by ActivityStatus. While a mission runs, the home screen does not show the main quest.
constexpr std::array<i32, 4> TIMES{120, 600, 1800, 120};
constexpr i32 WAVE = 100;  // seconds between two attacks on the frontier
struct Activities {
  // TIMES is indexed by status here and in detailOf(), so its order must follow ActivityStatus.
  Phases phases{{TIMES.begin(), TIMES.end()}, IN_PROGRESS};
  // Starts as ANNOUNCED, the same status tellList() reports while the phases have not begun.
  i32 told = ANNOUNCED;
};
const Phased<Activities> activitiesOf{"activities"};

// Nobody is sent to take what his country holds already.
i32 cityFor(Session& player, const Kind& kind) {
  // Only the siege mission is redirected. The missions at Luoyang and Xiangyang keep their city
  // whoever holds it.
  if (kind.type != CITY_ATK_DEF || !isOwn(player, mapOf(player), kind.cityId)) return kind.cityId;
  const i32 next = nextConquest(player);
  // A result of 0 from nextConquest() means there is no further target, so the original city
  // stays.
  return next != 0 ? next : kind.cityId;
}
Text nameFor(Session& player, const Kind& kind) {
  const i32 cityId = cityFor(player, kind);
  return say(player, kind.name, cityId != 0 ? mapOf(player).nameOf(cityId) : Text());
}

// Sends the list of activities. The phases start only when the player first opens the list, so that nothing
// is announced before.
void tellList(Session& player) {
  Activities& all = activitiesOf(player);
  // now() and left() are asked only after this check, so requesting the list does not set the
  // clock going.
  const bool hasBegun = all.phases.hasBegun();
  all.told = hasBegun ? all.phases.now(player) : ANNOUNCED;
  List<ActivityInfoData> list;
  for (const Kind& kind : KINDS)
    list.push_back({.activityID = kind.type,
                    .activityType = static_cast<i16>(kind.type),
                    .activityName = nameFor(player, kind),
                    .leftTime = hasBegun ? all.phases.left(player) : 0,
                    .bonusReceived = all.told == DECIDED,
                    .hasBonus = all.told == DECIDED,
                    .status = static_cast<i16>(all.told),
                    .parameters = {std::to_string(cityFor(player, kind))}});
  player.send(GC_ACTIVITY_LIST, {.activities = list});
}

// The client requests the list again when an activity has ended.
void tellPhase(Session& player) {
  Activities& all = activitiesOf(player);
  // Stored before anything is sent. The reward below depends on it: the watch compares the phase
  // with told, so it does not pay a second time for the same decision.
  all.told = all.phases.now(player);
  // In DECIDED the list is not sent from here; the stop message makes the client ask for it.
  if (all.told != DECIDED) return tellList(player);
  reward(player, rankRewards());
  player.send(GC_ACTIVITY_STOP, {KINDS[0].type});
}

GuardingRoundInfoData roundOf(const Map& map, i8 country, const List<i32>& cities) {
  // One lost city is enough to fail the round. The ids must be on the map, since at() throws for
  // an unknown one.
  const bool isHeld =
      std::ranges::all_of(cities, [&](i32 cityId) { return map.cities.at(cityId).country == country; });
  return {.guardCityIds = cities, .failed = !isHeld, .country = country, .round = 2};
}

void showIntro(Session& player) {
  player.send(GC_COUNTRY_ACTIVITY_INTRO,
              {.groups = {"10:00", "15:00", "20:00"},
               .description = say(
                   player,
                   "Three times a day the court gives the kingdom a mission. Those who do most for it are "
                   "rewarded by rank. | 朝廷每日三次发布国家任务，按贡献排名发放奖励。")});
}

// Fills the part that the different panels have in common. The result sent in activityState is 0
// until the decision, then 1 for an even type and 2 for an odd one, so it is the same each time
// for a given kind.
ActivityDetailInfoData detailOf(Session& player, const Kind& kind, i32 phase) {
  const i32 left = activitiesOf(player).phases.left(player);
  // nextActivityTime adds the phases still to come to what is left of this one, times 1,000. In
  // phase 2 with 300 seconds left, 300 + 120 gives 420,000. In the last phase the range is empty
  // and only the remaining time counts.
  return {.activityID = static_cast<i16>(kind.type),
          .activityType = static_cast<i16>(kind.type),
          .activityName = nameFor(player, kind),
          .leftTime = left,
          .activityDesc = say(player, kind.description),
          .activityState = static_cast<i8>(phase == DECIDED ? 1 + kind.type % 2 : 0),
          .round = static_cast<i8>(kind.type == CLEANBAR || kind.type == GUARDING_FRONTIER ? 2 : 0),
          .exp = 200,
          .nextActivityTime = std::accumulate(TIMES.begin() + phase + 1, TIMES.end(), left) * 1000};
}

void showPanel(Session& player, i32 id) {
  Activities& all = activitiesOf(player);
  const i32 phase = all.phases.now(player);
  // The phase may have moved on since the watch last ran. Telling the client first keeps its list
  // in step with the panel that follows.
  if (phase != all.told) tellPhase(player);  // a client for which they are closed does not heed that
  const Kind* kind = std::ranges::find(KINDS, id, &Kind::type);
  // An unknown id gets the general introduction, and so does any mission once the phase is OVER.
  // Past this point kind can be dereferenced.
  if (kind == std::end(KINDS) || phase == OVER) return showIntro(player);
  const ActivityDetailInfoData detail = detailOf(player, *kind, phase);
  const CharacterRankInfoData rank = standingOf(phase != ANNOUNCED, phase == DECIDED);
  const Map& map = mapOf(player);
  const auto heldBy = [&](i32 country) { return static_cast<i32>(citiesOf(map, country).size()); };
  // Before the start the scores are 0. Afterwards they depend on the id alone: id 3 gives 900 +
  // 111 = 1,011, so Wei has 17,187, Shu 19,209 and Wu 12,132. They do not grow while the mission
  // runs.
  const i32 scale = phase == ANNOUNCED ? 0 : 900 + id * 37;
  const List<CountryRankInfoData> scores{{.country = BattleType::COUNTRY_WEI, .amount = 17 * scale},
                                         {.country = BattleType::COUNTRY_SHU, .amount = 19 * scale},
                                         {.country = BattleType::COUNTRY_WU, .amount = 12 * scale}},
      territories{{.country = BattleType::COUNTRY_WEI, .amount = heldBy(1)},
                  {.country = BattleType::COUNTRY_SHU, .amount = heldBy(2)},
                  {.country = BattleType::COUNTRY_WU, .amount = heldBy(3)}};
  // Taken through cityFor(), as nameFor() does, so the panel's city matches the one in the
  // mission's title.
  const i32 cityId = cityFor(player, *kind);
  const Text city = cityId != 0 ? map.nameOf(cityId) : Text();
  // There is no default, because the search in KINDS has already turned unknown ids away.
  switch (id) {
    case KILL_COMPETITION:
      return player.send(GC_SHOW_KILLCOMPETITION_PANEL,
                         {.detail = detail, .rank = rank, .countryRanks = scores});
    case BARBARIAN_INVADE:
      return player.send(GC_SHOW_INVADE_PANEL, {.detail = detail, .rank = rank, .countryRanks = scores});
    // The one panel ranked by territories instead of scores, so it follows conquests on the map.
    case EXPAND_TERRITORY:
      return player.send(GC_SHOW_EXPAND_TERRITORY_PANEL,
                         {.detail = detail, .cityNumber = 20, .rank = rank, .countryRanks = territories});
    case INVESTMENT:
      return player.send(GC_SHOW_INVESTMENT_PANEL, {.detail = detail, .rank = rank, .countryRanks = scores});
    case HUANGJIN_FIGHT:
      return player.send(GC_SHOW_HUANGJIN_INSURRECTION_PANEL,
                         {.detail = detail, .rank = rank, .countryRanks = scores});
    case KILL_DZ:
      return player.send(GC_SHOW_KILLDZ_COUNTRY_PANEL, {.cityId = cityId,
                                                        .cityName = city,
                                                        .activityDetailInfo = detail,
                                                        .characterRankInfo = rank,
                                                        .countryRankInfos = scores});
    case CITY_ATK_DEF:
      return player.send(GC_CITY_ATK_DEF_INFOS, {.situation = situationOf(player),
                                                 .cityID = cityId,
                                                 .cityName = city,
                                                 .detail = detail,
                                                 .rank = rank});
    // Until the mission starts, -1 is sent in place of a holding time.
    case XIANGYANG_ZHAN:
      return player.send(GC_SHOW_XIANGYANG_PANEL, {.situation = situationOf(player),
                                                   .detail = detail,
                                                   .rank = rank,
                                                   .cityID = cityId,
                                                   .cityName = city,
                                                   .goalCityTime = phase == ANNOUNCED ? -1 : 415});
    case CLEANBAR:
      return player.send(
          GC_SHOW_CLEANBAR_PANEL,
          {.detail = detail,
           .rank = rank,
           .title = say(player, "Camps left | 剩余营寨"),
           .cleanRounds = {
               {.country = BattleType::COUNTRY_WEI, .round = 2, .leftRound = 1, .leftCitys = {56, 57}},
               {.country = BattleType::COUNTRY_SHU, .round = 2, .leftRound = 1, .leftCitys = {QIANG}},
               {.country = BattleType::COUNTRY_WU, .round = 1, .leftRound = 2, .leftCitys = {60, 61}}}});
    case GUARDING_FRONTIER:
      // Whether a country has failed is read from the map on each request, so retaking a city
      // clears the failure. The countdown is the remainder of the time left by WAVE: with 250
      // seconds left the next attack is due in 50.
      return player.send(GC_SHOW_GUARDING_FRONTIER_PANEL,
                         {.detail = detail,
                          .activitySubType = 1,
                          .rank = rank,
                          .guardingRounds = {roundOf(map, 1, {TONGGUAN}), roundOf(map, 2, {WUDU, JIANGE}),
                                             roundOf(map, 3, {CHANGSHA})},
                          .refreshBarCountdown = detail.leftTime % WAVE,
                          .activityTips = say(player, "Each wave is stronger. | 敌军一波强过一波"),
                          .activityRoundTitle = say(player, "Cities to hold | 需守城池")});
  }
}

}  // namespace

ANSWERS {
  server.on(CG_REQUEST_ACTIVITY_LIST, tellList);
  server.on(CG_SHOW_PANEL, showPanel);
  watch(server, [](Session& player) {
    Activities& all = activitiesOf(player);
    // hasBegun() must be tested first, so that the watch does not start the clock for a player who
    // has not opened a mission.
    if (all.phases.hasBegun() && all.phases.now(player) != all.told) tellPhase(player);
  });
  server.on(CG_SHOW_COUNTRY_INFO, [](Session& player, i32 country) {
    // The requested country is echoed back with fixed figures, so the three kingdoms show the same
    // level and experience.
    player.send(
        GC_SHOW_COUNTRY_INFO,
        {.country = static_cast<i16>(country), .level = 3, .maxLevel = 10, .exp = 2600, .maxExp = 4000});
    // The help text goes out as a second message after the figures, in reply to the same request.
    player.send(
        GC_COUNTRY_HELP_DESC,
        {.desc = {
             say(player,
                 "Missions earn the kingdom experience, and reward all who take part by their rank. | "
                 "国家任务可为国家积累经验，参与者按排名获得奖励。"),
             say(player,
                 "At its highest level the kingdom may found a dynasty. | 国家达到最高等级后可建立王朝。")}});
  });
}

}  // namespace realm
