#pragma once
#include "game/model/session_model.h"
#include "game/net/message/shop.h"

namespace game {

// The rules of the equipment shop, which the server tells once in a session.
class ShopUtils final : public SessionModel<ShopUtils> {
 public:
  std::optional<Of<ShopGCMessage::GC_SHOP_INFO>> info;

  i32 maxCd() const { return info ? info->maxCd : 0; }  // seconds of waiting at which refreshing stops
  i32 bestRarity() const;                               // that the lord's level has opened
  bool needRefresh() const;                             // false while an offer worth keeping is on sale
};

}  // namespace game
