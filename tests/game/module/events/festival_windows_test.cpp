/*
 * Checks festival windows that share the screen: a book with its own shop and a mini game, and a
 * lantern feast with a shop. Messages and taps drive the client while handlers on the realm's
 * server note what it sends. The handlers do not answer, so a test sends the next state itself.
 */
#include <gmock/gmock.h>

#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "game/net/message/huanqingbaodian.h"
#include "game/net/message/putiantongqing.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {
using namespace WindowType;
using realm::Session;
using testing::ElementsAre;

struct Festivals : testing::Test, RealmRun {};

TEST_F(Festivals, TheLegendsSendThePicksInTheirOrderAndTheClockCompletesThem) {
  List<Text> sent;
  realm.server.on(HuanqingbaodianCGMessage::CG_MINI_GAME_SHEN_JIANG_SELECT,
                  [&](Session&, i32, i32, const Text& ids) { sent.push_back(ids); });
  List<BaoDianMiniGameShenJiangOptionInfoMsgData> heroes;
  for (i32 id : {11, 12, 13, 14}) heroes.push_back({id, "20001", "Hero " + std::to_string(id)});
  const auto beginPass = [&] {
    tell(HuanqingbaodianGCMessage::GC_MINI_GAME_SHEN_JIANG_PASS_INFO,
         {.gameId = 2, .currPassId = 1, .totalNum = 3, .selectLimit = 2, .optionInfos = heroes});
    pass(1000);
  };
  beginPass();
  // The ids go out in the order of the taps, 14 before 12, and not in the order of the list.
  for (const char* tapped : {"Hero 14", "Hero 12", "Hero 13", "Confirm"}) tap(tapped);
  EXPECT_THAT(sent, ElementsAre("14,12")) << "the third was one too many";
  beginPass();
  tap("Hero 13");
  // Long enough for the time of the pass to run out. The one pick, 13, stays in front and the
  // first hero not yet chosen, 11, fills the free place.
  pass(16'000);
  EXPECT_THAT(sent, ElementsAre("14,12", "13,11"));
}

TEST_F(Festivals, TheEndOfTheBookLeavesOtherWindowsOpen) {
  open(WINDOW_BAODIAN);
  open(WINDOW_PU_TIAN_TONG_QING);
  // Shown on top, so that the book stays open beneath and both can be seen to close.
  open(WINDOW_BAODIAN_SHOP, Shown::OnTop);
  tell(HuanqingbaodianGCMessage::GC_HUAN_QING_BAO_DIAN_SHOP_PANEL, {.extraInfo = R"({"shoptime":5})"});
  pass(6000);
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_BAODIAN));
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_BAODIAN_SHOP));
  EXPECT_TRUE(WindowManager::isOpen(WINDOW_PU_TIAN_TONG_QING));
}

TEST_F(Festivals, TheLanternShopLeadsBackOnlyWhenThePlayerClosesIt) {
  open(WINDOW_PU_TIAN_TONG_QING_SHOP);
  // Closing the shop by its button opens the feast it belongs to. Further down another window
  // pushes the shop aside, and then the feast must not come up over it.
  tap("btn_windowClose_24102");
  pass(1000);
  EXPECT_TRUE(WindowManager::isOpen(WINDOW_PU_TIAN_TONG_QING));
  WindowManager::hideAllWindow();
  open(WINDOW_PU_TIAN_TONG_QING_SHOP);
  open(WINDOW_BAODIAN);
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_PU_TIAN_TONG_QING_SHOP));
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_PU_TIAN_TONG_QING));
}

TEST_F(Festivals, TheLanternShopKeepsItsChoiceByIdAndSellsNothingBeyondTheLimit) {
  List<i32> exchanged;
  realm.server.on(PutiantongqingCGMessage::CG_PTTQ_SHOP_EXCHANGE,
                  [&](Session&, i32 id) { exchanged.push_back(id); });
  open(WINDOW_PU_TIAN_TONG_QING_SHOP);
  const auto offer = [&](std::initializer_list<std::pair<i32, i32>> idsAndCounts) {
    List<PTTQShopRewardsMsgData> wares;
    for (auto [id, count] : idsAndCounts)
      wares.push_back({.id = id,
                       .name = "Ware " + std::to_string(id),
                       .exchangeLimitType = 1,
                       .exchangeCount = count,
                       .dayExchangeQuantityLimit = 5});
    tell(PutiantongqingGCMessage::GC_PTTQ_SHOP_PANEL, {.rewards = wares});
    pass(400);
  };
  offer({{1, 0}, {2, 4}, {3, 0}});
  tap("Ware 2");
  tap("Exchange");
  // Ware 2 moves up to the first place and is still the one exchanged, so the choice follows the
  // id.
  offer({{2, 4}, {3, 0}});
  tap("Exchange");
  // The choice is still ware 2, but its limit is reached, so the last tap sends nothing and two
  // requests remain.
  offer({{3, 0}, {2, 5}});
  tap("Exchange");
  EXPECT_THAT(exchanged, ElementsAre(2, 2));
}

}  // namespace
}  // namespace game
