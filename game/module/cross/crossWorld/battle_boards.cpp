/*
 * Builds the window with the boards of the cross-server battle and a separate panel with the
 * rewards of its best fighters. The window asks for the round when it opens, and its fill decides
 * from the answer whether the schedule or the country ranking comes to the front. The boards send
 * their own requests but do not listen: the window hears the answers and passes them on, so a
 * board can be filled while it is hidden. The reward panel depends on none of this and asks for
 * its own data.
 */
#include "game/base/country_names.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/reward_tier.h"
#include "game/component/table.h"
#include "game/module/country/country/country_parts.h"
#include "game/module/cross/crossWorld/openings.h"
#include "game/net/message/cross.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace CrossCGMessage;

constexpr float WIDTH = 930, HEIGHT = 424;

Cell countryCell(i32 country, const Text& server) {
  return Cell(server + " " + BattleType::getCountryName(country), BattleType::getCountryColorUint(country));
}

// The matches of the current or next round.
class BattleMatchScheduleDialog final : public Group {
 public:
  BattleMatchScheduleDialog() {
    name_ = addTitle({0, 0, WIDTH, 44}, {});
    round_ = addLabel({0, 54, 460}, {}, {.style = Looks::HEADING, .align = Align::Right, .shrinks = true});
    time_ = addLabel({480, 56, 440}, {}, {.style = Looks::CAPTION, .shrinks = true});
    start_ = addCountdown(
        {0, 88, WIDTH}, "crossSchedule",
        {.says = "CrossBattle.startsIn", .hidesAtEnd = true, .style = Looks::GOOD, .align = Align::Center});
    pairs_ = addTable<CrossVSDataData>(
        {65, 122, 800, HEIGHT - 122},
        {{"CrossBattle.host", 5,
          [](const CrossVSDataData& pair) { return countryCell(pair.countryType1, pair.serverName1); }},
         {Text(), 2, [](const CrossVSDataData&) { return Cell("VS", Ink::WARNING); }},
         {"CrossBattle.guest", 5,
          [](const CrossVSDataData& pair) { return countryCell(pair.countryType2, pair.serverName2); }}});
  }
  // Only asks. The answer comes back through the window, which passes it on to onCrossDataReceived
  // unless the contest is over.
  void getData() { CG_CROSS_ENTER(); }

  void onCrossDataReceived(const Of<GC_CROSS_DATA>& round) {
    name_->setText(round.groupName);
    round_->setText(round.roundName);
    time_->setText(round.roundTime);
    start_->start(round.startTime);
    // The predicate receives only the match and not its position, so it counts its own calls. This
    // holds as long as setItems calls it once for each row and in order. countryVsIndex counts
    // from 0: a value of 2 marks the third row, and a value outside the list marks none.
    int index = 0;
    pairs_->setItems(round.crossVSData,
                     [&](const CrossVSDataData&) { return index++ == round.countryVsIndex; });
  }

 private:
  GLabel *name_ = nullptr, *round_ = nullptr, *time_ = nullptr;
  Countdown* start_ = nullptr;
  Table<CrossVSDataData>* pairs_ = nullptr;
};

// A ranking with one tab for this round and one for all rounds.
template <class T>
class RankBoard : public Group {
 public:
  // The index of the selected tab is sent as the type of the ranking. The order of the two tabs is
  // therefore part of what the server is asked, and can't be changed for looks alone.
  void refreshData() { request_(static_cast<i8>(tabs_->selectedIndex())); }
  // A template because the two rankings arrive as different messages; it needs only a title and
  // ranks of the right row type.
  template <class Answer>
  void fill(const Answer& board) {
    title_->setText(board.title);
    ranks_->setItems(board.ranks);
  }

 protected:
  // The request is a plain function pointer, so a subclass can pass only a lambda without
  // captures.
  RankBoard(void (*request)(i8), std::initializer_list<Column<T>> columns, float titleWidth = 640)
      : request_(request) {
    title_ = addTitle({290, 0, titleWidth, 44}, {});
    // The callback reaches the table through this, so it reads ranks_ when it runs. The table
    // itself is made only after the tabs.
    tabs_ = addTabs({0, 0, 136, 44}, {"CrossBattle.thisRound", "CrossBattle.allRounds"}, [this] {
      ranks_->list()->reset();
      refreshData();
    });
    ranks_ = addTable<T>({0, 54, WIDTH, HEIGHT - 54}, columns);
  }

 private:
  void (*const request_)(i8);
  GLabel* title_ = nullptr;
  Tabs* tabs_ = nullptr;
  Table<T>* ranks_ = nullptr;
};

struct CrossBattleRankDialog final : RankBoard<CrossCountryRankData> {
  using Row = CrossCountryRankData;
  CrossBattleRankDialog()
      : RankBoard([](i8 type) { CG_CROSS_RANK_COUNTRY(type); },
                  {{"CrossBattle.place", 1, placeOf(&Row::rank)},
                   {"CrossBattle.country", 2, &Row::countryName},
                   {"CrossBattle.server", 2, &Row::serverName},
                   {"CrossBattle.citiesTaken", 1.4f, &Row::getCity},
                   {"CrossBattle.citiesLost", 1.4f, &Row::loseCity},
                   {"CrossBattle.kills", 1.4f, &Row::killCount}}) {}
};

struct StarBattleDialog final : RankBoard<CrossStarRankData> {
  using Row = CrossStarRankData;
  // The title is narrowed to 464 to leave room for the button: it ends at 290 + 464 = 754, and the
  // button begins at 930 - 168 = 762. With the default of 640 it would reach the right edge at
  // 930.
  StarBattleDialog()
      : RankBoard([](i8 type) { CG_CROSS_RANK_STAR(type); },
                  {{"CrossBattle.place", 1, placeOf(&Row::rank)},
                   {"CrossBattle.fighter", 2, &Row::firstPerson},
                   {"CrossBattle.country", 2, &Row::countryName},
                   {"CrossBattle.server", 2, &Row::serverName},
                   {"CrossBattle.kills", 1.4f, &Row::killCount}},
                  464) {
    addButton({WIDTH - 168, -4, 168, 52}, "CrossBattle.starRewards",
              [] { WindowManager::showWindow(WindowType::WINDOW_CROSS_FIGHTER_REWARD, Shown::OnTop); });
  }
};

// The country's result and reward after the contest.
class CrossBattleCelebrationDialog final : public Group {
 public:
  CrossBattleCelebrationDialog() {
    addPanel({0, 0, WIDTH, HEIGHT}, Panel::Raised);
    title_ = addTitle({165, 20, 600, 48}, {});
    country_ = addLabel({0, 90, WIDTH}, {}, {.style = Looks::TITLE, .align = Align::Center});
    desc_ = addLabel({120, 140, WIDTH - 240}, {}, {.style = Looks::BODY, .align = Align::Center});
    rewards_ = addRewards({165, 230, 600, 90}, Align::Center);
    claim_ = addClaim({(WIDTH - 168) / 2, 346}, [] { CG_CROSS_COUNTRY_BONUS_RECIEVE(); });
  }
  void getData() { CG_CROSS_COUNTRY_BONUS(); }

  void fill(const Of<GC_CROSS_COUNTRY_BONUS>& prize) {
    title_->setText(prize.title);
    country_->setText(tr("CrossBattle.won", prize.countryName, prize.rank));
    country_->setColor(BattleType::getCountryColorUint(prize.country));
    desc_->setText(prize.desc);
    List<BonusInfoData> rewards;
    // Types and values arrive as two parallel lists. The loop ends with the shorter one, so three
    // types and two values give two rewards, and neither list is read past its end.
    for (std::size_t i = 0; i < std::min(prize.bonusTypes.size(), prize.bonusValues.size()); ++i)
      rewards.push_back({static_cast<i16>(prize.bonusTypes[i]), prize.bonusValues[i]});
    rewards_->setItems(rewards);
    claim_->show(claimOf(prize.rewardState, CountryPrize::OWED, CountryPrize::TAKEN), IS_GUESS);
  }

 private:
  GLabel *title_ = nullptr, *country_ = nullptr, *desc_ = nullptr;
  GList* rewards_ = nullptr;
  ClaimButton* claim_ = nullptr;
};

// The window of the cross-server battle. It has four boards and shows one at a time.
class CrossServerBattleWindow final : public TabWindow {
  void initialize() override {
    schedule_ = addBoard<BattleMatchScheduleDialog>();
    ranks_ = addBoard<CrossBattleRankDialog>();
    stars_ = addBoard<StarBattleDialog>();
    celebration_ = addBoard<CrossBattleCelebrationDialog>();
    constexpr float STEP = 178, BUTTON = 168;
    // Four places, centred below the boards: 3 * 178 + 168 = 702 leaves 228 of the width, so the
    // first button is at 5 + 114 = 119 and the others at 297, 475 and 653. The 5 is the offset
    // that addBoard gives the boards.
    float x = 5 + (WIDTH - 3 * STEP - BUTTON) / 2;
    // Takes x by reference and moves it on after each button, so the order of the calls is the
    // order on the screen.
    auto addChoice = [&](Words says, auto choose) {
      GButton* button = addButton({x, HEIGHT + 24}, says, choose, {.style = Looks::SECOND_BUTTON});
      x += STEP;
      return button;
    };
    addChoice("CrossBattle.rankListBtnName", &CrossServerBattleWindow::showRanks);
    addChoice("CrossBattle.starListBtnName", [this] {
      showBoard(stars_);
      stars_->refreshData();
    });
    // Unlike the other choices, this one does not switch the board at once. It only asks, and fill
    // then shows the schedule, or the ranking if the contest has ended in the meantime.
    scheduleButton_ = addChoice("CrossBattle.matchListBtnName", [this] { schedule_->getData(); });
    // Goes back to 475, so that the celebration button takes the place of the schedule button.
    // fill shows one and hides the other.
    x -= STEP;
    celebrationButton_ = addChoice("CrossBattle.btnCelebration", [this] {
      showBoard(celebration_);
      celebration_->getData();
    });
    // Hidden until fill knows the state of the contest, as it would otherwise cover the schedule
    // button.
    celebrationButton_->setVisible(false);
    reward_ = addButton({x, HEIGHT + 24}, "CrossBattle.getRewardBtnName",
                        [] { WindowManager::showWindow(WindowType::WINDOW_CROSS_REWARD, Shown::OnTop); });

    hears(GC_CROSS_DATA, &CrossServerBattleWindow::fill);
    hears(GC_CROSS_RANK_COUNTRY, [this](const auto& board) { ranks_->fill(board); });
    hears(GC_CROSS_RANK_STAR, [this](const auto& board) { stars_->fill(board); });
    hears(GC_CROSS_COUNTRY_BONUS, [this](const auto& prize) { celebration_->fill(prize); });
    // Turns the button off at this notice, without waiting for another GC_CROSS_DATA.
    hears(CROSS_REWARD_GONE, [this] { reward_->setEnabled(false); });
  }

  void onOpen() override {
    // Off until the answer to the request below reports a bonus, so that the state of an earlier
    // opening does not carry over.
    reward_->setEnabled(false);
    schedule_->getData();
  }

  template <class Board>
  Board* addBoard() {
    Board* board = put({5, 10}, make<Board>());
    // showBoard hides and shows only what is in boards_, so a board has to be added through this
    // method to take part in the switching.
    boards_.push_back(board);
    board->setVisible(false);
    return board;
  }
  void showBoard(Group* chosen) {
    for (Group* board : boards_) board->setVisible(board == chosen);
  }
  // Used by the button and also by fill, which falls back to the ranking once the contest is over.
  void showRanks() {
    showBoard(ranks_);
    ranks_->refreshData();
  }

  void fill(const Of<GC_CROSS_DATA>& round) {
    const bool isOver = round.extraInfo.json().has("close");
    // Only the presence of a key counts, not its value. An empty extraInfo leaves the button as it
    // was, while a filled one without "bonus" turns it off.
    if (!round.extraInfo.empty()) reward_->setEnabled(round.extraInfo.json().has("bonus"));
    scheduleButton_->setVisible(!isOver);
    celebrationButton_->setVisible(isOver);
    // Once the contest is over, the round is not passed to the schedule. The ranking comes to the
    // front and asks for its own data.
    if (isOver) return showRanks();
    schedule_->onCrossDataReceived(round);
    showBoard(schedule_);
  }

  List<Group*> boards_;
  BattleMatchScheduleDialog* schedule_ = nullptr;
  CrossBattleRankDialog* ranks_ = nullptr;
  StarBattleDialog* stars_ = nullptr;
  CrossBattleCelebrationDialog* celebration_ = nullptr;
  GButton *scheduleButton_ = nullptr, *celebrationButton_ = nullptr, *reward_ = nullptr;
};

struct CrossStarRewardItem final : RewardTierRow<CrossStarRewardBonusData> {
  CrossStarRewardItem() : RewardTierRow({.width = 440, .height = 90}) {}
  // The same rank is passed for both ends of the range, so each tier covers a single place.
  RewardTier describe(const CrossStarRewardBonusData& tier) override {
    return tierOfPlaces("CrossBattle.starPlace", tier.rank, tier.rank, tier.bonus);
  }
};

// The rewards for the best fighters.
class CrossStarRewardPanel final : public TextureWindow {
 public:
  CrossStarRewardPanel()
      : TextureWindow({.textures = "superStarReward", .textureID = WindowType::WINDOW_CROSS_FIGHTER_REWARD}) {
    viewPort = Rect{0, 0, 960, 581};
  }

 private:
  void initialize() override {
    addPanel({0, 20, 960, 561}, Panel::Window);
    addImage({270, 0}, "cross_fighter_title");
    addLabel({290, 18, 380}, "CrossBattle.starRewards", {.style = Looks::HEADLINE, .align = Align::Center});
    constexpr float ACROSS = ResourcePath::HALF_IMAGE_WIDTH_5, TALL = ResourcePath::HALF_IMAGE_HEIGHT_5;
    addIcon({10, 570 - TALL, ACROSS, TALL}, ResourcePath::getHeroHalfImage(LEFT_HERO));
    // With a horizontal scale of -1 the content extends to the left from x = 950. The picture thus
    // keeps 10 from the right edge of the 960 wide view, just as the other one keeps 10 from the
    // left edge.
    Group* mirrored = addGroup({950, 570 - TALL});
    mirrored->setScaleX(-1);
    mirrored->addIcon({0, 0, ACROSS, TALL}, ResourcePath::getHeroHalfImage(RIGHT_HERO));
    addPanel({250, 84, 460, 370}, Panel::Inset);
    // The width of 440 is that of CrossStarRewardItem, so change the two together.
    rows_ = addList<CrossStarRewardItem>({260, 94, 440, 350}, {.gap = 7, .selectable = false});
    addLabel({200, 464, 560}, "CrossBattle.starRewardDesc", {.style = Looks::HINT, .align = Align::Center});
    leadsOut(addButton({396, 510}, "card.btnClose", CLOSES));
    asks(CG_CROSS_STAR_REWARD, GC_CROSS_STAR_REWARD,
         [this](const auto& reply) { rows_->setItems(reply.rankList); });
  }

  static constexpr i32 LEFT_HERO = 20062, RIGHT_HERO = 20074;
  GList* rows_ = nullptr;
};

const ViewClass<CrossServerBattleWindow> crossServerBattleWindow{WindowType::WINDOW_CROSS_RANK};
// A group with a single tab. The map screen opens the boards by the type of this group and not by
// that of the window.
const TabGroup crossRankGroup{WindowType::GROUP_CROSS_RANK, {WindowType::WINDOW_CROSS_RANK}};
const ViewClass<CrossStarRewardPanel> crossStarRewardPanel{WindowType::WINDOW_CROSS_FIGHTER_REWARD, STAYS};

}  // namespace
}  // namespace game
