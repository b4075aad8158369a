#pragma once
#include "game/model/session_model.h"
#include "game/net/message/shop.h"

namespace game {

// The rules of the equipment shop, which the server sends once in a session.
class ShopUtils final : public SessionModel<ShopUtils> {
 public:
  std::optional<Of<ShopGCMessage::GC_SHOP_INFO>> info;

  i32 maxCd() const {
    return info ? info->maxCd : 0;
  }                          // seconds of waiting time above which the shop cannot be refreshed
  i32 bestRarity() const;    // highest rarity available at the lord's level
  bool needRefresh() const;  // false while an offer of high quality is on sale
};

}  // namespace game
