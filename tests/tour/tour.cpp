/*
 * Splits the visits into batches by area and plays each batch in a forked client, with at most one
 * client per core at a time. A client writes its news to a temporary file, which the parent reads
 * after the process has ended. The parent then removes finished visits from its own copy of the
 * batch and remembers tapped buttons, and a batch with visits left gets a new client. Faults and
 * screenshots of all clients gather in one Tour.
 */
#include "tests/tour/tour.h"

#include <sys/wait.h>
#include <unistd.h>

#include <cstring>
#include <list>
#include <thread>

#include "tests/tour/contact_sheets.h"
#include "tests/tour/view_batch.h"

namespace game {
namespace {

// A batch and the process that plays it.
struct Runner {
  ViewBatch batch;
  // 0 while no client plays the batch; run() finds idle runners by this.
  pid_t process = 0;
  std::FILE* news = nullptr;
};

class Tour {
 public:
  explicit Tour(const TourOptions& options) : options_(options) {}
  void plan(const List<Visit>& visits);
  void run();
  List<Fault> faults;
  List<ContactSheet> sheets;

 private:
  void start(Runner& runner);
  void hear(Runner& runner, int status);
  void note(const Visit& visit, const Text& what, const Text& when);

  const TourOptions& options_;
  std::list<Runner> runners_;
};

// Divides the visits into batches. An area always has batches of its own, so that its results do not depend
// on which other areas are tested.
void Tour::plan(const List<Visit>& visits) {
  std::map<Text, List<Visit>> areas;
  for (const Visit& visit : visits) areas[visit.area].push_back(visit);
  for (const auto& [area, own] : areas) {
    if (options_.haste > 0) {
      runners_.push_back({{ViewBatch::Task::Haste, "en_US", own, options_.haste}});
      continue;
    }
    // With default options an area gets seven batches: Look in two languages, Noise with seed 1,
    // Tap, Silence, Early and Haste. With only noise = 3 set, it gets three, with the seeds 1 to
    // 3.
    if (options_.noise == 0) runners_.push_back({{ViewBatch::Task::Look, "en_US", own}});
    if (options_.paints) continue;
    for (unsigned seed = 1; seed <= std::max(1u, options_.noise); ++seed)
      runners_.push_back({{ViewBatch::Task::Noise, "en_US", own, seed}});
    if (options_.noise > 0) continue;
    runners_.push_back({{ViewBatch::Task::Look, "zh_CN", own}});
    runners_.push_back({{ViewBatch::Task::Tap, "en_US", own}});
    runners_.push_back({{ViewBatch::Task::Silence, "en_US", own}});
    runners_.push_back({{ViewBatch::Task::Early, "en_US", own}});
    runners_.push_back({{ViewBatch::Task::Haste, "en_US", own}});
  }
}

void Tour::run() {
  // hardware_concurrency() may return 0, which would let no client start.
  const auto most = static_cast<std::ptrdiff_t>(std::max(1u, std::thread::hardware_concurrency()));
  while (!runners_.empty()) {
    for (Runner& runner : runners_)
      if (!runner.process && std::ssize(runners_) - std::ranges::count(runners_, 0, &Runner::process) < most)
        start(runner);
    int status = 0;
    const auto ended = std::ranges::find(runners_, ::wait(&status), &Runner::process);
    if (ended == runners_.end()) continue;
    hear(*ended, status);
    // Otherwise process is 0 again, and the next round starts a new client for the remaining
    // visits.
    if (ended->batch.visits.empty()) runners_.erase(ended);
  }
}

void Tour::start(Runner& runner) {
  // Empties the buffers before the fork, or the child would inherit pending output and could print
  // it a second time.
  std::fflush(nullptr);
  runner.news = std::tmpfile();
  runner.process = runner.news ? ::fork() : -1;
  if (runner.process < 0) throw std::runtime_error("no client can be started");
  if (runner.process > 0) return;
  ::setenv("PATH", "/nonexistent", 1);  // prevents taps from starting a browser
  ::setenv("TZ", "UTC", 1);
  // Disables the renderer's threads, because the clients already use all cores.
  ::setenv("LP_NUM_THREADS", "0", 1);
  // An exception that left the child's branch would unwind through run() in a second copy of the
  // test process.
  try {
    play(runner.batch, options_, runner.news);
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    ::_exit(1);
  }
  ::_exit(0);
}

void Tour::hear(Runner& runner, int status) {
  ViewBatch& batch = runner.batch;
  const auto forgetTaps = [&] {
    batch.tapped.clear();
    batch.canBeLeft = false;
  };
  const auto finishVisit = [&] {
    batch.visits.erase(batch.visits.begin());
    forgetTaps();
  };
  Text when;
  bool hasGotOn = false;
  // Parent and child share the file position, which is now behind the last news.
  std::rewind(runner.news);
  for (char buffer[4096]; !batch.visits.empty() && std::fgets(buffer, sizeof buffer, runner.news);) {
    const Text line(buffer + 1, std::strcspn(buffer + 1, "\n"));
    const Text text = line.substr(0, line.find('\t')), more = line.substr(line.find('\t') + 1);
    const auto kind = static_cast<News>(buffer[0]);
    hasGotOn |= kind == News::Done || kind == News::Tapping || kind == News::CanBeLeft;
    switch (kind) {
      case News::Doing: when = text; break;
      // The client reports the key before it taps, so the next client does not repeat a tap that
      // has ended this one.
      case News::Tapping: batch.tapped.insert(text); break;
      case News::CanBeLeft: batch.canBeLeft = true; break;
      case News::Fault: note(batch.visits.front(), text, more); break;
      case News::Shot:
        addShot(sheets, batch.visits.front().area + "." + Text(batch.language, 2), text);
        break;
      case News::Anew: forgetTaps(); break;
      case News::Done: finishVisit(); break;
    }
  }
  std::fclose(runner.news);
  runner.process = 0;
  // A clean exit after some progress only asks for another client. Without progress, restarting
  // could go on forever, so this counts as a fault.
  if (batch.visits.empty() || (status == 0 && hasGotOn)) return;
  // Clients renew an alarm at each step, so SIGALRM ends one whose step takes too long.
  const Text how = !WIFSIGNALED(status)          ? "cannot go on"
                   : WTERMSIG(status) == SIGALRM ? "hangs"
                                                 : Text("crashes: ") + ::strsignal(WTERMSIG(status));
  note(batch.visits.front(), "the client " + how, when.empty() ? "on the way into the game" : when);
  // A client that has not reported any step did not get as far as a view, so the whole batch is
  // given up; otherwise only the current visit is.
  if (when.empty())
    batch.visits.clear();
  else
    finishVisit();
}

void Tour::note(const Visit& visit, const Text& what, const Text& when) {
  // The same fault from several clients, languages or sizes becomes one entry with several steps.
  auto same = std::ranges::find_if(
      faults, [&](const Fault& fault) { return fault.view == visit.name && fault.what == what; });
  if (same == faults.end())
    faults.push_back({visit.name, what, {when}});
  else if (!std::ranges::count(same->when, when))
    same->when.push_back(when);
}

}  // namespace

List<Fault> tour(const List<Visit>& visits, const TourOptions& options) {
  Tour tour(options);
  tour.plan(visits);
  tour.run();
  if (!options.shots.empty()) writeContactSheets(tour.sheets, options.shots);
  // Clients end in varying order; sorting keeps this out of the result.
  for (Fault& fault : tour.faults) std::ranges::sort(fault.when);
  std::ranges::sort(tour.faults, {}, [](const Fault& fault) { return std::tie(fault.view, fault.what); });
  return tour.faults;
}

}  // namespace game
