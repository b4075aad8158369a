/*
 * Waits for the first of several server messages, with a time limit of ten seconds. One static
 * Owner holds the listeners and the timer, so they all end together, and a new call ends the
 * previous wait first.
 */
#include "game/service/entry_wait.h"

#include "game/component/managers/screen_manager.h"
#include "game/constant/application_cmd.h"
#include "game/net/message/player.h"
#include "game/service/account/login_manager.h"

namespace game {

void waitForEntry(std::function<void()> onGivenUp) {
  constexpr i64 PATIENCE = 10'000;
  static auto* wait = new Owner;
  const auto end = [] { wait->endAll(); };
  end();
  ScreenManager::setLoadingState(true);
  NResponder::add(ApplicationCMD::ON_GAME_ENTER, wait, end);
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, wait, end);
  NResponder::add(PlayerGCMessage::GC_LOGIN_FAILED, wait, end);
  NResponder::add(PlayerGCMessage::GC_INITROLE_TEMPLATE, wait, end);
  NResponder::add(PlayerGCMessage::GC_CREATE_ROLE_RESULT, wait, [end](const auto& result) {
    // Any other result leaves the wait running.
    if (result.success == 0) end();
  });
  const auto giveUp = [end, onGivenUp = std::move(onGivenUp)] {
    // Must come before end(), which ends the registrations that hold this closure.
    if (onGivenUp) onGivenUp();
    end();
  };
  NResponder::add(PlayerGCMessage::GC_FAILED_MSG, wait, giveUp);
  setTimeout(wait, PATIENCE, [giveUp] {
    LoginManager::refuse(tr("system.tipNoAnswer"));
    giveUp();
  });
}

}  // namespace game
