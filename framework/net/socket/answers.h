#pragma once
#include "framework/net/socket/message.h"

namespace framework {

// A request counts as answered when a message of its family arrives, or one of any family where the receiver
// says so. A reply that is named here answers the given requests instead, and nothing else.
//   const Answers price(GC_CONSUME_COST, CG_REQUEST_CONSUME);
class Answers {
 public:
  template <class R, class... Requests>
  explicit Answers(const Reply<R>& reply, const Requests&... requests) {
    add(reply.id, {requests.id...});
  }

 protected:
  Answers() = default;
  static void add(i32 reply, List<i32> requests);
};

// Replies that the server sends by itself, and often: they answer nothing.
//   const Unasked chat(GC_CHAT_MSG);
class Unasked : Answers {
 public:
  template <class... R>
  explicit Unasked(const Reply<R>&... replies) {
    (add(replies.id, {}), ...);
  }
};

// Requests that the client sends by itself, and often. The player does not know that there is an answer.
//   const Unawaited ping(CG_PING);
class Unawaited {
 public:
  template <class... Requests>
  explicit Unawaited(const Requests&... requests) {
    (add(requests.id), ...);
  }

 private:
  static void add(i32 request);
};

// Replies with which an answer begins, such as the price that is taken, and which the server also sends by
// itself. What they answer is on its way until the next part comes, or for a moment if there is none.
//   const Beginnings payment(GC_PROPERTY_CHANGED_NUMBER);
class Beginnings {
 public:
  template <class... R>
  explicit Beginnings(const Reply<R>&... replies) {
    (add(replies.id), ...);
  }

 private:
  static void add(i32 reply);
};

}  // namespace framework
