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
// An endAll() in progress. What it ends may free the owner.
struct Ending {
  explicit Ending(const Owner* owner) : owner(owner) {}
  ~Ending() { innermost = outer; }
  const Owner* owner;  // none when it is gone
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
