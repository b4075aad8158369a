#pragma once
#include "engine/controls/list_layout.h"
#include "engine/controls/observable_list.h"
#include "engine/controls/scroller.h"

namespace engine {

class ListView;

// Shows one item of a list, and another one later: the list makes as many as are in view and uses them again.
// One that is out of use has no data. Subclasses fill themselves in setData().
class ListItemRenderer : public Button {
 public:
  ListView* owner() const { return owner_.get(); }
  int index() const { return index_; }  // -1 out of use
  const Value& data() const { return data_; }
  virtual void setOwner(ListView* owner);
  virtual void setIndex(int index) { index_ = index; }
  // A text becomes the label. Another item than before ends the presses on the row, so that a finger never
  // lifts on an item on which it did not come down; the same item, filled in anew, keeps them.
  virtual void setData(Value data);
  virtual bool shows(const Value& item) const { return data_ == item; }  // the same item, perhaps changed

 private:
  Weak<ListView> owner_;
  int index_ = -1;
  Value data_;
};

// One renderer for each item in view, thousands of items at the cost of those. Raises CHANGE when the
// selection changes, by a tap or by code.
//   auto* list = add<ListView>();
//   list->setItemRenderer<HeroRow>();
//   list->editItemLayout().verticalGap = 4;
//   list->setSize(300, 400);
//   list->setDataProvider(make<ObservableList>(heroes));
class ListView : public Scroller {
 public:
  template <class Renderer>
  void setItemRenderer() {
    setItemRendererFactory([]() -> Ref<ListItemRenderer> { return make<Renderer>(); });
  }
  void setItemRendererFactory(std::function<Ref<ListItemRenderer>()> factory);
  const Ref<ObservableList>& dataProvider() const { return items_; }
  virtual void setDataProvider(Ref<ObservableList> items);  // back to the start, nothing selected
  const ListLayout& itemLayout() const { return layout_; }
  ListLayout& editItemLayout() { return invalidate(INVALID_SIZE), layout_; }
  void setUseVirtualLayout(bool use) {
    assign(virtual_, use, INVALID_SIZE);
  }  // off: a renderer for every item

  bool isSelectable() const { return selectable_; }
  void setSelectable(bool selectable);
  bool allowMultipleSelection = false;  // taps add and take away
  int selectedIndex() const { return selected_.empty() ? -1 : selected_.front(); }
  const Value& selectedItem() const;
  const std::vector<int>& selectedIndices() const { return selected_; }  // in the order of picking
  std::vector<Value> selectedItems() const;
  void setSelectedIndex(int index);  // -1 for none
  void setSelectedItem(const Value& item);
  void setSelectedIndices(std::vector<int> indices);

  void scrollToDisplayIndex(int index, double seconds = 0);  // to the middle of the view, as far as it goes
  ListItemRenderer* rendererAt(int index) const;             // none out of view
  virtual void refresh();                                    // every item in view is drawn again
  void contentResized(DisplayObject* part) override;
  void rest() override;  // without its renderers
  void dispose() override;

 protected:
  Point arrange(Point view) override;
  void showContent() override;

 private:
  struct Filling {  // what renderers do meanwhile is the list's own work
    explicit Filling(ListView& list) : list(list), outer(std::exchange(list.filling_, true)) {}
    ~Filling() { list.filling_ = outer; }
    ListView& list;
    bool outer;
  };
  int count() const { return items_ ? items_->length() : 0; }
  void dropRenderers();
  void provide(std::size_t count);
  Ref<ListItemRenderer> take();
  void feed(ListItemRenderer& renderer, int index, bool again);
  void fill(ListLayout::Range range);
  void learnTypical(float room);
  bool learnLengths(int anchor);
  void place(int index);
  void onItems(ListChange& change);
  void onItemTriggered(Event& event);

  Ref<ObservableList> items_;
  std::function<Ref<ListItemRenderer>()> factory_;
  ListLayout layout_;
  ListLayout::Range shown_;
  std::vector<Ref<ListItemRenderer>> renderers_;  // of the items shown, in their order
  std::vector<Ref<ListItemRenderer>> spare_, next_;
  std::optional<Point> typical_;  // the size of an item
  Point overhang_;                // how far items draw beyond their size
  std::vector<float> lengths_;    // along the list, once an item differs from the typical one
  std::vector<int> selected_;
  bool selectable_ = true;
  bool virtual_ = true;
  bool stale_ = false;    // the renderers do not fit the items any more
  bool renew_ = false;    // every item is to be drawn again
  bool resized_ = false;  // one of them took another size
  bool moved_ = false;    // the places have changed
  bool filling_ = false;
};

}  // namespace engine
