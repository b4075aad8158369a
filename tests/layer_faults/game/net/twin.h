// Violates the include order intentionally, to test tools/house.
#include "game/model/twin.h"

namespace game {
struct Twin {
  std::optional<int> age;
  Cousin* cousin;
};
}  // namespace game
