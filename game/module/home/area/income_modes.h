#pragma once
#include "engine/controls/button.h"
#include "game/component/group.h"
#include "game/net/message/area.h"

namespace game {

// The differences between the two views of income modes.
struct IncomeLook {
  i32 clock;                   // a ClockType
  const char* cost = nullptr;  // text keys
  const char* yield = nullptr;
  const char* days[3];
  const char* start = nullptr;  // the final question, with price, duration, rate and area
  const char *yieldOfExp = nullptr, *startOfExp = nullptr;  // used for the lord's experience
  bool neverLower = false;          // a better running mode cannot be replaced by this one
  const u32* rateColors = nullptr;  // colours of the four rows; null: those of the modes
};

// Selects and buys the income mode of a district: four modes, three durations, the price, and the remaining
// time of the current mode. Used by a dialog and by the resource overview.
class IncomeModes final : public Group {
 public:
  IncomeModes(Parts* view, const IncomeLook& look);
  void show(const List<IncomeModeInfoData>& modes, i32 areaType, i32 incomeMode, i32 leftTime);
  void stop();                  // stops the clock
  Text rateOf(i32 mode) const;  // for example "120%"; empty if the mode is not offered
  i32 areaType = 0;             // the district whose modes are shown
  Signal<> bought;              // the request was sent

 private:
  struct Choice {
    i32 area, mode, time;  // the last two are counted from 1
  };
  Choice choice() const { return {areaType, modes_->selectedIndex() + 1, times_->selectedIndex() + 1}; }
  const IncomeModeInfoData* offerOf(i32 mode) const;
  void showCost();
  void confirm();
  void buy(Choice choice);

  const IncomeLook look_;
  Ref<ToggleGroup> modes_ = make<ToggleGroup>(), times_ = make<ToggleGroup>();
  std::array<RadioButton*, 4> rows_;
  SimpleLabel* cost_ = nullptr;
  GButton* confirm_ = nullptr;  // disabled if the selection is not offered
  Group* left_ = nullptr;
  Countdown* countdown_ = nullptr;
  List<IncomeModeInfoData> offers_;
  i32 running_ = 0, leftTime_ = 0;
};

}  // namespace game
