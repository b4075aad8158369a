#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// The ids of the recharge and gift windows, which continue those of WindowType.
namespace OthersType {

inline constexpr i32 GROUP_VERY = 2900, WINDOW_VERY = 2601, WINDOW_GIFT = 2602, WINDOW_GIFTCODE = 2603,
                     WINDOW_MY_CARD = 2604, WINDOW_QQ_VIP = 2605, WINDOW_CPI_TW = 2606,
                     WINDOW_XIN_YONG_KA = 2607, WINDOW_HEYSHELL = 2608, WINDOW_HALO = 2611, WINDOW_MOL = 2612,
                     WINDOW_LUM_SEE = 5113, WINDOW_ISTAR = 3002;

}  // namespace OthersType
}  // namespace game
