#pragma once
#include "game/component/kit.h"
#include "game/model/session_model.h"
#include "game/net/message/kechien.h"

// Shared by the post house and the list of famous heroes.
namespace game {

class FamouseHeroModelLocator final : public SessionModel<FamouseHeroModelLocator> {
 public:
  bool inChooseAssist = false;
  i32 assistHeroId = 0;  // selection of the player while he is choosing
  Text assistHeroName;
  i32 rewardHeroId = 0;  // hero of the last reward request
};

class FamouseHeroTab : public TabWindow {
 protected:
  FamouseHeroTab();
  void buildFrame() override;
  Group* addEmptyHouse(Words says);  // shows only the keeper; initially hidden
  void addRules();
};

}  // namespace game
