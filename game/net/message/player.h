#pragma once
#include "game/net/family.h"

namespace game {

struct RoleInfoData {
  Long lastLoginTime;
  Long roleUUID;
  Text name;
  i16 level = 0;
  i32 icon = 0;
  i32 hairImg = 0;
  i16 country = 0;
  Extra extraInfo;
  FIELDS(lastLoginTime, roleUUID, name, level, icon, hairImg, country, extraInfo)
};

// What a new role may look like.
struct InitRoleTemplateData {
  i8 id = 0;
  i32 hairImg = 0;
  i16 sex = 0;
  Extra extraInfo;
  FIELDS(id, hairImg, sex, extraInfo)
};

struct VipInfoData {
  i32 level = 0;
  List<Markup> descriptions;  // one privilege each
  i8 isOpen = 0;
  Extra extraInfo;  // "totalCharge": the recharge that the level asks for
  FIELDS(level, descriptions, isOpen, extraInfo)
};

namespace PlayerCGMessage {

REQUEST(CG_LOGIN_GET_NAME, i16 sex);
REQUEST(CG_PLAYER_LOGIN, Text account, Text password, Text cookieValue, i8 cookieLogin, i32 deviceType,
        Text deviceModel, Text deviceOSVersion, Text deviceUUID, Text appversion, Text localeType);
REQUEST(CG_REPORT_DEVICE, Text appId, Text deviceModel, Text deviceOSVersion, Text deviceUUID,
        Text appversion, Text localeType, Text devicetoken, Long charUUID);
REQUEST(CG_QUICKER_BIND, Text quickAccount, Text quickPassword, Text account, Text password, i32 deviceType,
        Text deviceModel, Text deviceOSVersion, Text deviceUUID, Text appversion, Text localeType);
REQUEST(CG_INITROLE_TEMPLATE);
REQUEST(CG_CREATE_ROLE, i8 id, i16 countryid, Text name);
REQUEST(CG_ROLE_ENTER, Long roleUUID);
REQUEST(CG_MAINCITY_INFO, Long roleUUID);
REQUEST(CG_IOS_PUSH_TOKEN, Text token);
REQUEST(CG_REQUEST_VIP_PRIORITIES);
REQUEST(CG_THIRD_PLATFORM_SID_CHECK, Text sid, i32 platformID, Text platformUID, Text extraInfo);
REQUEST(CG_PLAYER_LOGIN_V2, Text account, Text password, Text cookieValue, i8 cookieLogin, i32 deviceType,
        Text deviceModel, Text deviceOSVersion, Text deviceUUID, Text appversion, Text localeType,
        Text extraInfo);
REQUEST(CG_LOGIN_BRAND_NEW);
REQUEST(CG_USER_INFO, Text userId, Text ip);
REQUEST(CG_CREATE_ROLE_AUTO);
REQUEST(CG_PASSPORTID);
REQUEST(CG_ID_VERIFICATION, Text idCard, Text name, Text passportId, Text extraInfo);
REQUEST(CG_DELETE_USER, Text ip, Text channel, Text extInfo);
REQUEST(CG_UNDELETE_USER, Text ip, Text channel, Text extInfo);

}  // namespace PlayerCGMessage

namespace PlayerGCMessage {

REPLY(GC_LOGIN_GET_NAME, Text name, Extra extraInfo);
REPLY(GC_LOGIN_FAILED, Markup message, Extra extraInfo);
REPLY(GC_QUICKER_BIND_RESULT, i8 success, Text message, Extra extraInfo);
REPLY(GC_INITROLE_TEMPLATE, List<InitRoleTemplateData> templates, i8 unusedByte, i32 unusedInt,
      i16 unusedShort, Extra extraInfo);
REPLY(GC_ROLE_LIST, List<RoleInfoData> roles, i32 unusedInt, Extra extraInfo);
REPLY(GC_FAILED_MSG, Markup message, Extra extraInfo);
REPLY(GC_MAINCITY_INFO, Extra extraInfo);
REPLY(GC_CREATE_ROLE_RESULT, i8 success, Extra extraInfo);
REPLY(GC_VIP_PRIORITIES, List<VipInfoData> vipInfos, Extra extraInfo);
REPLY(GC_FORBID_CHARGE_CURRENCY_TYPE, List<Text> currencyTypes, Extra extraInfo);
REPLY(GC_LOGIN_SUCCESS, Text uid);
REPLY(GC_USER_INFO, Text userId, Text userName, i8 wallowFill, i8 infoFull, Text birthday, Long onlineTime,
      Extra extraInfo);
REPLY(GC_CREATE_ROLE_AUTO_RESULT, i8 result, List<RoleInfoData> roles, Extra extraInfo);
REPLY(GC_PASSPORTID, Text passportId, Extra extraInfo);
REPLY(GC_ID_VERIFICATION, Text unusedText1, Text unusedText2, Extra extraInfo);

}  // namespace PlayerGCMessage

namespace ApplicationCMD {
using namespace PlayerGCMessage;
}
}  // namespace game
