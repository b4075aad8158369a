/*
 * Declares the messages of the cross training grounds, where players hold seats in houses and
 * fight over them. The panel answer lists the houses, the room answer adds one house's seats and
 * the player's own figures, and two smaller answers later renew just the seats or just the
 * figures. A player can also be looked up step by step: the server list gives a serverId, that
 * gives character names, and a charId from there gives the seat information. Character ids travel
 * as Text in these messages, while hero ids are Long.
 */
#pragma once
#include "game/net/family.h"

namespace game {

// A house of the training grounds.
struct TrainingRoomMsgModelData {
  i32 templateId = 0;  // the roomId of the requests
  i32 icon = 0;
  i32 seats = 0;     // taken
  // Check for 0 before comparing or dividing: with 12 seats taken and maxSeats 0, a test of seats
  // < maxSeats is false although there is still room.
  i32 maxSeats = 0;  // 0: no limit
  i32 exp = 0;       // an hour
  i32 superExp = 0;  // 0: has no super seats
  i32 currPage = 0;
  i32 maxPage = 0;
  i8 selfFlag = 0;  // the player sits here
  Extra extraInfo;
  FIELDS(templateId, icon, seats, maxSeats, exp, superExp, currPage, maxPage, selfFlag, extraInfo)
};

// A seat supplies pos and charId for the occupy and plunder requests; the roomId has to come from
// the house that holds it.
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

// The player's own figures, sent with the room panel and again alone in
// GC_UPDATE_TRAINGING_USER_INFO.
struct TraingingUserInfoMsgModelData {
  i32 leftAttackCount = 0;
  Text buffDesc;
  i32 exp = 0;  // gathered
  i32 countDown = 0;
  i8 canRevenge = 0;
  Extra extraInfo;
  FIELDS(leftAttackCount, buffDesc, exp, countDown, canRevenge, extraInfo)
};

// One buff on offer, with its price.
struct TrainingBuffInfoMsgModelData {
  i32 buffId = 0;
  Text desc;
  i32 price = 0;
  Extra extraInfo;
  FIELDS(buffId, desc, price, extraInfo)
};

// One line of the battle report. When revenge is possible, charID is what
// CG_CROSS_TRAINING_REVENGE takes.
struct CrossTrainingBattleReportDetailData {
  Text time;
  Markup detail;
  i8 canRevenge = 0;
  Markup revengeTips;
  Text charID;
  Extra extraInfo;
  FIELDS(time, detail, canRevenge, revengeTips, charID, extraInfo)
};

// The serverId is what the request for character names takes; the name is for display.
struct TrainingServerNameModelData {
  i32 serverId = 0;
  Text name;
  Extra extraInfo;
  FIELDS(serverId, name, extraInfo)
};

// The second step of the lookup: charId leads on to CG_CROSS_TRAINING_CHARACTER_SEAT_INFO.
struct TrainingCharacterNameModelData {
  Text charId;
  Text name;
  Extra extraInfo;
  FIELDS(charId, name, extraInfo)
};

namespace CrosstrainingCGMessage {
REQUEST(14700, CG_CROSS_TRAINING_PANEL, i8 fromEnter);
REQUEST(14701, CG_CROSS_TRAINING_ROOM_PANEL, i32 roomId, i32 curPage);
REQUEST(14704, CG_CROSS_TRAINING_OCCUPY, i32 roomId, i32 pos, Text charId);
REQUEST(14705, CG_CROSS_TRAINING_PLUNDER, i32 roomId, i32 pos, Text charId);
REQUEST(14707, CG_CROSS_TRAINING_EXP);
REQUEST(14708, CG_CROSS_TRAINING_BUFF_LIST);
// Mixes id types: the heroes who fight are Long, but the defender is Text like other character ids
// here.
REQUEST(14712, CG_CROSS_TRAINING_START_BATTLE, i32 id, i8 battleType, List<Long> joinBattleHeros,
        Text defencerId);
REQUEST(14713, CG_CROSS_TRAINING_REQ_BATTLE_INFO);
REQUEST(14716, CG_CROSS_TRAINING_REVENGE, Text charID);
REQUEST(14717, CG_CROSS_TRAINING_BATTLE_DETAILTIPS, Long heroUUID, i8 heroLocation);
REQUEST(14718, CG_CROSS_TRAINING_CHOOSE_BATTLE, Long heroUUID, i8 actionType, i32 attackId);
REQUEST(14719, CG_CROSS_TRING_LEAVE_BATTLE);
REQUEST(14721, CG_CROSS_TRAINING_CLICK_NOTICE_REVENGE);
REQUEST(14722, CG_CROSS_TRAINING_CHANGE_RATTAN_ARMOR, Long heroUUID);
REQUEST(14723, CG_CROSS_TRAINING_SERVER_NAME_LIST);
REQUEST(14725, CG_CROSS_TRAINING_CHARACTER_NAME_LIST, i32 serverId);
REQUEST(14727, CG_CROSS_TRAINING_CHARACTER_SEAT_INFO, Text charId);
REQUEST(14729, CG_CROSS_TRAINING_CHALLENGE, Text charID);
}  // namespace CrosstrainingCGMessage

namespace CrosstrainingGCMessage {
REPLY(14702, GC_CROSS_TRAINING_PANEL, List<TrainingRoomMsgModelData> rooms, i8 expFlag, Markup expDesc,
      Extra extraInfo);
REPLY(14703, GC_CROSS_TRAINING_ROOM_PANEL, TraingingUserInfoMsgModelData user,
      TrainingRoomMsgModelData roomDetail, List<TrainingSeatMsgModelData> seats, i32 showModel,
      Extra extraInfo);
REPLY(14706, GC_CROSS_TRAINING_EXP_NOTICE, Markup text, Extra extraInfo);
REPLY(14709, GC_CROSS_TRAINING_BUFF_LIST, List<TrainingBuffInfoMsgModelData> buffs, Extra extraInfo);
// Names neither house nor page, so the seats can only be applied to the room panel the receiver
// already holds, matched by pos.
REPLY(14710, GC_UPDATE_CROSS_TRAINING_SEAT, List<TrainingSeatMsgModelData> seats, Extra extraInfo);
REPLY(14711, GC_UPDATE_TRAINGING_USER_INFO, TraingingUserInfoMsgModelData user, Extra extraInfo);
REPLY(14714, GC_CROSS_TRAINING_BATTLE_INFO, List<CrossTrainingBattleReportDetailData> reports,
      Extra extraInfo);
REPLY(14724, GC_CROSS_TRAINING_SERVER_NAME_LIST, List<TrainingServerNameModelData> servers, Extra extraInfo);
// Provisional: the single values of these four are named for what the requests that follow them need.
REPLY(14715, GC_CROSS_TRAINING_OCCUPY_CONFIRM, i32 roomId, i32 pos, Text charId, Markup text,
      Extra extraInfo);
// The matching request has no arguments, so this answer supplies the charID that a following
// CG_CROSS_TRAINING_REVENGE needs.
REPLY(14720, GC_CROSS_TRAINING_CLICK_NOTICE_TIPS, Markup revengeTips, Text charID, Extra extraInfo);
REPLY(14726, GC_CROSS_TRAINING_CHARACTER_NAME_LIST, i32 serverId, Text serverName,
      List<TrainingCharacterNameModelData> names, Extra extraInfo);
// Gives the house but no pos and no page, so opening the house from here does not by itself lead
// to the seat.
REPLY(14728, GC_CROSS_TRAINING_CHARACTER_SEAT_INFO, Text userName, i32 userLevel, Text roomName, i32 roomId,
      Text charId, Extra extraInfo);
}  // namespace CrosstrainingGCMessage

namespace ApplicationCMD {
using namespace CrosstrainingGCMessage;
}
}  // namespace game
