#pragma once
#include "engine/display/container.h"

namespace game {
using namespace engine;

// Particles blown over the battlefield: leaves, dust, embers.
class AroundEffectManager {
 public:
  void loadEffect(i32 mapId, Container* screen, DisplayObject* background);
  void dispose();

 private:
  Ref<DisplayObject> drift_;
};

}  // namespace game
