#pragma once
#include "framework/core/singleton_factory.h"
#include "game/net/family.h"

namespace game {

struct QuestBonusData {
  i32 questID = 0;
  Text title;
  List<BonusInfoData> bonuses;
};

// The rewards of finished quests that are not claimed yet. They outlast a lost connection, so each knows its
// lord; only those of the lord who is playing count.
class QuestBonusQueue final : public Object {
 public:
  static QuestBonusQueue& instance() { return SingletonFactory<QuestBonusQueue>(); }

  const QuestBonusData* catchBonusData() const;  // the one that has waited longest, or none
  void add(const QuestBonusData& bonus);
  void remove(i32 questID);

 private:
  struct Waiting {
    Long lord;
    QuestBonusData bonus;
  };
  List<Waiting> waiting_;
};

}  // namespace game
