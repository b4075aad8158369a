#pragma once
#include <algorithm>

#include "game/net/message/huanqingbaodian.h"

namespace game {

// One level of the festival book: the ordinary reward, and the reward of the senior track, which may be
// empty.
struct BookLevel {
  BaoDianRewardInfoMsgData ordinary, senior;
  bool isReached = false;
};

inline List<BookLevel> pairLevels(List<BaoDianRewardInfoMsgData> ordinary,
                                  List<BaoDianRewardInfoMsgData> senior, i32 current = 0) {
  std::ranges::stable_sort(ordinary, {}, &BaoDianRewardInfoMsgData::level);
  std::ranges::stable_sort(senior, {}, &BaoDianRewardInfoMsgData::level);
  List<BookLevel> levels;
  for (std::size_t i = 0; i < ordinary.size(); ++i)
    levels.push_back({ordinary[i], i < senior.size() ? senior[i] : BaoDianRewardInfoMsgData(),
                      ordinary[i].level <= current});
  return levels;
}

// Returns the next tagged level. At the top level it returns the last tagged level. Returns an empty level
// when the list is empty.
inline BookLevel featuredLevel(const List<BookLevel>& levels, i32 current) {
  if (levels.empty()) return {};
  const auto isTagged = [](const BookLevel& level) { return level.ordinary.tag > 0; };
  if (levels.back().ordinary.level == current) {
    const auto last = std::find_if(levels.rbegin(), levels.rend(), isTagged);
    return last == levels.rend() ? levels.front() : *last;
  }
  const auto next = std::ranges::find_if(
      levels, [&](const BookLevel& level) { return isTagged(level) && level.ordinary.level > current; });
  return next == levels.end() ? levels.front() : *next;
}

}  // namespace game
