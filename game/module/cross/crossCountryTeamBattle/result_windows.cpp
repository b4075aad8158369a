/*
 * Shows how a round of the country team battle ended, with the rewards to claim, and in a second
 * dialog the detailed counts behind them. One result message fills the whole main window: fill()
 * passes its team list to the small map and the complete message to the panel with scores and
 * rewards. That panel remembers the gold price from the message, because claiming happens later,
 * on a button press. The dialog is opened from a button in the main window and requests its own
 * message.
 */
#include "game/base/country_names.h"
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/module/country/country/country_parts.h"
#include "game/net/message/crossregimentwar.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace CrossregimentwarCGMessage;

constexpr std::size_t TEAMS = 3;
using Team = RWTeamOccupyCityInfoData;

// A small map of the battlefield with each team at its camp.
class CrossCTBResultSituation final : public Group {
 public:
  explicit CrossCTBResultSituation(Parts* view) : Group(view) {
    addPanel({0, 0, 440, 298});
    addIcon({4, 4, 432, 290}, ResourcePath::getCrossCountryTeamWorldBlockImage("block_bg"));
    for (std::size_t i = 0; i < TEAMS; ++i) {
      // Each point is the middle of a camp. The group is 156 wide and so starts 78 further left:
      // the first camp at 220 begins at 142. The picture is centred the same way, since 54 plus
      // half of 48 is 78.
      constexpr Point CAMPS[] = {{220, 24}, {88, 206}, {352, 206}};
      places_[i] = addGroup({CAMPS[i].x - 78, CAMPS[i].y});
      places_[i]->addImage({54, 0, 48, 48}, PictureFamily{"countryType_2", "countryType_21"}[i + 1]);
      places_[i]->addPanel({0, 46, 156, 28}, Panel::Plate);
      names_[i] = places_[i]->addLabel({4, 49, 148}, {},
                                       {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
    }
  }
  void update(const List<Team>& teams) {
    for (std::size_t i = 0; i < TEAMS; ++i) {
      // Teams are found by their country number, 1 to 3, and not by their position in the list, so
      // the order of the message does not matter. A country without a team has its camp hidden.
      const auto team = std::ranges::find(teams, static_cast<i32>(i) + 1, &Team::country);
      places_[i]->setVisible(team != teams.end());
      if (team != teams.end()) names_[i]->setText(team->teamName);
    }
  }

 private:
  std::array<Group*, TEAMS> places_{};
  std::array<GLabel*, TEAMS> names_{};
};

// One line of the score list, holding a team's name in its country's colour, the cities it took by
// kind, and its score.
class CrossCTBResultJIfenItem final : public Group {
 public:
  CrossCTBResultJIfenItem() {
    own_ = addPanel({0, 0, 460, 34}, Panel::Lit);
    name_ = addLabel({12, 6, 150}, {}, {.style = Looks::SMALL, .shrinks = true});
    cities_ = addLabel({162, 3, 202, 28}, {}, {.style = Looks::HINT, .align = Align::Center});
    score_ = addLabel({366, 6, 84}, {},
                      {.style = Looks::VALUE, .align = Align::Right, .size = 20, .shrinks = true});
  }
  // A null team hides the line and leaves its old texts alone. They are overwritten before the
  // line is shown with another team.
  void update(const Team* team) {
    setVisible(team != nullptr);
    if (!team) return;
    own_->setVisible(team->isSelf != 0);
    name_->setText(team->teamName);
    name_->setColor(BattleType::getCountryColorUint(team->country));
    Text cities;  // two kinds in a line
    for (std::size_t i = 0; const RWOccupyCityNumModelData& kind : team->cityNumModels) {
      // Nothing goes before the first kind, spaces go before each odd index and a line break
      // before each later even one. Kinds A to D with counts 1 to 4 give "A 1   B 2", then "C 3
      // D 4" on a second line.
      if (i > 0) cities += i % 2 == 0 ? "\n" : "   ";
      cities += kind.cityDesc + " " + std::to_string(kind.num);
      ++i;
    }
    cities_->setText(cities);
    score_->setText(std::to_string(team->score));
  }

 private:
  GImage* own_ = nullptr;
  GLabel *name_ = nullptr, *cities_ = nullptr, *score_ = nullptr;
};

// The scores and rewards of the team and the player.
class CrossCTBResultDescPanel final : public Group {
 public:
  explicit CrossCTBResultDescPanel(Parts* view) : Group(view) {
    addPanel({0, 0, WIDTH, 492}, Panel::Raised);
    cityNum_ = addSection(8, "crossCountyTeam.resultShowZcjf");
    // The three rows start at 46, 82 and 118. The last is 34 high and ends at 152, just above the
    // next section at 160, so another team would need the sections below to move.
    for (float y = 46; CrossCTBResultJIfenItem * &row : scores_) {
      row = put({5, y}, make<CrossCTBResultJIfenItem>());
      y += 36;
    }
    rank_ = addSection(160, "crossCountyTeam.resultShowSdch");
    title_ = addGroup({0, 196});
    medal_ = title_->addImage({130, 0, 92, 92}, {});
    titleName_ = title_->addLabel({240, 30, WIDTH - 260}, {}, {.style = Looks::NAME, .shrinks = true});
    addSection(290, "crossCountyTeam.resultShowBcjl");
    reward_ = addGroup({0, 326});
    rewards_ = reward_->addRewards({20, 4, WIDTH - 40, 76}, Align::Center);
    price_ = reward_->addAmount({20, 104, 120}, {.align = Align::Right, .icon = 28});
    receive_ = reward_->addButton({(WIDTH - 168) / 2, 92}, "crossCountyTeam.resultShowReceive",
                                  [this] { receive(); });
    times_ = reward_->addLabel({326, 106, 136}, {}, {.style = Looks::CAPTION, .shrinks = true});
    // Occupies the same area as the reward group. update() shows one of the two and hides the
    // other.
    nothing_ = addImage({(WIDTH - 260) / 2, 336, 260, 130}, "cctb_no_reward");
  }

  void update(const Of<GC_CROSS_RW_ROUND_RESULT>& result) {
    cityNum_->setText(tr("crossCountyTeam.resultShowZcNum", result.cityNum));
    // Rows without a team are passed null, which hides them, and teams beyond the third are not
    // shown.
    for (std::size_t i = 0; i < TEAMS; ++i)
      scores_[i]->update(i < result.vsList.size() ? &result.vsList[i] : nullptr);
    rank_->setText(result.killRank > 0 ? tr("crossCountyTeam.resultShowGrpm", result.killRank)
                                       : tr("crossCountyTeam.resultShowNoRank"));
    constexpr i32 TITLES = 4;  // an unknown title is not shown, because any medal would be a wrong one
    title_->setVisible(result.killTitle > 0 && result.killTitle <= TITLES);
    if (title_->visible()) {
      medal_->setTexture(texture(PictureFamily{"", "1"}[result.killTitle]));
      titleName_->setText(chosenText("crossCountyTeam.killTitle", result.killTitle, {}));
    }

    // Two separate questions: whether the round gave a reward at all, and whether there are claims
    // left. With a reward but no claims left, the rewards stay visible while the price is hidden
    // and the button is disabled and relabelled.
    const bool hasReward = !result.rewardList.empty(), isOpen = result.rewardTimes > 0;
    reward_->setVisible(hasReward);
    nothing_->setVisible(!hasReward);
    // The message groups the bonuses in parts, but the list on screen is flat. Two parts with 2
    // and 3 bonuses become five items in the same order.
    List<BonusInfoData> rewards;
    for (const RWRoundRewardInfoData& part : result.rewardList)
      rewards.insert(rewards.end(), part.bonuses.begin(), part.bonuses.end());
    rewards_->setItems(rewards);
    // Kept for receive() and pay(), which run later without access to the message.
    golds_ = result.golds;
    price_->setVisible(golds_ > 0 && isOpen);
    price_->showCost(CapitalType::GOLD, golds_);
    receive_->setEnabled(isOpen);
    receive_->setLabel(isOpen ? tr("crossCountyTeam.resultShowReceive")
                              : tr("crossCountyTeam.resultShowReceiveAll"));
    times_->setText(tr("crossCountyTeam.resultShowRemainTimes", result.rewardTimes));
  }

 private:
  // Adds a titled band and returns the empty label at its right end, where the caller can put a
  // value. The rewards section has none and ignores the result.
  GLabel* addSection(float y, Words says) {
    addPanel({6, y, WIDTH - 12, 34}, Panel::Band);
    addLabel({18, y + 5, 220}, says, {.style = Looks::HEADING, .size = 21, .shrinks = true});
    return addLabel({240, y + 7, WIDTH - 258}, {},
                    {.style = Looks::SMALL, .align = Align::Right, .shrinks = true});
  }

  // A free claim is sent at once, while one that costs gold first asks the player and continues in
  // pay() if the player agrees.
  void receive() {
    if (golds_ == 0) {
      // Locked before the request is sent, so that a second press cannot send another claim while
      // the answer is on its way.
      lockUntil(GC_CROSS_RW_ROUND_RESULT, {receive_});
      return CG_CROSS_RW_ROUND_REWARD();
    }
    askPlayer(tr("crossCountyTeam.recieveTip", golds_), {this, &CrossCTBResultDescPanel::pay});
  }
  void pay() {
    // The balance is compared here and not before the question, because it can change while the
    // question is open. Having exactly the price is enough.
    if (player().gold() < golds_) return TipManager::bubble(tr("crossCountyTeam.recieveGoldTip"));
    CG_CROSS_RW_ROUND_REWARD();
  }

  static constexpr float WIDTH = 471;
  GLabel *cityNum_ = nullptr, *rank_ = nullptr, *times_ = nullptr;
  std::array<CrossCTBResultJIfenItem*, TEAMS> scores_{};
  Group* title_ = nullptr;
  GLabel* titleName_ = nullptr;
  GImage *medal_ = nullptr, *nothing_ = nullptr;
  Group* reward_ = nullptr;
  GList* rewards_ = nullptr;
  Amount* price_ = nullptr;
  GButton* receive_ = nullptr;
  i32 golds_ = 0;
};

class CrossCTBResultShowWindow final : public TabWindow {
 public:
  CrossCTBResultShowWindow()
      : TabWindow({.textures = "crossCountryTeamBattle", .textureID = WindowType::WINDOW_CROSS_CTB_SIGNUP}) {}

 private:
  void initialize() override {
    title_ = addTitle({6, 4, 440, 46}, {});
    left_ = addCountdown({6, 56, 440}, ClockType::CLOCK_CROSSCOUNTRYTEAM_REWARD_CD,
                         {.says = "crossCountyTeam.rewardTime", .hidesAtEnd = true, .align = Align::Center});
    situation_ = put({6, 88}, make<CrossCTBResultSituation>(this));
    addLabel({6, 396, 440}, "crossCountyTeam.resultShowTip", {.style = Looks::HINT, .align = Align::Center});
    // Opened on top, so the result stays in place behind the dialog.
    addButton({142, 442}, "crossCountyTeam.resultShowCurData",
              [] { WindowManager::showWindow(WindowType::WINDOW_CROSS_CTB_SESSION_DATA, Shown::OnTop); },
              {.style = Looks::SECOND_BUTTON});
    desc_ = put({460, 4}, make<CrossCTBResultDescPanel>(this));
    asks(CG_CROSS_RW_ROUND_RESULT, GC_CROSS_RW_ROUND_RESULT, &CrossCTBResultShowWindow::fill);
  }

  // Passes one message to all parts, so the title, countdown, map and reward panel describe the
  // same round.
  void fill(const Of<GC_CROSS_RW_ROUND_RESULT>& result) {
    title_->setText(tr("crossCountyTeam.resultShowTitle", result.round));
    left_->start(result.leftTime.toNumber());
    situation_->update(result.vsList);
    desc_->update(result);
  }

  GLabel* title_ = nullptr;
  Countdown* left_ = nullptr;
  CrossCTBResultSituation* situation_ = nullptr;
  CrossCTBResultDescPanel* desc_ = nullptr;
};

// Lists the achievements of the team and the player in this battle, with the reward for each.
class CurrentSessionDataDialog final : public DialogFlat {
 public:
  CurrentSessionDataDialog()
      : DialogFlat({.title = "crossCountyTeam.curBattleTitle", .width = 818, .height = 610}) {}

 private:
  // One achievement: the count, the reward per unit, and the total reward.
  struct Row {
    SimpleLabel* number = nullptr;
    Amount *each = nullptr, *total = nullptr;
  };
  using Bonuses = List<BonusInfoData>;

  void initialize() override {
    addPanel({24, 58, 770, 206}, Panel::Raised);
    addHeading({40, 64, 738}, "crossCountyTeam.curTeamTitle");
    // Lays out four entries in two columns: odd indexes go to the right column and indexes 2 and 3
    // to the second line. Index 3 therefore lands at x 420 and y 138.
    for (std::size_t i = 0; i < cities_.size(); ++i)
      cities_[i] = addPair({i % 2 ? 420.f : 50.f, i < 2 ? 106.f : 138.f, 360}, Text(), {}, {.shrinks = true});
    score_ =
        addRow(176, "crossCountyTeam.totalScore", "crossCountyTeam.perScore", "crossCountyTeam.totalReward");
    addPanel({24, 272, 770, 314}, Panel::Raised);
    addHeading({40, 278, 738}, "crossCountyTeam.selfTitle");
    city_ = addRow(318, "crossCountyTeam.ocupyCityNum", "crossCountyTeam.perOcupy", "crossCountyTeam.reward");
    single_ =
        addRow(400, "crossCountyTeam.singleVicNum", "crossCountyTeam.perSingle", "crossCountyTeam.reward");
    // Kills have no reward per unit, so that member stays null. The show() overload for a whole
    // row would dereference it, and fill() therefore sets the kill parts one by one.
    kill_ = {addPair({50, 486}, "crossCountyTeam.killNum"), nullptr, nullptr};
    killRank_ = addPair({420, 486}, "crossCountyTeam.rank");
    kill_.total = addAmount({50, 524, 400}, {.caption = "crossCountyTeam.reward"});
    asks(CG_CROSS_RW_ROUND_RESULT_DETAIL, GC_CROSS_RW_ROUND_RESULT_DETAIL, &CurrentSessionDataDialog::fill);
  }

  // The count and the reward per unit share a line, and the total goes 36 below it. A row at 318
  // has its total at 354, so rows need more room than a single line.
  Row addRow(float y, Words what, Words each, Words total) {
    return {addPair({50, y}, what), addAmount({420, y - 2, 360}, {.caption = each}),
            addAmount({50, y + 36, 360}, {.caption = total})};
  }

  // There is room for the first reward only.
  static void show(Amount* amount, const Bonuses& bonuses, i32 kindOfNone = 0) {
    const bool hasOne = !bonuses.empty();
    // With no bonus the amount is hidden, unless the caller names a kind, in which case a zero of
    // that kind is shown. A kind of 0 stands for no such choice.
    amount->setVisible(hasOne || kindOfNone != 0);
    if (hasOne)
      amount->show(bonuses.front());
    else if (kindOfNone != 0)
      amount->show(kindOfNone, 0);
  }
  static void show(const Row& row, i32 number, const Bonuses& each, const Bonuses& total) {
    row.number->setText(std::to_string(number));
    show(row.each, each);
    show(row.total, total);
  }

  // The score, city and single rows have the same shape and share one helper. The city kinds and
  // the kills are filled separately, because they lack the reward per unit.
  void fill(const Of<GC_CROSS_RW_ROUND_RESULT_DETAIL>& battle) {
    for (std::size_t i = 0; i < cities_.size(); ++i) {
      cities_[i]->setVisible(i < battle.citys.size());
      // Entries without data have just been hidden, and skipping them here avoids reading past the
      // end of the list. Kinds beyond the fourth are not shown.
      if (i >= battle.citys.size()) continue;
      cities_[i]->setTitle(battle.citys[i].cityDesc);
      cities_[i]->setText(std::to_string(battle.citys[i].num));
    }
    show(score_, battle.score, battle.scoreBonuses, battle.totalScoreBonuses);
    show(city_, battle.cityNum, battle.cityBonuses, battle.totalCityBonuses);
    show(single_, battle.singleNum, battle.singleBonuses, battle.totalSingleBonuses);
    kill_.number->setText(battle.kill.toString());
    killRank_->setText(std::to_string(battle.killRank));
    // Passing EXP keeps this line visible when there is no kill bonus: it then shows 0 experience,
    // whereas the other empty rewards are hidden.
    show(kill_.total, battle.totalKillBonuses, CapitalType::EXP);
  }

  std::array<SimpleLabel*, 4> cities_{};
  Row score_, city_, single_, kill_;
  SimpleLabel* killRank_ = nullptr;
};

const ViewClass<CrossCTBResultShowWindow> crossCTBResultShowWindow{WindowType::WINDOW_CROSS_CTB_RESULT_SHOW};
const ViewClass<CurrentSessionDataDialog> currentSessionDataDialog{WindowType::WINDOW_CROSS_CTB_SESSION_DATA};

}  // namespace
}  // namespace game
