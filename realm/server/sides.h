#pragma once
#include "realm/server/words.h"

// Names of the countries and servers on the cross-server maps.
namespace realm {

inline Text countryName(const Session& player, i32 country) {
  static constexpr const char* NAMES[] = {"Wei | 魏", "Shu | 蜀", "Wu | 吴"};
  return say(player, NAMES[static_cast<std::size_t>(country + 2) % 3]);
}
// Number 0 is the player's own server.
inline Text serverName(const Session& player, i32 n) {
  static constexpr const char* NAMES[] = {"Peach Garden | 桃园结义", "White Plain | 白原",
                                          "Red Cliffs | 赤壁",       "Iron Pass | 铁关",
                                          "Cold Spring | 寒泉",      "Twin Peaks | 双峰"};
  return say(player, NAMES[static_cast<std::size_t>(n) % std::size(NAMES)]);
}

}  // namespace realm
