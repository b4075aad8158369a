#pragma once
#include "game/component/group.h"

namespace game {

// A card that turns from one advert to the next; a tap opens the one that it shows.
class CarouselAdsMenu final : public Group {
 public:
  CarouselAdsMenu();
};

}  // namespace game
