#pragma once
#include "realm/server/game_server.h"

namespace realm {

struct WornTitle {
  Text name, plaque;
};
WornTitle wornTitle(Session& player);  // empty when the player wears no title

}  // namespace realm
