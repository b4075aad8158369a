/*
 * Cuts the connection while views are closing or still loading, with a small game server at the
 * other end, and checks that they come to rest. One test has a group window whose closing sends a
 * message, which fails on the second round. The other has a view that never becomes ready and a
 * new login in the meantime.
 */
#include "game/component/window_loader.h"
#include "game/constant/window_type.h"
#include "game/model/activity_manager.h"
#include "game/resource/resource_path.h"
#include "tests/game/net/game_server.h"

namespace game {
namespace {

// Tests how views react when the connection is lost.
struct LostLine : NetTest {
  GameServer server;
};

TEST_F(LostLine, AGroupThatSendsAsItClosesComesToAnEnd) {
  ResourcePath::initialize(
      Xml::parse("<game><atfPath url='art/'><backgrounds url='{0}.atf'/></atfPath></game>"));
  WindowManager::registWindow(4111, [] { return make<Window>(); });
  WindowManager::registWindow(WindowType::GROUP_EGG_FRAG, List<i32>{4111}, {.style = "flat"});
  login(server);
  ActivityManager::instance().saveIntentionParameters(510, 77, 0);
  WindowManager::showWindow(WindowType::GROUP_EGG_FRAG);
  WindowManager::hideWindow(WindowType::GROUP_EGG_FRAG);
  // Four bytes from offset 4 hold 4D, which is 77, the number saved for the activity above.
  EXPECT_EQ(server.receive(10).substr(4, 4), hex("0000 004D")) << "it closes the activity's panel";
  settle();

  WindowManager::showWindow(WindowType::GROUP_EGG_FRAG);
  manager.close();  // the client has not noticed yet
  WindowManager::hideWindow(WindowType::GROUP_EGG_FRAG);
  EXPECT_FALSE(WindowManager::isOpen(WindowType::GROUP_EGG_FRAG));
  EXPECT_EQ(alertText(), "disconnected");
}

TEST_F(LostLine, TheIndicatorGoesThoughANewSessionHasBegunMeanwhile) {
  struct Unanswered : TextureWindow {
    // Never calls the function it is given, so the view stays pending and the indicator has a
    // reason to show.
    void prepareOpen(std::function<void()>) override {}
  };
  auto indicator = make<WindowLoader>(false);
  auto navigator = make<ViewNavigator>(LayerManager::getLayer(LayerManager::LAYER_NAME_WINDOW), indicator);
  navigator->registView<Unanswered>(1);
  login(server);
  navigator->showView(1);
  EXPECT_TRUE(indicator->isOpen());
  GameServer other;
  manager.close();
  login(other);
  Clock::advance(600);
  EXPECT_FALSE(indicator->isOpen());
  EXPECT_FALSE(navigator->isActiving(1));
}

}  // namespace
}  // namespace game
