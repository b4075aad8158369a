#pragma once
#include "game/net/message/herospectrum.h"

namespace game {

struct PropertyIconData {
  i32 type = 0;  // a key of RoleProperties
  double value = 0;
  bool operator==(const PropertyIconData&) const = default;
};

// The sum of the bonuses of a group's active heroes, in order of their first appearance.
List<PropertyIconData> calculAllProperty(const List<HeroSpectrumDetailData>& heroes);

}  // namespace game
