#include "game/net/message/herospectrum.h"

namespace game {

RECEIVE(HerospectrumGCMessage);

}  // namespace game
