#include "game/net/message/xingpush.h"

#include "framework/managers/system_manager.h"
#include "game/service/sdk/services.h"

namespace game {
namespace {

// By its tags the push service knows which notices are for this phone.
void changeTags(const char* operation, const List<Text>& tags) {
  if (SystemManager::isPC()) return;
  for (const Text& tag : tags)
    callService(SystemManager::isIOS() ? "IosXgExtension" : "XinGeExtension", operation, {tag});
}

}  // namespace

RECEIVE(XingpushGCMessage)
    .on(GC_ADD_TAGS, [](const auto& reply) { changeTags("setTag", reply.tags); })
    .on(GC_DEL_TAGS,
        [](const auto& reply) { changeTags(SystemManager::isIOS() ? "delTag" : "deleteTag", reply.tags); });

}  // namespace game
