#include "tests/tour/haste.h"

#include "engine/core/clock.h"
#include "game/constant/application_cmd.h"
#include "game/net/message/common.h"
#include "game/net/message_name.h"

namespace game {

HasteWatch::HasteWatch(realm::GameServer& server) {
  // The realm says what answers a request before the request counts as heard.
  server.said.add(this, [this](i32 reply, i32 request) {
    if (reply != CommonGCMessage::GC_PING.id)
      answers_.push_back({reply, {.id = request, .body = {}, .at = -1}});
  });
  server.heard.add(this, &HasteWatch::onRequest);
  Receiver::arriving().add(this, &HasteWatch::onReply);
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, this, [this] { answers_.clear(); });
}

void HasteWatch::onRequest(realm::Session& session, i32 id, ByteView body) {
  if (id == CommonCGMessage::CG_PING.id) return;
  const Asked asked{id, Text(body.begin(), body.end()), Clock::millis()};
  const i32 gold = !session.isInGame() ? 0
                                       : session.number(RoleProperties::ROLEBASE_GOLDOFGIFT) +
                                             session.number(RoleProperties::ROLEBASE_GOLDOFCHARGE);
  const bool isPaid = gold < std::exchange(gold_, gold);
  const auto isEarlier = [&](const Answer& answer) {
    return answer.request == asked && answer.request.at >= 0 && answer.request.at != asked.at;
  };
  if (isPaid && fault_.empty() && std::ranges::any_of(answers_, isEarlier))
    fault_ = Text(messageName(id)) + " was paid for before the first answer was there";
  for (Answer& answer : answers_)
    if (answer.request.at < 0 && answer.request.id == id) answer.request = asked;
}

// The realm speaks in order, but not all that it says is heard.
void HasteWatch::onReply(i32 id) {
  const auto at = std::ranges::find(answers_, id, &Answer::reply);
  if (at != answers_.end()) answers_.erase(answers_.begin(), at + 1);
}

}  // namespace game
