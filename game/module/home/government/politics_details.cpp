/*
 * Draws one option of an affair and reports a tap on it through onAdopt. It stays inactive until
 * updateView has stored a choice and enabled the button.
 */
#include "game/module/home/government/politics_details.h"

#include "game/component/kit.h"
#include "game/model/capital_type.h"

namespace game {

PoliticsDetails::PoliticsDetails(Parts* view, std::function<void(const PoliticesEventInfo&)> onAdopt)
    : Group(view) {
  addImage({}, "politics_choice");
  head_ = addIcon({16, 18, 160, 160});
  addImage({10, 12}, "politics_head");
  name_ = addLabel({192, 22, 236}, {}, {.style = Looks::PAPER_BODY});
  reward_ = addLabel({192, 104, 236}, {}, {.style = Looks::SMALL, .color = Ink::PAPER_TITLE});
  adopt_ = addButton({245, 146, 150, 48}, "Politics.btnTkAdv", nullptr, {.enabled = false});
  // The button has no handler of its own: a tap on it is caught here like one elsewhere on the
  // card. The finger must also be lifted inside, so sliding off cancels.
  addEventListener(TOUCH, this, [this, onAdopt = std::move(onAdopt)](TouchEvent& event) {
    const Touch* touch = event.getTouch(this, TouchPhase::Ended);
    if (touch && choice_ && adopt_->isEnabled() && hitTest(touch->location(this))) onAdopt(*choice_);
  });
}

void PoliticsDetails::updateView(const PoliticesEventInfo& choice) {
  choice_ = choice;
  head_->setSource(ResourcePath::getHeroHeadImage(choice.icon));
  name_->setText(choice.name);
  Text reward = CapitalType::getName(choice.bonusType) + "+" + std::to_string(choice.amount);
  // The cost follows the bonus only if there is one; a free option shows just the name and "+200",
  // for example.
  if (choice.gold != 0) reward += tr("Politics.politicesEventInfo", choice.gold);
  reward_->setText(reward);
  adopt_->setEnabled(true);
}

}  // namespace game
