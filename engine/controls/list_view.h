#pragma once
#include "engine/controls/list_layout.h"
#include "engine/controls/observable_list.h"
#include "engine/controls/scroller.h"

namespace engine {

class ListView;

// Displays one item of a list. There are only as many renderers as visible items, and they are reused for
// other items. An unused renderer has no data. Subclasses update themselves in setData().
class ListItemRenderer : public Button {
 public:
  ListView* owner() const { return owner_.get(); }
  int index() const { return index_; }  // -1 while unused
  const Value& data() const { return data_; }
  virtual void setOwner(ListView* owner);
  virtual void setIndex(int index) { index_ = index; }
  // A text is shown as the label. If this is another item than before, presses on the row end, so that a
  // finger is never lifted on an item on which it did not go down. Updated data of the same item keeps them.
  virtual void setData(Value data);
  // True for the same item, even if its data has changed.
  virtual bool shows(const Value& item) const { return data_ == item; }

 private:
  Weak<ListView> owner_;
  int index_ = -1;
  Value data_;
};

// A list that creates renderers for visible items only, so that thousands of items are possible. Raises
// CHANGE when the selection changes, by a tap or by code.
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
  virtual void setDataProvider(Ref<ObservableList> items);  // scrolls to the start and clears the selection
  const ListLayout& itemLayout() const { return layout_; }
  ListLayout& editItemLayout() { return invalidate(INVALID_SIZE), layout_; }
  // False: creates a renderer for every item.
  void setUseVirtualLayout(bool use) { assign(virtual_, use, INVALID_SIZE); }

  bool isSelectable() const { return selectable_; }
  void setSelectable(bool selectable);
  bool allowMultipleSelection = false;  // taps add items to the selection and remove them
  int selectedIndex() const { return selected_.empty() ? -1 : selected_.front(); }
  const Value& selectedItem() const;
  const std::vector<int>& selectedIndices() const { return selected_; }  // in the order of selection
  std::vector<Value> selectedItems() const;
  void setSelectedIndex(int index);  // -1: none
  void setSelectedItem(const Value& item);
  void setSelectedIndices(std::vector<int> indices);
  // Replaces all items and selects one of the new ones (-1: none). CHANGE is raised once, for the new item.
  void replaceItems(std::vector<Value> items, int selected);

  void scrollToDisplayIndex(int index, double seconds = 0);  // scrolls the item to the middle if possible
  ListItemRenderer* rendererAt(int index) const;             // null if it is not visible
  virtual void refresh();                                    // updates all visible items
  void contentResized(DisplayObject* part) override;
  void rest() override;  // releases its renderers
  void dispose() override;

 protected:
  Point arrange(Point view) override;
  void showContent() override;

 private:
  struct Filling {  // set while renderers are updated, whose events the list ignores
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
  std::vector<Ref<ListItemRenderer>> renderers_;  // of the visible items, in order
  std::vector<Ref<ListItemRenderer>> spare_, next_;
  std::optional<Point> typical_;  // size of an item
  Point overhang_;                // how far items draw beyond their size
  std::vector<float> lengths_;    // lengths of the items, if they differ
  std::vector<int> selected_;
  int selectedNext_ = -1;  // while all items are replaced
  bool selectable_ = true;
  bool virtual_ = true;
  bool stale_ = false;    // the renderers do not match the items
  bool renew_ = false;    // all items need an update
  bool resized_ = false;  // an item has changed its size
  bool moved_ = false;    // positions have changed
  bool filling_ = false;
};

}  // namespace engine
