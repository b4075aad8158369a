/*
 * Receives the skin spectrum messages and attaches no handler to them.
 */
#include "game/net/message/skinspectrum.h"

namespace game {

RECEIVE(SkinspectrumGCMessage);

}  // namespace game
