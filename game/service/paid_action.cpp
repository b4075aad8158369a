#include "game/service/paid_action.h"

#include "engine/core/clock.h"
#include "framework/util/string_util.h"
#include "game/base/words.h"
#include "game/component/answer_wait.h"
#include "game/constant/application_cmd.h"
#include "game/model/capital_type.h"
#include "game/net/message/common.h"

namespace game {
namespace {

// A view that waits for a price, and then for the player's answer to it. One that acts on the yes itself
// calls the purchase off when it closes: the player would pay, and nothing would follow.
class Purchase final : public Object, public Registration {
 public:
  Purchase(Owner& view, i32 action, List<i32> parameters, std::function<void()> onYes,
           std::function<void()> onNo)
      : type(action), parameters(std::move(parameters)), acts_(onYes != nullptr) {
    joinOwner(view);
    waiting_ = setTimeout(
        this, ANSWER_PATIENCE, onNo ? onNo : [] {});
    listen(ApplicationCMD::GC_CONSUME_COST_OK + type, std::move(onYes));
    listen(ApplicationCMD::GC_CONSUME_COST_CANCEL + type, std::move(onNo));
    endWithSession();
  }
  void end();
  bool takeQuestion(const Text& question) {  // false when it is called off
    clearTimer(waiting_);
    question_ = question;
    return !isCalledOff_;
  }
  const i32 type;
  const List<i32> parameters;

 private:
  void listen(const Action<>& answer, std::function<void()> call) {
    NResponder::add(answer, this, [this, call = std::move(call)] {
      auto answered = call;
      end();
      if (answered) answered();
    });
  }
  void endWithSession() { NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, this, &Purchase::end); }
  void ownerEnded() override {
    const Ref<Purchase> alive = this;
    const Text question = question_;
    if (!acts_ || !question.empty()) {
      end();
      if (acts_) withdrawQuestion(question);
      return;
    }
    isCalledOff_ = true;  // it stays until the price comes
    endAll();
    endWithSession();
  }
  const bool acts_;
  bool isCalledOff_ = false;
  Text question_;  // empty before the price
  TimerId waiting_ = 0;
};

List<Ref<Purchase>>& purchases() {
  static auto* open = new List<Ref<Purchase>>;
  return *open;
}

void Purchase::end() {
  Ref<Purchase> self = this;
  leaveOwner();
  endAll();
  std::erase(purchases(), self);
}

}  // namespace

Text priceQuestion(i32 consumeType, i32 cost) {
  Text known = chosenText("consume.", PaidAction::taughtName(consumeType), {});
  if (known.empty()) known = chosenText("consume.type", consumeType, "common.spendGold");
  return StringUtil::substitute(known, cost);
}

void askIfGold(i32 currency, i32 price, const Words& question, const AlertAction& pay) {
  CapitalType::isGold(currency) && price > 0 ? askPlayer(tr(question, price), pay) : pay.callBack();
}

void buyOrAsk(const PaidAction& action, const List<i32>& parameters, const Words& question,
              const AlertAction& request) {
  action != 0 ? CommonCGMessage::CG_REQUEST_CONSUME(action, parameters) : askPlayer(tr(question), request);
}

void buyFor(Owner& view, const PaidAction& action, const List<i32>& parameters, std::function<void()> onYes,
            std::function<void()> onNo) {
  for (const Ref<Purchase>& open : List<Ref<Purchase>>(purchases()))
    if (open->type == action &&
        (open->owner() == &view || (!open->owner() && open->parameters == parameters)))
      open->end();
  if (onYes || onNo)
    purchases().push_back(make<Purchase>(view, action, parameters, std::move(onYes), std::move(onNo)));
  CommonCGMessage::CG_REQUEST_CONSUME(action, parameters);
}

bool mayAskToPay(i32 action, const List<i32>& parameters, const Text& question) {
  bool isWanted = true;
  for (const Ref<Purchase>& open : List<Ref<Purchase>>(purchases()))
    if (open->type == action && open->parameters == parameters && !open->takeQuestion(question)) {
      open->end();
      isWanted = false;
    }
  return isWanted;
}

}  // namespace game
