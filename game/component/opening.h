#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// A way into a window, a screen or a view of a screen, and the type of its argument. Both sides name it, so
// neither needs the other's class. The openings of one view differ in their types.
//   inline constexpr Opening<Ref<UserHeroData>> TRAINING_OF_HERO{WindowType::WINDOW_TRAIN};
//   WindowManager::showWindow(TRAINING_OF_HERO, hero);
//   takes(TRAINING_OF_HERO, &TrainHeroDialog::showHero);
template <class T>
struct Opening {
  i32 viewID;
};

// What becomes of the window that is open.
enum class Shown : u8 { Instead, OnTop };

}  // namespace game
