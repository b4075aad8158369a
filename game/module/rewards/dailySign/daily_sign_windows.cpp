// The daily sign-in: a calendar, a drum that the player strikes to sign in, and rewards for the number of
// days.
#include "game/component/kit.h"
#include "game/component/task_row.h"
#include "game/constant/application_cmd.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/module/rewards/dailySign/daily_sign.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace NewsignCGMessage;
using namespace NewsignGCMessage;

constexpr i32 TEXTURES = WindowType::WINDOW_DAILY_SIGN, HELP = 155;

// A state that is neither AHEAD nor CLAIMABLE counts as Taken, so an unknown number does not offer
// a claim.
Claim claimOfBox(i32 state) {
  return state == RewardStateFrom1::AHEAD       ? Claim::NotYet
         : state == RewardStateFrom1::CLAIMABLE ? Claim::Ready
                                                : Claim::Taken;
}

// Carries the current day and the displayed number with each entry, so that a cell can draw itself
// without asking the window. The list also uses number to keep its choice when the entries are
// replaced.
struct SignDay : NewSignDayInfoMsgData {
  i32 curDaY, number;
};

struct DailySignItem final : RowOf<SignDay> {
  DailySignItem() {
    setSize(89, 87);
    icon->setTouchable(false);
    addChoiceGlow();
  }
  // These initialisers run in order before the body of the constructor, which is why icon can be
  // used there. Parts that are added later lie over the earlier ones.
  GImage* ground = addPanel({0, 0, 89, 87}, Panel::Card);
  GImage* today = addPanel({0, 0, 89, 87}, Panel::Lit);
  GLabel* day = addLabel({4, 2, 81, 22}, {}, centredLine(Looks::TINY));
  ItemIcon* icon = addItem({16, 25, 57, 57});
  GImage* tick = addImage({25, 26, 40, 40}, "tick");

  void fill(const SignDay& entry) override {
    // Only days before the current one can be missed. If the current day is 5, an unsigned day 4
    // is missed, while an unsigned day 5 keeps its number.
    const bool isMissed = entry.state != SignState::SIGNED && entry.dayId < entry.curDaY;
    today->setVisible(entry.dayId == entry.curDaY);
    day->setText(isMissed ? tr("DailySign.missed") : tr("DailySign.day", entry.number));
    day->setColor(isMissed ? Ink::WARNING : Ink::BODY);
    // A cell can be filled repeatedly, so a day without a reward must clear the icon of the entry
    // before it.
    entry.dayReward.empty() ? icon->clear() : icon->show(Goods(entry.dayReward.front()));
    ColorUtil::addDisplayObjectLight(icon, entry.state == SignState::SIGNED ? 0.5f : 1);
    tick->setVisible(entry.state == SignState::SIGNED);
  }
};

// A box that is earned by signing in on several consecutive days.
class SignBox final : public Group {
 public:
  SignBox(Parts* view, int index) : Group(view) {
    shine_->setTouchable(false);
    button_->DisplayObject::setName("sign_box_" + std::to_string(index));
  }

  void show(const NewSignContinuousInfoMsgData& box) {
    // Copied because the button opens the preview later, when the message may be gone. The handler
    // reads the member at the tap and so passes the latest data.
    box_ = box;
    const Claim state = claimOfBox(box.state);
    shine_->setVisible(state == Claim::Ready);
    ColorUtil::addDisplayObjectLight(button_, state == Claim::Taken ? 0.5f : 1);
    tick_->setVisible(state == Claim::Taken);
    days_->setText(std::to_string(box.continuousDayTarget) + tr("common.day"));
  }

 private:
  NewSignContinuousInfoMsgData box_;
  MovieClip* shine_ = addMovie({-22, -22, 108, 108}, "effect_shine", 10);
  GButton* button_ = addPictureButton(
      {}, "boxImg", [this] { WindowManager::showWindow(PREVIEW_OF_SIGN_BOX, box_, Shown::OnTop); });
  GImage* tick_ = addImage({12, 14, 40, 40}, "tick", {.touchable = false});
  GImage* knob_ = addImage({22, 63, 20, 20}, "milestone_knob");
  GLabel* days_ = addLabel({-14, 84, 92, 26}, {}, centredLine(Looks::SMALL));
};

// The chosen day in days_ drives the drum: describeDrum() and strike() both read it from the list,
// and no copy is kept. fill() therefore has to leave the right cell selected when it replaces the
// days.
class DailySignWindow final : public TabWindow {
 public:
  DailySignWindow() : TabWindow({.textures = "dailySign", .textureID = TEXTURES}) {}

 private:
  void initialize() override {
    setHelp(HELP, windowTitle(WindowType::WINDOW_DAILY_SIGN));
    // The bar is seven steps long, and each box is centred on the end of its step. The first
    // starts at 120 + 109 - 32 = 197, and its knob, centred at 32 inside the box, lies at 229,
    // which is 120 + 109.
    constexpr float BAR_X = 120, STEP = 109;
    addImage({664, 8, 268, 402}, "signBg");
    refresh_ = addLabel({16, 10, 330, 32}, {}, {.style = Looks::SMALL, .shrinks = true});
    vipReward_ =
        addAmount({350, 10, 304}, {.caption = "DailySign.rqjl", .align = Align::Right, .hidden = true});
    days_ = addList<DailySignItem>(
        {12, 48, 644, 360},
        {.kind = ListLayout::Kind::TiledRows, .gap = 3, .keepsChoice = by<&SignDay::number>});
    days_->addEventListener(CHANGE, this, &DailySignWindow::describeDrum);

    shine_ = addMovie({828, 0, 110, 110}, "effect_shine", 10);
    shine_->setTouchable(false);
    shine_->setVisible(false);
    addPictureButton({844, 16}, "leiqian_box",
                     [] { WindowManager::showWindow(WindowType::WINDOW_LEIQIAN_REWARD, Shown::OnTop); }, {},
                     {.name = "leiqian_box"});
    addLabel({676, 40, 164, 30}, "DailySign.leiqianTitle",
             {.style = Looks::OVER_SCENE, .align = Align::Right, .shrinks = true});
    addPictureButton({688, 116}, "zhangu", &DailySignWindow::strike, {}, {.name = "zhangu"});
    addPanel({676, 352, 244, 44}, Panel::Plate);
    hint_ = addLabel({682, 352, 232, 44}, "DailySign.signBgnDesc", centredLine(Looks::VALUE));

    addPanel({8, 416, 924, 126});
    addLabel({16, 450, 98}, "DailySign.inARow",
             {.style = Looks::HEADING, .align = Align::Center, .size = 20});
    bar_ = addBar({BAR_X, 493, 7 * STEP, 12}, StyleManager::STYLE_PROGRESSBAR_FLAT_YELLOW);
    for (int i = 0; SignBox * &box : boxes_) {
      box = put({BAR_X + STEP * (i + 1) - 32, 426}, make<SignBox>(this, i));
      box->setVisible(false);
      ++i;
    }
    asks(CG_NEW_SIGN_PANEL, GC_NEW_SIGN_PANEL, &DailySignWindow::fill);
  }

  // Drops the choice of the former visit, so that the next panel can begin with the current day.
  void onOpen() override { days_->reset(); }

  void fill(const Of<GC_NEW_SIGN_PANEL>& panel) {
    refresh_->setText(tr("DailySign.refreshDesc", panel.nextRefreshTime));
    vipReward_->show(panel.vipReward);
    vipReward_->setVisible(true);
    List<SignDay> days;
    for (const auto& day : panel.dayInfos)
      days.push_back({day, panel.currDayId, numberOfDay(day.dayId, days.size())});
    const auto today = std::ranges::find(days, panel.currDayId, &SignDay::dayId);
    // today_ is replaced only if the current day is in the list, because the second test is
    // skipped otherwise. The choice is dropped when the day has changed, but not when the same day
    // is merely refreshed.
    if (today != days.end() && std::exchange(today_, panel.currDayId) != panel.currDayId) days_->reset();
    // Both values describe the old entries and must be read before setItems() replaces them.
    const int former = days_->selectedIndex();
    const bool wasSigned = isSigned();
    const int start = today == days.end() ? -1 : static_cast<int>(today - days.begin());
    days_->startAt(start);
    days_->setItems(days);
    // The chosen day was unsigned before and is signed now, so the choice moves on to the current
    // day. If it was signed already, the player is only looking at it and the choice stays.
    if (!wasSigned && isSigned() && start >= 0)
      days_->setSelectedIndex(start);  // he has made up a missed day
    // Scrolls only when the choice has moved, so that a refresh does not disturb the place the
    // player has scrolled to.
    if (days_->selectedIndex() != former) days_->scrollToDisplayIndex(days_->selectedIndex());
    bar_->setValue(static_cast<float>(signProgress(panel.continuousInfos)));
    // The message may have fewer than seven boxes. The spare ones are hidden, and the index is
    // tested before each access.
    for (std::size_t i = 0; i < boxes_.size(); ++i) {
      boxes_[i]->setVisible(i < panel.continuousInfos.size());
      if (i < panel.continuousInfos.size()) boxes_[i]->show(panel.continuousInfos[i]);
    }
    shine_->setVisible(panel.extraInfo["accumulate"].toBool());
  }

  // Also false when no day is chosen, so strike() tests for that case separately.
  bool isSigned() const {
    const auto* day = days_->chosen<SignDay>();
    return day && day->state == SignState::SIGNED;
  }
  void describeDrum() { hint_->setText(isSigned() ? tr("DailySign.signed") : tr("DailySign.signBgnDesc")); }
  // Acts on the chosen day, which need not be the current one. The normal sign-in sends no day,
  // while the paid one has to name it with dayId.
  void strike() {
    const auto* day = days_->chosen<SignDay>();
    if (!day) return;
    if (day->state == SignState::CAN_SIGN)
      CG_NEW_SIGN_SIGNIN();
    else if (day->state == SignState::SIGNED)
      TipManager::bubble(tr("DailySign.yiqiandao"));
    else
      buy(this, ConsumeType::QIANDAO_BUQIAN, {day->dayId});
  }

  i32 today_ = 0;  // each day begins with its own cell selected
  GLabel *refresh_ = nullptr, *hint_ = nullptr;
  Amount* vipReward_ = nullptr;
  GList* days_ = nullptr;
  MovieClip* shine_ = nullptr;
  GProgressBar* bar_ = nullptr;
  std::array<SignBox*, 7> boxes_{};
};

struct LeiqianItem final : TaskRow<NewSignAccumulateInfoMsgData> {
  LeiqianItem() : TaskRow({.width = 706}) {}
  Task describe(const NewSignAccumulateInfoMsgData& step) override {
    return {.title = step.name, .rewards = step.bonusInfos, .state = claimOfBox(step.state), .isGuess = true};
  }
  void claim(const NewSignAccumulateInfoMsgData& step) override {
    // The claim is sent before the request for the panel, so that the panel can already include
    // its result.
    CG_NEW_SIGN_ACCUMULATE_REWARD(step.id);
    CG_NEW_SIGN_ACCUMULATE_PANEL();  // requested again, because it is not known whether a claim has a reply
  }
};

// The total and the rows both come from the panel message. A claim in a row requests that message
// again, and the same handler then replaces the rows.
class LeiQianRewardPanel final : public DialogFlat {
 public:
  LeiQianRewardPanel() : DialogFlat({.title = "DailySign.leiqianTitle", .width = 746, .height = 526}) {}

 private:
  void initialize() override {
    total_ = addPair({28, 62}, "DailySign.leijiQian");
    steps_ = addList<LeiqianItem>({20, 98, 706, 410}, {.gap = 3, .selectable = false});
    asks(CG_NEW_SIGN_ACCUMULATE_PANEL, GC_NEW_SIGN_ACCUMULATE_PANEL,
         [this](const Of<GC_NEW_SIGN_ACCUMULATE_PANEL>& panel) {
           total_->setText(std::to_string(panel.dayCount) + tr("ImperialWay.days"));
           steps_->setItems(panel.taskInfos);
         });
  }

  SimpleLabel* total_ = nullptr;
  GList* steps_ = nullptr;
};

// Shows the rewards of the box that was tapped and lets the player claim them. The button and the
// note occupy the same place, so exactly one of them is visible for any state.
class DailySignBoxRewardPanel final : public TextureWindow {
 public:
  DailySignBoxRewardPanel()
      : TextureWindow({.textures = "dailySign", .textureID = TEXTURES, .closesOutside = true}) {}

 private:
  void initialize() override {
    viewPort = Rect{0, 0, 360, 230};
    addPanel({0, 0, 360, 230}, Panel::Window);
    addLabel({20, 16, 320, 32}, "HallOfHonor.treasurePreview", centredLine(Looks::HEADING));
    rewards_ = addRewards({20, 62, 320, 84}, Align::Center);
    note_ = addLabel({20, 160, 320, 52}, {}, centredLine(Looks::VALUE));
    // Uses the number stored from the last box and closes at once, without waiting for an answer.
    claim_ = addButton({110, 160, 140, 52}, "HallOfHonor.receive", [this] {
      CG_NEW_SIGN_CONTINUOUS_REWARD(rewardId_);
      close();
    });
    takes(PREVIEW_OF_SIGN_BOX, [this](const NewSignContinuousInfoMsgData& box) {
      const Claim state = claimOfBox(box.state);
      rewardId_ = box.rewardId;
      rewards_->setItems(box.rewards);
      claim_->setVisible(state == Claim::Ready);
      note_->setVisible(state != Claim::Ready);
      // Ready gets the second text as well, which does not show because the note is hidden then.
      note_->setText(state == Claim::NotYet ? tr("DailySign.noActive") : tr("HallOfHonor.alreadyReceive"));
    });
  }

  i32 rewardId_ = 0;
  GList* rewards_ = nullptr;
  GLabel* note_ = nullptr;
  GButton* claim_ = nullptr;
};

const ViewClass<DailySignWindow> dailySignWindow{WindowType::WINDOW_DAILY_SIGN};
const ViewClass<LeiQianRewardPanel> leiQianRewardPanel{WindowType::WINDOW_LEIQIAN_REWARD};
// The type must match the one in PREVIEW_OF_SIGN_BOX, through which SignBox opens this window and
// hands over its box.
const ViewClass<DailySignBoxRewardPanel> dailySignBoxRewardPanel{WindowType::WINDOW_LIANXU_REWARD};

}  // namespace
}  // namespace game
