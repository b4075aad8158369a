/*
 * Leads the game's connection through a list of ports, a handshake and the way back to the login
 * screen. initialize stores host, ports and callback, and tryConnect takes one port at a time.
 * handshakeSuccess_ decides what a loss means: before the handshake it costs a port, afterwards it
 * ends the session and sends the player back to log in, at once or when the game is active again.
 */
#include "game/net/message_manager.h"

#include "engine/core/errors.h"
#include "game/common/pending.h"
#include "game/constant/application_cmd.h"
#include "game/constant/screen_type.h"
#include "game/net/family.h"

namespace game {
namespace {

constexpr i64 kRetryDelay = 100;
constexpr i64 kHandshakeTime = 30'000;
constexpr i64 kReturnDelay = 200;

REQUEST(CG_HANDSHAKE2, Text extraInfo);
REPLY(GC_HANDSHAKE);

}  // namespace

MessageManager& MessageManager::instance() {
  static MessageManager manager;
  return manager;
}

MessageManager::MessageManager() {
  NResponder::add(ApplicationCMD::ON_GAME_DEACTIVATE, this, [this] { active_ = false; });
  NResponder::add(ApplicationCMD::ON_GAME_ACTIVATE, this, [this] {
    active_ = true;
    // Shows a loss that came while the game was inactive; the exchange clears the mark, so the
    // next activation does not repeat it.
    if (std::exchange(lossWaits_, false)) showLoginScreen();
  });
}

void MessageManager::initialize(Text host, List<i32> ports, std::function<void()> onSuccess) {
  host_ = std::move(host);
  ports_ = std::move(ports);
  onInitCallBack_ = std::move(onSuccess);
  inited_ = true;
  lossWaits_ = false;
  tryConnect();
}

// Uses up one port per call: with two ports, the third call finds the list empty and reports the
// server as closed.
void MessageManager::tryConnect() {
  clearTimer(std::exchange(retry_, 0));
  clearTimer(std::exchange(handshake_, 0));
  needShowTipMessage = true;
  handshakeSuccess_ = false;
  if (ports_.empty()) {
    pending("WindowManager.loadingState", {false});
    pending("ScreenManager.loadingState", {false});
    showDisconnect("system.tipCloseServer.@text");
    return;
  }
  port_ = ports_.front();
  ports_.erase(ports_.begin());
  note("开始连接 host:" + host_ + " port:" + std::to_string(port_));
  connect(host_, port_);
}

void MessageManager::tryNextPort() {
  // Dropping a retry that already waits keeps a single timer, so two failures reported for one
  // port within the delay skip only that port.
  clearTimer(retry_);
  clearTimer(std::exchange(handshake_, 0));
  retry_ = setTimeout(this, kRetryDelay, &MessageManager::tryConnect);
}

void MessageManager::onConnect() {
  note("连接成功!");
  if (pending("GameConfig.platform").toInt() == 2) sendQQHead(pending("GameConfig.qqSendHead").toText());
  CG_HANDSHAKE2("{extraInfo:'1'}");
  note("开始握手");
  handshake_ = setTimeout(this, kHandshakeTime, &MessageManager::onHandshakeTimeout);
}

void MessageManager::onHandshake() {
  // A repeated handshake must neither raise session_ nor run the callback again; tryConnect clears
  // the flag for the next connection.
  if (handshakeSuccess_) return;
  clearTimer(std::exchange(handshake_, 0));
  handshakeSuccess_ = true;
  ++session_;
  if (onInitCallBack_) onInitCallBack_();
}

void MessageManager::onHandshakeTimeout() {
  note("本次握手30秒超时断开。切换端口重连。");
  close();
  tryNextPort();
}

void MessageManager::onDisConnect() {
  note("已和服务器断开连接。");
  onLoss();
}

void MessageManager::onConnectFailed() { onLoss(); }

void MessageManager::onLoss() {
  if (!handshakeSuccess_)
    tryNextPort();
  else if (active_)
    showLoginScreen();
  else
    lossWaits_ = true;
}

// Something was to be sent without a connection. Only a session can be lost by that: a stray request from the
// login screen must neither skip a port nor alert the player.
void MessageManager::lossContnect() {
  if (!handshakeSuccess_) return note("nothing was sent: no session");
  note("已和服务器断开连接,请重新登录!");
  onLoss();
}

// The flag has to fall first: a send without a connection during the steps below ends in
// lossContnect, which would otherwise return here through onLoss.
void MessageManager::showLoginScreen() {
  handshakeSuccess_ = false;  // what the views still send on their way out is dropped
  showDisconnect("system.tipDisconnect.@text");
  pending("WindowManager.hideAllWindow");
  pending("LoginManager.hideLoading");
  pending("UIFaceManager.reset");
  pending("QuestManager.reset");
  pending("BattleModelLocator.resets");
  pending("WorldModelLocator.clearAllRandomEvent");
  pending("WorldModelLocator.clearAllPeoplePub");
  NResponder::dispatch(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME);
  NResponder::dispatch(ApplicationCMD::PING_STOP);
}

// With the tip wanted, the player returns to the login screen by accepting the alert; without it
// he is taken there after kReturnDelay, unless he is there already.
void MessageManager::showDisconnect(std::string_view textKey) {
  if (needShowTipMessage) {
    auto accept = Value::function([this](const Value::ListItems&) {
      backToLogin();
      return Value{};
    });
    pending("TipManager.alert", {-1, pending("LocaleManager.getString", {textKey}), accept});
    pending("ScreenManager.loadingState", {false});
  } else if (pending("ScreenManager.currentScreen").toInt() != ScreenType::QUICK_LOGIN_SCREEN) {
    setTimeout(this, kReturnDelay, &MessageManager::backToLogin);
  }
}

void MessageManager::backToLogin() {
  pending("ScreenManager.currentScreen", {-1});
  pending("ScreenManager.currentScreen", {ScreenType::QUICK_LOGIN_SCREEN});
  pending("WindowManager.currentWindow", {-1});
}

}  // namespace game
