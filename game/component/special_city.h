#pragma once
#include "framework/core/responder/action.h"
#include "game/component/group.h"

namespace game {

// Tells of the city that a shop or the drill gains from, whether the player's side holds it, and takes him
// there: then onLeave closes the window.
class SpecialCity : public Group {
 public:
  static constexpr Action<i32> VISIT{"SpecialCity_visit"};  // the player wants to see the city on the map
  explicit SpecialCity(std::function<void()> onLeave);
  void setCityData(const Text& title, i32 cityId, const Text& cityName, const Text& cityDesc = {});
  void setOccupy(bool occupied);

 private:
  void leave();
  std::function<void()> onLeave_;
  i32 cityId_ = 0;
  GLabel *title_, *description_, *holder_;
  GButton* go_;
};
using SpecialCity2 = SpecialCity;

}  // namespace game
