#pragma once
#include "game/component/claim.h"
#include "game/component/group.h"

namespace game {

// A button for a reward: golden when it can be claimed, a stamp when it was taken. When the meaning of the
// state's numbers is a guess, the reward can be claimed in any state, because the server decides; only the
// look tells what the client assumes.
//   claim_ = addClaim({600, 20}, &RewardPanel::claim);
//   claim_->show(claimOf(reward.state), IS_GUESS);
class ClaimButton final : public Group {
 public:
  ClaimButton(Parts* view, Point size, const ClaimLook& look, std::function<void()> onClaim);
  void show(Claim state, bool isGuess = false);
  void setClaimText(const Text& text);

 private:
  GButton *ready_ = nullptr, *notYet_ = nullptr, *again_ = nullptr;
  Group* stamp_ = nullptr;
};

inline constexpr bool IS_GUESS = true;

template <class F>
ClaimButton* Parts::addClaim(const Rect& at, F onClaim, const ClaimLook& look) {
  const Point size{at.width > 0 ? at.width : 168, at.height > 0 ? at.height : 54};
  return put(at, make<ClaimButton>(this, size, look, actionOf(std::move(onClaim))));
}

}  // namespace game
