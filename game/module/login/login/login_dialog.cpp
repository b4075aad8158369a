/*
 * Offers the ways to log in: with an account, as a guest where that is shown, and through
 * Facebook. The account and guest ways meet in onLogin(), which checks both fields, stores them in
 * login() and lets LoginManager use them; Facebook goes to the SDK instead. onOpen() fits texts,
 * buttons and prefilled fields to the current state, because the dialog is built once and can be
 * opened in different situations.
 */
#include "game/component/kit.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/login_model_locator.h"
#include "game/model/service_model_locator.h"
#include "game/module/login/login/account_form.h"
#include "game/service/account/external_logins.h"
#include "game/service/account/guest_manager.h"
#include "game/service/account/login_manager.h"
#include "game/service/sdk/sdk_manager.h"

namespace game {
namespace {

// Logs in with an account, or binds the device's own account to it while that one is playing.
class LoginDialog final : public AccountDialog {
 public:
  LoginDialog() : AccountDialog("login.loginTitle", 811, 415) {}

 protected:
  void initialize() override;
  void onOpen() override;

 private:
  void onLogin();
  void onGuest();
  void onFacebook();

  GLabel *device_ = nullptr, *hint_ = nullptr;
  FormField *account_ = nullptr, *password_ = nullptr;
  GButton *guest_ = nullptr, *login_ = nullptr, *facebook_ = nullptr;
};
const ViewClass<LoginDialog> loginDialog{WindowType::DIALOG_LOGIN};

void LoginDialog::initialize() {
  device_ = addLabel({0, 58, 811}, {}, {.style = Looks::SMALL, .align = Align::Center, .hidden = true});
  account_ = addLine({20, 90, 760}, "login.account", "input_account", {.required = true});
  password_ =
      addLine({20, 90 + LINE, 760}, "login.password", "input_password", {.secret = true, .required = true});
  // Enter leads from the account to the password, and from there to onLogin().
  account_->next(password_);
  password_->input->addEventListener(ENTER, this, &LoginDialog::onLogin);
  Group* ways = addMiddleRow(238);
  guest_ = ways->addButton({.width = 200}, "login.guest", &LoginDialog::onGuest, GREEN);
  // onOpen() shows it under the condition it calls isReviewed. The row keeps the remaining buttons
  // in the middle while it is hidden.
  guest_->setVisible(false);
  login_ = ways->addButton(NEXT, "login.login", &LoginDialog::onLogin, GREEN);
  login_->setName("btn_account_login");
  facebook_ = ways->addPictureButton(NEXT, "facebook", &LoginDialog::onFacebook);
  addImage({6, 311, 799, 98}, "dl_selectBg", {.touchable = false});
  Group* newcomer = addMiddleRow(336);
  newcomer->setGap(24);
  hint_ = newcomer->addLabel(NEXT, "login.tipCreate");
  newcomer->addButton(NEXT, "login.createNew",
                      [] { WindowManager::setCurrentWindow(WindowType::DIALOG_CREATE_ACCOUNT); },
                      {.style = Looks::SECOND_BUTTON});
  // Lets other code close the dialog by a command, without a pointer to it.
  NResponder::add(ApplicationCMD::HIDE_LOGIN_DIALOG, this, [this] { hide(); });
}

void LoginDialog::onOpen() {
  AccountDialog::onOpen();
  // Only a real account is filled in again. For a guest, or when no name is stored, both fields
  // are emptied, so nothing from an earlier opening stays in them.
  bool isOwn = !login().userName.empty() && !login().isGuest();
  account_->setText(isOwn ? login().userName : "");
  password_->setText(isOwn ? login().userPassword : "");

  hint_->setText(login().keepsGuest() ? tr("login.tipGuest") : tr("login.tipCreate"));
  // While binding, the same button and the same onLogin() serve; only the label changes, and the
  // device's ID appears above the fields.
  const bool isBinding = LoginManager::isBinding();
  login_->setLabel(isBinding ? tr("login.bindAccount") : tr("login.login"));
  device_->setVisible(isBinding);
  device_->setText(tr("login.deviceID") + ": " + LoginManager::deviceUdid);

  bool isReviewed = services().v && ScreenManager::currentScreen() == ScreenType::QUICK_LOGIN_SCREEN;
  // In this case the dialog has no close button, and the guest button is offered as a way on.
  setIsShowOfClose(!isReviewed);
  if (isReviewed) guest_->setVisible(true);
  facebook_->setVisible(FacebookUtils::check());
}

void LoginDialog::onLogin() {
  const Text name = account_->text(), password = password_->text();
  // An empty field stops here with its message, before anything stored is touched.
  if (!passes(this, {{!name.empty(), "login.nullAccount"}, {!password.empty(), "login.nullPW"}},
              {.tells = {.size = 25, .bold = true}}))
    return;
  hide();
  // Must come before useAccount(), which is given no arguments and so depends on what has been
  // stored.
  login().setAccount(name, password);
  LoginManager::useAccount();
}

void LoginDialog::onGuest() {
  // The name and password are read only in the callback, when the guest account is ready. They go
  // through the visible fields, so a guest passes the same checks and is stored the same way as a
  // typed account.
  GuestManager::init(this, [this] {
    account_->setText(GuestManager::guestName);
    password_->setText(GuestManager::guestPassword);
    onLogin();
  });
}

void LoginDialog::onFacebook() {
  // The dialog stays open beneath the loading state, and nothing in it takes that state away
  // again.
  ScreenManager::setLoadingState(true);
  SDKManager::loginSdk();
}

}  // namespace
}  // namespace game
