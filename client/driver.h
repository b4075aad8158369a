#pragma once
#include <chrono>
#include <ctime>
#include <deque>

#include "client/arrivals.h"
#include "engine/display/stage.h"

// Plays the client by a script, for tests. The script has one command a line; # begins a comment, and texts
// are in double quotes. Each command prints "ok", or "failed: " and the reason. The first failure ends the
// client.
//   wait screen 2 | wait window 3104 | wait closed 3104 | wait text "Enter" | wait control NAME   [ms]
//   wait ticked "Music" | wait unticked "Music": the state of the check box with this label
//   wait message GC_PING [ms]: received (GC_) or sent (CG_) since the previous command started
//   tap NAME | tap "Enter" | tap 640,360 | drag 300,400 900,400 [ms] | hold 640,360 ms | type "text" | back
//   mouse 640,360: moves the mouse there; from now on it taps and drags in place of the finger
//   wheel 640,360 -3: steps of the mouse wheel, below 0 away from the player.
//   wheel 250,400 1 "Wooden ox": scrolls down, then back, until the list at this point shows this row
//   background 200000 | clock 5000 | network off | network on | shot FILE.png | quit
//   network 1200: the game server's messages arrive 1200 ms later, until "network on". Commands do not wait
//   for them, so the player can act in between; "wait" and "clock" let them arrive.
//   web off | web on: the same as network, for HTTP requests instead of the game's connection
//   service showPwdInput "1": sets an attribute of this application's entry in the service list
//   sdk OnLogin "token": raises an event of the store's SDK, when --sdk replaces the SDK by the script
//   resize 2400 1080: gives the window another size, as a user or a folding phone does
//   open window 3104 | open screen 41: opens a view directly
//   open battle 9 2 30: a battle in the practice realm, by its type, terrain and the level of the enemies
//   close: closes all windows; without open windows, replaces the screen by the home city
//   show screen | show windows | show texts | show controls | show messages | show sdk: calls to the SDK
//   show buttons: the enabled buttons with all their texts
//   show time: real time and processor time in milliseconds, from the last touch to the next painted frame
// A tap by a name or text waits, like a player, until the place accepts taps; one on a point does not.
// Without a display the clock is advanced frame by frame, independent of the machine's speed, and stops while
// something loads. Pictures are neither decoded nor drawn before the first screenshot. The client ends with
// the script.
class Driver : public engine::Object {
 public:
  Driver(const engine::Text& script, bool isWatched);  // a file, or "-" for the standard input
  ~Driver() override { engine::Clock::useSystem(); }
  void run();  // runs the main loop, in place of Application::run()
  bool hasFailed() const { return hasFailed_; }

 private:
  struct Word {
    engine::Text text;
    bool isQuoted = false;
  };
  using Words = std::vector<Word>;
  // The result of a command: none while it is running, "" on success, or an error message.
  using Result = std::optional<engine::Text>;
  struct Command;
  struct Finger {  // a touch event and its time
    engine::i64 at;
    engine::TouchPhase phase;
    engine::Point pixel;
  };
  struct Message {
    engine::i32 id;
    bool isSent;
  };
  static const Command COMMANDS[];
  static constexpr int MOUSE = 0, FINGER = 1;  // as Application::touch() numbers them
  // The maximum real time for which the clock stops to wait for a reply. The sanitizers slow down both client
  // and server.
  static constexpr std::chrono::seconds STALL{__has_feature(address_sanitizer) ? 120 : 10};

  bool step();  // returns false when there is no command
  bool isOthersTurn();
  bool isQuiet();  // there has been no activity for several frames
  void end(const engine::Text& problem);
  static Words split(const engine::Text& line);
  Result run(const Words& words);
  Result play();  // sends the touch events that are due
  void move(engine::Point from, engine::Point to, engine::i64 ms);

  Result patience(const Words& words);
  Result wait(const Words& words);
  Result waitMessage(const Words& words);
  Result tap(const Words& words);
  Result drag(const Words& words);
  Result hold(const Words& words);
  Result mouse(const Words& words);
  Result wheel(const Words& words);
  Result type(const Words& words);
  Result back(const Words& words);
  Result leap(const Words& words);
  Result background(const Words& words);
  Result clock(const Words& words);
  Result network(const Words& words);
  Result service(const Words& words);
  Result sdk(const Words& words);
  Result shot(const Words& words);
  Result open(const Words& words);
  Result close(const Words& words);
  Result resize(const Words& words);
  Result show(const Words& words);
  Result quit(const Words& words);

  bool isWatched_;  // there is a display, so the clock runs in real time
  std::deque<engine::Text> lines_;
  bool isComplete_ = false;  // the whole script has been read
  std::deque<Finger> finger_;
  int pointer_ = FINGER;
  engine::i64 begin_ = -1;                       // start of the current command
  engine::i64 turned_ = 0;                       // when the wheel was last turned during a search
  std::chrono::steady_clock::time_point begun_;  // start of the current command in real time
  bool hasLeapt_ = false;   // the clock has been advanced; the command still waits for files
  bool isOverdue_ = false;  // the command's time is over, but a reply is outstanding
  int quiet_ = 0;           // frames without activity
  bool isTouching_ = false, hasFailed_ = false;
  std::chrono::steady_clock::time_point touched_;  // the last touch
  std::clock_t workAtTouch_ = 0;

  std::vector<Message> messages_;  // all messages since the start
  std::size_t shown_ = 0;          // number of messages already printed
  // Number of messages at the start of the previous and of the current command.
  std::size_t before_ = 0, now_ = 0;
  Arrivals arrivals_{STALL};
  bool hasChanged_ = false;  // a command has ended or a message has arrived since the last frame
};
