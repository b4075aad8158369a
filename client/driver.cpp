#include "client/driver.h"

#include <fstream>
#include <iostream>
#include <thread>

#include "engine/app/application.h"
#include "engine/core/loop.h"
#include "engine/core/random.h"
#include "engine/display/gpu.h"

using namespace engine;

namespace {

constexpr i64 FRAME = 17;  // not less than the client's interval, so that it draws a frame in each step
// Frames without activity before the client counts as idle, because one file may load the next.
constexpr int QUIET = 5;

}  // namespace

struct Driver::Command {
  std::string_view name;
  std::size_t words;  // minimum number of words, including the command's name
  Result (Driver::*run)(const Words&);
};
const Driver::Command Driver::COMMANDS[] = {
    {"wait", 3, &Driver::wait},     {"tap", 2, &Driver::tap},     {"drag", 3, &Driver::drag},
    {"hold", 3, &Driver::hold},     {"type", 2, &Driver::type},   {"back", 1, &Driver::back},
    {"clock", 2, &Driver::clock},   {"shot", 2, &Driver::shot},   {"background", 2, &Driver::background},
    {"show", 2, &Driver::show},     {"quit", 1, &Driver::quit},   {"network", 2, &Driver::network},
    {"open", 3, &Driver::open},     {"web", 2, &Driver::network}, {"service", 3, &Driver::service},
    {"close", 1, &Driver::close},   {"wheel", 3, &Driver::wheel}, {"sdk", 2, &Driver::sdk},
    {"resize", 3, &Driver::resize}, {"mouse", 2, &Driver::mouse},
};

Driver::Driver(const Text& script, bool isWatched) : isWatched_(isWatched) {
  arrivals_.heard = [this](i32 id, bool isSent) {
    messages_.push_back({id, isSent});
    hasChanged_ |= !isSent;
  };
  if (script == "-") {  // a thread of its own, so that reading does not block the main loop
    std::thread([this] {
      for (Text line; std::getline(std::cin, line);) runOnMain([this, line] { lines_.push_back(line); });
      runOnMain([this] { isComplete_ = true; });
    }).detach();
    return;
  }
  std::ifstream file{script};
  if (!file) end("no script " + script);
  for (Text line; std::getline(file, line);) lines_.push_back(line);
  isComplete_ = true;
}

void Driver::run() {
  if (!isWatched_) {
    Clock::useManual(Clock::now());
    seedRandom(1);
    Application::switches().fillsPixels = false;
    Gpu::usesStandIns = true;  // until the first screenshot is taken
  }
  while (!Application::isExiting() && !hasFailed_) {
    if (!step()) {
      if (isComplete_ && !isWatched_) return;
      Application::turn(-1);
    } else if (isWatched_ || isOthersTurn()) {
      Application::turn(5);
    } else {
      hasChanged_ = false;
      Clock::advance(FRAME);
      Application::turn(0);
    }
  }
  if (!hasFailed_ && !lines_.empty()) end("the client was closed");
}

// Returns whether the clock must stop, because something is still on its way. While a command waits, the
// clock also runs at most four times as fast as real time.
bool Driver::isOthersTurn() {
  if (isOverdue_ || !arrivals_.areComplete()) return true;
  const auto passed = std::chrono::steady_clock::now() - begun_;
  return begin_ >= 0 && !hasLeapt_ && std::chrono::milliseconds(Clock::millis() - begin_ - 1000) > 4 * passed;
}

bool Driver::isQuiet() {
  quiet_ = isOthersTurn() ? 0 : quiet_ + 1;
  return quiet_ >= QUIET;
}

Driver::Words Driver::split(const Text& line) {
  Words words;
  for (std::size_t at = 0; (at = line.find_first_not_of(" \t\r", at)) != line.npos && line[at] != '#';) {
    bool isQuoted = line[at] == '"';
    std::size_t begin = at + isQuoted,
                end = std::min(line.find_first_of(isQuoted ? "\"" : " \t\r", begin), line.size());
    words.push_back({line.substr(begin, end - begin), isQuoted});
    at = end + isQuoted;
    if (at >= line.size()) break;
  }
  return words;
}

bool Driver::step() {
  while (!lines_.empty() && split(lines_.front()).empty()) lines_.pop_front();
  if (lines_.empty()) return false;
  if (begin_ < 0) {
    // A command finds what the one before it and its answers have left, not controls that are about to
    // change.
    if (!isWatched_ && (hasChanged_ || !arrivals_.hasAnswers())) return true;
    begin_ = Clock::millis();
    begun_ = std::chrono::steady_clock::now();
    hasLeapt_ = false;
    quiet_ = 0;
    before_ = std::exchange(now_, messages_.size());
  }
  if (Result result = isTouching_ ? play() : run(split(lines_.front()))) {
    begin_ = -1;
    isOverdue_ = false;
    hasChanged_ = true;
    lines_.pop_front();
    end(*result);
  }
  return true;  // draws a frame before the next command
}

void Driver::end(const Text& problem) {
  std::printf("%s%s\n", problem.empty() ? "ok" : "failed: ", problem.c_str());
  std::fflush(stdout);
  hasFailed_ |= !problem.empty();
}

Driver::Result Driver::run(const Words& words) {
  for (const Command& command : COMMANDS)
    if (command.name == words[0].text)
      return words.size() < command.words ? "words are missing" : (this->*command.run)(words);
  return "unknown command " + words[0].text;
}

Driver::Result Driver::play() {
  if (finger_.empty()) return isTouching_ = false, "";
  while (!finger_.empty() && finger_.front().at <= Clock::millis()) {
    touched_ = std::chrono::steady_clock::now();
    workAtTouch_ = std::clock();
    Application::touch(pointer_, finger_.front().phase, finger_.front().pixel);
    finger_.pop_front();
  }
  return {};
}

void Driver::move(Point from, Point to, i64 ms) {
  i64 now = Clock::millis();
  isTouching_ = true;
  if (pointer_ == MOUSE) finger_.push_back({now, TouchPhase::Hover, from});
  finger_.push_back({now, TouchPhase::Began, from});
  for (i64 time = FRAME; time < ms && from != to; time += FRAME) {
    float share = static_cast<float>(time) / static_cast<float>(ms);
    finger_.push_back({now + time,
                       TouchPhase::Moved,
                       {from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share}});
  }
  if (from != to) finger_.push_back({now + ms, TouchPhase::Moved, to});
  finger_.push_back({now + ms, TouchPhase::Ended, to});
  // The mouse stays there, and no hand keeps it so still that the window hears no more of it.
  if (pointer_ == MOUSE) finger_.push_back({now + ms + FRAME, TouchPhase::Hover, to});
}
