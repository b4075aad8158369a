#pragma once
#include "engine/display/texture.h"
#include "game/model/world/world_model.h"

namespace engine {
class Container;
}

namespace game {

// The functions of a map screen that the mediator uses.
class MapView {
 public:
  virtual ~MapView() = default;
  virtual void centreOn(const CityData& city) = 0;
  virtual void pointAt(i32 cityId, const Text& tip) = 0;
  virtual void playEffect(i32 effectId, i32 cityId) = 0;
  virtual void closeSmallMap() = 0;
};

// A marching hero. His position is computed from the time.
struct March {
  i32 heroId = 0;
  WalkPath walk;
  i64 start = 0;     // by Clock::millis()
  double speed = 0;  // in map pixels per millisecond
  float length = 0;
  bool isOver() const;
};

// A small picture of the map with a square in the country's colour for each city.
struct Overview {
  Text situation;     // a character for each city, see CapitalType::COUNTRY_FLAGS
  i32 cityId = 0;     // highlighted with a white border
  List<i32> cityIds;  // also highlighted
  i32 width = 240, height = 185, squareSize = 6;
};

// Controls a map, whether its screen is open or not.
//   WorldMediator::home().gotoWorldCityPlace(cityId);
class WorldMediator final : public Model {
 public:
  static WorldMediator& of(const WorldModel& model);
  static WorldMediator& home();
  static WorldMediator& current();  // for the player's current map
  explicit WorldMediator(WorldModel& model);

  WorldModel& model;
  void enterMap(MapKind kind);  // selects one of the model's maps and ends marches on the former one
  MapView* bigMap = nullptr;    // the map's screen after it was opened for the first time
  bool isOnScreen() const;      // false after the player has left the map, also while he watches a battle

  const CityData* getCityDataById(i32 cityId) const { return model.getCityDataByID(cityId); }
  const WorldCityInfoData* getCityInfoDataById(i32 cityId) const { return model.cityState(cityId); }
  const WorldCityInfoData* getMyCapital() const;
  List<i32> getCrossLMJifenCity() const;  // cities of the alliance map that give points
  CityPath getOfflinePath(i32 fromId, i32 toId, bool isOffLine = false) const;

  // Opens the map, centres it on a city and points at it. Without a city it completes the last such request.
  // Returns false if the map is closed or does not contain the city.
  bool guideToWorldCity(i32 cityId = -1, const Text& tip = {}, const Text& cityName = {},
                        bool isArrow = true);
  bool gotoWorldCityPlace(i32 cityId = -1) { return guideToWorldCity(cityId); }
  bool gotoWorldCityPlaceNoArrow(i32 cityId = -1) { return guideToWorldCity(cityId, {}, {}, false); }
  bool gotoWorldCityPlaceByName(const Text& name) { return guideToWorldCity(-1, {}, name); }
  bool showGuidedCity();  // called by the screen when it opens
  // The following only move the map.
  void resetMapPlaceByID(i32 cityId);
  bool gotoCityByName(std::string_view name);

  // Selects the hero for the next march and his starting city.
  void selectHero(i32 heroId, i32 cityId);
  i32 currentCityID = -1;

  // Orders a march and starts its animation without waiting for the server.
  void gotoCityByID(i32 fromCityId, i32 toCityId, i32 heroId = -1, bool isCollect = false, i32 midCityId = 0);
  // Sends several heroes from their current cities, and informs the player once about the result. If the
  // states of the cities are unknown, they are requested first.
  void gather(const List<UserHeroData*>& heroes, i32 cityId);
  void setHerosMove(const List<HeroMoveInfoData>& moves);  // replaces all marches
  void runTo(WalkPath walk, i32 heroId, i64 passed = 0);
  void stopMarch(i32 heroId);
  void arrive(i32 heroId, i32 cityId);  // ends a march in the city that the server has sent
  void clearMarches();
  bool isMoving(i32 heroId) const;
  List<March> marches;
  i32 moveMaskMode = 0, moveMaskA = 0, moveMaskB = 0;
  i32 hungupMiddleId = 0;  // automatic marches between two areas pass through this city

  // For the march window: marks the cities for an assault or a retreat.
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
  // Calls back when the map files are loaded, unless the owner has ended.
  using OnOverview = std::function<void(const Text& cityName, i32 ownCities, const Ref<Texture>& picture)>;
  void getWorldTexture(Owner* owner, Overview overview, OnOverview callback);
  // The positions of cities in a picture of this size; unknown cities are skipped.
  void getWorldCityPos(Owner* owner, List<i32> cityIds, Point size,
                       std::function<void(List<Point>)> callback);
  // Adds a square for each city to a container above such a picture.
  void drawCityiesToContainer(Container* container, List<i32> cityIds, const Overview& picture = {},
                              std::function<void(i32)> onClick = {});
  Point getPointByCity(Point size) const;  // scale from map pixels to picture pixels

 private:
  struct Guidance {
    i32 cityId;
    Text cityName, tip;
    bool isArrow;
  };
  bool isOpenToPlayer() const;
  bool setOut(i32 heroId, const CityPath& path);  // returns false if there is no path
  void gatherKnown(const List<i32>& heroIds, i32 cityId);
  void requestMove(i32 heroId, const CityPath& path) const;
  void drawOverview(const Overview& overview, const OnOverview& callback) const;
  void onLogout();

  std::optional<Guidance> guidance_;
  Ref<Object> gathering_;  // waits for the states of the cities
  std::unordered_map<i32, MarchState> marchStates_;
};

}  // namespace game
