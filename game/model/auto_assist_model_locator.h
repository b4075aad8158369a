#pragma once
#include "game/model/session_model.h"

namespace game {
using namespace framework;

class UserHeroData;

// The switches of the assistant, who goes on attacking for the player.
class AutoAssistModelLocator final : public SessionModel<AutoAssistModelLocator> {
 public:
  AutoAssistModelLocator();
  ~AutoAssistModelLocator() override;

  bool isInAutoAssist = false;      // it is bought
  bool isAutoAssistOpened = false;  // it attacks
  bool isUseGoldRescuit = false;    // it may refill troops for gold
  bool isAutoChangeFoodOpened = false;
  List<Ref<UserHeroData>> herosAutoAssist;

  void switchOff();  // the attack and the exchange of food
};

}  // namespace game
