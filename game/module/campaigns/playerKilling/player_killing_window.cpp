/*
 * Registers the ranking window for beaten lords: the shared rank window, given a rank type, four
 * captions and a small horizontal offset, with no logic of its own.
 */
#include "game/component/kit.h"
#include "game/module/campaigns/attackCity/common_rank_window.h"

namespace game {
namespace {

struct PlayerKillingWindow final : CommonRankWindow {
  PlayerKillingWindow()
      : CommonRankWindow(CommonRankType::LORDS_BEATEN, {"playerKilling.rank", "playerKilling.level",
                                                        "playerKilling.name", "playerKilling.winningNum"}) {
    offsetX = 2;
  }
};

const ViewClass<PlayerKillingWindow> playerKillingWindow{WindowType::WINDOW_PLAYER_KILLING};

}  // namespace
}  // namespace game
