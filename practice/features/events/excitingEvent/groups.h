#pragma once
#include "practice/server/realm.h"

namespace practice {

void sendGroups(Session& player);  // the older hub's part of what opens the hub

}  // namespace practice
