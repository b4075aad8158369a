#pragma once
#include <functional>

#include "game/constant/consume_type.h"

namespace game {
using namespace engine;

// The paid actions for which the player wants to confirm the price. They are arranged in groups by a sheet,
// which also lists the actions that are always confirmed. "Don't ask again" applies to the whole group.
class ConsumeManager {
 public:
  struct Notice {
    i32 type = 0;  // the number of the group
    Text name, info;
    List<i32> consumeTypes;
    List<Text> names;                              // of actions whose numbers the operator gives
    i32 alertID() const { return 20'000 + type; }  // its setting in AlertModelLocator
    bool isSelected() const;
  };
  static inline List<Notice> noticeList;  // in the order of the sheet

  static void loadDatas(std::function<void()> callback = {});
  static void setSelect(i32 groupType, bool selected);  // 0: all groups
  static bool checkNeedAlert(const PaidAction& action) { return isWanted(alertOf(action)); }
  static bool checkNeedAlertOther(i32 groupType);
  static i32 alertOf(const PaidAction& action);  // for TipManager::alert; -1 if it cannot be suppressed
  static Text coveredBy(i32 alertID);  // what an alert's group contains; empty for alerts about other things

 private:
  static bool isWanted(i32 alertID);
  static inline List<std::pair<Text, i32>> mustNotices_;
};

}  // namespace game
