#pragma once
#include "engine/display/container.h"
#include "engine/net/load.h"

namespace game {
using namespace engine;

class Loading;

// Takes the client from its start to the first screen. Stands on the native stage, above everything
// drawn by the game.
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
  Ref<Loading> loading_;  // not yet on the stage
};

}  // namespace game
