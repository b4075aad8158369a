/*
 * Stacks three buttons in one place and shows the one that fits the state. All three lead to the
 * same onClaim; outside Ready, isGuess in show() decides whether a press gets through. The
 * constructor ends with show(), so exactly one of them is visible from the start.
 */
#include "game/component/claim_button.h"

#include "game/component/g_button.h"

namespace game {

ClaimButton::ClaimButton(Parts* view, Point size, const ClaimLook& look, std::function<void()> onClaim)
    : Group(view) {
  constexpr Point STAMP{128, 50};
  setSize(size.x, size.y);
  const Rect place{0, 0, size.x, size.y};
  ready_ = addButton(place, look.claim, onClaim);
  notYet_ = addButton(place, look.claim, onClaim, {.style = Looks::SECOND_BUTTON});
  stamp_ = addStamp({(size.x - STAMP.x) / 2, (size.y - STAMP.y) / 2}, look.claimed);
  again_ = put({}, make<GButton>());  // its picture is the stamp
  again_->setSize(size.x, size.y);
  // As a child of the button, the stamp is shown and hidden together with it.
  again_->addChild(Ref<DisplayObject>(stamp_));
  again_->addEventListener(TRIGGERED, this, std::move(onClaim));
  show(Claim::NotYet);
}

void ClaimButton::show(Claim state, bool isGuess) {
  ready_->setVisible(state == Claim::Ready);
  notYet_->setVisible(state == Claim::NotYet);
  notYet_->setEnabled(isGuess);
  notYet_->setAlpha(isGuess ? 0.5f : 1);  // a disabled button is grey already
  again_->setVisible(state == Claim::Taken);
  again_->setTouchable(isGuess);
}

void ClaimButton::setClaimText(const Text& text) {
  ready_->setLabel(text);
  notYet_->setLabel(text);
}

}  // namespace game
