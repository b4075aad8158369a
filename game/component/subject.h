#pragma once
#include "engine/display/stage.h"

namespace game {
using namespace engine;

// The id of what a part of a view currently displays, such as the selected item of a list. When it changes,
// presses on the given parts end, so that a tap never affects another item than the one that was visible when
// the finger went down. An empty id is ignored, because a list has no selected item while it is refilled.
//   subject_.turnTo(panel.heroId, {levelUp_, reset_});
class Subject {
 public:
  void turnTo(const Value& id, std::initializer_list<const DisplayObject*> parts) {
    if (id.isNone() || id_ == id) return;
    id_ = id;
    for (const DisplayObject* part : parts)
      if (part->stage()) part->stage()->endPresses(*part);
  }

 private:
  Value id_;
};

}  // namespace game
