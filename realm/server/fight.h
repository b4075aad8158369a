#pragma once
#include <deque>
#include <unordered_set>

#include "engine/core/clock.h"
#include "realm/server/battles.h"

namespace realm {

// A battle while it is fought. In each turn the two heroes in front choose; then their first ranks fight
// until one has fallen, or a skill strikes several ranks.
class Fight final : public Object {
 public:
  Fight(Session& player, Battle battle, const List<Long>& heroes, bool runsByItself);

  Session& player() const { return player_; }
  const Battle& battle() const { return battle_; }
  bool isOver() const { return isOver_; }
  const Outcome& outcome() const { return outcome_; }  // once it is over
  bool isWatched() const { return isWatched_; }
  const Fighter* find(Long heroUUID) const;
  // What works on a fighter: the number of its sign, and what it does.
  List<BattleDetailTipInfoData> tipsOf(const Fighter& fighter) const;

  void beginTurn();
  void watch();  // from now on the player hears of everything
  void unwatch() { isWatched_ = false; }
  void choose(Long heroUUID, i32 actionType, i32 attackId);
  void changeRattan(Long heroUUID);
  void playOut();  // to the end, at once
  bool conquer();  // false unless that is offered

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
    std::deque<Fighter> queue = {};  // the first one fights
    List<i32> ranks = {};            // his; none until he has taken the field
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
  Hero* heroOf(const Fighter& fighter) const;  // none unless he serves the player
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
  void finish();

  Session& player_;
  Battle battle_;
  std::array<Side, 2> sides_{{{0}, {1}}};
  Outcome outcome_;
  std::unordered_set<Long> unarmoured_;  // who has taken his rattan off
  i32 bestStreak_ = 0, exp_ = 0;
  TimerId timer_ = 0;
  i64 turnEnds_ = 0;
  const bool runsByItself_;
  bool isWatched_ = false, isOver_ = false, canBeConquered_ = false;
};

// Before the lord hears what a round has taught him: who lets him learn faster raises it.
Signal<Session&, i32&>& experienceWon();

inline constexpr i32 PHANTOM_GOLD = 10, DUEL_GOLD = 5, DUEL_COOLDOWN = 30;

}  // namespace realm
