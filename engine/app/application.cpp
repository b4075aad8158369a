/*
 * Runs the main loop and owns the window, the two stages, the painter and the timing of frames,
 * all in one State that app() returns. A turn sleeps as long as sleepTime() allows, handles the
 * SDL events, then runs touches, posted calls and timers, and ends with frame(), which first moves
 * things and then draws if something has changed. Input arrives in device pixels and goes to the
 * native stage if something there is hit, otherwise to the main stage. open() must succeed before
 * the first turn, which uses the window without a check.
 */
#include "engine/app/application.h"

#include <SDL.h>
#include <epoxy/gl.h>
#include <malloc.h>

#include <chrono>

#include "engine/app/statistics.h"
#include "engine/app/window.h"
#include "engine/core/clock.h"
#include "engine/core/errors.h"
#include "engine/core/loop.h"
#include "engine/core/user_input.h"
#include "engine/core/watching.h"
#include "engine/display/gl_painter.h"
#include "engine/display/gpu.h"

namespace engine {
namespace {

// Seconds with a finer resolution than Clock has, plus the time that tests have added to Clock, so that a
// test that moves the clock gets the next frame at once.
double seconds() {
  using namespace std::chrono;
  return duration<double>(steady_clock::now().time_since_epoch()).count() +
         static_cast<double>(Clock::advanced()) / 1000;
}

// All state of this class. Stages and listeners are kept when the window closes.
struct State {
  Ref<EventDispatcher> events = make<EventDispatcher>();
  Ref<Stage> stage = make<Stage>(), nativeStage = make<Stage>();
  Application::Switches switches;
  Platform platform = Platform::Pc;
  // Calls deferred until the application is active, each made once.
  std::unique_ptr<Signal<>> whenActive = std::make_unique<Signal<>>();
  Ref<DisplayObject> root;
  Ref<Statistics> statistics;
  Rect viewPort{0, 0, 1280, 720};
  Orientation orientation = Orientation::Default;
  bool active = true, rendering = true, exits = false;
  bool runsInBackground = true;

  std::unique_ptr<Window> window;
  GlPainter painter;
  // The texture revision at the last drawing. A different current revision means that textures
  // have changed and a new frame is needed.
  u32 drawnRevision = 0;
  // All in seconds; lastFrame and nextFrame are points in time as seconds() gives them.
  double interval = 1. / 60, lastFrame = 0, nextFrame = 0;
  i64 lastMillis = 0;
  bool framesRest = true;       // nothing has moved since the last frame
  std::vector<Stage*> touched;  // by finger: the stage on which it went down
};
State& app() {
  static auto* state = new State;
  return *state;
}

// Example: with a view port that starts at x = 100 and is 1000 wide, and a stage 500 wide, pixel
// 600 becomes (600 - 100) * 500 / 1000 = 250.
Point toStage(Point pixel) {
  const State& state = app();
  return {(pixel.x - state.viewPort.x) * state.stage->stageWidth() / state.viewPort.width,
          (pixel.y - state.viewPort.y) * state.stage->stageHeight() / state.viewPort.height};
}

// The native stage gets a touch first. A finger keeps the stage on which it went down.
Stage* stageAt(Point pixel) {
  State& state = app();
  // hitTest() returns the stage itself when none of its objects is hit, and the touch then falls
  // through to the main stage.
  return state.nativeStage->hitTest(pixel) == state.nativeStage ? state.stage.get() : state.nativeStage.get();
}
Point onStage(const Stage* stage, Point pixel) { return stage == app().stage ? toStage(pixel) : pixel; }

void sizeChanged() {
  State& state = app();
  Point size = state.window->size();
  // An empty size is ignored and the last one stays, because the conversions between pixels and
  // stage divide by these sizes.
  if (size.x <= 0 || size.y <= 0) return;
  state.viewPort = {0, 0, size.x, size.y};
  state.nativeStage->resize(size.x, size.y);
  state.stage->resize(size.x, size.y);
}

constexpr int MOUSE = 0;
constexpr Point NOWHERE{-1, -1};  // outside the window

// Moves the hover away when the pointer leaves the window, so that no object stays highlighted. A pressed
// pointer is still tracked outside.
void pointerLeft() {
  if ((SDL_GetMouseState(nullptr, nullptr) & SDL_BUTTON_LMASK) == 0)
    Application::touch(MOUSE, TouchPhase::Hover, NOWHERE);
}

// Android destroys the GL context of a suspended application, and SDL creates an empty one in its place.
void contextReplaced() {
  State& state = app();
  note("the system has replaced the graphics context");
  state.painter.contextLost();
  // Unlike in restoreContext(), a context already exists here, so the window adopts it instead of
  // making one.
  state.window->adoptContext();
  // The new context holds no picture, so a frame is needed even though nothing on the stage has
  // changed.
  state.stage->requestFrame();
}

void handle(const SDL_Event& event) {
  State& state = app();
  switch (event.type) {
    case SDL_QUIT: Application::exit(); break;
    case SDL_RENDER_TARGETS_RESET:
    case SDL_RENDER_DEVICE_RESET: contextReplaced(); break;
    case SDL_WINDOWEVENT:
      // Losing the focus does not deactivate the application: players watch the game beside other windows.
      switch (event.window.event) {
        case SDL_WINDOWEVENT_SIZE_CHANGED: sizeChanged(); break;
        case SDL_WINDOWEVENT_EXPOSED: state.stage->requestFrame(); break;
        case SDL_WINDOWEVENT_MINIMIZED:
        case SDL_WINDOWEVENT_HIDDEN: Application::setActive(false); break;
        case SDL_WINDOWEVENT_RESTORED:
        case SDL_WINDOWEVENT_SHOWN: Application::setActive(true); break;
        case SDL_WINDOWEVENT_LEAVE: pointerLeft(); break;
      }
      break;
    default: handleInput(event, *state.window);
  }
}

bool needsDrawing() {
  State& state = app();
  return state.rendering && state.active &&
         (state.stage->needsFrame() || state.nativeStage->needsFrame() ||
          TextureRoot::revision() != state.drawnRevision);
}

void restoreContext() {
  State& state = app();
  note("the graphics context was lost");
  state.painter.contextLost();
  if (state.switches.restoresContext && !state.window->makeContext()) note("no new graphics context");
  state.stage->requestFrame();
}

void draw() {
  State& state = app();
  Point size = state.window->size();
  Stage& stage = *state.stage;
  // Both passes end with the same method. With fillsPixels off the stages still go through
  // drawFrame(), but the result is discarded.
  const auto finish = state.switches.fillsPixels ? &GlPainter::end : &GlPainter::discard;
  if (state.switches.fillsPixels) state.painter.clear(0);
  state.painter.begin(state.viewPort, {stage.stageWidth(), stage.stageHeight()}, size);
  guarded([&] { stage.drawFrame(state.painter); });
  (state.painter.*finish)();
  // The native stage is the second pass, so it covers the main one. View port and stage size are
  // equal here, which makes one unit one device pixel.
  state.painter.begin({0, 0, size.x, size.y}, size, size);
  guarded([&] {
    state.nativeStage->drawFrame(state.painter);
    if (state.statistics) state.statistics->draw(state.painter, {}, 1);
  });
  (state.painter.*finish)();
  TextureRoot::endFrame();
  // Read after drawing, so that textures changed by the drawing itself do not ask for another
  // frame.
  state.drawnRevision = TextureRoot::revision();
  if (state.statistics) state.statistics->count(state.painter.drawCalls());
  // glGetError() hands out one recorded error at a time, so it is called until it returns 0.
  if (!state.switches.checksErrors) return;
  while (u32 error = glGetError()) note("graphics error " + std::to_string(error));
}

// Seconds since the last frame. Restarts after a pause without frames, so that animations do not jump.
double measureFrame(double now) {
  State& state = app();
  double elapsed = now - std::exchange(state.lastFrame, now);
  i64 millis = Clock::millis();
  double byClock = static_cast<double>(millis - std::exchange(state.lastMillis, millis)) / 1000;
  // Clock counts whole milliseconds, so small differences are normal: 0.0167 against 0.017 keeps
  // the finer value. With a stopped Clock it is 0.0167 against 0, and 0 is used.
  if (std::abs(byClock - elapsed) > 0.002) elapsed = byClock;  // a test has stopped the clock
  // After five seconds of rest at 60 frames per second, the first step is therefore 1/60 and not
  // 5.
  return state.framesRest ? std::min(elapsed, state.interval) : elapsed;
}

bool runsLoops() { return app().active && isWatched() && !loopSignal().empty(); }
// Listeners of the frame signal keep frames coming even while the application is inactive; loops
// do not.
bool isMoving() { return !frameSignal().empty() || runsLoops(); }

void frame() {
  State& state = app();
  double now = seconds();
  // Returning here leaves lastFrame alone, so the next measureFrame() sees the whole pause and
  // relies on framesRest to shorten it.
  if ((!isMoving() && !needsDrawing()) || now < state.nextFrame) return;
  const double passed = measureFrame(now);
  emitGuarded(frameSignal(), passed);
  if (runsLoops()) runLoops(passed);
  state.framesRest = !isMoving();  // the last listener may have been removed during this frame
  // Keeps the rhythm when a frame is slightly late: with an interval of 10 ms, due at 100 and run
  // at 103, the next is due at 110, not 113. Run at 150, it gives 150, so one frame follows at
  // once and the other missed ones are dropped.
  state.nextFrame = std::max(state.nextFrame, now - state.interval) + state.interval;
  if (!needsDrawing()) return;
  // Nothing is drawn in this frame; restoreContext() requests another one, which a later turn
  // draws.
  if (!Gpu::hasContext() || state.window->isContextLost()) return restoreContext();
  draw();
  if (state.switches.fillsPixels) state.window->present();
  // With vertical sync the display sets the pace, so the timer must fire a little before the next refresh.
  if (!state.window->isHeadless()) state.nextFrame = std::min(state.nextFrame, now + state.interval * 0.8);
}

// Phones suspend applications in the background unless they have asked to keep running.
bool isSuspended() {
  const State& state = app();
  return !state.active && !state.runsInBackground && state.platform != Platform::Pc;
}

// Returns milliseconds to wait; a negative number means without limit, as does a negative
// argument. With a timer due in 40 ms and a frame in 12, the result is 12. With no timer, no
// movement and nothing to draw, run() sleeps until something wakes it.
int sleepTime(int longest) {
  State& state = app();
  // Timers and frames do not count here, because turn() does not run them while suspended.
  if (isSuspended()) return longest;
  i64 time = untilNextTimer(!state.active);
  if (longest >= 0 && (time < 0 || time > longest)) time = longest;
  const bool moves = isMoving();
  if (!moves) state.framesRest = true;  // loops come to rest between two frames
  if (moves || needsDrawing()) {
    // Rounded up, 3.2 ms to 4, so that the loop does not wake just before the frame is due and
    // turn idly.
    double frame = std::ceil(std::max(0., state.nextFrame - seconds()) * 1000);
    if (time < 0 || frame < static_cast<double>(time)) time = static_cast<i64>(frame);
  }
  // The limit keeps the number within an int; the loop then simply takes another turn.
  return static_cast<int>(std::min<i64>(time, 1'000'000));
}

}  // namespace

bool Application::open(const Settings& settings) {
  State& state = app();
  // Without a window there is nobody to hear sounds.
  if (settings.headless) ::setenv("ALSOFT_DRIVERS", "null", 0);
  // The new window is kept aside until it has opened, so a failure leaves the state as it was.
  auto window = std::make_unique<Window>();
  if (!window->open(settings)) return false;
  state.window = std::move(window);
  state.platform = settings.platform;
  state.exits = false;
  // A call posted by another thread has to end the wait in turn(), or it would lie there until the
  // next event or timer.
  onPosted(&Window::wake);
  sizeChanged();
  return true;
}

void Application::close() {
  State& state = app();
  onPosted({});
  // The window goes last, so that the root, the statistics and the painter let go of their things
  // while it still exists.
  disposeRoot();
  hideStatistics();
  state.painter.contextLost();
  state.window = nullptr;
}

void Application::run() {
  while (!app().exits) turn(-1);
}
bool Application::isExiting() { return app().exits; }
void Application::exit() {
  app().exits = true;
  // Without this, a turn that waits without limit would not notice exits.
  Window::wake();
}

void Application::turn(int milliseconds) {
  State& state = app();
  if (int time = sleepTime(milliseconds)) state.window->wait(time);
  SDL_Event event;
  while (SDL_PollEvent(&event)) guarded([&] { handle(event); });
  Window::acknowledge();
  // Events are handled before this test, since one of them may be what activates the application
  // again.
  if (isSuspended()) return;
  // Touches, posted calls and timers run before frame(), so their effects show in the picture of
  // the same turn.
  state.nativeStage->flushTouches();
  state.stage->flushTouches();
  runPosted();
  runTimers();
  frame();
}

EventDispatcher& Application::events() { return *app().events; }
Stage& Application::stage() { return *app().stage; }
Stage& Application::nativeStage() { return *app().nativeStage; }
Application::Switches& Application::switches() { return app().switches; }

bool Application::isActive() { return app().active; }
void Application::setActive(bool active) {
  State& state = app();
  // Setting the present state again raises no events.
  if (std::exchange(state.active, active) == active) return;
  if (active) {
    watch();
    state.stage->requestFrame();
    guarded([&] { state.events->dispatchEventWith(ACTIVATE); });
    // The waiting calls are taken out before they are made, so calls deferred meanwhile go into
    // the fresh signal and wait for the next activation.
    auto waiting = std::exchange(state.whenActive, std::make_unique<Signal<>>());
    emitGuarded(*waiting);
  } else {
    // The end of a touch may never arrive once the application is inactive, so pressed objects are
    // released before listeners hear of the change.
    state.stage->cancelTouches();
    state.nativeStage->cancelTouches();
    guarded([&] { state.events->dispatchEventWith(DEACTIVATE); });
    if (state.platform == Platform::Ios) state.events->dispatchEventWith(SUSPEND);
  }
}
void Application::whenActive(Owner& owner, std::function<void()> call) {
  if (isActive())
    call();
  else
    app().whenActive->add(&owner, std::move(call));
}

void Application::runInBackground(bool on) { app().runsInBackground = on; }

Platform Application::platform() { return app().platform; }
Rect Application::viewPort() { return app().viewPort; }
void Application::setViewPort(const Rect& pixels) {
  // An empty view port would make toStage() divide by zero.
  if (pixels.isEmpty()) return;
  app().viewPort = pixels;
  app().stage->requestFrame();
}
// The reverse of toStage(): with a view port at x = 100, 1000 wide, and a stage 500 wide, x = 250
// becomes 100 + 250 * 2 = 600.
Rect Application::toDevice(const Rect& r) {
  const State& state = app();
  float x = state.viewPort.width / state.stage->stageWidth(),
        y = state.viewPort.height / state.stage->stageHeight();
  return {state.viewPort.x + r.x * x, state.viewPort.y + r.y * y, r.width * x, r.height * y};
}

Point Application::pixelRatio() { return app().window ? app().window->pixelRatio() : Point{1, 1}; }

double Application::frameRate() { return 1 / app().interval; }
void Application::setFrameRate(double perSecond) {
  State& state = app();
  state.interval = 1 / std::clamp(perSecond, 0.01, 1000.);
  // Brings the next frame forward when the rate rises. Going from 1 to 60 per second takes effect
  // within 1/60 second instead of after the old interval.
  state.nextFrame = std::min(state.nextFrame, seconds() + state.interval);
}

void Application::resize(int width, int height) {
  app().window->resize(width, height);
  // Called directly, so the stages are resized without waiting for the window's event.
  sizeChanged();
}

Orientation Application::orientation() { return app().orientation; }
void Application::setOrientation(Orientation orientation) {
  State& state = app();
  if (std::exchange(state.orientation, orientation) == orientation) return;
  // A phone turned from portrait to landscape swaps width and height; this does the same for a desktop
  // window.
  Point size{state.nativeStage->stageWidth(), state.nativeStage->stageHeight()};
  // Default stands for portrait here. A 1280 x 720 window set to Default becomes 720 x 1280, and a
  // rotated orientation turns it back. From RotatedLeft to RotatedRight the size stays, but the
  // event is still raised.
  if (state.window && (orientation != Orientation::Default) == (size.x < size.y)) {
    // The native stage is measured in device pixels and the window is resized in points, hence the
    // division.
    Point ratio = state.window->pixelRatio();
    resize(static_cast<int>(size.y / ratio.y), static_cast<int>(size.x / ratio.x));
  }
  state.events->dispatchEventWith(ORIENTATION_CHANGE);
}

void Application::touch(int id, TouchPhase phase, Point pixel) {
  watch();
  auto& stages = app().touched;
  auto index = static_cast<std::size_t>(id);
  // The list grows to the highest finger id seen; new entries are null until the finger gets a
  // stage.
  if (index >= stages.size()) stages.resize(index + 1);
  Stage*& stage = stages[index];
  // Moves and ends go to the remembered stage even if the finger is now over the other one. The
  // last condition covers a finger whose beginning was never reported.
  if (phase == TouchPhase::Began || phase == TouchPhase::Hover || !stage) {
    Stage* under = stageAt(pixel);
    // When the mouse crosses to the other stage, the one it leaves gets a hover outside its area,
    // or its object would stay highlighted.
    if (id == MOUSE && stage && stage != under) stage->touch(id, TouchPhase::Hover, onStage(stage, NOWHERE));
    stage = under;
  }
  stage->touch(id, phase, onStage(stage, pixel));
}

DisplayObject* Application::objectAt(Point pixel) {
  Stage* stage = stageAt(pixel);
  return stage->hitTest(onStage(stage, pixel));
}

bool Application::acceptsTap(Point pixel) {
  Stage* stage = stageAt(pixel);
  return stage->acceptsTap(onStage(stage, pixel));
}

void Application::wheel(Point pixel, Point steps) {
  watch();
  Stage* stage = stageAt(pixel);
  stage->wheel(onStage(stage, pixel), steps);
}

void Application::key(KeyEvent& event) {
  const UserInput input;
  watch();
  events().dispatchEvent(event);
  // Listeners come first, so that one of them can prevent Back from ending the application, for
  // example to close a dialog.
  if (event.type == KEY_DOWN && event.key == Key::Back && !event.isPrevented()) exit();
}

void Application::createRoot(std::function<Ref<DisplayObject>()> factory) {
  setTimeout(&stage(), 0, [factory = std::move(factory)] {
    State& state = app();
    // The old root is gone before the factory runs, so two roots never share the stage.
    disposeRoot();
    state.root = factory();
    state.stage->addChild(state.root);
    state.events->dispatchEventWith(ROOT_CREATED, false, state.root);
  });
}
void Application::disposeRoot() {
  // The root is cleared before it is removed, so a nested call during the removal finds nothing to
  // do.
  if (auto root = std::exchange(app().root, nullptr)) root->removeFromParent(true);
}
void Application::start() {
  app().rendering = true;
  app().stage->requestFrame();
}
// Stops the drawing alone: timers, frame listeners and loops go on.
void Application::stop() { app().rendering = false; }
bool Application::hasContext() { return Gpu::hasContext(); }
void Application::loseContext() { restoreContext(); }

int Application::drawCalls() { return app().painter.drawCalls(); }

Pixels Application::screenshot() {
  State& state = app();
  if (!state.window || !Gpu::hasContext()) return {};
  // Switched on for this drawing, because a run without pixels would have nothing to read, and put
  // back afterwards.
  bool fillsPixels = std::exchange(state.switches.fillsPixels, true);
  Gpu::waitsForPictures = true;
  draw();
  Gpu::waitsForPictures = false;
  state.switches.fillsPixels = fillsPixels;
  Point size = state.window->size();
  Pixels pixels{static_cast<int>(size.x), static_cast<int>(size.y), {}};
  std::size_t row = static_cast<std::size_t>(pixels.width) * 4,
              rows = static_cast<std::size_t>(pixels.height);
  pixels.rgba.resize(row * rows);
  // Must come before present(), since the back buffer is undefined after a swap. Rows of four-byte
  // pixels need no padding at OpenGL's default alignment, so the buffer size is exact.
  glReadPixels(0, 0, pixels.width, pixels.height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.rgba.data());
  auto at = [&](std::size_t y) { return pixels.rgba.begin() + static_cast<std::ptrdiff_t>(y * row); };
  // OpenGL delivers the bottom row first. Of 720 rows, 0 changes places with 719 and so on up to
  // 359 with 360; with an odd number the middle row stays.
  for (std::size_t y = 0; y < rows / 2; ++y) std::swap_ranges(at(y), at(y + 1), at(rows - 1 - y));
  // Makes each pixel opaque by setting bytes 3, 7, 11 and so on, because blending can leave other
  // alpha values in the buffer.
  for (std::size_t i = 3; i < pixels.rgba.size(); i += 4) pixels.rgba[i] = 255;
  state.window->present();
  return pixels;
}

void Application::showStatistics(Point place, float scale) {
  State& state = app();
  if (!state.statistics) state.statistics = make<Statistics>();
  state.statistics->setPosition(place.x, place.y);
  state.statistics->setScale(scale);
  // The statistics are drawn by draw() and are no child of the stage, so moving them does not
  // request a frame by itself.
  state.nativeStage->requestFrame();
}
void Application::hideStatistics() {
  app().statistics = nullptr;
  app().nativeStage->requestFrame();
}

}  // namespace engine
