#pragma once
#include "game/net/message/charge.h"

namespace game {

// Pays through the store's billing. A purchase stays the account's until the game server has answered its
// receipt, so one that was lost on its way is sent again at the next occasion.
class InAppPurchaseManager final : public Object {
 public:
  static InAppPurchaseManager& getInstance();

  void startBillingService();
  void purchaseItem(const Text& itemId, const Text& orderID);
  void reloadInventory();  // whenever the recharge screen opens
  void loadItemDetails(const List<Text>& allItems);

 private:
  void onStatus(const Text& code, const Text& level);
  void sendReceipts();
  void consume(const Of<ChargeGCMessage::GC_PLATFORM_RECIEPT_VERIFY_RESULT>& result);

  bool isServiceReady_ = false;
  u32 roleSession_ = 0;  // in which a role has entered the game
  Value unsent_;         // the purchases that wait for that
};

}  // namespace game
