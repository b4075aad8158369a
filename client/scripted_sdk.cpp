/*
 * Keeps one extension object that writes down the calls it receives and raises events on request.
 * The ids passed to provide() share this object, so their calls end in one log.
 */
#include "client/scripted_sdk.h"

#include "engine/codec/json.h"
#include "engine/media/other_programs.h"

using namespace engine;

namespace {

class Scripted final : public Extension {
 public:
  Text calls;
  Value call(std::string_view function, const Value::ListItems& arguments) override {
    calls += "  " + Text(function) + " " + writeJson(Value::list(arguments)) + "\n";
    return {};
  }
};

Scripted& one() {
  static auto* sdk = new Ref<Scripted>(make<Scripted>());
  return **sdk;
}

}  // namespace

void ScriptedSdk::provide(const Text& extensionID) {
  Extension::provide(extensionID, [] { return Ref<Extension>(&one()); });
}
// Returns the log and empties it in one step.
Text ScriptedSdk::takeCalls() { return std::exchange(one().calls, {}); }
void ScriptedSdk::say(const Text& code, const Text& level) { one().status(code, level); }
