/*
 * Builds a dialog that lists the income modes of one district and shows the running mode in its
 * own colour above them. Opening it stores the district and hides the content, and the matching
 * server list then fills and reveals it. A purchase closes the dialog and requests the list again.
 */
#include "game/component/kit.h"
#include "game/module/home/area/area_types.h"
#include "game/module/home/area/income_modes.h"
#include "game/module/home/area/openings.h"

namespace game {
namespace {

constexpr u32 RATE_COLORS[] = {0x327088, 0x73AE46, 0xA06BC1, 0x7A83FF};
constexpr IncomeLook LOOK{.clock = ClockType::CLOCK_IN_COME_MODE_TIME,
                          .cost = "AreaCity.needCost",
                          .yield = "AreaCity.currentAreaYield",
                          .days = {"AreaCity.days1", "AreaCity.days7", "AreaCity.days30"},
                          .start = "AreaCity.dialogStartConfirm",
                          .rateColors = RATE_COLORS};

// The dialog for the income mode of a district. It is empty until the list of that district arrives.
class PanelInComeMode final : public DialogFlat {
 public:
  PanelInComeMode() : DialogFlat({.title = "AreaCity.boost", .width = 522, .height = 430}) {}

 protected:
  void initialize() override {
    setIsShowOfClose(true);
    content_ = addGroup({36, 70});
    running_ = content_->addPair({0, 0, 450}, "AreaCity.currentMode");
    modes_ = content_->put({0, 46}, make<IncomeModes>(content_, LOOK));
    modes_->bought.add(this, &PanelInComeMode::onBought);
    takes(BOOST_OF_AREA, [this](i32 area) {
      area_ = area;
      content_->setVisible(false);
    });
    hears(ApplicationCMD::GC_INCOME_MODE_LIST, &PanelInComeMode::fill);
  }
  void onClose() override { modes_->stop(); }

 private:
  void fill(const Of<ApplicationCMD::GC_INCOME_MODE_LIST>& income) {
    // With area_ 2, a list for district 3 is dropped, so a reply for another district can't
    // replace the awaited one. With area_ 0, the list of whichever district arrives is shown.
    if (area_ != 0 && income.areaType != area_) return;
    content_->setVisible(true);
    modes_->show(income.modes, income.areaType, income.incomeMode, income.incomeModeLeftTime);
    running_->setContentColor(IncomeType::getIncomeColor(income.incomeMode));
    running_->setText(IncomeType::getIncomeName(income.incomeMode));
  }
  void onBought() {
    hide();
    // The district comes from the list last shown and not from area_, which may be 0 and then
    // names no district.
    AreaCGMessage::CG_REQUEST_INCOME_MODE_LIST(static_cast<i16>(modes_->areaType));
  }
  i32 area_ = 0;  // 0: any
  Group* content_ = nullptr;
  SimpleLabel* running_ = nullptr;
  IncomeModes* modes_ = nullptr;
};
const ViewClass<PanelInComeMode> panelInComeMode{WindowType::WINDOW_IN_COME};

}  // namespace
}  // namespace game
