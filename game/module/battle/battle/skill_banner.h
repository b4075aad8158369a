#pragma once
#include "game/module/battle/battle/battle_part.h"
#include "game/net/message/battle.h"

namespace game {

// A hero moves across the stage with the name of his skill. Its position is its centre.
class SkillBanner final : public BattlePart {
 public:
  static constexpr float SECONDS = 0.95f;
  SkillBanner();

  void prepare(const HeroBattleInfoData& hero);  // loads the picture while he enters the field
  void play(const HeroBattleInfoData& hero, float speed);
  void hide();
  void clear();

 private:
  struct Side {
    Group* all = nullptr;
    GIcon* portrait = nullptr;
    GLabel *skill = nullptr, *hero = nullptr;
  };
  std::array<Side, 2> sides_;
};

}  // namespace game
