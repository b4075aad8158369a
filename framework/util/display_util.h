#pragma once
#include "engine/display/container.h"

namespace framework {
using namespace engine;

class DisplayUtil {
 public:
  // The bounds seen from the pivot point; unless inner, as large as the object's own scale makes them.
  static Rect getBounds(const DisplayObject& object, bool inner = false);
  static void addChildAfter(const Ref<DisplayObject>& child, DisplayObject* target);  // just above the target
  static void addChildBefore(const Ref<DisplayObject>& child, DisplayObject* target);  // just below
  static void addChild(const Ref<DisplayObject>& child,
                       Container* container);  // keeps its place when it is there
};

}  // namespace framework
