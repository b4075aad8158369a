#pragma once
#include "game/net/message/charge.h"

namespace game {

// Payments through the store's billing service. A purchase stays open until the game server has confirmed its
// receipt, so a lost receipt is sent again.
class InAppPurchaseManager final : public Object {
 public:
  static InAppPurchaseManager& getInstance();

  void startBillingService();
  void purchaseItem(const Text& itemId, const Text& orderID);
  void reloadInventory();  // called when the recharge screen opens
  void loadItemDetails(const List<Text>& allItems);

 private:
  void onStatus(const Text& code, const Text& level);
  void sendReceipts();
  void consume(const Of<ChargeGCMessage::GC_PLATFORM_RECIEPT_VERIFY_RESULT>& result);

  bool isServiceReady_ = false;
  u32 roleSession_ = 0;  // session in which a role has entered the game
  Value unsent_;         // purchases that wait for a session
};

}  // namespace game
