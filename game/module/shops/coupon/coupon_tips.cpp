/*
 * Turns a boxed product into the picture, name and text of its tip; data that does not hold the
 * expected product gives an empty description.
 */
#include "game/module/shops/coupon/coupon_tips.h"

#include "game/component/goods.h"
#include "game/model/material_type.h"
#include "game/net/message/armyshop.h"
#include "game/net/message/material.h"
#include "game/resource/resource_path.h"

namespace game {

Description ArmyshopTipRender::describe(const Value& data) const {
  auto* product = data.as<ArmyShopProductInfoData>();
  if (!product) return {};
  Description shown{.text = product->tip};
  // Such a product has no goods to picture or name, so the tip is its text alone.
  if (product->bonuse.empty()) return shown;
  const BonusInfoData& first = product->bonuse.front();
  Goods goods(first);
  shown.picture = goods.picture(true);
  shown.name = goods.name();
  // A currency shows its amount right behind the name, so 500 of a currency named Gold reads
  // Gold500.
  if (goods.kind == Goods::Kind::Currency) shown.name += std::to_string(first.bonusValue);
  return shown;
}

Description CouponTipRender::describe(const Value& data) const {
  auto* product = data.as<CouponProductInfoData>();
  if (!product) return {};
  bool isItem = product->productType == CouponProductType::PRODUCT_TYPE_ITEM;
  return {isItem ? ResourcePath::getItemImage(product->iconId)
                 : MaterialType::getLargeIcon(Value(product->iconId).toInt()),
          product->title, product->tip};
}

}  // namespace game
