#pragma once
#include "framework/core/singleton_factory.h"
#include "game/net/family.h"

namespace game {

struct QuestBonusData {
  i32 questID = 0;
  Text title;
  List<BonusInfoData> bonuses;
};

// Unclaimed rewards of completed quests. They are kept when the connection is lost but are only used for the
// lord who earned them; the first reward of another lord clears the queue.
class QuestBonusQueue final : public Object {
 public:
  static QuestBonusQueue& instance() { return SingletonFactory<QuestBonusQueue>(); }

  const QuestBonusData* catchBonusData() const;  // the oldest one, or null
  void add(const QuestBonusData& bonus);
  void remove(i32 questID);

 private:
  bool isOwn() const;

  Long lord_;
  List<QuestBonusData> waiting_;
};

}  // namespace game
