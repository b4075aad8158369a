/*
 * Parses an extra's JSON on demand and keeps the result.
 */
#include "game/net/extra.h"

#include "engine/codec/json.h"
#include "engine/text/markup.h"

namespace game {

const Value& Extra::json() const {
  // A failed parse is stored too, so bad text is not parsed again.
  if (!json_) json_ = parseJson(*this).value_or(Value{});
  return *json_;
}

Text serverMarkup(const Value& text) { return unquotedMarkup(text.toText()); }

}  // namespace game
