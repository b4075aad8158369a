// The warlord comes, stays for half an hour and goes. Other lords wear him down.
#include "game/model/capital_type.h"
#include "game/net/message/worldboss.h"
#include "realm/features/campaigns/arena/rivals.h"
#include "realm/server/belongings.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/tasks.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace WorldbossCGMessage;
using namespace WorldbossGCMessage;

enum BossPhase { STAYS, GONE, COMES };
constexpr i32 COUNTDOWN_STATES[] = {2, 0, 1};
constexpr i32 OWN_RANK = 7, RIVALS = 24, CHENLIU = 26;
constexpr char KIND[] = "worldBoss";
const List<BonusInfoData> REWARDS{{CapitalType::GOLD, 60}, {CapitalType::SILVER, 80000}},
    EXTRA{itemBonus(ItemId::REFINING_STONE, 2)};

struct Boss {
  Phases phases{{1800, 120, 300}};
  i32 told = STAYS, announced = STAYS;
};
const Phased<Boss> keptBoss{"worldBoss"};

// On the map he counts down over his city.
void tellMap(Session& player) {
  constexpr i32 ON_MAP[] = {1, 2, 0};
  Boss& boss = keptBoss(player);
  player.send(
      GC_CITY_STATE,
      {.cityId = CHENLIU, .state = ON_MAP[boss.phases.now(player)], .leftTime = boss.phases.left(player)});
}

Text damageOf(i32 rank) { return std::to_string(940'000 - 31'500 * rank); }

void sendPanel(Session& player) {
  Boss& boss = keptBoss(player);
  const i32 phase = boss.phases.now(player);
  if (std::exchange(boss.told, phase) != phase) tellMap(player);
  player.send(
      GC_WORLD_BOSS_PANLE,
      {.detail =
           {.state = COUNTDOWN_STATES[phase],
            .desc =
                say(player,
                    "Dong Zhuo's heir has risen out of the storm. Wound him before he leaves: "
                    "your damage decides your rank. | 董贼余孽借风暴重生。在其离开前全力讨伐，按伤害排名。"),
            .leftTime = boss.phases.left(player) * 1000,
            .leftProgress = phase == STAYS  ? 20 + boss.phases.left(player) / 30
                            : phase == GONE ? 0
                                            : 100,
            .battleResult = 1},
       .standing = {.rank = OWN_RANK,
                    .skillNum = damageOf(OWN_RANK),
                    .title = 9001,
                    .rankBonuses = REWARDS,
                    .extraRankBonuses = EXTRA,
                    .bonusReceived = isClaimed(player, KIND, 1),
                    .hasExtraBonus = 1}});
}

// Only who looks is told across the whole stage.
void announce(Session& player) {
  Boss& boss = keptBoss(player);
  const i32 phase = boss.phases.now(player);
  if (std::exchange(boss.announced, phase) == phase) return;
  if (phase == STAYS) player.send(GC_SCREEN_BROADCAST, {});
  if (phase == GONE) player.send(GC_IS_SUCCESS, {.result = 1});
}

void sendRanking(Session& player) {
  const RoleInfoData& lord = player.role().info;
  List<WorldBossRankInfoData> ranks;
  for (i32 rank = 1; rank <= RIVALS; ++rank) {
    const Rival rival{rank};
    const bool isOwn = rank == OWN_RANK;
    ranks.push_back({.rank = rank,
                     .country = isOwn ? lord.country : rival.country(),
                     .name = isOwn ? lord.name : rival.name(player),
                     .killNum = damageOf(rank)});
  }
  player.send(GC_WORLD_BOSS_RANK_PANLE, {.ranks = ranks, .self = ranks[OWN_RANK - 1]});
}

}  // namespace

ANSWERS {
  server.entered.add(&server, tellMap);
  watch(server, [](Session& player) {
    Boss& boss = keptBoss(player);
    if (boss.phases.hasBegun() && boss.phases.now(player) != boss.told) sendPanel(player);
  });
  server.on(CG_WORLD_BOSS_PANLE, [](Session& player) {
    announce(player);
    sendPanel(player);
  });
  server.on(CG_WORLD_BOSS_RANK_PANLE, sendRanking);
  server.on(CG_WORLD_BOSS_GET_REWARD, [](Session& player) {
    List<BonusInfoData> all = REWARDS;
    all.insert(all.end(), EXTRA.begin(), EXTRA.end());
    claimOnce(player, KIND, 1, all);
    player.send(GC_WORLD_BOSS_GET_REWARD, {.result = 1});
  });
  server.helps[104] = {
      "The warlord comes to a city of the map and stays for half an hour. | 首领降临大地图后停留半小时。",
      "Attack his city: the damage you do decides your rank. | 进攻其所在城池，按造成伤害排名。",
      "Claim the reward of your rank when it is settled. | 结算后领取排名奖励。"};
}

}  // namespace realm
