#pragma once
#include "game/component/group.h"

namespace game {

// The appearance of a button in one state of the protocol.
struct StateLook {
  i32 state;
  Words says = {};
  bool enabled = true;
  const char* stamp = nullptr;  // a picture in place of the button, such as "received"
};

// A button that changes with a state according to a table. It is hidden in states that the table does not
// contain.
//   constexpr StateLook kReward[] = {{1, "reward.notYet", false}, {2, "reward.take"}};
//   take_ = addStateButton({600, 20}, kReward, &RewardRow::take);
//   take_->setState(reward.state);
class StateButton final : public Group {
 public:
  StateButton(Parts* view, std::span<const StateLook> looks, const ButtonLook& look, float width,
              float height);
  void setState(i32 state);
  i32 state() const { return state_; }
  GButton* const button;

 private:
  const std::span<const StateLook> looks_;  // static data
  GImage* stamp_ = nullptr;
  i32 state_ = 0;
};

}  // namespace game
