#pragma once
#include "engine/display/container.h"
#include "engine/net/load.h"

namespace game {
using namespace engine;

// Takes the client from its first breath to the first screen. Stands on the native stage, above everything
// drawn by the game.
class Startup : public Container {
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
};

}  // namespace game
