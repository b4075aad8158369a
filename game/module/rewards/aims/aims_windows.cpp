// Goals for new players: days of logging in, and levels.
#include "game/component/kit.h"
#include "game/constant/ui_name_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/aim.h"

namespace game {
namespace {

using namespace AimCGMessage;
using namespace AimGCMessage;

// A goal as it is drawn. Aims::rows() works out the state afresh each time, so it is not kept with
// the server's data.
struct Aim : AimInfoData {
  Claim state;
};

// The goals of one page, in display order.
class Aims {
 public:
  void set(List<AimInfoData> aims) { aims_ = std::move(aims); }

  // Returns whether the goal is in this list, so that callers redraw only then. An unknown id
  // changes nothing.
  bool update(i32 aimId, i8 getPrize) {
    const auto aim = std::ranges::find(aims_, aimId, &AimInfoData::id);
    if (aim != aims_.end()) aim->getPrize = getPrize;
    return aim != aims_.end();
  }

  // An unreached target counts before getPrize. With 5 reached, target 7 is NotYet, while target 3
  // is Taken or Ready depending on getPrize.
  List<Aim> rows(i32 reached) const {
    List<Aim> rows;
    for (const AimInfoData& aim : aims_)
      rows.push_back({aim, aim.target > reached ? Claim::NotYet
                           : aim.getPrize       ? Claim::Taken
                                                : Claim::Ready});
    // Goals already taken go to the end because false sorts before true; within each group the
    // lower target comes first. Targets 1 (taken), 7 and 3 are shown as 3, 7, 1. Equal goals keep
    // the server's order.
    std::ranges::stable_sort(rows, {},
                             [](const Aim& aim) { return std::pair(aim.getPrize != 0, aim.target); });
    return rows;
  }

 private:
  List<AimInfoData> aims_;
};

struct IconItemRender final : RowOf<MultiBonus4ClientInfoData> {
  IconItemRender() { setSize(76, 76); }
  ItemIcon* icon = addItem({0, 0, 76, 76});

  void fill(const MultiBonus4ClientInfoData& prize) override {
    icon->setSource(prizePicture(prize.prizeType, prize.iconId));
    icon->setCount(prize.amount);
  }
};

// The row shared by both lists: it lights up when the goal is ready and shows the rewards and the
// claim button. The title is left to the subclasses, whose fill() has to call this one as well.
class AimRow : public RowOf<Aim> {
 protected:
  AimRow(float width, std::function<void(i32)> claim, const char* buttonName = nullptr) {
    static const StateLook STATES[] = {{static_cast<i32>(Claim::Ready), "AimsLevel.btnAward"},
                                       {static_cast<i32>(Claim::Taken), "AimsLevel.btnHadAward", false}};
    setSize(width, 100);
    addPanel({0, 0, width, 100}, Panel::Card);
    lit_ = addPanel({0, 0, width, 100}, Panel::Lit);
    // Places are counted from the right edge, so only the title grows with the row. At width 650
    // the title is 194 wide and ends at 214, the rewards begin at 226 and the button at 482.
    title = addLabel({20, 14, width - 456, 72}, {}, {.style = Looks::NAME});
    rewards_ = addList<IconItemRender>({width - 424, 12, 240, 76},
                                       {.kind = ListLayout::Kind::Horizontal, .gap = 6, .selectable = false});
    button_ = addStateButton({width - 168, 24, 150, 52}, STATES,
                             [this, claim = std::move(claim)] { claim(item()->id); }, {.name = buttonName});
  }

  void fill(const Aim& aim) override {
    lit_->setVisible(aim.state == Claim::Ready);
    rewards_->setItems(aim.rewards);
    button_->setState(static_cast<i32>(aim.state));
  }

  GLabel* title = nullptr;

 private:
  GImage* lit_ = nullptr;
  GList* rewards_ = nullptr;
  StateButton* button_ = nullptr;
};

struct AwardLoginItemRender final : AimRow {
  AwardLoginItemRender() : AimRow(650, [](i32 id) { CG_AIM_SIGN_REWARD(id); }) {}

  void fill(const Aim& aim) override {
    AimRow::fill(aim);
    title->setText(tr("AimsLogin.loginLabel", aim.target));
  }
};

struct AwardLevelItemRender final : AimRow {
  AwardLevelItemRender()
      : AimRow(
            916, [](i32 id) { CG_AIM_LEVEL_REWARD(id); }, UINameType::BUTTON_EXCITINGACTIVITY_AWARD) {
    // The base class allows 916 - 456 = 460 for the title. Cut to 270 it ends at 290, before the
    // state label at 300.
    title->setMaxWidth(270);
  }
  GLabel* state = addLabel({300, 14, 170, 72}, {}, CENTRED_LINE);

  void fill(const Aim& aim) override {
    AimRow::fill(aim);
    const bool isLocked = aim.state == Claim::NotYet;
    title->setText(tr("AimsLevel.introLabel", aim.target));
    state->setText(isLocked ? tr("AimsLevel.unfinishstate") : tr("AimsLevel.finishstate"));
    state->setColor(isLocked ? Ink::WARNING : Ink::BODY);
  }
};

// The page for days of logging in. GC_AIM_SIGN brings all goals and the number of days;
// GC_AIM_SIGN_UPDATE changes one goal, and the list is redrawn from the data kept here.
class AimsLoginWindow final : public TabWindow {
  void initialize() override {
    addPanel({12, 12, 256, 524}, Panel::Raised);
    addIcon({16, 18, 248, 233}, ResourcePath::getHeroHalfImage(20012));
    addTitle({18, 250, 244, 42}, "AimsLogin.introduceLabel");
    desc_ = addText({28, 302, 224, 222}, {}, {.style = Looks::SMALL, .html = true});
    list_ = addList<AwardLoginItemRender>({278, 12, 650, 524}, {.gap = 5, .selectable = false});
    asks(CG_AIM_SIGN, GC_AIM_SIGN, [this](const Of<GC_AIM_SIGN>& panel) {
      desc_->setText(panel.desc);
      loginTimes_ = panel.signTimes;
      aims_.set(panel.aims);
      list_->setItems(aims_.rows(loginTimes_));
    });
    hears(GC_AIM_SIGN_UPDATE, [this](const Of<GC_AIM_SIGN_UPDATE>& update) {
      if (aims_.update(update.aimId, update.getPrize)) list_->setItems(aims_.rows(loginTimes_));
    });
  }

  // Drops the data along with the rows, so the next opening does not begin with old goals. An
  // update that arrives later finds no goal in aims_ and draws nothing.
  void onClose() override {
    loginTimes_ = 0;
    aims_.set({});
    desc_->setText({});
    list_->setItems(List<Aim>{});
  }

  Aims aims_;
  i32 loginTimes_ = 0;
  GLabel* desc_ = nullptr;
  GList* list_ = nullptr;
};

// The page for levels. Progress is not stored here: rows() takes the level from the player model
// at each drawing.
class AimsLevelWindow final : public TabWindow {
  void initialize() override {
    list_ = addList<AwardLevelItemRender>({12, 12, 916, 462}, {.gap = 5, .selectable = false});
    claimAll_ = addButton({744, 484}, "zhanling.onekey", &AimsLevelWindow::claimAll, {.enabled = false});
    asks(CG_AIM_LEVEL, GC_AIM_LEVEL, [this](const Of<GC_AIM_LEVEL>& panel) {
      aims_.set(panel.aims);
      showAims();
    });
    // For a goal that is not in the list, update() returns false, and nothing is drawn or
    // requested. While another goal can be claimed, the redraw is enough; once none is left, the
    // whole list is requested again.
    hears(GC_AIM_LEVEL_UPDATE, [this](const Of<GC_AIM_LEVEL_UPDATE>& update) {
      // Requests the next goals, if there are any.
      if (aims_.update(update.aimId, update.getPrize) && !showAims()) CG_AIM_LEVEL();
    });
  }

  void onClose() override {
    aims_.set({});
    // Without goals this empties the list and disables the button for claiming all.
    showAims();
  }

  List<Aim> rows() const { return aims_.rows(player().level); }

  bool showAims() {  // returns whether a goal can be claimed
    const List<Aim> shown = rows();
    const bool canClaim = std::ranges::count(shown, Claim::Ready, &Aim::state) > 0;
    list_->setItems(shown);
    claimAll_->setEnabled(canClaim);
    return canClaim;
  }

  // Sends one request per claimable goal. rows() returns a separate list, so a change to aims_
  // does not disturb the loop.
  void claimAll() {
    for (const Aim& aim : rows())
      if (aim.state == Claim::Ready) CG_AIM_LEVEL_REWARD(aim.id);
  }

  Aims aims_;
  GList* list_ = nullptr;
  GButton* claimAll_ = nullptr;
};

const ViewClass<AimsLoginWindow> aimsLoginWindow{WindowType::WINDOW_LOGINAIMS_AWARD};
const TabGroup aimsAwardGroup{WindowType::GROUP_AIMS_AWARD,
                              {WindowType::WINDOW_LOGINAIMS_AWARD, WindowType::WINDOW_LEVELAIMS_AWARD}};
const ViewClass<AimsLevelWindow> aimsLevelWindow{WindowType::WINDOW_LEVELAIMS_AWARD};

}  // namespace
}  // namespace game
