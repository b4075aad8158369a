/*
 * Places display objects beside one another and measures them relative to their pivot.
 */
#include "framework/util/display_util.h"

namespace framework {
namespace {

void addBeside(const Ref<DisplayObject>& child, DisplayObject* target, int above) {
  Container* parent = target->parent();
  if (!parent || child.get() == target) return;
  int place = parent->getChildIndex(target) + above;
  // Taking the child out from below moves the later places down by one. With children A, B, C, D,
  // moving A above C gives place 3, but A is inserted at 2, which yields B, C, A, D.
  bool leavesGapBelow = child->parent() == parent && parent->getChildIndex(child) < place;
  parent->addChildAt(child, place - leavesGapBelow);
}

}  // namespace

Rect DisplayUtil::getBounds(const DisplayObject& object, bool inner) {
  // For example, x 10 with pivot 4 and scale 2 gives 12.
  Rect bounds = object.bounds(&object);
  float scaleX = inner ? 1 : object.scaleX(), scaleY = inner ? 1 : object.scaleY();
  return {(bounds.x - object.pivotX()) * scaleX, (bounds.y - object.pivotY()) * scaleY, bounds.width * scaleX,
          bounds.height * scaleY};
}

void DisplayUtil::addChildAfter(const Ref<DisplayObject>& child, DisplayObject* target) {
  addBeside(child, target, 1);
}
void DisplayUtil::addChildBefore(const Ref<DisplayObject>& child, DisplayObject* target) {
  addBeside(child, target, 0);
}
void DisplayUtil::addChild(const Ref<DisplayObject>& child, Container* container) {
  if (child->parent() != container) container->addChild(child);
}

}  // namespace framework
