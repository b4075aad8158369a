/*
 * Drives the shop, mall, card and charging windows through their buttons against a test realm, and
 * checks the gold spent, the requests sent and the questions shown. A priced purchase takes two
 * steps: the client asks with CG_REQUEST_CONSUME, and the answer GC_CONSUME_COST raises the
 * question with its Confirm button. Tests about timing replace the handler of the first step, so
 * that they can tell the price themselves at the moment they want. The charging tests choose a
 * channel or a device store before they open the window, and then look at which orders leave the
 * client.
 */
#include <gmock/gmock.h>

#include "game/base/words.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/consume_type.h"
#include "game/constant/others_type.h"
#include "game/constant/window_type.h"
#include "game/model/activity_manager.h"
#include "game/model/player_model_locator.h"
#include "game/model/service_model_locator.h"
#include "game/net/message/charge.h"
#include "game/net/message/common.h"
#include "game/net/message/intention.h"
#include "game/net/message/preferentialmall.h"
#include "game/net/message/shop.h"
#include "game/service/manager_very.h"
#include "game/service/paid_action.h"
#include "game/service/sdk/sdk_manager.h"
#include "realm/server/leaps.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {
using namespace ChargeCGMessage;
using namespace ChargeGCMessage;
using namespace WindowType;
using realm::Session;
using testing::ElementsAre;

struct Purchases : testing::Test, RealmRun {
  PlayerModelLocator& player = PlayerModelLocator::instance();
  // Read once when the fixture is built, so spent() compares with the gold before the first
  // purchase. It is initialised from player, which therefore has to be declared above it. A result
  // below zero means that gold was gained.
  const i64 goldAtStart = player.gold();
  const Text channel = GameConfig::loginSdk;
  // loginSdk is static and outlives the test, so a channel set by one test would otherwise decide
  // which charging panel the next one opens.
  ~Purchases() override { GameConfig::loginSdk = channel; }

  // The activity type and the window are separate arguments because they can differ: the discount
  // shop is entered as 20051, while other callers pass the same constant twice.
  void enterActivity(i32 type, i32 window) {
    ActivityManager::instance().enter({1, type});
    awaitOpen(window);
  }
  i64 spent() const { return goldAtStart - player.gold(); }
};

TEST_F(Purchases, TheDiscountShopSellsTheChosenGoodUpToItsLimit) {
  enterActivity(20051, WINDOW_DISCOUNT_SHOP);
  press("Master's Chest");
  press("Buy");
  press("Confirm");
  EXPECT_EQ(spent(), 270);
  // One purchase uses up the limit of this good, so a second press raises no question.
  press("Buy");
  EXPECT_FALSE(find("Confirm"));
}

TEST_F(Purchases, NobodyIsAskedAboutWhatHeHasTurnedFrom) {
  enterActivity(20051, WINDOW_DISCOUNT_SHOP);
  std::optional<Of<CommonGCMessage::GC_CONSUME_COST>> price;
  // Keeps the price instead of sending it, so that another tap can fall between the request and
  // its answer.
  realm.server.on(CommonCGMessage::Unchecked::CG_REQUEST_CONSUME,
                  [&](Session&, i32 action, List<i32> parameters) {
                    price = {.consumeType = action, .consumeParameters = parameters, .cost = 270};
                  });
  const auto isAskedAfter = [&](const char* next) {
    press("Master's Chest");
    press("Buy");
    if (next) press(next);
    // The stored price exists because the press on Buy has run the handler above; it is told after
    // the tap on next, which is the order under test.
    tell(CommonGCMessage::GC_CONSUME_COST, *price);
    return find("Confirm") != nullptr;
  };
  // Choosing another good while the price is on its way drops the question, but a second tap on
  // Buy leaves the choice as it was.
  EXPECT_FALSE(isAskedAfter("Refining Stone"));
  EXPECT_TRUE(isAskedAfter("Buy")) << "an impatient tap is no other choice";
}

TEST_F(Purchases, AnotherChoiceEndsNoOpenQuestionAndNoneThatIsNotAboutIt) {
  enterActivity(20051, WINDOW_DISCOUNT_SHOP);
  // Neither request gets an answer from the realm, so the prices come from tellPrice alone and the
  // two counters show which callback has run.
  realm.server.on(CommonCGMessage::Unchecked::CG_REQUEST_CONSUME, [](Session&, i32, List<i32>) {});
  realm.server.on(CommonCGMessage::Unchecked::CG_CONFIRM_CONSUME, [](Session&, i32, List<i32>) {});
  int paid = 0, refused = 0;
  // buy() gets the plain pointer, so this reference is what keeps the view alive until the test
  // ends it.
  Ref<Object> view = make<Object>();
  const auto ask = [&](i32 action, const List<i32>& parameters) {
    buy(
        view.get(), PaidAction(action), parameters, [&] { ++paid; }, [&] { ++refused; });
    pass(1);
  };
  const auto tellPrice = [&](i32 action, const List<i32>& parameters) {
    tell(CommonGCMessage::GC_CONSUME_COST,
         {.consumeType = action, .consumeParameters = parameters, .cost = 270});
  };
  const i32 chest = ConsumeType::DISCOUNT_BUY, room = ConsumeType::BAG_RESET_CAPACITY;

  ask(chest, {1});
  press("Refining Stone");
  press("Master's Chest");
  // The choice went away and came back, so two requests for the same chest are open and two prices
  // arrive. One confirmation must still pay once, not twice.
  ask(chest, {1});
  tellPrice(chest, {1});
  tellPrice(chest, {1});
  press("Confirm");
  EXPECT_EQ(paid, 1) << "the view acts on the answer, whichever request the second price belongs to";
  EXPECT_EQ(refused, 0);

  ask(room, {});
  press("Refining Stone");
  tellPrice(room, {});
  press("Confirm");
  EXPECT_EQ(paid, 2) << "a larger bag has nothing to do with the chosen good";

  ask(chest, {3});
  // A newer request for the chest replaces the one for {3}. Both prices for {3} are then ignored
  // and its view is refused once, while the price for {4} still raises the question.
  ask(chest, {4});
  for (int times = 0; times < 2; ++times) tellPrice(chest, {3});
  EXPECT_FALSE(find("Confirm")) << "the question would be taken for one about the good that he tapped last";
  EXPECT_EQ(refused, 1);
  tellPrice(chest, {4});
  press("Confirm");
  EXPECT_EQ(paid, 3);

  ask(chest, {2});
  press("Master's Chest");
  // Ends the view between request and price; refused has to stay at 1 although the price still
  // arrives.
  view = nullptr;
  tellPrice(chest, {2});
  EXPECT_EQ(refused, 1) << "a view that has ended is not called";
}

TEST_F(Purchases, TheSuperBuysButtonsFollowEveryExchange) {
  enterActivity(WINDOW_SUPER_BUY, WINDOW_SUPER_BUY);
  press("Book of War");
  press("Exchange ten");  // costs 40 of the 60 tickets
  // Ten exchanges cost 40, so one costs 4. The 20 tickets left cannot pay for another ten and the
  // tap sends nothing; one more exchange leaves 20 - 4 = 16.
  const int before = requests();
  tap("Exchange ten");
  EXPECT_EQ(requests(), before);
  press("Exchange one");
  EXPECT_TRUE(find("16"));
}

TEST_F(Purchases, TheTemporaryShopSellsTenAtOnce) {
  enterActivity(WINDOW_TEMPORARY_SHOP, WINDOW_TEMPORARY_SHOP);
  press("Ten at once");
  press("Buy 5");  // the rest of the limit
  press("Confirm");
  EXPECT_EQ(spent(), 5 * 28);
  EXPECT_FALSE(find("Buy 5"));
}

TEST_F(Purchases, ADayBringsBackWhatItAllows) {
  // Moves the session on by 24 * 60 * 60 * 1000 ms, which is one day.
  auto sleep = [this] { realm::clientLeapt()(session(), 86'400'000); };
  open(WINDOW_WEEKLY_CARD);
  press("btn_buyWeeklyCard1");
  press("Confirm");
  press("Claim");
  EXPECT_FALSE(find("Claim"));
  sleep();
  WindowManager::hideAllWindow();
  open(WINDOW_WEEKLY_CARD);
  EXPECT_TRUE(find("Claim"));
  // With the first sleep these make seven days, after which the card has nothing left to claim.
  for (int day = 0; day < 6; ++day) sleep();
  WindowManager::hideAllWindow();
  open(WINDOW_WEEKLY_CARD);
  EXPECT_FALSE(find("Claim"));
}

TEST_F(Purchases, NobodyPaysForAWaitThatIsOver) {
  open(WINDOW_SHOP);
  // Starts a new wait, whether or not the offers on show are good enough to raise the question
  // first.
  auto restock = [this] {
    press("btn_shopRefresh");
    if (find("Confirm")) press("Confirm");  // good offers are not replaced without a question
  };
  restock();
  press("btn_shopRefreshCD");
  EXPECT_TRUE(find("Confirm"));
  // Runs the wait out in steps of a second while the question is open; the question has to close
  // by itself, because there is nothing left to pay for.
  pass(120'000, 1000);
  EXPECT_FALSE(find("Confirm"));

  restock();
  pass(117'000, 1000);
  // Withholds the price, so that 117 s and 2 s more bring the wait to its end before the price is
  // told.
  realm.server.on(CommonCGMessage::Unchecked::CG_REQUEST_CONSUME, [](Session&, i32, const List<i32>&) {});
  tap("btn_shopRefreshCD");
  pass(2000);
  tell(CommonGCMessage::GC_CONSUME_COST, {.consumeType = ConsumeType::SHOP_REFRESH_CD, .cost = 20});
  EXPECT_FALSE(find("Confirm")) << "the price has come too late";
  EXPECT_EQ(spent(), 0);

  restock();
  tap("btn_shopRefreshCD");
  // Lengthens the wait while the price is on its way. Paying still makes sense, so the late price
  // is accepted here.
  tell(ShopGCMessage::GC_UPDATE_CD, {.curCd = 240});
  tell(CommonGCMessage::GC_CONSUME_COST, {.consumeType = ConsumeType::SHOP_REFRESH_CD, .cost = 20});
  EXPECT_TRUE(find("Confirm")) << "the wait has only become longer";
}

TEST_F(Purchases, TheMallConfirmsNothingWhenNothingIsLeft) {
  open(WINDOW_TEHUISHOP_BUY);
  // Nothing of the limit of 5 is left, so Confirm must neither send a request nor close the
  // window.
  tell(PreferentialmallGCMessage::GC_PREFERENTIAL_MALL_BUY_PANEL, {.canBuyNum = 0, .maxBuyNum = 5});
  const int before = requests();
  tap("Confirm");
  EXPECT_EQ(requests(), before);
  EXPECT_TRUE(WindowManager::isOpen(WINDOW_TEHUISHOP_BUY));
}

TEST_F(Purchases, IstarRegistersOnlyItsOwnSoundOrders) {
  List<Text> registered;
  // Records what the client registers at the order address; the final check thereby also proves
  // that neither of the two orders told below was registered.
  realm.web.on("/istar", [&](const realm::WebRequest& request) {
    registered.push_back(request.query.at("product") + " " + request.query.at("amount"));
    return "7";
  });
  ServiceModelLocator::getInstance().appData.set("istarOrderUrl", realm.web.url() + "istar");
  realm.server.on(CG_THIRD_CHARGED_LIST, [](Session&) {});  // the amounts are shown without this reply
  WindowManager::setWindowOpenList({OthersType::WINDOW_ISTAR}, true);
  open(OthersType::WINDOW_ISTAR);

  tell(GC_ORDER_ID, {.orderID = "the channel's", .token = R"(6|60 gold|60|{"productid":"p"})"});
  // The first order came before this switch and is left to the channel. The second comes after it,
  // but its token has two fields where the first had four, so no product can be read from it.
  SDKManager::routeOrder(SDKManager::Route::Caller);
  tell(GC_ORDER_ID, {.orderID = "short", .token = "6|60 gold"});
  EXPECT_TRUE(find(tr("Very.productUnknown")));
  pass(3000);
  press("68 Kyat");
  EXPECT_THAT(registered, ElementsAre("practice.260103 68"));
}

TEST_F(Purchases, TencentPaysFromTheBalance) {
  // Set before the window opens, because the channel decides which panel is shown.
  GameConfig::loginSdk = "tencentky";
  open(OthersType::WINDOW_VERY);
  EXPECT_TRUE(find("10000"));
  press("btn_charge_260101");
  press(tr("common.refresh"));
  // The charge brings 120 gold, hence the negative value, and takes 10000 - 9940 = 60 from the
  // balance.
  EXPECT_EQ(spent(), -120);
  EXPECT_TRUE(find("9940"));
}

TEST_F(Purchases, TheKoreanPanelOrdersWithoutAnAmount) {
  List<Text> tokens;
  // Records the token and sends no order back, so the test ends at the request. A panel without
  // amounts is expected to send "0".
  realm.server.on(CG_REQUEST_ORDER_ID,
                  [&](Session&, i32, const Text&, const Text& token) { tokens.push_back(token); });
  GameConfig::loginSdk = "cnozmi";
  open(OthersType::WINDOW_VERY);
  press(tr("Very.btn"));
  EXPECT_THAT(tokens, ElementsAre("0"));
}

TEST_F(Purchases, ADevicesStoreIsAskedToPayAndToldWhenTheGoodsHaveArrived) {
  List<Text> paid;  // paid orders that are not finished
  auto& very = ManagerVery::getInstance();
  // Imitates a store with the list paid as its queue: pay appends an order, receipts returns the
  // open ones and finish removes one. The description ties its entry to the first id that was
  // asked for.
  very.deviceStore = {.pay = [&](const Text& product) { paid.push_back(product); },
                      .describe =
                          [](const List<Text>& ids, auto tell) {
                            tell({{1, 1, 9, 90, R"({"productid":")" + ids.at(0) + R"("})"}});
                          },
                      .receipts = [&] { return paid; },
                      .finish = [&](const Text& product) { std::erase(paid, product); }};
  realm.server.on(CG_IOS_CHARGE_KINDS, [](Session& lord) { lord.send(GC_IOS_CHARGE_KINDS, {{"small"}}); });
  realm.server.on(CG_CHARGE_LOG, [](Session&) {});
  open(OthersType::WINDOW_VERY);
  press("btn_charge_1");
  EXPECT_THAT(paid, ElementsAre("small"));
  int checks = 0;
  realm.server.on(CG_IOS_CHARGE_CHECK, [&](Session& lord, const Text& receipt) {
    // The first check answers 0, which counts as failed and keeps the order open; the second
    // answers 1 and lets the client finish it.
    lord.send(GC_IOS_CHARGE_CHECK, {.transactionId = receipt, .result = static_cast<i8>(checks++)});
  });
  very.checkReceipts();
  pass(1000);
  EXPECT_THAT(paid, ElementsAre("small"));  // because the first check has failed
  // Entering the game starts the second check without a call to checkReceipts.
  NResponder::dispatch(ApplicationCMD::ON_GAME_ENTER);
  pass(1000);
  EXPECT_THAT(paid, testing::IsEmpty());
  // The store's functions refer to locals of this test and the manager is shared, so they have to
  // be removed before the locals go.
  very.deviceStore.reset();
}

}  // namespace
}  // namespace game
