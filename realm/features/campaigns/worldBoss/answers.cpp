// The warlord comes to a city, stays for half an hour and goes. Every fight for that city wounds him, and
// other lords wear him down.
#include "game/model/capital_type.h"
#include "game/net/message/worldboss.h"
#include "realm/features/campaigns/arena/rivals.h"
#include "realm/features/social/mail/letters.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/tasks.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace WorldbossCGMessage;
using namespace WorldbossGCMessage;

// The order matters: these values index COUNTDOWN_STATES and ON_MAP and follow the durations in
// Boss::phases, which are 1800 seconds of stay, 120 of absence and 300 of approach.
enum BossPhase { STAYS, GONE, COMES };
constexpr i32 COUNTDOWN_STATES[] = {BossCountdown::UNTIL_HE_LEAVES, BossCountdown::NONE,
                                    BossCountdown::UNTIL_HE_COMES};
constexpr i32 FORMER_RANK = 7, RIVALS = 24, CHENLIU = 26, DAMAGE_OF_A_KILL = 20;
constexpr char KIND[] = "worldBoss";
const List<BonusInfoData> REWARDS{{CapitalType::GOLD, 60}, {CapitalType::SILVER, 80000}};

// The damage of the rival with this rank, falling evenly from 908,500 for rank 1 to 184,000 for
// rank 24. More than 29 rivals would bring it below zero.
i32 damageAt(i32 rank) { return 940'000 - 31'500 * rank; }

struct Boss {
  Phases phases{{1800, 120, 300}};
  // told is the phase that the panel showed last, announced the one that announce handled last,
  // and round the one that beginRound settled last.
  i32 told = STAYS, announced = STAYS, round = 0;
  // Empty until damageOf first needs it, since the starting value depends on the player.
  std::optional<i32> damage;  // that the lord has done
  bool isSought = false;      // he has looked where the warlord is
};
const Phased<Boss> keptBoss{"worldBoss"};

// An experienced lord has fought him before he came here.
i32& damageOf(Session& player) {
  // The starting value is one point above the rival of rank 7, 719,501 against 719,500, which puts
  // an experienced lord in seventh place. The result is a reference, so that battles can add to
  // it.
  Boss& boss = keptBoss(player);
  if (!boss.damage) boss.damage = isNewcomer(player) ? 0 : damageAt(FORMER_RANK) + 1;
  return *boss.damage;
}
i32 rankOf(Session& player) {  // 0: he has not fought
  const i32 damage = damageOf(player);
  i32 rank = damage > 0 ? 1 : 0;
  // One plus the number of rivals with at least as much damage, so a tie goes to the rival. With
  // 719,501 points six rivals are ahead, which gives rank 7. A lord behind all of them gets rank
  // 25.
  for (i32 rival = 1; damage > 0 && rival <= RIVALS; ++rival) rank += damageAt(rival) >= damage;
  return rank;
}

// Sends the boss's state, which the map shows as a countdown above its city.
void tellMap(Session& player) {
  constexpr i32 ON_MAP[] = {BossOnMap::STAYS, BossOnMap::GONE, BossOnMap::COMES};
  Boss& boss = keptBoss(player);
  player.send(
      GC_CITY_STATE,
      {.cityId = CHENLIU, .state = ON_MAP[boss.phases.now(player)], .leftTime = boss.phases.left(player)});
}

List<BonusInfoData> allRewards() {
  List<BonusInfoData> all = REWARDS;
  all.push_back(itemBonus(ItemId::REFINING_STONE, 2));
  return all;
}

// Whoever has not claimed his reward when the next warlord comes finds it in a letter.
void beginRound(Session& player) {
  Boss& boss = keptBoss(player);
  // Runs once for each change of round. Rank and claim must be read before the lines below clear
  // them.
  if (std::exchange(boss.round, boss.phases.round) == boss.phases.round) return;
  if (rankOf(player) > 0 && !isClaimed(player, KIND, 1))
    sendLetter(player, "The warlord's end | 讨伐首领",
               "This is for your rank among those who wounded the warlord. | 这是您上次讨伐首领的排名奖励。",
               allRewards());
  forgetClaims(player, KIND, 1, 1);
  // Zero, not empty: an empty value would make damageOf grant the starting damage again in each
  // round.
  boss.damage = 0;
}

// While he is sought, there is a battle for his city, also where the lord's own country holds it.
void rouseCity(Session& player) {
  Boss& boss = keptBoss(player);
  if (!boss.isSought) return;
  Map& map = mapOf(player);
  if (!isOwn(player, map, CHENLIU)) return;
  const bool isThere = boss.phases.now(player) == STAYS;
  // When the warlord has left but allies are still at the city, nothing changes and isSought stays
  // set, so a later call tries again.
  if (!isThere && alliesAt(player, MapKind::Home, CHENLIU) > 0) return;  // they fight on
  // Once he is gone and the city is calm, this ends the search until the player next opens the
  // panel. tellCity runs only if the fighting flag really changes.
  boss.isSought = isThere;
  if (std::exchange(map.cities.at(CHENLIU).fighting, isThere) != isThere) tellCity(player, map, CHENLIU);
}

void sendPanel(Session& player) {
  Boss& boss = keptBoss(player);
  const i32 phase = boss.phases.now(player), rank = rankOf(player);
  // Recording the phase here stops the watcher from sending the panel again and keeps the map's
  // countdown in step with it.
  if (std::exchange(boss.told, phase) != phase) tellMap(player);
  // The time left is multiplied by 1000 here, while tellMap sends it unscaled. The progress falls
  // from 80 to 20 during his stay: 1800 seconds left give 20 + 60.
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
       .standing = {.rank = rank,
                    .skillNum = std::to_string(damageOf(player)),
                    .title = rank > 0 ? 9001 : 0,
                    .rankBonuses = rank > 0 ? REWARDS : List<BonusInfoData>(),
                    .extraRankBonuses = {itemBonus(ItemId::REFINING_STONE, 2)},
                    .bonusReceived = isClaimed(player, KIND, 1),
                    .hasExtraBonus = rank > 0}});
}

// Announces a new phase across the whole stage. Called only when the player requests the boss's state.
void announce(Session& player) {
  Boss& boss = keptBoss(player);
  const i32 phase = boss.phases.now(player);
  // COMES sends nothing but is still recorded, so the following arrival counts as a change.
  if (std::exchange(boss.announced, phase) == phase) return;
  if (phase == STAYS) player.send(GC_SCREEN_BROADCAST, {});
  if (phase == GONE) player.send(GC_IS_SUCCESS, {.result = 1});
}

void sendRanking(Session& player) {
  const RoleInfoData& lord = player.role().info;
  List<WorldBossRankInfoData> ranks;
  for (i32 number = 1; number <= RIVALS; ++number) {
    const Rival rival{number};
    ranks.push_back({.country = rival.country(),
                     .name = rival.name(player),
                     .killNum = std::to_string(damageAt(number))});
  }
  WorldBossRankInfoData own{.rank = rankOf(player),
                            .country = lord.country,
                            .name = lord.name,
                            .killNum = std::to_string(damageOf(player))};
  // Rank 25 inserts at the end of the 24 rivals, which is still a valid position. A lord without a
  // rank is left out of the list and sent only as self.
  if (own.rank > 0) ranks.insert(ranks.begin() + own.rank - 1, own);
  // Numbers the rows anew, because the rivals below the lord move down: with the lord at rank 7,
  // the seventh rival becomes eighth.
  for (i32 rank = 0; WorldBossRankInfoData & row : ranks) row.rank = ++rank;
  player.send(GC_WORLD_BOSS_RANK_PANLE, {.ranks = ranks, .self = own});
}

}  // namespace

ANSWERS {
  server.entered.add(&server, tellMap);
  watch(server, [](Session& player) {
    Boss& boss = keptBoss(player);
    if (!boss.phases.hasBegun()) return;
    const i32 phase = boss.phases.now(player);
    // The new round must begin before the panel is sent, which would otherwise show the damage and
    // claim of the previous one.
    beginRound(player);
    if (phase != boss.told) sendPanel(player);
    rouseCity(player);
  });
  battleEnded().add(&server, [](Session& player, const Outcome& outcome, Value&) {
    // A battle counts only on the home map, at his city and with heroes of the lord taking part.
    // Victory is not required, since kills alone add damage: 1,000 kills add 20,000.
    const bool isHis = outcome.map == MapKind::Home && outcome.cityId == CHENLIU && !outcome.heroes.empty();
    if (isHis && keptBoss(player).phases.now(player) == STAYS)
      damageOf(player) += DAMAGE_OF_A_KILL * outcome.kills;
  });
  server.on(CG_WORLD_BOSS_PANLE, [](Session& player) {
    keptBoss(player).isSought = true;
    announce(player);
    sendPanel(player);
  });
  server.on(CG_WORLD_BOSS_RANK_PANLE, sendRanking);
  server.on(CG_WORLD_BOSS_GET_REWARD, [](Session& player) {
    if (rankOf(player) > 0) claimOnce(player, KIND, 1, allRewards());
    // The result tells whether the lord has a rank, so a repeated request is answered with
    // success, too.
    player.send(GC_WORLD_BOSS_GET_REWARD, {.result = rankOf(player) > 0});
  });
  server.helps[104] = {
      "The warlord comes to a city of the map and stays for half an hour. | 首领降临大地图后停留半小时。",
      "Attack his city: the damage you do decides your rank. | 进攻其所在城池，按造成伤害排名。",
      "Claim the reward of your rank before the next one comes. | 请在下一位首领降临前领取排名奖励。"};
}

}  // namespace realm
