#pragma once
#include "game/net/family.h"

namespace game {

namespace MailType {
inline constexpr i32 MAILTYPEPLAYER = 1, MAILTYPESYS = 4, MAILTYPEGM = 5;
}

namespace MailStatus {
inline constexpr i32 UNREAD = 1, READ = 2;
}

struct MailInfoData {
  Text uuid;
  Text title;
  Text sendName;
  Text content;
  i32 mailType = 0;    // MailType
  i32 mailStatus = 0;  // MailStatus
  Text createTime;
  Long updateTime;
  Extra extraInfo;  // "HAVE_GOT_PRIZE"
  FIELDS(uuid, title, sendName, content, mailType, mailStatus, createTime, updateTime, extraInfo)
};

namespace MailCGMessage {
REQUEST(7279, CG_MAIL_LIST);
// Provisional: a mail is named by its uuid, and a type is as wide as in a mail.
REQUEST(7278, CG_DEL_ALL_MAIL, List<Text> uuids);
REQUEST(7287, CG_YI_JIAN_LING_QU, i32 mailType);  // takes all attachments
REQUEST(7280, CG_READ_MAIL, Text uuid);
REQUEST(13396, CG_MAIL_BONUS, Text uuid);
REQUEST(7281, CG_SEND_MAIL, Text receiverName, Text title, Text content);
}  // namespace MailCGMessage

namespace MailGCMessage {
REPLY(7283, GC_MAIL_LIST, List<MailInfoData> mailInfos, Extra extraInfo);
REPLY(7284, GC_MAIL_UPDATE, MailInfoData mail, Extra extraInfo);
REPLY(7285, GC_SEND_MAIL, i8 resultCode, Text resultMsg, Extra extraInfo);
REPLY(7282, GC_HAS_NEW_MAIL, Extra extraInfo);
REPLY(7286, GC_DEL_MAIL_SUCCESS, List<Text> uuidlist, Extra extraInfo);
REPLY(13397, GC_MAIL_BONUS, Text uuid, i8 haveGotBonus, Extra extraInfo);
}  // namespace MailGCMessage

namespace ApplicationCMD {
using namespace MailGCMessage;
}
}  // namespace game
