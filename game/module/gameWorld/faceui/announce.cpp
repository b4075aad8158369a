/*
 * Constructs both groups without children; the announcement's two pointers start null.
 */
#include "game/module/gameWorld/faceui/announce.h"

namespace game {

Announce::Announce() : line_(nullptr), text_(nullptr) {}
AutoAssistTip::AutoAssistTip() {}

}  // namespace game
