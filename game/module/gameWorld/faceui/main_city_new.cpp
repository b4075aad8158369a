#include "game/module/gameWorld/faceui/main_city_new.h"

namespace game {

MainCityNew::MainCityNew() {}
void MainCityNew::onOpen() {}
void MainCityNew::onClose() {}
void MainCityNew::onResize() {}

}  // namespace game
