/*
 * Shows four ways to present a draw: a light that runs round a ring, a light that wanders over a
 * board, a turning wheel and cards that fly in. For the ring, the board and the wheel the result
 * is picked here with randomBelow and passed to the component as an index, so the animation only
 * presents it. The upper bound of each such call has to equal the number of prizes laid out.
 */
#include "engine/core/random.h"
#include "gallery/kit_page.h"
#include "game/component/circle_list.h"
#include "game/component/markers.h"
#include "game/component/prize_lights.h"
#include "game/component/s_table_list.h"

using namespace engine;
using namespace game;

namespace {

struct SamplePrize final : RowOf<i32> {
  SamplePrize() { setSize(76, 76); }
  // Members are initialised in the order they are declared, so the card is added before the icon
  // and lies under it.
  GImage* ground = addPanel({0, 0, 76, 76}, Panel::Card);
  ItemIcon* icon = addItem({6, 6, 64, 64});
  void fill(const i32& number) override {
    icon->show(Goods(BonusInfoData{number % 2 ? i16(1) : i16(3), number, {}}));
  }
};

List<i32> prizes(i32 count) {
  List<i32> all;
  // Gives 101, 202, 303 and so on; as odd and even alternate, neighbouring cells get the two
  // different goods that SamplePrize::fill chooses between.
  for (i32 number = 1; number <= count; ++number) all.push_back(number * 100 + number);
  return all;
}

void describeLights(Group& page) {
  // The points go clockwise from the top left corner, and their order gives each prize its index.
  // The step of 84 is the cell of 76 and a gap of 8.
  constexpr Point RING[] = {{0, 0},     {84, 0},    {168, 0},  {252, 0}, {252, 84}, {252, 168},
                            {252, 252}, {168, 252}, {84, 252}, {0, 252}, {0, 168},  {0, 84}};
  Group* ring = gallery::section(page, "A light that runs to the prize", {0, 0, 360, 380});
  auto* around = ring->addMarkers<SamplePrize>({}, RING);
  around->setItems(prizes(12));
  auto* light = ring->put({}, make<PrizeLights>());
  light->cover(*around);
  light->setLightIndex(3);
  ring->addButton({90, 142, 148, 50}, Text("Draw"), [light] { light->spin(randomBelow(12), {}); });

  constexpr Point BOARD[] = {{0, 0},    {84, 0},   {168, 0}, {252, 0},  {0, 84},    {84, 84},
                             {168, 84}, {252, 84}, {0, 168}, {84, 168}, {168, 168}, {252, 168}};
  Group* board = gallery::section(page, "A light that wanders", {374, 0, 360, 380});
  auto* cells = board->addMarkers<SamplePrize>({}, BOARD);
  cells->setItems(prizes(12));
  auto* wandering = board->put({}, make<PrizeLights>());
  wandering->cover(*cells);
  board->addButton({90, 262, 148, 50}, Text("Draw"), [wandering] {
    wandering->wander({.seconds = 2}, [wandering] {
      // The index is drawn only when the two seconds of wandering are over, and the flash comes
      // after it so that it marks the new cell.
      wandering->setLightIndex(randomBelow(12));
      wandering->flash();
    });
  });

  Group* turning = gallery::section(page, "A wheel that turns", {748, 0, 302, 380});
  auto* wheel = turning->put({135, 150}, CircleList::of<SamplePrize>(true));
  wheel->setItems(prizes(8));
  wheel->setScale(0.85f);
  // The button's lambda holds a copy of the shared pointer, which keeps the Spin alive after this
  // function returns.
  auto spin = std::make_shared<Spin>(
      *wheel, [wheel](float at) { wheel->setSelectedPosition(at); },
      SpinPace{.speed = 19, .landing = 2, .laps = 2, .starts = 8});
  turning->addButton({61, 125, 148, 50}, Text("Draw"), [spin] { spin->start(8, randomBelow(8), {}); });

  Group* results = gallery::section(page, "Results that fly in", {0, 394, 1050, 242});
  auto* cards = results->put({420, 92}, make<STableList>(Point{76, 76}, Point{10, 10}));
  struct Card final : Group {
    explicit Card(i32 number) { put({}, make<SamplePrize>())->setData(number); }
  };
  results->addButton({860, 70, 148, 50}, Text("Draw ten"), [cards] { cards->setItems<Card>(prizes(10)); });
  cards->setItems<Card>(prizes(10));
}

const gallery::Page draws{"Kit: draws", [] { return gallery::kitPage(describeLights); }};

}  // namespace
