#include "game/net/message/shop.h"

#include "game/model/item_model_locator.h"

namespace game {

RECEIVE(ShopGCMessage)
    .on(GC_SHOP_UPDATE,
        [](i32, i32, i32, i32, i32, i8, const List<Ref<ShopItem>>& items) {
          ItemModelLocator::instance().setOffers(items);
        })
    .on(GC_SHOPITEM_UPDATE,
        [](const Ref<ShopItem>& item) { ItemModelLocator::instance().updateOffer(item); });

}  // namespace game
