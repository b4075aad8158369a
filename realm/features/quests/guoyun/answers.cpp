/*
 * Runs the totem board, on which five country tasks come round again every six hours. The
 * country's progress is not stored but computed: the first three tasks stand at the goal, and the
 * other two lag behind it by what the player still has to do. Stars, kept as features of the role,
 * multiply a task's reward, and one red packet can be claimed per round. beginRound is watched and
 * clears tasks, claims and stars together, while the handlers that change something send the panel
 * again afterwards.
 */
#include "game/constant/game_func_type.h"
#include "game/net/message/countrytotems.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/tasks.h"
#include "realm/server/waiting.h"

// The country's tasks. Three are complete; the other two need the player's contribution.

namespace realm {
namespace {

using namespace CountrytotemsCGMessage;
using namespace CountrytotemsGCMessage;
using enum Deed;

// FINISHED_BY_OTHERS is compared with task ids, so it covers tasks 1 to 3 and depends on the order
// of TASKS.
constexpr i32 GOAL = 200, FINISHED_BY_OTHERS = 3, MOST_STARS = 5, STAR_GOLD = 10, PACKETS = 20,
              OWN_SHARE = 88;
// The reward lists stay empty because the rewards depend on the stars and come from rewardsOf. A
// task's place in the list, counted from 1, is its id.
const TaskList TASKS{"totem",
                     {{"Full courts | 百官朝贺", LogIn, 1, {}},
                      {"Good government | 政通人和", SettleAffair, 2, {}},
                      {"Rising roofs | 百业兴旺", UpgradeBuilding, 1, {}},
                      {"Feared abroad | 威震四方", WinBattle, 3, {}},
                      {"Wider borders | 开疆辟土", TakeCity, 1, {}}}};
// These names fill the ranking and the red packet list, and packetsLeft counts them as takers, so
// a longer list leaves fewer packets.
const char* const LORDS[] = {"Liu Yan | 刘焉", "Tao Qian | 陶谦", "Kong Rong | 孔融", "Ma Teng | 马腾"};

struct Board {
  Period round{6 * 3600};
};
Period& roundOf(Session& player) { return kept<Board>(player, "totems").round; }
// Only the stars bought are stored, under a key for each task such as totemStars4. starsOf adds
// those that a task starts with.
Value& raisedStars(Session& player, i32 id) {
  return player.role().features["totemStars" + std::to_string(id)];
}
// With no stars bought, tasks 1 to 5 have 2, 3, 1, 2 and 3 stars.
i32 starsOf(Session& player, i32 id) { return 1 + id % 3 + raisedStars(player, id).toInt(); }
// Task 1 with its 2 starting stars gives 20,000 silver and 8 gold.
List<BonusInfoData> rewardsOf(Session& player, i32 id) {
  return {{CapitalType::SILVER, 10'000 * starsOf(player, id)}, {CapitalType::GOLD, 4 * starsOf(player, id)}};
}
// Task 4 needs 3 victories: after one of them the count is 200 - 3 + 1 = 198, and it reaches GOAL
// when the player's own share is done.
i32 countryCount(Session& player, i32 id) {
  return id <= FINISHED_BY_OTHERS
             ? GOAL
             : GOAL - TASKS.task(player, id).needed + TASKS.task(player, id).done(player);
}
i32 shareOf(Session& player) { return isClaimed(player, "redPacket", 1) ? OWN_SHARE : 0; }
// The lords hold 4 of the 20 packets, so 16 are left, or 15 once the player has claimed one.
i32 packetsLeft(Session& player) {
  return PACKETS - static_cast<i32>(std::size(LORDS)) - (shareOf(player) > 0);
}

void sendPanel(Session& player) {
  auto tasks = TASKS.rows(player, [&](i32 id, const Task&, i32 state) {
    return CountryTotemsTaskInfoData{.taskId = id,
                                     .icon = id,
                                     .star = starsOf(player, id),
                                     .finished = countryCount(player, id) == GOAL,
                                     .existReward = state == 1};
  });
  player.send(GC_COUNTRY_TOTEMS_PANEL, {.taskList = tasks,
                                        .tasking = 1,
                                        .countDown = roundOf(player).left(player),
                                        .goldCount = 1500,
                                        .redPacketNum = PACKETS,
                                        .redPacketLeftNum = packetsLeft(player),
                                        .goldNum = shareOf(player),
                                        .isActivate = 1});
}

// Everything that belongs to the round is cleared before the panel is sent, so that the client
// sees the new values. Forgetting the red packet's claim also brings shareOf back to 0.
void beginRound(Session& player) {
  if (!roundOf(player).isNew(player)) return;
  TASKS.beginAnew(player);
  forgetClaims(player, "redPacket", 1, 1);
  for (i32 id = 1; id <= std::ssize(TASKS.tasks); ++id) raisedStars(player, id) = 0;
  sendPanel(player);
}

void sendDetails(Session& player, i32 id) {
  const Task task = TASKS.task(player, id);
  player.send(GC_COUNTRY_TOTEMS_TASK_DETAILS, {.taskId = id,
                                               .icon = id,
                                               .name = say(player, task.name),
                                               .star = starsOf(player, id),
                                               .desc = task.text(player),
                                               .finishNum = countryCount(player, id),
                                               .goalNum = GOAL,
                                               .brushCost = STAR_GOLD,
                                               .rewards = rewardsOf(player, id),
                                               .myFinishNum = task.done(player),
                                               .myGoalNum = task.needed,
                                               .existReward = TASKS.state(player, id) == 1});
}

void sendRanking(Session& player, i32 id) {
  const Task task = TASKS.task(player, id);
  List<CountryTotemsTaskRankCharData> ranks;
  List<CountryTotemsTaskRankRewardsData> tiers;
  // Places 1 to 4 get counts of 60, 30, 20 and 15 and prizes of 120, 60, 40 and 30 gold. The place
  // moves on in the last expression that uses it, so the rank must be added before the tier.
  for (i32 place = 1; const char* lord : LORDS) {
    ranks.push_back({.charName = say(player, lord), .level = 70 - 3 * place, .finishNum = 60 / place});
    tiers.push_back({{{.prizeType = CapitalType::GOLD, .amount = 120 / place++}}});
  }
  player.send(GC_COUNTRY_TOTEMS_TASK_RANK, {.taskId = id,
                                            .name = say(player, task.name),
                                            .ranks = ranks,
                                            .rewards = tiers,
                                            .myRank = task.done(player) > 0 ? 37 : 0,
                                            .myFinishNum = task.done(player)});
}

const Waiting shares{GameFuncType::GUOYUN_OPEN, [](Session& player) { return TASKS.readyCount(player); }};

}  // namespace

ANSWERS {
  watch(server, beginRound);
  server.on(CG_REQ_COUNTRY_TOTEMS_PANEL, sendPanel);
  server.on(CG_COUNTRY_TOTEMS_TASK_DETAILS, sendDetails);
  server.on(CG_COUNTRY_TOTEMS_TASK_RANK, sendRanking);
  server.on(CG_COUNTRY_TOTEMS_TASH_BRUSH_STAR, [](Session& player, i32 id) {
    // The payment stands last in the condition, so gold is taken only when a star can still be
    // added. A claimed task is refused because its reward has already been paid. Task 3 starts
    // with 1 star and can be raised four times, for 40 gold in all.
    if (starsOf(player, id) >= MOST_STARS || isClaimed(player, TASKS.kind, id) ||
        !take(player, {{CapitalType::GOLD, STAR_GOLD}}))
      return;
    raisedStars(player, id) = raisedStars(player, id).toInt() + 1;
    sendDetails(player, id);
    sendPanel(player);
  });
  server.on(CG_COUNTRY_TOTEMS_TASK_REWARD, [](Session& player, i32 id) {
    // The reward is worked out at the moment of the claim, so stars must be bought before it.
    if (TASKS.claim(player, id)) reward(player, rewardsOf(player, id));
    sendDetails(player, id);
    sendPanel(player);
  });
  server.on(CG_COUNTRY_TOTEMS_REWARD_REDPACKET, [](Session& player) {
    // The kind and the id 1 must match those in shareOf and beginRound, or the share would not
    // show or would not be reset.
    claimOnce(player, "redPacket", 1, {{CapitalType::GOLD, OWN_SHARE}});
    sendPanel(player);
  });
  server.on(CG_COUNTRY_TOTEMS_RED_PACKET_DETAILS, [](Session& player) {
    List<RedPacketDetailData> grabs;
    // Whole division gives the lords 150, 75, 50 and 37 gold, at 12:01 to 12:04.
    for (i32 turn = 1; const char* lord : LORDS) {
      grabs.push_back({.charName = say(player, lord),
                       .getGoldNum = 150 / turn,
                       .time = "12:0" + std::to_string(turn),
                       .bestLuck = turn == 1});
      ++turn;
    }
    // The player's own packet follows the lords', with a later time, and appears only after the
    // claim.
    if (shareOf(player) > 0)
      grabs.push_back({.charName = player.role().info.name, .getGoldNum = OWN_SHARE, .time = "12:09"});
    player.send(GC_COUNTRY_TOTEMS_RED_PACKET_DETAILS, {.redPacketNum = PACKETS,
                                                       .redPacketLeftNum = packetsLeft(player),
                                                       .goldNum = shareOf(player),
                                                       .grabs = grabs});
  });
  server.helps[54] = {
      "The whole kingdom works on five tasks; each fills the totem. | 全国共同完成五项任务，点亮图腾。",
      "Do your share to claim a reward; stars raise it. | 完成个人进度即可领奖，星级越高奖励越多。",
      "Each lord may grab one red packet. | 每位主公可抢一个红包。"};
}

}  // namespace realm
