/*
 * Shows sold items in a grid, with the time left for the chosen one and a button that buys it
 * back. Opening starts with a request for the bag, and the window is shown once the bound list in
 * the item model changes. After that a change of the list asks for a refill, while an update of a
 * single item redraws the grid and the panel directly. The panel follows the grid's selection and
 * takes its countdown from a clock keyed by the item's index.
 */
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/constant/ui_name_type.h"
#include "game/model/item_model_locator.h"
#include "game/module/bag/bag/item_views.h"
#include "game/net/message/item.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

constexpr int REPERCHASE_PAGE_NUM = 36;

class ReperchaseDescPanel final : public ItemSheet {
 public:
  ReperchaseDescPanel() : ItemSheet(532, 136) {}

  void setData(CommonItem* sold) {
    describe(sold);
    foot_->setVisible(sold);
    // The panel leaves the old clock before taking another; otherwise it would stay registered
    // with the clock of an item it no longer shows.
    if (clock_) clock_->removeCallBack(this);
    if (!sold) return;
    price_->showCost(sold->currency, sold->price);
    clock_ = TimerManager::getClock({ClockType::CLOCK_REPERCHASE_BASE, sold->index}, true);
    clock_->registCallBack(this, &ReperchaseDescPanel::showTime, &ReperchaseDescPanel::showTime);
  }

 private:
  void showTime() { time_->setText(clock_->leftTimeFormat()); }
  void buyBack() {
    // Bag and index are copied into the request, so a selection that changes while the question is
    // open cannot redirect the purchase.
    askIfGold(item_->currency, item_->price, "common.spendGold",
              {clock_->whileRunning(),
               [bag = item_->bagId, index = item_->index] { ItemCGMessage::CG_BUY_BACK_ITEM(bag, index); }});
  }

  Ref<TimerClock> clock_;
  // Must stay declared before the label, price and button: members are initialised in this order,
  // and those three are added to this group.
  Group* foot_ = addGroup({16, 400}, {.hidden = true});
  SimpleLabel* time_ = foot_->addPair({0, 0, INNER}, "EquipmentWindow.timeLeft", {}, {.size = 20});
  Amount* price_ = foot_->addAmount({0, 30}, {.caption = "kit.price"});
  GButton* buy_ =
      foot_->addButton({0, 70, 144, 48}, "EquipmentWindow.btnLabelReperchase", &ReperchaseDescPanel::buyBack);
};

// Sold items that can be bought back.
class ReperchaseWindow final : public TabWindow {
 public:
  // The list may arrive in any message about the bag, so the window waits for the model to change.
  void prepareOpen(std::function<void()> onPrepared) override {
    // The list is bound here, before the callback is stored and the request goes out, so the
    // answer finds a listener.
    checkInitialize();
    onPrepared_ = std::move(onPrepared);
    ItemCGMessage::CG_REQ_BAGINFO(BagKind::REPERCHASE, {});
  }

 private:
  void initialize() override {
    setTabBackground("shop_bg");
    refill_ = put({}, make<Redraw>([this] { fill(); }));
    tabs_ = put({10, 8}, make<BagTabList>(BagTabList::Chests::Single, [this] {
                  grid_->reset();
                  fill();
                }));
    addPanel({8, 50, 588, 432});
    grid_ = addList<SmallItemRender>({15, 56, 576, 420}, {.kind = ListLayout::Kind::TiledRows,
                                                          .gap = 2,
                                                          .name = UINameType::RENDER_REPERCHASE_ITEM,
                                                          .keepsChoice = by<&CommonItem::uuid>,
                                                          .startsAnew = true});
    grid_->addEventListener(CHANGE, this, [this] { panel_->setData(grid_->chosen<CommonItem>()); });
    count_ = addPair({20, 500, 300}, "EquipmentWindow.btnLabelReperchase");
    panel_ = put({604, 8}, make<ReperchaseDescPanel>());
    items().bind(items().reperchases, this, &ReperchaseWindow::onList);
    hears(ApplicationCMD::GC_ITEM_UPDATE, &ReperchaseWindow::onItem);
  }

  void onOpen() override { refill_->request(); }
  void onClose() override {
    tabs_->reset();
    grid_->reset();
  }

  void onList() {
    refill_->request();
    // The callback is cleared before it runs, so later changes of the list refill the grid without
    // showing the window again.
    if (auto show = std::exchange(onPrepared_, nullptr)) show();
  }
  void onItem(CommonItem* item) {
    if (item->bagId != BagKind::REPERCHASE) return;
    grid_->refresh();
    // The selection itself has not changed, so the panel is given the item again by hand.
    panel_->setData(grid_->chosen<CommonItem>());
  }

  void fill() {
    // The count below is that of the current tab's list, not of the whole model list.
    const Items sold = tabs_->shanxuan(items().reperchases);
    count_->setText(outOf(sold.size(), items().reperchaseSize));
    grid_->setItems(sold, wholePages(sold.size(), REPERCHASE_PAGE_NUM));
  }

  std::function<void()> onPrepared_;
  Redraw* refill_ = nullptr;
  BagTabList* tabs_ = nullptr;
  GList* grid_ = nullptr;
  SimpleLabel* count_ = nullptr;
  ReperchaseDescPanel* panel_ = nullptr;
};

const ViewClass<ReperchaseWindow> reperchaseWindow{WindowType::WINDOW_REPERCHASE};

}  // namespace
}  // namespace game
