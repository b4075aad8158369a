#pragma once
#include "game/component/window.h"

namespace game {

// Base class of tips. Fades in and out and ignores touches. Subclasses update themselves in setData().
class BaseTipRenderer : public Window {
 public:
  BaseTipRenderer();
};

// A text in a frame that adapts to its size.
class SimpleTipRenderer : public BaseTipRenderer {
 public:
  explicit SimpleTipRenderer(float width = 400, float height = 50, float offsetX = 0, float offsetY = 0,
                             Align align = Align::Left);
  void setData(Value data) override;
  void validate() override;
  const i32 maxWidth;

 private:
  GImage* background_ = nullptr;
  GLabel* message_ = nullptr;
};

// The description of something that can be won or bought.
struct Description {
  PictureSource picture;
  Text name, text;
  TextColor color = {};  // of the name
};

// Shows the picture, name and purpose of a reward, an item or a Description. The subclasses accept the
// records of single features.
class GoodsTipRenderer : public BaseTipRenderer {
 public:
  explicit GoodsTipRenderer(float width = 300, float height = 169, float offsetX = 0, float offsetY = 0);
  void setData(Value data) override;

 protected:
  virtual Description describe(const Value& data) const;

 private:
  const float margin_;
  GImage* background_ = nullptr;
  GIcon* icon_ = nullptr;
  GLabel *name_ = nullptr, *text_ = nullptr;
};

// Lists the content of a box, a List<BonusInfoData>: each reward with its amount, name and purpose.
//   TipManager::registTip(box, Value::box(rewards), {.renderer = TipRender<RewardsTipRenderer>()});
class RewardsTipRenderer final : public BaseTipRenderer {
 public:
  RewardsTipRenderer();
  void setData(Value data) override;

 private:
  GImage* background_ = nullptr;
  GLabel* title_ = nullptr;
  Group* cells_ = nullptr;
};

// A picture with a text below. Pictures contain no text, so that they can be used in every language.
class ImageTipRenderer final : public BaseTipRenderer {
 public:
  ImageTipRenderer();
  void setData(Value data) override;  // data: a Description

 private:
  GImage *background_ = nullptr, *image_ = nullptr;
  GLabel* text_ = nullptr;
};

// Names for the tips of single features, which show no more than this.
using ZhanlingTipRender = GoodsTipRenderer;
using IntentionRewardTipRender = GoodsTipRenderer;
using GrandCeremonyTipRender = GoodsTipRenderer;
using GodHeroTipRenderer = GoodsTipRenderer;
using DailyDiscountTipRenderer = GoodsTipRenderer;
using CrossJiudingWarShopTipRender = GoodsTipRenderer;

// Returns an instance that all rows of a window share.
//   TipManager::registTip(icon, Value::box(product), {.renderer = TipRender<GoodsTipRenderer>()});
template <class Renderer>
Renderer* TipRender() {
  static auto* renderer = make<Renderer>().detach();
  return renderer;
}

}  // namespace game
