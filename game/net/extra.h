#pragma once
#include "engine/core/value.h"

namespace game {
using namespace engine;

// The text that ends nearly every message and record: a JSON object, another text, or nothing. What is no
// JSON counts as absent.
//   i32 total = vip.extraInfo["totalCharge"].toInt();
class Extra : public Text {
 public:
  using Text::Text;
  Extra(Text text = {}) : Text(std::move(text)) {}

  const Value& operator[](std::string_view key) const { return json()[key]; }
  // None when it is absent. Read when first asked for; from then on the text must stay as it is.
  const Value& json() const;

 private:
  mutable std::optional<Value> json_;
};

// A text in an extra that the server wrote as markup; toText() gives it as it was written.
Text serverMarkup(const Value& text);

}  // namespace game
