#pragma once
#include "engine/display/container.h"

namespace framework {
using namespace engine;

class DisplayUtil {
 public:
  // Returns the bounds relative to the pivot point, with the object's own scale applied unless inner is set.
  static Rect getBounds(const DisplayObject& object, bool inner = false);
  // Directly above the target.
  static void addChildAfter(const Ref<DisplayObject>& child, DisplayObject* target);
  // Directly below the target.
  static void addChildBefore(const Ref<DisplayObject>& child, DisplayObject* target);
  // Keeps its position when it is already a child.
  static void addChild(const Ref<DisplayObject>& child, Container* container);
};

}  // namespace framework
