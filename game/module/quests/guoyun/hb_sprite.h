/*
 * Shows the red packet pool as the latest panel describes it; the owning window passes on each
 * panel and calls onClose so that the looping glow does not outlive the view.
 */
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
  GLabel *waiting_ = nullptr, *ownGold_ = nullptr;
  Amount* pool_ = nullptr;
  GImage* packet_ = nullptr;
  GButton *grab_ = nullptr, *details_ = nullptr;
  Group *glow_ = nullptr, *share_ = nullptr, *inactive_ = nullptr, *allGrabbed_ = nullptr;
  SimpleLabel* count_ = nullptr;
};

}  // namespace game
