// The rewards of the tournament, and the winners of earlier tournaments.
#include "game/component/kit.h"
#include "game/component/reward_tier.h"
#include "game/constant/screen_type.h"
#include "game/module/cross/crossTournament/openings.h"
#include "game/module/cross/crossTournament/ranked_player.h"

namespace game {
namespace {

using namespace CrosstournamentCGMessage;
using namespace CrosstournamentGCMessage;

// Both dialogs start their tabs here. The rewards dialog reuses x, width and height for its second
// row of tabs, so the two rows line up.
constexpr Rect FIRST_TAB{26, 62, 167, 50};
constexpr float TAB_GAP = 11;

// The tabs stand in the order of the group numbers, so the group is the selected index plus 1. F
// is a template parameter because one dialog passes a lambda and the other a member function.
template <class F>
Tabs* addGroupTabs(Parts& view, F onChoice) {
  return view.addTabs(
      FIRST_TAB,
      {"crossTournament.group1Label", "crossTournament.group2Label", "crossTournament.group3Label"},
      std::move(onChoice), {.gap = TAB_GAP});
}

// The eight best teams of an earlier tournament, one team per page.
class TopEightShowWindow final : public Dialog {
 public:
  TopEightShowWindow()
      : Dialog({.title = "crossTournament.eightTitle",
                .width = 980,
                .height = 660,
                .textures = "crossTournament",
                .textureID = WindowType::WINDOW_TOURNAMENT_TOPEIGHT,
                .releasesTextures = true}) {}

 private:
  void initialize() override {
    // Another group is requested with the same tournament number, so the player stays at the
    // tournament being looked at.
    groups_ = addGroupTabs(*this, [this] { ask(num_); });
    title_ = addLabel({570, 72, 380}, {}, {.style = Looks::HEADING, .align = Align::Right, .shrinks = true});
    addPanel({26, 122, 928, 448}, Panel::Inset);
    addRanking();

    constexpr i32 HOST = 20064;
    // Covers the same area as ranking_. Both start hidden, and fill shows exactly one of them.
    nobody_ = addGroup({}, {.hidden = true});
    nobody_->addIcon({60, 140, 420, 395}, ResourcePath::getHeroHalfImage(HOST));
    nobody_->addPanel({430, 300, 490, 90}, Panel::Plate);
    noTeams_ = nobody_->addLabel({450, 318, 450, 50}, {}, {.style = Looks::LARGE, .align = Align::Center});

    // This button is visible only while num_ is above 1, so the lowest number it requests is 1.
    // The 0 stays reserved for the request made on opening.
    earlier_ = addButton({240, 584, 220, 54}, "crossTournament.lastTimeLabel", [this] { ask(num_ - 1); },
                         {.style = Looks::SECOND_BUTTON});
    later_ = addButton({520, 584, 220, 54}, "crossTournament.nextTimeLabel", [this] { ask(num_ + 1); },
                       {.style = Looks::SECOND_BUTTON});
    hears(GC_CROSS_TOURNAMENT_HISTORY_PANEL, &TopEightShowWindow::fill);
  }

  void addRanking() {
    constexpr float PLAYERS = 3;
    ranking_ = addGroup({}, {.hidden = true});
    place_ = ranking_->addImage({48, 140, 54, 56}, {});
    name_ = ranking_->addLabel({130, 150, 720}, {},
                               {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    // Centred on x = 490, half the width of the dialog: three cards with their gaps take 3 * 273 =
    // 819, so the list starts at 80.5.
    players_ = ranking_->addList<TopEightPlayerItem>(
        {490 - PLAYERS * (TopEightPlayerItem::WIDTH + 1) / 2, 214, PLAYERS * (TopEightPlayerItem::WIDTH + 1),
         TopEightPlayerItem::HEIGHT},
        {.kind = ListLayout::Kind::Horizontal, .gap = 1, .selectable = false});
    pager_ = ranking_->addPager({30, 350, 922}, &TopEightShowWindow::showTeam, {.wraps = false});
  }

  // Clears what the last opening has left, so that no old teams are seen before the reply arrives.
  // The 0 stands for no particular tournament, and the reply tells which one was sent.
  void onOpen() override {
    num_ = 0;
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{ranking_, nobody_, earlier_, later_})
      part->setVisible(false);
    title_->setText({});
    // Must come before ask, which reads the group from the tabs.
    groups_->setSelectedIndex(0);
    ask(0);
  }

  // Tabs count from 0 and groups from 1, hence the added 1. The tabs stay locked until the reply
  // is there.
  void ask(i32 edition) {
    lockUntil(GC_CROSS_TOURNAMENT_HISTORY_PANEL, {groups_});
    CG_CROSS_TOURNAMENT_HISTORY_PANEL(static_cast<i8>(groups_->selectedIndex() + 1), edition);
  }

  // Takes the number from the reply and not from the request, since the first request does not
  // name one. With num 3 and allNum 5 both buttons appear; with num 5 only the one to the earlier
  // tournament does.
  void fill(const Of<GC_CROSS_TOURNAMENT_HISTORY_PANEL>& panel) {
    num_ = panel.num;
    earlier_->setVisible(num_ > 1);
    later_->setVisible(num_ < panel.allNum);
    title_->setText(tr("crossTournament.eightTitleLabel", num_));
    // Has to be replaced before the pager is set and showTeam runs, because showTeam looks up its
    // page in this list.
    teams_ = panel.crossTournamentTeamList;
    ranking_->setVisible(!teams_.empty());
    nobody_->setVisible(teams_.empty());
    noTeams_->setText(tr("crossTournament.emptyTipLabel", tournamentGroupName(panel.group)));
    pager_->setPages(teams_.size(), 0);
    if (!teams_.empty()) showTeam(0);
  }

  // The page must be a valid index of teams_. It is not checked here, so fill calls this only when
  // there is a team.
  void showTeam(i32 page) {
    constexpr i32 WITH_MEDALS = 3;
    const CrossTournamentSimpleRankTeamData& team = teams_[page];
    // Ranks 1 to 3 select their own picture and later ones share the fourth: rank 7 is clamped to
    // 4. A rank below 1 is treated as 1.
    place_->setTexture(texture(PictureFamily{"rank", "rank1"}[std::clamp(team.rank, 1, WITH_MEDALS + 1)]));
    name_->setText(tr("crossTournament.placeOfTeam", team.rank, team.teamName));
    players_->setItems(team.crossTournamentOutboundLineup);
  }

  i32 num_ = 0;  // number of the tournament shown
  List<CrossTournamentSimpleRankTeamData> teams_;
  Pager* pager_ = nullptr;
  Tabs* groups_ = nullptr;
  Group *ranking_ = nullptr, *nobody_ = nullptr;
  GLabel *title_ = nullptr, *name_ = nullptr, *noTeams_ = nullptr;
  GImage* place_ = nullptr;
  GList* players_ = nullptr;
  GButton *earlier_ = nullptr, *later_ = nullptr;
};

// titleName is the key of the heading and also the name of its picture.
struct RewardRow {
  const char* titleName = nullptr;
  List<BonusInfoData> bonus;
};
struct RewardDisplayItem final : RewardTierRow<RewardRow> {
  static constexpr float WIDTH = 800, HEIGHT = 96;
  RewardDisplayItem() : RewardTierRow({.width = WIDTH, .height = HEIGHT, .isPictured = true}) {}
  RewardTier describe(const RewardRow& row) override {
    return {.name = chosenText("crossTournament.", row.titleName, {}),
            .rewards = row.bonus,
            .picture = texture(row.titleName)};
  }
};

// Shows the rewards of one group, for the best eight teams or for single battles. The tabs only
// send requests; the reply then sets both rows of tabs and the list, so these match the rewards
// that were really sent.
class RewardDisplayDialog final : public Dialog {
 public:
  RewardDisplayDialog()
      : Dialog({.title = "crossTournament.rewardTitle",
                .width = 860,
                .height = 660,
                .textures = "crossTournament",
                .textureID = ScreenType::CROSS_TOURNAMENT_SCREEN,
                .releasesTextures = true}) {}

 private:
  void initialize() override {
    // Both rows of tabs call the same method, which reads both selections. A change in one row
    // therefore keeps the choice in the other.
    groups_ = addGroupTabs(*this, &RewardDisplayDialog::ask);
    kinds_ = addTabs({FIRST_TAB.x, 120, FIRST_TAB.width, FIRST_TAB.height},
                     {"crossTournament.eightReward", "crossTournament.winnerReward",
                      "crossTournament.loserReward", "crossTournament.randomReward"},
                     &RewardDisplayDialog::ask, {.gap = TAB_GAP});
    // High enough for four rows of 99, which is the most that either reply produces, so the list
    // needs no scrolling.
    rows_ =
        addList<RewardDisplayItem>({30, 184, RewardDisplayItem::WIDTH, 4 * (RewardDisplayItem::HEIGHT + 3)},
                                   {.gap = 3, .selectable = false});
    addLabel({30, 600, 800}, "crossTournament.rewardTipLabel",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    // This message carries no kind, so 0, the index of the first tab, is passed.
    hears(GC_CROSS_TOURNAMENT_BAQIANG_REWARD_PANEL, [this](const auto& panel) {
      showRows(panel.group, 0,
               {{"rank1", panel.championReward},
                {"rank2", panel.runnerUpReward},
                {"rank3", panel.threeReward},
                {"rank4", panel.baQiangReward}});
    });
    hears(GC_CROSS_TOURNAMENT_BATTLE_REWARD_PANEL, [this](const auto& panel) {
      List<RewardRow> rows{{"battleWin", panel.victoryReward}, {"battleLose", panel.failReward}};
      // The added win reward alone decides about the second pair of rows: without it the list has
      // two rows, with it four.
      if (!panel.addVictoryReward.empty()) {
        rows.push_back({"battleWin2", panel.addVictoryReward});
        rows.push_back({"battleLose2", panel.addFailReward});
      }
      showRows(panel.group, panel.rewardType, rows);
    });
    // Hides the rows of the last opening until the reply comes. The tabs are not touched here,
    // because showRows sets them from the reply. A group below 1 is raised to 1.
    takes(REWARDS_OF_TOURNAMENT, [this](const TournamentGroup& group) {
      rows_->setVisible(false);
      CG_CROSS_TOURNAMENT_BAQIANG_REWARD_PANEL(std::max(static_cast<i8>(group), i8{1}));
    });
  }

  // Kind 0 has a request of its own, without a kind. The others share one request that carries the
  // tab index 1, 2 or 3. The lock has to wait for the message that belongs to the request sent.
  void ask() {
    const auto group = static_cast<i8>(groups_->selectedIndex() + 1);
    const auto kind = static_cast<i8>(kinds_->selectedIndex());
    if (kind == 0) {
      lockUntil(GC_CROSS_TOURNAMENT_BAQIANG_REWARD_PANEL, {groups_, kinds_});
      CG_CROSS_TOURNAMENT_BAQIANG_REWARD_PANEL(group);
    } else {
      lockUntil(GC_CROSS_TOURNAMENT_BATTLE_REWARD_PANEL, {groups_, kinds_});
      CG_CROSS_TOURNAMENT_BATTLE_REWARD_PANEL(group, kind);
    }
  }

  // Out-of-range numbers fall back to the nearest tab: group 0 selects the first one and kind 5
  // the last. Both handlers end here, and this also shows the list that was hidden on opening.
  void showRows(i32 group, i32 kind, const List<RewardRow>& rows) {
    groups_->setSelectedIndex(std::clamp(group, 1, 3) - 1);
    kinds_->setSelectedIndex(std::clamp(kind, 0, 3));
    rows_->setVisible(true);
    rows_->setItems(rows);
  }

  Tabs *groups_ = nullptr, *kinds_ = nullptr;
  GList* rows_ = nullptr;
};

const ViewClass<TopEightShowWindow> topEight{WindowType::WINDOW_TOURNAMENT_TOPEIGHT};
const ViewClass<RewardDisplayDialog> rewards{WindowType::WINDOW_TOURNAMENT_REWARD};

}  // namespace
}  // namespace game
