#pragma once
#include "game/model/session_model.h"
#include "game/net/message/taskdispatch.h"

namespace game {

// The task whose heroes are being chosen, and the choice that the server has not checked yet.
class DispatchHeroModelLocators final : public SessionModel<DispatchHeroModelLocators> {
 public:
  using Hero = DispatchTaskHeroMsgData;

  DispatchTaskInfoData dispalyerHero;
  List<Hero> curSelectOnData;

  void show(const DispatchTaskInfoData& task);
  void resetSelectHero() { curSelectOnData = dispalyerHero.taskHeros; }
  bool isChosen(i32 heroId) const;
  bool toggle(const Hero& hero);                     // false when the task takes no more
  List<Hero> chosenFirst(List<Hero> offered) const;  // in the order of the choice
};

}  // namespace game
