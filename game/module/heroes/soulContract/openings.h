/*
 * Declares what a caller passes to open the two soul contract windows: a hero's ID for the chains,
 * a ContractNode for a single node.
 */
#pragma once
#include "framework/core/model/convert.h"
#include "game/component/opening.h"
#include "game/constant/window_type.h"

namespace game {

inline constexpr Opening<i32> CONTRACTS_OF_HERO{WindowType::WINDOW_SOULCONTRACT};  // argument: heroID

struct ContractNode {
  i32 heroId = 0, queueId = 0, nodeId = 0;
  FIELDS(heroId, queueId, nodeId)
  bool operator==(const ContractNode&) const = default;
};
inline constexpr Opening<ContractNode> NODE_OF_CONTRACT{WindowType::WINDOW_SOULCONTRACT_PROP};

}  // namespace game
