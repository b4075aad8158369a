#pragma once
#include "game/component/group.h"
#include "game/component/spin.h"

namespace game {

// The light that runs around a ring of prizes, or wanders over a board of them, and stops on the one that the
// server has drawn. It leaves a trail and flashes where it stops. It stands above the cells, which know
// nothing of it: rows of Markers, of a CircleList or of any container.
//   prizes_ = addMarkers<PrizeCell>({77, 80}, PLACES);
//   lights_ = put({}, make<PrizeLights>());
//
//   prizes_->setItems(panel.prizes);
//   lights_->cover(*prizes_);  // all dark
//   lights_->follow(panel.state, panel.post, [this] { button_->setEnabled(true); });
class PrizeLights final : public Group {
 public:
  explicit PrizeLights(const SpinPace& pace = {});
  void cover(const Container& cells);  // those that show, in their order; again after new items

  // The cell that is lit. It counts round and round: in a ring of 16, 17 is the cell 1. Below 0 none is.
  i32 lightIndex() const { return lit_; }
  void setLightIndex(i32 index);  // ends what runs, without its callback
  void flash();                   // on the lit cell

  void follow(i32 phase, i32 cell, std::function<void()> ready);  // as Spin::follow()
  void spin(i32 cell, std::function<void()> landed);              // as Spin::start()

  struct Walk {
    double seconds = 2;
    double step = 0.05;              // seconds on each cell; 0: a new one in every frame
    std::function<i32()> next = {};  // else any cell; below 0 the light stays where it is
  };
  // Then it is for the callback to say where the light stays.
  void wander(const Walk& walk, std::function<void()> done);
  bool isRunning() const { return spin_.isRunning() || walk_.isWaiting(); }

 private:
  void show(i32 index);
  void fade(double seconds);
  GImage* lampAt(i32 index) const;
  List<GImage*> lamps_;
  GImage* flash_;
  i32 lit_ = -1;
  Spin spin_;
  Lifetime walk_{*this};
};

}  // namespace game
