#include "game/component/tip_renderer.h"

#include "game/component/goods.h"
#include "game/net/message/armyshop.h"

namespace game {
namespace {
constexpr Rect kTipGrid{13, 13, 74, 74};
}

BaseTipRenderer::BaseTipRenderer() {
  effect = make<FadeEffect>();
  setTouchable(false);
}

SimpleTipRenderer::SimpleTipRenderer(float width, float height, float offsetX, float offsetY, Align align)
    : maxWidth(static_cast<i32>(width)),
      background_(addImage({offsetX, offsetY, width, height}, "tip_bg", {.grid = kTipGrid})),
      message_(addLabel(
          {5 + offsetX, 5 + offsetY, width - 10}, {},
          {.style = StyleManager::STYLE_BLACK_20, .color = 0xFFFFFF, .align = align, .html = true})) {}

void SimpleTipRenderer::setData(Value data) {
  message_->setText(data.toText());
  BaseTipRenderer::setData(std::move(data));
}

void SimpleTipRenderer::validate() {
  BaseTipRenderer::validate();
  message_->validate();
  background_->setSize(std::min(static_cast<float>(maxWidth), message_->width() + 12),
                       message_->height() + 15);
}

ArmyshopTipRender::ArmyshopTipRender(float width, float height, float offsetX, float offsetY)
    : background_(addImage({offsetX, offsetY, width, height}, "tip_bg", {.grid = kTipGrid})),
      icon_(addIcon({18, 18, 70, 70})),
      name_(addLabel({101, 18}, {})),
      description_(addLabel({15, 104, 271}, {}, {.style = StyleManager::STYLE_BLACK_20})) {}

void ArmyshopTipRender::setData(Value data) {
  Text name, description;
  PictureSource picture;
  if (auto* product = data.as<ArmyShopProductInfoData>()) {
    description = product->tip;
    if (!product->bonuse.empty()) {
      Goods goods(product->bonuse.front());
      picture = goods.picture(true);
      name = goods.name();
      if (goods.kind == Goods::Kind::Currency) name += std::to_string(product->bonuse.front().bonusValue);
    }
  }
  icon_->setSource(picture);
  name_->setText(name), description_->setText(description);
  clearTimer(resizeId_);
  resizeId_ = setTimeout(this, 100, &ArmyshopTipRender::resize);  // the description has wrapped by then
  BaseTipRenderer::setData(std::move(data));
}

void ArmyshopTipRender::resize() {
  resizeId_ = 0;
  description_->validate();
  background_->setHeight(description_->y() + description_->height() + 20);
}

}  // namespace game
