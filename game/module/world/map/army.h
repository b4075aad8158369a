#pragma once
#include "game/model/world/road_manager.h"
#include "game/module/world/map/map_piece.h"

namespace game {

// A few soldiers under a banner, who stand or walk. Its place is the ground below their middle.
class Army final : public MapPiece {
 public:
  // The sort names its pictures: "hero", "host", "dead" or "cart".
  Army(const char* sort, i32 country);
  void setTitle(const Text& title);
  void setChosen(bool isChosen);

  void standAt(Point place);
  // Along the points, since a moment by the clock, at map pixels in a millisecond.
  void walk(List<Point> points, i64 start, double speed);
  void walk(const WalkPath& path, i64 start, double speed);
  bool isMoving() const { return !points_.empty(); }
  Point place() const { return place_; }
  float distance() const { return distance_; }  // that it has walked
  std::function<void()> onArrival;

  void advance(const Rect& view);  // to the present; out of view it is hidden

 private:
  std::array<Ref<Texture>, 4> steps_;
  Image* soldiers_ = nullptr;
  MapPiece* figure_ = nullptr;
  GImage *ring_ = nullptr, *flag_ = nullptr;
  GLabel* title_ = nullptr;

  List<Point> points_;
  std::size_t next_ = 0;  // the point that it heads for
  float passed_ = 0;      // the way up to the one before
  float distance_ = 0;
  i64 start_ = 0;
  double speed_ = 0;
  Point place_;
};

// Armies, moved in every frame while one of them walks.
class ArmyLayer : public MapPiece {
 public:
  void setView(const Rect& view);

 protected:
  Army* addArmy(const char* sort, i32 country);
  void removeArmy(Army* army);
  void removeAllSoldier();
  void advance();  // also after one was placed or has set out
  virtual void onAdvanced() {}
  const Rect& view() const { return view_; }

 private:
  void onAddedToStage() override { advance(); }
  void onRemovedFromStage() override;
  List<Army*> armies_;
  Rect view_;
  bool isTicking_ = false;
};

}  // namespace game
