/*
 * Shows the member contract and, on acceptance, opens the account window given as the template
 * argument; declining closes the dialog without opening it.
 */
#include "game/component/kit.h"
#include "game/module/login/login/account_form.h"
#include "game/module/login/loginTW/member_contract.h"

namespace game {
namespace {

// The contract that an Android player accepts before each new account.
template <i32 NEXT_WINDOW>
class UserAgreementDialog final : public AccountDialog {
 public:
  UserAgreementDialog() : AccountDialog("UserAgreement.userAgreeTitle", 715, 410) {}

 protected:
  void initialize() override {
    addFrame({41, 55, 632, 286});
    addText({57, 58, 600, 280}, Text(MEMBER_CONTRACT),
            {.style = Looks::SMALL, .color = Ink::VALUE, .size = 18, .html = true});
    Group* answers = addMiddleRow(348);
    answers->addButton(NEXT, "UserAgreement.userAgreeYes",
                       [] { WindowManager::setCurrentWindow(NEXT_WINDOW); });
    answers->addButton(NEXT, "UserAgreement.userAgreeNo", CLOSES, {.style = Looks::SECOND_BUTTON});
  }
};
// The class does not know which button the player tapped. Each window type therefore stands for
// one pairing of contract and next dialog, and the login screen picks the type that leads to the
// right one.
const ViewClass<UserAgreementDialog<WindowType::DIALOG_QUICK_REGIST_TW>> quick{"UserAgreementDialogTW",
                                                                               WindowType::USER_AGREEMENT_TW};
const ViewClass<UserAgreementDialog<WindowType::DIALOG_CREATE_ACCOUNT_TW>> own{
    "UserAgreementDialogTW2", WindowType::USER_AGREEMENT_TW2};

}  // namespace
}  // namespace game
