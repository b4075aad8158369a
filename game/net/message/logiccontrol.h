// Requests that the newcomers' pages of targets share; GC_CHALLENGE_REWARD_PANEL answers them.
#pragma once
#include "game/net/family.h"

namespace game {

namespace LogiccontrolCGMessage {
REQUEST(11594, CG_COMMON_REQUEST_PANEL, i32 panelId);
// Provisional: the widths, as the answer carries the same values.
REQUEST(11595, CG_TAKE_REWARD_WITH_INDEX, i16 rewardReason, i32 index);
}  // namespace LogiccontrolCGMessage

}  // namespace game
