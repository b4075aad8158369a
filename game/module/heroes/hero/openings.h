#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/hero_data.h"

namespace game {

// The heroUUID of the hero that is chosen once the window is open.
inline constexpr Opening<Long> WINDOW_OF_HERO{WindowType::WINDOW_HERO};

struct EquipChoice {
  Ref<UserHeroData> hero;
  std::function<void()> updateCallback;  // called when the window has closed
  i32 selectedIndex = 0;                 // index of the slot
};
inline constexpr Opening<EquipChoice> EQUIP_OF_HERO{WindowType::WINDOW_CHANGING_EQUIP};

// Without a hero, the window opens with the first fighting hero.
inline constexpr Opening<Ref<UserHeroData>> TRAINING_OF_HERO{WindowType::WINDOW_TRAIN};
inline constexpr Opening<Ref<UserHeroData>> AUTO_TRAINING_OF_HERO{WindowType::WINDOW_TRAIN_AUTO};
inline constexpr Opening<Ref<UserHeroData>> SKINS_OF_HERO{WindowType::WINDOW_HERO_SKIN};

// Two heroIDs; equal if there is no partner.
struct TalentPair {
  i32 owner = 0, partner = 0;
};
inline constexpr Opening<TalentPair> MARRIAGE_OF_HERO{WindowType::WINDOW_HERO_MARRYTOSSX_DIALOG};
inline constexpr Opening<TalentPair> ASSISTANCE_OF_HERO{WindowType::WINDOW_HERO_ASSIST_DIALOG};

struct MasteryChoice {
  i32 masteryId = 0, heroId = 0;
};
inline constexpr Opening<MasteryChoice> EFFECTS_OF_MASTERY{WindowType::WINDOW_ZHUAN_JING_DIALOG};

}  // namespace game
