/*
 * Keeps closing functions in two tables keyed by display object, one for opened parts and one for
 * buttons that lead out. leaveTopmost() walks the whole stage with the first table, takeWayOut()
 * searches one view with the second. Each entry is tied to its part as owner and is erased when
 * the part ends, so no key outlives its object.
 */
#include "game/component/leaving.h"

#include "game/component/managers/stage_manager.h"

namespace game {
namespace {

struct Exit;
using Exits = std::unordered_map<const DisplayObject*, std::unique_ptr<Exit>>;

// The function that closes a part; ends with the part.
struct Exit final : Registration {
  Exit(DisplayObject& part, std::function<bool()> leave) : part(part), leave(std::move(leave)) {
    joinOwner(part);
  }
  ~Exit() override = default;
  void ownerEnded() override;
  const DisplayObject& part;
  const std::function<bool()> leave;
};

struct Register {
  Exits opened, buttons;
};
// Never freed, so parts that end while the program shuts down still find the tables.
Register& all() {
  static auto* exits = new Register;
  return *exits;
}
// A part may stand in both tables, so the entry must be this very Exit and not merely one with the
// same key. Erasing destroys this object, hence the immediate return.
void Exit::ownerEnded() {
  for (Exits* exits : {&all().opened, &all().buttons})
    if (const auto at = exits->find(&part); at != exits->end() && at->second.get() == this)
      return void(exits->erase(at));
}

// Registering a part again replaces its earlier function.
void enter(Exits& exits, DisplayObject& part, std::function<bool()> leave) {
  exits[&part] = std::make_unique<Exit>(part, std::move(leave));
}

bool tryToLeave(const Exits& exits, const DisplayObject& part) {
  const auto exit = exits.find(&part);
  if (exit == exits.end()) return false;
  const auto leave = exit->second->leave;  // copied: the call may end the part
  return leave();
}

// Tries the topmost objects first, and their children before themselves.
bool leaveIn(DisplayObject& object) {
  // A hidden container also rules out everything inside it.
  if (!object.visible()) return false;
  if (auto* container = dynamic_cast<Container*>(&object))
    for (int i = container->numChildren(); i-- > 0;)
      if (leaveIn(*container->childAt(i))) return true;
  return tryToLeave(all().opened, object);
}

}  // namespace

void setLeave(DisplayObject* part, std::function<bool()> leave) {
  enter(all().opened, *part, std::move(leave));
}

void setWayOut(Button& button) {
  button.isHarmless = true;
  enter(all().buttons, button, [&button] {
    // False lets takeWayOut() go on to the next button, for example when a dialog covers this one.
    if (!button.isEnabled() || !isInReach(button)) return false;
    button.dispatchEventWith(TRIGGERED);
    return true;
  });
}

// Tests only the centre of the object, which must be on the stage. A hit on one of its children,
// such as a label, counts too.
bool isInReach(DisplayObject& object) {
  const Rect place = object.bounds(object.stage());
  const DisplayObject* hit = object.stage()->hitTest({place.x + place.width / 2, place.y + place.height / 2});
  return hit && hit->isInside(&object);
}

bool takeWayOut(Container& view) {
  // The list grows while it is read, which searches level by level and so finds the button nearest
  // to the view first. Access by index stays valid when push_back moves the elements.
  List<Container*> around{&view};
  for (std::size_t next = 0; next < around.size(); ++next)
    for (int i = around[next]->numChildren(); i-- > 0;) {
      DisplayObject* part = around[next]->childAt(i);
      if (!part->visible()) continue;
      if (tryToLeave(all().buttons, *part)) return true;
      if (auto* container = dynamic_cast<Container*>(part)) around.push_back(container);
    }
  return false;
}

bool leaveTopmost() { return leaveIn(*StageManager::gpuStage); }

}  // namespace game
