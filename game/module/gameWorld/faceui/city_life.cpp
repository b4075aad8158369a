/*
 * Animates the small scenery of the home city from one table of motions. The constructor makes an
 * image for each entry that has textures, and between start() and stop() a timer poses them. Since
 * step() adds nothing up, skipped ticks do no harm: after a pause things appear where the clock
 * puts them. Touches merely refresh the time that keeps the scene moving.
 */
#include "game/module/gameWorld/faceui/city_life.h"

#include <cmath>

#include "framework/core/responder/n_responder.h"
#include "game/common/managers/window_manager.h"
#include "game/constant/application_cmd.h"

namespace game {

enum class Moves : u8 { Waves, Walks, Flies, Rises, Turns };
// A toX of 0 means no travel, so no path may end at exactly 0. For Turns, speed is rotation per
// second instead of points.
struct Motion {
  Moves moves;
  const char* picture;  // one, or several whose names count on from 00
  float x, y;           // in the city; of what walks or flies, where it begins
  float toX = 0;
  float speed = 0;  // points a second
  float late = 0;   // seconds behind the others of its kind
};

namespace {

constexpr i64 STEP = 50;    // milliseconds; nothing here moves so fast that more would show
constexpr float POSES = 8;  // of flags, legs and wings, a second
constexpr float WEST = -40, EAST = 2080;

// Delays keep things with the same picture out of step: at speed 26, a walker 1.2 seconds late
// follows 31.2 points behind. The smoke delays 0, 1.4 and 2.8 divide its 4.2 second cycle evenly.
constexpr Motion MOTIONS[] = {
    {Moves::Waves, "life_flag", 868, 440},
    {Moves::Waves, "life_flag", 1146, 440, 0, 0, 0.4f},
    {Moves::Waves, "life_flag", 500, 318, 0, 0, 0.7f},
    {Moves::Waves, "life_flag", 1560, 318, 0, 0, 0.2f},
    {Moves::Waves, "life_ripple", 372, 420},
    {Moves::Waves, "life_ripple", 338, 474, 0, 0, 0.3f},
    {Moves::Waves, "life_ripple", 388, 640, 0, 0, 0.5f},
    {Moves::Waves, "life_ripple", 344, 820, 0, 0, 0.1f},
    {Moves::Waves, "life_ripple", 322, 900, 0, 0, 0.6f},
    {Moves::Walks, "life_right", WEST, 560, EAST, 26},
    {Moves::Walks, "life_right", WEST, 560, EAST, 26, 1.2f},
    {Moves::Walks, "life_right", WEST, 560, EAST, 26, 2.4f},
    {Moves::Walks, "life_left", EAST, 548, WEST, 24, 30},
    {Moves::Walks, "life_left", EAST, 548, WEST, 24, 31.4f},
    {Moves::Walks, "life_left", EAST, 752, WEST, 28, 8},
    {Moves::Walks, "life_left", EAST, 752, WEST, 28, 9.2f},
    {Moves::Walks, "life_left", EAST, 752, WEST, 28, 10.4f},
    {Moves::Walks, "life_right", WEST, 740, EAST, 25, 44},
    {Moves::Flies, "life_bird", WEST, 120, EAST, 58},
    {Moves::Flies, "life_bird", WEST, 138, EAST, 58, 0.6f},
    {Moves::Flies, "life_bird", WEST, 112, EAST, 58, 1.1f},
    {Moves::Flies, "life_bird", WEST, 210, EAST, 44, 21},
    {Moves::Flies, "life_bird", WEST, 224, EAST, 44, 21.7f},
    {Moves::Rises, "life_smoke", 850, 566},
    {Moves::Rises, "life_smoke", 850, 566, 0, 0, 1.4f},
    {Moves::Rises, "life_smoke", 850, 566, 0, 0, 2.8f},
    {Moves::Rises, "life_smoke", 598, 834, 0, 0, 0.5f},
    {Moves::Rises, "life_smoke", 598, 834, 0, 0, 2.5f},
    {Moves::Turns, "life_wheel", 290, 838, 0, 0.5f},
};

List<Ref<Texture>> picturesOf(const TextureResource& resource, const Text& name) {
  List<Ref<Texture>> all = resource.getTextures(name);
  // Null textures must go, since pose() picks by index and the constructor takes an empty list as
  // the sign to skip the entry.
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
    // The pivot is the middle of the foot, so x and y tell where a thing stands and smoke grows
    // upwards from its base. A wheel needs its centre to turn in place.
    image->setPivot(steps.front()->width() / 2,
                    steps.front()->height() * (motion.moves == Moves::Turns ? 0.5f : 1));
    // The pointer into the table stays valid because MOTIONS lives as long as the program.
    things_.push_back({image, motion.y, &motion, std::move(steps)});
    pose(things_.back(), 0);
  }
  NResponder::add(ApplicationCMD::ONSTAGETOUCH_BEGIN, this, [this] { touched_ = Clock::millis(); });
}

void CityLife::start() {
  // Opening counts as a touch; otherwise a long absence would leave the scene frozen until the
  // next tap.
  touched_ = Clock::millis();
  if (!timer_) timer_ = setInterval(this, STEP, &CityLife::step);
}
// Zeroing the id lets start() set a new timer later.
void CityLife::stop() { clearTimer(std::exchange(timer_, 0)); }

void CityLife::step() {
  // The timer keeps running here, so movement resumes by itself after a touch or once the window
  // is gone.
  if (Clock::millis() - touched_ > PATIENCE || WindowManager::currentWindow() != -1) return;
  // Double matters: around a million seconds a float moves in steps of 0.0625, coarser than the
  // 0.05 between ticks.
  const double seconds = static_cast<double>(Clock::millis()) / 1000;
  for (const Thing& thing : things_) pose(thing, seconds);
}

void CityLife::pose(const Thing& thing, double seconds) {
  constexpr double SMOKE_TIME = 4.2, SMOKE_WAY = 80;
  const Motion& motion = *thing.motion;
  Image& image = *thing.image;
  // The 60 exceeds the largest delay, 44, so time stays positive even for the first pose at 0. A
  // negative value could not be cast to an index.
  const double time = seconds + 60 - motion.late;
  // At time 60.3 this is pose 482; with three textures the one at index 2 shows.
  auto step = static_cast<std::size_t>(time * POSES) % thing.steps.size();
  image.setTexture(thing.steps[step]);
  float x = motion.x, y = motion.y;
  if (motion.toX != 0) {
    // The way wraps at the full distance. At speed 26 and time 100, 2600 modulo 2120 is 480, so a
    // walker from -40 stands at 440.
    double way = std::fmod(time * motion.speed, std::abs(motion.toX - motion.x));
    x += static_cast<float>(motion.toX > motion.x ? way : -way);
  }
  switch (motion.moves) {
    case Moves::Flies: y += static_cast<float>(8 * std::sin(time * 0.9)); break;
    case Moves::Rises: {
      // Age runs from 0 to 1 and starts over. Halfway, the smoke is 40 points up, 6.5 to the
      // right, at scale 1.05 and half transparent.
      double age = std::fmod(time, SMOKE_TIME) / SMOKE_TIME;
      x += static_cast<float>(26 * age * age), y -= static_cast<float>(SMOKE_WAY * age);
      image.setScale(static_cast<float>(0.5 + 1.1 * age));
      image.setAlpha(static_cast<float>(1 - age));
      break;
    }
    case Moves::Turns: image.setRotation(static_cast<float>(time * motion.speed)); break;
    default: break;
  }
  image.setPosition(x, y);
}

}  // namespace game
