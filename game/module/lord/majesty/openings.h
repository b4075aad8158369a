#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/majesty.h"

namespace game {

// The majesty window opens with the reply to CG_MAJESTY_PANEL.
inline constexpr Opening<Long> COMPARISON_WITH_LORD{WindowType::WINDOW_MAJESTY_COMPARE};
inline constexpr Opening<MajestySimpleModelData> LOOKS_OF_HERO{WindowType::WINDOW_MAJESTY_SELECT_AVATAR};

struct RenameTerms {
  i32 needGolds = 0, isHaveProps = 0;
  Text curName;
};
inline constexpr Opening<RenameTerms> RENAME_ON_TERMS{WindowType::WINDOW_CHANGENAME_CONFIRM};

}  // namespace game
