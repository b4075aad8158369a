#include "game/net/message/chat.h"

#include "framework/core/model/convert.h"
#include "game/model/chat_model_locator.h"

namespace game {
namespace {

void onLine(const Text& content, const Text& fromRoleName, Long fromRoleUUID, i32 scope,
            const Text& toRoleName, Long toRoleUUID, const Extra& more) {
  ChatModelLocator::instance().addChatMessage({.content = content,
                                               .fromRoleName = fromRoleName,
                                               .fromRoleUUID = fromRoleUUID,
                                               .scope = scope,
                                               .toRoleName = toRoleName,
                                               .toRoleUUID = toRoleUUID,
                                               .countryId = more["countryId"].toInt(),
                                               .showForce = more["showForce"].toBool(),
                                               .titlestr = more["titlestr"].toText(),
                                               .kingstr = more["kingstr"].toNumber(),
                                               .icon = more["icon"].toInt(),
                                               .level = more["level"].toInt(),
                                               .newkingstr = more["newkingstr"].toText(),
                                               .titleIcon = more["titleIcon"].toText()});
}

}  // namespace

RECEIVE(ChatGCMessage)
    .on(GC_CHAT_MSG, onLine)
    .on(GC_CHAT_HISTORY,
        [](const List<ChatInfoData>& lines) {
          for (const ChatInfoData& line : lines)
            onLine(line.content, line.fromRoleName, line.fromRoleUUID, line.scope, line.toRoleName,
                   line.toRoleUUID, line.extraInfo);
        })
    .on(GC_BLACKLIST, [](i32 most, const List<BlackListInfoData>& players) {
      auto& chat = ChatModelLocator::instance();
      chat.blacklistMax = most;
      chat.set(chat.blackList, players);
    });

}  // namespace game
