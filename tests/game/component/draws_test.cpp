/*
 * Checks draws that end on a given prize: spinning wheels, lights running round a ring of markers,
 * and result cards that fly in. A draw is started with a target and a callback, simulated time
 * passes, and the tests compare where it stopped and how often the callback came. That count is
 * shared through the fixture, and a draw must report its end once, even if it is cut short by a
 * new state or has nothing to run over.
 */
#include "engine/core/random.h"
#include "game/component/circle_list.h"
#include "game/component/markers.h"
#include "game/component/prize_lights.h"
#include "game/component/s_table_list.h"
#include "tests/game/component/kit.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct TestPrize final : RowOf<i32> {
  TestPrize() { setSize(40, 40); }
  void fill(const i32&) override {}
};

struct DrawsTest : Desk {
  DrawsTest() { draw({"prize_light"}, 100, 100); }

  // Lays out 16 places in two rows of eight, 50 apart, of which the first given number get prizes.
  // It appends to places, so it is meant to be called once in a test.
  PrizeLights* ringOf(i32 cells, const SpinPace& pace = {}) {
    for (i32 i = 0; i < 16; ++i) places.push_back({static_cast<float>(i % 8) * 50, i < 8 ? 0.f : 50.f});
    prizes = page->addMarkers<TestPrize>({100, 100}, places);
    PrizeLights* lights = page->put({}, make<PrizeLights>(pace));
    fill(lights, cells);
    return lights;
  }
  void fill(PrizeLights* lights, i32 cells) {
    prizes->setItems(List<i32>(static_cast<std::size_t>(cells), 1));
    // The markers need a layout before the lights can cover them, as the lights are placed by the
    // markers' positions.
    player.look();
    lights->cover(*prizes);
  }
  // The highlighted cells.
  List<i32> lit(const PrizeLights* lights) {
    List<i32> all;
    for (const auto& lamp : lights->children())
      for (i32 i = 0; i < std::ssize(places); ++i)
        if (lamp->visible() && placeOf(lamp.get()).contains(Player::middle(prizes->markerAt(i))) &&
            placeOf(lamp.get()).width < 60)
          all.push_back(i);
    return all;
  }
  List<Point> places;
  Markers* prizes = nullptr;
  int landed = 0;
  std::function<void()> hear = [this] { ++landed; };
};

// Tests all wheels, rings and running lights at the speed of their activities.
TEST_F(DrawsTest, EveryWheelLandsOnEverySlot) {
  struct Wheel {
    const char* name = nullptr;
    i32 slots;
    SpinPace pace;
  };
  const Wheel wheels[] = {
      {"lucky wheel", 12, {.run = 0.5, .laps = 1}},
      {"outer ring", 8, {.speed = 19.2f, .landing = 2, .laps = 2, .starts = 8}},
      {"inner ring", 4, {.speed = -19.2f, .landing = 2, .laps = 3, .starts = 4}},
      {"light ring", 16, {}},
      {"small ring", 8, {}},
      {"one slot", 1, {}},
  };
  for (const Wheel& wheel : wheels)
    for (i32 slot = 0; slot < wheel.slots; ++slot) {
      SCOPED_TRACE(Text(wheel.name) + " to " + std::to_string(slot));
      List<float> way;
      landed = 0;
      Spin spin(
          *this, [&](float at) { way.push_back(at); }, wheel.pace);
      spin.follow(DrawPhase::STATE_RECEIVE_ANIMATE, static_cast<std::size_t>(wheel.slots), slot, hear);
      // Stops 0.1 seconds before the planned end and then 0.1 after it, so a callback that comes
      // early or late is noticed.
      player.wait(wheel.pace.run + wheel.pace.landing - 0.1);
      EXPECT_EQ(landed, 0);
      player.wait(0.2);
      EXPECT_EQ(landed, 1);
      EXPECT_EQ(way.back(), static_cast<float>(slot));
      way.pop_back();  // the last step only restarts the counter
      const auto end = static_cast<i32>(way.back()), turns = wheel.pace.speed < 0 ? -1 : 1;
      // A wheel that runs backwards ends on a negative number, and % keeps the sign in C++. With 4
      // slots, -11 gives -3, and adding 4 makes it slot 1.
      EXPECT_EQ((end % wheel.slots + wheel.slots) % wheel.slots, slot) << "where it came to rest";
      // Multiplying by the direction turns a falling path into a rising one, so one comparison
      // serves both directions.
      EXPECT_TRUE(std::ranges::is_sorted(way, [&](float a, float b) {
        return a * static_cast<float>(turns) < b * static_cast<float>(turns);
      })) << "never turns back";
    }
}

TEST_F(DrawsTest, AWheelStaysWithinItsLapsWhateverTheServerNames) {
  float furthest = 0;
  Spin spin(*this, [&](float at) { furthest = std::max(furthest, std::abs(at)); });
  for (i32 phase : {DrawPhase::STATE_RECEIVE_ANIMATE, DrawPhase::STATE_RECEIVE}) {
    // The slot is far beyond the eight that exist. It has to be brought into range first, or the
    // wheel would travel about two thousand million steps.
    spin.follow(phase, 8, INT32_MAX, hear);
    player.wait(2.1);
  }
  EXPECT_EQ(landed, 2);
  EXPECT_LT(furthest, 200);
}

TEST_F(DrawsTest, ALightStopsOnItsCellAndLeavesNoTrail) {
  PrizeLights* lights = ringOf(16);
  for (i32 cell : {0, 5, 15}) {
    lights->spin(cell, hear);
    player.wait(0.9);
    EXPECT_GT(lit(lights).size(), 3u) << "a trail";
    player.wait(1.8);
    EXPECT_THAT(lit(lights), ElementsAre(cell));
  }
  EXPECT_EQ(landed, 3);
  fill(lights, 10);
  EXPECT_THAT(lit(lights), IsEmpty()) << "new prizes are dark";
  // With ten prizes, index 13 lights cell 13 - 10 = 3, while lightIndex still returns the number
  // that was set. A negative index puts the light out.
  lights->setLightIndex(13);
  player.wait(0.5);
  EXPECT_THAT(lit(lights), ElementsAre(3));
  EXPECT_EQ(lights->lightIndex(), 13);
  lights->setLightIndex(-1);
  player.wait(0.5);
  EXPECT_THAT(lit(lights), IsEmpty());
}

TEST_F(DrawsTest, APanelDecidesWhetherTheLightRuns) {
  PrizeLights* lights = ringOf(8);
  lights->follow(DrawPhase::STATE_BEGIN, 2, hear);
  EXPECT_EQ(landed, 1) << "nothing to wait for";
  lights->follow(DrawPhase::STATE_RECEIVE_ANIMATE, 4, hear);
  player.wait(1.5);
  // The repeated state must not restart the spin. It lands 2.2 seconds after the first call, and a
  // restarted one would have had just 0.7 seconds.
  lights->follow(DrawPhase::STATE_RECEIVE_ANIMATE, 4, hear);  // the same state is received again
  player.wait(0.7);
  EXPECT_EQ(landed, 2);
  lights->follow(DrawPhase::STATE_RECEIVE_ANIMATE, 6, hear);
  player.wait(0.5);
  // A state that needs no animation ends the running spin, lights the cell and calls back at once.
  lights->follow(DrawPhase::STATE_RECEIVE, 6, hear);  // the window was closed and reopened in the meantime
  EXPECT_EQ(landed, 3);
  player.wait(3);
  EXPECT_EQ(landed, 3) << "the spin that was cut short calls nobody";
  EXPECT_THAT(lit(lights), ElementsAre(6));
}

TEST_F(DrawsTest, WithoutPrizesTheDrawIsOverAtOnce) {
  PrizeLights* lights = ringOf(0);
  lights->spin(3, hear);
  // There is no function for the next cell here, so wander must finish before it asks for one.
  lights->wander({}, hear);
  Spin(*this, [](float) {}).start(0, 3, hear);
  EXPECT_EQ(landed, 3);
}

TEST_F(DrawsTest, AWanderingLightKeepsToTheCellsItIsGiven) {
  PrizeLights* lights = ringOf(10);
  int steps = 0;
  lights->wander({.seconds = 2, .next = [&] { return ++steps % 2 ? 3 : 7; }}, hear);
  player.wait(1.9);
  EXPECT_EQ(landed, 0);
  // Both cells are lit because the one just left still glows while the next is already on.
  EXPECT_THAT(lit(lights), ElementsAre(3, 7));
  player.wait(0.2);
  EXPECT_EQ(landed, 1);
  EXPECT_NEAR(steps, 40, 8) << "one in 50 ms";
}

TEST_F(DrawsTest, ResultsFlyInOneAfterAnother) {
  struct Card final : Group {
    explicit Card(i32) { setSize(40, 40); }
  };
  auto* cards = page->put({300, 300}, make<STableList>(Point{40, 40}, Point{10, 10}));
  cards->landed.add(this, hear);
  cards->setItems<Card>(List<i32>{1, 2, 3, 4, 5, 6});
  player.wait(0.5);
  EXPECT_TRUE(cards->isRunging() && landed == 0);
  player.wait(0.6);
  EXPECT_EQ(landed, 1);
  // Six cards 40 wide break into a row of five and a row of one. Both rows are centred on x = 300,
  // where the list was put.
  EXPECT_EQ(Player::middle(cards->childAt(2)).x, 300) << "the middle of the first row";
  EXPECT_EQ(Player::middle(cards->childAt(5)).x, 300) << "alone in the second";
  cards->setItems<Card>(List<i32>{1});
  // Hiding drops the cards that are still on their way, so their landing is not reported and the
  // count stays at 1.
  cards->hide();
  player.wait(1);
  EXPECT_EQ(landed, 1);
}

}  // namespace
}  // namespace game
