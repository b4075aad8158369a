/*
 * Supplies the legal links of the login: it works out the addresses of the two documents, makes
 * labels open them, and sets both links in a row. ServiceTerms adds a tick whose state is kept in
 * a local store and tested by checkIsAgree(), while ServiceTermsTW has the links without a tick.
 * An address is worked out at the tap, not when the row is built.
 */
#include "game/module/login/service_terms.h"

#include "engine/codec/encoding.h"
#include "engine/store/local_store.h"
#include "framework/core/responder/n_responder.h"
#include "framework/logger/log.h"
#include "framework/managers/system_manager.h"
#include "game/common/game_config.h"
#include "game/common/managers/service_manager.h"
#include "game/common/managers/tip_manager.h"
#include "game/common/managers/ui_face_manager.h"
#include "game/common/sdk/sdk_type.h"
#include "game/constant/application_cmd.h"
#include "game/constant/color_util.h"

namespace game {
namespace {

Text document(std::string_view name) {
  Text address = ServiceManager::getGlobalValueByName("platformDomain").toText();
  // Only the first "api." is cut, so "api.games/" with "a.html" gives "games/a.html". The name is
  // appended as it is, so the setting has to bring its own slash.
  if (std::size_t at = address.find("api."); at != Text::npos) address.erase(at, 4);
  return address.append(name);
}

void addLinks(Group& line) {
  const LabelLook LINK{.style = StyleManager::STYLE_BLACK_20, .color = ColorUtil::YELLOW, .html = true};
  TermsPages::link(line.addLabel(NEXT, "system.serviceTerms4", LINK), &TermsPages::memberTermsAddress);
  line.addLabel(NEXT, "login.termsAnd", {.style = StyleManager::STYLE_BLACK_20});
  TermsPages::link(line.addLabel(NEXT, "system.serviceTerms2", LINK), &TermsPages::privacyAddress);
}

Ref<LocalStore> store() { return LocalStore::open("serviceTerms"); }

}  // namespace

Text TermsPages::privacyAddress() {
  if (SDKType::needsConsent() && !SDKType::isAndroidZhPublic()) return GameConfig::privacyPage;
  // A "userTerms" value takes the place of the default document; the default is used when that
  // value is none.
  const Value own = ServiceManager::getGlobalValueByName("userTerms");
  return own.isNone() ? document("privacyzolt.html") : own.toText();
}
Text TermsPages::memberTermsAddress() { return document("hytkzolt.html"); }

void TermsPages::link(GLabel* label, Text (*address)(), std::function<void()> onClose) {
  label->addEventListener(TOUCH, label, [=](TouchEvent& event) {
    // Acts when the touch on this label ends, so pressing and moving open nothing.
    if (!event.getTouch(label, TouchPhase::Ended)) return;
    const Text page = address();
    // onClose is handed to the page alone, so it does not run when the address is refused.
    if (!isWebAddress(page)) return Log::warn(classOf<TermsPages>, "no page to show:", page);
    UIFaceManager::showWebPage(page, true, onClose);
  });
}

ServiceTerms::ServiceTerms(Parts* view) : Group(view, Flow::Across, {.gap = 6, .align = Align::Center}) {
  tick_ = addCheck(
      NEXT, {}, [this] { remember(); }, store()->data["agreed"].toBool());
  tick_->setName("btn_login_terms");
  // Who agrees in the dialog of his store has done so here as well.
  NResponder::add(ApplicationCMD::USER_ARGEE_DIALOG_ON_AGREE_CHANGE, this,
                  [this](bool isTicked) { tick_->setSelected(isTicked); });
  addLabel(NEXT, "login.termsAgree", {.style = StyleManager::STYLE_BLACK_20});
  addLinks(*this);
}

bool ServiceTerms::checkIsAgree() {
  if (tick_->isSelected()) return true;
  TipManager::bubble(tr("system.serviceTerms6"), this, {.offset = Point{0, -200}});
  return false;
}

void ServiceTerms::remember() {
  auto agreed = store();
  agreed->data.set("agreed", tick_->isSelected());
  // Written out at once, because the constructor reads this value to set the tick the next time.
  agreed->flush();
}

ServiceTermsTW::ServiceTermsTW(Parts* view) : Group(view, Flow::Across, {.gap = 10}) {
  addLabel(NEXT, "login.termsByAccount", {.style = StyleManager::STYLE_BLACK_20});
  addLinks(*this);
  // An Android player goes through the contract dialog before a new account instead.
  setVisible(!SystemManager::isAndroid());
}

}  // namespace game
