/*
 * Asks for consent where the channel needs it, remembers the answer on the device and tells the
 * rest of the program to go on. askForConsent either shows the dialog or sends
 * USER_HAS_ARGEE_PRIVACY itself, and confirm sends the same event after a new consent, so
 * listeners need to know only one signal. While the dialog is open, a second event reports the
 * state of its tick.
 */
#include "game/module/login/login/user_argee_dialog.h"

#include "engine/store/local_store.h"
#include "framework/managers/system_manager.h"
#include "game/base/game_config.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/module/login/login/service_terms.h"
#include "game/service/sdk/sdk_type.h"

namespace game {
namespace {

const ViewClass<UserArgeeDialog> userArgeeDialog{WindowType::WINDOW_USER_ARGEEDIALOG};

constexpr const char* CONSENT = "userargee_cookie_token";
Ref<LocalStore> store() { return LocalStore::open("userArgeeConfig"); }

}  // namespace

// Only the presence of the key counts, not its value. A channel that needs no consent is never
// missing it.
bool UserArgeeDialog::isConsentMissing() { return SDKType::needsConsent() && !store()->data.has(CONSENT); }

void UserArgeeDialog::askForConsent(bool isFirstOpening) {
  if (isConsentMissing()) return WindowManager::showWindow(WindowType::WINDOW_USER_ARGEEDIALOG);
  // In this build the event is sent at the first opening only; a return to the login screen with
  // consent already stored stays silent.
  if (SDKType::needsConsent() && isBuiltFor("wq") && !isFirstOpening) return;
  NResponder::dispatch(ApplicationCMD::USER_HAS_ARGEE_PRIVACY);
}

UserArgeeDialog::UserArgeeDialog()
    : DialogFlat({.title = "UserAgreement.userYinsihuiyuanTitle",
                  .width = 580,
                  .height = 480,
                  .textureID = 2,
                  .closesOutside = false}) {}

void UserArgeeDialog::initialize() {
  setIsShowOfClose(false);  // there is no way past the question
  addLabel({50, 90, 480}, "system.serviceTerms1", {.style = Looks::LARGE, .html = true});
  // Handed to both links as onClose, so the question is back on the screen after the player has
  // read a page.
  auto reopen = [] { WindowManager::showWindow(WindowType::WINDOW_USER_ARGEEDIALOG); };
  TermsPages::addLink(*this, {90, 176}, "system.serviceTerms4", StyleManager::STYLE_BLACK_26,
                      &TermsPages::memberTermsAddress, reopen);
  TermsPages::addLink(*this, {90, 228}, "system.serviceTerms2", StyleManager::STYLE_BLACK_26,
                      &TermsPages::privacyAddress, reopen);
  tick_ = addCheck({50, 300}, "system.serviceTerms5", &UserArgeeDialog::onTick);
  auto* answers = addColumn({0, 380, 580}, {.align = Align::Center})->addRow(NEXT, {.gap = 90});
  answers->addButton(NEXT, "UserAgreement.userAgreeYes", &UserArgeeDialog::onAgree);
  answers->addButton(NEXT, "UserAgreement.userQut", [] { SystemManager::exit(); },
                     {.style = Looks::SECOND_BUTTON});
}

void UserArgeeDialog::onOpen() {
  // ServiceTerms takes this event, whatever its value, as the sign that the question is being
  // asked, so it has to go out before the player can answer.
  NResponder::dispatch(ApplicationCMD::USER_ARGEE_DIALOG_ON_AGREE_CHANGE, false);
}

void UserArgeeDialog::onTick() {
  NResponder::dispatch(ApplicationCMD::USER_ARGEE_DIALOG_ON_AGREE_CHANGE, tick_->isSelected());
}

void UserArgeeDialog::onAgree() {
  // This build asks a second time. The tick is tested in confirm, so both ways pass the same test.
  if (!isBuiltFor("xiaomi")) return confirm();
  askPlayer(tr("system.erchiqueren"), {this, &UserArgeeDialog::confirm, tr("UserAgreement.userAgreeYes")},
            tr("UserAgreement.userQut"));
}

void UserArgeeDialog::confirm() {
  if (!tick_->isSelected()) return TipManager::bubble(tr("system.serviceTerms6"), this);
  // The consent is stored before the event goes out, so a listener that calls isConsentMissing
  // gets the new answer.
  auto agreed = store();
  agreed->data.set(CONSENT, "1");
  SystemManager::keep(agreed);
  WindowManager::hideWindow(windowID);
  NResponder::dispatch(ApplicationCMD::USER_HAS_ARGEE_PRIVACY);
}

}  // namespace game
