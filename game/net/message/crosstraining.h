#pragma once
#include "game/net/family.h"

namespace game {

// A house of the training grounds.
struct TrainingRoomMsgModelData {
  i32 templateId = 0;  // the roomId of the requests
  i32 icon = 0;
  i32 seats = 0;     // taken
  i32 maxSeats = 0;  // 0: no limit
  i32 exp = 0;       // an hour
  i32 superExp = 0;  // 0: has no super seats
  i32 currPage = 0;
  i32 maxPage = 0;
  i8 selfFlag = 0;  // the player sits here
  Extra extraInfo;
  FIELDS(templateId, icon, seats, maxSeats, exp, superExp, currPage, maxPage, selfFlag, extraInfo)
};

struct TrainingSeatMsgModelData {
  i32 pos = 0;
  i8 free = 0;
  i8 isSelf = 0;
  i32 icon = 0;
  Text serverName;
  Text userName;
  i32 userLevel = 0;
  Text charId;
  Extra extraInfo;
  FIELDS(pos, free, isSelf, icon, serverName, userName, userLevel, charId, extraInfo)
};

struct TraingingUserInfoMsgModelData {
  i32 leftAttackCount = 0;
  Text buffDesc;
  i32 exp = 0;  // gathered
  i32 countDown = 0;
  i8 canRevenge = 0;
  Extra extraInfo;
  FIELDS(leftAttackCount, buffDesc, exp, countDown, canRevenge, extraInfo)
};

struct TrainingBuffInfoMsgModelData {
  i32 buffId = 0;
  Text desc;
  i32 price = 0;
  Extra extraInfo;
  FIELDS(buffId, desc, price, extraInfo)
};

struct CrossTrainingBattleReportDetailData {
  Text time;
  Markup detail;
  i8 canRevenge = 0;
  Markup revengeTips;
  Text charID;
  Extra extraInfo;
  FIELDS(time, detail, canRevenge, revengeTips, charID, extraInfo)
};

struct TrainingServerNameModelData {
  i32 serverId = 0;
  Text name;
  Extra extraInfo;
  FIELDS(serverId, name, extraInfo)
};

struct TrainingCharacterNameModelData {
  Text charId;
  Text name;
  Extra extraInfo;
  FIELDS(charId, name, extraInfo)
};

namespace CrosstrainingCGMessage {
REQUEST(CG_CROSS_TRAINING_PANEL, i8 fromEnter);
REQUEST(CG_CROSS_TRAINING_ROOM_PANEL, i32 roomId, i32 curPage);
REQUEST(CG_CROSS_TRAINING_OCCUPY, i32 roomId, i32 pos, Text charId);
REQUEST(CG_CROSS_TRAINING_PLUNDER, i32 roomId, i32 pos, Text charId);
REQUEST(CG_CROSS_TRAINING_EXP);
REQUEST(CG_CROSS_TRAINING_BUFF_LIST);
REQUEST(CG_CROSS_TRAINING_START_BATTLE, i32 id, i8 battleType, List<Long> joinBattleHeros, Text defencerId);
REQUEST(CG_CROSS_TRAINING_REQ_BATTLE_INFO);
REQUEST(CG_CROSS_TRAINING_REVENGE, Text charID);
REQUEST(CG_CROSS_TRAINING_BATTLE_DETAILTIPS, Long heroUUID, i8 heroLocation);
REQUEST(CG_CROSS_TRAINING_CHOOSE_BATTLE, Long heroUUID, i8 actionType, i32 attackId);
REQUEST(CG_CROSS_TRING_LEAVE_BATTLE);
REQUEST(CG_CROSS_TRAINING_CLICK_NOTICE_REVENGE);
REQUEST(CG_CROSS_TRAINING_CHANGE_RATTAN_ARMOR, Long heroUUID);
REQUEST(CG_CROSS_TRAINING_SERVER_NAME_LIST);
REQUEST(CG_CROSS_TRAINING_CHARACTER_NAME_LIST, i32 serverId);
REQUEST(CG_CROSS_TRAINING_CHARACTER_SEAT_INFO, Text charId);
REQUEST(CG_CROSS_TRAINING_CHALLENGE, Text charID);
}  // namespace CrosstrainingCGMessage

namespace CrosstrainingGCMessage {
REPLY(GC_CROSS_TRAINING_PANEL, List<TrainingRoomMsgModelData> rooms, i8 expFlag, Markup expDesc,
      Extra extraInfo);
REPLY(GC_CROSS_TRAINING_ROOM_PANEL, TraingingUserInfoMsgModelData user, TrainingRoomMsgModelData roomDetail,
      List<TrainingSeatMsgModelData> seats, i32 showModel, Extra extraInfo);
REPLY(GC_CROSS_TRAINING_EXP_NOTICE, Markup text, Extra extraInfo);
REPLY(GC_CROSS_TRAINING_BUFF_LIST, List<TrainingBuffInfoMsgModelData> buffs, Extra extraInfo);
REPLY(GC_UPDATE_CROSS_TRAINING_SEAT, List<TrainingSeatMsgModelData> seats, Extra extraInfo);
REPLY(GC_UPDATE_TRAINGING_USER_INFO, TraingingUserInfoMsgModelData user, Extra extraInfo);
REPLY(GC_CROSS_TRAINING_BATTLE_INFO, List<CrossTrainingBattleReportDetailData> reports, Extra extraInfo);
REPLY(GC_CROSS_TRAINING_SERVER_NAME_LIST, List<TrainingServerNameModelData> servers, Extra extraInfo);
// Provisional: the single values of these four are named for what the requests that follow them need.
REPLY(GC_CROSS_TRAINING_OCCUPY_CONFIRM, i32 roomId, i32 pos, Text charId, Markup text, Extra extraInfo);
REPLY(GC_CROSS_TRAINING_CLICK_NOTICE_TIPS, Markup revengeTips, Text charID, Extra extraInfo);
REPLY(GC_CROSS_TRAINING_CHARACTER_NAME_LIST, i32 serverId, Text serverName,
      List<TrainingCharacterNameModelData> names, Extra extraInfo);
REPLY(GC_CROSS_TRAINING_CHARACTER_SEAT_INFO, Text userName, i32 userLevel, Text roomName, i32 roomId,
      Text charId, Extra extraInfo);
}  // namespace CrosstrainingGCMessage

namespace ApplicationCMD {
using namespace CrosstrainingGCMessage;
}
}  // namespace game
