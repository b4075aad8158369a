#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/hero.h"

namespace game {

// One of HeroType; 0 is the military tab too. PlayerModelLocator::heroCardId chooses a hero in it.
inline constexpr Opening<i32> TAVERN_AT_TAB{WindowType::WINDOW_PUB};

// Shows the hero whom a card of the bag brings or raises.
void useHeroCard(i32 templateId);

inline constexpr Opening<UserCivilHeroInfoData> POST_OF_CIVIL_HERO{WindowType::WINDOW_CIVIL_BIND};

// The steps by which a hero grows, in their order.
namespace GrowthStep {
inline constexpr i32 AWAKEN = 2, BREAK_THROUGH = 3, REINCARNATE = 4, HALLOW = 5;
}
struct GrowthPreview {
  static constexpr i32 OF_SPECIAL_HERO = 2;
  i32 windowType = 0;                       // special heroes are awakened by a request of their own
  i32 type = 0;                             // the step
  UserMilitaryHeroInfoData value1, value2;  // before and after it
};
inline constexpr Opening<GrowthPreview> PREVIEW_OF_GROWTH{WindowType::WINDOW_HERO_PREVIEW};

}  // namespace game
