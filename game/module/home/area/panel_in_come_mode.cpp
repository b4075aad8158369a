#include "game/component/kit.h"
#include "game/module/home/area/area_types.h"
#include "game/module/home/area/income_modes.h"

namespace game {
namespace {

constexpr u32 RATE_COLORS[] = {0x327088, 0x73AE46, 0xA06BC1, 0x7A83FF};
constexpr IncomeLook LOOK{.clock = ClockType::CLOCK_IN_COME_MODE_TIME,
                          .cost = "AreaCity.needCost",
                          .yield = "AreaCity.currentAreaYield",
                          .days = {"AreaCity.days1", "AreaCity.days7", "AreaCity.days30"},
                          .start = "AreaCity.dialogStartConfirm",
                          .rateColors = RATE_COLORS};

// The dialog for the income mode of a district. It shows the last received list, which may belong to any
// district.
class PanelInComeMode final : public DialogFlat {
 public:
  PanelInComeMode() : DialogFlat({.title = "AreaCity.boost", .width = 522, .height = 430}) {}

 protected:
  void initialize() override {
    setIsShowOfClose(true);
    running_ = addPair({36, 70, 450}, "AreaCity.currentMode");
    modes_ = put({36, 116}, make<IncomeModes>(this, LOOK));
    modes_->bought.add(this, &PanelInComeMode::onBought);
    hears(ApplicationCMD::GC_INCOME_MODE_LIST, &PanelInComeMode::fill);
  }
  void onClose() override { modes_->stop(); }

 private:
  void fill(const Of<ApplicationCMD::GC_INCOME_MODE_LIST>& income) {
    modes_->show(income.modes, income.areaType, income.incomeMode, income.incomeModeLeftTime);
    running_->setContentColor(IncomeType::getIncomeColor(income.incomeMode));
    running_->setText(IncomeType::getIncomeName(income.incomeMode));
  }
  void onBought() {
    hide();
    AreaCGMessage::CG_REQUEST_INCOME_MODE_LIST(static_cast<i16>(modes_->areaType));
  }
  SimpleLabel* running_ = nullptr;
  IncomeModes* modes_ = nullptr;
};
const ViewClass<PanelInComeMode> panelInComeMode{WindowType::WINDOW_IN_COME};

}  // namespace
}  // namespace game
