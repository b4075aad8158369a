/*
 * Opens the password dialog that suits the state of the lock, and hides the whole group on
 * request.
 */
#include "game/net/message/lock.h"

#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"

namespace game {
namespace {
using namespace WindowType;

void openDialog(const Of<LockGCMessage::GC_LOCK_PANEL>& lock) {
  // State 0 is tested first, so isAuthorized only matters for other states.
  WindowManager::showWindow(lock.state == 0     ? WINDOW_PASSWORD_SET
                            : lock.isAuthorized ? WINDOW_PASSWORD_DESC
                                                : WINDOW_PASSWORD_UNLOCK);
}

void closeDialogs() {
  // Relies on the dialog ids being consecutive; one numbered outside this range would stay open.
  for (i32 dialog = WINDOW_PASSWORD_SET; dialog <= WINDOW_PASSWORD_CLOSE; ++dialog)
    WindowManager::hideWindow(dialog);
}

}  // namespace

RECEIVE(LockGCMessage).on(GC_LOCK_PANEL, openDialog).on(GC_LOCK_CLOSE_PANEL, closeDialogs);

}  // namespace game
