#pragma once
#include "game/component/kit.h"
#include "game/component/tab_window.h"
#include "game/model/session_model.h"
#include "game/net/message/kechien.h"

// What the post house and the list of its guests share.
namespace game {

// The rewardState of tasks, entrustments and friendship.
namespace FamouseReward {
inline constexpr i32 NOT_YET = 0, READY = 1, CLAIMED = 2;
}

class FamouseHeroModelLocator final : public SessionModel<FamouseHeroModelLocator> {
 public:
  bool inChooseAssist = false;
  i32 assistHeroId = 0;  // while the player chooses, his choice so far
  Text assistHeroName;
  i32 rewardHeroId = 0;  // whose reward was asked about last
};

class FamouseHeroTab : public TabWindow {
 protected:
  static constexpr i32 FRIENDSHIP = 29;  // its kind of currency
  FamouseHeroTab();
  void buildFrame() override;
  Group* addEmptyHouse(Words says);  // its keeper alone; hidden at first
  void addRules();
};

}  // namespace game
