#include "game/net/message/charge.h"

#include "game/service/sdk/analytics.h"
#include "game/service/sdk/sdk_manager.h"

namespace game {
using namespace ChargeGCMessage;

// Confirms a purchase to the device's store, which keeps it until the goods were delivered.
// Provisional: 1 is taken for success, as in the other answers of the family. Told too early, it would lose
// them.
constexpr auto confirmDelivery = [](const auto& check) {
  if (check.result == 1)
    SDKManager::deliverProduct(check.inAppPurchaseDataStr, check.inAppPurchaseDataSignature,
                               check.extradataDataStr);
};

RECEIVE(ChargeGCMessage)
    .on(GC_HUAWEI_VERIFY_CHECK_RESULT, confirmDelivery)
    .on(GC_HONOR_VERIFY_CHECK_RESULT, confirmDelivery)
    .on(GC_TRACKINGIO_PAYMENT_REPORT, [](const auto& payment) {
      Analytics::yvery(payment.transactionId, payment.paymentType, payment.currencyType,
                       payment.currencyAmount);
    });

}  // namespace game
