#pragma once
#include "game/base/timer_clock.h"
#include "game/model/session_model.h"
#include "game/net/message/slave.h"

namespace game {

class UserHeroData;

namespace ApplicationCMD {
inline constexpr Action<> UPDATE_SLAVE_TIME{"updateSlaveTime"};  // the clock of a captured hero was restarted
}

// The player's prison camp for heroes of other players, and the player's heroes in camps of others.
class SlaveModelLocator final : public SessionModel<SlaveModelLocator> {
 public:
  Text catchDesc;
  i32 campLevel = 0;  // 0: not built
  u32 campColor = 0xFFFFFF;
  i32 workLevel = 0;
  u32 workColor = 0xFFFFFF;
  i32 workCost = 0;  // price of the next level; 0: there is none
  i32 dailyCatchMax = 0;
  i32 campFormula = 0;  // id of the item that builds or upgrades the camp
  Text campFormulaName;
  List<Text> campLevelDesc, workLevelDesc;
  List<SlaveData> slaveList;
  std::unordered_map<Long, Ref<TimerClock>> heroSlaveList;

  void initialize();
  void setSlaves(List<SlaveData> slaves);
  static ClockKey escapeClockOf(const SlaveData& slave) { return "slaveRun" + std::to_string(slave.id); }

  // The clock of a captured hero; it has expired until the server sends a time. Null for other heroes.
  TimerClock* getHeroEscapeClock(const UserHeroData& hero);
  void setEscapeTime(Long heroUUID, i32 seconds);
};

inline SlaveModelLocator& prisonCamp() { return SlaveModelLocator::instance(); }

}  // namespace game
