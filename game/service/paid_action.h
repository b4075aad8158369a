#pragma once
#include "engine/core/callback.h"
#include "engine/core/object.h"
#include "game/constant/consume_type.h"

namespace game {

// What the player is asked before he pays: the action's own text, or a general one for a number that the
// texts do not know.
Text priceQuestion(i32 consumeType, i32 cost);

void buyFor(Owner& view, const PaidAction& action, const List<i32>& parameters, std::function<void()> onYes,
            std::function<void()> onNo);

// How a feature sells something: the server names the price, the player agrees, the server does it. What was
// bought arrives as the feature's own message.
//   buy(this, ConsumeType::COLLECT_TOKEN, {intentionId, 1});
//   buy(this, ConsumeType::BLOC_INSPIRE, {}, &BlocDialog::inspire, &BlocDialog::enableButtons);
// One of the two is called, once; neither when the view has ended by then, has asked again, or the session is
// over. A price that does not come within some seconds counts as a no, and a yes after it still as one. Each
// is a method of the view, a lambda or nullptr. When a view that hears the yes ends, so does the question.
template <class O, class Y = std::nullptr_t, class N = std::nullptr_t>
void buy(O* view, const PaidAction& action, const List<i32>& parameters = {}, Y onYes = nullptr,
         N onNo = nullptr) {
  auto callable = [view]<class F>(F function) -> std::function<void()> {
    if constexpr (std::is_null_pointer_v<F>)
      return {};
    else
      return ownedCallable<void>(view, std::move(function));
  };
  buyFor(*view, action, parameters, callable(onYes), callable(onNo));
}

// Before the player is asked, or pays without a question: false when the view has ended that wanted to hear
// it.
bool mayAskToPay(i32 action, const Text& question);

}  // namespace game
