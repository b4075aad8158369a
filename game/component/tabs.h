#pragma once
#include "game/component/group.h"

namespace game {

// Tabs inside a window, in a row or a column. The place is that of the first tab, and the first is selected.
// They filter one list, or each has a page:
//   tabs_ = addTabs({30, 60}, {"bag.all", "bag.weapons"}, &BagWindow::showKind);  // showKind(int index)
//   tabs_->setPage(1, addGroup({30, 120}))->addLabel({}, "bag.weaponHint");
class Tabs final : public Group {
 public:
  Tabs(Parts* view, Point tabSize, const TabsLook& look);
  void setTitles(const List<Text>& titles);  // for tabs that the server names; the selection stays if it can
  int count() const { return static_cast<int>(tabs_.size()); }
  GButton* tab(int index) const;  // to name or disable it; none for an index without a tab
  void setRedPoint(int index, bool shown);
  // Shows the part only while its tab is selected.
  template <class T>
  T* setPage(int index, T* page) {
    pages_.emplace_back(index, page);
    page->setVisible(index == selected_);
    return page;
  }

  int selectedIndex() const { return selected_; }
  void setSelectedIndex(int index);  // calls nobody
  Signal<int> chosen;                // the player has tapped another tab

 private:
  struct Tab {
    GButton* button;
    GImage* redPoint;
    Group* box;
  };
  void addTab();
  const Point tabSize_;
  const bool isColumn_;
  List<Tab> tabs_;
  List<std::pair<int, Weak<DisplayObject>>> pages_;
  int selected_ = 0;
};

}  // namespace game
