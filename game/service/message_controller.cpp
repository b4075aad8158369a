/*
 * Passes each receiver in Receiver::all() to the MessageManager, whose first use also registers
 * the handshake receiver.
 */
#include "game/service/message_controller.h"

#include "framework/net/socket/message.h"
#include "game/service/message_manager.h"

namespace game {

void MessageController::initController() {
  for (Receiver* family : Receiver::all()) MessageManager::instance().registerMessageReciever(*family);
}

}  // namespace game
