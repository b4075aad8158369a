#pragma once
#include "engine/codec/xml.h"
#include "engine/net/load.h"
#include "game/component/group.h"

namespace game {

// A card that turns from one advert to the next; a tap opens the one that it shows. The server says at every
// visit of the city which of them run; until it names one of the sheet's, all do.
class CarouselAdsMenu final : public Group {
 public:
  CarouselAdsMenu();

 private:
  void onLoaded(const Answer& answer);
  void choose();
  void turn();
  void open();
  std::vector<Xml> sheet_, pages_;
  List<i32> running_;
  std::size_t page_ = 0;
  bool isResting_ = false;
  GButton* card_;
  GLabel* caption_;
};

}  // namespace game
