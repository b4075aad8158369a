#pragma once
#include "engine/core/clock.h"
#include "engine/display/container.h"
#include "engine/display/movie_clip.h"
#include "engine/display/touch.h"
#include "framework/core/responder/action.h"

namespace game {
using namespace framework;

// Raised with a font name and a character that the font lacks.
inline constexpr Action<Text, Text> MISSING_CHAR{"MissingChar"};

// The root object of the game. It starts the game's services after the shared textures have loaded, and
// handles the device's events (activation, back key) until the client ends.
class Game : public Container {
 public:
  void start();

 private:
  void initGame();
  void enterGame();
  void onGameDeactivate();
  void onGameActive();
  void onGameBack();
  void onIosSuspend();
  void leaveWorldMap();
  void saveLog();
  void postMissingChar(const Text& font, const Text& character);
  void onStageTouch(TouchEvent& event);

  Ref<MovieClip> waveMovie_;  // animation at the position of the last touch
  i32 m_backCount_ = 0;
  TimerId m_backTime_ = 0;
  i64 m_DeactivateTime_ = 0;
};

}  // namespace game
