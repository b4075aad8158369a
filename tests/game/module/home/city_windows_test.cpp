/*
 * Tests the city screens without a server: the buildings of an area, the income modes and the
 * court. Messages are dispatched straight to the client's listeners, and the results are read from
 * display objects found by type through findIn or by name through UIModelLocator. Both fixtures
 * are built on Desk and show their window or screen in the constructor, before any message is
 * dispatched, because the screen has to be listening by then.
 */
#include "game/constant/application_cmd.h"
#include "game/model/player_model_locator.h"
#include "game/model/ui_model_locator.h"
#include "game/module/home/area/build_one_key_item.h"
#include "game/module/home/area/income_modes.h"
#include "game/module/home/area/palace_screen_new.h"
#include "tests/game/component/kit.h"

namespace game {
namespace {

using testing::ElementsAre;

// Searches depth first and returns the first match in child order, or null. The container passed
// in is not tested itself. Where several objects of a type exist, the result depends on the order
// in which they were added.
template <class T>
T* findIn(Container& container) {
  for (const auto& child : container.children()) {
    if (auto* found = dynamic_cast<T*>(child.get())) return found;
    if (auto* inner = dynamic_cast<Container*>(child.get()))
      if (T* found = findIn<T>(*inner)) return found;
  }
  return nullptr;
}

// ---- the buildings of an area

struct BuildingsTest : Desk {
  BuildingsTest() : Desk(1280, 720) {
    window = ViewClassEntry::create("BuildOneKeyComplete");
    window->windowID = 9358;
    window->show(page);
  }
  // The item must be registered under this name, since the result of the lookup is dereferenced
  // unchecked. The optional is empty while no building stands in the place.
  static const std::optional<BuildingInfoData>& farm(int slot) {
    auto* item = UIModelLocator::instance().getUI("are_farm_" + std::to_string(slot));
    return dynamic_cast<BuildOneKeyItem&>(*item).buildingInfoData();
  }
  static void list(i16 area, i16 count) {
    List<BuildingInfoData> buildings;
    // The level repeats the area, so a building's level tells which list it came from.
    for (i16 i = 0; i < count; ++i) buildings.push_back({.index = i, .level = area});
    NResponder::dispatch(ApplicationCMD::GC_AREA_BUILDING_LIST,
                         Of<ApplicationCMD::GC_AREA_BUILDING_LIST>{.areaType = area, .buildings = buildings});
  }
  static void update(const List<BuildingUpdateInfoData>& changes) {
    NResponder::dispatch(ApplicationCMD::GC_BUILDING_INFO_UPDATE,
                         Of<ApplicationCMD::GC_BUILDING_INFO_UPDATE>{.updateInfo = changes});
  }
  Ref<Window> window;
};

TEST_F(BuildingsTest, StandInTheirPlaces) {
  EXPECT_EQ(PlayerModelLocator::instance().curBuildType, 3);
  list(1, 8);  // list of another area
  EXPECT_FALSE(farm(0));
  list(3, 5);
  EXPECT_EQ(farm(4)->index, 4);
  EXPECT_FALSE(farm(5));
  // Nine buildings, with indexes 0 to 8, must still fill place 7, which the list of five left
  // empty.
  list(3, 9);
  EXPECT_TRUE(farm(7));
  window->hide();
  // Hiding the window empties the places, though the items can still be found by name.
  EXPECT_FALSE(farm(0));
}

TEST_F(BuildingsTest, TakeChangesThatAreMeantForThem) {
  list(3, 5);
  update({{.areaType = 1, .index = 0, .level = 8}, {.areaType = 3, .index = 0, .level = 8}});
  EXPECT_EQ(farm(0)->level, 3) << "a list that begins with another area is ignored whole";
  // This list begins with area 3 and is therefore read. Its entry for area 1 is skipped, so place
  // 1 keeps level 3, and the change for index 7 creates no building, because only 0 to 4 were
  // listed.
  update({{.areaType = 3, .index = 0, .level = 4},
          {.areaType = 1, .index = 1, .level = 8},
          {.areaType = 3, .index = 7, .level = 8},
          {.areaType = 3, .index = 9, .level = 8}});
  EXPECT_EQ(farm(0)->level, 4);
  EXPECT_EQ(farm(1)->level, 3);
  EXPECT_FALSE(farm(7));
}

// ---- the work mode of an area

TEST_F(Desk, IncomeModesCostWhatTheirRowsSay) {
  constexpr IncomeLook LOOK{.clock = ClockType::CLOCK_IN_COME_MODE_TIME,
                            .cost = "AreaCity.needCost",
                            .yield = "AreaCity.currentAreaYield",
                            .days = {"AreaCity.days1", "AreaCity.days7", "AreaCity.days30"},
                            .start = "AreaCity.dialogStartConfirm"};
  auto* modes = page->put({}, make<IncomeModes>(page, LOOK));
  // This relies on the cost being the first label inside the modes.
  auto* cost = findIn<SimpleLabel>(*modes);
  modes->show({{1, 120, {10, 60}, ""}, {2, 150, {25, 150}, ""}, {9, 500, {1}, ""}}, 3, 0, 0);
  EXPECT_EQ(cost->text(), "10");
  EXPECT_EQ(modes->rateOf(2), "150%");
  List<RadioButton*> choices;  // four modes, then three durations
  for (const auto& child : modes->children())
    if (auto* choice = dynamic_cast<RadioButton*>(child.get())) choices.push_back(choice);
  ASSERT_EQ(choices.size(), 7u);
  // Both numbers count from 1. The durations follow the four modes, so time 1 is choices[4]:
  // costOf(2, 2) selects choices[1] and choices[5] and reads the second price of row 2, which is
  // 150.
  const auto costOf = [&](std::size_t mode, std::size_t time) {
    choices[mode - 1]->setSelected(true);
    choices[3 + time]->setSelected(true);
    return cost->text();
  };
  EXPECT_EQ(costOf(2, 2), "150");
  EXPECT_EQ(costOf(2, 3), "0") << "no price for this time";
  EXPECT_EQ(costOf(4, 1), "0") << "not offered";
}

// ---- the court

struct PalaceTest : Desk {
  PalaceTest() : Desk(1280, 720) {
    // The paths and pictures are set up before the screen is made, since it uses them while being
    // built.
    ResourcePath::initialize(Xml::parse(
        "<game><atfPath url='art/'><palace url='palace.atf'/><heroHeadImage url='head/{0}.atf'/>"
        "<heroHalfImage url='half/{0}.atf'/><backgrounds url='ground/{0}.atf'/></atfPath></game>"));
    draw({"offcialBg2", "offcialBg3"}, 145, 210);
    screen = make<PalaceScreenNew>();
    screen->show(page);
    details = findIn<PalaceDetails>(*screen);
    List<PalaceCityNewInfoMsgData> posts;
    for (i32 i = 0; i < 20; ++i)
      posts.push_back({.palaceId = i + 1, .officialName = "post", .officialIndex = static_cast<i8>(i)});
    NResponder::dispatch(ApplicationCMD::GC_ENTER_PALACES_NEW,
                         Of<ApplicationCMD::GC_ENTER_PALACES_NEW>{.posts = posts});
    player.look();
  }
  DisplayObject* post(int index) {
    return UIModelLocator::instance().getUI("are_palace_" + std::to_string(index));
  }
  // Returns whether a touch that moves by this distance, and possibly back, opens the details.
  bool opens(DisplayObject* post, Point by, Point back) {
    const Point at = Player::middle(post);
    player.press(at);
    player.touch(TouchPhase::Moved, {at.x + by.x, at.y + by.y});
    player.release({at.x + back.x, at.y + back.y});
    // The backdrop lies directly beneath the details among the screen's children. It shows whether
    // they were opened, and is hidden again afterwards so that the next call starts afresh.
    DisplayObject* backdrop = screen->childAt(screen->getChildIndex(details) - 1);
    const bool isOpen = backdrop->visible();
    backdrop->setVisible(false);
    return isOpen;
  }
  float placeOfDetails(DisplayObject* post) {
    player.tap(post);
    // The tap only selects the post; the details get their content from this message, which the
    // test supplies in place of a server.
    NResponder::dispatch(
        ApplicationCMD::GC_SHOW_OFFICIAL,
        Of<ApplicationCMD::GC_SHOW_OFFICIAL>{
            .palaceId = 7, .attack = 2, .apply = 2, .authority = {}, .deputyOfficialName = Text("aide")});
    EXPECT_TRUE(details->visible());
    // The position is read while the panel is still open, before the tap beside it closes it.
    const float x = details->x();
    player.tap({640, 715});  // beside the panel
    EXPECT_FALSE(details->visible());
    return x;
  }
  Ref<PalaceScreenNew> screen;
  PalaceDetails* details = nullptr;
};

TEST_F(PalaceTest, TellsATapFromAScroll) {
  // Moving 5 both ways covers about 7.1 in a straight line and is still a tap, while 6 downwards
  // is a scroll, so the straight distance does not decide. Coming back to the start does not turn
  // a scroll into a tap again.
  EXPECT_TRUE(opens(post(6), {5, 5}, {5, 5}));
  EXPECT_FALSE(opens(post(6), {0, 6}, {0, 0}));
  EXPECT_EQ(post(6)->alpha(), 1);
}

TEST_F(PalaceTest, ShowsTheDetailsBesideThePost) {
  EXPECT_EQ(placeOfDetails(post(5)), 12 + post(5)->width());
  // The post starts at 12 + 7 * 157 = 1111. A panel of 300 to its right would pass the desk's edge
  // at 1280, so it goes to the left and starts at 811.
  EXPECT_EQ(placeOfDetails(post(12)), 12 + 7 * 157 - 300) << "there is no room to its right";
}

}  // namespace
}  // namespace game
