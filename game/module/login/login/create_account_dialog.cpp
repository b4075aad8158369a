/*
 * Shows the shared registration form with the default account rules, and leads back to the login
 * dialog when it closes on the quick login screen.
 */
#include "game/component/kit.h"
#include "game/component/managers/screen_manager.h"
#include "game/module/login/login/account_form.h"
#include "game/service/account/login_manager.h"

namespace game {
namespace {

class CreateAccountDialog final : public AccountDialog {
 public:
  CreateAccountDialog() : AccountDialog("login.titleCreateAccount", 811, 415) {}

 protected:
  void initialize() override { addRegistration({}, "login.createAccount"); }
  void onOpen() override {
    AccountDialog::onOpen();
    // Set at every opening, so whoever wants no way back must clear it while the dialog is open,
    // before onClose() reads it.
    LoginManager::needBackToLogin = true;
  }
  void onClose() override {
    AccountDialog::onClose();
    if (LoginManager::needBackToLogin && ScreenManager::currentScreen() == ScreenType::QUICK_LOGIN_SCREEN)
      WindowManager::setCurrentWindow(WindowType::DIALOG_LOGIN);
  }
};
const ViewClass<CreateAccountDialog> createAccountDialog{WindowType::DIALOG_CREATE_ACCOUNT};

}  // namespace
}  // namespace game
