/*
 * Builds the graph of a map from its parsed files and finds routes in it. initRoadData() fills the
 * public lists and vertexList_, which leads from a city id to the city's index in cityList, its
 * neighbours and the roads to them; every lookup and search relies on that table. The two public
 * path methods only supply the rule for which cities may be entered, and getPath() searches with
 * it. getWalkPath() then turns the resulting city ids into points to walk along.
 */
#include "game/model/world/road_manager.h"

#include <charconv>

#include "engine/core/random.h"
#include "game/model/world/world_model.h"

namespace game {
namespace {

// Parses an integer; truncates fractions and returns 0 for invalid text.
i32 wholeOf(std::string_view text) {
  // from_chars leaves the number untouched when it fails, also for a value out of range. It stops
  // at the first character that does not fit, so "12.7" gives 12.
  i32 number = 0;
  std::from_chars(text.data(), text.data() + text.size(), number);
  return number;
}

// Drops empty parts, so "a;;b;" gives a and b. The parts are views into the text, which must
// outlive them.
List<std::string_view> split(std::string_view text, char separator) {
  List<std::string_view> parts;
  while (!text.empty()) {
    const std::size_t end = std::min(text.find(separator), text.size());
    if (end > 0) parts.push_back(text.substr(0, end));
    // The last part has no separator behind it; end + 1 would then exceed the text.
    text.remove_prefix(std::min(end + 1, text.size()));
  }
  return parts;
}

List<i32> numbersOf(std::string_view text, char separator) {
  List<i32> numbers;
  for (std::string_view part : split(text, separator)) numbers.push_back(wholeOf(part));
  return numbers;
}

template <class T>
const T* withId(const List<T>& records, i32 id) {
  auto at = std::ranges::find(records, id, &T::id);
  return at == records.end() ? nullptr : &*at;
}

// Orders the points of a road, which may have any order in the file, by always adding the nearest one.
void chain(List<Point>& points) {
  // The first point stays where it is. From x = 0, 10, 3, 6 the swaps make 0, 3, 10, 6 and then 0,
  // 3, 6, 10.
  for (auto last = points.begin(); last != points.end() && last + 1 != points.end(); ++last) {
    auto distance = [from = *last](Point to) { return std::hypot(to.x - from.x, to.y - from.y); };
    std::iter_swap(last + 1, std::ranges::min_element(last + 1, points.end(), {}, distance));
  }
}

}  // namespace

List<Xml> RoadManager::getListObject(const Xml& xml, std::string_view root, std::string_view listname) {
  return xml && xml.name() == root ? xml.children(listname) : List<Xml>();
}

List<Point> RoadManager::getRoads(std::string_view pointsText) {
  List<Point> points;
  for (std::string_view item : split(pointsText, ';')) {
    // An item without exactly two numbers is left out, for example "5" or "1|2|3".
    const List<i32> pair = numbersOf(item, '|');
    if (pair.size() == 2) points.push_back({static_cast<float>(pair[0]), static_cast<float>(pair[1])});
  }
  return points;
}

void RoadManager::initRoadData(const Files& files) {
  // The lists are only appended to, so a second run would double them.
  if (!vertexList_.empty()) return;
  for (const Xml& city : getListObject(files.city, "cities", "city")) {
    const i32 id = wholeOf(city["id"]);
    // The index is the one that the city gets by the push_back below. A repeated id is skipped
    // before that, so the first record wins and the indices stay right.
    if (!vertexList_.try_emplace(id, Vertex{cityList.size(), {}, {}}).second) continue;
    cityList.push_back({.id = id,
                        .name = Text(city["name"]),
                        .intro = Text(city["intro"]),
                        .terrain = wholeOf(city["terrain"]),
                        .x = wholeOf(city["x"]),
                        .y = wholeOf(city["y"]),
                        .areaId = wholeOf(city["areaId"]),
                        .precondition = wholeOf(city["precondition"]) != 0});
  }
  for (const Xml& road : getListObject(files.road, "config", "road")) {
    const List<i32> ends = numbersOf(road["city"], '-');
    // Leaves only known cities in the neighbour lists, which is why getPath() can use at() on them
    // without a check.
    if (ends.size() != 2 || !city(ends[0]) || !city(ends[1])) continue;
    // Enters the road at both ends. Neighbours and roads grow together, so the same position in
    // both belongs to one road.
    for (auto [here, there] : {std::pair(ends[0], ends[1]), std::pair(ends[1], ends[0])}) {
      vertexList_[here].neighbours.push_back(there);
      vertexList_[here].roads.push_back(roadList.size());
    }
    roadList.push_back({ends[0], ends[1], getRoads(road["points"])});
  }
  for (const Xml& box : getListObject(files.box, "config", "road")) {
    const Point at{static_cast<float>(wholeOf(box["x"])), static_cast<float>(wholeOf(box["y"]))};
    boxList.push_back({wholeOf(box["id"]), at});
  }
  for (const Xml& fog : getListObject(files.fog, "config", "fog"))
    fogList.push_back({wholeOf(fog["id"]), wholeOf(fog["city"]), numbersOf(fog["cities"], ',')});
  for (const Xml& block : getListObject(files.hideBlocks, "blocks", "block"))
    hideBlockList.push_back({wholeOf(block["x"]), wholeOf(block["y"])});
}

const CityData* RoadManager::city(i32 cityId) const {
  auto at = vertexList_.find(cityId);
  return at == vertexList_.end() ? nullptr : &cityList[at->second.city];
}

const BoxData* RoadManager::box(i32 boxId) const { return withId(boxList, boxId); }
const FogData* RoadManager::fog(i32 fogId) const { return withId(fogList, fogId); }

std::span<const i32> RoadManager::neighbours(i32 cityId) const {
  auto at = vertexList_.find(cityId);
  return at == vertexList_.end() ? std::span<const i32>() : at->second.neighbours;
}

// Breadth-first search. The start itself is not tested.
template <class Passes>
CityPath RoadManager::getPath(i32 startId, i32 endId, Passes passes) const {
  struct Step {
    i32 id;
    std::size_t parent;
  };
  const auto start = vertexList_.find(startId);
  if (start == vertexList_.end()) return {};
  // Steps are never removed from the queue, because the parents are indices into it. The start is
  // its own parent.
  List<Step> queue{{startId, 0}};
  // Indexed by the position in cityList, not by the city id.
  List<char> isVisited(cityList.size());
  isVisited[start->second.city] = true;
  for (std::size_t next = 0; next < queue.size(); ++next) {
    if (queue[next].id == endId) {
      CityPath path{endId};
      // Goes back to the start at index 0. With the steps 1, 4 (parent 0) and 9 (parent 1) it
      // collects 9, 4, 1, which is then reversed. If start and end are equal, the path is that one
      // city.
      for (std::size_t at = next; at > 0; at = queue[at].parent) path.push_back(queue[queue[at].parent].id);
      std::ranges::reverse(path);
      return path;
    }
    const std::span<const i32> around = neighbours(queue[next].id);
    // Begins at a random neighbour and wraps around, so that equally short paths vary. With 3
    // neighbours and 0.5 the order is 1, 2, 0.
    const auto first = static_cast<std::size_t>(randomUnit() * static_cast<double>(around.size()));
    for (std::size_t i = 0; i < around.size(); ++i) {
      const i32 id = around[(first + i) % around.size()];
      // Marked before the test, so a city is tested once at most and a refusal is final. The rule
      // must therefore not depend on the way taken.
      if (std::exchange(isVisited[vertexList_.at(id).city], true)) continue;
      if (passes(id)) queue.push_back({id, next});
    }
  }
  return {};
}

CityPath RoadManager::getPathByAStar(const WorldModel& model, i32 fromId, i32 toId, i32 midCityId) const {
  if (midCityId != 0) return getHangupPathByAStar(model, fromId, toId, false, midCityId);
  const i32 own = model.ownCountry();
  return getPath(fromId, toId, [&](i32 id) {
    const WorldCityInfoData* state = model.cityState(id);
    // These conditions hold for the destination too; only the country does not matter there.
    if (!state || state->unlocked <= 0 || model.isPreconditionCity(id)) return false;
    return state->country == own || id == toId || model.getRainStateById(id);
  });
}

CityPath RoadManager::getHangupPathByAStar(const WorldModel& model, i32 fromId, i32 toId, bool isOffLine,
                                           i32 midCityId) const {
  if (midCityId != 0) {
    CityPath path = getHangupPathByAStar(model, fromId, midCityId, isOffLine);
    const CityPath rest = getHangupPathByAStar(model, midCityId, toId, isOffLine);
    if (path.empty() || rest.empty()) return {};
    // Both halves contain the middle city, so the second one is added without its first: 1, 4 and
    // 4, 9 give 1, 4, 9.
    path.insert(path.end(), rest.begin() + 1, rest.end());
    return path;
  }
  const i32 own = model.ownCountry();
  return getPath(fromId, toId, [&](i32 id) {
    const WorldCityInfoData* state = model.cityState(id);
    if (!state || state->unlocked <= 0 || model.isPreconditionCity(id)) return false;
    // The capital of another side is refused even as the destination and even offline.
    if (state->country != own && model.isCapital(id)) return false;
    return isOffLine || model.isGothroughCity(*state, id == toId);
  });
}

WalkPath RoadManager::getWalkPath(const CityPath& path) const {
  WalkPath walk;
  for (std::size_t i = 1; i < path.size(); ++i) {
    const i32 from = path[i - 1], to = path[i];
    const std::span<const i32> around = neighbours(from);
    const auto at = std::ranges::find(around, to);
    if (at == around.end()) continue;
    // Relies on the neighbours and roads of a vertex having the same order.
    const RoadData& road = roadList[vertexList_.at(from).roads[at - around.begin()]];
    if (road.points.size() < 2) continue;
    // A copy, since the points are reordered for this direction and roadList must keep the file's
    // order.
    List<Point> points = road.points;
    if (road.from != from) std::swap(points[0], points[1]);
    // Moves the far end behind the points between: A, B, p, q becomes A, p, q, B. In chain() the
    // earlier of two equally near points wins, so a point between precedes the end.
    std::rotate(points.begin() + 1, points.begin() + 2, points.end());
    chain(points);
    walk.push_back({from, to, std::move(points)});
  }
  return walk;
}

}  // namespace game
