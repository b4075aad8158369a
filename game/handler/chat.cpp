/*
 * Feeds the chat model from three replies. A new line and every line of the history pass through
 * lineOf, so both kinds reach the model in the same shape, while the blacklist is written to the
 * model directly.
 */
#include "game/net/message/chat.h"

#include "framework/core/model/convert.h"
#include "game/model/chat_model_locator.h"

namespace game {
namespace {

template <class Line>  // a new line or one from the history
ChatLine lineOf(const Line& line) {
  // The optional details travel as keyed extras instead of fields of their own, so a wrong key
  // here would still compile.
  const Extra& more = line.extraInfo;
  return {.content = line.content,
          .fromRoleName = line.fromRoleName,
          .fromRoleUUID = line.fromRoleUUID,
          .scope = line.scope,
          .toRoleName = line.toRoleName,
          .toRoleUUID = line.toRoleUUID,
          .countryId = more["countryId"].toInt(),
          .showForce = more["showForce"].toBool(),
          .titlestr = more["titlestr"].toText(),
          .kingstr = more["kingstr"].toNumber(),
          .icon = more["icon"].toInt(),
          .level = more["level"].toInt(),
          .newkingstr = more["newkingstr"].toText(),
          .titleIcon = more["titleIcon"].toText()};
}

}  // namespace

RECEIVE(ChatGCMessage)
    .on(GC_CHAT_MSG, [](const auto& line) { ChatModelLocator::instance().addChatMessage(lineOf(line)); })
    .on(GC_CHAT_HISTORY,
        [](const auto& history) {
          // The whole history is converted first and handed over in one call, in the order of the
          // reply.
          List<ChatLine> lines;
          for (const ChatInfoData& line : history.lines) lines.push_back(lineOf(line));
          ChatModelLocator::instance().addHistory(lines);
        })
    .on(GC_BLACKLIST, [](const auto& reply) {
      auto& chat = ChatModelLocator::instance();
      // The limit goes in before the list, so anything that set triggers already finds the new
      // limit.
      chat.blacklistMax = reply.most;
      chat.set(chat.blackList, reply.players);
    });

}  // namespace game
