/*
 * Draws armies that stand or walk on a map. A walk is not added up frame by frame: the time since
 * its start multiplied by the speed gives the distance, and advance finds the leg on which that
 * falls, so slow frames cause no lag. The layer advances its armies together and listens to the
 * frame signal only while it is on the stage and one of them moves. After placing an army or
 * sending it off, a derived layer must call advance itself.
 */
#include "game/module/world/map/army.h"

#include "engine/core/clock.h"
#include "engine/core/loop.h"
#include "game/component/g_label.h"

namespace game {
namespace {

constexpr float REACH = 100;
constexpr float POLE = 5;     // in the picture of a flag
constexpr float BEHIND = 11;  // the middle of the army
constexpr i64 STEP = 140;     // milliseconds

}  // namespace

Army::Army(const char* sort, i32 country) {
  for (std::size_t step = 0; step < steps_.size(); ++step)
    steps_[step] = texture(PictureFamily{"army_", "army_hero00"}[sort + ("0" + std::to_string(step))]);
  ring_ = addCentred({}, "army_chosen");
  ring_->setVisible(false);
  flag_ = addImage({-BEHIND - POLE, -92}, PictureFamily{"army_flag_", "army_flag_0"}[country]);
  figure_ = add<MapPiece>();
  soldiers_ = figure_->add<Image>(steps_[0] ? steps_[0] : Texture::white());
  soldiers_->setPosition(-46, -64);
  title_ = addLabel({-90, 8, 180}, {}, {.style = Looks::OVER_SCENE, .align = Align::Center, .size = 16});
  title_->setTouchable(false);
}

void Army::setTitle(const Text& title) { title_->setText(title); }
void Army::setChosen(bool isChosen) { ring_->setVisible(isChosen); }

void Army::standAt(Point place) {
  points_.clear();
  place_ = place;
}

void Army::walk(List<Point> points, i64 start, double speed) {
  points_ = std::move(points);
  // Point 0 is the start, so the first goal is point 1. A list with one point makes the army stand
  // there at the next advance, and an empty one leaves it where it is.
  next_ = 1;
  passed_ = distance_ = 0;
  start_ = start;
  speed_ = speed;
}

void Army::walk(const WalkPath& path, i64 start, double speed) {
  List<Point> points;
  // Where a leg begins at the point that ended the last one, the point occurs twice; advance skips
  // such a stretch of no length.
  for (const Leg& leg : path) points.insert(points.end(), leg.points.begin(), leg.points.end());
  walk(std::move(points), start, speed);
}

void Army::advance(const Rect& view) {
  const bool wasMoving = isMoving();
  float heading = figure_->scaleX();
  if (wasMoving) distance_ = static_cast<float>(static_cast<double>(Clock::millis() - start_) * speed_);
  // With the points (0,0), (100,0), (100,50) and a distance of 120, the first stretch is used up,
  // passed_ becomes 100 and the remaining 20 give the place (100,20). next_ and passed_ are kept,
  // so the next call goes on from there.
  while (isMoving()) {
    if (next_ >= points_.size()) {
      standAt(points_.back());
      break;
    }
    const Point from = points_[next_ - 1], to = points_[next_];
    const float length = std::hypot(to.x - from.x, to.y - from.y), rest = distance_ - passed_;
    if (rest < length && length > 0) {
      place_ = {from.x + (to.x - from.x) * rest / length, from.y + (to.y - from.y) * rest / length};
      // Turns only if the stretch runs sideways by more than a quarter of its length, so a nearly
      // vertical one keeps the old heading.
      if (std::abs(to.x - from.x) > length / 4) heading = to.x < from.x ? -1 : 1;
      break;
    }
    passed_ += length;
    ++next_;
  }

  setVisible(isInView(view, place_, REACH));
  if (visible()) {
    setPosition(place_.x, place_.y);
    figure_->setScaleX(heading);
    flag_->setX((heading < 0 ? BEHIND : -BEHIND) - POLE);  // not mirrored, because it bears a character
    // The clock picks one of four pictures, each for 140 ms, so a cycle takes 560 ms. A standing
    // army shows the first.
    const Ref<Texture>& step =
        steps_[isMoving() ? static_cast<std::size_t>(Clock::millis() / STEP) % steps_.size() : 0];
    if (step && step != soldiers_->texture()) soldiers_->setTexture(step);
  }
  // Later, for whoever hears of it may take the army away.
  if (wasMoving && !isMoving() && onArrival) setTimeout(this, 0, [self = Ref(this)] { self->onArrival(); });
}

Army* ArmyLayer::addArmy(const char* sort, i32 country) {
  return armies_.emplace_back(add<Army>(sort, country));
}

void ArmyLayer::removeArmy(Army* army) {
  // Off the list before the child goes, because advance follows the bare pointers in it.
  std::erase(armies_, army);
  army->endAll();
  removeChild(army, true);
}

void ArmyLayer::removeAllSoldier() {
  while (!armies_.empty()) removeArmy(armies_.back());
}

void ArmyLayer::setView(const Rect& view) {
  view_ = view;
  advance();
}

void ArmyLayer::advance() {
  bool isAnyMoving = false;
  for (Army* army : armies_) {
    army->advance(view_);
    isAnyMoving |= army->isMoving();
  }
  onAdvanced();
  const bool ticks = isAnyMoving && stage();
  // The signal is touched only when the state changes, so repeated calls within a frame don't add
  // the listener twice.
  if (std::exchange(isTicking_, ticks) == ticks) return;
  if (ticks)
    frameSignal().add(this, &ArmyLayer::advance);
  else
    frameSignal().remove(this, &ArmyLayer::advance);
}

void ArmyLayer::onRemovedFromStage() {
  frameSignal().remove(this, &ArmyLayer::advance);
  // Reset, so that the advance on returning to the stage can add the listener again.
  isTicking_ = false;
}

}  // namespace game
