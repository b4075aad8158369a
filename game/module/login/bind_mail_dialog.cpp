/*
 * Binds the player's account to a mail address and, in a second dialog, shows the result. The
 * first dialog leaves all checking to an AccountForm with rules for mail and closes as soon as the
 * request is handed over, without waiting for its answer. The second reads the bound address from
 * the login model when it opens, so that must be set by then. From there the player goes to the
 * update, back to the game or to the login.
 */
#include "game/common/managers/service_manager.h"
#include "game/common/managers/window_manager.h"
#include "game/common/model/login_model_locator.h"
#include "game/module/login/account_form.h"
#include "game/module/login/bind_mail_manager.h"
#include "game/module/login/login_manager.h"
#include "game/net/message_manager.h"

namespace game {
namespace {

// What is not named keeps its default: the address must be free, so leaving its field asks the
// service, and the password needs 6 to 20 characters. With no password pattern, the passwords are
// checked only when the player binds.
constexpr AccountRules MAIL{.caption = "BindMail.address",
                            .missing = "BindMail.cannotNull",
                            .pattern = "mailRegex",
                            .refused = "BindMail.addressError"};

class BindMailDialog final : public AccountDialog {
 public:
  BindMailDialog() : AccountDialog("BindMail.title", 715, 502) {}

 protected:
  void initialize() override {
    AccountDialog::initialize();
    form_ = put({10, 76}, make<AccountForm>(this, Rect{0, 0, 680}, MAIL));
    addButton({267, 290, 180}, "BindMail.quickBind", &BindMailDialog::bind);
    addImage({30, 356, 655, 120}, "dl-kuang1", {.grid = Rect{12, 12, 36, 36}});
    addLabel({50, 372, 615}, "BindMail.bindDesc", {.style = StyleManager::STYLE_BLACK_20});
  }

 private:
  void bind() {
    // The form has already told the player what is wrong.
    if (!form_->passes()) return;
    BindMailManager::doBindMail(form_->account->text(), form_->password->typed());
    hide();
  }
  AccountForm* form_ = nullptr;
};
const ViewClass<BindMailDialog> bindMailDialog{"BindMailDialog"};

// The account that the player has now, and where it plays.
class BindMailEndDialog final : public AccountDialog {
 public:
  BindMailEndDialog() : AccountDialog("BindMail.success", 715, 502) {}

 protected:
  void initialize() override {
    AccountDialog::initialize();
    account_ =
        addLabel({78, 80, 560}, {}, {.style = StyleManager::STYLE_BLACK_24, .color = ColorUtil::WHITE});
    download_ = addButton({140, 310, 180}, "BindMail.download", [] { LoginManager::doUpdate(); });
    later_ = addButton({395, 310, 180}, "BindMail.later", &BindMailEndDialog::goOn);
    addImage({30, 380, 655, 96}, "dl-kuang1", {.grid = Rect{12, 12, 36, 36}});
    addLabel({50, 398, 615}, "BindMail.youhui",
             {.style = StyleManager::STYLE_BLACK_20, .align = Align::Center});
  }
  void onOpen() override {
    AccountDialog::onOpen();
    // The text is made anew on each opening, as address and servers may differ. The stars are a
    // fixed text and not derived from the password. Each value brings its own line break.
    account_->setText(tr("BindMail.confirm", LoginModelLocator::instance().bindMail + "\n", "******\n",
                         ServiceManager::getServerParmByName("serverName") + "\n",
                         ServiceManager::getServerParmByName("brixServerName") + "\n\n"));
    bool isOnlyHere = ServiceManager::checkAppFuncOpen("lumseeLogin");
    later_->setVisible(!isOnlyHere);
    // Without its neighbour the button stands in the middle: (715 - 180) / 2 is 267.5, taken as
    // 267. The other case sets 140 again, since the same button may have been moved before.
    download_->setX(isOnlyHere ? 267 : 140);
  }

 private:
  void goOn() {
    // With a live connection the game is still there behind the dialog. Without one, hiding would
    // leave the player nowhere to go on, so the login opens.
    if (MessageManager::instance().connected())
      hide();
    else
      WindowManager::setCurrentWindow(WindowType::DIALOG_LOGIN);
  }
  GLabel* account_ = nullptr;
  GButton *download_ = nullptr, *later_ = nullptr;
};
const ViewClass<BindMailEndDialog> bindMailEndDialog{"BindMailEndDialog"};

}  // namespace
}  // namespace game
