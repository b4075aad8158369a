/*
 * Keeps personal tokens in two lists of the battle model, of which isCross selects one. The
 * handlers change the list before they call showTokens, so that it works on the new state.
 */
#include "game/net/message/personaltoken.h"

#include "game/model/battle_model_locator.h"

namespace game {
namespace {

// The calls on the map that a message speaks of.
TokenList& tokensOn(i8 isCross) { return isCross ? battle().crossPersonalTokens : battle().personalTokens; }
// Takes no list, so the same call follows a change in either.
void showTokens() { battle().fixPersonalTokenChange(); }

}  // namespace

RECEIVE(PersonaltokenGCMessage)
    .on(GC_PERSONAL_TOKEN_LIST,
        [](const auto& reply) {
          tokensOn(reply.isCross).set(reply.tokens);
          showTokens();
        })
    .on(GC_NEW_PERSONAL_TOKEN,
        [](const auto& reply) {
          tokensOn(reply.isCross).add(reply.token);
          showTokens();
        })
    .on(GC_PERSONAL_TOKEN_EXPIRED, [](const auto& reply) {
      tokensOn(reply.isCross).drop(reply.tokenID);
      showTokens();
    });

}  // namespace game
