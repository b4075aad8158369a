/*
 * Covers what SystemManager does at the start, during sleep, at the exit and on a full disk, and
 * what Log keeps and shows. The models register themselves with the manager for as long as they
 * live, and it calls their load and save. Both classes keep their state for the whole process, so
 * the fixture puts back what it can and works in a temporary folder. Nearly all waiting is done by
 * advancing the manual clock.
 */
#include <gtest/gtest.h>

#include "engine/app/application.h"
#include "engine/controls/scroller.h"
#include "engine/core/clock.h"
#include "engine/core/errors.h"
#include "engine/core/loop.h"
#include "engine/text/text_field.h"
#include "framework/logger/log.h"
#include "framework/managers/system_manager.h"
#include "tests/engine/full_disk.h"
#include "tests/engine/temp_folder.h"
#include "tests/support/player.h"

namespace framework {
namespace {

struct StoredModel : IStoreable {
  // Registering loads the model at once, so the name that path() returns has to be set before this
  // call.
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
    // The callbacks capture local variables of the test bodies and must not outlive them.
    SystemManager::registDiviceState({}, {});
    Application::setActive(true);
    Clock::useSystem();
  }
  TempFolder temp;
  Ref<Stage> stage = make<Stage>();
};

TEST_F(SystemTest, WaitsForAPhoneToBeTurnedButNotForAWindow) {
  int initialized = 0;
  stage->setStageSize(720, 1280);
  ASSERT_TRUE(Application::open({.headless = true, .platform = Platform::Android}));
  SystemManager::initialize(stage, [&] { ++initialized; });
  // The stage is higher than wide, and on Android the start waits until that has changed, however
  // much time passes. On the desktop the same size is accepted as it is.
  Clock::advance(1000);
  EXPECT_EQ(initialized, 0);
  stage->setStageSize(1280, 720);
  Clock::advance(1000);
  EXPECT_EQ(initialized, 1);
  EXPECT_EQ(SystemManager::fullScreenWidth(), 1280);

  stage->setStageSize(720, 1280);
  ASSERT_TRUE(Application::open({.headless = true}));
  SystemManager::initialize(stage, [&] { ++initialized; });
  Clock::advance(1000);
  EXPECT_EQ(initialized, 2);
  Application::close();
}

TEST_F(SystemTest, ModelsAreKeptWhileTheApplicationSleeps) {
  SystemManager::initialize(stage);
  Text states;
  SystemManager::registDiviceState([&] { states += "off "; }, {}, [&] { states += "on "; });
  double frameRate = Application::frameRate();
  // The name leads upwards and has letters outside ASCII; the last expectation checks that its
  // file still lands in the folder of the stores.
  StoredModel broken("broken"), player("chatconfig/../曹操_12");
  EXPECT_EQ(player.loads, 1);
  player.level = 7;
  broken.isBroken = true;  // its exception prevents neither the others from being saved nor the exit
  Application::setActive(false);
  EXPECT_LT(Application::frameRate(), 1);
  // Spoils the value while the application sleeps, so that the 7 below can come only from the load
  // on waking.
  player.level = 0;
  Application::setActive(true);
  EXPECT_EQ(Application::frameRate(), frameRate);
  EXPECT_EQ(player.level, 7);
  EXPECT_EQ(player.loads, 2);
  EXPECT_EQ(states, "off on ");
  player.level = 8;
  SystemManager::exit();
  player.level = 0;
  SystemManager::loadModel(player);
  EXPECT_EQ(player.level, 8);
  // Nothing is written outside the folder of the stores.
  EXPECT_EQ(temp.folder.resolve("storage").list().size(), 1u);
}

TEST_F(SystemTest, AModelThatNobodyHasChangedLeavesWhatAnotherClientHasStored) {
  StoredModel player("first"), changed("second");
  const File folder = File::storage().resolve("store");
  // The files are written after the models were loaded, as another client would do it. The first
  // model is still as it was loaded, so saving it writes nothing and the 5 remains; the second has
  // changed and overwrites its file.
  for (const char* name : {"first.json", "second.json"}) folder.resolve(name).writeAll(R"({"level":5})");
  changed.level = 6;
  for (StoredModel* model : {&player, &changed}) SystemManager::saveModel(*model);
  EXPECT_EQ(textOf(*folder.resolve("first.json").readAll()), R"({"level":5})");
  EXPECT_EQ(textOf(*folder.resolve("second.json").readAll()), R"({"level":6})");
}

TEST_F(SystemTest, WhatTheDeviceDoesNotTakeIsToldOnceAndStoredLater) {
  SystemManager::initialize(stage);
  Object listener;
  int told = 0;
  SystemManager::unkept().add(&listener, [&] { ++told; });
  StoredModel player("player"), other("other");
  const File file = File::storage().resolve("store/player.json");
  {
    // Until the end of this block no write succeeds. The value nevertheless survives sleeping and
    // waking, although its file does not exist: the manager holds on to what it could not store.
    FullDisk full(0);
    player.level = 7;
    SystemManager::saveModel(player);
    SystemManager::saveModel(other);
    Clock::advance(200'000);
    Application::setActive(false);
    player.level = 0;
    Application::setActive(true);
    EXPECT_EQ(player.level, 7);
    EXPECT_FALSE(file.exists());
  }
  // Two models, the repeated attempts and the sleep together raise a single message.
  EXPECT_EQ(told, 1);
  // No further save is requested: within a minute the manager tries again by itself.
  Clock::advance(60'000);
  EXPECT_EQ(textOf(*file.readAll()), R"({"level":7})");
}

TEST_F(SystemTest, TheBackKeyBelongsToTheClient) {
  SystemManager::initialize(stage);
  int backs = 0;
  SystemManager::registDiviceState({}, [&] { ++backs; });
  for (Key key : {Key::Back, Key::Menu, Key::Enter}) {
    KeyEvent event(KEY_DOWN, key);
    Application::events().dispatchEvent(event);
    // Back and Menu are both kept from their default effect, but the callback runs for Back alone.
    EXPECT_EQ(event.isPrevented(), key != Key::Enter);
  }
  EXPECT_EQ(backs, 1);
}

struct Speaker : Object {};

TEST_F(SystemTest, TheLogKeepsFatalLinesAndAllOthersOnceItsPanelWasShown) {
  // The 7 milliseconds at the end show that the parts of the time are not padded.
  Clock::useManual(1'700'000'000'007);
  auto now = Clock::localDate();
  Text time = std::to_string(now.hours) + ":" + std::to_string(now.minutes) + ":" +
              std::to_string(now.seconds) + ":7";
  Speaker speaker;
  Log::fatal(&speaker, "too early");
  Text told;
  Log::initialize(stage, false, [&](const Text& error) { told = error; });
  // Dropped, since the panel has not been shown yet, just as the fatal line before the
  // initialization is.
  Log::debug(&speaker, "a");
  // The values are joined by commas, and null leaves an empty place between two of them.
  Log::fatal(&speaker, "a", 1, nullptr, 2.5, true);
  Log::fatal(nullptr, "a");
  // A class may speak in place of an object. 2^63 does not fit a signed number of 64 bits and must
  // not come out negative.
  Log::fatal(classOf<SystemManager>, Long::of(1ull << 63));
  EXPECT_EQ(Log::getAllLogs(), (std::deque<Text>{"F>" + time + "[Speaker]:a,1,,2.5,true", "F>" + time + "a",
                                                 "F>" + time + "[SystemManager]:9223372036854775808"}));
  guarded([] { throw std::runtime_error("lost"); });
  EXPECT_TRUE(told.ends_with("[Error]lost"));
  EXPECT_TRUE(Log::getAllLogs().back().ends_with("System," + told));

  // Showing the panel once is enough: after it is hidden again, the warning and the plain lines
  // below are kept too.
  Log::showLogAt();
  Log::setShowLog(false);
  note("the engine survived something");
  EXPECT_TRUE(Log::getAllLogs().back().starts_with("W>"));
  EXPECT_EQ(Log::maxCount(), 800);
  // The 900 lines push out everything before them and their own first 100, so the oldest one left
  // is number 100.
  for (int i = 0; i < 900; ++i) Log::log(&speaker, i);
  EXPECT_EQ(Log::getAllLogs().size(), 800u);
  EXPECT_TRUE(Log::getAllLogs().front().ends_with(":100"));
}

template <class T>
void collect(Container* container, std::vector<T*>& found) {
  // Goes depth first in the order of the children, so the positions in the result are stable
  // enough to be used as indices. A match that is itself a container is searched as well.
  for (const auto& child : container->children()) {
    if (auto* wanted = dynamic_cast<T*>(child.get())) found.push_back(wanted);
    if (auto* inner = dynamic_cast<Container*>(child.get())) collect(inner, found);
  }
}

TEST_F(SystemTest, TheLogPanelListsLevelsAndHandsTheLinesOver) {
  Player player;
  Log::initialize(player.stage);
  Log::setShowLog(true);
  // Taps a button by its position on the stage and returns how many lines the panel lists
  // afterwards, or 0 when it is closed. The buttons are collected anew each time because opening
  // and closing the panel changes them.
  auto tap = [&](std::size_t button) {
    std::vector<Button*> buttons;
    collect<Button>(player.stage, buttons);
    player.tap(buttons.at(button));
    std::vector<TextField*> lines;
    std::vector<ScrollContainer*> areas;
    collect<ScrollContainer>(player.stage, areas);
    if (!areas.empty()) collect<TextField>(areas.front(), lines);
    return lines.size();
  };
  Log::fatal(nullptr, "one");
  for (int i = 0; i < 3; ++i) Log::warn(nullptr, i);
  // The names follow the order in which collect finds the buttons. The switch comes first, so its
  // index is valid while the panel is closed.
  enum { Switch, Logs, Debugs, Warns, Errors, Fatals, All, Clear };
  EXPECT_EQ(tap(Switch), 1u) << "it opens with the fatal lines";
  EXPECT_EQ(tap(Warns), 3u);
  Log::error(nullptr, "shown whatever is listed");
  EXPECT_EQ(tap(Errors), 1u);
  // One fatal line, three warnings and the error.
  EXPECT_EQ(tap(All), 5u);
  // The expected file name is built before the tap, from unpadded parts of the manual clock's
  // date.
  auto now = Clock::localDate();
  Text name = "zoltClog";
  for (int part : {now.month, now.day, now.hours, now.minutes}) name += std::to_string(part);
  ::unsetenv("DISPLAY");  // without a dialog, the file is saved in the home folder
  ::unsetenv("WAYLAND_DISPLAY");
  EXPECT_EQ(tap(Clear), 0u);
  EXPECT_TRUE(Log::getAllLogs().empty());
  // Clearing empties the log at once, but the file with the five lines is written later, so the
  // loop has to run until it exists.
  ASSERT_TRUE(pumpUntil([&] { return temp.folder.resolve(name + ".txt").exists(); }));
  Bytes saved = *temp.folder.resolve(name + ".txt").readAll();
  EXPECT_EQ(std::count(saved.begin(), saved.end(), '\n'), 5);
  EXPECT_EQ(tap(Switch), 0u);
}

}  // namespace
}  // namespace framework
