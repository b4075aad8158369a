#include "game/net/extra.h"

#include "engine/codec/json.h"

namespace game {

const Value& Extra::json() const {
  if (json_.isNone()) {
    json_ = parseJson(*this).value_or(Value{});
    if (json_.isNone()) json_ = false;  // absent, and not to be read again
  }
  return json_;
}

}  // namespace game
