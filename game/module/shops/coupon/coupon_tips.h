#pragma once
#include "game/component/tip_renderer.h"

namespace game {

// An article of the shop for military orders.
class ArmyshopTipRender : public GoodsTipRenderer {
 public:
  using GoodsTipRenderer::GoodsTipRenderer;

 protected:
  Description describe(const Value& data) const override;
};

// An article of the coupon shops.
class CouponTipRender : public GoodsTipRenderer {
 protected:
  Description describe(const Value& data) const override;
};
using GoldCouponTipRender = CouponTipRender;

}  // namespace game
