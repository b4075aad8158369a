#pragma once
#include "realm/server/item_catalogue.h"

namespace realm {

// Makes a new suit one that consists of these hidden parts, by their indexes, and can be taken apart again.
void describeSuit(CommonItem& suit, const Value& parts);

}  // namespace realm
