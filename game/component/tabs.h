#pragma once
#include "game/component/group.h"

namespace game {

// A row or column of tabs inside a window. The place is that of the first tab, which is selected initially.
// Tabs can filter a list or have their own pages:
//   tabs_ = addTabs({30, 60}, {"bag.all", "bag.weapons"}, &BagWindow::showKind);  // showKind(int index)
//   tabs_->setPage(1, addGroup({30, 120}))->addLabel({}, "bag.weaponHint");
class Tabs final : public Group {
 public:
  Tabs(Parts* view, Point tabSize, const TabsLook& look);
  void setTitles(const List<Text>& titles);  // for titles from the server; keeps the selection if possible
  int count() const { return static_cast<int>(tabs_.size()); }
  GButton* tab(int index) const;  // to name or disable it; null if there is no such tab
  void setRedPoint(int index, bool shown);
  // Makes the part visible only while its tab is selected.
  template <class T>
  T* setPage(int index, T* page) {
    pages_.emplace_back(index, page);
    page->setVisible(index == selected_);
    return page;
  }

  int selectedIndex() const { return selected_; }
  void setSelectedIndex(int index);  // does not call the callback
  Signal<int> chosen;                // emitted when the player selects another tab

 private:
  struct Tab {
    GButton* button = nullptr;
    GImage* redPoint = nullptr;
    Group* box = nullptr;
  };
  void addTab();
  const Point tabSize_;
  const bool isColumn_;
  List<Tab> tabs_;
  List<std::pair<int, Weak<DisplayObject>>> pages_;
  int selected_ = 0;
};

}  // namespace game
