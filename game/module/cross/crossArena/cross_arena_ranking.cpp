/*
 * Shows the ranking page and the round record page of the cross-server arena as two tabs of one
 * group. The ranking page is opened and filled by a server message, while the record page requests
 * its own data. Both run a countdown, and when it ends they hide their window or the group and go
 * on to the next stage. They share NextStage::pause, which tells the ranking page whether a reply
 * without time left should lead to another request.
 */
#include "game/component/juewei_level_item.h"
#include "game/component/kit.h"
#include "game/component/table.h"
#include "game/constant/ui_name_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/crossarenaclient.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace CrossarenaclientCGMessage;
using namespace CrossarenaclientGCMessage;
using ConstestantText = Text (*)(const ContestantInfoData&);

// One column of the ranking. The caption row and the list rows both read this table, so a change
// here moves the heading and the cells together.
struct RankColumn {
  float x, width;
  Words caption;
  ConstestantText text;
};
// The columns adjoin: each x is the x before it plus that width, as in 10 + 100 = 110 and 110 +
// 130 = 240. The last one ends at 770 + 140 = 910, inside the row width of 920. The rank must stay
// first, because the row puts its medal over cell 0.
constexpr RankColumn COLUMNS[] = {
    {10, 100, "CrossAreana.rank", [](const auto& lord) { return std::to_string(lord.rank); }},
    {110, 130, "CrossAreana.country", [](const auto& lord) { return lord.countryName; }},
    {240, 110, "CrossAreana.level",
     [](const auto& lord) { return JueWeiModelLocator::getLevelText(lord.level); }},
    {350, 240, "CrossAreana.role", [](const auto& lord) { return lord.playerName; }},
    {590, 180, "CrossAreana.server", [](const auto& lord) { return lord.serverName; }},
    {770, 140, "CrossAreana.coin", [](const auto& lord) { return std::to_string(lord.score); }},
};
constexpr float WIDTH = 920, ROW = 42;

struct CrossArenaAwardItem final : RowOf<ContestantInfoData> {
  CrossArenaAwardItem() {
    setSize(WIDTH, ROW);
    addPanel({0, 0, WIDTH, ROW}, Panel::Card);
    for (std::size_t i = 0; i < std::size(COLUMNS); ++i)
      cells_[i] =
          addLabel({COLUMNS[i].x, 8, COLUMNS[i].width}, {}, {.align = Align::Center, .shrinks = true});
    // Centres the medal in the rank column: 10 + (100 - 40) / 2 = 40.
    medal_ = addIcon({COLUMNS[0].x + (COLUMNS[0].width - MEDAL) / 2, 1, MEDAL, MEDAL});
  }
  void fill(const ContestantInfoData& lord) override {
    for (std::size_t i = 0; i < std::size(COLUMNS); ++i) cells_[i]->setText(COLUMNS[i].text(lord));
    // Ranks 1 to 3 show a medal instead of the number. Rank 0 fails the lower bound and is written
    // as a plain number.
    const bool isOnPodium = lord.rank > 0 && lord.rank <= 3;
    // Both visibilities are set on each fill, so a row that held rank 2 and now gets rank 7 hides
    // its medal and shows the number again.
    cells_[0]->setVisible(!isOnPodium);
    medal_->setVisible(isOnPodium);
    if (isOnPodium) medal_->setSource(texture(PictureFamily{"paihangsz_", "paihangsz_1"}[lord.rank]));
  }
  static constexpr float MEDAL = 40;
  GLabel* cells_[std::size(COLUMNS)];
  GIcon* medal_ = nullptr;
};

// Requests the next stage when the time of a page has run out. If the server's clock is behind, it replies
// with the same stage and no time left. The request is then repeated with a growing delay.
struct NextStage {
  static inline i64 pause = 0;  // milliseconds before the next request; 0 unless the next stage is due
  static void ask() {
    // The pause is raised before the request goes out, so the handler of the reply finds it above
    // 0. Starting from 0 it becomes 1000, then 2000, 4000 and so on up to 32000, and then stays at
    // 60000.
    pause = std::clamp<i64>(2 * pause, 1000, 60'000);
    CG_CROSS_ARENA(0);
  }
};

class CrossArenaRank final : public TabWindow {
 public:
  // The server sends one list whose last relativeCount entries belong in the lower list. With 10
  // contestants and a count of 2, the first 8 go to ranks_ and the last 2 to own_.
  void fill(const Of<GC_CROSS_ARENA_RANK_PANEL>& panel) {
    // The count comes from loosely typed extra data. Clamping it to the length of the list keeps
    // the iterator computed from it within the list.
    const auto relatives = static_cast<std::ptrdiff_t>(
        std::clamp<i64>(panel.extraInfo["relativeCount"].toInt(), 0, std::ssize(panel.contestants)));
    const auto own = panel.contestants.end() - relatives;
    // The lower list takes its height from the upper one, for two rows at most. Two rows need 2 *
    // 46 = 92, which leaves 386 - 92 - 8 = 286 above and puts the lower list at 44 + 386 - 92 =
    // 338. Without such entries the upper list gets the full 386.
    const float ownHeight = (ROW + GAP) * std::min<std::ptrdiff_t>(relatives, 2);
    ranks_->setSize(WIDTH, relatives > 0 ? FULL - ownHeight - 8 : FULL);
    ranks_->setItems(List<ContestantInfoData>(panel.contestants.begin(), own));
    own_->setVisible(relatives > 0);
    own_->setY(LIST_TOP + FULL - ownHeight);
    own_->setHeight(ownHeight);
    own_->setItems(List<ContestantInfoData>(own, panel.contestants.end()));

    // A player can be ranked and still get no coupons, so the reward needs both conditions.
    const bool isRanked = panel.inRank != 0, isRewarded = isRanked && panel.coupon > 0;
    rank_->setText(isRanked ? std::to_string(panel.rank) : tr("CrossAreana.noRank"));
    award_->setIcon(isRewarded ? PictureSource(texture(CapitalType::getIcon(CapitalType::COUPON))) : nullptr,
                    SimpleLabel::IconSide::Left, 30);
    award_->setText(isRewarded ? "+" + std::to_string(panel.coupon) : tr("CrossAreana.noAward"));
    claim_->setState(panel.rewardStat);

    // The number is cast unchecked. A value other than 2 or 3 matches no enumerator, and onClose
    // then sends no request.
    closing_ = static_cast<Closing>(panel.extraInfo["panel"].toInt());
    // Time left means that a running stage has arrived, so the series of repeated requests ends
    // here. Without time left, a request is repeated only if pause shows that one was made for the
    // next stage; otherwise the page just stays open.
    if (const i32 left = panel.extraInfo["leftTime"].toInt(); left > 0) {
      NextStage::pause = 0;
      TimerManager::addClock(ClockType::CLOCK_CROSSARENA_RANK, left)
          ->registCallBack(this, &CrossArenaRank::end);
    } else if (NextStage::pause > 0) {
      // Drops the request still waiting from an earlier reply, so that two replies in a row don't
      // leave two timers running.
      clearTimer(asking_);
      asking_ = setTimeout(whileOpen(), NextStage::pause, &NextStage::ask);
    }
  }

 private:
  static constexpr float LIST_TOP = 44, FULL = 386, GAP = 4;
  static constexpr StateLook REWARD[] = {{RewardState::CLAIMABLE, "CrossAreana.getAward"},
                                         {RewardState::CLAIMED, "gift.btnHaveGot", false}};
  // The server's flag for whether to request the next stage when the page closes.
  enum class Closing : i32 { AsksOn = 2, AsksOnAtItsEnd = 3 };

  void initialize() override {
    addPanel({10, 4, WIDTH, 36}, Panel::Band);
    for (const RankColumn& column : COLUMNS)
      addLabel({10 + column.x, 10, column.width}, column.caption,
               {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    ranks_ = addList<CrossArenaAwardItem>({10, LIST_TOP, WIDTH, FULL}, {.gap = GAP, .selectable = false});
    // Starts at the same place and size as the upper list; fill moves and shrinks it once the
    // number of its rows is known.
    own_ = addList<CrossArenaAwardItem>({10, LIST_TOP, WIDTH, FULL}, {.gap = GAP, .selectable = false});
    addPanel({10, 438, WIDTH, 66}, Panel::Raised);
    rank_ = addPair({34, 458}, "CrossAreana.oneRank");
    award_ = addPair({300, 458}, "CrossAreana.award");
    claim_ = addStateButton({740, 444, 168, 54}, REWARD, CG_DRAW_CROSS_ARENA_RANK_REWARD,
                            {.name = UINameType::CROSSARENA_REGISTER});
  }

  // The flag belongs to one showing of the page. Left set, it would make a later closing by hand
  // look like the end of the countdown.
  void onOpen() override { hasEnded_ = false; }
  void onClose() override {
    // Closing before the countdown ends gives up the series of repeats, so a later reply without
    // time left won't schedule another request.
    if (!hasEnded_) NextStage::pause = 0;
    // With AsksOn any closing requests the next stage, with AsksOnAtItsEnd only one caused by the
    // countdown. After the countdown the request goes through NextStage::ask, which allows
    // repeats; after closing by hand it is sent once and pause stays 0.
    if (closing_ == Closing::AsksOn || (closing_ == Closing::AsksOnAtItsEnd && hasEnded_))
      hasEnded_ ? NextStage::ask() : CG_CROSS_ARENA(0);
  }

  // Runs even while the other page is shown.
  void end() {
    TimerManager::removeClock(ClockType::CLOCK_CROSSARENA_RANK);
    // Must be set before the group is hidden, because onClose reads it to choose how to go on.
    hasEnded_ = true;
    WindowManager::hideWindow(WindowType::GROUP_CROSSARENA_RANK);
  }

  Closing closing_{};
  TimerId asking_ = 0;
  bool hasEnded_ = false;
  GList *ranks_ = nullptr, *own_ = nullptr;
  SimpleLabel *rank_ = nullptr, *award_ = nullptr;
  StateButton* claim_ = nullptr;
};

// The player's rounds in this arena, with a strip below them that has two forms: running totals
// during the contest, and the reward with its claim button once it is complete.
class CrossArenaRoad final : public TabWindow {
  static Cell outcomeOf(const RoundRecordData& round) {
    // An unfought round is sorted out first; otherwise its win value of 0 would show as a defeat.
    if (round.finish == 0) return {tr("CrossAreana.notFought"), Ink::HINT};
    return round.win != 0 ? Cell(tr("BattleEnd.victory"), Ink::GOOD)
                          : Cell(tr("BattleEnd.defeat"), Ink::WARNING);
  }

  void initialize() override {
    rounds_ = addTable<RoundRecordData>({10, 4, WIDTH, 420},
                                        {{"CrossAreana.playEct", 1, &RoundRecordData::round},
                                         {"CrossAreana.rival", 2, &RoundRecordData::oppName},
                                         {"CrossAreana.server", 2, &RoundRecordData::serverName},
                                         {"CrossAreana.successOrFailure", 1, outcomeOf},
                                         {"CrossAreana.integral", 1, &RoundRecordData::score}});
    addPanel({10, 430, WIDTH, 74}, Panel::Raised);
    // Both groups lie at the same place on the raised panel. The second starts hidden, and fill
    // shows exactly one of them.
    running_ = addGroup({10, 430});
    running_->addLabel({20, 8, 560}, "CrossAreana.explain", {.style = Looks::HINT, .shrinks = true});
    runningScore_ = running_->addPair({20, 38}, "CrossAreana.coin");
    running_->addLabel({600, 24, 180}, "CrossAreana.awardAc", {.align = Align::Right, .shrinks = true});
    runningCoupon_ = running_->addAmount({794, 20});

    complete_ = addGroup({10, 430}, {.hidden = true});
    score_ = complete_->addPair({20, 8}, "CrossAreana.coin");
    score_->setIsHtml(true);
    coupon_ = complete_->addAmount({20, 38});
    claims_ = complete_->addLabel({320, 24, 260}, {}, {.align = Align::Right, .shrinks = true});
    price_ = complete_->addAmount({600, 20});
    claim_ = complete_->addButton({738, 10, 168, 54}, "CrossAreana.getAward",
                                  [this] { buy(whileOpen(), ConsumeType::CROSS_ROAD_REWARD); },
                                  {.name = UINameType::CROSSARENA_REGISTER});
    asks(CG_CROSS_ARENA_BRIEF_PANEL, GC_CROSS_ARENA_BRIEF_PANEL, &CrossArenaRoad::fill);
  }

  void fill(const Of<GC_CROSS_ARENA_BRIEF_PANEL>& road) {
    // A message without this key leaves the stored time as it was.
    if (road.extraInfo.json().has("leftTime")) leftTime_ = road.extraInfo["leftTime"].toInt();
    rounds_->setItems(road.roundRecords);
    const bool isComplete = road.complete != 0;
    running_->setVisible(!isComplete);
    complete_->setVisible(isComplete);
    runningScore_->setText(std::to_string(road.scoreTotal));
    runningCoupon_->show(currency(), "+" + std::to_string(road.coupon));
    // For example, 1.1f widened to double is about 1.10000002; times 100 and rounded it is 110,
    // which gives 1.1 again. More than two decimals are lost.
    const double times = std::round(road.couponCoeff * 100.0) / 100;  // removes rounding errors of the float
    score_->setText(std::to_string(road.scoreTotal) + " " +
                    ColorUtil::addHtmlColor(Ink::GOOD, tr("CrossAreana.couponDouble", times)));
    coupon_->show(currency(), std::to_string(road.coupon));
    claims_->setText(road.drawLeft == 0 ? tr("CrossAreana.getExpFail")
                                        : tr("CrossAreana.getNum", i32{road.drawLeft}));
    claim_->setEnabled(road.rewardState != 0);
    // A free value of 1 means the claim costs nothing, so the gold price is hidden.
    price_->setVisible(road.free != 1);
    price_->show(CapitalType::GOLD, road.gold);
    if (leftTime_ > 0)
      TimerManager::addClock(ClockType::CLOCK_CROSSARENA_ROAD, leftTime_)
          ->registCallBack(whileOpen(), &CrossArenaRoad::goOn);
  }

  PictureSource currency() { return texture(CapitalType::getIcon(CapitalType::COUPON)); }

  void onClose() override { TimerManager::removeClock(ClockType::CLOCK_CROSSARENA_ROAD); }
  // Goes through NextStage::ask rather than a bare request, so that pause is set when the reply
  // reaches CrossArenaRank::fill and a reply without time left is followed by another try.
  void goOn() {
    WindowManager::hideWindow(WindowType::WINDOW_CROSSARENA_ROAD);
    NextStage::ask();
  }

  i32 leftTime_ = 0;  // time left in the last stage received
  Table<RoundRecordData>* rounds_ = nullptr;
  Group *running_ = nullptr, *complete_ = nullptr;
  SimpleLabel *runningScore_ = nullptr, *score_ = nullptr;
  Amount *runningCoupon_ = nullptr, *coupon_ = nullptr, *price_ = nullptr;
  GLabel* claims_ = nullptr;
  GButton* claim_ = nullptr;
};

const ViewClass<CrossArenaRank> crossArenaRank{WindowType::WINDOW_CROSSARENA_RANK,
                                               opensOn(GC_CROSS_ARENA_RANK_PANEL, &CrossArenaRank::fill)};
// Makes the two pages tabs of one window group, which CrossArenaRank::end hides as a whole.
const TabGroup crossarenaRankGroup{WindowType::GROUP_CROSSARENA_RANK,
                                   {WindowType::WINDOW_CROSSARENA_RANK, WindowType::WINDOW_CROSSARENA_ROAD}};
const ViewClass<CrossArenaRoad> crossArenaRoad{WindowType::WINDOW_CROSSARENA_ROAD};

}  // namespace
}  // namespace game
