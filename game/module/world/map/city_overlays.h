#pragma once
#include <bitset>
#include <span>

#include "game/base/timer_clock.h"
#include "game/module/world/map/map_piece.h"

namespace game {

class MarkView;
class WorldCityItem;
class WorldModel;

// All that can stand on a city for a while, from the lowest to the topmost.
enum class Overlay : u8 {
  Ruins,
  RuinsPlate,
  Booty,
  Mourning,
  Building,
  Tower,
  Garrison,
  Tribe,
  CopyEntry,
  ColonyEntry,
  Peddler,
  RandomEvent,
  JiudingEvent,
  Fief,
  TreasureBox,
  Colony,
  CountryCopy,
  KillDz,
  Ghosts,
  WorldBoss,
  Storehouse,
  League,
  Sentiment,
  Activity,
  FarArmy,
  Hammer,
  JiudingCountry,
  DreamBox,
  DreamHead,
};
inline constexpr std::size_t OVERLAYS = static_cast<std::size_t>(Overlay::DreamHead) + 1;

// What one of them shows: a picture, below it a line of text, below that a bar. Each may be missing.
struct Mark {
  PictureName picture = {};
  PictureSource face = {};             // a head, within the picture
  Text text = {};                      // markup; {0} is the time
  std::optional<ClockKey> clock = {};  // that counts down; without a text the time stands alone
  std::optional<i64> since = {};       // or the moment from which the time counts up
  bool warns = false;                  // the time is green, and red in its last ten minutes
  std::optional<double> share = {};    // of the bar
  double period = 0;                   // or the seconds in which the bar fills as the clock runs out
  Text barText = {};
  Text glow = {};                   // the name of the light behind it
  std::optional<Point> place = {};  // on the map, for one that does not stand at its row's place
  bool operator==(const Mark&) const = default;
};

// The overlays of one city. They keep no state: each refresh reads the models.
class CityOverlays {
 public:
  explicit CityOverlays(WorldCityItem& city) : city_(city) {}
  // Calls onChange when a model other than the map's own has news for them.
  static void watch(Owner* owner, WorldModel& map, const std::function<void()>& onChange);

  void refresh();
  bool shows(Overlay overlay) const { return shown_[static_cast<std::size_t>(overlay)]; }
  bool isRebuilding() const;  // a capital of the far army's war

 private:
  MarkView* make(Overlay overlay);
  static void stackUp(std::span<MarkView* const> above);

  WorldCityItem& city_;
  std::bitset<OVERLAYS> shown_;
  std::array<MarkView*, OVERLAYS> views_{};
};

}  // namespace game
