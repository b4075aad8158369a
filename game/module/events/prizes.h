#pragma once
#include "game/component/kit.h"

// Shared parts of the lotteries. Each lottery has its own record type for prizes.
namespace game {

// Converts a prize given by kind (1 a currency, 2 an item, 3 a hero) and icon id.
BonusInfoData rewardOfKind(i32 prizeType, const Text& iconId, const Text& name, i32 amount);
// Converts a prize given by type. The type is either a currency or the kind of thing that iconId identifies.
// extraInfo may contain the description instead.
BonusInfoData rewardOfType(i32 bonusType, i32 iconId, const Text& name, i32 amount, const Extra& extraInfo);

template <class T>
BonusInfoData rewardOf(const T& prize) {
  auto first = [](const List<BonusInfoData>& rewards) {
    return rewards.empty() ? BonusInfoData{} : rewards.front();
  };
  if constexpr (std::is_same_v<T, BonusInfoData>)
    return prize;
  else if constexpr (requires { prize.iconId; })
    return rewardOfKind(prize.prizeType, prize.iconId, prize.itemName, prize.amount);
  else if constexpr (requires { prize.tigerBonusType; })
    return rewardOfType(prize.tigerBonusType, prize.tigerBonusNo, prize.tigerBonusName, prize.tigerBonusCount,
                        prize.extraInfo);
  else if constexpr (requires { prize.stBonusType; })
    return rewardOfType(prize.stBonusType, prize.stBonusNo, prize.stBonusName, prize.stBonusCount,
                        prize.extraInfo);
  else if constexpr (requires { prize.bonusInfos; })
    return first(prize.bonusInfos);
  else if constexpr (requires { prize.bonusInfo; })
    return first(prize.bonusInfo);
  else if constexpr (requires { prize.bonuses; })
    return first(prize.bonuses);
  else
    return first(prize.rewards);
}

// A prize in a frame. Its name is shown below it when there is room.
class PrizeFace final : public Group {
 public:
  PrizeFace(float width, float height);
  void show(const BonusInfoData& reward);
  void clear();
  void setGone(bool isGone);  // marks a prize that has been won or is sold out
  ItemIcon* icon = nullptr;

 private:
  GLabel* name_ = nullptr;
  GImage* tick_ = nullptr;
};

// A cell of a lottery wheel, ring or board, or a card in a list of results.
template <class T>
class SlotCell : public RowOf<T> {
 public:
  explicit SlotCell(float width = 92, float height = 92)
      : face(this->put({}, make<PrizeFace>(width, height))) {
    this->setSize(width, height);
  }

 protected:
  virtual bool isGone(const T&) const { return false; }
  void fill(typename RowOf<T>::Item& prize) override {
    face->show(rewardOf(prize));
    face->setGone(isGone(prize));
  }
  void clear() override { face->clear(); }
  PrizeFace* const face;
};

// A dialog with several rewards and a button below them.
class RewardsDialog : public DialogFlat {
 public:
  RewardsDialog(Words title, i32 width, i32 height, Words button = "common.confirm");
  void showRewards(const List<BonusInfoData>& rewards);

 protected:
  void buildFrame() override;
  virtual void confirm() { close(); }

 private:
  const Text button_;
  GList* rewards_ = nullptr;
};

}  // namespace game
