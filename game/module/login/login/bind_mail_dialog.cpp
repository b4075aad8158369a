/*
 * Two dialogs for tying a mail address to the player's account. The first takes address and
 * password through the shared account form, passes them to BindMailManager and closes; the second
 * shows the bound address and the servers, then offers a download or the way on. They share no
 * state of their own: the second reads the address from login().bindMail, which must be set before
 * it opens.
 */
#include "game/component/kit.h"
#include "game/model/login_model_locator.h"
#include "game/model/service_manager.h"
#include "game/module/login/login/account_form.h"
#include "game/service/account/bind_mail_manager.h"
#include "game/service/account/login_manager.h"
#include "game/service/message_manager.h"

namespace game {
namespace {

// The fields left out keep their defaults: the account service is asked whether the address is
// free, and a password has 6 to 20 characters.
constexpr AccountRules MAIL{.caption = "BindMail.address",
                            .missing = "BindMail.cannotNull",
                            .pattern = "mailRegex",
                            .refused = "BindMail.addressError"};

class BindMailDialog final : public AccountDialog {
 public:
  BindMailDialog() : AccountDialog("BindMail.title", 715, 502) {}

 protected:
  void initialize() override {
    // Called only with a form that has passed its checks. The dialog closes at once and does not
    // wait for the outcome of the binding.
    const auto bind = [this](const Text& mail, const Text& password) {
      BindMailManager::doBindMail(mail, password);
      hide();
    };
    // Set before addForm(), which builds the lines and the button that these measures are for.
    formLook = {.box = "dl-shurukuang", .grid = {12, 12, 36, 16}, .buttonWidth = 180};
    addForm(MAIL, 300, "BindMail.quickBind", bind, {});
    addNote({30, 376, 655, 100}, "BindMail.bindDesc");
  }
};
const ViewClass<BindMailDialog> bindMailDialog{WindowType::DIALOG_BIND_MAIL};

// The account that the player has now, and where it plays.
class BindMailEndDialog final : public AccountDialog {
 public:
  BindMailEndDialog() : AccountDialog("BindMail.success", 715, 502) {}

 protected:
  void initialize() override {
    account_ = addLabel({78, 100, 560}, {}, {.style = Looks::LARGE, .color = Ink::VALUE});
    Group* buttons = addMiddleRow(300);
    buttons->addButton({.width = 180}, "BindMail.download", [] { LoginManager::doUpdate(); });
    later_ = buttons->addButton({.width = 180}, "BindMail.later", &BindMailEndDialog::goOn);
    addNote({30, 376, 655, 100}, "BindMail.youhui");
  }
  void onOpen() override {
    AccountDialog::onOpen();
    // Filled at each opening, since address and server can change between two. The password is a
    // fixed row of six asterisks, so not even its length shows.
    account_->setText(tr("BindMail.confirm", login().bindMail + "\n", "******\n",
                         ServiceManager::getServerParmByName("serverName") + "\n",
                         ServiceManager::getServerParmByName("brixServerName") + "\n\n"));
    later_->setVisible(!ServiceManager::checkAppFuncOpen("lumseeLogin"));
  }

 private:
  // With a live connection the game simply goes on; without one the player has to log in first.
  void goOn() {
    if (MessageManager::instance().connected())
      hide();
    else
      WindowManager::setCurrentWindow(WindowType::DIALOG_LOGIN);
  }
  GLabel* account_ = nullptr;
  GButton* later_ = nullptr;
};
const ViewClass<BindMailEndDialog> bindMailEndDialog{WindowType::DIALOG_BIND_MAIL_FINISH};

}  // namespace
}  // namespace game
