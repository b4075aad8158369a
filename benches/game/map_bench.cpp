/*
 * Measures the world map with 300 generated cities: dragging, heap allocations, road search, state
 * updates and idle drawing. Each measurement builds its own GeneratedMap, which opens the game
 * world, prepares pictures and roads, replaces the registered map screen and sends armies on their
 * way. Its screen stays null when this fails, and the measurements that need the screen then
 * return a figure beyond their limit. The goals at the end hand these functions to the bench
 * program.
 */
#include <chrono>
#include <thread>

#include "benches/game/home_bench.h"
#include "benches/support/allocations.h"
#include "benches/support/goal.h"
#include "engine/core/loop.h"
#include "framework/util/string_util.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/sound_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/world/map/city_layer.h"
#include "game/module/world/map/land_layer.h"
#include "game/module/world/map/world_base.h"
#include "game/resource/resource_path.h"
#include "tests/support/client_run.h"
#include "tests/support/quad_painter.h"

using namespace game;
using namespace std::chrono_literals;

namespace {

// Exceeds the limit of each goal below, so a failed measurement counts as missed.
constexpr double FAILED = 1000;
constexpr i32 COLUMNS = 20, ROWS = 15, CITIES = COLUMNS * ROWS, ARMIES = 100;
constexpr MapKind KIND = MapKind::Jiuding;  // the largest map

double millisecondsOf(const std::function<void()>& work) {
  const auto begin = std::chrono::steady_clock::now();
  work();
  return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begin).count();
}

// City ids start at 1 and run row by row: city 20 ends the first row at (5760, 60), and city 21
// begins the second at (60, 325).
Point cornerOf(i32 cityId) {
  const i32 column = (cityId - 1) % COLUMNS, row = (cityId - 1) / COLUMNS;
  return {static_cast<float>(60 + column * 300), static_cast<float>(60 + row * 265)};
}

// A grid of cities. Each has roads to the next one and to the one below.
RoadManager::Files generatedFiles() {
  Text cities, roads;
  auto join = [&](i32 from, i32 to) {
    const Point a = cornerOf(from), b = cornerOf(to);
    // The points are both ends and then one that lies 20 to the right of their middle and 20 below
    // it. Cities 1 and 2 give (130, 120), (430, 120) and (300, 140).
    roads +=
        StringUtil::substitute("<road city='{0}-{1}' points='{2}|{3};{4}|{5};{6}|{7}'/>", from, to, a.x + 70,
                               a.y + 60, b.x + 70, b.y + 60, (a.x + b.x) / 2 + 90, (a.y + b.y) / 2 + 80);
  };
  for (i32 id = 1; id <= CITIES; ++id) {
    cities += StringUtil::substitute("<city id='{0}' name='City {0}' terrain='{1}' x='{2}' y='{3}'/>", id,
                                     1 + id % 4, cornerOf(id).x, cornerOf(id).y);
    // The last column has no next city; without this check, city 20 would be joined to city 21 at
    // the other end of the next row.
    if (id % COLUMNS != 0) join(id, id + 1);
    if (id + COLUMNS <= CITIES) join(id, id + COLUMNS);
  }
  RoadManager::Files files;
  files.city = Xml::parse("<cities>" + cities + "</cities>");
  files.road = Xml::parse("<config>" + roads + "</config>");
  return files;
}

// Returns the state of all cities. Each turn changes the country of every city and the cities that burn.
List<WorldCityInfoData> stateOfCities(i32 turn, bool isAtWar) {
  // In turn 0, city 9 has country 1 and burns in war; in turn 1 it has country 2, and city 8 burns
  // instead.
  List<WorldCityInfoData> cities;
  for (i16 id = 1; id <= CITIES; ++id)
    cities.push_back({.cityID = id,
                      .country = static_cast<i8>(1 + (id + turn) % 3),
                      .unlocked = 1,
                      .fighting = isAtWar && (id + turn) % 9 == 0});
  return cities;
}

// Uses the home map's pictures for all blocks.
void borrowPictures() {
  // Reduces an address to the part from its last "media/" up to the query, the form used for the
  // keys and targets of the map.
  auto pathOf = [](MapKind kind, const Text& name) {
    const Text address = traitsOf(kind).picture(0, name);
    const Text path = address.substr(address.rfind("media/"));
    return path.substr(0, path.find('?'));
  };
  SubstituteMap pictures{{pathOf(KIND, "block_bg"), {pathOf(MapKind::Home, "block_bg"), {}}}};
  // The columns 8 to 11 reuse the pictures of the columns 0 to 3, so block_9_3 shows block_1_3.
  for (i32 column = 0; column < 12; ++column)
    for (i32 row = 0; row < 8; ++row)
      pictures[pathOf(KIND, StringUtil::substitute("block_{0}_{1}", column, row))].url =
          pathOf(MapKind::Home, StringUtil::substitute("block_{0}_{1}", column % 8, row));
  ResourcePath::setSubstituteMap(std::move(pictures));
}

struct GeneratedMap : ClientRun, Owner {
  explicit GeneratedMap(bool isAtWar = true) : ClientRun({.headless = true}, {.isWatched = true}) {
    List<i32> functions;
    for (i32 id = 1; id < 520; ++id) functions.push_back(id);
    GameFuncModelLocator::instance().setOpenlist(functions);
    if (!open(ScreenType::GAMEWORLD_SCREEN)) return;
    borrowPictures();
    model.setKind(KIND);
    model.roadManager().initRoadData(generatedFiles());

    const i32 id = traitsOf(KIND).screen;
    // Replaces the screen registered under this id, so that open(id) creates the WorldBase that is
    // measured.
    ScreenManager::unRegisterScene(id);
    ScreenManager::registScreen(id, [] { return make<WorldBase>(KIND); });
    // Simulates the server's updates.
    setInterval(this, 100, [=, this] { model.setCityInfos(stateOfCities(0, isAtWar)); });
    const bool isOpen = open(id);
    endAll();
    if (!isOpen) return;
    screen = static_cast<WorldBase*>(ScreenManager::getScene(id));
    for (i32 army = 0; isAtWar && army < ARMIES; ++army) {
      // Each army goes 86 cities ahead, wrapping after 300: from 1 to 87, but from 217 to 3. The
      // last one starts at city 298, so all ids are valid.
      const i32 from = 1 + army * 3, to = 1 + (from + 85) % CITIES;
      mediator.runTo(model.roadManager().getWalkPath(mediator.getOfflinePath(from, to, true)), army + 1);
    }
    Application::setFrameRate(1000);
    // Counts drawn frames, because a turn of the main loop may pass without one.
    Application::stage().beforeFrame.add(this, [this] { ++frames; });
  }
  // The marches and the substitutes are kept outside this object and would outlast it.
  ~GeneratedMap() override {
    mediator.clearMarches();
    ResourcePath::setSubstituteMap({});
  }

  // Waits for everything that the new view loads, so that loading does not fall into a measurement
  // that follows.
  void lookAt(i32 cityId) {
    mediator.resetMapPlaceByID(cityId);
    while (!hasAllArrived()) Application::turn(1);
    Application::screenshot();
  }
  void drawFrame() {
    for (const int before = frames; frames == before;) Application::turn();
  }
  // The x coordinate grows by 2 a step from 500 to 738 and is back at 500 at step 120.
  static Point toAndFro(int step) { return {static_cast<float>(500 + step % 120 * 2), 380}; }

  // Must be declared before mediator, which is initialized from it.
  WorldModel& model = modelOf(MapFamily::Cross);
  WorldMediator& mediator = WorldMediator::of(model);
  WorldBase* screen = nullptr;
  int frames = 0;
};

constexpr i32 MIDDLE = CITIES / 2;

double dragFrame() {
  constexpr int FRAMES = 240;
  GeneratedMap map;
  // The goal divides this by homeFrame(), which returns 1000 when it fails. A plain FAILED would
  // then give 1 and meet the goal; the square gives 1000.
  if (!map.screen) return FAILED * FAILED;
  map.lookAt(MIDDLE);
  Application::touch(1, TouchPhase::Began, map.toAndFro(0));
  auto drag = [&] {
    for (int step = 0; step < FRAMES; ++step) {
      Application::touch(1, TouchPhase::Moved, map.toAndFro(step));
      map.drawFrame();
    }
    Application::screenshot();  // waits until the driver has drawn the frame
  };
  // The first round is not timed, so that work done only once does not count.
  drag();
  return millisecondsOf(drag) / FRAMES;
}

double dragAllocations() {
  GeneratedMap map;
  if (!map.screen) return FAILED;
  // Stops the mixer's thread, which would be included in the measurement.
  SoundModelLocator::instance().activeSoundAndMusic(false);
  map.lookAt(MIDDLE);
  Stage& stage = Application::stage();
  QuadPainter painter;
  int step = 0;
  // Drives the stage directly instead of through Application::turn(), so only touches, the frame
  // signal and drawing into the painter are counted.
  auto frame = [&] {
    stage.touch(1, TouchPhase::Moved, map.toAndFro(++step));
    stage.flushTouches();
    frameSignal()(1.0 / 60);
    painter.clear();
    stage.drawFrame(painter);
  };
  stage.touch(1, TouchPhase::Began, map.toAndFro(0));
  // Two rounds of 200 frames fill caches and load what the drag brings into view; only the third
  // round counts.
  for (int round = 0; round < 2; ++round) {
    allocationsOf(frame);
    while (!hasAllArrived()) Application::turn(1);
  }
  return allocationsOf(frame);
}

// Drags the map from corner to corner while its blocks load. Returns the longest time of a frame.
double longestFrame() {
  // A stroke of 30 steps moves the finger by (-600, -420), so ten strokes can move the map by up
  // to 6000 by 4200.
  constexpr Point FROM{1000, 600}, STEP{-20, -14};
  GeneratedMap map;
  if (!map.screen) return FAILED;
  map.lookAt(1);
  Application::setFrameRate(60);
  double longest = 0;
  for (int stroke = 0; stroke < 10; ++stroke) {
    Point finger = FROM;
    Application::touch(1, TouchPhase::Began, finger);
    for (int step = 0; step < 30; ++step) {
      finger = {finger.x + STEP.x, finger.y + STEP.y};
      Application::touch(1, TouchPhase::Moved, finger);
      // Times each turn on its own; the pause of a millisecond between turns is left out.
      for (const int before = map.frames; map.frames == before; std::this_thread::sleep_for(1ms))
        longest = std::max(longest, millisecondsOf([] { Application::turn(); }));
    }
    Application::touch(1, TouchPhase::Ended, finger);
  }
  const Rect view = map.screen->view();
  // The figure counts only if the view has reached the right edge, within one pixel. Otherwise the
  // drag did not cross the map.
  return view.x + view.width >= static_cast<float>(traitsOf(KIND).width) - 1 ? longest : FAILED;
}

double roadTime() {
  constexpr int SEARCHES = 200;
  GeneratedMap map(false);
  CityPath path;
  const double time = millisecondsOf([&] {
    for (int search = 0; search < SEARCHES; ++search) path = map.mediator.getOfflinePath(1, CITIES, true);
  });
  // The shortest way from corner to corner takes 19 roads across and 14 down, so it visits 34
  // cities, both ends included.
  return path.size() == COLUMNS + ROWS - 1 ? time / SEARCHES : FAILED;
}

double newStateTime() {
  constexpr int TURNS = 20;
  GeneratedMap map;
  if (!map.screen) return FAILED;
  double time = 0;
  for (i32 turn = 1; turn <= TURNS; ++turn) {
    // The list is built and the frame drawn outside the timed part. Each state differs from that
    // of the turn before.
    List<WorldCityInfoData> cities = stateOfCities(turn, true);
    time += millisecondsOf([&] { map.model.setCityInfos(std::move(cities)); });
    map.drawFrame();
  }
  return time / TURNS;
}

// The interval of the map goes on applying the same state, so the goal also demands that an
// unchanged state causes no drawing.
double framesAtRest() {
  GeneratedMap map(false);
  if (!map.screen) return FAILED;
  map.lookAt(MIDDLE);
  Clock::advance(10'000);  // the secretary's message is over
  // Lets the map settle; the share itself is not used. Frames are counted from the reset that
  // follows.
  coreShare(2);
  map.frames = 0;
  coreShare(3);
  return map.frames;
}

const Goal DRAG{"map of 300 cities and 100 armies: a frame of dragging, against the home screen in motion", 2,
                [] { return dragFrame() / homeFrame(); }};
const Goal MEMORY{"map: allocations in a frame of dragging", 0, dragAllocations};
const Goal LONGEST{"map: milliseconds of the longest frame of a drag across it", 33, longestFrame};
const Goal ROAD{"map: milliseconds to find a road across it", 1, roadTime};
const Goal STATE{"map: milliseconds to apply a new state of all cities", 16.7, newStateTime};
const Goal REST{"map: frames drawn in three seconds in which nothing moves", 0, framesAtRest};

}  // namespace
