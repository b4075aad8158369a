#pragma once
#include "engine/controls/button.h"
#include "game/component/group.h"
#include "game/net/message/area.h"

namespace game {

// What the two views of the income modes say each in its own way.
struct IncomeLook {
  i32 clock;         // of ClockType
  const char* cost;  // keys
  const char* yield;
  const char* days[3];
  const char* start;                                        // the last question, with cost, time and rate
  const char *yieldOfExp = nullptr, *startOfExp = nullptr;  // where it is the lord's experience
  bool neverLower = false;          // a better mode that runs cannot be given up for this one
  const u32* rateColors = nullptr;  // of the four rows; else those of the modes
};

// Chooses and buys how hard an area works: four modes, three times, the price, and the time that the running
// mode has left. The dialog over the buildings and the panel of the resource overview are built around it.
class IncomeModes final : public Group {
 public:
  IncomeModes(Parts* view, const IncomeLook& look);
  void show(const List<IncomeModeInfoData>& modes, i32 areaType, i32 incomeMode, i32 leftTime);
  void stop();                  // the clock
  Text rateOf(i32 mode) const;  // "120%"; nothing for a mode that is not offered
  i32 areaType = 0;             // for which it buys
  Signal<> bought;              // the request has been sent

 private:
  struct Choice {
    i32 mode, time;  // from 1
  };
  Choice choice() const { return {modes_->selectedIndex() + 1, times_->selectedIndex() + 1}; }
  const IncomeModeInfoData* offerOf(i32 mode) const;
  void showCost();
  void confirm();
  void askToStart(Choice choice);
  void buy(Choice choice);

  const IncomeLook look_;
  Ref<ToggleGroup> modes_ = make<ToggleGroup>(), times_ = make<ToggleGroup>();
  std::array<RadioButton*, 4> rows_;
  SimpleLabel* cost_;
  GButton* confirm_;  // only what is offered can be bought
  Group* left_;
  Countdown* countdown_;
  List<IncomeModeInfoData> offers_;
  i32 running_ = 0, leftTime_ = 0;
};

}  // namespace game
