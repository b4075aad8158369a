#pragma once
#include "game/model/session_model.h"
#include "game/net/message/mail.h"

namespace game {

inline constexpr Action<> MAILS_LISTED{"onMailsListed"};  // all are new, or some are gone
inline constexpr Action<MailInfoData> MAIL_CHANGED{"onMailChanged"};

// The mailbox, from the first list after its opening until it closes.
class MailModel final : public SessionModel<MailModel> {
 public:
  std::optional<List<MailInfoData>> mails;  // in the order of their arrival

  List<MailInfoData> ofType(i32 mailType) const;
  MailInfoData* getMailInfo(std::string_view uuid);
  bool hasNewMail(i32 mailType) const;
  bool read(const Text& uuid);  // returns whether it was unread

  static bool isNew(const MailInfoData& mail) { return mail.mailStatus == MailStatus::UNREAD; }
  static List<BonusInfoData> attachmentsOf(const MailInfoData& mail);
  static bool hasUntaken(const MailInfoData& mail);
  static bool hasTaken(const MailInfoData& mail);
};

}  // namespace game
