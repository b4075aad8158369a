#pragma once
#include "realm/server/realm.h"

namespace realm {

void sendGroups(Session& player);  // the older hub's part of what opens the hub

}  // namespace realm
