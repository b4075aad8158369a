#pragma once
#include "engine/app/input.h"
#include "engine/display/stage.h"

namespace engine {

inline constexpr EventType<> ACTIVATE{"activate"};
inline constexpr EventType<> DEACTIVATE{"deactivate"};
inline constexpr EventType<> SUSPEND{"suspend"};  // iOS only
inline constexpr EventType<> ORIENTATION_CHANGE{"orientationChange"};
inline constexpr EventType<> ROOT_CREATED{"rootCreated"};  // the event's data is the root

enum class Orientation : u8 { Default, RotatedLeft, RotatedRight };
enum class Platform : u8 { Pc, Android, Ios };

// Start options, filled from the command line.
struct Settings {
  bool headless = false;  // renders off screen
  int width = 1280, height = 720;
  Platform platform = Platform::Pc;  // the platform whose rules this run follows
  Text title;
};

// The facade of the device: the window, the main loop, and the services of the operating system.
//   Application::events().addEventListener(ACTIVATE, this, &Music::resume, 1);
class Application {
 public:
  // Opens the window. Returns false and logs the reason if nothing can be rendered.
  static bool open(const Settings& settings);
  static void close();  // may be called more than once
  static void run();    // runs turns until exit()
  // One turn of the main loop: input, calls from other threads, timers, and a frame if one is due. Waits for
  // them at most this long.
  static void turn(int milliseconds = 0);
  static void exit();
  static bool isExiting();

  static EventDispatcher& events();  // activation, suspension, orientation, keys
  static bool isActive();
  static void setActive(bool active);  // simulates what the system does
  // Calls it now if the application is active, otherwise at its next activation, in order.
  template <class O, class F>
  static void runWhenActive(O* owner, F call) {
    whenActive(*owner, ownedCallable<void>(owner, std::move(call)));
  }

  // The main stage, and a second one above it, which gets touches first and is always measured in device
  // pixels. Both take the size of a resized window; a RESIZE listener can set another one.
  static Stage& stage();
  static Stage& nativeStage();
  static Rect viewPort();  // the device pixels that the stage covers; may extend beyond the screen
  static void setViewPort(const Rect& pixels);
  static void resize(int width, int height);  // resizes the window, as a player would
  static double frameRate();
  static void setFrameRate(double perSecond);  // 0.01 or more
  static Orientation orientation();
  static void setOrientation(Orientation orientation);

  // Input in device pixels. Also called by tests and tools that simulate a player.
  static void touch(int id, TouchPhase phase, Point pixel);
  static void wheel(Point pixel, Point steps);
  static void key(KeyEvent& event);
  static Rect toDevice(const Rect& stageRect);
  static Point pixelRatio();  // device pixels for each point, the system's unit on high-density screens
  static bool acceptsTap(Point pixel);  // see Stage
  // The object on either stage that a touch there would reach, or a stage itself.
  static DisplayObject* objectAt(Point pixel);

  // Creates the root in the next turn, adds it to the stage and raises ROOT_CREATED.
  static void createRoot(std::function<Ref<DisplayObject>()> factory);
  static void disposeRoot();
  static void start();  // resumes rendering after stop()
  static void stop();
  static bool hasContext();
  static void loseContext();   // simulates a lost GL context; a new one is created at once
  static Pixels screenshot();  // of both stages, rendered anew
  static int drawCalls();      // in the last frame

  struct Switches {
    bool restoresContext = true;
    bool multiTouch = true;
    bool simulatesMultiTouch = true;  // Ctrl and the mouse simulate a second finger, mirrored at the centre
    bool checksErrors = false;        // reads the graphics driver's errors after each frame
    bool fillsPixels = true;          // false: only screenshots are rendered, for runs that nobody watches
  };
  static Switches& switches();
  static void showStatistics(Point place, float scale = 1);  // shown on the native stage
  static void hideStatistics();

  static void keepAwake(bool on);
  static void runInBackground(bool on);  // phones only; desktop programs always keep running
  static void collectMemory();
  static Platform platform();
  static Text osName();         // "Linux"
  static Text osDescription();  // includes the version
  static bool isNativeApplication() { return true; }
  static List<Text> networkAddresses();
  static Text hardwareAddress();  // of the first physical network interface, or empty

 private:
  static void whenActive(Owner& owner, std::function<void()> call);
};

}  // namespace engine
