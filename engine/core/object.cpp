#include "engine/core/object.h"

#include "engine/core/census.h"

namespace engine {

static i64 joined = 0;
i64 Census::registrations() { return joined; }

void Registration::joinOwner(Owner& owner) {
  leaveOwner();
  ++joined;
  owner_ = &owner;
  next_ = owner.first_;
  if (next_) next_->previous_ = this;
  owner.first_ = this;
}

void Registration::leaveOwner() {
  if (!owner_) return;
  --joined;
  (previous_ ? previous_->next_ : owner_->first_) = next_;
  if (next_) next_->previous_ = previous_;
  owner_ = nullptr;
  previous_ = next_ = nullptr;
}

namespace {
// A running endAll(). A callback may destroy the owner, which clears the pointer.
struct Ending {
  explicit Ending(const Owner* owner) : owner(owner) {}
  ~Ending() { innermost = outer; }
  const Owner* owner = nullptr;  // null once the owner is destroyed
  Ending* const outer = std::exchange(innermost, this);
  static inline Ending* innermost = nullptr;
};
}  // namespace

void Owner::endAll() {
  if (!first_) return;
  for (Ending ending(this); ending.owner && first_;) {
    Registration* registration = first_;
    registration->leaveOwner();
    registration->ownerEnded();
  }
}

Owner::~Owner() {
  endAll();
  for (Ending* ending = Ending::innermost; ending; ending = ending->outer)
    if (ending->owner == this) ending->owner = nullptr;
}

Object::~Object() {
  if (!life_) return;
  life_->object = nullptr;
  unwatchLife(life_);
}

// Ends the listeners first, so that none is called on a partly destroyed object.
void Object::destroy() {
  references_ = 1;  // a destructor may create and drop references to this object
  if (life_) life_->object = nullptr;
  endAll();
  delete this;
}

Object::Life* Object::watchLife() const {
  if (!life_) life_ = new Life{const_cast<Object*>(this), 1};
  ++life_->watchers;
  return life_;
}

void Object::unwatchLife(Life* life) {
  if (life && --life->watchers == 0) delete life;
}

}  // namespace engine
