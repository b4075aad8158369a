#pragma once
#include "game/component/g_list.h"
#include "game/constant/color_util.h"
#include "game/net/family.h"

namespace game {

class ItemIcon;

// One reward of a strip: its picture, what it is called on a band, and how much below.
class BonusItem : public RowOf<BonusInfoData> {
 public:
  explicit BonusItem(TextColor amountColor = 0xFF3300);
  void fill(const BonusInfoData& entry) override;

 protected:
  bool showsZero = false;

 private:
  ItemIcon* icon_;
  Quad* bgLabelUpside_;
  GLabel *labelUpside_, *labelDownside_;
};
// With white amounts that show 0, too.
struct BonusQuestItem final : BonusItem {
  BonusQuestItem() : BonusItem(0xFFFFFF) { showsZero = true; }
};
struct BonusItemNormalColor final : BonusItem {
  BonusItemNormalColor() : BonusItem(ColorUtil::LABEL_NORMAL) {}
};

// A row of rewards in the middle of a width.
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
  void setData2(const List<BonusInfoData>& rewards);  // for renderers of itemWidth with gap between them
  i32 maxWidth() const { return m_maxWidth; }
  void setMaxWidth(i32 width);
  void removeData();
  GList* rewardList;

 private:
  i32 m_maxWidth;
  const i32 m_gap, itemWidth_;
};

// A reward on its own, also as a row of a list.
class BonusItemNew : public RowOf<BonusInfoData> {
 public:
  explicit BonusItemNew(float width = 91, float height = 91);
  void fill(const BonusInfoData& entry) override;
  // What the views hang on it.
  i32 state = 0, boxId = 0, rewardId = 0;
  Value boxReward;

 private:
  ItemIcon* icon_;
};

// A reward of 78 x 78 that always tells its amount, or how long a buff lasts, on a strip across its foot.
class BonusItemforCross : public RowOf<BonusInfoData> {
 public:
  BonusItemforCross();
  void fill(const BonusInfoData& entry) override;

 private:
  ItemIcon* icon_;
  GLabel* label_;
};

// A reward of 111 x 111 with its name below it, 165 high in all.
class BonusitemLarge : public RowOf<BonusInfoData> {
 public:
  explicit BonusitemLarge(bool isNamedElsewhere = false);  // then it is only the picture
  void fill(const BonusInfoData& entry) override;

 private:
  ItemIcon* icon_;
  GLabel* name_;
};

}  // namespace game
