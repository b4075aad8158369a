/*
 * Moves and flips three cards with tweens and timeouts. Each animation first calls lie(), which
 * cancels the one before and puts the cards at their places, so a new one can start at any moment.
 * The callback of the caller then runs after a fixed time, chosen longer than the tweens, and not
 * when a tween reports its end.
 */
#include "game/module/events/luckyCard/lucky_card_animation.h"

#include "engine/core/random.h"
#include "engine/tween/tween.h"

namespace game {
namespace {
constexpr double FLIP = 0.16;  // seconds for each half of the flip
}

// Both sides are shifted by half their size, so that the origin is the centre and the flip narrows
// the card towards its middle.
LuckyCardRender::LuckyCardRender(Parts* view) : Group(view) {
  face_ = addGroup({-WIDTH / 2, -HEIGHT / 2});
  face_->addImage({0, 0, WIDTH, HEIGHT}, "card_face");
  icon_ = face_->addItem({35, 42, 110, 110});
  name_ = face_->addLabel({14, 168, WIDTH - 28, 40}, {},
                          {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  back_ = addGroup({-WIDTH / 2, -HEIGHT / 2}, {.hidden = true});
  back_->addImage({0, 0, WIDTH, HEIGHT}, "card_back");
}

void LuckyCardRender::show(const BonusInfoData& reward) {
  const Goods goods(reward);
  icon_->show(goods);
  name_->setText(goods.name());
  name_->setColor(goods.color());
}

void LuckyCardRender::turn(bool toFace) {
  isFaceUp_ = toFace;
  face_->setVisible(toFace);
  back_->setVisible(!toFace);
}

// The new side is recorded at once, even if the delay is long, so a second call for the same side
// does nothing. The pictures are swapped only when the width is zero.
void LuckyCardRender::flip(bool toFace, double delay) {
  if (isFaceUp_ == toFace) return;
  isFaceUp_ = toFace;
  tween(this, FLIP).delay(delay).scaleX(0).ease(ease::quadIn).onComplete([this, toFace] {
    turn(toFace);
    tween(this, FLIP).scaleX(initialScale);
  });
}

LuckyCardAnimation::LuckyCardAnimation(Owner& view, std::array<LuckyCardRender*, 3> cards,
                                       std::array<Point, 3> places)
    : cards_(cards), places_(places), motion_(view) {}

void LuckyCardAnimation::after(i64 ms, Done done) { setTimeout(&motion_, ms, std::move(done)); }

// Timeouts are cancelled too, so the callback of an interrupted animation does not run.
void LuckyCardAnimation::clear() {
  motion_.endAll();
  for (std::size_t i = 0; i < cards_.size(); ++i) {
    killTweensOf(cards_[i]);
    cards_[i]->setPosition(places_[i].x, places_[i].y);
    cards_[i]->setScale(1);
    cards_[i]->setRotation(0);
  }
}

void LuckyCardAnimation::lie(bool faceUp) {
  clear();
  for (LuckyCardRender* card : cards_) card->turn(faceUp);
}

// The last card leaves after 0.28 s, starts to flip at 0.98 s and is done at 1.3 s, just before
// the callback at 1.4 s.
void LuckyCardAnimation::deal(Done done) {
  lie(false);
  for (std::size_t i = 0; i < cards_.size(); ++i) {
    const double delay = 0.14 * i;
    cards_[i]->setPosition(places_.back().x + 420, places_.back().y - 160);
    cards_[i]->setRotation(0.9f);
    tween(cards_[i], 0.32).delay(delay).x(places_[i].x).y(places_[i].y).rotation(0);
    cards_[i]->flip(true, 0.7 + delay);
  }
  after(1400, std::move(done));
}

// All swaps are planned in advance. FLIPPED leaves time for the flip of 320 ms, and SWAP for a
// pass of 170 ms. The callback runs after 420 + 7 * 190 + 80 = 1830 ms.
void LuckyCardAnimation::wash(Done done) {
  constexpr int SWAPS = 7;
  constexpr i64 FLIPPED = 420, SWAP = 190;  // milliseconds
  lie(true);
  for (LuckyCardRender* card : cards_) card->flip(false);
  std::array<LuckyCardRender*, 3> order = cards_;  // the card at each place
  for (int swap = 0; swap < SWAPS; ++swap) {
    const auto one = static_cast<std::size_t>(randomBelow(3)), other = (one + 1) % 3;
    // The two cards are captured now, because order goes on changing while the later swaps are
    // planned.
    after(FLIPPED + swap * SWAP, [this, one, other, first = order[one], second = order[other]] {
      pass(first, places_[one], places_[other], -46);
      pass(second, places_[other], places_[one], 46);
    });
    std::swap(order[one], order[other]);
  }
  // The cards return to their original places without animation. They are face down, so the player does not
  // notice.
  after(FLIPPED + SWAPS * SWAP + 80, [this, done = std::move(done)] {
    lie(false);
    done();
  });
}

// Moves in two straight halves through a raised or lowered midpoint, so that two cards that swap
// places do not run through each other.
void LuckyCardAnimation::pass(LuckyCardRender* card, Point from, Point to, float lift) {
  constexpr double HALF = 0.085;
  card->setPosition(from.x, from.y);
  tween(card, HALF)
      .x((from.x + to.x) / 2)
      .y(from.y + lift)
      .ease(ease::linear)
      .then(HALF)
      .x(to.x)
      .y(to.y)
      .ease(ease::linear);
}

// An index out of range turns no card, but the callback still runs.
void LuckyCardAnimation::turnOne(i32 index, Done done) {
  lie(false);
  if (index >= 0 && index < std::ssize(cards_)) {
    LuckyCardRender* card = cards_[index];
    tween(card, 0.2).y(places_[index].y - 18);
    card->flip(true, 0.2);
  }
  after(1900, std::move(done));
}

void LuckyCardAnimation::turnAll(Done done) {
  lie(false);
  for (std::size_t i = 0; i < cards_.size(); ++i) cards_[i]->flip(true, 0.2 * i);
  after(2300, std::move(done));
}

}  // namespace game
