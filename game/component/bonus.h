#pragma once
#include "game/component/g_list.h"
#include "game/constant/color_util.h"
#include "game/net/family.h"

namespace game {

class ItemIcon;

// A reward in a row of rewards: its picture, its name on a band, and the amount below.
class BonusItem : public RowOf<BonusInfoData> {
 public:
  explicit BonusItem(TextColor amountColor = 0xFF3300);
  void fill(const BonusInfoData& entry) override;

 protected:
  bool showsZero = false;

 private:
  ItemIcon* icon_ = nullptr;
  Quad* bgLabelUpside_ = nullptr;
  GLabel *labelUpside_ = nullptr, *labelDownside_ = nullptr;
};
// Shows the amount in white, also if it is 0.
struct BonusQuestItem final : BonusItem {
  BonusQuestItem() : BonusItem(0xFFFFFF) { showsZero = true; }
};
struct BonusItemNormalColor final : BonusItem {
  BonusItemNormalColor() : BonusItem(ColorUtil::LABEL_NORMAL) {}
};

// A row of rewards, centred in a width.
class Bonus : public Container {
 public:
  template <class Renderer = BonusItem>
  static Ref<Bonus> of(float x = 0, float y = 0, i32 maxWidth = 500, bool hasBg = true, i32 gap = 85,
                       i32 itemWidth = 0) {
    return make<Bonus>(x, y, maxWidth, hasBg, gap, itemWidth,
                       []() -> Ref<ListItemRenderer> { return make<Renderer>(); });
  }
  Bonus(float x, float y, i32 maxWidth, bool hasBg, i32 gap, i32 itemWidth,
        std::function<Ref<ListItemRenderer>()> renderer);
  void setData(const List<BonusInfoData>& rewards);
  // Uses renderers with the width itemWidth and the distance gap.
  void setData2(const List<BonusInfoData>& rewards);
  i32 maxWidth() const { return m_maxWidth; }
  void setMaxWidth(i32 width);
  void removeData();
  GList* rewardList = nullptr;

 private:
  i32 m_maxWidth;
  const i32 m_gap, itemWidth_;
};

// A single reward, also as a list row.
class BonusItemNew : public RowOf<BonusInfoData> {
 public:
  explicit BonusItemNew(float width = 91, float height = 91);
  void fill(const BonusInfoData& entry) override;
  // set and read by the views that use it
  i32 state = 0, boxId = 0, rewardId = 0;
  Value boxReward;

 private:
  ItemIcon* icon_ = nullptr;
};

// A reward of 78 x 78 points with its amount, or the duration of a buff, on a band at its bottom edge.
class BonusItemforCross : public RowOf<BonusInfoData> {
 public:
  BonusItemforCross();
  void fill(const BonusInfoData& entry) override;

 private:
  ItemIcon* icon_ = nullptr;
  GLabel* label_ = nullptr;
};

// A reward of 111 x 111 points with its name below; the total height is 165.
class BonusitemLarge : public RowOf<BonusInfoData> {
 public:
  explicit BonusitemLarge(bool isNamedElsewhere = false);  // true: without the name
  void fill(const BonusInfoData& entry) override;

 private:
  ItemIcon* icon_ = nullptr;
  GLabel* name_ = nullptr;
};

}  // namespace game
