#pragma once
#include "game/model/session_model.h"

namespace game {

// Holds the new league name between request and reply, since the server's reply does not repeat it. The
// rename dialog and the league panel both use it.
class CrossAllianceModelLocator final : public SessionModel<CrossAllianceModelLocator> {
 public:
  Text curAllianceName;
};

}  // namespace game
