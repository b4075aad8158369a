#pragma once
#include <SDL_events.h>

#include "engine/app/application.h"

namespace engine {

// The one window with its GPU context, or a surface off screen.
class Window {
 public:
  ~Window();
  bool open(const Settings& settings);
  bool isHeadless() const { return headless_; }
  Point size() const;        // device pixels
  Point pixelRatio() const;  // device pixels for a unit in which the system reports the mouse
  void resize(int width, int height);
  bool makeContext();   // anew, after the old one was lost
  void adoptContext();  // the one that the platform has made instead
  bool isContextLost() const;
  void present() const;
  void* handle() const { return window_; }

  // Sleeps until something happens or the time is over (-1: no limit). wake() ends the sleep from any thread,
  // or the next one: every wake since acknowledge() counts.
  void wait(i64 milliseconds) const;
  static void wake();
  static void acknowledge();

 private:
  SDL_Window* window_ = nullptr;
  void* context_ = nullptr;
  bool headless_ = false;
};

// Turns the system's input into touches, keys and texts.
void handleInput(const SDL_Event& event, const Window& window);

}  // namespace engine
