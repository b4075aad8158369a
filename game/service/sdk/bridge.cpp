#include "game/service/sdk/bridge.h"

#include "engine/text/markup.h"
#include "framework/core/responder/n_responder.h"
#include "framework/logger/log.h"
#include "game/base/game_config.h"
#include "game/constant/shell_events.h"

namespace game {
using namespace framework;
namespace {

constexpr std::size_t MOST_POSITIONAL = 8;

std::map<Text, std::unique_ptr<Bridge>, std::less<>>& bridges() {
  static auto* all = new std::map<Text, std::unique_ptr<Bridge>, std::less<>>;
  return *all;
}

Value::ListItems packed(Packing packing, Value::ListItems values) {
  switch (packing) {
    case Packing::Positional: values.resize(std::min(values.size(), MOST_POSITIONAL)); return values;
    case Packing::Vector:
      for (Value& value : values) value = value.toText();
      return {Value::list(std::move(values))};
    case Packing::OneList: return {Value::list(std::move(values))};
    case Packing::OneListOrNothing:
      return values.empty() ? values : packed(Packing::OneList, std::move(values));
    case Packing::Barred: break;
  }
  Text joined;
  for (const Value& value : values) joined += value.toText() + '|';
  return values.empty() ? values : Value::ListItems{joined};
}

Xml& configuration() {
  static auto* document = new Xml;
  return *document;
}
const AlwaysHears settings{ShellEvents::CONFIG_READ, [](const Xml& document) { configuration() = document; }};

}  // namespace

Bridge& Bridge::of(std::string_view extensionID) {
  auto known = bridges().find(extensionID);
  if (known == bridges().end()) known = bridges().emplace(extensionID, new Bridge(extensionID)).first;
  return *known->second;
}

void Bridge::closeAll() { bridges().clear(); }

Bridge::Bridge(std::string_view extensionID) {
  try {
    context_ = Extension::open(extensionID);
  } catch (const std::exception& error) {
    Log::error(classOf<Bridge>, "opening failed:", extensionID, error.what());
  }
  if (!context_) return;
  context_->status.add(this, [this](const Text& code, const Text& level) {
    // The level is not logged, because it may contain tokens and purchases.
    Log::log(classOf<Bridge>, "status", code);
    status(code, level);
  });
}

Value Bridge::call(std::string_view function, Packing packing, Value::ListItems values) {
  for (Value& value : values)
    if (value.isText()) value = unquotedMarkup(value.toText());
  return context_ ? context_->call(function, packed(packing, std::move(values))) : Value();
}

Text sdkSetting(std::string_view name) {
  if (auto set = GameConfig::elements.find(Text(name)); set != GameConfig::elements.end()) return set->second;
  return configuration() ? Text(configuration().first(name).text()) : Text();
}

}  // namespace game
