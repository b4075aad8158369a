#pragma once
#include "framework/core/responder/action.h"
#include "game/component/group.h"

namespace game {

// Shows the city that gives a bonus to a shop or to drilling, and whether the player's country holds it. A
// button leads to the city on the map and calls onLeave, which closes the window.
class SpecialCity : public Group {
 public:
  static constexpr Action<i32> VISIT{"SpecialCity_visit"};  // asks to show the city on the map
  explicit SpecialCity(std::function<void()> onLeave);
  void setCityData(const Text& title, i32 cityId, const Text& cityName, const Text& cityDesc = {});
  void setOccupy(bool occupied);

 private:
  void leave();
  std::function<void()> onLeave_;
  i32 cityId_ = 0;
  GLabel *title_ = nullptr, *description_ = nullptr, *holder_ = nullptr;
  GButton* go_ = nullptr;
};
using SpecialCity2 = SpecialCity;

}  // namespace game
