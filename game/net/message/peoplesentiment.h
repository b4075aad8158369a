// What the people of a city ask of their lord.
#pragma once
#include "game/net/family.h"

namespace game {

namespace SentimentReward {
inline constexpr i32 REWARD_STATE_NO_REWARD = 0, REWARD_STATE_CAN_RECIEVE = 1, REWARD_STATE_RECIEVED = 2;
}

namespace PeoplesentimentCGMessage {
// Provisional: all widths, as the messages of the map and of the bag have them.
REQUEST(17944, CG_PEOPLESENTIMENT_CHALLENGE, i32 cityId);
REQUEST(17945, CG_PEOPLESENTIMENT_DONATE, i32 cityId);
REQUEST(17946, CG_PEOPLE_SENTIMENT_ENTRANCE, i32 cityId);
REQUEST(17947, CG_PEOPLE_SENTIMENT_REWARD, i32 cityId);
REQUEST(17948, CG_PEOPLE_SENTIMENT_USE_ITEM, i16 bagId, i16 index);
}  // namespace PeoplesentimentCGMessage

namespace PeoplesentimentGCMessage {
// state: SentimentReward.
// Provisional: the names in all four; only the widths are known.
REPLY(17949, GC_PEOPLE_SENTIMENT_REWARD_PANEL, List<BonusInfoData> b, Markup desc, i32 city, i32 state,
      Extra extraInfo);
REPLY(17950, GC_PEOPLE_SENTIMENT_TASK_PANEL, i32 cityId, Text name, Markup desc, i32 npcIcon, i32 costType,
      i32 costValue, List<BonusInfoData> rewards, i32 unread, Extra extraInfo);
REPLY(17952, GC_PEOPLESENTIMENT_DONATE, Markup message, i32 cityId, Extra extraInfo);
REPLY(17953, GC_PEOPLE_SENTIMENT_EVENT_HAVE_DONE, i32 cityId, Extra extraInfo);
}  // namespace PeoplesentimentGCMessage

namespace ApplicationCMD {
using namespace PeoplesentimentGCMessage;
}
}  // namespace game
