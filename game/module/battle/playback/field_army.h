#pragma once
#include "engine/display/display_object.h"
#include "game/module/battle/playback/reel.h"
#include "game/net/message/battle.h"

namespace game {

// A mounted hero and the ranks of his soldiers on one half of the battlefield. The origin is the centre of
// the field; ranks are counted from the front, without defeated ones.
class FieldArmy final : public DisplayObject {
 public:
  static constexpr int MEN = 5;  // soldiers in a rank, who fall one by one as it loses troops
  // In seconds.
  static constexpr float MARCH_IN = 0.9f, CHARGE = 0.32f, BLOW = 0.25f, RECOVERY = 0.35f, FALL = 0.5f;

  explicit FieldArmy(i32 location) : location_(location) {}

  void enter(const List<HeroSoldierData>& soldiers);  // enters from the edge of the stage
  void wear(Ref<Reel> men, Ref<Reel> general);        // sets the animations before it is drawn
  void leave();                                       // a defeated hero falls, others turn back
  void clear();

  bool isPresent() const { return isPresent_; }
  int ranks() const { return static_cast<int>(ranks_.size()); }
  i64 troops() const;
  i32 troopsOf(int rank) const { return has(rank) ? ranks_[rank].hp : 0; }
  Point placeOf(int rank) const;  // position of the feet of the middle soldier
  Point placeOfGeneral() const;
  bool isMarching() const;

  void charge(bool forward);  // moves the first rank to the middle of the field, or back
  void strike();
  void command();  // the animation of using a skill
  void suffer(int rank, i32 troopsLeft);
  bool closeRanks();  // returns true if a rank was defeated

  void advance(float seconds);
  void settle();  // ends all movements at their destinations

  Rect contentBounds(const Matrix& matrix) const override;

 protected:
  void render(Painter& painter, const DrawState& state) override;

 private:
  // The hero or a rank, at a distance from the middle of the field.
  struct Figure {
    float distance = 0, goal = 0, speed = 0;
    Move move = Move::Idle;
    float time = 0;  // since the start of the movement
    void begin(Move next) { move = next, time = 0; }
    void advance(float seconds);
  };
  struct Rank : Figure {
    i32 hp = 0, hpMax = 1;
    float shownShare = 1;  // displayed fill of the bar, which follows the value slowly
    int standing() const;
  };
  struct Fallen {
    Ref<Reel> reel;
    float distance = 0;
    int lane = 0;
    float time = 0;
  };

  bool has(int rank) const { return rank >= 0 && rank < ranks(); }
  Point place(float distance, int lane) const;
  void takePlaces(float speed);
  void fall(const Ref<Reel>& reel, float distance, int lane);
  void drawFigure(Painter& painter, const DrawState& state, const Reel& reel, const Figure& figure,
                  int lane) const;
  void drawBars(Painter& painter, const DrawState& state) const;

  const i32 location_;
  Ref<Reel> men_, generalReel_;
  List<Rank> ranks_;
  Figure general_;
  std::array<Fallen, 32> fallen_;  // the oldest ones are replaced first
  std::size_t nextFallen_ = 0;
  bool isPresent_ = false, isCharging_ = false, isWithdrawing_ = false;
};

}  // namespace game
