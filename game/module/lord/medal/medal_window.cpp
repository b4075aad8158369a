/*
 * Shows a player's medals, the ranking by medals and the rewards for both, and lists the contents
 * of extra boxes in a dialog. A full panel message reaches the window, which numbers the ranking
 * rows and passes the message on to the reward panel. That panel keeps a copy, because the smaller
 * update messages are read against it; a full panel therefore has to come first. The reward
 * buttons only send requests, and the display changes when the server answers. The dialog opens on
 * the reply to an extra box request and closes on the next panel update.
 */
#include "engine/controls/touch_tools.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/table.h"
#include "game/model/jue_wei_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/achievement.h"

namespace game {
namespace {

using namespace AchievementCGMessage;
using namespace AchievementGCMessage;

constexpr i32 LAST_RANK = 200;
constexpr std::size_t THRESHOLDS = 5;

// Zero and negative ranks count as unranked. So rankText gives "200" for 200, but "200+" for 201
// and for 0.
bool isRanked(i32 rank) { return rank > 0 && rank <= LAST_RANK; }
Text rankText(i32 rank) { return isRanked(rank) ? std::to_string(rank) : "200+"; }
Text times(i32 count) { return "X" + std::to_string(count); }

// 0 to 100. Each threshold takes a fifth of the bar, independent of its value.
double progressOf(i32 medals, const List<AchievementAimLevelData>& levels) {
  // Needs ascending levels, which setRewardPanelData provides by sorting. With thresholds 10, 30,
  // 60, 100 and 150 and 40 medals, two are passed and a third of the way from 30 to 60 is done: (2
  // + 10 / 30) / 5 * 100 is about 46.7.
  double passed = 0, previous = 0;
  for (const AchievementAimLevelData& level : levels) {
    // The comparison is strict, so a threshold that is met exactly counts as passed, and the
    // divisor below cannot be zero for ascending levels and a medal count of 0 or more.
    if (level.achievement > medals)
      return std::clamp((passed + (medals - previous) / (level.achievement - previous)) / THRESHOLDS * 100,
                        0., 100.);
    previous = level.achievement;
    ++passed;
  }
  // Reached when no threshold lies above the medals, which includes an empty list.
  return 100;
}

// An activity that gives medals, and the number received so far.
struct IconItem final : RowOf<AchievementPathData> {
  IconItem() { setSize(70, 82); }
  void fill(const AchievementPathData& path) override {
    icon->setTexture(texture(PictureFamily{"medal_path", "medal_path1"}[path.icon]));
    ColorUtil::showGray(icon, path.opened == 0);
    count->setText(std::to_string(path.count));
  }
  GImage* icon = addImage({6, 0, 58, 58}, "medal_path1");
  GLabel* count = addLabel({0, 60, 70}, {}, {.style = Looks::TINY, .align = Align::Center});
};

class MedalRewardPanel final : public Group {
 public:
  explicit MedalRewardPanel(Parts* view) : Group(view) {
    constexpr i32 HELP = 133;
    addPanel({0, 0, 520, 520}, Panel::Raised);
    addImage({16, 12, 72, 72}, "todayMedal");
    medals_ = addPair({98, 16, 340}, "Medal.today", {}, {.size = 26, .color = Ink::AMOUNT});
    addLabel({98, 54, 360}, "Medal.resetLabel", {.style = Looks::HINT, .shrinks = true});
    paths_ = addList<IconItem>({20, 94, 480, 82},
                               {.kind = ListLayout::Kind::Horizontal, .gap = 12, .selectable = false});
    addProgress();
    today_ = addTitle({60, 322, 400}, {});
    toRise_ = addLabel({16, 368, 488}, {}, {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    yesterday_ = addPair({20, 404, 320}, "Medal.yesterDataRank", {}, {.size = 20});
    rewardTitle_ = addLabel({20, 440, 320}, {}, {.style = Looks::CAPTION});
    rewards_ = {addAmount({20, 472, 140}), addAmount({170, 472, 140})};
    // Stays disabled until showRankReward is given a claimable state.
    claim_ =
        addButton({352, 420, 148, 48}, "Medal.fitchBtn", CG_ACHIEVEMENT_RANK_REWARDS, {.enabled = false});
    next_ = addCountdown({310, 480, 196}, ClockType::CLOCK_MEDAL_REWARD,
                         {.says = "Medal.nextRewardLabel", .style = Looks::TINY, .align = Align::Right});
    addHelp({466, 10}, HELP, "dinner.lblTip");
  }

  void setRewardPanelData(const Of<GC_ACHIEVEMENT_PANEL>& panel) {
    // Stored first, because updatePanelData at the end reads the box limit, yesterday's rank and
    // the reward lists from panel_.
    panel_ = panel;
    const List<AchievementAimLevelData>& levels = panel_.levels;
    // The reference above is bound to the stored list and so sees the sorted order, which both
    // progressOf and the marks depend on.
    std::ranges::sort(panel_.levels, {}, &AchievementAimLevelData::achievement);
    medals_->setText(std::to_string(panel.achievement));
    paths_->setItems(panel.paths);
    today_->setText(tr("Medal.todayRank") + rankText(panel.todayRank));
    toRise_->setText(tr("Medal.levelNeedMedal", panel.achievement2Up));
    // At rank 1 there is nobody left to overtake.
    toRise_->setVisible(panel.todayRank != 1);
    yesterday_->setText(rankText(panel.yestodayRank));
    // There are always five marks. Missing levels leave their labels blank, and levels beyond the
    // fifth get no mark.
    for (std::size_t at = 0; at < THRESHOLDS; ++at) {
      marks_[at].medals->setText(at < levels.size() ? std::to_string(levels[at].achievement) : Text());
      marks_[at].boxes->setText(at < levels.size() ? times(levels[at].box) : Text());
    }
    bar_->show(progressOf(panel.achievement, levels), 100);
    bar_->setStateText({});
    // The values are matched by position, so their order has to follow the fields of the update
    // message. A full panel and a later update thus share one path.
    updatePanelData({panel.boxNum, panel.extraBoxStat, panel.rankBonusStat, panel.nextRewardTime});
  }

  // Also runs alone for each update message. Whatever it takes from panel_, such as boxMaxNum, is
  // then as old as the last full panel.
  void updatePanelData(const Of<GC_ACHIEVEMENT_PANEL_UPDATE>& update) {
    store_->setEnabled(update.boxNum > 0);
    stored_->setText(times(update.boxNum));
    stored_->setColor(update.boxNum > 0 ? Ink::AMOUNT : Ink::HINT);
    full_->setVisible(panel_.boxMaxNum <= update.boxNum);
    showExtraBoxes(update.extraBoxStat);
    next_->start(update.nextRewardTime);
    showRankReward(update.rankBonusStat);
  }

  void updateString(const Text& gain) { TipManager::bubble(gain, store_, {.size = 25, .bold = true}); }

 private:
  struct Mark {
    // Holds the picture and the box count, but not the knob or the medal label, so hiding it
    // leaves the threshold itself readable.
    Group* chest = nullptr;
    GLabel *boxes = nullptr, *medals = nullptr;
  };
  struct ExtraBox {
    // Zero-based index into both marks_ and the sorted levels: 1 and 3 mean the second and the
    // fourth threshold.
    std::size_t threshold;
    GImage* ahead = nullptr;
    GButton* ready = nullptr;
  };

  void addProgress() {
    // The bar runs from 24 to 394 and the marks stand at 98, 172, 246, 320 and 394, the ends of
    // its fifths. progressOf relies on this equal spacing.
    constexpr float LEFT = 24, STEP = 74;
    addPanel({10, 182, 500, 130});
    bar_ = addBar({LEFT, 256, STEP * THRESHOLDS, 16});
    float x = LEFT;
    for (Mark& mark : marks_) {
      x += STEP;
      mark.chest = addGroup({x - 24, 188});
      mark.chest->addImage({2, 20, 44, 44}, "js-baoxiangxiao");
      mark.boxes = mark.chest->addLabel({-12, 0, 72}, {}, {.style = Looks::TINY, .align = Align::Center});
      addImage({x - 9, 255, 18, 18}, "milestone_knob");
      mark.medals = addLabel({x - 36, 280, 72}, {}, {.style = Looks::TINY, .align = Align::Center});
    }
    for (ExtraBox& box : extras_) {
      // Gives the x of the mark with the same index: threshold 1 leads to 24 + 74 * 2 = 172. The
      // button thus takes the place of the chest, which is hidden while the button shows.
      x = LEFT + STEP * (box.threshold + 1);
      box.ahead = addImage({x + 20, 278, 22, 22}, "tanhao", {.hidden = true});
      box.ready = addPictureButton({x - 32, 190}, "medal_shineBox", CG_ACHIEVEMENT_EXTRA_BOX_SHOW, {},
                                   {.hidden = true, .name = "medal_extra"});
    }
    store_ = addPictureButton({424, 196}, "js-baoxiangda", CG_ACHIEVEMENT_BOX_RANDOM, {},
                              {.enabled = false, .name = "medal_box"});
    // The boxes can run out while the button is held. updatePanelData disables it then, so the
    // state is checked before each repeated request.
    repeatWhileHeld(store_, this, [this] {
      if (store_->isEnabled()) CG_ACHIEVEMENT_BOX_RANDOM();
    });
    stored_ = addLabel({424, 278, 80}, {}, {.align = Align::Center});
    full_ = addImage({480, 186, 28, 28}, "js-man", {.hidden = true, .touchable = false});
  }

  void showExtraBoxes(const List<AchievementExtraBoxStatData>& states) {
    constexpr i32 NONE = -1;
    // All chests that can be hidden come back first; otherwise one hidden by an earlier state
    // would stay hidden after its box is claimed.
    for (const ExtraBox& box : extras_) marks_[box.threshold].chest->setVisible(true);
    for (std::size_t at = 0; at < extras_.size(); ++at) {
      // States belong to the boxes by position. A list that is too short yields NONE instead of
      // being read past its end.
      const i32 status = at < states.size() ? states[at].status : NONE;
      extras_[at].ahead->setVisible(status == RewardState::AHEAD);
      extras_[at].ready->setVisible(status == RewardState::CLAIMABLE);
      if (status == RewardState::CLAIMABLE) hideChestAt(states[at].achievement);
    }
  }

  // Finds the chest by medal count, not by position. Only thresholds with an extra box are
  // searched, and a count that matches none of them hides nothing. The size check covers panels
  // with fewer levels than marks.
  void hideChestAt(i32 medals) {
    for (const ExtraBox& box : extras_)
      if (box.threshold < panel_.levels.size() && panel_.levels[box.threshold].achievement == medals)
        marks_[box.threshold].chest->setVisible(false);
  }

  void showRankReward(i32 state) {
    // A claimable reward is always yesterday's. One that is still ahead is yesterday's only if
    // that rank was within 1 to 200: with rank 250 the panel shows what today's rank would bring.
    // Every other state shows today's reward too.
    const bool isOfYesterday =
        state == RewardState::CLAIMABLE || (state == RewardState::AHEAD && isRanked(panel_.yestodayRank));
    const List<BonusInfoData>& reward = isOfYesterday ? panel_.rankBonus : panel_.todayRankBonus;
    claim_->setEnabled(state == RewardState::CLAIMABLE);
    yesterday_->setVisible(state == RewardState::AHEAD || state == RewardState::CLAIMABLE);
    next_->setVisible(state != RewardState::CLAIMABLE);
    rewardTitle_->setText(isOfYesterday ? tr("Medal.yseterdayRewardLabel") : tr("Medal.todayRewardLabel"));
    for (std::size_t at = 0; at < rewards_.size(); ++at) {
      rewards_[at]->setVisible(at < reward.size() && reward[at].bonusType != 0);
      // The visibility set just above also guards the access: a slot past the end of the list is
      // hidden, so its element is not read.
      if (rewards_[at]->visible()) rewards_[at]->show(reward[at]);
    }
  }

  // The last full panel, with its levels sorted by achievement. Updates leave it unchanged.
  Of<GC_ACHIEVEMENT_PANEL> panel_;
  SimpleLabel *medals_ = nullptr, *yesterday_ = nullptr;
  GList* paths_ = nullptr;
  GProgressBar* bar_ = nullptr;
  std::array<Mark, THRESHOLDS> marks_;
  std::array<ExtraBox, 2> extras_{{{.threshold = 1}, {.threshold = 3}}};
  GButton *store_ = nullptr, *claim_ = nullptr;
  GLabel *stored_ = nullptr, *today_ = nullptr, *toRise_ = nullptr, *rewardTitle_ = nullptr;
  GImage* full_ = nullptr;
  std::array<Amount*, 2> rewards_;
  Countdown* next_ = nullptr;
};

class MedalWindow final : public TabWindow {
 public:
  MedalWindow() : TabWindow({.textures = "medal", .releasesTextures = true}) {}

 private:
  struct Rank : AchievementRankData {
    i32 place;
  };

  void initialize() override {
    ranks_ = addTable<Rank>({10, 12, 394, 520},
                            {{"Medal.place", 2, placeOf(&Rank::place)},
                             {"Medal.lord", 4, &Rank::charName},
                             {"majesty.level", 2, levelOf},
                             {"Medal.medals", 2, &Rank::achievement}},
                            {.rowHeight = 44});
    // Has to exist before messages are handled, since all the handlers below use it.
    rewards_ = put({411, 12}, make<MedalRewardPanel>(this));
    asks(CG_ACHIEVEMENT_PANEL, GC_ACHIEVEMENT_PANEL, &MedalWindow::fill);
    hears(GC_ACHIEVEMENT_PANEL_UPDATE, [this](const auto& update) { rewards_->updatePanelData(update); });
    hears(GC_ACHIEVEMENT_BOX_STRING, [this](const auto& reply) { rewards_->updateString(reply.tipStr); });
  }

  static Text levelOf(const Rank& rank) { return JueWeiModelLocator::getLevelText(rank.charLevel); }

  void fill(const Of<GC_ACHIEVEMENT_PANEL>& panel) {
    List<Rank> ranks;
    // The order of the message is the ranking. The size is taken before the row is added, so the
    // first lord gets place 1.
    for (const AchievementRankData& lord : panel.ranks)
      ranks.push_back({lord, static_cast<i32>(ranks.size()) + 1});
    ranks_->setItems(ranks, [](const Rank& rank) { return rank.charId == player().roleUUID; });
    rewards_->setRewardPanelData(panel);
  }

  Table<Rank>* ranks_ = nullptr;
  MedalRewardPanel* rewards_ = nullptr;
};
const ViewClass<MedalWindow> medalWindow{WindowType::WINDOW_MEDAL};
const TabGroup jiaochangGroup{
    WindowType::GROUP_JIAOCHANG,
    {WindowType::WINDOW_MEDAL, WindowType::WINDOW_YANWU, WindowType::WINDOW_DIANJIANG,
     WindowType::WINDOW_HERO_STAR_IMAGE, WindowType::WINDOW_BATTLE_FRONT}};

struct MedalIconItem final : RowOf<AchievementExtraBoxData> {
  MedalIconItem() { setSize(208, 196); }
  void fill(const AchievementExtraBoxData& box) override {
    name->setText(box.name);
    name->setColor(ColorUtil::getColorByQuality(box.rarity));
    rewards->setItems(box.bonusInfos);
    price->setVisible(!box.cost.empty());
    // Only the first cost is shown. The check is needed because front() is undefined on an empty
    // list.
    if (!box.cost.empty()) price->showCost(box.cost.front().bonusType, box.cost.front().bonusValue);
  }
  GImage* card = addPanel({0, 0, 208, 196}, Panel::Card);
  GLabel* name = addLabel({8, 14, 192}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  GList* rewards = addRewards({12, 56, 184, 80}, Align::Center);
  Amount* price = addAmount({8, 150, 192}, {.caption = "common.costLb", .align = Align::Center});
};

// The possible contents of an additional box.
class MedalBoxPanel final : public DialogFlat {
 public:
  MedalBoxPanel()
      : DialogFlat({.title = "Medal.boxTitle", .width = 691, .height = 322, .closesOutside = false}) {}
  void fill(const Of<GC_ACHIEVEMENT_EXTRA_BOX_SHOW>& reply) { boxes_->setItems(reply.boxes); }

 private:
  void initialize() override {
    addLabel({30, 66, 631}, "Medal.selectBox", {.align = Align::Center, .shrinks = true});
    boxes_ = addList<MedalIconItem>({27, 106, 637, 196},
                                    {.kind = ListLayout::Kind::Horizontal, .gap = 6, .selectable = false});
    hears(GC_ACHIEVEMENT_PANEL_UPDATE, &MedalBoxPanel::close);
  }

  GList* boxes_ = nullptr;
};
// No button opens this dialog directly: the extra box button sends a request, and the reply both
// opens the dialog and supplies its boxes.
const ViewClass<MedalBoxPanel> medalBoxPanel{
    WindowType::WINDOW_MEDAL_BOX,
    opensOn(GC_ACHIEVEMENT_EXTRA_BOX_SHOW, &MedalBoxPanel::fill, {.shown = Shown::OnTop})};

}  // namespace

}  // namespace game
