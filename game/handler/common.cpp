/*
 * Handles the general replies of the server: messages, notices, pings, payment questions, web
 * pages, help and adverts. Some are passed straight on as bubbles or events; pop-ups, alerts and
 * adverts are first stored in a model, and then QuestManager is told to show them soon. Web pages
 * go through WebPages, which counts the requests that leave here and decides whether a reply may
 * open the browser.
 */
#include "game/net/message/common.h"

#include "engine/core/errors.h"
#include "engine/media/other_programs.h"
#include "engine/text/markup.h"
#include "framework/core/model/convert.h"
#include "game/component/looks.h"
#include "game/component/managers/help_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/login_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/session_model.h"
#include "game/model/world/world_model_locator.h"
#include "game/service/paid_action.h"
#include "game/service/quest_manager.h"

namespace game {
namespace {

// How many pages the server may open in the browser: one for each that the player has asked for, however late
// its address comes, and one more if he has touched anything since the last page.
struct WebPages final : SessionModel<WebPages> {
  i32 asked = 0;
  bool hasTouched = false;
  // Each call uses up one request, if there is one, and the touch as well. With asked at 2 and a
  // touch it returns true and leaves 1 and false; with 0 and no touch it returns false.
  bool mayOpen() {
    const bool isAsked = asked > 0;
    // The bool counts as 0 or 1, so the number cannot fall below zero.
    asked -= isAsked;
    // The exchange has to stand on the left: behind isAsked it would be skipped whenever a request
    // was open, and the old touch would let a further page through.
    return std::exchange(hasTouched, false) || isAsked;
  }
};
const AlwaysHears touches{ApplicationCMD::ONSTAGETOUCH_BEGIN, [] { WebPages::instance().hasTouched = true; }};

}  // namespace

void CommonCGMessage::CG_REQUEST_WEBURL(i32 urlType) {
  // Counted before the request is sent, so that the reply cannot find the count still unchanged.
  ++WebPages::instance().asked;
  Unchecked::CG_REQUEST_WEBURL(urlType);
}

namespace {

void onWebAddress(const Of<CommonGCMessage::GC_WEBURL_RESPONSE>& reply) {
  // Checked before the address, so a reply without a page also uses up its request.
  if (!WebPages::instance().mayOpen())
    return note("not opened in the browser: nobody has asked for the page");
  // The operator has no such page.
  if (reply.url.empty()) return TipManager::bubble(tr("system.notSupported"));
  openInBrowser(reply.url);
}

void onAlertBox(const Of<CommonGCMessage::GC_ALERT_BOX>& box) {
  WorldModelLocator& world = WorldModelLocator::getInstance();
  // The text, label and address are stored before the flag is set and the pop-up requested,
  // because both may lead to code that reads them.
  world.activityMsg = box.message;
  world.activityBtnLabel = box.buttonLabel;
  world.activityUrl = box.url;
  player().set(player().outActivity_OpenEbale, true);
  QuestManager::instance().popUpSoon();
}

}  // namespace

RECEIVE(CommonGCMessage)
    .on(GC_SYSTEM_MESSAGE,
        [](const auto& reply) {
          constexpr double SHORT = 24;  // bytes that are read while a bubble rises: eight Chinese characters
          // Measured without markup, since tags take no time to read. Up to 24 bytes give the rate
          // 1, 36 bytes give 1.5, and 48 or more give 2.
          const double length = static_cast<double>(stripMarkup(reply.message).size());
          TipManager::bubble(
              reply.message, nullptr,
              {.color = Ink::BRIGHT, .durationRate = std::clamp(length / SHORT, 1., 2.), .isMessage = true});
        })
    .on(GC_SYSTEM_NOTICE,
        [](const auto& reply) { NResponder::dispatch(ApplicationCMD::ADD_ANNOUNCE_MARQUEE, reply.message); })
    .on(GC_PING,
        [](const auto& ping) {
          NResponder::dispatch(ApplicationCMD::PING, ping.clientTime, ping.serverTime);
        })
    .on(GC_CONSUME_COST, askToPay)
    .on(GC_POP_MESSAGE,
        [](const auto& reply) {
          // An empty list is stored as an empty Value, which also removes the notices of an
          // earlier reply.
          login().dataEventtip = reply.notices.empty() ? Value() : toValue(reply.notices);
          QuestManager::instance().popUpSoon();
        })
    .on(GC_WEBURL_RESPONSE, onWebAddress)
    .on(GC_ALERT_BOX, onAlertBox)
    .on(GC_GET_HELP_INFO, [](const auto& help) { HelpManager::onHelpInfo(help.id, help.descs); })
    .on(GC_AD_MESSAGE, [](const auto& reply) {
      login().dataAdvertisement = toValue(reply.adverts);
      QuestManager::instance().popUpSoon();
    });

}  // namespace game
