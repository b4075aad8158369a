#pragma once
#include "game/component/goods_cell.h"
#include "game/component/kit.h"
#include "game/model/attribute_name.h"
#include "game/net/message/common_item.h"

// Shared parts of the windows that show the player's items.
namespace game {

class ItemDescor;

// Calls an update function once before the next frame, however often it is requested.
class Redraw final : public Control {
 public:
  explicit Redraw(std::function<void()> work) : work_(std::move(work)) {}
  void request();

 private:
  void commitData() override;
  std::function<void()> work_;
  bool isDue_ = false;
};

// A cell in a grid of items; locked items have a lock symbol.
class SmallItemRender : public GoodsCell<CommonItem> {
 public:
  SmallItemRender();

 protected:
  void fill(CommonItem& item) override;
  void clear() override;

 private:
  GImage* lock_ = nullptr;
};

// The filter tabs above the bag and above sold items.
class BagTabList final : public Group {
 public:
  enum class Chests : u8 { All, Single };  // which windows have a tab for chests
  BagTabList(Chests chests, std::function<void()> onChoice);
  // Returns the items of the selected tab; valid until the next call.
  const Items& shanxuan(const Items& items);
  void reset() { tabs_->setSelectedIndex(0); }

 private:
  int tabOf(i32 itemType) const;
  const Chests chests_;
  Tabs* tabs_ = nullptr;
  Items chosen_;
};

// Describes an item: picture, name and attributes, with all other information in a scrolling column below.
// Subclasses add buttons at the bottom.
class ItemSheet : public Group {
 public:
  static constexpr float WIDTH = 328, INNER = WIDTH - 32;
  ItemSheet(float height, float foot, float width = WIDTH);

 protected:
  void describe(CommonItem* item);  // null: shows nothing
  void showHead(const Text& name, const Text& line, u32 color);
  Ref<CommonItem> item_;
  ItemIcon* icon_ = nullptr;
  Group* details_ = nullptr;

 private:
  Subject subject_;
  Group* head_ = nullptr;
  GLabel *name_ = nullptr, *attributes_ = nullptr, *nothing_ = nullptr;
  ScrollContainer* scroller_ = nullptr;
  ItemDescor* descor_ = nullptr;
};

// Arrows at both ends of a column, visible while the list can be scrolled in that direction.
class ScrollArrows final : public Group {
 public:
  ScrollArrows(GList* list, float slack, bool scrolls);
  void update();

 protected:
  void layout() override;

 private:
  GList* list_ = nullptr;
  const float slack_;
  GButton *up_ = nullptr, *down_ = nullptr;
};

// Adds a column of parts that scrolls within its place.
Group* addScrollingColumn(Parts& view, const Rect& at, float gap);

bool isLocked(const CommonItem& item);
void showName(GLabel* label, const CommonItem& item);  // in the colour of its quality

}  // namespace game
