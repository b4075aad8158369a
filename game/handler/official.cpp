#include "game/net/message/official.h"

#include "game/base/pending.h"
#include "game/model/player_model_locator.h"

namespace game {

RECEIVE(OfficialGCMessage)
    .on(GC_UPDATE_PALACES,
        [](const auto& reply) { PlayerModelLocator::instance().updateOfficialAdd(reply.changes); })
    .on(GC_OFFICIAL_TOKEN_LIST,
        [](const auto& reply) { pending("BattleModelLocator.setOfficalTokens", {Value::box(reply.tokens)}); })
    .on(GC_NEW_OFFICIAL_TOKEN,
        [](const auto& reply) { pending("BattleModelLocator.addOfficalToken", {Value::box(reply.token)}); })
    .on(GC_OFFICIAL_TOKEN_EXPIRED,
        [](const auto& reply) { pending("BattleModelLocator.removeOfficalToken", {reply.tokenID}); });

}  // namespace game
