#pragma once
#include "game/net/family.h"

namespace game {

namespace LockCGMessage {
REQUEST(CG_LOCK_PANEL);
REQUEST(CG_LOCK_PASSOWRD, Text password);
REQUEST(CG_LOCK_UPDATE_PASSOWRD, Text oldPassword, Text newPassword);
REQUEST(CG_LOCK_SHUTDOWN, Text password);
REQUEST(CG_LOCK_AUTHORIZE, Text password);
}  // namespace LockCGMessage

namespace LockGCMessage {
// Provisional: the number is taken for whether a password is set, the flag for whether it has been given.
REPLY(GC_LOCK_PANEL, i32 state, i8 isAuthorized, Extra extraInfo);
REPLY(GC_LOCK_CLOSE_PANEL, Extra extraInfo);
}  // namespace LockGCMessage

namespace ApplicationCMD {
using namespace LockGCMessage;
}
}  // namespace game
