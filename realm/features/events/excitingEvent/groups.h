#pragma once
#include "realm/server/realm.h"

namespace realm {

void sendGroups(Session& player);  // sends the data of the older hub when the hub opens

}  // namespace realm
