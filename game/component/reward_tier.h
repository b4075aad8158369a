#pragma once
#include "game/component/g_list.h"
#include "game/component/group.h"
#include "game/net/family.h"

namespace game {

// Who gets which rewards: the lords of some places, of a grade, after an occasion.
struct RewardTier {
  Text name;
  Text note = {};  // a smaller second line
  List<BonusInfoData> rewards = {};
  u32 color = Ink::TITLE, noteColor = Ink::CAPTION;
  Ref<Texture> picture = {};
  bool isOwn = false;  // stands out
};
u32 colorOfPlace(i32 place);  // from 1
// "No. 4-10", in the colour of its first place.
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
  GImage *own_, *picture_;
  GLabel *name_, *note_;
  GList* rewards_;
};

// A row of a list of tiers.
//   struct SeasonRewardItem final : RewardTierRow<GradeData> {
//     RewardTier describe(const GradeData& grade) override { return {.name = grade.title, .rewards =
//     grade.bonuses}; }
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

// From rankFloor to rankCeil, in the colour of its place among the bands.
template <class Band>
struct RankBandRow final : RewardTierRow<Band> {
  RewardTier describe(const Band& band) override {
    RewardTier tier = tierOfPlaces("LuckyRotary.rewardsRanking", band.rankFloor, band.rankCeil, band.rewards);
    tier.color = colorOfPlace(this->index() + 1);
    return tier;
  }
};

}  // namespace game
