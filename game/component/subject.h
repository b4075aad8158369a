#pragma once
#include "engine/display/stage.h"

namespace game {
using namespace engine;

// What some parts of a view are about, such as the chosen item of a list, told by its id. When it becomes
// another one, presses on the parts end, as they do on a row that gets another item. None does not count: a
// list that is filled anew has no chosen item in between.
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
