#pragma once
#include "game/net/family.h"

namespace game {

struct ChatInfoData {
  PlayerMarkup content;
  Text fromRoleName;
  Long fromRoleUUID;  // zero: the system
  i32 scope = 0;      // one of ChatConsts::CHAT_SCOPE_...
  Text toRoleName;
  Long toRoleUUID;
  Extra extraInfo;  // JSON: whatever else a ChatLine has, by the names of its fields
  FIELDS(content, fromRoleName, fromRoleUUID, scope, toRoleName, toRoleUUID, extraInfo)
};

struct BlackListInfoData {
  Text charId;  // the role's id in decimal digits
  Text name;
  Extra extraInfo;
  FIELDS(charId, name, extraInfo)
};

namespace ChatCGMessage {
REQUEST(2253, CG_CHAT_MSG, i8 block, Text content, Text destRoleName, Long destRoleUUID, Text fromRoleName,
        Long fromRoleUUID, i32 scope);
REQUEST(2255, CG_REQUEST_CHAT_PLAYER_INFO, Text playerName);
REQUEST(2258, CG_USER_TIP_OFFS, Text userId, Text contents, Text others);  // reports a player
REQUEST(16680, CG_BLACKLIST_ADD, Text charId, Text name);
REQUEST(16681, CG_BLACKLIST_REMOVE, Text charId);
REQUEST(16682, CG_REQUEST_BLACKLIST);
}  // namespace ChatCGMessage

namespace ChatGCMessage {
REPLY(2254, GC_CHAT_MSG, PlayerMarkup content, Text fromRoleName, Long fromRoleUUID, i32 scope,
      Text toRoleName, Long toRoleUUID, Extra extraInfo);
REPLY(2256, GC_CHAT_PLAYER_INFO_RESULT, Long roleUUID, Text roleName, Extra extraInfo);  // id 0: nobody
REPLY(2257, GC_CHAT_HISTORY, List<ChatInfoData> lines, Extra extraInfo);
REPLY(16683, GC_BLACKLIST, i32 most, List<BlackListInfoData> players, Extra extraInfo);
}  // namespace ChatGCMessage

namespace ApplicationCMD {
using ChatGCMessage::GC_CHAT_PLAYER_INFO_RESULT;
}
}  // namespace game
