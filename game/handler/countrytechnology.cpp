/*
 * Copies the number of books from three different replies to the player's model.
 */
#include "game/net/message/countrytechnology.h"

#include "game/model/player_model_locator.h"

namespace game {
namespace {

using namespace CountrytechnologyGCMessage;

// Generic, because the replies differ in type and share only the field bookCount.
constexpr auto keepBooks = [](const auto& reply) { player().bookletters = reply.bookCount; };

}  // namespace

RECEIVE(CountrytechnologyGCMessage)
    .after(GC_COUNTRY_TECHNOLOGY_PANEL, keepBooks)
    .on(GC_CONTRIBUTE_SUCCESS_PANEL, keepBooks)
    .on(GC_EXCHANGE_SHOP_PANEL, keepBooks);

}  // namespace game
