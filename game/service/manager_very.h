#pragma once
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

  // The device's own store, on a platform that has one: it starts the payment of a product.
  std::function<void(const Text& productId)> deviceStore;
  bool isIOSVery() const { return deviceStore != nullptr; }
  // It also describes the products that the server names.
  using OnProducts = std::function<void(List<ChargeInfoData>)>;
  std::function<void(const List<Text>& productIds, OnProducts)> deviceProducts;
  void requestPurchaseMsg();  // PRODUCTS_REC_SUCC tells that veryArr is there
  std::optional<List<ChargeInfoData>> veryArr;
  List<Text> IosChargedList;

  static Text productToken(const ChargeInfoData& charges);  // price, name, gold and product, between bars

 private:
  void onKinds(const Of<ChargeGCMessage::GC_IOS_CHARGE_KINDS>& reply);
  void buyIosHandler(const ChargeInfoData& charges);
  void buyHandler(const ChargeInfoData& charges);
  void yVery(i32 chargeID);
  bool isDescribed(const ChargeInfoData& charges);
};

}  // namespace game
