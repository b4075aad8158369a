#pragma once
#include "game/model/session_model.h"

namespace game {

// The data for the pop-up about a new hero.
struct NewHero {
  i32 heroType = 0;  // military heroes have force and command, others a stratagem
  Text heroName;
  i32 halfBodyID = 0;
  i32 force = 0, command = 0;
  Text stratagem;
};

class NewHeroModel final : public SessionModel<NewHeroModel> {
 public:
  std::optional<NewHero> catchBonusData;  // waits for the pop-up
  bool ISHERONEW = true;                  // false from the request of the pop-up until it closes
};

}  // namespace game
