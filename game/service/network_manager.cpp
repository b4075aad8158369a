#include "game/service/network_manager.h"

#include <stdexcept>

#include "engine/app/application.h"
#include "framework/core/responder/n_responder.h"
#include "framework/core/singleton_factory.h"
#include "framework/logger/log.h"
#include "game/base/words.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/tip_renderer.h"
#include "game/constant/application_cmd.h"
#include "game/net/message/common.h"
#include "game/service/message_manager.h"

namespace game {
namespace {

constexpr i64 PING_EVERY = 5000, SLOW = 1500;  // in milliseconds
i32 now() { return static_cast<i32>(Clock::millis()); }

bool isTipOpen() {
  const auto& layer = LayerManager::getLayer(LayerManager::LAYER_NAME_TIP)->children();
  return std::ranges::any_of(layer,
                             [](const auto& part) { return dynamic_cast<BaseTipRenderer*>(part.get()); });
}

}  // namespace

NetworkManager& NetworkManager::instance() { return SingletonFactory<NetworkManager>(); }
NetworkManager::NetworkManager() {
  static bool exists = false;
  if (std::exchange(exists, true)) throw std::logic_error("NetworkManager Single!");
}

void NetworkManager::initialize() {
  NResponder::add(ApplicationCMD::PING_START, this, &NetworkManager::start);
  NResponder::add(ApplicationCMD::PING_STOP, this, &NetworkManager::stop);
  NResponder::add(ApplicationCMD::ON_GAME_ACTIVATE, this, [this] { returnedAt_ = Clock::millis(); });
}

void NetworkManager::start() {
  Log::fatal(this, "启动网络监测");
  NResponder::add(ApplicationCMD::PING, this, &NetworkManager::onPing);
  clearTimer(checkTime_);
  if (MessageManager::instance().connected())
    checkTime_ = setInterval(this, PING_EVERY, [] { CommonCGMessage::CG_PING(now()); });
}

void NetworkManager::stop() {
  Log::fatal(this, "停止网络监测");
  NResponder::remove(ApplicationCMD::PING, this, &NetworkManager::onPing);
  clearTimer(checkTime_);
}

void NetworkManager::onPing(i32 clientTime) {
  // Both times are 32-bit values that overflow, and the server may return any number.
  const i32 delay = static_cast<i32>(i64{now()} - clientTime);
  // In the background the device may have slept while the answer was waiting.
  const bool wasAway = !Application::isActive() || (returnedAt_ && delay > Clock::millis() - *returnedAt_);
  const bool isSlow = delay > SLOW && !wasAway;
  // It would close the tip that the player has open, such as a list of buttons. The next ping warns him, too.
  if (isSlow && !isTipOpen()) TipManager::tip(tr("system.tipping"), 2000, "TC");
}

}  // namespace game
