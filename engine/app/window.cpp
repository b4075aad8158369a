/*
 * Opens an SDL window, hidden when headless, owns its GL context and lets a loop sleep until there
 * is work. open() starts the video driver, then tries OpenGL ES 2.0 and after it OpenGL 2.1.
 * Whenever the context changes, Gpu hears of the loss before the old one is deleted and of the new
 * one once it exists. The state for sleeping is shared between threads and guarded by a mutex.
 */
#include "engine/app/window.h"

#include <SDL.h>
#include <epoxy/gl.h>

#include <chrono>
#include <condition_variable>
#include <mutex>

#include "engine/codec/image.h"
#include "engine/core/errors.h"
#include "engine/display/gpu.h"

namespace engine {
namespace {

constexpr int LEAST_WIDTH = 640, LEAST_HEIGHT = 360;  // text is unreadable below this size

struct Sleep {
  std::mutex mutex;
  std::condition_variable ended;
  bool woken = false;
};
Sleep& sleep() {
  static auto* state = new Sleep;  // never destroyed: threads may still call wake() while the process exits
  return *state;
}

bool startVideo(bool headless) {
  // Without these two hints SDL would also report touches as mouse events or the reverse, and one
  // press could arrive twice.
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
  SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
  SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
  // Makes SDL send long compositions as SDL_TEXTEDITING_EXT, whose text handleInput() must free.
  SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
  if (SDL_GetCurrentVideoDriver()) return true;
  // If this driver is not available, a headless program goes on with the default one and a hidden
  // window.
  if (headless && SDL_VideoInit("offscreen") == 0) return true;
  if (SDL_VideoInit(nullptr) == 0) {
    // SDL falls back to these when it finds no display.
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    // A driver without output serves a headless program but would leave others with an invisible
    // window, so here it counts as a failure.
    if (headless || (driver != "offscreen" && driver != "dummy")) return true;
    SDL_VideoQuit();
    SDL_SetError("neither X11 nor Wayland answers");
  }
  note(std::string("no display: ") + SDL_GetError() + (headless ? "" : " (try --headless)"));
  return false;
}

}  // namespace

void setWindowClass(const char* name) {
  // The last argument, 0, keeps a value that the environment already sets.
  for (const char* variable : {"SDL_VIDEO_X11_WMCLASS", "SDL_VIDEO_WAYLAND_WMCLASS"})
    SDL_setenv(variable, name, 0);
}

void setWindowIcon(Pixels picture) {
  if (picture.isEmpty()) return;
  divideAlpha(picture);
  // The surface only borrows the pixels, so the picture must live until the surface is freed. The
  // pitch is in bytes: 256 for a width of 64.
  SDL_Surface* icon = SDL_CreateRGBSurfaceWithFormatFrom(picture.rgba.data(), picture.width, picture.height,
                                                         32, 4 * picture.width, SDL_PIXELFORMAT_RGBA32);
  SDL_SetWindowIcon(SDL_GL_GetCurrentWindow(), icon);
  SDL_FreeSurface(icon);
}

bool Window::open(const Settings& settings) {
  if (!startVideo(settings.headless)) return false;
  headless_ = settings.headless;
  u32 flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
  if (headless_) flags |= SDL_WINDOW_HIDDEN;
  struct Api {
    int profile, major, minor;
  };
  // The attributes apply only to windows created after them, so each attempt needs a new window.
  for (Api api : {Api{SDL_GL_CONTEXT_PROFILE_ES, 2, 0}, Api{0, 2, 1}}) {
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, api.profile);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, api.major);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, api.minor);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    window_ = SDL_CreateWindow(settings.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                               settings.width, settings.height, flags);
    if (window_ && makeContext()) {
      // Loaded once and kept until the process ends, because each unload leaks memory.
      SDL_GL_LoadLibrary(nullptr);
      if (!headless_) SDL_SetWindowMinimumSize(window_, LEAST_WIDTH, LEAST_HEIGHT);
      SDL_StopTextInput();  // SDL enables it by default on desktops
      return true;
    }
    // Also clears the pointer, so that the destructor does not destroy the window again.
    if (window_) SDL_DestroyWindow(std::exchange(window_, nullptr));
  }
  note(std::string("no way to draw: ") + SDL_GetError());
  return false;
}

Window::~Window() {
  if (context_) {
    Gpu::contextLost();
    SDL_GL_DeleteContext(context_);
  }
  if (window_) SDL_DestroyWindow(window_);
}

// On failure the context stays null, which isContextLost() reports as lost, so a caller can see
// that another attempt is needed.
bool Window::makeContext() {
  if (context_) {
    Gpu::contextLost();
    SDL_GL_DeleteContext(context_);
  }
  context_ = SDL_GL_CreateContext(window_);
  if (!context_) return false;
  SDL_GL_SetSwapInterval(1);
  Gpu::contextCreated();
  return true;
}

void Window::adoptContext() {
  Gpu::contextLost();
  SDL_GLContext present = SDL_GL_GetCurrentContext();
  // If the platform kept the same context, deleting it would destroy the one about to be adopted.
  if (context_ && context_ != present) SDL_GL_DeleteContext(context_);
  context_ = present;
  if (!context_) return;
  SDL_GL_SetSwapInterval(1);
  Gpu::contextCreated();
}

bool Window::isContextLost() const {
  if (!context_) return true;
  // Asked once, and only after the null test, because the query needs a context. Without the
  // extension, only a missing context counts as lost.
  static const bool tells = epoxy_has_gl_extension("GL_KHR_robustness");
  return tells && glGetGraphicsResetStatusKHR() != GL_NO_ERROR;
}

Point Window::size() const {
  int width = 0, height = 0;
  SDL_GL_GetDrawableSize(window_, &width, &height);
  return {static_cast<float>(width), static_cast<float>(height)};
}

Point Window::pixelRatio() const {
  int width = 0, height = 0;
  SDL_GetWindowSize(window_, &width, &height);
  // The lower bound of 1 prevents a division by zero. A drawable width of 1600 in a window of 800
  // gives 2.
  return {size().x / static_cast<float>(std::max(1, width)),
          size().y / static_cast<float>(std::max(1, height))};
}

void Window::resize(int width, int height) {
  if (!headless_) return SDL_SetWindowSize(window_, width, height);
  if (size() == Point{static_cast<float>(width), static_cast<float>(height)}) return;
  // An off-screen surface cannot be resized, so it is replaced.
  SDL_Window* resized = SDL_CreateWindow("", 0, 0, width, height, SDL_GetWindowFlags(window_));
  if (!resized) return note(std::string("not resized: ") + SDL_GetError());
  // The context moves to the new window before the old one goes, so textures and other GL objects
  // survive.
  SDL_GL_MakeCurrent(resized, context_);
  SDL_DestroyWindow(std::exchange(window_, resized));
}

void Window::present() const { SDL_GL_SwapWindow(window_); }

void Window::wait(i64 milliseconds) const {
  if (!headless_) {
    // The null pointer leaves the event in the queue for whoever polls next.
    SDL_WaitEventTimeout(nullptr, static_cast<int>(milliseconds));
    return;
  }
  // Without a display SDL polls for events every millisecond. Only a quit signal can arrive then, so a slow
  // poll is enough.
  constexpr i64 LONGEST = 100;
  Sleep& state = sleep();
  std::unique_lock lock(state.mutex);
  // The flag ends the sleep at once if wake() came first. A limit of 20 stays 20, while 500 and -1
  // both become 100.
  state.ended.wait_for(
      lock, std::chrono::milliseconds(milliseconds < 0 ? LONGEST : std::min(milliseconds, LONGEST)),
      [&] { return state.woken; });
}

void Window::wake() {
  Sleep& state = sleep();
  {
    std::lock_guard lock(state.mutex);
    // Until acknowledge() clears the flag, further calls stop here, so they do not fill the queue
    // with events.
    if (std::exchange(state.woken, true)) return;
  }
  // Ends a headless sleep; the event pushed below ends one inside SDL.
  state.ended.notify_one();
  SDL_Event event{};
  event.type = SDL_USEREVENT;
  SDL_PushEvent(&event);
}

void Window::acknowledge() {
  std::lock_guard lock(sleep().mutex);
  sleep().woken = false;
}

}  // namespace engine
