#pragma once
#include "engine/core/callback.h"
#include "engine/core/object.h"
#include "engine/core/types.h"

namespace game {
using namespace engine;

// Registers an account with generated name and password.
class GuestManager {
 public:
  static inline Text guestName, guestPassword;  // of the latest attempt
  // Calls onComplete() when the account is registered. A new attempt cancels a running one.
  template <class O, class F>
  static void init(O* owner, F onComplete) {
    start(*owner, ownedCallable<void>(owner, std::move(onComplete)));
  }

 private:
  static void start(Owner& owner, std::function<void()> onComplete);
  static void attempt(Owner& owner, i64 number, int tries, std::function<void()> onComplete);
};

}  // namespace game
