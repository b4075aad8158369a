/*
 * Checks the battlefield of the resource war in two ways: Field lays out the map on a bare stage
 * without a realm, while ResourceWar and GrainRoad run windows and purchases against one. The
 * state of the war lives in war(), which the tests share, so Field clears it before and after each
 * test. A layout goes from setAreas() through makeItem() to upDateByDictionary(), in this order,
 * because the later steps build on what the first has stored.
 */
#include <gmock/gmock.h>

#include "game/component/g_button.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/consume_type.h"
#include "game/constant/window_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/cross/resourceWorld/resource_battle_map.h"
#include "game/module/cross/resourceWorld/resource_battle_model_locator.h"
#include "game/net/message/crossteambattle.h"
#include "tests/support/game_stage.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {

using namespace CrossresourceGCMessage;
using realm::Session;
using testing::ElementsAre;

// The battlefield on a stage of 400 x 300.
struct Field : testing::Test, GameStage {
  Field() : GameStage(400, 300), resources(make<TextureResource>(WarPiece::TEXTURES)) {
    war() = {};
    ResourcePath::initialize(Xml::parse(
        "<game><atfPath url='art/'><resourceBattle url='{0}.atf'/><characterHeadImage url='{0}.atf'/>"
        "<heroHeadImage url='{0}.atf'/></atfPath></game>"));
    map = page->put({}, make<ResourceBattleMap>());
  }
  ~Field() override { war() = {}; }

  void layOut(i32 cells, const List<ResourceAreaInfoData>& areas = {}) {
    war().setAreas(cells, areas);
    // The number of cells is read back from war(), as setAreas() may settle on another than it was
    // given: 2'000'000'000 ends at 4096 or less.
    map->makeItem(war().areaNum);
    map->upDateByDictionary();
  }
  // Fills the field with areas. Their ids are 100 x row + column. The data of the main area is stored in cell
  // 4_4.
  void fill(i32 side) {
    List<ResourceAreaInfoData> areas;
    for (i32 row = 0; row < side; ++row)
      for (i32 column = 0; column < side; ++column) {
        // The main area covers rows 4 and 5 of columns 4 and 5, but a single entry stands for its
        // four cells. A side of 10 thus gives 97 areas for 100 cells.
        const bool isMain = row == 4 && column == 4;
        if (isMain || row < 4 || row > 5 || column < 4 || column > 5)
          areas.push_back({.id = 100 * row + column, .x = row, .y = column, .icon = isMain ? 101 : 1});
      }
    layOut(side * side, areas);
  }
  Point mapAt() const { return {map->x(), map->y()}; }
  int targets() {
    int count = 0;
    for (ResourceBattleAreaItem* item : all<ResourceBattleAreaItem>(*map)) {
      const DisplayObject* mark = item->getChildByName("res_target");
      // A cell without a mark counts as no target, just like one whose mark is hidden.
      count += mark && mark->visible();
    }
    return count;
  }

  Ref<TextureResource> resources;
  ResourceBattleMap* map = nullptr;
};

TEST_F(Field, IsADiamondWithACellForEveryArea) {
  // Ten cells need a side of 4, as 3 x 3 holds nine. A step in row or column moves a cell by 97
  // sideways and 48.5 down, so 2_1 lies at 291 + 97 x (2 - 1) = 388 and 48.5 x 3 = 145.5. Rows
  // fill up in order, which makes 2_1 the tenth cell and leaves no 2_2.
  layOut(10);
  EXPECT_EQ(war().bigMapWidth, 776);
  EXPECT_EQ(war().bigMapHeight, 388);
  const std::pair<const char*, Point> CELLS[] = {
      {"0_0", {291, 0}}, {"0_1", {194, 48.5}}, {"1_0", {388, 48.5}}, {"2_1", {388, 145.5}}};
  for (const auto& [name, at] : CELLS) {
    const DisplayObject* cell = map->getAreaPoint(name);
    ASSERT_TRUE(cell) << name;
    EXPECT_EQ((Point{cell->x(), cell->y()}), at) << name;
  }
  EXPECT_FALSE(map->getAreaPoint("2_2"));

  layOut(1, {{.id = 7, .x = 2, .y = 4}});  // the server sends fewer areas than expected
  EXPECT_TRUE(map->getAreaPoint("2_4"));
  layOut(2'000'000'000, {{.id = 7, .x = 1'000'000'000, .y = -3}});
  EXPECT_LE(war().areaNum, 4096);
}

TEST_F(Field, LooksAtTheLordsOwnAreaElseAtTheLowestOfHisTeam) {
  const Long lord(1, 2), other(1, 3);
  PlayerModelLocator::instance().roleUUID = lord;
  auto centreAfter = [&](List<TeamMemberInfoData> team) {
    // The team has to be stored before the field is filled, since the layout chooses where to
    // look.
    war().battleNums = std::move(team);
    fill(10);
    return mapAt();
  };
  const auto middleOf = [&](const char* name) {
    const DisplayObject* cell = map->getAreaPoint(name);
    // A cell measures 197 x 97, so its corner belongs at 101.5, 101.5 on the stage, and the map is
    // shifted by the difference.
    return Point{(400 - 197) / 2.f - cell->x(), (300 - 97) / 2.f - cell->y()};
  };
  EXPECT_EQ(centreAfter({}), middleOf("4_4"));
  // The lord has no area yet, and his empty entry must not count as one. Of 604 and 305 the lower
  // wins, which is row 3, column 5. In the next case his own 604 goes before the lower 305.
  EXPECT_EQ(centreAfter({{.id = other, .areaID = 604}, {.id = lord}, {.id = other, .areaID = 305}}),
            middleOf("3_5"));
  EXPECT_EQ(centreAfter({{.id = other, .areaID = 305}, {.id = lord, .areaID = 604}}), middleOf("6_4"));
}

TEST_F(Field, NeighboursOfTheTeamsAreasCanBeAttacked) {
  fill(10);
  const auto targetsOf = [&](i32 areaId) {
    map->upDateMineIcon({{.id = Long(1, 2), .areaID = areaId}});
    return targets();
  };
  // The 4 x 4 cells around the main area less its own four give 12, so diagonal neighbours count.
  EXPECT_EQ(targetsOf(404), 12);    // around the main area's four cells
  EXPECT_EQ(targetsOf(306), 8);     // its neighbour at the lower left is a cell of the main area
  EXPECT_EQ(targetsOf(99'999), 0);  // an unknown area
}

TEST_F(Field, HeldAtAnEdgeItWaitsForTheFingerToComeBack) {
  fill(10);
  map->move(0, 0);  // the upper left corner
  player.press({200, 150});
  player.touch(TouchPhase::Moved, {300, 150});
  EXPECT_EQ(map->x(), 0);
  // The shift is measured from where the finger went down, at 200. At 210 it is still 10 beyond
  // the edge and the map rests; at 150 it has moved by -50. Measured from the last position, 300,
  // the map would already have moved here.
  player.touch(TouchPhase::Moved, {210, 150});
  EXPECT_EQ(map->x(), 0);
  player.touch(TouchPhase::Moved, {150, 150});
  EXPECT_EQ(map->x(), -50);
  player.release({150, 150});
}

// ---- against the realm

struct ResourceWar : testing::Test, RealmRun {
  List<Long> saved;
  void SetUp() override {
    realm.server.on(CrossteambattleCGMessage::CG_TEAM_BATTLE_SAVE_TEAM_MEMBER,
                    [this](Session&, const List<Long>& members) { saved = members; });
    war().headerIndex = 0;
  }
};

TEST_F(ResourceWar, TheTeamIsChangedInACopyAndTakesNobodyTwice) {
  const TeamMemberInfoData first{.id = Long(0, 1), .name = "First"}, third{.id = Long(0, 3), .name = "Third"};
  tell(GC_CROSS_ADJUEST_TEAM_PANEL,
       {.battleCount = 4,
        .members = {first, {}, third},
        .officials = {{.id = Long(0, 3), .playerName = "Third"}, {.id = Long(0, 5), .playerName = "Fifth"}}});
  pass(1000);
  tap("Save");
  // The empty place between the two members isn't sent.
  EXPECT_THAT(saved, ElementsAre(Long(0, 1), Long(0, 3)));
  tap("Third");  // already there: the first tap on this name selects his slot, the second his row
  tap("Fifth");
  tap("Save");
  EXPECT_EQ(std::ranges::count(saved, Long(0, 3)), 1);
  EXPECT_EQ(std::ranges::count(saved, Long(0, 5)), 1);
  // The shared list keeps its three entries, the empty one included, although the window has saved
  // another team.
  EXPECT_EQ(war().battleNums.size(), 3u);
}

TEST_F(ResourceWar, NothingIsPaidForMinesThatAreEmpty) {
  const auto price = [&] { return realm.server.sale(ConsumeType::RESOURCE_BATTLE_YJ)->price(session(), {}); };
  EXPECT_GT(price(), 0);
  CrossresourceCGMessage::CG_CROSS_RESOURCE_REQ_ALL_EXPLOIT_BONUS();
  pass(1000);
  // A price below zero, not zero, means that there is nothing to sell.
  EXPECT_LT(price(), 0);
}

struct GrainRoad : testing::Test, RealmRun {};

TEST_F(GrainRoad, ARaidThatIsNotAnsweredCanBeTriedAgain) {
  // The sale goes through but sends no reply, so the button has to be released by time alone.
  realm.server.sells(ConsumeType::JIE_LIANG_DAO, 5, [](Session&) {});
  WindowManager::showWindow(WindowType::WINDOW_JIE_LIANG_ROAD);
  pass(1000);
  tap("Send");
  pass(1000);
  auto& road = dynamic_cast<GButton&>(*find("road3"));
  tap("road3");
  pass(500);
  tap("Confirm");
  pass(1000);
  EXPECT_FALSE(road.isEnabled());
  pass(5000, 100);
  EXPECT_TRUE(road.isEnabled());
}

}  // namespace
}  // namespace game
