#pragma once
#include "game/component/window.h"

namespace game {

// The base of all tips: fades in and out and never takes a touch. Subclasses fill themselves in setData().
class BaseTipRenderer : public Window {
 public:
  BaseTipRenderer();
};

// A text in a frame that follows its size.
class SimpleTipRenderer : public BaseTipRenderer {
 public:
  explicit SimpleTipRenderer(float width = 400, float height = 50, float offsetX = 0, float offsetY = 0,
                             Align align = Align::Left);
  void setData(Value data) override;
  void validate() override;
  const i32 maxWidth;

 private:
  GImage* background_;
  GLabel* message_;
};

// What there is to say about something that can be won or bought.
struct Description {
  PictureSource picture;
  Text name, text;
  TextColor color = {};  // of the name
};

// Its picture and name, and below them what it is for. Rows hand it a reward, an item or a Description; the
// classes below know the records of one feature each.
class GoodsTipRenderer : public BaseTipRenderer {
 public:
  explicit GoodsTipRenderer(float width = 300, float height = 169, float offsetX = 0, float offsetY = 0);
  void setData(Value data) override;

 protected:
  virtual Description describe(const Value& data) const;

 private:
  const float margin_;
  GImage* background_;
  GIcon* icon_;
  GLabel *name_, *text_;
};

// All that a box holds, a List<BonusInfoData>: each reward with its amount, its name and what it is for.
//   TipManager::registTip(box, Value::box(rewards), {.renderer = TipRender<RewardsTipRenderer>()});
class RewardsTipRenderer final : public BaseTipRenderer {
 public:
  RewardsTipRenderer();
  void setData(Value data) override;

 private:
  GImage* background_;
  GLabel* title_;
  Group* cells_;
};

// A picture, and below it what it says: pictures hold no words, which would be those of one language.
class ImageTipRenderer final : public BaseTipRenderer {
 public:
  ImageTipRenderer();
  void setData(Value data) override;  // a Description

 private:
  GImage *background_, *image_;
  GLabel* text_;
};

// A product of the shop for military orders.
class ArmyshopTipRender : public GoodsTipRenderer {
 public:
  using GoodsTipRenderer::GoodsTipRenderer;

 protected:
  Description describe(const Value& data) const override;
};

// A product of the shops for coupons.
class CouponTipRender : public GoodsTipRenderer {
 protected:
  Description describe(const Value& data) const override;
};
using GoldCouponTipRender = CouponTipRender;

using ZhanlingTipRender = GoodsTipRenderer;
using IntentionRewardTipRender = GoodsTipRenderer;
using GrandCeremonyTipRender = GoodsTipRenderer;
using GodHeroTipRenderer = GoodsTipRenderer;
using DailyDiscountTipRenderer = GoodsTipRenderer;
using CrossJiudingWarShopTipRender = GoodsTipRenderer;

// The star ascension of a hero: what a group of nodes gives, {"datas": the group, "isActive"}.
class ZhuoShengTipRender final : public SimpleTipRenderer {
 public:
  void setData(Value data) override;
};
// And what all of it has given him so far, {"activeName", "propertyInfos"}.
class ZhuoShengAttrTip final : public SimpleTipRenderer {
 public:
  void setData(Value data) override;
};

// The one renderer of its class for all rows of a window.
//   TipManager::registTip(icon, Value::box(product), {.renderer = TipRender<CouponTipRender>()});
template <class Renderer>
Renderer* TipRender() {
  static auto* renderer = make<Renderer>().detach();
  return renderer;
}

}  // namespace game
