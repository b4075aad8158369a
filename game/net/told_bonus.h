#pragma once
#include "engine/codec/json.h"
#include "game/net/family.h"

namespace game {

// A reward that stands in an extra, under the names of its fields. Its own extra is a text or an object
// there.
inline BonusInfoData toldBonus(const Value& told) {
  const Value& extra = told["extraInfo"];
  return {static_cast<i16>(told["bonusType"].toInt()), told["bonusValue"].toInt(),
          extra.isTable() ? writeJson(extra) : extra.toText()};
}

}  // namespace game
