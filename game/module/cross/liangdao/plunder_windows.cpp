// The grain road: the player's soldiers raid convoys and exchange the loot for goods.
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/shop_cell.h"
#include "game/model/capital_type.h"
#include "game/module/cross/liangdao/raid_scene.h"
#include "game/net/message/plundergrain.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace PlundergrainCGMessage;
using namespace PlundergrainGCMessage;
using namespace WindowType;
using Army = PlunderArmyInfoMsgData;
using Stock = Of<GC_PLUNDER_GRAIN_PANEL>;
using Result = Of<GC_PLUNDER_RESULT>;

constexpr i32 TEXTURES = WINDOW_JIE_LIANG_ROAD, HERO = 20045, HELP = 125;
// These constants tie a window to the type of data it is opened with. The value given to
// showWindow reaches the handler that the window registers with takes under the same constant.
constexpr Opening<Army> RAID_WITH{WINDOW_LIANGDAO_ACTION};
constexpr Opening<Result> HAUL_OF{WINDOW_LIANGDAO_BONUS};
constexpr Opening<Stock> GOODS_OF{WINDOW_LIANGDAO_EXCHANGE};

Text armyName(i32 army) { return chosenText("Jieliangdao.amy_", army, tr("kit.otherKind", army)); }

// The dialogs of the grain road differ in size only. They name the same texture set under the main
// window's id.
DialogOptions dialogOf(i32 width, i32 height) {
  return {.title = "Jieliangdao.title",
          .width = width,
          .height = height,
          .textures = "jieliangdao",
          .textureID = TEXTURES};
}

// ---- the armies that can be sent

struct LiangdaoDispatchRender final : RowOf<Army> {
  static constexpr float WIDTH = 552, HEIGHT = 108;
  LiangdaoDispatchRender() { setSize(WIDTH, HEIGHT); }
  GImage* ground = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
  GImage* sign = addImage({12, 8, 92, 92}, "army1");
  GLabel* name = addLabel({118, 8, 272}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* gain = addLabel({118, 38, 272}, {}, {.style = Looks::SMALL, .color = Ink::GOOD, .shrinks = true});
  GLabel* text = addLabel({118, 62, 272, 40}, {}, {.style = Looks::HINT, .size = 17});
  Amount* price = addAmount({398, 12, 140}, {.align = Align::Center, .icon = 26});
  GLabel* free = addLabel({398, 14, 140}, {},
                          {.style = Looks::GOOD, .align = Align::Center, .size = 19, .shrinks = true});
  GButton* send =
      addButton({398, 50, 140, 46}, "Jieliangdao.send", [this] { withItem(&LiangdaoDispatchRender::open); });

  void fill(const Army& army) override {
    constexpr i32 PICTURES = 4;
    // Only the picture is limited to the range 1 to 4: an army of type 6 gets picture 4, while its
    // name is still looked up under 6.
    sign->setTexture(texture(PictureFamily{"army", "army1"}[std::clamp(army.armyType, 1, PICTURES)]));
    name->setText(armyName(army.armyType));
    gain->setText(tr("Jieliangdao.gain", army.minScore, army.maxScore));
    text->setText(army.des);
    // The free label and the price lie on the same spot, so exactly one of them may be visible.
    // With 2 free raids the label shows, with 0 the gold price.
    free->setVisible(army.freeCount > 0);
    free->setText(tr("Jieliangdao.free", army.freeCount));
    price->setVisible(army.freeCount <= 0);
    price->showCost(CapitalType::GOLD, army.goldCost);
  }
  void open(const Army& army) { WindowManager::showWindow(RAID_WITH, army); }
};

class JieLiangdaoWindow final : public DialogFlat {
 public:
  JieLiangdaoWindow() : DialogFlat(dialogOf(1146, 640)) {}

  void fill(const Stock& panel) {
    // The whole message is kept because the exchange button hands it on. The exchange window can
    // then be filled at once, without a request of its own.
    panel_ = panel;
    total_->setText(std::to_string(panel.totalNum));
    time_->start(panel.leftSeconds);
    armies_->setItems(panel.armyInfos);
  }

 private:
  void initialize() override {
    addImage({6, 52, 1134, 580}, "bg");
    addIcon({36, 157, ResourcePath::HALF_IMAGE_WIDTH_0, ResourcePath::HALF_IMAGE_HEIGHT_0},
            ResourcePath::getHeroHalfImage(HERO))
        ->setTouchable(false);
    Group* clock = addRow({44, 72}, {.gap = 8, .align = Align::Center});
    clock->addImage({.width = 30, .height = 30}, "zm_kuang_time");
    clock->addLabel(NEXT, "Jieliangdao.countdowntime", {.style = Looks::OVER_SCENE});
    time_ = clock->addCountdown(NEXT, ClockType::CLOCK_JIELIANGDAO,
                                {.style = Looks::OVER_SCENE, .color = Ink::WARNING});
    addHelp({480, 68}, HELP, "Jieliangdao.title", Align::Left);
    total_ = addPair({66, 588}, "Jieliangdao.totalNum");
    total_->setIcon(currencyIcon(CapitalType::SPOILS), SimpleLabel::IconSide::Right, 32);
    addButton({352, 574}, "Jieliangdao.exchange", [this] { WindowManager::showWindow(GOODS_OF, panel_); });

    addPanel({548, 70, 580, 552}, Panel::Window);
    addTitle({566, 84, 544}, "Jieliangdao.armies");
    armies_ = addList<LiangdaoDispatchRender>({562, 142, LiangdaoDispatchRender::WIDTH, 464},
                                              {.gap = 10, .selectable = false});
    // No handler is named here: the reply reaches fill through the registration at the end of the
    // file, which also opens the window on that message.
    asks(CG_REQUEST_PLUNDER_GRAIN_PANEL);
  }

  Stock panel_;
  Countdown* time_ = nullptr;
  SimpleLabel* total_ = nullptr;
  GList* armies_ = nullptr;
};

// ---- the raid

class JieliangdaoActionWindow final : public DialogFlat {
 public:
  JieliangdaoActionWindow() : DialogFlat(dialogOf(1280, 720)) {}

 private:
  struct Road {
    Point cart, button;
    Words says;
  };

  void initialize() override {
    // The cart positions equal AMBUSHES in raid_scene.cpp, in the same order. Change both
    // together, or the animated convoy will stop away from the place where its cart stood. There
    // must be as many roads as RaidScene::ROADS.
    const Road ROADS[] = {{{859, 220}, {870, 334}, "Jieliangdao.btn_back"},
                          {{589, 360}, {600, 474}, "Jieliangdao.btn_middle"},
                          {{315, 495}, {326, 609}, "Jieliangdao.btn_front"}};
    addIcon({4, 50, 1272, 666}, ResourcePath::getBackgrounds("liangdaoScreen"));
    carts_ = addGroup({});
    carts_->setTouchable(false);
    for (i32 road = 1; const Road& place : ROADS) {
      carts_->addImage({place.cart.x - 20, place.cart.y + 30}, "ground");
      carts_->addImage({place.cart.x, place.cart.y}, "liangche");
      // The lambda copies the road number before the increment two lines below, so the buttons
      // keep their own numbers 1, 2 and 3. A capture by reference would refer to a variable that
      // is gone when the button is clicked.
      roads_.push_back(
          addButton({place.button.x, place.button.y}, place.says, [this, road] { choose(road); }));
      roads_.back()->setName("road" + std::to_string(road++));
    }
    scene_ = put({}, make<RaidScene>(this));
    Group* sign = addGroup({40, 74});
    sign->addImage({0, 0, 560, 128}, "screentextbg");
    sign->addLabel({24, 14, 512}, "Jieliangdao.plundertip", {.style = Looks::SMALL, .shrinks = true});
    army_ = sign->addLabel({24, 48, 512}, {}, {.style = Looks::NAME, .shrinks = true});
    price_ = sign->addAmount({24, 82, 400}, {.caption = "Jieliangdao.road_cost"});
    free_ = sign->addLabel({24, 84, 400}, {}, {.style = Looks::GOOD});
    addHelp({1196, 74}, HELP, "Jieliangdao.title");

    takes(RAID_WITH, &JieliangdaoActionWindow::prepare);
    hears(GC_PLUNDER_RESULT, &JieliangdaoActionWindow::play);
  }

  void onOpen() override {
    constexpr i64 STEP = 60;
    // The interval only sets how smoothly the figures move. The scene measures the time that has
    // really passed, so a late call does not slow the animation down.
    setViewInterval(whileOpen(), STEP, [this] { scene_->tick(); });
  }
  // Breaks off a raid that is still playing. Its end would otherwise open the haul window after
  // the player has left.
  void onClose() override { scene_->reset(); }
  void closeDialog() override {
    hide();
    WindowManager::setCurrentWindow(WINDOW_JIE_LIANG_ROAD);
  }

  // Runs when the window is opened for an army. The type is stored for the purchase in choose, and
  // reset and await undo what an earlier raid may have left behind, such as hidden carts or
  // disabled roads.
  void prepare(const Army& army) {
    army_->setText(tr("Jieliangdao.curAmy", armyName(army.armyType)));
    soldierType_ = army.armyType;
    showPrice(army.goldCost, army.freeCount);
    scene_->reset();
    await();
  }

  void showPrice(i32 gold, i32 freeRaids) {
    price_->setVisible(freeRaids <= 0);
    price_->showCost(CapitalType::GOLD, gold);
    free_->setVisible(freeRaids > 0);
    free_->setText(tr("Jieliangdao.free", freeRaids));
  }

  // Shows the convoys again for the next raid.
  void await() {
    carts_->setVisible(true);
    for (GButton* road : roads_) road->setVisible(true);
    // Needed as well as the visibility, because choose disables the buttons.
    setRoadsEnabled(true);
  }
  void setRoadsEnabled(bool enabled) {
    for (GButton* road : roads_) road->setEnabled(enabled);
  }

  void choose(i32 road) {
    // Stored because play takes the road from here and not from the result.
    road_ = road;
    // The roads are disabled before the purchase starts, so that a second click cannot buy another
    // raid. chooseAgain goes both to buy and to untilAnswer, so either can free them; after a
    // played raid, await does so.
    setRoadsEnabled(false);
    auto chooseAgain = [this] { setRoadsEnabled(true); };
    // When the player lacks the gold, no request is sent and the roads are enabled again.
    buy(
        whileOpen(), ConsumeType::JIE_LIANG_DAO, {soldierType_, road},
        [=, this] { untilAnswer(whileOpen(), GC_PLUNDER_RESULT, chooseAgain); }, chooseAgain);
  }

  void play(const Result& result) {
    // Holds a copy of the result, since it usually runs only when the animation is over and the
    // message handler has long returned. It first prepares this window for the next raid, with the
    // new price and the roads back, and then lays the haul window on top.
    auto showHaul = [this, result] {
      showPrice(result.nextCost, result.freeCount);
      await();
      WindowManager::showWindow(HAUL_OF, result, Shown::OnTop);
    };
    // The haul is shown at once when the figures are not loaded or no road has been chosen yet.
    // Road 0 must not reach the scene, which uses road - 1 as an index.
    if (road_ == 0 || !scene_->canPlay()) return showHaul();
    // The standing carts and their buttons make way for the moving convoy. await brings them back.
    for (GButton* road : roads_) road->setVisible(false);
    carts_->setVisible(false);
    scene_->play(
        road_,
        tr(chosenText("Jieliangdao.bubble_", result.grainType, "Jieliangdao.bubble_1"), result.getScore),
        showHaul);
  }

  i32 soldierType_ = 1, road_ = 0;  // the road selected last
  Group* carts_ = nullptr;
  List<GButton*> roads_;
  RaidScene* scene_ = nullptr;
  GLabel *army_ = nullptr, *free_ = nullptr;
  Amount* price_ = nullptr;
};

// Shows the loot of one raid, received through HAUL_OF. "Again" closes just this dialog and
// uncovers the raid window, where await has already put the roads back. "Back" hides the raid
// window too and returns to the main window.
class LiangdaoBonusDialog final : public DialogFlat {
 public:
  LiangdaoBonusDialog() : DialogFlat(dialogOf(544, 377)) {}

 private:
  void initialize() override {
    // The dialog draws its own picture in place of the usual frame.
    background->setVisible(false);
    banner->setVisible(false);
    addImage({0, 0, 544, 377}, "bonusbg");
    addIcon({-70, 74, ResourcePath::HALF_IMAGE_WIDTH_5, ResourcePath::HALF_IMAGE_HEIGHT_5},
            ResourcePath::getHeroHalfImage(HERO))
        ->setTouchable(false);
    addImage({150, 40, 370, 66}, "infobg");
    haul_ = addImage({176, 43, 60, 60}, {});
    says_ = addLabel({246, 54, 266}, {}, {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    bonus_ = put({290, 132}, make<ItemIconNew>(100.f, 100.f));
    total_ = addPair({190, 244, 300}, "Jieliangdao.totalNum", {}, {.align = Align::Center});
    total_->setIcon(currencyIcon(CapitalType::SPOILS), SimpleLabel::IconSide::Right, 30);
    addButton({176, 298}, "Jieliangdao.again", CLOSES);
    addButton({358, 298}, "Jieliangdao.back",
              [this] {
                hide();
                WindowManager::hideWindow(WINDOW_LIANGDAO_ACTION);
                WindowManager::setCurrentWindow(WINDOW_JIE_LIANG_ROAD);
              },
              {.style = Looks::SECOND_BUTTON});
    takes(HAUL_OF, [this](const Result& result) {
      constexpr i32 KINDS = 3;
      // Picture and text use the same limited number, so they always match: a grain type of 5
      // gives info3 with the text for 3, and 0 gives the first of both.
      const i32 kind = std::clamp(result.grainType, 1, KINDS);
      haul_->setTexture(texture(PictureFamily{"info", "info1"}[kind]));
      says_->setText(chosenText("Jieliangdao.haul_", kind, {}));
      bonus_->setSource(texture("bonus"));
      // getScore is the loot of this raid, while score goes into the line with the total.
      bonus_->setCount(result.getScore, true);
      total_->setText(std::to_string(result.score));
    });
  }

  GImage* haul_ = nullptr;
  GLabel* says_ = nullptr;
  ItemIconNew* bonus_ = nullptr;
  SimpleLabel* total_ = nullptr;
};

// ---- what the spoils are exchanged for

struct LiangdaoExchangeRender final : ShopCell<PlunderShopInfoMsgData> {
  Ware describe(const PlunderShopInfoMsgData& good) override {
    return {.name = good.itemName,
            .picture = Goods(rewardWith(good.prizeType, good.itemAmount, good.itemIcon)).picture(),
            .amount = good.itemAmount,
            .currency = currencyIcon(CapitalType::SPOILS),
            .price = good.price,
            .note = good.itemDes};
  }
  // Sends just the id of the goods. The window's numbers change when the next panel message
  // arrives, not here.
  void buy(const PlunderShopInfoMsgData& good) override { CG_EXCHANGE_REWARDS(good.id); }
};

// Sells goods for spoils and offers a chest with a progress bar. It is filled first with the panel
// data that the main window hands over, then again by each panel message heard while it is there.
// Both ways lead to fill, which therefore sets every changing part anew.
class JieliangdaoExchangeWindow final : public DialogFlat {
 public:
  JieliangdaoExchangeWindow() : DialogFlat(dialogOf(1146, 640)) {}

 private:
  void initialize() override {
    addImage({6, 52, 1134, 580}, "bg");
    total_ = addPair({50, 74}, "Jieliangdao.totalNum");
    total_->setIcon(currencyIcon(CapitalType::SPOILS), SimpleLabel::IconSide::Right, 34);
    addHelp({1066, 70}, HELP, "Jieliangdao.title");
    goods_ = addList<LiangdaoExchangeRender>(
        {137, 156, 872, 290},
        {.kind = ListLayout::Kind::Horizontal, .gap = 24, .selectable = false, .arrows = true});
    chest_ = addGroup({0, 470, 1146, 150});
    chest_->addPanel({30, 0, 1086, 140}, Panel::Window);
    chest_->addLabel({60, 18, 900}, "Jieliangdao.exchangetip", {.align = Align::Center, .shrinks = true});
    bar_ = chest_->addBar({90, 70, 780, 26});
    box_ = chest_->addPictureButton({930, 16}, "box", &JieliangdaoExchangeWindow::openBox);
    takes(GOODS_OF, &JieliangdaoExchangeWindow::fill);
    hears(GC_PLUNDER_GRAIN_PANEL, &JieliangdaoExchangeWindow::fill);
  }

  void closeDialog() override {
    hide();
    WindowManager::setCurrentWindow(WINDOW_JIE_LIANG_ROAD);
  }

  void fill(const Stock& panel) {
    const bool isOpened = panel.boxReceived != 0;
    // An opened chest shows a full bar whatever progress is reported. With a target of 100 and a
    // progress of 40, an unopened chest shows 40 of 100 and an opened one 100 of 100.
    const i32 progress = isOpened ? panel.boxTarget : panel.boxProgress;
    total_->setText(std::to_string(panel.totalNum));
    goods_->setItems(panel.shopInfos);
    // Read by openBox, so that a click before the target is reached sends nothing.
    isFull_ = isOpened || progress >= panel.boxTarget;
    bar_->show(progress, panel.boxTarget);
    bar_->setStateText(outOf(progress, panel.boxTarget));
    // The bar, the hint and the box are children of this group and disappear with it.
    chest_->setVisible(panel.boxShow != 0);
    ColorUtil::showGray(box_, isOpened);
    TipManager::registTip(box_, panel.boxDes, {.align = "TR", .offset = {0, -100}});
  }

  void openBox() {
    if (isFull_) CG_RECEIVE_BOX_REWARDS();
  }

  bool isFull_ = false;
  SimpleLabel* total_ = nullptr;
  GList* goods_ = nullptr;
  Group* chest_ = nullptr;
  GProgressBar* bar_ = nullptr;
  GButton* box_ = nullptr;
};

// The panel message does not open the main window while the raid or the exchange is open.
bool isAtHome(const Stock&) {
  // The exchange window hears the panel message itself, and the raid window takes its prices from
  // the raid's result, so neither needs the main window to come up.
  return !WindowManager::isOpen(WINDOW_LIANGDAO_EXCHANGE) && !WindowManager::isOpen(WINDOW_LIANGDAO_ACTION);
}

// The condition is checked when the message arrives; if it holds, the window opens and fill
// receives the message.
const ViewClass<JieLiangdaoWindow> jieLiangdaoWindow{
    WINDOW_JIE_LIANG_ROAD, opensOn(GC_PLUNDER_GRAIN_PANEL, &JieLiangdaoWindow::fill, {.when = isAtHome})};
const ViewClass<JieliangdaoActionWindow> actionWindow{WINDOW_LIANGDAO_ACTION, STAYS};
const ViewClass<LiangdaoBonusDialog> bonusDialog{WINDOW_LIANGDAO_BONUS, STAYS};
const ViewClass<JieliangdaoExchangeWindow> exchangeWindow{WINDOW_LIANGDAO_EXCHANGE};

}  // namespace
}  // namespace game
