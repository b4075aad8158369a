/*
 * Gives the god suit windows their common numbers, the argument for opening a comparison, and
 * small helpers that read the chosen pieces and show stars.
 */
#pragma once
#include "game/component/opening.h"
#include "game/component/small_controls.h"
#include "game/constant/color_util.h"
#include "game/constant/window_type.h"
#include "game/model/item_model_locator.h"
#include "game/module/bag/weapon/armoury_views.h"
#include "game/net/message/godsuit.h"

// Shared by the windows of god suits.
namespace game {

inline constexpr i32 GOD_POSITIONS = ItemPosition::LAST_EQUIP, GOD_STARS = 4;

// A higherId of 0 means that the next form is not known here and the server has to find it.
struct SuitStep {
  GodSuitCompareItemsData suit;  // its current state
  i32 higherId = 0;
};
inline constexpr Opening<SuitStep> STEP_OF_SUIT{WindowType::WINDOW_SURE_GOD_EQUIP};

inline u32 godColor() { return ColorUtil::getColorByQuality(Armoury::GOD_QUALITY); }

// The item selected for consumption at this position.
inline CommonItem* chosenPiece(i32 position) {
  // At most one piece per position is expected; the first match counts. Callers must be ready for
  // null, which means an empty position.
  for (const auto& piece : items().getEquipWithSkillOnWear())
    if (piece->position == position) return piece.get();
  return nullptr;
}

inline void setStarCount(Star* star, const Extra& extraInfo) {
  // Without a star value the row is hidden; a value of 0 still shows it.
  star->setVisible(!extraInfo["showStar"].isNone());
  showStars(star, extraInfo["showStar"].toInt(), GOD_STARS);
}

}  // namespace game
