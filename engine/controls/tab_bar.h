#pragma once
#include "engine/controls/button.h"
#include "engine/controls/observable_list.h"

namespace engine {

inline constexpr Name TAB_BAR_TAB{"tabBarTab"};  // style name of tabs

enum class Direction : u8 { Horizontal, Vertical };

// Displays a tab for each item of a list and follows its changes. At most one tab is selected. Raises CHANGE
// when the selection changes.
class TabBar : public Control {
 public:
  const Ref<ObservableList>& dataProvider() const { return items_; }
  void setDataProvider(Ref<ObservableList> items);
  void setDirection(Direction direction) { assign(direction_, direction, INVALID_SIZE); }
  void setGap(float gap) { assign(gap_, gap, INVALID_SIZE); }
  void setTabFactory(std::function<Ref<Button>()> factory) { factory_ = std::move(factory); }
  // Called once for each new tab with its item.
  void setTabInitializer(std::function<void(Button*, const Value&)> fill) { fill_ = std::move(fill); }

  int selectedIndex() const { return selected_; }  // -1: none
  void setSelectedIndex(int index);
  Button* tabAt(int index) const;  // null until the tabs are updated

 protected:
  void commitData() override;
  Point measure() override;
  void layout() override;
  void childResized(Control*) override { invalidate(INVALID_SIZE); }
  void childShown(DisplayObject*) override { invalidate(INVALID_SIZE); }  // hidden tabs take no space

 private:
  struct Tab {
    Value item;
    Ref<Button> button;
  };
  void onItems(ListChange& change);
  void onTriggered(Event& event);
  Ref<ObservableList> items_;
  std::function<Ref<Button>()> factory_;
  std::function<void(Button*, const Value&)> fill_;
  std::vector<Tab> tabs_;
  Direction direction_ = Direction::Horizontal;
  float gap_ = 0;
  int selected_ = -1;
};

}  // namespace engine
