#pragma once
#include "game/model/session_model.h"

namespace game {
using namespace framework;

class UserHeroData;

// The assistant, which continues to attack for the player.
class AutoAssistModelLocator final : public SessionModel<AutoAssistModelLocator> {
 public:
  AutoAssistModelLocator() { isPersistant = true; }
  void carryOver(AutoAssistModelLocator& former) { choices_ = std::move(former.choices_); }

  bool isInAutoAssist = false;      // it was bought
  bool isAutoAssistOpened = false;  // it is attacking
  bool isAutoChangeFoodOpened = false;

  // The player's settings. They are kept after the connection was lost, because the player has paid for the
  // assistant and the server continues to give orders in the next session.
  struct Choice {
    List<i32> heroIds;
    bool isUseGoldRescuit = false;  // may refill troops for gold
    i16 costType = 0;               // what the black market is paid with; 0: not chosen yet
  };
  Choice& choice();
  List<Ref<UserHeroData>> herosAutoAssist();  // the chosen heroes that the player still has

  // The cities to attack that the server has sent so far.
  class Aims {
   public:
    template <class Cities>  // all of the cities
    void take(const Cities& cities) {
      cityIds_.clear();
      for (const auto& city : cities) cityIds_.push_back(city.cityId);
    }
    void mark(i32 cityId, bool isAim) {
      std::erase(cityIds_, cityId);
      if (isAim) cityIds_.push_back(cityId);
    }
    bool has(i32 cityId) const { return std::ranges::count(cityIds_, cityId) > 0; }

   private:
    List<i32> cityIds_;
  };
  Aims aims, offlineAims;  // offlineAims: while the player is offline

  void switchOff();  // stops the attack and the exchange of food

 private:
  std::map<Text, Choice> choices_;  // by role id
};

inline AutoAssistModelLocator& assistant() { return AutoAssistModelLocator::instance(); }

}  // namespace game
