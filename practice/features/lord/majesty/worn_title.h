#pragma once
#include "practice/server/game_server.h"

namespace practice {

struct WornTitle {
  Text name, plaque;
};
WornTitle wornTitle(Session& player);  // empty while the lord wears none

}  // namespace practice
