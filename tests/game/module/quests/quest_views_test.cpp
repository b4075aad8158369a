/*
 * Checks windows around quests through what the player sees: the chests in the hall of honor, the
 * dispatch shop and the strategy guides. Each test opens a window in a client connected to a
 * simulated realm, feeds it server messages, and then looks at places, arrows or buttons on the
 * stage.
 */
#include <gtest/gtest.h>

#include "game/base/game_config.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "game/net/message/honorhall.h"
#include "game/net/message/strategy.h"
#include "game/net/message/taskdispatch.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace WindowType;

struct QuestViews : testing::Test, RealmRun {
  // Gathers the bounds of visible objects by the prefix of their name. A hidden container hides
  // its whole subtree, and a match is not searched any deeper. Places come in the order of the
  // children, which the comparison of neighbouring chests relies on.
  static void collect(std::string_view prefix, DisplayObject& root, List<Rect>& places) {
    if (!root.visible()) return;
    if (root.name().starts_with(prefix)) return places.push_back(root.bounds(root.stage()));
    if (auto* container = dynamic_cast<Container*>(&root))
      for (const Ref<DisplayObject>& child : container->children()) collect(prefix, *child, places);
  }
};

TEST_F(QuestViews, TheHallsTrackHoldsAnyNumberOfChests) {
  open(WINDOW_HALL_OF_HONOR);
  // Going from 6 to 4 also shows that surplus chests disappear when a shorter list arrives.
  for (std::size_t count : {0u, 1u, 6u, 4u}) {
    tell(GC_HONOR_HALL_TASK_PANEL,
         {.boxList = List<HonorHallIntegralBoxData>(count), .integralPro = 9, .integralList = {10, 20}});
    List<Rect> chests;
    collect("medalBox_", Application::stage(), chests);
    ASSERT_EQ(chests.size(), count);
    // Neighbours may overlap, but by less than half a chest.
    for (std::size_t i = 1; i < count; ++i) EXPECT_GT(chests[i].x, chests[i - 1].x + chests[i].width / 2);
    for (const Rect& chest : chests) EXPECT_LT(chest.x + chest.width, 640);  // the list of tasks begins there
  }
}

TEST_F(QuestViews, AChestsPreviewOutlastsATapBesideIt) {
  open(WINDOW_HALL_OF_HONOR);
  tap("medalBox_1");
  passUntil([] { return WindowManager::isOpen(WINDOW_HALL_OF_TREASURE); }, "no preview");
  pass(1000);
  tap(Point{640, 690});
  // Gives a preview that closes on outside taps the time to vanish before the check.
  pass(1000);
  EXPECT_TRUE(WindowManager::isOpen(WINDOW_HALL_OF_TREASURE));
}

TEST_F(QuestViews, TheDispatchShopKeepsItsPageUntilItCloses) {
  // Twelve goods need more than one page, otherwise there would be no arrow to tap.
  const Of<GC_SHOP_PANEL> stock{.shopInfo = List<DispatchTaskShopInfoData>(12, {.prizeType = 3})};
  realm.server.on(TaskdispatchCGMessage::CG_REQUEST_SHOP_PANEL,
                  [&](realm::Session& player) { player.send(GC_SHOP_PANEL, stock); });
  auto isAtFirstPage = [] { return !find("arrow_left"); };
  open(WINDOW_DISPACHE_SHOP);
  tap("arrow_right");
  pass(1000);
  // The same stock arrives again while the window is open and must not throw the player back to
  // the first page.
  tell(GC_SHOP_PANEL, stock);
  EXPECT_FALSE(isAtFirstPage());
  WindowManager::hideWindow(WINDOW_DISPACHE_SHOP);
  pass(1000);
  open(WINDOW_DISPACHE_SHOP);
  EXPECT_TRUE(isAtFirstPage());
}

TEST_F(QuestViews, OnlyAGuideOnTheWebIsOffered) {
  open(WINDOW_STRATEGY);
  // The button appears for https and http addresses, but not for a local file or when no address
  // is set.
  for (auto [address, isOffered] : {std::pair("https://guides.example/", true), std::pair("file:///", false),
                                    std::pair("http://guides.example/", true), std::pair("", false)}) {
    GameConfig::strategyAddress = address;
    tell(GC_STRATEGY_LIST, {.strategies = {{.title = "Siege", .url = "siege"}}});
    EXPECT_EQ(find("Read") != nullptr, isOffered) << address;
  }
}

}  // namespace
}  // namespace game
