// Both rankings by successes: 0 counts cities attacked, 1 lords beaten.
#include "engine/codec/json.h"
#include "game/model/capital_type.h"
#include "game/net/message/rank.h"
#include "practice/features/campaigns/arena/rivals.h"
#include "practice/features/quests/quest/deeds.h"
#include "practice/features/quests/quest/tasks.h"
#include "practice/server/heroes.h"
#include "practice/server/realm.h"

namespace practice {
namespace {

using namespace RankCGMessage;
using namespace RankGCMessage;

// NEEDED is only shown to the client; canClaim goes by LEVEL and by whether the bonus was claimed
// before.
constexpr i32 NEEDED = 20, LEVEL = 30, GOLD = 30;
constexpr char KIND[] = "commonRank";

// Type 0 counts cities taken, and any other type counts arena fights. Both start from 42, so three
// cities taken make 45.
i32 successesOf(Session& player, i16 type) {
  return 42 + deedsOf(player, type == 0 ? Deed::TakeCity : Deed::FightInArena);
}
bool canClaim(Session& player, i16 type) {
  return player.role().info.level >= LEVEL && !isClaimed(player, KIND, type);
}
Text hintOf(Session& player, i16 type) {
  return writeJson(Value::table({{"hasReceivedBonus", canClaim(player, type)}}));
}

// The lord is ranked among 29 rivals whose successes fall from 120 to 8 in steps of 4. With 42 of
// his own, the 20 rivals from 120 down to 44 stand before him, so he is 21st.
void sendRanking(Session& player, i16 type) {
  const RoleInfoData& lord = player.role().info;
  const i32 own = successesOf(player, type);
  List<CommonRankData> ranks{
      {.level = static_cast<i16>(lord.level), .playerName = lord.name, .successCount = own}};
  // Rivals go in after the lord, so that the stable sort below leaves him ahead of a rival with
  // equal successes.
  for (i32 i = 0; i < 29; ++i)
    ranks.push_back(
        {.level = Rival{i}.level(), .playerName = Rival{i}.name(player), .successCount = 120 - 4 * i});
  std::ranges::stable_sort(ranks, std::greater(), &CommonRankData::successCount);
  for (i16 rank = 0; CommonRankData & row : ranks) row.rank = ++rank;
  // The sort has moved the lord's row, so it is looked up again by name. It is always found,
  // because the list began with it.
  const auto row = std::ranges::find(ranks, lord.name, &CommonRankData::playerName);

  List<HeroSuccessCountData> heroes;
  // The divisor is raised before it is used, so the heroes get a third, a fourth, a fifth and so
  // on: 42 gives 14, 10, 8.
  for (i32 share = 2; const Hero* hero : fightingHeroes(player.role()))
    heroes.push_back({hero->heroID, say(player, findFigure(hero->heroID)->name), hero->quality, hero->level,
                      own / ++share});
  // To rise, the lord must pass the row above, not just equal it: with 42 below a rival's 44 he
  // needs 3 more. The first row has none above it, so row[-1] must not be read there and 0 is
  // sent.
  player.send(GC_COMMON_RANK,
              {.rankType = type,
               .ranks = ranks,
               .successCount = own,
               .title = say(player, type == 0 ? "Breaker of Gates | 破城先锋" : "Duellist | 单挑高手"),
               .currentRoundRank = row->rank,
               .rankupNeedSuccess = row == ranks.begin() ? 0 : row[-1].successCount - own + 1,
               .bonusType = CapitalType::GOLD,
               .bonusValue = GOLD,
               .bonusNeedLevel = LEVEL,
               .bonusNeedCount = NEEDED,
               .rankBonusReceived = isClaimed(player, KIND, type),
               .heros = heroes,
               .extraInfo = hintOf(player, type)});
}

}  // namespace

ANSWERS {
  server.on(CG_REQUEST_COMMON_RANK, sendRanking);
  server.on(CG_RECEIVE_COMMON_RANK_BONUS, [](Session& player, i16 type) {
    // The claim is checked again here, whatever the client showed. The reply goes out either way,
    // with isClaimed read after the claim so that it tells the new state.
    if (canClaim(player, type)) claimOnce(player, KIND, type, {{CapitalType::GOLD, GOLD}});
    player.send(GC_RECEIVE_COMMON_RANK_BONUS_SUCCESS, {.rankType = type,
                                                       .bonusType = CapitalType::GOLD,
                                                       .bonusValue = GOLD,
                                                       .bonusNeedLevel = LEVEL,
                                                       .bonusNeedCount = NEEDED,
                                                       .rankBonusReceived = isClaimed(player, KIND, type),
                                                       .extraInfo = hintOf(player, type)});
  });
}

}  // namespace practice
