#pragma once
#include "game/net/family.h"

namespace game {

// Another player's call to arms at a city.
struct PersonalTokenData {
  i32 tokenID = 0;
  Text publisherOfficialName;
  Text publisherPlayerName;
  i32 tokenLeftTimeInSeconds = 0;  // from the arrival of the message
  i32 bonus = 0;                   // for each hero who is sent
  i32 cityID = 0;
  Text cityName;
  Extra extraInfo;
  FIELDS(tokenID, publisherOfficialName, publisherPlayerName, tokenLeftTimeInSeconds, bonus, cityID, cityName,
         extraInfo)
};

namespace PersonaltokenCGMessage {
// Provisional: widths as in the answer to an official's token, and the flag as the server writes it.
REQUEST(11118, CG_RECEIVE_PERSONAL_TOKEN, i32 tokenID, List<i32> heroIDs, i8 isCross);
}  // namespace PersonaltokenCGMessage

namespace PersonaltokenGCMessage {
// Provisional: 1 stands for the cross-server maps, as in the request.
REPLY(11121, GC_PERSONAL_TOKEN_LIST, List<PersonalTokenData> tokens, i8 isCross, Extra extraInfo);
REPLY(11119, GC_NEW_PERSONAL_TOKEN, PersonalTokenData token, i8 isCross, Extra extraInfo);
REPLY(11120, GC_PERSONAL_TOKEN_EXPIRED, i32 tokenID, i8 isCross, Extra extraInfo);
}  // namespace PersonaltokenGCMessage

namespace ApplicationCMD {
using namespace PersonaltokenGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
