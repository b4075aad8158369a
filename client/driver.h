#pragma once
#include <chrono>
#include <ctime>
#include <deque>

#include "engine/core/clock.h"
#include "engine/display/stage.h"

// Acts as a player by a script: a command a line, # begins a comment, a text stands in double quotes. Each
// command prints "ok", or "failed: " and why; the first failure ends the client.
//   wait screen 2 | wait window 3104 | wait closed 3104 | wait text "Enter" | wait control NAME   [ms]
//   wait ticked "Music" | wait unticked "Music": a check box, by its label
//   wait message GC_PING [ms]: it came, or a CG_ one was sent, since the last command began
//   tap NAME | tap "Enter" | tap 640,360 | drag 300,400 900,400 [ms] | hold 640,360 ms | type "text" | back
//   wheel 640,360 -3: steps of the mouse wheel, below 0 away from the player.
//   wheel 250,400 1 "Wooden ox": again and again, then back, until the list below shows this row
//   background 200000 | clock 5000 | network off | network on | shot FILE.png | quit
//   web off | web on: what network does to the game's connection, for every web address
//   service showPwdInput "1": as if this application's entry of the service list said so
//   sdk OnLogin "token": what the store's SDK says, where --sdk leaves its part to the script
//   open window 3104 | open screen 41: without the way that leads there, to look at it
//   open battle 9 2 30: has the practice realm offer one: its type, the terrain, the level of the enemies
//   close: all windows, whatever their buttons; with none open, the screen, for the home city
//   show screen | show windows | show texts | show controls | show messages | show sdk: what it was called
//   show buttons: those that can be tapped, with all that they say
//   for show time: real and processor milliseconds from the last touch until what it led to has been painted
// Without a display nobody watches: time passes with the frames, not with the machine's own pace, and stands
// still while something loads; pictures are neither decoded nor drawn before the first shot. The end of the
// script is the client's end.
class Driver : public engine::Object {
 public:
  Driver(const engine::Text& script, bool isWatched);  // a file, or "-" for the standard input
  ~Driver() override;
  void run();  // the main loop, in place of Application::run()
  bool hasFailed() const { return hasFailed_; }

 private:
  struct Word {
    engine::Text text;
    bool isQuoted = false;
  };
  using Words = std::vector<Word>;
  // What became of a command: nothing yet, done (""), or why it failed.
  using Result = std::optional<engine::Text>;
  struct Command;
  struct Finger {  // what it does, and when
    engine::i64 at;
    engine::TouchPhase phase;
    engine::Point pixel;
  };
  struct Message {
    engine::i32 id;
    bool isSent;
  };
  static const Command COMMANDS[];
  // The longest that time stands still for an answer; the sanitizers make both ends many times slower.
  static constexpr std::chrono::seconds STALL{__has_feature(address_sanitizer) ? 120 : 10};

  bool step();  // false when there is nothing to do
  bool awaitsAnswers();
  bool isOthersTurn();
  bool isQuiet();  // nothing has been on its way for some turns
  void end(const engine::Text& problem);
  static Words split(const engine::Text& line);
  Result run(const Words& words);
  Result play();  // what the finger does
  void move(engine::Point from, engine::Point to, engine::i64 ms);

  Result patience(const Words& words);
  Result wait(const Words& words);
  Result waitMessage(const Words& words);
  Result tap(const Words& words);
  Result drag(const Words& words);
  Result hold(const Words& words);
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
  Result show(const Words& words);
  Result quit(const Words& words);

  bool isWatched_;  // there is a display: time passes as it does for a player
  std::deque<engine::Text> lines_;
  bool isComplete_ = false;  // no more lines will come
  std::deque<Finger> finger_;
  engine::i64 begin_ = -1;                       // of the present command
  engine::i64 turned_ = 0;                       // the last time that the wheel looked for something
  std::chrono::steady_clock::time_point begun_;  // the same in real time
  bool hasLeapt_ = false;   // in time; what is left is to wait until nothing loads any more
  bool isOverdue_ = false;  // a wait has had its time, but the server has not
  int quiet_ = 0;           // turns since then
  bool isTouching_ = false, hasFailed_ = false;
  std::chrono::steady_clock::time_point touched_;  // the last time
  std::clock_t workAtTouch_ = 0;

  std::vector<Message> messages_;     // since the start
  std::size_t shown_ = 0;             // of them
  std::size_t before_ = 0, now_ = 0;  // those that there were when the last command began, and this one
  std::chrono::steady_clock::time_point notConnecting_;         // the last time
  std::optional<std::chrono::steady_clock::time_point> asked_;  // the server, which has not answered yet
  struct Ping {
    std::chrono::steady_clock::time_point sent;
    bool isOwn;  // scripts do not see the driver's
  };
  std::deque<Ping> pings_;  // on their way
  bool needsPing_ = false, isPinging_ = false;
  bool hasNews_ = false;  // an answer that no frame has shown yet: what is to be tapped may still move
};
