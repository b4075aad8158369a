// Both rankings by number of successes. Ranking 0 counts attacked cities, ranking 1 defeated players.
#include "engine/codec/json.h"
#include "game/model/capital_type.h"
#include "game/net/message/rank.h"
#include "realm/features/campaigns/arena/rivals.h"
#include "realm/server/deeds.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/tasks.h"

namespace realm {
namespace {

using namespace RankCGMessage;
using namespace RankGCMessage;

// Claims are stored under this key and idOf. nextPrize and the claim handler must use the same
// pair, or a prize would never count as claimed.
constexpr char KIND[] = "commonRank";

// The prizes, which can only be earned in this order.
struct Prize {
  // Both level and successes are minimums that must be met together.
  i32 level, successes, gold;
};
constexpr Prize PRIZES[] = {{30, 20, 30}, {40, 45, 50}, {50, 60, 80}, {60, 100, 120}};

// Anyone who is not a newcomer starts with 42 successes, so three deeds make 45, enough for the
// second prize.
i32 successesOf(Session& player, i16 type) {
  return (isNewcomer(player) ? 0 : 42) +
         deedsOf(player, type == CommonRankType::CITIES_ATTACKED ? Deed::TakeCity : Deed::FightInArena);
}
// Leaves room for ten prizes per ranking: prize 2 of ranking 1 has the id 12.
i32 idOf(i16 type, i32 place) { return 10 * type + place; }
// Returns the first unclaimed prize, or the size of PRIZES when all are claimed. Callers must
// check for that before they use it as an index.
i32 nextPrize(Session& player, i16 type) {
  i32 place = 0;
  while (place < std::ssize(PRIZES) && isClaimed(player, KIND, idOf(type, place))) ++place;
  return place;
}
bool canClaim(Session& player, i16 type) {
  const i32 next = nextPrize(player, type);
  // The bounds check has to come first, because next may be one past the last prize.
  return next < std::ssize(PRIZES) && player.number(RoleProperties::ROLEBASE_LEVEL) >= PRIZES[next].level &&
         successesOf(player, type) >= PRIZES[next].successes;
}

// Fills the prize fields that both replies share. rankType must already be set, since everything
// here is derived from it.
template <class Reply>
Reply withPrize(Session& player, Reply reply) {
  const i32 next = nextPrize(player, reply.rankType);
  const bool isOver = next == std::ssize(PRIZES);
  // When all prizes are claimed, the last one stays on display.
  const Prize& prize = PRIZES[isOver ? next - 1 : next];
  reply.bonusType = CapitalType::GOLD;
  reply.bonusValue = prize.gold;
  reply.bonusNeedLevel = prize.level;
  reply.bonusNeedCount = prize.successes;
  reply.rankBonusReceived = reply.receivedAllBonus = isOver;
  // The value sent under this key says whether the next prize can be claimed now.
  reply.extraInfo = writeJson(Value::table({{"hasReceivedBonus", canClaim(player, reply.rankType)}}));
  return reply;
}

void sendRanking(Session& player, i16 type) {
  const RoleInfoData& lord = player.role().info;
  const i32 own = successesOf(player, type);
  List<CommonRankData> ranks{
      {.level = static_cast<i16>(lord.level), .playerName = lord.name, .successCount = own}};
  // The 29 rivals have 120, 116 and so on down to 8 successes, which makes 30 rows with the
  // player.
  for (i32 i = 0; i < 29; ++i)
    ranks.push_back(
        {.level = Rival{i}.level(), .playerName = Rival{i}.name(player), .successCount = 120 - 4 * i});
  // The player was added first and the sort is stable, so he comes before a rival with the same
  // count: with 100 he is sixth, ahead of rival 5.
  std::ranges::stable_sort(ranks, std::greater(), &CommonRankData::successCount);
  for (i16 rank = 0; CommonRankData & row : ranks) row.rank = ++rank;
  // Sorting has moved the player's row, so it is looked up again by name.
  const auto row = std::ranges::find(ranks, lord.name, &CommonRankData::playerName);

  List<HeroSuccessCountData> heroes;
  // The divisor is raised before each use, so the heroes get a third, a quarter, a fifth and so
  // on: 45 successes give 15, 11 and 9.
  for (i32 share = 2; const Hero* hero : fightingHeroes(player.role()))
    heroes.push_back({.headIconId = hero->heroID,
                      .name = say(player, findFigure(hero->heroID)->name),
                      .quality = hero->quality,
                      .level = hero->level,
                      .successCount = own / ++share});
  // rankupNeedSuccess is what it takes to pass the row above: with 45 against 48 it is 4. The
  // first row has none above it, so it gets 0 without looking there.
  player.send(
      GC_COMMON_RANK,
      withPrize(player, Of<GC_COMMON_RANK>{
                            .rankType = type,
                            .ranks = ranks,
                            .successCount = own,
                            .title = say(player, type == CommonRankType::CITIES_ATTACKED
                                                     ? "Breaker of Gates | 破城先锋"
                                                     : "Duellist | 单挑高手"),
                            .currentRoundRank = row->rank,
                            .rankupNeedSuccess = row == ranks.begin() ? 0 : row[-1].successCount - own + 1,
                            .heros = heroes}));
}

}  // namespace

ANSWERS {
  server.on(CG_REQUEST_COMMON_RANK, sendRanking);
  server.on(CG_RECEIVE_COMMON_RANK_BONUS, [](Session& player, i16 type) {
    // next is fixed before the claim, because claiming moves nextPrize on. The reply below then
    // already shows the following prize.
    if (const i32 next = nextPrize(player, type); canClaim(player, type))
      claimOnce(player, KIND, idOf(type, next), {{CapitalType::GOLD, PRIZES[next].gold}});
    player.send(GC_RECEIVE_COMMON_RANK_BONUS_SUCCESS,
                withPrize(player, Of<GC_RECEIVE_COMMON_RANK_BONUS_SUCCESS>{.rankType = type}));
  });
}

}  // namespace realm
