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

void Owner::endAll() {
  while (Registration* registration = first_) {
    registration->leaveOwner();
    registration->ownerEnded();
  }
}

Object::~Object() {
  if (!life_) return;
  life_->object = nullptr;
  unwatchLife(life_);
}

// Listeners end first, so that nothing calls into a half destroyed object.
void Object::destroy() {
  references_ = 1;  // a destructor may hand out and drop references to this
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
