#pragma once
#include "game/component/g_list.h"
#include "game/component/goods.h"
#include "game/component/item_icon.h"

namespace game {

// A cell of a grid of items or rewards. It may be empty, and is highlighted while it holds the selected item.
//   grid_ = addList<GoodsCell<CommonItem>>(
//       {20, 70, 540, 430}, {.kind = ListLayout::Kind::TiledRows, .keepsChoice = by<&CommonItem::uuid>});
//   grid_->addEventListener(CHANGE, this, &GemWindow::describe);  // reads grid_->chosen<CommonItem>()
//   grid_->setItems(gems, 36);
template <class T>
class GoodsCell : public RowOf<T> {
 public:
  explicit GoodsCell(float size = 86) : icon(this->addItem({4, 4, size - 8, size - 8})) {
    this->setSize(size, size);
    this->addChoiceGlow();
  }
  // In a selectable list a tap selects the item, and the window describes it. Otherwise a touch shows a tip
  // with the description.
  void setOwner(ListView* owner) override {
    RowOf<T>::setOwner(owner);
    icon->setTouchable(owner && !owner->isSelectable());
  }
  void setSelected(bool selected) override { RowOf<T>::setSelected(selected && this->item()); }

 protected:
  void fill(typename RowOf<T>::Item& item) override { icon->show(Goods(item)); }
  void clear() override { icon->clear(); }
  ItemIcon* const icon;
};

}  // namespace game
