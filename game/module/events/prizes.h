#pragma once
#include "game/component/dialog_flat.h"
#include "game/component/kit.h"

// What the lotteries have in common. Each names its prizes in a record of its own.
namespace game {

// By a kind (1 a currency, 2 an item, 3 a hero) and the text of an icon's id.
BonusInfoData rewardOfKind(i32 prizeType, const Text& iconId, const Text& name, i32 amount);
// By a number that means a currency, or says what the icon's id stands for; extraInfo may describe it
// instead.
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

// A prize in its frame. Where there is room its name stands below it.
class PrizeFace final : public Group {
 public:
  PrizeFace(float width, float height);
  void show(const BonusInfoData& reward);
  void clear();
  void setGone(bool isGone);  // won before, or sold out
  ItemIcon* icon;

 private:
  GLabel* name_ = nullptr;
  GImage* tick_;
};

// A cell of a wheel, a ring or a board, or a card among results.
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

// Several rewards at once, and a button below them.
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
