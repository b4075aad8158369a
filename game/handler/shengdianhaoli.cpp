/*
 * Receives the ShengdianhaoliGCMessage family without attaching handlers to its messages.
 */
#include "game/net/message/shengdianhaoli.h"

namespace game {

RECEIVE(ShengdianhaoliGCMessage);

}  // namespace game
