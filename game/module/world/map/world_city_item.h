#pragma once
#include "game/module/world/map/map_piece.h"
#include "game/service/world/world_mediator.h"

namespace game {

class CityOverlays;

// One city of a map. It stands about the middle of its picture, and shows what the models say of it.
class WorldCityItem final : public MapPiece {
 public:
  WorldCityItem(WorldMediator& mediator, const CityData& city);
  ~WorldCityItem() override;

  WorldMediator& mediator;
  const CityData data;
  const WorldCityInfoData* cityData() const { return mediator.model.cityState(data.id); }  // none until told
  Point getCenter() const { return {x(), y()}; }
  Point pictureSize() const { return size_; }
  DisplayObject* cityImg() const { return city_; }

  void refresh();
  void setVisible(bool visible) override;

  // What a tap on the picture and one on the name do, unless the city is being chosen for something.
  void marchHere();
  void showDetails();
  bool takesChoice();  // true when that has used the tap
  bool acceptsStrategy() const;

 private:
  // A picture that is made when it is first needed; without a name it hides.
  struct Badge {
    GImage* image = nullptr;
    PictureName picture;
  };
  void show(Badge& badge, Point at, const PictureName& picture);
  PictureName moveTarget(const WorldCityInfoData& state) const;
  void showFire(bool burns);
  void showBuffs(const WorldCityInfoData& state);

  Point size_;
  MapPiece* city_ = nullptr;
  GImage* picture_ = nullptr;
  MapPiece* flag_ = nullptr;
  GImage* flagPicture_ = nullptr;
  GLabel* name_ = nullptr;
  PictureName shownFlag_;
  bool isFortress_ = false;
  MovieClip* fire_ = nullptr;
  MapPiece* buffs_ = nullptr;
  List<i32> buffIcons_;
  Badge move_, strategy_, march_;
  std::unique_ptr<CityOverlays> overlays_;
};

}  // namespace game
