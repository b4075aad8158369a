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

REQUEST(1210, CG_LOGIN_GET_NAME, i16 sex);
REQUEST(1201, CG_PLAYER_LOGIN, Text account, Text password, Text cookieValue, i8 cookieLogin, i32 deviceType,
        Text deviceModel, Text deviceOSVersion, Text deviceUUID, Text appversion, Text localeType);
REQUEST(1244, CG_REPORT_DEVICE, Text appId, Text deviceModel, Text deviceOSVersion, Text deviceUUID,
        Text appversion, Text localeType, Text devicetoken, Long charUUID);
REQUEST(1237, CG_QUICKER_BIND, Text quickAccount, Text quickPassword, Text account, Text password,
        i32 deviceType, Text deviceModel, Text deviceOSVersion, Text deviceUUID, Text appversion,
        Text localeType);
REQUEST(1213, CG_INITROLE_TEMPLATE);
REQUEST(1208, CG_CREATE_ROLE, i8 id, i16 countryid, Text name);
REQUEST(1209, CG_ROLE_ENTER, Long roleUUID);
REQUEST(1215, CG_MAINCITY_INFO, Long roleUUID);
REQUEST(1240, CG_IOS_PUSH_TOKEN, Text token);
REQUEST(1242, CG_REQUEST_VIP_PRIORITIES);
REQUEST(1245, CG_THIRD_PLATFORM_SID_CHECK, Text sid, i32 platformID, Text platformUID, Text extraInfo);
REQUEST(1246, CG_PLAYER_LOGIN_V2, Text account, Text password, Text cookieValue, i8 cookieLogin,
        i32 deviceType, Text deviceModel, Text deviceOSVersion, Text deviceUUID, Text appversion,
        Text localeType, Text extraInfo);
REQUEST(1248, CG_LOGIN_BRAND_NEW);
REQUEST(1249, CG_USER_INFO, Text userId, Text ip);
REQUEST(1251, CG_CREATE_ROLE_AUTO);
REQUEST(1253, CG_PASSPORTID);
REQUEST(1255, CG_ID_VERIFICATION, Text idCard, Text name, Text passportId, Text extraInfo);
REQUEST(1257, CG_DELETE_USER, Text ip, Text channel, Text extInfo);
REQUEST(1258, CG_UNDELETE_USER, Text ip, Text channel, Text extInfo);

}  // namespace PlayerCGMessage

namespace PlayerGCMessage {

REPLY(1211, GC_LOGIN_GET_NAME, Text name, Extra extraInfo);
REPLY(1238, GC_LOGIN_FAILED, Markup message, Extra extraInfo);
REPLY(1239, GC_QUICKER_BIND_RESULT, i8 success, Text message, Extra extraInfo);
REPLY(1214, GC_INITROLE_TEMPLATE, List<InitRoleTemplateData> templates, i8 unusedByte, i32 unusedInt,
      i16 unusedShort, Extra extraInfo);
REPLY(1207, GC_ROLE_LIST, List<RoleInfoData> roles, i32 unusedInt, Extra extraInfo);
REPLY(1222, GC_FAILED_MSG, Markup message, Extra extraInfo);
REPLY(1216, GC_MAINCITY_INFO, Extra extraInfo);
REPLY(1241, GC_CREATE_ROLE_RESULT, i8 success, Extra extraInfo);
REPLY(1243, GC_VIP_PRIORITIES, List<VipInfoData> vipInfos, Extra extraInfo);
REPLY(1247, GC_FORBID_CHARGE_CURRENCY_TYPE, List<Text> currencyTypes, Extra extraInfo);
REPLY(1203, GC_LOGIN_SUCCESS, Text uid);
REPLY(1250, GC_USER_INFO, Text userId, Text userName, i8 wallowFill, i8 infoFull, Text birthday,
      Long onlineTime, Extra extraInfo);
REPLY(1252, GC_CREATE_ROLE_AUTO_RESULT, i8 result, List<RoleInfoData> roles, Extra extraInfo);
REPLY(1254, GC_PASSPORTID, Text passportId, Extra extraInfo);
REPLY(1256, GC_ID_VERIFICATION, Text unusedText1, Text unusedText2, Extra extraInfo);

}  // namespace PlayerGCMessage

namespace ApplicationCMD {
using namespace PlayerGCMessage;
}
}  // namespace game
