#pragma once
#include "framework/core/model/model.h"

namespace game {
using namespace framework;

class UserHeroData;

// The switches of the assistant, who goes on attacking for the player. Its heroes and the leave to spend gold
// last as long as the client runs.
class AutoAssistModelLocator final : public Model {
 public:
  static AutoAssistModelLocator& instance();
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
