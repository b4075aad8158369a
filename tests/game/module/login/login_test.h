/*
 * Sets up a client that talks to a local web server for its account service and to a test game
 * server for play. SetUp points the configuration at both and enters the quick login screen. A
 * test then gives each script its reply with answer and waits with isAsked until the client has
 * requested it.
 */
#pragma once
#include <gmock/gmock.h>

#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "game/model/login_model_locator.h"
#include "game/model/service_model_locator.h"
#include "realm/server/game_server.h"
#include "realm/web/web_server.h"
#include "tests/game/net/game_server.h"

namespace game {

using realm::WebRequest;

// A client with an account service and a game server whose replies are defined by the test.
struct LoginTest : NetTest {
  // Shared by all tests, because the client reads its address only once.
  realm::WebServer& web = *[] {
    static auto server = make<realm::WebServer>();
    return server.get();
  }();
  realm::GameServer realm;
  std::map<Text, List<WebRequest>> asked;  // requests by script
  LoginModelLocator& login = LoginModelLocator::instance();

  void SetUp() override {
    NetTest::SetUp();
    GameConfig::language = "en_US";
    GameConfig::loginSdk = "public";
    GameConfig::requestKey = "0123456789abcdef0123456789abcdef";
    auto& services = ServiceModelLocator::getInstance();
    services.appData = {};
    services.globalData = Value::table({{"platformDomain", web.url()}, {"gameID", "7"}});
    login.load(Value::table());
    login.isTaptapLogin = login.isAppleLogin = false;
    login.userServer = web.url() + "server";
    // The handler below captures this text by value, because the shared web server keeps the
    // handler after SetUp has returned.
    const Text port = std::to_string(realm.port());
    web.on("/server/media/config.xml", [=](const WebRequest&) {
      return "<config><LoginAddress>127.0.0.1</LoginAddress><LoginPort>" + port + "</LoginPort></config>";
    });
    // Windows stay registered from one test to the next, so the check on the first one decides for
    // both.
    if (!WindowManager::hasWindow(WindowType::DIALOG_CREATE_ACCOUNT))
      for (i32 id : {WindowType::DIALOG_CREATE_ACCOUNT, WindowType::DIALOG_LOGIN})
        WindowManager::registWindow(id, [] { return make<Window>(); });
    enter(ScreenType::QUICK_LOGIN_SCREEN);
  }
  void answer(const Text& script, const Text& reply) {
    web.on("/" + script, [=, this](const WebRequest& request) {
      asked[script].push_back(request);
      return reply;
    });
  }
  // More requests than asked for also pass; this gives a lower bound, not an exact count.
  bool isAsked(const Text& script, std::size_t times = 1) {
    return pumpUntil([&] { return asked[script].size() >= times; });
  }
};

}  // namespace game
