/*
 * Hands shop offers to the item model, either as a list or one by one.
 */
#include "game/net/message/shop.h"

#include "game/model/item_model_locator.h"

namespace game {

RECEIVE(ShopGCMessage)
    .on(GC_SHOP_UPDATE, [](const auto& shop) { items().setOffers(shop.items); })
    .on(GC_SHOPITEM_UPDATE, [](const auto& offer) { items().updateOffer(offer.item); });

}  // namespace game
