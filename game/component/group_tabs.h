#pragma once
#include "engine/controls/tab_bar.h"
#include "game/component/view_navigator.h"

namespace game {

// The tabs of a window that shows several others as its panels: one tab for each open member. All kinds of
// groups have one.
class GroupTabs final : public Object {
 public:
  // showing(id) runs before a member is shown, with -1 when none is.
  GroupTabs(Container* members, TabBar* bar, std::function<void(i32)> showing = {});

  const Ref<ObservableList>& dataProvider() const { return items_; }
  void setDataProvider(Ref<ObservableList> items);  // follows its changes

  // Selects and shows what a record {"selectedID", "tabData"} asks for; the first member without one.
  void open(const Value& record);
  void select(i32 memberID) const;
  void clearSelection();
  void hideMember() { navigator_->setCurrentView(-1); }
  i32 selectedID() const;  // -1 for none

 private:
  void onItems();
  void onSelected();
  void showMember();
  TabBar* bar_;
  Ref<ViewNavigator> navigator_;
  std::function<void(i32)> showing_;
  Ref<ObservableList> items_ = make<ObservableList>();
  Ref<ViewData> tabData_;
  int lastIndex_ = -1;
};

}  // namespace game
