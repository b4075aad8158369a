#pragma once
#include "engine/controls/button.h"
#include "game/component/answer_wait.h"
#include "game/net/message/charge.h"

namespace game {

// Paying with money. Whoever sells something for it asks the server whether the player may buy, and hands on
// the answer:
//   ManagerVery::getInstance().pay(reply.canBuy, reply.charges);
// The server delivers; a view learns of it from its next panel.
class ManagerVery final : public Object {
 public:
  static ManagerVery& getInstance();

  // What most requests for leave to buy name as their platformType, and what the others do.
  static i32 listType();
  static i32 platformType();

  void pay(i8 canBuy, const ChargeInfoData& charges);

  // For every button that asks for leave to buy, or buys. Nothing tells when the last answer has come, and a
  // second tap, out of impatience, would buy again.
  static void lockWhilePaying(Button* button) { lockUntil(0, {button}, 3000); }

  // The device's own store, on a platform that has one.
  struct DeviceStore {
    std::function<void(const Text& productId)> pay;
    using OnProducts = std::function<void(List<ChargeInfoData>)>;
    std::function<void(const List<Text>& productIds, OnProducts)> describe;
    std::function<List<Text>()> receipts;                   // of all that was paid and is not finished
    std::function<void(const Text& transactionId)> finish;  // its goods have arrived
  };
  std::optional<DeviceStore> deviceStore;
  bool isIOSVery() const { return deviceStore.has_value(); }
  void requestPurchaseMsg();  // PRODUCTS_REC_SUCC tells that veryArr is there
  void checkReceipts();       // the store has been paid; also whenever a lord enters the game
  std::optional<List<ChargeInfoData>> veryArr;
  List<Text> IosChargedList;  // what the lord has bought there

  static Text productToken(const ChargeInfoData& charges);  // price, name, gold and product, between bars

 private:
  void buyIosHandler(const ChargeInfoData& charges);
  void buyHandler(const ChargeInfoData& charges);
  void yVery(i32 chargeID);
  bool isDescribed(const ChargeInfoData& charges);
};

}  // namespace game
