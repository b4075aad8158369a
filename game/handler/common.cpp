#include "game/net/message/common.h"

#include "engine/core/errors.h"
#include "engine/media/other_programs.h"
#include "engine/text/markup.h"
#include "framework/core/model/convert.h"
#include "game/component/answer_wait.h"
#include "game/component/g_alert.h"
#include "game/component/looks.h"
#include "game/component/managers/help_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/consume_manager.h"
#include "game/model/login_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/session_model.h"
#include "game/model/world/world_model_locator.h"
#include "game/service/message_manager.h"
#include "game/service/paid_action.h"
#include "game/service/quest_manager.h"

namespace game {
namespace {

// The prices that the player has asked for and not heard yet. Who taps again before the price comes wants one
// purchase: a decision about it settles all the requests that were sent until then.
struct AskedPrices final : SessionModel<AskedPrices> {
  enum class Request { None, Open, Settled };
  struct Price {
    i32 action;
    List<i32> parameters;
    i64 askedAt;
    bool isSettled = false;
    bool isFor(i32 wanted, const List<i32>& with) const { return action == wanted && parameters == with; }
  };
  void ask(i32 action, const List<i32>& parameters) {
    prices.push_back({action, parameters, Clock::millis()});
  }
  // Which of several equal requests a price answers cannot be told, and no price comes for a refused one. So
  // open requests go first: a settled one that was refused must not cost the player his next purchase.
  Request take(i32 action, const List<i32>& parameters) {
    std::erase_if(prices,
                  [](const Price& price) { return Clock::millis() - price.askedAt > ANSWER_PATIENCE; });
    for (const bool isSettled : {false, true}) {
      const auto found = std::ranges::find_if(prices, [&](const Price& price) {
        return price.isSettled == isSettled && price.isFor(action, parameters);
      });
      if (found == prices.end()) continue;
      prices.erase(found);
      return isSettled ? Request::Settled : Request::Open;
    }
    return Request::None;
  }
  void settle(i32 action, const List<i32>& parameters) {
    for (Price& price : prices) price.isSettled |= price.isFor(action, parameters);
  }
  List<Price> prices;
};

// How many pages the server may open in the browser: one for each that the player has asked for, however late
// its address comes, and one more if he has touched anything since the last page.
struct WebPages final : SessionModel<WebPages> {
  i32 asked = 0;
  bool hasTouched = false;
  bool mayOpen() {
    const bool isAsked = asked > 0;
    asked -= isAsked;
    return std::exchange(hasTouched, false) || isAsked;
  }
};
const AlwaysHears touches{ApplicationCMD::ONSTAGETOUCH_BEGIN, [] { WebPages::instance().hasTouched = true; }};

}  // namespace

namespace CommonCGMessage {
namespace {

// A view waits for the player's answer; without a number there is none but no.
bool isForSale(const PaidAction& action) {
  if (action != 0) return true;
  note("refused a paid action without a number: " + Text(action.name()));
  TipManager::bubble(tr("common.notForSale"));
  NResponder::dispatch(ApplicationCMD::GC_CONSUME_COST_CANCEL + action);
  return false;
}

}  // namespace

void CG_REQUEST_CONSUME(const PaidAction& action, const List<i32>& parameters) {
  if (!isForSale(action)) return;
  AskedPrices::instance().ask(action, parameters);
  Unchecked::CG_REQUEST_CONSUME(action, parameters);
}

void CG_CONFIRM_CONSUME(const PaidAction& action, const List<i32>& parameters) {
  if (isForSale(action)) Unchecked::CG_CONFIRM_CONSUME(action, parameters);
}

void CG_REQUEST_WEBURL(i32 urlType) {
  ++WebPages::instance().asked;
  Unchecked::CG_REQUEST_WEBURL(urlType);
}

}  // namespace CommonCGMessage

namespace {

void accept(i32 type, const List<i32>& parameters) {
  AskedPrices::instance().settle(type, parameters);
  CommonCGMessage::CG_CONFIRM_CONSUME(type, parameters);
  NResponder::dispatch(ApplicationCMD::GC_CONSUME_COST_OK.heardAs(type));
}

void refuse(i32 type, const List<i32>& parameters) {
  AskedPrices::instance().settle(type, parameters);
  NResponder::dispatch(ApplicationCMD::GC_CONSUME_COST_CANCEL.heardAs(type));
}

void onCost(const Of<CommonGCMessage::GC_CONSUME_COST>& price) {
  const i32 type = price.consumeType;
  const List<i32>& parameters = price.consumeParameters;
  const Text question = priceQuestion(type, price.cost);
  const AskedPrices::Request asked = AskedPrices::instance().take(type, parameters);
  if (asked == AskedPrices::Request::Settled) return;
  if (!mayAskToPay(type, parameters, question)) return AskedPrices::instance().settle(type, parameters);
  const bool isSilent = !ConsumeManager::checkNeedAlert(type);
  // Who wants no question has agreed to what he asks for, not to a price that is told twice or by itself.
  if (isSilent && asked == AskedPrices::Request::Open) return accept(type, parameters);
  MessageManager& connection = MessageManager::instance();
  // Nothing is bought once the line is gone, whether the client has told the player yet or not.
  auto onYes = [=, session = connection.session()] {
    MessageManager::instance().isInSession(session) ? accept(type, parameters) : refuse(type, parameters);
  };
  // Who agrees to a free one for good has not agreed to what the next one costs.
  const bool isFree = price.cost == 0 && question != priceQuestion(type, 1);
  List<i32> purchase = parameters;
  purchase.push_back(type);
  requestAlert({.message = question,
                .accept = {&connection, onYes},
                .refuse = {&connection, [=] { refuse(type, parameters); }},
                .alertID = isFree || isSilent ? -1 : ConsumeManager::alertOf(type),
                .subject = purchase});
}

void onWebAddress(const Of<CommonGCMessage::GC_WEBURL_RESPONSE>& reply) {
  if (!WebPages::instance().mayOpen())
    return note("not opened in the browser: nobody has asked for the page");
  // The operator has no such page.
  if (reply.url.empty()) return TipManager::bubble(tr("system.notSupported"));
  openInBrowser(reply.url);
}

void onAlertBox(const Of<CommonGCMessage::GC_ALERT_BOX>& box) {
  WorldModelLocator& world = WorldModelLocator::getInstance();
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
    .on(GC_CONSUME_COST, onCost)
    .on(GC_POP_MESSAGE,
        [](const auto& reply) {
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
