// One day in the arena: registration, three rounds with line-up, battle and result, and the ranking. The
// stages wait for the player, so no round is missed, and the arena's entry is highlighted while the next step
// is due. After the ranking the next registration begins.
#include "engine/codec/json.h"
#include "engine/core/clock.h"
#include "game/constant/game_func_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/crossarenaclient.h"
#include "realm/features/campaigns/arena/rivals.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/initiative.h"
#include "realm/server/leaps.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/sides.h"
#include "realm/server/waiting.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace CrossarenaclientCGMessage;
using namespace CrossarenaclientGCMessage;

// Runs the arena as a state machine kept for each player in Day. A client request reaches goOn,
// which compares the end of the stage with the clock and either shows the current stage again or
// enters the next one. Only the end of a battle, through the callback given in sendLineUp, adds a
// round and leads to the result. The number of rounds fought decides the opponent and whether the
// day is complete, and the score, the place and the final rewards are computed from those rounds.
constexpr i32 ROUNDS = 3, LEVEL = 30, LISTED = 12, POINTS = 30, COUPONS = 16;
constexpr float ROAD_COUPONS = 1.5f;                                   // coupons per point
constexpr i32 REGISTRATION = 60, LINE_UP = 90, PAUSE = 20, GRACE = 5;  // seconds
constexpr i32 DOUBLE_GOLD = 50, MOST_TIMES = 4, ROAD_GOLD = 20, ROAD_DRAWS = 2;

enum class Stage : u8 { Registration, LineUp, Result, Ranking };
// endsAt starts at 0, so a new day counts as expired and sendRegistration opens its first window.
// isCalled, isShown and isAskedAgain belong to one stage and are cleared by enterStage.
struct Day {
  Stage stage = Stage::Registration;
  i64 endsAt = 0;  // end of the stage
  bool isRegistered = false, isClaimed = false, isCalled = false;
  bool isShown = false, isAskedAgain = false;  // whether the stage has been shown, and requested again
  i32 news = 0, drawn = 0, multiple = 1;
  i32 coupons = 0;               // from the last round
  List<RoundRecordData> rounds;  // the rounds fought
  Outcome last;
  List<Long> heroes;
};

Day& dayOf(Session& player) { return kept<Day>(player, "crossArena"); }
void enterStage(Day& day, Stage stage, i32 seconds) {
  day.stage = stage;
  day.endsAt = Clock::now() + seconds * i64{1000};
  day.isCalled = day.isShown = day.isAskedAgain = false;
}
i32 leftOf(const Day& day) {
  // Adding 999 rounds up: 1 ms left gives 1 second, and 0 is sent only once the end is reached,
  // which is when goOn treats the stage as over.
  return static_cast<i32>(std::max<i64>(day.endsAt - Clock::now() + 999, 0) / 1000);
}
i32 scoreOf(const Day& day) {
  i32 score = 0;
  for (const RoundRecordData& round : day.rounds) score += round.score;
  return score;
}
i32 roadCouponsOf(const Day& day) {
  // Two victories and a defeat score 30 + 30 + 10 = 70, which gives 105 coupons.
  return static_cast<i32>(ROAD_COUPONS * static_cast<float>(scoreOf(day)));
}
bool hasFoughtAll(const Day& day) { return std::ssize(day.rounds) == ROUNDS; }
// Gives rivals 11, 16 and 21 for the three rounds. Once a round is added it names the next rival,
// so code that needs the current one must keep a copy.
Rival opponentOf(const Day& day) { return Rival{static_cast<i32>(day.rounds.size()) * 5 + 11}; }
i32 scoreOf(Rival rival) { return std::max(POINTS * ROUNDS - 4 * rival.number, 5); }

ContestantInfoData contestantOf(Session& player, Rival rival, i32 rank) {
  return {.playerName = rival.name(player),
          .serverName = serverName(player, rival.number),
          .rank = rank,
          .score = scoreOf(rival),
          .countryName = countryName(player, rival.country()),
          .level = rival.level()};
}
// Counts past the rivals with a strictly higher score, so the player wins a tie. With 70 points,
// rivals 0 to 4 (90 down to 74) are ahead and rival 5 has 70, which gives place 6. With no points
// every rival stays ahead, and the limit of 100 ends the loop.
i32 placeOf(const Day& day) {
  i32 place = 1;
  while (place < 100 && scoreOf(Rival{place - 1}) > scoreOf(day)) ++place;
  return place;
}
ContestantInfoData lordOf(Session& player) {
  const RoleInfoData& lord = player.role().info;
  const Day& day = dayOf(player);
  return {.playerName = lord.name,
          .serverName = serverName(player, 0),
          .rank = placeOf(day),
          .score = scoreOf(day),
          .countryName = countryName(player, lord.country),
          .level = lord.level};
}

constexpr i8 TOO_LOW = 2;
bool mayEnter(Session& player) { return player.role().info.level >= LEVEL; }

void sendRegistration(Session& player) {
  Day& day = dayOf(player);
  if (day.endsAt <= Clock::now()) enterStage(day, Stage::Registration, REGISTRATION);
  player.send(
      GC_REGIST_PANEL,
      {.stat = static_cast<i8>(mayEnter(player) ? day.isRegistered : TOO_LOW),
       .leftTime = leftOf(day),
       .level = LEVEL,
       .extraInfo = writeJson(Value::table(
           {{"desc", say(player,
                         "Register in time, order your heroes before each round, and gather points. | "
                         "报名后于每轮开战前调整阵容，积累积分。")}}))});
}

void sendLineUp(Session& player) {
  Day& day = dayOf(player);
  const Rival rival = opponentOf(day);
  // Saved ids may name heroes that the player no longer has. If none is left, or none was chosen,
  // the fighting heroes are used.
  std::erase_if(day.heroes, [&](Long hero) { return !findHero(player.role(), hero); });
  if (day.heroes.empty())
    for (const Hero* hero : fightingHeroes(player.role())) day.heroes.push_back(hero->uuid);
  player.send(GC_CROSS_ARENA_FORMATION, {.heroUUIDs = day.heroes});
  // The callback captures the rival by value, so the round is recorded for the opponent of this
  // offer.
  offerBattle(player, {.type = BattleType::BATTLE_TYPE_CROSSARENA,
                       .name = rival.name(player),
                       .enemies = anyTroop(player, 3, std::min<i32>(rival.level(), player.role().info.level),
                                           rival.name(player), rival.country()),
                       .extra = Value::table({{"leftTime", leftOf(day)}}),
                       .priorSelf = initiativeOf(player),
                       .priorOpp = initiativeAt(player, rival.level()),
                       .onEnd = [=](Session& lord, const Outcome& outcome) {
                         Day& now = dayOf(lord);
                         now.last = outcome;
                         now.rounds.push_back({.round = static_cast<i8>(now.rounds.size() + 1),
                                               .finish = 1,
                                               .oppName = rival.name(lord),
                                               .serverName = serverName(lord, rival.number),
                                               .win = outcome.isVictory,
                                               .score = outcome.isVictory ? POINTS : POINTS / 3});
                         // A defeat pays half: with a multiple of 4, a victory gives 64 coupons
                         // and a defeat 32. The multiple is reset only afterwards, so a purchased
                         // doubling counts for one round.
                         now.coupons = COUPONS * now.multiple / (outcome.isVictory ? 1 : 2);
                         now.multiple = 1;
                         give(lord, {{CapitalType::COUPON, now.coupons}});
                         enterStage(now, Stage::Result, PAUSE);
                       }});
}

void sendResult(Session& player) {
  const Day& day = dayOf(player);
  // back() needs at least one round. That holds because the Result stage is entered only by the
  // battle callback, after it has added one.
  const RoundRecordData& round = day.rounds.back();
  player.send(GC_ROUND_CONTEST_PANEL, {.result = round.win,
                                       .roundEnd = 1,
                                       .rank = placeOf(day),
                                       .score = round.score,
                                       .totalScore = scoreOf(day),
                                       .coupon = day.coupons,
                                       .kill = day.last.kills,
                                       .die = day.last.losses,
                                       .dayEnd = hasFoughtAll(day),
                                       .leftTime = leftOf(day)});
}

void sendRanking(Session& player) {
  const Day& day = dayOf(player);
  const bool isOver = hasFoughtAll(day);
  List<ContestantInfoData> all;
  const bool hasFought = !day.rounds.empty();
  // Without a round, own lies past the end of the list and rivals fill all twelve ranks. Otherwise
  // the player's row moves the later rivals down by one: with the player at place 6, rank 5 is
  // rival 4 and rank 7 is rival 5.
  const i32 own = hasFought ? placeOf(day) : LISTED + 1;
  for (i32 rank = 1; rank <= LISTED; ++rank)
    all.push_back(rank == own ? lordOf(player)
                              : contestantOf(player, Rival{rank - (rank < own ? 1 : 2)}, rank));
  if (hasFought) all.push_back(lordOf(player));
  player.send(GC_CROSS_ARENA_RANK_PANEL,
              {.contestants = all,
               .coupon = hasFought ? 2 * scoreOf(day) : 0,
               .rank = placeOf(day),
               .inRank = hasFought,
               .rewardStat = !isOver         ? RewardState::AHEAD
                             : day.isClaimed ? RewardState::CLAIMED
                                             : RewardState::CLAIMABLE,
               .extraInfo = writeJson(
                   Value::table({{"relativeCount", hasFought ? 1 : 0}, {"panel", isOver ? 3 : 0}}))});
}

void sendRoad(Session& player) {
  const Day& day = dayOf(player);
  List<RoundRecordData> rounds = day.rounds;
  // Rounds not yet fought are filled in on the local copy only, because the length of day.rounds
  // counts the real rounds.
  for (i32 number = static_cast<i32>(rounds.size()) + 1; number <= ROUNDS; ++number)
    rounds.push_back({.round = static_cast<i8>(number), .oppName = "?", .serverName = "?"});
  const bool isComplete = hasFoughtAll(day);
  player.send(GC_CROSS_ARENA_BRIEF_PANEL, {.roundRecords = rounds,
                                           .scoreTotal = scoreOf(day),
                                           .coupon = roadCouponsOf(day),
                                           .complete = isComplete,
                                           .gold = ROAD_GOLD,
                                           .rewardState = isComplete && day.drawn < ROAD_DRAWS,
                                           .couponCoeff = ROAD_COUPONS,
                                           .drawLeft = static_cast<i8>(ROAD_DRAWS - day.drawn),
                                           .free = 0});
}

void sendContest(Session& player) {
  const Day& day = dayOf(player);
  const Rival rival = opponentOf(day);
  // These figures must match the payout in the battle callback and the price in the sale below: at
  // a multiple of 2, a victory pays 32 coupons and the next doubling costs 100 gold.
  player.send(GC_CONTEST_PANEL,
              {.contestants = {lordOf(player), contestantOf(player, rival, rival.number + 1)},
               .coupon = COUPONS * day.multiple,
               .canDouble = day.multiple < MOST_TIMES,
               .doubleGold = DOUBLE_GOLD * day.multiple});
}

void goOn(Session& player) {
  Day& day = dayOf(player);
  const bool isOver = day.endsAt <= Clock::now();
  switch (day.stage) {
    case Stage::Registration:
      // An expired window leads on only if the player is registered; otherwise sendRegistration
      // opens another one.
      if (!isOver || !day.isRegistered) return sendRegistration(player);
      enterStage(day, Stage::LineUp, LINE_UP);
      return sendLineUp(player);
    case Stage::LineUp:
      if (!isOver) return sendLineUp(player);
      // The stage stays LineUp during the battle, and the battle's callback moves it on. A request
      // 3 seconds after the end starts the battle, while one after 6 seconds gets a new line-up.
      if (day.endsAt + GRACE * i64{1000} > Clock::now()) return startPreparedBattle(player, day.heroes);
      enterStage(day, Stage::LineUp, LINE_UP);  // the player left the line-up and has returned
      return sendLineUp(player);
    case Stage::Result:
      if (!isOver) return sendResult(player);
      if (!hasFoughtAll(day)) {
        enterStage(day, Stage::LineUp, LINE_UP);
        return sendLineUp(player);
      }
      // The ranking has no time limit, so endsAt stays in the past. If the reward was already
      // claimed during the last pause, the case below starts a new day at once.
      day.stage = Stage::Ranking;
      [[fallthrough]];
    case Stage::Ranking:
      if (!day.isClaimed) return sendRanking(player);
      // Keeps the line-up and resets everything else. endsAt becomes 0, so sendRegistration opens
      // a new window.
      day = {.heroes = day.heroes};
      return sendRegistration(player);
  }
}

// Whether the next step is waiting for the player. While the arena's window is open, the client requests the
// step itself.
bool isAwaited(Session& player) {
  const Day& day = dayOf(player);
  if (hasFoughtAll(day)) return !day.isClaimed;
  // A line-up is waiting at any time, but after registration or a result the player is called only
  // when the client has let the 5 seconds of grace pass.
  return day.isRegistered && (day.stage == Stage::LineUp || day.endsAt + GRACE * i64{1000} < Clock::now());
}
// Sends the message at most once per stage, as enterStage clears isCalled. The line-up is skipped
// although isAwaited holds there, and so is the time after the last round.
void callBack(Session& player) {
  Day& day = dayOf(player);
  if (day.stage == Stage::LineUp || hasFoughtAll(day) || !isAwaited(player)) return;
  if (!std::exchange(day.isCalled, true))
    tell(player, "Your next round in the Arena of Champions begins. | 跨服争霸下一轮即将开始，请入场。");
}
const Waiting nextStep{GameFuncType::OPEN_CROSS_ARENA, isAwaited};

}  // namespace

ANSWERS {
  watch(server, callBack);
  // A client that runs a script has a faster clock, so it may request the next stage before the server's
  // clock has reached it.
  server.on(CG_CROSS_ARENA, [](Session& player) {
    Day& day = dayOf(player);
    const i64 before = day.endsAt;
    goOn(player);
    // True when the stage had been shown before and this request did not move it on, so the client
    // has asked too early. Entering a stage clears isShown, so the request that enters it does not
    // count.
    day.isAskedAgain = std::exchange(day.isShown, true) && day.endsAt == before;
  });
  clientLeapt().add(&server, [](Session& player, i64 gained) {
    Day& day = dayOf(player);
    const bool wasRunning = day.endsAt > Clock::now();
    day.endsAt -= gained;
    // Answers the early request once the leap itself has ended the stage. With 10 seconds of
    // line-up left and a leap of 12, the stage is 2 seconds over, within the grace, and the battle
    // starts.
    if (wasRunning && day.isAskedAgain && day.endsAt <= Clock::now()) goOn(player);
  });
  server.on(CG_REGIST_QUERY, [](Session& player) {
    const Rival rival{dayOf(player).news++};
    player.send(GC_REGIST_INFO, {.content = say(player, "{0} of {1} has signed up | {1}的{0}已报名",
                                                rival.name(player), serverName(player, rival.number))});
  });
  server.on(CG_REGIST, [](Session& player) {
    dayOf(player).isRegistered = mayEnter(player);
    sendRegistration(player);
  });
  server.on(CG_CONTEST_INFO, sendContest);
  server.on(CG_SAVE_FORMATION, [](Session& player, const List<Long>& heroes) {
    dayOf(player).heroes = heroes;
    tell(player, "Your line-up is saved. | 阵容已保存。");
  });
  server.on(CG_CROSS_ARENA_ROUND_RANK, sendRanking);
  server.on(CG_CROSS_ARENA_BRIEF_PANEL, sendRoad);
  server.on(CG_DRAW_CROSS_ARENA_RANK_REWARD, [](Session& player) {
    Day& day = dayOf(player);
    // The order of the tests matters: isClaimed is set only when all rounds are fought, and
    // exchange lets the reward be paid once per day. The amount equals the coupon figure in
    // sendRanking.
    if (hasFoughtAll(day) && !std::exchange(day.isClaimed, true))
      reward(player, {{CapitalType::COUPON, 2 * scoreOf(day)}});
    sendRanking(player);
  });
  server.sells(
      ConsumeType::CROSS_AREA,
      [](Session& player) {
        // The multiple runs 1, 2, 4: the doublings cost 50 and 100 gold, and at 4 the sale is
        // refused.
        const i32 times = dayOf(player).multiple;
        return times < MOST_TIMES ? DOUBLE_GOLD * times
                                  : refuse(player, "It cannot be doubled again. | 奖励已达最高倍数。");
      },
      [](Session& player) {
        dayOf(player).multiple *= 2;
        sendContest(player);
      });
  server.sells(
      ConsumeType::CROSS_ROAD_REWARD,
      [](Session& player) {
        const Day& day = dayOf(player);
        return hasFoughtAll(day) && day.drawn < ROAD_DRAWS
                   ? ROAD_GOLD
                   : refuse(player, "There is nothing to claim now. | 现在没有可领取的奖励。");
      },
      [](Session& player) {
        Day& day = dayOf(player);
        // The counter allows two draws per day and returns to 0 when goOn resets the day.
        ++day.drawn;
        reward(player, {{CapitalType::COUPON, roadCouponsOf(day)}});
        sendRoad(player);
      });
}

}  // namespace realm
