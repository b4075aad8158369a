#include "game/net/message/equipsoul.h"

#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/window_type.h"

namespace game {

RECEIVE(EquipsoulGCMessage).on(EquipsoulGCMessage::GC_ALL_EQUIP_SOUL, [](const auto& souls) {
  if (WindowManager::isOpen(WindowType::WINDOW_QUICKEXCHANGE_HEROCHECK))
    NResponder::dispatch(ApplicationCMD::GC_CHECKPANEL_EQUIP_SOUL, Value::box(souls.equipSoulUnLocks),
                         Value::box(souls.drillLocks), souls.extraInfo);
});

}  // namespace game
