#pragma once
#include "game/model/session_model.h"
#include "game/net/message/baojian.h"

namespace game {

// The novice tasks and their boxes, as the server told them last.
class BaojianQuestManager final : public SessionModel<BaojianQuestManager> {
 public:
  static constexpr i32 CLAIMABLE = 1, IN_PROGRESS = 2, CLAIMED = 3;  // of a task
  static constexpr i32 BOX_OPENED = 2;

  List<BaoJianTaskInfoMsgData> baojiangData;
  List<BaoJianBoxInfoMsgData> boxInfos;

  void initialize();  // asks for the lists, so that the home screen knows whether a reward waits
  bool getIsCanReward() const;
  List<BaoJianTaskInfoMsgData> tasksInOrder() const;  // the open ones first
};

}  // namespace game
