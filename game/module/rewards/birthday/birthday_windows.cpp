// The player enters a birthday once and receives a gift on that day.
#include "game/component/kit.h"
#include "game/module/rewards/birthday/birthday_rules.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/vipbirthdaygift.h"

namespace game {
namespace {

using namespace VipbirthdaygiftCGMessage;
using namespace VipbirthdaygiftGCMessage;
using BirthdayInfo = Of<GC_VIP_BIRTHDAY_INFO>;

// A zero in either part means that no birthday has been entered. Both dialogs open on the same
// message, and this test decides which of the two it is.
bool isRecorded(const BirthdayInfo& info) { return info.month != 0 && info.day != 0; }

// Base class of the birthday dialogs: a picture on the left, and content to the right of LEFT.
class BirthdayDialog : public DialogFlat {
 protected:
  static constexpr float LEFT = 270, CONTENT = 530;
  explicit BirthdayDialog(Words title) : DialogFlat({.title = title, .width = 829, .height = 479}) {}

  void addPeaches() { addImage({16, 130, 250, 250}, "birthday_peaches"); }
  // Centres the dialog by its scaled size, since both views are registered with TOP_LEFT. On a
  // stage 1280 wide and at scale 1, x is (1280 - 829) / 2 = 225.5.
  void onResize() override {
    setPosition((StageManager::width() - static_cast<float>(m_width) * scaleX()) / 2,
                (StageManager::height() - static_cast<float>(m_height) * scaleY()) / 2);
  }
};

class BirthdaySetWin final : public BirthdayDialog {
 public:
  BirthdaySetWin() : BirthdayDialog("Birthday.setDesc") {}

  // The message carries nothing to show, as this dialog opens only while no birthday is recorded.
  // Only the position has to be set.
  void fill(const BirthdayInfo&) { onResize(); }

 private:
  void initialize() override {
    addPeaches();
    addLabel({LEFT, 104, CONTENT}, "Birthday.setDesc2", {.style = Looks::LARGE, .align = Align::Center});
    month_ = addNumber(LEFT + 60, "Birthday.setMonth", "birthday_month");
    day_ = addNumber(LEFT + 280, "Birthday.setDay", "birthday_day");
    addLabel({LEFT, 296, CONTENT}, "Birthday.setDesc3", {.style = Looks::WARNING, .align = Align::Center});
    addButton({LEFT + 181, 388}, "common.confirm", &BirthdaySetWin::confirm);
  }

  InputField* addNumber(float x, Words unit, const char* name) {
    InputField* input = addInput({x, 206, 110}, {.maxLength = 2});
    // With two digits at most, typed values stay between 0 and 99. Whether they form a date is
    // checked in confirm().
    input->editor()->setAllowedCharacters("0-9");
    input->setName(name);
    addLabel({x + 120, 206, 90, 52}, unit, {.style = Looks::LARGE, .shrinks = true});
    return input;
  }

  void onOpen() override {
    // Removes what was typed during an earlier opening.
    month_->setText({});
    day_->setText({});
  }

  void confirm() {
    const i32 month = Value(month_->text()).toInt(), day = Value(day_->text()).toInt();
    // The first check pairs the month with day 1, which every month has, so it fails only for a
    // wrong month and has its own tip. Month 13 fails there; 2/30 passes it and fails the second
    // check; 2/29 passes both.
    if (!passes(this,
                {{isBirthday(month, 1), "Birthday.setTip1"}, {isBirthday(month, day), "Birthday.setTip2"}},
                {.tells = {.size = 25, .bold = true}}))
      return;
    // The request waits for the player's consent. The lambda copies month and day because it can
    // run after confirm() has returned, and the casts lose nothing, as the checks limit them to 12
    // and 31.
    askPlayer(tr("Birthday.setTip3", month, day),
              {this, [=] { CG_SET_VIP_BIRTHDAY(static_cast<i8>(month), static_cast<i8>(day)); }});
  }

  InputField *month_ = nullptr, *day_ = nullptr;
};

class BirthdayGiftWin final : public BirthdayDialog {
 public:
  BirthdayGiftWin() : BirthdayDialog("Birthday.title") {}

  // Can run again for a later message, so it sets each changing part anew, including what is
  // visible.
  void fill(const BirthdayInfo& info) {
    onResize();
    date_->setText(tr("Birthday.setBir", i32{info.month}, i32{info.day}));
    gift_->setItems(info.rewardDetails);
    // Either the wishes and the claim button are shown, or the days still to wait, never both.
    wishes_->setVisible(info.canReceive);
    claim_->setVisible(info.canReceive);
    wait_->setVisible(!info.canReceive);
    wait_->setText(tr("Birthday.leftDay", info.leftDay));
    // The clock of an earlier message is removed first, so a new leftTime starts afresh and a
    // leftTime of 0 leaves no clock that could close the dialog.
    TimerManager::removeClock(ClockType::CLOCK_BIRTHDAY_TIME);
    if (info.leftTime > 0)
      TimerManager::addClock(ClockType::CLOCK_BIRTHDAY_TIME, info.leftTime)
          ->registCallBack(whileOpen(), &BirthdayGiftWin::close);
  }

 private:
  void initialize() override {
    constexpr LabelLook LINE{.style = Looks::LARGE, .align = Align::Center, .html = true};
    addPeaches();
    date_ = addLabel({LEFT, 96, CONTENT}, {}, LINE);
    addPanel({LEFT, 152, CONTENT, 148});
    gift_ = addRewards({LEFT + 12, 172, CONTENT - 24, 108}, Align::Center);
    wishes_ = addLabel({LEFT, 316, CONTENT}, "Birthday.descs", {.align = Align::Center});
    claim_ = addButton({LEFT + 181, 388}, "MailWindow.receiveRewards", CG_GET_VIP_BIRTHDAY_REWARD);
    wait_ = addLabel({LEFT, 350, CONTENT}, {}, LINE);
  }

  GLabel *date_ = nullptr, *wishes_ = nullptr, *wait_ = nullptr;
  GList* gift_ = nullptr;
  GButton* claim_ = nullptr;
};

const ViewClass<BirthdaySetWin> birthdaySetWin{
    WindowType::WINDOW_BIRHDAY_SET, TOP_LEFT,
    opensOn(GC_VIP_BIRTHDAY_INFO, &BirthdaySetWin::fill,
            {.when = [](const BirthdayInfo& info) { return !isRecorded(info); }, .shown = Shown::OnTop})};
const ViewClass<BirthdayGiftWin> birthdayGiftWin{
    WindowType::WINDOW_BIRHDAY_GIFT, TOP_LEFT,
    opensOn(GC_VIP_BIRTHDAY_INFO, &BirthdayGiftWin::fill, {.when = isRecorded, .shown = Shown::OnTop})};

}  // namespace
}  // namespace game
