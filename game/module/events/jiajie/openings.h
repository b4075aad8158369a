#pragma once
#include "framework/core/responder/n_responder.h"
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/huanqingbaodian.h"

namespace game {

// Data for the purchase of festival book levels.
struct BookLevelOffer {
  i32 curLevel = 0, maxLevel = 0;
  i32 buyLevelGolds = 0;  // price per level
  List<BaoDianRewardInfoMsgData> rewardArr;
};
inline constexpr Opening<BookLevelOffer> LEVELS_OF_BOOK{WindowType::WINDOW_BAODIAN_BUY};

inline constexpr Opening<Of<ApplicationCMD::GC_MINI_GAME_PK_RESULT>> SETTLEMENT_OF_DUELS{
    WindowType::WINDOW_CAIQUAN_3};

// Switches the festival book to its mini games.
inline constexpr Action<> SHOW_MINI_GAME{"showMiniGame"};
// Tasks of the book use this window number as a link to the mini games. Elsewhere the number belongs to the
// overview of VIP levels.
inline constexpr i32 LEADS_TO_MINI_GAMES = 25604;

}  // namespace game
