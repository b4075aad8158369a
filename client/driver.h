#pragma once
#include <deque>

#include "engine/core/clock.h"
#include "engine/display/stage.h"

// Acts as a player by a script: a command a line, # begins a comment, a text stands in double quotes. Each
// command prints "ok", or "failed: " and why; the first failure ends the client.
//   wait screen 2 | wait window 3104 | wait closed 3104 | wait text "Enter" | wait control NAME   [ms]
//   wait message GC_PING [ms]: since the last command | network off|on
//   tap NAME | tap "Enter" | tap 640,360 | drag 300,400 900,400 [ms] | hold "Feed" ms | type "text" | back
//   background 200000 | clock 5000 | shot FILE.png | show screen|windows|texts|controls|messages | quit
class Driver : public engine::Object {
 public:
  explicit Driver(const engine::Text& script);  // a file, or "-" for the standard input
  ~Driver() override;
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
  struct Package {
    bool isSent;
    engine::i32 id;
  };
  static const Command COMMANDS[];

  void step();
  void end(const engine::Text& problem);
  static Words split(const engine::Text& line);
  Result run(const Words& words);
  engine::i64 sinceBegin() const { return engine::Clock::millis() - begin_; }
  void move(engine::Point from, engine::Point to, engine::i64 ms);

  Result find(const Word& word, engine::Point& found);
  Result wait(const Words& words);
  Result tap(const Words& words);
  Result drag(const Words& words);
  Result hold(const Words& words);
  Result type(const Words& words);
  Result back(const Words& words);
  Result background(const Words& words);
  Result clock(const Words& words);
  Result shot(const Words& words);
  Result show(const Words& words);
  Result network(const Words& words);
  Result quit(const Words& words);

  std::deque<engine::Text> lines_;
  std::deque<Finger> finger_;
  std::vector<Package> traffic_;                       // with the game server
  std::size_t heard_ = 0, listening_ = 0, shown_ = 0;  // where the last command began, this one, "show"
  engine::i64 begin_ = -1;                             // of the present command
  bool isTouching_ = false, isBusy_ = false, hasFailed_ = false;
};
