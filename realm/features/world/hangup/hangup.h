#pragma once
#include "realm/features/world/map/maps.h"

namespace realm {

void endHangup(Session& player, MapFamily family);  // with the war that it was for

}  // namespace realm
