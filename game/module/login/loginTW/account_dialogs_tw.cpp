/*
 * Holds three account dialogs: one shows an account issued by the service, one registers an
 * account the player types in, and one changes a password. The first keeps its account in held_
 * and moves between the modes Waiting, Showing and Changing as events come in. Requests go out
 * through LoginManager and the results return as events, so no method here waits for an answer. An
 * issued account reaches login() only through handOver, at login or when the dialog closes with no
 * user stored.
 */
#include "framework/managers/system_manager.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/model/login_model_locator.h"
#include "game/module/login/login/account_form.h"
#include "game/net/message/player.h"
#include "game/service/account/login_manager.h"

// The account dialogs of the zh_TW edition.

namespace game {
namespace {

// Asks for an account that the service makes up, and shows it, so that the player can note it down.
class QuickRegistDialogTW final : public AccountDialogTW {
 public:
  QuickRegistDialogTW() : AccountDialogTW("login.quickRegister", 811, 415) {}

 protected:
  void initialize() override {
    AccountDialogTW::initialize();
    account_ = addLine({20, 90, 760}, "login.account", "input_account");
    account_->setEditable(false);
    password_ = addLine({20, 90 + LINE, 560}, "login.password", "input_password");
    password_->input->addEventListener(ENTER, this, &QuickRegistDialogTW::finishChange);
    auto* beside = addRow({562, 90 + LINE, 0, FormField::HEIGHT}, {.align = Align::Center});
    // The two buttons share one place beside the password, and enter() shows at most one of them
    // at a time.
    change_ = beside->addButton({.width = 188}, "login.changePw", &QuickRegistDialogTW::beginChange, GREEN);
    finish_ = beside->addButton({.width = 188}, "login.finish", &QuickRegistDialogTW::finishChange,
                                {.style = Looks::MAIN_BUTTON, .hidden = true});
    addMiddleRow(256)->addButton(NEXT, "login.login", &QuickRegistDialogTW::logIn, GREEN);
    addTerms(340);
    NResponder::add(ApplicationCMD::TW_GET_QUICK_USER_SUCCESS, this, &QuickRegistDialogTW::onIssued);
    NResponder::add(ApplicationCMD::TW_CHANGE_PW_SUCCESS, this, &QuickRegistDialogTW::onChanged);
    NResponder::add(ApplicationCMD::GC_LOGIN_SUCCESS, this, [this] {
      // Once this account has logged in there is no need to keep it, and the next opening asks for
      // a new one. A login under another name leaves it held.
      if (login().userName == held_.name) held_ = {};
    });
  }
  // An account is shown until somebody has played with it: the service tells its password only once.
  void onOpen() override {
    AccountDialogTW::onOpen();
    // An account still held is shown again instead of requesting a second one. Otherwise the
    // fields stay empty until onIssued brings the answer.
    enter(held_.name.empty() ? Mode::Waiting : Mode::Showing);
    if (held_.name.empty()) LoginManager::quickUserRegister();
  }
  void onClose() override {
    AccountDialogTW::onClose();
    // If the player closes the dialog without logging in, the issued account is stored so that its
    // password is not lost. A user who is already stored is not replaced.
    if (!login().userName.empty() || held_.name.empty()) return;
    handOver();
    // The registration dialog clears its form on this event.
    NResponder::dispatch(ApplicationCMD::TW_CREATE_ACCOUNT_SUCCESS);
  }

 private:
  enum class Mode : u8 { Waiting, Showing, Changing };
  struct Account {
    Text userId, name, password;
  };
  void enter(Mode mode) {
    mode_ = mode;
    account_->setText(held_.name);
    // The password is readable only in Showing. Changing starts from an empty field, so the player
    // types the whole new word and does not edit the old one.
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
    // The tests run from the plainest to the strictest: empty, then length, then the permitted
    // characters.
    if (!passes(this, {{!word.empty(), "login.nullPW"},
                       {ACCOUNT_TW.fitsLength(word), ACCOUNT_TW.lengthTip()},
                       {checkRegex(ACCOUNT_TW.passwordPattern, word), "login.tipPWError"}}))
      return;
    // held_ keeps the old password until onChanged reports success, so a refused change leaves the
    // valid one in place.
    LoginManager::changePassword(held_.name, held_.password, word);
  }
  void onChanged() {
    if (LoginManager::changedUserName != held_.name) return;  // another dialog's
    held_.password = LoginManager::changedPassword;
    enter(Mode::Showing);
  }
  void handOver() {
    login().userID = held_.userId;
    login().setAccount(held_.name, held_.password);
    login().keepPassword(held_.name, held_.password);
    // Saving comes last, so that the id, the name and the password are all in the model that is
    // written.
    SystemManager::saveModel(login());
  }
  void logIn() {
    // A new password that is still being typed would be lost by logging in now. The question leads
    // to finishChange only, so the player presses the login button again afterwards.
    if (mode_ == Mode::Changing)
      return void(askPlayer(tr("system.savePWAlert"), {this, &QuickRegistDialogTW::finishChange}));
    if (held_.name.empty()) return LoginManager::quickUserRegister();  // the last request came to nothing
    // useAccount is given no account, so login() has to hold this one before the call.
    handOver();
    LoginManager::useAccount();
    hide();
  }

  FormField *account_ = nullptr, *password_ = nullptr;
  GButton *change_ = nullptr, *finish_ = nullptr;
  Account held_;
  Mode mode_ = Mode::Waiting;
};
// The class cannot be named outside this file; other code opens it by its window type.
const ViewClass<QuickRegistDialogTW> quickRegistDialogTW{WindowType::DIALOG_QUICK_REGIST_TW};

class CreateAccountDialogTW final : public AccountDialogTW {
 public:
  CreateAccountDialogTW() : AccountDialogTW("login.regist", 811, 486) {}

 protected:
  void initialize() override {
    AccountDialogTW::initialize();
    AccountForm* form = addRegistration(ACCOUNT_TW, "login.login");
    addTerms(412);
    // Emptied on success, so the typed password does not stay in the form for the next opening.
    NResponder::add(ApplicationCMD::TW_CREATE_ACCOUNT_SUCCESS, form, &AccountForm::clear);
  }
};
const ViewClass<CreateAccountDialogTW> createAccountDialogTW{WindowType::DIALOG_CREATE_ACCOUNT_TW};

// Changes the password of the stored account; the login screen closes it when that is done.
class ChangePasswordTW final : public AccountDialogTW {
 public:
  ChangePasswordTW() : AccountDialogTW("login.changePwTitle", 811, 415) {}

 protected:
  void initialize() override {
    AccountDialogTW::initialize();
    // Works on a copy, so the rules that the other two dialogs share stay as they are.
    constexpr AccountRules RULES = [] {
      AccountRules rules = ACCOUNT_TW;
      rules.pattern = {};
      rules.newPassword = "login.newPW";
      return rules;
    }();
    // The name typed in the form is ignored: the change applies to the stored account, with its
    // stored password as the old one.
    form_ = addForm(RULES, 320, "common.confirm", [](const Text&, const Text& password) {
      LoginManager::changePassword(login().userName, login().userPassword, password);
    });
  }
  void onOpen() override {
    AccountDialogTW::onOpen();
    // The form is cleared first and the name filled in after it, or the name would be wiped as
    // well.
    form_->clear();
    form_->account->setText(login().userName);
  }

 private:
  AccountForm* form_ = nullptr;
};
const ViewClass<ChangePasswordTW> changePasswordTW{WindowType::DIALOG_CHANGE_PASSWORD_TW};

}  // namespace
}  // namespace game
