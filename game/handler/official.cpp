#include "game/net/message/official.h"

#include "game/model/battle_model_locator.h"
#include "game/model/player_model_locator.h"

namespace game {
namespace {

void changeTokens(const std::function<void(List<TokenEntry<OfficialTokenData>>&)>& edit) {
  auto& battle = BattleModelLocator::instance();
  edit(battle.officalTokens);
  battle.officalTokenCount = static_cast<i32>(battle.officalTokens.size());
  battle.fixOfficalTokenChange();
}

}  // namespace

RECEIVE(OfficialGCMessage)
    .on(GC_UPDATE_PALACES,
        [](const auto& reply) { PlayerModelLocator::instance().updateOfficialAdd(reply.changes); })
    .on(GC_OFFICIAL_TOKEN_LIST,
        [](const auto& reply) {
          changeTokens([&](auto& entries) {
            entries.clear();
            for (const OfficialTokenData& token : reply.tokens) entries.push_back({token});
          });
        })
    .on(GC_NEW_OFFICIAL_TOKEN,
        [](const auto& reply) { changeTokens([&](auto& entries) { entries.push_back({reply.token}); }); })
    .on(GC_OFFICIAL_TOKEN_EXPIRED, [](const auto& reply) {
      changeTokens([&](auto& entries) {
        std::erase_if(entries, [&](const auto& entry) { return entry.token.tokenID == reply.tokenID; });
      });
    });

}  // namespace game
