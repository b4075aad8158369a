#pragma once
#include "engine/core/clock.h"
#include "engine/display/container.h"
#include "engine/display/movie_clip.h"
#include "engine/display/touch.h"
#include "framework/core/responder/action.h"

namespace game {
using namespace framework;

// A font name and a character that it lacks.
inline constexpr Action<Text, Text> MISSING_CHAR{"MissingChar"};

// The root of everything that the game draws. Sets its services up once the shared textures are there, and
// answers the device for the rest of the run.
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

  Ref<MovieClip> waveMovie_;  // where the finger left the glass
  i32 m_backCount_ = 0;
  TimerId m_backTime_ = 0;
  i64 m_DeactivateTime_ = 0;
};

}  // namespace game
