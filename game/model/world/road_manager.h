#pragma once
#include <span>
#include <unordered_map>

#include "engine/codec/xml.h"
#include "engine/display/geometry.h"

namespace game {
using namespace engine;

class WorldModel;

// What the files of a map say. Places are in map pixels.
struct CityData {
  i32 id = 0;
  Text name;
  Text intro;  // of a tribe: the country that it follows
  i32 terrain = 0;
  i32 x = 0, y = 0;  // the top left corner of its picture
  i32 areaId = 0;
  bool precondition = false;  // closed until the map's precondition is met
};
struct RoadData {
  i32 from = 0, to = 0;
  List<Point> points;  // its two ends, then those between them
};
struct BoxData {
  i32 id = 0;
  Point at;
};
struct FogData {
  i32 id = 0;
  i32 city = 0;  // that holds the fog
  List<i32> cities;
};
struct BlockData {
  i32 x = 0, y = 0;
};

using CityPath = List<i32>;  // from the start to the destination; empty when there is no way
struct Leg {
  i32 from = 0, to = 0;
  List<Point> points;
};
using WalkPath = List<Leg>;

// The cities of one map and the roads between them.
class RoadManager final : public Object {
 public:
  struct Files {
    Xml city, road, box, fog, hideBlocks;
  };
  void initRoadData(const Files& files);
  // The elements of a name directly below the root, if that has the given name.
  static List<Xml> getListObject(const Xml& xml, std::string_view root, std::string_view listname);
  static List<Point> getRoads(std::string_view pointsText);  // "1|2;3|4"

  List<CityData> cityList;
  List<RoadData> roadList;  // between cities of the map
  List<BoxData> boxList;
  List<FogData> fogList;
  List<BlockData> hideBlockList;

  const CityData* city(i32 cityId) const;
  const BoxData* box(i32 boxId) const;
  const FogData* fog(i32 fogId) const;
  std::span<const i32> neighbours(i32 cityId) const;

  // The way with the fewest cities; chance decides between equals. A march that the player orders crosses
  // only his own cities and ruins, an automatic one those of others too. So does a way over a middle city.
  CityPath getPathByAStar(const WorldModel& model, i32 fromId, i32 toId, i32 midCityId = 0) const;
  CityPath getHangupPathByAStar(const WorldModel& model, i32 fromId, i32 toId, bool isOffLine = false,
                                i32 midCityId = 0) const;
  WalkPath getWalkPath(const CityPath& path) const;  // without the pairs that no road joins

 private:
  struct Vertex {
    std::size_t city;  // in cityList
    List<i32> neighbours;
    List<std::size_t> roads;  // in roadList, one for each neighbour
  };
  template <class Passes>
  CityPath getPath(i32 startId, i32 endId, Passes passes) const;

  std::unordered_map<i32, Vertex> vertexList_;
};

}  // namespace game
