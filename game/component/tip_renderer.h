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

// A product of the shop for military orders.
class ArmyshopTipRender : public BaseTipRenderer {
 public:
  explicit ArmyshopTipRender(float width = 300, float height = 169, float offsetX = 0, float offsetY = 0);
  void setData(Value data) override;

 private:
  void resize();
  GImage* background_;
  GIcon* icon_;
  GLabel *name_, *description_;
  u32 resizeId_ = 0;
};

}  // namespace game
