// The server side of the practice store (client/practice_store.cpp): its accounts and orders.
#include "engine/codec/json.h"
#include "game/net/message/charge.h"
#include "realm/features/shops/store/store.h"
#include "realm/server/memory.h"

namespace realm {
namespace {
using namespace ChargeCGMessage;
using namespace ChargeGCMessage;

// Orders are never removed, because an order's id is its position in the list plus one.
class Orders final : public Object {
 public:
  Text open(Role& role, i32 chargeID) {
    orders_.push_back({&role, chargeID});
    return std::to_string(orders_.size());
  }
  bool pay(const Text& id) {
    // Id 1 is index 0. Id 0 gives -1, which turns into a huge index and fails the range test.
    const auto index = static_cast<std::size_t>(Value(id).toInt() - 1);
    // An order that was already paid also gives true. isDelivered is what prevents a second
    // delivery.
    return index < orders_.size() && (orders_[index].isPaid = true);
  }
  // Delivers paid orders. Orders paid while the player was disconnected are delivered at the next login.
  void deliver(Session& player) {
    // The exchange is the last test, so an order is marked only if it is this player's, is paid,
    // and deliverCharge is set. Until then it stays open for a later call.
    for (Order& order : orders_)
      if (order.role == &player.role() && order.isPaid && deliverCharge &&
          !std::exchange(order.isDelivered, true))
        deliverCharge(player, order.chargeID);
  }

 private:
  struct Order {
    Role* role = nullptr;
    i32 chargeID;
    bool isPaid = false, isDelivered = false;
  };
  List<Order> orders_;
};

Text fieldOf(const WebRequest& request, const char* name) {
  // A missing field reads as empty text, so at() is never asked for an absent name.
  return request.query.contains(name) ? request.query.at(name) : Text();
}

}  // namespace

ANSWERS {
  Orders* orders = server.keep(make<Orders>());
  server.entered.add(orders, &Orders::deliver);

  web.on("/store/login", [&accounts = realm.accounts](const WebRequest&) {
    // All store logins share this one account. It is created on the first request, and its token
    // is reused once set.
    Account* account = accounts.find("store customer");
    if (!account) account = accounts.add("store customer", Memory::secret(12));
    if (account->token.empty()) account->token = Memory::secret(24);
    return account->token;
  });
  server.on(CG_REQUEST_ORDER_ID,
            [=](Session& player, i32, const Text&, const Text& token, const Text&, i32 chargeID) {
              player.send(GC_ORDER_ID, {.orderID = orders->open(player.role(), chargeID), .token = token});
            });
  web.on("/store/pay", [=, &server](const WebRequest& request) -> WebAnswer {
    if (!orders->pay(fieldOf(request, "order"))) return WebAnswer::notFound();
    // The request names only the order, so every player in the game is tried, and deliver picks
    // out the owner by role.
    for (const Ref<Session>& player : server.sessions())
      if (player->isInGame()) orders->deliver(*player);
    return "paid";
  });
  server.on(CG_PLATFORM_RECIEPT_VERIFY, [=](Session& player, i32 platform, const Text& data) {
    const Value purchase = parseJson(data).value_or(Value());
    if (orders->pay(purchase["orderId"].toText())) orders->deliver(player);
    // Sent whether or not the order was found.
    player.send(GC_PLATFORM_RECIEPT_VERIFY_RESULT,
                {.platformId = platform,
                 .itemId = purchase["productId"].toText(),
                 .fullData = writeJson(Value::table({{"data", purchase}}))});
  });
}

}  // namespace realm
