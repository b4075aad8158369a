/*
 * Lists six sources of income and steers the panel beside them. A change of the choice runs ask,
 * which requests the modes of that area and tells the panel about the choice at once; the reply
 * goes straight to the panel. The rows are snapshots of the player's figures, so rebuild makes all
 * of them anew when the income modes or the experience bonus change.
 */
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/module/home/area/area_types.h"
#include "game/module/home/resInfo/res_info_panel.h"

namespace game {
namespace {

struct ResInfoEntry {
  Text key;
  i32 areaType;
  // The stock where the area stores something, otherwise its output.
  double curr;
  i32 max;  // 0: without limit
  FIELDS(key, areaType, curr, max)
};

List<ResInfoEntry> entries() {
  List<ResInfoEntry> all;
  for (i32 area : {CityType::EXP, CityType::SILVER, CityType::WOOD, CityType::FOOD, CityType::STEEL,
                   CityType::SOLDIER}) {
    // The yield names its figures as pointers to members of the player. Where stored is null the
    // output takes its place, and where limit is null the entry gets 0.
    const AreaYield& yield = CityType::yieldOf(area);
    const double amount = yield.stored ? player().*yield.stored : player().*yield.output;
    // A figure that is not a number is entered as 0, so that none reaches the progress bar.
    all.push_back(
        {yield.key, area, std::isnan(amount) ? 0 : amount, yield.limit ? player().*yield.limit : 0});
  }
  return all;
}

constexpr float WIDTH = 416, ROW = 79;

class ResInfoItem final : public RowOf<ResInfoEntry> {
 public:
  ResInfoItem() {
    addFrame(WIDTH, ROW);
    icon_ = addIcon({12, 12, 55, 55});
    name_ = addLabel({82, 10, 130}, {}, {.style = Looks::NAME});
    amount_ = addLabel({212, 10, 190}, {}, {.align = Align::Right});
    store_ = addBar({82, 48, 320, 14}, StyleManager::STYLE_PROGRESSBAR_FLAT);
  }

 protected:
  void fill(const ResInfoEntry& entry) override {
    icon_->setSource(StyleManager::getTexture(CityType::getIcon(entry.areaType)));
    name_->setText(CityType::getAreaName(entry.areaType));
    // With a limit the row shows the stock above a bar, its labels at 10. Without one it shows the
    // yield, the bar is hidden, and the labels move down to 27, the middle of the row.
    amount_->setText(entry.max > 0 ? CityType::getStoreOpt(entry.areaType)
                                   : CityType::getAreaOpt(entry.areaType));
    store_->setVisible(entry.max > 0);
    for (GLabel* label : {name_, amount_}) label->setY(entry.max > 0 ? 10 : 27);
    // The bar keeps a maximum of at least 1 even while hidden, so its range is never empty.
    store_->setMaximum(std::max(entry.max, 1));
    store_->setValue(static_cast<float>(entry.curr));
  }

 private:
  GIcon* icon_ = nullptr;
  GLabel *name_ = nullptr, *amount_ = nullptr;
  GProgressBar* store_ = nullptr;
};

// What the areas of the city bring in, and beside the list how hard the chosen one works.
class ResInfoWindow final : public TabWindow {
 protected:
  void initialize() override {
    // The choice is kept by area type, since rebuild replaces the entries themselves.
    list_ = addList<ResInfoItem>({6, 12, WIDTH, 504}, {.gap = 5, .keepsChoice = by<&ResInfoEntry::areaType>});
    list_->addEventListener(CHANGE, this, &ResInfoWindow::ask);
    addImage({430, 12, 500, 504}, "windowBox", {.grid = Rect{10, 10, 40, 40}, .touchable = false});
    panel_ = put({452, 30}, make<ResInfoPanel>(this));
    hears(ApplicationCMD::GC_INCOME_MODE_LIST, [this](const auto& income) { panel_->updateView(income); });
    hears(ApplicationCMD::GC_AREA_INCOME_MODE_UPDATE, &ResInfoWindow::rebuild);
  }
  // Within this window the list is filled by rebuild alone, from this binding and from the message
  // about changed modes.
  void onOpen() override { player().bind(player().expBuffIncome, whileOpen(), &ResInfoWindow::rebuild); }

 private:
  void rebuild() { list_->setItems(entries()); }
  void ask() {
    const auto* entry = list_->selectedItem().as<ResInfoEntry>();
    // A change can also leave nothing selected; then there is nothing to ask for.
    if (!entry) return;
    AreaCGMessage::CG_REQUEST_INCOME_MODE_LIST(static_cast<i16>(entry->areaType));
    panel_->updateIfm(entry->areaType);
  }
  GList* list_ = nullptr;
  ResInfoPanel* panel_ = nullptr;
};
const ViewClass<ResInfoWindow> resInfoWindow{WindowType::WINDOW_RES_INFO};
const TabGroup resInfoGroup{WindowType::GROUP_RES_INFO,
                            {WindowType::WINDOW_RES_INFO, WindowType::WINDOW_RESOURCE_All}};

}  // namespace
}  // namespace game
