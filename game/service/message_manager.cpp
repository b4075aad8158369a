#include "game/service/message_manager.h"

#include "engine/app/application.h"
#include "engine/core/errors.h"
#include "game/base/game_config.h"
#include "game/base/words.h"
#include "game/component/managers/alerts.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/screen_type.h"
#include "game/net/handshake.h"
#include "game/service/account/login_manager.h"
#include "game/service/quest_manager.h"
#include "game/service/ui_face_manager.h"

namespace game {
namespace {

constexpr i64 RETRY_DELAY = 100;
constexpr i64 HANDSHAKE_TIME = 30'000;
constexpr i64 RETURN_DELAY = 200;
constexpr int LONGEST_WAY_BACK = 8;

bool isOnLoginScreen() { return ScreenManager::currentScreen() == ScreenType::QUICK_LOGIN_SCREEN; }

// Not on the login screen, whose views belong to no session: whoever was refused may already be registering
// when the server closes the connection.
void closeViews() {
  TipManager::withdrawQuestions();
  // Repeated, because a closing dialog may open the previous one again.
  for (int round = 0; round < LONGEST_WAY_BACK && WindowManager::currentWindow() != -1; ++round) {
    WindowManager::hideAllWindow();
    WindowManager::cancelOpenings();
  }
}

}  // namespace

MessageManager& MessageManager::instance() {
  // Never destroyed: it is still used while the process exits.
  static MessageManager& manager = *new MessageManager;
  return manager;
}

MessageManager::MessageManager() {
  static struct : AbstractMessageReceiver {
    void registObservers() override {
      regist(Handshake::GC_HANDSHAKE.id, [](ByteReader&) { instance().onHandshake(); });
    }
  } handshake;
  registerMessageReciever(handshake);
}

void MessageManager::initialize(Text host, List<i32> ports, std::function<void()> onSuccess) {
  if (handshakeSuccess()) returnToLogin();
  host_ = std::move(host);
  ports_ = std::move(ports);
  onInitCallBack_ = std::move(onSuccess);
  tryConnect();
}

void MessageManager::logout() {
  needShowTipMessage = false;
  close();
  if (state_ != State::Connecting) return onLoss();
  clearTimer(waiting_);
  state_ = State::Idle;
  showDisconnect({});
}

void MessageManager::returnToLogin() {
  close();
  clearTimer(waiting_);
  if (handshakeSuccess()) endSession();
  state_ = State::Idle;
  if (!isOnLoginScreen()) backToLogin();
}

void MessageManager::tryConnect() {
  clearTimer(waiting_);
  needShowTipMessage = true;
  if (ports_.empty()) {
    state_ = State::Idle;
    close();
    WindowManager::setLoadingState(false);
    ScreenManager::setLoadingState(false);
    return showDisconnect("system.tipCloseServer");
  }
  state_ = State::Connecting;
  port_ = ports_.front();
  ports_.erase(ports_.begin());
  note("开始连接 host:" + host_ + " port:" + std::to_string(port_));
  connect(host_, port_);
}

void MessageManager::tryNextPort() {
  clearTimer(waiting_);
  waiting_ = setTimeout(this, RETRY_DELAY, &MessageManager::tryConnect);
}

void MessageManager::onConnect() {
  note("连接成功!");
  if (GameConfig::isInWebFrame()) socket->sendQQHead(GameConfig::qqSendHead);
  ByteBuffer body;
  Handshake::CG_HANDSHAKE2.encode(body, "{extraInfo:'1'}");
  socket->sendPackage(Handshake::CG_HANDSHAKE2.id, body);
  note("开始握手");
  waiting_ = setTimeout(this, HANDSHAKE_TIME, &MessageManager::onHandshakeTimeout);
}

void MessageManager::onHandshake() {
  if (state_ != State::Connecting) return;
  clearTimer(waiting_);
  state_ = State::Connected;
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
  if (state_ == State::Connecting) return tryNextPort();
  if (state_ != State::Connected || std::exchange(lossWaits_, true)) return;
  Application::runWhenActive(this, [this] {
    if (lossWaits_) showLoginScreen();
  });
}

// Ignored without a session: a message sent on the login screen must neither skip a port nor show an alert.
void MessageManager::lossContnect() {
  if (!handshakeSuccess()) return note("dropped a message: nobody is logged in");
  note("已和服务器断开连接,请重新登录!");
  onLoss();
}

void MessageManager::showLoginScreen() {
  endSession();
  ScreenManager::setLoadingState(false);
  showDisconnect("system.tipDisconnect");
}

// The only place where a session ends, whatever the reason. All state of the lord is reset here.
void MessageManager::endSession() {
  state_ = State::Idle;  // discards messages that closing views send
  lossWaits_ = false;
  QuestManager::instance().reset();  // before the windows, because a closing notice would open the next one
  if (!isOnLoginScreen()) closeViews();
  WindowManager::setLoadingState(false);
  ScreenManager::cancelOpenings();
  UIFaceManager::reset();
  NResponder::dispatch(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME);
  WindowManager::forgetWindows();
  ScreenManager::forgetScreens();
  NResponder::dispatch(ApplicationCMD::PING_STOP);
}

void MessageManager::showDisconnect(const Words& reason) {
  const bool isAway = !isOnLoginScreen();
  if (!needShowTipMessage) {
    if (isAway) waiting_ = setTimeout(this, RETURN_DELAY, &MessageManager::backToLogin);
  } else if (isAway) {
    ScreenManager::setLoadingState(false);
    tellPlayer(tr(reason), {this, &MessageManager::backToLogin});
  } else {
    LoginManager::refuse(tr(reason));
  }
}

void MessageManager::backToLogin() {
  if (state_ != State::Idle) return;  // the alert belongs to an earlier session
  ScreenManager::setCurrentScreen(-1);
  ScreenManager::setCurrentScreen(ScreenType::QUICK_LOGIN_SCREEN);
  WindowManager::setCurrentWindow(-1);
}

}  // namespace game
