#pragma once
#include "engine/app/input.h"
#include "engine/display/stage.h"

namespace engine {

inline constexpr EventType<> ACTIVATE{"activate"};
inline constexpr EventType<> DEACTIVATE{"deactivate"};
inline constexpr EventType<> SUSPEND{"suspend"};  // iOS only
inline constexpr EventType<> ORIENTATION_CHANGE{"orientationChange"};
inline constexpr EventType<> ROOT_CREATED{"rootCreated"};  // its data is the root

enum class Orientation : u8 { Default, RotatedLeft, RotatedRight };
enum class Platform : u8 { Pc, Android, Ios };

// How a run begins; the command line fills it.
struct Settings {
  bool headless = false;  // draws off screen
  int width = 1280, height = 720;
  Platform platform = Platform::Pc;  // whose rules the run follows
  Text title;
};

// The device as the client sees it: its window, the main loop, and what the system tells and offers.
//   Application::events().addEventListener(ACTIVATE, this, &Music::resume, 1);
class Application {
 public:
  // Opens the window; false, with a line in the log, when there is no way to draw.
  static bool open(const Settings& settings);
  static void close();  // harmless when repeated
  static void run();    // turns until exit()
  // One turn: input, calls from other threads, timers, a frame when one is due. Waits for these at most so
  // long.
  static void turn(int milliseconds = 0);
  static void exit();
  static bool isExiting();

  static EventDispatcher& events();  // activation, suspension, orientation, keys
  static bool isActive();
  static void setActive(bool active);  // as the system does it
  // At once in the foreground, else at the next activation, in order.
  template <class O, class F>
  static void runWhenActive(O* owner, F call) {
    whenActive(*owner, ownedCallable<void>(owner, std::move(call)));
  }

  // The drawn stage, and a second one above it, which is touched first and always measures device pixels. A
  // new window size becomes the size of both; who wants another sets it when RESIZE comes.
  static Stage& stage();
  static Stage& nativeStage();
  static Rect viewPort();  // the device pixels that show the stage; it may reach beyond the screen
  static void setViewPort(const Rect& pixels);
  static void resize(int width, int height);  // the window, as a player does
  static double frameRate();
  static void setFrameRate(double perSecond);  // down to 0.01
  static Orientation orientation();
  static void setOrientation(Orientation orientation);

  // Input as it arrives, in device pixels; also for tests and tools that play a player.
  static void touch(int id, TouchPhase phase, Point pixel);
  static void wheel(Point pixel, Point steps);
  static void key(KeyEvent& event);
  static Rect toDevice(const Rect& stageRect);
  static Point pixelRatio();  // device pixels for a point, in which the system counts on dense screens
  static DisplayObject* objectAt(
      Point pixel);  // that a finger touches there, on either stage; a stage itself

  // Makes the root on the next turn, puts it on the stage and raises ROOT_CREATED.
  static void createRoot(std::function<Ref<DisplayObject>()> factory);
  static void disposeRoot();
  static void start();  // draws again after stop()
  static void stop();
  static bool hasContext();
  static void loseContext();   // as phones do; the next one is made at once
  static Pixels screenshot();  // of everything, as the next frame shows it
  static int drawCalls();      // of the last frame

  struct Switches {
    bool restoresContext = true;
    bool multiTouch = true;
    bool simulatesMultiTouch = true;  // control and the mouse: a second finger opposite the first
    bool checksErrors = false;        // of the graphics driver, after each frame
    bool fillsPixels = true;          // false: only screenshots are really painted, where nobody watches
  };
  static Switches& switches();
  static void showStatistics(Point place, float scale = 1);  // on the native stage
  static void hideStatistics();

  static void keepAwake(bool on);
  static void runInBackground(bool on);  // on phones; a desktop's programs always go on
  static void collectMemory();
  static Platform platform();
  static Text osName();         // "Linux"
  static Text osDescription();  // with its version
  static bool isNativeApplication() { return true; }
  static List<Text> networkAddresses();
  static Text hardwareAddress();  // of the first network interface that is not the machine's own; or none

 private:
  static void whenActive(Owner& owner, std::function<void()> call);
};

}  // namespace engine
