#pragma once
#include "game/net/message/common_item.h"

namespace game {

// Asks the server to move an item from one bag to a place in another. The request names places: a second one
// before the answer would move what has come there instead, so it is not sent until the item has moved, the
// server has refused, or five seconds have passed.
void moveItem(const CommonItem& item, i16 from, i16 to, i16 place, Long hero);

// Requests to equip the hero with the best items of the bag, and informs the player. Returns false if there
// is nothing better.
bool putOnOptimalEquip(Long heroUuid);

}  // namespace game
