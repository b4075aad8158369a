/*
 * Finds a free guest name by counting up from the current time, then registers it. Each step runs
 * in the callback of the one before, and guestName and guestPassword hold the credentials of the
 * latest try.
 */
#include "game/service/account/guest_manager.h"

#include "engine/core/clock.h"
#include "engine/core/random.h"
#include "game/component/managers/tip_manager.h"
#include "game/service/account/login_manager.h"

namespace game {

void GuestManager::start(Owner& owner, std::function<void()> onComplete) {
  constexpr int TRIES = 5;
  attempt(owner, Clock::now(), TRIES, std::move(onComplete));
}

void GuestManager::attempt(Owner& owner, i64 number, int tries, std::function<void()> onComplete) {
  guestName = "guest" + std::to_string(number);
  guestPassword = secretDigits(13);
  LoginManager::checkUserName(
      guestName, &owner, [=, &owner, onComplete = std::move(onComplete)](const Text& problem, bool isTaken) {
        if (problem.empty()) return LoginManager::createAccount(guestName, guestPassword, &owner, onComplete);
        // Only a taken name is retried: starting at 1000, the last try is guest1004.
        if (!isTaken || tries <= 1) return TipManager::bubble(problem);
        attempt(owner, number + 1, tries - 1, onComplete);
      });
}

}  // namespace game
