#include "game/net/message/player.h"

#include "game/component/managers/screen_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/screen.h"
#include "game/constant/application_cmd.h"
#include "game/constant/screen_type.h"
#include "game/module/login/login/login_manager.h"
#include "game/service/message_manager.h"

namespace game {
namespace {

void showRoleScreen(std::string_view key, Value list) {
  ScreenManager::showScreen(ScreenType::CREATE_ROLE_SCREEN, Value::table({{Text(key), std::move(list)}}));
}

// An account with one lord has nothing to choose.
void onRoleList(const List<RoleInfoData>& list) {
  if (list.size() != 1) return showRoleScreen("roleList", Value::box(list));
  ScreenManager::setLoadingState(true);
  PlayerCGMessage::CG_ROLE_ENTER(list.front().roleUUID);
}

void showRefusal(const Text& message) {
  ScreenManager::setLoadingState(false);
  TipManager::alert(-1, message, {}, {}, false);
}

// The server hangs up after a refused login; the player has read why.
void onLoginFailed(const Text& message, const Extra& extraInfo) {
  MessageManager::instance().needShowTipMessage = false;
  showRefusal(message);
  NResponder::dispatch(PlayerGCMessage::GC_LOGIN_FAILED, message, extraInfo);
}

void onFailure(const Text& message, const Extra& extraInfo) {
  showRefusal(message);
  NResponder::dispatch(PlayerGCMessage::GC_FAILED_MSG, message, extraInfo);
}

void onRoleName(const Text& name) {
  constexpr i32 kCreation = 2;
  if (Screen* screen = ScreenManager::getScene(ScreenType::CREATE_ROLE_SCREEN);
      screen && screen->hasView(kCreation))
    screen->showView(kCreation, Value::table({{"name", name}}));
}

void onRoleCreated(i8 success, const Extra& extraInfo) {
  if (success != 0) NResponder::dispatch(ApplicationCMD::ON_CREATE_ROLE);
  NResponder::dispatch(PlayerGCMessage::GC_CREATE_ROLE_RESULT, success, extraInfo);
}

}  // namespace

RECEIVE(PlayerGCMessage)
    .on(GC_LOGIN_GET_NAME, onRoleName)
    .on(GC_LOGIN_FAILED, onLoginFailed)
    .on(GC_FAILED_MSG, onFailure)
    .on(GC_QUICKER_BIND_RESULT, LoginManager::bindAccountResult)
    .on(GC_INITROLE_TEMPLATE,
        [](const List<InitRoleTemplateData>& list) { showRoleScreen("initRoleList", Value::box(list)); })
    .on(GC_ROLE_LIST, onRoleList)
    .on(GC_CREATE_ROLE_RESULT, onRoleCreated)
    .on(GC_USER_INFO, LoginManager::certCallback);

}  // namespace game
