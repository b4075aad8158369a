// The Meng Huo event: the player captures and releases Meng Huo seven times.
#include "framework/util/number_formatter.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/net/message/intention_challenges.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace IntentionCGMessage;
using namespace IntentionGCMessage;

// A route to Meng Huo. lean is the tilt of its arrow.
struct Road {
  Words name, goal;
  float lean;
};
// The order is part of the protocol with fill(): the entry at index 0 belongs to goalType 1, and
// so on. The outer arrows tilt by the same amount in opposite directions, the middle one not at
// all.
constexpr Road ROADS[] = {{"Menghuo.zuolu", "Menghuo.dantiao", 0.5f},
                          {"Menghuo.zhonglu", "Menghuo.jiebing", 0},
                          {"Menghuo.youlu", "Menghuo.shadi", -0.5f}};

class Route final : public Group {
 public:
  static constexpr float WIDTH = 330, HEIGHT = 112;

  // The goal text is looked up once and kept, because show() puts it in front of the numbers each
  // time.
  Route(Parts* view, const Road& road) : Group(view), goal_(road.goal.text()) {
    addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
    addImage({10, 16, 80, 80}, "mh_bing");
    addLabel({104, 12, WIDTH - 118, 28}, road.name,
             {.style = Looks::NAME, .color = Ink::TITLE, .shrinks = true});
    progress_ = addLabel({104, 44, WIDTH - 118, 26}, {}, {.style = Looks::SMALL, .shrinks = true});
    bar_ = addBar({104, 78, WIDTH - 124, 14});
    // Lies 30 beyond the right edge of the card, at half its height, and takes no touches as it
    // reaches into the area outside. The pivot is aligned before the rotation, so that the tilt
    // turns around it.
    arrow_ = addImage({WIDTH + 30, HEIGHT / 2, 60, 48}, "mh_jiantou", {.hidden = true, .touchable = false});
    arrow_->alignPivot();
    arrow_->setRotation(road.lean);
  }
  void show(const SevenCatchMHArmyData& goal) {
    progress_->setText(goal_ + NumberFormatter::formatRound(goal.finishedNum) + "/" +
                       NumberFormatter::formatRound(goal.goalNum));
    // For example, 50 of 200 fills the bar to 0.25; a goal of 0 gives an empty bar instead of a
    // division by zero.
    bar_->setValue(goal.goalNum > 0 ? static_cast<float>(goal.finishedNum) / static_cast<float>(goal.goalNum)
                                    : 0);
    arrow_->setVisible(goal.finished != 0);
  }
  void hideArrow() { arrow_->setVisible(false); }

 private:
  const Text goal_;
  GLabel* progress_ = nullptr;
  GProgressBar* bar_ = nullptr;
  GImage* arrow_ = nullptr;
};

// Each panel message puts the window into one of three states: Meng Huo is still to be caught,
// sits in the cage waiting for a decision, or the event is complete.
class MenghuoWindow final : public TabWindow {
 public:
  MenghuoWindow() : TabWindow({.textures = "menghuo", .textureID = WindowType::GROUP_MENGHUO}) {}

  void fill(const Of<GC_SEVEN_CATCH_MH_PANEL>& panel) {
    // Kept for the buttons, which send these values when they are clicked.
    intentionId_ = panel.intentionId;
    round_ = panel.currRound;
    left_->start(panel.countDown);
    words_->setText(panel.diologue);
    title_->setText(chosenText("Menghuo.qinna", round_, "Menghuo.qinna"));
    // Finished takes precedence: even if canRelease is set, a finished event shows no cage and no
    // release buttons. The two flags are therefore never both true.
    const bool isFinished = panel.finished != 0, isCaged = !isFinished && panel.canRelease != 0;
    rewardTitle_->setText(isCaged ? tr("Menghuo.sheyan")
                                  : chosenText("Menghuo.yiqin", round_, "Menghuo.yiqin"));
    // The speech bubble, the cage and the release buttons belong to the same state and appear
    // together.
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{bubble_, cage_, releases_})
      part->setVisible(isCaged);
    complete_->setVisible(isFinished);
    reward_->setVisible(!isFinished);
    // Visibility follows the state, while canCatch just enables the button, so during the hunt the
    // player sees it even before it can be used.
    catch_->setVisible(!isFinished && !isCaged);
    catch_->setEnabled(panel.canCatch != 0);

    // Hidden first, because a route that is missing from armyInfo would otherwise keep the arrow
    // of an earlier panel.
    for (Route* route : routes_) route->hideArrow();
    // goalType counts from 1, so 1 goes to routes_[0] and 3 to routes_[2]. Other values, such as 0
    // or 4, are skipped instead of reaching outside the array.
    for (const SevenCatchMHArmyData& goal : panel.armyInfo)
      if (goal.goalType >= 1 && goal.goalType <= std::ssize(routes_)) routes_[goal.goalType - 1]->show(goal);
    cost_->show(CapitalType::GOLD, panel.goldCost);
    // Shows the first reward alone; with none, the amount is hidden and front() is not called on
    // an empty list.
    amount_->setVisible(!panel.reward.empty());
    if (!panel.reward.empty()) amount_->show(panel.reward.front());
    // Comes last: a panel whose time has already run out closes the window group, just as the
    // running countdown does at its end.
    if (panel.countDown <= 0) endTime();
  }

 private:
  void initialize() override {
    addImage({2, 0}, "mh_bg");
    addPanel({20, 10, 330, 40}, Panel::Plate);
    addLabel({34, 17}, "rewardWindow.lblTimeLp", {.style = Looks::CAPTION});
    left_ = addCountdown({190, 17, 150}, ClockType::CLOCK_CATCH_MENGNHUO,
                         {.redBelow = 3600, .style = Looks::VALUE, .align = Align::Right},
                         &MenghuoWindow::endTime);
    // Each card is 112 high and the step of 124 leaves a gap of 12, so the cards start at 62, 186
    // and 310. ROADS needs an entry for every element of routes_.
    for (std::size_t i = 0; i < routes_.size(); ++i)
      routes_[i] = put({20, 62 + 124.f * i}, make<Route>(this, ROADS[i]));

    addImage({556, 66}, "mh_yuan");
    addIcon({560, 78, 343, 339}, ResourcePath::getHeroHalfImage(20002))->setTouchable(false);
    cage_ = addImage({556, 66}, "qiuche", {.touchable = false});
    title_ =
        addLabel({530, 14, 344, 56}, {}, {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
    bubble_ = addGroup({408, 78});
    bubble_->addImage({0, 0, 230, 96}, "talk_bg");
    words_ = bubble_->addLabel({16, 8, 198, 72}, {}, {.style = Looks::PAPER_CAPTION, .align = Align::Center});

    reward_ = addGroup({500, 400});
    reward_->addPanel({0, 0, 420, 44}, Panel::Plate);
    auto* line = reward_->addColumn({0, 6, 420}, {.align = Align::Center})
                     ->addRow(NEXT, {.gap = 14, .align = Align::Center});
    rewardTitle_ = line->addLabel(NEXT, {}, {.style = Looks::CAPTION});
    amount_ = line->addAmount(NEXT);
    complete_ = addStamp({664, 452}, "Menghuo.complete");
    // intentionId_ is read at the click, so the request carries the id from the latest panel.
    catch_ = addButton({634, 462, 152, 54}, "Menghuo.qinna", [this] { CG_CATCH_MH(intentionId_); });
    releases_ = addGroup({500, 462});
    releases_->addButton({0, 0, 152, 54}, "Menghuo.shifang", [this] { setFree(ReleaseType::FOR_NOTHING); });
    releases_->addButton({166, 0, 152, 54}, "Menghuo.sheyan", [this] { setFree(ReleaseType::FOR_GOLD); });
    cost_ = releases_->addAmount({326, 10});
    // The title is hidden while the help box is open and comes back when it closes.
    put({884, 14}, make<HelpButton>(32, tr("Menghuo.menghuoHelp"), Align::Right,
                                    [this](bool isOpen) { title_->setVisible(!isOpen); }));
  }

  void endTime() { WindowManager::hideWindow(WindowType::GROUP_MENGHUO); }
  // Both ways of release, for nothing and for gold, use the same purchase and differ in the second
  // parameter. The first is the round from the latest panel.
  void setFree(i32 way) { buy(whileOpen(), ConsumeType::SEVEN_CATCH_MENGHUO, {round_, way}); }

  i32 intentionId_ = 0, round_ = 0;
  std::array<Route*, 3> routes_{};
  Countdown* left_ = nullptr;
  GLabel *title_ = nullptr, *words_ = nullptr, *rewardTitle_ = nullptr;
  GImage* cage_ = nullptr;
  Group *bubble_ = nullptr, *reward_ = nullptr, *complete_ = nullptr, *releases_ = nullptr;
  GButton* catch_ = nullptr;
  Amount *amount_ = nullptr, *cost_ = nullptr;
};

// The panel message itself opens the window and is passed to fill(), which is why initialize()
// sends no request.
const ViewClass<MenghuoWindow> menghuoWindow{WindowType::WINDOW_MENGHUO,
                                             opensOn(GC_SEVEN_CATCH_MH_PANEL, &MenghuoWindow::fill)};
const TabGroup menghuoGroup{WindowType::GROUP_MENGHUO, {WindowType::WINDOW_MENGHUO}, {.texture = "menghuo"}};

}  // namespace
}  // namespace game
