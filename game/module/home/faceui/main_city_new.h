#pragma once
#include "engine/controls/scroller.h"
#include "game/component/group.h"
#include "game/module/home/faceui/city_life.h"

namespace game {

// The home city, a scene that is larger than the screen and can be dragged. Its buildings are buttons.
class MainCityNew final : public Group {
 public:
  explicit MainCityNew(const TextureResource* pictures = nullptr);
  void onOpen();
  void onClose();
  void onResize();

 private:
  const TextureResource* partsTextures() override { return pictures_; }

  const TextureResource* pictures_ = nullptr;
  ScrollContainer* view_ = nullptr;
  Group* city_ = nullptr;
  Ref<CityLife> life_;
};

}  // namespace game
