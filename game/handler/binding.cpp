#include "game/net/message/binding.h"

#include "game/module/login/login/bind_mail_manager.h"

namespace game {

RECEIVE(BindingGCMessage).on(GC_BINDING, &BindMailManager::doBindHandler);

}  // namespace game
