#pragma once
#include "game/component/g_list.h"
#include "game/component/group.h"
#include "game/net/family.h"

namespace game {

// A group of players and their rewards, for example by ranking.
struct RewardTier {
  Text name;
  Text note = {};  // a second, smaller line
  List<BonusInfoData> rewards = {};
  u32 color = Ink::TITLE, noteColor = Ink::CAPTION;
  Ref<Texture> picture = {};
  bool isOwn = false;  // highlighted
};
u32 colorOfPlace(i32 place);  // counted from 1
// For example "No. 4-10", in the colour of the first of these places.
RewardTier tierOfPlaces(Words says, i32 first, i32 last, const List<BonusInfoData>& rewards);

struct RewardTierLook {
  float width = 560, height = 94;
  bool isPictured = false;
};
class RewardTierCard final : public Group {
 public:
  explicit RewardTierCard(const RewardTierLook& look);
  void show(const RewardTier& tier);

 private:
  GImage *own_ = nullptr, *picture_ = nullptr;
  GLabel *name_ = nullptr, *note_ = nullptr;
  GList* rewards_ = nullptr;
};

// A list row for such groups.
//   struct SeasonRewardItem final : RewardTierRow<GradeData> {
//     RewardTier describe(const GradeData& grade) override {
//       return {.name = grade.title, .rewards = grade.bonuses};
//     }
//   };
template <class T>
class RewardTierRow : public RowOf<T> {
 public:
  explicit RewardTierRow(const RewardTierLook& look = {}) : card(this->put({}, make<RewardTierCard>(look))) {
    this->setSize(look.width, look.height);
  }

 protected:
  virtual RewardTier describe(const T& item) = 0;
  void fill(typename RowOf<T>::Item& item) override { card->show(describe(item)); }
  RewardTierCard* const card;
};

// Ranks from rankFloor to rankCeil, coloured by the group's position.
template <class Band>
struct RankBandRow final : RewardTierRow<Band> {
  RewardTier describe(const Band& band) override {
    RewardTier tier = tierOfPlaces("LuckyRotary.rewardsRanking", band.rankFloor, band.rankCeil, band.rewards);
    tier.color = colorOfPlace(this->index() + 1);
    return tier;
  }
};

}  // namespace game
