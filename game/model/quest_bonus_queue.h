#pragma once
#include "framework/core/singleton_factory.h"
#include "game/net/family.h"

namespace game {

struct QuestBonusData {
  i32 questID = 0;
  Text title;
  List<BonusInfoData> bonuses;
};

// The rewards of finished quests that are not claimed yet. They outlast a lost connection, but count only
// while their own lord is playing; another lord's first reward replaces them.
class QuestBonusQueue final : public Object {
 public:
  static QuestBonusQueue& instance() { return SingletonFactory<QuestBonusQueue>(); }

  const QuestBonusData* catchBonusData() const;  // the one that has waited longest, or none
  void add(const QuestBonusData& bonus);
  void remove(i32 questID);

 private:
  bool isOwn() const;

  Long lord_;
  List<QuestBonusData> waiting_;
};

}  // namespace game
