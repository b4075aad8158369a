#pragma once
#include "engine/media/device.h"

namespace game {
using namespace engine;

// How the values of a call reach the native function.
enum class Packing : u8 {
  Positional,        // one by one, the first eight
  Vector,            // as one list of texts
  Barred,            // as one text, each followed by a bar; none at all when there are none
  OneList,           // as one list, also an empty one
  OneListOrNothing,  // the same, but an empty one is left out
};

// The client's side of a native extension. It is opened once; where the device lacks it, calls do nothing.
class Bridge final : public Owner {
 public:
  static Bridge& of(std::string_view extensionID);
  static void closeAll();  // the next use opens them anew

  bool hasContext() const { return context_ != nullptr; }
  Value call(std::string_view function, Packing packing, Value::ListItems values = {});
  Signal<Text, Text> status;  // code and level, as the extension tells them

 private:
  explicit Bridge(std::string_view extensionID);
  Ref<Extension> context_;
};

// An id, key or address from media/gameConfig.xml. What needs an empty one is not asked for.
Text sdkSetting(std::string_view name);

}  // namespace game
