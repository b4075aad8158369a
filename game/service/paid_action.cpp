#include "game/service/paid_action.h"

#include "engine/core/clock.h"
#include "engine/core/errors.h"
#include "engine/core/user_input.h"
#include "framework/util/string_util.h"
#include "game/component/answer_wait.h"
#include "game/component/g_alert.h"
#include "game/constant/application_cmd.h"
#include "game/model/capital_type.h"
#include "game/model/consume_manager.h"
#include "game/model/session_model.h"
#include "game/service/message_manager.h"

namespace game {
namespace {

// The prices that the player has asked for and not heard yet. Who taps again before the price comes wants one
// purchase: a decision about it settles all the requests that were sent until then. Who selects something else,
// opens another view or buys another thing of the kind before it comes has left the purchase: a question about
// "this" one would mislead him.
struct AskedPrices final : SessionModel<AskedPrices> {
  enum class Request { None, Open, Left, Settled };
  struct Price {
    i32 action;
    List<i32> parameters;
    i64 askedAt;
    bool isSettled = false;
    std::optional<i64> choices = {};  // how many the player had made after the tap that asked
    Request state() const {
      if (isSettled) return Request::Settled;
      // Without parameters it concerns nothing that he can select: a larger bag, a cooldown, another attempt.
      const bool isTurnedFrom = !parameters.empty() && choices && *choices != UserInput::choices;
      return isTurnedFrom ? Request::Left : Request::Open;
    }
    bool isFor(i32 wanted, const List<i32>& with) const { return action == wanted && parameters == with; }
  };
  void ask(i32 action, const List<i32>& parameters) {
    if (std::ranges::any_of(prices, [&](const Price& price) {
          return price.choices && price.action == action && price.parameters != parameters;
        }))
      ++UserInput::choices;
    prices.push_back({action, parameters, Clock::millis()});
    setTimeout(this, 0, [this] {
      for (Price& price : prices)
        if (!price.choices) price.choices = UserInput::choices;
    });
  }
  // Which of several equal requests a price answers cannot be told, and no price comes for a refused one. So
  // open requests go first: a settled one that was refused must not cost the player his next purchase.
  Request take(i32 action, const List<i32>& parameters) {
    std::erase_if(prices,
                  [](const Price& price) { return Clock::millis() - price.askedAt > ANSWER_PATIENCE; });
    for (const Request state : {Request::Open, Request::Left, Request::Settled}) {
      const auto found = std::ranges::find_if(prices, [&](const Price& price) {
        return price.state() == state && price.isFor(action, parameters);
      });
      if (found == prices.end()) continue;
      if (state != Request::Left)
        prices.erase(found);  // a price that is told twice brings no question either
      return state;
    }
    return Request::None;
  }
  void settle(i32 action, const List<i32>& parameters) {
    for (Price& price : prices) price.isSettled |= price.isFor(action, parameters);
  }
  List<Price> prices;
};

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
    onNo_ = std::move(onNo);
    NResponder::add(ApplicationCMD::GC_CONSUME_COST_CANCEL + type, this, &Purchase::refuse);
    endWithSession();
  }
  void end();
  void refuse() {
    const auto answered = onNo_;
    end();
    if (answered) answered();
  }
  // Releases a view that waits for a price. One whose question is open still waits for the answer to it, and
  // one that has ended hears nothing.
  void leave() {
    if (isCalledOff_) return end();
    if (question_.empty()) refuse();
  }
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
  std::function<void()> onNo_;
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

// Before the player is asked, or pays without a question: false when the view that wanted to hear of it has
// ended.
bool mayAskToPay(i32 action, const List<i32>& parameters, const Text& question) {
  bool isWanted = true;
  for (const Ref<Purchase>& open : List<Ref<Purchase>>(purchases()))
    if (open->type == action && open->parameters == parameters && !open->takeQuestion(question)) {
      open->end();
      isWanted = false;
    }
  return isWanted;
}

// Ends the waits for a purchase that the player has left, but not those for another one of the same kind.
void leave(i32 action, const List<i32>& parameters) {
  for (const Ref<Purchase>& open : List<Ref<Purchase>>(purchases()))
    if (open->type == action && open->parameters == parameters) open->leave();
}

// A view waits for the player's answer; without a number there is none but no.
bool isForSale(const PaidAction& action) {
  if (action != 0) return true;
  note("refused a paid action without a number: " + Text(action.name()));
  TipManager::bubble(tr("common.notForSale"));
  NResponder::dispatch(ApplicationCMD::GC_CONSUME_COST_CANCEL + action);
  return false;
}

void accept(i32 type, const List<i32>& parameters) {
  AskedPrices::instance().settle(type, parameters);
  CommonCGMessage::CG_CONFIRM_CONSUME(type, parameters);
  NResponder::dispatch(ApplicationCMD::GC_CONSUME_COST_OK.heardAs(type));
}

void refuse(i32 type, const List<i32>& parameters) {
  AskedPrices::instance().settle(type, parameters);
  NResponder::dispatch(ApplicationCMD::GC_CONSUME_COST_CANCEL.heardAs(type));
}

}  // namespace

void CommonCGMessage::CG_REQUEST_CONSUME(const PaidAction& action, const List<i32>& parameters) {
  if (!isForSale(action)) return;
  AskedPrices::instance().ask(action, parameters);
  Unchecked::CG_REQUEST_CONSUME(action, parameters);
}

void CommonCGMessage::CG_CONFIRM_CONSUME(const PaidAction& action, const List<i32>& parameters) {
  if (isForSale(action)) Unchecked::CG_CONFIRM_CONSUME(action, parameters);
}

Text priceQuestion(i32 consumeType, i32 cost) {
  Text known = chosenText("consume.", PaidAction::taughtName(consumeType), {});
  if (known.empty()) known = chosenText("consume.type", consumeType, "common.spendGold");
  return StringUtil::substitute(known, cost);
}

void askIfGold(i32 currency, i32 price, const Words& question, const AlertAction& pay) {
  CapitalType::isGold(currency) && price > 0 ? askPlayer(tr(question, price), pay) : pay.callBack();
}

void buyFor(Owner& view, const PaidAction& action, const List<i32>& parameters, std::function<void()> onYes,
            std::function<void()> onNo) {
  for (const Ref<Purchase>& open : List<Ref<Purchase>>(purchases()))
    if (open->type == action && open->parameters == parameters && (open->owner() == &view || !open->owner()))
      open->end();
  if (onYes || onNo)
    purchases().push_back(make<Purchase>(view, action, parameters, std::move(onYes), std::move(onNo)));
  CommonCGMessage::CG_REQUEST_CONSUME(action, parameters);
}

void askToPay(const Of<CommonGCMessage::GC_CONSUME_COST>& price) {
  const i32 type = price.consumeType;
  const List<i32>& parameters = price.consumeParameters;
  const Text question = priceQuestion(type, price.cost);
  const AskedPrices::Request asked = AskedPrices::instance().take(type, parameters);
  if (asked == AskedPrices::Request::Settled) return;
  const bool isSilent = !ConsumeManager::checkNeedAlert(type);
  if (asked == AskedPrices::Request::Left && !isSilent) return leave(type, parameters);
  if (!mayAskToPay(type, parameters, question)) return AskedPrices::instance().settle(type, parameters);
  // Who wants no question has agreed to what he asks for, not to a price that is told twice or by itself.
  if (isSilent && asked != AskedPrices::Request::None) return accept(type, parameters);
  MessageManager& connection = MessageManager::instance();
  // Nothing is bought once the line is gone, whether the client has told the player yet or not.
  auto onYes = [=, session = connection.session()] {
    MessageManager::instance().isInSession(session) ? accept(type, parameters) : refuse(type, parameters);
  };
  // Who agrees to a free one for good has not agreed to what the next one costs.
  const bool isFree = price.cost == 0 && question != priceQuestion(type, 1);
  List<i32> purchase = parameters;
  purchase.push_back(type);
  requestAlert({.message = question,
                .accept = {&connection, onYes},
                .refuse = {&connection, [=] { refuse(type, parameters); }},
                .alertID = isFree || isSilent ? -1 : ConsumeManager::alertOf(type),
                .subject = purchase});
}

}  // namespace game
