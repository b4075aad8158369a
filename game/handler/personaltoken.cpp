#include "game/net/message/personaltoken.h"

#include "game/model/battle_model_locator.h"

namespace game {
namespace {

// Changes the list of the map that a message speaks of.
void change(i8 isCross, const std::function<void(List<TokenEntry<PersonalTokenData>>&)>& edit) {
  auto& battle = BattleModelLocator::instance();
  edit(isCross ? battle.crossPersonalTokens : battle.personalTokens);
  battle.fixPersonalTokenChange();
}

}  // namespace

RECEIVE(PersonaltokenGCMessage)
    .on(GC_PERSONAL_TOKEN_LIST,
        [](const auto& reply) {
          change(reply.isCross, [&](auto& entries) {
            entries.clear();
            for (const PersonalTokenData& token : reply.tokens) entries.push_back({token});
          });
        })
    .on(GC_NEW_PERSONAL_TOKEN,
        [](const auto& reply) {
          change(reply.isCross, [&](auto& entries) { entries.push_back({reply.token}); });
        })
    .on(GC_PERSONAL_TOKEN_EXPIRED, [](const auto& reply) {
      change(reply.isCross, [&](auto& entries) {
        std::erase_if(entries, [&](const auto& entry) { return entry.token.tokenID == reply.tokenID; });
      });
    });

}  // namespace game
