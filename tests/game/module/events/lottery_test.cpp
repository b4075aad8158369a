/*
 * Checks when draws, claims and exchanges are open to the player in several lottery windows, and
 * which tabs a ranking shows. A panel message carries the phase of the draw, and the buttons on
 * the stage show what the client makes of it. In the animated phase a claim has to wait for the
 * running light, so these tests let the spin end before they look again. Tests with tables send
 * case after case to the same window, which must not keep anything from the case before.
 */
#include <gmock/gmock.h>

#include "engine/controls/button.h"
#include "game/component/prize_lights.h"
#include "game/constant/window_type.h"
#include "game/net/message/fragmentexchange.h"
#include "game/net/message/intention_gold.h"
#include "game/net/message/intention_lottery.h"
#include "game/net/message/jianianhua.h"
#include "game/net/message/prizepool.h"
#include "game/net/message/tokencollection.h"
#include "realm/features/events/draws.h"
#include "tests/support/realm_run.h"
#include "tests/support/views.h"

namespace game {
namespace {
using namespace ApplicationCMD;
using namespace DrawPhase;
using realm::prizeAt;

struct Lotteries : testing::Test, RealmRun {
  static PrizeLights* lights() { return all<PrizeLights>().at(0); }
  // Four seconds in forty short steps, enough for the light to come to rest.
  void passSpin() {
    for (int frame = 0; frame < 40; ++frame) pass(100, 100);
  }
};

TEST_F(Lotteries, AnEmptyPoolBlocksTheDrawAndNotTheClaimOfItsLastPrize) {
  Of<GC_PRIZE_POOL_PANEL> pool{.intentionId = 1, .countDown = 600, .state = STATE_RECEIVE_ANIMATE};
  for (i32 slot = 0; slot < 16; ++slot) pool.rewards.push_back({slot, {prizeAt(slot)}, 1});
  tell(GC_PRIZE_POOL_PANEL, pool);
  pass(FRAME);
  EXPECT_FALSE(isEnabled("Claim")) << "while the light runs";
  passSpin();
  EXPECT_TRUE(isEnabled("Claim"));
  // This phase has no animation, so the claim is open at once.
  pool.state = STATE_RECEIVE;
  tell(GC_PRIZE_POOL_PANEL, pool);
  EXPECT_TRUE(isEnabled("Claim"));
  // Back at the start of a draw, the same pool keeps the player from drawing, though it did not
  // keep him from claiming.
  pool.state = STATE_BEGIN;
  tell(GC_PRIZE_POOL_PANEL, pool);
  EXPECT_FALSE(isEnabled("Draw"));
}

TEST_F(Lotteries, ThePrizeInTheCentreLeavesTheRingDark) {
  Of<GC_TOKEN_COLLECTION_PANEL> panel{
      .intentionId = 1, .state = STATE_RECEIVE_ANIMATE, .prizeIndex = 9, .countDown = 600};
  for (i32 slot = 0; slot < 8; ++slot) panel.rewardDetails.push_back({slot, {prizeAt(slot)}});
  tell(GC_TOKEN_COLLECTION_PANEL, panel);
  panel.rewardDetails.push_back({9, {prizeAt(12)}});
  tell(GC_TOKEN_COLLECTION_PANEL, panel);
  passSpin();
  // -1 means that no slot of the ring is lit. The claim must open all the same, although no light
  // stops on a prize.
  EXPECT_EQ(lights()->lightIndex(), -1);
  EXPECT_TRUE(isEnabled("Claim"));
}

TEST_F(Lotteries, AWheelWithoutPrizesIsNotStuck) {
  // The animated phase comes without prizes, so there is nothing to spin to; waiting for the end
  // of a spin would lock the button for good.
  tell(GC_ROULETTE_INTENTION, {.intentionId = 1, .state = STATE_RECEIVE_ANIMATE, .freeCount = 1});
  EXPECT_TRUE(isEnabled("btn_turn"));
}

TEST_F(Lotteries, OnlyWhatCanBePaidAndIsLeftIsExchanged) {
  // At 3 fragments apiece ten cost 30: 25 pay for one but not for ten, and exactly 30 is enough. A
  // limit of 5 with 4 used leaves one, so ten are refused even with 100 fragments. The last offer
  // is refused for its level alone.
  const struct {
    const char* what = nullptr;
    i32 fragments;
    EggFragmentItemData offer;
    bool once, tenTimes;
  } cases[] = {
      {"plenty", 100, {.fragmentConsume = 3}, true, true},
      {"for one alone", 25, {.fragmentConsume = 3}, true, false},
      {"exactly for ten", 30, {.fragmentConsume = 3}, true, true},
      {"one is left",
       100,
       {.isLimitExchange = 1, .limitCount = 5, .fragmentConsume = 3, .exchangeCount = 4},
       true,
       false},
      {"none is left",
       100,
       {.isLimitExchange = 1, .limitCount = 5, .fragmentConsume = 3, .exchangeCount = 5},
       false,
       false},
      {"for higher lords", 100, {.isLimitLevel = 1, .limitLevel = 61, .fragmentConsume = 3}, false, false},
  };
  // The egg activity is told first, and the exchange window opens on top of that state.
  tell(IntentionGCMessage::GC_EGG_INTENTION, {.extraInfo = R"({"intentionId":1,"fragmentRoll":true})"});
  WindowManager::showWindow(WindowType::WINDOW_EGG_FRAG_EXCHANGE);
  pass(2000);
  for (const auto& one : cases) {
    SCOPED_TRACE(one.what);
    tell(GC_EGG_FRAGMENT_EXCHANGE_PANEL, {1, one.fragments, 600, {one.offer}});
    EXPECT_EQ(isEnabled("Exchange one"), one.once);
    EXPECT_EQ(isEnabled("Exchange ten"), one.tenTimes);
  }
}

TEST_F(Lotteries, TheRankingShowsWhatTheServerHasOpened) {
  const struct {
    // One switch opens two tabs, Ranking and Elite; the other opens Carnival.
    i32 ranking, carnival;
    List<Text> tabs;
  } cases[] = {{1, 1, {"Carnival", "Ranking", "Elite"}},
               {1, 0, {"Ranking", "Elite"}},
               {0, 1, {"Carnival"}},
               {0, 0, {}}};
  for (const auto& one : cases) {
    tell(GC_JIANIANHUA_RANK_STATE, {{{1, one.ranking}, {2, one.carnival}}, 1});
    pass(1000);
    List<Text> tabs;
    // Searching by name puts the labels in the order of the tabs, whatever their order on the
    // stage. A tab that is not shown adds nothing, so the comparison also finds one too many.
    for (const char* name : {"0", "1", "2"})
      for (Button* button : all<Button>())
        if (button->name() == name) tabs.push_back(button->label());
    EXPECT_EQ(tabs, one.tabs);
  }
}

}  // namespace
}  // namespace game
