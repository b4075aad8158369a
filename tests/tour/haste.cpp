/*
 * Notices when a request is paid for although the answer to an identical earlier one is still on
 * its way. An answer stands in answers_ from the moment the realm says it until the client
 * receives it, and each new request is compared with those waiting. A logout drops all waiting
 * answers.
 */
#include "tests/tour/haste.h"

#include "engine/core/clock.h"
#include "game/constant/application_cmd.h"
#include "game/net/message/common.h"
#include "game/net/message_name.h"

namespace game {

HasteWatch::HasteWatch(realm::GameServer& server) {
  server.said.add(this, [this](i32 reply, i32 request) {
    constexpr std::size_t NONE = -1;
    // The answered request is not in asked_ yet, so the present size is the index at which
    // onRequest will store it.
    const bool isAnswer = request != 0 && request != CommonCGMessage::CG_PING.id;
    // A request counts as heard after the realm has answered it.
    if (reply != CommonGCMessage::GC_PING.id) answers_.push_back({reply, isAnswer ? asked_.size() : NONE});
  });
  server.heard.add(this, &HasteWatch::onRequest);
  Receiver::arriving().add(this, &HasteWatch::onReply);
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, this, [this] { answers_.clear(); });
}

void HasteWatch::onRequest(realm::Session& session, i32 id, ByteView body) {
  using namespace RoleProperties;
  if (id == CommonCGMessage::CG_PING.id) return;
  const Asked now{id, Text(body.begin(), body.end()), Clock::millis()};
  const i32 gold =
      session.isInGame() ? session.number(ROLEBASE_GOLDOFGIFT) + session.number(ROLEBASE_GOLDOFCHARGE) : 0;
  const bool isPaid = gold < std::exchange(gold_, gold);
  const auto answersTheSame = [&](const Answer& answer) {
    // This skips NONE, the largest index, and also the answer to the present request, which is why
    // asked_ may grow only after the comparison.
    if (answer.request >= asked_.size()) return false;
    const Asked& earlier = asked_[answer.request];
    return earlier.id == id && earlier.body == now.body && earlier.at != now.at;  // one tap may buy several
  };
  if (isPaid && fault_.empty() && std::ranges::any_of(answers_, answersTheSame))
    fault_ = Text(messageName(id)) + " was paid for before the first answer was there";
  asked_.push_back(now);
}

// The realm speaks in order, but not all that it says is heard.
void HasteWatch::onReply(i32 id) {
  // An arrival also settles what was said before it: if 7, 8 and 9 are waiting and 8 arrives, only
  // 9 remains. An unknown reply changes nothing.
  const auto at = std::ranges::find(answers_, id, &Answer::reply);
  if (at != answers_.end()) answers_.erase(answers_.begin(), at + 1);
}

}  // namespace game
