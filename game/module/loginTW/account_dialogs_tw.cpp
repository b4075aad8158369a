/*
 * Holds the dialogs in which a player gets an issued account, creates one of his own or changes a
 * password. Requests go to LoginManager, and the results come back as NResponder commands.
 * Accounts pass through login(), which the login screen reads too, so its values have to be
 * complete before a command is dispatched. QuickRegistDialogTW keeps the issued account in held_
 * and copies it to login() on logging in, or on closing if no account is stored.
 */
#include "framework/managers/system_manager.h"
#include "game/common/model/login_model_locator.h"
#include "game/constant/application_cmd.h"
#include "game/module/login/account_form.h"
#include "game/module/login/login_manager.h"
#include "game/module/login/service_terms.h"

// The account dialogs of the zh_TW edition.

namespace game {
namespace {

LoginModelLocator& login() { return LoginModelLocator::instance(); }
constexpr ButtonLook GREEN{.style = StyleManager::STYLE_BTN_FLAT_GREEN};

// Asks for an account that the service makes up, and shows it, so that the player can note it down.
class QuickRegistDialogTW final : public AccountDialogTW {
 public:
  QuickRegistDialogTW() : AccountDialogTW("login.quickRegister", 811, 415) {}

 protected:
  void initialize() override {
    AccountDialogTW::initialize();
    account_ = addField({20, 90, 760}, "login.account");
    account_->setEditable(false);
    password_ = addField({20, 158, 600}, "login.password");
    change_ = addButton({618, 160, 148}, "login.changePw", &QuickRegistDialogTW::beginChange, GREEN);
    // Shares its place with change_; enter() shows at most one of the two.
    finish_ = addButton({618, 160, 148}, "login.finish", &QuickRegistDialogTW::finishChange, GREEN);
    addButton({320, 250}, "login.login", &QuickRegistDialogTW::logIn, GREEN);
    addTerms(340);
    NResponder::add(ApplicationCMD::TW_GET_QUICK_USER_SUCCESS, this, &QuickRegistDialogTW::onIssued);
    NResponder::add(ApplicationCMD::TW_CHANGE_PW_SUCCESS, this, &QuickRegistDialogTW::onChanged);
  }
  void onOpen() override {
    AccountDialogTW::onOpen();
    // A new account is requested if none is shown or if the one shown is already the stored one.
    // Otherwise the issued account is shown again, so reopening does not use up another. held_ is
    // cleared first because enter() fills the fields from it.
    if (account_->typed().empty() || login().userName == account_->typed()) {
      held_ = {};
      enter(Mode::Waiting);
      LoginManager::quickUserRegister();
    } else {
      enter(Mode::Showing);
    }
  }
  void onClose() override {
    AccountDialogTW::onClose();
    // Adopts the issued account if nothing is stored, so that it is not lost with the dialog; a
    // stored account stays as it is. After logIn() the name is already stored and this returns.
    if (!login().userName.empty() || held_.name.empty()) return;
    login().userID = held_.userId;
    login().userName = held_.name;
    login().userPassword = held_.password;
    // Sent after all three values are set, because the login screen blanks its fields while the
    // password is missing.
    NResponder::dispatch(ApplicationCMD::TW_CREATE_ACCOUNT_SUCCESS);
  }

 private:
  enum class Mode : u8 { Waiting, Showing, Changing };
  struct Account {
    Text userId, name, password;
  };
  // Redraws the dialog from held_, so held_ has to be up to date before the call. The password
  // appears in Showing mode alone; Changing starts with an empty, editable field.
  void enter(Mode mode) {
    mode_ = mode;
    account_->setText(held_.name);
    password_->setText(mode == Mode::Showing ? held_.password : "");
    password_->setEditable(mode == Mode::Changing);
    change_->setVisible(mode == Mode::Showing);
    finish_->setVisible(mode == Mode::Changing);
  }
  void onIssued(const Text& userId, const Text& name, const Text& password) {
    held_ = {userId, name, password};
    enter(Mode::Showing);
  }
  void beginChange() {
    enter(Mode::Changing);
    password_->input->editor()->setFocus();
  }
  void finishChange() {
    const Text& word = password_->typed();
    const int length = lengthOf(word);
    if (!passes(this, {{!word.empty(), "login.nullPW"},
                       {length >= ACCOUNT_TW.shortest && length <= ACCOUNT_TW.longest, "login.tipPW"},
                       {fitsPattern(word, ACCOUNT_TW.passwordPattern), "login.tipPWError"}}))
      return;
    // held_ keeps the old password until onChanged() confirms the new one, so another try after a
    // failed request still sends the right old password.
    LoginManager::changePassword(held_.name, held_.password, word);
  }
  void onChanged() {
    if (LoginManager::changedUserName != held_.name) return;  // another dialog's
    held_.password = LoginManager::changedPassword;
    enter(Mode::Showing);
  }
  void logIn() {
    // An unfinished change is offered for saving first. This call does not log in, so the player
    // has to tap again once the new password is confirmed.
    if (mode_ == Mode::Changing)
      return void(
          TipManager::alert(-1, tr("system.savePWAlert"), {this, &QuickRegistDialogTW::finishChange}));
    if (held_.name.empty()) return;  // not issued yet
    login().userName = held_.name;
    login().userPassword = held_.password;
    LoginManager::doLogin();
    hide();
  }

  FormField *account_ = nullptr, *password_ = nullptr;
  GButton *change_ = nullptr, *finish_ = nullptr;
  Account held_;
  Mode mode_ = Mode::Waiting;
};
const ViewClass<QuickRegistDialogTW> quickRegistDialogTW{"QuickRegistDialogTW"};

class CreateAccountDialogTW final : public AccountDialogTW {
 public:
  CreateAccountDialogTW() : AccountDialogTW("login.regist", 811, 486) {}

 protected:
  void initialize() override {
    AccountDialogTW::initialize();
    form_ = put({20, 90}, make<AccountForm>(this, Rect{0, 0, 760}, ACCOUNT_TW));
    addButton({320, 330}, "login.login", &CreateAccountDialogTW::create, GREEN);
    addTerms(420);
    NResponder::add(ApplicationCMD::TW_CREATE_ACCOUNT_SUCCESS, form_, &AccountForm::clear);
  }

 private:
  void create() {
    if (!form_->passes()) return;
    LoginManager::needBackToLogin = false;
    LoginManager::createAccount(form_->account->text(), form_->password->typed());
    // Closes without waiting for the answer; the form is cleared by TW_CREATE_ACCOUNT_SUCCESS
    // rather than here.
    hide();
  }
  AccountForm* form_ = nullptr;
};
const ViewClass<CreateAccountDialogTW> createAccountDialogTW{"CreateAccountDialogTW"};

// Changes the password of the stored account; the login screen closes it when that is done.
class ChangePasswordTW final : public AccountDialogTW {
 public:
  ChangePasswordTW() : AccountDialogTW("login.changePw", 811, 415) {}

 protected:
  void initialize() override {
    AccountDialogTW::initialize();
    // The account already exists, so pattern is dropped, while the password rules of ACCOUNT_TW
    // stay in force.
    constexpr AccountRules RULES = [] {
      AccountRules rules = ACCOUNT_TW;
      rules.pattern = {};
      rules.newPassword = "login.newPW";
      return rules;
    }();
    form_ = put({20, 90}, make<AccountForm>(this, Rect{0, 0, 760}, RULES));
    addButton({320, 325}, "common.confirm", &ChangePasswordTW::change, GREEN);
  }
  void onOpen() override {
    AccountDialogTW::onOpen();
    // clear() goes first, or it would wipe the name that is put in next.
    form_->clear();
    form_->account->setText(login().userName);
  }

 private:
  void change() {
    // The old password comes from login(), so the player types the new one alone.
    if (form_->passes())
      LoginManager::changePassword(login().userName, login().userPassword, form_->password->typed());
  }
  AccountForm* form_ = nullptr;
};
const ViewClass<ChangePasswordTW> changePasswordTW{"ChangePasswordTW"};

}  // namespace
}  // namespace game
