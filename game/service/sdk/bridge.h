#pragma once
#include "engine/media/other_programs.h"

namespace game {
using namespace engine;

// How the arguments of a call are passed to the native function.
enum class Packing : u8 {
  Positional,  // as separate arguments, at most eight
  Vector,      // as a list of texts
  Barred,      // as one text in which each value is followed by a bar; no argument if there are no values
  OneList,     // as a list, even if it is empty
  OneListOrNothing,  // as a list; no argument if it is empty
};

// The interface to a native extension. It is opened once. If the device does not have it, calls have no
// effect.
class Bridge final : public Owner {
 public:
  static Bridge& of(std::string_view extensionID);
  static void closeAll();  // they are opened again when needed

  bool hasContext() const { return context_ != nullptr; }
  Value call(std::string_view function, Packing packing, Value::ListItems values = {});
  Signal<Text, Text> status;  // code and level, as sent by the extension

 private:
  explicit Bridge(std::string_view extensionID);
  Ref<Extension> context_;
};

// Returns an id, key or address from media/gameConfig.xml. Functions whose setting is empty are disabled.
Text sdkSetting(std::string_view name);

}  // namespace game
