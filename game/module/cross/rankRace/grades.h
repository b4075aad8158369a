#pragma once
#include "game/base/words.h"
#include "game/constant/color_util.h"

namespace game {

// Names and colours of the rank race's grades, 1 to 5.
inline Text raceGradeName(i32 grade) {
  return chosenText("RankRace.levelLabel", grade, tr("kit.otherKind", grade));
}
inline u32 raceGradeColor(i32 grade) { return ColorUtil::getColorByQuality(grade == 5 ? 6 : grade); }

}  // namespace game
