#pragma once
#include <SDL_events.h>

#include "engine/app/application.h"

namespace engine {

// The window with its GL context, or an off-screen surface.
class Window {
 public:
  ~Window();
  bool open(const Settings& settings);
  bool isHeadless() const { return headless_; }
  Point size() const;        // in device pixels
  Point pixelRatio() const;  // device pixels for each unit of mouse coordinates
  void resize(int width, int height);
  bool makeContext();   // creates a new one after the old one was lost
  void adoptContext();  // uses the context that the platform has created
  bool isContextLost() const;
  void present() const;
  void* handle() const { return window_; }

  // Sleeps until an event arrives or the time is up (-1: no limit). wake() ends the sleep from any thread; a
  // call since the last acknowledge() ends the next sleep at once.
  void wait(i64 milliseconds) const;
  static void wake();
  static void acknowledge();

 private:
  SDL_Window* window_ = nullptr;
  void* context_ = nullptr;
  bool headless_ = false;
};

// Name and icon by which the desktop identifies the window.
void setWindowClass(const char* name);  // call before the window opens
void setWindowIcon(Pixels picture);     // call after the window has opened

// Converts the system's input events to touches, keys and text.
void handleInput(const SDL_Event& event, const Window& window);

}  // namespace engine
