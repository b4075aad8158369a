#pragma once
#include "engine/codec/xml.h"
#include "engine/net/load.h"
#include "game/component/group.h"

namespace game {

// A card that shows one advertisement after another; a tap opens the current one. The server sends which ones
// are active at each visit of the city; until then, all in the sheet are.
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
  GButton* card_ = nullptr;
  GLabel* caption_ = nullptr;
};

}  // namespace game
