// The windows of the cross-server arena. The client keeps no stage of its own: each panel message from the
// server opens a window, and when its countdown ends the client requests the next panel.
#include "game/component/contest_stages.h"
#include "game/component/kit.h"
#include "game/constant/ui_name_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/crossarenaclient.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace CrossarenaclientCGMessage;
using namespace CrossarenaclientGCMessage;

// The registration page: a countdown to the start of the arena, the entry condition, a button to
// register and the latest four lines of news. While it counts down it keeps querying the server,
// and at the end it gives way to the next stage.
class CrossArenaRegister final : public DialogFlat {
 public:
  CrossArenaRegister() : DialogFlat({.title = "CrossAreana.name", .width = 980, .height = 480}) {}

  // May run again while the window is open, so each control that depends on the state is set anew
  // from the message.
  void fill(const Of<GC_REGIST_PANEL>& panel) {
    left_->start(panel.leftTime, {});
    // Registers the tick callback only while no tick has been counted since opening. A panel that
    // arrives later restarts the time but doesn't add a second callback, which would make ticks_
    // run twice as fast.
    if (ticks_ == 0)
      TimerManager::getClock(ClockType::CLOCK_CROSSARENA_BEGIN)
          ->registCallBack(whileOpen(), nullptr, &CrossArenaRegister::tick);
    condition_->setText(tr("CrossAreana.condition", panel.level));
    // The button works only in the MAY_REGISTER state. The label changes only for HAS_REGISTERED,
    // so in other states the button is disabled but keeps its usual caption.
    register_->setEnabled(panel.stat == ArenaRegistration::MAY_REGISTER);
    register_->setLabel(panel.stat == ArenaRegistration::HAS_REGISTERED ? tr("CrossAreana.hadRegister")
                                                                        : tr("CrossAreana.register"));
    const Text rules = serverMarkup(panel.extraInfo["desc"]);
    // Without rules the help button is left as it is; it was created hidden, so it stays out of
    // sight until a panel brings some text.
    if (rules.empty()) return;
    help_->setVisible(true);
    TipManager::registTip(help_, rules, {.align = "TR", .offset = {-345, 210}, .onStage = true});
  }

 private:
  static constexpr std::size_t NEWS = 4;

  void initialize() override {
    addIcon({6, 196, ResourcePath::HALF_IMAGE_WIDTH_5, ResourcePath::HALF_IMAGE_HEIGHT_5},
            ResourcePath::getHeroHalfImage(20074));
    addIcon({681, 196, ResourcePath::HALF_IMAGE_WIDTH_5, ResourcePath::HALF_IMAGE_HEIGHT_5},
            ResourcePath::getHeroHalfImage(20064));
    addPanel({290, 64, 400, 392}, Panel::Window);
    help_ = addPictureButton({632, 74}, "btn_help", nullptr, {}, {.hidden = true});
    addLabel({310, 80, 360}, "CrossAreana.timeLeft", {.style = Looks::CAPTION, .align = Align::Center});
    left_ = put({310, 108},
                make<StageTime>(ClockType::CLOCK_CROSSARENA_BEGIN,
                                PairLook{.align = Align::Center, .size = 40, .color = Ink::AMOUNT}, 360));
    // The end of the countdown, not a message from the server, moves the window on.
    left_->ended.add(this, &CrossArenaRegister::goOn);
    addDivider({320, 164, 340});
    condition_ = addLabel({310, 176, 360}, {}, {.align = Align::Center, .shrinks = true});
    register_ = addButton({390, 212, 200, 58}, "CrossAreana.register", CG_REGIST,
                          {.name = UINameType::CROSSARENA_REGISTER});
    addDivider({320, 284, 340});
    // The lines are 36 apart, at 298, 334, 370 and 406, which keeps them inside the panel that
    // ends at 456.
    for (std::size_t i = 0; i < NEWS; ++i)
      news_[i] = addLabel({306, 298 + 36.f * i, 368}, {},
                          {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
    hears(GC_REGIST_INFO, [this](const Of<GC_REGIST_INFO>& news) {
      // Moves the news up one line and frees the last for the new text: A, B, C, D followed by E
      // becomes B, C, D, E. The loop must run upwards, so that each text is copied before its line
      // is overwritten.
      for (std::size_t i = 1; i < NEWS; ++i) news_[i - 1]->setText(news_[i]->text());
      news_[NEWS - 1]->setText(news.content);
    });
  }

  // Starting again from 0 lets fill register the callback for this opening and makes the first
  // tick send a query at once.
  void onOpen() override { ticks_ = 0; }
  void onClose() override {
    // News from this opening would otherwise still stand there at the next one.
    for (GLabel* line : news_) line->setText({});
  }

  void tick() {
    // Tests the count before raising it, so the first, fourth and seventh ticks send a query and
    // the two between them don't.
    if (ticks_++ % 3 == 0) CG_REGIST_QUERY();
  }

  // Closes itself before asking, since the reply may open the window of another stage.
  void goOn() {
    close();
    CG_CROSS_ARENA(0);
  }

  i32 ticks_ = 0;  // since the window opened
  StageTime* left_ = nullptr;
  GLabel *condition_ = nullptr, *news_[NEWS]{};
  GButton *register_ = nullptr, *help_ = nullptr;
};

// The card of one contestant, used twice in the window below. It keeps no data of its own; setData
// writes straight to the labels.
class CrossArenaInfo final : public Group {
 public:
  explicit CrossArenaInfo(Parts* view) : Group(view) {
    addPanel({0, 0, 260, 168}, Panel::Raised);
    server_ = addLabel({10, 14, 240}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    name_ = addLabel({10, 46, 240}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
    points_ = addPair({10, 86, 240}, "CrossAreana.totalCoin", {}, {.align = Align::Center});
    rank_ = addPair({10, 122, 240}, "CrossAreana.rank", {}, {.align = Align::Center});
  }
  void setData(const ContestantInfoData& lord) {
    server_->setText(lord.serverName);
    name_->setText(lord.playerName);
    points_->setText(std::to_string(lord.score));
    rank_->setText(std::to_string(lord.rank));
  }
  void freeData() {
    // Two loops are needed because the lines have two different pointer types, which one braced
    // list can't mix. The captions of the pairs stay, as only the values are emptied.
    for (GLabel* line : {server_, name_}) line->setText({});
    for (SimpleLabel* line : {points_, rank_}) line->setText({});
  }

 private:
  GLabel *server_ = nullptr, *name_ = nullptr;
  SimpleLabel *points_ = nullptr, *rank_ = nullptr;
};

// Shows the two opponents of the coming contest and offers to double the award for gold. Contents
// come with the message that opens the window.
class CrossArenaInformation final : public DialogFlat {
 public:
  CrossArenaInformation()
      : DialogFlat(
            {.title = "BattleBegin.duizhenInfo", .width = 680, .height = 440, .closesOutside = false}) {}

  void fill(const Of<GC_CONTEST_PANEL>& panel) {
    // One flag switches the whole lower part: either the button works and its price is shown, or
    // the button is disabled and a note stands in place of the price.
    const bool canDouble = panel.canDouble != 0;
    double_->setEnabled(canDouble);
    price_->setVisible(canDouble);
    price_->show(CapitalType::GOLD, panel.doubleGold);
    most_->setVisible(!canDouble);
    coupon_->setText(tr("CrossAreana.coupon") + " +" + std::to_string(panel.coupon));
    // The two cards read entries 0 and 1, so any other number of contestants ends here. The award
    // and price above are already up to date by then, while the cards keep what they held.
    if (panel.contestants.size() != 2) return;
    self_->setData(panel.contestants[0]);
    other_->setData(panel.contestants[1]);
  }

 private:
  void initialize() override {
    self_ = put({24, 66}, make<CrossArenaInfo>(this));
    other_ = put({396, 66}, make<CrossArenaInfo>(this));
    addImage({294, 104, 92, 92}, "cross_vs");
    addDivider({40, 250, 600});
    coupon_ = addLabel({40, 264, 600}, {}, {.style = Looks::AMOUNT, .align = Align::Center});
    addLabel({40, 300, 600}, "CrossAreana.intro",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    double_ = addButton({240, 334, 200, 54}, "CrossAreana.awardTwo",
                        [this] { buy(whileOpen(), ConsumeType::CROSS_AREA); });
    price_ = addAmount({40, 394, 600}, {.align = Align::Center});
    // Shares its place with the price, which is why fill must never show both.
    most_ = addLabel({40, 400, 600}, "CrossAreana.mostAward", {.align = Align::Center, .hidden = true});
  }

  // Empties the cards after closing, so that a later panel without exactly two contestants shows
  // blank cards instead of the last pair.
  void closeDialog() override {
    close();
    self_->freeData();
    other_->freeData();
  }

  CrossArenaInfo *self_ = nullptr, *other_ = nullptr;
  GLabel *coupon_ = nullptr, *most_ = nullptr;
  GButton* double_ = nullptr;
  Amount* price_ = nullptr;
};

// The outcome of one round, with the player's totals above and the figures of the round below. It
// either counts down to the next contest or says that the day is over.
class CrossArenaResult final : public DialogFlat {
 public:
  CrossArenaResult()
      : DialogFlat({.title = "CrossAreana.name", .width = 620, .height = 470, .closesOutside = false}) {}

  void fill(const Of<GC_ROUND_CONTEST_PANEL>& round) {
    // The rank is known only when the round has ended for everybody; roundEnd tells so, and it is
    // separate from the player's own result.
    const bool hasWon = round.result != 0, isRanked = round.roundEnd != 0;
    outcome_->setText(hasWon ? tr("BattleEnd.victory") : tr("BattleEnd.defeat"));
    outcome_->setColor(hasWon ? Ink::TITLE : Ink::HINT);
    // While the rank is open, the title is emptied so that the waiting text stands alone on the
    // line, and the button to the ranking is hidden.
    rank_->setTitle(isRanked ? tr("CrossAreana.currentRank") : Text());
    rank_->setText(isRanked ? std::to_string(round.rank) : tr("CrossAreana.wait"));
    ranking_->setVisible(isRanked);
    total_->setText(std::to_string(round.totalScore));
    coupon_->setText("+" + std::to_string(round.coupon));
    points_->setText(std::to_string(round.score));
    kills_->setText(std::to_string(round.kill));
    losses_->setText(std::to_string(round.die));
    // On the last contest of the day the line gets a fixed text and no countdown is started from
    // here; otherwise the end of the countdown leads to goOn.
    if (round.dayEnd != 0)
      next_->say(tr("CrossAreana.battleEnd"));
    else
      next_->start(round.leftTime, tr("CrossAreana.nextArena"));
  }

 private:
  void initialize() override {
    constexpr PairLook CENTRED{.align = Align::Center};
    addPanel({30, 62, 560, 70}, Panel::Band);
    outcome_ = addLabel({30, 72, 560}, {}, {.style = Looks::HEADLINE, .align = Align::Center});
    rank_ = addPair({30, 148, 560}, {}, {}, CENTRED);
    total_ = addPair({30, 182, 560}, "CrossAreana.totalCoin", {}, CENTRED);
    coupon_ =
        addPair({30, 216, 560}, "CrossAreana.dianquan", {}, {.align = Align::Center, .color = Ink::AMOUNT});
    coupon_->setIcon(texture(CapitalType::getIcon(CapitalType::COUPON)), SimpleLabel::IconSide::Left, 30);
    addDivider({40, 258, 540});
    // Three columns of 186 with gaps of 1: they start at 30, 217 and 404, and the last ends at
    // 590, level with the right edge of the lines above.
    points_ = addPair({30, 276, 186}, "CrossAreana.onecoin", {}, CENTRED);
    kills_ = addPair({217, 276, 186}, "CrossAreana.enmey", {}, CENTRED);
    losses_ = addPair({404, 276, 186}, "CrossAreana.lose", {}, CENTRED);
    addDivider({40, 318, 540});
    next_ = put({30, 336}, make<StageTime>(ClockType::CLOCK_CROSSARENA_NEXT, CENTRED, 560));
    next_->ended.add(this, &CrossArenaResult::goOn);
    ranking_ = addButton({226, 384}, "CrossAreana.seeRank", CG_CROSS_ARENA_ROUND_RANK, {.hidden = true});
  }

  void goOn() {
    close();
    CG_CROSS_ARENA(0);
  }

  GLabel* outcome_ = nullptr;
  SimpleLabel *rank_ = nullptr, *total_ = nullptr, *coupon_ = nullptr, *points_ = nullptr, *kills_ = nullptr,
              *losses_ = nullptr;
  StageTime* next_ = nullptr;
  GButton* ranking_ = nullptr;
};

const ViewClass<CrossArenaRegister> crossArenaRegister{WindowType::WINDOW_CROSSARENA_REGISTER,
                                                       opensOn(GC_REGIST_PANEL, &CrossArenaRegister::fill)};
const ViewClass<CrossArenaInformation> crossArenaInformation{
    WindowType::WINDOW_CROSSARENA_INFORMATION,
    opensOn(GC_CONTEST_PANEL, &CrossArenaInformation::fill, {.shown = Shown::OnTop})};
const ViewClass<CrossArenaResult> crossArenaResult{WindowType::WINDOW_CROSSARENA_RESULT,
                                                   opensOn(GC_ROUND_CONTEST_PANEL, &CrossArenaResult::fill)};

}  // namespace
}  // namespace game
