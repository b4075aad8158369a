#pragma once
#include "engine/display/texture.h"
#include "game/model/world/world_model.h"

namespace engine {
class Container;
}

namespace game {

// What the mediator asks of the screen that shows its map.
class MapView {
 public:
  virtual ~MapView() = default;
  virtual void centreOn(const CityData& city) = 0;
  virtual void pointAt(i32 cityId, const Text& tip) = 0;
  virtual void playEffect(i32 effectId, i32 cityId) = 0;
  virtual void closeSmallMap() = 0;
};

// A hero on his way. Where he is follows from the time.
struct March {
  i32 heroId = 0;
  WalkPath walk;
  i64 start = 0;     // by the clock
  double speed = 0;  // map pixels in a millisecond
  float length = 0;
  bool isOver() const;
};

// A small picture of the map, with a square for each city in the colour of its country.
struct Overview {
  Text situation;     // a flag for each city, see CapitalType::COUNTRY_FLAGS
  i32 cityId = 0;     // has a white border,
  List<i32> cityIds;  // and these too
  i32 width = 240, height = 185, squareSize = 6;
};

// What anybody can do with a map, whether it shows or not.
//   WorldMediator::home().gotoWorldCityPlace(cityId);
class WorldMediator final : public Model {
 public:
  static WorldMediator& of(const WorldModel& model);
  static WorldMediator& home();
  static WorldMediator& current();  // of the map that the player is on
  explicit WorldMediator(WorldModel& model);

  WorldModel& model;
  void enterMap(MapKind kind);  // one of the model's maps: marches on another end
  MapView* bigMap = nullptr;    // the screen of the model's kind, once it was entered

  const CityData* getCityDataById(i32 cityId) const { return model.getCityDataByID(cityId); }
  const WorldCityInfoData* getCityInfoDataById(i32 cityId) const { return model.cityState(cityId); }
  const WorldCityInfoData* getMyCapital() const;
  List<i32> getCrossLMJifenCity() const;  // the cities of the alliance map that bring points
  CityPath getOfflinePath(i32 fromId, i32 toId, bool isOffLine = false) const;

  // Brings the player to the map, centres it on a city and points at it. Without a city it completes the last
  // such wish. False while the map is closed to him, or has no such city.
  bool guideToWorldCity(i32 cityId = -1, const Text& tip = {}, const Text& cityName = {},
                        bool isArrow = true);
  bool gotoWorldCityPlace(i32 cityId = -1) { return guideToWorldCity(cityId); }
  bool gotoWorldCityPlaceNoArrow(i32 cityId = -1) { return guideToWorldCity(cityId, {}, {}, false); }
  bool gotoWorldCityPlaceByName(const Text& name) { return guideToWorldCity(-1, {}, name); }
  bool showGuidedCity();  // for the screen, when it opens
  // These only move the map.
  void resetMapPlaceByID(i32 cityId);
  bool gotoCityByName(std::string_view name);

  // The hero who marches when a city is tapped, and the city that he starts from.
  void selectHero(i32 heroId, i32 cityId);
  i32 currentCityID = -1;

  // Orders a march, and lets the hero set out without waiting for the server.
  void gotoCityByID(i32 fromCityId, i32 toCityId, i32 heroId = -1, bool isCollect = false, i32 midCityId = 0);
  // Several heroes, each from where he stands; the player is told once what has come of it. Works before the
  // map has been seen, too: the states of its cities are asked for then.
  void gather(const List<UserHeroData*>& heroes, i32 cityId);
  void setHerosMove(const List<HeroMoveInfoData>& moves);  // in place of all marches
  void runTo(WalkPath walk, i32 heroId, i64 passed = 0);
  void stopMarch(i32 heroId);
  void arrive(i32 heroId, i32 cityId);  // where the server says that a march has ended
  void clearMarches();
  bool isMoving(i32 heroId) const;
  List<March> marches;
  i32 moveMaskMode = 0, moveMaskA = 0, moveMaskB = 0;
  i32 hungupMiddleId = 0;  // automatic marches between two areas lead over this city

  // The march window marks the cities that the heroes of a fight can rush into or retreat to.
  enum MarchState { NO_MARCH, RUSH, BACK };
  void updateMarchState(i32 cityId, MarchState state);
  MarchState marchStateOf(i32 cityId) const;
  i32 marchSourceCityId = -1;

  void deleteFogByID(i32 fogId);
  void openBoxByID(i32 boxId);
  void startPutStrategy(const CivilOfficialData& stratagem);
  void stopPutStrategy();
  void playEffect(i32 effectId, i32 cityId);
  void closeSmallMap();

  Text getSituation() const;
  // Answer once the map's files are there, unless the owner has ended by then.
  using OnOverview = std::function<void(const Text& cityName, i32 ownCities, const Ref<Texture>& picture)>;
  void getWorldTexture(Owner* owner, Overview overview, OnOverview callback);
  // Where the cities lie in a picture of this size; those that the map lacks are left out.
  void getWorldCityPos(Owner* owner, List<i32> cityIds, Point size,
                       std::function<void(List<Point>)> callback);
  // Fills a container over such a picture with a square for each of the cities.
  void drawCityiesToContainer(Container* container, List<i32> cityIds, const Overview& picture = {},
                              std::function<void(i32)> onClick = {});
  Point getPointByCity(Point size) const;  // picture pixels for each of the map

 private:
  struct Guidance {
    i32 cityId;
    Text cityName, tip;
    bool isArrow;
  };
  bool isOpenToPlayer() const;
  bool setOut(i32 heroId, const CityPath& path);  // false if no road leads there
  void gatherKnown(const List<i32>& heroIds, i32 cityId);
  void requestMove(i32 heroId, const CityPath& path) const;
  void drawOverview(const Overview& overview, const OnOverview& callback) const;
  void onLogout();

  std::optional<Guidance> guidance_;
  Ref<Object> gathering_;  // waits for the states of the cities
  std::unordered_map<i32, MarchState> marchStates_;
};

}  // namespace game
