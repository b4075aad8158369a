/*
 * Checks the registries of windows and screens: that the numbers open something, that screens
 * change over in the right order, and that shared textures and logged addresses are treated with
 * care. The managers are static and keep their entries between tests, so tests that fill the
 * window registry widely remove their entries again, and the fixture hides what is still open.
 * Where timing matters, a small window or screen of the test's own records the moment or holds
 * back its callback.
 */
#include "engine/core/errors.h"
#include "engine/store/file.h"
#include "framework/logger/log.h"
#include "game/component/embed_web_page.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/texture_window.h"
#include "game/constant/application_cmd.h"
#include "game/constant/window_type.h"
#include "game/start/window_controller.h"
#include "tests/game/component/kit.h"

namespace game {
namespace {

using testing::ElementsAre;

struct Registry : Desk {
  Registry() : Desk(1280, 720) {}
  // Open windows would otherwise remain in the static manager and meet the next test.
  ~Registry() override { WindowManager::hideAllWindow(); }
};

TEST_F(Registry, OpensSomethingForEveryNumber) {
  auto configuration = File::application().resolve("media/gameConfig.xml").readAll();
  ASSERT_TRUE(configuration);
  GameConfig::fromXML(Xml::parse(textOf(*configuration)));
  // An empty function takes the notes while hundreds of steps run without real data behind them.
  // The call at the end takes it away again.
  onNote([](std::string_view) {});
  make<WindowController>()->onCreated();
  // Tabs are windows too, but they are shown inside their group. They are collected here so that
  // the loop below does not open them on their own.
  std::set<i32> members;
  for (const auto& [id, group] : TabGroup::all()) {
    EXPECT_TRUE(WindowManager::hasWindow(id));
    for (i32 tab : group->tabs) EXPECT_TRUE(WindowManager::hasWindow(tab)) << tab << " of " << id;
    members.insert(group->tabs.begin(), group->tabs.end());
  }
  const auto windows = ViewClassEntry::windows();
  for (const auto& [id, window] : windows) {
    if (members.contains(id)) continue;
    WindowManager::showWindow(id);
    // Some windows load their textures first, and some close immediately when they have no content.
    EXPECT_TRUE(WindowManager::isActiving(id) || WindowManager::getWindow(id)->isInitialized())
        << window.className;
    WindowManager::hideWindow(id);
    // A window that is still loading counts as being activated even after it was hidden, so this
    // mark is cleared before the next number is tried.
    WindowManager::windowNavigator()->resetActiving(id);
  }
  EXPECT_NE(WindowManager::getWindow(9356), WindowManager::getWindow(9357)) << "one class, two windows";
  EXPECT_NE(dynamic_cast<EmbedWebPage*>(WindowManager::getWindow(WindowType::WINDOW_WEB_PAGE)), nullptr);
  // The numbers come from a copy of the entries, and the groups are registered separately, so both
  // have to be removed.
  for (const auto& [id, window] : windows) WindowManager::unRegisterWindow(id);
  for (const auto& [id, group] : TabGroup::all()) WindowManager::unRegisterWindow(id);
  onNote({});
}

// Keeps the callback instead of calling it, so that the test decides when the screen is ready. A
// restart overwrites prepared, which is why the test copies the first one beforehand.
class Slow : public Screen {
 public:
  void prepareOpen(std::function<void()> onPrepared) override {
    checkInitialize();
    prepared = std::move(onPrepared);
  }
  std::function<void()> prepared;
};

TEST_F(Registry, SwitchesScreensWhenTheNextOneIsReady) {
  List<Text> events;
  NResponder::add(ApplicationCMD::SCREEN_ENTER, this,
                  [&](i32 id) { events.push_back("enter " + std::to_string(id)); });
  ScreenManager::registScreen<Screen>(901);
  ScreenManager::registScreen<Slow>(902);
  ScreenManager::showScreen(901);
  // The current number changes at once, while the old screen stays open until the new one reports
  // that it is ready.
  ScreenManager::setCurrentScreen(902);
  EXPECT_EQ(ScreenManager::currentScreen(), 902);
  EXPECT_EQ(ScreenManager::previousScreen(), 901);
  EXPECT_TRUE(ScreenManager::isOpen(901)) << "stays until the next one is ready";
  auto* slow = static_cast<Slow*>(ScreenManager::getScene(902));
  auto first = slow->prepared;
  ScreenManager::setCurrentScreen(902);  // restarts the screen
  first();
  EXPECT_FALSE(ScreenManager::isOpen(902)) << "the answer to the first request is late";
  // Only the callback of the latest request completes the change. The previous screen is still
  // 901, so the restart did not make 902 its own predecessor.
  slow->prepared();
  EXPECT_FALSE(ScreenManager::isOpen(901));
  EXPECT_EQ(ScreenManager::previousScreen(), 901);
  // This request is abandoned by the -1 before it is ready. Neither of the two calls is announced,
  // and the last event is the return to 901.
  ScreenManager::setCurrentScreen(902);
  ScreenManager::setCurrentScreen(-1);
  EXPECT_EQ(ScreenManager::currentScreen(), -1);
  ScreenManager::setCurrentScreen(901);
  EXPECT_THAT(events, ElementsAre("enter 901", "enter 902", "enter 901"));
  ScreenManager::setCurrentScreen(-1);
}

// The textures of a set are released when the last window that uses them closes.
TEST_F(Registry, KeepsTexturesWhileAnOpenWindowDrawsFromThem) {
  auto textures = make<TextureResource>("scenery");
  ResourceManager::addTextureResource("scenery", textures);
  textures->loadQueue();
  struct Painted : TextureWindow {
    explicit Painted(bool givesBack)
        : TextureWindow({.textureID = "scenery", .releasesTextures = givesBack}) {}
  };
  // Both windows draw from the same set, but only 901 asks for its release when it closes.
  WindowManager::registWindow(901, [] { return Ref<Window>(make<Painted>(true)); });
  WindowManager::registWindow(902, [] { return Ref<Window>(make<Painted>(false)); });
  WindowManager::showWindow(901);
  WindowManager::showWindow(902, Shown::OnTop);
  WindowManager::hideWindow(901);
  EXPECT_FALSE(textures->atlasesUnloaded());
  WindowManager::hideWindow(902);
  EXPECT_FALSE(textures->atlasesUnloaded()) << "this one never asks for it";
  // Now 901 is the only user, and closing it releases the textures. Opening 902 afterwards has to
  // load them again.
  WindowManager::showWindow(901);
  WindowManager::hideWindow(901);
  EXPECT_TRUE(textures->atlasesUnloaded());
  WindowManager::showWindow(902);
  EXPECT_TRUE(WindowManager::isOpen(902));
  EXPECT_FALSE(textures->atlasesUnloaded());
  WindowManager::hideWindow(902);
  for (i32 id : {901, 902}) WindowManager::unRegisterWindow(id);
}

TEST_F(Registry, AWindowThatOpensAgainAsItClosesKeepsItsTextures) {
  auto textures = make<TextureResource>("scenery");
  textures->loadQueue();
  struct Painted : TextureWindow {
    Painted() : TextureWindow({.textureID = "scenery", .releasesTextures = true}) {}
    // Records at each closing whether the textures were already released at that moment.
    void onClose() override { unloaded.push_back(resource->atlasesUnloaded()); }
    List<bool> unloaded;
  };
  auto window = make<Painted>();
  WindowManager::registWindow(901, [=] { return Ref<Window>(window); });
  WindowManager::showWindow(901);
  // Answers once only: the first closing opens the window again and keeps the textures, which
  // gives false. The second closing is final and gives true.
  NResponder::add(ON_WINDOW_CLOSE, this, [] { WindowManager::showWindow(901); }, {.replies = 1});
  WindowManager::hideWindow(901);
  EXPECT_TRUE(window->isOpen());
  WindowManager::hideWindow(901);
  EXPECT_THAT(window->unloaded, ElementsAre(false, true));
}

TEST_F(Registry, AWebPageIsLoggedWithoutItsSecrets) {
  Log::printAll();
  WindowManager::registWindow(901, [] { return Ref<Window>(make<EmbedWebPage>()); });
  int closed = 0, moved = 0;
  for (const char* url : {"ftp://host/pay?token=secret", "ftp://host/pay#secret"}) {
    // Both streams are captured, because the test does not depend on which of them the log uses.
    // The address must still be recognisable, but everything from the question mark or the hash on
    // has to be missing.
    testing::internal::CaptureStderr();
    testing::internal::CaptureStdout();
    WindowManager::showWindow(
        Opening<WebPage>{901},
        {.url = url, .onClose = [&] { ++closed; }, .onLocationChange = [&](const Text&) { ++moved; }});
    player.wait(0.1);
    EXPECT_THAT(testing::internal::GetCapturedStdout() + testing::internal::GetCapturedStderr(),
                AllOf(testing::HasSubstr("ftp://host/pay"), Not(testing::HasSubstr("secret"))));
    WindowManager::hideWindow(901);
  }
  EXPECT_EQ(closed, 2);
  EXPECT_EQ(moved, 0) << "only http and https are opened";
}

}  // namespace
}  // namespace game
