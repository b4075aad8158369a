// The programme for returning players. It starts on its third day.
#include "game/constant/game_func_type.h"
#include "game/net/message/playercomeback.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/server/waiting.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace PlayercomebackCGMessage;
using namespace PlayercomebackGCMessage;

constexpr i32 DAYS = 7, TASKS = 5;  // TASKS: per day
// A full day of tasks gives 5 * 20 = 100 points, exactly the last entry of TARGETS, so the top
// milestone of a day needs all five of its tasks.
constexpr i32 POINTS = 20, COINS = 30;
// The cap keeps the result a valid day number after the seventh login day: a player with ten login
// days still counts as being on day 7.
i32 dayNow(Session& player) { return std::min(loginDays(player), DAYS); }

// A gift counts as reached from its day on, so one that was missed can still be claimed later. Day
// 7 asks for plainPrize(8), one past DAYS.
const Ladder gifts{{.kind = "returnGifts",
                    .steps = DAYS,
                    .isReached = [](Session& player, i32 day) { return day <= dayNow(player); },
                    .rewards =
                        [](i32 day) {
                          return List<BonusInfoData>{richPrize(day), plainPrize(day), plainPrize(day + 1)};
                        }}};

// The first task of each day is to log in. The others change daily.
constexpr std::pair<const char*, Deed> DEEDS[] = {
    {"Old duties | 重理旧政", Deed::SettleAffair},    {"Fresh drill | 整军备武", Deed::TrainHero},
    {"First blood | 旗开得胜", Deed::WinBattle},      {"Old friends | 旧友重逢", Deed::Chat},
    {"Full wagons | 补充辎重", Deed::BuyInShop},      {"Roll call | 点卯应到", Deed::SignIn},
    {"Back on the road | 重踏征途", Deed::MarchOnMap}};
// One flat list holds all 35 tasks, and a task's id is its position plus one. Day d owns the ids
// (d - 1) * 5 + 1 to d * 5, so id 8 is the third task of day 2. Changing the order or TASKS shifts
// every later id.
const TaskList tasks{"returnTasks", [] {
                       List<Task> all;
                       for (i32 day = 1; day <= DAYS; ++day) {
                         all.push_back({"The return | 故人归来", Deed::LogIn, 1, {}});
                         for (i32 place = 1; place < TASKS; ++place) {
                           // The window into DEEDS slides by one entry a day: day 1 takes entries
                           // 1 to 4, day 7 wraps round to 0 to 3. With four places and seven
                           // entries no deed appears twice on one day.
                           const auto& [name, deed] = DEEDS[(day - 1 + place) % std::ssize(DEEDS)];
                           // The day number serves as the required count, so the same deed is
                           // asked for three times on day 3 and seven times on day 7.
                           all.push_back({name, deed, day, {}});
                         }
                       }
                       return all;
                     }()};

// Activity is not stored but summed from the task states on each call. Tasks in state 2 count;
// those in state 1, which the welcome counter treats as waiting, do not yet. Three tasks in state
// 2 make 60 points.
i32 pointsOf(Session& player, i32 day) {
  i32 points = 0;
  for (i32 id = (day - 1) * TASKS + 1; id <= day * TASKS; ++id)
    points += POINTS * (tasks.state(player, id) == 2);
  return points;
}

// Eight milestones per day. Their ids are numbered across all days.
constexpr i32 TARGETS[] = {10, 20, 35, 50, 60, 75, 90, 100};
constexpr i32 MILESTONES = std::size(TARGETS);
// Ids start at 1, hence the shift before dividing: milestone 8 still belongs to day 1, and 9 opens
// day 2.
i32 dayOf(i32 milestone) { return (milestone - 1) / MILESTONES + 1; }
// The targets repeat daily: milestone 9 needs 10 points again, and 16 needs 100.
i32 targetOf(i32 milestone) { return TARGETS[(milestone - 1) % MILESTONES]; }
// A milestone looks at the points of its own day alone, so activity from day 2 cannot open a chest
// of day 1. The prize number wraps as well: id 7 gives plainPrize(8), id 8 gives plainPrize(1).
const Ladder milestones{
    {.kind = "returnMilestones",
     .steps = DAYS * MILESTONES,
     .isReached = [](Session& player, i32 id) { return pointsOf(player, dayOf(id)) >= targetOf(id); },
     .rewards = [](i32 id) { return List<BonusInfoData>{plainPrize(id % MILESTONES + 1)}; }}};

// A limit of 0 means no limit. Kind 3 is paid out as a rich prize, the other kinds as plain ones.
struct Good {
  const char* name = nullptr;
  i32 price, limit, kind;
};
constexpr Good GOODS[] = {
    {"Traveller's purse | 归乡盘缠", 10, 5, 1}, {"Old campaign notes | 旧时兵法", 20, 3, 2},
    {"Saved provisions | 久藏军粮", 15, 0, 1},  {"Kept gems | 珍藏宝石", 60, 1, 3},
    {"Veteran's pay | 老兵军饷", 25, 4, 2},     {"Gift of the court | 朝廷赏赐", 120, 1, 3}};
// A fresh purse already holds 40 coins. The entries of bought follow the order of GOODS, at index
// id - 1.
struct Purse {
  i32 coins = 40;
  std::array<i32, std::size(GOODS)> bought{};
};
Purse& purseOf(Session& player) { return kept<Purse>(player, "returnPurse"); }

void sendGifts(Session& player) {
  // endTime is sent in milliseconds. Starting the product with 1000LL makes it 64 bits wide, as
  // several days in milliseconds would not fit in an i32.
  player.send(GC_PLAYER_COMEBACK_PANEL,
              {.days = gifts.rows<PlayerComeBackBonusData>(
                   player,
                   [](i32 day, i32 state, const List<BonusInfoData>& rewards) {
                     return PlayerComeBackBonusData{
                         .day = day,
                         .bonus = rewards,
                         .bonusState = state == RewardState::CLAIMED     ? ComeBackState::CLAIMED
                                       : state == RewardState::CLAIMABLE ? ComeBackState::CLAIMABLE
                                                                         : ComeBackState::AHEAD};
                   }),
               .extraInfo = Text(
                   "{\"endTime\":" + std::to_string(1000LL * (DAYS - dayNow(player)) * DAY + 999) + "}")});
}

void sendTasks(Session& player, i32 day) {
  const i32 points = pointsOf(player, day);
  List<PlayerComeBackActivationInfoMsgData> boxes;
  for (i32 id = (day - 1) * MILESTONES + 1; id <= day * MILESTONES; ++id) {
    // The first milestone of a day starts from 0; taking targetOf(id - 1) there would wrap to the
    // 100 of the day before.
    const i32 former = (id - 1) % MILESTONES ? targetOf(id - 1) : 0;
    // Each box shows the progress within its own stretch of the bar. With 40 points, the box from
    // 35 to 50 shows 100 * 5 / 15 = 33, the one before it is cut from 133 to 100, and the one
    // after it is raised from -100 to 0.
    const i32 percent = std::clamp(100 * (points - former) / (targetOf(id) - former), 0, 100);
    const i32 state = milestones.state(player, id);
    boxes.push_back({.rewardId = id,
                     .rewardState = state == RewardState::CLAIMABLE ? ActivationState::CLAIMABLE
                                    : state == RewardState::AHEAD   ? ActivationState::AHEAD
                                                                    : ActivationState::CLAIMED,
                     .activationTarget = targetOf(id),
                     .reward = milestones.rules.rewards(id),
                     .percent = percent});
  }
  List<PlayerComeBackTaskInfoMsgData> rows;
  for (i32 id = (day - 1) * TASKS + 1; id <= day * TASKS; ++id) {
    const Task& task = tasks.tasks[id - 1];
    // Days still to come can be looked at, but their tasks are shown in state 0 whatever the
    // player has done. This matches the reward handler, which turns such days down.
    const i32 state = day <= dayNow(player) ? tasks.state(player, id) : 0;
    rows.push_back({.taskId = id,
                    .taskName = say(player, task.name),
                    .taskDes = task.text(player),
                    .taskTarget = std::to_string(task.needed),
                    .taskSchedule = std::to_string(task.done(player)),
                    .activation = POINTS,
                    .comeBackCoin = COINS,
                    .taskState = taskState(state)});
  }
  player.send(GC_PLAYER_COMEBACK_TASK_PANEL, {.day = day,
                                              .unlockDays = dayNow(player),
                                              .currActivation = points,
                                              .leftTime = 12 * HOUR,
                                              .activationInfos = boxes,
                                              .taskInfos = rows});
}

void sendShop(Session& player) {
  const Purse& purse = purseOf(player);
  List<PlayerComeBackShopInfoMsgData> goods;
  // The id runs beside the loop from 1, so it has to be raised at the end of each pass.
  for (i32 id = 1; const Good& good : GOODS) {
    goods.push_back({.rewardId = id,
                     .reward = {good.kind == 3 ? richPrize(id) : plainPrize(id)},
                     .price = good.price,
                     .buyLimit = good.limit,
                     .buyCount = purse.bought[id - 1],
                     .rewardName = say(player, good.name),
                     .rewardType = good.kind});
    ++id;
  }
  player.send(GC_PLAYER_COMEBACK_SHOP_PANEL,
              {.comeBackCoin = purse.coins, .leftTime = (DAYS - dayNow(player)) * DAY, .shopInfos = goods});
}

const Waiting welcome{GameFuncType::QUICK_PLAYER_RETURNED, [](Session& player) {
                        static const auto readyRewards = readyIn({&gifts, &milestones});
                        i32 count = readyRewards(player);
                        // On day 3 this looks at ids 1 to 15, which leaves out tasks that could
                        // not be claimed yet.
                        for (i32 id = 1; id <= dayNow(player) * TASKS; ++id)
                          count += tasks.state(player, id) == 1;
                        return count;
                      }};

}  // namespace

ANSWERS {
  server.on(CG_REQ_PLAYER_COMEBACK_PANEL, sendGifts);
  server.on(CG_REQ_COMEBACK_BONUS, [](Session& player, i32 day) {
    if (gifts.claim(player, day)) sendGifts(player);
  });
  server.on(CG_REQ_PLAYER_COMEBACK_TASK_PANEL, [](Session& player, i32 day) {
    // A day outside the programme falls back to the player's current day, which keeps the
    // precondition of sendTasks.
    sendTasks(player, day >= 1 && day <= DAYS ? day : dayNow(player));
  });
  server.on(CG_PLAYER_COMEBACK_TASK_REWARD, [](Session& player, i32 id) {
    const i32 day = (id - 1) / TASKS + 1;
    // The day is tested first, so claim is not even tried for a later day: on day 2, id 11 belongs
    // to day 3 and is dropped. Coins follow only a successful claim.
    if (day > dayNow(player) || !tasks.claim(player, id)) return;
    purseOf(player).coins += COINS;
    sendTasks(player, day);
  });
  server.on(CG_PLAYER_COMEBACK_ACTIVATION_REWARD, [](Session& player, i32 id) {
    if (milestones.claim(player, id)) sendTasks(player, dayOf(id));
  });
  server.on(CG_REQ_PLAYER_COMEBACK_SHOP_PANEL, sendShop);
  server.on(CG_PLAYER_COMEBACK_SHOPPING, [](Session& player, i32 id, i32 count) {
    // Both checks must come before anything else: id is used as an index below, and a negative
    // count would add coins instead of taking them.
    if (id < 1 || id > std::ssize(GOODS) || count < 1) return;
    const Good& good = GOODS[id - 1];
    Purse& purse = purseOf(player);
    i32& bought = purse.bought[id - 1];
    // Dividing avoids the overflow that count * price could cause with a huge count. With 40 coins
    // and a price of 15 at most 2 can be bought, and the product below can no longer exceed the
    // purse.
    if (count > purse.coins / good.price)
      return tell(player, "You do not have enough return coins. | 回归币不足。");
    // With a limit of 5 and 3 already bought, up to 2 more pass. Comparing with the remainder
    // avoids adding an unchecked count to bought.
    if (good.limit > 0 && count > good.limit - bought) return;
    purse.coins -= count * good.price;
    bought += count;
    reward(player, List<BonusInfoData>(static_cast<std::size_t>(count),
                                       good.kind == 3 ? richPrize(id) : plainPrize(id)));
    sendShop(player);
  });
  server.helps[55] = {
      "Returning lords find a gift waiting on each of seven days. | 回归的玩家连续七日可领取礼物。"};
  server.helps[160] = {"Tasks earn activity and return coins. | 完成任务可获得活跃度与回归币。",
                       "Activity opens the chests along the bar. | 活跃度达到目标可领取奖励。"};
  server.helps[163] = {
      "The shop takes return coins and closes with the event. | 回归商店使用回归币，活动结束时关闭。"};
}

}  // namespace realm
