/*
 * Plays a store's SDK inside the client. One class serves two extensions, a channel and a billing
 * service, and replies to their calls with events instead of return values. A purchase goes
 * through offer() to a dialog, where the tester picks the outcome; the answer function passed
 * along turns that outcome into the event of its side. The channel fetches login tokens and
 * confirms payments at the given address, while billing keeps its purchases in memory until they
 * are consumed.
 */
#include "client/practice_store.h"

#include "engine/codec/json.h"
#include "engine/media/other_programs.h"
#include "engine/net/load.h"
#include "game/component/dialog_flat.h"
#include "game/component/kit.h"
#include "game/component/managers/window_manager.h"

namespace {
using namespace game;

struct Offer {
  Text product, price;
  std::function<void(std::string_view outcome)> answer;  // "paid", "cancelled" or "failed"
};
constexpr Opening<Offer> STORE_DIALOG{31'999};

class StoreDialog final : public DialogFlat {
 public:
  StoreDialog() : DialogFlat({.title = "practiceStore.title", .width = 640, .height = 300}) {}

 private:
  void initialize() override {
    question_ = addLabel({40, 90, 560}, {}, {.style = Looks::LARGE, .align = Align::Center});
    addButton({50, 205, 160}, "practiceStore.pay", [this] { end("paid"); });
    addButton({240, 205, 160}, "practiceStore.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});
    addButton({430, 205, 160}, "practiceStore.fail", [this] { end("failed"); },
              {.style = Looks::SECOND_BUTTON});
    takes(STORE_DIALOG, [this](const Offer& offer) {
      answer_ = offer.answer;
      question_->setText(tr("practiceStore.question", offer.product, offer.price));
    });
  }
  // Reports a cancellation if the dialog closes with the offer still unanswered.
  void onClose() override { tell("cancelled"); }
  // tell() must come before close(): it uses up the answer, so that onClose() cannot report
  // "cancelled" after a payment or a failure.
  void end(std::string_view outcome) {
    tell(outcome);
    if (outcome == "failed") TipManager::bubble(tr("practiceStore.failed"));
    close();
  }
  void tell(std::string_view outcome) {
    // Emptying answer_ before the call means that an offer is answered once, even if the answer
    // itself leads back here.
    if (auto answer = std::exchange(answer_, {})) answer(outcome);
  }

  GLabel* question_ = nullptr;
  std::function<void(std::string_view)> answer_;
};

class PracticeStore final : public Extension {
 public:
  PracticeStore(Text address, bool isBilling) : address_(std::move(address)), isBilling_(isBilling) {}

  Value call(std::string_view function, const Value::ListItems& arguments) override {
    isBilling_ ? asBilling(function, arguments) : asChannel(function, arguments);
    return {};
  }

 private:
  void asChannel(std::string_view function, const Value::ListItems& arguments) {
    if (function == "init") tell("OnInit");
    if (function == "logout") tell("OnLogout");
    if (function == "quitGame") tell("QuitGame");
    // The event carries the body of the reply as the token, or an empty text if the request
    // failed.
    if (function == "login")
      load(this, {.url = address_ + "login"},
           [this](engine::Answer& token) { tell("OnLogin", token ? Text(token.text()) : ""); });
    if (function != "payRequest") return;
    // The payment is JSON text in the sixth argument and the order is the fourth. Text that cannot
    // be parsed gives an empty Value.
    const Value payment = parseJson(arguments.at(5).toText()).value_or(Value());
    offer(payment["tile"].toText(), payment["price"].toText(),
          [this, order = arguments.at(3).toText()](std::string_view outcome) {
            // Other outcomes are passed on unchanged. "paid" counts after the server has accepted
            // the order; if that request fails, the event says "failed".
            if (outcome != "paid") return tell("OnPay", Text(outcome));
            load(this, {.url = address_ + "pay", .variables = {{"order", order}}},
                 [this](engine::Answer& answer) { tell("OnPay", answer ? "paid" : "failed"); });
          });
  }

  void asBilling(std::string_view function, const Value::ListItems& arguments) {
    if (function == "init") tell("initialised");
    if (function == "queryPurchases")
      tell("ownedPurchases", writeJson(Value::table({{"purchases", receipts()}})));
    // erase() returns the number of removed entries, so consuming the same order twice raises the
    // event once.
    if (function == "consume" && owned_.erase(arguments.at(1).toText())) tell("consumeSucceeded");
    if (function != "purchase") return;
    const Text product = arguments.at(0).toText();
    offer(product, tr("practiceStore.somePrice"),
          [=, this, order = arguments.at(2).toText()](std::string_view outcome) {
            // The purchase is listed by queryPurchases until consume removes it. Both "cancelled"
            // and "failed" end as purchaseError.
            if (outcome == "paid") owned_[order] = product;
            tell(outcome == "paid" ? "purchaseSucceeded" : "purchaseError");
          });
  }

  // signedData is JSON written as a text, not a nested table, so whoever reads a receipt has to
  // parse twice.
  Value receipts() const {
    Value::ListItems all;
    for (const auto& [order, product] : owned_) {
      const Text data =
          writeJson(Value::table({{"orderId", order}, {"productId", product}, {"purchaseToken", order}}));
      all.push_back(
          Value::table({{"receipt", Value::table({{"signedData", data}, {"signature", "practice"}})}}));
    }
    return Value::list(std::move(all));
  }

  static void offer(Text product, Text price, std::function<void(std::string_view)> answer) {
    // Both extensions share this window, so the first offer of either one registers it.
    if (!WindowManager::hasWindow(STORE_DIALOG.viewID))
      WindowManager::registWindow(STORE_DIALOG.viewID, [] { return make<StoreDialog>(); },
                                  {.modalAutoHide = false});
    WindowManager::showWindow(STORE_DIALOG, {std::move(product), std::move(price), std::move(answer)},
                              Shown::OnTop);
  }

  // Reports an event asynchronously, as a real SDK does.
  void tell(Text code, Text level = {}) {
    // The texts are captured by copy because the parameters are gone when the timer runs.
    setTimeout(this, 0, [=, this] { status(code, level); });
  }

  const Text address_;
  const bool isBilling_;
  std::map<Text, Text> owned_;  // purchased products by order id, which is also the purchase token
};

}  // namespace

void providePracticeStore(const Text& address) {
  // The flag selects the side: false answers as the channel, true as billing. Each factory holds
  // its own copy of the address.
  Extension::provide("com.lumsee.sdkwq", [=] { return make<PracticeStore>(address, false); });
  Extension::provide("billing", [=] { return make<PracticeStore>(address, true); });
}
