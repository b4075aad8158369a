/*
 * Keeps bonuses in order of arrival, at most one for each quest. catchBonusData only looks at the
 * front, so a bonus must be removed before the next one can be seen.
 */
#include "game/model/quest_bonus_queue.h"

#include "game/model/player_model_locator.h"

namespace game {

bool QuestBonusQueue::isOwn() const { return lord_ == player().roleUUID; }

const QuestBonusData* QuestBonusQueue::catchBonusData() const {
  // The pointer leads into waiting_, so it must not be used after add or remove.
  return isOwn() && !waiting_.empty() ? &waiting_.front() : nullptr;
}

void QuestBonusQueue::add(const QuestBonusData& bonus) {
  constexpr std::size_t MOST = 32;  // a limit against faulty servers
  if (!isOwn()) waiting_.clear();
  lord_ = player().roleUUID;
  remove(bonus.questID);
  // Comes after remove, so a quest that is already waiting costs no other its place: with 32
  // waiting, one of them added again leaves 31 and nothing is dropped. A new quest pushes out the
  // oldest.
  if (waiting_.size() == MOST) waiting_.erase(waiting_.begin());
  waiting_.push_back(bonus);
}

void QuestBonusQueue::remove(i32 questID) {
  if (isOwn()) std::erase_if(waiting_, [=](const QuestBonusData& bonus) { return bonus.questID == questID; });
}

}  // namespace game
