// The king's prizes, the privileges of officials, and the king's notice.
#include "game/component/kit.h"
#include "game/component/table.h"
#include "game/component/time_left.h"
#include "game/module/country/country/country_parts.h"
#include "game/net/message/official.h"
#include "game/net/message/prize.h"

namespace game {
namespace {

using namespace ApplicationCMD;

// The window starts the clocks and the rows read them; both build the key here, so that they meet
// at the same clock.
ClockKey clockOf(const KingRewardModelData& reward) { return "kingReward" + reward.rewardID; }

// One prize with the time left to claim it. The row holds no time itself but follows the clock
// that the window has started for its reward.
struct CountryPrizeItem final : RowOf<KingRewardModelData> {
  GImage* ground = addPanel({0, 0, 520, 90}, Panel::Card);
  GImage* parcel = addImage({14, 13, 64, 64}, "king_prize");
  GLabel* name = addLabel({92, 14, 240}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* time = addLabel({92, 50, 240}, {}, {.style = Looks::WARNING, .size = 19});
  GButton* claim = addButton({340, 18}, "kit.claim", [this] { withItem(&CountryPrizeItem::take); });
  CountryPrizeItem() { setSize(520, 90); }

  void fill(const KingRewardModelData& reward) override {
    name->setText(reward.rewardName);
    // The text handed over by the clock is ignored, because showTime builds its own sentence
    // around the time.
    followClock(this, clockOf(reward), [this](const Text&) { showTime(); });
  }
  // Runs from the clock, so it may be called while the row holds no reward and then does nothing.
  // The clock is looked up only after hasTimeLeft has confirmed it; a prize whose time is up gets
  // an empty text.
  void showTime() {
    if (!item()) return;
    const ClockKey key = clockOf(*item());
    time->setText(hasTimeLeft(key) ? tr("CountryPrize.expires", TimerManager::getClock(key)->leftTimeFormat())
                                   : Text());
  }
  // Only sends the claim. The row disappears when the window hears the result and takes the reward
  // out of its list.
  void take(const KingRewardModelData& reward) { PrizeCGMessage::CG_GET_KING_REWARD(reward.rewardID); }
};

// Shows the king and his prizes. The window keeps its own copy of the rewards, so that a claimed
// one can be removed without asking for the whole list again.
class CountryPrizeWindow final : public TabWindow {
  void initialize() override {
    addPanel({10, 10, 370, 490}, Panel::Raised);
    portrait_ = addIcon({15, 50, 360, 339});
    addTitle({25, 388, 340, 44}, "CountryPrize.slName");
    king_ = addLabel({25, 446, 340}, {}, {.style = Looks::HEADING, .align = Align::Center});
    addPanel({390, 10, 540, 430});
    list_ = addList<CountryPrizeItem>({400, 20, 520, 410},
                                      {.gap = 6, .selectable = false, .empty = "CountryPrize.lblNoPrize"});
    addLabel({390, 452, 540}, "CountryPrize.lblMsg", {.style = Looks::HINT, .align = Align::Center});
    asks(PrizeCGMessage::CG_REQUEST_KING_REWARDS, GC_KING_REWARDS, &CountryPrizeWindow::fill);
    hears(GC_GET_KING_REWARD_RESULT, [this](const auto& taken) {
      // Matches by id; an id that is not in the list removes nothing, and the same rewards are
      // shown again.
      std::erase_if(rewards_, [&](const auto& reward) { return reward.rewardID == taken.rewardID; });
      list_->setItems(rewards_);
    });
  }

  void fill(const Of<GC_KING_REWARDS>& king) {
    king_->setText(king.kingName);
    portrait_->setSource(ResourcePath::getCharacterHalfImage(king.kingIcon));
    rewards_ = king.rewards;
    // The clocks are started before setItems because the rows look them up while being filled. A
    // negative time becomes 0, so -5 counts as run out.
    for (const auto& reward : rewards_)
      TimerManager::addClock(clockOf(reward), std::max(reward.leftTimeInSeconds, 0));
    list_->setItems(rewards_);
  }

  GIcon* portrait_ = nullptr;
  GLabel* king_ = nullptr;
  GList* list_ = nullptr;
  List<KingRewardModelData> rewards_;
};

// Lists the officials with what is left of their daily allowances. The table is reached only
// through the pointer captured by the answer's handler, so it needs no member.
class EverydayPrivilegeWindow final : public TabWindow {
  using Post = PrivilegeInfoData;

  void initialize() override {
    auto* posts = addTable<Post>(
        {10, 10, 920, 490},
        {{"EverydayPrivilege.lblTag1", 1,
          [this](const Post& post) {
            return Cell::pictured(texture("post_seal"), post.officialName, Ink::TITLE);
          }},
         {"EverydayPrivilege.lblTag2", 1, &Post::charName},
         {"EverydayPrivilege.lblTag3", 1,
          [](const Post& post) { return outOf(post.officalTokenLeft, post.officalTokenLimit); }},
         {"EverydayPrivilege.lblTag4", 1,
          [](const Post& post) { return outOf(post.blocLeft, post.blocLimit); }}},
        {.rowHeight = 60});
    asks(OfficialCGMessage::CG_REQ_DAILY_PRIVILEGE, GC_RESP_DALIY_PRIVILEGE, [posts](const auto& told) {
      // Sorts a copy, as the message is const. Higher ids come first, so 1, 3, 2 becomes 3, 2, 1,
      // and posts with the same id keep the order in which they were sent.
      List<Post> sorted = told.privileges;
      std::ranges::stable_sort(sorted, std::greater{}, &Post::officialId);
      posts->setItems(sorted);
    });
  }
};

// Shows the king's notice and lets those who may send one edit it. Reading and writing are two
// groups in the same place, switched by setEditing. The text in notice_ is the last one from the
// server and serves as the measure of whether input_ has been changed.
class CountryNoticeWindow final : public TabWindow {
  static constexpr i32 LONGEST = 300;  // in characters of any script
  // Stands in the label only until the first answer, which replaces it with the number still left.
  static constexpr i32 DAILY_NOTICES = 4;

  void initialize() override {
    addPanel({60, 16, 820, 404}, Panel::Paper);
    addImage({44, 4}, "notice_roller");
    addImage({872, 4}, "notice_roller");
    reading_ = addGroup({});
    reading_->addImage({766, 296}, "notice_seal");
    notice_ = reading_->addText({110, 50, 720, 290}, {}, {.style = Looks::PAPER_BODY, .size = 25});
    none_ = reading_->addLabel({110, 190, 720}, "CountryNotice.NoNotice",
                               {.style = Looks::PAPER_CAPTION, .align = Align::Center, .hidden = true});
    signature_ = addLabel({110, 366, 640}, {}, {.style = Looks::PAPER_CAPTION, .align = Align::Right});
    // Disabled until an answer says that the player can send.
    edit_ = reading_->addButton({712, 440}, "CountryNotice.btnBeginEdit", &CountryNoticeWindow::edit,
                                {.enabled = false});
    writing_ = addGroup({});
    input_ = writing_->addInput({100, 44, 740, 300}, {.multiline = true, .size = 25});
    input_->editor()->setMaxLength(LONGEST);
    input_->setName("notice");
    writing_->addButton({530, 440}, "CountryNotice.btnPublish", &CountryNoticeWindow::publish);
    writing_->addButton({712, 440}, "CountryNotice.btnCancelEdit", [this] { setEditing(false); },
                        {.style = Looks::SECOND_BUTTON});
    count_ = addLabel({64, 454, 440}, tr("CountryNotice.txtNoticeNumber", DAILY_NOTICES),
                      {.style = Looks::CAPTION});
    asks(OfficialCGMessage::CG_REQUEST_COUNTRY_ANNOUNCEMENT, GC_COUNTRY_ANNOUNCEMENT,
         &CountryNoticeWindow::fill);
  }
  // Each opening starts with reading, even if the window was closed in the middle of an edit.
  void onOpen() override { setEditing(false); }

  void fill(const Of<GC_COUNTRY_ANNOUNCEMENT>& notice) {
    none_->setVisible(notice.contents.empty());
    signature_->setVisible(!notice.contents.empty());
    // Has to come before notice_ is changed, since it compares the input with the former notice.
    // If that was "A" and the input still says "A", it follows to the new text; a draft "A!" is
    // kept.
    if (input_->text() == notice_->text()) input_->setText(notice.contents);  // nothing was typed yet
    notice_->setText(notice.contents);
    signature_->setText(tr("CountryNotice.MyLord") + notice.kingName + "    " + notice.sendTime);
    count_->setText(tr("CountryNotice.txtNoticeNumber", int{notice.remainSendCount}));
    count_->setVisible(notice.canSend);
    edit_->setEnabled(notice.canSend);
  }

  // Starts from the notice as shown, which replaces a draft left over from a cancelled edit.
  void edit() {
    input_->setText(notice_->text());
    setEditing(true);
  }

  // Returns to reading at once and sends the text only if it differs from the notice. The notice
  // shown does not change here; it changes when fill receives an announcement.
  void publish() {
    setEditing(false);
    if (input_->text() != notice_->text()) OfficialCGMessage::CG_MODIFY_COUNTRY_ANNOUNCEMENT(input_->text());
  }

  // The one place that switches the groups, so that exactly one of them is visible.
  void setEditing(bool isEditing) {
    reading_->setVisible(!isEditing);
    writing_->setVisible(isEditing);
  }

  Group *reading_ = nullptr, *writing_ = nullptr;
  GLabel *notice_ = nullptr, *none_ = nullptr, *signature_ = nullptr, *count_ = nullptr;
  InputField* input_ = nullptr;
  GButton* edit_ = nullptr;
};

const ViewClass<CountryPrizeWindow> prizeWindow{WindowType::WINDOW_COUNTRY_PRIZE};
const TabGroup countryPrizeGroup{WindowType::GROUP_COUNTRY_PRIZE,
                                 {WindowType::WINDOW_COUNTRY_PRIZE, WindowType::WINDOW_EVERYDAY_PRIVILEGE,
                                  WindowType::WINDOW_COUNTRY_NOTICE},
                                 {.texture = "country", .textureID = WindowType::GROUP_COUNTRY}};
const ViewClass<EverydayPrivilegeWindow> privilegeWindow{WindowType::WINDOW_EVERYDAY_PRIVILEGE};
const ViewClass<CountryNoticeWindow> noticeWindow{WindowType::WINDOW_COUNTRY_NOTICE};

}  // namespace
}  // namespace game
