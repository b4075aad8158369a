/*
 * Receives the fragment exchange messages and attaches no handler to them.
 */
#include "game/net/message/fragmentexchange.h"

namespace game {

RECEIVE(FragmentexchangeGCMessage);

}  // namespace game
