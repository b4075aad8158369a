/*
 * Checks how the hero team for a battle is put together, and how the mystery windows behave when
 * the server answers late or not at all. The team test works on the model singletons alone and
 * needs no running game. The mystery tests first silence the server, then feed in results by hand
 * and let time pass until a window may be closed or closes by itself.
 */
#include <gmock/gmock.h>

#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "game/model/player_model_locator.h"
#include "game/model/zhulu_model_locator.h"
#include "game/net/message/fightsoulmystery.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {

using namespace FightsoulmysteryCGMessage;
using namespace FightsoulmysteryGCMessage;
using namespace WindowType;
using testing::ElementsAre;

TEST(ZhuluTeam, ThoseWhoCanStillFightComeFirstAndFiveOfThemTicked) {
  List<Ref<UserHeroData>> heroes;
  List<ZhuluHeroMsgInfoData> team;
  for (u64 id = 1; id <= 8; ++id) {
    heroes.push_back(make<UserHeroData>());
    heroes.back()->heroUUID = Long::of(id);
    // Heroes 2 and 5 have used 3 of their 3 fights, the others 1 of 3.
    const bool isUsedUp = id == 2 || id == 5;
    team.push_back({.heroUUID = Long::of(id), .count = isUsedUp ? 3 : 1, .maxCount = 3});
  }
  team.push_back({.heroUUID = Long::of(99), .maxCount = 3});  // the player does not own this hero any more
  PlayerModelLocator::instance().setHeros(heroes);

  ZhuluModelLocator& zhulu = ZhuluModelLocator::instance();
  auto idsOf = [](const List<ZhuluHeroMsgInfoData>& members) {
    List<u64> ids;
    for (const auto& member : members) ids.push_back(member.heroUUID.value);
    return ids;
  };
  zhulu.offerForBattle(team);
  ASSERT_EQ(zhulu.battleHerosArray.size(), 8u);
  // The order is now 1, 3, 4, 6, 7, 8 and then the two used-up heroes, so index 6 is the first
  // that cannot fight. Hero 99 has been dropped, which leaves 8 entries.
  EXPECT_FALSE(zhulu.battleHerosArray[6]->canBattle());
  EXPECT_THAT(idsOf(zhulu.getbattleArray()), ElementsAre(1, 3, 4, 6, 7));

  // The next time the same heroes are preselected, except for those that cannot fight any more.
  zhulu.zhuluHeros = zhulu.getbattleArray();
  // Index 2 is hero 3. It drops out of the earlier choice 1, 3, 4, 6, 7, and hero 8 does not move
  // up into the free place.
  team[2].count = 3;
  zhulu.offerForBattle(team);
  EXPECT_THAT(idsOf(zhulu.getbattleArray()), ElementsAre(1, 4, 6, 7));
  // The models outlive the test, so the choice and the heroes are taken back for those that
  // follow.
  zhulu.zhuluHeros.clear();
  PlayerModelLocator::instance().setHeros({});
}

struct Mystery : testing::Test, RealmRun {
  void silence() {
    realm.server.on(CG_FIGHT_SOUL_MYSTERY_PANEL, [] {});
    realm.server.on(CG_FIGHT_SOUL_MYSTERY_MOP_UP, [] {});
    realm.server.on(ZhuluCGMessage::CG_ZHULU_CHANGE_HERO_INFO, [] {});
  }
  void sweep(i32 num, i8 result = 1) {
    tell(GC_FIGHT_SOUL_MYSTERY_MOP_UP,
         {.layer = 1, .customsPassId = 1, .times = 5, .num = num, .result = result});
  }
  // This does more than ask: when the answer is true the window is closed, and the next case has
  // to open it again.
  bool closesAtATouchOutside() {
    tap(Point{640, 10});
    pass(1000);
    return !WindowManager::isOpen(WINDOW_FIGHTSOUL_MYSTERY_WIPE_RESULT_5);
  }
};

TEST_F(Mystery, FiveSweepsAreWatchedToTheirEndUnlessTheServerFallsSilent) {
  silence();
  auto open = [this] {
    WindowManager::showWindow(WINDOW_FIGHTSOUL_MYSTERY_WIPE_RESULT_5);
    pass(1000);
  };
  open();
  for (i32 num = 1; num <= 4; ++num) sweep(num);
  EXPECT_FALSE(closesAtATouchOutside());
  sweep(5);  // the server does not mark the last result
  EXPECT_TRUE(closesAtATouchOutside());

  open();
  sweep(1);
  EXPECT_FALSE(closesAtATouchOutside());
  // The remaining four results never come. After 3 seconds of silence the player must be able to
  // leave.
  pass(3000);
  EXPECT_TRUE(closesAtATouchOutside());

  open();
  // A result of 0 ends the series at once, although only one of five sweeps has been reported.
  sweep(1, 0);
  EXPECT_TRUE(closesAtATouchOutside());

  open();
  pass(3000);
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_FIGHTSOUL_MYSTERY_WIPE_RESULT_5));
}

TEST_F(Mystery, WithoutAnAnswerItClosesOnlyWhatItHasOpened) {
  silence();
  WindowManager::showWindow(WINDOW_FIGHTSOUL_MYSTERY);
  pass(2000);
  EXPECT_FALSE(WindowManager::isOpen(GROUP_EXPEDITION));

  WindowManager::showWindow(WINDOW_FIGHTSOUL_MYSTERY);
  // The second window opens while the first still waits for its answer. When that wait runs out,
  // the expedition must stay open, since it was not opened by the mystery.
  pass(600);
  WindowManager::showWindow(WINDOW_EXPEDITION);
  pass(2000);
  EXPECT_TRUE(WindowManager::isOpen(WINDOW_EXPEDITION));

  WindowManager::showWindow(WINDOW_ZHULU_HERO_BATTLE_SELECT, Shown::OnTop);
  pass(7000);
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_ZHULU_HERO_BATTLE_SELECT));
}

}  // namespace
}  // namespace game
