/*
 * Delivers events to the responders registered for an action. insert() files a responder in the
 * chain of its action, and run() finds that chain by the hash of the name and calls the responders
 * whose target matches. The first registration fixes the parameter types of a chain, and later
 * registrations and dispatches have to agree with them. A responder leaves through end(), whether
 * it is removed, used up or loses its target. The dispatch in progress is kept in static state,
 * from which listeners can ask for the current responder.
 */
#include "framework/core/responder/n_responder.h"

#include "engine/core/clock.h"
#include "engine/core/errors.h"

namespace framework {
namespace {

// The registrations of one action in the order in which they are called.
struct ResponderChain {
  const Name action;
  const char* signature = nullptr;  // parameter types of the first registration
  SlotList responders{SlotList::Ties::BySelection};
};

// A hash table of chains, keyed by the compile-time hash of the action's name, so that most dispatches need a
// single lookup. Chains are never deleted and the table has no destructor, because owners may be destroyed
// after all static objects.
class ChainTable {
 public:
  ResponderChain* find(u64 hash) const {
    // The mask works as a remainder because the table size is a power of two. The probing below
    // stops at a free entry, which exists because get() keeps the table at most half full.
    std::size_t at = hash & mask_;
    while (entries_[at].chain && entries_[at].hash != hash) at = (at + 1) & mask_;
    return entries_[at].chain;
  }
  ResponderChain& get(Name action) {
    if (ResponderChain* present = find(action.hash())) return *present;
    // Growing comes before placing. With 4096 entries the mask is 4095, so the 2048th chain
    // doubles the table to 8192.
    if (++count_ * 2 > mask_) grow();
    return *place(new ResponderChain{action});
  }

 private:
  struct Entry {
    u64 hash;
    ResponderChain* chain;  // zeroed with its table
  };
  ResponderChain* place(ResponderChain* chain) {
    std::size_t at = chain->action.hash() & mask_;
    while (entries_[at].chain) at = (at + 1) & mask_;
    entries_[at] = {chain->action.hash(), chain};
    return chain;
  }
  // Moves pointers, not chains, so a chain that a running dispatch refers to keeps its address.
  void grow() {
    std::span<Entry> old(entries_, mask_ + 1);
    mask_ = 2 * mask_ + 1;
    entries_ = new Entry[mask_ + 1]{};
    for (const Entry& entry : old)
      if (entry.chain) place(entry.chain);
  }
  static inline Entry first_[4096] = {};
  std::size_t mask_ = std::size(first_) - 1;
  std::size_t count_ = 0;
  Entry* entries_ = first_;
};
// Initialized at compile time, so constructors of other static objects can already register here.
constinit ChainTable chains;

// The state of a dispatch in progress.
struct Dispatch {
  // Dispatches nest when a listener dispatches again. The destructor restores the outer one on
  // every way out, including an exception.
  Dispatch() : outer(std::exchange(innermost, this)) {}
  ~Dispatch() { innermost = outer; }
  Dispatch* const outer;
  NResponder* current = nullptr;
  static inline Dispatch* innermost = nullptr;
};

bool isStopped = false;  // one flag for the whole bus: it also ends the outer dispatches

// The last command kept for an action. The map is allocated once and not destroyed, so it outlives
// static objects.
std::unordered_map<Name, Ref<NResponder>>& commands() {
  static auto* latest = new std::unordered_map<Name, Ref<NResponder>>;
  return *latest;
}

// Reports an event that is declared twice with different parameter types. The registration or dispatch is
// ignored, since the listener would read its arguments with the wrong types.
[[gnu::noinline, gnu::cold]] bool refuse(const ResponderChain& chain) {
  note("An event is declared twice, with different parameters: " + Text(chain.action.text()));
  return false;
}
// Compares addresses, not characters: equal parameter types have to share one signature string.
bool agrees(const ResponderChain& chain, const char* signature) {
  return chain.signature == signature || refuse(chain);
}

}  // namespace

struct NResponder::TargetWatch final : Registration {
  TargetWatch(Object& target, NResponder& responder) : responder(responder) { joinOwner(target); }
  // end() can delete this watch through leaveTarget(), so no member may be used after the call.
  void ownerEnded() override { responder.end(); }
  NResponder& responder;
};

// The delay is turned into whole milliseconds to match Clock::millis(): 0.25 becomes 250. A target
// gets a watch, so that the responder ends with it as well as with its owner.
NResponder::NResponder(Name action, const MethodKey& key, Ref<Object> function, Call call,
                       const Options& options)
    : Slot(key, options.order),
      call_(call),
      target_(options.target),
      replies_(options.replies),
      delay_(static_cast<i64>(options.delay * 1000)),
      action_(action),
      function_(std::move(function)) {
  if (options.target) targetWatch_ = std::make_unique<TargetWatch>(*options.target, *this);
}
NResponder::~NResponder() = default;

Ref<NResponder> NResponder::insert(Owner& owner, Ref<NResponder> responder) {
  if (responder->isNative_ && !responder->target_) return responder;
  ResponderChain& chain = chains.get(responder->action_);
  SlotList& responders = chain.responders;
  // An empty chain may take on other parameter types, but not during a walk, as that dispatch
  // still passes its arguments with the old ones.
  if (responders.empty() && !responders.isWalked()) chain.signature = responder->call_.signature;
  if (!agrees(chain, responder->call_.signature)) return responder;
  NResponder* present = nullptr;
  // The same listener for the same target is a duplicate and takes the place of the earlier
  // responder. Without a key there is no comparison, so such responders add up.
  if (responder->key)
    responders.each([&](Slot* slot) {
      auto* other = static_cast<NResponder*>(slot);
      if (other->key == responder->key && other->target_ == responder->target_) present = other;
    });
  responder->retain();  // released when the chain discards it
  if (!present) {
    responders.add(owner, responder);
  } else {
    // Keeps the old responder alive until it has left its target, since the chain may drop its
    // reference in replace().
    Ref<NResponder> renewed(present);
    responders.replace(present, owner, responder);
    renewed->leaveTarget();
  }
  return responder;
}

void NResponder::end() {
  // Makes a second call harmless, for example when the target ends after the owner.
  if (!isListed()) return;
  Ref<NResponder> self(this);
  Slot::end();
  leaveTarget();
}

void NResponder::leaveTarget() {
  route_ = nullptr;
  targetWatch_.reset();
}

Object* NResponder::openRoute() {
  isNative_ = true;
  if (!target_) {
    note("Target can`t be null to native NResponders.");
    return nullptr;
  }
  // Listed responders with the same action and target share one route. The first one creates and
  // returns it; later ones take it over and get null.
  for (auto& sibling : find({action_, nullptr, {}, target_}))
    if (sibling->route_) {
      route_ = sibling->route_;
      return nullptr;
    }
  route_ = make<Object>();
  return route_;
}

// Searches the chain when an action is given, otherwise the registrations of the owner, otherwise
// the watches on the target. With none of the three the result is empty.
std::vector<Ref<NResponder>> NResponder::find(const Criteria& criteria) {
  std::vector<Ref<NResponder>> found;
  auto consider = [&](NResponder* responder) {
    if (responder && responder->isListed() &&
        (criteria.action.empty() || responder->action_ == criteria.action) &&
        (!criteria.listener || responder->key == criteria.listener) &&
        (!criteria.target || responder->target_ == criteria.target))
      found.emplace_back(responder);
  };
  if (!criteria.action.empty()) {
    if (ResponderChain* chain = chains.find(criteria.action.hash()))
      chain->responders.each([&](Slot* slot) { consider(static_cast<NResponder*>(slot)); });
  } else if (criteria.owner) {
    criteria.owner->eachRegistration([&](Registration& its) { consider(dynamic_cast<NResponder*>(&its)); });
  } else if (criteria.target) {
    criteria.target->eachRegistration([&](Registration& its) {
      if (auto* watch = dynamic_cast<TargetWatch*>(&its)) consider(&watch->responder);
    });
  }
  return found;
}

bool NResponder::removeAll(const Criteria& criteria) {
  // Collected first, because end() changes the lists that find() walks through.
  auto found = find(criteria);
  for (auto& responder : found) responder->end();
  return !found.empty();
}

void NResponder::callGuarded(Arguments arguments) {
  // With a delay of 500 and a last call at 1000, an event at 1400 is dropped and one at 1500 gets
  // through. Dropped events do not use up replies.
  if (isPaused_ || (delay_ > 0 && lastCall_ >= 0 && Clock::millis() - lastCall_ < delay_)) return;
  call_.function(*this, arguments);
  lastCall_ = Clock::millis();
  // A count of 3 drops to 2 and 1, and the third call ends the responder. A count of 0 sets no
  // limit.
  if (replies_ == 1)
    end();
  else if (replies_ > 1)
    --replies_;
}

void NResponder::run(u64 action, const Object* target, Arguments arguments, const char* signature) {
  ResponderChain* chain = chains.find(action);
  if (!chain || chain->responders.empty() || !agrees(*chain, signature)) return;
  Dispatch dispatch;
  // Clears a stop left over from an earlier dispatch, which would otherwise end this one after its
  // first listener.
  isStopped = false;
  SlotList::Walk walk(chain->responders, target ? SlotList::Reach::Present : SlotList::Reach::Added);
  while (auto* responder = static_cast<NResponder*>(walk.next())) {
    // A dispatch without a target reaches just the responders without one.
    if (responder->target_ != target) continue;
    dispatch.current = responder;
    if (responder->isPlain()) [[likely]]
      responder->call_.function(*responder, arguments);
    else
      responder->callGuarded(arguments);
    if (isStopped) return;
  }
}

void NResponder::stopPropagate() { isStopped = true; }

NResponder* NResponder::currentNResponder() {
  return Dispatch::innermost ? Dispatch::innermost->current : nullptr;
}
Name NResponder::currentAction() { return currentNResponder() ? currentNResponder()->action_ : Name(); }
const Object* NResponder::currentTarget() {
  return currentNResponder() ? currentNResponder()->target_ : nullptr;
}

Object* NResponder::commandOwner() {
  static auto* owner = new Object;
  return owner;
}
Ref<NResponder> NResponder::keepCommand(Ref<NResponder> command) {
  // Replaces the entry of an earlier command for this action without ending that command.
  commands()[command->action_] = command;
  return command;
}
bool NResponder::removeCommand(const Action<>& action, const Object* target) {
  auto at = commands().find(action.name());
  // An ended command stays in the map, so isListed() decides whether there is still something to
  // remove. A null target matches any command.
  if (at == commands().end() || !at->second->isListed() || (target && at->second->target_ != target))
    return false;
  at->second->end();
  return true;
}

}  // namespace framework
