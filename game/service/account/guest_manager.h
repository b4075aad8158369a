#pragma once
#include "engine/core/callback.h"
#include "engine/core/object.h"
#include "engine/core/types.h"

namespace game {
using namespace engine;

// Makes an account with a name and a password that nobody has to think of.
class GuestManager {
 public:
  static inline Text guestName, guestPassword;  // the last ones that were tried
  // onComplete() once the account is registered. A new attempt takes the place of one that is under way.
  template <class O, class F>
  static void init(O* owner, F onComplete) {
    start(*owner, ownedCallable<void>(owner, std::move(onComplete)));
  }

 private:
  static void start(Owner& owner, std::function<void()> onComplete);
  static void attempt(Owner& owner, i64 number, int tries, std::function<void()> onComplete);
};

}  // namespace game
