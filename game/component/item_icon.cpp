/*
 * Layers a picture, an amount on a translucent band and a changeable frame. Band, amount label and
 * frame are created when first needed and afterwards only hidden, so one icon can serve many items
 * in turn. show() fills the icon from one Goods, and clear() takes picture, amount, frame and tip
 * away again but leaves the plain box.
 */
#include "game/component/item_icon.h"

#include "framework/util/number_formatter.h"
#include "game/component/goods.h"
#include "game/component/managers/tip_manager.h"

namespace game {

ItemIcon::ItemIcon(float width, float height, float x, float y, Frame frame)
    : width_(width), height_(height) {
  setPosition(x, y);
  // The plain box keeps a border of 3 points free, so a 78 point icon holds a 72 point picture.
  float inset = 0;
  if (frame == Frame::Plain) {
    addImage({0, 0, width, height}, "itemBox", {.grid = Rect{3, 3, 72, 72}});
    inset = 3;
  }
  icon_ = addIcon({inset, inset, width - 2 * inset, height - 2 * inset});
}

void ItemIcon::setCount(double amount, bool showsOne) {
  // An empty text hides the amount; fractions below 1 count as nothing to show, even with
  // showsOne.
  write(amount > 1 || (showsOne && amount == 1) ? NumberFormatter::formatRound(amount) : Text());
}

void ItemIcon::write(const Text& amount) {
  if (!count_ && amount.empty()) return;
  if (!count_) {
    // At a height of 78 the band is 22 high, starts at y = 54 and carries letters of size 18.
    float band = height_ < 64 ? 17 : 22;
    band_ = put({2, height_ - band - 2}, make<Quad>(width_ - 4, band, 0, 0.6f));
    count_ = addLabel({6, height_ - band - 2, width_ - 10, band}, {},
                      {.style = Looks::SMALL,
                       .color = Ink::VALUE,
                       .align = Align::Right,
                       .size = band - 4,
                       .shrinks = true});
  }
  count_->setText(amount);
  band_->setVisible(!amount.empty());
  count_->setVisible(!amount.empty());
}

void ItemIcon::setFrame(const PictureName& picture, const TextureResource* from) {
  if (!frame_) frame_ = addImage({0, 0, width_, height_}, {});
  frame_->setTexture(StyleManager::getTexture(picture, from));
  frame_->setVisible(true);
}

void ItemIcon::show(const Goods& goods) {
  icon_->setSource(goods.picture(true));
  icon_->setIsFragment(goods.isFragment());
  // A buff brings its amount as finished text, while a single unit of a currency is still written
  // as 1.
  if (goods.kind == Goods::Kind::Buff)
    write(goods.amountText());
  else
    setCount(goods.amount, goods.kind == Goods::Kind::Currency);
  setTip(goods);
}

void ItemIcon::setTip(const Goods& goods) {
  constexpr float GAP = 6;
  Text tip = goods.name();
  // The name is coloured as a title only if a description follows it.
  if (const Text use = goods.text(); !use.empty())
    tip = ColorUtil::addHtmlColor(Ink::TITLE, tip) + "<br>" + use;
  TipManager::registTip(this, tip, {.align = "CL2", .offset = {width_ + GAP, 0}, .width = 240});
}

void ItemIcon::clear() {
  icon_->setSource(nullptr);
  icon_->setIsFragment(false);
  if (frame_) frame_->setVisible(false);
  write({});
  TipManager::unRegistTip(this);
}

}  // namespace game
