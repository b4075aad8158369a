// A contest with three rounds a day. The realm starts at the end of the last round, after the tyrant has been
// caught.
#include "game/model/capital_type.h"
#include "game/net/message/activitykilldz.h"
#include "realm/features/campaigns/arena/rivals.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/belongings.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace ActivitykilldzCGMessage;
using namespace ActivitykilldzGCMessage;

// Leads each player through the four phases of a contest and lets him whip the captive or comfort
// the emperor for rewards. The phases give the current phase and the time left, while told
// remembers the phase last reported; when they differ, the watcher sends the whole panel to
// players who have opened it and just the map state to the others. Whips are won by taking the
// city, and a lash costs either whips or gold. When sendPanel finds that CAUGHT has newly begun,
// it starts the counts afresh.
enum ContestPhase { CAUGHT, ESCAPES, IS_SOUGHT, FIGHTS };
// Indexed by ContestPhase, so ESCAPES is sent as 5. A new phase needs an entry here and a duration
// in Contest.
constexpr i32 VIEW_STATES[] = {3, 5, 1, 2};
constexpr i32 ROUND = 3, LASHES = 12, MOST_ANGER = 5, FURIES = 3, WHIPS_A_LASH = 2, LASH_GOLD = 10,
              COMFORT_GOLD = 20;
constexpr i32 SILVER = 3000, WHIPS_WON = 10;

struct Contest {
  // The durations stand in the order of ContestPhase: CAUGHT lasts 1800, FIGHTS 300.
  Phases phases{{1800, 60, 60, 300}};
  // Starts as CAUGHT, so a first panel opened in that phase brings no news.
  i32 told = CAUGHT;
  bool isFollowed = false;  // the lord has opened the contest: he is told of its next phases
  // These are also the values a new round returns to. With anger at 2, the third lash brings it to
  // 5 and starts the fury.
  i32 whips = 7, lashes = LASHES, anger = 2, furies = 0, freeComforts = 1, comforts = 3;
};
const Phased<Contest> contestOf{"killDZ"};

// Sends the state of the contest, which the map shows at the contest's city.
void tellMap(Session& player) {
  // Leaves told as it is; a caller that reports a new phase has to set it.
  Contest& contest = contestOf(player);
  player.send(GC_KILLDZ_UPDATE_CITYS, {.cities = {{.cityId = Cities::LUOYANG,
                                                   .isKillDzCity = 1,
                                                   .viewState = VIEW_STATES[contest.phases.now(player)],
                                                   .leftTime = contest.phases.left(player)}}});
}

void sendPanel(Session& player) {
  Contest& contest = contestOf(player);
  const i32 phase = contest.phases.now(player);
  // exchange stores the present phase and returns the former one, so a change is noticed once.
  // isNews needs isOther, which is why it is set after it.
  const bool isOther = std::exchange(contest.told, phase) != phase, isNews = isOther && phase == CAUGHT;
  if (isOther) tellMap(player);
  // Keeps the phases, isFollowed and the whips, which are filled up to at least 7: 3 become 7, but
  // 17 stay 17. The rest takes its defaults, and the default of told is CAUGHT, the very phase
  // that has begun.
  if (isNews)
    contest = {.phases = contest.phases,
               .isFollowed = contest.isFollowed,
               .whips = std::max(contest.whips, Contest().whips)};
  // hpRate has to match the two numbers above it: 2.52 of 6 billion is 0.42. The message pops up
  // only with the panel that brings the news.
  player.send(
      GC_KILLDZ_PANEL,
      {.rounds = {{.round = 1, .startTime = "10:00"},
                  {.round = 2, .startTime = "15:00"},
                  {.round = ROUND, .startTime = "20:00", .show = 1, .isLastRound = 1}},
       .dongZhuo = {.round = ROUND,
                    .viewState = VIEW_STATES[phase],
                    .leftTime = contest.phases.left(player),
                    .maxHp = Long::of(6'000'000'000),
                    .hp = Long::of(2'520'000'000),
                    .hpRate = 0.42f,
                    .maxAnger = MOST_ANGER,
                    .anger = contest.anger,
                    .priceOfScourge = WHIPS_A_LASH,
                    .scourgeCount = contest.lashes,
                    .priceOfGoldScourge = LASH_GOLD,
                    .furyScourgeCount = contest.furies},
       .comforts = {{.round = ROUND,
                     .pacifyCount = contest.freeComforts,
                     .goldPacifyPrice = COMFORT_GOLD,
                     .goldPacifyCount = contest.comforts}},
       .round = ROUND,
       .whips = contest.whips,
       .popMessage =
           isNews ? say(player, "The tyrant is caught: to the whips! | 国贼被擒，尽情鞭挞！") : Text()});
}

// Asked both by lash and for the gold price. It tells the reason itself, so the price function
// just returns -1.
bool canLash(Session& player) {
  const bool isLeft = contestOf(player).lashes > 0;
  if (!isLeft) tell(player, "You have no lashes left. | 鞭挞次数已用完。");
  return isLeft;
}

void lash(Session& player) {
  Contest& contest = contestOf(player);
  if (!canLash(player)) return;
  // Fixed before the counts change: the lash that fills the anger still pays 3000, and the last
  // one of the fury still pays 9000.
  const bool isFurious = contest.furies > 0;
  // The anger stays at 5 through the three furious lashes and drops to 0 with the last of them.
  if (isFurious && --contest.furies == 0) contest.anger = 0;
  if (!isFurious && ++contest.anger == MOST_ANGER) contest.furies = FURIES;
  --contest.lashes;
  reward(player, {{CapitalType::SILVER, isFurious ? 3 * SILVER : SILVER}});
  player.send(GC_KILLDZ_SPECIAL_SHOW, {.isHit = 1, .isFury = isFurious});
  sendPanel(player);
}

// count refers to the free or the bought comforts in the player's contest. At 0 nothing happens,
// and no panel is sent.
void comfort(Session& player, i32& count) {
  if (count == 0) return;
  --count;
  reward(player, {{CapitalType::EXP, 500}});
  player.send(GC_KILLDZ_SPECIAL_SHOW, {.isComfort = 1});
  sendPanel(player);
}

void sendRanking(Session& player) {
  constexpr i32 OWN = 6;
  List<KillDzRankViewModelData> ranks;
  // The values fall with the rank: the lord, sixth, has 3060000 and 18 whips, the twentieth 400000
  // and 4. More rows would soon take the value below zero, which the unsigned cast cannot hold.
  for (i32 rank = 1; rank <= 20; ++rank)
    ranks.push_back({.index = rank,
                     .name = rank == OWN ? player.role().info.name : Rival{rank}.name(player),
                     .killValue = Long::of(static_cast<u64>(4'200'000 - 190'000 * rank)),
                     .whips = 24 - rank,
                     .isSelf = rank == OWN});
  player.send(GC_KILLDZ_RANK, {.ranks = ranks, .self = {ranks[OWN - 1]}});
}

}  // namespace

ANSWERS {
  server.entered.add(&server, tellMap);
  watch(server, [](Session& player) {
    Contest& contest = contestOf(player);
    if (!contest.phases.hasBegun() || contest.phases.now(player) == contest.told) return;
    // sendPanel updates told and the map itself. If told were set before this call, it would see
    // no change and miss the start of a new round.
    if (contest.isFollowed) return sendPanel(player);
    contest.told = contest.phases.now(player);
    tellMap(player);
  });
  cityTaken().add(&server, [](Session& player, const Map& map, i32 cityId) {
    // Only the city on the home map counts, not one taken on another kind of map.
    if (map.kind != MapKind::Home || cityId != Cities::LUOYANG) return;
    contestOf(player).whips += WHIPS_WON;
    tell(player, "The tyrant's army is broken: {0} whips. | 击溃国贼大军，获得鞭子{0}", WHIPS_WON);
  });
  server.on(CG_KILLDZ_PANEL, [](Session& player) {
    contestOf(player).isFollowed = true;
    sendPanel(player);
  });
  server.on(CG_KILLDZ_RANK, sendRanking);
  server.on(CG_KILLDZ_RANDOM_BONUS_LIST, [](Session& player) {
    player.send(GC_KILLDZ_RANDOM_BONUS_LIST,
                {.bonuses = {{CapitalType::SILVER, SILVER}, itemBonus(ItemId::REFINING_STONE, 1)}});
  });
  server.on(CG_KILLDZ_SCOURGE, [](Session& player) {
    if (contestOf(player).whips < WHIPS_A_LASH) return;
    // The whips are taken here because lash also serves those who pay with gold. With no lashes
    // left none are taken, and lash tells the player why.
    if (contestOf(player).lashes > 0) contestOf(player).whips -= WHIPS_A_LASH;
    lash(player);
  });
  server.on(CG_KILLDZ_PACIFY, [](Session& player) { comfort(player, contestOf(player).freeComforts); });
  server.sells(
      ConsumeType::KILL_DZ_HIT_WITH_WHIP, [](Session& player) { return canLash(player) ? LASH_GOLD : -1; },
      lash);
  server.sells(
      ConsumeType::KILL_DZ_COMFORT,
      [](Session& player) {
        return contestOf(player).comforts > 0
                   ? COMFORT_GOLD
                   : refuse(player, "The emperor needs no more comfort today. | 今日抚慰次数已用完。");
      },
      [](Session& player) { comfort(player, contestOf(player).comforts); });
  server.helps[62] = {
      "The tyrant holds a city of the map in three rounds a day. | 国贼每日三轮占据大地图城池。",
      "Break his army, then whip him; in the last round the emperor can be comforted. | "
      "击败其军后可鞭挞国贼，末轮还可抚慰天子。"};
}

}  // namespace realm
