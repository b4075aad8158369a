#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/hero.h"

namespace game {

// A HeroType; 0 also selects the military tab. PlayerModelLocator::heroCardId selects a hero on it.
inline constexpr Opening<i32> TAVERN_AT_TAB{WindowType::WINDOW_PUB};

// Shows the hero whom a card in the bag recruits or promotes.
void useHeroCard(i32 templateId);

inline constexpr Opening<UserCivilHeroInfoData> POST_OF_CIVIL_HERO{WindowType::WINDOW_CIVIL_BIND};

// The promotion steps of a hero, in order.
namespace GrowthStep {
inline constexpr i32 AWAKEN = 2, BREAK_THROUGH = 3, REINCARNATE = 4, HALLOW = 5;
}
struct GrowthPreview {
  static constexpr i32 OF_SPECIAL_HERO = 2;
  i32 windowType = 0;                       // special heroes are awakened by a separate request
  i32 type = 0;                             // a GrowthStep
  UserMilitaryHeroInfoData value1, value2;  // before and after the step
};
inline constexpr Opening<GrowthPreview> PREVIEW_OF_GROWTH{WindowType::WINDOW_HERO_PREVIEW};

}  // namespace game
