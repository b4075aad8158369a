#pragma once
#include "game/net/message/herospectrum.h"

namespace game {

struct PropertyIconData {
  i32 type = 0;  // a key of RoleProperties
  double value = 0;
  bool operator==(const PropertyIconData&) const = default;
};

// What the heroes of a group who count give together, in the order in which the properties first appear.
List<PropertyIconData> calculAllProperty(const List<HeroSpectrumDetailData>& heroes);

}  // namespace game
