#include "game/net/message/common.h"

#include "engine/core/errors.h"
#include "engine/media/device.h"
#include "framework/core/model/convert.h"
#include "framework/util/string_util.h"
#include "game/base/locale_manager.h"
#include "game/component/managers/help_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/window_type.h"
#include "game/model/consume_manager.h"
#include "game/model/login_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/world_model_locator.h"
#include "game/service/message_manager.h"

namespace game {
namespace CommonCGMessage {
namespace {

// A view waits for the player's answer; without a number there is none but no.
bool isForSale(const PaidAction& action) {
  if (action != 0) return true;
  note("refused a paid action without a number: " + Text(action.name()));
  NResponder::dispatch(ApplicationCMD::GC_CONSUME_COST_CANCEL + action);
  return false;
}

}  // namespace

void CG_REQUEST_CONSUME(const PaidAction& action, const List<i32>& parameters) {
  if (isForSale(action)) Unchecked::CG_REQUEST_CONSUME(action, parameters);
}

void CG_CONFIRM_CONSUME(const PaidAction& action, const List<i32>& parameters) {
  if (isForSale(action)) Unchecked::CG_CONFIRM_CONSUME(action, parameters);
}

}  // namespace CommonCGMessage

namespace {

void accept(i32 type, const List<i32>& parameters) {
  CommonCGMessage::CG_CONFIRM_CONSUME(type, parameters);
  NResponder::dispatch(ApplicationCMD::GC_CONSUME_COST_OK.heardAs(type));
}

void refuse(i32 type) { NResponder::dispatch(ApplicationCMD::GC_CONSUME_COST_CANCEL.heardAs(type)); }

void onCost(i32 type, const List<i32>& parameters, i32 cost) {
  if (!ConsumeManager::checkNeedAlert(type)) return accept(type, parameters);
  MessageManager& connection = MessageManager::instance();
  // Nothing is bought once the line is gone, whether the client has told the player yet or not.
  auto onYes = [=, session = connection.session()] {
    MessageManager::instance().isInSession(session) ? accept(type, parameters) : refuse(type);
  };
  Text question = StringUtil::substitute(
      LocaleManager::getString("consume.type" + std::to_string(type) + ".@text"), cost);
  TipManager::alert(ConsumeManager::alertOf(type), question, {&connection, onYes},
                    {&connection, [=] { refuse(type); }});
}

void onAlertBox(i32, const Text& message, const Text& buttonLabel, const Text& url) {
  WorldModelLocator& world = WorldModelLocator::getInstance();
  world.activityMsg = message, world.activityBtnLabel = buttonLabel, world.activityUrl = url;
  PlayerModelLocator& player = PlayerModelLocator::instance();
  player.set(player.outActivity_OpenEbale, true);
}

void onSecurityChallenge(const Text& url, i32 time) {
  WindowManager::showWindow(WindowType::WINDOW_SECURITY, Value::table({{"url", url}, {"time", time}}));
}

}  // namespace

RECEIVE(CommonGCMessage)
    .on(GC_SYSTEM_MESSAGE, [](const Text& message) { TipManager::bubble(message); })
    .on(GC_SYSTEM_NOTICE,
        [](const Text& message) { NResponder::dispatch(ApplicationCMD::ADD_ANNOUNCE_MARQUEE, message); })
    .on(GC_PING, [](i32 client, i32 server) { NResponder::dispatch(ApplicationCMD::PING, client, server); })
    .on(GC_CONSUME_COST, onCost)
    .on(GC_POP_MESSAGE,
        [](const List<GameNoticeData>& notices) {
          LoginModelLocator::instance().dataEventtip = toValue(notices);
        })
    .on(GC_WEBURL_RESPONSE, [](const Text& url) { openInBrowser(url); })
    .on(GC_ALERT_BOX, onAlertBox)
    .on(GC_LOCAL_STRVERIFY, onSecurityChallenge)
    .on(GC_GET_HELP_INFO, HelpManager::onHelpInfo)
    .on(GC_AD_MESSAGE,
        [](const List<i32>& adverts) { LoginModelLocator::instance().dataAdvertisement = toValue(adverts); });

}  // namespace game
