/*
 * Plays the server's side of a session and checks what its messages do to the models, the screens,
 * the questions on show and the client's replies. Frames are written in hex: two bytes for the
 * length of the whole frame, two for the message's number, then the fields. The fixture logs in
 * before each test, and serve sends a frame and pumps until a condition shows its effect. Where a
 * frame should change nothing visible, a ping is sent behind it, because frames are handled in
 * order and the ping's arrival proves that the earlier one is done. The last two tests need no
 * connection.
 */
#include <gmock/gmock.h>

#include <fstream>

#include "game/component/managers/window_manager.h"
#include "game/model/activity_manager.h"
#include "game/model/consume_manager.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/login_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/net/message/character.h"
#include "game/net/message/common.h"
#include "game/net/message/player.h"
#include "game/net/message_name.h"
#include "game/net/message_type.h"
#include "game/service/network_manager.h"
#include "game/service/paid_action.h"
#include "tests/game/net/game_server.h"

namespace game {
namespace {

// Tests the effects of the server's messages.
struct MessagesTest : NetTest {
  GameServer server;
  PlayerModelLocator& player = PlayerModelLocator::instance();

  void SetUp() override {
    NetTest::SetUp();
    login(server);
  }
  // The condition should be false before the call, otherwise it says nothing about whether the
  // frame was handled.
  template <class Done>
  void serve(std::string_view frame, Done done) {
    server.send(hex(frame));
    EXPECT_TRUE(pumpUntil(done)) << frame;
  }
};

TEST_F(MessagesTest, EnteringTheGameHappensOnceASession) {
  Owner view;
  Text seen;
  NResponder::add(ApplicationCMD::ON_GAME_ENTER, &view, [&] { seen += "enter "; });
  NResponder::add(ApplicationCMD::PING_START, &view, [&] { seen += "ping "; });
  NResponder::add(ApplicationCMD::GC_ENTER_GAME, &view, [&] { seen += "answer "; });
  NResponder::add(ApplicationCMD::ON_CREATE_ROLE, &view, [&] { seen += "new " + player.roleUUIDStr + " "; });
  // The id 4D2 is 1234 in decimal, which is the text expected in roleUUIDStr.
  const char* character = "0021 062D 00000000000004D2 0003E69BB9 0005 00000001 00000002 0003 0000 0000";
  // The first round is a new lord's first session, the second a later session of the same client.
  // The listeners stay, so seen keeps growing and before holds what the first round left in it.
  for (Text before : {"", "new 1234 enter ping answer answer answer "}) {
    const Text isNew = before.empty() ? "new 1234 " : "";
    if (!before.empty()) {
      server.hangUp();
      ASSERT_TRUE(pumpUntil([&] { return !manager.handshakeSuccess(); }));
      login(server);
    }
    enter(ScreenType::CREATE_ROLE_SCREEN);
    // The id is emptied so that waiting for "1234" proves that this round's character has arrived.
    player.roleUUIDStr = "";
    if (!isNew.empty()) server.send(hex("0007 04D9 01 0000"));  // the lord was created
    // The character comes twice, but the client may ask to enter just once.
    server.send(hex(character) + hex(character));
    EXPECT_TRUE(pumpUntil([&] { return player.roleUUIDStr == "1234"; }));
    EXPECT_EQ(server.receive(6), hex("0006 04C3 0000")) << "asked for";
    // Knowing the character is not enough: the events wait for the server's answer 04C4.
    EXPECT_EQ(seen, before);
    serve("0006 04C4 0000", [&] { return seen == before + isNew + "enter ping answer "; });
    EXPECT_EQ(ScreenManager::currentScreen(), ScreenType::GAMEWORLD_SCREEN);
    // Repeated answers and characters within the session raise the answer event again, but neither
    // enter nor ping.
    server.send(hex("0006 04C4 0000") + hex(character) + hex("0006 04C4 0000"));
    EXPECT_TRUE(pumpUntil([&] { return seen == before + isNew + "enter ping answer answer answer "; }));
    // The client's messages end in a count that starts at 0 with each login. The request to enter
    // had 0000, so 0001 here shows that nothing was sent in between.
    CommonCGMessage::CG_PING(1);
    EXPECT_EQ(server.receive(10), hex("000A 01FC 00000001 0001")) << "and nothing before it";
  }
}

TEST_F(MessagesTest, APaidActionIsConfirmedByThePlayerOrRefusedWithoutANumber) {
  Owner view;
  Text seen;
  // The outcome of a purchase is raised under a command number of its own, the base command plus
  // the action's number.
  auto listen = [&](const PaidAction& action) {
    NResponder::add(ApplicationCMD::GC_CONSUME_COST_OK + action, &view, [&] { seen += "ok "; });
    NResponder::add(ApplicationCMD::GC_CONSUME_COST_CANCEL + action, &view, [&] { seen += "cancel "; });
  };
  listen(ConsumeType::BLOC_ADD);
  listen(ConsumeType::GOLD_HAMMER);
  // The fields are action 20 (hex 14), a list with the one parameter 3, and the price 50 (hex 32).
  const char* cost = "0014 0206 00000014 0001 00000003 00000032 0000";
  serve(cost, [&] { return alert() != nullptr; });
  EXPECT_EQ(alertText(), "Reinforce for 50?");
  press(1);
  EXPECT_EQ(seen, "cancel ");
  serve(cost, [&] { return alert() != nullptr; });
  press(0);
  EXPECT_EQ(seen, "cancel ok ");
  // The agreement repeats the action and its parameter. Its count is 0000, so the earlier refusal
  // sent nothing to the server.
  EXPECT_EQ(server.receive(16), hex("0010 0205 00000014 0001 00000003 0000"));

  // The number of this action is not known yet, so the request is cancelled on the spot. Once 10
  // has been learned, the same call goes out with 0000000A.
  CommonCGMessage::CG_REQUEST_CONSUME(ConsumeType::GOLD_HAMMER);
  EXPECT_EQ(seen, "cancel ok cancel ");
  PaidAction::learn("GOLD_HAMMER", 10);
  CommonCGMessage::CG_REQUEST_CONSUME(ConsumeType::GOLD_HAMMER);
  EXPECT_EQ(server.receive(12), hex("000C 0204 0000000A 0000 0001")) << "the refused one never left";
}

// A view that hears the yes does itself what was paid for. What nobody hears the server does alone.
TEST_F(MessagesTest, APriceIsAskedForOnlyWhileSomebodyCanActOnTheYes) {
  const Text price = "0014 0206 00000014 0001 00000003 00000032 0000",
             ping = "000E 01FB 00000001 00000009 0000";
  Owner test;
  int pings = 0;
  NResponder::add(ApplicationCMD::PING, &test, [&] { ++pings; });
  for (const bool acts : {true, false}) {
    auto ask = [&] {
      auto view = make<Object>();
      // An empty function for the yes means that the view has nothing to do itself, so its end
      // need not stop the purchase.
      buyFor(*view, ConsumeType::BLOC_ADD, {3}, acts ? [] {} : std::function<void()>(), [] {});
      return view;
    };
    auto view = ask();
    serve(price, [&] { return alert() != nullptr; });
    // Dropping the last reference ends the view while its question is open.
    view = nullptr;
    EXPECT_EQ(alert() != nullptr, !acts) << "it closes under the question";
    if (alert()) press(0);
    view = ask();
    view = nullptr;
    // With a view that acts, the price must bring up no question, which cannot be waited for. The
    // ping behind the price marks the moment to look.
    const int before = pings;
    serve(price + ping, [&] { return pings > before; });
    EXPECT_EQ(alert() != nullptr, !acts) << "it closes before the price comes";
    if (alert()) press(0);
    // A view that is still there gets its question as usual, so the abandoned purchases have not
    // blocked the next one.
    view = ask();
    serve(price, [&] { return alert() != nullptr; });
    press(0);
  }
}

TEST_F(MessagesTest, WhoAgreesToAFreeActionIsAskedAgain) {
  // Puts action 20 into notice group 1, whose question the player may switch off.
  ConsumeManager::noticeList = {{.type = 1, .consumeTypes = {20}}};
  auto canBeSwitchedOff = [&](const char* cost) {
    serve("0014 0206 00000014 0001 00000003 " + Text(cost) + " 0000", [&] { return alert() != nullptr; });
    // The offer to switch the question off is a check box, so a visible GCheck among the alert's
    // parts means that it is made.
    const bool can = std::ranges::any_of(alert()->children(), [](const auto& part) {
      return dynamic_cast<GCheck*>(part.get()) && part->visible();
    });
    press(1);
    return can;
  };
  EXPECT_TRUE(canBeSwitchedOff("00000032"));
  EXPECT_FALSE(canBeSwitchedOff("00000000"));
  // The list is static and would otherwise carry over into later tests.
  ConsumeManager::noticeList.clear();
}

// Without a question nothing tells him that the first tap counts until its price comes.
TEST_F(MessagesTest, WithoutAQuestionEachPurchaseIsPaidOnce) {
  ConsumeManager::noticeList = {{.type = 1, .consumeTypes = {20}}};
  // Switches the question for group 1 off, so a price that is expected is paid without asking.
  ConsumeManager::setSelect(1, false);
  const Text ping = "000E 01FB 00000001 00000009 0000";
  Owner view;
  int pings = 0, paid = 0;
  NResponder::add(ApplicationCMD::PING, &view, [&] { ++pings; });
  NResponder::add(ApplicationCMD::GC_CONSUME_COST_OK + 20, &view, [&] { ++paid; });
  // Each digit is a tap on that place; "$3" is the price for place 3.
  const auto play = [&](std::string_view steps) {
    paid = 0;
    for (std::size_t at = 0; at < steps.size(); ++at) {
      if (steps[at] != '$') {
        buyFor(view, ConsumeType::BLOC_ADD, {steps[at] - '0'}, {}, {});
        continue;
      }
      const Text price = "0014 0206 00000014 0001 0000000" + Text(1, steps[++at]) + " 00000032 0000";
      // A price that pays nothing leaves no trace, so the ping behind it is awaited. The count is
      // captured before the wait begins.
      serve(price + ping, [&, before = pings] { return pings > before; });
    }
    return paid;
  };
  EXPECT_EQ(play("33$3$3"), 1) << "a second tap before the price comes is the same purchase";
  EXPECT_EQ(play("33$33$3$3"), 2) << "a third tap after it is another one";
  EXPECT_EQ(play("33$33$33$3"), 3) << "one of two requests is refused each time";
  // No price comes for place 3, and this must not hold up those for 4 and 5. The tap on 3 stays
  // unanswered and is used again below.
  EXPECT_EQ(play("345$4$5"), 2) << "the first of three purchases is refused";
  Owner stock;
  for (const i32 place : {6, 7}) buy(&stock, ConsumeType::BLOC_ADD, {place});
  // Ending the owner withdraws its two purchases, so the prices that follow pay nothing and raise
  // no question either.
  stock.endAll();
  EXPECT_EQ(play("$6$7"), 0) << "other goods have come to these places";
  EXPECT_FALSE(alert());
  // Moves just past the time for which a tap counts as consent. The late price for place 3 then
  // asks, although the question is switched off.
  Clock::advance(ANSWER_PATIENCE + 1);
  EXPECT_EQ(play("$3"), 0);
  EXPECT_TRUE(alert()) << "who has waited that long no longer expects to pay";
  press(1);
  ConsumeManager::setSelect(1, true);
  ConsumeManager::noticeList.clear();
}

TEST_F(MessagesTest, TwoPurchasesWithTheSameQuestionAreAskedAboutOneAfterTheOther) {
  const Text price = "0014 0206 00000014 0001 00000003 00000032 0000",
             other = "0014 0206 00000014 0001 00000004 00000032 0000";
  CommonCGMessage::CG_REQUEST_CONSUME(ConsumeType::BLOC_ADD, {3});
  CommonCGMessage::CG_REQUEST_CONSUME(ConsumeType::BLOC_ADD, {3});
  CommonCGMessage::CG_REQUEST_CONSUME(ConsumeType::BLOC_ADD, {4});
  // Takes the three requests of 16 bytes off the line, so that the next bytes read are the
  // agreements.
  for (int request = 0; request < 3; ++request) server.receive(16);
  const Text ping = "000E 01FB 00000001 00000009 0000";
  Owner view;
  int pings = 0;
  NResponder::add(ApplicationCMD::PING, &view, [&] { ++pings; });
  // All three prices are in before the first question is answered.
  serve(price + price + other + ping, [&] { return pings == 1; });
  // The questions for places 3 and 4 have the same wording but are separate purchases. The doubled
  // request for place 3 leads to a single question.
  for (const char* paid : {"3", "4"}) {
    ASSERT_TRUE(alert());
    press(0);
    // The comparison stops after 14 of the 16 bytes and so leaves out the running count.
    EXPECT_EQ(server.receive(16).substr(0, 14), hex("0010 0205 00000014 0001 0000000" + Text(paid)));
  }
  EXPECT_FALSE(alert());
}

TEST_F(MessagesTest, APriceThatIsAcceptedWithoutALineBuysNothing) {
  Owner view;
  Text seen;
  NResponder::add(ApplicationCMD::GC_CONSUME_COST_OK + 20, &view, [&] { seen += "ok"; });
  NResponder::add(ApplicationCMD::GC_CONSUME_COST_CANCEL + 20, &view, [&] { seen += "cancel"; });
  serve("0010 0206 00000014 0000 00000032 0000", [&] { return alert() != nullptr; });
  // The connection goes while the question is open. A yes can then no longer reach the server, so
  // listeners must hear a cancel.
  manager.close();
  press(0);
  EXPECT_EQ(seen, "cancel");
}

TEST_F(MessagesTest, AShortBodyReachesNobodyAndWhatFollowsABodyIsPassedOver) {
  Owner view;
  List<i32> pings;
  NResponder::add(ApplicationCMD::PING, &view, [&](i32 client) { pings.push_back(client); });
  // The first ping is one byte short, 13 instead of 14, and is dropped. The next frame has no body
  // at all. The second ping is two bytes too long, and ABCD is skipped. The third arrives intact,
  // which shows that the reader has kept its place in the stream.
  serve(
      "000D 01FB 00000001 00000009 00  0004 0352  0010 01FB 00000002 00000009 0000 ABCD"
      "000E 01FB 00000003 00000009 0000",
      [&] { return pings.size() >= 2; });
  EXPECT_THAT(pings, testing::ElementsAre(2, 3));
}

TEST_F(MessagesTest, PingsGoOutWhileThePlayerIsInTheGameAndASlowAnswerIsTold) {
  LocaleManager::setLang(Xml::parse("<texts><system><tipping text='slow'/></system></texts>"));
  NetworkManager::instance().initialize();
  Container* tips = LayerManager::getLayer(LayerManager::LAYER_NAME_TIP);
  Owner view;
  int answers = 0;
  NResponder::add(ApplicationCMD::PING, &view, [&] { ++answers; });
  NResponder::dispatch(ApplicationCMD::PING_START);
  // An answer after 1400 is in time and one after 1600 is slow. The third is just as slow, but the
  // game was activated while it was under way, so no tip is due.
  for (auto [delay, wasAway] : {std::pair<i64, bool>{1400, false}, {1600, false}, {1600, true}}) {
    // Pings are 5000 apart. Later rounds have already spent at least 1400 waiting for the answer,
    // and 1400 + 3600 makes 5000 again.
    Clock::advance(answers == 0 ? 5000 : 3600);
    const Text ping = server.receive(10);
    ASSERT_EQ(ping.substr(0, 4), hex("000A 01FC"));
    if (wasAway) NResponder::dispatch(ApplicationCMD::ON_GAME_ACTIVATE);
    Clock::advance(delay);
    const std::size_t before = tips->children().size();
    // The answer has to return the time stamp that the client sent, which is the four bytes after
    // the header.
    server.send(hex("000E 01FB") + ping.substr(4, 4) + hex("00000009 0000"));
    ASSERT_TRUE(pumpUntil([&, next = answers + 1] { return answers == next; }));
    EXPECT_EQ(tips->children().size() - before, delay > 1500 && !wasAway ? 1u : 0u);
  }
  manager.logout();
  login(server);
  // This is time enough for several pings, had the logout left the old timer running.
  Clock::advance(20'000);
  CommonCGMessage::CG_REQUEST_TOKEN();
  EXPECT_EQ(server.receive(6), hex("0006 0212 0000")) << "no ping of the old session before it";
}

TEST_F(MessagesTest, WhatPopsUpAfterTheLoginWaitsInTheModelsUntilTheSessionEnds) {
  auto& login = LoginModelLocator::instance();
  auto& world = WorldModelLocator::getInstance();
  serve(
      "002A 0208 0001 000162 000174 000131 000132 000163 00000001 00000002 00000003 000165 "
      "00000001 0000"
      " 0010 0216 0002 00000005 00000006 0000"
      " 0013 020B 00000004 00016D 000162 000175 0000",
      [&] { return player.outActivity_OpenEbale; });
  EXPECT_EQ(login.dataEventtip.items().at(0)["title"].toText(), "t");
  EXPECT_THAT(fromValue<List<i32>>(login.dataAdvertisement), testing::ElementsAre(5, 6));
  // The bytes 6D, 62 and 75 are the letters m, b and u, so one comparison covers the three texts
  // and their order.
  EXPECT_EQ(world.activityMsg + world.activityBtnLabel + world.activityUrl, "mbu");
  manager.logout();
  EXPECT_TRUE(login.dataEventtip.isNone() && login.dataAdvertisement.isNone());
  EXPECT_FALSE(player.outActivity_OpenEbale);
}

TEST_F(MessagesTest, HandlersReachTheModelsAndTheShell) {
  serve("000C 0643 0002 0583 FFFF 0000", [] { return GameFuncModelLocator::instance().adorn_open; });
  auto& login = LoginModelLocator::instance();
  // The certificate names user "u" (hex 75), so the model is given the same user first.
  login.userID = "u";
  serve("0019 04E2 000175 00016E 01 01 000162 000000000000003C 0000",
        [&] { return login.certUserId == "u"; });
  Owner view;
  int updates = 0;
  NResponder::add(ApplicationCMD::GC_PROPERTY_CHANGED_NUMBER_ROLE_TYPE_1, &view, [&] { ++updates; });
  // Property 404 (hex 194) gets the value 37 (hex 25), which has to appear as the player's level.
  serve("001C 0610 0001 0000000000000009 0001 00000194 00000025 0000 0000", [&] { return updates == 1; });
  EXPECT_EQ(player.level, 37);
  serve("001B 0611 0001 0000000000000009 0001 000001FC 00016E 0000 0000",
        [&] { return player.officiumName == "n"; });

  auto& functions = GameFuncModelLocator::instance();
  // Function 10 is the city. Opening it must leave the function opened earlier as it is, and 0647
  // closes it again.
  serve("000A 0644 0001 000A 0000", [&] { return functions.city && functions.adorn_open; });
  serve("000A 0647 0001 000A 0000", [&] { return !functions.city; });
  serve("0012 0646 0001 00000036 00000001 0000 0000", [&] { return functions.arena; });
  // Activity 510 is hex 1FE, followed by the intention's id 2 and its type 3.
  serve("0012 0648 000001FE 00000002 00000003 0000", [] {
    const auto* saved = ActivityManager::instance().getIntentionParameters(510);
    return saved && saved->intentionID == 2 && saved->intentionType == 3;
  });

  Text failure;
  NResponder::add(ApplicationCMD::GC_FAILED_MSG, &view, [&](const auto& reply) { failure = reply.message; });
  serve("0009 04C6 00016D 0000", [&] { return failure == "m"; });
  EXPECT_EQ(alertText(), "m");
}

// Compares the messages with the test peer's table, which has lines such as "507 GC_PING
// clientTimeStamp:i32".
TEST(Messages, EachOfAForeignServerHasItsNumberAndOneFamilyThatReceivesIt) {
  std::map<i32, std::string_view> owners;
  // emplace refuses a number that is already present, so a message claimed by two families fails
  // here.
  for (Receiver* receiver : Receiver::all())
    for (const auto& [id, decode] : receiver->collectObservers())
      EXPECT_TRUE(owners.emplace(id, receiver->family()).second) << id << " in " << receiver->family();
  std::ifstream table(PEER_MESSAGES);
  std::set<i32> unheard;
  // Declared outside the loop because the last number is checked afterwards. At the end of the
  // table the extraction fails before it parses anything and leaves id as it was; a table that
  // cannot be opened leaves 0.
  i32 id = 0;
  for (Text name, layout; table >> id >> name && std::getline(table, layout);) {
    if (name.starts_with("~")) name.erase(0, 1);  // the layout is unknown
    EXPECT_EQ(messageName(id), name);
    if (name.starts_with("GC_") && !owners.contains(id)) unheard.insert(id);
  }
  // These two are the messages that no family receives. The set is sorted, so they are listed by
  // rising number.
  EXPECT_THAT(unheard, testing::ElementsAre(MessageType::GC_HANDSHAKE, MessageType::GC_ENTER_SCENE));
  EXPECT_EQ(id, MessageType::GC_BAG_TRANS_SYNTH_RANK) << "read to its end";
}

TEST(ExtraInfo, IsJsonOrAbsent) {
  EXPECT_EQ(Extra("{\"totalCharge\":500}")["totalCharge"].toInt(), 500);
  // "null" and "12" are valid JSON but have no fields, so looking one up must give none just as it
  // does for broken text.
  for (const char* text : {"", "ok", "{a:1}", "null", "[1,", "12"})
    EXPECT_TRUE(Extra(text)["a"].isNone()) << text;
  EXPECT_TRUE(Extra("ok").json().isNone());
  // Deep nesting must end in none too, where a parser that goes one call deeper per bracket could
  // run out of stack.
  EXPECT_TRUE(Extra(Text(60'000, '[')).json().isNone());
}

}  // namespace
}  // namespace game
