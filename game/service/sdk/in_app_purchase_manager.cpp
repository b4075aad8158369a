/*
 * Sells products through the Billing extension and closes a purchase after the server has answered
 * its receipt. Once startBillingService has run, the status "initialised" sets isServiceReady_ and
 * queries the purchases; they come back as "ownedPurchases", sendReceipts passes them to the
 * server, and its result leads to consume. A successful purchase or consumption starts the query
 * again.
 */
#include "game/service/sdk/in_app_purchase_manager.h"

#include "engine/codec/json.h"
#include "framework/core/singleton_factory.h"
#include "game/base/game_state.h"
#include "game/component/managers/tip_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/player_model_locator.h"
#include "game/model/service_manager.h"
#include "game/service/sdk/sdk_type.h"
#include "game/service/sdk/services.h"

namespace game {

constexpr std::string_view BILLING = "Billing";

InAppPurchaseManager& InAppPurchaseManager::getInstance() { return SingletonFactory<InAppPurchaseManager>(); }

void InAppPurchaseManager::startBillingService() {
  Bridge& billing = bridgeOfService(BILLING);
  if (!billing.hasContext()) return Log::log(this, "billing is not supported");
  // Listeners are added once, while init below is sent at each call, so purchaseItem can use this
  // method to try again.
  if (billing.status.empty()) {
    isServiceReady_ = false;
    callService(BILLING, "setLogging", {true});
    billing.status.add(this, &InAppPurchaseManager::onStatus);
    NResponder::add(ChargeGCMessage::GC_PLATFORM_RECIEPT_VERIFY_RESULT, this, &InAppPurchaseManager::consume);
    NResponder::add(ApplicationCMD::ON_GAME_ENTER, &billing, [this] {
      roleSession_ = GameState::session();
      // if the reply to a receipt was lost, the store still lists the purchase
      unsent_.isNone() ? reloadInventory() : sendReceipts();
    });
  }
  if (const Value key = ServiceManager::getGooglePublicKey(); !key.isNone())
    callService(BILLING, "init", {key, true});
}

void InAppPurchaseManager::onStatus(const Text& code, const Text& level) {
  // Must be set before reloadInventory, which does nothing without it.
  if (code == "initialised") isServiceReady_ = true;
  if (code == "initialised" || code == "purchaseSucceeded" || code == "consumeSucceeded") reloadInventory();
  if (code != "ownedPurchases") return;
  unsent_ = parseJson(level).value_or(Value())["purchases"];
  sendReceipts();
}

void InAppPurchaseManager::sendReceipts() {
  // Returns before unsent_ is emptied, so a list that arrives before a role has entered in the
  // current session is kept for ON_GAME_ENTER.
  if (roleSession_ == 0 || roleSession_ != GameState::session()) return;
  // Once emptied, the next ON_GAME_ENTER queries the store instead of sending an old list again.
  const Value purchases = std::exchange(unsent_, {});
  for (const Value& purchase : purchases.items()) {
    const Value& receipt = purchase["receipt"];
    ChargeCGMessage::CG_PLATFORM_RECIEPT_VERIFY(SDKType::PlatformID(), receipt["signedData"].toText(),
                                                writeJson(Value::table({{"sign", receipt["signature"]}})));
  }
}

void InAppPurchaseManager::consume(const Of<ChargeGCMessage::GC_PLATFORM_RECIEPT_VERIFY_RESULT>& result) {
  const Text token = parseJson(result.fullData).value_or(Value())["data"]["purchaseToken"].toText();
  // Without a token the purchase stays open, so a later query lists it again.
  if (!token.empty()) callService(BILLING, "consume", {result.itemId, token});
}

void InAppPurchaseManager::purchaseItem(const Text& itemId, const Text& orderID) {
  // An order is not kept for later if the service is not ready; the player has to buy again.
  if (isServiceReady_ && bridgeOfService(BILLING).hasContext()) {
    callService(BILLING, "purchase", {itemId, player().roleUUIDStr, orderID});
    return;
  }
  startBillingService();
  TipManager::bubble("<font size='25'><b>Google Play Service not ready,Please try later</b></font>");
}

void InAppPurchaseManager::reloadInventory() {
  if (isServiceReady_) callService(BILLING, "queryPurchases");
}

void InAppPurchaseManager::loadItemDetails(const List<Text>& allItems) {
  if (isServiceReady_)
    callService(BILLING, "queryProducts", {Value::list({allItems.begin(), allItems.end()}), Value::list()});
}

}  // namespace game
