/*
 * Closes all windows once the birthday is set or its reward was fetched; only a newly set birthday
 * then requests the gift information.
 */
#include "game/net/message/vipbirthdaygift.h"

#include "game/component/managers/window_manager.h"

namespace game {

using namespace VipbirthdaygiftGCMessage;

RECEIVE(VipbirthdaygiftGCMessage)
    .after(GC_SET_VIP_BIRTHDAY,
           [](const auto& reply) {
             // Any result but 1 leaves the windows open.
             if (reply.result != 1) return;
             WindowManager::hideAllWindow();
             VipbirthdaygiftCGMessage::CG_VIP_BIRTHDAY_INFO();  // the reply opens the gift window
           })
    .after(GC_GET_VIP_BIRTHDAY_REWARD, [](const auto&) { WindowManager::hideAllWindow(); });

}  // namespace game
