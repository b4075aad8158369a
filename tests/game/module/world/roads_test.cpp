/*
 * Builds a six-city road map from XML and checks which routes the path search finds on it, and how
 * the points along a road are put in order. The fixture loads the map and gives the player every
 * city; a test then calls hold to change owners, capitals or fog, and searches again. Since hold
 * replaces the whole city list, its settings do not add up from call to call.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/model/player_model_locator.h"
#include "game/model/world/world_model_locator.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

//  1 - 2 - 3 - 6
//  |       |
//  4 ----- 5
struct Roads : testing::Test {
  static constexpr i8 OWN = 1, FOREIGN = 2;
  Roads() {
    PlayerModelLocator::instance().country = OWN;
    RoadManager::Files files;
    // City 1 appears twice, yet the last test expects six cities: a repeated id adds none.
    files.city = Xml::parse(R"(<cities><city id="1"/><city id="2"/><city id="3"/><city id="4"/><city id="5"/>
                               <city id="6" precondition="1"/><city id="1" name="twice"/></cities>)");
    // The points of 1-2 are out of order and include the malformed x. Road 3-99 leads to an
    // undefined city.
    files.road = Xml::parse(R"(<config><road city="1-2" points="0|0;90|0;60|5;x;30|5"/><road city="2-3"/>
                               <road city="1-4"/><road city="4-5"/><road city="5-3"/><road city="3-6"/>
                               <road city="3-99"/></config>)");
    roads.initRoadData(files);
    hold({});
  }
  // No city has id 0, so the default fogged value leaves all six unlocked.
  void hold(const List<i32>& foreign, const List<i32>& capitals = {}, i32 fogged = 0) {
    List<WorldCityInfoData> cities;
    for (i16 id = 1; id <= 6; ++id)
      cities.push_back({.cityID = id,
                        .country = std::ranges::count(foreign, id) ? FOREIGN : OWN,
                        .unlocked = id != fogged});
    map.setCityInfos(cities, capitals);
  }
  CityPath march(i32 from, i32 to, i32 over = 0) { return roads.getPathByAStar(map, from, to, over); }

  WorldModel& map = WorldModelLocator::getInstance();
  RoadManager& roads = map.roadManager();
};

TEST_F(Roads, AMarchCrossesOnlyOwnCitiesAndRuins) {
  EXPECT_THAT(march(1, 3), ElementsAre(1, 2, 3));
  hold({2, 3});
  // City 3 is foreign too, but a goal may be.
  EXPECT_THAT(march(1, 3), ElementsAre(1, 4, 5, 3));
  hold({2, 3, 5});
  EXPECT_THAT(march(1, 3), IsEmpty());
  map.setRuins({{.cityId = 2}}, {});
  EXPECT_THAT(march(1, 3), ElementsAre(1, 2, 3));
}

TEST_F(Roads, FogAndPreconditionsCloseCitiesEvenAsGoals) {
  hold({}, {}, 2);
  EXPECT_THAT(march(1, 2), IsEmpty());
  EXPECT_THAT(march(2, 3), ElementsAre(2, 3));
  EXPECT_THAT(march(3, 6), IsEmpty());
  map.precondition = true;
  EXPECT_THAT(march(3, 6), ElementsAre(3, 6));
  EXPECT_THAT(march(3, 99), IsEmpty());
  EXPECT_THAT(march(99, 3), IsEmpty());
}

TEST_F(Roads, AnAutomaticMarchCrossesForeignCitiesButNoForeignCapital) {
  hold({2, 4, 5});
  EXPECT_THAT(roads.getHangupPathByAStar(map, 1, 3, true), ElementsAre(1, 2, 3));
  // Passing 5 makes the march take the longer way, through city 5.
  EXPECT_THAT(roads.getHangupPathByAStar(map, 1, 3, true, 5), ElementsAre(1, 4, 5, 3));
  hold({2, 4, 5}, {2});
  EXPECT_THAT(roads.getHangupPathByAStar(map, 1, 3, true), ElementsAre(1, 4, 5, 3));
}

TEST_F(Roads, AreWalkedFromEitherEndThroughTheNearestPoints) {
  auto along = [&](const CityPath& path) {
    List<float> xs;
    for (const Leg& leg : roads.getWalkPath(path))
      for (Point point : leg.points) xs.push_back(point.x);
    return xs;
  };
  EXPECT_THAT(along({1, 2}), ElementsAre(0, 30, 60, 90));
  // No road joins 5 and 2, so that step adds no points.
  EXPECT_THAT(along({5, 2, 1}), ElementsAre(90, 60, 30, 0));
  EXPECT_EQ(roads.cityList.size(), 6u);
}

}  // namespace
}  // namespace game
