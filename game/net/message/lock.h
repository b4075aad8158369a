#pragma once
#include "game/net/family.h"

namespace game {

namespace LockCGMessage {
REQUEST(16831, CG_LOCK_PANEL);
REQUEST(16833, CG_LOCK_PASSOWRD, Text password);
REQUEST(16834, CG_LOCK_UPDATE_PASSOWRD, Text oldPassword, Text newPassword);
REQUEST(16835, CG_LOCK_SHUTDOWN, Text password);
REQUEST(16836, CG_LOCK_AUTHORIZE, Text password);
}  // namespace LockCGMessage

namespace LockGCMessage {
// Provisional: the number is taken for whether a password is set, the flag for whether it has been given.
REPLY(16832, GC_LOCK_PANEL, i32 state, i8 isAuthorized, Extra extraInfo);
REPLY(16837, GC_LOCK_CLOSE_PANEL, Extra extraInfo);
}  // namespace LockGCMessage

namespace ApplicationCMD {
using namespace LockGCMessage;
}
}  // namespace game
