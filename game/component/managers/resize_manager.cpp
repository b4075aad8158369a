/*
 * Keeps display objects at an aligned place in the stage or in the bounds of another object. add
 * stores a Registration for the target in a shared table and places it at once; refresh places the
 * registered targets again, on a RESIZE event after start or when called directly. A target that
 * is off the stage is placed when it is added. Targets are held weakly, so entries of destroyed
 * ones remain until forgetGone or a new registration at the same address replaces them.
 */
#include "game/component/managers/resize_manager.h"

#include "engine/controls/control.h"
#include "framework/core/responder/n_responder.h"
#include "game/component/managers/stage_manager.h"

namespace game {
namespace {

struct Registration : Object {
  Weak<DisplayObject> target;
  Text align;
  std::optional<Point> offset;
  Weak<DisplayObject> relativeSpace;
  std::function<void()> callBack;

  void place();
  std::optional<Point> position() const;
};

struct State : Owner {
  Weak<Stage> stage;
  std::unordered_map<const DisplayObject*, Ref<Registration>> registrations;
  Signal<> listeners;
  void onStageResize() { ResizeManager::refresh(); }
};
State& state() {
  static auto* all = new State;
  return *all;
}

Registration* find(const DisplayObject* target) {
  auto at = state().registrations.find(target);
  // A new object may have the address of a destroyed one.
  return at == state().registrations.end() || at->second->target.get() != target ? nullptr : at->second.get();
}

void forgetGone() {
  std::erase_if(state().registrations, [](const auto& entry) { return !entry.second->target; });
}

Ref<Registration> registrationFor(DisplayObject* target, Text align, std::optional<Point> offset,
                                  DisplayObject* relativeSpace) {
  auto made = make<Registration>();
  made->target = target;
  made->align = std::move(align);
  made->offset = offset;
  made->relativeSpace = relativeSpace;
  return made;
}

// Drops the fraction before halving, so the result is a whole pixel: 101.7 becomes 101, then 50. A
// target larger than its area gives a negative value, rounded down: -3 becomes -2.
i32 half(float difference) { return static_cast<i32>(difference) >> 1; }

// The position of a target of size w x h in an area of size W x H.
Point shift(std::string_view align, float W, float H, float w, float h, i32 offsetY) {
  constexpr i32 SAFE_EDGE = 60;  // device pixels that rounded corners or a camera may cover
  float x = 0, y = 0;
  if (align == "C" || align == "TC" || align == "BC") x = static_cast<float>(half(W - w));
  if (align == "CR" || align == "TR" || align == "BR") x = W - w;
  if (align == "C" || align == "CL" || align == "CL2" || align == "CR") y = static_cast<float>(half(H - h));
  if (align == "BC" || align == "BL" || align == "BR") y = H - h;
  // offsetY is already scaled to device pixels here. CL2 is centred vertically like CL but does
  // not get this margin.
  if ((align == "CL" || (align == "BL" && offsetY < -160)) && StageManager::isIphoneX()) x = SAFE_EDGE;
  return {x, y};
}

// Computed in stage coordinates, that is device pixels, up to the last step.
std::optional<Point> Registration::position() const {
  DisplayObject* object = target.get();
  // Without a stage there are no stage bounds to measure and perhaps no parent for the last step,
  // so the result is empty and place waits.
  if (!object || !object->stage()) return {};
  // Pending layout is applied first, because the bounds read below depend on it.
  if (auto* control = dynamic_cast<Control*>(object))
    control->validate();
  else if (auto* container = dynamic_cast<Container*>(object))
    Control::validateChildren(*container);

  Stage* stage = state().stage ? state().stage.get() : object->stage();
  Rect area = relativeSpace ? relativeSpace->bounds(relativeSpace->stage())
                            : Rect{0, 0, stage->stageWidth(), stage->stageHeight()};
  Rect own = object->bounds(object), staged = object->bounds(object->stage());
  double byDefault = std::isnan(StageManager::scaleFactor) ? 1 : StageManager::scaleFactor;
  // The real scale is the size on the stage divided by the object's own size, which includes the
  // scale of its parents. An empty object has no such ratio and takes the general scale factor, or
  // 1 while that is not yet known.
  double scaleX = own.width != 0 && staged.width != 0 ? double(staged.width) / double(own.width) : byDefault;
  double scaleY =
      own.height != 0 && staged.height != 0 ? double(staged.height) / double(own.height) : byDefault;

  Rect place{own.x, own.y, staged.width, staged.height};
  // A view port replaces the measured box, so content that sticks out of it does not affect the
  // alignment.
  if (const auto& port = object->viewPort)
    place = {static_cast<float>(port->x * scaleX), static_cast<float>(port->y * scaleY),
             static_cast<float>(port->width * scaleX), static_cast<float>(port->height * scaleY)};
  // Offsets are truncated before and after the start of the box is subtracted, and again after
  // scaling: offset 10.7, start 2.5 and scale 1.5 give 10, then 7, then 10.
  const auto move = [](float offset, float start, double scale) {
    return static_cast<i32>(static_cast<i32>(static_cast<float>(static_cast<i32>(offset)) - start) * scale);
  };
  Point wanted = offset.value_or(Point{});
  i32 x = move(wanted.x, place.x, scaleX), y = move(wanted.y, place.y, scaleY);
  Point aligned = shift(align, area.width, area.height, place.width, place.height, y);
  // For example, a target 100 wide at scale 2, aligned TR in an area 1280 wide with offset -10 and
  // its box starting at 0, gets 1280 - 200 - 20 = 1060, converted here to its parent's
  // coordinates.
  return object->parent()->globalToLocal(
      {area.x + aligned.x + static_cast<float>(x), area.y + aligned.y + static_cast<float>(y)});
}

void Registration::place() {
  DisplayObject* object = target.get();
  // A registration that was removed or replaced may still be in refresh's copied list or listening
  // for the stage; it must not move the target any more.
  if (!object || find(object) != this) return;
  auto where = position();
  if (!where) {
    object->addEventListener(ADDED_TO_STAGE, this, &Registration::place);
    return;
  }
  object->removeEventListener(ADDED_TO_STAGE, this, &Registration::place);
  object->setPosition(where->x, where->y);
  // The copy keeps the function alive while it runs, even if it removes this registration.
  if (auto call = callBack) call();
}

}  // namespace

void ResizeManager::initialize(Stage* stage, bool autoStart) {
  state().stage = stage;
  if (autoStart) start();
}
void ResizeManager::start() {
  if (state().stage) state().stage->addEventListener(RESIZE, &state(), &State::onStageResize);
}
void ResizeManager::stop() {
  if (state().stage) state().stage->removeEventListener(RESIZE, &state(), &State::onStageResize);
}

Text ResizeManager::getAlignString(i32 code) {
  constexpr const char* CODES[] = {"TL", "TC", "TR", "CL", "C", "CR", "BL", "BC", "BR"};
  // Codes outside 1 to 9 give an empty text; 5 gives C.
  return code >= 1 && code <= 9 ? CODES[code - 1] : "";
}

void ResizeManager::add(DisplayObject* target, Text align, std::optional<Point> offset,
                        DisplayObject* relativeSpace, bool, std::function<void()> callBack) {
  if (!target || find(target)) return;
  forgetGone();
  auto made = registrationFor(target, std::move(align), offset, relativeSpace);
  made->callBack = std::move(callBack);
  // Stored before placing, since place ignores a registration that find does not return.
  state().registrations[target] = made;
  made->place();
}

void ResizeManager::addQuick(const ResizeDescriptor& descriptor) {
  // Without this, add would return early and keep the old registration.
  if (descriptor.override) remove(descriptor.target);
  add(descriptor.target, descriptor.align, descriptor.offset, descriptor.relativeSpace,
      descriptor.autoTopLeft, descriptor.callBack);
}

void ResizeManager::refresh(DisplayObject* target) {
  if (target) {
    // The Ref keeps the registration alive if its callback removes it.
    if (Ref<Registration> registration = find(target)) registration->place();
    return;
  }
  NResponder::dispatch(BEFORE_RESIZED);
  forgetGone();
  List<Ref<Registration>> all;  // copied: callbacks may add and remove registrations
  for (const auto& [object, registration] : state().registrations) all.push_back(registration);
  // What is aligned with another object needs that object's new place.
  std::ranges::partition(all, [](const auto& registration) { return !registration->relativeSpace; });
  for (const auto& registration : all) registration->place();
  // Listeners run after the placements and before RESIZED is dispatched, so both see the new
  // positions.
  state().listeners();
  NResponder::dispatch(RESIZED);
}

bool ResizeManager::hasResize(const DisplayObject* target) { return find(target) != nullptr; }
void ResizeManager::remove(const DisplayObject* target) { state().registrations.erase(target); }

std::optional<Point> ResizeManager::countPosition(DisplayObject* target, Text align,
                                                  std::optional<Point> offset, DisplayObject* relativeSpace) {
  // This registration is not put in the table, so the target is neither moved nor followed later.
  // The result is empty while the target is off the stage.
  return registrationFor(target, std::move(align), offset, relativeSpace)->position();
}

Signal<>& ResizeManager::listeners() { return state().listeners; }

}  // namespace game
