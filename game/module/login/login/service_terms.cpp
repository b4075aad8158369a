/*
 * Offers the terms and privacy pages as links, and keeps the tick by which a player agrees to
 * them. TermsPages works out an address and opens it on a touch; both groups below use it through
 * addLinks. ServiceTerms loads its tick from the local store, writes each change back through
 * remember, and listens to the consent dialog's events so that agreeing there sets the tick here
 * too.
 */
#include "game/module/login/login/service_terms.h"

#include "engine/codec/encoding.h"
#include "engine/controls/touch_tools.h"
#include "engine/store/local_store.h"
#include "framework/core/responder/n_responder.h"
#include "framework/logger/log.h"
#include "framework/managers/system_manager.h"
#include "game/base/game_config.h"
#include "game/component/managers/tip_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/color_util.h"
#include "game/model/service_manager.h"
#include "game/service/sdk/sdk_type.h"
#include "game/service/ui_face_manager.h"

namespace game {
namespace {

Text document(std::string_view name) {
  Text address = ServiceManager::getGlobalValueByName("platformDomain").toText();
  // Only the first "api." is cut out, and a domain without it is used unchanged. The file name is
  // added directly, so the configured value has to end with its own separator.
  if (std::size_t at = address.find("api."); at != Text::npos) address.erase(at, 4);
  return address.append(name);
}

void addLinks(Group& line, Name style) {
  TermsPages::addLink(line, NEXT, "system.serviceTerms4", style, &TermsPages::memberTermsAddress);
  line.addLabel(NEXT, "login.termsAnd", {.style = style});
  TermsPages::addLink(line, NEXT, "system.serviceTerms2", style, &TermsPages::privacyAddress);
}

Ref<LocalStore> store() { return LocalStore::open("serviceTerms"); }

}  // namespace

Text TermsPages::privacyAddress() {
  // Channels that need consent use the page from GameConfig, apart from the public Android one.
  // All others prefer the configured "userTerms" and fall back to the document on the platform's
  // domain.
  if (SDKType::needsConsent() && !SDKType::isAndroidZhPublic()) return GameConfig::privacyPage;
  const Value own = ServiceManager::getGlobalValueByName("userTerms");
  return own.isNone() ? document("privacyzolt.html") : own.toText();
}
Text TermsPages::memberTermsAddress() { return document("hytkzolt.html"); }

void TermsPages::addLink(Parts& view, const Rect& at, Words says, Name style, Text (*address)(),
                         std::function<void()> onClose) {
  GLabel* label = view.addLabel(at, "<u>" + says.text() + "</u>",
                                {.style = style, .color = ColorUtil::YELLOW, .html = true});
  whenTapped(label, label, [=] {
    // The address is worked out at the touch, not when the link is made, so settings that arrive
    // in between still count. If it is no web address nothing opens, and onClose does not run.
    const Text page = address();
    if (!isWebAddress(page)) return Log::warn(classOf<TermsPages>, "no page to show:", page);
    UIFaceManager::showWebPage(page, true, onClose);
  });
}

ServiceTerms::ServiceTerms(Parts* view) : Group(view, Flow::Across, {.gap = 6, .align = Align::Center}) {
  tick_ = addCheck(
      NEXT, "login.termsAgree", [this] { remember(); }, store()->data["agreed"].toBool());
  tick_->setName("btn_login_terms");
  ButtonLayout& layout = tick_->editContentLayout();  // no offsets: the sentence goes on beside it
  layout.gap = 10;
  layout.labelOffsetX = layout.labelOffsetY = layout.iconOffsetY = 0;
  addLinks(*this, Looks::BODY);

  // Who gives his consent in the dialog of his store has agreed here as well.
  NResponder::add(ApplicationCMD::USER_ARGEE_DIALOG_ON_AGREE_CHANGE, this, [this] { isBeingAsked_ = true; });
  NResponder::add(ApplicationCMD::USER_HAS_ARGEE_PRIVACY, this, [this] {
    // The same event is sent on openings where consent was given long ago. Only after the dialog
    // has been open may it set the tick; otherwise a player who had removed it would find it set
    // again.
    if (std::exchange(isBeingAsked_, false)) tick_->setSelected(true);
  });
}

bool ServiceTerms::checkIsAgree() {
  if (tick_->isSelected()) return true;
  // The reminder is given here, so callers just stop when they get false.
  TipManager::bubble(tr("system.serviceTerms6"), this, {.offset = Point{0, -200}});
  return false;
}

void ServiceTerms::remember() {
  auto agreed = store();
  agreed->data.set("agreed", tick_->isSelected());
  SystemManager::keep(agreed);
}

ServiceTermsTW::ServiceTermsTW(Parts* view) : Group(view, Flow::Across, {.gap = 10}) {
  addLabel(NEXT, "login.termsByAccount", {.style = Looks::SMALL});
  addLinks(*this, Looks::SMALL);
  setVisible(!SystemManager::isAndroid());
}

}  // namespace game
