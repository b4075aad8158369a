#include "game/model/quest_bonus_queue.h"

#include "game/model/player_model_locator.h"

namespace game {
namespace {

Long lord() { return PlayerModelLocator::instance().roleUUID; }

}  // namespace

const QuestBonusData* QuestBonusQueue::catchBonusData() const {
  auto first = std::ranges::find(waiting_, lord(), &Waiting::lord);
  return first == waiting_.end() ? nullptr : &first->bonus;
}

void QuestBonusQueue::add(const QuestBonusData& bonus) {
  constexpr std::size_t MOST = 64;  // the server reports again what was never claimed
  remove(bonus.questID);
  if (waiting_.size() == MOST) waiting_.erase(waiting_.begin());
  waiting_.push_back({lord(), bonus});
}

void QuestBonusQueue::remove(i32 questID) {
  std::erase_if(waiting_,
                [=](const Waiting& one) { return one.lord == lord() && one.bonus.questID == questID; });
}

}  // namespace game
