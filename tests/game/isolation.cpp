#include <gtest/gtest.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

// Managers and models are never destroyed, and each test needs their initial state. Therefore each test runs
// in a process of its own. ctest does this, and this listener does it when the program is started with
// several tests.
namespace {

bool passesAlone(const std::string& name) {
  std::string program = "/proc/self/exe", filter = "--gtest_filter=" + name, brief = "--gtest_brief=1";
  char* arguments[] = {program.data(), filter.data(), brief.data(), nullptr};
  pid_t child = 0;
  int status = 0;
  return ::posix_spawn(&child, program.c_str(), nullptr, nullptr, arguments, environ) == 0 &&
         ::waitpid(child, &status, 0) == child && status == 0;
}

class Isolation : public testing::EmptyTestEventListener {
  void OnTestProgramStart(const testing::UnitTest& all) override {
    if (all.test_to_run_count() < 2) return;
    int failed = 0;
    for (int s = 0; s < all.total_test_suite_count(); ++s) {
      const testing::TestSuite& suite = *all.GetTestSuite(s);
      for (int t = 0; t < suite.total_test_count(); ++t) {
        const testing::TestInfo& test = *suite.GetTestInfo(t);
        if (!test.should_run()) continue;
        const std::string name = std::string(suite.name()) + "." + test.name();
        std::printf("[ RUN      ] %s\n", name.c_str());
        std::fflush(stdout);
        failed += !passesAlone(name);
      }
    }
    std::printf("%d passed, %d failed\n", all.test_to_run_count() - failed, failed);
    std::fflush(stdout);
    ::_exit(failed > 0);
  }
};

const bool isEntered = (testing::UnitTest::GetInstance()->listeners().Append(new Isolation), true);

}  // namespace
