#pragma once
#include "game/net/message/scene.h"

namespace game {

// The indices of the last completed main stage and of the open one after it.
inline std::optional<std::pair<std::size_t, std::size_t>> wayToNextRaid(const RaidChapterInfoData& chapter) {
  if (chapter.finished != 0) return {};
  std::optional<std::size_t> cleared;
  for (std::size_t i = 0; i < chapter.raids.size(); ++i) {
    const RaidInfoData& raid = chapter.raids[i];
    if (raid.finished > 0 && raid.raidType == RaidType::MAIN) cleared = i;
    if (cleared && raid.finished <= 0 && raid.unlocked > 0 &&
        raid.previousRaidID == chapter.raids[*cleared].raidID)
      return std::pair(*cleared, i);
  }
  return {};
}

}  // namespace game
