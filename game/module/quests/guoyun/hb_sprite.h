#pragma once
#include "game/component/kit.h"
#include "game/net/message/countrytotems.h"

namespace game {

// The country's pool of red packets, beside the totem.
class HbSprite final : public Group {
 public:
  explicit HbSprite(Parts* view);
  void setData(const Of<CountrytotemsGCMessage::GC_COUNTRY_TOTEMS_PANEL>& panel);
  void onClose();

 private:
  GLabel *waiting_, *ownGold_;
  Amount* pool_;
  GImage* packet_;
  GButton *grab_, *details_;
  Group *glow_, *share_, *inactive_, *allGrabbed_;
  SimpleLabel* count_;
};

}  // namespace game
