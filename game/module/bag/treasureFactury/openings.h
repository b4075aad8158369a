/*
 * Names the three dialogs that open on a treasure, each constant tying a window to the argument
 * that its callers pass and the dialog takes.
 */
#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/common_item.h"

namespace game {

inline constexpr Opening<Ref<CommonItem>> ATTRIBUTES_OF_TREASURE{WindowType::WINDOW_ATTRIBUTE_EXCHANGE};
inline constexpr Opening<Ref<CommonItem>> SKILLS_OF_TREASURE{WindowType::WINDOW_SKILL_EXCHANGE};
inline constexpr Opening<Ref<CommonItem>> WEARER_OF_TREASURE{WindowType::WINDOW_TREASURE_HEROLIST};

}  // namespace game
