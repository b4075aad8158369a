/*
 * Keeps a mailbox for each role and puts letters into it from the heralds, other players and
 * simulated pen friends. file() stores a mail and announce() tells a session about it; they are
 * separate because a lord without a session can get mail too. Clients see a mail through infoOf(),
 * which adds the attachments and whether they were taken. Attachments are paid once, guarded by
 * isTaken, whether they are claimed singly or by type.
 */
#include "engine/codec/json.h"
#include "engine/core/clock.h"
#include "game/constant/game_func_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/mail.h"
#include "realm/features/social/mail/letters.h"
#include "realm/server/belongings.h"
#include "realm/server/realm.h"
#include "realm/server/waiting.h"
#include "realm/server/words.h"

// Mail. A new role has some messages. Players can write to each other, and simulated players answer.

namespace realm {
namespace {
using namespace MailCGMessage;
using namespace MailGCMessage;

constexpr char HERALDS[] = "The Heralds | 传令官";
constexpr const char* PEN_FRIENDS[] = {"Old Huang | 老黄",   "Lady Zhen | 甄夫人", "Sun the Quick | 孙快手",
                                       "Master Lu | 鲁大师", "Iron Meng | 铁蒙",   "Little Qiao | 小乔",
                                       "Young Ma | 小马"};

struct Mail {
  MailInfoData info;
  List<BonusInfoData> attachments;
  bool isTaken = false;
};
struct Mailbox {
  List<Mail> mails;
  // Deleting does not lower it, so ids are not used again: with mail1 to mail3 received and mail2
  // deleted, the next one is mail4.
  i32 count = 0;  // total number of messages received
  // Set at the first entry. An empty list would be no substitute, as another player's letter can
  // be filed before that.
  bool isOpened = false;
};
// Takes the role and not the session, so that mail can be filed for a lord who is not playing. The
// mailbox is created at the first use.
Mailbox& mailboxOf(Role& lord) {
  Value& box = lord.features["mail"];
  if (!box.as<Mailbox>()) box = Value::box(Mailbox{});
  return *box.as<Mailbox>();
}
Mailbox& mailboxOf(Session& player) { return mailboxOf(player.role()); }

// Works on a copy, so the stored info stays without the packed attachments. The extraInfo of each
// bonus is itself JSON text inside the outer JSON text. A mail without attachments keeps its
// extraInfo as stored.
MailInfoData infoOf(const Mail& mail) {
  Value bonuses = Value::list();
  for (const BonusInfoData& bonus : mail.attachments)
    bonuses.append(Value::table({{"bonusType", bonus.bonusType},
                                 {"bonusValue", bonus.bonusValue},
                                 {"extraInfo", writeJson(bonus.extraInfo.json())}}));
  MailInfoData info = mail.info;
  if (!bonuses.items().empty())
    info.extraInfo = writeJson(Value::table({{"bonuses", bonuses}, {"HAVE_GOT_PRIZE", mail.isTaken}}));
  return info;
}

// Appends the mail as unread and returns a reference into the mailbox. Use it at once, since
// filing or deleting another mail may move the elements.
Mail& file(Role& lord, i32 type, const Text& from, const Text& title, const Text& body,
           List<BonusInfoData> attachments = {}) {
  Mailbox& box = mailboxOf(lord);
  const Clock::Date today = Clock::localDate();
  // The month counts from 0, so January needs the 1 added.
  const Text date = StringUtil::substitute("{0}-{1}-{2}", today.year, today.month + 1, today.day);
  box.mails.push_back({{.uuid = "mail" + std::to_string(++box.count),
                        .title = title,
                        .sendName = from,
                        .content = body,
                        .mailType = type,
                        .mailStatus = MailStatus::UNREAD,
                        .createTime = date,
                        .updateTime = Long::of(static_cast<u64>(Clock::now()))},
                       std::move(attachments)});
  return box.mails.back();
}

void announce(Session& player, const Mail& mail) {
  player.send(GC_HAS_NEW_MAIL, {});
  player.send(GC_MAIL_UPDATE, {.mail = infoOf(mail)});
}

void fileFirstMails(Session& player) {
  const auto add = [&](i32 type, const char* from, const char* title, const char* body,
                       List<BonusInfoData> attachments = {}) {
    file(player.role(), type, say(player, from), say(player, title), say(player, body),
         std::move(attachments));
  };
  add(MailType::MAILTYPESYS, HERALDS, "The roads are open | 道路已通",
      "The snow has left the passes. Armies may march again. | 关隘积雪已消，大军可以通行。");
  add(MailType::MAILTYPESYS, HERALDS, "Your share of the tribute | 朝贡分赏",
      "The tribes have paid their tribute. This is your share. | 各部族已纳贡，这是您应得的一份。",
      {{CapitalType::WOOD, 15'000}});
  add(MailType::MAILTYPESYS, "The Treasury | 国库", "Provisions for the road | 出征补给",
      "My lord,\n\nAn army marches on its stomach. The treasury sends silver and grain, and a chest from the "
      "armoury. | 主公：\n\n兵马未动，粮草先行。国库特拨银粮若干，并附军资一箱。",
      {{CapitalType::SILVER, 20'000}, {CapitalType::FOOD, 30'000}, itemBonus(ItemId::CHEST)});
  add(MailType::MAILTYPEGM, "The Magistrate | 客服", "Compensation for maintenance | 维护补偿",
      "The gates were closed longer than we had said. Please accept this gold. | "
      "本次维护时间有所延长，特此补偿，敬请笑纳。",
      {{CapitalType::GOLD, 50}});
  // Filed last, so it stands first in the list that the client gets.
  add(MailType::MAILTYPEPLAYER, PEN_FRIENDS[0], "Wine at the pass? | 关上共饮如何？",
      "We gather at Hulao Pass after dark. Bring your best hero, and no excuses. | "
      "入夜后在虎牢关集合。带上最好的武将，别推辞。");
}

Mail* find(Session& player, const Text& uuid) {
  for (Mail& mail : mailboxOf(player).mails)
    if (mail.info.uuid == uuid) return &mail;
  return nullptr;
}

List<BonusInfoData> takeAttachments(Session& player, Mail& mail) {
  // A mail without attachments leaves before isTaken is touched. The exchange tests and marks in
  // one step, so a second claim gets an empty list. Nothing is paid here: the caller has to reward
  // what is returned.
  if (mail.attachments.empty() || std::exchange(mail.isTaken, true)) return {};
  mail.info.mailStatus = MailStatus::READ;
  // Comes after both marks, because infoOf() reads them.
  player.send(GC_MAIL_UPDATE, {.mail = infoOf(mail)});
  return mail.attachments;
}

// The first id without an account ends the search, so accounts must be numbered from 1 without
// gaps. Of equal names the one in the lowest account wins.
Role* lordNamed(Accounts& accounts, const Text& name) {
  for (i32 id = 1; Account* account = accounts.find(id); ++id)
    for (Role& lord : account->roles)
      if (lord.info.name == name) return &lord;
  return nullptr;
}

// Returns false when no player has this name.
bool deliver(Realm& realm, Session& player, const Text& to, const Text& title, const Text& body) {
  // Real lords come before pen friends, so a player who bears a pen friend's name gets the letter.
  // It is filed even when he has no session; only the announcement needs one.
  if (Role* lord = lordNamed(realm.accounts, to)) {
    const Mail& mail = file(*lord, MailType::MAILTYPEPLAYER, player.role().info.name, title, body);
    if (Session* reader = realm.server.sessionOf(*lord)) announce(*reader, mail);
    return true;
  }
  if (std::ranges::none_of(PEN_FRIENDS, [&](const char* name) { return say(player, name) == to; }))
    return false;
  // The name is captured by copy, because the reference may be gone when the timer fires. The
  // answer is then filed under this name as its sender.
  setTimeout(&player, 2000, [&player, to] {
    announce(
        player,
        file(player.role(), MailType::MAILTYPEPLAYER, to, say(player, "Your letter has arrived | 来信收悉"),
             say(player, "I read it twice. We shall speak of it over wine. | 读了两遍，见面再把酒细谈。")));
  });
  return true;
}

// Counts the unread mails. Reading a mail or claiming its attachments by type lowers the number.
const Waiting letters{GameFuncType::OPEN_EMAIL,
                      [](Session& player) {
                        return static_cast<i32>(std::ranges::count_if(
                            mailboxOf(player).mails,
                            [](const Mail& mail) { return mail.info.mailStatus == MailStatus::UNREAD; }));
                      },
                      Waiting::Comes};

}  // namespace

void sendLetter(Session& player, const char* title, const char* text, List<BonusInfoData> rewards) {
  announce(player, file(player.role(), MailType::MAILTYPESYS, say(player, HERALDS), say(player, title),
                        say(player, text), std::move(rewards)));
}

ANSWERS {
  server.entered.add(&server, [](Session& player) {
    Mailbox& box = mailboxOf(player);
    // The first mails must be filed before the test below, so that a new role is told of them at
    // once.
    if (!std::exchange(box.isOpened, true)) fileFirstMails(player);
    if (std::ranges::any_of(box.mails,
                            [](const Mail& mail) { return mail.info.mailStatus == MailStatus::UNREAD; }))
      player.send(GC_HAS_NEW_MAIL, {});
  });
  server.on(CG_MAIL_LIST, [](Session& player) {
    List<MailInfoData> infos;
    for (const Mail& mail : mailboxOf(player).mails) infos.push_back(infoOf(mail));
    std::ranges::reverse(infos);  // latest first
    player.send(GC_MAIL_LIST, {.mailInfos = infos});
  });
  server.on(CG_READ_MAIL, [](Session& player, const Text& uuid) {
    if (Mail* mail = find(player, uuid)) mail->info.mailStatus = MailStatus::READ;
  });
  server.on(CG_MAIL_BONUS, [](Session& player, const Text& uuid) {
    Mail* mail = find(player, uuid);
    if (!mail) return;
    // A repeated request pays nothing but still gets the confirmation.
    if (!std::exchange(mail->isTaken, true)) reward(player, mail->attachments);
    player.send(GC_MAIL_BONUS, {.uuid = uuid, .haveGotBonus = 1});
  });
  server.on(CG_YI_JIAN_LING_QU, [](Session& player, i32 type) {
    // Attachments are gathered first and paid in one call. Mails already claimed add nothing, so a
    // second request ends with the message below.
    List<BonusInfoData> taken;
    for (Mail& mail : mailboxOf(player).mails)
      if (mail.info.mailType == type)
        std::ranges::copy(takeAttachments(player, mail), std::back_inserter(taken));
    if (taken.empty()) return tell(player, "There is nothing to claim. | 没有可领取的附件。");
    reward(player, taken);
  });
  server.on(CG_DEL_ALL_MAIL, [](Session& player, const List<Text>& uuids) {
    // Attachments go with their mail, claimed or not. The reply repeats the requested ids, even
    // those that matched no mail.
    std::erase_if(mailboxOf(player).mails,
                  [&](const Mail& mail) { return std::ranges::count(uuids, mail.info.uuid) > 0; });
    player.send(GC_DEL_MAIL_SUCCESS, {.uuidlist = uuids});
  });
  server.on(CG_SEND_MAIL, [&realm](Session& player, const Text& to, const Text& title, const Text& body) {
    const bool isSent = deliver(realm, player, to, title, body);
    player.send(GC_SEND_MAIL,
                {.resultCode = isSent,
                 .resultMsg = say(player, isSent ? "The letter is on its way. | 邮件已发送。"
                                                 : "There is no lord of that name. | 该玩家不存在。")});
  });
}

}  // namespace realm
