#include "game/net/extra.h"

#include "engine/codec/json.h"

namespace game {

const Value& Extra::json() const {
  if (!json_) json_ = parseJson(*this).value_or(Value{});
  return *json_;
}

}  // namespace game
