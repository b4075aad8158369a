#pragma once
#include "realm/server/game_server.h"

namespace realm {

struct WornTitle {
  Text name, plaque;
};
WornTitle wornTitle(Session& player);  // empty while the lord wears none

}  // namespace realm
