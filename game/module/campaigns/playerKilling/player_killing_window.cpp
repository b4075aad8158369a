#include "game/module/campaigns/attackCity/common_rank_window.h"

namespace game {
namespace {

struct PlayerKillingWindow final : CommonRankWindow {
  static constexpr i16 LORDS_BEATEN = 1;
  PlayerKillingWindow()
      : CommonRankWindow(LORDS_BEATEN, {"playerKilling.rank", "playerKilling.level", "playerKilling.name",
                                        "playerKilling.winningNum"}) {
    offsetX = 2;
  }
};

const ViewClass<PlayerKillingWindow> playerKillingWindow{"PlayerKillingWindow",
                                                         WindowType::WINDOW_PLAYER_KILLING};

}  // namespace
}  // namespace game
