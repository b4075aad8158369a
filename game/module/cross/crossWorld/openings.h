#pragma once
#include "framework/core/responder/n_responder.h"

namespace game {
using namespace framework;

namespace ApplicationCMD {
// Sent when no reward of the cross-server battle is left to claim.
inline constexpr Action<> CROSS_REWARD_GONE{"CROSS_REWARD_GONE"};
}  // namespace ApplicationCMD

}  // namespace game
