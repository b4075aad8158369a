#pragma once
#include "engine/controls/lock.h"
#include "game/component/answer_wait.h"
#include "game/component/subject.h"

namespace game {

// For buttons whose view will tell anew what they do, by whichever message: they rest until it calls
// unlock(), five seconds at most.
inline void lockAWhile(std::initializer_list<Control*> controls) { lockUntil(0, controls, ANSWER_PATIENCE); }

// The record that a view shows after the player has chosen it and the server has answered. Buttons act on
// what he sees:
//   horse_.choose(horseId, {feeds_, saddle_});        // they take no touch until it is there, or refused
//   horse_.turnTo(panel.horseId, {feeds_, saddle_});  // presses on them end if another one was shown
//   buy(&horse_, ConsumeType::RESET, {id});           // so does a question
class ChosenRecord : public Owner {
 public:
  void choose(Value id, std::initializer_list<DisplayObject*> parts);
  void turnTo(const Value& id, std::initializer_list<const DisplayObject*> parts);
  // The id in an answer. Some servers leave it 0; it is then the chosen one, or the former one after a refusal.
  i32 named(i32 id) const { return id != 0 ? id : chosen_.toInt(); }

 private:
  void wake();
  Subject shown_;
  Value id_, chosen_;
  std::vector<DisplayObject*> resting_;
  Owner patience_;
};

}  // namespace game
