#pragma once
#include "game/component/goods_cell.h"
#include "game/component/kit.h"
#include "game/model/attribute_name.h"
#include "game/net/message/common_item.h"

// What the windows that show the player's items are made of.
namespace game {

class ItemDescor;

// Does a view's work once before the next frame, however often it is asked for until then.
class Redraw final : public Control {
 public:
  explicit Redraw(std::function<void()> work) : work_(std::move(work)) {}
  void request();

 private:
  void commitData() override;
  std::function<void()> work_;
  bool isDue_ = false;
};

// A cell of a grid of items; a locked one carries its lock.
class SmallItemRender : public GoodsCell<CommonItem> {
 public:
  SmallItemRender();

 protected:
  void fill(CommonItem& item) override;
  void clear() override;

 private:
  GImage* lock_;
};

// The filters above the bag and above what was sold.
class BagTabList final : public Group {
 public:
  enum class Chests : u8 { All, Single };  // which of them have the chests' tab
  BagTabList(Chests chests, std::function<void()> onChoice);
  const Items& shanxuan(const Items& items);  // those of the chosen tab, until the next call
  void reset() { tabs_->setSelectedIndex(0); }

 private:
  int tabOf(i32 itemType) const;
  const Chests chests_;
  Tabs* tabs_;
  Items chosen_;
};

// An item on a panel: its picture, name and attributes, and below them all else about it in a column that
// scrolls. Who builds on it adds the actions at its foot.
class ItemSheet : public Group {
 public:
  static constexpr float WIDTH = 328, INNER = WIDTH - 32;
  ItemSheet(float height, float foot, float width = WIDTH);

 protected:
  void describe(CommonItem* item);  // none: it is blank
  void showHead(const Text& name, const Text& line, u32 color);
  Ref<CommonItem> item_;
  ItemIcon* icon_;
  Group* details_;

 private:
  Subject subject_;
  Group* head_;
  GLabel *name_, *attributes_, *nothing_;
  ScrollContainer* scroller_;
  ItemDescor* descor_;
};

// Two arrows at the ends of a column: one shows while the list stands at the other end.
class ScrollArrows final : public Group {
 public:
  ScrollArrows(GList* list, float slack, bool scrolls);
  void update();

 protected:
  void layout() override;

 private:
  GList* list_;
  const float slack_;
  GButton *up_, *down_;
};

// A column of parts that scrolls within its place.
Group* addScrollingColumn(Parts& view, const Rect& at, float gap);

bool isLocked(const CommonItem& item);
void showName(GLabel* label, const CommonItem& item);  // in the colour of its quality

}  // namespace game
