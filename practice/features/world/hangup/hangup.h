#pragma once
#include "practice/features/world/map/maps.h"

namespace practice {

void endHangup(Session& player, MapFamily family);  // with the war that it was for

}  // namespace practice
