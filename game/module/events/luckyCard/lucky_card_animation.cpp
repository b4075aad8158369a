#include "game/module/events/luckyCard/lucky_card_animation.h"

#include "engine/core/random.h"
#include "engine/tween/tween.h"

namespace game {
namespace {
constexpr double kFlip = 0.16;  // seconds for each half of a turn
}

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
  face_->setVisible(toFace);
  back_->setVisible(!toFace);
}

void LuckyCardRender::flip(bool toFace, double delay) {
  if (face_->visible() == toFace) return;
  tween(this, kFlip).delay(delay).scaleX(0).ease(ease::quadIn).onComplete([this, toFace] {
    turn(toFace);
    tween(this, kFlip).scaleX(initialScale);
  });
}

LuckyCardAnimation::LuckyCardAnimation(Owner& view, std::array<LuckyCardRender*, 3> cards,
                                       std::array<Point, 3> places)
    : cards_(cards), places_(places), motion_(view) {}

void LuckyCardAnimation::after(i64 ms, Done done) { setTimeout(&motion_, ms, std::move(done)); }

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

void LuckyCardAnimation::deal(Done done) {
  lie(false);
  for (std::size_t i = 0; i < cards_.size(); ++i) {
    const double delay = 0.14 * static_cast<double>(i);
    cards_[i]->setPosition(places_.back().x + 420, places_.back().y - 160);
    cards_[i]->setRotation(0.9f);
    tween(cards_[i], 0.32).delay(delay).x(places_[i].x).y(places_[i].y).rotation(0);
    cards_[i]->flip(true, 0.7 + delay);
  }
  after(1400, std::move(done));
}

void LuckyCardAnimation::wash(Done done) {
  constexpr int kSwaps = 6;
  constexpr double kSwap = 0.17;
  lie(true);
  for (LuckyCardRender* card : cards_) card->flip(false);
  for (int swap = 0; swap < kSwaps; ++swap)
    after(450 + static_cast<i64>(swap * kSwap * 1000), [this, swap] {
      // Two neighbours, or the outer ones, pass each other; then they are where they were, and look alike.
      const auto one = static_cast<std::size_t>((swap + randomBelow(2)) % 3), other = (one + 1) % 3;
      for (auto [from, to, lift] : {std::tuple(one, other, -46.f), {other, one, 46.f}}) {
        cards_[from]->setPosition(places_[from].x, places_[from].y);
        tween(cards_[from], kSwap / 2)
            .x((places_[from].x + places_[to].x) / 2)
            .y(places_[from].y + lift)
            .ease(ease::linear)
            .then(kSwap / 2)
            .x(places_[to].x)
            .y(places_[to].y)
            .ease(ease::linear);
      }
    });
  after(450 + static_cast<i64>((kSwaps + 0.5) * kSwap * 1000), [this, done = std::move(done)] {
    lie(false);
    done();
  });
}

void LuckyCardAnimation::turnOne(i32 index, Done done) {
  lie(false);
  if (index >= 0 && index < std::ssize(cards_)) {
    LuckyCardRender* card = cards_[static_cast<std::size_t>(index)];
    tween(card, 0.2).y(places_[static_cast<std::size_t>(index)].y - 18);
    card->flip(true, 0.2);
  }
  after(1900, std::move(done));
}

void LuckyCardAnimation::turnAll(Done done) {
  lie(false);
  for (std::size_t i = 0; i < cards_.size(); ++i) cards_[i]->flip(true, 0.2 * static_cast<double>(i));
  after(2300, std::move(done));
}

}  // namespace game
