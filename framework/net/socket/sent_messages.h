#pragma once
#include <deque>
#include <utility>

#include "engine/core/types.h"

namespace framework {
class Receiver;

engine::i64 sentMessages();  // number of messages since the start of the program

// The same before this deed of the player: without what has been sent in the course of it.
engine::i64 sentBefore(engine::u32 deed);

// Returns whether a message with this id was sent within the last so many milliseconds, and forgets that it
// was: the next call returns false until the message is sent again.
bool takeSent(engine::i32 id, engine::i64 within);

// Whatever waits for an answer gives up after a time.
inline constexpr engine::i64 ANSWER_PATIENCE = 5000;  // milliseconds

struct SentMessage {
  engine::i64 number;  // by sentMessages()
  engine::i32 id;
  std::size_t content;  // a hash of its body
  engine::i64 time;
  engine::u32 deed;                  // of the player, from which it follows; see Deed
  const void* reader = nullptr;      // see Reading; none: the answer may be for anybody
  const Receiver* family = nullptr;  // of its answers
  engine::i64 answered = -1;         // when the first of them has come
  engine::i64 lastAnswered = -1;     // when the latest part has come
  bool isOnlyBegun = false;          // there are only such as begin an answer; see Beginnings
  engine::u32 delivery = 0;          // for a reply of which it was sent; see GameSocket
  engine::i64 settled = -1;          // when its own answer has come; others may have been taken for it before
  engine::u32 settledBy = 0;         // the delivery
};
// Those to which answers may still come: an answer may have several parts, which come one after the other.
const std::deque<SentMessage>& openRequests();
void forgetOpenRequests();  // the session is over

// Whether the reply in hand may be an answer to the request, or a part of one.
bool canBeAnswered(const SentMessage& request);

// What is sent while this lives asks for something that only the reader shows.
class Reading {
 public:
  explicit Reading(const void* reader) : outer_(std::exchange(current_, reader)) {}
  ~Reading() { current_ = outer_; }
  Reading(const Reading&) = delete;
  static const void* current() { return current_; }

 private:
  const void* const outer_;
  static inline const void* current_ = nullptr;
};

}  // namespace framework
