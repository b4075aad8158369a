/*
 * Lets the player draw one of seven stars, to which a light walks along the Big Dipper, and lists
 * the results of many draws in a dialog. The buttons send requests or payments, and the panel
 * answer does the rest: fill stores it, ends a running walk and starts one that fits openType, and
 * walk ends in showState, which offers either drawing or collecting and recasting. Two numbers
 * link the animations: walk_ ends outdated ones, and curIndex is where a recast starts.
 */
#include "engine/tween/tween.h"
#include "game/component/kit.h"
#include "game/component/markers.h"
#include "game/model/capital_type.h"
#include "game/module/heroes/hero/purse.h"
#include "game/net/message/herostar.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace HerostarCGMessage;
using namespace HerostarGCMessage;
using namespace GuessState;

constexpr i32 HELP = 4, STARS = 7;
// Top left corners of the 66 wide star items inside the sky group, in the order of the walk;
// adding STAR_MIDDLE gives their centres.
constexpr Point DIPPER[STARS] = {{95, 357},  {184, 240}, {322, 166}, {463, 223},
                                 {555, 326}, {720, 328}, {799, 200}};
constexpr float STAR_MIDDLE = 33, LIGHT_MIDDLE = 40;
constexpr double STEP_SECONDS = 0.5;

struct ZhanxingItem final : RowOf<GuessStarLvlTemplateData> {
  ZhanxingItem() { setSize(66, 66); }
  void fill(const GuessStarLvlTemplateData& star) override {
    picture->setSource(ResourcePath::getBeidou(index() + 1));
    name->setText(star.name);
    luck->setText("+" + std::to_string(star.star));
  }
  void setSelected(bool selected) override {
    RowOf::setSelected(selected);
    shine->setVisible(selected);
  }
  GImage* shine = addImage({-19, -19, 104, 104}, "zhanxing_light", {.hidden = true, .touchable = false});
  GIcon* picture = addIcon({0, 0, 66, 66});
  GLabel* name =
      addLabel({-32, 64, 130}, {}, {.style = Looks::OVER_SCENE, .align = Align::Center, .size = 17});
  GLabel* luck =
      addLabel({-32, 86, 130}, {}, {.style = Looks::TINY, .color = Ink::AMOUNT, .align = Align::Center});
};

// A light moves along the Big Dipper and stops at a star, whose bonus the player receives.
class ZhanxingWindow final : public TabWindow {
 public:
  ZhanxingWindow() : TabWindow({.textures = "tower", .textureID = WindowType::GROUP_SHI_LIAN_TA}) {}

 private:
  void initialize() override {
    addImage({6, 6}, "beidou_bg");
    luck_ = addAmount({28, 24, 200});
    times_ = addPair({560, 26, 310}, "ZhanXing.zhanxingNum", {}, {.align = Align::Right, .size = 19});
    addHelp({880, 16}, HELP, "ZhanXing.zhanxingDesc");
    auto* sky = addGroup({-10, -70});
    // Six lines join the seven stars. The first goes from (95, 357) to (184, 240), so it is
    // hypot(89, -117), about 147, long. They are added before the stars and the light, which
    // therefore lie above them.
    for (int i = 1; i < STARS; ++i) {
      const Point from = DIPPER[i - 1], to = DIPPER[i];
      sky->addImage({from.x + STAR_MIDDLE, from.y + STAR_MIDDLE, std::hypot(to.x - from.x, to.y - from.y), 3},
                    "zhanxing_line", {.touchable = false})
          ->setRotation(std::atan2(to.y - from.y, to.x - from.x));
    }
    stars_ = sky->addMarkers<ZhanxingItem>({}, DIPPER);
    stars_->setTouchable(false);
    light_ = sky->addImage({0, 0, 2 * LIGHT_MIDDLE, 2 * LIGHT_MIDDLE}, "zhanxing_light",
                           {.hidden = true, .touchable = false});

    addPanel({16, 420, 908, 112}, Panel::Plate);
    addLabel({30, 500, 880}, "ZhanXing.zhanxingTips",
             {.style = Looks::HINT, .align = Align::Center, .size = 17, .shrinks = true});
    all_ = addCheck({34, 440}, "ZhanXing.quanbucishu", &ZhanxingWindow::showPrice);
    divining_ = addGroup({}, {.hidden = true});
    buttons_[0] = divining_->addButton({386, 434}, "ZhanXing.zhanxing", &ZhanxingWindow::divine);
    golden_ = divining_->addGroup({});
    buttons_[1] = golden_->addButton({580, 434}, "ZhanXing.goldZhanxing", &ZhanxingWindow::divineForGold);
    price_ = golden_->addAmount({764, 446, 140});
    collecting_ = addGroup({}, {.hidden = true});
    buttons_[2] = collecting_->addButton({386, 434}, "ZhanXing.pick", [this] {
      CG_GET_STAR();
      stars_->setSelectedIndex(-1);
    });
    buttons_[3] = collecting_->addButton({580, 434}, "ZhanXing.gaigua", &ZhanxingWindow::recast,
                                         {.style = Looks::SECOND_BUTTON});
    recasts_ = collecting_->addLabel({760, 448, 154}, {}, {.style = Looks::SMALL, .shrinks = true});
    recastPrice_ = collecting_->addAmount({764, 446, 140});

    asks(CG_GET_GUESS_STAR_PANEL, GC_GUESS_STAR_PANEL, &ZhanxingWindow::fill);
  }

  void onOpen() override {
    followPurse(this, luck_, CapitalType::STAR_LUCK, &PlayerModelLocator::star_luck);
    stopWalk();
    enableButtons(true);
  }

  void stopWalk() {
    // A step that is still running then finds another number than it began with and starts no
    // further step.
    ++walk_;
    all_->setSelected(false);
    light_->setVisible(false);
    stars_->setSelectedIndex(-1);
  }

  void fill(const Of<GC_GUESS_STAR_PANEL>& panel) {
    panel_ = panel;
    stars_->setItems(panel.starLvls);
    // Comes before showPrice, because it clears the check box from which the price is worked out.
    stopWalk();
    showPrice();
    times_->setText(outOf(panel.todayGuessTimes, panel.canGuessTimes));
    // A recast costs gold only when neither free ones nor items are left, the same order in which
    // recast() uses them. With 2 free ones and 3 items the label names the 2 free ones.
    const bool costsGold = panel.freeChangeGuessNum <= 0 && panel.changeGuessItemNum <= 0;
    recastPrice_->setVisible(costsGold);
    recastPrice_->show(CapitalType::GOLD, panel.changeGuessGoldCost);
    recasts_->setVisible(!costsGold);
    recasts_->setText(panel.freeChangeGuessNum > 0
                          ? tr("ZhanXing.gaiguaNum", panel.freeChangeGuessNum)
                          : tr("ZhanXing.gaiguaQian") + " " + std::to_string(panel.changeGuessItemNum));

    if (panel.curStarIndex <= 0 || panel.openType == COLLECTED) return showState();
    // The answer counts stars from 1, so 3 becomes index 2, and a 9 would be limited to 6.
    const int goal = std::min(panel.curStarIndex, STARS) - 1;
    if (panel.openType == PRESENT) walk(goal, goal);
    if (panel.openType == DIVINED) walk(0, goal);
    // The light starts from the star shown last. If none has been shown since the window was
    // created, start and goal are the same and the star lights up at once.
    if (panel.openType == RECAST) walk(curIndex < 0 ? goal : curIndex, goal);
  }

  // Moves the light one star per call and calls itself at the end of the tween, in either
  // direction: from 5 to 2 it passes 4 and 3 and takes 1.5 seconds. At the goal the light gives
  // way to the selected star, and curIndex keeps its index.
  void walk(int from, int goal) {
    enableButtons(false);
    if (from == goal || isGoldZhanxing) {
      light_->setVisible(false);
      stars_->setSelectedIndex(curIndex = goal);
      return showState();
    }
    constexpr float OFFSET = STAR_MIDDLE - LIGHT_MIDDLE;
    const int next = from + (goal > from ? 1 : -1);
    light_->setVisible(true);
    light_->setPosition(DIPPER[from].x + OFFSET, DIPPER[from].y + OFFSET);
    // begun is the number at the start of this step. If a new answer or a reopening has raised
    // walk_ in the meantime, the callback does nothing, so an old walk can't go on beside a new
    // one.
    tween(light_, STEP_SECONDS)
        .x(DIPPER[next].x + OFFSET)
        .y(DIPPER[next].y + OFFSET)
        .onComplete(whileOpen(), [=, this, begun = walk_] {
          if (begun == walk_) walk(next, goal);
        });
  }

  void showState() {
    // For PRESENT the index decides, with -1 for no star; otherwise there is a star unless it was
    // COLLECTED.
    const bool hasStar =
        panel_.openType == PRESENT ? panel_.curStarIndex != -1 : panel_.openType != COLLECTED;
    collecting_->setVisible(hasStar);
    divining_->setVisible(!hasStar);
    golden_->setVisible(panel_.isOpenGoldGuess != 0);
    enableButtons(true);
  }

  i32 timesLeft() const { return panel_.canGuessTimes - panel_.todayGuessTimes; }
  void showPrice() {
    // At 50 gold each and 4 times left, the price is 200 with the box checked and 50 without.
    price_->show(CapitalType::GOLD, panel_.goldGuess * (all_->isSelected() ? timesLeft() : 1));
  }
  void enableButtons(bool enabled) {
    for (GButton* button : buttons_) button->setEnabled(enabled);
  }
  void awaitStars() {
    untilAnswer(whileOpen(), GC_GUESS_STAR_PANEL, [this] { enableButtons(true); });
  }
  // The first callback leaves unlocking to the coming panel answer, the second unlocks at once.
  // Without them, buttons locked by the caller could stay disabled.
  void pay(const PaidAction& action, const List<i32>& parameters) {
    buy(
        whileOpen(), action, parameters, [this] { awaitStars(); }, [this] { enableButtons(true); });
  }

  void divine() {
    if (all_->isSelected()) return CG_HEROSTAR_GUESS_ALL();
    isGoldZhanxing = false;
    enableButtons(timesLeft() == 0);
    pay(ConsumeType::MOUNT_ZHANXING, {0});
  }

  void divineForGold() {
    if (all_->isSelected()) return pay(ConsumeType::MULTI_ZHUANXING, {});
    isGoldZhanxing = true;
    enableButtons(timesLeft() == 0 || panel_.goldGuess >= player().gold());
    pay(ConsumeType::MOUNT_ZHANXING, {1});
  }

  void recast() {
    isGoldZhanxing = false;
    const bool isAtBest = panel_.curStarIndex >= STARS;
    if (panel_.freeChangeGuessNum > 0 || panel_.changeGuessItemNum > 0) {
      enableButtons(isAtBest);
      // Free recasts go first: 1 free one and 3 items send 0, items alone send 1.
      CG_CHANGE_STAR_INDEX(panel_.freeChangeGuessNum > 0 ? 0 : 1);
      awaitStars();
    } else if (panel_.changeGuessGoldCost > 0) {
      enableButtons(isAtBest || panel_.changeGuessGoldCost >= player().gold());
      pay(ConsumeType::MOUNT_GAIGUA, {});
    }
  }

  Of<GC_GUESS_STAR_PANEL> panel_;
  int curIndex = -1;            // index of the last highlighted star
  int walk_ = 0;                // number of the current animation, by which older ones end
  bool isGoldZhanxing = false;  // paying with gold skips the animation
  Amount *luck_ = nullptr, *price_ = nullptr, *recastPrice_ = nullptr;
  SimpleLabel* times_ = nullptr;
  Markers* stars_ = nullptr;
  GImage* light_ = nullptr;
  GCheck* all_ = nullptr;
  Group *divining_ = nullptr, *golden_ = nullptr, *collecting_ = nullptr;
  GLabel* recasts_ = nullptr;
  std::array<GButton*, 4> buttons_;
};
const ViewClass<ZhanxingWindow> zhanxingWindow{WindowType::WINDOW_ZHANXING};

struct OneKeyItem final : RowOf<HeroStarGuessResultData> {
  OneKeyItem() { setSize(120, 146); }
  void fill(const HeroStarGuessResultData& result) override {
    // The picture follows the id of the result, not the row number as in ZhanxingItem, because
    // these rows are results and not the stars in their order.
    picture->setSource(ResourcePath::getBeidou(result.id));
    luck->setText("+" + std::to_string(result.star));
    name->setText(result.name);
  }
  GImage* ground = addPanel({0, 0, 120, 146}, Panel::Card);
  GIcon* picture = addIcon({28, 12, 64, 64});
  GLabel* luck = addLabel({6, 80, 108}, {}, {.style = Looks::AMOUNT, .align = Align::Center});
  GLabel* name =
      addLabel({6, 112, 108}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
};

// The answer with the results both opens this dialog and fills it. A guessType other than 0 puts
// the name of the golden kind into the summary.
class OneKeyZhanxing final : public DialogFlat {
 public:
  OneKeyZhanxing() : DialogFlat({.title = "ZhanXing.yijianzhanxing", .width = 796, .height = 552}) {}
  void fill(const Of<GC_HEROSTAR_GUESS_RESULT_LIST>& reply) {
    results_->setItems(reply.resultList);
    summary_->setText(tr("ZhanXing.zhanxingjieguo",
                         reply.guessType ? tr("ZhanXing.goldZhanxing") : tr("ZhanXing.zhanxing"),
                         reply.guessTimes, reply.totalStar, tr("CapitalType.TYPE_XINGYUN")));
  }

 private:
  void initialize() override {
    results_ = addList<OneKeyItem>({50, 80, 696, 320},
                                   {.kind = ListLayout::Kind::TiledRows, .gap = 24, .selectable = false});
    summary_ = addTitle({40, 416, 716}, {});
    addButton({314, 474}, "common.confirm", CLOSES);
  }

  GList* results_ = nullptr;
  GLabel* summary_ = nullptr;
};
const ViewClass<OneKeyZhanxing> oneKeyZhanxing{
    WindowType::WINDOW_ONE_KEY_ZHAN_XING,
    opensOn(GC_HEROSTAR_GUESS_RESULT_LIST, &OneKeyZhanxing::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
