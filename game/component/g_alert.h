#pragma once
#include "game/component/managers/tip_manager.h"
#include "game/component/window.h"

namespace game {

struct Alert {
  Text message;
  AlertAction accept = {}, refuse = {};
  bool hasRefuse = true;  // it is a question
  bool isChoice = false;  // the second button does something, too, in place of refusing
  i32 alertID = -1;       // by which the player can switch it off; -1: it always shows
  bool isSecondBox = false;
  List<i32> subject = {};  // tells alerts with the same message apart
};

// Shows it after the others; TipManager and alerts.h have shorter ways. The same one is not shown twice in a row.
bool requestAlert(Alert alert);

// The alert box. TipManager shows one alert after another in it.
class GAlert final : public Window {
 public:
  void showAlert(Container* container, const Alert& alert, ViewCallback onClose);

 protected:
  void initialize() override;

 private:
  using Answer = std::function<void()>;
  void answer(Answer callBack);
  void makeRoom();
  void onCheck();
  void onConsumeAlert(bool isShown);

  GImage* frame = nullptr;
  GLabel *label = nullptr, *covered = nullptr;
  ScrollContainer* scroller = nullptr;
  GCheck* checkButton = nullptr;
  GButton *acceptButton = nullptr, *refuseButton = nullptr;
  Answer onAccept, onRefuse, onLeave;
  i32 alertID = -1;
};

}  // namespace game
