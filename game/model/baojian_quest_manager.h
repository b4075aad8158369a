#pragma once
#include "game/model/session_model.h"
#include "game/net/message/baojian.h"

namespace game {

// The novice tasks and their reward boxes, as last sent by the server.
class BaojianQuestManager final : public SessionModel<BaojianQuestManager> {
 public:
  List<BaoJianTaskInfoMsgData> baojiangData;
  List<BaoJianBoxInfoMsgData> boxInfos;

  void initialize();  // requests the lists, so that the home screen can show whether a reward is available
  bool getIsCanReward() const;
  List<BaoJianTaskInfoMsgData> tasksInOrder() const;  // uncompleted ones first
};

}  // namespace game
