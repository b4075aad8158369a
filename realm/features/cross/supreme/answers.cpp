// The knockout tournament of the last sixteen. The player fights until defeated or champion; then the next
// contest begins. The portal request leads the player from step to step.
#include "engine/codec/json.h"
#include "engine/core/clock.h"
#include "game/constant/game_func_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/crosssupremeclient.h"
#include "realm/features/campaigns/arena/rivals.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/initiative.h"
#include "realm/server/kept.h"
#include "realm/server/leaps.h"
#include "realm/server/realm.h"
#include "realm/server/sides.h"
#include "realm/server/waiting.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace CrosssupremeclientCGMessage;
using namespace CrosssupremeclientGCMessage;

// The bracket is a binary tree kept in an array: position 0 belongs to the champion, the children
// of p are 2p + 1 and 2p + 2, and positions 15 to 30 are the leaves. THE_LORD and NOBODY are
// negative so that they cannot clash with the rivals' numbers.
constexpr i32 POSITIONS = 31, FIRST_LEAF = 15, THE_LORD = -1, NOBODY = -2;
constexpr i32 ENTRY = 45, LINE_UP = 90, GLANCE = 20;  // seconds
// MOST_TIMES limits a factor that doubles from 1 to 2, 4 and 8, so the prize of a victory can be
// doubled three times.
constexpr i32 CHEER_COUPONS = 40, CHEER_GOLD = 20, MOST_CHEERS = 3, PRIZE = 60, PRIZE_GOLD = 30,
              MOST_TIMES = 8, TIERS = 5;

// The order matters: a step from Result onwards means that the battle has been decided, and the
// code tests this with >=. A won round runs from Schedule to Over and then returns to Schedule, or
// goes to Crowned after the final. A lost one leaves Prize for a new contest.
enum class Step : u8 { Schedule, LineUp, Result, Prize, Over, Crowned };
// The state of one player's tournament. A fresh object has endsAt == 0, which means that the first
// countdown has not started; sendSchedule starts it.
struct Contest {
  Contest() {
    places.fill(NOBODY);
    // Leaf n receives the number n - 15. The player then replaces number 0 at leaf 15, which
    // leaves rivals 1 to 15 at positions 16 to 30.
    for (i32 leaf = FIRST_LEAF; leaf < POSITIONS; ++leaf) places[leaf] = leaf - FIRST_LEAF;
    places[FIRST_LEAF] = THE_LORD;
  }
  i32 who(i32 position) const { return places[position]; }
  // The parent in the tree: from 15 the player moves to 7, 3, 1 and finally 0.
  i32 next() const { return (lordAt - 1) / 2; }  // the position for which the player fights
  // Siblings are an odd position and the even one after it, so 15 meets 16 and 7 meets 8. At
  // position 0 there is no opponent, so the result must not be used as an index there.
  i32 opponentAt() const { return lordAt % 2 == 1 ? lordAt + 1 : lordAt - 1; }
  // Ids sent to the client are positions plus one. The result depends on hasWon, which the end of
  // the battle sets.
  i32 winner() const { return (hasWon ? lordAt : opponentAt()) + 1; }  // as the id of a position

  std::array<i32, POSITIONS> places;
  i32 lordAt = FIRST_LEAF;
  Step step = Step::Schedule;
  i64 endsAt = 0;  // end of the step
  bool hasWon = false;
  // cheeredFor holds the id of a position, not the position itself, and -1 while no side has been
  // chosen. times is the factor already paid on the prize.
  i32 cheeredFor = -1, cheers = 0, times = 1;
  // Starts one above the worst tier, so that even tier 5 counts as unclaimed. Lower numbers are
  // better.
  i32 claimed = TIERS + 1;  // the best tier whose reward has been claimed
  List<Long> heroes;        // in fighting order
};

Contest& contestOf(Session& player) { return kept<Contest>(player, "supreme"); }
i32 leftOf(const Contest& contest) {
  // Rounds up, so that 1 ms still counts as a full second and 0 is returned only once the end has
  // been reached.
  return static_cast<i32>(std::max<i64>(contest.endsAt - Clock::now() + 999, 0) / 1000);
}
void enterStep(Contest& contest, Step step, i32 seconds) {
  // The product is computed in 64 bits because the clock counts in milliseconds.
  contest.step = step;
  contest.endsAt = Clock::now() + seconds * i64{1000};
}
i32 roundOf(const Contest& contest) {  // 1: round of the last sixteen
  i32 round = 1;
  // Walks up the first positions of the levels, 15, 7, 3, 1 and 0, until the player's level is
  // reached. Position 15 gives round 1, position 3 gives round 3, and the champion at 0 gives 5.
  for (i32 first = FIRST_LEAF; contest.lordAt < first; first = first / 2) ++round;
  return round;
}
// Turns rounds into tiers: round 1 is tier 5, and the champion's round 5 is tier 1.
i32 tierOf(const Contest& contest) { return TIERS + 1 - roundOf(contest); }

// Returns the stored line-up itself, not a copy, and repairs it on the way.
List<Long>& heroesOf(Session& player) {
  List<Long>& heroes = contestOf(player).heroes;
  // Heroes may have gone since the line-up was saved. If none remains, the list is filled again
  // from the heroes who fight for the player elsewhere.
  std::erase_if(heroes, [&](Long hero) { return !findHero(player.role(), hero); });
  if (heroes.empty())
    for (const Hero* hero : fightingHeroes(player.role())) heroes.push_back(hero->uuid);
  return heroes;
}

// Describes the whole tree for the client. Positions that nobody has won yet keep just their id
// and group, so the client still receives all 31 entries.
List<ParticipantInfoData> positionsOf(Session& player) {
  const Contest& contest = contestOf(player);
  const RoleInfoData& lord = player.role().info;
  List<ParticipantInfoData> all;
  for (i32 position = 0; position < POSITIONS; ++position) {
    const i32 who = contest.who(position);
    // The first of two opponents is the red side.
    ParticipantInfoData info{
        .id = position + 1,
        .group = static_cast<i8>(position % 2 == 1 ? SupremeSide::RED : SupremeSide::BLUE)};
    if (who == THE_LORD) {
      info.characterId = lord.roleUUID;
      info.name = lord.name;
      info.level = lord.level;
      info.icon = lord.hairImg;
      info.serverName = serverName(player, 0);
      info.countryName = countryName(player, lord.country);
    } else if (who != NOBODY) {
      const Rival rival{who};
      // Rivals get an id made from their number, so rival 3 is 900003 in every message.
      info.characterId = Long::of(900'000 + static_cast<u64>(who));
      info.name = rival.name(player);
      info.level = rival.level();
      info.icon = rival.portrait();
      info.serverName = serverName(player, who);
      info.countryName = countryName(player, rival.country());
    }
    all.push_back(info);
  }
  return all;
}

void sendSchedule(Session& player) {
  Contest& contest = contestOf(player);
  // The countdown begins when the player first looks at the schedule, not when the contest is
  // created.
  if (contest.endsAt == 0) enterStep(contest, Step::Schedule, ENTRY);
  constexpr const char* ROUNDS[] = {"The last sixteen | 十六强赛", "The last eight | 八强赛",
                                    "The last four | 半决赛", "The final | 决赛",
                                    "You are the champion! | 恭喜您荣登至尊！"};
  // At least 1 is sent, so that a countdown that has run out does not look like the 0 used for
  // steps without an entry time.
  const i32 left = std::max(leftOf(contest), 1);
  player.send(
      GC_CROSS_SUPREME_SCHEDULE,
      {.participant = positionsOf(player),
       .roundInfo = say(player, ROUNDS[roundOf(contest) - 1]),
       // A player who opens the schedule from the line-up returns there after a short time.
       .enterTime = contest.step == Step::Schedule ? left
                    : contest.step == Step::LineUp ? std::min(left, GLANCE)
                                                   : 0,
       .pop = 1,
       .extraInfo = writeJson(Value::table(
           {{"desc",
             say(player,
                 "The best sixteen lords from all servers fight until one is left. Cheer for a side to "
                 "share its luck. | 全服十六强逐轮淘汰，决出至尊。助威获胜一方可得礼券。")}}))});
}

// The two players who fight for a position.
List<SupremeContestantInfoData> sidesOf(const Contest& contest, i32 position) {
  List<SupremeContestantInfoData> sides;
  // The children of the position in the tree. For position 7 these are 15 and 16, sent as ids 16
  // and 17.
  for (i32 side : {2 * position + 1, 2 * position + 2}) {
    const i32 id = side + 1;
    const bool isOver = contest.step >= Step::Result;
    const bool isCheered = contest.cheeredFor == id;
    // The number of cheers is derived from the id, so it stays the same between requests: id 16
    // shows 66, or 67 once the player has cheered for it. The state is 2 for the chosen side, 1
    // while the choice is open and 0 for the side not chosen. Without a cheer, the coupons shown
    // are those of a first one.
    sides.push_back({.nodeId = id,
                     .winCount = roundOf(contest) - 1,
                     .cheersCount = 40 + 13 * (id % 7) + isCheered,
                     .cheersState = static_cast<i8>(isCheered                ? 2
                                                    : contest.cheeredFor < 0 ? 1
                                                                             : 0),
                     .coupon = CHEER_COUPONS * std::max(isCheered ? contest.cheers : 0, 1),
                     .cheerAble = !isOver});
  }
  return sides;
}

// One message serves several panels. For MULTIPLY the coupons are the prize with its factor;
// otherwise they are the winnings from cheering. The price of doubling is 30, 60, then 120 gold,
// and -1 when the factor has reached 8.
void sendContest(Session& player, i8 type) {
  const Contest& contest = contestOf(player);
  const i32 position = contest.next();
  player.send(GC_CROSS_SUPREME_CONTEST_PANEL,
              {.id = position + 1,
               .contestants = sidesOf(contest, position),
               .coupon = type == ContestPanelType::MULTIPLY       ? PRIZE * contest.times
                         : contest.cheeredFor == contest.winner() ? CHEER_COUPONS * contest.cheers
                                                                  : 0,
               .canDouble = contest.times < MOST_TIMES,
               .doubleGold = contest.times < MOST_TIMES ? PRIZE_GOLD * contest.times : -1,
               .winner = contest.winner(),
               .roundBet = position == 0,
               .contestPanelType = type});
}

// Shows what the next cheer would bring and cost: 40 coupons for nothing, 80 for 20 gold, 120 for
// 40 gold. After the third the price is -1. The prices must agree with those charged when
// CROSS_SUPREME_CHEERS is sold.
void sendOffer(Session& player, i32 nodeId) {
  const Contest& contest = contestOf(player);
  const i32 cheers = contest.cheeredFor == nodeId ? contest.cheers : 0;
  player.send(GC_CROSS_SUPREME_CHEERS_PANEL, {.id = contest.next() + 1,
                                              .nodeId = nodeId,
                                              .coupon = CHEER_COUPONS * std::min(cheers + 1, MOST_CHEERS),
                                              .gold = cheers >= MOST_CHEERS ? -1 : CHEER_GOLD * cheers,
                                              .roundBet = contest.next() == 0});
}

// Shows the line-up and prepares the battle, which starts when CG_CROSS_SUPREME_BATTLE arrives.
// The enemy's troop is never above the player's level, though its initiative follows the rival's
// own level.
void sendLineUp(Session& player) {
  const Contest& contest = contestOf(player);
  const Rival rival{contest.who(contest.opponentAt())};
  player.send(GC_CROSS_SUPREME_FORMATION,
              {.id = contest.next() + 1, .myself = 1, .formation = heroesOf(player)});
  offerBattle(player, {.type = BattleType::BATTLE_TYPE_SUPREME,
                       .name = rival.name(player),
                       .enemies = anyTroop(player, 3, std::min<i32>(rival.level(), player.role().info.level),
                                           rival.name(player), rival.country()),
                       .extra = Value::table({{"leftTime", std::max(leftOf(contest), 1)}}),
                       .priorSelf = initiativeOf(player),
                       .priorOpp = initiativeAt(player, rival.level()),
                       .onEnd = [](Session& lord, const Outcome& outcome) {
                         // The end of the battle just records the result. Rewards and the next
                         // step wait for the player's next request, which goes through
                         // enterPortal.
                         contestOf(lord).hasWon = outcome.isVictory;
                         contestOf(lord).step = Step::Result;
                       }});
}

void beginAnew(Contest& contest) {
  // The line-up is copied first because the assignment clears it. Everything else starts afresh,
  // including the claimed tier, so the rewards can be earned again in the new contest.
  const List<Long> heroes = contest.heroes;
  contest = {};
  contest.heroes = heroes;
  enterStep(contest, Step::Schedule, ENTRY);
}

// Decides all other contests of the round. The better known player wins.
void finishRound(Session& player) {
  Contest& contest = contestOf(player);
  if (!contest.hasWon) return beginAnew(contest);
  // The first position of the player's level: 15 for the leaves, then 7, 3 and 1. The level ends
  // at 2 * first, and the loop visits its pairs.
  const i32 first = static_cast<i32>(std::bit_floor(static_cast<u32>(contest.lordAt + 1))) - 1;
  for (i32 position = first; position <= 2 * first; position += 2) {
    const i32 one = contest.who(position), other = contest.who(position + 1);
    // Among rivals the smaller number wins. After round one, position 8 holds rival 2 (of 2 and
    // 3), so the player meets rivals 1, 2, 4 and 8 in turn.
    contest.places[(position - 1) / 2] =
        one == THE_LORD || other == THE_LORD ? THE_LORD : std::min(one, other);
  }
  // The player moves up after the loop, which depends on the old level. Cheers and the prize
  // factor belong to one round and are cleared.
  contest.lordAt = contest.next();
  contest.cheeredFor = -1;
  contest.cheers = 0;
  contest.times = 1;
  enterStep(contest, contest.lordAt == 0 ? Step::Crowned : Step::Schedule, ENTRY);
}

// Advances the tournament by at most one step per request and sends the panel that belongs to it.
// The steps that pay change the state, so that a repeated request does not pay again.
void enterPortal(Session& player) {
  Contest& contest = contestOf(player);
  switch (contest.step) {
    case Step::Schedule:
      // A request in the last second of the countdown already counts as due.
      if (leftOf(contest) > 1) return sendSchedule(player);
      enterStep(contest, Step::LineUp, LINE_UP);
      return sendLineUp(player);
    case Step::LineUp:
      // The player left and has returned.
      if (leftOf(contest) == 0) enterStep(contest, Step::LineUp, LINE_UP);
      return sendLineUp(player);
    case Step::Result:
      // Three cheers for the winner pay 120 coupons, for the loser 60. This must happen before
      // finishRound clears the cheers.
      if (const i32 coupons = CHEER_COUPONS * contest.cheers; coupons > 0)
        give(player, {{CapitalType::COUPON, contest.cheeredFor == contest.winner() ? coupons : coupons / 2}});
      contest.step = Step::Prize;
      return sendContest(player, ContestPanelType::LAST_RESULT);
    case Step::Prize:
      // A defeated player receives no prize; finishRound starts a new contest at once.
      if (!contest.hasWon) return finishRound(player);
      contest.step = Step::Over;
      give(player, {{CapitalType::COUPON, PRIZE}});
      return sendContest(player, ContestPanelType::MULTIPLY);
    case Step::Over: finishRound(player); return sendSchedule(player);
    case Step::Crowned:
      // The champion keeps the crowned schedule until the 45 seconds have passed.
      if (leftOf(contest) == 0) beginAnew(contest);
      return sendSchedule(player);
  }
}

List<BonusInfoData> tierReward(i32 tier, bool isCountrys) {
  // Whole-number division: tier 1 brings the player 600 coupons, tier 5 brings 120. The country's
  // share at tier 4 is 37.
  return {{CapitalType::COUPON, (isCountrys ? 150 : 600) / tier}, {CapitalType::SILVER, 120'000 / tier}};
}

void sendRewards(Session& player) {
  const Contest& contest = contestOf(player);
  List<ParticipantRewardsInfoData> lists(2);
  // The type also serves as the index in the list, so the values must stay 0 and 1.
  for (i8 type : {0, 1}) {
    ParticipantRewardsInfoData& list = lists[type];
    list.type = type;
    list.state = static_cast<i8>(type == SupremeRewardType::COUNTRY ? SupremeRewardState::EARNED
                                                                    : tierOf(contest) < contest.claimed);
    // The numbers of places are 1, 1, 2, 4 and 8, which together make the sixteen participants.
    for (i32 tier = 1; tier <= TIERS; ++tier)
      list.rewardLevelInfo.push_back({.level = tier,
                                      .rewardList = tierReward(tier, type == SupremeRewardType::COUNTRY),
                                      .num = tier == 1 ? 1 : 1 << (tier - 2)});
  }
  player.send(GC_CROSS_SUPREME_REWARDS_PANEL, {.rewards = lists});
}

// Highlights the entry when the player's contest is due.
const Waiting fight{GameFuncType::OPEN_CROSS_SUPREME, [](Session& player) {
                      const Contest& contest = contestOf(player);
                      // An endsAt of 0 must be excluded, because leftOf is 0 then too, although no
                      // countdown has begun.
                      return contest.step == Step::LineUp ||
                             (contest.step == Step::Schedule && contest.endsAt != 0 && leftOf(contest) == 0);
                    }};

}  // namespace

ANSWERS {
  // A player who has left the battle first sees its result.
  server.on(CG_CROSS_SUPREME_SCHEDULE, [](Session& player) {
    contestOf(player).step >= Step::Result ? enterPortal(player) : sendSchedule(player);
  });
  // A client that runs a script has a faster clock, so it may enter before the server's clock has reached the
  // start.
  clientLeapt().add(&server, [](Session& player, i64 gained) {
    Contest& contest = contestOf(player);
    // This also skips a contest whose countdown has not started, since its end is 0.
    if (contest.step != Step::Schedule || contest.endsAt <= Clock::now()) return;
    contest.endsAt -= gained;
    if (contest.endsAt <= Clock::now()) enterPortal(player);
  });
  server.on(CG_CROSS_SUPREME_PORTAL, [](Session& player, i8, i32) { enterPortal(player); });
  server.on(CG_CROSS_SUPREME_BATTLE,
            [](Session& player, i32) { startPreparedBattle(player, heroesOf(player)); });
  server.on(CG_CROSS_SUPREME_CONTEST_INFO,
            [](Session& player, i32) { sendContest(player, ContestPanelType::CHEER); });
  server.on(CG_CROSS_SUPREME_CHEERS_PANEL,
            [](Session& player, i32, i32 nodeId) { sendOffer(player, nodeId); });
  server.on(CG_SAVE_CROSS_SUPREME_FORMATION, [](Session& player, const List<Long>& heroes) {
    // The order is kept as sent. heroesOf removes unknown heroes at the next use.
    contestOf(player).heroes = heroes;
    tell(player, "Your line-up is saved. | 阵容已保存。");
  });
  server.on(CG_CROSS_SUPREME_REWARDS_PANEL, sendRewards);
  server.on(CG_CROSS_SUPREME_REWARDS_GET, [](Session& player, i8 type) {
    Contest& contest = contestOf(player);
    // The type is tested first, so a request for the country's reward leaves claimed alone. The
    // exchange stores the tier and compares it with the old value: tier 5 is below 6 and pays, a
    // second request compares 5 with 5 and does not. Tiers that were passed without a claim are
    // not paid later.
    if (const i32 tier = tierOf(contest);
        type == SupremeRewardType::SELF && tier < std::exchange(contest.claimed, tier))
      reward(player, tierReward(tier, false));
    player.send(
        GC_CROSS_SUPREME_REWARDS_GET,
        {.rewardType = type,
         .state = static_cast<i8>(type == SupremeRewardType::COUNTRY ? SupremeRewardState::EARNED : 0)});
  });
  server.sells(
      ConsumeType::CROSS_SUPREME_CHEERS,
      [](Session& player, const List<i32>& sides) {
        const Contest& contest = contestOf(player);
        // The first cheer is free and may go to either side. Later ones must go to the same side,
        // at 20 and then 40 gold.
        if (contest.cheeredFor < 0) return 0;
        if (contest.cheeredFor == sides.back() && contest.cheers < MOST_CHEERS)
          return CHEER_GOLD * contest.cheers;
        return refuse(player, "You have already cheered. | 已经助威。");
      },
      [](Session& player, const List<i32>& sides) {
        Contest& contest = contestOf(player);
        // Coupons are not paid here but in the Result step, when the winner is known.
        contest.cheeredFor = sides.back();
        ++contest.cheers;
        sendOffer(player, contest.cheeredFor);
      });
  server.sells(
      ConsumeType::CROSS_SUPREME_MULTIPLE,
      [](Session& player) {
        const i32 times = contestOf(player).times;
        return times < MOST_TIMES ? PRIZE_GOLD * times
                                  : refuse(player, "It cannot be doubled again. | 奖励已达最高倍数。");
      },
      [](Session& player) {
        Contest& contest = contestOf(player);
        // Pays the same amount again, which doubles the total.
        give(player, {{CapitalType::COUPON, PRIZE * contest.times}});
        contest.times *= 2;
        sendContest(player, ContestPanelType::MULTIPLY);
      });
}

}  // namespace realm
