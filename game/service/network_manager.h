#pragma once
#include "engine/core/clock.h"

namespace game {
using namespace engine;

// Watches how long the game server takes to answer, from "pingStart" to "pingStop", and tells the player when
// it is slow.
class NetworkManager : public Object {
 public:
  static NetworkManager& instance();
  NetworkManager();  // throws for a second one
  void initialize();
  void start();
  void stop();

 private:
  void onPing(i32 clientTime);
  TimerId checkTime_ = 0;
};

}  // namespace game
