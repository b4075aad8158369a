#pragma once
#include "game/module/home/area/income_modes.h"

namespace game {

// What one area, or the lord's experience, brings in, and how hard it works.
class ResInfoPanel final : public Group {
 public:
  explicit ResInfoPanel(Parts* view);
  void updateView(const Of<ApplicationCMD::GC_INCOME_MODE_LIST>& income);
  void updateIfm(i32 areaType);  // the player has chosen it; until its list comes, the former area stays

 private:
  void showArea();
  ItemIcon* icon_ = nullptr;
  GLabel* headline_ = nullptr;
  SimpleLabel *income_ = nullptr, *official_ = nullptr, *title_ = nullptr, *running_ = nullptr;
  IncomeModes* modes_ = nullptr;
};

}  // namespace game
