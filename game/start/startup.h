#pragma once
#include "engine/display/container.h"
#include "engine/net/load.h"

namespace game {
using namespace engine;

class Loading;

// Starts the client, up to the first screen of the game. It is on the native stage, above everything that the
// game draws.
class Startup : public Container {
 public:
  Startup();
  ~Startup() override;

 protected:
  void onAddedToStage() override;

 private:
  void start();
  void onConfiguration(Answer& answer);
  void setupStage();
  void onApplicationStageInit();
  void onLoadingComplete();
  void onGameActive();
  static void errorHandler(const Text& error);
  Ref<Loading> loading_;  // created before it is shown
};

}  // namespace game
