#include "game/component/g_tab_bar_flat_button.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/model/login_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/session_model.h"
#include "game/model/ui_model_locator.h"
#include "game/module/social/mail/mail_model.h"

namespace game {
namespace {
using namespace MailCGMessage;

constexpr Rect LETTER{352, 8, 578, 504};
constexpr float ROW_WIDTH = 318;

// Titles, senders and bodies are written by players: no label here reads markup.
struct MailRender final : RowOf<MailInfoData> {
  MailRender() {
    setSize(ROW_WIDTH, 74);
    addChoiceGlow();
  }
  void fill(const MailInfoData& mail) override {
    const bool isNew = MailModel::isNew(mail);
    envelope->setTexture(texture(isNew ? "mail_sealed" : "mail_opened"));
    title->setText(StringUtil::getCutString(mail.title, 28));
    title->setColor(isNew ? Ink::TITLE : Ink::BODY);
    sender->setText(StringUtil::getCutString(mail.sendName, 20));
    parcel->setVisible(MailModel::hasUntaken(mail));
    unread->setVisible(isNew);
  }
  GImage* card = addPanel({0, 0, ROW_WIDTH, 74}, Panel::Card);
  GImage* envelope = addImage({10, 9, 56, 56}, {});
  GImage* unread = addRedPoint({48, 6});
  GLabel* title = addLabel({76, 9, 232}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* sender = addLabel({76, 40, 190}, {}, {.style = Looks::HINT, .shrinks = true});
  GImage* parcel = addImage({274, 36, 34, 34}, "mail_parcel");
};

struct Letter {
  Text to, title, body;
  bool operator==(const Letter&) const = default;
};

// The letters that a lord has begun, until the server has said that they arrived or he gives them up. He
// finds them again after a lost connection, but no other lord does.
struct Outbox {
  std::map<Text, Letter> letters;  // by the mail that they answer; "": the one that answers none
  Letter sent;                     // the latest, until the server has said that it arrived

  static Outbox& current() {
    static auto& all = *new std::map<std::pair<Text, Long>, Outbox>;
    const std::pair lord{login().userServer, player().roleUUID};
    std::erase_if(all,
                  [&](const auto& entry) { return entry.first != lord && entry.second.letters.empty(); });
    return all[lord];
  }
};

struct UnderWay final : SessionModel<UnderWay> {
  int letters = 0;  // without a result yet
};

// Provisional: 1 is taken for success, as in the other results.
bool hasArrived(const Of<MailGCMessage::GC_SEND_MAIL>& result) { return result.resultCode == 1; }

void onSent(const Of<MailGCMessage::GC_SEND_MAIL>& result) {
  const bool isThere = hasArrived(result);
  // It does not say which letter it is about: with several under way, the latest may still be refused.
  const bool isForLatest = std::exchange(UnderWay::instance().letters, 0) <= 1;
  if (isThere && isForLatest) {
    const Letter sent = std::exchange(Outbox::current().sent, {});
    std::erase_if(Outbox::current().letters, [&](const auto& letter) { return letter.second == sent; });
  }
  const Text says = result.resultMsg.empty() && !isThere ? tr("MailWindow.unsure") : result.resultMsg;
  if (!says.empty()) TipManager::bubble(says, nullptr, {.color = isThere ? Ink::GOOD : Ink::TITLE});
}
const AlwaysHears sendings{MailGCMessage::GC_SEND_MAIL, onSent};

class MailContentWrite final : public Group {
 public:
  MailContentWrite(Parts* view, std::function<void()> done) : Group(view), done_(std::move(done)) {
    addPanel({0, 0, LETTER.width, LETTER.height}, Panel::Window);
    addLabel({24, 36, 90}, "MailWindow.to", {.style = Looks::CAPTION});
    to_ = addInput({120, 26, 432, 46}, {.maxLength = 20, .size = 22});
    to_->setName("input_mail_to");
    addLabel({24, 92, 90}, "MailWindow.subject", {.style = Looks::CAPTION});
    title_ = addInput({120, 82, 432, 46}, {.maxLength = 40, .size = 22});
    title_->setName("input_mail_title");
    body_ = addInput({24, 140, 528, 276},
                     {.prompt = "MailWindow.prompt", .maxLength = 600, .multiline = true, .size = 22});
    body_->setName("input_mail_body");
    // No second tap on "Send" may hit "Delete" on the page below.
    send_ = addButton({205, 430}, "MailWindow.send", [this] { send(); });
    addButton({382, 430}, "common.cancel", [this] { giveUp(); }, {.style = Looks::SECOND_BUTTON});
    canBeLeft(this, [this] { done_(); });
  }
  // Goes on with the answer to this mail, or with the letter that answers none, if he has begun it before.
  void begin(const Text& mail = {}, const Letter& blank = {}) {
    answered_ = mail;
    const auto& letters = Outbox::current().letters;
    const auto begun = letters.find(mail);
    const Letter& letter = begun == letters.end() ? blank : begun->second;
    to_->setText(letter.to);
    title_->setText(letter.title);
    body_->setText(letter.body);
    shown_ = written();
    nameSend();
  }
  // Called whenever the player turns to something else.
  void keep() {
    if (written() != shown_) store();
  }
  // The letter stays until it has arrived, so that he can mend it, or sees that it may be on its way.
  void onSent(const Of<MailGCMessage::GC_SEND_MAIL>& result) {
    if (!hasArrived(result)) return;
    const Letter sent = std::exchange(sent_, {});
    if (sent != Letter() && written() == sent) done_();  // else he writes another one by now
  }

 private:
  void send() {
    const Text to = StringUtil::trim(to_->text());
    const Text title = StringUtil::trim(title_->text());
    if (!passes(this, {{!to.empty(), "MailWindow.noReceiver"},
                       {!title.empty(), "MailWindow.noSubject"},
                       {!StringUtil::trim(body_->text()).empty(), "MailWindow.noBody"}}))
      return;
    CG_SEND_MAIL(to, title, body_->text());
    store();
    if (Outbox::current().sent != shown_) ++UnderWay::instance().letters;
    Outbox::current().sent = sent_ = shown_;
    lockUntil(MailGCMessage::GC_SEND_MAIL, {send_});
    untilAnswer(this, MailGCMessage::GC_SEND_MAIL, &MailContentWrite::nameSend);
  }
  void nameSend() {
    const bool isSent = written() != Letter() && written() == Outbox::current().sent;
    send_->setLabel(isSent ? tr("MailWindow.sendAgain") : tr("MailWindow.send"));
  }
  void store() { shown_ = Outbox::current().letters[answered_] = written(); }
  void giveUp() {
    Outbox::current().letters.erase(answered_);
    shown_ = written();
    done_();
  }
  Letter written() const { return {to_->text(), title_->text(), body_->text()}; }
  std::function<void()> done_;
  Text answered_;  // the mail
  Letter shown_;   // before the player has changed it
  Letter sent_;
  InputField *to_ = nullptr, *title_ = nullptr, *body_ = nullptr;
  GButton* send_ = nullptr;
};

class MailContentRead final : public Group {
 public:
  MailContentRead(Parts* view, std::function<void(const MailInfoData&)> reply) : Group(view) {
    addPanel({0, 0, LETTER.width, LETTER.height}, Panel::Paper);
    addImage({318, 110, 240, 240}, "mail_goose", {.touchable = false});
    none_ = addLabel({0, 60, LETTER.width}, "MailWindow.noMail",
                     {.style = Looks::PAPER_CAPTION, .align = Align::Center});
    page_ = addGroup({});
    title_ = page_->addLabel({28, 22, 522}, {}, {.style = Looks::PAPER_TITLE, .shrinks = true});
    sender_ = page_->addLabel({28, 60, 320}, {}, {.style = Looks::PAPER_CAPTION, .shrinks = true});
    time_ = page_->addLabel({350, 60, 200}, {},
                            {.style = Looks::PAPER_CAPTION, .align = Align::Right, .shrinks = true});
    page_->addImage({24, 90, 530, 6}, "mail_rule");
    body_ = page_->addText({28, 104, 522, 232}, {}, {.style = Looks::PAPER_BODY, .html = true});
    attachments_ = page_->addRewards({28, 342, 522, 78});
    page_->addButton({28, 430}, "MailWindow.delete", [this] { erase(); }, {.style = Looks::SECOND_BUTTON});
    reply_ = page_->addButton({205, 430}, "MailWindow.reply", [this, reply] { reply(mail_); });
    take_ = page_->addButton({382, 430}, "MailWindow.receiveRewards", [this] { take(); });
    taken_ = page_->addStamp({410, 430}, "MailWindow.Claimed");
  }
  void show(const MailInfoData* mail, bool hasNone) {
    page_->setVisible(mail);
    none_->setVisible(hasNone);
    mail_ = mail ? *mail : MailInfoData();
    subject_.turnTo(mail_.uuid, {page_});
    title_->setText(mail_.title);
    sender_->setText(tr("MailWindow.from", mail_.sendName));
    time_->setText(mail_.createTime);
    // The operator may write with colours, lords may not.
    body_->setText(mail_.mailType == MailType::MAILTYPEPLAYER ? mail_.content
                                                              : unquotedMarkup(mail_.content));
    attachments_->setItems(MailModel::attachmentsOf(mail_));
    reply_->setVisible(mail_.mailType == MailType::MAILTYPEPLAYER);
    take_->setVisible(MailModel::hasUntaken(mail_));
    taken_->setVisible(MailModel::hasTaken(mail_));
  }

 private:
  void take() {
    CG_MAIL_BONUS(mail_.uuid);
    lockUntil(MailGCMessage::GC_MAIL_BONUS, {take_});
  }
  void erase() {
    const auto send = [uuid = mail_.uuid] { CG_DEL_ALL_MAIL({uuid}); };
    if (!MailModel::hasUntaken(mail_)) return send();
    askPlayer(tr("MailWindow.deleteUntaken", mail_.title), {this, send, tr("common.yes")}, tr("common.no"));
  }
  MailInfoData mail_;
  Subject subject_;
  Group *page_ = nullptr, *taken_ = nullptr;
  GLabel *none_ = nullptr, *title_ = nullptr, *sender_ = nullptr, *time_ = nullptr, *body_ = nullptr;
  GList* attachments_ = nullptr;
  GButton *reply_ = nullptr, *take_ = nullptr;
};

// The mails of one type beside the one that is read.
class MailTabWindow : public TabWindow {
 public:
  explicit MailTabWindow(i32 mailType)
      : TabWindow({.textures = "mail", .textureID = WindowType::GROUP_MAILS, .releasesTextures = true}),
        type_(mailType) {}

 private:
  void initialize() override {
    addPanel({10, 8, 334, 440});
    addTitle({10, 12, 334}, "MailWindow.mailsList");
    list_ = addList<MailRender>(
        {18, 58, ROW_WIDTH, 384},
        {.gap = 4, .keepsChoice = by<&MailInfoData::uuid>, .startsAnew = true, .empty = {}});
    list_->addEventListener(CHANGE, this, &MailTabWindow::onChoice);
    // A tap on the letter that is already chosen, such as the one that he answers, changes no choice.
    list_->addEventListener(TOUCH, this, [this](TouchEvent& event) {
      const auto* chosen = list_->rendererAt(list_->selectedIndex());
      if (writing_->visible() && chosen && event.getTouch(chosen, TouchPhase::Ended)) onChoice();
    });
    deleteAll_ = addButton({10, 458, 162}, "MailWindow.deleteAll", &MailTabWindow::deleteAll,
                           {.style = Looks::SECOND_BUTTON});
    if (type_ == MailType::MAILTYPEPLAYER)
      write_ = addButton({182, 458, 162}, "MailWindow.write", [this] {
        writing_->begin();
        setWriting(true);
      });
    else
      addButton({182, 458, 162}, "MailWindow.receiveAll", [this] { CG_YI_JIAN_LING_QU(type_); });
    const auto reply = [this](const MailInfoData& mail) {
      writing_->begin(mail.uuid, {mail.sendName, tr("MailWindow.re", mail.title), {}});
      setWriting(true);
    };
    reading_ = put({LETTER.x, LETTER.y}, make<MailContentRead>(this, reply));
    writing_ = put({LETTER.x, LETTER.y}, make<MailContentWrite>(this, [this] { onChoice(); }));
    setWriting(false);

    asks([this] {
      if (!box_.mails) CG_MAIL_LIST();
    });
    hears(MAILS_LISTED, &MailTabWindow::showMails);
    hears(MAIL_CHANGED,
          [this](const MailInfoData& mail) { mail.mailType == type_ ? showMails() : checkHasNewMail(); });
    hears(MailGCMessage::GC_SEND_MAIL, [this](const auto& result) { writing_->onSent(result); });
  }
  void onOpen() override { showMails(); }
  void onClose() override {
    setWriting(false);
    list_->reset();
  }

  void setWriting(bool isWriting) {
    if (!isWriting) writing_->keep();
    writing_->setVisible(isWriting);
    reading_->setVisible(!isWriting);
    if (write_) write_->setEnabled(!isWriting);
  }

  // News from the server leaves the chosen mail open, and a letter that is being written. When the chosen one
  // is deleted, the first follows.
  void showMails() {
    const List<MailInfoData> mails = box_.ofType(type_);
    const auto* former = list_->chosen<MailInfoData>();
    const bool isGone = former && !box_.getMailInfo(former->uuid);
    isFilling_ = true;
    list_->setItems(mails);
    if (isGone) list_->scrollToDisplayIndex(0);
    isFilling_ = false;
    deleteAll_->setEnabled(!mails.empty());
    showChosen();
  }
  void showChosen() {
    const auto* mail = list_->chosen<MailInfoData>();
    if (mail && !writing_->visible() && box_.read(mail->uuid)) return showMails();
    reading_->show(mail, box_.mails && list_->dataProvider()->length() == 0);
    checkHasNewMail();
  }
  // Also when he turns away from a letter that he writes: one that has come meanwhile is seen only now.
  void onChoice() {
    if (isFilling_) return;
    setWriting(false);
    showChosen();
  }
  void checkHasNewMail() {
    if (!box_.mails) return;
    using namespace WindowType;
    for (auto [tab, type] : {std::pair{WINDOW_GM, MailType::MAILTYPEGM},
                             {WINDOW_SYS, MailType::MAILTYPESYS},
                             {WINDOW_PLAYER, MailType::MAILTYPEPLAYER}})
      if (auto* button =
              dynamic_cast<GTabBarFlatButton*>(UIModelLocator::instance().getUI(std::to_string(tab))))
        button->setRedPoint(box_.hasNewMail(type));
  }
  // Those that the player was asked about, not one that comes meanwhile.
  void deleteAll() {
    List<Text> uuids;
    for (const MailInfoData& mail : box_.ofType(type_)) uuids.push_back(mail.uuid);
    askPlayer(tr("MailWindow.dialogDeleteAll"), {this, [uuids] { CG_DEL_ALL_MAIL(uuids); }, tr("common.yes")},
              tr("common.no"));
  }

  const i32 type_;
  MailModel& box_ = MailModel::instance();
  bool isFilling_ = false;
  GList* list_ = nullptr;
  GButton *deleteAll_ = nullptr, *write_ = nullptr;
  MailContentRead* reading_ = nullptr;
  MailContentWrite* writing_ = nullptr;
};

template <i32 Type>
struct MailsOf final : MailTabWindow {
  MailsOf() : MailTabWindow(Type) {}
};
const ViewClass<MailsOf<MailType::MAILTYPESYS>> mailWindowSys{"MailWindowSys", WindowType::WINDOW_SYS};
const TabGroup mailsGroup{WindowType::GROUP_MAILS,
                          {WindowType::WINDOW_SYS, WindowType::WINDOW_GM, WindowType::WINDOW_PLAYER}};
const ViewClass<MailsOf<MailType::MAILTYPEGM>> mailWindowGM{"MailWindowGM", WindowType::WINDOW_GM};
const ViewClass<MailsOf<MailType::MAILTYPEPLAYER>> mailWindowPlayer{"MailWindowPlayer",
                                                                    WindowType::WINDOW_PLAYER};

}  // namespace
}  // namespace game
