#pragma once
#include "game/component/chosen_record.h"
#include "game/module/home/area/income_modes.h"

namespace game {

// What one area, or the lord's experience, brings in, and how hard it works.
class ResInfoPanel final : public Group {
 public:
  explicit ResInfoPanel(Parts* view);
  void updateView(const Of<ApplicationCMD::GC_INCOME_MODE_LIST>& income);
  // The player has chosen an area. Until its list comes, the former one stays, and nothing can be bought.
  void updateIfm(i32 areaType);

 private:
  void showArea();
  ItemIcon* icon_ = nullptr;
  GLabel* headline_ = nullptr;
  SimpleLabel *income_ = nullptr, *official_ = nullptr, *title_ = nullptr, *running_ = nullptr;
  IncomeModes* modes_ = nullptr;
  ChosenRecord area_;
};

}  // namespace game
