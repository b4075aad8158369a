#pragma once
#include "engine/controls/button.h"
#include "game/component/answer_wait.h"
#include "game/net/message/charge.h"

namespace game {

// Payments with real money. A feature asks the server whether the player may buy, and passes on the reply:
//   ManagerVery::getInstance().pay(reply.canBuy, reply.charges);
// The server delivers the goods; views receive them with their next panel.
class ManagerVery final : public Object {
 public:
  static ManagerVery& getInstance();

  // The platformType that most purchase requests contain, and what the others contain.
  static i32 listType();
  static i32 platformType();

  // Each tap on a purchase button pays for a product once, however often the server answers.
  void pay(i8 canBuy, const ChargeInfoData& charges);

  // For all purchase buttons, when they are tapped: disabled for three seconds, because there is no message
  // that marks the end of a purchase, and a second tap would buy again.
  static void lockWhilePaying(Button* button);

  // The in-app store of the device's platform, if there is one.
  struct DeviceStore {
    std::function<void(const Text& productId)> pay;
    using OnProducts = std::function<void(List<ChargeInfoData>)>;
    std::function<void(const List<Text>& productIds, OnProducts)> describe;
    std::function<List<Text>()> receipts;                   // of all paid purchases that are not finished
    std::function<void(const Text& transactionId)> finish;  // called when the goods were delivered
  };
  std::optional<DeviceStore> deviceStore;
  bool isIOSVery() const { return deviceStore.has_value(); }
  void requestPurchaseMsg();  // raises PRODUCTS_REC_SUCC when veryArr is available
  void checkReceipts();       // called after a payment, and when a lord enters the game
  std::optional<List<ChargeInfoData>> veryArr;
  List<Text> IosChargedList;  // ids of the lord's purchases there

  // Price, name, gold and product, separated by bars.
  static Text productToken(const ChargeInfoData& charges);

 private:
  void buyIosHandler(const ChargeInfoData& charges);
  void buyHandler(const ChargeInfoData& charges);
  void yVery(i32 chargeID);
  bool isDescribed(const ChargeInfoData& charges);
};

}  // namespace game
