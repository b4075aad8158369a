#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/model/session_model.h"
#include "game/net/message/item.h"

namespace game {

// A suit that may be composed, from a drawing in the bag or as a god suit.
struct SuitComposition {
  Text name, icon;
  List<AttrDescBaseData> baseAttrs;
  List<SuitNeedEquipmentData> needEquipments;
  i32 itemIndex = -1;         // of the drawing; below 0 there is nothing to compose
  bool isGoodSuit = true;     // false: it cannot be composed here
  std::optional<i32> curtid;  // the god equipment's own id of it, when that window leads here
};
inline constexpr Opening<SuitComposition> COMPOSITION_OF_SUIT{WindowType::WINDOW_SUIT_COMPOSITION};

class SuitCompositionModel final : public SessionModel<SuitCompositionModel> {
 public:
  bool needAnimation = false;  // the next suit that arrives is celebrated
};

}  // namespace game
