/*
 * Constructs the advert card as a group without children.
 */
#include "game/module/gameWorld/faceui/carousel_ads_menu.h"

namespace game {

CarouselAdsMenu::CarouselAdsMenu() {}

}  // namespace game
