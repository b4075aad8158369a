/*
 * Answers the client's pings, its purchases of paid actions and its requests for help texts. A
 * ping also compares the client's clock with the server's, and a jump forward is published through
 * clientLeapt(). A paid action takes two messages: the first is answered with a price, the second
 * charges the gold and delivers. Nothing is kept between them, so the price is worked out anew
 * from the parameters.
 */
#include "game/net/message/common.h"

#include "engine/core/clock.h"
#include "engine/core/errors.h"
#include "realm/server/belongings.h"
#include "realm/server/leaps.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

// The stored lead moves only when the client has gained more than JITTER, so small gains add up.
// With a stored lead of 1000, a lead of 1300 changes nothing, and 1600 is then reported as a gain
// of 600. A client that falls behind leaves the stored lead as it is.
void compareClocks(Session& player, i32 clientTime) {
  constexpr i64 JITTER = 500;
  const i64 lead = clientTime - Clock::millis();
  Value& before = player.role().features["clientLead"];
  const i64 gained = before.isNone() ? 0 : lead - before.toInt64();
  if (!before.isNone() && gained <= JITTER) return;
  // Stored before the signal, so that one jump is reported once. The first ping just sets the
  // starting point.
  before = lead;
  player.expectsNews();
  if (gained != 0) clientLeapt()(player, gained);
}

}  // namespace

Signal<Session&, i64>& clientLeapt() {
  static Signal<Session&, i64> signal;
  return signal;
}

ANSWERS {
  using namespace CommonCGMessage;
  // The client has restarted its clock.
  server.entered.add(&server, [](Session& player) { player.role().features["clientLead"] = Value(); });
  using namespace CommonGCMessage;
  server.on(CG_PING, [&server](Session& player, i32 clientTime) {
    // Messages caused by a time jump are not replies to the ping, so they are not sent when speaksUnasked is
    // false.
    if (player.isInGame() && server.speaksUnasked) compareClocks(player, clientTime);
    player.send(GC_PING, {.clientTime = clientTime, .serverTime = static_cast<i32>(Clock::now() / 1000)});
  });

  server.on(Unchecked::CG_REQUEST_CONSUME, [&server](Session& player, i32 action,
                                                     const List<i32>& parameters) {
    const auto* sale = server.sale(action);
    if (!sale) return note("The realm does not sell the paid action " + std::to_string(action));
    // A negative price means that the action is not available now. The player has already received the
    // reason.
    const i32 cost = sale->price(player, parameters);
    if (cost >= 0)
      player.send(GC_CONSUME_COST, {.consumeType = action, .consumeParameters = parameters, .cost = cost});
  });
  server.on(Unchecked::CG_CONFIRM_CONSUME,
            [&server](Session& player, i32 action, const List<i32>& parameters) {
              const auto* sale = server.sale(action);
              if (!sale) return note("The realm does not sell the paid action " + std::to_string(action));
              const i32 cost = sale->price(player, parameters);
              if (cost < 0) return;
              // Payment comes before delivery, so a player who cannot pay receives nothing.
              if (!player.pay(cost)) return tell(player, "You do not have enough gold. | 金币不足。");
              sale->deliver(player, parameters);
            });
  server.helps[1000] = {
      "Before you spend gold on something that is ticked here, you are told its price and asked. | "
      "勾选的项目在花费金币前会告知价格并请您确认。",
      "Without the tick it is bought at once. | 未勾选的项目将直接购买。",
      "For a few things you are always asked. | 少数项目始终需要确认。"};
  server.on(CG_GET_HELP_INFO, [&server](Session& player, i32 id) {
    List<Markup> lines;
    if (!server.helps.contains(id)) note("The realm has no help with the number " + std::to_string(id));
    for (const Text& line : server.helps[id]) lines.push_back(say(player, line));
    player.send(GC_GET_HELP_INFO, {.id = id, .descs = lines});
  });
}

}  // namespace realm
