// The dice game of the themed event, and the result list of five throws.
#include "engine/core/clock.h"
#include "engine/tween/tween.h"
#include "game/component/kit.h"
#include "game/component/managers/effect_manager.h"
#include "game/component/prize_lights.h"
#include "game/component/task_row.h"
#include "game/model/player_model_locator.h"
#include "game/module/events/zhuanti/themed_page.h"
#include "game/module/rewards/common/reward_parts.h"

namespace game {
namespace {

using namespace TreasureraiderCGMessage;
using namespace TreasureraiderGCMessage;
using namespace WindowType;

// Draws a ring of cells with a light and a piece, requests throws and moves the piece by the
// points in the answer. The first panel after an opening builds the board; later ones refresh the
// counters. An answer takes one of three paths: a fate throw walks at once, a single throw plays
// the die first, and several throws open the result dialog. The walk runs on timers held by
// steps_, and its moves block input until the reward message appears. When the result dialog
// closes, it dispatches FIVE_RESULT_CLOSE, and the board window then shows the messages.
struct ShaiziItem final : RowOf<TreasureRaiderPointInfoMsgData> {
  static constexpr float SIZE = 84;
  ShaiziItem() { setSize(SIZE, SIZE); }
  GImage* ground = addImage({0, 0, SIZE, SIZE}, "gezi_bg");
  ItemIcon* icon = addItem({3, 3, 78, 78});
  GImage* start = addImage({0, 0, SIZE, SIZE}, "gezi_qidian");

  void fill(const TreasureRaiderPointInfoMsgData& cell) override {
    start->setVisible(index() == 0);
    // front() below needs an element, so a cell without bonuses gets neither icon nor tip. Of
    // several bonuses, the first is shown.
    if (cell.bonusInfos.empty()) return;
    const Goods goods(cell.bonusInfos.front());
    icon->show(goods);
    if (goods.kind != Goods::Kind::Currency && !cell.itemDes.empty())
      TipManager::registTip(icon, cell.itemDes, {.align = "TL", .offset = {0, -10}});
  }
};

// The cells of the board, placed around a table. Any number of cells is possible. A light marks the piece's
// cell.
class ShaiziList final : public Group {
 public:
  // Between cell origins the outline is 7 steps wide and 5 high, 24 steps around. So 24 cells
  // stand exactly 92 apart, with gaps of 8 between their edges.
  static constexpr float STEP = 92, WIDTH = 8 * STEP, HEIGHT = 6 * STEP;

  // Rebuilds cells_ and places_ together, because entry i of places_ must belong to cell i: the
  // light works on the cells, the piece on the places.
  void setData(const List<TreasureRaiderPointInfoMsgData>& cells) {
    cells_->removeChildren(true);
    places_.clear();
    for (std::size_t i = 0; i < cells.size(); ++i) {
      const Point place = placeAt(static_cast<float>(i) / static_cast<float>(cells.size()));
      auto* cell = cells_->put({place.x, place.y}, make<ShaiziItem>());
      // The index is set before the data, since ShaiziItem::fill reads index() to show the start
      // mark on cell 0.
      cell->setIndex(static_cast<int>(i));
      cell->setData(Value::box(cells[i]));
      places_.push_back(place);
    }
    light_->cover(*cells_);
  }

  i32 lightIndex() const { return light_->lightIndex(); }
  void setLightIndex(i32 index) {
    light_->setLightIndex(index);
    hop(index);
  }
  // Places the piece without animation when the board opens.
  void setFirstOpenIndex(i32 index) {
    if (const Point* place = placeOf(index)) piece_->setPosition(place->x, place->y);
  }

 private:
  // Returns a point on the outline, clockwise from the upper left corner. share is the part of the way
  // around.
  static Point placeAt(float share) {
    // SPAN is 644 and RISE 460, so the way around is 2208. A share of 0.5 gives 1104: less 644 for
    // the top leaves 460, which is not below RISE, and less 460 for the right side leaves 0. The
    // point is {644, 460}, the lower right corner.
    constexpr float SPAN = WIDTH - STEP, RISE = HEIGHT - STEP;
    float way = share * 2 * (SPAN + RISE);
    if (way < SPAN) return {way, 0};
    if ((way -= SPAN) < RISE) return {SPAN, way};
    if ((way -= RISE) < SPAN) return {SPAN - way, RISE};
    // way still contains the bottom edge here. For a share of 0.875 it is 828, so the point lies
    // 184 up the left side, at {0, 276}.
    return {0, RISE - (way - SPAN)};
  }
  // Wraps an index past the end, because step() adds 1 without a limit: with 24 cells, 25 gives
  // cell 1. A negative index or an empty board gives nullptr, which callers must check.
  const Point* placeOf(i32 index) const {
    return index < 0 || places_.empty() ? nullptr
                                        : &places_[static_cast<std::size_t>(index) % places_.size()];
  }
  void hop(i32 index) {
    constexpr float HIGH = -30;
    const Point* place = placeOf(index);
    if (!place) return;
    // With 24 cells the next cell is 92 away, also around a corner, and passes the limit of 138;
    // two cells on is 184 and fails. The piece is then set down at the target first, so that it
    // does not glide across the table.
    const bool isNext = std::abs(place->x - piece_->x()) + std::abs(place->y - piece_->y()) <= 1.5f * STEP;
    if (!isNext) piece_->setPosition(place->x, place->y);
    tween(piece_, 0.26).ease(ease::linear).x(place->x).y(place->y);
    // The two parts of 0.13 add up to the 0.26 above, so the figure lands as the piece arrives. It
    // hops inside piece_, whose own y is busy with the move.
    tween(figure_, 0.13).y(HIGH).then(0.13).ease(ease::quadIn).y(0);
  }

  List<Point> places_;
  Group* cells_ = addGroup({});
  PrizeLights* light_ = put({}, make<PrizeLights>());
  Group* piece_ = addGroup({});
  Group* figure_ = piece_->addGroup({});
  GImage* picture_ = figure_->addImage({10, -28, 64, 84}, "board_piece", {.touchable = false});
};

struct QuanshuItem final : TaskRow<TreasureRaiderLapInfoMsgData> {
  QuanshuItem() : TaskRow({.width = 452, .rewards = 1}) {}
  Task describe(const TreasureRaiderLapInfoMsgData& lap) override {
    return {.title = lap.lap,
            .text = lap.fateDice != 0 ? tr("Zhuanti.fateDice", lap.fateDiceReward) : Text(),
            .rewards = lap.bonusInfos,
            .state = claimOf(lap.rewardState),
            .isGuess = true};
  }
  void claim(const TreasureRaiderLapInfoMsgData& lap) override { CG_TREASURE_RAIDER_LAP_REWARD(lap.id); }
};

class ShaiziWindow final : public ThemedPage {
 public:
  ShaiziWindow() : ThemedPage(1280, 720, "zhuanti_board") {}

 private:
  static constexpr float LEFT = 28, TOP = 112, MIDDLE = LEFT + ShaiziList::WIDTH / 2, SIDE = 790;

  void initialize() override {
    addPageTitle("Zhuanti.dice");
    addHelp({24, 20}, 141, "Zhuanti.bbwyhelp", Align::Left);
    board_ = put({LEFT, TOP}, make<ShaiziList>());
    addImage({LEFT + 74, TOP - 46, 40, 44}, "start_flag");
    addLabel({LEFT + 114, TOP - 38, 100, 28}, "Zhuanti.qidian",
             {.style = Looks::OVER_SCENE, .shrinks = true});
    addTable();

    clock_ = addEventClock({SIDE + 40, 82}, ClockType::CLOCK_ZHUANTI_TOUZI_CD, [this] {
      if (clock_->onlyClaims()) close();
    });
    addPanel({SIDE, 118, 470, 462});
    addPanel({SIDE + 6, 124, 458, 40}, Panel::Band);
    addLabel({SIDE + 24, 124, 150, 40}, "Zhuanti.quanshu", {.style = Looks::CAPTION, .shrinks = true});
    addLabel({SIDE + 176, 124, 130, 40}, "MailWindow.Rewards", centredLine(Looks::CAPTION));
    laps_ = addList<QuanshuItem>({SIDE + 9, 170, 452, 362}, {.gap = 4, .selectable = false, .empty = {}});
    lapsDone_ = addLabel({SIDE + 24, 538, 420, 34}, {}, {.style = Looks::NAME, .shrinks = true});
    addPictureButton({SIDE + 190, 584, 92, 92}, "reward_btn",
                     [] { WindowManager::setCurrentWindow(WINDOW_ZHUANTI_SHAIZI_SHOP); }, {},
                     {.name = "btn_diceShop"});
    addLabel({SIDE + 136, 674, 200, 28}, "DispachtTask.shopName", centredLine(Looks::OVER_SCENE));

    asks(CG_TREASURE_RAIDER_DICE_PANEL, GC_TREASURE_RAIDER_DICE_PANEL, &ShaiziWindow::fill);
    hears(GC_TREASURE_RAIDER_ROLL_DICE_RESULT, &ShaiziWindow::showThrows);
    hears(FIVE_RESULT_CLOSE, &ShaiziWindow::tellAll);
  }

  // Adds the controls in the middle of the board.
  void addTable() {
    // The plate fits inside the ring: it is 536 wide, from 128 to 664, while the left cells end at
    // 112 and the right ones begin at 672.
    constexpr float SPAN = ShaiziList::WIDTH - 2 * ShaiziList::STEP - 16, PLATE_LEFT = MIDDLE - SPAN / 2,
                    PLATE_TOP = TOP + ShaiziList::STEP;
    addPanel({PLATE_LEFT, PLATE_TOP, SPAN, ShaiziList::HEIGHT - 2 * ShaiziList::STEP - 8}, Panel::Plate);
    addLabel({PLATE_LEFT + 10, PLATE_TOP + 6, SPAN - 20, 30}, "Zhuanti.gjtzdyd", centredLine(Looks::NAME));
    forLap_ = addLabel({PLATE_LEFT + 10, PLATE_TOP + 36, SPAN - 20, 26}, {}, centredLine(Looks::CAPTION));
    restingDie_ = addImage({MIDDLE - 52, PLATE_TOP + 82, 104, 104}, "putong_6");
    // The origin of dice_ is the middle of the resting die: 82 + 104 / 2 = 134.
    dice_ = addGroup({MIDDLE, PLATE_TOP + 134});
    dice_->setTouchable(false);

    addImage({PLATE_LEFT + 40, PLATE_TOP + 212, 40, 40}, "mingyun_die");
    fateDice_ =
        addLabel({PLATE_LEFT + 90, PLATE_TOP + 216, 160, 32}, {}, {.style = Looks::VALUE, .shrinks = true});
    addImage({PLATE_LEFT + 286, PLATE_TOP + 212, 40, 40}, "putong_5");
    diceLeft_ =
        addLabel({PLATE_LEFT + 336, PLATE_TOP + 216, 130, 32}, {}, {.style = Looks::VALUE, .shrinks = true});
    addPictureButton({PLATE_LEFT + 474, PLATE_TOP + 211, 42, 42}, "jiahao",
                     [] { WindowManager::setCurrentWindow(WINDOW_ZHUANTI_SHAIZI_BUY); }, {},
                     {.name = "btn_buyDice"});
    Group* throws = addRow({PLATE_LEFT + 35, PLATE_TOP + 276}, {.gap = 14});
    throws->addButton(NEXT, "Zhuanti.mingyuntz",
                      [] { WindowManager::showWindow(WINDOW_MINGYUN_SELECT, Shown::OnTop); },
                      {.style = Looks::SECOND_BUTTON});
    throws->addButton(NEXT, "Zhuanti.tyici", &ShaiziWindow::throwOnce);
    throws->addButton(NEXT, "Zhuanti.twuci", [] { CG_TREASURE_RAIDER_ROLL_DICE(5); });
  }

  void onOpen() override {
    // Makes the next panel rebuild the board. The touch lock is lifted here because a closing in
    // the middle of a throw leaves it set.
    isFirst_ = true;
    setTouchable(true);
  }
  void onClose() override {
    // Stops the walk and the die effect. The effect's callback would have shown the resting die
    // again, so this is done below.
    steps_.endAll();
    isMoving_ = false;
    restingDie_->setVisible(true);
    laps_->reset();
  }

  void fill(const Of<GC_TREASURE_RAIDER_DICE_PANEL>& panel) {
    WindowManager::hideWindow(WINDOW_ZHUANTI_SHAIZI_BUY);  // the server confirms a purchase with this panel
    clock_->start(panel.leftTime);
    clock_->tell(panel.extraInfo);
    fateDice_->setText(tr("Zhuanti.bbwyleft") + std::to_string(panel.fateDiceCount));
    diceLeft_->setText(tr("Zhuanti.bbwyleft") + std::to_string(panel.diceCount));
    // Points count from 1 and cells from 0: nowPointId 1 is cell 0, the start.
    cell_ = panel.nowPointId - 1;
    // Reads the flag and clears it at once, so a later panel leaves the piece where step() has
    // walked it.
    if (std::exchange(isFirst_, false)) {
      board_->setData(panel.pointInfos);
      board_->setLightIndex(cell_);
      board_->setFirstOpenIndex(cell_);
    }
    lapsDone_->setText(tr("Zhuanti.loopCom") + std::to_string(panel.nowLap));
    laps_->setItems(panel.lapInfos);
    forLap_->setText(tr("Zhuanti.qidianDesc", panel.alapScore));
    // player() carries these values to the dialogs, which read them on opening. With a limit of 50
    // and 20 bought, shaiziCurnum is 30.
    player().shaiziGold = panel.diceCostGold;
    player().shaiziCurnum = panel.diceBuyCLimit - panel.diceBuyCount;
    player().shaiziMaxNum = panel.diceBuyCLimit;
    player().fateDiceCount = panel.fateDiceCount;
  }

  // Locks the window as the request goes out. If a movement is under way when the timer fires,
  // step() unlocks later; otherwise the timer gives the controls back, also when no answer has
  // come.
  void throwOnce() {
    constexpr i64 TWICE_IS_NOT_MEANT = 1200;
    CG_TREASURE_RAIDER_ROLL_DICE(1);
    setTouchable(false);
    setTimeout(whileOpen(), TWICE_IS_NOT_MEANT, [this] {
      if (!isMoving_) setTouchable(true);
    });
  }

  void showThrows(const Of<GC_TREASURE_RAIDER_ROLL_DICE_RESULT>& thrown) {
    // Kept as a member, because the walk, the die callback and tellAll() read it after this
    // handler has returned.
    results_ = thrown.diceResults;
    if (thrown.diceType == DiceType::FATE) {
      step(0);
    } else if (results_.size() == 1) {
      const Text die = "shaizi_" + std::to_string(results_.front().point);
      restingDie_->setVisible(false);
      // Set before the effect starts, or throwOnce()'s timer could unlock the window while the die
      // still rolls.
      isMoving_ = true;
      setTouchable(false);
      EffectManager::instance().playEffect(dice_, 0, 0, die, die, {.mastplay = true}, &steps_, [this] {
        restingDie_->setTexture(texture(PictureFamily{"putong_", "putong_1"}[results_.front().point]));
        restingDie_->setVisible(true);
        step(0);
      });
    } else {
      WindowManager::showWindow(RESULTS_OF_DICE, results_, Shown::OnTop);
      // These throws are not walked one by one; the piece goes straight to the cell from the last
      // panel.
      board_->setLightIndex(cell_);
    }
  }

  // Moves the light by the number on the die, then shows the reward of the cell.
  void step(std::size_t entry) {
    // A point of 3 takes four beats: left is 3, 2 and 1 on the moves, and the fourth beat shows
    // the message and starts the next entry. Past the last entry the walk ends.
    constexpr i64 BEAT = 330;
    steps_.endAll();
    isMoving_ = entry < results_.size();
    if (!isMoving_) return;
    setInterval(&steps_, BEAT, [this, entry, left = results_[entry].point]() mutable {
      if (left-- > 0) {
        // Repeated on each move, because a fate throw arrives without a lock and the end of an
        // earlier entry has lifted it.
        setTouchable(false);
        return board_->setLightIndex(board_->lightIndex() + 1);
      }
      setTouchable(true);
      tell(results_[entry].desc);
      // Stays last, since step() ends steps_ and with it the interval that runs this code.
      step(entry + 1);
    });
  }

  void tell(const Text& text) { TipManager::bubble(text, this, {.size = 26, .color = Ink::GOOD}); }
  // Shows the messages with a delay between them, so that each can be read.
  void tellAll() {
    constexpr i64 BETWEEN = 450;
    // Five results appear at 0, 450, 900, 1350 and 1800. Each timer holds its own copy of the
    // text, so a newer answer in results_ does not change it.
    i64 at = 0;
    for (const TreasureRaiderDiceResultMsgData& result : results_) {
      setTimeout(whileOpen(), at, [this, text = result.desc] { tell(text); });
      at += BETWEEN;
    }
  }

  i32 cell_ = 0;  // the piece's cell in the last panel
  bool isFirst_ = false;
  bool isMoving_ = false;  // the die or the piece is moving; no throw is possible
  List<TreasureRaiderDiceResultMsgData> results_;
  Lifetime steps_{*this};
  ShaiziList* board_ = nullptr;
  EventClock* clock_ = nullptr;
  GImage* restingDie_ = nullptr;
  Group* dice_ = nullptr;
  GLabel *forLap_ = nullptr, *fateDice_ = nullptr, *diceLeft_ = nullptr, *lapsDone_ = nullptr;
  GList* laps_ = nullptr;
};
const ViewClass<ShaiziWindow> shaiziWindow{WINDOW_ZHUANTI_SHAIZI, STAYS};

struct FiveResultItem final : RowOf<TreasureRaiderDiceResultMsgData> {
  FiveResultItem() { setSize(82, 172); }
  GImage* face = addImage({0, 0, 82, 82}, {});
  ItemIcon* icon = addItem({2, 92, 78, 78});
  void fill(const TreasureRaiderDiceResultMsgData& result) override {
    face->setTexture(texture(PictureFamily{"putong_", "putong_1"}[result.point]));
    if (!result.bonusInfos.empty()) icon->show(Goods(result.bonusInfos.front()));
  }
};

class FiveResultListDialog final : public DialogFlat {
 public:
  FiveResultListDialog()
      : DialogFlat({.title = "Zhuanti.fiveTitles",
                    .width = 640,
                    .height = 360,
                    .textures = "zhuanti",
                    .textureID = WINDOW_ZHUANTI_MAIN}) {}

 private:
  void initialize() override {
    addPanel({24, 64, 592, 212});
    results_ =
        addList<FiveResultItem>({63, 84, 5 * 82 + 4 * 26, 172},
                                {.kind = ListLayout::Kind::Horizontal, .gap = 26, .selectable = false});
    addButton({236, 288}, "common.confirm", CLOSES);
    takes(RESULTS_OF_DICE,
          [this](const List<TreasureRaiderDiceResultMsgData>& results) { results_->setItems(results); });
  }
  // Dispatched here and not by the button, so that other ways of closing also make the board show
  // its messages.
  void onClose() override { NResponder::dispatch(FIVE_RESULT_CLOSE); }
  GList* results_ = nullptr;
};
const ViewClass<FiveResultListDialog> fiveResultListDialog{WINDOW_ZHUANTI_LIST_ZHANSHI, STAYS};

}  // namespace
}  // namespace game
