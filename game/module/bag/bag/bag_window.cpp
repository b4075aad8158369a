#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/constant/ui_name_type.h"
#include "game/model/item_model_locator.h"
#include "game/module/bag/bag/bag_desc_panel.h"
#include "game/net/message/item.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

// An item of the grid. Its type belongs to this file, and so do the functions that pass thousands of items to
// the list. Of functions that several files share, the linker may keep one that was compiled without
// optimisation.
struct Held {
  CommonItem* item = nullptr;
  CommonItem* get() const { return item; }
};

// The bag as a grid, which is refilled at most once per frame.
class BagWindow final : public TabWindow {
  void initialize() override {
    setTabBackground("shop_bg");
    refill_ = put({}, make<Redraw>([this] { fill(); }));
    tabs_ = put({10, 8}, make<BagTabList>(BagTabList::Chests::All, [this] {
                  refill_->request();
                  showItems();
                }));
    addPanel({8, 50, 588, 432});
    grid_ = addList<SmallItemRender>({15, 56, 576, 420}, {.kind = ListLayout::Kind::TiledRows,
                                                          .gap = 2,
                                                          .name = UINameType::RENDER_BAG_ITEM,
                                                          .keepsChoice = by<&CommonItem::uuid>,
                                                          .empty = {}});
    grid_->addEventListener(CHANGE, this, [this] { panel_->setData(grid_->chosen<CommonItem>()); });
    size_ = addPair({20, 500, 300}, "EquipmentWindow.bagSize");
    addButton({436, 490, 160, 48}, "EquipmentWindow.bagExpansion",
              [this] { buy(this, ConsumeType::BAG_RESET_CAPACITY); });
    panel_ = put({604, 8}, make<BagDescPanel>());
    hears(ApplicationCMD::GC_ITEM_UPDATE, [this] { refill_->request(); });
    hears(ApplicationCMD::GC_EXTAND_CAPATITY_RETURN_INFO, &BagWindow::confirmExpansion);
  }

  void onOpen() override {
    items().bind(items().bags, whileOpen(), [this] { refill_->request(); });
    items().bind(items().bagSize, whileOpen(), [this] { refill_->request(); });
    showItems();
  }
  void onClose() override { tabs_->reset(); }

  // The grid keeps its place in another tab and at the next opening, but not among the empty cells.
  void showItems() {
    refill_->validate();
    grid_->validate();
    const float end = held_ > 0 ? grid_->itemLayout().place(held_ - 1).bottom() : 0;
    const float last = std::max(end - grid_->height(), 0.f);
    if (grid_->verticalScrollPosition() > last) grid_->setVerticalScrollPosition(last);
  }

  void fill() {
    const Items& shown = tabs_->shanxuan(items().bags);
    const i32 cells = std::max(items().bagSize, static_cast<i32>(shown.size()));
    held_ = static_cast<int>(shown.size());
    size_->setText(outOf(held_, cells));
    List<Held> held;
    held.reserve(shown.size());
    for (const auto& item : shown) held.push_back({item.get()});
    grid_->setItems(held, cells);
  }

  void confirmExpansion(const Of<ItemGCMessage::GC_EXTAND_CAPATITY_RETURN_INFO>& question) {
    askPlayer(question.info, {this, [=] { ItemCGMessage::CG_USE_ITEM(question.bagId, question.index, {}); }});
  }

  int held_ = 0;  // number of items in the selected tab
  Redraw* refill_ = nullptr;
  BagTabList* tabs_ = nullptr;
  GList* grid_ = nullptr;
  SimpleLabel* size_ = nullptr;
  BagDescPanel* panel_ = nullptr;
};

const ViewClass<BagWindow> bagWindow{WindowType::WINDOW_BAG};

}  // namespace
}  // namespace game
