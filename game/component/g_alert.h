#pragma once
#include "game/component/window.h"

namespace game {

// The alert box. TipManager shows one alert after another in it, with these variables: "data" (the message),
// "acceptArgs" and "refuseArgs" ({"label", "callBack"}), "hasRefuse", "alertID", by which the player can
// switch an alert off (-1 always shows), and "isChoice" when the second button does something, too, in place
// of refusing.
class GAlert final : public Window {
 public:
  void show(Container* container, Value vars = {}, ViewCallback onOpen = {},
            ViewCallback onClose = {}) override;
  void setData(Value data) override;

 protected:
  void initialize() override;

 private:
  void answer(const Value& callBack);
  void makeRoom();
  void onCheck();
  void onConsumeAlert(bool isShown);

  GImage* frame = nullptr;
  GLabel *label = nullptr, *covered = nullptr;
  ScrollContainer* scroller = nullptr;
  GCheck* checkButton = nullptr;
  GButton *acceptButton = nullptr, *refuseButton = nullptr;
  Value onAccept, onRefuse, onLeave;
  i32 alertID = -1;
};

}  // namespace game
