#pragma once
#include "game/component/dialog_flat.h"

namespace game {

// Asks players of the Chinese stores for their consent before the store's own software starts.
class UserArgeeDialog final : public Dialog {
 public:
  UserArgeeDialog();
  // At every opening of the login screen: tells the channel to go on, or asks the player first.
  static void askForConsent(bool isFirstOpening);
  static bool isConsentMissing();

 protected:
  void initialize() override;
  void onOpen() override;

 private:
  void onTick();
  void onAgree();
  void confirm();
  GCheck* tick_ = nullptr;
};

}  // namespace game
