/*
 * Collects the decoding functions of a family once, on the first request, and returns the same map
 * afterwards.
 */
#include "framework/net/socket/message_receiver.h"

#include <stdexcept>

#include "engine/core/errors.h"

namespace framework {

const AbstractMessageReceiver::Observers& AbstractMessageReceiver::collectObservers() {
  if (!std::exchange(isCollected_, true)) registObservers();
  return observers_;
}

void AbstractMessageReceiver::regist(i32 id, Decode decode) {
  if (observers_.count(id)) note("Warning  " + std::to_string(id) + " has already been registed");
  if (!decode) throw std::invalid_argument("Cannot registe a null hanlder");
  // A repeated id replaces the earlier function after the warning.
  observers_[id] = std::move(decode);
}

}  // namespace framework
