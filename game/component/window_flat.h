#pragma once
#include "game/component/simple_flat_window.h"
#include "game/component/window_group.h"

namespace game {

class Capital;

// A full-screen window with a column at its left edge, the strip of resources, the recharge button and a
// content area. Windows that make their own tabs build on it.
class WindowFlat : public SimpleFlatWindow, public IGWindowGroup {
 public:
  using SimpleFlatWindow::SimpleFlatWindow;
  const Ref<ObservableList>& dataProvider() const override { return members_; }
  void setDataProvider(Ref<ObservableList> members) override;
  void chargehandler();  // the recharge button

 protected:
  void buildFrame() override;
  void onStageResized() override;
  void placeHead(i32 fromRight);  // the strip's end, counted from the right edge of the stage

  i32 offsetX = 0, offsetY = 0;  // the column's left edge, the stage's top edge
  DisplayObject* bgTab = nullptr;
  Capital* captial = nullptr;
  GButton* chargeBtn = nullptr;
  Container* windowContainer = nullptr;

 private:
  void placeColumn();
  Ref<ObservableList> members_ = make<ObservableList>();
};

}  // namespace game
