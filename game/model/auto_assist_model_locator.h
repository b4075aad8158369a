#pragma once
#include "game/model/session_model.h"

namespace game {
using namespace framework;

class UserHeroData;

// The switches of the assistant, who goes on attacking for the player.
class AutoAssistModelLocator final : public SessionModel<AutoAssistModelLocator> {
 public:
  AutoAssistModelLocator() { isPersistant = true; }
  void carryOver(AutoAssistModelLocator& former) { choices_ = std::move(former.choices_); }

  bool isInAutoAssist = false;      // it is bought
  bool isAutoAssistOpened = false;  // it attacks
  bool isAutoChangeFoodOpened = false;

  // What the lord has chosen. He has paid for it, and the server goes on giving orders when he has lost the
  // line: it waits for his next session.
  struct Choice {
    List<i32> heroIds;
    bool isUseGoldRescuit = false;  // it may refill troops for gold
  };
  Choice& choice();
  List<Ref<UserHeroData>> herosAutoAssist();  // those of them who still serve him

  // The cities that he is to attack, as far as the server has told of them.
  class Aims {
   public:
    template <class Cities>  // all of them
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
  Aims aims, offlineAims;  // the latter while the player is away

  void switchOff();  // the attack and the exchange of food

 private:
  std::map<Text, Choice> choices_;  // by lord
};

}  // namespace game
