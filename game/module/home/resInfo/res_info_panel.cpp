/*
 * Draws the details of one area in two steps. updateIfm notes what the player has chosen, and
 * updateView fills the panel when the list of modes arrives. Both draw the common part through
 * showArea, which takes the area from modes_ and not from the choice, so that icon, heading and
 * yield belong to the area whose modes are on display.
 */
#include "game/module/home/resInfo/res_info_panel.h"

#include "game/component/kit.h"
#include "game/model/main_model_locator.h"
#include "game/module/home/area/area_types.h"

namespace game {
namespace {

constexpr IncomeLook LOOK{.clock = ClockType::CLOCK_IN_COME_MODE_TIME2,
                          .cost = "resInfo.needCost",
                          .yield = "resInfo.currentAreaYield",
                          .days = {"resInfo.days1", "resInfo.days7", "resInfo.days30"},
                          .start = "resInfo.dialogStartConfirm",
                          .yieldOfExp = "resInfo.expGain",
                          .startOfExp = "resInfo.dialogExpStartConfirm",
                          .neverLower = true};

}  // namespace

ResInfoPanel::ResInfoPanel(Parts* view) : Group(view) {
  icon_ = addItem({0, 0, 80, 80});
  headline_ = addLabel({96, 0, 370}, {}, {.style = Looks::HEADING});
  auto* facts = addColumn({96, 36}, {.gap = 6});
  income_ = facts->addPair(NEXT, "resInfo.buildingYield", {}, {.size = 20});
  official_ = facts->addPair(NEXT, "resInfo.officialIncrease", {}, {.size = 20});
  title_ = facts->addPair(NEXT, "titleInfo.titleBuffLabel", {}, {.size = 20, .hidden = true});
  running_ = facts->addPair(NEXT, "resInfo.revenueType", {}, {.size = 20});
  modes_ = put({0, 166}, make<IncomeModes>(this, LOOK));
}

void ResInfoPanel::updateView(const Of<ApplicationCMD::GC_INCOME_MODE_LIST>& income) {
  area_.turnTo(income.areaType, {modes_});
  // This comes before rateOf and showArea, because both of them read from modes_.
  modes_->show(income.modes, income.areaType, income.incomeMode, income.incomeModeLeftTime);
  running_->setContentColor(IncomeType::getIncomeColor(income.incomeMode));
  // Mode 0 is no entry to look up a rate for; it has a text of its own.
  running_->setText(income.incomeMode == 0 ? tr("resInfo.type0") : modes_->rateOf(income.incomeMode));
  showArea();
  // An empty bonus hides the line, "0" shows it with the word for none, and anything else is shown
  // as it came.
  const Text bonus = income.extraInfo["titleOutPut"].toText();
  title_->setText(bonus == "0" ? tr("HeroWindow.none") : bonus);
  title_->setVisible(!bonus.empty());
}

void ResInfoPanel::updateIfm(i32 areaType) {
  area_.choose(areaType, {modes_});
  // With no area shown yet, the chosen one is taken at once. Later choices leave the area as it is
  // until updateView.
  if (modes_->areaType == 0) modes_->areaType = areaType;  // the first one
  if (MainModelLocator::instance().areaList) showArea();
}

void ResInfoPanel::showArea() {
  const i32 area = modes_->areaType;
  icon_->setSource(StyleManager::getTexture(CityType::getIcon(area)));
  // For experience the yield text is used nowhere visible: the heading is a fixed text and the
  // income line is hidden. Other areas show it in both places.
  const bool isExp = area == CityType::EXP;
  const Text yield = CityType::getAreaOpt(area);
  headline_->setText(isExp ? tr("resInfo.countryExpGain") : yield);
  income_->setVisible(!isExp);
  income_->setText(yield);
  running_->setTitle(isExp ? tr("resInfo.currentGainExtra") : tr("resInfo.revenueType"));
  // This is a pointer to a member of the player, null for an area that officials do not increase,
  // which then has no such line.
  const auto add = CityType::yieldOf(area).officialAdd;
  official_->setVisible(add != nullptr);
  if (add) official_->setText(std::to_string(player().*add));
}

}  // namespace game
