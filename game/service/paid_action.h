#pragma once
#include "engine/core/callback.h"
#include "engine/core/object.h"
#include "game/base/words.h"
#include "game/component/managers/alerts.h"
#include "game/constant/consume_type.h"
#include "game/net/message/common.h"

namespace game {

// The question before a purchase: the text of the action, or a general one if there is none.
Text priceQuestion(i32 consumeType, i32 cost);

void buyFor(Owner& view, const PaidAction& action, const List<i32>& parameters, std::function<void()> onYes,
            std::function<void()> onNo);

// Buys something: the server sends the price, the player confirms, and the server executes the purchase. The
// result arrives as a message of the feature.
//   buy(this, ConsumeType::COLLECT_TOKEN, {intentionId, 1});
//   buy(this, ConsumeType::BLOC_INSPIRE, {}, &BlocDialog::inspire, &BlocDialog::enableButtons);
// Calls one of the two callbacks once, or neither if the view or session has ended or the view has started
// the same purchase again. If no price arrives in time, onNo is called at once; a price that comes later is
// asked about all the same, and its answer is heard, too. Each callback is a method of the view, a lambda or
// nullptr. When a view that hears the yes ends, so does the question.
// What may end before the player answers is bought for a phase, and the question ends with it:
//   buy(cooldown_->whileRunning(), ConsumeType::ARENA_CD);
template <class O, class Y = std::nullptr_t, class N = std::nullptr_t>
void buy(O* view, const PaidAction& action, const List<i32>& parameters = {}, Y onYes = nullptr,
         N onNo = nullptr) {
  auto callable = [view]<class F>(F function) -> std::function<void()> {
    if constexpr (std::is_null_pointer_v<F>)
      return {};
    else
      return ownedCallable<void>(view, std::move(function));
  };
  std::function<void()> yes = callable(onYes);
  if (constexpr bool isPhase = !std::derived_from<O, Object>; isPhase && !yes) yes = [] {};
  buyFor(*view, action, parameters, std::move(yes), callable(onNo));
}

// For purchases with a request of their own. When the view knows the price, the player is asked before gold is
// spent; other currencies are spent at once.
//   askIfGold(offer.currency, offer.price, "consume.unlockHorse", {this, [id] { CG_HORSE_UNLOCK(id); }});
void askIfGold(i32 currency, i32 price, const Words& question, const AlertAction& pay);
// When no message tells the price, the action is bought as any other, so that the server names it. On servers
// that have no number for the action the player is asked without a price, and the request follows.
template <class O, class F>
void buyOrAsk(O* owner, const PaidAction& action, const List<i32>& parameters, const Words& question,
              F request) {
  action != 0 ? buy(owner, action, parameters) : askPlayer(tr(question), {owner, std::move(request)});
}

void askToPay(const Of<CommonGCMessage::GC_CONSUME_COST>& price);  // called when the server tells a price

}  // namespace game
