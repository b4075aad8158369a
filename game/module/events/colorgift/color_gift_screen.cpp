/*
 * Runs a timed prize draw and the shop that takes its fragments. The server sends the whole state
 * of the draw in one message; the screen keeps the last one and derives the buttons, the light,
 * the reward boxes and the progress bar from it. A single draw starts the light before the result
 * is known, so the message handler and the light's callback share that stored state, and whichever
 * comes last shows the result. The shop opens on its own message, keeps a copy of the offers and
 * replaces one of them after a sale.
 */
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/level_bar.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/markers.h"
#include "game/component/prize_lights.h"
#include "game/component/screen.h"
#include "game/component/shop_cell.h"
#include "game/constant/screen_type.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/events/prizes.h"
#include "game/module/events/timed_activity.h"
#include "game/net/message/secrettreasure.h"

namespace game {
namespace {
using namespace SecrettreasureCGMessage;
using namespace SecrettreasureGCMessage;

constexpr float CELL = 118, CENTRE_SCALE = 1.7f;
// CENTRE is a zero-based index into CELLS and must keep pointing at {540, 176}, the cell that is
// enlarged to 118 * 1.7 = 200.6 units. BOXES fixes how many reward boxes are built, however many
// the server sends.
constexpr std::size_t CENTRE = 7, BOXES = 5;
// Columns of three, two and two cells on each side of the large centre cell.
constexpr Point CELLS[] = {{110, 96},  {110, 226}, {110, 356}, {240, 161},  {240, 291},
                           {370, 161}, {370, 291}, {540, 176}, {792, 161},  {792, 291},
                           {922, 161}, {922, 291}, {1052, 96}, {1052, 226}, {1052, 356}};

struct STBonusItem final : SlotCell<STBonusInfoData> {
  STBonusItem() : SlotCell(CELL, CELL) {}
};

// Shows the contents of a box beside that box.
class ColorGiftBoxPanel final : public Group {
 public:
  // The claim button sends the id stored by openAt and hides the panel at once, without waiting
  // for an answer.
  ColorGiftBoxPanel() {
    setVisible(false);
    addPanel({0, 0, 340, 176}, Panel::Window);
    rewards_ = addRewards({16, 20, 308, 78}, Align::Center);
    claim_ = addButton({86, 108}, "kit.claim", [this] {
      CG_SECRET_TREASURE_BOX_REWARD(boxId_);
      setVisible(false);
    });
  }
  // Centres the 340 wide panel on foot.x and ends it 8 units before foot.y, as 184 - 176 = 8. The
  // cap of 930 keeps it on a 1280 wide board: the last box has its middle at 1174, so 1004 becomes
  // 930 and the right edge lies at 1270.
  void openAt(Point foot, i32 boxId, bool isReached) {
    boxId_ = boxId;
    // The contents arrive later through show, so the rewards of the box opened before must not
    // stay visible until then.
    rewards_->setItems(List<BonusInfoData>());
    claim_->setEnabled(isReached);
    setPosition(std::min(foot.x - 170, 1280.f - 350), foot.y - 184);
    setVisible(true);
  }
  void show(const Of<GC_SECRET_TREASURE_BOX_SHOW>& box) {
    // A late answer for a box opened earlier is dropped. If box 1 and then box 2 are opened, the
    // answer for box 1 no longer matches boxId_.
    if (box.boxId != boxId_) return;
    List<BonusInfoData> rewards;
    for (const STBonusExtraInfoData& reward : box.rewards)
      rewards.push_back(rewardOfType(reward.stBonusType, reward.stIconId, reward.stBonusName,
                                     reward.stBonusCount, reward.extraInfo));
    rewards_->setItems(rewards);
  }

 private:
  // Set by openAt; it decides which answer show accepts and which box the claim button asks for.
  i32 boxId_ = 0;
  GList* rewards_ = nullptr;
  GButton* claim_ = nullptr;
};

// A lottery with fifteen prizes. A light moves over them and stops on the drawn prize.
class ColorGiftScreen final : public Screen {
 public:
  ColorGiftScreen() : Screen({.textures = "colorgift", .textureID = "colorgift", .releasesTextures = true}) {}

  // Takes over a complete state from the server. The copy in panel_ has to come first, because
  // showButtons reads resultIndex from there and not from the argument.
  void fill(const Of<GC_SECRET_TREASURE_PANEL>& panel) {
    panel_ = panel;
    prizes_->setItems(panel.bonus);
    if (!lights_->isRunning()) lights_->cover(*prizes_);
    // A resultIndex of -1 means that no prize waits to be collected, which clears the light even
    // while it moves. With a prize waiting and the light at rest, the prize is marked at once.
    // With the light still moving nothing happens here, since the callback in draw will read
    // panel_ and finish the job.
    if (panel.resultIndex == -1) {
      lights_->setLightIndex(-1);
      showButtons();
    } else if (!lights_->isRunning()) {
      lights_->setLightIndex(panel.resultIndex);
      showButtons();
    }
    total_->setText(std::to_string(panel.drawCount));
    List<double> levels;
    for (std::size_t i = 0; i < BOXES; ++i) {
      // Hides the whole group of a box, not just its button, when the server sends fewer than
      // five. With three boxes in the list, indices 3 and 4 are hidden and skipped, and entries
      // beyond the fifth are ignored.
      boxes_[i].button->parent()->setVisible(i < panel.boxList.size());
      if (i >= panel.boxList.size()) continue;
      constexpr const char* STATES[] = {"box", "box_slight", "box_gray"};
      const STBoxData& box = panel.boxList[i];
      boxes_[i].button->setName(std::to_string(box.boxId));
      // The clamp keeps an unexpected state inside the three pictures: -1 shows "box" and 5 shows
      // "box_gray".
      boxes_[i].picture->setTexture(texture(STATES[std::clamp(box.state, 0, 2)]));
      boxes_[i].tick->setVisible(box.state == RewardState::CLAIMED);
      // Gathers thresholds for the visible boxes alone, so the bar gets as many levels as there
      // are boxes on show.
      levels.push_back(box.drawNum);
    }
    progress_->show(levels, panel.drawCount);
    countActivity(*left_, panel.leftTime);
    notice_->setText(tr("Secrettreasure.notice",
                        chosenText("Secrettreasure.notice_type", panel.stateType, {}), panel.perCost));
    coins_->show(CapitalType::DRAW_COIN, panel.coinCount);
    fragments_->show(CapitalType::COLOR_FRAGMENT, panel.fragmentCount);
  }

 private:
  void initialize() override {
    setBackground(ResourcePath::getBackgrounds("tabbg"));
    // Everything below hangs from this one group, so onResize can fit the complete layout by
    // handling a single object.
    board_ = addGroup({});
    board_->addImage({40, 16, 1200, 690}, "colorgift_bg");
    board_->addLabel({440, 26, 400, 56}, "Secrettreasure.title",
                     {.style = Looks::HEADLINE, .align = Align::Center});
    coins_ = board_->addAmount({300, 40, 160});
    fragments_ = board_->addAmount({840, 40, 160});
    board_->put({1098, 30}, make<HelpButton>(106, tr("Secrettreasure.des"), Align::Right));
    leadsOut(board_->addPictureButton({1160, 30}, "btn_close", &ColorGiftScreen::leave));

    // The position of a prize in the server's list selects its place in CELLS, and resultIndex
    // counts in the same order.
    prizes_ = board_->addMarkers<STBonusItem>({}, CELLS);
    prizes_->markerAt(CENTRE)->setScale(CENTRE_SCALE);
    lights_ = board_->put({}, make<PrizeLights>());

    notice_ = board_->addLabel({280, 484, 720, 30}, {},
                               {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    left_ = board_->addCountdown({60, 484, 220, 30}, ClockType::CLOCK_COLOR_GIFT_CD,
                                 {.says = "ExpAddTip.shengyushijian"}, &ColorGiftScreen::leave);
    once_ = board_->addButton({450, 520, 180, 54}, "Secrettreasure.luckdraw", &ColorGiftScreen::draw);
    // Sends the request without starting the light; the buttons change when fill receives the next
    // panel.
    five_ = board_->addButton({650, 520, 180, 54}, "Zhigou.fiveChou", [this] {
      panelOfBox_->setVisible(false);
      CG_SECRET_TREASURE_DRAW_COIN_FIVE();
    });
    // Overlaps the places of both draw buttons, 550 to 730 against 450 to 630 and 650 to 830. That
    // is why it starts hidden and showButtons never shows it together with them. The intentionId
    // is read at the press, so it belongs to the latest panel.
    collect_ = board_->addButton({550, 520, 180, 54}, "Secrettreasure.getbonus",
                                 [this] {
                                   CG_SECRET_TREASURE_RECEIVE_BONUS(panel_.intentionId);
                                   panelOfBox_->setVisible(false);
                                 },
                                 {.hidden = true});
    // Asks for the offers only; the shop window opens when the answer arrives.
    board_->addPictureButton({1120, 510, 76, 76}, "storebtn", [this] {
      panelOfBox_->setVisible(false);
      CG_SECRET_TREASURE_EXCHANGE_PANEL();
    });

    board_->addLabel({66, 612, 130, 28}, "Secrettreasure.totalcount",
                     {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    total_ = board_->addLabel({66, 640, 130, 34}, {}, {.style = Looks::AMOUNT, .align = Align::Center});
    constexpr float BAR = 960, LEFT = 214;
    progress_ = board_->put({LEFT, 642}, make<LevelBar>(BAR));
    for (std::size_t i = 0; i < BOXES; ++i) {
      // Places the boxes at equal fifths of the bar. The first is centred at 214 + 960 * 1 / 5 =
      // 406 and the last at 1174, the end of the bar. BAR is a float, so the division drops no
      // fraction.
      const float end = LEFT + BAR * (i + 1) / BOXES;
      Group* box = board_->addGroup({end - 30, 582});
      boxes_[i].button = box->put({}, make<GButton>());
      boxes_[i].button->setSize(60, 60);
      boxes_[i].button->addEventListener(TRIGGERED, this, [this, i, end] { openBox(i, end); });
      // The picture and the tick lie over the button and must not take touches, or the button
      // below would not get them.
      boxes_[i].picture = box->addImage({0, 0, 60, 60}, "box", {.touchable = false});
      boxes_[i].tick = box->addImage({14, 14, 32, 32}, "tick", {.hidden = true, .touchable = false});
    }
    panelOfBox_ = board_->put({}, make<ColorGiftBoxPanel>());
    // A touch that begins on the board but outside the box panel closes that panel. Touches inside
    // it are exempt, otherwise its claim button could not be used.
    board_->addEventListener(TOUCH, this, [this](TouchEvent& event) {
      if (event.getTouch(board_, TouchPhase::Began) && !event.getTouch(panelOfBox_, TouchPhase::Began))
        panelOfBox_->setVisible(false);
    });
    hears(GC_SECRET_TREASURE_BOX_SHOW,
          [this](const Of<GC_SECRET_TREASURE_BOX_SHOW>& box) { panelOfBox_->show(box); });
    fragments_->follow(CapitalType::COLOR_FRAGMENT);
  }
  void onResize() override { resizeContainer(board_); }
  // Clears what is visible, so old prizes and an old light do not show at the next opening. panel_
  // keeps its value until fill replaces it.
  void onClose() override {
    lights_->setLightIndex(-1);
    panelOfBox_->setVisible(false);
    prizes_->setItems(List<STBonusInfoData>());
  }

  // The shop is a window of its own and is hidden explicitly before the screen changes.
  void leave() {
    WindowManager::hideWindow(WindowType::WINDOW_COLORGIFT_STORE);
    ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
  }

  // Switches between drawing and collecting. With resultIndex 3 the collect button replaces both
  // draw buttons; with -1 they return, and once_ is enabled again after draw had disabled it.
  void showButtons() {
    const bool waits = panel_.resultIndex != -1;
    for (GButton* draw : {once_, five_}) draw->setVisible(!waits);
    once_->setEnabled(!waits);
    collect_->setVisible(waits);
  }

  // The request is sent in any case. The light and the disabled button depend on the coin count of
  // the last panel, so without coins the screen stays as it is.
  void draw() {
    panelOfBox_->setVisible(false);
    CG_SECRET_TREASURE_DRAW_COIN();
    if (panel_.coinCount <= 0) return;
    once_->setEnabled(false);
    // The callback reads panel_ when the light ends, not when it starts, and so sees a result that
    // fill stored meanwhile. If the index is still -1, the draw buttons come back and a later fill
    // marks the prize.
    lights_->wander({.seconds = 2}, [this] {
      if (panel_.resultIndex != -1) {
        lights_->setLightIndex(panel_.resultIndex);
        lights_->flash();
      }
      showButtons();
    });
  }

  void openBox(std::size_t i, float middle) {
    // Guards the lookup, because five buttons exist even when the server's list is shorter.
    if (i >= panel_.boxList.size()) return;
    const STBoxData& box = panel_.boxList[i];
    CG_SECRET_TREASURE_BOX_SHOW(box.boxId);
    panelOfBox_->openAt({middle, 582}, box.boxId,
                        box.state == RewardState::CLAIMABLE || panel_.drawCount >= box.drawNum);
  }

  // The last state received. The button handlers, openBox and the light's callback read it long
  // after fill has returned.
  Of<GC_SECRET_TREASURE_PANEL> panel_;
  Group* board_ = nullptr;
  Markers* prizes_ = nullptr;
  PrizeLights* lights_ = nullptr;
  Amount *coins_ = nullptr, *fragments_ = nullptr;
  GLabel *notice_ = nullptr, *total_ = nullptr;
  Countdown* left_ = nullptr;
  GButton *once_ = nullptr, *five_ = nullptr, *collect_ = nullptr;
  LevelBar* progress_ = nullptr;
  struct Box {
    GButton* button = nullptr;
    GImage *picture = nullptr, *tick = nullptr;
  };
  std::array<Box, BOXES> boxes_{};
  ColorGiftBoxPanel* panelOfBox_ = nullptr;
};

struct ColorGiftStorePanelItem final : ShopCell<STExchangeIntentionBonusInfoData> {
  ColorGiftStorePanelItem() : ShopCell({.buy = {}}) {}
  // Turns an offer into what the shop cell displays. The price is compared with the player's
  // stored fragments, so that balance must be up to date before the rows are set.
  Ware describe(const STExchangeIntentionBonusInfoData& row) override {
    Ware ware{.reward = rewardOfType(row.exchangeBonusType, row.exchangeBonusNo, row.exchangeBonusName,
                                     row.exchangeBonusCount, row.extraInfo),
              .name = row.exchangeBonusName,
              .currency = currencyIcon(CapitalType::COLOR_FRAGMENT),
              .price = row.needExchangeFragment,
              .isTooDear = player().colorfragment < row.needExchangeFragment};
    // The level requirement takes precedence: a player below it sees the needed level instead of
    // the purchase limit. Otherwise hasBoughtCount is the remaining stock, so a limit of 10 with 3
    // left gives 10 - 3 = 7 bought. Negative counts are treated as 0.
    if (row.isLimitLevel == 1 && player().level < row.exchangeLevel)
      ware.status = tr("BombEgg.needLevel") + " " +
                    ColorUtil::addHtmlColor(Ink::WARNING, "Lv" + std::to_string(row.exchangeLevel));
    else if (row.isLimitBuy == 1)
      ware.limit = row.limitBuyCount,
      ware.bought = std::max(row.limitBuyCount, 0) - std::max(row.hasBoughtCount, 0);
    return ware;
  }
};

// The shop for colour fragments. The server sends the remaining stock of each offer.
class ColorGiftStoreWindow final : public DialogFlat {
 public:
  ColorGiftStoreWindow()
      : DialogFlat({.title = "Secrettreasure.exchangestore", .width = 880, .height = 620}) {}
  void fill(const Of<GC_SECRET_TREASURE_EXCHANGE_PANEL>& panel) {
    // Comes before setItems, because describe uses this balance to mark offers that are too dear.
    player().set(player().colorfragment, panel.fragmentCount);
    data_ = panel.rows;
    rows_->setItems(data_);
  }

 private:
  void initialize() override {
    fragments_ = addAmount({30, 60, 200});
    // Rows are identified by exchangeBonusID, not by position, so the choice can be found again
    // when setItems delivers a fresh list.
    rows_ = addList<ColorGiftStorePanelItem>(
        {28, 100, 828, 434}, {.kind = ListLayout::Kind::TiledRows,
                              .gap = 6,
                              .keepsChoice = by<&STExchangeIntentionBonusInfoData::exchangeBonusID>});
    rows_->addEventListener(CHANGE, this, &ColorGiftStoreWindow::evaluate);
    once_ =
        addButton({252, 548, 180, 54}, "Secrettreasure.exchange", [this] { exchange(ExchangeOption::ONCE); });
    ten_ = addButton({448, 548, 180, 54}, "Secrettreasure.exchangeten",
                     [this] { exchange(ExchangeOption::TEN_TIMES); });
    hears(GC_SECRET_TREASURE_EXCHANGE_SUCCESS, &ColorGiftStoreWindow::update);
    fragments_->follow(CapitalType::COLOR_FRAGMENT);
  }
  void onClose() override { rows_->reset(); }

  // Applies a sale without asking for the whole panel again: the balance first, then the one row
  // with the sold id. If the id is not in data_, the balance still changes and the rows are set
  // again as they were.
  void update(const Of<GC_SECRET_TREASURE_EXCHANGE_SUCCESS>& sold) {
    player().set(player().colorfragment, sold.fragmentLeft);
    const auto row =
        std::ranges::find(data_, sold.exchangeBonusID, &STExchangeIntentionBonusInfoData::exchangeBonusID);
    // The values are assigned by position, so their order has to match the member order of
    // STExchangeIntentionBonusInfoData.
    if (row != data_.end())
      *row = {sold.exchangeBonusID,    sold.exchangeBonusType, sold.exchangeBonusNo,
              sold.exchangeBonusCount, sold.exchangeBonusName, sold.isLimitBuy,
              sold.limitBuyCount,      sold.exchangeLevel,     sold.needExchangeFragment,
              sold.isLimitLevel,       sold.hasBoughtCount,    sold.isTenTimes,
              sold.extraInfo};
    rows_->setItems(data_);
  }

  // Runs on a change in the list and decides which amounts can be bought. Without a chosen row
  // both buttons stay enabled, and exchange then sends nothing.
  void evaluate() {
    const auto* row = rows_->chosen<STExchangeIntentionBonusInfoData>();
    if (row) subject_.turnTo(row->exchangeBonusID, {once_, ten_});
    // Compares the wanted amount with the remaining stock. With 4 left, one exchange is allowed
    // and ten are not; an offer without a purchase limit passes whatever its count is.
    auto allows = [&](i32 times) {
      return !row || ((row->isLimitBuy != 1 || row->hasBoughtCount >= times) &&
                      (row->isLimitLevel != 1 || player().level >= row->exchangeLevel));
    };
    once_->setEnabled(allows(1));
    ten_->setEnabled(allows(10) && (!row || row->isTenTimes == 1));
  }
  void exchange(i32 option) {
    if (const auto* row = rows_->chosen<STExchangeIntentionBonusInfoData>())
      CG_SECRET_TREASURE_EXCHANGE_PRODUCT(option, row->exchangeBonusID);
  }

  // An own copy of the offers, which lets update exchange a single row and show the list again.
  List<STExchangeIntentionBonusInfoData> data_;
  Subject subject_;
  Amount* fragments_ = nullptr;
  GList* rows_ = nullptr;
  GButton *once_ = nullptr, *ten_ = nullptr;
};

// The screen opens through the panel message itself, under the condition answersEntry, so fill has
// data from the start. The shop below works the same way but is shown on top.
const ViewClass<ColorGiftScreen> colorGiftScreen{
    opensOn(GC_SECRET_TREASURE_PANEL, &ColorGiftScreen::fill, {.when = answersEntry})};
const ViewClass<ColorGiftStoreWindow> colorGiftStoreWindow{
    WindowType::WINDOW_COLORGIFT_STORE,
    opensOn(GC_SECRET_TREASURE_EXCHANGE_PANEL, &ColorGiftStoreWindow::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
