// Breaks the order of the house on purpose.
#include "game/model/twin.h"

namespace game {
struct Twin {
  std::optional<int> age;
  Cousin* cousin;
};
}  // namespace game
