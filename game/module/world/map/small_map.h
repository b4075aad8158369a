#pragma once
#include "game/module/world/map/map_piece.h"
#include "game/service/world/world_mediator.h"

namespace game {

class CityLayer;
class ViewBox;

// The whole map in small: who holds which city, where the chosen hero is, and what the screen shows. A finger
// on it moves the screen.
class SmallMap final : public MapPiece {
 public:
  SmallMap(WorldMediator& mediator, const CityLayer& cities, std::function<void(Point)> lookAt);
  static const char* getSmallMapCapitalTexture(i32 country);

  void setLand(Ref<Texture> land);
  void refreshMap();
  void resetBox(const Rect& view);

 private:
  Point smallOf(Point place) const { return {place.x * scale_, place.y * scale_}; }
  void onTouch(TouchEvent& event);
  const char* signOf(const WorldCityInfoData& city) const;

  WorldMediator& mediator_;
  const CityLayer& cities_;
  const std::function<void(Point)> lookAt_;
  const float scale_;
  GLabel* count_ = nullptr;
  MapPiece* map_ = nullptr;
  GImage* land_ = nullptr;
  struct Dot {
    GImage* image = nullptr;
    const char* sign = nullptr;
  };
  MapPiece* dotLayer_ = nullptr;
  std::unordered_map<i32, Dot> dots_;
  GImage* current_ = nullptr;
  ViewBox* box_ = nullptr;
};

}  // namespace game
