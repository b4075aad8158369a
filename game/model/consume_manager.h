#pragma once
#include <functional>

#include "engine/core/types.h"

namespace game {
using namespace engine;

// For which paid actions the player wants to be asked first. They come in groups, from a sheet that also
// names those that he is always asked for. "Don't ask again" in the question counts for the whole group.
class ConsumeManager {
 public:
  struct Notice {
    i32 type = 0;  // the group
    Text name, info;
    List<i32> consumeTypes;
    i32 alertID() const { return 20'000 + type; }  // its switch in AlertModelLocator
    bool isSelected() const;
  };
  static inline List<Notice> noticeList;  // in the order of the sheet

  static void loadDatas(std::function<void()> callback = {});
  static void setSelect(i32 groupType, bool selected);  // 0: all groups
  static bool checkNeedAlert(i32 consumeType) { return isWanted(alertOf(consumeType)); }
  static bool checkNeedAlertOther(i32 groupType);
  static i32 alertOf(i32 consumeType);  // for TipManager::alert: -1 when it cannot be switched off

 private:
  static bool isWanted(i32 alertID);
  static inline List<i32> mustNotices_;
};

}  // namespace game
