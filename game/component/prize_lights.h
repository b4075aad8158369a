#pragma once
#include "game/component/group.h"
#include "game/component/spin.h"

namespace game {

// A light that runs around a ring of prizes or jumps over a board of them, and stops on the prize that the
// server has drawn. It leaves a trail and flashes where it stops. It is drawn above the cells, which can be
// Markers, a CircleList or any container.
//   prizes_ = addMarkers<PrizeCell>({77, 80}, PLACES);
//   lights_ = put({}, make<PrizeLights>());
//
//   prizes_->setItems(panel.prizes);
//   lights_->cover(*prizes_);  // all are dark
//   lights_->follow(panel.state, panel.post, [this] { button_->setEnabled(true); });
class PrizeLights final : public Group {
 public:
  explicit PrizeLights(const SpinPace& pace = {});
  void cover(const Container& cells);  // uses the visible cells in their order; call it again after new items

  // The highlighted cell, counted over several laps: in a ring of 16, 17 is cell 1. Negative: none.
  i32 lightIndex() const { return lit_; }
  void setLightIndex(i32 index);  // cancels a running animation without its callback
  void flash();                   // on the highlighted cell

  void follow(i32 phase, i32 cell, std::function<void()> ready);  // like Spin::follow()
  void spin(i32 cell, std::function<void()> landed);              // like Spin::start()

  struct Walk {
    double seconds = 2;
    double step = 0.05;  // seconds for each cell; 0: a new cell in every frame
    // Returns the next cell, by default a random one; negative: the light stays where it is.
    std::function<i32()> next = {};
  };
  // The callback then decides where the light stops.
  void wander(const Walk& walk, std::function<void()> done);
  bool isRunning() const { return spin_.isRunning() || walk_.isWaiting(); }

 private:
  void show(i32 index);
  void fade(double seconds);
  GImage* lampAt(i32 index) const;
  List<GImage*> lamps_;
  GImage* flash_ = nullptr;
  i32 lit_ = -1;
  Spin spin_;
  Lifetime walk_{*this};
};

}  // namespace game
