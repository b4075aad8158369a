#include "game/net/message/fightsoul.h"

#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/window_type.h"

namespace game {

RECEIVE(FightsoulGCMessage).after(FightsoulGCMessage::GC_FIGHT_SOUL_PANEL_ONE, [](const auto& reply) {
  if (WindowManager::isOpen(WindowType::WINDOW_QUICKEXCHANGE_HEROCHECK))
    NResponder::dispatch(ApplicationCMD::GC_CHECKPANEL_FIGHT_SOUL, Value::box(reply.heroFightSoulList));
});

}  // namespace game
