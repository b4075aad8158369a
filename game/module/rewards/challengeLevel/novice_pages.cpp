// Timed programmes for new players, with goals for the weapon level, tower floors, cleared fog and camp
// levels.
#include "game/component/kit.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/engage.h"
#include "game/net/message/logiccontrol.h"

namespace game {
namespace {

using EngageGCMessage::GC_CHALLENGE_REWARD_PANEL;

// Holds what makes one page differ from another: the panel number, the clock and the texts.
// NovicePage keeps only a reference to it, so an instance must outlive its window, as the
// constants below do.
struct NoviceProgramme {
  i32 panelId, clock;
  Words heading, tip, cardTitle;
  // The progress has two parts, and the heading of the countdown is always visible.
  bool countsFloors = false;
  // fill() tests only reached and then translates both, so a programme that sets one must set the
  // other too.
  Words reached = {}, reachedAtEnd = {};  // texts for the progress; without them it is a plain number
};
constexpr NoviceProgramme WEAPON{.panelId = 1,
                                 .clock = ClockType::CLOCK_BINGQIPU_TIMER,
                                 .heading = "NewHand.weapon",
                                 .tip = "NewHand.weaponTip",
                                 .cardTitle = "NewHand.weaponGoal",
                                 .reached = "NewHand.weaponLevel",
                                 .reachedAtEnd = "NewHand.weaponLevelEnd"};
// The last value sets countsFloors, so this page splits the progress at '|' instead of reading a
// single number.
constexpr NoviceProgramme CHALLENGE{
    2, ClockType::CLOCK_BINGQIPU_TIMER, "NewHand.tower", "NewHand.towerTips", "NewHand.floor", true};
constexpr NoviceProgramme FOG{3, ClockType::CLOCK_MIWU_TIMER, "NewHand.qxmws", "NewHand.qxmwmsg",
                              "NewHand.miwushuliang"};
constexpr NoviceProgramme CAMP{4, ClockType::CLOCK_BINGYING_TIMER, "NewHand.dqbydjzh", "NewHand.dqbydjzhmsg",
                               "NewHand.campLevels"};

// Adds the translated title to the message data, so that a card can draw itself without knowing
// the programme.
struct NoviceMilestone : ChallengeRewardInfoData {
  Text title;
};

struct NoviceCard final : RowOf<NoviceMilestone> {
  NoviceCard() { setSize(RewardCard::WIDTH, RewardCard::HEIGHT); }
  // The handler reads item() at the time of the tap and not when the card is built. A card that is
  // filled again therefore claims the milestone that it shows now.
  RewardCard* card =
      put({}, make<RewardCard>([this] {
            LogiccontrolCGMessage::CG_TAKE_REWARD_WITH_INDEX(item()->rewardReason, item()->index);
          }));

  void fill(const NoviceMilestone& milestone) override {
    // Only the first reward is shown. A milestone without rewards gets a default one, because
    // front() must not be called on an empty list.
    const RewardBriefData reward = milestone.briefs.empty() ? RewardBriefData{} : milestone.briefs.front();
    // For a material, prizePicture() reads its second argument as the number of a currency, so
    // currencyType is passed as text in place of iconId.
    const bool isCurrency = reward.rewardType == PrizeType::TYPE_MATERIAL;
    card->icon->setSource(
        prizePicture(reward.rewardType, isCurrency ? std::to_string(reward.currencyType) : reward.iconId));
    card->show(milestone.title, std::to_string(reward.value),
               claimOf(milestone.state, RewardStateFrom1::CLAIMABLE, RewardStateFrom1::CLAIMED));
  }
};

// The page behind the four windows below, which differ only in the programme that they pass. The
// request names the panel, and the answer goes to fill(), which stores two texts for the progress:
// one while time is left and one for the end. The countdown later calls showEnd(), which changes
// to the second.
class NovicePage : public TabWindow {
 protected:
  explicit NovicePage(const NoviceProgramme& programme) : programme_(programme) {}

 private:
  static constexpr int PER_PAGE = 4;

  void initialize() override {
    addPanel({12, 12, 916, 50}, Panel::Raised);
    progress_ = addPair({30, 23}, programme_.heading);
    timeHeading_ = addLabel({540, 22, 210, 30}, "NewHand.activityTime",
                            {.style = Looks::CAPTION, .align = Align::Right, .shrinks = true});
    left_ =
        addCountdown({762, 22, 160, 30}, programme_.clock, {.style = Looks::VALUE}, [this] { showEnd(); });
    cards_ = addList<NoviceCard>({62, 86, PER_PAGE * RewardCard::WIDTH, RewardCard::HEIGHT},
                                 {.kind = ListLayout::Kind::Horizontal, .selectable = false, .arrows = true});
    addLabel({30, 492, 880, 32}, programme_.tip, centredLine(Looks::CAPTION));
    asks([this] { LogiccontrolCGMessage::CG_COMMON_REQUEST_PANEL(programme_.panelId); });
    // The four pages listen to the same type of message, so each must ignore the panels that
    // belong to another programme.
    hears(GC_CHALLENGE_REWARD_PANEL, [this](const Of<GC_CHALLENGE_REWARD_PANEL>& panel) {
      if (panel.panelId == programme_.panelId) fill(panel);
    });
  }

  // Stays hidden until fill() has received a panel with the right number.
  void onOpen() override { _tabContainer->setVisible(false); }

  void fill(const Of<GC_CHALLENGE_REWARD_PANEL>& panel) {
    _tabContainer->setVisible(true);
    // The title carries the progress. With countsFloors, "3|7" is split into "3" and "7" for the
    // text, and a title without a bar is shown as it came.
    const std::size_t bar = panel.title.find('|');
    const Text number = std::to_string(Value(panel.title).toInt());
    reached_ = reachedAtEnd_ = number;
    if (programme_.countsFloors) {
      reached_ = bar == Text::npos
                     ? panel.title
                     : tr("NewHand.towerLevel", panel.title.substr(0, bar), panel.title.substr(bar + 1));
      reachedAtEnd_ = reached_ + tr("NewHand.activityEnds");
    } else if (!programme_.reached.isEmpty()) {
      reached_ = tr(programme_.reached, number);
      reachedAtEnd_ = tr(programme_.reachedAtEnd, number);
    }
    List<NoviceMilestone> cards;
    for (const auto& reward : panel.rewards) cards.push_back({reward, tr(programme_.cardTitle, reward.name)});
    cards_->setItems(finishedLast(
        cards, [](const NoviceMilestone& card) { return card.state == RewardStateFrom1::CLAIMED; }));
    // Converts a position to a page of four cards: 3 / 4 gives page 0 and 5 / 4 gives page 1. A
    // negative curPost is raised to page 0.
    cards_->scrollToPageIndex(std::max(panel.curPost / PER_PAGE, 0), 0, 0.5);
    // Text and heading are set again for each panel, because an earlier showEnd() can have
    // replaced the one and hidden the other.
    progress_->setText(reached_);
    timeHeading_->setVisible(true);
    left_->start(panel.leftTime);
    // Sets the end state directly when no time is left, so that it does not depend on the
    // countdown calling its handler. A second call sets the same values again.
    if (panel.leftTime <= 0) showEnd();
  }

  void showEnd() {
    // WEAPON and CHALLENGE keep the heading at the end. FOG and CAMP set neither field, so theirs
    // is hidden.
    timeHeading_->setVisible(programme_.countsFloors || !programme_.reached.isEmpty());
    progress_->setText(reachedAtEnd_);
    left_->setText(tr("NewHand.activityEnd"));
  }

  const NoviceProgramme& programme_;
  // Kept as members because the countdown can call showEnd() long after the panel message has been
  // handled.
  Text reached_, reachedAtEnd_;
  SimpleLabel* progress_ = nullptr;
  GLabel* timeHeading_ = nullptr;
  Countdown* left_ = nullptr;
  GList* cards_ = nullptr;
};

struct WeaponLevelWindow final : NovicePage {
  WeaponLevelWindow() : NovicePage(WEAPON) {}
};
struct ChallengeLevelWindow final : NovicePage {
  ChallengeLevelWindow() : NovicePage(CHALLENGE) {}
};
struct MiwuTaskWindow final : NovicePage {
  MiwuTaskWindow() : NovicePage(FOG) {}
};
struct BingyingTaskWindow final : NovicePage {
  BingyingTaskWindow() : NovicePage(CAMP) {}
};

const ViewClass<WeaponLevelWindow> weaponLevelWindow{WindowType::WINDOW_WEAPON_LEVEL};
const TabGroup weaponLevelGroup{
    WindowType::GROUP_WEAPON_LEVEL,
    {WindowType::WINDOW_WEAPON_LEVEL, WindowType::WINDOW_CHALLENGE_LEVEL, WindowType::WINDOW_REWARD,
     WindowType::WINDOW_KEEPVERY, WindowType::WINDOW_MIWU_TASK, WindowType::WINDOW_BINGYING_TASK}};
const ViewClass<ChallengeLevelWindow> challengeLevelWindow{WindowType::WINDOW_CHALLENGE_LEVEL};
const ViewClass<MiwuTaskWindow> miwuTaskWindow{WindowType::WINDOW_MIWU_TASK};
const ViewClass<BingyingTaskWindow> bingyingTaskWindow{WindowType::WINDOW_BINGYING_TASK};

}  // namespace
}  // namespace game
