// The daily quests, which no view shows.
#pragma once
#include "game/net/family.h"

namespace game {

// One quest with its bonuses. Accepted, finished and bonus received are three separate flags, not
// one state, so a reader must combine them; curCount is progress towards requestCount.
struct DailyQuestInfoData {
  i32 questID = 0;
  Text name;
  Text description;
  List<BonusInfoData> bonuses;
  i8 isGold = 0;
  i8 isBonusReceived = 0;
  i8 isAccept = 0;
  i8 isFinished = 0;
  i32 curCount = 0;
  i32 requestCount = 0;
  Extra extraInfo;
  FIELDS(questID, name, description, bonuses, isGold, isBonusReceived, isAccept, isFinished, curCount,
         requestCount, extraInfo)
};

namespace DailyGCMessage {
// unread is sent beside the list, not derived from it.
REPLY(11065, GC_DAILY_QUEST_LIST, List<DailyQuestInfoData> quests, i32 unread, Extra extraInfo);
}  // namespace DailyGCMessage

namespace ApplicationCMD {
using namespace DailyGCMessage;
}
}  // namespace game
