#include "game/net/message/player.h"

#include "game/component/managers/tip_manager.h"
#include "game/constant/application_cmd.h"
#include "game/service/account/login_manager.h"
#include "game/service/entry_wait.h"
#include "game/service/message_manager.h"

namespace game {
namespace {

// Skips the role list for accounts with one lord, and opens the creation of a lord for accounts without any.
void onRoleList(const Of<PlayerGCMessage::GC_ROLE_LIST>& reply) {
  const List<RoleInfoData>& list = reply.roles;
  if (list.size() > 1) return;
  waitForEntry();
  if (list.empty())
    PlayerCGMessage::CG_INITROLE_TEMPLATE();
  else
    PlayerCGMessage::CG_ROLE_ENTER(list.front().roleUUID);
}

void showRefusal(const Text& message) {
  LoginManager::refuse(message.empty() ? tr("system.tipRefused") : message);
}

// The server closes the connection after refusing a login, which needs no further message.
void onLoginFailed(const Of<PlayerGCMessage::GC_LOGIN_FAILED>& refusal) {
  MessageManager::instance().needShowTipMessage = false;
  showRefusal(refusal.message);
}

}  // namespace

RECEIVE(PlayerGCMessage)

    .on(GC_LOGIN_FAILED, onLoginFailed)
    .after(GC_INITROLE_TEMPLATE, &LoginManager::onNoLords)
    .on(GC_FAILED_MSG, [](const auto& refusal) { showRefusal(refusal.message); })
    .on(GC_ROLE_LIST, onRoleList);

}  // namespace game
