/*
 * Visits the login dialogs of the Taiwan edition, all through one helper that sets the stage for
 * them.
 */
#include "game/model/login_model_locator.h"
#include "tests/tour/visit.h"

namespace realm {

// The edition and the account flag are set before the open, so that the dialog comes up under
// both.
static void openInTaiwan(Visitor& player) {
  player.inEdition("zh_TW");
  game::LoginModelLocator::instance().isQuickUser = false;  // the device's account is no guest there
  player.open();
}

VISIT("QuickLoginScreenTW") { openInTaiwan(player); }
VISIT("QuickRegistDialogTW") { openInTaiwan(player); }
VISIT("CreateAccountDialogTW") { openInTaiwan(player); }
VISIT("ChangePasswordTW") { openInTaiwan(player); }
VISIT("UserAgreementDialogTW") { openInTaiwan(player); }
VISIT("UserAgreementDialogTW2") { openInTaiwan(player); }

}  // namespace realm
