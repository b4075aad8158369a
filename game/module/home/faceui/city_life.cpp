/*
 * Builds one image for each row of a fixed table and poses it as a function of a shared clock.
 * wake() starts a periodic check, the check connects step() to the frame signal, and step()
 * advances the clock and poses everything. When the city is no longer seen, step() first slows the
 * clock to a halt and then disconnects itself; the images keep their last pose.
 */
#include "game/module/home/faceui/city_life.h"

#include <cmath>

#include "engine/app/application.h"
#include "engine/core/watching.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"

namespace game {

enum class Moves : u8 { Waves, Walks, Flies, Rises, Turns };
struct Motion {
  Moves moves;
  const char* picture = nullptr;  // a texture, or the prefix of a numbered sequence
  float x, y;                     // position in the city; for moving things the starting point
  // 0 means the thing stays in place, so 0 itself cannot be a destination.
  float toX = 0;
  float speed = 0;  // in points per second
  // Must stay below the clock's starting value of 60: a negative time could not be converted to a
  // picture index in pose().
  float late = 0;   // delay in seconds relative to others of the same kind
};

namespace {

constexpr float POSES = 8;  // animation frames per second
constexpr float WEST = -40, EAST = 1880;

constexpr Motion MOTIONS[] = {
    {Moves::Waves, "life_flag", 900, 548},
    {Moves::Waves, "life_flag", 986, 548, 0, 0, 0.4f},
    {Moves::Waves, "life_flag", 660, 316, 0, 0, 0.7f},
    {Moves::Waves, "life_flag", 1220, 316, 0, 0, 0.2f},
    {Moves::Waves, "life_ripple", 480, 400},
    {Moves::Waves, "life_ripple", 496, 512, 0, 0, 0.3f},
    {Moves::Waves, "life_ripple", 558, 694, 0, 0, 0.5f},
    {Moves::Waves, "life_ripple", 564, 840, 0, 0, 0.1f},
    {Moves::Waves, "life_ripple", 514, 984, 0, 0, 0.6f},
    {Moves::Walks, "life_right", WEST, 644, EAST, 20, 20},
    {Moves::Walks, "life_right", WEST, 644, EAST, 20, 21},
    {Moves::Walks, "life_right", WEST, 644, EAST, 20, 22},
    {Moves::Walks, "life_left", EAST, 638, WEST, 18, 30},
    {Moves::Walks, "life_left", EAST, 638, WEST, 18, 31.1f},
    {Moves::Walks, "life_left", EAST, 780, WEST, 21, 8},
    {Moves::Walks, "life_left", EAST, 780, WEST, 21, 9},
    {Moves::Walks, "life_left", EAST, 780, WEST, 21, 10},
    {Moves::Walks, "life_right", WEST, 787, EAST, 19, 44},
    {Moves::Flies, "life_bird", WEST, 262, EAST, 58},
    {Moves::Flies, "life_bird", WEST, 276, EAST, 58, 0.6f},
    {Moves::Flies, "life_bird", WEST, 254, EAST, 58, 1.1f},
    {Moves::Flies, "life_bird", WEST, 210, EAST, 44, 41},
    {Moves::Flies, "life_bird", WEST, 222, EAST, 44, 41.7f},
    {Moves::Rises, "life_smoke", 838, 532},
    {Moves::Rises, "life_smoke", 838, 532, 0, 0, 1.4f},
    {Moves::Rises, "life_smoke", 838, 532, 0, 0, 2.8f},
    {Moves::Rises, "life_smoke", 1410, 733, 0, 0, 0.5f},
    {Moves::Rises, "life_smoke", 1410, 733, 0, 0, 2.5f},
    {Moves::Turns, "life_wheel", 560, 584, 0, 0.5f},
};

// Drops missing pictures, so that a sequence with gaps still plays; if nothing is left, the
// constructor skips the thing.
List<Ref<Texture>> picturesOf(const TextureResource& resource, const Text& name) {
  List<Ref<Texture>> all = resource.getTextures(name);
  std::erase(all, nullptr);
  return all;
}

}  // namespace

CityLife::CityLife(const TextureResource& pictures) {
  for (const Motion& motion : MOTIONS) {
    List<Ref<Texture>> steps = picturesOf(pictures, motion.picture);
    if (steps.empty()) continue;
    auto image = make<Image>(steps.front());
    image->setTouchable(false);
    // Things stand on their bottom centre, so y is where they touch the ground; the wheel turns
    // about its middle.
    image->setPivot(steps.front()->width() / 2,
                    steps.front()->height() * (motion.moves == Moves::Turns ? 0.5f : 1));
    // The pointer into the table stays valid because MOTIONS has static storage.
    things_.push_back({image, motion.y, &motion, std::move(steps)});
    pose(things_.back());
  }
  NResponder::add(ApplicationCMD::ONSTAGETOUCH_BEGIN, this, &CityLife::wake);
  NResponder::add(ApplicationCMD::ON_GAME_ACTIVATE, this, &CityLife::wake);
}

void CityLife::start() {
  isShown_ = true;
  wake();
}

// Halts at once, without slowing down. time_ and pace_ are kept, so a later start continues from
// the same poses.
void CityLife::stop() {
  isShown_ = false;
  clearTimer(std::exchange(watch_, 0));
  frameSignal().remove(this, &CityLife::step);
}

void CityLife::wake() {
  constexpr i64 GLANCE = 250;  // checked regularly, because there is no event for all windows
  if (!isShown_) return;
  if (!watch_) watch_ = setInterval(this, GLANCE, &CityLife::watch);
  // Checks immediately as well, so a touch does not wait 250 ms for the first look.
  watch();
}

void CityLife::watch() {
  const bool isThere = isWatched() && Application::isActive();
  isSeen_ = isThere && WindowManager::currentWindow() == -1;
  if (isSeen_) frameSignal().add(this, &CityLife::step);
  // An open window alone keeps the timer running, since its closing has to be noticed here. With
  // nobody watching the timer ends, and a touch or the return of the application starts it again.
  if (!isThere) clearTimer(std::exchange(watch_, 0));
}

void CityLife::step(double seconds) {
  // Takes one second from rest to full speed. At pace 0.5, a frame of 0.25 s raises it to 0.75 and
  // moves the clock by 0.1875 s.
  pace_ = std::clamp(pace_ + (isSeen_ ? seconds : -seconds), 0., 1.);
  time_ += seconds * pace_;
  for (const Thing& thing : things_) pose(thing);
  if (pace_ == 0 && !isSeen_) frameSignal().remove(this, &CityLife::step);
}

// Birds and smoke are not shown while the city rests, because they cannot stand still.
void CityLife::pose(const Thing& thing) const {
  constexpr double SMOKE_TIME = 4.2, SMOKE_WAY = 56;
  const Motion& motion = *thing.motion;
  Image& image = *thing.image;
  const double time = time_ - motion.late;
  auto step = static_cast<std::size_t>(time * POSES) % thing.steps.size();
  image.setTexture(thing.steps[step]);
  float x = motion.x, y = motion.y;
  if (motion.toX != 0) {
    // Starts over after the full distance. At time 60, a guard with delay 20 and speed 20 has gone
    // 800 of 1920 points and stands at x = 760.
    double way = std::fmod(time * motion.speed, std::abs(motion.toX - motion.x));
    x += static_cast<float>(motion.toX > motion.x ? way : -way);
  }
  switch (motion.moves) {
    case Moves::Flies:
      y += static_cast<float>(8 * std::sin(time * 0.9));
      image.setAlpha(static_cast<float>(pace_));
      break;
    case Moves::Rises: {
      // Age runs from 0 to 1 in 4.2 s. At 0.5 the puff is 6.5 points to the right and 28 up, at
      // scale 0.75 and half its opacity. Delays of 1.4 and 2.8 space three puffs evenly.
      double age = std::fmod(time, SMOKE_TIME) / SMOKE_TIME;
      x += static_cast<float>(26 * age * age), y -= static_cast<float>(SMOKE_WAY * age);
      image.setScale(static_cast<float>(0.35 + 0.8 * age));
      image.setAlpha(static_cast<float>((1 - age) * pace_));
      break;
    }
    // Here speed is an angle per second, not a distance.
    case Moves::Turns: image.setRotation(static_cast<float>(time * motion.speed)); break;
    default: break;
  }
  image.setPosition(x, y);
}

}  // namespace game
