#pragma once
#include "game/module/login/login/login_screen.h"

namespace game {

// The login screen of the zh_TW edition: the account's form stands on the screen itself.
class QuickLoginScreenTW final : public LoginScreen {
 protected:
  void initialize() override;
  void onOpen() override;

 private:
  void addControls(Group& all) override;
  void place(float width, float height) override;
  void start() override;
  void fillInputs();
  void replayGlow();

  void onLogin();
  void onChangePassword();
  void onPasswordChanged();

  InputField *name_ = nullptr, *password_ = nullptr;
  MovieClip* glow_ = nullptr;
};

}  // namespace game
