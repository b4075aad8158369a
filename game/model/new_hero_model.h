#pragma once
#include "game/model/session_model.h"

namespace game {

// What the pop-up tells of a hero who has just been won.
struct NewHero {
  i32 heroType = 0;  // a military one has force and command, any other a stratagem
  Text heroName;
  i32 halfBodyID = 0;
  i32 force = 0, command = 0;
  Text stratagem;
};

class NewHeroModel final : public SessionModel<NewHeroModel> {
 public:
  std::optional<NewHero> catchBonusData;  // waits to be announced
  bool ISHERONEW = true;                  // false while the pop-up shows: the tutorial waits
};

}  // namespace game
