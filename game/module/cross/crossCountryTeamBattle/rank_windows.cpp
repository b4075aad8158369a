/*
 * Shows two rankings of the country team battle, one of teams and one of players by kills, as tabs
 * built on a shared base class. A derived window calls build() from initialize() with its columns
 * and claim command, then requests its board. When the reply arrives, its fill() passes the list
 * to showRanks(), which chooses between the table and the empty view. If there are rows, fill()
 * goes on to set the player's own row and the state of the claim button.
 */
#include "game/component/kit.h"
#include "game/component/table.h"
#include "game/module/country/country/country_parts.h"
#include "game/net/message/crossregimentwar.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace CrossregimentwarCGMessage;

struct RankTexts {
  Words title, desc, nobody;
  i32 lady;  // the portrait shown while the ranking is empty
};

// Base class of the ranking tabs: a table with the rewards for each place, and a button that claims the
// player's own reward.
template <class Row>
class CTBRankWindow : public TabWindow {
 protected:
  explicit CTBRankWindow(const RankTexts& texts)
      : TabWindow({.textures = "crossCountryTeamBattle", .textureID = WindowType::WINDOW_CROSS_CTB_SIGNUP}),
        texts_(texts) {}

  // Must run before showRanks or showReward, which use the parts created here. The table and the
  // claim button are children of ranking_, so hiding that group for an empty ranking hides them
  // too. The claim action is a plain function pointer, so a lambda passed for it cannot capture
  // anything.
  void build(std::initializer_list<Column<Row>> columns, const TableLook& look, void (*receive)()) {
    addTitle({230, 2, 480, 46}, texts_.title);
    ranking_ = addGroup({});
    ranking_->addLabel({10, 52, 920}, texts_.desc, {.style = Looks::SMALL, .align = Align::Center});
    ranks_ = ranking_->addTable<Row>({10, 82, 920, 392}, columns, look);
    static constexpr StateLook CLAIMS[] = {{RewardState::AHEAD, "crossCountyTeam.resultShowReceive", false},
                                           {RewardState::CLAIMABLE, "crossCountyTeam.resultShowReceive"},
                                           {RewardState::CLAIMED, "crossCountyTeam.received", false}};
    receive_ = ranking_->addStateButton({386, 484}, CLAIMS, receive);
    empty_ = addGroup({}, {.hidden = true});
    empty_->addIcon({280, 60, 380, 358}, ResourcePath::getHeroHalfImage(texts_.lady));
    empty_->addPanel({170, 420, 600, 56}, Panel::Band);
    empty_->addLabel({190, 434, 560}, texts_.nobody, {.style = Looks::HEADING, .align = Align::Center});
  }

  // Returns false when the ranking is empty.
  bool showRanks(List<Row> ranks, i32 ownIndex) {
    // Exactly one of the two groups is visible after this call, whichever was shown before.
    ranking_->setVisible(!ranks.empty());
    empty_->setVisible(ranks.empty());
    // Takes the list by value and sorts that copy by index. The sort is stable, so rows with equal
    // indexes keep the order in which they were received.
    std::ranges::stable_sort(ranks, {}, &Row::index);
    ranks_->setItems(ranks, [=](const Row& row) { return row.index == ownIndex; });
    return !ranks.empty();
  }
  // States from CLAIMED upwards are shown as claimed. Below that, the button can be claimed if the
  // state is not AHEAD and the caller allows it. That bool reaches setState as 1 or 0 instead of a
  // named state, so the numbering of RewardState matters here.
  void showReward(i32 rewardState, bool mayReceive = true) {
    receive_->setState(rewardState >= RewardState::CLAIMED ? RewardState::CLAIMED
                                                           : rewardState != RewardState::AHEAD && mayReceive);
  }

  Table<Row>* ranks_ = nullptr;
  Group* ranking_ = nullptr;  // hidden when the ranking is empty

 private:
  const RankTexts texts_;
  Group* empty_ = nullptr;
  StateButton* receive_ = nullptr;
};

class CrossCTBCountryRankWindow final : public CTBRankWindow<RWTeamRankModelData> {
  using Row = RWTeamRankModelData;

 public:
  CrossCTBCountryRankWindow()
      : CTBRankWindow({"crossCountyTeam.countryRank", "crossCountyTeam.countryRankInfoA",
                       "crossCountyTeam.countryRankInfoC", 20192}) {}

 private:
  void initialize() override {
    build({{"crossCountyTeam.rank", 1, placeOf(&Row::index)},
           {"crossCountyTeam.team", 2, &Row::name},
           {"crossCountyTeam.totalScore", 1.4f, &Row::score},
           {"crossCountyTeam.countryRankReward", 3, &Row::bonuses}},
          {.rowHeight = 58, .ownRow = true, .ownCaption = "crossCountyTeam.myTeam"},
          [] { CG_CROSS_RW_TEAM_RANK_REWARD(); });
    // Added to ranking_ rather than to the window, so that the hint disappears with the table when
    // the ranking is empty.
    ranking_->addLabel({570, 502, 350}, "crossCountyTeam.countryRankInfoB",
                       {.style = Looks::HINT, .align = Align::Right});
    asks(CG_CROSS_RW_TEAM_RANK, GC_CROSS_RW_TEAM_RANK, &CrossCTBCountryRankWindow::fill);
  }

  // selfRank is the position in the list sorted by index, not an index of its own.
  void fill(const Of<GC_CROSS_RW_TEAM_RANK>& board) {
    List<Row> ranks = board.ranks;
    // Sorted here as well as in showRanks, because selfRank can be resolved only in sorted order.
    // With indexes 4, 1, 9 the sorted list is 1, 4, 9, so selfRank 2 finds the row with index 4,
    // and 4 is what marks the own row in the table.
    std::ranges::stable_sort(ranks, {}, &Row::index);
    // A position of 0 or one past the end of the list means that the own team is not in it, and
    // the own row is then cleared.
    const bool isListed = board.selfRank >= 1 && board.selfRank <= std::ssize(ranks);
    const Row* own = isListed ? &ranks[static_cast<std::size_t>(board.selfRank) - 1] : nullptr;
    // The list is copied into the call. Moving it instead would leave own pointing into a list
    // that showRanks destroys before setOwn uses it.
    if (!showRanks(ranks, own ? own->index : 0)) return;
    own ? ranks_->setOwn(*own) : ranks_->clearOwn();
    showReward(board.rewardState);
  }
};

class CrossCTBPlayerRankWindow final : public CTBRankWindow<RWKillRankModelData> {
  using Row = RWKillRankModelData;

 public:
  CrossCTBPlayerRankWindow()
      : CTBRankWindow({"crossCountyTeam.playerRank", "crossCountyTeam.countryRankInfoD",
                       "crossCountyTeam.countryRankInfoE", 20246}) {}

 private:
  void initialize() override {
    build({{"crossCountyTeam.rank", 1,
            [](const Row& row) {
              // The own row goes through these same columns, so a player without a rank gets a
              // text here and in the reward column instead of a place.
              return row.index > 0 ? Cell::place(row.index) : Cell(tr("crossCountyTeam.noRank"));
            }},
           {"crossCountyTeam.player", 2, &Row::name},
           {"crossCountyTeam.totalKill", 1.4f,
            [](const Row& row) {
              return row.kill ? Cell(row.kill.toString()) : Cell(tr("crossCountyTeam.noKill"));
            }},
           {"crossCountyTeam.playerRankReward", 3,
            [](const Row& row) {
              return row.index > 0 ? Cell(row.bonuses) : Cell(tr("crossCountyTeam.noRankReward"));
            }}},
          {.rowHeight = 58, .ownRow = true, .ownCaption = "crossCountyTeam.myRank"},
          [] { CG_CROSS_RW_KILL_RANK_REWARD(); });
    asks(CG_CROSS_RW_KILL_RANK, GC_CROSS_RW_KILL_RANK, &CrossCTBPlayerRankWindow::fill);
  }

  void fill(const Of<GC_CROSS_RW_KILL_RANK>& board) {
    // The last place with a reward: at 100 the button follows the reward state, at 101 it can no
    // longer be claimed whatever that state allows.
    constexpr i32 LAST_REWARDED = 100;
    if (!showRanks(board.ranks, board.selfRankIndex)) return;
    // Starts as a row with just the player's name, so the own row can be shown even if the server
    // sent no entry for the player or one without kills.
    Row own{.name = player().name};
    if (!board.selfRank.empty() && board.selfRank.front().kill) {
      own = board.selfRank.front();
      // The rank is taken from the board's own field, which is also what showRanks used to
      // highlight the row, so both agree.
      own.index = board.selfRankIndex;
    }
    ranks_->setOwn(own);
    showReward(board.rewardState, board.selfRankIndex <= LAST_REWARDED);
  }
};

const ViewClass<CrossCTBCountryRankWindow> crossCTBCountryRankWindow{
    WindowType::WINDOW_CROSS_CTB_COUNTRY_RANK};
const ViewClass<CrossCTBPlayerRankWindow> crossCTBPlayerRankWindow{WindowType::WINDOW_CROSS_CTB_PLAYER_RANK};

}  // namespace
}  // namespace game
