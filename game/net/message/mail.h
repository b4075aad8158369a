#pragma once
#include "game/net/family.h"

namespace game {

inline constexpr i32 MAILTYPEPLAYER = 1, MAILTYPESYS = 4, MAILTYPEGM = 5;

struct MailInfoData {
  Text uuid;
  Text title;
  Text sendName;
  Text content;
  i32 mailType = 0;
  i32 mailStatus = 0;  // 1: unread
  Text createTime;
  Long updateTime;
  Extra extraInfo;  // "HAVE_GOT_PRIZE"
  FIELDS(uuid, title, sendName, content, mailType, mailStatus, createTime, updateTime, extraInfo)
};

namespace MailCGMessage {
REQUEST(CG_MAIL_LIST);
// Provisional: a mail is named by its uuid, and a type is as wide as in a mail.
REQUEST(CG_DEL_ALL_MAIL, List<Text> uuids);
REQUEST(CG_YI_JIAN_LING_QU, i32 mailType);  // takes all attachments
REQUEST(CG_READ_MAIL, Text uuid);
REQUEST(CG_MAIL_BONUS, Text uuid);
REQUEST(CG_SEND_MAIL, Text receiverName, Text title, Text content);
}  // namespace MailCGMessage

namespace MailGCMessage {
REPLY(GC_MAIL_LIST, List<MailInfoData> mailInfos, Extra extraInfo);
REPLY(GC_MAIL_UPDATE, MailInfoData mail, Extra extraInfo);
REPLY(GC_SEND_MAIL, i8 resultCode, Text resultMsg, Extra extraInfo);
REPLY(GC_HAS_NEW_MAIL, Extra extraInfo);
REPLY(GC_DEL_MAIL_SUCCESS, List<Text> uuidlist, Extra extraInfo);
REPLY(GC_MAIL_BONUS, Text uuid, i8 haveGotBonus, Extra extraInfo);
}  // namespace MailGCMessage

namespace ApplicationCMD {
using namespace MailGCMessage;
}
}  // namespace game
