#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <condition_variable>
#include <csignal>
#include <cstdio>
#include <thread>

#include "engine/core/clock.h"
#include "engine/core/loop.h"
#include "engine/core/random.h"
#include "engine/store/file.h"
#include "realm/server/realm.h"

using namespace engine;

namespace {

constexpr char USAGE[] =
    "realm [--enter|--newcomers] [CLIENT [OPTION]...]: the practice realm alone, or for as long as a client "
    "runs.\nIt forgets every lord when it ends. With --enter whoever logs in gets a lord and is in the game "
    "at "
    "once.\nWith --newcomers a new lord begins at level 1 and is taught; else he can do everything.";

// Runs the client with the realm's addresses before its own options. Off screen it never outlives the realm;
// in a window it stays, and tells the player that the connection is lost.
pid_t start(char** command, const realm::Realm& realm) {
  const Text web = realm.web.url();
  Text language = "en_US";
  bool isIos = false;  // which reads its list in another form
  bool isHeadless = false;
  const bool isJourney = File(command[0]).name() != "client";
  for (char** option = command + 1; *option; ++option) {
    if (std::string_view(*option) == "--headless") isHeadless = true;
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
  const bool isOffScreen = isHeadless || isJourney;
  if (isOffScreen) seedRandom(1);  // who follows the same script plays the same game
  pid_t child = ::fork();
  if (child != 0) return child;
  // Pictures are large, and without a GPU so are its textures: in large pages they load a third sooner.
  ::setenv("GLIBC_TUNABLES", "glibc.malloc.hugetlb=1", 0);
  if (isOffScreen) ::prctl(PR_SET_PDEATHSIG, SIGTERM);
  ::execvp(arguments[0], arguments.data());
  std::perror(arguments[0]);
  ::_exit(127);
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
    runTimers();
    if (runPosted()) continue;
    std::unique_lock lock(mutex);
    const i64 pause = untilNextTimer();
    woken.wait_for(lock, std::chrono::milliseconds(pause < 0 ? 60'000 : pause), [] { return isWoken; });
    isWoken = false;
  }
  onPosted({});
}

}  // namespace

int main(int count, char** arguments) {
  realm::Realm realm;
  auto isGiven = [&](std::string_view option) {
    char** const end = std::remove(arguments + 1, arguments + count, option);
    const bool isThere = end != arguments + count;
    count = static_cast<int>(end - arguments);
    *end = nullptr;
    return isThere;
  };
  realm.entersAtOnce = isGiven("--enter");
  realm.teachesNewcomers = isGiven("--newcomers");
  if (count > 1 && arguments[1][0] == '-') {
    std::puts(USAGE);
    return std::string_view(arguments[1]) == "--help" || std::string_view(arguments[1]) == "-h" ? 0 : 2;
  }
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
  return WIFEXITED(status) ? WEXITSTATUS(status) : 128 + WTERMSIG(status);
}
