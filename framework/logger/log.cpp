/*
 * Builds log lines and sends them to a bounded queue, the terminal and an on-screen panel. The
 * functions share one State: Log::write fills its queue, and the panel reads that queue through
 * getAllLogs and empties it through clearLines. Uncaught errors and engine notes take the same
 * path as ordinary lines. Nothing is stored before initialize, and the panel needs the stage given
 * there.
 */
#include "framework/logger/log.h"

#include <cstdio>
#include <thread>

#include "engine/app/application.h"
#include "engine/core/clock.h"
#include "engine/core/errors.h"
#include "engine/core/loop.h"
#include "engine/media/other_programs.h"
#include "framework/logger/log_panel.h"

namespace framework {
namespace {

struct State : Owner {
  Weak<Stage> stage;
  std::deque<Text> lines;
  int maxCount = 200;
  bool isInitialized = false, tracesLog = false, printsAll = false, showsLog = false;
  std::function<void(const Text&)> onError;
  Ref<LogPanel> panel;  // created when it is first shown
};
State& state() {
  static auto* instance = new State;  // never destroyed, so that logging works until the program ends
  return *instance;
}

void onUncaughtError(const UncaughtError& error) {
  Text text = error.kind == "Error" ? error.stack : Text();
  text += "[" + error.kind + "]" + error.message;
  Log::fatal(nullptr, "System", text);
  if (state().onError) state().onError(text);
}

// Moves the engine's notes, which may come from any thread, to the log.
void takeNotes() {
  // The thread that calls takeNotes counts as the main one, so call it there. For other threads
  // the line is copied into a Text, because the view may be gone when the posted function runs.
  onNote([main = std::this_thread::get_id()](std::string_view line) {
    if (std::this_thread::get_id() == main)
      Log::warn(nullptr, line);
    else
      runOnMain([line = Text(line)] { Log::warn(nullptr, line); });
  });
}

Text className(const std::type_info& type) {
  Text name = typeName(type);
  // The search starts at the first '<' and goes backwards, so scopes inside template arguments are
  // ignored: "a::B<c::D>" gives "B<c::D>".
  std::size_t scope = name.rfind("::", name.find('<'));
  return scope == name.npos ? name : name.substr(scope + 2);
}

Text joinedLines() {
  Text text;
  for (const Text& line : state().lines) text += line + "\n";
  return text;
}

bool isPC() { return Application::platform() == Platform::Pc; }

void clearLines() {
  if (isPC() && !state().lines.empty()) {
    auto now = Clock::localDate();
    Text name = "zoltClog";
    for (int part : {now.month, now.day, now.hours, now.minutes}) name += std::to_string(part);
    saveDialog(name + ".txt", joinedLines());
  }
  state().lines.clear();
}

}  // namespace

void Log::initialize(Stage* nativeStage, bool traceLog, std::function<void(const Text&)> onError) {
  if (!nativeStage || state().panel) return;
  state().stage = nativeStage;
  state().tracesLog = traceLog;
  state().onError = std::move(onError);
  state().lines.clear();
  // A repeated call still replaces the stage and callback and empties the queue, but must not
  // register the error handler twice.
  if (std::exchange(state().isInitialized, true)) return;
  uncaughtError().add(&state(), &onUncaughtError);
  takeNotes();
}

void Log::printAll() {
  state().printsAll = allLevels_ = true;
  takeNotes();
}

void Log::write(Level level, const std::type_info* target, std::initializer_list<Value> arguments) {
  State& log = state();
  // Printing and storing are separate: printAll works even before initialize, while traceLog
  // prints just the lines that are also kept.
  bool keeps = log.isInitialized && (level == Level::Fatal || log.panel);
  if (!keeps && !log.printsAll) return;

  auto now = Clock::localDate();
  // The letters follow the order of Level, so Warn (2) gives 'W'. LogPanel filters and colours by
  // this first character.
  Text line{"LDWEF"[static_cast<int>(level)], '>'};
  for (int part : {now.hours, now.minutes, now.seconds}) line += std::to_string(part) + ":";
  line += std::to_string(now.milliseconds);
  if (target) line += "[" + className(*target) + "]:";
  for (const Value& argument : arguments)
    line += (&argument == arguments.begin() ? "" : ",") + argument.toText();

  if (log.printsAll || log.tracesLog) std::fprintf(stderr, "%s\n", line.c_str());
  if (!keeps) return;
  log.lines.push_back(line);
  if (static_cast<int>(log.lines.size()) > maxCount()) log.lines.pop_front();
  if (log.panel) log.panel->append(line);
}

const std::deque<Text>& Log::getAllLogs() { return state().lines; }
// On a PC a limit up to 200, the default included, becomes 800; 300 stays 300.
int Log::maxCount() { return isPC() && state().maxCount <= 200 ? 800 : state().maxCount; }
void Log::setMaxCount(int count) { state().maxCount = count; }

bool Log::showLog() { return state().showsLog; }
void Log::setShowLog(bool show) {
  State& log = state();
  log.showsLog = show;
  // Hiding only detaches the panel. It stays in State, so write goes on storing lines of all
  // levels.
  if (!show && log.panel) log.panel->removeFromParent();
  if (!show || !log.stage) return;
  if (!log.panel) log.panel = make<LogPanel>(&getAllLogs, &clearLines);
  allLevels_ = true;
  log.stage->addChild(log.panel);
}

void Log::showLogAt(float scale, Point position) {
  setShowLog(true);
  State& log = state();
  if (!log.panel) return;
  // The shorter side decides: a stage of 1260 x 840 gives scale 2. The scale passed in counts only
  // if the stage is gone.
  if (log.stage) scale = std::min(log.stage->stageWidth(), log.stage->stageHeight()) / 420;
  log.panel->setScale(scale);
  log.panel->setPosition(position.x, position.y);
}

}  // namespace framework
