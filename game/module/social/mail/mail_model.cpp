/*
 * Keeps the list of mails in step with what the server reports, and the openEmail mark with the
 * unread mails in it. Each listener at the end of the namespace changes the list or the mark;
 * changes to the list are then announced by MAILS_LISTED or MAIL_CHANGED. Without a list, news
 * about single mails is dropped, since the next full list replaces everything.
 */
#include "game/module/social/mail/mail_model.h"

#include "engine/codec/json.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/sound_type.h"
#include "game/constant/window_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/sound_model_locator.h"
#include "game/net/told_bonus.h"

namespace game {
namespace {
using namespace MailGCMessage;

constexpr char TAKEN[] = "HAVE_GOT_PRIZE";

MailModel& box() { return MailModel::instance(); }

void setMark(bool isOn) { functions().set(functions().openEmail, isOn); }

// Needs a list: without one no type has new mail, and the mark would go out wrongly.
void checkMark() {
  setMark(box().hasNewMail(MailType::MAILTYPEPLAYER) || box().hasNewMail(MailType::MAILTYPESYS) ||
          box().hasNewMail(MailType::MAILTYPEGM));
}

void onList(const Of<GC_MAIL_LIST>& list) {
  box().mails = list.mailInfos;
  checkMark();
  NResponder::dispatch(MAILS_LISTED);
}

void store(const MailInfoData& mail) {
  // One mail alone must not start a list, or it would pass for the whole mailbox.
  if (!box().mails) return;
  if (MailInfoData* held = box().getMailInfo(mail.uuid))
    *held = mail;
  else
    box().mails->push_back(mail);
  checkMark();
  NResponder::dispatch(MAIL_CHANGED, mail);
}

void onBonus(const Of<GC_MAIL_BONUS>& bonus) {
  const MailInfoData* held = box().getMailInfo(bonus.uuid);
  if (!held) return;
  MailInfoData mail = *held;
  // Works on a clone, so that the other entries, such as the attachments, survive. Where there is
  // no table, a new one is begun.
  Value extra = mail.extraInfo.json().isTable() ? mail.extraInfo.json().clone() : Value::table();
  mail.extraInfo = writeJson(extra.set(TAKEN, bonus.haveGotBonus == 1));
  store(mail);
}

void onDeleted(const Of<GC_DEL_MAIL_SUCCESS>& deleted) {
  if (!box().mails || deleted.uuidlist.empty()) return;
  std::erase_if(*box().mails, [&](const MailInfoData& mail) {
    return std::ranges::count(deleted.uuidlist, mail.uuid) > 0;
  });
  checkMark();
  NResponder::dispatch(MAILS_LISTED);
}

void onNewMail() {
  SoundModelLocator::instance().playSound(SoundType::SOUND_NEWMESSAGE);
  // Set directly, because the new mail is not in the list yet and checkMark would not find it.
  setMark(true);
}

const AlwaysHears list{GC_MAIL_LIST, onList};
const AlwaysHears update{GC_MAIL_UPDATE, [](const auto& reply) { store(reply.mail); }};
const AlwaysHears bonus{GC_MAIL_BONUS, onBonus};
const AlwaysHears deletion{GC_DEL_MAIL_SUCCESS, onDeleted};
const AlwaysHears newMail{GC_HAS_NEW_MAIL, onNewMail};
const AlwaysHears logout{ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, [] { setMark(false); }};
const AlwaysHears closing{ON_WINDOW_CLOSE, [](i32 windowID) {
                            // Without a list, the next opening asks the server for a fresh one.
                            if (windowID == WindowType::GROUP_MAILS) box().mails.reset();
                          }};

}  // namespace

List<MailInfoData> MailModel::ofType(i32 mailType) const {
  List<MailInfoData> found;
  if (mails)
    std::ranges::copy_if(*mails, std::back_inserter(found),
                         [=](auto& mail) { return mail.mailType == mailType; });
  return found;
}

// The pointer leads into the list itself: it holds only until a mail is added or removed or the
// list is replaced.
MailInfoData* MailModel::getMailInfo(std::string_view uuid) {
  if (!mails) return nullptr;
  const auto at = std::ranges::find(*mails, uuid, &MailInfoData::uuid);
  return at == mails->end() ? nullptr : &*at;
}

bool MailModel::hasNewMail(i32 mailType) const {
  return mails &&
         std::ranges::any_of(*mails, [=](auto& mail) { return mail.mailType == mailType && isNew(mail); });
}

bool MailModel::read(const Text& uuid) {
  MailInfoData* mail = getMailInfo(uuid);
  if (!mail || !isNew(*mail)) return false;
  // Marked here without waiting for an answer, so a second call for the same mail returns false
  // and sends nothing.
  mail->mailStatus = MailStatus::READ;
  MailCGMessage::CG_READ_MAIL(uuid);
  checkMark();
  return true;
}

// Provisional: the key of the attachments is a guess, and so is their form, that of rewards elsewhere. They
// only show what is in the parcel; it can be taken without them.
List<BonusInfoData> MailModel::attachmentsOf(const MailInfoData& mail) {
  List<BonusInfoData> attachments;
  for (const Value& entry : mail.extraInfo["bonuses"].items()) attachments.push_back(toldBonus(entry));
  return attachments;
}

bool MailModel::hasUntaken(const MailInfoData& mail) {
  // What the server said about the prize outweighs the attachments: a flag of false means untaken
  // even if none can be read.
  return mail.extraInfo.json().has(TAKEN) ? !mail.extraInfo[TAKEN].toBool() : !attachmentsOf(mail).empty();
}

bool MailModel::hasTaken(const MailInfoData& mail) { return mail.extraInfo[TAKEN].toBool(); }

}  // namespace game
