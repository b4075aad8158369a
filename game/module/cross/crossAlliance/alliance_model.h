#pragma once
#include "game/model/session_model.h"

namespace game {

// What the leader's dialog and the league's panel share: the answer to a new name does not repeat it.
class CrossAllianceModelLocator final : public SessionModel<CrossAllianceModelLocator> {
 public:
  Text curAllianceName;
};

}  // namespace game
