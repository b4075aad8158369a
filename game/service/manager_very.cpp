/*
 * Carries a purchase from the tap on a button to the payment, either in the device's store or
 * through the channel of the build. lockWhilePaying must run on the tap, because pay ignores
 * replies until then and accepts each charge once per tap. Where deviceStore is set, pay uses it;
 * otherwise buyHandler chooses between exchange, balance and an order for the channel. The
 * listeners below keep the product lists up to date, send receipts to the server and finish
 * delivered purchases.
 */
#include "game/service/manager_very.h"

#include <set>

#include "engine/codec/json.h"
#include "framework/core/singleton_factory.h"
#include "framework/logger/log.h"
#include "game/base/game_config.h"
#include "game/base/words.h"
#include "game/component/managers/tip_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/model/service_model_locator.h"
#include "game/model/session_model.h"
#include "game/service/sdk/sdk_manager.h"

namespace game {
namespace {
using namespace ChargeCGMessage;
using namespace ChargeGCMessage;

constexpr i32 BALANCE_LIST_TYPE = 25;

bool paysFromBalance() { return isBuiltFor("tencentky"); }
bool paysByExchange() { return isBuiltFor("public steamTw"); }
bool paysOverseas() { return isBuiltFor("googleTw publicen facebook vorizu fox fox2 publicvn publicth"); }

// Replaces bars in JSON by escape sequences, because the channel splits the token at bars.
Text withoutBars(const Text& json) {
  Text safe;
  for (char c : json) safe += c == '|' ? Text("\\u007c") : Text(1, c);
  return safe;
}

// Ends with a bar, so callers append the next field directly: a platformMount of 6 and 60 gold
// give "6|60|", the name of gold and "|".
Text priceAndName(const ChargeInfoData& charges) {
  return std::to_string(charges.platformMount) + "|" + std::to_string(charges.gold) +
         CapitalType::getName(CapitalType::GOLD) + "|";
}

// What the player has paid for since he last tapped a purchase button. The same answer of the server may come
// again, or by itself, and some channels settle each payment without a question.
struct Purchases final : SessionModel<Purchases> {
  bool hasTapped = false;
  std::set<i32> paid;  // ids of charges
  // Before the first tap nothing is inserted, so an early reply does not use up the id. Afterwards
  // insert succeeds once for each id, and repeated replies get false.
  bool mayPay(i32 chargeID) { return hasTapped && paid.insert(chargeID).second; }
};

std::optional<ManagerVery::DeviceStore>& store() { return ManagerVery::getInstance().deviceStore; }

// The server names the products and the store describes them. The event waits for the store's
// callback, because veryArr is filled only there.
const AlwaysHears products{GC_IOS_CHARGE_KINDS, [](const auto& reply) {
                             if (!store() || !store()->describe) return;
                             store()->describe(reply.kinds, [](List<ChargeInfoData> known) {
                               ManagerVery::getInstance().veryArr = std::move(known);
                               NResponder::dispatch(ApplicationCMD::PRODUCTS_REC_SUCC);
                             });
                           }};
// Raises the same event as the products, so a listener must expect that veryArr is still without a
// value.
const AlwaysHears bought{GC_IOS_CHARGED_LIST, [](const auto& list) {
                           ManagerVery::getInstance().IosChargedList = list.chargedList;
                           NResponder::dispatch(ApplicationCMD::PRODUCTS_REC_SUCC);
                         }};
const AlwaysHears logout{ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, [] {
                           // Without a value means not loaded, which differs from a loaded list
                           // that is empty.
                           ManagerVery::getInstance().veryArr.reset();
                           ManagerVery::getInstance().IosChargedList.clear();
                         }};
// Payments that were not finished in an earlier session are presented to the server again here.
const AlwaysHears entry{ApplicationCMD::ON_GAME_ENTER, [] { ManagerVery::getInstance().checkReceipts(); }};
// Provisional: 1 is taken for success. Told too early, the store would forget what was paid.
const AlwaysHears delivery{GC_IOS_CHARGE_CHECK, [](const auto& check) {
                             // With any other result the purchase stays unfinished, so its receipt
                             // is sent again at the next check.
                             if (check.result != 1 || !store() || !store()->finish) return;
                             store()->finish(check.transactionId);
                             NResponder::dispatch(ApplicationCMD::GC_IOS_CHARGE_CHECK_OK);
                           }};

}  // namespace

ManagerVery& ManagerVery::getInstance() { return SingletonFactory<ManagerVery>(); }

// Builds that pay from a balance use the same number here and in platformType; in other builds the
// two come from different SDK values.
i32 ManagerVery::listType() { return paysFromBalance() ? BALANCE_LIST_TYPE : SDKType::VeryListType(); }
i32 ManagerVery::platformType() { return paysFromBalance() ? BALANCE_LIST_TYPE : SDKType::PlatformID(); }

void ManagerVery::lockWhilePaying(Button* button) {
  Purchases::instance().hasTapped = true;
  // Forgets the charges of the previous tap, so that the player can buy the same product again.
  Purchases::instance().paid.clear();
  lockUntil(0, {button}, 3000);
}

void ManagerVery::pay(i8 canBuy, const ChargeInfoData& charges) {
  // The order matters: a reply that forbids the purchase does not mark the charge as paid, so a
  // later permission for the same tap still works.
  if (canBuy != 1 || !Purchases::instance().mayPay(charges.chargeID)) return;
  isIOSVery() ? buyIosHandler(charges) : buyHandler(charges);
}

// Both ways of paying that read extraInfo call this first. It needs a JSON table there; otherwise
// the player is told and no payment starts.
bool ManagerVery::isDescribed(const ChargeInfoData& charges) {
  if (charges.extraInfo.json().isTable()) return true;
  Log::error(this, "the store has no description of the product", charges.chargeID);
  TipManager::bubble(tr("Very.productUnknown"));
  return false;
}

// Call only when deviceStore has a value, as pay ensures, because it is used here without a check.
void ManagerVery::buyIosHandler(const ChargeInfoData& charges) {
  if (!isDescribed(charges)) return;
  const Text productId = charges.extraInfo["productid"].toText();
  CG_CHARGE_LOG("ios", "ios", productId, "0", charges.extraInfo);
  deviceStore->pay(productId);
}

void ManagerVery::buyHandler(const ChargeInfoData& charges) {
  // Logged as fatal, because only fatal lines are part of the reports that players send about missing
  // payments.
  const i32 way = paysByExchange() ? 1 : paysFromBalance() ? 2 : paysOverseas() ? 3 : 4;
  Log::fatal(this, "payment on", GameConfig::loginSdk, SDKType::PlatformID(), "of", charges.chargeID,
             charges.icon, charges.platformMount, charges.gold, charges.extraInfo);
  // The number follows the order of the branches below, so change both together. An overseas build
  // logs "loginSdk->3".
  Log::fatal(this, "loginSdk->" + std::to_string(way));
  // Exchange and balance need only the charge id, so they come before the check of the
  // description.
  if (paysByExchange()) return CG_CHARGE_EXCHANGE(charges.chargeID, services().veryType);
  if (paysFromBalance()) return yVery(charges.chargeID);
  if (!isDescribed(charges)) return;

  const Value& itemId = charges.extraInfo.json()["itemId"];
  // Overseas the token ends with the bare itemId, and the product goes separately into otherInfo.
  // Elsewhere the token contains the product as JSON and otherInfo stays empty.
  const Text token = paysOverseas() ? priceAndName(charges) + itemId.toText() : productToken(charges);
  const Text otherInfo = paysOverseas() ? writeJson(Value::table({{"productId", itemId}})) : Text();
  // Set before the order is requested, so that the route and token are in place when the reply
  // comes.
  SDKManager::routeOrder(SDKManager::Route::Channel, token);
  CG_REQUEST_ORDER_ID(SDKType::PlatformID(), SDKManager::platformUid, token, otherInfo, charges.chargeID);
}

// Copies just the keys listed here and skips those that the description lacks. For 60 gold at 6
// the result is "6|60|", the name of gold, "|60|" and the JSON, whose own bars are escaped to keep
// the fields apart.
Text ManagerVery::productToken(const ChargeInfoData& charges) {
  const Value& store = charges.extraInfo.json();
  Value product = Value::table();
  for (const char* key : {"productid", "des", "title", "itemId"})
    if (store.has(key)) product.set(key, store[key]);
  return priceAndName(charges) + std::to_string(charges.gold) + "|" + withoutBars(writeJson(product));
}

void ManagerVery::requestPurchaseMsg() { CG_IOS_CHARGE_KINDS("ios", GameConfig::gameVersion); }

void ManagerVery::checkReceipts() {
  // Without a lord there is nobody to credit, so receipts wait until one has entered.
  if (!deviceStore || !deviceStore->receipts || !player().roleUUID) return;
  for (const Text& receipt : deviceStore->receipts()) CG_IOS_CHARGE_CHECK(receipt);
}

void ManagerVery::yVery(i32 chargeID) { CG_MIDAS_TAKE(SDKManager::ysdkUserInfo(), chargeID, ""); }

}  // namespace game
