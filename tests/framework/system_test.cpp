#include <gtest/gtest.h>

#include "engine/app/application.h"
#include "engine/core/clock.h"
#include "engine/core/errors.h"
#include "framework/logger/log.h"
#include "framework/managers/system_manager.h"
#include "tests/engine/temp_folder.h"

namespace framework {
namespace {

struct StoredModel : IStoreable {
  explicit StoredModel(Text name) : name(std::move(name)) { SystemManager::addStoreable(this); }
  ~StoredModel() override { SystemManager::removeStoreable(this); }
  Text path() const override { return name; }
  void load(const Value& data) override {
    ++loads;
    level = data["level"].toInt();
  }
  void save(Value& data) override {
    if (isBroken) throw std::runtime_error("broken model");
    data.set("level", level);
  }
  Text name;
  int level = 0, loads = 0;
  bool isBroken = false;
};

class SystemTest : public testing::Test {
 protected:
  SystemTest() { Clock::useManual(); }
  ~SystemTest() override {
    SystemManager::registDiviceState({}, {});
    Application::setActive(true);
    Clock::useSystem();
  }
  TempFolder temp;
  Ref<Stage> stage = make<Stage>();
};

TEST_F(SystemTest, WaitsUntilTheStageLiesRight) {
  int initialized = 0;
  stage->setStageSize(720, 1280);
  SystemManager::initialize(stage, [&] { ++initialized; });
  Clock::advance(1000);
  EXPECT_EQ(initialized, 0);
  stage->setStageSize(1280, 720);
  Clock::advance(1000);
  EXPECT_EQ(initialized, 1);
  EXPECT_EQ(SystemManager::fullScreenWidth(), 1280);
}

TEST_F(SystemTest, ModelsAreKeptWhileTheApplicationSleeps) {
  SystemManager::initialize(stage);
  Text states;
  SystemManager::registDiviceState([&] { states += "off "; }, {}, [&] { states += "on "; });
  double frameRate = Application::frameRate();
  StoredModel broken("broken"), player("chatconfig/../曹操_12");
  EXPECT_EQ(player.loads, 1);
  player.level = 7;
  broken.isBroken = true;  // keeps neither the others from being saved nor the exit from coming
  Application::setActive(false);
  EXPECT_LT(Application::frameRate(), 1);
  player.level = 0;
  Application::setActive(true);
  EXPECT_EQ(Application::frameRate(), frameRate);
  EXPECT_EQ(player.level, 7);
  EXPECT_EQ(player.loads, 2);
  EXPECT_EQ(states, "off on ");
  EXPECT_EQ(temp.folder.resolve("storage").list().size(),
            1u);  // nothing lies outside the folder of the stores
}

TEST_F(SystemTest, TheBackKeyBelongsToTheClient) {
  SystemManager::initialize(stage);
  int backs = 0;
  SystemManager::registDiviceState({}, [&] { ++backs; });
  for (Key key : {Key::Back, Key::Menu, Key::Enter}) {
    KeyEvent event(KEY_DOWN, key);
    Application::events().dispatchEvent(event);
    EXPECT_EQ(event.isPrevented(), key != Key::Enter);
  }
  EXPECT_EQ(backs, 1);
}

struct Speaker : Object {};

TEST_F(SystemTest, TheLogKeepsFatalLinesAndAllOthersOnceItsPanelWasShown) {
  Clock::useManual(1'700'000'000'007);
  auto now = Clock::localDate();
  Text time = std::to_string(now.hours) + ":" + std::to_string(now.minutes) + ":" +
              std::to_string(now.seconds) + ":7";
  Speaker speaker;
  Log::fatal(&speaker, "too early");
  Text told;
  Log::initialize(stage, false, [&](const Text& error) { told = error; });
  Log::debug(&speaker, "a");
  Log::fatal(&speaker, "a", 1, nullptr, 2.5, true);
  Log::fatal(nullptr, "a");
  Log::fatal(classOf<SystemManager>, Long::of(1ull << 63));
  EXPECT_EQ(Log::getAllLogs(), (std::deque<Text>{"F>" + time + "[Speaker]:a,1,,2.5,true", "F>" + time + "a",
                                                 "F>" + time + "[SystemManager]:9223372036854775808"}));
  guarded([] { throw std::runtime_error("lost"); });
  EXPECT_TRUE(told.ends_with("[Error]lost"));
  EXPECT_TRUE(Log::getAllLogs().back().ends_with("System," + told));

  Log::showLogAt();
  Log::setShowLog(false);
  note("the engine survived something");
  EXPECT_TRUE(Log::getAllLogs().back().starts_with("W>"));
  EXPECT_EQ(Log::maxCount(), 800);
  for (int i = 0; i < 900; ++i) Log::log(&speaker, i);
  EXPECT_EQ(Log::getAllLogs().size(), 800u);
  EXPECT_TRUE(Log::getAllLogs().front().ends_with(":100"));
}

}  // namespace
}  // namespace framework
