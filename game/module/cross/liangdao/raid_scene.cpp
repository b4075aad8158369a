/*
 * Plays the raid as a chain of steps. play starts two tweens, the end of the convoy's tween calls
 * strike, a timer leads on to showHaul, and a last timer puts the figures back and calls the
 * caller's callback. The tweens move the groups, while tick, called from outside, advances the
 * pictures and texts. The later steps hang on playback_, so reset can break the chain off.
 */
#include "game/module/cross/liangdao/raid_scene.h"

#include <cmath>

#include "engine/core/watching.h"
#include "engine/tween/tween.h"
#include "game/component/looks.h"
#include "game/constant/color_util.h"
#include "game/constant/sound_type.h"
#include "game/model/sound_model_locator.h"

namespace game {
namespace {

constexpr i32 SOLDIERS = 201001, CARTS = 402001, STRIKE = 252;
constexpr i32 TO_THE_LEFT = 1;
constexpr Point SOLDIERS_STAND{1220, 600}, CONVOY_COMES{1040, 130};
// Troupe keeps a span and no copy, so these arrays must outlive it.
constexpr Point SOLDIERS_AT[] = {{0, 0}, {-50, 30}, {-100, 60}, {-150, 90}};
constexpr Point CARTS_AT[] = {{0, 0}, {40, 60}, {135, 65}};
constexpr Point AMBUSHES[RaidScene::ROADS] = {{859, 220}, {589, 360}, {315, 495}};
constexpr Point FLANK{230, 40};           // offset from the convoy at which the soldiers attack
constexpr i64 BLOWS = 600, MOURNS = 100;  // milliseconds

Matrix at(const Matrix& matrix, Point place) { return matrix * Matrix{1, 0, 0, 1, place.x, place.y}; }

}  // namespace

void Troupe::play(Move move, i32 times) {
  move_ = move;
  times_ = times;
  time_ = 0;
  changed();
}

void Troupe::advance(float seconds) {
  const AnimationClip& shown = clip(move_);
  const auto pictureAt = [&](double time) { return std::floor(time / shown.seconds * shown.frames.size()); };
  const float before = std::exchange(time_, time_ + seconds);
  // Two rounds of a clip of 0.5 seconds end at 1.0. play redraws by itself, hence the return.
  if (times_ > 0 && time_ >= shown.seconds * times_) return play(Move::Idle);
  // Redraws only when the picture changes. With 10 pictures in one second, going from 0.52 to 0.58
  // stays on picture 5, while 0.64 needs picture 6.
  if (pictureAt(before) != pictureAt(time_)) changed();
}

void Troupe::render(Painter& painter, const DrawState& state) {
  for (const Point& place : places_)
    clip(move_).draw(painter, at(state.matrix, place), state.alpha, time_, true);
}

RaidScene::RaidScene(Parts* view) : Group(view) {
  setTouchable(false);
  convoy_ = addGroup({});
  carts_ = convoy_->put({}, make<Troupe>(packets_.soldiers(CARTS), TO_THE_LEFT, CARTS_AT));
  soldiers_ = put({SOLDIERS_STAND.x, SOLDIERS_STAND.y},
                  make<Troupe>(packets_.soldiers(SOLDIERS), TO_THE_LEFT, SOLDIERS_AT));
  flashes_ = put({}, make<Flashes>());
  words_ = put({}, make<RisingTexts>(Looks::OVER_SCENE, 30.f));
  // Must come last, as it uses the parts created above.
  reset();
}

void RaidScene::reset() {
  playback_.endAll();
  killTweensOf(convoy_);
  killTweensOf(soldiers_);
  words_->clear();
  rest();
}

// Leaves the rising texts alone, unlike reset, so the loot text can go on rising after the raid.
void RaidScene::rest() {
  flashes_->clear();
  soldiers_->play(Move::Idle);
  soldiers_->setPosition(SOLDIERS_STAND.x, SOLDIERS_STAND.y);
  convoy_->setVisible(false);
  convoy_->setPosition(CONVOY_COMES.x, CONVOY_COMES.y);
}

void RaidScene::tick() {
  if (!isWatched()) return;
  const i64 now = Clock::millis();
  // A long gap counts as a quarter of a second at most, so figures do not jump after a pause; a
  // clock set back counts as 0.
  const float seconds =
      std::clamp(static_cast<float>(now - std::exchange(lastTick_, now)) / 1000, 0.f, 0.25f);
  soldiers_->advance(seconds);
  if (convoy_->visible()) carts_->advance(seconds);
  flashes_->advance(seconds);
  words_->advance(seconds);
}

void RaidScene::play(i32 road, const Text& haul, std::function<void()> onOver) {
  reset();
  haul_ = haul;
  onOver_ = std::move(onOver);
  convoy_->setVisible(true);
  carts_->play(Move::Run);
  soldiers_->play(Move::Run);
  // Road 1 brings the convoy to (979, 250) and the soldiers to (1209, 290) in a third of a second;
  // road 3 takes a full second.
  const Point& ambush = AMBUSHES[road - 1];
  const Point convoy{ambush.x + 120, ambush.y + 30};
  const double seconds = static_cast<double>(road) / ROADS;
  tween(soldiers_, seconds).x(convoy.x + FLANK.x).y(convoy.y + FLANK.y).ease(ease::linear);
  tween(convoy_, seconds)
      .x(convoy.x)
      .y(convoy.y)
      .ease(ease::linear)
      .onComplete(&playback_, &RaidScene::strike);
}

void RaidScene::strike() {
  flashes_->add(packets_.skill(STRIKE), {convoy_->x() + 50, convoy_->y() + 50});
  carts_->play(Move::Idle);
  soldiers_->play(Move::Attack, 2);
  SoundModelLocator::instance().playBlow();
  setTimeout(&playback_, BLOWS, &RaidScene::showHaul);
}

void RaidScene::showHaul() {
  flashes_->clear();
  carts_->play(Move::Hurt, 1);
  soldiers_->play(Move::Idle);
  words_->add(haul_, {convoy_->x() + 60, convoy_->y() - 40}, ColorUtil::RED);
  setTimeout(&playback_, MOURNS, [this] {
    rest();
    // The callback is taken out before it runs, so it may start another raid and store a new one.
    if (auto over = std::exchange(onOver_, {})) over();
  });
}

}  // namespace game
