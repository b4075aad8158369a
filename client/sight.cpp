/*
 * Walks the display trees of both stages to find what is in view and where, in device pixels. The
 * three searches filter the visits of eachVisible(), which go from the lowest object to the
 * highest. Being in view is not enough for visibleControls(): it also asks isReached() whether a
 * touch in the middle would arrive.
 */
#include "client/sight.h"

#include "engine/app/application.h"
#include "engine/controls/input_field.h"
#include "engine/controls/progress_bar.h"
#include "engine/controls/scroller.h"
#include "game/common/model/ui_model_locator.h"

using namespace engine;

namespace {

bool isNative(const DisplayObject* object) { return object->stage() == &Application::nativeStage(); }

// Calls visit(object, place on its stage) for all that is in view, the lowest first.
template <class Visit>
void eachVisible(DisplayObject& object, Rect area, Visit&& visit) {
  // Returning here skips the children too, since a hidden or fully transparent parent hides them.
  if (!object.visible() || object.alpha() <= 0) return;
  Matrix matrix = object.matrixTo(nullptr);
  // The narrowed area is passed down, so a clip also limits all descendants.
  if (object.clip()) area = area.intersected(matrix.bounds(*object.clip()));
  Rect place = object.contentBounds(matrix).intersected(area);
  if (!place.isEmpty()) visit(object, place);
  auto* container = dynamic_cast<Container*>(&object);
  // This tests the area and not the place: a container that shows nothing itself can still have
  // children in view.
  if (!container || area.isEmpty()) return;
  for (const auto& child : container->children()) eachVisible(*child, area, visit);
}

template <class Visit>
void eachVisible(Visit&& visit) {
  // The native stage comes second because it lies above the main one. Its places are device pixels
  // already, so toDevice() is applied to those of the main stage alone.
  for (Stage* stage : {&Application::stage(), &Application::nativeStage()})
    eachVisible(*stage, {0, 0, stage->stageWidth(), stage->stageHeight()},
                [&](DisplayObject& object, const Rect& place) {
                  visit(object, isNative(&object) ? place : Application::toDevice(place));
                });
}

Text shownText(const TextRenderer& renderer) {
  auto* field = dynamic_cast<const TextField*>(&renderer);
  return field && field->isHtml() ? stripMarkup(field->text()) : renderer.text();
}

// Whether one is drawn after the other.
bool liesAbove(const DisplayObject* object, const DisplayObject* other) {
  if (object->isInside(other)) return true;
  // Climbs until the parent holds both objects. The child indices below that common parent decide:
  // with one object in child 0 and the other in child 2, the second is drawn later.
  const DisplayObject* child = object;
  while (child && !other->isInside(child->parent())) child = child->parent();
  if (!child || !child->parent()) return false;  // of another stage
  // If object is an ancestor of other, this climb ends at object itself, and the equal indices
  // give false.
  const DisplayObject* sibling = other;
  while (sibling->parent() != child->parent()) sibling = sibling->parent();
  return child->parent()->getChildIndex(child) > child->parent()->getChildIndex(sibling);
}

bool isControl(const DisplayObject& object) {
  return dynamic_cast<const Button*>(&object) || dynamic_cast<const TextEditor*>(&object) ||
         dynamic_cast<const Slider*>(&object) || dynamic_cast<const Scroller*>(&object);
}

}  // namespace

List<Sight> visibleTexts() {
  List<Sight> texts;
  eachVisible([&](DisplayObject& object, const Rect& place) {
    auto* renderer = dynamic_cast<TextRenderer*>(&object);
    if (renderer && !renderer->text().empty())
      texts.push_back({&object, object.name(), shownText(*renderer), place});
  });
  return texts;
}

List<Sight> visibleControls() {
  List<Sight> controls;
  eachVisible([&](DisplayObject& object, const Rect& place) {
    // A name is enough to be listed; objects without one must be of a control type.
    if (object.name().empty() && !isControl(object)) return;
    Sight control{&object, object.name(), {}, place};
    if (auto* button = dynamic_cast<Button*>(&object)) control.text = button->label();
    // A control that is covered at its middle is left out, even if its edges can be seen.
    if (isReached(&object, control.middle())) controls.push_back(std::move(control));
  });
  return controls;
}

std::optional<Sight> findControl(std::string_view name) {
  DisplayObject* registered = game::UIModelLocator::instance().getUI(name);
  std::optional<Sight> found;
  eachVisible([&](DisplayObject& object, const Rect& place) {
    // A registered object takes precedence over objects that merely bear the name; if it is out of
    // view, nothing is found. Later matches replace earlier ones, so among equal names the topmost
    // wins.
    if (registered ? &object == registered : object.name() == name) found = {&object, Text(name), {}, place};
  });
  return found;
}

bool isReached(const DisplayObject* object, Point pixel) {
  Stage& native = Application::nativeStage();
  DisplayObject* hit = native.hitTest(pixel);
  // A hit on the native stage itself means that nothing on it was touched, so the pixel is
  // converted and tried on the main stage.
  if (hit == &native) {
    Rect view = Application::viewPort();
    Stage& stage = Application::stage();
    hit = stage.hitTest({(pixel.x - view.x) * stage.stageWidth() / view.width,
                         (pixel.y - view.y) * stage.stageHeight() / view.height});
  }
  // What only shows something may lie on what answers for it, such as a button's label on its skin.
  return hit->isInside(object) || (!isControl(*object) && liesAbove(object, hit));
}
