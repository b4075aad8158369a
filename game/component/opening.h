#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// The identifier of a window, screen or sub-view together with the type of its argument. Caller and view
// include it, so that neither needs the other's class. Different openings of one view have different types.
//   inline constexpr Opening<Ref<UserHeroData>> TRAINING_OF_HERO{WindowType::WINDOW_TRAIN};
//   WindowManager::showWindow(TRAINING_OF_HERO, hero);
//   takes(TRAINING_OF_HERO, &TrainHeroDialog::showHero);
template <class T>
struct Opening {
  i32 viewID;
};

// What happens to the window that is open: it is closed, or it stays below.
enum class Shown : u8 { Instead, OnTop };

}  // namespace game
