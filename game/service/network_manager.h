#pragma once
#include <optional>

#include "engine/core/clock.h"

namespace game {
using namespace engine;

// Measures the response time of the game server between "pingStart" and "pingStop", and informs the player if
// it is slow.
class NetworkManager : public Object {
 public:
  static NetworkManager& instance();
  NetworkManager();  // throws if there is already one
  void initialize();
  void start();
  void stop();

 private:
  void onPing(i32 clientTime);
  TimerId checkTime_ = 0;
  std::optional<i64> returnedAt_;  // when the player last came back from the background
};

}  // namespace game
