/*
 * Moves and draws a general and his soldiers as figures at a distance from the middle of the
 * field. Orders such as enter, charge and leave set goals through takePlaces; advance then walks
 * the figures there, and render mirrors them by side. The troops of a rank decide how many of its
 * men stand. The fallen are kept apart from the ranks, so they can finish their animation after
 * their rank is gone.
 */
#include "game/module/battle/playback/field_army.h"

namespace game {
namespace {

// DEPTH limits the span of the ranks: the last one stands at 140 + 250 = 390 at most, in front of
// the general at 470.
constexpr float MELEE = 52, FRONT = 140, STEP = 74, DEPTH = 250, GENERAL = 470, BEYOND = 640;
constexpr float LANE = 44, SLANT = 9;
constexpr int MIDDLE_LANE = 2;
constexpr int GENERALS_LANE = 4;  // the nearest lane, because the list of heroes covers those behind it
// The order in which the soldiers of a rank fall, by lane.
constexpr int FALLS_AS[FieldArmy::MEN] = {4, 2, 0, 1, 3};
// 88 units in 0.32 seconds, or 275 per second.
constexpr float PACE = (FRONT - MELEE) / FieldArmy::CHARGE;
constexpr float LIES = 1.4f, FADES = 0.5f, FLINCHES = 0.25f;
constexpr u32 BAR_COLORS[] = {0xE8452C, 0x4A9BFF};

Matrix at(const Matrix& matrix, Point place) { return matrix * Matrix{1, 0, 0, 1, place.x, place.y}; }

}  // namespace

void FieldArmy::Figure::advance(float seconds) {
  time += seconds;
  if (distance != goal) {
    // Stops exactly at the goal, so that comparing the two floats for equality works here and in
    // isMarching.
    distance = distance < goal ? std::min(goal, distance + speed * seconds)
                               : std::max(goal, distance - speed * seconds);
    if (move != Move::Run) begin(Move::Run);
  } else if (move == Move::Run || (move == Move::Attack && time > 2 * BLOW) ||
             (move == Move::Hurt && time > FLINCHES)) {
    begin(Move::Idle);
  }
}

int FieldArmy::Rank::standing() const {
  // Rounds up, so that a rank with troops left shows at least one man: of 1000, 401 leave (2005 +
  // 999) / 1000 = 3 men and 400 leave 2.
  return static_cast<int>(std::clamp<i64>((i64{hp} * MEN + hpMax - 1) / hpMax, 0, MEN));
}

void FieldArmy::wear(Ref<Reel> men, Ref<Reel> general) {
  men_ = std::move(men);
  generalReel_ = std::move(general);
}

void FieldArmy::enter(const List<HeroSoldierData>& soldiers) {
  ranks_.clear();
  for (const HeroSoldierData& soldier : soldiers) {
    if (soldier.soldierHp <= 0) continue;
    Rank& rank = ranks_.emplace_back();
    rank.hp = soldier.soldierHp;
    rank.hpMax = std::max(soldier.soldierMaxHp, soldier.soldierHp);
    rank.shownShare = static_cast<float>(rank.hp) / static_cast<float>(rank.hpMax);
  }
  isPresent_ = true;
  isCharging_ = isWithdrawing_ = false;
  // The flags must be reset before the goals are set, and the distances below are derived from the
  // goals.
  takePlaces(BEYOND / MARCH_IN);
  for (Rank& rank : ranks_) rank.distance = rank.goal + BEYOND;
  general_.distance = GENERAL + BEYOND;
}

void FieldArmy::leave() {
  if (!std::exchange(isPresent_, false)) return;
  // Without ranks he is defeated and joins the fallen where he stands; otherwise isWithdrawing_
  // keeps the army drawn until he has left.
  if (ranks_.empty()) return fall(generalReel_, general_.distance, GENERALS_LANE);
  isWithdrawing_ = true;
  takePlaces(BEYOND / MARCH_IN);
}

void FieldArmy::clear() {
  ranks_ = {};
  fallen_.fill({});
  men_ = generalReel_ = nullptr;
  isPresent_ = isWithdrawing_ = false;
  changed();
}

void FieldArmy::takePlaces(float speed) {
  const float away = isWithdrawing_ ? 2 * BEYOND : 0;
  // Six ranks would need 5 * 74 = 370, so their step shrinks to 250 / 5 = 50. A single rank must
  // not divide by 0.
  const float step = std::min(STEP, DEPTH / std::max(1, ranks() - 1));
  float distance = FRONT + away;
  for (Rank& rank : ranks_) {
    rank.goal = std::exchange(distance, distance + step);
    rank.speed = speed;
  }
  if (isCharging_ && !isWithdrawing_ && !ranks_.empty()) ranks_[0].goal = MELEE;
  general_.goal = GENERAL + away;
  general_.speed = speed;
}

i64 FieldArmy::troops() const {
  i64 sum = 0;
  for (const Rank& rank : ranks_) sum += rank.hp;
  return sum;
}

// Lower positions are nearer, and ranks are drawn diagonally.
Point FieldArmy::place(float distance, int lane) const {
  const auto offset = static_cast<float>(lane - MIDDLE_LANE);
  // At distance 140, lane 4 lies at (-158, 88) for location 0 and at (122, 88) for the other.
  return {(location_ == 0 ? -distance : distance) - offset * SLANT, offset * LANE};
}

Point FieldArmy::placeOf(int rank) const {
  return place(has(rank) ? ranks_[rank].distance : FRONT, MIDDLE_LANE);
}

Point FieldArmy::placeOfGeneral() const { return place(GENERAL, GENERALS_LANE); }

bool FieldArmy::isMarching() const {
  // The general is not considered, so an army without ranks does not hold up a round.
  return isPresent_ &&
         std::ranges::any_of(ranks_, [](const Rank& rank) { return rank.distance != rank.goal; });
}

void FieldArmy::charge(bool forward) {
  isCharging_ = forward;
  // An army that is still marching in keeps its higher speed.
  if (isPresent_) takePlaces(general_.distance == general_.goal ? PACE : general_.speed);
}

void FieldArmy::strike() {
  if (!ranks_.empty()) ranks_[0].begin(Move::Attack);
}

void FieldArmy::command() { general_.begin(Move::Attack); }

void FieldArmy::suffer(int index, i32 troopsLeft) {
  if (!has(index)) return;
  Rank& rank = ranks_[index];
  const int before = rank.standing();
  const bool isHurt = troopsLeft < rank.hp;
  // A rank without troops stays in the list until closeRanks, so the indices of the others remain
  // valid during the round.
  rank.hp = std::max(troopsLeft, 0);
  rank.hpMax = std::max(rank.hpMax, rank.hp);
  if (isHurt && rank.move != Move::Attack) rank.begin(Move::Hurt);
  // From 5 men to 3, those numbered 4 and 3 fall, in lanes 0 and 4. Healing lets nobody fall.
  for (int lane = 0; lane < MEN; ++lane)
    if (FALLS_AS[lane] >= rank.standing() && FALLS_AS[lane] < before) fall(men_, rank.distance, lane);
}

void FieldArmy::fall(const Ref<Reel>& reel, float distance, int lane) {
  fallen_[nextFallen_++ % fallen_.size()] = {reel, distance, lane};
}

bool FieldArmy::closeRanks() {
  // If no rank is defeated, the front one stays in the middle for the next round.
  if (std::erase_if(ranks_, [](const Rank& rank) { return rank.hp == 0; }) == 0) return false;
  charge(false);
  return true;
}

void FieldArmy::advance(float seconds) {
  for (Rank& rank : ranks_) {
    rank.advance(seconds);
    const float share = static_cast<float>(rank.hp) / static_cast<float>(rank.hpMax);
    // A loss drains at one full bar per second, while a gain shows at once.
    rank.shownShare = std::max(share, rank.shownShare - seconds);
  }
  general_.advance(seconds);
  if (general_.distance == general_.goal) isWithdrawing_ = false;
  for (Fallen& man : fallen_)
    if (man.reel && (man.time += seconds) > LIES + FADES) man.reel = nullptr;
  changed();
}

void FieldArmy::settle() {
  // Even at PACE this covers 2750 units, more than the longest way. It also removes the fallen and
  // updates the bars.
  constexpr float LONG_ENOUGH = 10;
  advance(LONG_ENOUGH);
}

Rect FieldArmy::contentBounds(const Matrix& matrix) const {
  return matrix.bounds({location_ == 0 ? -BEYOND : 0, -4 * LANE, BEYOND, 7 * LANE});
}

void FieldArmy::drawFigure(Painter& painter, const DrawState& state, const Reel& reel, const Figure& figure,
                           int lane) const {
  const bool loops = figure.move == Move::Idle || figure.move == Move::Run;
  // Small delays, so that the soldiers do not move simultaneously.
  const float lag = static_cast<float>(FALLS_AS[lane]) * (loops ? 0.13f : -0.012f);
  Matrix matrix = at(state.matrix, place(figure.distance, lane));
  // Figures running away from the middle turn round.
  if (figure.move == Move::Run && figure.goal > figure.distance) matrix = matrix * Matrix{-1, 0, 0, 1, 0, 0};
  reel.move(figure.move, location_).draw(painter, matrix, state.alpha, figure.time + lag, loops);
}

void FieldArmy::drawBars(Painter& painter, const DrawState& state) const {
  constexpr float WIDTH = 52, HEIGHT = 6;
  for (const Rank& rank : ranks_) {
    if (rank.hp == 0) continue;
    const Matrix matrix = at(state.matrix, place(rank.distance, MEN - 1));
    auto bar = [&](float share, u32 color) {
      painter.rect({-WIDTH / 2, 14, WIDTH * share, HEIGHT}, matrix, packColor(color, state.alpha));
    };
    painter.rect({-WIDTH / 2 - 1.5f, 12.5f, WIDTH + 3, HEIGHT + 3}, matrix,
                 packColor(0x120806, 0.8f * state.alpha));
    // Lies under the coloured bar, so the part that sticks out is the recent loss.
    bar(rank.shownShare, 0xFFF0C0);
    bar(static_cast<float>(rank.hp) / static_cast<float>(rank.hpMax), BAR_COLORS[location_ != 0]);
  }
}

void FieldArmy::render(Painter& painter, const DrawState& state) {
  for (const Fallen& man : fallen_) {
    if (!man.reel) continue;
    // Fades at the end: after 1.65 seconds, (1.9 - 1.65) / 0.5 = 0.5.
    const float alpha = state.alpha * std::min(1.f, (LIES + FADES - man.time) / FADES);
    man.reel->move(Move::Die, location_)
        .draw(painter, at(state.matrix, place(man.distance, man.lane)), alpha, man.time, false);
  }
  if (!isPresent_ && !isWithdrawing_) return;
  // Far lanes come first, and in each the rearmost rank, so that nearer soldiers cover those
  // behind.
  for (int lane = 0; lane < MEN; ++lane)
    for (auto rank = ranks_.rbegin(); rank != ranks_.rend(); ++rank)
      if (FALLS_AS[lane] < rank->standing()) drawFigure(painter, state, *men_, *rank, lane);
  drawFigure(painter, state, *generalReel_, general_, GENERALS_LANE);
  drawBars(painter, state);
}

}  // namespace game
