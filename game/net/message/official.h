#pragma once
#include "game/net/message/character.h"

namespace game {

namespace PostPosition {
inline constexpr i32 NOBODY = 0, HOLDER = 1, FIRST_DEPUTY = 2, SECOND_DEPUTY = 3;
}

// A post of the palace.
struct PalaceCityNewInfoMsgData {
  i32 palaceId = 0;
  Text officialName;
  i8 officialIndex = 0;
  Text playerName;
  Text playerIcon;
  Text deputyOfficerAIcon;  // empty: nobody
  Text deputyOfficerBIcon;
  i8 state = 0;
  i32 personnel = 0;
  i16 countryId = 0;
  i8 full = 0;
  i32 position = 0;  // of the player: PostPosition
  Extra extraInfo;
  FIELDS(palaceId, officialName, officialIndex, playerName, playerIcon, deputyOfficerAIcon,
         deputyOfficerBIcon, state, personnel, countryId, full, position, extraInfo)
};

struct PalaceInfoData {
  i32 palaceId = 0;
  i8 officialIndex = 0;
  i32 iconId = 0;
  Text palaceName;
  i8 state = 0;
  i32 personnel = 0;
  i16 countryId = 0;
  i8 full = 0;
  Extra extraInfo;
  FIELDS(palaceId, officialIndex, iconId, palaceName, state, personnel, countryId, full, extraInfo)
};

namespace OfficialLevel {
inline constexpr i8 CITIZEN = 1, DEPUTY = 2, HOLDER = 3;
}

// One office of a post. Its properties are read by position: 0 the material output, 3 the steel output and,
// when present, 4 the salary, whose key is the currency.
struct OfficialInfoData {
  i8 officialLevel = 0;  // OfficialLevel
  Text officialName;
  Text playerName;
  List<KeyValuePairIntData> properties;
  Extra extraInfo;
  FIELDS(officialLevel, officialName, playerName, properties, extraInfo)
};

struct OfficialData {
  Long uuid;
  Text name;
  i16 level = 0;
  Extra extraInfo;
  FIELDS(uuid, name, level, extraInfo)
};

struct ApplyInfoData {
  Long uuid;
  Text name;
  i16 level = 0;
  Extra extraInfo;
  FIELDS(uuid, name, level, extraInfo)
};

// An official's call to arms at a city of the world.
struct OfficialTokenData {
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

struct PrivilegeInfoData {
  i32 officialId = 0;
  Text officialName;
  Text charName;
  i16 officalTokenLeft = 0;
  i16 officalTokenLimit = 0;
  i16 blocLeft = 0;
  i16 blocLimit = 0;
  Extra extraInfo;
  FIELDS(officialId, officialName, charName, officalTokenLeft, officalTokenLimit, blocLeft, blocLimit,
         extraInfo)
};

struct OfficialSalariesInfoMsgData {
  i32 index = 0;
  Text officialsGrade;
  List<Text> officialsName;
  i32 officialsSalaries = 0;  // in silver
  Extra extraInfo;
  FIELDS(index, officialsGrade, officialsName, officialsSalaries, extraInfo)
};

namespace PostAttack {
inline constexpr i8 NO_ATTACK = 0, CAN_ATTACK = 1, CAN_JOIN = 2;
}

namespace PostApplication {
inline constexpr i8 NOTHING = 0, CAN_APPLY = 1, HAS_APPLIED = 2;
}

namespace OfficialCGMessage {
REQUEST(6610, CG_ATTACK_PALACE, i32 palaceId);
REQUEST(6611, CG_ENTER_PALACES);
REQUEST(6612, CG_SHOW_PALACE, i32 palaceId);
REQUEST(6615, CG_APPLY_PALACE, i32 palaceId);
REQUEST(6616, CG_GIVEUP_PALACE, i32 palaceId);
REQUEST(6618, CG_APPLY_LIST);
REQUEST(6620, CG_AGREE_APPLY, Long uuid);
REQUEST(6621, CG_REFUSE_APPLY, Long uuid);
REQUEST(6622, CG_DELETE_OFFICIAL, Long uuid);
REQUEST(6623, CG_OFFICIAL_LIST);
REQUEST(6625, CG_GET_SALARY);
REQUEST(6626, CG_GIVEUP_OFFICIAL);
REQUEST(6629, CG_PUBLISH_OFFICIAL_TOKEN, i32 cityID);
REQUEST(6630, CG_RECEIVE_OFFICIAL_TOKEN, i32 tokenID, List<i32> heros);
REQUEST(6634, CG_REQUEST_OFFICIAL_TOKEN);
REQUEST(6636, CG_REQ_DAILY_PRIVILEGE);
REQUEST(6638, CG_REQUEST_COUNTRY_ANNOUNCEMENT);
REQUEST(6640, CG_MODIFY_COUNTRY_ANNOUNCEMENT, Text contents);
REQUEST(6641, CG_OFFICIAL_SALARIES_PANEL);
REQUEST(6645, CG_ENTER_PALACES_NEW);
REQUEST(6646, CG_SHOW_PALACE_NEW, i32 palaceId);
}  // namespace OfficialCGMessage

// attack: PostAttack. apply: PostApplication. Their order is provisional.
namespace OfficialGCMessage {
REPLY(6613, GC_ENTER_PALACES, List<PalaceInfoData> palaces, Extra extraInfo);
REPLY(6614, GC_SHOW_PALACE, i32 palaceId, i8 attack, i8 apply, Text palaceName,
      List<OfficialInfoData> palaces, Extra extraInfo);
// What the player's post adds to the city's output, by the keys of its resources. Provisional.
REPLY(6617, GC_UPDATE_PALACES, List<KeyValuePairIntData> changes, Extra extraInfo);
REPLY(6619, GC_APPLY_LIST, List<ApplyInfoData> applyInfos, Extra extraInfo);
REPLY(6624, GC_SALARY, i16 currency, i32 amount, Extra extraInfo);
REPLY(6627, GC_OFFICIAL_LIST, List<OfficialData> officialInfos, Extra extraInfo);
REPLY(6628, GC_UPDATE_PALACE_STATE, i32 palaceId, i8 state, Extra extraInfo);
REPLY(6631, GC_NEW_OFFICIAL_TOKEN, OfficialTokenData token, Extra extraInfo);
REPLY(6632, GC_OFFICIAL_TOKEN_LIST, List<OfficialTokenData> tokens, Extra extraInfo);
REPLY(6633, GC_OFFICIAL_TOKEN_EXPIRED, i32 tokenID, Extra extraInfo);
REPLY(6635, GC_OFFICIAL_TOKEN, i32 unusedInt, Extra extraInfo);
REPLY(6637, GC_RESP_DALIY_PRIVILEGE, List<PrivilegeInfoData> privileges, Extra extraInfo);
REPLY(6639, GC_COUNTRY_ANNOUNCEMENT, Text contents, Text kingName, Text sendTime, i8 remainSendCount,
      i8 canSend, Extra extraInfo);
REPLY(6642, GC_ENTER_PALACES_NEW, List<PalaceCityNewInfoMsgData> posts, Extra extraInfo);
REPLY(6643, GC_OFFICIAL_SALARIES_PANEL, List<OfficialSalariesInfoMsgData> salaries, Extra extraInfo);
REPLY(6644, GC_SHOW_OFFICIAL, i32 palaceId, i8 attack, i8 apply, List<Markup> authority,
      Text deputyOfficialName, Extra extraInfo);
}  // namespace OfficialGCMessage

namespace ApplicationCMD {
using namespace OfficialGCMessage;
}
}  // namespace game
