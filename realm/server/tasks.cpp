/*
 * Works out how far a player has come with the tasks of a list and lets him claim their rewards.
 * Progress is the total from deedsOf() minus the count kept under "doneBefore"; claims are marks
 * under "claimed". Both use keys made of the list's kind and the task's id. state() joins progress
 * and claim into a RewardState, and claim() pays out only after asking it. beginAnew() starts a
 * new period by dropping the claims and noting the present totals.
 */
#include "realm/server/tasks.h"

#include "game/constant/screen_type.h"
#include "game/constant/window_type.h"
#include "game/net/states.h"

namespace realm {
namespace {

using namespace ScreenType;
using namespace WindowType;

struct DeedRow {
  Deed deed;
  const char* text = nullptr;
  i32 place;
};
constexpr DeedRow DEEDS[] = {
    {Deed::LogIn, "Log in | 上朝理政", 0},
    {Deed::SettleAffair, "Settle affairs of state | 处理政务", WINDOW_GOVER},
    {Deed::UpgradeBuilding, "Upgrade buildings | 升级建筑", WINDOW_BUILDING_1},
    {Deed::RecruitHero, "Recruit heroes | 招募武将", WINDOW_PUB},
    {Deed::TrainHero, "Drill heroes | 训练武将", WINDOW_TRAIN_HERO},
    {Deed::WearEquipment, "Equip heroes | 为武将穿戴装备", WINDOW_HERO},
    {Deed::BuyInShop, "Buy in a shop | 在商店购物", WINDOW_SHOP},
    {Deed::ResearchTechnology, "Research technologies | 研究科技", GROUP_TECH},
    {Deed::WinBattle, "Win battles | 赢得战斗", MISSION_SCREEN},
    {Deed::ClearRaid, "Clear stages of the campaign | 通关战役关卡", MISSION_SCREEN},
    {Deed::FightInArena, "Fight in the arena | 参加竞技场", ARENA_SCREEN},
    {Deed::MarchOnMap, "March on the map | 在世界地图行军", WORLD_SCREEN},
    {Deed::TakeCity, "Take cities | 攻占城池", WORLD_SCREEN},
    {Deed::SignIn, "Sign in | 每日签到", WINDOW_DAILY_SIGN},
    {Deed::Chat, "Speak in the chat | 在聊天中发言", 0},
    {Deed::FinishDispatch, "Complete dispatches | 完成派遣任务", WINDOW_DISPACHE_TASK},
    {Deed::SettleEvent, "Settle incidents on the map | 处理地图事件", WINDOW_RANDOM_EVENT}};

// The result of the search is used unchecked, so each deed that a task uses needs a row in DEEDS.
const DeedRow& rowOf(Deed deed) { return *std::ranges::find(DEEDS, deed, &DeedRow::deed); }
// Kind "day" and id 12 give "day12". A kind "day1" would give the same key for id 2, so kinds must
// not differ by digits at the end alone.
Text keyOf(const char* kind, i32 id) { return kind + std::to_string(id); }

}  // namespace

bool isClaimed(Session& player, const char* kind, i32 id) {
  return player.role().features["claimed"].has(keyOf(kind, id));
}

// The mark is set before the reward is given, and a second call with the same kind and id does
// nothing.
void claimOnce(Session& player, const char* kind, i32 id, const List<BonusInfoData>& rewards) {
  if (isClaimed(player, kind, id)) return;
  player.role().features["claimed"].set(keyOf(kind, id), true);
  reward(player, rewards);
}

i32 taskState(i32 rewardState) {
  return rewardState == RewardState::CLAIMABLE ? TaskState::CLAIMABLE
         : rewardState == RewardState::CLAIMED ? TaskState::CLAIMED
                                               : TaskState::IN_PROGRESS;
}

i32 rewardState(Session& player, const char* kind, i32 id, bool isReached) {
  // The claim is looked up first, so a reward stays CLAIMED even when isReached is false.
  return isClaimed(player, kind, id) ? RewardState::CLAIMED
         : isReached                 ? RewardState::CLAIMABLE
                                     : RewardState::AHEAD;
}

void forgetClaims(Session& player, const char* kind, i32 first, i32 last) {
  for (i32 id = first; id <= last; ++id) player.role().features["claimed"].erase(keyOf(kind, id));
}

Text Task::text(Session& player) const { return say(player, rowOf(deed).text); }
i32 Task::place() const { return rowOf(deed).place; }

// Fills in a copy, because the list itself holds no player's progress. at() throws for an id
// outside the list.
Task TaskList::task(Session& player, i32 id) const {
  Task task = tasks.at(id - 1);
  task.before = player.role().features["doneBefore"][keyOf(kind, id)].toInt();
  return task;
}

void TaskList::beginAnew(Session& player) const {
  const auto last = static_cast<i32>(tasks.size());
  forgetClaims(player, kind, 1, last);
  for (i32 id = 1; id <= last; ++id) {
    const Deed deed = tasks[id - 1].deed;
    // Today's login is already counted, but belongs to the new period.
    const i32 isHere = deed == Deed::LogIn;
    // With 30 battles won so far, 30 is stored, and at 34 the task shows 4. A login total of 8 is
    // stored as 7, so the task starts at 1.
    player.role().features["doneBefore"].set(keyOf(kind, id), deedsOf(player, deed) - isHere);
  }
}

i32 TaskList::state(Session& player, i32 id) const {
  // The range is checked before task() is called, which would throw. An unclaimed id outside the
  // list is AHEAD.
  return rewardState(player, kind, id, id >= 1 && id <= std::ssize(tasks) && task(player, id).isDone(player));
}

bool TaskList::claim(Session& player, i32 id) const {
  if (state(player, id) != 1) return false;
  claimOnce(player, kind, id, tasks[id - 1].rewards);
  return true;
}

i32 TaskList::claimedCount(Session& player) const {
  i32 count = 0;
  for (i32 id = 1; id <= std::ssize(tasks); ++id) count += isClaimed(player, kind, id);
  return count;
}
i32 TaskList::readyCount(Session& player) const {
  i32 count = 0;
  for (i32 id = 1; id <= std::ssize(tasks); ++id) count += state(player, id) == 1;
  return count;
}

}  // namespace realm
