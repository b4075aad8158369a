#pragma once
#include "realm/features/world/map/maps.h"

namespace realm {

void endHangup(Session& player, MapFamily family);  // called when the war on that map ends

}  // namespace realm
