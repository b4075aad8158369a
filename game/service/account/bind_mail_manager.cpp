/*
 * Keeps the stored login in step with the e-mail address bound to the account. checkBindAndLogin()
 * asks the account service, and onChecked() either offers the bound address for login or goes on
 * to the game server. A new binding goes through the game connection instead: doBindMail() queues
 * the request in sent, and doBindHandler() matches the result to it and stores the credentials.
 */
#include "game/service/account/bind_mail_manager.h"

#include <deque>

#include "framework/logger/log.h"
#include "framework/managers/system_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "game/model/login_model_locator.h"
#include "game/model/service_manager.h"
#include "game/net/message/binding.h"
#include "game/service/account/account_service.h"
#include "game/service/account/login_manager.h"
#include "game/service/message_manager.h"

namespace game {
namespace {

constexpr AccountTexts::Code CHECK_CODES[] = {{"1", "system.formatError"}, {"2", ""}};
constexpr AccountTexts CHECK{CHECK_CODES, "system.registerQuickAccountIOError",
                             "system.registerQuickAccountSecurityError"};

// The result message carries no password, so it is kept here until the binding is confirmed.
struct Binding {
  Text mail, password;
  u32 session;
};
std::deque<Binding> sent;  // in the order in which responses are expected

void onChecked(const AccountReply& reply) {
  Log::log(classOf<BindMailManager>, "[thirdcheckbind][" + reply.text + "]");
  if (!reply.isOk()) return CHECK.bubble(reply);
  // Even an unbound account needs three fields: "ok", the flag and the address.
  if (reply.count() < 3) return TipManager::bubble(tr("system.returnError"));
  bool isBound = reply.field(2) == "1";
  const Text mail = isBound ? reply.field(3) : "";
  // Must run before bindMail is overwritten below, because it compares with the former address.
  if (!isBound || login().bindMail != mail) login().bindPassword.clear();  // it belonged to another address
  login().isBindMail = isBound;
  login().bindMail = mail;
  BindMailManager::needBindAfterLogin = !isBound;
  SystemManager::saveModel(login());
  if (isBound)
    BindMailManager::checkAndDoLumseeLogin();
  else
    LoginManager::doLogin(!LoginManager::cookie_token.value_or("").empty());
}

}  // namespace

bool BindMailManager::checkBindMail() {
  bool isAsked = ServiceManager::checkAppFuncOpen("bindMail");
  if (isAsked) checkBindAndLogin();
  return isAsked;
}

void BindMailManager::checkBindAndLogin() {
  // The owner outlives views, so closing the current one does not drop the response.
  AccountService::ask(&AccountService::always(), "client.thirdcheckbind.php", {{"userid", login().userID}},
                      onChecked);
}

void BindMailManager::checkAndDoLumseeLogin() {
  login().userName = login().bindMail;
  login().userPassword = login().bindPassword;
  WindowManager::setCurrentWindow(WindowType::DIALOG_BIND_MAIL_FINISH);
}

void BindMailManager::doBindMail(const Text& mail, const Text& password) {
  sent.push_back({mail, password, MessageManager::instance().session()});
  BindingCGMessage::CG_BINDING(mail, password);
}

static const AlwaysHears bindingResult{
    BindingGCMessage::GC_BINDING,
    [](const auto& result) { BindMailManager::doBindHandler(result.email, result.success, result.tips); }};

void BindMailManager::doBindHandler(const Text& email, i8 success, const Text& tips) {
  // Removes requests of lost connections, which are never answered, and all requests before the one that is
  // answered.
  std::erase_if(sent, [](auto& each) { return each.session != MessageManager::instance().session(); });
  // With A, B and C waiting, a result for B removes A and B and leaves C.
  auto request = std::find_if(sent.begin(), sent.end(), [&](auto& each) { return each.mail == email; });
  // An address that matches none is taken as the answer to the oldest request.
  if (request == sent.end()) request = sent.begin();
  if (request == sent.end()) return Log::warn(classOf<BindMailManager>, "no binding was asked for");
  // Copied because the erasure below invalidates the iterator.
  const Binding binding = *request;
  sent.erase(sent.begin(), request + 1);
  if (success != 1) {
    TipManager::bubble(tips);
    return WindowManager::setCurrentWindow(WindowType::DIALOG_BIND_MAIL);
  }
  needBindAfterLogin = false;
  login().isBindMail = true;
  login().bindMail = binding.mail;
  login().bindPassword = binding.password;
  checkAndDoLumseeLogin();
  // Saved last, because checkAndDoLumseeLogin() changes the user name and password too.
  SystemManager::saveModel(login());
}

}  // namespace game
