/*
 * Hands out chests for finished tasks and opens them one by one for food. A task's progress is its
 * preset count plus the player's deeds and is worked out anew each time; only the number of chests
 * and the paid flags are kept. The counter, the panel and the reward handler share the test in
 * isDone().
 */
#include "game/constant/game_func_type.h"
#include "game/net/message/mobilizetask.h"
#include "realm/features/country/country/duties.h"
#include "realm/server/deeds.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

using namespace ApplicationCMD;
using namespace MobilizetaskCGMessage;

struct Duty {
  const char *name = nullptr, *description = nullptr;
  i32 done, needed, boxes;
  std::optional<Deed> deed = {};  // player actions that are added to done

  // The cap lets isDone() compare for equality: 4 preset wins and 7 more make 11 but count as 10.
  i32 doneBy(Session& player) const { return std::min(done + (deed ? deedsOf(player, *deed) : 0), needed); }
  bool isDone(Session& player) const { return doneBy(player) == needed; }
};
// The index is the task id sent to the client and the place in isPaid, so a new order would give
// paid flags to other tasks.
constexpr Duty DUTIES[] = {{"Muster | 点兵", "Recruit soldiers. | 招募士兵", 5000, 5000, 3},
                           {"Vanguard | 先登", "Take part in sieges. | 参与攻城战", 3, 3, 5},
                           {"Slaughter | 破敌", "Win battles. | 赢得战斗", 4, 10, 8, Deed::WinBattle},
                           {"Conquest | 拓土", "Take a city. | 攻占一座城池", 0, 1, 4, Deed::TakeCity}};

struct Mobilisation {
  i32 boxes = 12;
  std::array<bool, std::size(DUTIES)> isPaid{};
};
Mobilisation& mobilisationOf(Session& player) { return kept<Mobilisation>(player, "mobilisation"); }

const Waiting boxes{GameFuncType::OPEN_DONGYUAN, [](Session& player) {
                      const Mobilisation& state = mobilisationOf(player);
                      i32 count = state.boxes;
                      // Adds one for each finished, unpaid task, however many chests it brings.
                      // With no deeds yet this gives 12 + 2.
                      for (std::size_t i = 0; i < std::size(DUTIES); ++i)
                        count += !state.isPaid[i] && DUTIES[i].isDone(player);
                      return count;
                    }};

void showPanel(Session& player) {
  const Mobilisation& state = mobilisationOf(player);
  List<MobilizeTaskInfoMsgData> tasks;
  // tasks.size() is the index of the current duty, as it is read before the entry is added.
  for (const Duty& duty : DUTIES)
    tasks.push_back({.taskId = static_cast<i32>(tasks.size()),
                     .taskName = say(player, duty.name),
                     .taskDes = say(player, duty.description),
                     .taskTarget = std::to_string(duty.needed),
                     .taskSchedule = std::to_string(duty.doneBy(player)),
                     .rewardBox = duty.boxes,
                     .taskState = state.isPaid[tasks.size()] ? 2 : duty.isDone(player)});
  player.send(GC_MOBILIZE_TASK_PANEL, {state.boxes, tasks});
}

}  // namespace

ANSWERS {
  server.helps[159] = {
      "Each task of the war effort earns chests. Hold the button to keep opening them. | "
      "完成动员任务可获得宝箱，长按按钮可连续开启。"};
  server.on(CG_MOBILIZE_TASK_PANEL, showPanel);
  server.on(CG_MOBILIZE_TASK_REWARD, [](Session& player, i32 id) {
    Mobilisation& state = mobilisationOf(player);
    // A negative id becomes a huge number, so one comparison covers both ends of the range.
    const auto index = static_cast<std::size_t>(id);
    // The exchange comes last so that an unfinished task is not marked as paid.
    if (index < std::size(DUTIES) && DUTIES[index].isDone(player) &&
        !std::exchange(state.isPaid[index], true))
      state.boxes += DUTIES[index].boxes;
    showPanel(player);
  });
  server.on(CG_MOBILIZE_TASK_OPEN_BOX, [](Session& player) {
    // The count before the decrement sets the amount: 12 chests give 500 food, 11 give 800, then
    // 700 and 600.
    if (i32& boxes = mobilisationOf(player).boxes; boxes > 0)
      reward(player, {{CapitalType::FOOD, 500 + 100 * (boxes-- % 4)}});
    showPanel(player);
  });
}

}  // namespace realm
