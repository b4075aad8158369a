#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/model/session_model.h"

namespace game {

class CommonItem;

// The refining activity in which the player takes part.
class WashActivity final : public SessionModel<WashActivity> {
 public:
  i32 intentionID = 0;
};

enum class SkillWash : i32 { None, LevelUp, Random, Appointed };
inline constexpr Opening<SkillWash> WASH_OF_ACTIVITY{WindowType::WINDOW_ACTIVITY_WASH};
inline constexpr Opening<Ref<CommonItem>> AUTO_WASH_OF_ITEM{WindowType::WINDOW_AUTO_WASH};

}  // namespace game
