#pragma once
#include "game/component/group.h"
#include "game/component/menu.h"

namespace game {

// The secretary, who regularly suggests what to do.
class LeftUpperBottomMenu final : public Group {
 public:
  LeftUpperBottomMenu();
  i32 getVisibleMenuCount() const;

 private:
  void checkBubble();
  void startBubble();
  void stopBubble();
  void onBubbleTime(double progress);
  void onBubbleEnd();
  void openSecretary();

  MenuGroup* group_ = nullptr;
  Group* bubble_ = nullptr;
  GLabel* hint_ = nullptr;
  i32 tipNum = 1;  // number of the next hint, 1 to 4
};

}  // namespace game
