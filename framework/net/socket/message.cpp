#include "framework/net/socket/message.h"

#include <set>
#include <unordered_map>

#include "engine/core/clock.h"
#include "engine/core/deed.h"
#include "framework/net/socket/answers.h"
#include "framework/net/socket/game_socket.h"
#include "framework/net/socket/message_watch.h"
#include "framework/net/socket/reply_copy.h"
#include "framework/net/socket/sent_messages.h"
#include "framework/net/socket/tcp_service.h"

namespace framework {
namespace {
constexpr i64 NEXT_PART = 300;  // milliseconds; the parts of one answer are never further apart

i64 sent = 0;
u32 latestDeed = 0;  // of the player, with which something was sent
std::unordered_map<i32, i64>& sendTimes() {
  static auto& times = *new std::unordered_map<i32, i64>;
  return times;
}

std::deque<SentMessage>& requests() {
  static auto& open = *new std::deque<SentMessage>;
  return open;
}

bool isOver(const SentMessage& request) {
  const i64 now = Clock::millis();
  return now - request.time > ANSWER_PATIENCE ||
         (request.settled >= 0 && !request.isOnlyBegun && now - request.lastAnswered > NEXT_PART);
}

// The requests that a reply answers, for replies that do not follow their family.
std::unordered_map<i32, List<i32>>& answersOf() {
  static auto& answers = *new std::unordered_map<i32, List<i32>>;
  return answers;
}

std::set<i32>& unawaited() {
  static auto& requests = *new std::set<i32>;
  return requests;
}

std::set<i32>& beginnings() {
  static auto& replies = *new std::set<i32>;
  return replies;
}

// The requests that are not sent again while they are on their way, and the reply with which the latest
// answer to each has begun.
std::unordered_map<i32, i32>& purchases() {
  static auto& beginnings = *new std::unordered_map<i32, i32>;
  return beginnings;
}

// A reply that is being handled. At its end, what was sent before it came may have its answer, or a part of
// it. The server answers in order, so only the oldest of these requests is sure to have it.
class Arrival {
 public:
  ~Arrival() {
    settleOldest();
    const i32 reply = Receiver::inHand()->reply;
    const bool isBeginning = beginnings().contains(reply);
    for (SentMessage& request : requests()) {
      if (isOver(request) || !isAskedBefore(request)) continue;
      const auto purchase = purchases().find(request.id);
      if (request.answered < 0) {
        if (hasTwin(request)) continue;
        request.answered = Clock::millis();
        request.isOnlyBegun = true;
        if (purchase != purchases().end()) purchase->second = reply;
      }
      request.lastAnswered = Clock::millis();
      // The price and what the player gets for it make a whole answer.
      request.isOnlyBegun &= isBeginning && (purchase == purchases().end() || purchase->second == reply);
    }
  }
  Arrival() = default;
  Arrival(const Arrival&) = delete;

  // Whether the player has sent the same request twice, and this is the answer to the second one.
  bool answersTwin() const {
    return std::ranges::any_of(requests(), [this](const SentMessage& request) {
      return request.answered < 0 && isAskedBefore(request) && hasTwin(request);
    });
  }

 private:
  // What was sent twice in a row has two answers, and this one belongs to the first. Several of a kind that
  // are bought at once are answered together.
  static bool hasTwin(const SentMessage& request) {
    return std::ranges::any_of(requests(), [&](const SentMessage& other) {
      return other.id == request.id && other.content == request.content && other.answered > request.time &&
             Clock::millis() - other.answered <= NEXT_PART &&
             (other.deed != request.deed || !purchases().contains(request.id));
    });
  }

  // What was sent for one reply is not answered by the next one if both came together.
  bool isAskedBefore(const SentMessage& request) const {
    return request.number <= lastRequest_ && (delivery_ == 0 || request.delivery != delivery_) &&
           canBeAnswered(request);
  }
  // The parts of an answer mostly come together.
  void settleOldest() const {
    const auto isNext = [this](const SentMessage& request) {
      const bool isOpen = request.settled < 0 || (delivery_ != 0 && request.settledBy == delivery_);
      return isOpen && !isOver(request) && isAskedBefore(request);
    };
    const auto oldest = std::ranges::find_if(requests(), isNext);
    if (oldest == requests().end()) return;
    oldest->settled = oldest->lastAnswered = Clock::millis();
    oldest->settledBy = delivery_;
  }

  const i64 lastRequest_ = sent;
  const u32 delivery_ = GameSocket::delivery();
};

struct Content {
  i32 id;
  std::size_t hash;  // of the body
  bool operator==(const Content&) const = default;
};

// The reply that came last, and what its handlers have requested. A server may send a reply several times in
// a row. A copy is handled like any other reply, but its handlers do not send the same requests again: that
// could buy, claim or enter a second time.
struct LastReply {
  Content content{};
  i64 time = 0;
  u32 deed = 0;  // the player's latest deed with a request; a reply after another one answers that
  std::vector<Content> requested;
  bool isInHand = false, isCopy = false;
};
LastReply& lastReply() {
  static auto& last = *new LastReply;
  return last;
}

class Handling {
 public:
  Handling(const Content& reply, bool answersTwin) {
    constexpr i64 IN_A_ROW = 100;  // milliseconds
    LastReply& last = lastReply();
    last.isCopy = last.content == reply && last.deed == latestDeed && !answersTwin &&
                  Clock::millis() - last.time < IN_A_ROW;
    if (!last.isCopy) last.requested.clear();
    last.content = reply;
    last.time = Clock::millis();
    last.deed = latestDeed;
    last.isInHand = true;
  }
  ~Handling() { lastReply().isInHand = false; }
  Handling(const Handling&) = delete;
};

bool isRequestedByCopy(const Content& request) {
  LastReply& last = lastReply();
  if (!last.isInHand) return false;
  const bool isKnown = std::ranges::find(last.requested, request) != last.requested.end();
  if (!isKnown) last.requested.push_back(request);
  return last.isCopy && isKnown;
}
}  // namespace

const std::deque<SentMessage>& openRequests() {
  std::erase_if(requests(), isOver);
  return requests();
}
bool isReplyCopy() { return lastReply().isInHand && lastReply().isCopy; }

void forgetOpenRequests() {
  requests().clear();
  sendTimes().clear();
  lastReply() = {};
}

i64 sentMessages() { return sent; }
i64 sentBefore(u32 deed) {
  const auto first = deed == 0 ? requests().end() : std::ranges::find(requests(), deed, &SentMessage::deed);
  return first == requests().end() ? sent : first->number - 1;
}
bool takeSent(i32 id, i64 within) {
  const auto sending = sendTimes().extract(id);
  return sending && Clock::millis() - sending.mapped() <= within;
}

static ByteView write(wire::Fields fields, const void* const* values) {
  static ByteBuffer body;  // reused for every message: writing a message never starts another one
  body.clear();
  wire::write(body, fields, values);
  return body.view();
}
static std::size_t hashOf(ByteView body) {
  return std::hash<std::string_view>()({reinterpret_cast<const char*>(body.data()), body.size()});
}

void sendMessage(i32 id, wire::Fields fields, const void* const* values) {
  const ByteView body = write(fields, values);
  const Content content{id, hashOf(body)};
  if (isRequestedByCopy(content)) return;
  ++sent;
  if (Deed::current() != 0) latestDeed = Deed::current();
  sendTimes()[id] = Clock::millis();
  if (unawaited().contains(id)) return TCPService::sendPackage(id, body);
  constexpr std::size_t MOST_OPEN = 500;
  while (!requests().empty() &&
         (requests().size() == MOST_OPEN || Clock::millis() - requests().front().time > ANSWER_PATIENCE))
    requests().pop_front();
  requests().push_back({.number = sent,
                        .id = id,
                        .content = content.hash,
                        .time = Clock::millis(),
                        .deed = Deed::current(),
                        .reader = Reading::current(),
                        .family = Receiver::familyOf(id),
                        .delivery = GameSocket::delivery()});
  TCPService::sendPackage(id, body);
}

void Answers::add(i32 reply, List<i32> requests) { answersOf()[reply] = std::move(requests); }
void Unawaited::add(i32 request) { unawaited().insert(request); }
void Beginnings::add(i32 reply) { beginnings().insert(reply); }

bool isOnItsWay(i32 id, wire::Fields fields, const void* const* values) {
  purchases().try_emplace(id);
  const std::size_t content = hashOf(write(fields, values));
  return std::ranges::any_of(openRequests(), [=, now = Clock::millis()](const SentMessage& request) {
    const bool isAwaited =
        request.answered < 0 || (request.isOnlyBegun && now - request.lastAnswered <= NEXT_PART);
    return isAwaited && request.id == id && request.content == content;
  });
}

namespace {
std::vector<Receiver*>& receivers() {
  static auto& receivers = *new std::vector<Receiver*>;
  return receivers;
}
}  // namespace

const std::vector<Receiver*>& Receiver::all() { return receivers(); }

Receiver* Receiver::find(std::string_view family) {
  for (Receiver* receiver : all())
    if (receiver->family() == family) return receiver;
  return nullptr;
}

Receiver& Receiver::add(std::string_view family) { return *receivers().emplace_back(new Receiver(family)); }

Signal<i32>& Receiver::arriving() {
  static auto& signal = *new Signal<i32>;
  return signal;
}

// The numbers of a family stand together.
const Receiver* Receiver::familyOf(i32 request) {
  static const auto& numbers = *new std::map<i32, const Receiver*>([] {
    std::map<i32, const Receiver*> numbers;
    for (const Receiver* receiver : all())
      receiver->eachMessage([&](i32 id, wire::Fields) { numbers[id] = receiver; });
    return numbers;
  }());
  if (numbers.empty()) return nullptr;
  auto above = numbers.lower_bound(request);
  if (above == numbers.end()) return std::prev(above)->second;
  if (above == numbers.begin()) return above->second;
  const auto below = std::prev(above);
  return request - below->first <= above->first - request ? below->second : above->second;
}

void Receiver::enter(i32 id, Name event, wire::Fields fields, const char* signature) {
  messages_[id] = {event, fields, signature};
}

void Receiver::registObservers() {
  for (const auto& [id, entry] : messages_)
    regist(id, [this, id = id, &entry = entry](ByteReader& body) {
      const ReplyInHand inHand({this, id});
      const Arrival arrival;
      ByteReader whole = body;
      const Handling handling({id, hashOf(whole.readBytes(whole.bytesAvailable()))}, arrival.answersTwin());
      entry.receive(id, body);
    });
}

bool canBeAnswered(const SentMessage& request) {
  const auto& inHand = Receiver::inHand();
  if (!inHand) return false;
  if (const auto own = answersOf().find(inHand->reply); own != answersOf().end())
    return std::ranges::count(own->second, request.id) > 0;
  if (request.family == inHand->family) return true;
  // A general message may refuse a purchase. Its price tells nothing: what the player was not asked about may
  // have been free, and cost gold the next time.
  if (inHand->family->isAnsweredByAny() && purchases().contains(request.id)) return true;
  if (!request.family || !request.family->isAnsweredByAny()) return false;
  // The server answers in order: first what the reply's own family was asked before. Where several answers
  // came together, some of that still counts as open, but it is not on its way any more.
  const auto isAskedBefore = [&, now = Clock::millis()](const SentMessage& other) {
    return other.family == inHand->family && other.number < request.number && !isOver(other) &&
           (other.answered < 0 || now - other.answered <= NEXT_PART);
  };
  return beginnings().contains(inHand->reply) || std::ranges::none_of(requests(), isAskedBefore);
}

void Receiver::Handler::operator()(const void* record) const {
  if (withRecord)
    withRecord(function, record);
  else if (function)
    function();
}

void Receiver::Entry::receive(i32 id, ByteReader& body) const {
  ByteReader whole = body;
  wire::Values values(fields, body);
  if ((body.failed() || body.bytesAvailable() > 0) && messageWatch().misfit) [[unlikely]]
    messageWatch().misfit(id, whole.readBytes(whole.bytesAvailable()));
  if (body.failed()) return;
  const void* record = values.addresses()[0];
  arriving()(id);
  before(record);
  NResponder::dispatch(event, values.addresses(), signature);
  after(record);
}

}  // namespace framework
