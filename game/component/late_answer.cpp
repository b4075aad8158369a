#include "game/component/late_answer.h"

#include <set>

#include "engine/core/clock.h"
#include "engine/core/deed.h"
#include "framework/net/socket/message.h"
#include "framework/net/socket/sent_messages.h"

namespace game {
namespace {

using framework::SentMessage;

struct Closing {
  const Window* view = nullptr;
  i64 opened, closed;  // by the numbers of the requests
  u32 deed;            // by which the player has left it
  i64 time;
};
std::deque<Closing>& closings() {
  static auto& recent = *new std::deque<Closing>;
  return recent;
}
std::set<Name>& neverLateReplies() {
  static auto& replies = *new std::set<Name>;
  return replies;
}

// The answer to what he had asked twice does not open again what he has closed since.
bool wasAskedBefore(const Closing& closing, const SentMessage& request) {
  return request.number <= closing.closed && !request.reader && request.deed != 0 &&
         request.deed < closing.deed;
}
bool wasAskedIn(const Closing& closing, const SentMessage& request) {
  if (request.number <= closing.opened || request.number > closing.closed) return false;
  return request.reader ? request.reader == closing.view
                        : request.deed != 0 && request.deed < closing.deed;  // not while leaving it
}

// What he has asked for since then may be answered, too.
template <class F>
bool isAnyLate(F isBehindIt) {
  const auto& requests = framework::openRequests();
  return std::ranges::any_of(closings(), [&](const Closing& closing) {
    const auto isBehind = [&](const SentMessage& request) { return isBehindIt(closing, request); };
    const auto isNewer = [&](const SentMessage& request) {
      return request.deed >= closing.deed && !request.reader;
    };
    return std::ranges::any_of(requests, isBehind) && std::ranges::none_of(requests, isNewer);
  });
}

}  // namespace

void noteClosing(const Window& view, i64 requests) {
  const i64 now = Clock::millis();
  while (!closings().empty() && now - closings().front().time > framework::ANSWER_PATIENCE)
    closings().pop_front();
  if (Deed::current() != 0)  // else it has closed by itself
    closings().push_back({&view, requests, framework::sentMessages(), Deed::current(), now});
}

bool isLateFor(const Window* view) {
  return framework::Receiver::inHand() && isAnyLate([=](const Closing& closing, const SentMessage& request) {
           const bool canAnswer = !request.reader && canBeAnswered(request);
           if (closing.view == view && canAnswer && wasAskedBefore(closing, request)) return true;
           return wasAskedIn(closing, request) && (closing.view == view || canAnswer);
         });
}

ReplyOpening neverLate(ReplyOpening opening) { return neverLateReplies().insert(opening.reply), opening; }
bool isNeverLate(Name reply) { return neverLateReplies().contains(reply); }

bool isLate() {
  return framework::Receiver::inHand() && isAnyLate([](const Closing& closing, const SentMessage& request) {
           return !request.reader && wasAskedIn(closing, request);
         });
}

}  // namespace game
