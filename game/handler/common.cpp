#include "game/net/message/common.h"

#include "engine/core/errors.h"
#include "engine/media/other_programs.h"
#include "framework/core/model/convert.h"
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

// The prices that the player has asked for and not heard yet, in the order of his taps.
struct AskedPrices final : SessionModel<AskedPrices> {
  struct Price {
    i32 action;
    List<i32> parameters;
    // He tapped again before the price of the same purchase had come, and has paid that one.
    bool isBought = false;
  };
  void ask(i32 action, const List<i32>& parameters) {
    std::erase_if(prices, [&](const Price& price) { return price.isBought && price.action == action; });
    prices.push_back({action, parameters});
  }
  std::optional<Price> take(i32 action) {
    const auto found = std::ranges::find(prices, action, &Price::action);
    if (found == prices.end()) return {};
    Price price = std::move(*found);
    prices.erase(found);
    return price;
  }
  void buy(i32 action, const List<i32>& parameters) {
    for (Price& price : prices) price.isBought |= price.action == action && price.parameters == parameters;
  }
  List<Price> prices;
};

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

}  // namespace CommonCGMessage

namespace {

void accept(i32 type, const List<i32>& parameters) {
  CommonCGMessage::CG_CONFIRM_CONSUME(type, parameters);
  NResponder::dispatch(ApplicationCMD::GC_CONSUME_COST_OK.heardAs(type));
}

void refuse(i32 type) { NResponder::dispatch(ApplicationCMD::GC_CONSUME_COST_CANCEL.heardAs(type)); }

void onCost(const Of<CommonGCMessage::GC_CONSUME_COST>& price) {
  const i32 type = price.consumeType;
  const List<i32>& parameters = price.consumeParameters;
  const Text question = priceQuestion(type, price.cost);
  const auto asked = AskedPrices::instance().take(type);
  const bool isSilent = !ConsumeManager::checkNeedAlert(type);
  if (!mayAskToPay(type, question) || (asked && asked->isBought)) return;
  // Who wants no question has agreed to what he asks for, not to a price that is told twice or by itself.
  if (isSilent && asked) {
    AskedPrices::instance().buy(type, parameters);
    return accept(type, parameters);
  }
  MessageManager& connection = MessageManager::instance();
  // Nothing is bought once the line is gone, whether the client has told the player yet or not.
  auto onYes = [=, session = connection.session()] {
    MessageManager::instance().isInSession(session) ? accept(type, parameters) : refuse(type);
  };
  // Who agrees to a free one for good has not agreed to what the next one costs.
  const bool isFree = price.cost == 0 && question != priceQuestion(type, 1);
  TipManager::alert(isFree || isSilent ? -1 : ConsumeManager::alertOf(type), question, {&connection, onYes},
                    {&connection, [=] { refuse(type); }});
}

// Ignores a repeated address, so that a server cannot open many browser windows.
void onWebAddress(const Of<CommonGCMessage::GC_WEBURL_RESPONSE>& reply) {
  // The operator has no such page.
  if (reply.url.empty()) return TipManager::bubble(tr("system.notSupported"));
  constexpr i64 PAUSE = 3000;
  static i64 nextOpening = 0;
  static Text lastAddress;
  if (Clock::millis() < nextOpening && reply.url == lastAddress)
    return note("not opened in the browser again so soon: the same address");
  nextOpening = Clock::millis() + PAUSE;
  lastAddress = reply.url;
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
          TipManager::bubble(reply.message, nullptr, {.color = Ink::BRIGHT, .durationRate = 2});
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
