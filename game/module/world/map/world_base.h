#pragma once
#include "game/component/screen.h"
#include "game/service/world/world_mediator.h"

namespace engine {
class PanZoom;
}

namespace game {

class CityLayer;
class FogLayer;
class LandLayer;
class MapBar;
class MapPiece;
class SmallMap;
class SoldierLayer;
class TeamLayer;

// The screen of a map. Its kind says all that the land, the cities, the armies and the player's flags need; a
// screen of its own adds titles and menus.
//   class DreamLandScreen final : public WorldBase {
//    public:
//     DreamLandScreen() : WorldBase(MapKind::DreamLand) {}
//    private:
//     void initialize() override { ... }
//   };
class WorldBase : public Screen, public MapView {
 public:
  static constexpr float MOST_ZOOM = 1.7f;
  explicit WorldBase(MapKind kind);
  ~WorldBase() override;

  // Loads the map and asks the server for its cities; the screen opens with them.
  void prepareOpen(std::function<void()> onPrepared) override;

  void centreOn(const CityData& city) override;
  void pointAt(i32 cityId, const Text& tip) override;
  void playEffect(i32 effectId, i32 cityId) override;
  void closeSmallMap() override;

  Rect view() const;  // the part of the map that shows
  float leastZoom() const;
  CityLayer* cityLayer() const { return cityLayer_; }
  LandLayer* landLayer() const { return land_; }

 protected:
  MapBar& bar() { return *bar_; }  // the entries at the right edge
  void showSoldiers();             // anew, from the models
  void resetPlace(Point middle);

  const MapKind kind;
  WorldModel& model;
  WorldMediator& mediator;

 private:
  void buildFrame() override;
  void openFrame() override;
  void closeFrame() override;

  void enter();
  void build();
  void askForCities();
  void endPreparation();
  void giveUp(Words why);
  void withdraw();
  void setPlayerFlags(bool isHere) const;
  void watchHeroes();
  void refresh();
  void refreshSoon();
  void showFinishedFog();
  void onMoved();
  void onTouch(TouchEvent& event);
  void onStageResized();

  Ref<RoadManager> roads_;  // that the layers were built of
  Container* container_ = nullptr;
  LandLayer* land_ = nullptr;
  CityLayer* cityLayer_ = nullptr;
  TeamLayer* teams_ = nullptr;
  SoldierLayer* soldiers_ = nullptr;
  FogLayer* fog_ = nullptr;
  SmallMap* smallMap_ = nullptr;
  Ref<MapBar> bar_;
  Ref<PanZoom> scaleManager_;
  Weak<MapPiece> pressed_;
  Point shown_;  // the stage's size when the map was laid out

  std::function<void()> onPrepared_;
  Ref<Object> preparation_;  // owns what it waits for
  bool isRefreshDue_ = false, hasPlace_ = false;
};

}  // namespace game
