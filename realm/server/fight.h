#pragma once
#include <deque>
#include <unordered_set>

#include "engine/core/clock.h"
#include "realm/server/battles.h"

namespace realm {

// A running battle. In each turn the two front heroes choose an action. Then their first ranks fight until
// one of them has fallen, or a skill hits several ranks.
class Fight final : public Object {
 public:
  Fight(Session& player, Battle battle, const List<Long>& heroes, bool runsByItself);

  Session& player() const { return player_; }
  const Battle& battle() const { return battle_; }
  bool isOver() const { return isOver_; }
  const Outcome& outcome() const { return outcome_; }  // valid once the battle is over
  bool isWatched() const { return isWatched_; }
  const Fighter* find(Long heroUUID) const;
  // The effects on a fighter: icon number and description.
  List<BattleDetailTipInfoData> tipsOf(const Fighter& fighter) const;

  void beginTurn();
  void watch();  // from now on all events are sent to the player
  void unwatch() { isWatched_ = false; }
  void choose(Long heroUUID, i32 actionType, i32 attackId);
  void changeRattan(Long heroUUID);
  void playOut();  // plays all remaining turns at once
  bool conquer();  // returns false when it has not been offered

  void join(const List<Long>& heroes);
  void reinforce(const List<Fighter>& allies);
  void withdraw(Long heroUUID);
  i32 allies() const { return static_cast<i32>(sides_[battle_.playerDefends].queue.size()); }
  bool hasWaitingEnemy() const { return sides_[battle_.playerDefends ? 0 : 1].queue.size() > 1; }
  Fighter takeWaitingEnemy();

 private:
  struct Choice {
    i32 actionType = BattleType::ACTION_TYPE_FUNCTION, attackId = 0;
  };
  struct Side {
    i8 location;
    std::deque<Fighter> queue = {};  // the first fighter is the active one
    List<i32> ranks = {};            // of the active fighter; empty until the first turn
    bool hasSkill = false;
    i32 wins = 0, losses = 0;
    Choice choice = {};
  };

  template <class R>
  void tell(const R& reply, const typename R::Record& record) {
    if (isWatched_) player_.send(reply, record);
  }
  Side& own() { return sides_[battle_.playerDefends]; }
  Side& foe() { return sides_[!battle_.playerDefends]; }
  Hero* heroOf(const Fighter& fighter) const;  // null when the fighter does not belong to the player
  bool isFoughtByCopies() const;
  bool wearsRattan(const Fighter& fighter) const;
  void offerConquest();

  void enqueue(Side& side, const List<Fighter>& fighters);
  void dequeue(Side& side, Long heroUUID);
  void sendHome(const Fighter& fighter);
  void tellCount(const Side& side);
  void tellEntrance(const Side& side);
  void tellTips(const Fighter& fighter);
  void tellTimer();

  void playTurn();
  BattleResultData skillRound();
  BattleResultData clashRound();
  BattleActionResultData hit(Side& side, std::size_t rank, double damage, i32 result);
  Text adviceAfterDefeat() const;
  void finish();

  Session& player_;
  Battle battle_;
  std::array<Side, 2> sides_{{{0}, {1}}};
  Outcome outcome_;
  std::unordered_set<Long> unarmoured_;  // heroes that have taken off their rattan armour
  i32 bestStreak_ = 0, exp_ = 0;
  i32 troops_ = 0, missing_ = 0;     // the most that the player's heroes can lead, and what they lacked of it
  i32 orders_ = 0, goodOrders_ = 0;  // given by the player's heroes; good ones beat the enemy's
  TimerId timer_ = 0;
  i64 turnEnds_ = 0;
  const bool runsByItself_;
  bool isWatched_ = false, isOver_ = false, canBeConquered_ = false;
};

// Emitted before the player receives the experience of a round. Listeners can increase it.
Signal<Session&, i32&>& experienceWon();

inline constexpr i32 PHANTOM_GOLD = 10, DUEL_GOLD = 5, DUEL_COOLDOWN = 30;

}  // namespace realm
