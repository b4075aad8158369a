/*
 * Keeps the list of card heroes in step with the server: a full list replaces it, and single
 * messages change or delete one card. The single changes are also passed on as commands, after the
 * list has been updated.
 */
#include "game/net/message/cardhero.h"

#include "game/constant/application_cmd.h"
#include "game/model/card_hero_model_locator.h"

namespace game {
namespace {

using namespace CardheroGCMessage;

List<CardHeroData>& cards() { return CardHeroModelLocator::getInstance().cardHeros; }

// A card with a known id is overwritten in its place, so the order of the list stays; an unknown
// one goes to the end.
void onCard(const Of<GC_CARD_HERO>& reply) {
  auto known = std::ranges::find(cards(), reply.cardHero.id, &CardHeroData::id);
  if (known == cards().end())
    cards().push_back(reply.cardHero);
  else
    *known = reply.cardHero;
  NResponder::dispatch(ApplicationCMD::UPDATE_CARD_HERO, reply.cardHero);
}

void onDelete(const Of<GC_DELETE_CARD_HERO>& reply) {
  // An unknown id removes nothing, but the command is sent all the same.
  std::erase_if(cards(), [&](const CardHeroData& card) { return card.id == reply.cardId; });
  NResponder::dispatch(ApplicationCMD::CARD_HERO_DELETE, i32{reply.cardId});
}

}  // namespace

RECEIVE(CardheroGCMessage)
    .on(GC_CARD_HERO_LIST, [](const auto& reply) { cards() = reply.cardHeros; })
    .on(GC_CARD_HERO, onCard)
    .on(GC_DELETE_CARD_HERO, onDelete);

}  // namespace game
