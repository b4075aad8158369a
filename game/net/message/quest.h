/*
 * Declares the quest messages: the list is asked for by type, a bonus by questID. The using
 * declaration at the end brings only GC_QUEST_LIST into ApplicationCMD, so the other two replies
 * are named through QuestGCMessage.
 */
#pragma once
#include "game/net/message/newbie.h"

namespace game {

struct QuestInfoData {
  i32 questID = 0;
  Text title;
  Text description;
  List<BonusInfoData> bonuses;
  List<Text> guideParameters;  // where its road leads; none: it has no road
  i8 isNewbie = 0;             // a tutorial
  i32 newbieID = 0;
  List<NewbieStepInfoData> newbieSteps;
  Extra extraInfo;
  FIELDS(questID, title, description, bonuses, guideParameters, isNewbie, newbieID, newbieSteps, extraInfo)
};

namespace QuestType {
inline constexpr i16 MAIN_QUESTS = 1;
}

namespace QuestCGMessage {
REQUEST(3301, CG_RECEIVE_QUEST_BONUS, i32 questID);
REQUEST(3302, CG_REQUEST_QUEST_LIST, i16 questType);  // QuestType
}  // namespace QuestCGMessage

namespace QuestGCMessage {
// Carries no questID, unlike GC_QUEST_FINISH, so the receiver has to know by itself which bonus
// request was answered.
REPLY(3303, GC_QUEST_BONUS_RECEIVE_SUCCESS, Extra extraInfo);
REPLY(3304, GC_QUEST_FINISH, i32 questID, Text title, List<BonusInfoData> bonuses, Extra extraInfo);
REPLY(3305, GC_QUEST_LIST, i16 questType, List<QuestInfoData> quests, Extra extraInfo);
}  // namespace QuestGCMessage

namespace ApplicationCMD {
using QuestGCMessage::GC_QUEST_LIST;
}
}  // namespace game
