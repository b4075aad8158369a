#include "game/net/message/horse.h"

#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/window_type.h"

namespace game {

RECEIVE(HorseGCMessage).after(HorseGCMessage::GC_UPDATE_HORSE_INFO, [](const auto& reply) {
  if (WindowManager::isOpen(WindowType::WINDOW_QUICKEXCHANGE_HEROCHECK))
    NResponder::dispatch(ApplicationCMD::GC_CHECKPANEL_HORSE, Value::box(reply.baseProperty), Value::box(reply.extendInfo));
});

}  // namespace game
