#include "game/module/gameWorld/faceui/header.h"

namespace game {

Header::Header() {}
void Header::onRefresh() {}

}  // namespace game
