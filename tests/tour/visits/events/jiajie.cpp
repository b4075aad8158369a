/*
 * Shows the festival book and its three mini games. A game view starts the game with a client
 * request and, where needed, plays a move in it. Settlements are shown directly from made-up
 * scores, through the window manager or a result message, so no game has to be finished.
 */
#include "game/component/managers/window_manager.h"
#include "game/model/capital_type.h"
#include "game/module/events/jiajie/openings.h"
#include "realm/server/game_server.h"
#include "realm/server/heroes.h"
#include "tests/tour/visit.h"

namespace realm {
namespace {

using namespace HuanqingbaodianCGMessage;
using namespace HuanqingbaodianGCMessage;

// Game ids, passed first in the mini game requests. The legends result message carries its id as
// well.
constexpr i32 DUELS = 1, LEGENDS = 2, STRATAGEMS = 3;
// Shared by the level rewards and both settlements.
const List<BonusInfoData> WON{{CapitalType::SILVER, 25'000}, {CapitalType::FOOD, 15'000}};

}  // namespace

VISIT("JiajieBuyPanel") {
  List<BaoDianRewardInfoMsgData> levels;
  // Levels count from 1 up to 20, the same number as maxLevel below.
  for (i32 level = 1; level <= 20; ++level) levels.push_back({.level = level, .bonusInfos = WON});
  WindowManager::showWindow(LEVELS_OF_BOOK,
                            {.curLevel = 3, .maxLevel = 20, .buyLevelGolds = 30, .rewardArr = levels});
}
VISIT("JiajieWindow") { player.open(); }
VISIT("JiajieWindow.over") {
  player.open();
  player.wait(500);
  // The book is full: level 20 with 100 of 100 experience. finalPrizeIcon is text, so the hero's
  // id is converted.
  player.session().send(GC_HUAN_QING_BAO_DIAN_MINI_GAME_PANEL,
                        {.endTime = "0",
                         .level = 20,
                         .currentExp = 100,
                         .levelUpExp = 100,
                         .canActivation = 1,
                         .finalPrize = 1,
                         .finalPrizeIcon = std::to_string(Roster::DIAOCHAN),
                         .extraInfo = R"({"isPrizeTime":true,"isMax":true})"});
}
VISIT("CaiquanWindow") { CG_MINI_GAME_START_GAME(DUELS, 0); }
VISIT("CaiquanContentPanel") {
  CG_MINI_GAME_START_GAME(DUELS, 0);
  // Plays a round of the duel started above, so the order of the two requests matters.
  CG_MINI_GAME_PK(DUELS, 1, 1, 1);
  player.wait(2500);
}
VISIT("CaiquanContentResult") {
  WindowManager::showWindow(
      SETTLEMENT_OF_DUELS,
      {.winNum = 2, .pingNum = 1, .bonusInfo = WON, .extraInfo = R"({"isMaxReward":true})"});
}
VISIT("ShenJiangChuanQiWindow") { CG_MINI_GAME_START_GAME(LEGENDS, 0); }
VISIT("ShenJiangChuanQiWindow.result") {
  CG_MINI_GAME_START_GAME(LEGENDS, 0);
  // The three chosen ids travel as one text, separated by commas.
  CG_MINI_GAME_SHEN_JIANG_SELECT(LEGENDS, 1, "20029,20006,20007");
}
VISIT("ShenJiangChuanResultWindow") {
  player.session().send(GC_MINI_GAME_FINAL_RESULT,
                        {.gameId = LEGENDS, .winNum = 2, .loseNum = 1, .bonusInfo = WON});
}
VISIT("JicedashiPanel") { CG_MINI_GAME_START_GAME(STRATAGEMS, 0); }
VISIT("JicedashiPanel.tip") {
  CG_MINI_GAME_START_GAME(STRATAGEMS, 0);
  player.wait(500);
  // The wait gives the game's panel time to appear before something in it is tapped.
  player.tap("stratagem_2");
}
VISIT("JicedashiPanel.result") {
  CG_MINI_GAME_START_GAME(STRATAGEMS, 0);
  CG_MINI_GAME_IDEAMAN_SELECT(STRATAGEMS, 1, 2);
}

}  // namespace realm
