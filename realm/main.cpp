#include <fcntl.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <condition_variable>
#include <csignal>
#include <cstdio>
#include <ctime>
#include <optional>
#include <random>
#include <thread>

#include "engine/core/clock.h"
#include "engine/core/loop.h"
#include "engine/core/random.h"
#include "engine/store/file.h"
#include "framework/logger/log.h"
#include "realm/server/memory.h"

using namespace engine;

namespace {

constexpr char USAGE[] =
    "realm [OPTION]... [CLIENT [OPTION]...]: the practice realm alone, or for as long as a client runs.\n"
    "  --enter      whoever logs in gets a lord and is in the game at once\n"
    "  --newcomers  a new lord begins at level 1 and is taught; else he can do everything\n"
    "  --remembers  the lords are still there at the next start\n"
    "  --anew       forgets those of the last one\n"
    "  --messages   prints every message in both directions, without its secrets";

int statusOf(int ended) { return WIFEXITED(ended) ? WEXITSTATUS(ended) : 128 + WTERMSIG(ended); }

constexpr u32 SEED = 1;  // off screen, where whoever follows the same script plays the same game

// True for a client without a window, and for other programs that play.
bool isOffScreen(char** command) {
  if (!*command) return false;
  if (File(*command).name() != "client") return true;
  while (*++command)
    if (std::string_view(*command) == "--headless") return true;
  return false;
}

// Runs the client with the realm's addresses before its own options. Off screen it never outlives the realm;
// in a window it stays, and tells the player that the connection is lost.
pid_t start(char** command, const realm::Realm& realm) {
  const bool staysOffScreen = isOffScreen(command);
  const Text web = realm.web.url();
  Text language = "en_US";
  bool isIos = false;  // which reads its list in another form
  for (char** option = command + 1; *option; ++option) {
    if (std::string_view(*option).starts_with("Language=")) language = *option + 9;
    if (std::string_view(option[-1]) == "--platform") isIos = std::string_view(*option) == "ios";
  }
  Text options[] = {"--service-list",
                    realm.serviceList(isIos ? language + "/ios" : language),
                    "--practice-store",
                    web + "store/",
                    "--set",
                    "BBSAddress=" + web + "forum.html",
                    "--set",
                    "PrivacyPage=" + web + "privacyzolt.html",
                    "--set",
                    "RequestKey=" + realm.requestKey,
                    "--set",
                    "RealNameRelay=" + web.substr(0, web.size() - 1)};
  std::vector<char*> arguments{command[0]};
  for (Text& option : options) arguments.push_back(option.data());
  while (*++command) arguments.push_back(*command);
  arguments.push_back(nullptr);
  if (staysOffScreen && !realm.keepsLords) seedRandom(SEED);
  pid_t child = ::fork();
  if (child != 0) return child;
  // Pictures are large, and without a GPU so are its textures: in large pages they load a third sooner.
  ::setenv("GLIBC_TUNABLES", "glibc.malloc.hugetlb=1", 0);
  if (staysOffScreen) ::prctl(PR_SET_PDEATHSIG, SIGTERM);
  ::execvp(arguments[0], arguments.data());
  std::perror(arguments[0]);
  ::_exit(127);
}

// Goes on while the device sleeps, and never back.
i64 sinceStart() {
  timespec now{};
  ::clock_gettime(CLOCK_BOOTTIME, &now);
  return i64{now.tv_sec} * 1000 + now.tv_nsec / 1'000'000;
}

// Moves the clock on and runs what has become due. It stands still in between, so whoever is given three days
// is told three, and not a moment less.
void keepTime() {
  static i64 last = sinceStart();
  const i64 now = sinceStart();
  Clock::advance(now - std::exchange(last, now));
}

void turnUntil(const bool& isOver) {
  // Whoever posts the end may still be waking us when we are gone.
  static auto& mutex = *new std::mutex;
  static auto& woken = *new std::condition_variable;
  static bool isWoken = false;
  onPosted([] {
    std::lock_guard lock(mutex);
    isWoken = true;
    woken.notify_one();
  });
  while (!isOver) {
    keepTime();
    if (runPosted()) continue;
    std::unique_lock lock(mutex);
    const i64 pause = untilNextTimer();
    woken.wait_for(lock, std::chrono::milliseconds(pause < 0 ? 60'000 : pause), [] { return isWoken; });
    isWoken = false;
  }
  onPosted({});
}

// Nothing of the past that the realm lives through can be taken back, so a process of its own tries it. It
// returns true there and becomes the realm; here it waits for that realm's end. False when the past led
// nowhere.
constexpr int ANOTHER_LORD = 117;  // its status then
int arrived = -1;                  // where the other process says that it is through

bool livesThroughPast() {
  int ends[2];
  if (::pipe2(ends, O_CLOEXEC) != 0) return true;
  const pid_t child = ::fork();
  if (child <= 0) {
    ::close(ends[0]);
    arrived = ends[1];
    if (child == 0) ::prctl(PR_SET_PDEATHSIG, SIGTERM);
    return true;
  }
  std::signal(SIGINT, SIG_IGN);
  ::close(ends[1]);
  char word;
  const bool hasArrived = ::read(ends[0], &word, 1) == 1;
  int status = 0;
  ::waitpid(child, &status, 0);
  const bool wasStopped = WIFSIGNALED(status) && (WTERMSIG(status) == SIGINT || WTERMSIG(status) == SIGTERM ||
                                                  WTERMSIG(status) == SIGKILL || WTERMSIG(status) == SIGHUP);
  if (hasArrived || wasStopped) std::exit(statusOf(status));
  std::signal(SIGINT, SIG_DFL);
  return false;
}

}  // namespace

int main(int count, char** arguments) {
  auto isGiven = [&](std::string_view option) {
    char** const end = std::remove(arguments + 1, arguments + count, option);
    const bool isThere = end != arguments + count;
    count = static_cast<int>(end - arguments);
    *end = nullptr;
    return isThere;
  };
  const bool enters = isGiven("--enter"), teaches = isGiven("--newcomers");
  const bool remembers = isGiven("--remembers"), beginsAnew = isGiven("--anew");
  if (isGiven("--messages")) framework::Log::printAll();
  if (count > 1 && arguments[1][0] == '-') {
    std::puts(USAGE);
    return std::string_view(arguments[1]) == "--help" || std::string_view(arguments[1]) == "-h" ? 0 : 2;
  }

  Clock::useManual(Clock::now());
  keepTime();
  std::optional<realm::Memory> memory;
  bool hasLostLords = false;
  if (remembers) {
    const auto userFolder = std::find(arguments, arguments + count, std::string_view("--user-dir"));
    File::setFolders("three-kingdoms", userFolder < arguments + count - 1 ? userFolder[1] : "");
    const File folder = File::storage().resolve("realm");
    if (beginsAnew) folder.deleteTree();
    if (folder.resolve("past").size() > 0 && !livesThroughPast()) hasLostLords = folder.deleteTree();
    memory.emplace(folder, isOffScreen(arguments + 1) ? SEED : std::random_device()());
  }
  realm::Realm realm;
  realm.entersAtOnce = enters;
  realm.teachesNewcomers = teaches;
  realm.keepsLords = memory && memory->isKept();
  realm.hasLostLords = hasLostLords;
  if (memory && !memory->recall(realm)) ::_exit(ANOTHER_LORD);
  if (arrived >= 0) ::write(arrived, "", 1), ::close(arrived);

  bool isOver = false;
  int status = 0;
  if (count > 1) {
    pid_t child = start(arguments + 1, realm);
    std::signal(SIGINT, SIG_IGN);  // the client gets it as well, and its end is ours
    std::thread([&, child] {
      ::waitpid(child, &status, 0);
      runOnMain([&] { isOver = true; });
    }).detach();
  } else {
    std::printf("%s\n", realm.serviceList().c_str());
    std::fflush(stdout);
  }
  turnUntil(isOver);
  return statusOf(status);
}
