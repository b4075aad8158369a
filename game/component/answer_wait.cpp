/*
 * Runs a callback when a reply arrives, the player logs out or the time is up, whichever comes
 * first. Each wait is tied to an owner, and lockUntil() and busyUntil() build on it.
 */
#include "game/component/answer_wait.h"

#include "engine/controls/lock.h"
#include "engine/core/clock.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/application_cmd.h"

namespace game {
namespace {

// Holds a reference to itself until the wait is over.
class Wait final : public Object, public Registration {
 public:
  Wait(Owner& owner, i32 replyID, std::function<void()> done, i64 patience) : done_(std::move(done)) {
    joinOwner(owner);
    Receiver::arriving().add(this, [this, replyID](i32 id) {
      if (id == replyID) finish();
    });
    NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, this, &Wait::finish);
    setTimeout(this, patience, &Wait::finish);
  }

 private:
  void finish() {
    // Takes the callback out first, because ownerEnded() may release the last reference to this
    // object. The callback runs after the wait has left its owner, so isWaiting() in busyUntil()
    // no longer counts it.
    auto done = std::move(done_);
    ownerEnded();
    done();
  }
  void ownerEnded() override {
    Ref<Wait> self = std::move(self_);
    leaveOwner();
    endAll();
  }
  std::function<void()> done_;
  Ref<Wait> self_ = this;
};

}  // namespace

void untilAnswer(Owner& owner, i32 replyID, std::function<void()> done, i64 patience) {
  make<Wait>(owner, replyID, std::move(done), patience);
}

void lockUntil(i32 replyID, std::initializer_list<Control*> controls, i64 patience) {
  // Each control owns its wait, so one that ends early does not keep the others locked.
  for (Control* control : controls)
    untilAnswer(
        *control, replyID, [control, number = lock(*control)] { unlock(*control, number); }, patience);
}

void busyUntil(i32 replyID, i64 patience) {
  // Shared by all busy waits: with two replies outstanding, the first leaves the indicator on and
  // the second ends it.
  static auto& wheel = *new Owner;
  ScreenManager::setLoadingState(true);
  untilAnswer(
      wheel, replyID, [] { ScreenManager::setLoadingState(wheel.isWaiting()); }, patience);
}

}  // namespace game
