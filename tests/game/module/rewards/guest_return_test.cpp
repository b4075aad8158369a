/*
 * Checks the window that offers returning guests a rebate in tiers, by reading the numbers it
 * displays and by letting its time run out. The fixture registers and shows the window on a desk
 * of its own, answer delivers the tiers as a server message, and numbers reads the labels back
 * from top to bottom.
 */
#include "game/base/timer_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/component/view_class.h"
#include "game/net/message/viprebate.h"
#include "tests/game/component/kit.h"

namespace game {
namespace {

using testing::ElementsAre;

struct GuestReturn : Desk {
  GuestReturn() : Desk(1280, 720) {
    auto textures = make<TextureResource>(WINDOW);
    // The textures are loaded before the window is created from them, and the destructor removes
    // them after the window is gone.
    textures->loadQueue();
    WindowManager::registWindow(WINDOW, [] { return ViewClassEntry::create("GuestReturnWindow"); });
    WindowManager::showWindow(WINDOW);
  }
  ~GuestReturn() override {
    WindowManager::hideAllWindow();
    WindowManager::unRegisterWindow(WINDOW);
    ResourceManager::removeTextureResource(WINDOW);
  }
  static void answer(List<i32> amounts, i32 reached, i32 leftTime) {
    List<VipRebateInfoData> tiers;
    // The second value marks the reached tier. The tests pass 0 for none, as no amount equals it.
    for (i32 amount : amounts) tiers.push_back({amount, amount == reached, {}, {}});
    NResponder::dispatch(
        ApplicationCMD::GC_VIP_REBATE_INFO,
        Of<ApplicationCMD::GC_VIP_REBATE_INFO>{.monthRecharge = 70, .rewards = tiers, .leftTime = leftTime});
  }
  // The visible numbers from top to bottom.
  List<i32> numbers() {
    player.look();
    // The map sorts by height, which gives the order from top to bottom. Of two labels at the same
    // height just one would remain.
    std::map<float, i32> byPlace;
    collect(WindowManager::getWindow(WINDOW), byPlace);
    List<i32> all;
    for (auto [y, amount] : byPlace) all.push_back(amount);
    return all;
  }
  static void collect(const Container* in, std::map<float, i32>& all) {
    for (const auto& child : in->children()) {
      // Labels without a positive number, such as plain words, are left out.
      if (auto* label = dynamic_cast<GLabel*>(child.get()); label && Value(label->text()).toInt() > 0)
        all[placeOf(label).y] = Value(label->text()).toInt();
      if (auto* inner = dynamic_cast<Container*>(child.get())) collect(inner, all);
    }
  }
  static constexpr i32 WINDOW = 21003;
};

TEST_F(GuestReturn, BeginsWithTheTierThatIsReached) {
  answer({1, 2, 3}, 0, 0);
  EXPECT_THAT(numbers(), ElementsAre(70, 1, 2, 3)) << "after the recharge of this month";
  answer({1, 2, 3}, 2, 0);
  EXPECT_THAT(numbers(), ElementsAre(70, 2, 3, 1));
}

TEST_F(GuestReturn, ClosesWhenTheLatestTimeIsOver) {
  answer({1}, 0, 10);
  // The later message replaces the time of the first: after 15 the window is still open, after 21
  // it is closed.
  answer({1}, 0, 20);
  player.wait(15);
  EXPECT_TRUE(WindowManager::isOpen(WINDOW));
  player.wait(6);
  EXPECT_FALSE(WindowManager::isOpen(WINDOW));
}

}  // namespace
}  // namespace game
