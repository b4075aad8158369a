#pragma once
#include "game/net/family.h"

namespace game {

// An attribute in the server's words: its name is shown, then its value.
struct AttributeInfoMsgData {
  Text propertyKey;
  Text propertyValue;
  Extra extraInfo;
  FIELDS(propertyKey, propertyValue, extraInfo)
};

}  // namespace game
