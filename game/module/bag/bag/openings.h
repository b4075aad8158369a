#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/model/session_model.h"
#include "game/net/message/item.h"

namespace game {

// A suit that can be composed from a drawing in the bag, or a god suit.
struct SuitComposition {
  Text name, icon;
  List<AttrDescBaseData> baseAttrs;
  List<SuitNeedEquipmentData> needEquipments;
  i32 itemIndex = -1;         // of the drawing; negative: nothing can be composed
  bool isGoodSuit = true;     // false: it cannot be composed here
  std::optional<i32> curtid;  // its id in the god equipment, if it was opened from there
};
inline constexpr Opening<SuitComposition> COMPOSITION_OF_SUIT{WindowType::WINDOW_SUIT_COMPOSITION};

class SuitCompositionModel final : public SessionModel<SuitCompositionModel> {
 public:
  bool needAnimation = false;  // plays an animation when the next suit arrives
};

}  // namespace game
