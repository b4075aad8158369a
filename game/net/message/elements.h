// Stones of the five elements in the slots of suits. The item family's messages tell what has changed.
#pragma once
#include "game/net/family.h"

namespace game {

namespace ElementsCGMessage {
// Provisional: all widths, as items carry the same values; a teardown names the slot as its inlay does, and
// the compound its stone.
REQUEST(16248, CG_FIVE_ELEMENT_COMPOUND, i32 stoneId);
REQUEST(16249, CG_FIVE_ELEMENT_INLAY, i32 suitId, i32 stoneId, i32 slot);
REQUEST(16250, CG_FIVE_ELEMENT_TEARDOWN, i32 suitId, i32 slot);
// heroUUID is always 0.
REQUEST(16251, CG_FIVE_ELEMENT_INLAY_TO_HERO, Long heroUUID, i32 suitId, i32 stoneId, i32 slot);
REQUEST(16252, CG_FIVE_ELEMENT_TEARDOWN_FROM_HERO, Long heroUUID, i32 suitId, i32 slot);
}  // namespace ElementsCGMessage

}  // namespace game
