#pragma once
#include "realm/server/item_catalogue.h"

namespace realm {

// Makes a new suit one that consists of these hidden parts and can be taken apart again. It gives no less
// than they do.
void describeSuit(CommonItem& suit, const Items& parts);

}  // namespace realm
