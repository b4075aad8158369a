/*
 * Checks how the list of services is fetched, limited and searched, how servers are offered and
 * grouped, and how the login data is stored. A local web server delivers the list: offer publishes
 * it, and start requests it and clears the results of the previous attempt. Progress arrives
 * through LOADING_STATE, whose codes are collected as digits, and the last continuation is kept in
 * retry so that a test can act as the player who tries again.
 */
#include <gtest/gtest.h>

#include "engine/codec/json.h"
#include "engine/core/loop.h"
#include "engine/store/local_store.h"
#include "framework/core/responder/n_responder.h"
#include "game/base/application_manager.h"
#include "game/base/game_config.h"
#include "game/constant/application_cmd.h"
#include "game/model/login_model_locator.h"
#include "game/model/service_manager.h"
#include "game/model/service_model_locator.h"
#include "tests/engine/temp_folder.h"
#include "tests/support/web_server.h"

namespace game {
namespace {

class Services : public testing::Test, public Owner {
 protected:
  void SetUp() override {
    ApplicationManager::appID = "game.test";
    // The tests depend on this version: it decides which servers are too new and whether a review
    // state applies.
    ApplicationManager::appVersionName = "1.2.0";
    ApplicationManager::appVersion = 10200;
    GameConfig::servicePath = server.url() + "list.xml";
    GameConfig::spareServicePath = "";
    GameConfig::setShowLog(false);
    auto& login = LoginModelLocator::instance();
    // The locator is shared, and a server chosen by an earlier test would influence the choice
    // here.
    login.userServer = login.userServerId = "";
    NResponder::add(ApplicationCMD::LOADING_STATE, this,
                    [this](i32 code, const Text&, const std::function<void()>& next) {
                      states += std::to_string(code);
                      retry = next;
                    });
  }
  void TearDown() override { GameConfig::servicePath = GameConfig::spareServicePath = ""; }
  void offer(const Text& content) { server.put("list.xml", "<service>" + content + "</service>"); }
  // The fields are reset before the request, so that codes from an earlier load cannot satisfy a
  // wait for this one.
  void start() {
    isLoaded = false;
    states = "";
    ServiceManager::loadServices([this] { isLoaded = true; });
  }
  bool load() {
    start();
    return pumpUntil([&] { return isLoaded; });
  }
  static List<Text> ids(const List<Value>& servers) {
    List<Text> all;
    for (const Value& server : servers) all.push_back(server["id"].toText());
    return all;
  }

  TempFolder home;
  WebServer server;
  Text states;
  std::function<void()> retry;
  bool isLoaded = false;
};

// Each entry covers one case: 3 demands a newer client than 1.2.0, 5 has state 0, 4 uses the
// address that newStates refers to, and 1 names a group 9 that no list defines. The remaining
// states 1, 2 and 3 determine the order.
constexpr const char* SERVERS =
    "<servers>"
    "<server id='1' url='http://a' serverState='3' requestClientVersion='1.0.0' groupDepend='3,9'/>"
    "<server id='2' url='http://b' serverState='1' requestClientVersion='1.2.0' groupDepend='3'/>"
    "<server id='3' url='http://c' serverState='1' requestClientVersion='1.3.0'/>"
    "<server id='4' url='http://review' serverState='1'/>"
    "<server id='5' url='http://e' serverState='0'/>"
    "<server id='6' url='http://f' serverState='2'/>"
    "</servers>";

TEST_F(Services, AListFromTheWebNamesNoFilesAndHasLimits) {
  // File addresses and relative paths become empty, while the market address in updateUrl is kept.
  // The server name is cut from 100000 characters to 64, and the rest of the list still loads.
  offer(
      "<global resourceUrl='file:///etc/' updateUrl='market://a'><servNoteUrl>../notes</servNoteUrl></global>"
      "<servers><server id='1' url='/etc' serverState='1' serverName='" +
      Text(100'000, 'n') + "'/></servers>");
  ASSERT_TRUE(load());
  for (const char* key : {"resourceUrl", "servNoteUrl"})
    EXPECT_EQ(ServiceManager::getGlobalValueByName(key).toText(), "") << key;
  EXPECT_EQ(ServiceManager::getGlobalValueByName("updateUrl"), "market://a");
  const Value first = ServiceManager::getAllServers().at(0);
  EXPECT_EQ(first["url"].toText(), "");
  EXPECT_EQ(first["serverName"].toText().size(), 64u);

  Text attributes;
  // Here the whole list is refused: once for 1000 attributes and once for a single value of 3 MiB.
  // Both end with the code 1, and the callback is not called.
  for (int i = 0; i < 1000; ++i) attributes += " a" + std::to_string(i) + "='1'";
  for (const Text& content : {"<global" + attributes + "/>", "<global a='" + Text(3 << 20, 'a') + "'/>"}) {
    offer(content);
    start();
    EXPECT_TRUE(pumpUntil([&] { return states.ends_with('1'); }));
    EXPECT_FALSE(isLoaded);
  }
}

TEST_F(Services, LooksAtTheApplicationFirst) {
  // The key a is in both places and the application's value wins, b falls back to the global one,
  // and c is in neither. For flag, the application's 0 has to win over the global 1.
  offer(
      "<global a='all' b='all' flag='1'><f><default>0</default><mine>7</mine></f></global>"
      "<appMap><app bundleID='game.test' a='own' flag='0' on='1' reportErrorLog='1'/></appMap>");
  ASSERT_TRUE(load());
  EXPECT_EQ(states, "000");
  EXPECT_EQ(ServiceManager::getValueFromAppOrGlobal("a"), "own");
  EXPECT_EQ(ServiceManager::getValueFromAppOrGlobal("b"), "all");
  EXPECT_TRUE(ServiceManager::getValueFromAppOrGlobal("c").isNone());
  // This lookup asks the application's entry alone, so b, which is only global, is absent.
  EXPECT_TRUE(ServiceManager::getAppAttributeByKey("b").isNone());
  EXPECT_TRUE(ServiceManager::checkAppFuncOpen("on"));
  EXPECT_FALSE(ServiceManager::checkValueForApp("flag"));
  // The name selects a child of f, and a name without a child gets the default entry.
  ApplicationManager::appFName = "mine";
  EXPECT_EQ(ServiceManager::getFValue(), "7");
  ApplicationManager::appFName = "other";
  EXPECT_EQ(ServiceManager::getFValue(), "0");
  EXPECT_TRUE(ServiceModelLocator::getInstance().reportErrorLog);
  // The locator already exists, and making a second one is refused.
  EXPECT_THROW(make<ServiceModelLocator>(), std::logic_error);
}

TEST_F(Services, OffersWhatThisClientMayUse) {
  // Version 9.9 is not this client's, so server 4 is left out here. Below, with 1.2.0, it is the
  // only one offered.
  offer(Text(SERVERS) + "<newStates><state v='9.9' k='1' u='http://review'/></newStates>");
  ASSERT_TRUE(load());
  auto& login = LoginModelLocator::instance();
  EXPECT_EQ(ids(ServiceManager::getAllServers()), (List<Text>{"2", "6", "1"}));
  // The id goes before the address, and even server 3, which is not offered, is found by it. If
  // the id is unknown, the address decides.
  EXPECT_EQ(ServiceManager::getServerDataByUrl("http://a", "3")["id"], "3");
  EXPECT_EQ(ServiceManager::getServerDataByUrl("http://a", "gone")["id"], "1");
  EXPECT_EQ(login.userServer, "http://a");
  EXPECT_EQ(login.userServerId, "1");
  EXPECT_EQ(ServiceManager::getServerDataByUrl()["id"], "2") << "the only one that is recommended";
  // The remembered entries may be addresses or ids. Both are resolved in their order, and an
  // unknown one is dropped.
  login.serverArr = {"http://c", "1", "gone"};
  EXPECT_EQ(ids(ServiceManager::getHaveLoginedServers()), (List<Text>{"3", "1"}));

  offer(Text(SERVERS) + "<newStates><state v='1.2.0' k='1' u='http://review'/></newStates>");
  ASSERT_TRUE(load());
  EXPECT_EQ(ids(ServiceManager::getAllServers()), (List<Text>{"4"}));
}

TEST_F(Services, ArrangesServersInGroups) {
  offer(Text(SERVERS) +
        "<serverGroups><group id='3' groupName='Three'/><group id='5' groupName='Empty'/></serverGroups>");
  ASSERT_TRUE(load());
  auto& list = ServiceModelLocator::getInstance();
  list.updateGroupData();
  list.updateGroupData();  // independent of how often the player opens the list
  Text groups;
  for (const Value& group : list.groupData.items()) {
    groups += group["id"].toText() + ":";
    for (const Value& entry : group["servers"].items()) groups += entry["id"].toText();
    groups += " ";
  }
  // Servers 2 and 4 have state 1 and are recommended. Group 3 holds 2 and 1, the servers without a
  // group go to the default, and the empty group 5 does not appear.
  EXPECT_EQ(groups, "recommend:24 3:21 default:46 ");
  // The default group takes all six servers, including those the ordinary grouping leaves out, and
  // neither way of grouping removes anything from serverList.
  list.createDefaultGroupData();
  EXPECT_EQ(list.groupData.at(0)["servers"].size(), 6u);
  list.updateGroupData();
  EXPECT_EQ(list.serverList.size(), 6u);
}

TEST_F(Services, TriesTheSpareAddressWhenThePlayerSaysSo) {
  offer("<global a='spare'/>");
  // The working address has to be copied before the next statement replaces it with a port nobody
  // listens on.
  GameConfig::spareServicePath = GameConfig::servicePath;
  GameConfig::servicePath = "http://127.0.0.1:" + std::to_string(closedPort()) + "/list.xml";
  start();
  // The failure is reported as 1, and the spare address is not tried until retry is called.
  ASSERT_TRUE(pumpUntil([&] { return states == "01"; }));
  retry();
  ASSERT_TRUE(pumpUntil([&] { return isLoaded; }));
  EXPECT_EQ(ServiceManager::getValueFromAppOrGlobal("a"), "spare");

  // The answer arrives but is no service list. That is noticed one stage later, hence 001 instead
  // of 01.
  server.put("list.xml", "<html>sorry</html>");
  GameConfig::servicePath = server.url() + "list.xml";
  start();
  ASSERT_TRUE(pumpUntil([&] { return states == "001"; }));
  offer("<global a='mended'/>");
  retry();
  ASSERT_TRUE(pumpUntil([&] { return isLoaded; }));
  EXPECT_EQ(ServiceManager::getValueFromAppOrGlobal("a"), "mended");
}

TEST(LoginModel, KeepsSecretsAndReadsOldStores) {
  TempFolder home;
  LoginModelLocator login;
  login.load(Value::table());
  EXPECT_EQ(login.isAutoSellSelect, 0);
  EXPECT_TRUE(login.showChatBubble && login.isShowWashEffect && login.shanghuiPopinMain);
  EXPECT_FALSE(login.isPrayCheck || login.isQuickUser);

  // Old stores hold the secrets as plain text, and these must still be readable. The flags come as
  // a number and as text, and both mean true.
  login.load(Value::table({{"userPassword", "plain"},
                           {"quickUserPassword", "plain"},
                           {"bindPassword", "plain"},
                           {"fbToken", "plain"},
                           {"realName", "plain"},
                           {"IdNumber", "plain"},
                           {"phoneNum", "plain"},
                           {"isAppleLogin", 1},
                           {"servers", "[\"a\",\"b\",\"c\"]"},
                           {"isQuickUser", "1"}}));
  EXPECT_EQ(login.userPassword, "plain");
  login.userServer = "b";
  // The current server moves to the front instead of being listed twice.
  login.addServer();
  EXPECT_EQ(login.serverArr, (List<Text>{"b", "a", "c"}));
  login.userServerId = "7";
  // The server is known by its address and by its id 7. Both entries are removed, and the id alone
  // goes to the front.
  login.serverArr = {"x", "b", "7"};
  login.addServer();
  EXPECT_EQ(login.serverArr, (List<Text>{"7", "x"}));

  Value stored = Value::table();
  // None of the secrets may appear readable in what is stored, although all of them were loaded as
  // plain text.
  login.save(stored);
  EXPECT_EQ(writeJson(stored).find("plain"), Text::npos);
  const Text before = writeJson(stored);
  // Saving unchanged data into the same table must give exactly the same text.
  login.save(stored);
  EXPECT_EQ(writeJson(stored), before) << "a new seal would overwrite what another client has stored";
  LoginModelLocator again;
  again.load(stored);
  for (const Text& secret : {again.userPassword, again.quickUserPassword, again.bindPassword, again.fbToken,
                             again.realName, again.IdNumber, again.phoneNum})
    EXPECT_EQ(secret, "plain");
  EXPECT_EQ(again.serverArr, login.serverArr);
  EXPECT_TRUE(again.isQuickUser && again.isAppleLogin);
  EXPECT_FALSE(again.shanghuiPopinMain) << "once a day";

  // A guest account was being bound when the data was stored. Loading adopts the name and password
  // of the binding, and the next save removes both keys so that this happens once.
  Value waiting = Value::table({{"isQuickUser", "1"},
                                {"userName", "guest"},
                                {"quickUserName", "guest"},
                                {"bindingName", "cao"},
                                {"bindingPassword", "plain"}});
  again.load(waiting);
  EXPECT_EQ(again.userName + "/" + again.userPassword, "cao/plain") << "whom he was being bound to";
  again.save(waiting);
  EXPECT_FALSE(waiting.has("bindingName") || waiting.has("bindingPassword"));

  // A damaged server list costs only the list itself, and the other fields are still read.
  again.load(Value::table({{"servers", "[damaged"}, {"userName", "cao"}}));
  EXPECT_TRUE(again.serverArr.empty());
  EXPECT_EQ(again.userName, "cao");
}

}  // namespace
}  // namespace game
