/*
 * Keeps the given parts untouchable from choose() until the chosen id arrives, a refusal comes or
 * ANSWER_PATIENCE runs out, and ends what belongs to the former record when the id changes.
 */
#include "game/component/chosen_record.h"

#include "engine/core/clock.h"
#include "game/component/refusal.h"

namespace game {

void ChosenRecord::choose(Value id, std::initializer_list<DisplayObject*> parts) {
  wake();
  chosen_ = std::move(id);
  resting_ = parts;
  for (DisplayObject* part : resting_) part->setTouchable(false);
  setTimeout(&patience_, ANSWER_PATIENCE, [this] { wake(); });
  afterRefusal(patience_, [this] {
    wake();
    if (!id_.isNone()) chosen_ = id_;
  });
}

void ChosenRecord::turnTo(const Value& id, std::initializer_list<const DisplayObject*> parts) {
  if (id == chosen_) wake();
  // While parts still rest, an update with another id must not replace the pending choice.
  if (resting_.empty()) chosen_ = id;
  if (std::exchange(id_, id) != id) endAll();
  shown_.turnTo(id, parts);
}

void ChosenRecord::wake() {
  for (DisplayObject* part : std::exchange(resting_, {})) part->setTouchable(true);
  patience_.endAll();
}

}  // namespace game
