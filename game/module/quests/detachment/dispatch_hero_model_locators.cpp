/*
 * Keeps the open task and the ticked heroes for the windows that share them; the ticks start from
 * the task's own heroes.
 */
#include "game/module/quests/detachment/dispatch_hero_model_locators.h"

namespace game {

using Hero = DispatchHeroModelLocators::Hero;

void DispatchHeroModelLocators::show(const DispatchTaskInfoData& task) {
  dispalyerHero = task;
  resetSelectHero();
}

bool DispatchHeroModelLocators::isChosen(i32 heroId) const {
  return std::ranges::count(curSelectOnData, heroId, &Hero::heroId) > 0;
}

// Removal is tried before the limit is checked, so a chosen hero can be taken out even when the
// task is full.
bool DispatchHeroModelLocators::toggle(const Hero& hero) {
  if (std::erase_if(curSelectOnData, [&](const Hero& chosen) { return chosen.heroId == hero.heroId; }))
    return true;
  if (std::ssize(curSelectOnData) >= dispalyerHero.taskHeroCount) return false;
  curSelectOnData.push_back(hero);
  return true;
}

// Sorts by position in the choice; heroes not chosen get its size as their key and keep their
// order. With 7, 3 chosen, the offer 1, 3, 5, 7 has the keys 2, 1, 2, 0 and becomes 7, 3, 1, 5.
List<Hero> DispatchHeroModelLocators::chosenFirst(List<Hero> offered) const {
  std::ranges::stable_sort(offered, {}, [this](const Hero& hero) {
    return std::ranges::find(curSelectOnData, hero.heroId, &Hero::heroId) - curSelectOnData.begin();
  });
  return offered;
}

}  // namespace game
