#pragma once
#include "engine/controls/scroller.h"
#include "engine/controls/tab_bar.h"
#include "game/component/view_navigator.h"

namespace game {

// The tabs of a window that contains other windows as its pages: one tab for each member that is available.
// Used by all kinds of tab groups.
class GroupTabs final : public Object {
 public:
  // showing(id) is called before another member is shown, with -1 if there is none.
  GroupTabs(Container* members, Direction direction, std::function<void(i32)> showing = {});
  // Contains the tabs. The group adds it to its frame and sets its length; large groups need scrolling.
  const Ref<ScrollContainer> scroller = make<ScrollContainer>();
  TabBar* const bar = scroller->add<TabBar>();
  void setDataProvider(const Ref<ObservableList>& items);

  // Selects and shows the member with this number, or the first member if there is no number.
  void open(const Value& memberID);
  void clearSelection();
  void hideMember() { navigator_->setCurrentView(-1); }

 private:
  void registerMembers();
  void keepSelection();
  void onSelected();
  void showMember();
  void revealTab();
  i32 selectedID() const;  // -1: none

  Ref<ViewNavigator> navigator_;
  std::function<void(i32)> showing_;

  i32 shownID_ = -1;
};

}  // namespace game
