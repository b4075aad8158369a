#pragma once
#include <span>
#include <unordered_map>

#include "engine/codec/xml.h"
#include "engine/display/geometry.h"

namespace game {
using namespace engine;

class WorldModel;

// Data from the map files. Positions are in map pixels.
struct CityData {
  i32 id = 0;
  Text name;
  Text intro;  // for a tribe: the country that it follows
  i32 terrain = 0;
  i32 x = 0, y = 0;  // top left corner of its picture
  i32 areaId = 0;
  bool precondition = false;  // closed until the map's precondition is met
};
struct RoadData {
  i32 from = 0, to = 0;
  List<Point> points;  // both ends, followed by the points between them
};
struct BoxData {
  i32 id = 0;
  Point at;
};
struct FogData {
  i32 id = 0;
  i32 city = 0;  // the city covered by the fog
  List<i32> cities;
};
struct BlockData {
  i32 x = 0, y = 0;
};

using CityPath = List<i32>;  // from start to destination; empty if there is no path
struct Leg {
  i32 from = 0, to = 0;
  List<Point> points;
};
using WalkPath = List<Leg>;

// The cities of a map and the roads between them.
class RoadManager final : public Object {
 public:
  struct Files {
    Xml city, road, box, fog, hideBlocks;
  };
  void initRoadData(const Files& files);
  // Returns the child elements with this name if the root has the given name.
  static List<Xml> getListObject(const Xml& xml, std::string_view root, std::string_view listname);
  static List<Point> getRoads(std::string_view pointsText);  // for example "1|2;3|4"

  List<CityData> cityList;
  List<RoadData> roadList;  // only roads between cities of the map
  List<BoxData> boxList;
  List<FogData> fogList;
  List<BlockData> hideBlockList;

  const CityData* city(i32 cityId) const;
  const BoxData* box(i32 boxId) const;
  const FogData* fog(i32 fogId) const;
  std::span<const i32> neighbours(i32 cityId) const;

  // Finds the path with the fewest cities; equal ones are chosen randomly. Marches ordered by the player only
  // cross his own cities and ruins, automatic ones also those of others. So does a path through a given city.
  CityPath getPathByAStar(const WorldModel& model, i32 fromId, i32 toId, i32 midCityId = 0) const;
  CityPath getHangupPathByAStar(const WorldModel& model, i32 fromId, i32 toId, bool isOffLine = false,
                                i32 midCityId = 0) const;
  WalkPath getWalkPath(const CityPath& path) const;  // skips pairs of cities that are not connected

 private:
  struct Vertex {
    std::size_t city;  // index in cityList
    List<i32> neighbours;
    List<std::size_t> roads;  // indices in roadList, one for each neighbour
  };
  template <class Passes>
  CityPath getPath(i32 startId, i32 endId, Passes passes) const;

  std::unordered_map<i32, Vertex> vertexList_;
};

}  // namespace game
