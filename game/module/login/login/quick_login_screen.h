#pragma once
#include "game/module/login/login/login_screen.h"
#include "game/module/login/login/service_terms.h"

namespace game {

// The login screen: one button takes a known player into the game, and makes an account for a new one.
class QuickLoginScreen final : public LoginScreen {
 protected:
  void initialize() override;
  void onOpen() override;

 private:
  void addControls(Group& all) override;
  void addExternalLogins(Group& all);
  void place(float width, float height) override;
  void start() override;
  void showServer() override;
  void showAccount();
  void showLogo();
  void placeLogo();

  void onEnter();
  void onAccount();
  void onFacebook();
  void loginThrough(const char* way);
  void offerLogin();

  static inline bool isInitCplt = false;  // start() has come to its end

  GLabel *version_ = nullptr, *account_ = nullptr, *tips_[2] = {};
  Group *accountBox_ = nullptr, *serverBox_ = nullptr;
  GImage *serverState_ = nullptr, *logo_ = nullptr, *ageBadge_ = nullptr;
  GButton *enter_ = nullptr, *quickEnter_ = nullptr;
  GButton *facebook_ = nullptr, *taptap_ = nullptr, *qq_ = nullptr, *weixin_ = nullptr, *kakao_ = nullptr;
  ServiceTerms* terms_ = nullptr;
  bool isInit_ = false, offersLoginLater_ = false;
};

}  // namespace game
