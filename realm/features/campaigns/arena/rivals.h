#pragma once
#include <algorithm>

#include "realm/server/words.h"

namespace realm {

// A simulated player for rankings and teams. The same number always gives the same player.
struct Rival {
  i32 number;

  Text name(const Session& reader) const {
    constexpr const char* FAMILIES[] = {"Han | 韩", "Qin | 秦", "Bai | 白", "Luo | 罗",
                                        "Gao | 高", "Ye | 叶",  "Du | 杜"};
    constexpr const char* GIVEN[] = {"Yun | 云", "Shuo | 朔", "Ji | 骥", "Wan | 婉", "Lian | 莲", "Zhi | 芷"};
    const u32 any = static_cast<u32>(number);  // requests may name a rival below 0
    return say(reader, "{0} {1} | {0}{1}", say(reader, FAMILIES[any % 7]), say(reader, GIVEN[any % 6]));
  }
  i32 portrait() const { return 100001 + number % 6; }
  i16 level() const { return static_cast<i16>(std::max(70 - number, 1)); }
  i16 country() const { return static_cast<i16>(1 + number / 2 % 3); }
};

}  // namespace realm
