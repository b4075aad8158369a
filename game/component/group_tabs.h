#pragma once
#include "engine/controls/scroller.h"
#include "engine/controls/tab_bar.h"
#include "game/component/view_navigator.h"

namespace game {

// The tabs of a window that shows several others as its panels: one tab for each open member. All kinds of
// groups have one.
class GroupTabs final : public Object {
 public:
  // showing(id) runs before another member is shown, with -1 when none is.
  GroupTabs(Container* members, Direction direction, std::function<void(i32)> showing = {});
  // What the group puts on its frame, with the length that it has room for: large groups have more tabs.
  const Ref<ScrollContainer> scroller = make<ScrollContainer>();
  TabBar* const bar = scroller->add<TabBar>();
  void setDataProvider(const Ref<ObservableList>& items);

  // Selects and shows the member of this number; the first one without a number.
  void open(const Value& memberID);
  void clearSelection();
  void hideMember() { navigator_->setCurrentView(-1); }

 private:
  void registerMembers();
  void keepSelection();
  void onSelected();
  void showMember();
  void revealTab();
  i32 selectedID() const;  // -1 for none

  Ref<ViewNavigator> navigator_;
  std::function<void(i32)> showing_;

  i32 shownID_ = -1;
};

}  // namespace game
