#pragma once
#include "game/component/heros_selector.h"

namespace game {

// The heroes who fight above those in reserve, each row under its caption, 600 x 330. One can be chosen.
class HeroRows final : public Group {
 public:
  explicit HeroRows(std::function<void()> onChoice = {});
  void offer(const GHerosSelector::Predicate& fits);  // the heroes as they are now, with nobody chosen
  void chooseFirst();
  UserHeroData* chosen() const;

 private:
  GHerosSelector *fighting_, *waiting_;
};

}  // namespace game
